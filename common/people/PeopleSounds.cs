namespace Tessarine.Common;

/// <summary>What people sound like. The game plays them, since its own switch may be off.</summary>
public static class PeopleSounds
{
    static readonly Clip[] steps = [.. new[] { "G3", "A3" }.Select((note, i) => new Clip($"Step{i}", s => s.Felt(.05f, .5f, 700).Thud(note, .04f, .4f).Level(.35f)))];

    /// <summary>Two pitches in turn.</summary>
    public static Clip Step(bool right) => steps[right ? 1 : 0];
    public static Clip Land { get; } = new("PeopleLand", s => s.Thud("C3", .1f).Thud("C4", .08f, .7f).Felt(.07f, .5f, 500).Loud(-25.5f));
    /// <summary>Hollow rubber.</summary>
    public static Clip Hit { get; } = new("PeopleHit", s => s.Pop("G3", .09f).Pop("G4", .08f, .6f).Thud("D3", .08f, .7f).Loud(-25));
    public static Clip Cheer { get; } = new("PeopleCheer", s => s.Marimba("G4", .3f).At(.11f).Marimba("C5", .5f).Level(.6f));
    public static Clip Lose { get; } = new("PeopleLose", s => s.Marimba("E4", .3f).At(.16f).Marimba("C4", .5f).Level(.5f));
}
