namespace Tessarine.Games.Rescue.Bridge;

/// <summary>A spiked ball or a stone. It sleeps until the child sets out, then it falls; whoever touches it has lost.</summary>
public sealed class Obstacle : Component
{
    static readonly Vector2 Roll = new(2.5f, -1.7f);

    public float Radius;
    /// <summary>On a rope, with spikes.</summary>
    public bool Hangs;
    Body body = null!;
    SceneObject? rope;
    Sprite face = null!;

    protected override void OnCreated()
    {
        float r = Radius / Scene.Camera.Unit;
        body = Object.Add<Body>(b => b.Kind = BodyKind.Static);
        Object.Add<CircleCollider>(c => (c.Radius, c.Density, c.Friction, c.Bounce, c.Layer) = (r * (Hangs ? 1.12f : 1), Hangs ? .8f : 1, Hangs ? .5f : .05f, .1f, BridgeScene.Ground));
        Object.Order = 20;
        face = Object.Show(Look(Mood.Sleepy), 1);
        if (!Hangs) return;
        float high = Scene.Camera.ToStage(Object.Position).Y - 190;
        rope = Object.Parent!.Add("rope", Object.Position, o => o.Show(new($"bridge rope {high:0}", new(-20, -high, 20, 0), c => BridgeArt.Rope(c, high)), 5));
    }

    Picture Look(Mood mood) => new($"bridge ball {Hangs} {Radius:0} {mood}", Kit.Box(0, 0, Radius * 3.4f, Radius * 3.4f), c => { if (Hangs) BridgeArt.Spikes(c, Radius, mood);
    else BridgeArt.Boulder(c, Radius, mood); });

    public void Fall()
    {
        face.Picture = Look(Mood.Wow);
        Object.Punch(.1f, .12f);
        if (rope != null)
        {
            Session.Play(BridgeSounds.Snap);
            rope.MoveBy(new(0, 3), .5f).Eased(Eases.InQuad);
            rope.FadeTo(0, .3f).Then(rope.Destroy);
        }
        // a stone wakes with a start, or the child would be far away before it comes
        Call(() => { body.Kind = BodyKind.Dynamic; if (!Hangs) body.Velocity = Roll; }, .1f);
    }

    public void Laugh() => face.Picture = Look(Mood.Happy);
}

/// <summary>A button that the line, or the child, sets off once.</summary>
public sealed class ObstacleTrigger : Component, ISensing
{
    const float Radius = 46;
    public bool isTriggered { get; private set; }
    public Action? triggerEvent;
    /// <summary>Purple: what it governs vanishes. Otherwise yellow, and it moves.</summary>
    public bool Fades;
    /// <summary>Where its pieces go, for the arrow on it; degrees with the clock.</summary>
    public float Way;
    /// <summary>It sends a lift up, whoever stands on it.</summary>
    public bool Lifts;
    /// <summary>It lowers a barrier: better left alone.</summary>
    public bool Shuts;
    /// <summary>Nobody gets to the door before it is touched.</summary>
    public Func<bool> IsMissed = () => false;
    Sprite face = null!;

    protected override void OnCreated()
    {
        Object.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (Radius / Scene.Camera.Unit, true));
        face = Object.Show(Look(false), 10);
        Object.Change(.8f, t => Object.Scale = new(1 + .05f * t)).Eased(Eases.InOutSine).Loop();
    }

    Picture Look(bool on)
    {
        var (fades, way) = (Fades, Way);
        return new($"bridge switch {on} {fades} {way:0}", Kit.Box(0, 0, 160, 160), c => BridgeArt.Switch(c, Radius, on, fades, way));
    }

    public void SensorEnter(Collider own, Collider other)
    {
        if (isTriggered || other.Object.Get<MLine>() == null && other.Object.Get<DbCharacter>() == null) return;
        isTriggered = true;
        own.Enabled = false;
        face.Picture = Look(true);
        Session.Play(BridgeSounds.Switch);
        Object.Parent!.Sparkle(Object.Position, 6);
        triggerEvent?.Invoke();
    }
}

/// <summary>Moves away once, when it is told to.</summary>
public sealed class MoveOnce : Component
{
    /// <summary>Measured from where it stands; world units, and a second.</summary>
    public Vector2 finalPosition;
    public float speed = 1;
    public bool turnColliderOff;

    public void TriggerMove()
    {
        if (turnColliderOff) foreach (var c in Object.All<Collider>().ToArray()) c.Enabled = false;
        Object.MoveTo(Object.Position + finalPosition, finalPosition.Length() / speed).Eased(Eases.OutQuad);
        Session.Play(BridgeSounds.Gate);
    }
}

/// <summary>Fades away, and holds nothing from the first moment on.</summary>
public sealed class BlockVanish : Component
{
    const int Steps = 25;
    public Collider[] colliders = [];

    public void CollidersOff()
    {
        foreach (var c in colliders) c.Enabled = false;
        Object.FadeTo(0, Steps / 60f);
        Object.Parent!.Sparkle(Object.Position, 8);
        Session.Play(BridgeSounds.Gate);
    }
}

/// <summary>The first time that the line comes down: dust, a knock, a little squash.</summary>
public sealed class Landing : Component, IContacts
{
    bool landed;

    public void ContactEnter(Contact contact)
    {
        if (landed || contact.Other.Object.Get<DbCharacter>() != null) return;
        landed = true;
        Session.Play(BridgeSounds.Land(Object.Get<MLine>()!.Points.Count));
        var line = Object.Get<MLine>()!.Points;
        Object.Parent!.Dust(line[0]);
        Object.Parent!.Dust(line[^1]);
    }
}

/// <summary>The pencil rocks with the speed of the hand.</summary>
public sealed class Rocking : Component
{
    const float Lean = -18, Most = 5;
    Vector2 last;

    protected override void OnStep()
    {
        float speed = Math.Clamp((Object.X - last.X) * .6f, -Most, Most);
        Object.Turn += (Lean + speed - Object.Turn) * .25f;
        last = Object.Position;
    }
}

/// <summary>The nearer row of waves, rocking to and fro.</summary>
public sealed class Bobbing : Component
{
    protected override void OnCreated()
    {
        Object.Show(new("bridge near water", new(-60, 1440, 1160, 1760), BridgeArt.NearWater), 4);
        Object.X = -24;
        Object.MoveTo(new(24, 6), 2.2f).Eased(Eases.InOutSine).Loop();
    }
}
