/*
 * Turns the plain data of a level into scene objects under the level manager. Add picks body,
 * colliders, picture and components by kind; Loose and Ball do what the falling kinds have in
 * common, while Tie, Gear, Lift and Swing build the larger assemblies. On the way it fills the
 * manager's lists (Sleepers, smashItems, goodWatermelons, clickTriggers), so the manager has to
 * exist first, and whoever reads those lists has to wait until the things are added.
 */
namespace Tessarine.Games.Drawing.Smash;

/// <summary>Builds the things of a level. Whatever can fall hangs still until the line is drawn.</summary>
static class SmashPieces
{
    const float U = SmashField.Unit;
    /// <summary>By so much a sensor is wider than what it belongs to.</summary>
    const float Feel = .06f;
    /// <summary>A plank that is smaller to both sides is a nail.</summary>
    const float Nail = .42f;
    const float Seat = 44 / U, Rope = 1.6f;

    public static void Add(VovaZarudLevelManager level, SmashThing t) => level.Object.Add($"{t.Kind}".ToLowerInvariant(), t.X, t.Y, o =>
    {
        o.Order = 10;
        switch (t.Kind)
        {
            case SmashKind.Plank:
                o.Order = 4;
                // the picture is painted turned, so that its light comes from above
                o.Add("shape", s => { s.Turn = t.Turn; s.Add<BoxCollider>(c => (c.Size, c.Friction) = (new(t.W, t.H), .5f)); });
                // Both sides have to be small for a nail: .3 by .3 is one, .3 by 2 stays a plank.
                // The turn goes into the picture because only the child with the collider is
                // turned, not this object.
                o.Show(t.W < Nail && t.H < Nail ? SmashArt.Nail : SmashArt.Plank(t.W * U, t.H * U, t.Turn));
                break;
            case SmashKind.Post:
                o.Order = 3;
                o.Add<BoxCollider>(c => (c.Size, c.Friction) = (new(t.W, t.H), .4f));
                o.Show(SmashArt.Post(t.W * U, t.H * U));
                break;
            case SmashKind.Fruit:
                Loose(level, o, t);
                Ball(o, SmashField.Fruit, SmashField.Things, .5f);
                // A second, slightly wider circle (.86 against .8) that only senses. Density 0
                // keeps it from adding mass to the fruit.
                o.Add<CircleCollider>(c => (c.Radius, c.IsSensor, c.Density) = (SmashField.Fruit + Feel, true, 0));
                o.Add<VovaZarudWatermelon>();
                level.smashItems.Add(o.Add<SmashSelector>());
                break;
            case SmashKind.Good:
                Loose(level, o, t).FixedTurn = true;
                Ball(o, SmashField.Good, SmashField.Things, .5f);
                o.Add<CircleCollider>(c => (c.Radius, c.IsSensor, c.Density) = (SmashField.Good + Feel, true, 0));
                level.goodWatermelons.Add(o.Add<VovaZarudGood>());
                break;
            case SmashKind.Weight:
                var body = Loose(level, o, t);
                Ball(o, SmashField.Weight, SmashField.Smashes, 5);
                o.Add<Heavy>();
                o.Add("look", l => l.Show(SmashArt.Weight));
                // Only weights get a knot here. A tied body is left out of Sleepers, so the knot
                // is what sets it free.
                if (t.Tied) Tie(level, o, body);
                break;
            case SmashKind.Thorns:
                Loose(level, o, t);
                Ball(o, SmashField.Thorns, SmashField.Hurts, 2);
                o.Show(SmashArt.Thorns);
                break;
            case SmashKind.Bomb:
                // Set after Loose, these replace its spin damping of 1.5.
                var bomb = Loose(level, o, t);
                (bomb.SpinDamping, bomb.Damping) = (12, .3f);
                Ball(o, SmashField.Bomb, SmashField.Things, 1);
                o.Add<Bomb>();
                break;
            case SmashKind.Gear: Gear(o, t); break;
            case SmashKind.Lift: Lift(o, t); break;
            case SmashKind.Swing: Swing(o, t); break;
        }
    });

    /// <summary>
    /// There are three cases. A thing that rides keeps the kind its Body starts with; the others
    /// become static, and go into Sleepers unless they are tied. Rides is tested first and so wins
    /// over Tied.
    /// </summary>
    static Body Loose(VovaZarudLevelManager level, SceneObject o, SmashThing t) => o.Add<Body>(b =>
    {
        b.SpinDamping = 1.5f;
        if (t.Rides) return;
        b.Kind = BodyKind.Static;
        if (!t.Tied) level.Sleepers.Add(b);
    });

    static void Ball(SceneObject o, float radius, int layer, float density) =>
        o.Add<CircleCollider>(c => (c.Radius, c.Layer, c.Density, c.Friction, c.Bounce) = (radius, layer, density, .6f, .05f));

    static void Tie(VovaZarudLevelManager level, SceneObject weight, Body body)
    {
        // The rope belongs to the level, not to the weight, so it stays behind when the weight
        // falls. It starts 2.17 above the weight's middle (.62 - .05 + 1.6); the cord is placed
        // 1.6 lower, just inside the rim, and the knot halfway, at 1.37.
        var rope = level.Object.Add("rope", weight.Position + new Vector2(0, SmashField.Weight - .05f + Rope), o => o.Order = 3);
        var cord = rope.Add("cord", 0, -Rope, c => c.Show(SmashArt.Rope(Rope * U)));
        var knot = rope.Add("knot", 0, -Rope / 2, o => o.Add("look", l => { l.Order = 3; l.Show(SmashArt.Knot); l.Change(.6f, t => l.Scale = new(1 + .1f * t)).Loop(); })).Add<ClickTrigger>();
        // Frees the weight at once, whether or not the line is drawn yet. ClickTrigger itself
        // hides the knot's look.
        knot.OnClickEvent += () =>
        {
            body.Kind = BodyKind.Dynamic;
            cord.FadeTo(0, .2f);
        };
        level.clickTriggers.Add(knot);
    }

    static void Gear(SceneObject o, SmashThing t)
    {
        const float strength = 2500;
        float r = t.W / 2;
        // The gear has to stay awake, as its motor turns it from the start.
        o.Add<Body>(b => b.MaySleep = false);
        o.Add<CircleCollider>(c => (c.Radius, c.Density, c.Friction) = (r * .92f, 4, .8f));
        // The sensor reaches past the solid wheel, for a width of 2 to 1 instead of .92, so a line
        // can be taken hold of at the rim.
        o.Add<CircleCollider>(c => (c.Radius, c.IsSensor, c.Density) = (r, true, 0));
        o.Add<Hinge>(h => h.Motor = (t.Speed, strength));
        var look = SmashArt.Gear(r * U);
        look.Prepare(o.Scene.Session.Pictures);
        o.Add("look", l => l.ShowTurning(look));
        o.Add<CollisionTrigger>();
    }

    static void Lift(SceneObject o, SmashThing t)
    {
        o.Order = 6;
        o.Add<Body>(b => b.Kind = BodyKind.Moved);
        o.Add<BoxCollider>(c => (c.Size, c.Friction) = (new(t.W, t.H), .9f));
        o.Show(SmashArt.Lift(t.W * U, t.H * U));
        Vector2 here = new(t.X, t.Y);
        // It starts at the negative end, so its first trip goes by To.
        o.Add<Platform>(p => (p.positivePos, p.negativePos, p.velocityValue) = (here + t.To, here, t.Speed));
        // The longer part of the way decides which arrows it gets; a way of (3, 1) gets left and
        // right, equal parts get up and down.
        bool across = MathF.Abs(t.To.X) > MathF.Abs(t.To.Y);
        SceneObject Arrow(int way, bool lit) => o.Add("arrow", way * .3f, .02f, a => { a.Turn = across ? -90 * way : way > 0 ? 0 : 180; a.Show(SmashArt.Arrow(lit), 1); });
        foreach (int way in new[] { -1, 1 }) Arrow(way, false);
        // The lit pair lies on the dim one and is switched by the direction of movement, not by
        // the Platform's ends: with a To of (-3, 0) the way to positivePos lights back.
        SceneObject forth = Arrow(1, true), back = Arrow(-1, true);
        o.Add<VovaZarudSwitchingArrows>(a => (a.checkX, a.checkY, a.positiveActiveObjects, a.negativeActiveObjects) = (across, !across, [forth], [back]));
    }

    static void Swing(SceneObject o, SmashThing t)
    {
        const float lip = .16f;
        o.Order = 6;
        o.Add<Body>(b => (b.MaySleep, b.Velocity) = (false, new(t.Speed, 0)));
        o.Add<BoxCollider>(c => (c.Size, c.Density, c.Friction, c.Layer) = (new(t.W, Seat), 4, .9f, SmashField.Things));
        // raised ends keep the rider on its seat
        foreach (int d in new[] { -1, 1 }) o.Add<BoxCollider>(c => (c.Size, c.Offset, c.Layer) = (new(lip, lip * 2), new(d * (t.W - lip) / 2, Seat / 2 + lip), SmashField.Things));
        // The hinge sits t.H above the seat, and the Pendulum gets the same length as Rope; both
        // must agree, or its push won't fit the circle.
        o.Add("nail", 0, t.H, n => { n.Add<Hinge>(); n.Show(SmashArt.Swing(t.W * U, t.H * U)); });
        o.Add<Pendulum>(p => (p.Speed, p.Rope) = (t.Speed, t.H));
    }
}
