namespace Tessarine.Common;

/// <summary>Whatever moves an object can be held and stopped without knowing what it is.</summary>
public interface ITweenBase
{
    void PlayTween();
    void PauseTween();
    void StopTween();
}

/// <summary>Moves its own object by tweens.</summary>
public abstract class TweenBase : Component, ITweenBase
{
    public void PlayTween() { foreach (var t in Object.Tweens()) t.Paused = false; }
    public void PauseTween() { foreach (var t in Object.Tweens()) t.Paused = true; }
    public virtual void StopTween()
    {
        CancelCalls();
        Object.KillTweens();
    }
}
