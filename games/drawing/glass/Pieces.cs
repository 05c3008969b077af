/*
 * Turns one level entry into a scene object with its picture, colliders and behaviour. Add picks a
 * recipe by kind. Pinned, Loose and Hinged wrap a shape callback and pass it down to Make, which
 * builds the object and then runs the callback inside it; Drain and Bowl call Make directly. Loose
 * pieces return a Body that starts out Static, while fixed ones return null. Level sizes are world
 * units with y upwards, so they are multiplied by U wherever a picture needs stage units.
 */
namespace Tessarine.Games.Drawing.Glass;

/// <summary>Builds what a level names. What is loose stands still until the water runs.</summary>
static class Pieces
{
    const float U = Field.Unit;
    const float Thick = .12f;
    /// <summary>
    /// Make gives the picture child this name and Loose looks it up again for Sway, so both have to
    /// use the same one.
    /// </summary>
    const string PictureName = "picture";

    /// <summary>Adds a piece and returns its body when it is loose.</summary>
    public static Body? Add(SceneObject world, LevelPiece p) => p.Kind switch
    {
        "shelf" => Pinned(world, p, PieceArt.Shelf(p.W * U, p.H * U), Box(p)),
        "peg" => Pinned(world, p, PieceArt.Peg(p.W * U / 2), o => Solid(o.Add<CircleCollider>(c => c.Radius = p.W / 2))),
        "block" => Loose(world, p, PieceArt.Crate(p.W * U, p.H * U, p.Hue), Box(p), falls: true),
        "ball" => Loose(world, p, PieceArt.Ball(p.W * U / 2, p.Hue), o => Solid(o.Add<CircleCollider>(c => c.Radius = p.W / 2)), falls: true),
        "plank" => Hinged(world, p, PieceArt.Plank(p.W * U, p.H * U), Box(p), free: 32),
        "paddle" => Hinged(world, p, PieceArt.Paddle(p.W * U / 2), Oars(p), turning: p.Speed == 1 ? 0 : p.Speed),
        "hot" => Pinned(world, p, PieceArt.HotPlate(p.W * U, p.H * U), o => { Box(p)(o); Warm(o, p); }),
        "drain" => Drain(world, p),
        "bowl" => Bowl(world, p),
        "bucket" => Bucket(world, p),
        _ => throw new InvalidDataException($"No piece is called \"{p.Kind}\"."),
    };

    static Action<SceneObject> Box(LevelPiece p) => o => Solid(o.Add<BoxCollider>(c => c.Size = new(p.W, p.H)));

    static void Solid(Collider c) => (c.Layer, c.Friction) = (Field.Obstacle, .5f);

    /// <summary>
    /// The picture child is added before shape runs, because the callback from Loose fetches that
    /// child by name. Speed has several uses: here it is the frequency of both movement and swing,
    /// and for a paddle it becomes the motor's speed.
    /// </summary>
    static SceneObject Make(SceneObject world, LevelPiece p, Picture picture, Action<SceneObject> shape) => world.Add(p.Kind, p.X, p.Y, o =>
    {
        (o.Turn, o.Order) = (p.Turn, 10);
        var seen = o.Add(PictureName, v => v.Show(picture));
        o.Add<Answer>(a => a.Touched = () => Answer.Rattle(seen));
        shape(o);
        if (p.MoveX != 0 || p.MoveY != 0)
            o.Add<TrignometricMovement>(m => (m.Distance, m.MovementFrequency) = (new(p.MoveX, p.MoveY), new(p.Speed)));
        if (p.Swing != 0) o.Add<TrignometricRotation>(m => (m.AngleLimit, m.RotationFrequency) = (p.Swing, p.Speed));
    });

    /// <summary>
    /// The body goes on before the shape's colliders. A piece that Wanders gets a Moved body in
    /// place of a Static one. Null tells the caller that there is nothing to set loose.
    /// </summary>
    static Body? Pinned(SceneObject world, LevelPiece p, Picture picture, Action<SceneObject> shape)
    {
        Make(world, p, picture, o => { o.Add<Body>(b => b.Kind = p.Wanders ? BodyKind.Moved : BodyKind.Static); shape(o); });
        return null;
    }

    static Body Loose(SceneObject world, LevelPiece p, Picture picture, Action<SceneObject> shape, bool falls = false)
    {
        // Filled inside the callback, so the return below relies on world.Add running that
        // callback before it returns.
        Body made = null!;
        Make(world, p, picture, o =>
        {
            made = o.Add<Body>(b => b.Kind = BodyKind.Static);
            shape(o);
            if (falls) o.Add(new Sway { Picture = o.Child(PictureName)!, Foot = p.H / 2, Width = p.W });
        });
        return made;
    }

    /// <param name="free">Degrees that it may tip to each side; 0 turns all round.</param>
    /// <param name="turning">Degrees a second of a motor.</param>
    static Body Hinged(SceneObject world, LevelPiece p, Picture picture, Action<SceneObject> shape, float free = 0, float turning = 0) => Loose(world, p, picture, o =>
    {
        shape(o);
        o.Add<Hinge>(h =>
        {
            // The limits are shifted by the piece's own turn: with free 32 and Turn 20 they are
            // -52 and 12, which added to 20 span -32 to 32.
            if (free > 0) h.Limits = (-free - p.Turn, free - p.Turn);
            // Add passes 0 for a paddle whose Speed is 1, so that one gets no motor and turns
            // freely.
            if (turning != 0) h.Motor = (turning, 60);
        });
    });

    /// <summary>
    /// Two crossed capsules make the four oars. For W 2.9, r is about 1.35, each line runs about
    /// 1.2 to both sides of the middle, and its radius is .26.
    /// </summary>
    static Action<SceneObject> Oars(LevelPiece p) => o =>
    {
        float r = p.W / 2 * .93f;
        foreach (int i in new[] { 0, 1 })
        {
            var along = i == 0 ? new Vector2(r - .15f, 0) : new Vector2(0, r - .15f);
            Solid(o.Add<LineCollider>(c => (c.Points, c.Radius) = ([-along, along], .2f * p.W / 2.9f + .06f)));
        }
    };

    static void Warm(SceneObject o, LevelPiece p)
    {
        o.Add<Hot>();
        o.Add<Steam>(s => (s.Width, s.Order) = (p.W * U, -3));
    }

    /// <summary>A hole that swallows water; the pencil can't enter it.</summary>
    static Body? Drain(SceneObject world, LevelPiece p)
    {
        Make(world, p, PieceArt.Drain(p.W * U, p.H * U), o =>
        {
            o.Add<BoxCollider>(c => (c.Size, c.IsSensor, c.Layer) = (new(p.W * .96f, p.H), true, Field.Obstacle));
            o.Add<Collector>();
        });
        return null;
    }

    /// <summary>An open vessel that stands fast and keeps what falls in.</summary>
    static Body? Bowl(SceneObject world, LevelPiece p)
    {
        // The wall's centre line is inset by its radius, so the outer edge at the rim meets W / 2.
        // With W 3 and H 2, x is 1.38 and y is .88.
        float x = p.W / 2 - Thick, y = p.H / 2 - Thick;
        Vector2[] points = [new(-x, y), new(-x * .8f, -y), new(x * .8f, -y), new(x, y)];
        Make(world, p, Vessel(points, Pal.Grape, "bowl"), o =>
        {
            o.Add<Body>(b => b.Kind = p.Wanders ? BodyKind.Moved : BodyKind.Static);
            Solid(o.Add<LineCollider>(c => (c.Points, c.Radius) = (points, Thick)));
            // The foam sits on the floor of the bowl with Alpha 0, so it can't be seen at first.
            // GlassOut receives it together with the floor and rim heights.
            var foam = o.Add("foam", 0, -y);
            foam.Show(GlassArt.FoamBand(p.W * .8f - Thick * 4));
            (foam.Order, foam.Alpha) = (50, 0);
            o.Add("inside", i =>
            {
                i.Add<BoxCollider>(c => (c.Size, c.IsSensor, c.Layer) = (new(p.W - Thick * 6, p.H - Thick * 4), true, Field.Obstacle));
                i.Add(new GlassOut { foam = foam, minY = -y, maxY = y });
            });
        });
        return null;
    }

    /// <summary>A weight keeps it upright until enough water is in; then it tips over to the other side.</summary>
    static Body Bucket(SceneObject world, LevelPiece p)
    {
        const float weight = .2f, pin = .36f;
        float x = p.W / 2 - Thick, y = p.H / 2 - Thick;
        // With Left set, weight and pin both lie right of the middle and the weight lies further
        // out. For W 2, x is .88, the pin is at about .32 and the weight at .98. Water gathers
        // around the middle, left of the pin, and so pulls against the weight.
        int side = p.Left ? 1 : -1;
        Vector2[] points = [new(-x, y), new(-x * .9f, -y), new(x * .9f, -y), new(x, y)];
        return Loose(world, p, Vessel(points, Pal.Guava, "bucket"), o =>
        {
            Solid(o.Add<LineCollider>(c => (c.Points, c.Radius, c.Density) = (points, Thick, 1)));
            Solid(o.Add<CircleCollider>(c => (c.Offset, c.Radius, c.Density) = (new(side * (x + .1f), -y * .3f), weight, 4)));
            o.Add("weight", side * (x + .1f), -y * .3f).Show(PieceArt.Ball(weight * U, 5), 1);
            // One limit is 0, so the weight can't turn the empty bucket its own way; it can only
            // tip to the other side, by up to 130 degrees.
            o.Add("pin", side * x * pin, -y * .5f, i => { i.Add<Hinge>(h => h.Limits = p.Left ? (0, 130) : (-130, 0)); i.Show(PieceArt.Peg(17), 2); });
        });
    }

    /// <summary>
    /// Flips y, because the collider's points grow upwards and the picture's downwards. The width
    /// is twice Thick, since Thick is the collider's radius.
    /// </summary>
    static Picture Vessel(Vector2[] points, Hue hue, string name) =>
        PieceArt.Wall([.. points.Select(q => new Vector2(q.X, -q.Y) * U)], Thick * 2 * U, hue, name);
}
