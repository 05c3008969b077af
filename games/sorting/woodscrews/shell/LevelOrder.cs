namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Which level is played: the stored one, after the last a random one, or the same again.</summary>
public sealed class LevelOrder(Session session)
{
    const string Key = "Levle";

    sealed class Again { public int? Level; public bool Counted; }

    public int Stored { get => Math.Max(0, session.Progress.GetInt(Key)); private set => session.Progress.Set(Key, value); }
    public int Level { get; private set; }
    /// <summary>Past the last one: drawn at random, and not reported as a level of its own.</summary>
    public bool IsRandom { get; private set; }
    public bool IsCounted { get; private set; }
    /// <summary>What a report calls it: one played again keeps its own number, one drawn at random goes by the player's progress.</summary>
    public int Number => (IsRandom && !IsCounted ? Stored : Level) + 1;
    /// <summary>Reports end with the last level.</summary>
    public bool Reports => WoodLevels.All.Count >= Stored;

    public LevelOrder Take()
    {
        var again = session.State<Again>();
        int count = WoodLevels.All.Count;
        IsRandom = Stored >= count;
        Level = again.Level is { } l && l < count ? l : IsRandom ? session.Random.Next(count) : Stored;
        IsCounted = again.Level != null && again.Counted;
        again.Level = null;
        return this;
    }

    /// <summary>The next scene plays this level once more. One that has been won doesn't count twice.</summary>
    public void Repeat() => (session.State<Again>().Level, session.State<Again>().Counted) = (Level, IsCounted);

    /// <summary>True for a win that counts.</summary>
    public bool Win()
    {
        if (IsCounted) return false;
        IsCounted = true;
        Stored++;
        return true;
    }
}
