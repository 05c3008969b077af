namespace Tessarine.Engine;

/// <summary>The sounds that all games share: soft wood, felt and bell.</summary>
public static class Sounds
{
    /// <summary>The steps on which whatever succeeds again and again climbs.</summary>
    public static readonly IReadOnlyList<string> Ladder = ["C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6"];
    static readonly string[] Stars = ["C5", "E5", "G5"];

    /// <summary>The melodies of an end.</summary>
    internal static readonly TuneBook Phrases = new(typeof(Sounds).Assembly, "phrases");

    /// <summary>To the ear, in their loudest moment: success, a touch, a movement.</summary>
    const float Success = -17, Touched = -24, Moved = -27;
    /// <summary>From the fourth match on the music makes a little room.</summary>
    const int LongChain = 3;

    static readonly Clip[] matches = [.. Ladder.Select((n, i) => new Clip($"Match{i + 1}", s => s.Bell(n, .4f).Wood(n, .06f, .25f).Loud(Success).Hush(i < LongChain ? 0 : 3)))];
    static readonly Clip[] stars = [.. Stars.Select((n, i) => new Clip($"Star{i + 1}", s => s.Bell(n, .6f).Reverb(.15f).Loud(Success)))];

    /// <summary>A control is pressed.</summary>
    public static Clip Tap { get; } = new("Tap", s => s.Wood("G4", .07f).Loud(Touched));
    /// <summary>A wooden piece is touched or lifted.</summary>
    public static Clip WoodTap { get; } = new("WoodTap", s => s.Wood("C4", .09f).Thud("C3", .06f, .4f).Loud(Touched));
    public static Clip Slide { get; } = new("Slide", s => s.Felt(.12f).Loud(Moved));
    public static Clip Drop { get; } = new("Drop", s => s.Thud("C3", .09f).Thud("C4", .07f, .7f).Felt(.04f, .2f).Loud(Touched));
    public static Clip Click { get; } = new("Click", s => s.Wood("C5", .045f).Loud(Touched));
    public static Clip Coin { get; } = new("Coin", s => s.Bell("E6", .12f, .6f).At(.07f).Bell("A6", .35f, .7f).Loud(Success));
    public static Clip Pop { get; } = new("Pop", s => s.Pop("E4").Level(.8f));
    /// <summary>Deep and dull, with an octave above it for speakers that have no deep notes.</summary>
    public static Clip Wrong { get; } = new("Wrong",
        s => s.Wood("D3", .07f).Wood("D4", .06f, .8f).At(.06f).Wood("C3", .08f).Wood("C4", .07f, .8f).Dull(1100).Loud(Touched));
    public static Clip PanelOpen { get; } = new("PanelOpen", s => s.Whoosh(.22f, .5f, 250, 900).At(.05f).Wood("G4", .09f, .5f).Loud(Moved));
    public static Clip PanelClose { get; } = new("PanelClose", s => s.Whoosh(.16f, .5f, 800, 250).Wood("D4", .07f, .4f).Loud(Moved));
    public static Clip Win { get; } = Phrases.Clip("win");
    /// <summary>A best score.</summary>
    public static Clip Record { get; } = Phrases.Clip("record");
    /// <summary>The last note of a win whose stars have rung the others.</summary>
    public static Clip WinEnd { get; } = new("WinEnd", s => s.Bell("C6", .9f).Bell("C5", .9f, .35f).Reverb().Loud(Success).Hush(12));
    /// <summary>Paper bursts out of its tubes and flutters down.</summary>
    public static Clip Confetti { get; } = new("Confetti", s => s.Pop("G3", .1f).Whoosh(.5f, .6f, 400, 1600).At(.06f).Pop("D4", .08f).Level(.8f));
    public static Clip Lose { get; } = Phrases.Clip("lose");

    /// <summary>The bell of a match; each step of a chain climbs, the eighth is the last that does.</summary>
    public static Clip Match(int step = 1) => matches[Math.Clamp(step, 1, matches.Length) - 1];
    /// <summary>The first, second or third star.</summary>
    public static Clip Star(int number) => stars[Math.Clamp(number, 1, stars.Length) - 1];
}
