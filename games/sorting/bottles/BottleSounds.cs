namespace Tessarine.Games.Sorting.Bottles;

static class BottleSounds
{
    /// <summary>A fingernail on glass.</summary>
    public static readonly Clip Lift = new("BottleLift", s => s.Bell("E6", .12f, .7f).Wood("B5", .04f, .5f).Level(.5f));
    public static readonly Clip Tick = new("BottleTick", s => s.Bell("B5", .07f, .6f).Wood("G5", .03f, .4f).Level(.4f));
    /// <summary>Runs as long as the stream does; its pitch rises with the level.</summary>
    public static readonly Clip Pour = new("BottlePour", s => s.Gurgle(1.9f, 1, 430, 470).Loop(1.9f).Level(.6f));
    /// <summary>Glass is set down on wood.</summary>
    public static readonly Clip Down = new("BottleDown", s => s.Thud("G3", .07f, .7f).Bell("A5", .09f, .35f).Level(.55f));
    public static readonly Clip Cork = new("BottleCork", s => s.Pop("D4", .08f, .9f)
        .At(.09f).Bell("G5", .6f, .7f).At(.17f).Bell("C6", .7f, .7f).At(.25f).Bell("E6", .9f, .6f).Reverb(.15f).Level(.75f));
}
