using System.Numerics;

namespace Tessarine.Common;

/// <summary>Grows or shrinks each time it is switched on: once, in a loop, or as a pulse that comes again.</summary>
public sealed class TweenScale : TweenBase
{
    public Vector2 originalScale, scaleTo;
    public float scaleTime, initialDelay, repeatDelay;
    public bool resetOnDisable, loop, isRepeatDelay, completeCallbackAllowed, useUnscaledTime;
    /// <summary>Switching it off leaves a change that has begun to its end.</summary>
    public bool goesOnWhenOff;
    public int loopCount;
    public LoopKind loopType = LoopKind.BackAndForth;
    public Ease easeType = Eases.Linear;
    public Action? completeEvent;

    protected override void OnEnabled()
    {
        originalScale = Object.Scale;
        if (isRepeatDelay) Repeat(DOScaleLoopOnce, initialDelay, repeatDelay); else Call(DOScale, initialDelay);
    }

    public void DOScale()
    {
        var t = To(scaleTo).Then(() => { if (completeCallbackAllowed) completeEvent?.Invoke(); });
        if (loop) t.Loop(loopCount, loopType);
    }

    public void DOScaleLoopOnce() => To(scaleTo).Then(() => To(originalScale));

    Tween To(Vector2 scale)
    {
        var t = Object.ScaleTo(scale, scaleTime).Eased(easeType);
        return useUnscaledTime ? t.Unscaled() : t;
    }

    /// <summary>The object goes a second later.</summary>
    public void CallDisableObject() => Call(() => Object.SetActive(false), 1);

    protected override void OnDisabled()
    {
        if (!goesOnWhenOff) { StopTween(); return; }
        CancelCalls();
        Reset();
    }

    public override void StopTween()
    {
        base.StopTween();
        Reset();
    }

    void Reset() { if (resetOnDisable) Object.Scale = originalScale; }
}

/// <summary>Turns to an angle each time it is switched on.</summary>
public sealed class TweenRotate : TweenBase
{
    public float rotation, duration, initialDelay;
    public bool loop;
    /// <summary>-1 is endless.</summary>
    public int loopCount = -1;
    public LoopKind loopType = LoopKind.BackAndForth;
    public Ease easeType = Eases.Linear;
    /// <summary>Turns once in its life, after <see cref="initialDelay"/>, always in loops; switching it off does not stop it.</summary>
    public bool startsOnce;
    /// <summary>Switches itself off at the end, to turn back when it is switched on again.</summary>
    public bool disableAfterRotateComplete;
    /// <summary>Switched off, it stands as it did before.</summary>
    public bool resetOnDisable;
    public Action? CompleteEvent;
    /// <summary>Called before <see cref="CompleteEvent"/>, for whoever sets it from code.</summary>
    public Action? completeCallback;
    float initialRotation;

    protected override void OnEnabled()
    {
        initialRotation = Object.Turn;
        if (!startsOnce) Call(LoopRotate, 0);
    }
    protected override void OnStart() { if (startsOnce) Call(LoopRotate, initialDelay); }

    public void LoopRotate()
    {
        float shortest = Object.Turn + MathF.IEEERemainder(rotation - Object.Turn, 360);
        var t = Object.TurnTo(shortest, duration).Then(CompleteCallback);
        if (loop || startsOnce) t.Eased(easeType).After(startsOnce ? 0 : initialDelay).Loop(loopCount, loopType);
    }

    void CompleteCallback()
    {
        Log.Info("Rotate Complete Callback");
        completeCallback?.Invoke();
        CompleteEvent?.Invoke();
        if (!disableAfterRotateComplete) return;
        rotation = -rotation;
        Enabled = false;
    }

    protected override void OnDisabled()
    {
        if (!startsOnce) { StopTween(); return; }
        CancelCalls();
        Reset();
    }

    public override void StopTween()
    {
        base.StopTween();
        Reset();
    }

    void Reset() { if (resetOnDisable) Object.Turn = initialRotation; }
}

/// <summary>Turns by the same angle each step.</summary>
public sealed class UpdateRotate : Component
{
    public bool isRotating;
    /// <summary>Degrees a step, or a second.</summary>
    public float rotationSpeed;
    public bool useDeltaTime;

    public void StartRotating() => isRotating = true;
    public void StopRotating() => isRotating = false;
    protected override void OnStep() { if (isRotating) Object.Turn += rotationSpeed * (useDeltaTime ? Time.Delta : 1); }
}
