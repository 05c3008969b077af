namespace Tessarine.Games.Rescue.Bridge;

/// <summary>The child: a steady push to the right, and a hop over low edges.</summary>
public sealed class DbCharacter : Component, IContacts
{
    /// <summary>World units a second; and how hard it pushes, for its weight.</summary>
    const float Pace = 2.5f, moveForce = 17, Brake = 9, Haste = 12;
    /// <summary>So high an edge it steps over: the end of the drawn line is one.</summary>
    const float Edge = .6f, HopAgain = .25f;
    /// <summary>Its legs run on in the air for a moment.</summary>
    const float RunsOn = .15f, Falls = 3.4f;
    const float Round = .34f, Tall = 1.95f, StartAfter = .35f;

    public required Puppet Puppet;
    public required DbGameManager Game;
    public float minY;
    public bool isMoving { get; private set; }
    Body rb = null!;
    float sinceHop, falling;

    protected override void OnCreated()
    {
        rb = Object.Add<Body>(b => (b.Kind, b.FixedTurn, b.MaySleep) = (BodyKind.Dynamic, true, false));
        Object.Add<LineCollider>(c => (c.Points, c.Radius, c.Friction, c.Density, c.Layer) = ([new(0, Round), new(0, Tall - Round)], Round, 0, 1, BridgeScene.Figure));
        // whoever only tramples on the spot is seen, not heard: the player may think for long
        Puppet.Stepped = right => { if (isMoving) Session.Play(BridgeSounds.Step(right)); };
        Object.Add<Impatience>(i => (i.Girl, i.Waits) = (Puppet.Dress == Cast.Girl, () => !isMoving && !Game.Play.Ended));
    }

    /// <summary>A moment after the line, which has to land first.</summary>
    public void Run()
    {
        Puppet.Feel = Feel.Joy;
        Object.Squash(.1f, .2f);
        Call(() => { if (Game.Play.Ended) return; isMoving = true; Puppet.Act = Act.Run; }, StartAfter);
    }

    protected override void OnStep()
    {
        if (Time.Delta == 0) return;
        if (isMoving) Move();
        else if (rb.Enabled) rb.Velocity = rb.Velocity with { X = 0 };
        if (Object.Y <= minY && Game.LevelFailed("Splash!", Scene.All<ObstacleTrigger>()
            .Any(b => b is { isTriggered: true, Lifts: true }) ? "The lift left without me!" : "Give me something to walk on!")) Splash();
    }

    void Move()
    {
        var v = rb.Velocity;
        falling = v.Y < -Falls ? falling + Time.Delta : 0;
        Puppet.Act = falling > RunsOn ? Act.Fall : Act.Run;
        rb.AddForce(new(Math.Clamp((Pace - v.X) * Haste, -Brake, moveForce) * rb.Mass, 0));
        sinceHop += Time.Delta;
        if (v.X > Pace * .4f || sinceHop < HopAgain) return;
        // something stands before its feet: how high is it?
        var ahead = Object.Position + new Vector2(Round + .16f, 0);
        if (Scene.Physics().Ray(ahead + new Vector2(0, Edge + .04f), ahead) is not { } edge || edge.Distance < .02f || edge.Collider.Object.Get<Obstacle>() != null) return;
        float high = edge.Point.Y - Object.Y;
        if (high < .03f) return;
        sinceHop = 0;
        rb.Velocity = new(MathF.Max(v.X, 1), MathF.Sqrt(2 * -Scene.Physics().Gravity.Y * (high + .1f)));
    }

    public void ContactEnter(Contact contact)
    {
        if (contact.Other.Object.Get<Obstacle>() is not { } obstacle || !Game.LevelFailed("Ouch!", obstacle.Hangs ? "Keep that ball off me!" : "Keep that stone off me!")) return;
        StopAnimator();
        obstacle.Laugh();
        Puppet.Act = Act.Lose;
        Session.Play(BridgeSounds.Ouch);
        Object.Parent!.Dust(Object.Position + new Vector2(0, 1), 1.4f, 5);
    }

    /// <summary>It is led by somebody else from now on.</summary>
    public void StopAnimator() => (isMoving, rb.Enabled) = (false, false);

    public void Wait()
    {
        CancelCalls();
        (isMoving, Puppet.Act) = (false, Act.Hurry);
    }

    /// <summary>Time is up.</summary>
    public void GiveUp() { isMoving = false; Puppet.Act = Act.Lose; }

    void Splash()
    {
        StopAnimator();
        Session.Play(BridgeSounds.Splash);
        Object.Parent!.Burst(Object.Position + new Vector2(0, .3f), Pal.Sky, 12);
        Object.SetActive(false);
        Game.levelManager.Crocodile?.Snap(Scene.Camera.ToStage(Object.Position).X, Puppet.Dress);
    }
}

/// <summary>The door at the end. It takes the first child that comes, and the level is won.</summary>
public sealed class ToiletFinish : Component, ISensing
{
    const float Slide = .3f;
    public required DoorView Door;
    public required DbGameManager Game;

    protected override void OnCreated()
    {
        Object.Add<BoxCollider>(c => (c.Size, c.Offset, c.IsSensor) = (new(.9f, 2.2f), new(0, 1.1f), true));
    }

    public void SensorEnter(Collider own, Collider other)
    {
        if (other.Object.Get<DbCharacter>() is not { } child || !Game.LevelCompleted()) return;
        child.StopAnimator();
        Door.OpenLeaf();
        Door.Enter(Slide);
    }
}
