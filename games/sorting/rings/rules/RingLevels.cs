namespace Tessarine.Games.Sorting.Rings;

/// <summary>How hard a level is: the colours at its start, and how soon further ones come. Two waves of unlike length: their pattern comes back after 35 levels.</summary>
public static class RingLevels
{
    /// <summary>Points that bring one more colour into play: few are hard.</summary>
    static readonly int[] Steps = [35, 32, 26, 20, 24, 28, 30];
    const int Gentle = 11, Hard = 20, Hardest = 40;

    /// <summary>The farther the player has come, the more. Later every fifth level is a rest, and the one before it the hardest.</summary>
    public static int Colors(int level) => level switch
    {
        < 3 => 4, < 6 => 5, < Gentle => 6,
        _ => (level % 5) switch { 0 => 6, 4 when level > Hard => 8, 2 when level > Hardest => 8, _ => 7 },
    };

    public static int NewColorEvery(int level) => Steps[level % Steps.Length];
}
