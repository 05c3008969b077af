using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.Pool;

/// <summary>The white ball's face: it looks where it is about to go, tumbles as the ball rolls, and comes upright when it lies still.</summary>
public sealed class CueFace : Drawer
{
    const float R = PoolTable.Radius * PoolTable.Unit, Size = .76f * R, Shows = 1.2f, Upright = 9, Lean = .2f;
    /// <summary>Pulled so far, it holds its breath.</summary>
    const float Braces = .55f;
    (Feeling, float, float) painted;
    Picture? face;

    Feeling feeling = Feeling.Calm, rests = Feeling.Calm;
    Feeling? aims;
    /// <summary>Where it looks, on the stage; the way in which it tumbles, and how far round it is.</summary>
    Vector2 look, way = Vector2.UnitX;
    float tumble;

    public required RollingBall Ball { get; set; }

    /// <summary>It sees a misfortune coming.</summary>
    public bool Fears { get; set; }

    /// <summary>How it feels while nothing happens.</summary>
    public void Rest(Feeling now) => rests = now;

    public void Feel(Feeling now)
    {
        feeling = now;
        CancelCalls(Calm);
        Call(Calm, Shows);
    }

    void Calm() => feeling = rests;

    /// <summary>Somebody aims, that way and so hard; or no longer.</summary>
    public void Aim(Vector2 direction, float power)
    {
        aims = power <= 0 ? null : rests == Feeling.Scared ? Feeling.Scared : power > Braces ? Feeling.Gasp : Feeling.Cheeky;
        look = new(direction.X, -direction.Y);
    }

    protected override void OnStep()
    {
        if (Ball.IsMoving)
        {
            aims = null;
            look = default;
            if (Ball.Rolling.Length() is > .01f and var speed)
            {
                way = new Vector2(Ball.Rolling.X, -Ball.Rolling.Y) / speed;
                tumble = (tumble + speed * Time.Delta / PoolTable.Radius) % MathF.Tau;
            }
            return;
        }
        if (!IsPending(Calm)) feeling = rests;
        // the short way round
        tumble = MathF.IEEERemainder(tumble, MathF.Tau);
        tumble -= tumble * MathF.Min(1, Time.Delta * Upright);
    }

    protected override void Paint(SKCanvas c)
    {
        var (sin, cos) = MathF.SinCos(tumble);
        if (cos < .05f) return;
        float angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        var (feels, x, y) = (Fears ? Feeling.Gasp : aims ?? feeling, MathF.Round(look.X * 2) / 2, MathF.Round(look.Y * 2) / 2);
        c.Save();
        using (var ball = Circle(0, 0, R - 2)) c.ClipPath(ball, SKClipOperation.Intersect, true);
        c.Translate(way.X * R * sin + look.X * R * Lean, way.Y * R * sin + look.Y * R * Lean);
        c.RotateDegrees(angle);
        c.Scale(cos, 1);
        c.RotateDegrees(-angle);
        if (face == null || painted != (feels, x, y))
        {
            painted = (feels, x, y);
            face = new($"pool face {feels} {x} {y}", Box(0, 0, 2 * R, 2 * R), k => Doodle.Face(k, 0, 0, Size, feels, x, y)) { Margin = 2 };
        }
        Session.Pictures.Draw(c, face, 0, 0);
        c.Restore();
    }
}
