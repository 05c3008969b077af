/*
 * Builds each clip once, in static initialisers, and hands out the same object at every call.
 * Zips, steps and presses lie in arrays that the methods index, so the order of the notes there
 * and the sums in the methods must change together.
 */
namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>What the paths sound like: soft zips, steps in two pitches, hollow bumps.</summary>
static class PathSounds
{
    static readonly Clip[] zips = [.. Enumerable.Range(0, 12).Select(i => new Clip($"PathZip{i}", s => s.Felt(.07f, .5f, 900 + 90 * i).Glide("C4", 300 + 34 * i, .06f, .35f).Level(.4f)))];
    /// <summary>The girl's steps lie a third higher.</summary>
    static readonly Clip[] steps = [.. new[] { "E3", "F#3", "G#3", "A#3" }.Select((n, i) => new Clip($"PathStep{i}", s => s.Felt(.05f, .5f, 700).Thud(n, .045f, .5f).Level(.35f)))];
    static readonly Clip[] presses = [.. new[] { "E4", "G#4" }.Select((n, i) => new Clip($"PathPress{i}", s => s.Plip(n, .1f).Level(.6f)))];

    /// <summary>
    /// From 11 on it stays at the last zip, whose glide is given 300 + 34 * 11 = 674; a negative
    /// number throws.
    /// </summary>
    public static Clip Zip(int i) => zips[Math.Min(i, zips.Length - 1)];
    /// <summary>
    /// The boy takes 0 and 1, E3 and F#3, the girl 2 and 3, G#3 and A#3.
    /// </summary>
    public static Clip Step(bool boy, bool right) => steps[(boy ? 0 : 2) + (right ? 1 : 0)];
    public static Clip Press(bool boy) => presses[boy ? 0 : 1];
    public static Clip Nod { get; } = new("PathNod", s => s.Wood("E5", .07f).At(.07f).Wood("A5", .09f).Level(.6f));
    public static Clip Back { get; } = new("PathBack", s => s.Whoosh(.18f, .6f, 900, 300).Level(.5f));
    public static Clip Start { get; } = new("PathStart", s => s.Marimba("G4", .4f).At(.12f).Marimba("C5", .6f).Level(.7f));
    public static Clip Switch { get; } = new("PathSwitch", s => s.Wood("C5", .05f).At(.08f).Ratchet(4, .04f, .6f).At(.26f).Bell("G5", .3f, .5f).Level(.7f));
    public static Clip Bump { get; } = new("PathBump", s =>
        s.Pop("G3", .1f).Wood("E3", .1f).Wood("E4", .08f, .7f).At(.1f).Wood("C3", .12f).Wood("C4", .1f, .7f).At(.2f).Glide("A5", 1200, .1f, .25f).Loud(-26));
}
