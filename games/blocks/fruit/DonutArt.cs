/*
 * Builds eleven painters, each running Draw with its own kind, which is also its index in Hues.
 * Draw lays a ring of dough, then a smaller wavy ring of icing, and hands Topping to Skin as the
 * callback for the icing. Ring and Sprinkles drop the points that IsFree refuses, so those
 * toppings leave room for the face. Hues is the very array of FruitArt, so a change there
 * recolours both looks.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The third look: doughnuts with icing in the colour of the fruit; what lies on it tells the kinds apart.</summary>
static class DonutArt
{
    const float Hole = 16;
    static readonly Hue Dough = Pal.Wood with { Name = "Dough", Body = Pal.Mix(Pal.Wood.Body, Pal.Tangerine.Light, .3f) };

    public static readonly Hue[] Hues = FruitArt.Hues;
    public static readonly Action<RollingBrush>[] All = [.. Enumerable.Range(0, 11).Select<int, Action<RollingBrush>>(kind => b => Draw(b, kind))];

    static void Draw(RollingBrush b, int kind)
    {
        var hue = Hues[kind];
        using var hole = Circle(0, -14, Hole);
        using var disc = Circle(0, 0, 100);
        using var ring = disc.Op(hole, SKPathOp.Difference)!;
        b.Skin(ring, Dough, gloss: 0);
        // Of 28 points the even ones reach 93 and the odd ones 80, which makes 14 waves inside the
        // dough's 100. Each kind is turned 7 degrees further, so the edges differ.
        using var wavy = Poly(14, [.. Enumerable.Range(0, 28).Select(i => At(0, 0, i % 2 == 0 ? 93 : 80, i * 360f / 28 + kind * 7))]);
        using var wide = Circle(0, -14, Hole + 7);
        using var icing = wavy.Op(wide, SKPathOp.Difference)!;
        Fill(b.C, icing, Dough.Shadow.A(.35f), 6, 4);
        b.Skin(icing, hue, () => Topping(b, kind), .8f);
    }

    static void Topping(RollingBrush b, int kind)
    {
        switch (kind)
        {
            case 0: b.Dots(SKColors.White.A(.9f), 7, Ring(9, 66)); break;
            case 1: Stripes(b, SKColors.White, 9); break;
            case 2: Sprinkles(b, Pal.Honey, Pal.Cream, Pal.Sky); break;
            case 3: Stripes(b, FruitArt.Shell.Lip, 10); break;
            case 4: Sprinkles(b, Pal.Cherry, Pal.Cream, Pal.Grape); break;
            case 5: b.Dots(Pal.Ink.Shadow, 5, Ring(16, 42)); b.Dots(Pal.Ink.Shadow, 5, Ring(16, 70)); break;
            case 6: Berry(b, Pal.Cherry); Sprinkles(b, Pal.Cream, Pal.Guava, Pal.Cream); break;
            case 7: Lattice(b, SKColors.White.A(.8f)); break;
            case 8: Sprinkles(b, Pal.Cream, Pal.Cream, Pal.Cream); break;
            case 9: Lattice(b, Pal.Tangerine.Lip.A(.6f)); break;
            case 10: Stripes(b, Pal.Mix(Pal.Fern.Lip, Pal.Fern.Shadow, .2f), 16); Berry(b, Pal.Cherry); break;
        }
    }

    /// <summary>
    /// Nine dots at radius 66 stand 40 degrees apart. The first, at 100 degrees, falls near (-11,
    /// 57) and is dropped; the one at 20 degrees, near (62, 15), is far enough aside to stay.
    /// </summary>
    static (float, float)[] Ring(int count, float r) => [.. Enumerable.Range(0, count).Select(i => At(0, -8, r, i * 360f / count + 100)).Where(IsFree)];

    /// <summary>The face has its place below the hole.</summary>
    static bool IsFree((float X, float Y) p) => p.Y < 6 || MathF.Abs(p.X) > 58;

    static void Stripes(RollingBrush b, SKColor colour, float width)
    {
        // Without the middle line, and with the lower ends pushed 26 outwards, the innermost
        // stripes end at x -58 and 58, the same bound as in IsFree.
        for (int i = -3; i <= 3; i++) if (i != 0) b.Stripe($"M{i * 30 - 22} -110 Q{i * 34} -40 {i * 32 + Math.Sign(i) * 26} 30", colour, width);
    }

    static void Lattice(RollingBrush b, SKColor colour)
    {
        for (int i = -4; i <= 4; i++) foreach (int d in new[] { -1, 1 }) b.Stripe($"M{i * 34 - d * 40} -110 L{i * 34 + d * 40} 20", colour, 6);
    }

    static void Sprinkles(RollingBrush b, params Hue[] hues)
    {
        var rnd = new Random(hues[0].Name.Length);
        for (int i = 0; i < 22; i++)
        {
            var p = At(0, -8, 34 + i * 37 % 50, i * 137.5f);
            // Drawn before the check, so a skipped sprinkle uses up its number too and the later
            // ones keep their turn. For i = 1 the place is about (-52, 40), which is skipped.
            float turn = rnd.Next(180);
            if (!IsFree(p)) continue;
            using var s = Turned(Block(p.X, p.Y, 20, 8, 4), turn, p.X, p.Y);
            Fill(b.C, s, Pal.Ink.Shadow.A(.2f), 3, 3);
            Fill(b.C, s, hues[i % hues.Length].Body);
        }
    }

    static void Berry(RollingBrush b, Hue hue)
    {
        using var berry = Circle(34, -58, 17);
        Toy(b.C, berry, hue, 4, 0, false);
        b.Dots(SKColors.White.A(.9f), 4, (28, -64));
        Leaf(b.C, 36, -74, 18, -20, 2);
    }
}
