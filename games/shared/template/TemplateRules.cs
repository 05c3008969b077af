namespace Tessarine.Games.Template;

/// <summary>What sets one game of the template apart; the scene controller hands it over.</summary>
public sealed record TemplateRules
{
    /// <summary>Coins that a new player has.</summary>
    public int Coins { get; init; } = 10;
    public float MusicVolume { get; init; } = 1;
    /// <summary>One record of open levels for each world, or one for the game.</summary>
    public bool LevelsPerWorld { get; init; }
    /// <summary>Seconds after which a notice that still waits for others is no news any more.</summary>
    public float NoticePatience { get; init; } = float.PositiveInfinity;
}
