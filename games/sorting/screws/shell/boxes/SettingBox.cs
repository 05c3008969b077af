/*
 * Shows a switch for music, for sound and, if the platform can vibrate, for vibration. The values
 * in UseProfile lead and the toggles follow: a tap flips the value there, then SetUpBtn brings the
 * toggles in line with it. Setup does the same at every call, since a kept box may be out of date.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>The game's own music and sound, and vibration where the machine has it.</summary>
public sealed class SettingBox : BaseBox
{
    const float Top = 560, FirstRow = 780, Step = 184;

    public Button btnClose { get; private set; } = null!;
    public Toggle? btnVibration { get; private set; }
    public Toggle btnMusic { get; private set; } = null!;
    public Toggle btnSound { get; private set; } = null!;

    public static SettingBox Setup(bool isSaveBox = false, Action? actionOpenBoxSave = null)
    {
        var box = Popups.Keep<SettingBox>(isSaveBox, actionOpenBoxSave);
        box.SetUpBtn();
        return box;
    }

    internal override void Lay(SceneObject o)
    {
        bool vibrates = Session.Platform.CanVibrate;
        // The board ends 140 below the last row: at 780 + 2 * 184 + 140 = 1288 with vibration, at
        // 1104 without.
        BoxArt.Board(o, Top, FirstRow + (vibrates ? 2 : 1) * Step + 140, "Settings", Pal.Sky);
        btnClose = o.IconButton("btnClose", 946, Top + 16, 60, Pal.Cherry, Kit.Close, Live(OnClickButtonClose));
        btnMusic = o.SwitchRow(FirstRow, "Music", Pal.Grape, Kit.Note, true, _ => OnClickBtnMusic());
        btnSound = o.SwitchRow(FirstRow + Step, "Sound", Pal.Tangerine, Kit.Speaker, true, _ => OnClickBtnSound());
        if (vibrates) btnVibration = o.SwitchRow(FirstRow + 2 * Step, "Vibration", Pal.Guava, Kit.Buzz, true, _ => OnClickBtnVibration());
    }

    public void SetUpBtn()
    {
        // btnVibration is null where the machine can't vibrate and is passed over; a toggle that
        // already agrees is left alone.
        foreach (var (toggle, on) in new[] { (btnMusic, UseProfile.HearsMusic), (btnSound, UseProfile.HearsSound), (btnVibration, UseProfile.OnVibration) })
            if (toggle != null && toggle.Value != on) toggle.Set(on);
    }

    public void InitState() => SetUpBtn();

    public void OnClickBtnMusic() { UseProfile.OnMusic = !UseProfile.HearsMusic; SetUpBtn(); }
    public void OnClickBtnSound() { UseProfile.OnSound = !UseProfile.HearsSound; SetUpBtn(); }
    public void OnClickBtnVibration() { UseProfile.OnVibration = !UseProfile.OnVibration; SetUpBtn(); }
    public void OnClickButtonClose() => Close();
}
