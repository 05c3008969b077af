/*
 * Keeps the sounds of the pin puzzle as clips that are set up once and shared. Those in a row are
 * picked by a number from zero, and the methods differ in what they do past the end: Colour stays
 * on its highest note, Gold and Rattle start over. A negative number fails in all three.
 */
namespace Tessarine.Games.Rescue.Pins;

/// <summary>Steel on felt, soft rattling wood, pops that climb, bells of gold.</summary>
static class PinSounds
{
    /// <summary>
    /// Has to stand above colours: static fields are set in the order of the text, and colours
    /// reads this one.
    /// </summary>
    static readonly string[] scale = ["C4", "D4", "E4", "G4", "A4", "C5", "D5", "E5", "G5", "A5"];
    static readonly Clip[] colours = [.. scale.Select((n, i) => new Clip($"PinColour{i}", s => s.Pop(n, .08f).Level(.55f)))];
    static readonly Clip[] gold = [.. new[] { "C5", "D5", "E5", "G5", "A5", "C6" }.Select((n, i) => new Clip($"PinGold{i}", s => s.Bell(n, .25f, .6f).Level(.4f)))];
    static readonly Clip[] rattles = [.. new[] { "C4", "E4", "G4" }.Select((n, i) => new Clip($"PinRattle{i}", s => s.Wood(n, .04f, .5f).Level(.22f)))];

    public static Clip Pull { get; } = new("PinPull", s => s.Whoosh(.16f, .6f, 700, 1500).Creak(.12f, .2f, 900).At(.17f).Wood("A5", .05f).Level(.8f));
    /// <summary>
    /// With ten notes, number 12 still gives the last, A5.
    /// </summary>
    public static Clip Colour(int number) => colours[Math.Min(number, colours.Length - 1)];
    /// <summary>
    /// With six bells, number 7 gives index 1, D5.
    /// </summary>
    public static Clip Gold(int number) => gold[number % gold.Length];
    public static Clip Rattle(int number) => rattles[number % rattles.Length];
    public static Clip Poke { get; } = new("PinPoke", s => s.Wood("E4", .04f).At(.05f).Wood("G4", .04f, .7f).Loud(-24));
    public static Clip Knock { get; } = new("PinKnock", s => s.Wood("C4", .06f).At(.12f).Wood("C4", .06f).Level(.6f));
    public static Clip Blast { get; } = new("PinBlast", s => s.Thud("C2", .3f).Felt(.35f, .8f, 600).At(.03f).Pop("C5", .16f, .5f).Whoosh(.12f, .6f, 1400, 700).At(.05f).Thud("G1", .3f, .7f));
    public static Clip Gulp { get; } = new("PinGulp", s => s.Glide("G4", 160, .2f).At(.12f).Plip("C3", .12f, .6f).Level(.7f));
    public static Clip Paper { get; } = new("PinPaper", s => s.Felt(.1f, .6f, 2400).Pop("C5", .05f, .4f).Level(.6f));
    public static Clip Full { get; } = new("PinFull", s => s.Bell("G5", .3f).At(.1f).Bell("C6", .4f).At(.2f).Bell("E6", .7f).Reverb(.2f).Level(.8f));
}
