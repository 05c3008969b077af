/*
 * Paints the bridge stages with Skia: page, water, ledges, boards, hazards, buttons and pencil.
 * Paper, the two waters and Ledge draw at stage coordinates, while loose pieces are drawn around
 * their own origin for the caller to place and turn. Gate, Slide and Switch take their colour from
 * Obeys and their symbol from Mark, so a button looks like the pieces it governs. Paper and Ledge
 * get their colours from a BridgePage.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Rescue.Bridge;

/// <summary>A page from a drawing pad, and what stands and hangs on it.</summary>
static class BridgeArt
{
    /// <summary>
    /// Plank, Slide and Stop share this thickness, so the dashed outline of a stop has the size of
    /// the board that arrives there.
    /// </summary>
    public const float PlankThick = 40, GateWide = 62;
    /// <summary>From here on a ledge is no pillar but ground, with something in it.</summary>
    const float Wide = 500;
    /// <summary>The way of a yellow gate.</summary>
    public const float Up = -90;

    public static void Paper(SKCanvas c, BridgePage page)
    {
        using (var sky = Build(b => b.AddRect(new(40, 190, 1040, 1700)))) Grade(c, sky, page.High, page.Middle, page.Low);
        // The 23 turns are counted for the rows: the last lies at 208 + 23 * 64 = 1680, just above
        // the page's foot at 1700. The numbers are whole, so the path text needs no Invariant.
        for (int i = 1; i < 24; i++) { using var v = Svg($"M{58 + i * 64} 200 V1700 M50 {208 + i * 64} H1040"); Line(c, v, SKColors.White.A(.3f), 4); }
        using (var sun = Circle(890, 372, 84))
        {
            using var halo = Circle(890, 372, 180);
            Fill(c, halo, SKColors.White.A(.5f), 90);
            Toy(c, sun, page.Light, 10);
            Face(c, 890, 378, 64, page.Mood);
        }
        Cloud(c, 300, 330, 1.1f);
        Cloud(c, 760, 480, .8f);
        Cloud(c, 480, 560, .45f);
        // The farther hill comes first and the nearer one covers its foot; k gives each its own
        // mix of sky and hill colour, which keeps them apart.
        foreach (var (d, k) in new[] { ("M0 1080 Q200 860 420 990 T800 910 T1100 960 V1700 H0 Z", .35f), ("M0 1240 Q260 1050 520 1180 T1100 1120 V1700 H0 Z", .7f) })
        {
            using var hill = Svg(d);
            Toy(c, hill, page.Far with { Body = Pal.Mix(page.High, page.Far.Light, k), Light = SKColors.White, Lip = page.Far.Body }, 0, 0, false);
        }
    }

    /// <summary>
    /// Each measure is multiplied by s around (x, y), so one shape serves for big and small clouds.
    /// </summary>
    static void Cloud(SKCanvas c, float x, float y, float s)
    {
        using var b = Build(q =>
        {
            q.AddCircle(x - 52 * s, y, 36 * s);
            q.AddCircle(x - 4 * s, y - 22 * s, 50 * s);
            q.AddCircle(x + 54 * s, y - 2 * s, 38 * s);
            q.AddRoundRect(new(x - 88 * s, y - 6 * s, x + 92 * s, y + 36 * s), 20 * s, 20 * s);
        });
        // Simplify melts the four overlapping shapes into one outline; without it their edges
        // would show inside the cloud.
        using var one = b.Simplify()!;
        Toy(c, one, Pal.Cream with { Body = SKColors.White, Lip = Pal.Sky.Light, Shadow = Pal.Sky.Lip }, 9 * s);
    }

    public static void FarWater(SKCanvas c)
    {
        using var far = Svg("M0 1440 Q60 1410 120 1440 T240 1440 T360 1440 T480 1440 T600 1440 T720 1440 T840 1440 T960 1440 T1080 1440 V1700 H0 Z");
        Toy(c, far, Pal.Lagoon, 0, 0, false);
    }

    /// <summary>
    /// Wider than the page on purpose, because Bobbing shifts it by 24 either way: at X = 24 its
    /// left end is at -36, still outside the page's edge at 40.
    /// </summary>
    public static void NearWater(SKCanvas c)
    {
        using var near = Svg("M-60 1518 Q10 1484 80 1518 T220 1518 T360 1518 T500 1518 T640 1518 T780 1518 T920 1518 T1060 1518 T1200 1518 V1760 H-60 Z");
        Toy(c, near, Pal.Sky with { Body = Pal.Mix(Pal.Sky.Body, Pal.Lagoon.Body, .3f) }, 0, 0, false);
        for (int i = 0; i < 14; i++)
        {
            // Arithmetic on i scatters the glints the same way at each drawing, without a Random.
            // For i = 3: x = 269, y = 1562 + 111 % 90 = 1583, w = 44 + 87 % 44 = 87.
            float x = 20 + i * 83, y = 1562 + i * 37 % 90, w = 44 + i * 29 % 44;
            // Invariant keeps the decimal point; under a culture with decimal commas, SVG would
            // read 12,5 as two numbers.
            using var a = Svg(Invariant($"M{x - w / 2} {y} q{w / 4} {-w / 7} {w / 2} 0 t{w / 2} 0"));
            Line(c, a, SKColors.White.A(.55f), 7);
        }
    }

    /// <summary>Block of earth with a soft grass rug whose fringe hangs over the edge.</summary>
    public static void Ledge(SKCanvas c, BridgePage page, float left, float right, float top, int seed)
    {
        // The seed gives a ledge the same stones and fringe at each drawing. Stones and fringe
        // draw from one sequence, so another call to Next among the stones also changes the
        // fringe.
        var rnd = new Random(seed);
        using var block = Round(new(left, top, right, 1900), 46);
        Toy(c, block, page.Earth, 0);
        c.Save();
        // A stone can be 66 wide with its middle only 30 from the side, so it is cut off at the
        // block's edge.
        c.ClipPath(block, SKClipOperation.Intersect, true);
        var stones = Pal.Wood with { Body = Pal.Mix(Pal.Wood.Body, Pal.Wood.Light, .45f) };
        for (int i = 0; top + 130 + i * 52 < 1700; i++)
        {
            // Next throws on a negative limit, which a ledge narrower than 60 would give; with the
            // limit 1 its stones stand at left + 30.
            float x = left + 30 + rnd.Next((int)MathF.Max(1, right - left - 60)), y = top + 130 + i * 52, r = 15 + rnd.Next(16);
            using var stone = Kit.Block(x, y, r * 2.2f, r * 1.5f, r * .7f);
            Toy(c, stone, stones, 5, 0, false);
        }
        // Drawn after the stones, to lie over them, and before Restore, to stay within the block.
        if (right - left > Wide) Buried(c, page.Earth, left, right, top);
        // The clip has to end here, as the rug reaches 14 beyond the block on both sides.
        c.Restore();
        Bevel(c, block, 16, page.Earth.Light.A(.5f), SKColors.Transparent);
        using var rug = Build(b =>
        {
            b.AddRoundRect(new(left - 14, top - 10, right + 14, top + 50), 30, 30);
            // Tassels are 52 wide and 44 apart, so neighbours overlap by 8 and Simplify can join
            // them into one rug.
            for (float x = left + 14; x < right + 4; x += 44) b.AddRoundRect(new(x - 26, top, x + 26, top + 66 + rnd.Next(34)), 26, 26);
        });
        using var soft = rug.Simplify()!;
        Shadow(c, soft, 14, 12, Pal.Wood.Shadow.A(.4f));
        Toy(c, soft, page.Grass, 10, 0, false);
    }

    /// <summary>What a wide stretch of earth hides: a bone, a caterpillar asleep in its burrow, a shell of stone.</summary>
    static void Buried(SKCanvas c, Hue earth, float left, float right, float top)
    {
        // The finds have fixed stage places and need 130 free on both sides. A ledge from 40 to
        // 560 gets the bone at 250 (120 to 380) but not the burrow at 540, which would need ground
        // up to 670.
        bool Has(float x) => x - 130 > left && x + 130 < right;
        var old = Pal.Cream with { Body = Pal.Mix(Pal.Cream.Body, Pal.Wood.Light, .45f), Lip = Pal.Mix(Pal.Cream.Lip, Pal.Wood.Body, .5f) };
        if (Has(250))
        {
            using var bone = Turned(Joined(Kit.Block(250, top + 230, 110, 26, 10), Circle(192, top + 216, 20), Circle(192, top + 246, 20),
                Circle(308, top + 216, 20), Circle(308, top + 246, 20)), -18, 250, top + 230);
            Toy(c, bone, old, 7);
        }
        if (Has(540))
        {
            using var burrow = Kit.Block(540, top + 375, 270, 124, 62);
            Well(c, burrow, Pal.Mix(earth.Shadow, earth.Lip, .4f), 12);
            using var worm = Joined(Tube(Svg(Invariant($"M446 {top + 404} q30 -50 62 -8 t80 -8")), 40), Circle(600, top + 372, 38));
            Toy(c, worm, Pal.Pear, 7);
            Face(c, 602, top + 374, 32, Mood.Sleepy);
        }
        if (Has(830))
        {
            using var shell = Circle(830, top + 250, 58);
            Toy(c, shell, old, 8);
            // Arcs of growing radius swing from side to side to make the spiral: x goes 830, 850,
            // 810, 872, 798, within the shell's 772 to 888.
            using var turns = Svg(Invariant($"M830 {top + 250} a10 10 0 0 1 20 0 a20 20 0 0 1 -40 0 a31 31 0 0 1 62 0 a40 40 0 0 1 -74 20"));
            Line(c, turns, old.Lip, 8);
        }
    }

    public static void Plank(SKCanvas c, float length)
    {
        using var board = Kit.Block(0, 0, length, PlankThick, 14);
        Wood(c, board, 0, 16);
        foreach (int d in new[] { -1, 1 })
        {
            using var nail = Circle(d * (length / 2 - 24), 0, 8);
            Toy(c, nail, Pal.Steel, 3, 0, false);
        }
    }

    /// <summary>
    /// The origin is the ball's middle and the rope goes up from there. Obstacle passes its stage
    /// height less 190, so for a ball at 700 the rope is 510 long and begins at 190, the top of the
    /// page.
    /// </summary>
    public static void Rope(SKCanvas c, float length)
    {
        using var rope = Svg(Invariant($"M0 {-length} V-20"));
        Line(c, rope, Pal.Wood.Shadow, 17);
        Line(c, rope, Pal.Wood.Light, 10);
        for (float v = -length + 12; v < -24; v += 22)
        {
            using var t = Svg(Invariant($"M-5 {v + 5} L5 {v - 5}"));
            Line(c, t, Pal.Wood.Lip, 4);
        }
    }

    public static void Spikes(SKCanvas c, float r, Mood mood)
    {
        c.Save();
        // The shapes below are measured for a radius of 74 and scaled to r. Spike tips at 100 thus
        // reach about 1.35 r, inside the 1.7 r that Obstacle's picture leaves on each side.
        c.Scale(r / 74);
        for (int i = 0; i < 10; i++)
        {
            // The extra 18 degrees leave a gap straight up, between the spikes at 342 and 18,
            // where the eye for the rope sits.
            using var spike = Turned(Poly(5, (-17, -62), (17, -62), (0, -100)), i * 36 + 18, 0, 0);
            Toy(c, spike, Pal.Steel, 4, 0, false);
        }
        Ball(c, 0, 0, 74, Pal.Cherry, false); // not purple: that means "vanishes" here
        Face(c, 0, 8, 62, mood);
        using var eye = Tube(Circle(0, -82, 14), 10);
        Toy(c, eye, Pal.Steel, 4, 0, false);
        c.Restore();
    }

    public static void Boulder(SKCanvas c, float r, Mood mood)
    {
        c.Save();
        // Same measure of 74 as the spiked ball, so the uneven outline stays near the round
        // collider of that radius.
        c.Scale(r / 74);
        using var stone = Svg("M-74 8 Q-78 -44 -34 -66 Q14 -86 52 -54 Q84 -22 72 26 Q54 74 2 74 Q-58 72 -74 8 Z");
        Toy(c, stone, Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .4f) }, 8, 0, false);
        foreach (var (x, y, w) in new[] { (-40f, -34f, 26f), (36f, 46f, 30f), (44f, -30f, 18f) })
        {
            using var dent = Oval(x, y, w / 2, w / 3);
            Fill(c, dent, Pal.Steel.Lip.A(.6f));
        }
        Face(c, 0, 6, 56, mood);
        c.Restore();
    }

    /// <summary>Yellow pieces move, purple ones vanish.</summary>
    static Hue Obeys(bool fades) => fades ? Pal.Grape : Pal.Honey;

    /// <summary>
    /// Drawn around its middle, not its foot: the top is at -height / 2, and the face hangs 48
    /// below it.
    /// </summary>
    public static void Gate(SKCanvas c, float height, bool fades)
    {
        using var post = Kit.Block(0, 0, GateWide, height, 22);
        Toy(c, post, Obeys(fades), 9);
        Stripes(c, post, GateWide, height, fades);
        Bevel(c, post, 6, SKColors.White.A(.5f), Pal.Ink.Shadow.A(.25f));
        Face(c, 0, -height / 2 + 48, 24, Mood.Worried);
        Sign(c, 0, 0, 24, fades, Up);
    }

    static void Stripes(SKCanvas c, SKPath piece, float wide, float high, bool fades)
    {
        c.Save();
        c.ClipPath(piece, SKClipOperation.Intersect, true);
        bool upright = high > wide;
        // The stripes are laid along the y axis, so for a lying board the canvas is turned until
        // that axis runs along its length.
        if (!upright) c.RotateDegrees(-90);
        float half = MathF.Max(wide, high) / 2;
        // The right end of a stripe is 60 higher than its left, so the loop runs past the end to
        // fill the last corner; the clip removes what sticks out.
        for (float y = -half; y < half + 60; y += 76)
        {
            using var stripe = Poly(0, (-60, y + 30), (60, y - 30), (60, y + 8), (-60, y + 68));
            Fill(c, stripe, fades ? Pal.Grape.Light.A(.7f) : Pal.Cherry.Body);
        }
        c.Restore();
    }

    /// <summary>A gate lying down.</summary>
    public static void Slide(SKCanvas c, BridgeSlide p)
    {
        using var board = Kit.Block(0, 0, p.Length, PlankThick, 14);
        Toy(c, board, Obeys(p.Fades), 9);
        Stripes(c, board, p.Length, PlankThick, p.Fades);
        Bevel(c, board, 5, SKColors.White.A(.5f), Pal.Ink.Shadow.A(.25f));
        // The board is drawn unturned and its object is turned by Angle, so that is taken off the
        // arrow. With Way -90 and Angle 30 the arrow gets -120, and on the turned board it points
        // to -90, straight up.
        Sign(c, 0, 0, 26, p.Fades, p.Way - p.Angle);
    }

    /// <summary>Where a moving board stops.</summary>
    public static void Stop(SKCanvas c, float length)
    {
        using var edge = Kit.Block(0, 0, length, PlankThick, 14);
        // Dash and gap count in line widths: 16 / 9 times 9 and 16 / 5 times 5 are both 16, so the
        // red dashes lie exactly on the white ones.
        Line(c, edge, 9, [new(SKColors.White) { Dash = 16 / 9f, Gap = 12 / 9f }]);
        Line(c, edge, 5, [new(Pal.Cherry.Body) { Dash = 16 / 5f, Gap = 12 / 5f }]);
    }

    /// <summary>What a button does to its pieces, for those who can't tell the colours apart: an arrow, or a puff of dust.</summary>
    static void Sign(SKCanvas c, float x, float y, float r, bool fades, float way = 0)
    {
        using (var disc = Circle(x, y, r)) Toy(c, disc, Pal.Cream, 4, 0, false);
        c.Save();
        c.Translate(x, y);
        c.Scale(r / 26);
        Mark(c, fades, way);
        c.Restore();
    }

    /// <summary>
    /// Turns the canvas without putting it back, so callers wrap it in Save and Restore. Its shapes
    /// fit a disc of radius 26, to which Sign scales them.
    /// </summary>
    static void Mark(SKCanvas c, bool fades, float way)
    {
        if (fades)
        {
            for (int i = 0; i < 6; i++)
            {
                float a = i * MathF.PI / 3;
                using var ray = Svg(Invariant($"M{8 * MathF.Cos(a)} {8 * MathF.Sin(a)} L{17 * MathF.Cos(a)} {17 * MathF.Sin(a)}"));
                Line(c, ray, Pal.Grape.Lip, 6);
            }
            return;
        }
        // The arrow is drawn pointing right and positive degrees turn with the clock, so 0 is
        // right and -90 is up.
        c.RotateDegrees(way);
        using var arrow = Poly(3, (-16, -5), (0, -5), (0, -16), (18, 0), (0, 16), (0, 5), (-16, 5));
        Fill(c, arrow, Pal.Cherry.Lip);
    }

    public static void Switch(SKCanvas c, float r, bool on, bool fades, float way)
    {
        using (var ring = Circle(0, 0, r + 10)) Toy(c, ring, Obeys(fades), 8);
        using (var button = Circle(0, on ? 2 : -3, r - 6)) Toy(c, button, on ? Pal.Fern : Pal.Cream, on ? 3 : 9, 0, false);
        c.Save();
        // The same shift as the button's middle, so the mark sinks with it when pressed; change
        // both together.
        c.Translate(0, on ? 2 : -3);
        c.Scale(r / 30);
        Mark(c, fades, way);
        c.Restore();
    }

    /// <summary>Around its tip; the stage leans it.</summary>
    public static readonly Picture Pencil = new("bridge pencil", new(-50, -280, 50, 20), c => { c.Scale(1.2f); DrawPencil(c); });

    /// <summary>
    /// The tip is at (0, 0), so turning the pencil leans it around the point that draws. It is 226
    /// high, about 271 at the 1.2 of Pencil, which fits the 280 of that picture's box.
    /// </summary>
    static void DrawPencil(SKCanvas c)
    {
        using var all = Svg("M0 0 L-26 -50 L-26 -206 Q-26 -226 -8 -226 L8 -226 Q26 -226 26 -206 L26 -50 Z");
        Shadow(c, all, 14, 16, Pal.Ink.Shadow.A(.4f));
        // The fills that follow cover the inner half of this line, which leaves a dark rim of 6.
        Line(c, all, Pal.Ink.Lip, 12);
        using var cone = Poly(4, (0, 0), (-26, -54), (26, -54));
        Fill(c, cone, Pal.Wood.Light);
        using var lead = Poly(3, (0, 2), (-11, -21), (11, -21));
        Fill(c, lead, Pal.Ink.Lip);
        foreach (var (l, r, col) in new[] { (-26f, -9f, Pal.Honey.Light), (-9f, 10f, Pal.Honey.Body), (10f, 26f, Pal.Honey.Lip) })
        {
            using var b = Build(q => q.AddRect(new(l, -186, r, -50)));
            Fill(c, b, col);
        }
        using var band = Build(b => b.AddRect(new(-26, -200, 26, -180)));
        Fill(c, band, Pal.Steel.Body);
        using var rubber = Svg("M-26 -200 L-26 -206 Q-26 -226 -8 -226 L8 -226 Q26 -226 26 -206 L26 -200 Z");
        Fill(c, rubber, Pal.Guava.Body);
    }

    /// <summary>A child trots over a line between two meadows.</summary>
    public static void Card(SKCanvas c)
    {
        c.Save();
        c.Translate(0, 16);
        using (var water = Svg("M-170 84 Q-140 70 -110 84 T-50 84 T10 84 T70 84 T130 84 T190 84 V170 H-170 Z")) Toy(c, water, Pal.Sky, 0, 0, false);
        foreach (var (l, r, top) in new[] { (-170f, -62f, 56f), (66f, 170f, 20f) })
        {
            using var block = Round(new(l, top, r, 190), 16);
            Toy(c, block, BridgePage.Day.Earth, 0, 0, false);
            using var rug = Round(new(l - 6, top - 6, r + 6, top + 22), 12);
            Toy(c, rug, BridgePage.Day.Grass, 6);
        }
        // The ends at -92 and 92 lie over the two ledges, whose inner edges are at -62 and 66, so
        // the line spans the gap.
        using (var line = Tube(Svg("M-92 46 C-40 18 20 6 92 10"), 18)) Toy(c, line, Pal.Ink, 5);
        Cast.Draw(c, -18, 14, 108, Cast.Girl, Pose.Run(.2f), Feel.Joy);
        // Move first, then turn and scale: this keeps the pencil's tip at (98, 4), beside the end
        // of the line.
        c.Translate(98, 4);
        c.RotateDegrees(22);
        c.Scale(.5f);
        DrawPencil(c);
        c.Restore();
    }
}
