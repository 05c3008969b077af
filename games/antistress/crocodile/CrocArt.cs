/*
 * Paints the crocodile, its bird and its pond with Skia paths, and keeps no state between calls.
 * CrocGumAt defines the gum line; the mouth's ovals, the tooth places and the sockets derive from
 * it and move with its constants, but Grin has a curve of its own. Card paints a whole small scene
 * in one go, while Pond, Jaw, Head, Snout and Mouth paint single layers in the same coordinates.
 * Bulge, Iris, Lid and Feather are drawn around the origin, so their place comes from outside.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>The crocodile, piece by piece.</summary>
static class CrocArt
{
    // the gum line: a softly squared oval
    public const float CrocX = 540, CrocY = 1096, CrocRX = 392, CrocRY = 372;

    public static readonly Hue CrocGum = Pal.Guava with { Body = Pal.Mix(Pal.Guava.Body, Pal.Cherry.Light, .35f) };

    /// <summary>Point on the gum line, grown by out; 0 = right, 90 = bottom.</summary>
    public static SKPoint CrocGumAt(float degrees, float outward = 0)
    {
        var (s, k) = MathF.SinCos(degrees * MathF.PI / 180);
        // The power .8 makes a superellipse with exponent 2.5, fuller at the corners than an
        // ellipse: at 45 degrees .707 becomes .758, so x is 837 instead of 817. It is taken of the
        // absolute value, as a negative base would give NaN, and the sign is put back afterwards.
        const float e = 2 / 2.5f;
        return new(CrocX + (CrocRX + outward) * MathF.Sign(k) * MathF.Pow(MathF.Abs(k), e), CrocY + (CrocRY + outward) * MathF.Sign(s) * MathF.Pow(MathF.Abs(s), e));
    }

    /// <summary>
    /// A closed polygon with a point every 3 degrees. A negative outward shrinks both radii, as for
    /// the throat. The caller disposes the path.
    /// </summary>
    public static SKPath CrocOval(float outward) => Build(b => b.AddPoly([.. Enumerable.Range(0, 120).Select(i => CrocGumAt(i * 3, outward))], true));

    /// <summary>Places of the fourteen teeth, evenly along the gum: seven above, seven below, the corners of the mouth stay free.</summary>
    public static readonly float[] CrocTeeth = [.. from half in new[] { 180, 0 } from i in Enumerable.Range(0, 7) select CrocAlong(half, (i + .85f) / 7.7f)];

    /// <summary>
    /// Turns a share of the half outline that starts at from into degrees for CrocGumAt. Equal
    /// degrees are not equal distances on this oval, so the way is measured. Part must stay below
    /// 1, as only 180 steps are measured; the teeth use .11 to .89.
    /// </summary>
    public static float CrocAlong(int from, float part)
    {
        var steps = Enumerable.Range(0, 180).Select(i => (CrocGumAt(from + i + 1) - CrocGumAt(from + i)).Length).ToArray();
        float left = steps.Sum() * part;
        // Takes off whole steps until the rest lies within step k, then adds that fraction of a
        // degree. With steps of 4 and 10 to go, 6 and then 2 are left, so the result is from +
        // 2.5.
        int k = 0;
        while (left > steps[k]) left -= steps[k++];
        return from + k + left / steps[k];
    }

    /// <summary>One tooth; x, y = middle of its root, turn 0 = tip downwards. Its lip always points down.</summary>
    public static void CrocTooth(SKCanvas c, float x, float y, float turn, float size = 1)
    {
        // Turns about the root before moving, so the root ends up at x, y. It disposes the path it
        // is given; the result belongs to the caller.
        SKPath Place(SKPath p) { using (p) using (var t = Turned(p, turn, 0, 0)) return Moved(t, x, y); }
        using var tooth = Place(Scaled(Svg("M-62 -14 Q-62 -34 0 -34 Q62 -34 62 -14 C62 50 34 132 0 132 C-34 132 -62 50 -62 -14 Z"), size));
        Shadow(c, tooth, 16, 16, Pal.Cherry.Shadow.A(.55f));
        Toy(c, tooth, Pal.Cream, 13, 0, false);
        using var g = Place(Block(-26 * size, 24 * size, 15 * size, 50 * size, 7));
        Fill(c, g, SKColors.White);
    }

    /// <summary>
    /// Turn that points a tooth's tip at the middle of the mouth. The 90 comes off because turn 0
    /// already points down: above the middle the direction is 90 and the turn 0, below it -90 and
    /// -180.
    /// </summary>
    public static float CrocInward(SKPoint p) => MathF.Atan2(CrocY - p.Y, CrocX - p.X) * 180 / MathF.PI - 90;

    public static void CrocSocket(SKCanvas c, float degrees)
    {
        var p = CrocGumAt(degrees, -4);
        // The same angle as CrocInward gives, so the oval's longer side runs along the gum.
        float turn = MathF.Atan2(CrocY - p.Y, CrocX - p.X) * 180 / MathF.PI - 90;
        using var o = Turned(Oval(p.X, p.Y, 44, 25), turn, p.X, p.Y);
        Well(c, o, Pal.Mix(CrocGum.Lip, CrocGum.Shadow, .45f), 7);
    }

    /// <summary>Eye on its bulge; the pupil follows the finger, the lid tells the mood (0 open, .5 half closed).</summary>
    public static void CrocEye(SKCanvas c, CrocKin kin, float x, float y, float lookX, float lookY, float lid, float tilt)
    {
        using var bulge = Circle(x, y, 138);
        Toy(c, bulge, kin.Hide, 14, 0, false);
        using var ball = Circle(x, y + 10, 104);
        Fill(c, ball, kin.Hide.Shadow.A(.4f), 18);
        Grade(c, ball, SKColors.White, SKColors.White, Pal.Sky.Light);
        // The lid is wider than the ball and the look can push the iris past its rim, so both are
        // clipped to the ball until Restore.
        c.Save();
        c.ClipPath(ball, SKClipOperation.Intersect, true);
        using var iris = Circle(x + lookX, y + 12 + lookY, 60);
        Grade(c, iris, Pal.Honey.Lip, Pal.Honey.Body, Pal.Honey.Light);
        using var pupil = Oval(x + lookX, y + 12 + lookY, 34, 50);
        Fill(c, pupil, Pal.Ink.Lip);
        using var spark = Circle(x + lookX + 15, y - 10 + lookY, 16);
        Fill(c, spark, SKColors.White);
        // Before the tilt, the lid's lower edge lies at y - 106 + 216 * lid. At 0 it is above the
        // ball, whose top is y - 94; at .5 it is at y + 2; at 1 it reaches y + 110, nearly the
        // ball's bottom at y + 114.
        using var l = Turned(Block(x, y - 216 + 216 * lid, 300, 220, 20), tilt, x, y);
        Shadow(c, l, 10, 12, kin.Hide.Shadow.A(.5f));
        Fill(c, l, Pal.Mix(kin.Hide.Light, kin.Hide.Body, .5f));
        Line(c, l, kin.Hide.Lip, 10);
        c.Restore();
    }

    /// <summary>Horny plates along the outline of the head, from the eye down to the cheek.</summary>
    public static void CrocPlates(SKCanvas c, CrocKin kin)
    {
        // The table holds distances from CrocX for one side; d mirrors both distance and turn. The
        // plates are painted before the head, which covers their broad inner ends.
        foreach (int d in new[] { -1, 1 }) foreach (var (x, y, turn, s) in new[] { (392f, 534f, 40f, 1f), (446f, 630f, 58f, 1.1f), (470f, 746f, 78f, 1.1f), (474f, 862f, 92f, 1f) })
        {
            using var raw = Scaled(Poly(20, (-62, 40), (62, 40), (26, -62), (-26, -62)), s);
            using var t = Turned(raw, turn * d, 0, 0);
            using var p = Moved(t, CrocX + x * d, y);
            Toy(c, p, kin.Plates, 12, 0, false);
        }
    }

    /// <summary>A paw on the frame; x, y = its middle toe.</summary>
    public static void CrocPaw(SKCanvas c, CrocKin kin, float x, float y, int side)
    {
        using var arm = Tube(Svg(Invariant($"M{x - side * 120} {y - 250} Q{x + side * 30} {y - 150} {x} {y - 20}")), 136);
        using var toes = Build(b =>
        {
            for (int i = -1; i <= 1; i++) b.AddRoundRect(Box(x + i * 62, y + (i == 0 ? 12 : 0), 74, 120), 36, 36);
        });
        // One outline, so no edge shows where arm and toes overlap. The toes are 74 wide but 62
        // apart, so they merge too, and the lines at x - 31 and x + 31 part them again.
        using var all = arm.Op(toes, SKPathOp.Union)!;
        Toy(c, all, kin.Hide, 14);
        for (int i = -1; i <= 1; i++)
        {
            float cy = y + (i == 0 ? 60 : 48);
            using var claw = Poly(10, (x + i * 62 - 22, cy - 16), (x + i * 62 + 22, cy - 16), (x + i * 62, cy + 34));
            Toy(c, claw, Pal.Cream, 5, 0, false);
        }
        foreach (int i in new[] { -1, 1 })
        {
            using var gap = Svg(Invariant($"M{x + i * 31} {y - 26} v50"));
            Line(c, gap, kin.Hide.Lip, 7);
        }
    }

    /// <summary>The small bird that lives on the crocodile's head and fears for the player's fingers.</summary>
    /// <param name="hides">It holds its eyes: it can't watch any more.</param>
    public static void CrocBird(SKCanvas c, float x, float y, bool hides = false, Mood mood = Mood.Worried)
    {
        using var legs = Svg(Invariant($"M{x - 20} {y + 50} v34 M{x + 20} {y + 50} v34"));
        Line(c, legs, Pal.Tangerine.Lip, 9);
        using var tuft = Svg(Invariant($"M{x} {y - 56} q-14 -30 -34 -30 M{x} {y - 56} q0 -34 10 -44"));
        Line(c, tuft, Pal.Honey.Lip, 10);
        Ball(c, x, y, 64, Pal.Honey, false);
        Face(c, x, y - 6, 56, mood);
        using var beak = Poly(6, (x - 15, y + 4), (x + 15, y + 4), (x, y + 24));
        Toy(c, beak, Pal.Tangerine, 3, 0, false);
        foreach (int d in new[] { -1, 1 })
        {
            // A hiding bird has its wings 25 from the middle instead of 54, and higher up; they
            // are painted last so that they cover the face.
            using var wing = hides ? Turned(Oval(x + d * 25, y - 12, 21, 33), d * 24, x + d * 25, y - 12) : Turned(Oval(x + d * 54, y + 22, 19, 32), d * 28, x + d * 54, y + 22);
            Toy(c, wing, Pal.Honey with { Body = Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Light, .5f) }, 4, 0, false);
        }
    }

    /// <summary>One that the bird has lost.</summary>
    public static void Feather(SKCanvas c)
    {
        using var vane = Svg("M-36 10 C-30 -22 8 -36 50 -26 L38 -12 L46 -6 C24 18 -8 28 -36 10 Z");
        Toy(c, vane, Pal.Honey, 5, 0, false);
        using var quill = Svg("M-54 20 Q-20 2 26 -14");
        Line(c, quill, Pal.Honey.Lip, 6);
    }

    /// <summary>A finger tries the next tooth; the crocodile watches it.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, -103, .155f, () =>
    {
        // Brings the scene point 540, 272 to the origin, so that the rest can use scene
        // coordinates. Jaw, head and mouth repeat sizes from Jaw, Head and Mouth and must change
        // with them.
        c.Translate(-CrocX, -272);
        CrocPlates(c, CrocKin.First);
        using (var jaw = Block(CrocX, 1350, 930, 640, 300)) Toy(c, jaw, Pal.Fern, 30);
        using (var head = Block(CrocX, 800, 980, 720, 300)) Toy(c, head, Pal.Fern, 20, 0, false);
        CrocEye(c, CrocKin.First, 352, 420, 10, 46, .2f, 8);
        CrocEye(c, CrocKin.First, 728, 420, -24, 46, .2f, -8);
        using (var lip = CrocOval(62)) Toy(c, lip, CrocKin.First.Pale, 8, 0, false);
        foreach (int d in new[] { -1, 1 })
        {
            using var n = Oval(CrocX + d * 84, 622, 38, 24);
            Well(c, n, Pal.Fern.Shadow, 6);
        }
        using (var gum = CrocOval(30)) Well(c, gum, CrocGum.Body, 14);
        using (var throat = CrocOval(-34))
        {
            Well(c, throat, Pal.Cherry.Lip, 20);
            c.Save();
            c.ClipPath(throat, SKClipOperation.Intersect, true);
            using var tongue = Block(CrocX, 1440, 480, 440, 210);
            Toy(c, tongue, Pal.Guava, 14);
            c.Restore();
        }
        for (int i = 0; i < 14; i++)
        {
            // Leaves two gaps: the third upper tooth from the left and the middle lower one.
            if (i is 2 or 10) continue;
            var p = CrocGumAt(CrocTeeth[i], 8);
            CrocTooth(c, p.X, p.Y, CrocInward(p), 1.15f);
        }
        PointingHand.Draw(c, 610, 1180, 2.5f);
    });

    // ------------------------------------------------------------------ the parts of the scene

    public static void Pond(SKCanvas c) => Frames.Window(c, new(40, 190, 1040, 1870), 64, 18, Pal.Cream, () =>
    {
        using var sky = Build(b => b.AddRect(new(0, 0, 1080, 1920)));
        Grade(c, sky, Pal.Sky.Light, Pal.Honey.Light, Pal.Honey.Light, Pal.Honey.Body);
        using var halo = Circle(540, 760, 480);
        Fill(c, halo, SKColors.White.A(.6f), 200);
        using var pond = Svg("M0 1440 Q270 1410 540 1440 T1080 1440 V1920 H0 Z");
        Grade(c, pond, Pal.Lagoon.Light, Pal.Lagoon.Body, Pal.Lagoon.Lip);
        foreach (var (x, y, r, t) in new[] { (640f, 1802f, 108f, 20f), (430f, 1784f, 66f, 200f) })
        {
            // The arc covers 324 degrees from t on and is closed through the middle, which leaves
            // a notch of 36 degrees.
            using var leaf = Build(b => { b.MoveTo(x, y); b.ArcTo(new(x - r, y - r * .4f, x + r, y + r * .4f), t, 324, false); b.Close(); });
            Toy(c, leaf, Pal.Pear, 8, 0, false);
        }
    });

    public static void Jaw(SKCanvas c, CrocKin kin)
    {
        using var jaw = Block(CrocX, 1350, 930, 640, 300);
        Toy(c, jaw, kin.Hide, 30);
        foreach (var (y, w) in new[] { (1560f, 560f), (1616f, 440f) })
        {
            using var plate = Block(CrocX, y, w, 46, 23);
            Fill(c, plate, kin.Plates.Light.A(.75f));
            Bevel(c, plate, 4, SKColors.White.A(.6f), kin.Hide.Lip.A(.5f));
        }
    }

    public static void Head(SKCanvas c, CrocKin kin)
    {
        CrocPlates(c, kin);
        // Reaches from y 440 to 1160 and the jaw begins at 1030, so the head must lie over the jaw
        // to hide its upper edge.
        using var head = Block(CrocX, 800, 980, 720, 300);
        Toy(c, head, kin.Hide, 20, 0, false);
        var wart = kin.Hide with { Body = Pal.Mix(kin.Hide.Body, kin.Hide.Lip, .35f) };
        // Listed for the left side; 1080 - x mirrors about CrocX, so 128 also gives 952.
        foreach (var (x, y, r) in new[] { (128f, 700f, 22f), (176f, 630f, 17f), (120f, 790f, 16f), (216f, 566f, 13f) })
            foreach (int d in new[] { -1, 1 })
            {
                using var w = Oval(d < 0 ? x : 1080 - x, y, r, r * .8f);
                Toy(c, w, wart, 4, 0, false);
            }
    }

    public static void Snout(SKCanvas c, CrocKin kin)
    {
        using var snout = Joined(Circle(450, 634, 74), Circle(630, 634, 74), Block(540, 664, 300, 90, 44));
        Toy(c, snout, kin.Pale, 12);
        foreach (int d in new[] { -1, 1 })
        {
            using var n = Turned(Oval(CrocX + d * 84, 622, 32, 20), d * 18, CrocX + d * 84, 622);
            Well(c, n, kin.Hide.Shadow, 6);
        }
    }

    /// <summary>Lip, gum with its sockets, throat and tongue.</summary>
    public static void Mouth(SKCanvas c, CrocKin kin)
    {
        // Painted from the outside in, each oval over the middle of the one before. The gum line
        // itself lies in the band between 30 and -34.
        using (var lip = CrocOval(62)) { Shadow(c, lip, 12, 20, kin.Hide.Shadow.A(.5f)); Toy(c, lip, kin.Pale, 8, 0, false); }
        using (var gum = CrocOval(30)) Well(c, gum, CrocGum.Body, 14);
        using (var throat = CrocOval(-34))
        {
            Well(c, throat, Pal.Cherry.Lip, 20);
            c.Save();
            // The tongue reaches down to 1660 but the throat only to 1434; the clip cuts off the
            // rest.
            c.ClipPath(throat, SKClipOperation.Intersect, true);
            using var deep = Oval(CrocX, 1000, 210, 200);
            Fill(c, deep, Pal.Cherry.Shadow, 110);
            using var tongue = Block(CrocX, 1440, 480, 440, 210);
            Toy(c, tongue, Pal.Guava, 14);
            using var middle = Svg("M540 1290 V1440");
            Line(c, middle, Pal.Guava.Lip.A(.5f), 14);
            c.Restore();
        }
        // Comes after Restore, since the throat's clip would cut into the sockets on the gum.
        foreach (float t in CrocTeeth) CrocSocket(c, t);
    }

    /// <summary>The closed mouth: a sagging grin with the teeth that are left, interlocked.</summary>
    public static void Grin(SKCanvas c, CrocKin kin, IReadOnlyList<bool> gone)
    {
        using var way = Svg("M196 1050 Q540 1150 884 1050");
        using (var lip = Tube(way, 190)) { Shadow(c, lip, 12, 20, kin.Hide.Shadow.A(.5f)); Toy(c, lip, kin.Pale, 10, 0, false); }
        using var dark = Tube(way, 116);
        Well(c, dark, Pal.Cherry.Shadow, 12);
        // Read in the order of CrocTeeth: 0 to 6 above from left to right, 7 to 13 below from
        // right to left, as the outline runs on round the mouth.
        for (int i = 0; i < gone.Count; i++)
        {
            if (gone[i]) continue;
            int k = i % 7;
            // upper teeth from left to right, lower ones half a step aside
            float x = i < 7 ? 234 + k * 102 : 846 - k * 102 - 51, sag = 50 * (1 - MathF.Pow((x - 540) / 344, 2));
            // The sag is 50 in the middle and 0 at 196 and 884, like the curve of way. At size .72
            // a tip lies 95 from its root, so upper tips at 1091 and lower ones at 1011, before
            // the sag, reach past each other.
            CrocTooth(c, x, (i < 7 ? 996 : 1106) + sag, i < 7 ? 0 : 180, .72f);
        }
    }

    /// <summary>
    /// Matches the bulge and ball of CrocEye with x and y at 0, so the two must change together.
    /// </summary>
    public static void Bulge(SKCanvas c, CrocKin kin)
    {
        using var bulge = Circle(0, 0, 138);
        Toy(c, bulge, kin.Hide, 14, 0, false);
        using var ball = Circle(0, 10, 104);
        Fill(c, ball, kin.Hide.Shadow.A(.4f), 18);
        Grade(c, ball, SKColors.White, SKColors.White, Pal.Sky.Light);
    }

    /// <summary>
    /// The origin is the middle of the iris, which CrocEye puts 12 below the eye's own middle.
    /// </summary>
    public static void Iris(SKCanvas c)
    {
        using var iris = Circle(0, 0, 60);
        Grade(c, iris, Pal.Honey.Lip, Pal.Honey.Body, Pal.Honey.Light);
        using var pupil = Oval(0, 0, 34, 50);
        Fill(c, pupil, Pal.Ink.Lip);
        using var spark = Circle(15, -22, 16);
        Fill(c, spark, SKColors.White);
    }

    /// <summary>
    /// The origin is the middle of the lower edge, so the lid's position is where it closes to.
    /// Unlike CrocEye, this sets no clip, and the lid is 300 wide against the ball's 208.
    /// </summary>
    public static void Lid(SKCanvas c, CrocKin kin)
    {
        using var lid = Block(0, -110, 300, 220, 20);
        Shadow(c, lid, 10, 12, kin.Hide.Shadow.A(.5f));
        Fill(c, lid, Pal.Mix(kin.Hide.Light, kin.Hide.Body, .5f));
        Line(c, lid, kin.Hide.Lip, 10);
    }
}
