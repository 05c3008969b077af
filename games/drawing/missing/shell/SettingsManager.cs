/*
 * Opens and closes the pause panel and flips the stored preferences, where zero is off and
 * anything else on. Sound and music changes are passed to the player through CheckPreferences;
 * vibration needs no such step, as Vibration reads its preference at each call.
 */
namespace Tessarine.Games.Drawing.Missing;

/// <summary>What the gear opens: the house's pause panel, with a switch for vibration.</summary>
public sealed class SettingsManager : Component
{
    Panel? mask;

    public required LevelRun LevelRun { get; set; }
    /// <summary>
    /// A panel still closing counts as shut, so a press then opens a new one.
    /// </summary>
    public bool isSettingsOn => mask is { Alive: true, IsClosing: false };

    public void SettingsPressed()
    {
        if (isSettingsOn) { mask!.Close(); return; }
        // VibratePressed only flips, so the wanted state is compared first.
        mask = PausePanel.Show(Scene, LevelRun.Retry, switches: [GameSwitch.Vibration(CheckVibrate, on => { if (on != CheckVibrate()) VibratePressed(); })]);
    }

    public bool CheckVibrate() => Preferences.VibrateState != 0;
    public bool CheckSound() => Preferences.SoundState != 0;
    public bool CheckMusic() => Preferences.MusicState != 0;

    public void VibratePressed() => Preferences.VibrateState = CheckVibrate() ? 0 : 1;
    public void SoundPressed() { Preferences.SoundState = CheckSound() ? 0 : 1; KSQGameAudio.instance?.CheckPreferences(); }
    public void MusicPressed() { Preferences.MusicState = CheckMusic() ? 0 : 1; KSQGameAudio.instance?.CheckPreferences(); }
}
