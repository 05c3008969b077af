/*
 * Holds the game's sounds as recipes: a clip has a name and a function that adds tones and noises
 * to the sound it is given and ends by setting the loudness. The static initialisers build each
 * clip once, so callers share the same object on every read. Only the creaks form a series, picked
 * by number through Creak, while Confetti is passed on from the common sounds.
 */
namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Rubber creaks that rise with the arm's length, a twang at each corner, a long fall on the way back.</summary>
public static class ThiefGameAudio
{
    const int Steps = 16;
    /// <summary>
    /// Each step is a semitone above the last: 2^(i/12) raises the end of the glide while Up(i)
    /// raises its start, so the creak keeps its shape as it climbs. Step 12 ends at 190 * 2 = 380,
    /// an octave above step 0. The felt goes up too, from 700 at step 0 to 700 + 60 * 15 = 1600 at
    /// the last.
    /// </summary>
    static readonly Clip[] creaks = [.. Enumerable.Range(0, Steps).Select(i => new Clip($"HandCreak{i}", s =>
        s.Glide(new Pitch(150).Up(i), 190 * MathF.Pow(2, i / 12f), .09f, .5f)
            .Glide(new Pitch(300).Up(i), 380 * MathF.Pow(2, i / 12f), .08f, .35f).Felt(.05f, .3f, 700 + 60 * i).Dull(1500).Loud(-30)))];

    /// <summary>
    /// Takes any number: below 0 it gives the lowest creak, above 15 the highest, so the caller
    /// needn't know how many there are.
    /// </summary>
    public static Clip Creak(int step) => creaks[Math.Clamp(step, 0, Steps - 1)];
    public static Clip StretchStart { get; } = new("HandStart", s => s.Plip("C4", .09f, .7f, .2f).Felt(.06f, .4f).Loud(-25));
    public static Clip Corner { get; } = new("HandCorner", s => s.Plip("G3", .16f, .9f, -.25f).Plip("G4", .12f, .4f, -.25f).At(.03f).Plip("D4", .12f, .4f, -.2f).Loud(-25));
    public static Clip Loose { get; } = new("HandLoose", s => s.Plip("D4", .1f, .7f, .25f).Loud(-28));
    public static Clip Grab { get; } = new("HandGrab", s => s.Pop("E4", .09f).At(.05f).Felt(.05f, .5f).Loud(-22));
    public static Clip StretchBack { get; } = new("HandBack", s => s.Glide("C6", 180, .5f, .5f).Whoosh(.45f, .5f, 1500, 300).Loud(-24));
    public static Clip Slap { get; } = new("HandSlap", s => s.Thud("C3", .1f).Felt(.05f, .9f, 1800).Pop("G3", .08f, .6f).Loud(-20));
    public static Clip Taken { get; } = new("HandTaken", s => s.Pop("G4", .07f).At(.04f).Bell("E5", .25f, .6f).Loud(-22));
    public static Clip sfx_TouchClip { get; } = new("HandSwitch", s =>
    {
        s.Plip("G4", .05f, .9f, .2f);
        // Counts the notes to space them .07 apart: they start at .08, .15, .22 and .29, after the
        // opening plip.
        int i = 0;
        foreach (var n in new[] { "C5", "E5", "G5", "C6" }) s.At(.08f + .07f * i++).Bell(n, .35f, .5f);
        s.Loud(-21);
    });
    public static Clip OnLoot { get; } = new("HandOnLoot", s => s.Bell("G5", .2f, .6f).Loud(-26));
    public static Clip Bark { get; } = new("HandBark", s => { foreach (float at in new[] { 0f, .2f }) s.At(at).Glide("A3", 150, .11f, .9f).Felt(.08f, .6f, 900); s.Dull(1400).Loud(-20); });
    /// <summary>
    /// Even plips are A5 and odd ones G5, so the seven begin and end on the higher note; the last
    /// starts at 6 * .055 = .33.
    /// </summary>
    public static Clip Whistle { get; } = new("HandWhistle", s => { for (int i = 0; i < 7; i++) s.At(i * .055f).Plip(i % 2 == 0 ? "A5" : "G5", .06f, .5f); s.Dull(3200).Loud(-22); });
    public static Clip Alarm { get; } = new("HandAlarm", s => { for (int i = 0; i < 3; i++) s.At(i * .22f).Glide("C5", 700, .18f, .6f); s.Dull(2000).Loud(-22); });
    public static Clip Cage { get; } = new("HandCage", s => s.Thud("C3", .12f).Felt(.05f, .8f, 2600).Plip("E5", .12f, .5f, -.1f).At(.09f).Plip("E5", .1f, .3f, -.1f).Thud("C3", .06f, .4f).Loud(-20));
    public static Clip Explosion { get; } = new("HandBoom", s => s.Thud("C2", .5f).Felt(.6f, .9f, 500).Pop("C4", .14f, .8f).Felt(.12f, .9f, 2200).At(.12f).Felt(.5f, .5f, 300).Loud(-18));
    public static Clip Splash { get; } = new("HandSplash", s => s.Plip("C3", .16f, 1, -.4f).Whoosh(.4f, .7f, 700, 1600).Loud(-21));
    public static Clip CarCrossing { get; } = new("HandCar", s => s.Glide("D3", 110, .7f, .5f).Felt(.6f, .4f, 500).At(.08f).Plip("A4", .09f, .5f).At(.2f).Plip("A4", .12f, .5f).Dull(1600).Loud(-25));
    public static Clip Freeze { get; } = new("HandFreeze", s => { int i = 0; foreach (var n in new[] { "E6", "D6", "A5", "G5" }) s.At(.06f * i++).Bell(n, .4f, .5f); s.Reverb().Loud(-20); });
    public static Clip Shield { get; } = new("HandShield", s => s.Glide("C4", 520, .3f, .5f).At(.1f).Bell("G5", .5f, .6f).Loud(-21));
    public static Clip Ward { get; } = new("HandWard", s => s.Plip("C4", .14f, .8f, .3f).At(.03f).Bell("G5", .2f, .4f).Loud(-25));
    public static Clip Confetti => Sounds.Confetti;
}
