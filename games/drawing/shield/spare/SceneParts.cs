using Tessarine.Services;

namespace Tessarine.Games.Drawing.Shield;

/// <summary>Takes its object away when a motion has ended.</summary>
public sealed class DestroyItem : Component
{
    public void OnDestroyGB() => Object.Destroy();
}

/// <summary>What comes at the end of a loading bar: the program's second scene, or the bar just hides. The menu brings its own.</summary>
public sealed class LoadingBar : Component
{
    public bool isSceneChanged;
    public void EndLoadingBar() { if (isSceneChanged) Session.Load(1); else Object.SetActive(false); }
}

/// <summary>Stretches its object to what the camera sees; it was made for 9.2 by 19.2 units.</summary>
public sealed class SetWidthHeight : Component
{
    protected override void OnStart() => Object.Scale = new(2 * Scene.Camera.HalfWidth / 9.2f, 2 * Scene.Camera.HalfHeight / 19.2f);
}

/// <summary>A button that shows the hint or passes the level for a rewarded pause, once; also for Smiley Drop. The row at the foot has its own.</summary>
public sealed class ReraZirUruraVideoAdCaller : Component
{
    public bool isHint, isSkip, isSave;

    public void WatchRewardedVideo() => Rewards.Ask(this, isHint ? "Hint" : "Skip", VideoWatches);

    public void VideoWatches()
    {
        if (isHint) GameManager.inst?.HintEnable();
        else if (isSkip) GameManager.inst?.Round.Skip();
        if (isSave) Drop.SaveBallGamePlayManager.inst?.skipnext();
        Object.SetActive(false);
    }
}
