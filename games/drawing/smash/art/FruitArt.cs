/*
 * Draws the kinds of fruit and what is left of them: pieces, drops and puddles. A FruitLook holds
 * the colours and two drawing functions, Marks for the skin and Top for what grows out of it. Draw
 * calls them between the ball and the face, and Whole wraps Draw into a picture for a feeling and
 * a direction of the eyes. The functions at the end are those Marks and Tops; they measure in r,
 * with 0,0 in the middle of the ball and y going down.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Drawing.Smash;

/// <summary>A kind of fruit: what it looks like whole and in pieces. All are balls of one size, so the choice changes no level.</summary>
sealed record FruitLook(string Name, Hue Skin, Hue Juice, SKColor Flesh, SKColor Seeds, Action<SKCanvas, float> Marks, Action<SKCanvas, float> Top);

static class FruitArt
{
    public const float R = SmashField.Fruit * SmashField.Unit;

    /// <summary>
    /// The position in this list is what the preferences store, both as the chosen fruit and in the
    /// unlock keys, and the first four are open from the start. Reordering would change what
    /// players have chosen and opened; new kinds belong at the end.
    /// </summary>
    public static readonly FruitLook[] All =
    [
        new("melon", Pal.Fern, Pal.Cherry, Pal.Cherry.Body, Pal.Ink.Lip, Stripes, Curl),
        new("orange", Pal.Tangerine, Pal.Tangerine, Pal.Honey.Body, Pal.Honey.Light, Pores, OneLeaf),
        new("apple", Pal.Cherry, Pal.Honey, Pal.Honey.Light, Pal.Wood.Lip, Blush, Stalk),
        new("berry", Pal.Blueberry, Pal.Grape, Pal.Grape.Light, Pal.Grape.Lip, Bloom, Crown),
        new("plum", Pal.Grape, Pal.Guava, Pal.Guava.Body, Pal.Wood.Lip, Crease, Curl),
        new("lime", Pal.Pear, Pal.Pear, Pal.Pear.Light, SKColors.White, Pores, OneLeaf),
        new("peach", Pal.Guava, Pal.Tangerine, Pal.Tangerine.Light, Pal.Wood.Lip, Crease, OneLeaf),
        new("coconut", Pal.Wood, Pal.Sky, SKColors.White, Pal.Sky.Light, Threads, Tuft),
    ];

    public static FruitLook Get(int index) => All[Math.Clamp(index, 0, All.Length - 1)];

    /// <param name="x">Where it looks, -1 to 1; <paramref name="y"/> goes down.</param>
    public static Picture Whole(FruitLook f, Feeling feeling, int x, int y) =>
        new($"{f.Name} {feeling} {x} {y}", Box(0, -10, 2 * R + 10, 2 * R + 40), c => Draw(c, f, R, feeling, x, y)) { Margin = 30 };

    public static void Draw(SKCanvas c, FruitLook f, float r, Feeling feeling, float lx = 0, float ly = 0)
    {
        using var p = Circle(0, 0, r);
        Ball(c, 0, 0, r, f.Skin, false);
        c.Save();
        // Marks may run past the rim, as the stripes do with their thick ends; the clip cuts them
        // to the ball.
        c.ClipPath(p, SKClipOperation.Intersect, true);
        f.Marks(c, r);
        using (var g = Turned(Oval(-r * .36f, -r * .56f, r * .26f, r * .14f), -32, -r * .36f, -r * .56f)) Fill(c, g, SKColors.White.A(.85f));
        // The clip has to go before Top, since stems and leaves rise above the ball. The face
        // comes last, so no mark covers it.
        c.Restore();
        f.Top(c, r);
        Doodle.Face(c, 0, r * .06f, r * .86f, feeling, lx, ly);
    }

    /// <summary>A broken piece: rind, white line, flesh, seeds.</summary>
    public static Picture Piece(FruitLook f, int size) => new($"{f.Name} piece {size}", Box(0, 10, size * 2.1f, size * 1.5f), c =>
    {
        // The paths below are drawn 100 wide, for size 50; size 58 scales them by 1.16 to 116,
        // inside the box of 2.1 * 58 = 121.8.
        c.Scale(size / 50f);
        using var rind = Svg("M-50 -8 Q-46 40 0 42 Q46 40 50 -8 Q26 -20 8 -6 Q-14 -24 -50 -8 Z");
        Toy(c, rind, f.Skin, 9, 0, false);
        // Each layer is painted over the one before and is a bit smaller: half widths of 50, 42
        // and 36 leave 8 of rind and 6 of white at the sides.
        using var white = Svg("M-42 -8 Q-38 30 0 32 Q38 30 42 -8 Q24 -16 8 -4 Q-14 -18 -42 -8 Z");
        Fill(c, white, Pal.Cream.Body);
        using var flesh = Svg("M-36 -8 Q-32 23 0 25 Q32 23 36 -8 Q22 -14 8 -2 Q-14 -16 -36 -8 Z");
        Grade(c, flesh, Pal.Mix(f.Flesh, SKColors.White, .35f), f.Flesh, f.Flesh);
        foreach (var (a, b) in new[] { (-16f, 4f), (2f, 12f), (18f, 4f) }) { using var seed = Oval(a, b, 3.6f, 5.4f); Fill(c, seed, f.Seeds); }
    }) { Margin = 10 };

    /// <summary>A drop with a tail that points to the right.</summary>
    public static Picture Drop(Hue juice) => new($"juice {juice.Name}", new(-20, -20, 62, 20), c =>
    {
        // The path is a circle of radius 1 with its tail tip at 3.4; times 17 it reaches from -17
        // to 57.8 and fits the box.
        using var drop = Scaled(Svg("M3.4 0 Q1 1.05 0 1 A1 1 0 0 1 0 -1 Q1 -1.05 3.4 0 Z"), 17);
        Toy(c, drop, juice, 4, 0, false);
    }) { Margin = 8 };

    /// <summary>A puddle on a ledge that drips over its edge; 0,0 is the middle of its foot.</summary>
    public static Picture Puddle(Hue juice, int w) => new($"puddle {juice.Name} {w}", new(-w, -30, w, 135), c =>
    {
        // Invariant keeps the decimal point: a culture that writes a comma would spoil the path.
        // The three drips hang to 74, 104 and 52, and their widths of 30, 32 and 24 are twice the
        // radius of the arc that closes them. These numbers don't scale with w, so a much narrower
        // puddle would make the drips overlap.
        using var p = Svg(Invariant($"M{-w} 0 Q{-w} -20 {-w * .6f} -24 H{w * .6f} Q{w} -20 {w} 0 Q{w} 26 {w * .8f} 30 Q{w * .7f} 30 {w * .68f} 74 A15 15 0 0 1 {w * .68f - 30} 74 Q{w * .5f} 26 {w * .3f} 26 Q{w * .16f} 26 {w * .12f} 104 A16 16 0 0 1 {w * .12f - 32} 104 Q{-w * .12f} 28 {-w * .4f} 28 Q{-w * .5f} 28 {-w * .54f} 52 A12 12 0 0 1 {-w * .54f - 24} 52 Q{-w * .8f} 24 {-w} 0 Z"));
        Toy(c, p, juice, 6, 0, false);
        using var g = Svg(Invariant($"M{-w * .7f} -8 H{-w * .1f}"));
        Line(c, g, SKColors.White.A(.55f), 8);
    });

    // ------------------------------------------------------------------ what tells them apart

    static void Stripes(SKCanvas c, float r)
    {
        // No stripe runs down the middle. The stripes meet closer at the poles, at .3 of k, and
        // bulge to 1.16 of it, which brings the outer pair to the rim; T mirrors the bend smoothly
        // into the lower half.
        foreach (float k in new[] { -.86f, -.4f, .4f, .86f })
        {
            using var stripe = Svg(Invariant($"M{k * r * .3f} {-r} Q{k * r * 1.3f - 8} {-r * .4f} {k * r * 1.16f + 6} 0 T{k * r * .3f} {r}"));
            Line(c, stripe, Pal.Fern.Lip.A(.75f), r * .17f);
        }
    }

    static void Pores(SKCanvas c, float r)
    {
        for (int i = 0; i < 26; i++)
        {
            // 37 and 26 share no factor, so i * 37 % 26 takes each value from 0 to 25 once and the
            // distances spread evenly from .3 to about .92 of r. Steps of 137.5 degrees, the
            // golden angle, keep neighbours apart. Dot 1 lies at 11 / 26, thus .57 r. Nothing is
            // random, so the picture comes out the same each time.
            var p = At(0, 0, r * (.3f + .64f * (i * 37 % 26 / 26f)), i * 137.5f);
            using var dot = Circle(p.X, p.Y, r * .03f);
            Fill(c, dot, Pal.Tangerine.Lip.A(.3f));
        }
    }

    static void Blush(SKCanvas c, float r)
    {
        // Its centre lies at .95 r, so the clip takes away most of the upper half and a cap of
        // colour remains.
        using var shine = Oval(r * .1f, -r * .95f, r * .5f, r * .2f);
        Fill(c, shine, Pal.Cherry.Lip.A(.8f));
        foreach (var (x, y) in new[] { (-.7f, .1f), (.75f, -.2f), (.55f, .66f), (-.5f, .7f), (.1f, .84f) }) { using var dot = Circle(x * r, y * r, r * .035f); Fill(c, dot, Pal.Honey.Light); }
    }

    static void Bloom(SKCanvas c, float r)
    {
        using var haze = Svg(Invariant($"M{-r * .8f} {r * .5f} Q0 {r * 1.05f} {r * .8f} {r * .5f}"));
        Line(c, haze, Pal.Blueberry.Light.A(.45f), r * .2f);
    }

    static void Crease(SKCanvas c, float r)
    {
        // It ends at .72 r both ways, about 1.02 r from the middle: just past the rim, where the
        // clip cuts it off.
        using var line = Svg(Invariant($"M{r * .05f} {-r} Q{r * .95f} {-r * .5f} {r * .72f} {r * .72f}"));
        Line(c, line, Pal.Grape.Lip.A(.35f), r * .09f);
    }

    static void Threads(SKCanvas c, float r)
    {
        for (int i = -4; i <= 4; i++)
        {
            // Bent like meridians: the outermost threads leave the top at .48 r and pass the
            // middle at about .94 r.
            using var thread = Svg(Invariant($"M{i * r * .12f} {-r} Q{i * r * .34f} 0 {i * r * .14f} {r}"));
            Line(c, thread, Pal.Wood.Lip.A(.4f), r * .05f);
        }
    }

    static void Curl(SKCanvas c, float r)
    {
        // The stem starts at .94 r, inside the ball, so no gap shows between them.
        using var stem = Tube(Svg(Invariant($"M0 {-r * .94f} Q2 {-r * 1.16f} {r * .22f} {-r * 1.2f}")), r * .14f);
        Toy(c, stem, Pal.Pear, 4, 0, false);
    }

    static void Stalk(SKCanvas c, float r)
    {
        using var stem = Tube(Svg(Invariant($"M0 {-r * .9f} Q0 {-r * 1.1f} {-r * .1f} {-r * 1.22f}")), r * .13f);
        Toy(c, stem, Pal.Wood, 4, 0, false);
        Leaf(c, r * .04f, -r * 1.02f, r * .34f, 34);
    }

    static void OneLeaf(SKCanvas c, float r) => Leaf(c, 0, -r * .92f, r * .44f, 26);

    static void Crown(SKCanvas c, float r)
    {
        using var crown = StarPath(0, -r * .93f, r * .32f, .5f);
        // The skin has the same hue, so the crown takes the Lip colour for its body to stand out.
        Toy(c, crown, Pal.Blueberry with { Body = Pal.Blueberry.Lip, Light = Pal.Blueberry.Body }, 4, 0, false);
    }

    static void Tuft(SKCanvas c, float r)
    {
        foreach (int d in new[] { -1, 0, 1 })
        {
            // The three hairs start close together and fan out to .32 r at one height; for d = 0
            // the hair is straight.
            using var hair = Tube(Svg(Invariant($"M{d * r * .1f} {-r * .94f} Q{d * r * .14f} {-r * 1.12f} {d * r * .32f} {-r * 1.2f}")), r * .09f);
            Toy(c, hair, Pal.Wood, 3, 0, false);
        }
    }
}
