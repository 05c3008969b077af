/*
 * Paints the spear room's wooden frame and papered inside, the walls that spears meet, and the
 * ropes and bars that figures hang on. Room, Wall, Biscuit, Rope and Bar each return a Picture
 * made of a name, bounds and a lambda that paints; Plate paints straight onto a canvas, so that
 * SpearArt's card can use it, too. The names carry the values that change the look, so a new such
 * value belongs in the name as well. Later strokes cover earlier ones, so the order within each
 * lambda counts.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Spear;

/// <summary>The room and its walls: what each does to a spear can be seen.</summary>
static class RoomArt
{
    /// <summary>
    /// Height where the upper wall ends, with y down; stripes, marks, rail, panel and grooves all
    /// take their place from it.
    /// </summary>
    const float Rail = 1484;
    static readonly SKRect inside = new(SpearRoom.Left, SpearRoom.Top, SpearRoom.Right, SpearRoom.Bottom);

    /// <summary>Upper and lower wall of the room: each ten levels look different.</summary>
    static readonly (Hue High, Hue Low)[] papers =
        [(Pal.Honey, Pal.Tangerine), (Pal.Sky, Pal.Blueberry), (Pal.Guava, Pal.Grape), (Pal.Pear, Pal.Fern), (Pal.Lagoon, Pal.Sky), (Pal.Tangerine, Pal.Cherry)];

    public static Picture Room(int level)
    {
        // Whole division gives ten levels one look: 1 to 10 give 0, 11 to 20 give 1, and 61 starts
        // again at 0. A level of -9 or less would give a negative index.
        int look = (level - 1) / 10 % papers.Length;
        var (high, low) = papers[look];
        return new($"spear room {look}", new(20, 180, 1060, 1866), c =>
        {
            using (var walls = Round(new(44, 196, 1036, 1850), 30)) Along(c, walls.Bounds, 70, () => Shadow(c, walls, 30, 44, Pal.Ink.Shadow.A(.45f)), outwards: 110);
            // The posts come before the beams, which lie across their ends and hide the corners.
            foreach (float x in new[] { 80f, 1000 }) { using var side = Block(x, 1020, 76, 1620, 20); Wood(c, side, 12, 19, 90); }
            foreach (float y in new[] { 226f, 1818 })
            {
                using var beam = Block(540, y, 1020, 76, 26);
                Wood(c, beam, 17, 19);
                // The sum of the coordinates serves as the angle, so the four crosses differ: 304,
                // 148, 96 and 300 degrees after whole turns.
                foreach (float x in new[] { 78f, 1002 }) Screw(c, x, y, x + y, 22);
            }
            using var room = Round(inside, 22);
            c.Save();
            // From here to Restore the rounded room cuts off stripes, marks and panel corners that
            // reach past its edge.
            c.ClipPath(room, SKClipOperation.Intersect, true);
            Grade(c, room, Pal.Mix(high.Light, SKColors.White, .25f), Pal.Mix(high.Light, low.Light, .45f));
            Pattern(c, look, low.Body.A(.13f));
            // The panel starts 16 below the rail's top, and the rail is 26 high and painted later,
            // so their seam stays hidden.
            using (var panel = Build(b => b.AddRect(new(inside.Left, Rail + 16, inside.Right, inside.Bottom)))) Grade(c, panel, Pal.Mix(low.Light, low.Body, .3f), Pal.Mix(low.Light, low.Body, .65f));
            for (float x = inside.Left + 109; x < inside.Right - 20; x += 109)
            {
                // Invariant keeps a decimal point in the path; a culture with decimal commas would
                // spoil its numbers.
                using var groove = Svg(Invariant($"M{x} {Rail + 26} V{inside.Bottom}"));
                Line(c, groove, low.Lip.A(.16f), 5);
            }
            using (var rail = Build(b => b.AddRect(new(inside.Left, Rail, inside.Right, Rail + 26)))) { Shadow(c, rail, 10, 10, low.Lip.A(.4f)); Fill(c, rail, Pal.Cream.Body); }
            using (var sun = Circle(540, 760, 400)) Fill(c, sun, SKColors.White.A(.45f), 240);
            c.Restore();
            // Comes after Restore, so that the clip doesn't cut the bevel at the room's edge.
            Bevel(c, room, 15, Pal.Wood.Shadow.A(.55f), SKColors.White.A(.25f));
        }) { Margin = 72 };
    }

    /// <summary>Printed on the upper wall, so pale that figures and aim lines stand out from it.</summary>
    static void Pattern(SKCanvas c, int look, SKColor ink)
    {
        const float apart = 109;
        // Looks 1 and 4 get stripes, 0 and 3 diamonds, 2 and 5 stars.
        if (look % 3 == 1)
        {
            // Stripe and gap are both half a step wide, 54.5. Stripes cover far more of the wall
            // than the marks do, and take only 60% of the ink's alpha.
            for (float x = inside.Left + apart / 2; x < inside.Right; x += apart)
                using (var stripe = Build(b => b.AddRect(new(x, inside.Top, x + apart / 2, Rail)))) Fill(c, stripe, ink.WithAlpha((byte)(ink.Alpha * .6f)));
            return;
        }
        // Rows are 87.2 apart, and odd ones shift by half a step. The test leaves out the 20 that
        // y adds, so the last row may hang over the rail's height; Room paints panel and rail
        // afterwards, on top of it.
        for (int row = 0; inside.Top + row * apart * .8f < Rail; row++)
            for (float x = inside.Left + (row % 2 == 0 ? 0 : apart / 2); x <= inside.Right; x += apart)
            {
                float y = inside.Top + 20 + row * apart * .8f;
                using var mark = look % 3 == 0 ? Poly(3, (x, y - 17), (x + 12, y), (x, y + 17), (x - 12, y)) : StarPath(x, y, 17);
                Fill(c, mark, ink);
            }
    }

    static void Screw(SKCanvas c, float x, float y, float turn, float r)
    {
        using var p = Circle(x, y, r);
        Shadow(c, p, 7, 8, Pal.Wood.Shadow.A(.6f));
        Toy(c, p, Pal.Steel, 5, 0, false);
        using (var face = Circle(x, y, r * .76f)) Brushed(c, face, x, y);
        // Two crossed strokes become one outline, which is then turned about the screw's own
        // middle.
        using var slot = Turned(Tube(Svg(Invariant($"M{x - r * .42f} {y} L{x + r * .42f} {y} M{x} {y - r * .42f} L{x} {y + r * .42f}")), r * .29f), turn, x, y);
        Well(c, slot, Pal.Mix(Pal.Steel.Lip, Pal.Steel.Shadow, .75f), 3);
    }

    // ------------------------------------------------------------------ walls, each around its middle

    public static Picture Wall(WallBase wall)
    {
        var r = Box(0, 0, wall.W, wall.H);
        // Type, size and socket places make up the name, so that walls that differ in these don't
        // share one. A wall without a trigger counts as having no sockets.
        return new(Invariant($"{wall.GetType().Name} {wall.W} {wall.H} {string.Join(' ', wall.Trigger?.placePoints ?? [])}"), r, c =>
        {
            switch (wall)
            {
                case WallReflect: Plate(c, r); break;
                case WallReflectRandom: Rubber(c, r); break;
                default:
                    using (var p = Round(r, 18)) Wood(c, p, 14, 20, wall.IsLevel ? 0 : 90);
                    break;
            }
            // Each place is a distance from the wall's middle along its length: across for a level
            // wall, down for an upright one.
            foreach (float place in wall.Trigger?.placePoints ?? []) Socket(c, wall.IsLevel ? place : 0, wall.IsLevel ? 0 : place);
        });
    }

    /// <summary>A steel plate: gleams run across it, screws sit at its ends.</summary>
    public static void Plate(SKCanvas c, SKRect r)
    {
        using var p = Round(r, 20);
        Toy(c, p, Pal.Steel, 11);
        // A square plate counts as upright.
        bool flat = r.Width > r.Height;
        float n = MathF.Max(r.Width, r.Height);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        // Pairs of a broad and a narrow gleam, 118 apart, stop 70 before the end: a plate 360 long
        // gets them at 90 and 208, one of 160 or less gets none.
        for (float t = 90; t < n - 70; t += 118)
            foreach (var (o, w) in new[] { (0f, 17f), (28, 8) })
            {
                float k = t + o;
                using var gleam = flat ? Svg(Invariant($"M{r.Left + k} {r.Bottom + 6} L{r.Left + k + 36} {r.Top - 6}")) : Svg(Invariant($"M{r.Left - 6} {r.Top + k + 30} L{r.Right + 6} {r.Top + k}"));
                Line(c, gleam, SKColors.White.A(.85f), w);
            }
        c.Restore();
        foreach (int d in new[] { -1, 1 })
        {
            // The holes sit 32 in from each end, on a plate 360 long 148 to either side of the
            // middle.
            using var hole = Circle(flat ? r.MidX + d * (n / 2 - 32) : r.MidX, flat ? r.MidY : r.MidY + d * (n / 2 - 32), 12);
            Well(c, hole, Pal.Steel.Lip, 4);
        }
    }

    static void Rubber(SKCanvas c, SKRect r)
    {
        using var p = Round(r, 26);
        Toy(c, p, Pal.Grape, 13);
        bool flat = r.Width > r.Height;
        // Counting by 52 but spacing by 50 keeps the row inside the ends. 300 gives 5 dots from
        // -100 to 100, 312 gives 6 from -125 to 125, and less than 52 none.
        int dots = (int)(MathF.Max(r.Width, r.Height) / 52);
        for (int i = 0; i < dots; i++)
        {
            float along = (i - (dots - 1) / 2f) * 50;
            using var dot = Circle(r.MidX + (flat ? along : 0), r.MidY + (flat ? 0 : along), 11);
            Fill(c, dot, SKColors.White.A(.9f));
        }
    }

    static void Socket(SKCanvas c, float x, float y)
    {
        using SKPath ring = Circle(x, y, 24), hole = Circle(x, y, 12);
        Toy(c, ring, Pal.Honey, 6);
        Well(c, hole, Pal.Honey.Shadow, 4);
    }

    /// <summary>One biscuit of a wall, light or dark, whole or cracked.</summary>
    public static Picture Biscuit(int look) => new($"biscuit {look}", Box(0, 0, 74, 64), c =>
    {
        using var p = Block(0, 0, 74, 64, 14);
        // Odd looks are light, and looks from 2 up are cracked: 0 and 1 are whole, 2 is dark with
        // the first crack, 3 light with the second.
        Toy(c, p, look % 2 == 0 ? Pal.Guava : Pal.Guava with { Body = Pal.Mix(Pal.Guava.Body, Pal.Guava.Light, .45f) }, 8);
        if (look < 2) return;
        using var crack = Svg(look == 2 ? "M-14 -26 L4 -6 L-12 8 L6 26" : "M18 -26 L2 -4 L16 8 L-2 26");
        Line(c, crack, Pal.Guava.Shadow, 7);
    });

    // ------------------------------------------------------------------ what figures hang on

    /// <summary>How far from the middle a rope holds its bar.</summary>
    public static float Aside(bool swing) => swing ? 112 : 134;

    /// <summary>One rope from the ceiling, where 0,0 is. By itself: with all the air between two it would cost ten times as much to swing.</summary>
    public static Picture Rope(float length) => new(Invariant($"spear rope {length}"), new(-8, 0, 8, length), c =>
    {
        // The bounds are 16 wide and the broader stroke is 15, so a thicker rope needs wider
        // bounds.
        using var rope = Svg(Invariant($"M0 0 V{length}"));
        Line(c, rope, Pal.Wood.Lip, 15);
        Line(c, rope, Pal.Wood.Light, 7);
    });

    /// <summary>What two ropes hold: a bar for the hands, or a board for the feet.</summary>
    public static Picture Bar(bool swing) => new($"spear bar {swing}", Box(0, 0, swing ? 290 : 326, 26), c =>
    {
        // Half of 290 is 145 and half of 326 is 163, so ropes placed by Aside meet the bar 33 and
        // 29 in from its ends. Change the widths and Aside together.
        using var bar = Block(0, 0, swing ? 290 : 326, 26, 13);
        Toy(c, bar, Pal.Cherry, 8);
    }) { Margin = 60 };
}
