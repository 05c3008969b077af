/*
 * Stores string lists through TextList straight in the game's progress, without the cipher that
 * CPlayerPrefs applies.
 */
namespace Tessarine.Games.Template;

/// <summary>The same in the clear.</summary>
public static class PlayerPrefsX
{
    public static bool SetStringArray(string key, IReadOnlyList<string> entries) => TextList.Write(key, entries, Session.Current.Progress.Set);
    public static string[] GetStringArray(string key) => TextList.Read(key, Session.Current.Progress.GetText(key));
}
