using System.Numerics;

namespace Tessarine.Common;

/// <summary>To the given value, or from it to where the object is.</summary>
public enum ToTransform { To = 0, From = 1 }

/// <summary>What the three helpers have in common: one change, its time and its loop. A null loop plays once.</summary>
public record struct TweenHelp(float time, float delay, Ease EaseType, LoopKind? loopType, ToTransform toTransform)
{
    public static readonly TweenHelp Plain = new(1, 0, Eases.Linear, null, ToTransform.To);

    internal readonly void Play(SceneObject o, Action<float> set)
    {
        bool from = toTransform == ToTransform.From;
        if (from) set(1); // it stands at the far end from the start
        var t = o.Change(time, x => set(from ? 1 - x : x)).Eased(EaseType).After(delay);
        if (loopType is { } kind) t.Loop(-1, kind);
    }
}

/// <summary>Moves its object when it starts, in the world or in its parent.</summary>
public sealed class TweenMoveHelper : Component
{
    public TweenHelp how = TweenHelp.Plain;
    public Vector2 EndPoint;
    /// <summary>Does not move by itself.</summary>
    public bool playOnce;
    public bool islocal;

    protected override void OnStart() { if (!playOnce) PlayTween(); }

    public void PlayTween() => Go(how, EndPoint);

    void Go(TweenHelp how, Vector2 to)
    {
        var from = islocal ? Object.Position : Object.WorldPosition;
        how.Play(Object, t => { var at = Vector2.Lerp(from, to, t); if (islocal) Object.Position = at; else Object.WorldPosition = at; });
    }

    /// <summary>Once there or back without its loop, and then the same to where it has got to by then.</summary>
    public IEnumerator<Wait> PlayTweenForOnce()
    {
        var once = how with { loopType = null };
        Go(once, EndPoint);
        yield return Wait.Seconds(how.time);
        Go(once, Object.WorldPosition);
    }
}

/// <summary>Turns its object when it starts; switched off, the object stands as it did at first.</summary>
public sealed class TweenRotateHelper : Component
{
    public TweenHelp how = TweenHelp.Plain;
    /// <summary>Degrees.</summary>
    public float EndingRotation;
    public float intialpos { get; private set; }

    protected override void OnStart()
    {
        intialpos = (Object.Turn % 360 + 360) % 360;
        PlayTween();
    }

    public void PlayTween()
    {
        float from = Object.Turn;
        how.Play(Object, t => Object.Turn = from + (EndingRotation - from) * t);
    }

    public void ResetObj() => Object.Turn = intialpos;
    protected override void OnDisabled() { Object.KillTweens(); ResetObj(); }
}

/// <summary>Scales its object each time it is switched on.</summary>
public sealed class TweenScaleHelper : Component
{
    const float Small = .1f;

    public TweenHelp how = TweenHelp.Plain;
    public Vector2 EndPoint;
    /// <summary>Switched off, the object becomes small, so that it grows anew the next time.</summary>
    public bool shrinksOnDisable;

    protected override void OnEnabled() => PlayTween();

    public void PlayTween()
    {
        var from = Object.Scale;
        how.Play(Object, t => Object.Scale = Vector2.Lerp(from, EndPoint, t));
    }

    protected override void OnDisabled()
    {
        Object.KillTweens();
        if (shrinksOnDisable) Object.Scale = new(Small);
    }
}
