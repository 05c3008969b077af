namespace Tessarine.Games.Arcade.Balloon;

/// <summary>The shield: solid to obstacles and balloon, it goes where the drag leads it.</summary>
public sealed class Protection : Component, IContacts
{
    public const float Radius = 1.72f;
    const float Mass = 60, MostSpeed = 40, FlareTime = .14f;
    /// <summary>The bubble gives where it is hit, and wobbles until it is round again.</summary>
    const float Dent = .07f, DentTime = .32f, Wobbles = 1.5f;
    Body rb = null!;
    float flareAt, sinceHit = 9;

    public required Wakes Wakes { get; set; }
    public Vector2 Target { get; set; }
    public Vector2 Place => Object.Position;

    protected override void OnCreated()
    {
        rb = Object.Add<Body>(b => (b.GravityScale, b.FixedTurn, b.MaySleep, b.Mass) = (0, true, false, Mass));
        Object.Add<CircleCollider>(c => (c.Radius, c.Friction) = (Radius, 0));
        Object.AddStaged(o =>
        {
            o.Layer = 5;
            o.Paint(Paint);
        });
    }

    void Paint(SKCanvas c)
    {
        c.Save();
        if (sinceHit < DentTime)
        {
            float t = sinceHit / DentTime, dent = Dent * (1 - t) * MathF.Cos(t * Wobbles * MathF.Tau);
            c.RotateDegrees(flareAt);
            // the far side keeps its place
            c.Translate(-dent * Radius * Scene.Camera.Unit, 0);
            c.Scale(1 - dent, 1 + dent * .6f);
            c.RotateDegrees(-flareAt);
        }
        Session.Pictures.Draw(c, BalloonArt.Shield, 0, 0);
        if (sinceHit < FlareTime) BalloonArt.Flare(c, flareAt, 1 - sinceHit / FlareTime);
        c.Restore();
    }

    protected override void OnStep()
    {
        sinceHit += Time.Delta;
        if (Time.Delta == 0) return;
        var way = (Target - Object.Position) / Time.Delta;
        rb.Velocity = way.Length() > MostSpeed ? Vector2.Normalize(way) * MostSpeed : way;
    }

    /// <summary>Back to the middle, at rest.</summary>
    public void ResetPlace()
    {
        Object.Position = Target = default;
        rb.Velocity = default;
    }

    /// <summary>Like a soap bubble: it swells and is gone, without a sound beside the balloon's own.</summary>
    public void Vanish() => Object.Parent!.Add("spent shield", Object.Position).AddStaged(o =>
    {
        o.Layer = 5;
        o.Show(BalloonArt.Shield);
        o.ScaleTo(o.Scale * 1.2f, .22f);
        o.FadeTo(0, .22f).Then(o.Parent!.Destroy);
    });

    public void ContactEnter(Contact contact)
    {
        if (contact.Other.Object.Get<Obstacle>() is { } piece) Answer(contact.Point, piece.Piece.Shape);
    }

    /// <summary>It gives, lights up and sounds where a piece has touched it.</summary>
    public void Answer(Vector2 at, Shape shape)
    {
        var away = at - Object.Position;
        (flareAt, sinceHit) = (MathF.Atan2(-away.Y, away.X) * 180 / MathF.PI, 0);
        Session.Play(BalloonSounds.Hit(shape));
        Wakes.Star(at);
        Object.Parent!.Burst(at, Pal.Honey, 4, 420, 20);
    }
}

/// <summary>Drags the shield from wherever the finger is, with the offset that it had at the beginning.</summary>
public sealed class ProtectionController : Component
{
    static readonly Vector2 limitSize = new(Sky.HalfWidth - Protection.Radius, Sky.HalfHeight - Protection.Radius);
    Vector2 lastMousePosition, lastPos;
    bool drags;
    public required ZephyrineMainController Main { get; set; }

    protected override void OnStep()
    {
        var finger = Input.Pointer;
        if (finger.Pressed && Main.IsLoaded) Main.StartGame();
        if (!finger.Held || !Main.IsPlaying) { drags = false; return; }
        if (!drags) (drags, lastMousePosition, lastPos) = (true, finger.World, Main.protection.Target);
        var to = lastPos + finger.World - lastMousePosition;
        var target = Vector2.Clamp(to, -limitSize, limitSize);
        Main.protection.Target = target;
        // from the edge back inwards it follows at once
        if (target != to) (lastMousePosition, lastPos) = (finger.World, target);
    }
}
