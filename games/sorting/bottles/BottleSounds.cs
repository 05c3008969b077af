namespace Tessarine.Games.Sorting.Bottles;

static class BottleSounds
{
    /// <summary>By the number of layers in the bottle.</summary>
    static readonly string[] Glass = ["G6", "E6", "D6", "C6", "A5"];
    static readonly Clip[] lifts = [.. Glass.Select((note, full) => new Clip($"BottleLift{full}", s => s.Bell(note, .14f, .7f).Wood("B5", .04f, .5f).Level(.5f)))];
    static readonly Clip[] ticks = [.. Glass.Select((note, full) => new Clip($"BottleTick{full}", s => s.Bell(note, .07f, .5f).Wood("G5", .03f, .5f).Level(.35f)))];

    /// <summary>A fingernail on glass: the fuller the bottle, the lower it rings.</summary>
    public static Clip Lift(int layers) => lifts[layers];
    public static Clip Tick(int layers) => ticks[layers];
    /// <summary>Runs as long as the stream does; its pitch rises with the level.</summary>
    public static readonly Clip Pour = new("BottlePour", s => s.Gurgle(1.9f, 1, 430, 470).Loop(1.9f).Level(.6f));
    /// <summary>Glass is set down on wood.</summary>
    public static readonly Clip Down = new("BottleDown", s => s.Thud("G3", .07f, .7f).Bell("A5", .09f, .35f).Level(.55f));
    /// <summary>A fingernail runs along all the bottles.</summary>
    public static readonly Clip Cheer = new("BottleCheer", s =>
    {
        for (int i = 0; i < Sounds.Ladder.Count; i++) s.At(i * .05f).Bell(Sounds.Ladder[i], .3f, .5f);
        s.Reverb(.12f).Level(.4f);
    });

    static readonly Clip[] corks = [.. Enumerable.Range(0, 4).Select(low => new Clip($"BottleCork{low + 1}", s => s.Pop("D4", .08f, .9f)
        .At(.09f).Bell(Sounds.Ladder[low], .6f, .7f).At(.17f).Bell(Sounds.Ladder[low + 2], .7f, .7f).At(.25f).Bell(Sounds.Ladder[low + 4], .9f, .6f).Reverb(.15f).Level(.75f)))];

    /// <summary>The larger the share of finished bottles, the higher it rings.</summary>
    public static Clip Cork(float finished) => corks[Math.Clamp((int)MathF.Ceiling(finished * corks.Length), 1, corks.Length) - 1];
}
