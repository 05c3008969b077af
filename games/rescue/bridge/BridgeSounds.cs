/*
 * Holds the sounds of the drawing puzzle as ready clips, so that playing one only looks it up; the
 * methods choose among variants by a count, a foot or a line's length.
 */
namespace Tessarine.Games.Rescue.Bridge;

/// <summary>Felt for the pencil, wood for the line, two soft woods in turn for the steps.</summary>
static class BridgeSounds
{
    static readonly Clip[] scratches = [.. Enumerable.Range(0, 4).Select(i => new Clip($"BridgeScratch{i}", s => s.Felt(.06f, .5f, 1100 + 180 * i).Level(.6f)))];
    /// <summary>
    /// The place in the array is what Step relies on: 0 is the left foot with C4, 1 the right with
    /// E4.
    /// </summary>
    static readonly Clip[] steps = [.. new[] { "C4", "E4" }.Select((n, i) => new Clip($"BridgeStep{i}", s => s.Wood(n, .045f, .5f).Level(.5f)))];
    /// <summary>Longer lines are heavier.</summary>
    static readonly Clip[] lands = [.. new[] { "G3", "E3", "C3" }.Select((n, i) => new Clip($"BridgeLand{i}", s =>
        s.Wood(n, .12f).Wood(((Pitch)n).Up(12), .1f, .8f).Thud("C2", .12f, .5f).At(.1f).Wood(n, .06f, .4f).Loud(-24)))];

    /// <summary>
    /// The game counts scratches up from 0 for each line, and the remainder brings the fifth back
    /// to the first clip. The number must not be negative.
    /// </summary>
    public static Clip Scratch(int number) => scratches[number % scratches.Length];
    public static Clip Step(bool right) => steps[right ? 1 : 0];
    /// <summary>
    /// Whole division makes steps of 30 points: 29 gives G3, 45 gives E3, and 60 or more stays at
    /// C3 through the clamp.
    /// </summary>
    public static Clip Land(int points) => lands[Math.Clamp(points / 30, 0, lands.Length - 1)];
    /// <summary>
    /// The initializer runs once, so each reading returns the same clip.
    /// </summary>
    public static Clip Tick { get; } = new("BridgeTick", s => s.Felt(.05f, .7f, 900).Wood("C4", .05f, .7f).Level(.7f));
    public static Clip Snap { get; } = new("BridgeSnap", s => s.Pop("E4", .06f).At(.05f).Creak(.12f, .4f, 500).Level(.6f));
    public static Clip Switch { get; } = new("BridgeSwitch", s => s.Wood("C5", .05f).At(.08f).Bell("G5", .3f, .6f).At(.16f).Bell("C6", .4f, .5f).Level(.7f));
    public static Clip Gate { get; } = new("BridgeGate", s => s.Ratchet(6, .05f, .6f).At(.3f).Wood("G3", .1f).Level(.7f));
    public static Clip Splash { get; } = new("BridgeSplash", s => s.Thud("C2", .2f, .8f).Felt(.4f, .8f, 1300).At(.12f).Plip("C4", .15f, .6f).Level(.8f));
    public static Clip Jaws { get; } = new("BridgeJaws", s => s.Wood("G3", .12f).Pop("C3", .1f).At(.015f).Wood("C5", .09f, .6f).Loud(-22));
    public static Clip Spit { get; } = new("BridgeSpit", s => s.Glide("G3", 620, .14f, .6f).Pop("C4", .06f, .6f).Level(.7f));
    public static Clip Plop { get; } = new("BridgePlop", s => s.Plip("G3", .16f).Plip("G4", .12f, .5f).Loud(-22.5f));
    public static Clip Ouch { get; } = new("BridgeOuch", s => s.Pop("G3", .1f).Wood("E3", .1f).Wood("E4", .08f, .7f).At(.12f).Wood("C3", .12f).Wood("C4", .1f, .7f).Loud(-26));
}
