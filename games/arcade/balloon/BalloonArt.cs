/*
 * Draws what the balloon game shows and gives pieces their colliders. Most pictures hold a name, a
 * box and a drawing callback around their own origin, in stage units with y down. Dress joins
 * picture and physics: small shapes share the turning pictures built once in looks, while bars and
 * wheels get a piece drawn for their length. A balloon's parts are drawn in a frame where its half
 * width is 100; InBalloon scales that frame for play, where BalloonLook moves body, face and cord
 * apart, and DrawBalloon puts them together for the whole picture and the card.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Balloon;

/// <summary>Pictures of balloon, shield, sky and obstacles, in stage units.</summary>
static class BalloonArt
{
    /// <summary>
    /// Stage units, 100 to a world unit, so Dress divides by 100 for its colliders. Half serves
    /// both the square's half side and the disc's radius.
    /// </summary>
    const float Half = 65, BarLong = 400, WheelLong = 480, BarThick = 78, ShieldRadius = 172, BalloonHalf = 130;
    /// <summary>
    /// The index is also the kind that Ears and Nose choose by, so a change of order would give a
    /// hue another animal's parts. Only 0 to 4 are valid.
    /// </summary>
    static readonly Hue[] skins = [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Pear, Pal.Grape];
    public static Hue HueOf(int skin) => skins[skin];

    // ------------------------------------------------------------------ obstacles

    static readonly Dictionary<(Shape, string), Turning> looks = Looks();

    /// <summary>
    /// Five hues times three shapes give fifteen entries. A small piece in a sixth hue needs that
    /// hue added here, or the lookup in Dress throws.
    /// </summary>
    static Dictionary<(Shape, string), Turning> Looks()
    {
        Dictionary<(Shape, string), Turning> all = [];
        // A square looks the same after 90 degrees and a triangle after 120, which is what same
        // passes on. The disc has a step as large as its whole turn, since turning does not change
        // its outline.
        foreach (var hue in new[] { Pal.Blueberry, Pal.Lagoon, Pal.Fern, Pal.Tangerine, Pal.Grape })
            foreach (var (shape, path, same) in new[] { (Shape.Square, Block(0, 0, 2 * Half, 2 * Half, 36), 90f),
                (Shape.Triangle, Ngon(0, 0, 74, 3, 15), 120f), (Shape.Disc, Circle(0, 0, Half), 360f) })
                all[(shape, hue.Name)] = Turning.Toy($"{shape} {hue.Name}", path, hue, 16, step: shape == Shape.Disc ? 360 : 5, same: same);
        return all;
    }

    /// <summary>Gives a piece its shape, for the eye and for the physics.</summary>
    public static void Dress(SceneObject o, Piece piece)
    {
        // Colliders are in world units and slightly smaller than most of the drawn outlines: the
        // square is 1.28 wide against 130 stage units.
        switch (piece.Shape)
        {
            case Shape.Square: o.Add<BoxCollider>(b => b.Size = new(1.28f)); break;
            case Shape.Triangle:
                // Corners lie .7 from the middle with y up: 90 degrees gives (0, .7), the other
                // two about (-.61, -.35) and (.61, -.35). The picture's corners reach for 74 stage
                // units but are rounded.
                o.Add<PolygonCollider>(p => p.Outline = [.. new[] { 90, 210, 330 }.Select(a => .7f * new Vector2(MathF.Cos(a * MathF.PI / 180), MathF.Sin(a * MathF.PI / 180)))]);
                break;
            case Shape.Disc: o.Add<CircleCollider>(c => c.Radius = Half / 100); break;
            default:
                // A bar's collider is 400 / 100 - .1 = 3.9 long and a wheel's 4.7, both .78 thick;
                // the .1 makes up for the round ends.
                float length = piece.Shape == Shape.Bar ? BarLong : WheelLong;
                o.Add<BoxCollider>(b => b.Size = new(length / 100 - .1f, BarThick / 100));
                o.AddStaged(s => s.Add<ToyPiece>(p => (p.Shape, p.Hue, p.Lip, p.Marks) = (Block(0, 0, length, BarThick, 39), piece.Hue, 16, Pin)));
                return;
        }
        // Square, triangle and disc alone come here; the long shapes have returned with their own
        // drawing.
        o.AddStaged(s => s.ShowTurning(looks[(piece.Shape, piece.Hue.Name)]));
    }

    /// <summary>
    /// Marks the middle of a bar or wheel, drawn on top of it.
    /// </summary>
    static void Pin(SKCanvas c)
    {
        using var pin = Circle(0, 0, 24);
        Toy(c, pin, Pal.Cream, 6, 0, false);
    }

    /// <summary>
    /// The barrel points right and the wheel is drawn last, over it. The box reaches further right
    /// and down than left and up, to hold the mouth and the wheel.
    /// </summary>
    public static readonly Picture Cannon = new("cannon", new(-110, -110, 130, 130), c =>
    {
        using var barrel = Block(16, 0, 150, 96, 30);
        Toy(c, barrel, Pal.Ink, 14);
        using var mouth = Block(84, 0, 34, 118, 14);
        Toy(c, mouth, Pal.Honey, 12, 0, false);
        using var wheel = Circle(-30, 40, 44);
        Toy(c, wheel, Pal.Wood, 9, 0, false);
    });

    public static readonly Picture Ruby = new("ruby", Box(0, 0, 240, 240), c =>
    {
        const float r = 56;
        using (var glow = Circle(0, 0, r * 1.3f)) Fill(c, glow, SKColors.White.A(.6f), r);
        // Corners are given as parts of r, so P(1, -.18f) is (56, -10.08).
        static (float, float) P(float a, float b) => (a * r, b * r);
        using var body = Poly(r * .1f, P(-.56f, -.74f), P(.56f, -.74f), P(1, -.18f), P(0, .96f), P(-1, -.18f));
        Line(c, body, SKColors.White, 12);
        Toy(c, body, Pal.Guava, r * .14f, 0, false);
        c.Save();
        // The facets have nearly sharp corners of their own; without the clip they would stick out
        // past the body's rounded ones.
        c.ClipPath(body, SKClipOperation.Intersect, true);
        using (var top = Poly(1, P(-.56f, -.74f), P(.56f, -.74f), P(.42f, -.18f), P(-.42f, -.18f))) Fill(c, top, SKColors.White.A(.6f));
        using (var left = Poly(1, P(-1, -.18f), P(-.42f, -.18f), P(0, .96f))) Fill(c, left, SKColors.White.A(.25f));
        using (var right = Poly(1, P(1, -.18f), P(.42f, -.18f), P(0, .96f))) Fill(c, right, Pal.Guava.Lip.A(.55f));
        c.Restore();
        Signs.Spark(c, r * .7f, -r * .8f, r * .45f, SKColors.White);
    });

    /// <summary>
    /// The counter in BalloonScene draws with this. It leaves out the facets and glow of Ruby, and
    /// the white line goes first so that the body covers its inner half.
    /// </summary>
    public static void RubySign(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var body = Poly(r * .1f, (x - r * .56f, y - r * .7f), (x + r * .56f, y - r * .7f), (x + r, y - r * .15f), (x, y + r * .9f), (x - r, y - r * .15f));
        Line(c, body, SKColors.White, 7);
        Toy(c, body, Pal.Guava, r * .14f, 0, false);
    }

    // ------------------------------------------------------------------ shield

    public static readonly Picture Shield = new("shield", Box(0, 0, 460, 460), c => DrawShield(c, 0, 0, ShieldRadius));

    /// <summary>
    /// Place and radius are free so that Card can draw a smaller shield, but the widths of rim and
    /// lights stay fixed and look heavier at a small r.
    /// </summary>
    static void DrawShield(SKCanvas c, float x, float y, float r)
    {
        using var disc = Circle(x, y, r);
        Fill(c, disc, SKColors.White.A(.24f));
        // Nearly clear up to .62 of the radius, about 107 of 172, then quickly denser towards the
        // rim, so the balloon inside stays visible.
        using (var shader = SKShader.CreateRadialGradient(new(x, y), r, [SKColors.White.A(0), SKColors.White.A(.12f), Pal.Mix(Pal.Sky.Light, SKColors.White, .5f).A(.75f)],
            [0, .62f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = shader }) c.DrawPath(disc, paint);
        using var rim = Tube(disc, 20);
        Toy(c, rim, Pal.Sky, 7);
        foreach (var (size, from, sweep, alpha, width) in new[] { (1.56f, 196, 58, .95f, 17), (1.56f, 268, 5, .95f, 17), (1.6f, 20, 50, .6f, 10) })
        {
            using var light = Build(b => b.AddArc(Box(x, y, r * size, r * size), from, sweep));
            Line(c, light, SKColors.White.A(alpha), width);
        }
    }

    /// <summary>White light on the rim, where something has hit it.</summary>
    public static void Flare(SKCanvas c, float degrees, float strength)
    {
        // The arc spans 38 degrees with the hit in its middle: 90 gives 71 to 109. Skia counts
        // clockwise from the right with y down, so 90 is the bottom.
        using var flare = Build(b => b.AddArc(Box(0, 0, ShieldRadius * 2, ShieldRadius * 2), degrees - 19, 38));
        Line(c, flare, SKColors.White.A(.6f * strength), 44);
        Line(c, flare, SKColors.White.A(strength), 22);
    }

    /// <summary>The blink of a hit; it lies under the pieces.</summary>
    public static readonly Picture Star = new("balloon star", Box(0, 0, 400, 400), c => Flourish.Flash(c, 0, 0, 150, Pal.Honey.Body, 11, 5));

    // ------------------------------------------------------------------ balloon

    /// <summary>A whole balloon; in play it comes in parts, since its face and its cord move.</summary>
    public static Picture Balloon(int skin) => new($"balloon {skin}", new(-200, -230, 200, 440), c => DrawBalloon(c, 0, 0, BalloonHalf, skin, Mood.Happy));
    /// <summary>
    /// BalloonLook asks for body and face at each step, so their names carry whatever changes the
    /// drawing: the skin, and for the face also mood and blink.
    /// </summary>
    public static Picture Body(int skin) => new($"balloon body {skin}", new(-200, -230, 200, 210), c => InBalloon(c, () => DrawBody(c, skin)));
    public static Picture Face(int skin, Mood mood, bool blink) => new($"balloon face {skin} {mood} {blink}", Box(0, 0, 280, 240), c => InBalloon(c, () => DrawFace(c, skin, mood, blink)));
    /// <summary>Where the cord is tied, below the balloon's middle.</summary>
    public const float Knot = 132 * BalloonHalf / 100;
    /// <summary>Hangs from its upper end.</summary>
    public static readonly Picture Cord = new("balloon cord", new(-50, -20, 50, 250), c => InBalloon(c, () => { c.Translate(0, -132); DrawCord(c); }));

    /// <summary>
    /// Scales by 1.3 in play. Cord moves up by 132 inside this frame, which brings its tied end to
    /// the origin; Knot is the same 132 scaled, 171.6, and must change with it.
    /// </summary>
    static void InBalloon(SKCanvas c, Action draw)
    {
        c.Save();
        c.Scale(BalloonHalf / 100);
        draw();
        c.Restore();
    }

    /// <summary>
    /// Spans -100 to 100 across and about -104 to 118 down. Each call makes a new path that the
    /// caller must dispose.
    /// </summary>
    static SKPath Skin() => Svg("M0 118 C-58 108 -100 52 -100 -6 A100 98 0 0 1 100 -6 C100 52 58 108 0 118 Z");

    /// <summary>
    /// Scaling comes last of the three, so x and y stay in the caller's units and sway turns the
    /// balloon about its own middle.
    /// </summary>
    static void DrawBalloon(SKCanvas c, float x, float y, float half, int kind, Mood mood, float sway = 0)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(sway);
        c.Scale(half / 100);
        DrawCord(c);
        DrawBody(c, kind);
        DrawFace(c, kind, mood);
        c.Restore();
    }

    static void DrawCord(SKCanvas c)
    {
        using var cord = Svg("M0 132 C26 168 -24 196 4 232 S-10 282 6 300");
        Line(c, cord, Pal.Grape.Shadow.A(.3f), 13);
        Line(c, cord, SKColors.White, 7);
    }

    /// <summary>
    /// Knot and ears go before the skin, which hides their inner ends; the lights must follow it.
    /// kind picks both hue and animal parts.
    /// </summary>
    static void DrawBody(SKCanvas c, int kind)
    {
        var hue = skins[kind];
        using (var knot = Poly(6, (0, 108), (24, 142), (-24, 142))) Toy(c, knot, hue, 6, 0, false);
        Ears(c, kind, hue);
        using var skin = Skin();
        Shadow(c, skin, 26, 30, Pal.Grape.Shadow.A(.35f));
        // The light's centre sits up and to the left, and the body colour stands at two stops to
        // keep a flat band between highlight and dark edge.
        using (var shader = SKShader.CreateRadialGradient(new(-30, -50), 178, [hue.Light, hue.Body, hue.Body, hue.Lip], [0, .36f, .68f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = shader }) c.DrawPath(skin, paint);
        Bevel(c, skin, 8, SKColors.White.A(.45f), hue.Light.A(.5f));
        using (var window = Turned(Oval(-52, -56, 26, 14), -40, -52, -56)) Fill(c, window, SKColors.White.A(.92f));
        using (var dot = Circle(-78, -26, 6)) Fill(c, dot, SKColors.White.A(.9f));
    }

    static void DrawFace(SKCanvas c, int kind, Mood mood, bool blink = false)
    {
        // Kit is named because this class has a Face of its own, which would hide the imported
        // one.
        Kit.Face(c, 0, 12, 84, mood, blink: blink);
        Nose(c, kind);
    }

    /// <summary>Behind the skin: tuft of the chick, tail of the whale, eyes of the frog, ears of the cat.</summary>
    static void Ears(SKCanvas c, int kind, Hue hue)
    {
        // Takes over the path and disposes it after drawing.
        void Part(SKPath path, Hue h) { using (path) Toy(c, path, h, 6, 0, false); }
        switch (kind)
        {
            case 1: foreach (int turn in new[] { -28, 0, 28 }) Part(Turned(Oval(0, -116, 11, 28), turn, 0, -92), Pal.Tangerine); break;
            case 2: foreach (int side in new[] { -1, 1 }) Part(Turned(Oval(side * 24, -118, 30, 15), side * -28, side * 24, -118), hue); break;
            case 3:
                foreach (int side in new[] { -1, 1 })
                {
                    // The skin drawn later covers these eyes below about y = -91, so they peep
                    // over the balloon's edge.
                    Part(Circle(side * 50, -88, 32), hue);
                    using var white = Circle(side * 50, -94, 17);
                    Fill(c, white, SKColors.White);
                    using var eye = Circle(side * 50, -92, 9);
                    Fill(c, eye, Pal.Ink.Lip);
                }
                break;
            case 4: foreach (int side in new[] { -1, 1 }) Part(Poly(10, (side * 90, -46), (side * 80, -128), (side * 22, -88)), hue); break;
        }
    }

    /// <summary>
    /// Drawn over the face: a beak for kind 1, whiskers for kind 4, nothing for the others.
    /// </summary>
    static void Nose(SKCanvas c, int kind)
    {
        if (kind == 1) { using var beak = Poly(5, (-15, 18), (15, 18), (0, 38)); Toy(c, beak, Pal.Tangerine, 4, 0, false); }
        if (kind != 4) return;
        using var whiskers = Svg("M-92 30 L-62 34 M-92 50 L-62 46 M92 30 L62 34 M92 50 L62 46");
        Line(c, whiskers, SKColors.White.A(.85f), 5);
    }

    public static Picture Shred(int skin) => new($"shred {skin}", Box(0, 0, 130, 110), c =>
    {
        using var p = Svg("M-44 -20 Q0 -42 42 -14 Q30 24 -6 30 Q-20 8 -44 -20 Z");
        Toy(c, p, skins[skin], 6);
    });

    public static Picture FallingFace(int skin) => new($"falling face {skin}", Box(0, 0, 200, 200), c =>
    {
        using var p = Circle(0, 0, 74);
        Toy(c, p, skins[skin], 8);
        Kit.Face(c, 0, 4, 60, Mood.Wow);
    });

    /// <summary>The shield knocks a block away before it reaches the balloon.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, -5, .42f, () =>
    {
        void Piece(SKPath path, Hue hue, float turn)
        {
            var m = path.Bounds;
            using var p = Turned(path, turn, m.MidX, m.MidY);
            Toy(c, p, hue, 16);
        }
        // Order makes the scene: the flash lies under the green block that was hit, and the shield
        // goes last, over balloon and blocks.
        DrawBalloon(c, -70, 44, 124, 0, Mood.Wow, -5);
        Piece(Ngon(-290, -110, 74, 3, 18), Pal.Grape, 20);
        Piece(Block(300, 96, 96, 96, 28), Pal.Tangerine, 30);
        Flourish.Flash(c, 182, -136, 100, Pal.Honey.Body, 11, 5);
        Piece(Block(216, -158, 104, 104, 30), Pal.Fern, 24);
        DrawShield(c, 96, -66, 100);
    });
}
