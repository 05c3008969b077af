namespace Tessarine.Games.Sorting.Screws;

/// <summary>Metal, but soft: a ratchet that climbs as a nut comes off, falls as it goes on, and ends in a dull tap.</summary>
public static class ScrewSounds
{
    const int Clicks = 6;
    const float Apart = .045f;
    static readonly string[] Ladder = [.. Sounds.Ladder, "G6", "A6", "C7"];

    public static Clip Out { get; } = new("ScrewOut", s => Ratchet(s, 900, 1.09f).Whoosh(.28f, .25f, 400, 1300).Level(.7f));
    public static Clip In { get; } = new("ScrewIn", s => Ratchet(s, 1450, .92f).At(.29f).Wood("E3", .12f, .9f)
        .Strike("G4", .16f, .5f, .003f, new Mode(1, 1, .03f), new Mode(2.76f, .4f, .015f), new Mode(5.4f, .1f, .008f)).Level(.8f));
    /// <summary>A nut flies from post to post.</summary>
    public static Clip Glide { get; } = new("ScrewGlide", s => s.Whoosh(.3f, 1, 300, 1100).Level(.35f));
    public static Clip Tick { get; } = new("BombTick", s => s.Wood("A4", .05f).At(.05f).Wood("E4", .05f, .5f).Level(.6f));
    public static Clip Explosion { get; } = new("BombBang", s => s.Thud("C2", .5f).Thud("G2", .3f, .7f).Felt(.5f, 1.2f, 900).Pop("C4", .12f, .8f).Felt(.12f, 1, 2200).Dull(2200).Reverb(.3f));
    public static Clip Unlock { get; } = new("Unlock", s => s.Ratchet(2, .06f, .8f).At(.1f).Bell("G5", .5f, .7f).Level(.7f));
    /// <summary>A lock holds: chain links knock together.</summary>
    public static Clip Locked { get; } = new("Locked", s => s.Ratchet(3, .07f).Wood("C3", .08f, .8f).Dull(1500).Level(.6f));

    static readonly Clip[] finished = [.. Enumerable.Range(0, Ladder.Length - 3).Select(i => new Clip($"PostFinished{i + 1}", s =>
        s.Bell(Ladder[i], .4f, .8f).At(.09f).Bell(Ladder[i + 2], .4f, .8f).At(.18f).Bell(Ladder[i + 3], .8f).Reverb(.2f).Level(.7f)))];

    /// <summary>Three bells up, for each post of a level from a step higher.</summary>
    public static Clip Finished(int posts) => finished[Math.Clamp(posts, 1, finished.Length) - 1];

    static Synth Ratchet(Synth s, float hertz, float step)
    {
        for (int i = 0; i < Clicks; i++, hertz *= step)
            s.At(i * Apart).Strike(new Pitch(hertz), .045f, .7f + .05f * i, .003f, new(1, .6f, .008f), new(2.32f, .3f, .006f), new(.31f, .9f, .01f));
        return s.At(0);
    }
}
