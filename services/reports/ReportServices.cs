namespace Tessarine.Services;

/// <summary>
/// The reporting services of one session sit on one object that survives scene changes.
/// They stand from the start of the program; a scene that runs alone gets them with its first call.
/// </summary>
public static class ReportServices
{
    public static SceneObject Install(Session session) => session.Lasting.Stage.Add("reports", o =>
    {
        o.Add<ThreadDispatcher>();
        o.Add<VADivoderor>();
        o.Add<TakeAdjustProgresEvents>();
        o.Add<Analytics>();
        o.Add<FirebaseManager>();
        o.Add<MeticaRemoteConfigService>();
    });

    internal static T The<T>() where T : Component => Session.Current.Lasting.Find<T>() ?? Install(Session.Current).Need<T>();
}
