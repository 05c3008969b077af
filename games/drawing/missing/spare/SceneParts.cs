using System.Numerics;
using Tessarine.Services;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>A button that gives something for a rewarded pause. The game's own hint button asks by itself.</summary>
public sealed class KestrumVideoAdCaller : Component
{
    public event Action? rewardEvent;
    public void WatchRewardedVideo() => Rewards.Ask(this, "Hint", VideoWatches);
    public void VideoWatches() => rewardEvent?.Invoke();
}

/// <summary>Starts the player's music, unless it plays. The scene brings its music itself.</summary>
public sealed class Music : Component
{
    protected override void OnStart() { if (KSQGameAudio.instance is { musicSource.IsPlaying: false } player) player.PlayGameMusic(); }
}

/// <summary>Passes on to another scene at once.</summary>
public sealed class SplashController : Component
{
    public string sceneToLoad = MissingScene.SceneName;
    protected override void OnStart() => Session.Load(sceneToLoad);
}

/// <summary>Fills a bar once, and says so.</summary>
public sealed class LoadingFiller : Component
{
    public event Action? LoadingCompleteEvent;
    public ProgressBar? fillImg;
    public float fillTime, currentTime;
    public bool filling = true;

    protected override void OnStep()
    {
        if (fillImg == null || fillTime <= 0 || !filling) return;
        currentTime += Time.Delta;
        fillImg.Jump(currentTime / fillTime);
        if (currentTime < fillTime) return;
        filling = false;
        LoadingCompleteEvent?.Invoke();
    }

    public void LoadingComplete() { }
}

/// <summary>Stretches its object to the camera's width; it was made for a width of 9.2 units.</summary>
public sealed class SetWidthHeight : Component
{
    const float DesignWidth = 9.2f;
    protected override void OnStart() => Object.Scale = new(2 * Scene.Camera.HalfWidth / DesignWidth * Object.Scale.X, Object.Scale.Y);
}

/// <summary>What a motion can call on its way.</summary>
public sealed class AnimationEvents : Component
{
    public Clip? clip1;
    public void AnimatorOff() => Object.KillTweens();
    public void PlayAudioClip1() { if (clip1 != null) KSQGameAudio.instance?.PlayOneShotSoundClip(clip1); }
}

/// <summary>Lets a pattern drift by the same way each step.</summary>
public sealed class MaterialScrolling : Component
{
    public SceneObject? material;
    public Vector2 scrollOffset;
    protected override void OnStep() { if (material != null) material.Position += scrollOffset; }
}
