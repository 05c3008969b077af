namespace Tessarine.Games.Numbers;

/// <summary>
/// A game's rules as plain data: a move changes the board to its end at once and tells the steps, which the scene replays.
/// </summary>
public abstract class Rules<TState>(Random random) where TState : PuzzleGameState
{
    protected Random Random => random;
    public int Score { get; set; }
    protected void Gain(long points) => Score = (int)Math.Min(int.MaxValue, Score + points);

    /// <summary>The player has never seen what the game is about: what is dealt first leads there.</summary>
    public bool IsLesson { get; set; }

    /// <summary>With so few moves left the end is near.</summary>
    protected const int FewMoves = 2;

    /// <summary>No move is left.</summary>
    public abstract bool IsOver { get; }
    /// <summary>The end is near: a booster would help now.</summary>
    public virtual bool IsTight => false;
    /// <summary>A new game.</summary>
    public abstract void Begin();
    /// <summary>Takes a stored board; false, and nothing has changed, when it makes no sense.</summary>
    public abstract bool Read(TState state);
    public abstract void Write(TState state);

    /// <summary>Nothing when the booster would find nothing to do there.</summary>
    public abstract IReadOnlyList<Step>? Boost(BoosterType booster, Spot at);
    /// <summary>Makes room in a finished game; afterwards there is a move.</summary>
    public abstract IReadOnlyList<Step> GoOn(LastChance chance);

    /// <summary>Stored numbers that may lie on such a board.</summary>
    protected static bool Fits(IReadOnlyList<int> stored, Field field, Func<int, bool> isNumber) => stored.Count == field.Columns * field.Rows && stored.All(n => n == 0 || isNumber(n));
}
