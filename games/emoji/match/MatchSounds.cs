/*
 * Holds the sounds of matching as clips, each made once from a short recipe of tones and kept for
 * the whole run. MiniGameMatch picks among them by how many bands are joined, by chance for the
 * voices, and by each pair's verdict; MatchOption plays the one for a guest who lands.
 */
namespace Tessarine.Games.Emoji.Match;

/// <summary>Rubber that creaks, plucks and whips, and the little voices of the pictures.</summary>
static class MatchSounds
{
    public static readonly Clip Pull = new("BandPull", s => s.Creak(.12f, .35f, 420).Felt(.05f, .5f).Level(.5f));
    /// <summary>
    /// Played once for each band taken off, so a new band that displaces two plays it twice.
    /// </summary>
    public static readonly Clip Home = new("BandHome", s => s.Whoosh(.12f, .8f, 1500, 400).At(.08f).Felt(.04f, .6f).Level(.5f));
    static readonly Clip[] snaps = [.. new[] { "C4", "E4", "G4" }.Select(n => new Clip($"BandSnap{n}", s => s.Pluck(n, .7f).Wood(n, .04f, .4f).Level(.9f)))];
    /// <summary>
    /// The band is the count joined before this one, so the first plucks C4 and the third G4; other
    /// numbers are clamped.
    /// </summary>
    public static Clip Snap(int band) => snaps[Math.Clamp(band, 0, 2)];

    /// <summary>A picture lands on the other card.</summary>
    public static readonly Clip Arrives = new("PairArrives", s => s.Pop("E4", .08f).At(.05f).Plip("B4", .08f, .5f).Level(.6f));

    /// <summary>Two quick syllables going up: "a-ha!"</summary>
    public static readonly Clip[] HappyClips = [.. new[] { (67, 74), (69, 76), (72, 79), (64, 72), (71, 74) }.Select((v, i) => new Clip($"HappyVoice{i}", s =>
        s.Glide(v.Item1, Hertz(v.Item1 + 3), .08f, .7f).At(.11f).Glide(v.Item2 - 2, Hertz(v.Item2 + 1), .14f, .8f).Level(.5f)))];
    /// <summary>One syllable that sinks: "hmm?"</summary>
    public static readonly Clip[] SadClips = [.. new[] { 62, 60, 64 }.Select((v, i) => new Clip($"SadVoice{i}", s =>
        s.Glide(v, Hertz(v - 3), .16f, .7f).At(.17f).Glide(v - 4, Hertz(v - 2), .12f, .5f).Dull(1400).Level(.5f)))];

    /// <summary>
    /// Sounds per line, .15 seconds apart, not once per level.
    /// </summary>
    public static readonly Clip Right = new("VerdictRight", s => s.Bell("G5", .3f, .7f).Wood("G4", .05f, .4f).Level(.6f));
    public static readonly Clip Wrong = new("VerdictWrong", s => s.Wood("D3", .07f).Wood("D4", .06f, .8f).At(.07f).Wood("B2", .08f).Wood("B3", .07f, .8f).Dull(1100).Loud(-22.5f));

    /// <summary>
    /// The voices' glides take a note number first, then a frequency: 67 goes with the hertz of
    /// note 70.
    /// </summary>
    static float Hertz(int midi) => ((Pitch)midi).Hertz;
}
