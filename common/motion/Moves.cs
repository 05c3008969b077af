using System.Numerics;

namespace Tessarine.Common;

/// <summary>Goes to the place of another object, each time it is switched on.</summary>
public sealed class TweenMove : Component
{
    public SceneObject target = null!;
    public float duration, initialDelay;
    public Ease easeType = Eases.Linear;
    public Action? CompleteEvent;

    protected override void OnEnabled() => Call(Move, initialDelay);
    public void Move() => Object.MoveTo(target.Position, duration).Eased(easeType).Then(() => CompleteEvent?.Invoke());
}

/// <summary>Goes on by an offset, each time it is switched on.</summary>
public sealed class TweenMoveOnceVector : Component
{
    public Vector2 target;
    public float duration, initialDelay;
    public Ease easeType = Eases.Linear;
    public Action? CompleteEvent;

    protected override void OnEnabled() => Call(Move, initialDelay);
    public void Move() => Object.MoveTo(Object.Position + target, duration).Eased(easeType).Then(() => CompleteEvent?.Invoke());
}

/// <summary>Goes to a place and stays; <see cref="DelayToReturn"/> takes it back when somebody starts it.</summary>
public sealed class TweenMoveAndReturn : Component
{
    public Vector2 startPos, targetPos;
    public float moveTime, stayTime, initialDelay;
    public Ease easeType = Eases.Linear;
    public Action? CompleteEvent;

    protected override void OnEnabled()
    {
        startPos = Object.Position;
        Call(Move, initialDelay);
    }

    public void Move() => Object.MoveTo(targetPos, moveTime).Eased(easeType);

    public IEnumerator<Wait> DelayToReturn()
    {
        yield return Wait.Seconds(stayTime);
        ReturnMove();
    }

    public void ReturnMove() => Object.MoveTo(startPos, moveTime).Eased(easeType).Then(() => CompleteEvent?.Invoke());
}

/// <summary>Wanders between its place and an offset from it for ever.</summary>
public sealed class TweenPathMoveDefault : Component
{
    public Vector2 startPos;
    /// <summary>Offset from where the object is when it is switched on.</summary>
    public Vector2 targetPos;
    public float moveTime, stayTime, initialDelay;
    public Ease easeType = Eases.Linear;
    Routine? stay;

    protected override void OnEnabled()
    {
        startPos = Object.Position;
        Call(Move, initialDelay);
    }

    public void Move() => Go(startPos + targetPos, ReturnMove);
    public void ReturnMove() => Go(startPos, Move);

    void Go(Vector2 to, Action next) => Object.MoveTo(to, moveTime).Eased(easeType).Then(() => { if (Object.Active) stay = Run(Stay(next)); });

    IEnumerator<Wait> Stay(Action next)
    {
        yield return Wait.Seconds(stayTime);
        next();
    }

    protected override void OnDisabled()
    {
        stay?.Stop();
        CancelCalls();
    }

    public void PlayTween() { foreach (var t in Object.Tweens()) t.Paused = false; }
    public void PauseTween() { foreach (var t in Object.Tweens()) t.Paused = true; }
    /// <summary>Faces the other way.</summary>
    public void InvertScaleX() => Object.Scale = Object.Scale with { X = -Object.Scale.X };
}
