namespace Tessarine.App;

/// <summary>The page about the player's data; there is none unless the settings name one.</summary>
static class PrivacyPolicy
{
    static string Page(Session session) => session.Settings.GetText("PrivacyPolicyPage");
    public static bool Exists(Session session) => Page(session) != "";
    public static void Open(Session session) => session.Platform.OpenLink(Page(session));
}
