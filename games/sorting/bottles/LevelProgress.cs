namespace Tessarine.Games.Sorting.Bottles;

/// <summary>Which levels are open, and which one is played next. Levels count from 0 here.</summary>
public sealed class LevelProgress(Session session)
{
    const string Key = "LevelIsUnlocked", AllWonKey = "AllLevelsWon";

    /// <summary>A level that the player asked for; it is forgotten once its scene stands.</summary>
    sealed class Wish { public int? Level; }

    static int Count => BottleLevels.All.Count;

    /// <summary>The first level that isn't won yet. After the last one it begins again, and all levels stay open.</summary>
    public int Current
    {
        get
        {
            int stored = session.Progress.GetInt(Key);
            if (stored >= Count) session.Progress.Set(AllWonKey, 1);
            if (stored >= 0 && stored < Count) return stored;
            session.Progress.Set(Key, 0);
            return 0;
        }
    }

    public int Open
    {
        get { int current = Current; return session.Progress.GetInt(AllWonKey) == 1 ? Count : current + 1; }
    }

    /// <summary>The next scene of the game plays that level, if it is open.</summary>
    public void Choose(int level) => session.State<Wish>().Level = level;

    public int TakeNext()
    {
        var wish = session.State<Wish>();
        int open = Open, next = wish.Level is { } w && w >= 0 && w < open ? w : Current;
        wish.Level = null;
        return next;
    }

    /// <summary>Winning (or skipping) the current level opens the next; an earlier one played again changes nothing.</summary>
    public void Win(int level) { if (level == Current) session.Progress.Set(Key, level + 1); }
}
