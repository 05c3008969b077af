namespace Tessarine.Games.Arcade.Snake;

/// <summary>Wooden ticks that rise while the snake chews, a biscuit crack for a block, pops for new beads.</summary>
static class SnakeSounds
{
    const int Steps = 12, Pops = 9;
    static readonly Clip[] ticks = [.. Enumerable.Range(0, Steps).Select(i => new Clip($"SnakeBite{i}", s => s.Wood(new Pitch(392).Up(i), .045f).Felt(.02f, .25f, 2400).Level(.6f)))];
    static readonly Clip[] foods = [.. Enumerable.Range(1, Pops).Select(n => new Clip($"SnakeFood{n}", s =>
    {
        for (int i = 0; i < n; i++) s.At(i * .045f).Pop(new Pitch(330).Up(i * 2), .06f, .8f);
        s.Level(.6f);
    }))];

    /// <summary>A half tone higher with every fifth bite.</summary>
    public static Clip Bite(int inRow) => ticks[Math.Min(Steps - 1, inRow / 5)];
    public static Clip Food(int beads) => foods[Math.Clamp(beads, 1, Pops) - 1];
    static readonly Clip[] run = [.. new[] { "C4", "D4", "E4", "G4", "A4", "C5", "D5", "E5", "G5", "A5" }.Select((note, i) => new Clip($"SnakeRun{i}", s => s.Kalimba(note, .5f).Loud(-23)))];
    /// <summary>A scale that climbs along the last stretch.</summary>
    public static Clip Run(int row) => run[Math.Clamp(row, 0, run.Length - 1)];
    public static readonly Clip Land = new("SnakeLand", s => s.Kalimba("G4", .4f).At(.1f).Kalimba("C5", .6f).Loud(-22));
    public static readonly Clip Burst = new("SnakeBurst", s => s.Felt(.07f, 1, 3200).Wood("C4", .06f, .7f).At(.03f).Felt(.05f, .6f, 2200).At(.05f).Bell("G5", .35f, .35f).Level(.75f));
    public static readonly Clip Ribbon = new("SnakeRibbon", s => s.Whoosh(.25f, .7f, 600, 2400).At(.05f).Bell("C5", .4f, .6f).At(.15f).Bell("E5", .4f, .6f).At(.25f).Bell("G5", .6f, .7f).Level(.8f));
    /// <summary>Beads that roll away over wood.</summary>
    public static readonly Clip Fail = new("SnakeFail", s =>
    {
        for (int i = 0; i < 9; i++) s.At(i * .05f + i * i * .004f).Wood(new Pitch(330).Up(-i), .05f, 1 - i * .09f);
        s.Level(.75f);
    });
}
