using System.Numerics;

namespace Tessarine.Common;

/// <summary>Goes to the place of another object, each time it is switched on.</summary>
public sealed class TweenMove : TweenBase
{
    const float FadeTime = .5f;

    public SceneObject target = null!;
    public float duration, initialDelay;
    public Ease easeType = Eases.Linear;
    /// <summary>Appears on the way, and <see cref="ResetPositionAndAlpha"/> takes it back.</summary>
    public bool fades;
    /// <summary>Switched off, it stops and is back where it was switched on.</summary>
    public bool resetOnDisable;
    /// <summary>Switched off, it stops halfway.</summary>
    public bool stopsOnDisable;
    public Action? CompleteEvent;
    Vector2 initialPosition;

    protected override void OnCreated() => initialPosition = Object.Position;
    protected override void OnEnabled() { if (resetOnDisable) initialPosition = Object.Position; Call(Move, initialDelay); }

    public void Move()
    {
        Object.MoveTo(target.Position, duration).Eased(easeType).Then(() => CompleteEvent?.Invoke());
        if (fades) Object.FadeTo(1, FadeTime);
    }

    protected override void OnDisabled() { if (resetOnDisable || stopsOnDisable) StopTween(); }
    public override void StopTween()
    {
        base.StopTween();
        if (resetOnDisable) Object.Position = initialPosition;
    }

    public void ResetPositionAndAlpha() => Object.FadeTo(0, FadeTime).Then(() =>
    {
        Object.Position = initialPosition;
        Object.SetActive(false);
    });
}

/// <summary>Goes on by an offset, each time it is switched on.</summary>
public sealed class TweenMoveOnceVector : TweenBase
{
    public Vector2 target;
    public float duration, initialDelay;
    /// <summary>Switched off, it stops and is back where it began.</summary>
    public bool resetOnDisable;
    public Ease easeType = Eases.Linear;
    public Action? CompleteEvent;
    Vector2 initialPosition;

    protected override void OnEnabled() { initialPosition = Object.Position; Call(Move, initialDelay); }
    protected override void OnDisabled() { if (resetOnDisable) StopTween(); }
    public override void StopTween()
    {
        base.StopTween();
        if (resetOnDisable) Object.Position = initialPosition;
    }

    public void Move() => Object.MoveTo(Object.Position + target, duration).Eased(easeType).Then(() => CompleteEvent?.Invoke());
}

/// <summary>Goes to a place and stays there, comes back once, or shuttles for ever.</summary>
public sealed class TweenMoveAndReturn : TweenBase
{
    public Vector2 startPos, targetPos;
    public float moveTime, stayTime, initialDelay;
    /// <summary>Comes back by itself after <see cref="stayTime"/>; without it somebody has to call <see cref="ReturnMove"/>.</summary>
    public bool returns;
    /// <summary>Sets out again after each return, and calls <see cref="CompleteEvent"/> at both ends.</summary>
    public bool shuttles;
    public Ease easeType = Eases.Linear;
    public Action? CompleteEvent;
    Routine? stay;

    protected override void OnEnabled()
    {
        startPos = Object.Position;
        Call(Move, initialDelay);
    }

    public void Move() => Object.MoveTo(targetPos, moveTime).Eased(easeType).Then(() =>
    {
        if (shuttles) CompleteEvent?.Invoke();
        if ((returns || shuttles) && Object.Active) stay = Run(DelayToReturn());
    });

    public IEnumerator<Wait> DelayToReturn()
    {
        yield return Wait.Seconds(stayTime);
        ReturnMove();
    }

    public void ReturnMove() => Object.MoveTo(startPos, moveTime).Eased(easeType).Then(() =>
    {
        CompleteEvent?.Invoke();
        if (shuttles && On) Call(Move, stayTime);
    });

    protected override void OnDisabled() { if (shuttles) StopTween(); }
    public override void StopTween()
    {
        stay?.Stop();
        base.StopTween();
    }

    /// <summary>Faces the other way, or stands on its head; for <see cref="CompleteEvent"/>.</summary>
    public void ScaleFlipX() => Object.Scale = Object.Scale with { X = -Object.Scale.X };
    public void FlipY() => Object.Scale = Object.Scale with { Y = -Object.Scale.Y };
}

/// <summary>Wanders between its place and an offset from it for ever.</summary>
public sealed class TweenPathMoveDefault : TweenBase
{
    public Vector2 startPos;
    /// <summary>Offset from where the object is when it is switched on.</summary>
    public Vector2 targetPos;
    public float moveTime, stayTime, initialDelay;
    /// <summary>Turns round at each end.</summary>
    public bool doInvertScale;
    /// <summary>Goes back to its start when it is switched off.</summary>
    public bool resetOnDisable;
    /// <summary>Moves only after its first showing; shown again it stays where it is.</summary>
    public bool movesOnce;
    public Ease easeType = Eases.Linear;
    Tween? way;
    Routine? stay;
    bool moved;

    protected override void OnEnabled()
    {
        if (movesOnce && moved) return;
        moved = true;
        startPos = Object.Position;
        Call(Move, initialDelay);
    }

    public void Move() => Go(startPos + targetPos, ReturnMove);
    public void ReturnMove() => Go(startPos, Move);

    void Go(Vector2 to, Action next)
    {
        // one that was switched off and on again on its way has only one way to go
        way?.Stop();
        way = Object.MoveTo(to, moveTime).Eased(easeType).Then(() =>
        {
            if (doInvertScale) InvertScaleX();
            if (Object.Active) stay = Run(Stay(next));
        });
    }

    IEnumerator<Wait> Stay(Action next)
    {
        yield return Wait.Seconds(stayTime);
        next();
    }

    protected override void OnDisabled()
    {
        if (resetOnDisable) { StopTween(); return; }
        // it stays where it is, and begins a new way from there when it is switched on
        way?.Stop();
        stay?.Stop();
        CancelCalls();
    }

    /// <summary>It is back at its start.</summary>
    public override void StopTween()
    {
        stay?.Stop();
        base.StopTween();
        Object.Position = startPos;
    }

    /// <summary>Faces the other way.</summary>
    public void InvertScaleX() => Object.Scale = Object.Scale with { X = -Object.Scale.X };
    public void InvertScaleY() => Object.Scale = Object.Scale with { Y = -Object.Scale.Y };
}

/// <summary>One straight way in a fixed time; it can be set going again.</summary>
public sealed class PathMoveAlongTime : Component
{
    public Vector2 startPosition, endPosition;
    public float timeToComplete = 1, time;
    public bool isCompleted;

    protected override void OnStart() => startPosition = Object.Position;
    public void SetStartPosition(Vector2 at) => startPosition = at;
    public void ResetAndRestart() => (time, isCompleted) = (0, false);

    protected override void OnStep()
    {
        if (isCompleted) return;
        time += Time.Delta;
        float t = timeToComplete <= 0 ? 1 : Math.Min(1, time / timeToComplete);
        Object.Position = Vector2.Lerp(startPosition, endPosition, t);
        isCompleted = t >= 1;
    }
}
