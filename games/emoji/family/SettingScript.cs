namespace Tessarine.Games.Emoji;

/// <summary>The gear of the family: its own switches, which hold until the program ends.</summary>
public sealed class SettingScript : Component
{
    public const string MusicKey = "MusicOn", SoundKey = "SoundOn";

    /// <summary>Starts the level anew; nothing where there is none.</summary>
    public Action? Again { get; set; }

    /// <summary>Each run of the program begins with both on.</summary>
    internal static void Reset(Session session)
    {
        var store = FamilyProgress.Of(session).Store;
        foreach (string key in (string[])[MusicKey, SoundKey]) if (store.GetInt(key, 1) != 1) store.Set(key, 1);
    }

    public void OpenSettingPanel()
    {
        var buzz = GameSwitch.Vibration(() => GameManager.Instance.ViberationOn, on => GameManager.Instance.ViberationOn = on);
        if (PausePanel.Show(Scene, Again, PauseLink.Privacy(Session), [buzz]) is not { } panel) return;
        GameManager.Instance.isSettingPanelOn = true;
        panel.Closed += () => GameManager.Instance.isSettingPanelOn = false;
    }
}
