namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Something in a room that notices the hand or the arm.</summary>
public abstract class LevelPiece(Trap trap, Shape outline)
{
    public Trap Trap => trap;
    /// <summary>Where it is now, beside its place in the room.</summary>
    public Vector2 Shift { get; protected set; }
    public float Size { get; protected internal set; } = 1;
    /// <summary>Nothing touches it any more.</summary>
    public bool Off { get; protected set; }
    public bool IsFrozen { get; private set; }
    public virtual bool CanFreeze => true;
    public Vector2 Place => trap.Place + Shift;

    public virtual Shape Outline => outline;
    public float Distance(Vector2 a, Vector2 b)
    {
        var o = Outline;
        return Size * o.Distance((a - Shift - o.Middle) / Size + o.Middle, (b - Shift - o.Middle) / Size + o.Middle);
    }

    public virtual void Step(HandPlay play, float seconds) { }
    /// <summary>In every moment in which hand or arm lies on it.</summary>
    public abstract void Touch(HandPlay play, Vector2 at);

    public void Freeze() => (IsFrozen, Off) = (true, true);

    public static IEnumerable<LevelPiece> Of(Trap t) => t.Kind switch
    {
        TrapKind.Walker => [new Walker(t)],
        TrapKind.Beam => Growing(t),
        TrapKind.Bomb => [new ObstacleTrigger(t, Outlines.Of(t)) { isBomb = true }],
        TrapKind.Water => Pool(t),
        _ => [new Obstacle(t, Outlines.Of(t))],
    };

    static LevelPiece[] Growing(Trap t) { var stop = new ObstacleStopper(t); return [stop, new ObstacleScaler(t, stop)]; }
    static LevelPiece[] Pool(Trap t)
    {
        var fish = new Obstacle(t, Shape.Disc(t.Place, Outlines.Fish)) { Size = .5f };
        return [new ObstacleTrigger(t, Outlines.Of(t)) { isWater = true, target = fish, scaleValue = 1.7f, scaleDuration = .4f }, fish];
    }
}

/// <summary>What touches hand and arm; drawn a little larger, so that a near miss is a miss.</summary>
public static class Outlines
{
    public const float Round = .5f, Fish = .5f;

    /// <summary>All that it can ever cover while it stands: a walker where it sets out, a beam up to its stop.</summary>
    public static Shape Of(Trap t) => t.Kind switch
    {
        TrapKind.Guard => Shape.Box(t.Place, 1.5f, 2.1f, .4f),
        TrapKind.Dog => Shape.Bar(t.Place - new Vector2(.25f, 0), t.Place + new Vector2(.25f, 0), Round),
        TrapKind.Barrier or TrapKind.Beam => Shape.Bar(t.Place, t.Goal, .2f),
        TrapKind.Water => Shape.Box(t.Place, t.W, t.H, MathF.Min(t.W, t.H) * .4f),
        _ => Shape.Disc(t.Place, Round),
    };
}

/// <summary>Guards, dogs and light: a touch ends the room.</summary>
public class Obstacle(Trap trap, Shape outline) : LevelPiece(trap, outline)
{
    public override bool CanFreeze => Trap.Kind != TrapKind.Barrier;

    public override void Touch(HandPlay play, Vector2 at)
    {
        if (play.isHandProtected) { play.Tell(HandNews.Warded, this); return; }
        Off = true;
        play.LevelFailed(this, at);
    }
}

/// <summary>Stands for a while, walks over, stands again and comes back.</summary>
public sealed class Walker(Trap trap) : Obstacle(trap, Outlines.Of(trap))
{
    public const float Rest = 6, Speed = 2.2f;
    float age;

    public static float Walk(Trap t) => Vector2.Distance(t.Place, t.Goal) / Speed;
    /// <summary>How long it still stands where it is; 0 while it walks.</summary>
    public static float RestLeft(Trap t, float age) => MathF.Max(0, Rest - age % (Rest + Walk(t)));
    public bool IsWalking => !IsFrozen && RestLeft(Trap, age) == 0;
    public bool GoesBack { get; private set; }

    public override void Step(HandPlay play, float seconds)
    {
        if (IsFrozen) return;
        age = play.Age;
        float turn = Rest + Walk(Trap), share = Math.Clamp((age % turn - Rest) / Walk(Trap), 0, 1);
        GoesBack = (int)(age / turn) % 2 == 1;
        Shift = (Trap.Goal - Trap.Place) * (GoesBack ? 1 - share : share);
    }
}

/// <summary>A beam that grows out of its post.</summary>
public sealed class ObstacleScaler(Trap trap, ObstacleStopper stop) : Obstacle(trap, Outlines.Of(trap))
{
    /// <summary>Quick enough that no flick slips through.</summary>
    public float scaleSpeed = 5;
    public bool isScaling { get; private set; } = true;
    public float Length { get; private set; } = .3f;
    public Vector2 Tip => Trap.Place + Vector2.Normalize(Trap.Goal - Trap.Place) * Length;
    public override Shape Outline => Shape.Bar(Trap.Place, Tip, .2f);

    public override void Step(HandPlay play, float seconds)
    {
        if (!isScaling || IsFrozen) return;
        Length += scaleSpeed * seconds;
        if (stop.Distance(Tip, Tip) <= 0) StopScaling();
    }

    public void StopScaling() => isScaling = false;
}

/// <summary>The post at which a growing beam ends.</summary>
public sealed class ObstacleStopper(Trap trap) : LevelPiece(trap, Shape.Disc(trap.Goal, .12f))
{
    public override bool CanFreeze => false;
    public override void Touch(HandPlay play, Vector2 at) { }
}

/// <summary>A bomb, whom no shield impresses, or water, in which something rises.</summary>
public sealed class ObstacleTrigger(Trap trap, Shape outline) : LevelPiece(trap, outline)
{
    public bool isBomb, isWater, callOnlyOnce;
    /// <summary>What neither explodes nor swells starts something when it is first touched.</summary>
    public Action? animator;
    public Obstacle? target;
    public float scaleValue, scaleDuration, originalScale;
    public bool scaleCalled { get; private set; }
    bool over;

    public override void Touch(HandPlay play, Vector2 at)
    {
        if (!over && !isBomb) animator?.Invoke();
        over = true;
        if (!isBomb) return;
        Off = true;
        play.LevelFailed(this, at);
    }

    public override void Step(HandPlay play, float seconds)
    {
        if (!isWater || target == null || IsFrozen) return;
        if (originalScale == 0) originalScale = target.Size;
        scaleCalled = over || callOnlyOnce && scaleCalled;
        over = false;
        float pace = (scaleValue - originalScale) / scaleDuration * seconds;
        target.Size = scaleCalled ? MathF.Min(scaleValue, target.Size + pace) : MathF.Max(originalScale, target.Size - pace);
    }
}

/// <summary>The freeze: all that lives, ticks, flows or grows stands still and harms nobody.</summary>
public static class FreezeAllObjects
{
    public static bool HasAny(HandPlay play) => play.Pieces.Any(p => p.CanFreeze && !p.IsFrozen);
    public static void Freeze(HandPlay play) { foreach (var p in play.Pieces) if (p.CanFreeze) p.Freeze(); }
}
