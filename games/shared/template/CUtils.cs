using System.Globalization;

namespace Tessarine.Games.Template;

/// <summary>Delayed calls in game time that end with whoever asked for them.</summary>
public static class Timer
{
    public static void Schedule(Component behaviour, float delay, Action task) => behaviour.Run(After(delay, task));

    static IEnumerator<Wait> After(float delay, Action task)
    {
        yield return delay > 0 ? Wait.Seconds(delay) : Wait.Step;
        task();
    }
}

/// <summary>Small helpers of all games of the template.</summary>
public static class CUtils
{
    public static int IncreaseNumofEnterScene(string scene)
    {
        string key = $"numof_enter_scene_{scene}";
        int visits = CPlayerPrefs.GetInt(key) + 1;
        CPlayerPrefs.SetInt(key, visits);
        return visits;
    }

    /// <summary>The template's own request, which shows nothing: breaks come by the gate of the services.</summary>
    public static void ShowInterstitialAd() => Session.Current.Log.Info("Show Interstitial");

    /// <summary>Asked once, ever, by the house.</summary>
    public static void RateGame() => RateUsPanel.inst?.ShowRateusPanel();

    /// <summary>The maker's own page, where the settings name one; who went there is remembered.</summary>
    public static void LikeFacebookPage()
    {
        if (Session.Current.Settings.GetText(SocialPage) is not { Length: > 0 } page) return;
        Session.Current.Platform.OpenLink(page);
        CPlayerPrefs.SetBool("liked_page", true);
    }
    public static bool HasSocialPage => Session.Current.Settings.GetText(SocialPage) != "";
    const string SocialPage = "SocialPage";

    public static bool IsGameInitialzied => CPlayerPrefs.GetBool("init_game");
    public static void SetInitGame(bool on) => CPlayerPrefs.SetBool("init_game", on);

    /// <summary>Empty parts are left out.</summary>
    public static List<T> BuildListFromString<T>(string text, char separator = '|') where T : IParsable<T> =>
        [.. text.Split(separator, StringSplitOptions.RemoveEmptyEntries).Select(p => T.TryParse(p, CultureInfo.InvariantCulture, out var value) ? (true, value) : (false, default(T)!))
            .Where(p => p.Item1).Select(p => p.Item2)];
    public static string BuildStringFromCollection<T>(IEnumerable<T> values, char separator = '|') =>
        string.Join(separator, values.Select(v => Convert.ToString(v, CultureInfo.InvariantCulture)));

    /// <summary>Seconds since 1970, by the local clock.</summary>
    public static double GetCurrentTime() => (Session.Current.Platform.Time.GetLocalNow().DateTime - new DateTime(1970, 1, 1)).TotalSeconds;
    public static double GetCurrentTimeInDays() => GetCurrentTime() / 86400;
    public static double GetCurrentTimeInMills() => GetCurrentTime() * 1000;
    public static void SetActionTime(string action) => CPlayerPrefs.SetDouble($"{action}_time", GetCurrentTime());
    public static double GetActionTime(string action) => CPlayerPrefs.GetDouble($"{action}_time");

    /// <summary>Between two places, moved sideways by a share of their distance's direction: the top of a curved flight. With y down.</summary>
    public static Vector2 GetMiddlePoint(Vector2 a, Vector2 b, float offset)
    {
        var d = b - a;
        float length = d.Length();
        var middle = (a + b) / 2;
        return length > .00001f ? middle + offset / length * new Vector2(d.Y, -d.X) : middle;
    }
}
