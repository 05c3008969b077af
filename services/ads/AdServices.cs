namespace Tessarine.Services;

/// <summary>
/// The advertising services of one session sit on one object that survives scene changes.
/// They stand from the start of the program; a scene that runs alone gets them with its first call.
/// </summary>
public static class AdServices
{
    sealed class Place { public SceneObject? Object; }

    public static SceneObject Install(Session session) => session.Lasting.Stage.Add("ads", o =>
    {
        // known before the services wake, because they look for one another
        session.State<Place>().Object = o;
        o.Add<RequestAdByDelay>();
        o.Add<AppOpen_Code>();
        o.Add<AdmobIntilization>();
        o.Add<BigBanner>();
        o.Add<AdCaller>();
        o.Add<UserInactivityChecker>();
        o.Add<AdsManager>();
    });

    internal static T The<T>() where T : Component
    {
        var session = Session.Current;
        return (session.State<Place>().Object.OrGone() ?? Install(session)).Need<T>();
    }

    /// <summary>The player is leaving the game: no break is announced on the way.</summary>
    public static void LeaveGame()
    {
        UserInactivityChecker.instance.isAdTimerAvailable = false;
        UserInactivityChecker.instance.ResetDraging();
        AdsTimer.instance?.Stop();
    }

    /// <summary>No interstitials, banners and app-open advertisements on this machine.</summary>
    public static bool NoAds => Flag("NoAds") == 1;
    /// <summary>The second network is off.</summary>
    internal static bool AdsStop => Flag("AdsStop") == 1;
    /// <summary>The second network serves everything.</summary>
    internal static bool MaxAdStop => Flag("MaxAdStop") != 0;

    internal static AdPosition PositionOf(string setting, AdPosition usual) =>
        Enum.TryParse(Session.Current.Settings.GetText(setting), true, out AdPosition named) ? named : usual;

    static int Flag(string key) => Session.Current.Store.Common.GetInt(key);

    /// <summary>Far ends fail in ways of their own; no game may notice.</summary>
    internal static void Quietly(Action call)
    {
        try { call(); }
        catch (Exception e) { Session.Current.Log.Warn($"A service failed: {e.Message}"); }
    }
}
