namespace Tessarine.Games.Sorting.Rings;

static class RingSounds
{
    const float Apart = .075f;

    public static Clip Lift { get; } = new("RingLift", s => s.Pop("D4", .08f).Level(.85f));
    /// <summary>A crack lies over the thud: a small speaker has no deep notes.</summary>
    public static Clip Blast { get; } = new("RingBlast",
        s => s.Thud("F2", .4f).Felt(.35f, .6f, 500).Pop("F4", .09f, .7f).Felt(.12f, .8f, 2200).At(.03f).Whoosh(.3f, .6f, 1400, 220).Loud(-18));

    static readonly Clip[] grows = [.. new[] { "G4", "C5", "E5" }.Select(note => new Clip($"RingGrow {note}", s => s.Plip(note, .08f, 1, .4f).Level(.55f)))];
    static readonly Clip[] lands = [.. new[] { "C3", "E3", "A3" }.Select(note => new Clip($"RingLand {note}",
        s => s.Thud(note, .09f).Glide("A4", 240, .06f, .5f).Felt(.04f, .35f, 1400)))];

    /// <summary>The smaller a ring, the higher it plops onto the holder and knocks on its peg.</summary>
    public static Clip Grow(Ring ring) => grows[Pitch(ring)];
    public static Clip Land(Ring ring) => lands[Pitch(ring)];
    static int Pitch(Ring ring) => (int)(ring.Size ?? RingType.BIG_RING);

    static readonly Clip[] farewells = [.. Sounds.Ladder.Select(note => new Clip($"RingFarewell {note}", s => s.Plip(note, .09f).Bell(note, .3f, .4f).Level(.65f)))];
    /// <summary>One for each dot that is emptied at the end of a level, rising.</summary>
    public static Clip Farewell(int step) => farewells[Math.Min(step, farewells.Length - 1)];

    public static void Play(Clip clip) => SoundController.Instance?.PlaySound(clip);

    static readonly Clip[] clears = [.. Sounds.Ladder.Select((_, top) => new Clip($"RingClear{top + 1}", s =>
    {
        s.Whoosh(.32f + top * Apart, .35f, 500, 2200);
        for (int i = 0; i <= top; i++) s.At(i * Apart, q => q.Bell(Sounds.Ladder[i], .45f, .5f + .5f * (i + 1) / (top + 1)));
        s.Reverb(.12f).Level(.8f + .025f * top);
    }))];

    /// <summary>A run of bells, one for each step of the combo; it climbs to the eighth.</summary>
    public static Clip Clear(int combo) => clears[Math.Clamp(combo, 1, clears.Length) - 1];
}
