using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>What the gear opens: the house's pause panel, with a switch for vibration.</summary>
public sealed class SettingsManager : Component
{
    Panel? mask;

    public LevelRun LevelRun { get; set; } = null!;
    public bool isSettingsOn => mask is { Alive: true, IsClosing: false };

    public void SettingsPressed()
    {
        if (isSettingsOn) { mask!.Close(); return; }
        mask = PausePanel.Show(Scene, LevelRun.Retry, switches: [new("Vibration", Pal.Lagoon, Trembling, CheckVibrate, on => { if (on != CheckVibrate()) VibratePressed(); })]);
    }

    public bool CheckVibrate() => Preferences.VibrateState != 0;
    public bool CheckSound() => Preferences.SoundState != 0;
    public bool CheckMusic() => Preferences.MusicState != 0;

    public void VibratePressed() => Preferences.VibrateState = CheckVibrate() ? 0 : 1;
    public void SoundPressed() { Preferences.SoundState = CheckSound() ? 0 : 1; KSQGameAudio.instance?.CheckPreferences(); }
    public void MusicPressed() { Preferences.MusicState = CheckMusic() ? 0 : 1; KSQGameAudio.instance?.CheckPreferences(); }

    /// <summary>A hand that trembles.</summary>
    static readonly Sign Trembling = (c, x, y, r, rim) =>
    {
        using var phone = Block(x, y, r * .8f, r * 1.3f, r * .2f);
        using var waves = Svg(Invariant($"M{x - r * .72f} {y - r * .4f} V{y + r * .4f} M{x + r * .72f} {y - r * .4f} V{y + r * .4f}"));
        Line(c, waves, rim, r * .36f);
        Line(c, phone, rim, r * .22f);
        Line(c, waves, SKColors.White, r * .16f);
        Fill(c, phone, SKColors.White);
    };
}
