/*
 * Show puts up the board and then adds this component, which builds the switch rows and the
 * privacy button. GameSound holds the real on/off state: a press flips it there, and CheckPrefs
 * copies it back to both toggles.
 */
namespace Tessarine.Games.Drawing.Glass;

/// <summary>The game's own switches for music and sound.</summary>
public sealed class BrimwellSettingsManager : Component
{
    GameSound house = null!;
    Toggle musicBtn = null!, soundBtn = null!;
    /// <summary>Shown where the settings name a page.</summary>
    SceneObject privacyPanel = null!;

    public static void Show(Scene scene) => Panel.Show(scene, "glass settings", panel =>
    {
        var o = panel.Object;
        // The privacy button sits at 1230, below a board that ends at 1156, so a configured page
        // needs the taller one.
        float bottom = Page(panel.Session) == "" ? 1156 : 1340;
        o.Board(new(110, 620, 970, bottom), "Settings", Pal.Sky);
        o.IconButton("close", 920, 640, 54, Pal.Cherry, Kit.Close, () => panel.Close());
        o.Add<BrimwellSettingsManager>();
    });

    static string Page(Session session) => session.Settings.GetText("StorePage");

    protected override void OnCreated()
    {
        house = Scene.Find<GameSound>()!;
        // The toggle's own value is ignored; MusicPressed flips what GameSound holds, and
        // CheckPrefs then sets the toggle to match.
        musicBtn = Object.SwitchRow(838, "Music", Pal.Grape, Kit.Note, true, _ => MusicPressed());
        soundBtn = Object.SwitchRow(1022, "Sound", Pal.Tangerine, Kit.Speaker, true, _ => SoundPressed());
        privacyPanel = Object.Pill("Privacy", 540, 1230, 560, 120, Pal.Sky, PrivacyLink, size: 56).Object;
        PrivacyPanelState(Page(Session) != "");
        CheckPrefs();
    }

    public void PrivacyPanelState(bool shown) => privacyPanel.SetActive(shown);
    public void PrivacyLink() => Session.Platform.OpenLink(Page(Session));

    public void CheckPrefs()
    {
        musicBtn.Set(house.MusicOn);
        soundBtn.Set(house.SoundOn);
    }

    public void MusicPressed() { house.MusicOn = !house.MusicOn; CheckPrefs(); }
    public void SoundPressed() { house.SoundOn = !house.SoundOn; CheckPrefs(); }
}
