namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>A piece of furniture: it lights up while the arm lies round it, shakes when that begins, and when the arm lets go, what stands on it hops.</summary>
sealed class FurnitureView : Component
{
    public required HandPlay Play;
    public int Number;
    public required SettingLook Setting;
    const float Hop = .42f, HopTime = .16f;
    Sprite rim = null!;
    SceneObject[] things = [];
    bool held;

    protected override void OnCreated()
    {
        var f = Play.Room.Furniture[Number];
        rim = Object.Show(ThingArt.Rim(f), -1);
        rim.Opacity = 0;
        Object.Show(ThingArt.Furniture(f, Setting));
        things = [.. Enumerable.Range(0, f.On?.Length ?? 0).Select(i => Object.Add("thing", ThingArt.Place(f, i), o => o.Show(ThingArt.On(f, i))))];
    }

    void Kick()
    {
        for (int i = 0; i < things.Length; i++)
        {
            var (o, foot) = (things[i], ThingArt.Place(Play.Room.Furniture[Number], i));
            o.MoveTo(foot + new Vector2(0, Hop), HopTime).Eased(Eases.OutQuad).After(i * .04f).Then(() => o.MoveTo(foot, HopTime).Eased(Eases.InQuad).Then(() => o.Squash(.12f, .16f)));
            o.TurnTo(i % 2 == 0 ? 14 : -14, HopTime).After(i * .04f).Then(() => o.TurnTo(0, HopTime));
        }
    }

    protected override void OnStep()
    {
        bool now = Play.Rope.Holds(Number);
        if (now != held) { held = now; Object.Shake(3, .2f); if (!held) Kick(); }
        rim.Opacity = Math.Clamp(rim.Opacity + (held ? 8 : -5) * Time.Delta, 0, 1);
    }
}

/// <summary>Loot pulses on its stand until it goes with the hand. What waits for the way back is a pale outline until then.</summary>
sealed class LootView : Component
{
    const float R = 76, Small = 46, Pulse = .07f, PulseTime = .5f, Beckons = 1;

    public required HandPlay Play;
    public required PickTheObject Target;
    public bool WayBack;
    SceneObject thing = null!;
    Sprite look = null!;
    Vector2? carriedTo;
    bool there;
    Loot Loot => Target.Loot;
    float Size => WayBack ? Small : R;

    protected override void OnCreated()
    {
        bool stands = !WayBack && Loot.Kind < LootKind.Balloon;
        Object.Order = LevelControl.Depth(Loot.Y - (WayBack ? .5f : 1.6f));
        if (!WayBack) Object.Show(stands ? ThingArt.Pedestal : ThingArt.Halo);
        thing = Object.Parent!.Add("thing", Loot.Place, o =>
        {
            o.Order = LevelControl.Loot;
            if (!WayBack && !stands) o.Order = Object.Order;
            look = o.Show(WayBack ? ThingArt.Ghost(Loot.Thing, Small) : stands ? ThingArt.Loot(Loot.Thing, R) : ThingArt.Goal(Loot.Kind, Door.Shut));
            if (Loot.Kind == LootKind.Balloon) o.MoveBy(new(0, .25f), 1.3f).Eased(Eases.InOutSine).Loop();
            else o.Punch(Pulse, PulseTime).After(PulseTime).Loop(-1, LoopKind.Restart);
        });
        if (!WayBack) Repeat(Spark, .4f, .7f);
    }

    void Spark()
    {
        if (Target.isPicked) return;
        var looks = Session.Looks;
        Object.Parent!.Add("spark", Loot.Place + new Vector2(looks.NextSingle() * 2 - 1, looks.NextSingle() * 1.6f - .5f), o =>
        {
            (o.Order, o.Scale) = (LevelControl.Loot + 1, new(.1f));
            o.Show(ThingArt.Spark);
            o.ScaleTo(.5f + .5f * looks.NextSingle(), .2f).Eased(Eases.OutBack);
            o.FadeTo(0, .3f).After(.3f).Then(o.Destroy);
        });
    }

    /// <summary>Who was locked in, once he is free.</summary>
    public Puppet? Friend { get; private set; }

    /// <summary>Won by a touch: a friend looks out, a balloon is simply held.</summary>
    public void Open()
    {
        if (Loot.Kind <= LootKind.Balloon) return;
        carriedTo = thing.Position;
        thing.KillTweens();
        look.Picture = ThingArt.Goal(Loot.Kind, Door.Open);
        thing.Punch(.2f, .3f);
    }

    /// <summary>The friend goes with the hand.</summary>
    public void Free()
    {
        if (Loot.Kind <= LootKind.Balloon) return;
        look.Picture = ThingArt.Goal(Loot.Kind, Door.Empty);
        Friend = Object.Parent!.Add("friend", Loot.Place, o => o.Order = LevelControl.Loot).Add<Puppet>(p => (p.Dress, p.Height, p.Act, p.Ground) = (ThingArt.Friend, 270, Act.Hang, false));
    }

    /// <summary>In its colours it hops for a second.</summary>
    public void Beckon()
    {
        look.Picture = ThingArt.Loot(Loot.Thing, Small);
        Hop().Then(Calm);
    }

    /// <summary>Three times, to be noticed.</summary>
    public Tween Hop()
    {
        Object.Parent!.Sparkle(Loot.Place, 6);
        return thing.Change(Beckons, t => thing.Position = Loot.Place + new Vector2(0, .5f * MathF.Abs(MathF.Sin(t * 3 * MathF.PI))));
    }

    /// <summary>A pale outline again, unless the hand is on its way.</summary>
    public void Calm() { if (!there) look.Picture = ThingArt.Ghost(Loot.Thing, Small); }

    /// <summary>Hops where it was forgotten.</summary>
    public void Call()
    {
        thing.KillTweens();
        thing.MoveBy(new(0, .5f), .2f).Eased(Eases.OutQuad).Loop();
        thing.ScaleTo(1.5f, .2f).Eased(Eases.OutBack);
        Object.Parent!.Sparkle(Loot.Place, 6);
    }

    /// <summary>Flies there and stays.</summary>
    public void Carry(Vector2 place)
    {
        carriedTo = place;
        thing.MoveTo(place, .22f).Eased(Eases.OutBack);
    }

    /// <summary>All that the hand has brought lies on the floor, in front of a thief who gets nothing of it.</summary>
    /// <param name="far">Units from him to the nearest.</param>
    public static void Drop(SceneObject level, HandPlay play, float far)
    {
        foreach (var loot in level.All<LootView>().Where(l => l.Target.isPicked && l.Loot.Kind != LootKind.Touch))
        {
            loot.Carry(play.Room.Ahead(far, .5f));
            far += .9f;
        }
    }

    protected override void OnStep()
    {
        if (WayBack && !there && Play.Back != null)
        {
            there = true;
            look.Picture = ThingArt.Loot(Loot.Thing, Small);
            thing.Punch(.3f, .2f);
        }
        if (Friend is { } friend && friend.Act == Act.Hang) friend.Object.Position = Play.Hand.Place - new Vector2(0, 2.4f);
        if (!Target.isPicked || carriedTo != null || Loot.Kind == LootKind.Touch) return;
        if (thing.Tweens().Any() && !WayBack) thing.KillTweens();
        thing.Position = Play.Hand.Place + new Vector2(.1f, .1f);
    }
}

/// <summary>What waits for the way back hops in turn with a line that runs from the loot along the arm, home to the thief.</summary>
sealed class WayBackLesson : Component
{
    const float First = .8f, Again = 3.6f, Runs = 1.5f, Width = .17f;

    public required HandPlay Play;
    public bool WithLine;
    Stroke? line;

    protected override void OnCreated()
    {
        if (WithLine) { line = Object.Line(HandWay.Arm(Play.Room), Width, Coat.Dots(Pal.Cream)); line.To = 0; }
        Repeat(Show, First, Again);
    }

    void Show()
    {
        foreach (var loot in Object.Parent!.All<LootView>().Where(l => l.WayBack).ToArray()) loot.Beckon();
        if (line == null) return;
        Object.Alpha = 1;
        Object.Change(Runs, t => line.To = t).Then(() => Object.FadeTo(0, .3f).After(.5f));
    }

    protected override void OnStep()
    {
        if (!Play.Hand.is_dragable) return;
        Enabled = false;
        CancelCalls();
        Object.KillTweens();
        Object.FadeTo(0, .2f).Then(Object.Destroy);
    }
}

/// <summary>Dark until something switches it on.</summary>
sealed class SwitchedOnView : Component
{
    const float R = 50;
    public string Thing = "";

    protected override void OnCreated()
    {
        Object.Order = LevelControl.Loot - 2;
        Object.Show(ThingArt.Halo);
        Object.Show(ThingArt.Loot(Thing, R));
    }

    protected override void OnEnabled()
    {
        Object.Scale = new(.3f);
        Object.ScaleTo(1, .3f).Eased(Eases.OutBack).Then(() => Object.Punch(.08f, .5f).Loop(-1, LoopKind.Restart));
    }
}

/// <summary>The way to the loot, dot by dot. While somebody walks across it, it waits, pale.</summary>
sealed class HintLine : Component
{
    const float Width = .2f, Rest = .9f, Dragged = 1, Waiting = .35f;
    /// <summary>After so many seconds somebody whose hand got stuck is shown the way again.</summary>
    const float Puzzled = 2.5f;

    public required HandPlay Play;
    Stroke line = null!;
    PointingHand? hand;
    float at, idle;
    bool leaving;

    protected override void OnCreated()
    {
        line = Object.Line(Play.Room.Way.FirstWay, Width, Coat.Dots(Pal.Honey));
        line.To = 0;
    }

    /// <summary>A finger shows how to drag along it.</summary>
    public void Teach() => hand = Object.PointAlong(Play.Room.Way.FirstWay);

    public void Leave()
    {
        if (leaving) return;
        leaving = true;
        Object.FadeTo(0, .2f).Then(Object.Destroy);
    }

    protected override void OnStep()
    {
        if (hand != null) Guide(hand);
        float takes = HandWay.Length(Play.Room.Way.FirstWay) / HandWay.Pace;
        // while the hand is out, the whole way stays to be followed
        bool free = Play.IsWayFree;
        line.Opacity = at == 0 && !free ? Waiting : 1;
        if (at == 0 && !free) { line.To = 1; return; }
        at += Time.Delta;
        line.To = Math.Clamp(at / takes, 0, 1);
        if (at > takes + Rest && !Play.Hand.is_dragable && Play.Pieces.Any(p => p is Walker)) at = 0;
    }

    /// <summary>A tap hasn't shown yet that the player knows how to drag. Whoever lets go halfway is led back to the line and along it.</summary>
    void Guide(PointingHand finger)
    {
        if (Play.Back != null || Vector2.Distance(Play.Hand.Place, Play.Room.Start) <= Dragged) return;
        if (Play.Hand.is_dragable) { finger.Leave(); idle = 0; return; }
        if (idle < Puzzled && (idle += Time.Delta) >= Puzzled) finger.Stroke([Play.Hand.Place, .. Play.Room.Way.FirstWay]);
    }
}
