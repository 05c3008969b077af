/*
 * Paints the scenery, obstacles, figures and hub card of a smashing game with vector shapes. Room,
 * which calls Kitchen, Furniture and Squared, and Card paint straight onto a given canvas; the
 * other drawings are Picture or Turning values that pair a name and a box with a lambda painting
 * around its own 0,0. Later shapes cover earlier ones, so the order of calls inside a method is
 * part of the drawing. Sizes from SmashField are world units, multiplied by U for drawing, and y
 * grows downward on the canvas but upward in the world.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Drawing.Smash;

/// <summary>Everything but the fruit: the room, the iron, the good ones and the machines.</summary>
static class SmashArt
{
    /// <summary>
    /// Drawn units in one world unit: multiply by it to draw a world size, divide by it to turn a
    /// drawn size into a world one, as Cap does.
    /// </summary>
    const float U = SmashField.Unit;
    /// <summary>
    /// A copy of Pal.Ink with only Light and Body replaced, so its other shades still follow Ink.
    /// </summary>
    public static readonly Hue Iron = Pal.Ink with { Light = Pal.Mix(Pal.Ink.Light, Pal.Steel.Body, .4f), Body = Pal.Mix(Pal.Ink.Body, Pal.Ink.Light, .25f) };

    /// <summary>A kitchen's warm wall, the squared places to draw in, and the floor.</summary>
    static readonly Hue[] walls = [Pal.Tangerine, Pal.Guava, Pal.Lagoon, Pal.Grape, Pal.Pear];
    /// <summary>
    /// The order of walls matters beyond this pick: Furniture switches on a hue's index in the
    /// array, so reordering the colours also moves the furniture to other walls.
    /// </summary>
    public static Hue WallOf(int level) => Scenery.At(level, walls);

    /// <summary>
    /// Paints from back to front: air, halo, kitchen, drawing areas, floor. The areas come in world
    /// units with High above Low, so High becomes the top edge on the canvas. They follow Kitchen
    /// because they must cover its tiles and window.
    /// </summary>
    public static void Room(SKCanvas c, Hue hue, IReadOnlyList<DrawArea> areas)
    {
        SKRect all = new(0, 160, 1080, 1700);
        using (var air = Build(b => b.AddRect(all))) Grade(c, air, Pal.Mix(Pal.Mix(Pal.Honey.Light, hue.Light, .5f), SKColors.White, .4f), Pal.Mix(hue.Light, SKColors.White, .3f));
        using (var halo = Circle(540, 1000, 420)) Fill(c, halo, SKColors.White.A(.45f), 280);
        Kitchen(c, hue, SmashField.StageY(SmashField.Floor));
        foreach (var a in areas) Squared(c, new(SmashField.StageX(a.Left) - 5, SmashField.StageY(a.High) - 7, SmashField.StageX(a.Right) + 5, SmashField.StageY(a.Low) + 4));
        float floor = SmashField.StageY(SmashField.Floor);
        // Runs down to 1760, past the 1700 where the air ends, so the lower round corners lie
        // below the painted backdrop.
        using var ground = Round(new(0, floor, 1080, 1760), 20);
        Shadow(c, ground, -8, 24, Pal.Wood.Lip.A(.35f));
        Wood(c, ground, 4, 34);
        // This square strip, 12 high, nearly fills the notches that the floor's upper corners of
        // radius 20 leave at both sides.
        using var edge = Build(b => b.AddRect(new(0, floor, 1080, floor + 12)));
        Fill(c, edge, Pal.Wood.Light);
    }

    /// <summary>A window with evening light and tiles above the floor: pale and flat, so that nothing of it looks solid.</summary>
    static void Kitchen(SKCanvas c, Hue hue, float floor)
    {
        // Ten tiles of 108 span the stage's 1080 exactly, with centres from 54 to 1026. Three rows
        // make 324, measured up from the floor, and each tile is drawn 10 smaller to leave the
        // joints.
        const float tile = 108, rows = 3;
        float top = floor - rows * tile;
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < 10; i++)
            {
                using var one = Block(54 + i * tile, top + (row + .5f) * tile, tile - 10, tile - 10, 16);
                Fill(c, one, (row + i) % 2 == 0 ? SKColors.White.A(.3f) : hue.Light.A(.2f));
            }
        using (var rail = Block(540, top - 14, 1100, 18, 9)) Fill(c, rail, SKColors.White.A(.55f));

        // Must come before the window: the lamp cords of one wall end at x 320 and 760, under the
        // window frame's wide line, which hides their ends.
        Furniture(c, hue);
        const float x = 540, y = 885, w = 430, h = 350;
        using (var glass = Block(x, y, w, h, 60)) Grade(c, glass, Pal.Mix(Pal.Sky.Light, SKColors.White, .45f).A(.75f), Pal.Mix(Pal.Honey.Light, SKColors.White, .5f).A(.75f));
        // The clip keeps haze and hill inside the glass; the hill's path runs down to y + h, well
        // below the window. Bars and frame wait until after Restore, or the outer half of the
        // frame's line would be cut off.
        c.Save();
        using (var glass = Block(x, y, w, h, 60)) c.ClipPath(glass, SKClipOperation.Intersect, true);
        Common.Doodle.Haze(c, x - 80, y - 20, 190, .7f);
        Common.Doodle.Haze(c, x + 120, y + 50, 150, .6f);
        // T mirrors the last control point: (480, 925) about (600, 995) gives (720, 1065), so the
        // hill rises on the left and dips on the right. Invariant keeps the decimal point in path
        // data under cultures that write a comma.
        using (var hill = Svg(Invariant($"M{x - w / 2} {y + 110} Q{x - 60} {y + 40} {x + 60} {y + 110} T{x + w / 2} {y + 90} V{y + h} H{x - w / 2} Z"))) Fill(c, hill, Pal.Pear.Light.A(.5f));
        c.Restore();
        using (var bars = Svg(Invariant($"M{x} {y - h / 2} V{y + h / 2} M{x - w / 2} {y} H{x + w / 2}"))) Line(c, bars, SKColors.White.A(.8f), 16);
        using (var frame = Block(x, y, w, h, 60)) Line(c, frame, SKColors.White.A(.85f), 22);
    }

    /// <summary>What hangs beside the window: each wall has its own.</summary>
    static void Furniture(SKCanvas c, Hue hue)
    {
        SKColor white = SKColors.White.A(.62f), tint = hue.Body.A(.2f), deep = hue.Lip.A(.22f);
        // Takes over the path and disposes it after filling, so hand it a fresh path and don't use
        // that path again.
        void Put(SKPath p, SKColor colour) { Fill(c, p, colour); p.Dispose(); }
        // The cases follow the order of walls. The fifth hue, index 4, lands in default, and so
        // does a hue that isn't in the array, for which IndexOf gives -1.
        switch (Array.IndexOf(walls, hue))
        {
            case 0: // pots on hooks, and a shelf with jars
                Put(Block(172, 756, 220, 16, 8), white);
                foreach (var (x, r) in new[] { (96f, 34f), (172f, 44f), (248f, 30f) })
                {
                    Put(Block(x, 790, 9, 62, 4), deep);
                    // Adding r to the centre puts the top of each pot at y 820 whatever its size,
                    // just where the hook ends at 821.
                    Put(Circle(x, 820 + r, r), tint);
                    Put(Circle(x, 820 + r, r * .66f), white);
                }
                Put(Block(908, 960, 230, 18, 9), white);
                foreach (var (x, h) in new[] { (836f, 92f), (908f, 118f), (980f, 76f) })
                {
                    // Half the height is taken off the centre, so jars of different heights share
                    // one bottom at y 950, on the shelf whose top is at 951. A jar of 118 reaches
                    // up to 832, where its lid is centred.
                    Put(Block(x, 950 - h / 2, 56, h, 18), tint);
                    Put(Block(x, 950 - h, 44, 18, 8), white);
                    Put(Block(x, 950 - h * .42f, 36, h * .3f, 8), white);
                }
                break;
            case 1: // pictures
                foreach (var (x, y, w, h) in new[] { (176f, 860f, 170f, 210f), (176f, 1040f, 120f, 96f), (902f, 818f, 190f, 140f), (902f, 984f, 140f, 140f) })
                {
                    Put(Block(x, y, w, h, 18), white);
                    // Being 30 smaller on the same centre, the tinted picture leaves a white frame
                    // of 15 on each side.
                    Put(Block(x, y, w - 30, h - 30, 8), tint);
                }
                Put(HeartPath(176, 866, 46), white);
                Put(StarPath(902, 984, 38), white);
                Put(Circle(902, 822, 34), white);
                break;
            case 2: // round mirrors and hanging plants
                foreach (int x in new[] { 168, 912 })
                {
                    Put(Block(x, 790, 6, 130, 3), white);
                    // Seven leaves fan out from -72 to 72 degrees around (x, 880). The pot is
                    // filled afterwards and hides the point where they meet.
                    for (int i = -3; i <= 3; i++) Put(Turned(Oval(x, 950, 17, 76), i * 24, x, 880), tint);
                    Put(Svg(Invariant($"M{x - 62} 850 H{x + 62} L{x + 42} 922 Q{x} 944 {x - 42} 922 Z")), white);
                }
                break;
            case 3: // moon, stars and a string of lamps
                using (var cord = Svg("M40 760 Q190 860 320 770 M760 770 Q900 860 1040 760")) Line(c, cord, white, 6);
                foreach (var (x, y) in new[] { (94f, 796f), (180f, 816f), (262f, 800f), (816f, 800f), (900f, 816f), (984f, 796f) })
                {
                    // The listed points lie close to the cord; moving the centre down by the
                    // radius of 20 makes each lamp hang from its point.
                    Put(Circle(x, y + 20, 20), white);
                    Put(Circle(x, y + 20, 12), Pal.Honey.Light.A(.7f));
                }
                foreach (var (x, y, r) in new[] { (130f, 960f, 34f), (236f, 1030f, 22f), (880f, 1020f, 24f), (960f, 930f, 36f) }) Put(StarPath(x, y, r), tint);
                break;
            default: // a clock and a high cupboard
                Put(Circle(172, 880, 96), white);
                Put(Circle(172, 880, 76), tint);
                using (var hands = Svg("M172 880 V828 M172 880 L208 900")) Line(c, hands, white, 11);
                Put(Block(908, 880, 210, 230, 22), white);
                // The knob moves 24 towards the cupboard's middle at 908, so the two doors, at 860
                // and 956, get theirs at 884 and 932.
                foreach (int x in new[] { 860, 956 }) { Put(Block(x, 880, 78, 190, 12), tint); Put(Circle(x + (x < 908 ? 24 : -24), 890, 8), white); }
                break;
        }
    }

    /// <summary>
    /// Draws one squared field as a sunken sheet with a rounded rim. The rim is painted last, after
    /// the clip is lifted, so that it lies over the ends of the lines.
    /// </summary>
    static void Squared(SKCanvas c, SKRect r)
    {
        const float step = 56;
        using var area = Round(r, 46);
        Well(c, area, Pal.Mix(Pal.Sky.Light, SKColors.White, .35f), 9);
        c.Save();
        c.ClipPath(area, SKClipOperation.Intersect, true);
        // Lines start one step in from the left and stop short of the right edge: a width of 280
        // gets them at 56, 112, 168 and 224. When the width is no multiple of 56, the last column
        // is narrower. Rows work alike.
        for (float x = r.Left + step; x < r.Right; x += step) { using var v = Svg(Invariant($"M{x} {r.Top} V{r.Bottom}")); Line(c, v, Pal.Sky.Body.A(.16f), 4); }
        for (float y = r.Top + step; y < r.Bottom; y += step) { using var h = Svg(Invariant($"M{r.Left} {y} H{r.Right}")); Line(c, h, Pal.Sky.Body.A(.16f), 4); }
        c.Restore();
        Bevel(c, area, 8, Pal.Sky.Lip.A(.35f), SKColors.White.A(.6f));
    }

    // ------------------------------------------------------------------ scenery

    public static Picture Plank(float w, float h, float turn) =>
        new(Invariant($"plank {w:0} {h:0} {turn:0.#}"), Box(0, 0, turn == 0 ? w : MathF.Max(w, h), turn == 0 ? h + (Brackets(w, h) ? 130 : 0) : MathF.Max(w, h)), c =>
        {
            // Only level planks get brackets, and the picture's box must agree: it grows by 130
            // around the centre, so 65 below the plank, and the legs reach down 62. Each leg
            // stands 70 in from an end; the width limit of 230 keeps the two from touching.
            if (turn == 0 && Brackets(w, h))
                foreach (int d in new[] { -1, 1 })
                {
                    float x = d * (w / 2 - 70);
                    using var leg = Poly(8, (x - 36, h / 2 + 12), (x + 36, h / 2 + 12), (x, h / 2 + 62));
                    Wood(c, leg, 8, 22);
                }
            // Outline and wood get the same -turn, so change both together. Planks thinner than
            // about 57 use .42 of their height as corner radius, since 24 would be too round for
            // them: a height of 20 gives 8.4.
            using var p = Turned(Block(0, 0, w, h, MathF.Min(24, h * .42f)), -turn, 0, 0);
            Wood(c, p, 15, 22, -turn);
        });
    /// <summary>Of brass: lines hang on it.</summary>
    public static readonly Picture Nail = new("smash nail", Box(0, 0, 52, 52), c => Ball(c, 0, 0, 22, Pal.Honey, false));

    /// <summary>Only thick ones hang by themselves; the others lie on something.</summary>
    static bool Brackets(float w, float h) => w > 230 && h > 52;

    /// <summary>A pile of toy blocks, glued together: it stands for good.</summary>
    public static Picture Post(float w, float h) => new(Invariant($"post {w:0} {h:0}"), Box(0, 0, w, h), c =>
    {
        // Picks the count that makes the blocks nearest to square, with at least one for a post
        // wider than it is high. With w 60 and h 200 the ratio 3.33 gives 3 blocks of about 66.7
        // each.
        int n = Math.Max(1, (int)MathF.Round(h / w));
        float step = h / n;
        // Goes from the bottom block up, so each upper one is painted over the one it stands on.
        // Neighbours differ by one in the remainder and so never share a colour: h 200 gives
        // Guava, Blueberry, Lagoon from the bottom.
        for (int i = n - 1; i >= 0; i--) Cube(c, 0, -h / 2 + step * (i + .5f), w, step, ((i + (int)h) % 3) switch { 0 => Pal.Blueberry, 1 => Pal.Guava, _ => Pal.Lagoon });
    });

    /// <summary>
    /// Corners, thickness and dent are taken from the shorter side, so a block that isn't quite
    /// square keeps even proportions. A 60 by 60 block gets a dent of 32.4 by 31.2.
    /// </summary>
    static void Cube(SKCanvas c, float x, float y, float w, float h, Hue hue)
    {
        float s = MathF.Min(w, h);
        using var box = Block(x, y, w, h, s * .22f);
        Toy(c, box, hue, s * .1f);
        using var dent = Block(x, y, w - s * .46f, h - s * .48f, s * .13f);
        Well(c, dent, Pal.Mix(hue.Body, hue.Lip, .45f), 5);
    }

    // ------------------------------------------------------------------ machines

    public static readonly Picture Weight = new("weight", Box(0, 0, 2 * SmashField.Weight * U, 2 * SmashField.Weight * U), c =>
    {
        // The box is twice this radius, so the ball fills it from edge to edge.
        float r = SmashField.Weight * U;
        Ball(c, 0, 0, r, Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .4f) }, false);
        Star(c, 0, 4, r * .46f);
    });

    public static readonly Picture Thorns = new("thorns", Box(0, 0, 2.5f * SmashField.Thorns * U, 2.5f * SmashField.Thorns * U), c =>
    {
        float r = SmashField.Thorns * U;
        // Ten thorns, 36 degrees apart and 30 wide at the foot, leave gaps of 6. Their feet at .86
        // r are covered by the ball of .94 r painted afterwards, and the tips at 1.2 r stay inside
        // the box, which reaches 1.25 r.
        for (int i = 0; i < 10; i++)
        {
            var (tip, left, right) = (At(0, 0, r * 1.2f, i * 36), At(0, 0, r * .86f, i * 36 - 15), At(0, 0, r * .86f, i * 36 + 15));
            using var thorn = Poly(4, tip, left, right);
            Toy(c, thorn, Pal.Steel, 3, 0, false);
        }
        Ball(c, 0, 0, r * .94f, Pal.Cherry, false);
        Doodle.Face(c, 0, r * .06f, r * .74f, Feeling.Cheeky);
    });

    public static readonly Picture Bomb = new("bomb", Box(10, -20, 190, 200), c =>
    {
        float r = SmashField.Bomb * U;
        using var neck = Turned(Block(r * .5f, -r * .86f, r * .5f, r * .34f, 8), 32, r * .5f, -r * .86f);
        Ball(c, 0, 0, r, Pal.Ink, false);
        Toy(c, neck, Pal.Steel, 5, 0, false);
        // The curve is relative to its start and ends at (1.2 r, -1.3 r). Fuse names a point just
        // beyond that end in world units with y upward, so the two must be changed together.
        using var fuse = Tube(Svg(Invariant($"M{r * .6f} {-r} q{r * .2f} {-r * .4f} {r * .6f} {-r * .3f}")), 11);
        Toy(c, fuse, Pal.Wood, 3, 0, false);
    });
    /// <summary>Where its fuse ends, in the world.</summary>
    public static readonly Vector2 Fuse = new(SmashField.Bomb * 1.28f, SmashField.Bomb * 1.34f);
    public static readonly Picture Spark = new("fuse star", Box(0, 0, 60, 60), c => Star(c, 0, 0, 24));

    /// <summary>White disc, orange ring, smoke: what is left of a bomb while it grows.</summary>
    public static Picture Blast(int ring) => new($"blast {ring}", Box(0, 0, 320, 320), c =>
    {
        // Ring 0 and ring 1 return early; any other number falls through to the smoke.
        if (ring == 0) { Doodle.Bump(c, 0, 0, 150, Pal.Honey, 8); return; }
        if (ring == 1) { using var disc = Circle(0, 0, 130); Toy(c, disc, Pal.Tangerine, 6, 0, false); using var core = Circle(0, 0, 84); Fill(c, core, Pal.Honey.Light, 20); return; }
        // Pairs of angle and radius, uneven on purpose of shape: neighbouring puffs overlap into a
        // closed ring, while the middle stays open because the largest radius, 56, is less than
        // the distance of 96.
        foreach (var (a, r) in new[] { (0f, 52f), (52f, 44f), (105f, 56f), (160f, 42f), (208f, 54f), (262f, 46f), (312f, 50f) })
        {
            var p = At(0, 0, 96, a);
            using var puff = Circle(p.X, p.Y, r);
            Fill(c, puff, Pal.Cream.Lip.A(.6f), 10);
        }
    });

    /// <summary>
    /// The drawing repeats after 72 degrees: ten teeth match again every 36, but the five spots
    /// only every 72. A change to either count needs a new value for same.
    /// </summary>
    public static Turning Gear(float r) => new(Invariant($"gear {r:0}"), Box(0, 0, 2 * r + 8, 2 * r + 8), (c, turn) =>
    {
        const int n = 10;
        // Walks the outline tooth by tooth, four corners each, so the points stay in order round
        // the wheel. Tooth 1 at turn 0 has corners at 24, 28, 44 and 48 degrees, the outer two at
        // .8 r and the inner two at r.
        using var teeth = Poly(3, [.. from i in Enumerable.Range(0, n)
                                      from t in new[] { (Far: .8f, Off: -12f), (1, -8), (1, 8), (.8f, 12) }
                                      select At(0, 0, r * t.Far, i * 360f / n + t.Off + turn)]);
        Toy(c, teeth, Pal.Tangerine, 12);
        using var well = Circle(0, 0, r * .5f);
        Well(c, well, Pal.Tangerine.Lip, 7);
        for (int i = 0; i < 5; i++)
        {
            var p = At(0, 0, r * .3f, i * 72 - 90 + turn);
            using var spot = Circle(p.X, p.Y, r * .1f);
            Toy(c, spot, Pal.Honey, 3, 0, false);
        }
    }, same: 72);

    public static Picture Lift(float w, float h) => new(Invariant($"lift {w:0} {h:0}"), Box(0, 0, w, h), c =>
    {
        using var p = Block(0, 0, w, h, h * .4f);
        Toy(c, p, Pal.Fern, 14);
    });

    /// <summary>A sign that lights up while the lift goes that way; it points up.</summary>
    public static Picture Arrow(bool lit) => new($"arrow {lit}", Box(0, 0, 44, 32), c =>
    {
        // The tip has a negative y, which is up on the canvas. Unlit, the sign takes a shade of
        // the same Fern as the lift.
        using var p = Poly(5, (0, -13), (19, 12), (-19, 12));
        Fill(c, p, lit ? SKColors.White : Pal.Fern.Lip);
    }) { Margin = 4 };

    /// <summary>The seat; 0,0 is the nail on which it hangs.</summary>
    public static Picture Swing(float w, float rope) => new(Invariant($"swing {w:0} {rope:0}"), new(-w / 2, -20, w / 2, rope + 40), c =>
    {
        // Both cords start at the nail and end 22 inside the seat's ends: a seat of 200 is held at
        // -78 and 78. Seat and nail are painted later and cover the cord ends.
        foreach (int d in new[] { -1, 1 }) { using var cord = Tube(Svg(Invariant($"M0 0 L{d * (w / 2 - 22)} {rope}")), 13); Toy(c, cord, Pal.Wood, 4); }
        using var seat = Block(0, rope, w, 44, 20);
        Wood(c, seat, 13, 18);
        using var nail = Circle(0, 0, 17);
        Toy(c, nail, Pal.Steel, 5);
    });

    /// <summary>A rope with the knot that asks for a tap.</summary>
    public static Picture Rope(float length) => new(Invariant($"rope {length:0}"), new(-20, -length, 20, 0), c =>
    {
        // 0,0 is the lower end, so a longer rope grows upward and its end stays in place.
        using var cord = Tube(Svg(Invariant($"M0 {-length} V0")), 14);
        Toy(c, cord, Pal.Wood, 4);
    });
    public static readonly Picture Knot = new("knot", Box(0, 0, 96, 96), c =>
    {
        using var disc = Circle(0, 0, 42);
        Toy(c, disc, Pal.Honey, 9);
        foreach (int d in new[] { -1, 1 })
        {
            // Two crossed strokes, each with a ring at its lower end, form a pair of scissors. The
            // ring's x has the same sign as the lower end of its own blade.
            using var blade = Svg(Invariant($"M{-d * 12} 14 L{d * 13} -20"));
            Line(c, blade, Pal.Honey.Shadow, 8);
            using var eye = Circle(-d * 14, 18, 7);
            Line(c, eye, Pal.Honey.Shadow, 6);
        }
    });

    // ------------------------------------------------------------------ the good ones

    const float G = 80;
    /// <summary>How high above its middle its cap sits, in the world.</summary>
    public const float Cap = .72f * G / U;

    public static Picture Good(Feeling f, bool arms) => new($"good {f} {arms}", Box(0, 10, 2.9f * G, 2.4f * G), c =>
    {
        const float r = G;
        foreach (int d in new[] { -1, 1 })
        {
            // With arms raised the hand ends at -.5 r, otherwise at .5 r. It reaches 1.44 r
            // sideways with its thickness, just inside the box's 1.45 r. Arms and feet come before
            // the body, which hides where they join.
            using var arm = Tube(Svg(Invariant($"M{d * r * .8f} {r * .1f} Q{d * r * 1.3f} {(arms ? 0 : r * .2f)} {d * r * 1.3f} {(arms ? -r * .5f : r * .5f)}")), r * .28f);
            Toy(c, arm, Pal.Honey, 6, 0, false);
            using var foot = Oval(d * r * .42f, r * .98f, r * .32f, r * .18f);
            Toy(c, foot, Pal.Tangerine, 6);
        }
        Doodle.Friend(c, 0, 0, r, Pal.Honey, f, shadow: false);
    });

    public static readonly Picture CapPicture = new("cap", new(-.9f * G, -.8f * G, .9f * G, .3f * G), c =>
    {
        // The shape is written in the figure's coordinates and moved down by y, 57.6, so the
        // picture's 0,0 is the point that lies Cap above the figure's middle. Without this shift
        // the cap would float too high when placed there.
        const float r = G, y = Cap * U;
        using var cap = Svg(Invariant($"M{-r * .86f} {y - r * .52f} Q{-r * .7f} {y - r * 1.3f} 0 {y - r * 1.28f} Q{r * .7f} {y - r * 1.3f} {r * .86f} {y - r * .52f} Q0 {y - r * .86f} {-r * .86f} {y - r * .52f} Z"));
        Toy(c, cap, Pal.Sky, 7, 0, false);
        using var bob = Circle(0, y - r * 1.28f, r * .17f);
        Toy(c, bob, Pal.Cream, 5, 0, false);
    });

    /// <summary>What it feels; 0,0 is the point of the bubble's tail.</summary>
    public static readonly Picture Bubble = new("bubble", new(-62, -128, 62, 0), c =>
    {
        // The tail's base at -36 lies 10 inside the bubble's lower edge at -26, so the two shapes
        // overlap and join without a gap.
        using var say = Doodle.Join([Round(new(-58, -122, 58, -26), 36), Poly(5, (-24, -36), (18, -36), (-4, -2))]);
        Toy(c, say, Pal.Cream, 7);
        Heart(c, 0, -76, 29);
    });

    public static readonly Picture GoodPiece = new("good piece", Box(0, 0, 60, 60), c => { using var p = Ngon(0, 0, 28, 3, 8); Toy(c, p, Pal.Honey, 6, 0, false); });

    // ------------------------------------------------------------------ the hub's card

    /// <summary>The drawn weight is about to land on a melon.</summary>
    public static void Card(SKCanvas c)
    {
        // The handle is painted before the body, which hides its lower part, and the star and
        // gleam go on top.
        Doodle.Floor(c, Pal.Honey, 80);
        Doodle.Speed(c, 0, -72, -90, 60, 118, 4, .95f);
        using var body = Poly(8, (-52, -60), (52, -60), (72, -8), (-72, -8));
        using var handle = Tube(Circle(0, -74, 15), 14);
        Toy(c, handle, Iron, 6);
        Toy(c, body, Iron, 8);
        using (var gleam = Svg("M-42 -51 H16")) Line(c, gleam, Pal.Steel.Body.A(.8f), 5);
        Star(c, 0, -31, 19);
        c.Save();
        c.Translate(0, 55);
        // Shrinks the fruit around (0, 55), so its size of 96 becomes about 42. Restore must
        // follow before the drops of sweat, whose places are in the card's own units.
        c.Scale(.44f);
        FruitArt.Draw(c, FruitArt.All[0], 96, Feeling.Gasp, 0, -1);
        c.Restore();
        foreach (int d in new[] { -1, 1 }) Doodle.Sweat(c, d * 62, 30, 9);
    }
}
