/*
 * Gathers the app's addresses and the small helpers that buttons call. AppInfo reads its settings
 * anew at each access, and the page methods pass what they get to Open, which hands it to the
 * platform. Clicks go through the scene's SoundController; scene changes and shuffles use the
 * current session.
 */
namespace Tessarine.Games.Sorting.Rings;

/// <summary>Where the app's pages are. Every address is a setting; a missing one opens nothing.</summary>
public static class AppInfo
{
    static string Of(string name) => Session.Current.Settings.GetText($"rings.{name}");
    public static string APP_NAME => Of("name") is { Length: > 0 } name ? name : RingScene.Title;
    public static string SUPPORT_EMAIL => Of("support");
    public static string PLAYSTORE_LINK => Of("store");
    public static string PLAYSTORE_HOMEPAGE => Of("moreGames");
    public static string FACEBOOK_LINK => Of("facebook");
    public static string TWITTER_LINK => Of("twitter");
}

public static class Utilities
{
    /// <summary>
    /// Silent in a scene that has no SoundController.
    /// </summary>
    public static void ButtonClickSound() => SoundController.Instance?.PlaySound(Sounds.Tap);
    public static void RateApp() => Open(AppInfo.PLAYSTORE_LINK);
    public static void ShowMoreGames() => Open(AppInfo.PLAYSTORE_HOMEPAGE);
    public static void OpenFacebookPage() => Open(AppInfo.FACEBOOK_LINK);
    public static void OpenTwitterPage() => Open(AppInfo.TWITTER_LINK);

    public static void ContactUs()
    {
        if (AppInfo.SUPPORT_EMAIL == "") return;
        string version = typeof(Utilities).Assembly.GetName().Version?.ToString(3) ?? "";
        // The subject is escaped because a space or an ampersand in the name would break the link:
        // "A & B" becomes "A%20%26%20B".
        Open($"mailto:{AppInfo.SUPPORT_EMAIL}?subject={EscapeURL($"{AppInfo.APP_NAME} [{version}] Support")}&body=");
    }

    static void Open(string link) { if (link != "") Session.Current.Platform.OpenLink(link); }

    public static string EscapeURL(string text) => Uri.EscapeDataString(text);
    public static void GoToScene(string name) => Session.Current.Load(name);

    public static int[] GenerateShuffleIndices(int n)
    {
        // Holds each number from 0 to n - 1 once, so n = 3 may give 2, 0, 1; zero gives an empty
        // array and a negative n throws.
        int[] all = [.. Enumerable.Range(0, n)];
        Session.Current.Random.Shuffle(all);
        return all;
    }

    /// <summary>Passes during a pause too.</summary>
    public static Wait CRWaitForRealSeconds(float time) => Wait.Unscaled(time);
}
