namespace Tessarine.Games.Drawing.Glass;

/// <summary>The game's own switches for music and sound.</summary>
public sealed class BrimwellSettingsManager : Component
{
    Toggle musicBtn = null!, soundBtn = null!;
    /// <summary>Shown where the settings name a page.</summary>
    SceneObject privacyPanel = null!;

    public static void Show(Scene scene) => Panel.Show(scene, "glass settings", panel =>
    {
        var o = panel.Object;
        float bottom = Page(panel.Session) == "" ? 1200 : 1360;
        o.Board(new(110, 620, 970, bottom), "Settings", Pal.Sky);
        o.IconButton("close", 920, 640, 54, Pal.Cherry, Kit.Close, () => panel.Close());
        o.Add<BrimwellSettingsManager>();
    });

    static string Page(Session session) => session.Settings.GetText("StorePage");

    protected override void OnCreated()
    {
        Object.Label("Music", 230, 850, 64, align: 0);
        Object.Label("Sound", 230, 1020, 64, align: 0);
        musicBtn = Object.Toggle("music", 780, 850, true, _ => MusicPressed());
        soundBtn = Object.Toggle("sound", 780, 1020, true, _ => SoundPressed());
        privacyPanel = Object.Pill("Privacy", 540, 1230, 560, 120, Pal.Sky, PrivacyLink, size: 56).Object;
        PrivacyPanelState(Page(Session) != "");
        CheckPrefs();
    }

    public void PrivacyPanelState(bool shown) => privacyPanel.SetActive(shown);
    public void PrivacyLink() => Session.Platform.OpenLink(Page(Session));

    public void CheckPrefs()
    {
        musicBtn.Set(BrimwellPreferences.MusicState == 1);
        soundBtn.Set(BrimwellPreferences.SoundState == 1);
    }

    public void MusicPressed() { BrimwellPreferences.MusicState = Other(BrimwellPreferences.MusicState); Apply(); }
    public void SoundPressed() { BrimwellPreferences.SoundState = Other(BrimwellPreferences.SoundState); Apply(); }

    static int Other(int state) => state == 1 ? 0 : 1;

    void Apply()
    {
        CheckPrefs();
        if (BrimwellAudio.instance is not { } audio) return;
        audio.CheckPreferences();
        audio.PlayClick();
    }
}
