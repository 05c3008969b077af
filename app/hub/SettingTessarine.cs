using Tessarine.Services;

namespace Tessarine.App;

/// <summary>The settings of the whole collection: music, sound, and vibration where the machine has it. A stored flag of 1 means off.</summary>
public sealed class SettingTessarine : Component
{
    /// <summary>Room for the last buttons, side by side.</summary>
    const float Foot = 780;

    Panel panel = null!;
    MainMenuTessarine MainMenuManager = null!;

    public static Panel Open(Scene scene, MainMenuTessarine menu) => Panel.Show(scene, "settings panel", panel =>
        panel.Object.Add<SettingTessarine>(s => (s.panel, s.MainMenuManager) = (panel, menu)));

    protected override void OnCreated()
    {
        const float row = 184;
        bool vibrates = Session.Platform.CanVibrate;
        // in the middle of the stage; its last buttons stay over the harmless answer to "Start over"
        float top = vibrates ? 470 : 470 + row / 2, y = top + 220;
        Object.Board(new(100, top, 980, top + 770 + (vibrates ? row : 0)), "Settings", Pal.Sky, 560);
        Object.IconButton("close", 946, top + 16, 60, Pal.Cherry, Kit.Close, close);
        Switch(y, "Music", Pal.Grape, Kit.Note, StaticsForEvents.isMusicOnOff, MusicOn, MusicOff);
        Switch(y += row, "Sound", Pal.Tangerine, Kit.Speaker, StaticsForEvents.isSoundOnOff, SoundOn, SoundOff);
        if (vibrates) Switch(y += row, "Vibration", Pal.Guava, Kit.Buzz, StaticsForEvents.isVibOnOff, VibrateOn, VibrateOff);
        y += 211;
        List<(string Name, Action Act)> last = [("Start over", () => Session.Find<UmpManager>()?.Restart()), ("Exit", Session.Platform.Quit)];
        if (PrivacyPolicy.Exists(Session)) last.Insert(0, ("Privacy", pp));
        float apart = Foot / last.Count;
        for (int i = 0; i < last.Count; i++)
            Object.Pill(last[i].Name, 540 + (i - (last.Count - 1) / 2f) * apart, y, apart - 20, 120, Pal.Sky, last[i].Act, size: last.Count < 3 ? 54 : 38);
    }

    void Switch(float y, string name, Hue hue, Sign sign, bool off, Action pressedWhileOn, Action pressedWhileOff) =>
        Object.SwitchRow(y, name, hue, sign, !off, on => (on ? pressedWhileOff : pressedWhileOn)());

    // each is named for the state in which its switch is pressed: MusicOn ends the music

    public void MusicOn() => Music(off: true);
    public void MusicOff() => Music(off: false);
    public void SoundOn() => Sound(off: true);
    public void SoundOff() => Sound(off: false);
    public void VibrateOn() => Vibration(off: true);
    public void VibrateOff() => Vibration(off: false);

    void Music(bool off)
    {
        StaticsForEvents.isMusicOnOff = off;
        HouseSwitches.Apply(Session);
        if (off) MainMenuManager.StopMusic(); else MainMenuManager.PlayMusic();
    }

    void Sound(bool off)
    {
        StaticsForEvents.isSoundOnOff = off;
        HouseSwitches.Apply(Session);
    }

    /// <summary>Games with a switch of their own read the second key, where 1 means on.</summary>
    void Vibration(bool off)
    {
        StaticsForEvents.isVibOnOff = off;
        Session.Store.Common.Set("Vibration", off ? 0 : 1);
    }

    public void close() => panel.Close();
    public void pp() => PrivacyPolicy.Open(Session);
}
