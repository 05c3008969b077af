namespace Tessarine.Games.Blocks.PairLines;

/// <summary>Every colour has its note; a line ticks up the scale, and two who meet giggle.</summary>
static class PairSounds
{
    static readonly string[] notes = ["C4", "D4", "E4", "G4", "A4", "C5", "D5"], high = ["E5", "G5", "A5", "C6", "D6", "E6", "G6"];
    static readonly string[] scale = ["C4", "D4", "E4", "G4", "A4", "C5", "D5", "E5", "G5", "A5", "C6"];

    static readonly Clip[] clicks = [.. notes.Select(n => new Clip($"PairPop{n}", s => s.Pop(n).Marimba(n, .3f, .5f).Loud(-24)))];
    static readonly Clip[] ticks = [.. scale.Select(n => new Clip($"PairTick{n}", s => s.Felt(.03f, .5f).Wood(n, .04f, .5f).Loud(-30)))];
    static readonly Clip[] giggles = [.. notes.Zip(high, (low, top) => new Clip($"PairGiggle{low}", s =>
        s.Bell(top, .16f, .7f).At(.075f).Bell(low, .2f, .8f).At(.15f).Bell(top, .2f, .8f).At(.225f).Bell(low, .4f).Bell(top, .4f, .6f).Loud(-21)))];
    static readonly Clip snap = new("PairSnap", s => s.Pop("A4", .04f).Glide("G4", 130, .17f, .8f).Dull(2400).Loud(-22));
    static readonly Clip all = new("PairsAllMet", s =>
    {
        for (int i = 0; i < notes.Length; i++) s.At(.03f * i).Marimba(notes[i], 1.1f, .7f).Bell(notes[i], .9f, .4f);
        s.Reverb(.15f).Loud(-17);
    });

    public static Clip Click(int hue) => clicks[hue % clicks.Length];
    /// <summary>Rises with the cells that the line has; a long line goes down and up again.</summary>
    public static Clip Tick(int cells)
    {
        int i = cells % (2 * scale.Length - 2);
        return ticks[i < scale.Length ? i : 2 * scale.Length - 2 - i];
    }
    public static Clip Connect(int hue) => giggles[hue % giggles.Length];
    /// <summary>A cell where no line begins.</summary>
    public static Clip Empty => ticks[0];
    /// <summary>Soft rubber: a friend of another colour stands in the way.</summary>
    public static readonly Clip Blocked = new("PairBlocked", s => s.Glide("A3", 150, .1f, .8f).Felt(.04f, .4f).Dull(1400).Loud(-27));
    public static Clip Disconnect => snap;
    public static Clip Complete => all;
}
