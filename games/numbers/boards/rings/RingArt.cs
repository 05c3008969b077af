/*
 * Draws the rings, the board and the plate, and holds the geometry that the controller shares with
 * them. Place and Shelf give the positions both for the wells painted here and for the objects
 * laid into them, so the two move together. Ring builds up from shadow and dough through icing and
 * sprinkles to the gloss, and each layer covers the one before.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.Rings;

/// <summary>Doughnuts that lie in one another; their sprinkles have the shape of their colour.</summary>
static class RingArt
{
    public const float Pitch = 322, PlateY = 1520;
    public static readonly SKRect Frame = new(40, 322, 1040, 1322), Foot = new(40, 1340, 1040, 1710);
    /// <summary>
    /// The index is the colour of the rules, so there must be RingRules.colorsCount entries;
    /// Sprinkle picks its shapes by the same number.
    /// </summary>
    static readonly Hue[] flavours = [Pal.Guava, Pal.Sky, Pal.Honey, Pal.Fern, Pal.Tangerine, Pal.Grape, Pal.Lagoon, Pal.Cream];
    /// <summary>Centre line and width of the big, the middle and the small ring.</summary>
    static readonly (float R, float W)[] sizes = [(122, 46), (72, 40), (27, 35)];

    public static Hue Flavour(int colour) => flavours[colour];
    /// <summary>
    /// Gives 145, 92 and 44.5. The holes of the bigger two have radii of 99 and 52, so each ring
    /// fits into the next with about 7 to spare.
    /// </summary>
    public static float Reach(int size) => sizes[size].R + sizes[size].W / 2;
    /// <summary>
    /// Rows count upwards while y grows downwards: (0, 2) lies at (218, 496).
    /// </summary>
    public static Vector2 Place(Spot s) => new(540 + (s.X - 1) * Pitch, 822 - (s.Y - 1) * Pitch - 4);
    /// <summary>
    /// Two blocks of two by two, 0 to 3 on the left and 4 to 7 on the right: colour 6 gives (832,
    /// 1468 + 2 / 2 * 116) = (832, 1584).
    /// </summary>
    public static Vector2 Shelf(int colour) => new((colour < 4 ? 130 : 832) + colour % 2 * 118, 1468 + colour % 4 / 2 * 116);

    /// <summary>Ring between two radii; both edges wave.</summary>
    static SKPath Icing(float r0, float r1, float amp, int waves, float phase) => Build(b =>
    {
        b.FillType = SKPathFillType.EvenOdd;
        // Even-odd filling turns the second outline into the hole. It has fewer waves: 17 outside
        // give 11 inside, 7 give 5 by the lower limit.
        foreach (var (r, k, f) in new[] { (r1, waves, phase), (r0, Math.Max(5, waves * 2 / 3), phase + 1) })
        {
            for (int i = 0; i < 180; i++)
            {
                float a = i * 2 * MathF.PI / 180;
                // Whole numbers of waves make the outline meet itself after 360 degrees.
                var p = At(0, -1, r + amp * MathF.Sin(a * k + f) * (MathF.Sin(a * 3 + f) * .4f + .8f), i * 2);
                if (i == 0) b.MoveTo(p.X, p.Y); else b.LineTo(p.X, p.Y);
            }
            b.Close();
        }
    });

    static SKPath Sprinkle(int colour, float x, float y, float r, float turn) => Turned(colour switch
    {
        0 => HeartPath(x, y, r * 1.05f),
        1 => Circle(x, y, r * .86f),
        2 => StarPath(x, y, r * 1.3f, .5f, 1),
        3 => Ngon(x, y, r * 1.25f, 3, r * .3f),
        4 => Block(x, y, r * 1.6f, r * 1.6f, r * .4f),
        5 => Ngon(x, y, r, 6, r * .2f),
        6 => Tube(Circle(x, y, r * .66f), r * .5f),
        _ => Block(x, y, r * 2.2f, r * .9f, r * .45f),
    }, turn, x, y);

    public static void Ring(SKCanvas c, int size, int colour, Hue h)
    {
        var (r, w) = sizes[size];
        const float lip = 12;
        float amp = size == 2 ? 1.2f : 2.6f;
        using (var line = Circle(0, 0, r))
        using (var dough = Tube(line, w))
        {
            Shadow(c, dough, lip * 1.7f, lip * 1.5f, Pal.Wood.Shadow.A(.55f));
            Toy(c, dough, Pal.Wood with { Body = Pal.Mix(Pal.Wood.Light, Pal.Wood.Body, .45f) }, lip, 0, false);
        }
        // Stays just on the dough: for the big ring the edge is at 122 + .42 * 46 = 141.3, the
        // waves add up to 1.2 * 2.6 = 3.1, and the dough ends at 145. Wider waves would run over.
        using (var ice = Icing(r - w * .4f, r + w * .42f, amp, size == 0 ? 17 : size == 1 ? 11 : 7, size * 2))
        {
            Shadow(c, ice, 4, 0, Pal.Mix(h.Lip, h.Shadow, .2f));
            Grade(c, ice, Pal.Mix(h.Light, h.Body, .35f), h.Body, h.Body);
            Bevel(c, ice, 5, Pal.Mix(h.Light, SKColors.White, .6f).A(.9f), h.Lip.A(.45f));
        }
        int n = size == 0 ? 15 : size == 1 ? 9 : 5;
        float k = size == 2 ? 5.6f : 8.4f;
        // Colour 7 is cream, on which white sprinkles would hardly show.
        var (white, dark) = colour == 7 ? (Pal.Guava.Body, Pal.Sky.Body) : (SKColors.White, Pal.Mix(h.Light, SKColors.White, .4f));
        for (int i = 0; i < n; i++)
        {
            // Even steps with a fixed shift of 0 to 8 degrees, so a ring looks the same whenever
            // it is drawn. On the big ring i = 10 gives 240 + 1 = 241 and is left out below.
            float d = 360f / n * i + i * 37 % 9 + size * 20;
            if (d % 360 is > 200 and < 285) continue; // the gloss stays clean
            // Sprinkles take turns on three tracks; the small ring has only the outer one.
            var p = At(0, 0, r + (size == 2 ? 1 : i % 3 - 1) * w * .19f, d);
            using var q = Sprinkle(colour, p.X, p.Y, k, i * 67);
            Shadow(c, q, 3, 0, h.Lip.A(.8f));
            Fill(c, q, i % 3 == 1 ? dark : white);
        }
        float o = (r + w * .1f) * 2;
        using (var g = Build(b => b.AddArc(Box(0, 0, o, o), 212, size == 2 ? 50 : 34))) Line(c, g, SKColors.White.A(.95f), w * .2f);
        using (var g = Build(b => b.AddArc(Box(0, 0, o, o), 212 + (size == 2 ? 84 : 46 + size * 8), 1.5f))) Line(c, g, SKColors.White.A(.95f), w * .2f);
    }

    public static void Board(SKCanvas c, Hue frame, Hue ground)
    {
        BoardParts.Frame(c, Frame, 84, frame, Pal.Mix(ground.Lip, ground.Shadow, .3f), 14, 22);
        foreach (var s in RingRules.Cells)
        {
            var p = Place(s);
            // The 4 takes back the shift in Place, so rings sit slightly above the middle of their
            // well.
            using var w = Block(p.X, p.Y + 4, 312, 312, 72);
            Well(c, w, Pal.Mix(Pal.Cream.Body, ground.Light, .3f), 9);
        }
    }

    /// <summary>The plate with the next piece, between the wells of the eight flavours.</summary>
    public static void Plate(SKCanvas c, Hue ground, Hue rim)
    {
        using (var w = Round(new(40, 1384, 1040, 1672), 84)) Well(c, w, Pal.Mix(ground.Lip, ground.Shadow, .4f), 12);
        for (int i = 0; i < RingRules.colorsCount; i++) { var p = Shelf(i); using var w = Circle(p.X, p.Y + 2, 48); Well(c, w, ground.Shadow, 7); }
        using (var plate = Circle(540, PlateY, 172)) Toy(c, plate, rim, 20);
        using var dish = Circle(540, PlateY, 146);
        Well(c, dish, Pal.Mix(Pal.Cream.Body, Pal.Cream.Lip, .45f), 8);
    }

    /// <summary>A cell that has come to one colour.</summary>
    public static void Glory(SKCanvas c)
    {
        using var w = Block(0, 0, 312, 312, 72);
        // The rays reach further than the cell, so the clip has to be set before they are drawn.
        c.ClipPath(w, SKClipOperation.Intersect, true);
        Fill(c, w, Pal.Honey.Light);
        BoardParts.Rays(c, 0, 0, 60, 270, SKColors.White, 16);
    }

    /// <summary>The two eyes of the small ring when its hole has become a mouth.</summary>
    public static void Eyes(SKCanvas c)
    {
        foreach (int d in new[] { -1, 1 })
        {
            using SKPath eye = Oval(d * 19, -25, 7.5f, 10), light = Circle(d * 19 + 2.5f, -29, 3.2f);
            // The eyes mirror each other, but both glints sit 2.5 to the right.
            Fill(c, eye, Pal.Ink.Lip);
            Fill(c, light, SKColors.White);
        }
    }
}
