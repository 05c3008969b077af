/*
 * Turns the pieces of a level into what is seen of them. Add picks a view by the piece's type and
 * its trap's kind, and puts ice over pieces that can freeze. The views change nothing in the game:
 * at each step they read the piece, and the sleeper also the hand and the rope, and set picture,
 * scale, turn or opacity to match. Only waking comes from outside, through SleeperView.WakeUp.
 */
namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Shows each trap; one file, because each is small.</summary>
static class TrapViews
{
    public static void Add(SceneObject room, HandPlay play, LevelPiece piece, SettingLook look)
    {
        var t = piece.Trap;
        int depth = LevelControl.Depth(t.Y - 1);
        // Stands at the piece and is named after the trap's kind, so a view draws around its own
        // origin and has to subtract the trap's place from room coordinates.
        SceneObject View(int order, Action<SceneObject> build) => room.Add($"{t.Kind}".ToLowerInvariant(), piece.Place, o => { o.Order = order; build(o); });
        // The cases run from the special to the general. What none of them catches becomes a
        // sleeper, and there a kind that is neither guard nor dog gets the bomb's picture, so a
        // new kind needs its own case here.
        switch (piece)
        {
            case ObstacleStopper: room.Add("stop", t.Goal, o => { o.Order = depth; o.Show(TrapArt.Post); }); break;
            case Walker walker:
                room.Add("track", o =>
                {
                    (o.Order, o.Alpha) = (LevelControl.OnFloor, .5f);
                    o.Line([t.Place - new Vector2(0, .45f), t.Goal - new Vector2(0, .45f)], .1f, new Coat(SKColors.White) { Gap = 3.2f });
                });
                View(depth, o => o.Add(new WalkerView { Play = play, Piece = walker, Creature = look.Walks }));
                break;
            case Obstacle when t.Kind == TrapKind.Water: View(LevelControl.OnFloor + 2, o => o.Add(new FishView { Piece = piece, Creature = look.Swims })); break;
            case ObstacleTrigger { isWater: true }: View(LevelControl.OnFloor + 1, o => o.Show(TrapArt.Pool(t.W * HandField.Unit, t.H * HandField.Unit))); break;
            case Obstacle when t.Kind is TrapKind.Barrier or TrapKind.Beam: View(depth, o => o.Add(new LightView { Piece = piece })); break;
            default: View(depth, o => o.Add(new SleeperView { Play = play, Piece = piece, Fur = look.Fur })); break;
        }
        // The fish is left out, but a pool that can freeze does get ice, one order above the piece
        // so that it covers it.
        if (piece.CanFreeze && !(piece is Obstacle && t.Kind == TrapKind.Water)) room.Add("ice", o => { o.Order = depth + 1; o.Add(new IceView { Piece = piece }); });
    }
}

/// <summary>A guard, a dog or a bomb. It snores, opens an eye when hand or arm comes near, and wakes with all others.</summary>
sealed class SleeperView : Component
{
    const float Near = .55f, CoverReach = 2.2f, Breath = .022f;

    public required HandPlay Play;
    public required LevelPiece Piece;
    public Hue Fur;
    Sprite look = null!;
    SceneObject? cover;
    Sleep sleep = Sleep.Deep;
    int snores;
    readonly List<SceneObject> snored = [];

    protected override void OnCreated()
    {
        look = Object.Show(Face);
        // Goes through all the faces once so that their pictures are prepared before they are
        // needed. Face reads the field, which is why sleep is changed here and has to be put back
        // to Deep afterwards.
        foreach (var s in Enum.GetValues<Sleep>()) { sleep = s; Session.Pictures.Prepare(Face); }
        sleep = Sleep.Deep;
        // A delay from 0 up to 1 taken from the place, so that neighbours don't breathe and snore
        // in step: at X = 2 it is .74, and the first snore comes after .94.
        float late = MathF.Abs(Piece.Place.X * .37f) % 1;
        Object.Change(1.1f, t => { if (!Piece.IsFrozen) Object.Scale = new(1 - Breath * .5f * t, 1 + Breath * t); }).Eased(Eases.InOutSine).After(late).Loop();
        Repeat(Snore, .2f + late, .75f);
        // Belongs to the parent, as the z's do, because breathing and squashing keep changing this
        // object's own scale.
        if (Piece.Trap.Covered) cover = Object.Parent!.Add("cover", Piece.Place, o => { o.Order = Object.Order + 1; o.Show(TrapArt.Cover); });
    }

    Picture Face => Piece.Trap.Kind switch
    {
        TrapKind.Guard => TrapArt.Guard(sleep),
        TrapKind.Dog => TrapArt.Dog(sleep, Fur),
        _ => TrapArt.Bomb(sleep == Sleep.Awake),
    };

    /// <summary>Three sizes in turn, rising away from its head.</summary>
    void Snore()
    {
        if (sleep != Sleep.Deep || Piece.IsFrozen || cover != null || Piece.Trap.Kind == TrapKind.Bomb) return;
        int n = snores++ % 3;
        var from = Piece.Trap.Kind == TrapKind.Guard ? new Vector2(-.5f, 1.15f) : new Vector2(-.75f, .3f);
        // Each z destroys itself after 1.6 + .5 = 2.1 seconds, so those already gone are dropped
        // before the list grows.
        snored.RemoveAll(z => z.OrGone() == null);
        Object.Parent!.Add("z", Piece.Place + from, o =>
        {
            snored.Add(o);
            (o.Order, o.Scale, o.Alpha) = (LevelControl.Air, new(.5f), 0);
            o.Show(TrapArt.Z(n));
            o.MoveBy(new(.42f, .66f), 2.1f).Eased(Eases.OutSine);
            o.ScaleTo(.8f, 2.1f);
            o.FadeTo(1, .25f);
            o.FadeTo(0, .5f).After(1.6f).Then(o.Destroy);
        });
    }

    /// <summary>Hand or arm is so near that it opens an eye.</summary>
    public bool Peeks => sleep == Sleep.Peeks;

    /// <summary>
    /// The cover goes even if the piece is frozen, but a frozen sleeper keeps its face. Awake is
    /// final: OnStep returns early from then on.
    /// </summary>
    public void WakeUp()
    {
        Uncover();
        if (!Piece.IsFrozen) Turn(Sleep.Awake);
    }

    void Uncover()
    {
        if (cover == null) return;
        cover.FadeTo(0, .3f).Then(cover.Destroy);
        cover.MoveBy(new(0, .5f), .3f);
        // Cleared at once, though the cover still fades, so that it is lifted only once and the
        // snoring may begin.
        cover = null;
    }

    void Turn(Sleep to)
    {
        // OnStep calls this at every step, so only a real change may squash the body and swap the
        // picture.
        if (sleep == to) return;
        sleep = to;
        look.Picture = Face;
        Object.Squash(to == Sleep.Awake ? -.16f : -.04f, .25f);
        if (to == Sleep.Deep) return;
        foreach (var z in snored) if (z.OrGone() != null) z.FadeTo(0, .12f).Then(z.Destroy);
        snored.Clear();
    }

    protected override void OnStep()
    {
        if (sleep == Sleep.Awake || Piece.IsFrozen) return;
        if (cover != null && Vector2.Distance(Play.Hand.Place, Piece.Place) < CoverReach) { Uncover(); Session.Play(Sounds.Slide); }
        // The same point given twice measures to the hand alone. Its radius, and half the arm's
        // width for each stretch of rope below, are taken off, so near is the gap between edges
        // and the smallest one counts.
        float near = Piece.Distance(Play.Hand.Place, Play.Hand.Place) - BasicDrag.Radius;
        var line = Play.Rope.Line;
        for (int i = 1; i < line.Count; i++) near = MathF.Min(near, Piece.Distance(line[i - 1], line[i]) - RopeWrapController.Width / 2);
        // On the way back nobody peeks: once Back is set, an open eye closes again however near
        // the arm is.
        Turn(near < Near && Play.Back == null ? Sleep.Peeks : Sleep.Deep);
    }
}

/// <summary>Waddles over and back, and looks where it goes.</summary>
sealed class WalkerView : Component
{
    public required HandPlay Play;
    public required Walker Piece;
    public string Creature = "";
    bool walks;

    protected override void OnCreated()
    {
        Object.Show(Catalogue.Picture(Creature, 60));
        Object.Add("shadow", 0, -.5f, o => o.Order = -1);
    }

    protected override void OnStep()
    {
        // Compares with the previous step, so the car is heard once as it sets off and not at
        // every step of its walk.
        if (Piece.IsWalking && !walks && Creature == "car") Session.Play(ThiefGameAudio.CarCrossing);
        walks = Piece.IsWalking;
        Object.Position = Piece.Place;
        Object.Turn = Piece.IsWalking ? 9 * MathF.Sin((float)Time.Now * 16) : 0;
        // True when exactly one of the two holds. From X = 2 to ToX = -3 it looks left on the way
        // there, and right once GoesBack is true.
        bool left = Piece.Trap.ToX < Piece.Trap.X != Piece.GoesBack;
        Object.Scale = new(left ? -1 : 1, 1);
    }
}

/// <summary>Light from post to post, as long as the beam is now.</summary>
sealed class LightView : Component
{
    public required LevelPiece Piece;
    Stroke light = null!;

    protected override void OnCreated()
    {
        light = Object.Add("light").Line([], .13f);
        Object.Add("post").Show(TrapArt.Post);
        if (Piece is not ObstacleScaler) Object.Add("post", Piece.Trap.Goal - Piece.Trap.Place).Show(TrapArt.Post);
        // Gives the light its points and coats at once, as the line was made empty.
        OnStep();
    }

    protected override void OnStep()
    {
        var ends = Piece.Outline.Points;
        // The outline is in room coordinates and needs at least two points; taking off the trap's
        // place brings them into this object's own.
        light.Points = [ends[0] - Piece.Trap.Place, ends[1] - Piece.Trap.Place];
        light.Coats = TrapArt.Light(MathF.Sin((float)Time.Now * 5));
        light.Opacity = Piece.IsFrozen ? 0 : 1;
    }
}

/// <summary>Sleeps under water and rises while something lies over it.</summary>
sealed class FishView : Component
{
    public required LevelPiece Piece;
    public string Creature = "";

    protected override void OnCreated() => Object.Show(Catalogue.Picture(Creature, 54));

    protected override void OnStep()
    {
        Object.Scale = new(Piece.Size);
        // Fades in as it grows: size .5 gives .35 and size 1 gives .95, with the clamp keeping it
        // from 0 to 1.
        Object.Alpha = Math.Clamp(.35f + (Piece.Size - .5f) * 1.2f, 0, 1);
        Object.Turn = 5 * MathF.Sin((float)Time.Now * (2 + Piece.Size * 2));
    }
}

/// <summary>Comes over what the freeze has stopped.</summary>
sealed class IceView : Component
{
    public required LevelPiece Piece;
    bool shown;

    protected override void OnStep()
    {
        // Works once: the ice is placed and shown at the first frozen step and isn't taken away
        // here afterwards.
        if (shown || !Piece.IsFrozen) return;
        shown = true;
        var t = Piece.Trap;
        (Vector2 size, float up) = t.Kind switch
        {
            TrapKind.Guard => (new Vector2(226, 300), .2f),
            TrapKind.Dog => (new(204, 132), 0),
            TrapKind.Water => (new(t.W * HandField.Unit + 30, t.H * HandField.Unit + 30), 0),
            _ => (new Vector2(142), 0f),
        };
        Object.Position = Piece.Place + new Vector2(0, up);
        Object.Show(TrapArt.Ice(size.X, size.Y));
        Object.Scale = new(.3f);
        Object.ScaleTo(1, .25f).Eased(Eases.OutBack);
    }
}
