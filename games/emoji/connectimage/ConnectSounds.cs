/*
 * Holds the picture game's clips in static fields, so each is created once and shared. Drop clips
 * are picked by the number of pieces placed, voices by level index, which must lie from 0 to
 * Levels.Count - 1.
 */
namespace Tessarine.Games.Emoji.Connect;

static class ConnectSounds
{
    public static readonly Clip PickSound = new("LayerPick", s => s.Wood("A3", .06f).Pop("E4", .05f, .5f).Level(.7f));
    public static readonly Clip Over = new("LayerOver", s => s.Felt(.06f, .4f, 900).Level(.4f));
    public static readonly Clip Aside = new("LayerAside", s => s.Felt(.1f, .7f, 900).Level(.5f));
    public static readonly Clip Eyes = new("LayerEyes", s => s.Bell("E6", .3f, .5f).At(.1f).Bell("G6", .5f, .5f).Level(.6f));
    public static readonly Clip Reveal = new("LayerReveal", s => { for (int i = 0; i < 5; i++) s.At(i * .12f).Kalimba(new Pitch(392).Up(i * 2), .5f, .6f); s.Level(.7f); });
    public static readonly Clip Leaves = new("FigureLeaves", s => s.Whoosh(1.2f, .9f, 180, 1500).At(.5f).Glide("C4", 880, .6f, .35f).Loud(-27));

    /// <summary>
    /// Must stay above drops, which reads it while static fields initialise in textual order.
    /// </summary>
    static readonly int[] scale = [0, 2, 4, 5, 7, 9, 11, 12, 14, 16];
    /// <summary>A deep wooden click, one step up the scale for each piece.</summary>
    static readonly Clip[] drops =
        [.. scale.Select((up, i) => new Clip($"LayerDrop{i}", s => s.Thud("C3", .08f).Wood(new Pitch(262).Up(up), .07f).Marimba(new Pitch(262).Up(up), .5f, .5f).Level(.85f)))];
    /// <summary>
    /// Counts from 1: the first piece gets index 0, the tenth index 9, and later ones repeat that
    /// top step.
    /// </summary>
    public static Clip DropSound(int placed) => drops[Math.Clamp(placed - 1, 0, drops.Length - 1)];

    /// <summary>Each figure has a voice: three soft tones.</summary>
    public static Clip Voice(int level) => voices[level];
    static readonly Clip[] voices = [.. Enumerable.Range(0, Levels.Count).Select(i => new Clip($"FigureVoice{i}", s =>
    {
        // Steps of 5 modulo 14 give 0, 5, 10, 1, so neighbouring levels differ clearly; level 14
        // returns to 0.
        Pitch tone = 62 + i * 5 % 14;
        s.Glide(tone, tone.Up(4).Hertz, .12f, .7f).At(.18f).Glide(tone.Up(2), tone.Up(i % 2 == 0 ? 9 : -3).Hertz, .16f, .8f).At(.42f).Glide(tone.Up(5), tone.Up(7).Hertz, .2f, .7f).Level(.5f);
    }))];
}
