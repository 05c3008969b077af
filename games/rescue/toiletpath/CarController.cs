namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>One child: it takes the press, draws its way after the finger, and walks it when everybody has one.</summary>
public sealed class CarController : Component
{
    public const float Height = 270;
    /// <summary>Stage units between two points of a way.</summary>
    const float distance2points = 5.4f;
    /// <summary>A finger that lets go so near to the cabin still means it: on the sign above it, or just before its threshold.</summary>
    const float Slack = 48;
    const float RollTime = .2f;
    static readonly SKRect Figure = new(-92, -Height - 6, 92, 26);
    /// <summary>Ways stay on this part of the floor.</summary>
    public static readonly SKRect Field = new(90, 240, 990, 1640);

    /// <summary>The whole figure takes the press; measured from its feet.</summary>
    public static bool IsOnFigure(Vector2 p) => Figure.Contains(p.X, p.Y);

    public required Walker Walker;
    public required Ribbon Line;
    public required ParkingTarget Toilet;
    public required Puppet Puppet;
    public required GameManagerSkellion Game;

    readonly List<Vector2> listOfPoints = [];
    Touch touch = null!;
    bool left;
    int zips;

    public bool isDrawningLine { get; private set; }
    public bool isReadyToGo => Walker.Path != null;
    public bool isBoy => Walker.Kind == ParkingColor.Boy;

    protected override void OnCreated()
    {
        touch = Object.Add<Touch>(t => (t.Area, t.IsHandle) = (Figure, true));
        touch.Pressed += _ => Press();
        touch.Moved += f => Draw(f.Position);
        touch.Released += f => Release(f.Position);
        touch.Cancelled += _ => Drop();
        Toilet.Object.Add<Touch>(t => t.Area = new(-PathWalk.HalfCabin, -PathWalk.CabinUp, PathWalk.HalfCabin, PathWalk.CabinDown)).Pressed += _ => CallHere();
        // whoever only tramples on the spot is seen, not heard: the player may think for long
        Puppet.Stepped = right => { if (Game.Walk.IsWalking && !Game.Play.Ended) Session.Play(PathSounds.Step(isBoy, right)); };
        Object.Add<Impatience>(i => (i.Girl, i.Waits) = (!isBoy, () => !isDrawningLine && !Game.Walk.IsWalking && !Game.Play.Ended));
    }

    // ------------------------------------------------------------------ drawing

    void Press()
    {
        if (isReadyToGo || Game.Play.Ended)
        {
            Object.Squash(.06f, .16f);
            Session.Play(PathSounds.Nod);
            // whoever wants another way for it begins anew
            if (!Game.Walk.IsWalking) Session.Control("retry")?.Object.Punch(.16f, .4f);
            return;
        }
        Game.FirstPress();
        Line.Object.KillTweens();
        (isDrawningLine, left, zips) = (true, false, 0);
        listOfPoints.Clear();
        Line.Clear();
        Record(Walker.Child.Place);
        Puppet.Feel = Feel.Wow;
        Object.Squash(.08f, .16f);
        Session.Play(PathSounds.Press(isBoy));
        Toilet.Glow(true);
    }

    /// <summary>Whoever begins at the toilet sees where the way begins: its child hops.</summary>
    void CallHere()
    {
        Toilet.Object.Punch(.04f);
        if (isReadyToGo || isDrawningLine || Game.Play.Ended) return;
        Object.Punch(.12f);
        Session.Play(PathSounds.Press(isBoy));
    }

    void Record(Vector2 p) { listOfPoints.Add(p); Line.Add(p); }

    void Draw(Vector2 finger)
    {
        if (!isDrawningLine) return;
        // as long as the finger rests on the figure it says nothing
        if (!left && IsOnFigure(finger - Object.Position)) return;
        left = true;
        finger = Vector2.Clamp(finger, new(Field.Left, Field.Top), new(Field.Right, Field.Bottom));
        if (Vector2.Distance(listOfPoints[^1], finger) < distance2points) return;
        Record(finger);
        if (Line.Length / 90 > zips) Session.Play(PathSounds.Zip(zips++));
    }

    void Release(Vector2 finger)
    {
        if (!isDrawningLine) return;
        if (!left || Game.Play.Ended || !IsHome(finger))
        {
            Drop();
            if (!Game.Play.Ended) Game.ShowAgain();
            // here it should have ended
            if (listOfPoints.Count > 1) Toilet.Object.Punch(.08f);
            return;
        }
        isDrawningLine = false;
        Toilet.Glow(false);
        Puppet.Feel = Feel.Joy;
        Object.Squash(.06f, .2f);
        Session.Play(PathSounds.Nod);
        Toilet.Object.Punch(.05f);
        Game.CarLineConnected(this, [.. listOfPoints]);
    }

    bool IsHome(Vector2 finger) => PathWalk.IsInCabin(Walker.Child.Toilet, finger, Slack)
        && !Game.listOfCars.Any(c => c != this && PathWalk.IsInCabin(c.Walker.Child.Toilet, finger));

    /// <summary>What was being drawn rolls back; nothing is lost by it.</summary>
    void Drop()
    {
        if (!isDrawningLine) return;
        isDrawningLine = false;
        Toilet.Glow(false);
        RollBack();
    }

    /// <summary>Its way is given back: the hint shows a better one.</summary>
    public void TakeBack()
    {
        if (!isReadyToGo) return;
        Walker.Path = null;
        RollBack();
    }

    void RollBack()
    {
        Puppet.Feel = Feel.Worried;
        if (listOfPoints.Count < 2) return;
        Session.Play(PathSounds.Back);
        Line.Object.Change(RollTime, t => Line.Shown = 1 - t).Then(Line.Clear);
    }

    // ------------------------------------------------------------------ walking

    /// <summary>Everybody sets out in the same step.</summary>
    public void IPlay() => Puppet.Act = Act.Run;

    protected override void OnStep()
    {
        if (!Game.Walk.IsWalking || Walker.isReachToTheDestination || Walker.IsHit) return;
        var to = Walker.Place;
        if (MathF.Abs(to.X - Object.X) > .5f) Puppet.Left = to.X < Object.X;
        Object.Position = to;
        Object.Order = (int)to.Y;
        Line.Eaten = Walker.Path!.Walked;
    }

    /// <summary>In its own toilet: a turn, a small jump, and it sits.</summary>
    public void ReachedTheTarget()
    {
        Line.Clear();
        Puppet.Act = Act.Jump;
        Object.Order = (int)Toilet.Object.Y + 1;
        Object.FlyTo(Toilet.Seat, .3f, arc: 70).Then(() =>
        {
            Puppet.Act = Act.Sit;
            Puppet.Feel = Feel.Joy;
            Session.Play(PottySounds.Seat);
            Toilet.Object.Squash(.05f, .22f);
            Toilet.Hearts();
        });
    }

    /// <summary>It has bumped into something: it flies back and sits there, dizzy.</summary>
    public void CollisionLose(Vector2 from)
    {
        Line.Object.FadeTo(.35f, .3f);
        var away = Object.Position - from;
        away = away == default ? new(0, 1) : Vector2.Normalize(away);
        Puppet.Act = Act.Lose;
        Object.FlyTo(Object.Position + away * 60, .26f, arc: 50);
        Session.Play(PathSounds.Bump);
    }
}
