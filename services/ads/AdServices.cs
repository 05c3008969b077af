namespace Tessarine.Services;

/// <summary>
/// The advertising services of one session sit on one object that survives scene changes.
/// They stand from the start of the program; a scene that runs alone gets them with its first call.
/// </summary>
public static class AdServices
{
    public static SceneObject Install(Session session) => session.Lasting.Stage.Add("ads", o =>
    {
        o.Add<AdsManager>();
        o.Add<AdCaller>();
        o.Add<BigBanner>();
        o.Add<UserInactivityChecker>();
    });

    internal static T The<T>() where T : Component => Session.Current.Find<T>() ?? Install(Session.Current).Need<T>();
}
