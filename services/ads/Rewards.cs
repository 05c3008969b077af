namespace Tessarine.Services;

/// <summary>How a game offers something for a short pause.</summary>
public static class Rewards
{
    /// <summary>Seconds in which a second press is the same wish. Later it is a new one, should the first never be answered.</summary>
    const float SamePress = 1;
    sealed class Wish { public Component? Asker; public double At; }

    /// <summary>
    /// Asks for a rewarded pause and answers exactly once, on the main thread: <paramref name="granted"/> when the player
    /// stayed to the end, <paramref name="refused"/> when not. Once the asker or its scene is gone, nobody is called.
    /// </summary>
    public static void Ask(Component asker, string placement, Action granted, Action? refused = null)
    {
        var (ads, wish, now) = (AdsManager.instance, asker.Session.State<Wish>(), asker.Session.Time.Unscaled);
        if (wish.Asker == asker && ads._rewarded != null && now - wish.At < SamePress) return;
        (wish.Asker, wish.At) = (asker, now);
        // an earlier question that is still open gets its answer before this one takes its place
        ads.Refuse();
        EventsManager.Placement = placement;
        ads._rewarded = () => { if (asker.Alive) granted(); };
        ads._refused = () => { if (asker.Alive) refused?.Invoke(); };
        ads.ShowRewardedAd();
    }
}
