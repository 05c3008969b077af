/*
 * Scales or turns the component's own object, starting when it is switched on. The scaling and
 * turning tweens begin through delayed or repeated calls, so switching off has to cancel those
 * calls as well as kill running tweens. The steady rotation uses no tween and adds to the angle
 * while its flag is set.
 */
using System.Numerics;

namespace Tessarine.Common;

/// <summary>Grows or shrinks each time it is switched on: once, in a loop, or as a pulse that comes again.</summary>
public sealed class TweenScale : Component
{
    public Vector2 originalScale, scaleTo;
    public float scaleTime, initialDelay, repeatDelay;
    public bool resetOnDisable, loop, isRepeatDelay, completeCallbackAllowed;
    public int loopCount;
    public LoopKind loopType = LoopKind.BackAndForth;
    public Ease easeType = Eases.Linear;
    public Action? completeEvent;

    protected override void OnEnabled()
    {
        originalScale = Object.Scale;
        // The pulse mode ignores loop and completeEvent; only DOScale reads them.
        if (isRepeatDelay) Repeat(DOScaleLoopOnce, initialDelay, repeatDelay); else Call(DOScale, initialDelay);
    }

    public void DOScale()
    {
        var t = Object.ScaleTo(scaleTo, scaleTime).Eased(easeType).Then(() => { if (completeCallbackAllowed) completeEvent?.Invoke(); });
        if (loop) t.Loop(loopCount, loopType);
    }

    /// <summary>
    /// The way back starts when the way out completes, so one pulse takes twice scaleTime.
    /// </summary>
    public void DOScaleLoopOnce() => Object.ScaleTo(scaleTo, scaleTime).Eased(easeType)
        .Then(() => Object.ScaleTo(originalScale, scaleTime).Eased(easeType));

    protected override void OnDisabled()
    {
        Object.KillTweens();
        CancelCalls();
        // Comes after the tweens are killed, so none can overwrite the restored scale. Without the
        // reset, the next switching on records the scale reached here as the original.
        if (resetOnDisable) Object.Scale = originalScale;
    }
}

/// <summary>Turns to an angle each time it is switched on.</summary>
public sealed class TweenRotate : Component
{
    public float rotation, duration, initialDelay;
    public bool loop;
    /// <summary>-1 is endless.</summary>
    public int loopCount = -1;
    public LoopKind loopType = LoopKind.BackAndForth;
    public Ease easeType = Eases.Linear;

    protected override void OnEnabled() => Call(LoopRotate, 0);

    public void LoopRotate()
    {
        // The remainder lies within -180 to 180, which gives the short way round: from 350 to 10
        // it is 20, so the target is 370.
        float shortest = Object.Turn + MathF.IEEERemainder(rotation - Object.Turn, 360);
        var t = Object.TurnTo(shortest, duration).Then(() => Log.Info("Rotate Complete Callback"));
        if (loop) t.Eased(easeType).After(initialDelay).Loop(loopCount, loopType);
    }

    protected override void OnDisabled()
    {
        CancelCalls();
        Object.KillTweens();
    }
}

/// <summary>Turns by the same angle each step.</summary>
public sealed class UpdateRotate : Component
{
    public bool isRotating;
    /// <summary>Degrees a step.</summary>
    public float rotationSpeed;

    public void StartRotating() => isRotating = true;
    public void StopRotating() => isRotating = false;
    protected override void OnStep() { if (isRotating) Object.Turn += rotationSpeed; }
}
