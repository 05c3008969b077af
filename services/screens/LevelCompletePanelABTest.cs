namespace Tessarine.Services;

/// <summary>
/// Waits for the player on a win panel, or carries him on by itself where the setting "winScreenBtns" says so:
/// the buttons vanish, a ribbon passes through, and "next" is pressed.
/// </summary>
public sealed class LevelCompletePanelABTest : Component
{
    const float Slide = .25f;
    public Button NextBtn = null!, HomeBtn = null!;
    /// <summary>Not every game has it.</summary>
    public Button? ReplayBtn;
    public required SceneObject NextLevelImg;

    protected override void OnStart()
    {
        // a wide window shows also what waits beside the stage
        NextLevelImg.Alpha = 0;
        if (FirebaseManager.hasWinScreenBtnsEnabled) return;
        foreach (var b in new[] { NextBtn, HomeBtn, ReplayBtn }) b?.Object.SetActive(false);
        Pass(0, 1, after: .7f).Then(() => Pass(-1200, 0, after: .85f).Then(() => { Log.Info("Next"); NextBtn.Clicked(); }));
    }

    Tween Pass(float x, float alpha, float after)
    {
        NextLevelImg.FadeTo(alpha, Slide).After(after).Unscaled();
        return NextLevelImg.MoveXTo(x, Slide).After(after).Unscaled();
    }
}
