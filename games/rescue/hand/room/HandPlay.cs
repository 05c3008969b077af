namespace Tessarine.Games.Rescue.StretchyHand;

public enum HandNews
{
    /// <summary>A drag begins.</summary>
    Stretch,
    /// <summary>The arm has bent round a corner, or let go of one.</summary>
    Corner, Loose,
    /// <summary>The hand lies on loot, or no longer.</summary>
    OnLoot, OffLoot,
    Grab,
    /// <summary>A further thing sticks to the hand.</summary>
    Taken,
    /// <summary>The shield holds something off, in each step anew.</summary>
    Warded,
    Won, Lost,
}

/// <summary>Loot in play.</summary>
public sealed class PickTheObject(Loot loot)
{
    /// <summary>Catching disc of loot, and of what is taken along on the way back.</summary>
    public const float Radius = .75f, Small = .45f;
    public Loot Loot => loot;
    public bool isTouchOnly => loot.Kind == LootKind.Touch;
    public bool isStay { get; internal set; }
    /// <summary>It goes with the hand.</summary>
    public bool isPicked { get; internal set; }
    internal bool IsUnder(Vector2 hand, float radius) => Vector2.Distance(hand, loot.Place) < radius + BasicDrag.Radius;
}

/// <summary>
/// A room in play: hand, arm, furniture and traps in plain data, step by step. The scene shows it, tests and the maker of the
/// rooms run it without one.
/// </summary>
public sealed class HandPlay
{
    public HandPlay(HandRoom room)
    {
        Room = room;
        Furniture = [.. room.Furniture.Select(f => f.Outline)];
        Pieces = [.. room.Traps.SelectMany(LevelPiece.Of)];
        Targets = [.. room.Loot.Select(l => new PickTheObject(l))];
        AfterPickObjects = [.. room.WayBack.Select(l => new PickTheObject(l))];
        Rope = new(Furniture);
        Hand = new(this) { Place = room.Start };
        Shot = new(Rope, Shape.Box(room.Sleeve, .2f, .2f));
        Shot.ShootTheRope(Hand.Place);
    }

    public HandRoom Room { get; }
    public IReadOnlyList<Shape> Furniture { get; }
    public IReadOnlyList<LevelPiece> Pieces { get; }
    public IReadOnlyList<PickTheObject> Targets { get; }
    /// <summary>To be taken along once the loot is grabbed; all of them, or the room is lost.</summary>
    public IReadOnlyList<PickTheObject> AfterPickObjects { get; }
    public RopeWrapController Rope { get; }
    public RopeShootController Shot { get; }
    public BasicDrag Hand { get; }
    public LineFollowerCustom? Back { get; private set; }
    public float Age { get; private set; }
    public bool isHandProtected { get; set; }
    /// <summary>A hand that runs home with nothing left to fetch is out of danger.</summary>
    public bool IsInDanger => Outcome == null && (Back == null || Collects);
    /// <summary>Whoever begins the way now, has his loot before anybody sets out to cross it, and a second is left.</summary>
    public bool IsWayFree => Pieces.OfType<Walker>().All(w => w.IsFrozen || Walker.RestLeft(w.Trap, Age) > HandWay.Length(Room.Way.FirstWay) / HandWay.Pace + 1);
    /// <summary>The first outcome is final.</summary>
    public bool? Outcome { get; private set; }
    /// <summary>What ended it, and where.</summary>
    public (LevelPiece By, Vector2 At)? Caught { get; private set; }

    public Action<HandNews, object?> Tell { get; set; } = (_, _) => { };

    /// <param name="finger">Where it is in the world; nothing while it is up.</param>
    public void Step(float seconds, Vector2? finger)
    {
        if (Outcome != null) return;
        Age += seconds;
        foreach (var p in Pieces) p.Step(this, seconds);
        if (!Rope.isRopeAnchored)
        {
            Shot.Step(Hand.Place, seconds);
            if (Rope.isRopeAnchored) Hand.AllowDrag();
            return;
        }
        if (Back != null) { Back.Step(seconds); return; }
        Hand.Step(finger, seconds);
        // the traps move too
        if (Back == null) Touch();
    }

    internal void HandMoved()
    {
        int corners = Rope.pivotsAdded;
        Rope.Follow(Hand.Place);
        if (Rope.pivotsAdded != corners) Tell(Rope.pivotsAdded > corners ? HandNews.Corner : HandNews.Loose, null);
        Touch();
    }

    void Touch()
    {
        TouchTraps(arm: true);
        if (Outcome != null) return;
        for (int i = 0; i < Targets.Count; i++)
        {
            var t = Targets[i];
            if (t.isPicked) continue;
            bool on = t.IsUnder(Hand.Place, PickTheObject.Radius);
            if (on && t.Loot.Kind >= LootKind.Balloon) { t.isPicked = true; End(true); return; }
            if (on && Targets.Count(o => !o.isPicked) > 1) { t.isPicked = true; Tell(HandNews.Taken, t); continue; }
            if (on == t.isStay) continue;
            t.isStay = Hand.isPickedup = on;
            Tell(on ? HandNews.OnLoot : HandNews.OffLoot, t);
            if (on && t.isTouchOnly) Grab(t);
        }
    }

    void TouchTraps(bool arm)
    {
        foreach (var p in Pieces)
        {
            if (p.Off) continue;
            if (p.Distance(Hand.Place, Hand.Place) < BasicDrag.Radius) p.Touch(this, Hand.Place);
            else if (arm)
                for (int i = 1; i < Rope.Line.Count; i++)
                    if (p.Distance(Rope.Line[i - 1], Rope.Line[i]) < RopeWrapController.Width / 2) { p.Touch(this, Shape.OnStretch(p.Place, Rope.Line[i - 1], Rope.Line[i])); break; }
            if (Outcome != null) return;
        }
    }

    /// <summary>The finger is lifted while the hand lies on loot.</summary>
    internal void ActionUpEvent()
    {
        foreach (var t in Targets) if (t.isStay) { Grab(t); return; }
    }

    void Grab(PickTheObject target)
    {
        // from here on the arm harms itself no more, and the hand only where it has something to collect
        (Hand.isAllowedToDrag, Hand.is_dragable, Rope.isStart) = (false, false, true);
        target.isPicked = true;
        Back = new(this);
        Tell(HandNews.Grab, target);
    }

    /// <summary>A thing that is only touched switches on nothing for the way back.</summary>
    bool Collects => AfterPickObjects.Count > 0 && !Targets.Any(t => t.isTouchOnly);

    internal void HandReturns()
    {
        if (!Collects) return;
        foreach (var o in AfterPickObjects)
            if (!o.isPicked && o.IsUnder(Hand.Place, PickTheObject.Small)) { o.isPicked = true; Tell(HandNews.Taken, o); }
        TouchTraps(arm: false);
    }

    /// <summary>The hand is back.</summary>
    internal void CompleteCallback() => End(AfterPickObjects.All(o => o.isPicked));

    public void LevelFailed(LevelPiece by, Vector2 at)
    {
        if (Outcome == null) Caught = (by, at);
        End(false);
    }

    void End(bool won)
    {
        if (Outcome != null) return;
        Outcome = won;
        (Hand.isAllowedToDrag, Hand.is_dragable) = (false, false);
        Tell(won ? HandNews.Won : HandNews.Lost, null);
    }
}
