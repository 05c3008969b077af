/*
 * Draws the pictures of the pin level on a canvas that the caller gives: pins, bombs, paper, the
 * block, the jar with its scale and key, and a small card scene. Only colours are kept between
 * calls, and the methods paint from back to front, so the order of their steps hides joints and
 * ends. Jar, scale and block use stage coordinates, while pin, paper, key and card lie around
 * their own zero. JarView stacks scale, jar back, key and jar front as separate pictures, which
 * puts the key inside the glass.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Rescue.Pins;

/// <summary>Pins, bombs and the jar with its key.</summary>
static class PinArt
{
    /// <summary>Steel pin from its tip (x, y) to its ring; angle = the way it is pulled.</summary>
    public static void Needle(SKCanvas c, float x, float y, float length, float angle, Hue ring)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(angle);
        using var rod = Round(new(0, -14, length + 6, 14), 14);
        // The 44 must equal the distance that PinRod.Ring adds to the length: PlayerInput and the
        // hint hand aim there, not at the picture.
        using var eye = Tube(Circle(length + 44, 0, 34), 20);
        using var collar = Kit.Block(length, 0, 26, 42, 9);
        // As one path the see-through shadow is filled once; rod and eye filled apart would be
        // darker where they overlap.
        using var all = rod.Op(eye, SKPathOp.Union)!;
        c.Save();
        // Turned back first, so that the shadow falls 13 down the screen at any angle. With a pin
        // at 90 degrees, a plain shift along its own axes would throw it 13 to the left.
        c.RotateDegrees(-angle);
        c.Translate(0, 13);
        c.RotateDegrees(angle);
        Fill(c, all, Pal.Ink.Shadow.A(.45f), 14);
        c.Restore();
        Line(c, rod, Pal.Steel.Shadow, 5);
        using (var sh = SKShader.CreateLinearGradient(new(0, -14), new(0, 14), [Pal.Steel.Body, SKColors.White, Pal.Steel.Body, Pal.Steel.Lip, Pal.Steel.Shadow],
            [0, .25f, .45f, .8f, 1], SKShaderTileMode.Clamp)) using (var q = new SKPaint { IsAntialias = true, Shader = sh }) c.DrawPath(rod, q);
        Line(c, eye, ring.Shadow, 5);
        Toy(c, eye, ring, 5, 0, false);
        Toy(c, collar, ring, 4, 0, false);
        using var g = Build(b => b.AddArc(Box(length + 44, 0, 70, 70), 195, 60));
        Line(c, g, SKColors.White.A(.8f), 6);
        c.Restore();
    }

    public static void Bomb(SKCanvas c, float x, float y, float r, Mood mood = Mood.Sleepy)
    {
        // Invariant keeps a decimal comma out of the path data. The fuse starts about .89 r from
        // the middle, so the ball painted later covers its lower end.
        using var fuse = Svg(Invariant($"M{x + r * .4f} {y - r * .8f} q{r * .2f} {-r * .6f} {r * .62f} {-r * .42f}"));
        Line(c, fuse, Pal.Wood.Shadow, 13);
        Line(c, fuse, Pal.Wood.Light, 7);
        using var rim = Circle(x, y, r + 4);
        Fill(c, rim, Pal.Ink.Light);
        Ball(c, x, y, r, Pal.Ink, false);
        Face(c, x, y + 5, r * .82f, mood, SKColors.White);
    }

    /// <summary>A sheet of squared paper, held by a strip of tape at each end; its upper side lies 11 above 0.</summary>
    public static void Paper(SKCanvas c, float length)
    {
        using var sheet = Round(new(-6, -11, length + 6, 11), 5);
        Toy(c, sheet, Pal.Cream, 5);
        // A length of 100 gets lines at 16, 42, 68 and 94.
        for (float x = 16; x < length; x += 26)
        {
            using var square = Svg(Invariant($"M{x} -9 V9"));
            Line(c, square, Pal.Sky.Body.A(.5f), 4);
        }
        foreach (float x in new[] { 2, length - 2 })
        {
            using var tape = Turned(Kit.Block(x, 0, 22, 42, 5), 12, x, 0);
            Toy(c, tape, Pal.Honey, 3, 0, false);
        }
    }

    /// <summary>
    /// A new path for each call, which the caller disposes. Back and front share it, so their edges
    /// meet.
    /// </summary>
    public static SKPath Jar() => Svg("M200 1300 L504 1300 Q510 1340 500 1390 L500 1524 Q500 1566 458 1566 L246 1566 Q204 1566 204 1524 L204 1390 Q194 1340 200 1300 Z");

    public static readonly Hue Rim = Pal.Sky with { Body = Pal.Sky.Light, Light = SKColors.White, Lip = Pal.Sky.Body };

    public static void Scale(SKCanvas c)
    {
        using (var post = Kit.Block(352, 1590, 70, 60, 12)) Toy(c, post, Pal.Steel, 4, 0, false);
        using (var foot = Kit.Block(352, 1618, 290, 84, 30)) Toy(c, foot, Pal.Blueberry, 12);
        using var slot = Kit.Block(352, 1624, 190, 58, 22);
        Well(c, slot, Pal.Blueberry.Shadow, 6);
    }

    public static void JarBack(SKCanvas c)
    {
        using (var plate = Kit.Block(352, 1570, 334, 26, 13)) Toy(c, plate, Pal.Steel, 6);
        using var jar = Jar();
        Fill(c, jar, SKColors.White.A(.6f));
        // The upper half of the ellipse is the far rim; JarFront adds the lower half, nearer to
        // the eye, over the key.
        using var far = Tube(Build(q => q.AddArc(Box(352, 1300, 312, 44), 180, 180)), 12);
        Toy(c, far, Rim, 3, 0, false);
    }

    /// <summary>The key around its middle, empty or of gold.</summary>
    public static void Key(SKCanvas c, bool gold)
    {
        using SKPath bow = Tube(Circle(0, -62, 44), 30), stem = Tube(Svg("M0 -16 V74 M0 34 H40 M0 72 H48"), 28);
        using var key = bow.Op(stem, SKPathOp.Union)!;
        // Gold has the same outline as the empty key and no dark edge, because JarView lays it on
        // top and clips it to the level reached.
        if (gold) { Toy(c, key, Pal.Honey, 0, 0, false); return; }
        Line(c, key, Pal.Ink.Lip, 15);
        Fill(c, key, Pal.Sky.Body);
        Bevel(c, key, 5, Pal.Sky.Lip, Pal.Sky.Light.A(.8f));
    }

    static readonly Hue[] blocks = [Pal.Lagoon, Pal.Grape, Pal.Tangerine, Pal.Blueberry, Pal.Guava];

    public static Hue BlockOf(int level) => Scenery.At(level, blocks, 6);

    /// <summary>The block with its channels cut right into it.</summary>
    public static void Block(SKCanvas c, Hue hue, string rooms)
    {
        var stone = hue with { Body = Pal.Mix(hue.Body, hue.Lip, .25f) };
        using (var block = Svg("M30 150 H1050 V1030 Q1050 1120 950 1120 H600 Q520 1120 520 1190 Q520 1214 480 1214 H224 Q184 1214 184 1190 Q184 1120 30 1090 Z")) Toy(c, block, stone, 20);
        using var all = new Hollow(rooms);
        using var cut = Build(b => b.AddRect(new(0, 0, 1080, Hollow.Foot)));
        // Rooms may run on below the foot; cut here, the outlet ends with the block.
        using var hollow = all.Outline.Op(cut, SKPathOp.Intersect)!;
        using (SKPath lip = Tube(hollow, 30), edge = lip.Op(hollow, SKPathOp.Union)!)
        {
            c.Save();
            // Stops the lip one unit above the cut, so that no rim closes the mouth of the outlet.
            c.ClipRect(new(0, 0, 1080, Hollow.Foot - 1));
            Fill(c, edge, Pal.Mix(stone.Body, stone.Light, .5f));
            Bevel(c, edge, 5, SKColors.White.A(.6f), stone.Lip.A(.5f));
            c.Restore();
        }
        // Comes after the lip, whose path includes the hollow: only the border around it stays in
        // sight.
        Well(c, hollow, Pal.Mix(hue.Shadow, Pal.Ink.Lip, .3f), 16);
        c.Save();
        c.ClipPath(hollow, SKClipOperation.Intersect, true);
        foreach (var (x, y) in new[] { (540f, 500f), (380f, 950f), (860f, 880f) })
        {
            using var glow = Oval(x, y, 330, 130);
            Fill(c, glow, hue.Body.A(.34f), 150);
        }
        c.Restore();
    }

    public static void JarFront(SKCanvas c)
    {
        using var jar = Jar();
        Glass(c, jar, 9);
        using var near = Tube(Build(q => q.AddArc(Box(352, 1300, 312, 44), 0, 180)), 17);
        Toy(c, near, Rim, 6, 0, false);
    }

    /// <summary>The pin is half out, the balls begin to tumble.</summary>
    public static void Card(SKCanvas c)
    {
        Hue[] five = [Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Guava, Pal.Sky];
        const float r = 15;
        int k = 0;
        using var inside = Poly(14, (-104, -150), (104, -150), (96, -70), (44, -16), (44, 150), (-44, 150), (-44, -16), (-96, -70));
        using (SKPath edge = Tube(inside, 24), rim = edge.Op(inside, SKPathOp.Union)!) Toy(c, rim, Pal.Lagoon, 8);
        Well(c, inside, Pal.Mix(Pal.Lagoon.Shadow, Pal.Ink.Lip, .3f), 8);
        foreach (var (x, y) in new[] { (-22f, 44f), (-2f, 78f), (-30f, 92f) }) Ball(c, x, y, r, five[k++], false);
        c.Save();
        // The row of seven reaches 105 to each side, but the funnel is only about 97 wide there
        // from its middle.
        c.ClipPath(inside, SKClipOperation.Intersect, true);
        for (int row = 0; row < 5; row++)
        {
            int n = row == 0 ? 3 : row == 1 ? 4 : 6 + row % 2;
            // Neighbours in a row are two colours apart out of five, so they never match: the
            // lowest row takes 1, 3, 0.
            for (int i = 0; i < n; i++) Ball(c, (i - (n - 1) / 2f) * 2 * r, 2 - row * 26, r, five[(k++ * 2 + row) % 5], false);
        }
        c.Restore();
        c.Save();
        c.Translate(-10, 20);
        // Shrinks thickness and ring along with the length: the tip stays at -10, mid-shaft, and
        // the ring's middle comes to about 81, well outside the wall.
        c.Scale(.54f);
        Needle(c, 0, 0, 124, 0, Pal.Honey);
        c.Restore();
        foreach (int d in new[] { -1, 0, 1 })
        {
            using var l = Svg($"M{112 - Math.Abs(d) * 6} {20 + d * 18} h20");
            Line(c, l, SKColors.White, 6);
        }
    }
}
