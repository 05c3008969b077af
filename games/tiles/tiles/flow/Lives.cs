namespace Tessarine.Games.Tiles;

/// <summary>A lost level costs a life; one comes back every few minutes.</summary>
public static class Lives
{
    public const int Most = 5;
    static readonly TimeSpan each = TimeSpan.FromMinutes(8);

    static DateTimeSave Clock => new("LifeTime", each);

    /// <summary>With those that have come back by now.</summary>
    public static int Count
    {
        get
        {
            int lives = Math.Max(0, Preferences.Lives);
            if (lives >= Most) return lives;
            var since = Clock.GetLastSavedTime();
            int back = (int)Math.Min(Most - lives, (Session.Current.Time.Date.UtcDateTime - since) / each);
            if (back <= 0) return lives;
            Clock.SetLastSavedTime(since + back * each);
            return Preferences.Lives = lives + back;
        }
    }

    public static bool IsEmpty => Count <= 0 && !AreEndless;
    /// <summary>For a time none is spent.</summary>
    public static bool AreEndless => Preferences.LifeInfiniteTime > 0;
    public static TimeSpan UntilNext => Clock.GetTimeLeft();

    public static void Spend()
    {
        if (AreEndless) return;
        int lives = Count;
        // the first one that goes starts the clock
        if (lives >= Most) Clock.Forget();
        Preferences.Lives = Math.Max(0, lives - 1);
        _ = Count;
    }

    /// <summary>What starting again costs, around 0,0.</summary>
    public static void PaintPrice(SKCanvas c)
    {
        Kit.Text(c, "-1", -26, 0, 46, Pal.Ink.Lip);
        Kit.Heart(c, 34, -2, 25);
    }

    public static void Refill() => Preferences.Lives = Math.Max(Most, Preferences.Lives);
}
