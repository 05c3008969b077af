using System.Numerics;
using Tessarine.Services;

namespace Tessarine.Games.Drawing.Smash;

public static class SplashCalls
{
    /// <summary>All fruit at once, for whoever shows the game to others.</summary>
    public static void UnlockSkins(this SplashLoading _) { for (int i = 0; i < FruitArt.All.Length; i++) VovaZarudPreferences.SetItemUnlock(i); }
}

/// <summary>A button that gives something for a rewarded pause. The game's own buttons ask by themselves.</summary>
public sealed class VovaZarudRewardedVideoAdCaller : Component
{
    public event Action? rewardEvent;
    public Action? codeRewardEvent;
    public bool isHint;

    public void WatchRewardedVideo() => Rewards.Ask(this, isHint ? "Hint" : "Skip", VideoWatches);
    public void VideoWatches() { rewardEvent?.Invoke(); codeRewardEvent?.Invoke(); }
}

/// <summary>Stretches its object to the camera's width; it was made for a width of 9.2 units.</summary>
public sealed class VovaZarudSetWidthHeight : Component
{
    const float DesignWidth = 9.2f;
    protected override void OnStart() => Object.Scale = new(2 * Scene.Camera.HalfWidth / DesignWidth, Object.Scale.Y);
}

/// <summary>Lets a pattern drift by the same way each step.</summary>
public sealed class VovaZarudMaterialScrolling : Component
{
    public SceneObject? material;
    public Vector2 scrollOffset;
    protected override void OnStep() { if (material != null) material.Position += scrollOffset; }
}
