namespace Tessarine.Games.Duels.Pool;

public static class MatchCalls
{
    /// <summary>Counts in once more in the middle of a match; the balls stay where they are.</summary>
    public static void ResetLevel(this BilliardManager match) { if (!match.IsOver) Countdown.Show(match.Object.Scene, () => { }); }
}
