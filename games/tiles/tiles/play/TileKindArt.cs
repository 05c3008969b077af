/*
 * Paints what makes a special tile special, straight onto a canvas whose origin is the middle of
 * the tile, with y pointing down. TileArt.Draw calls Draw after the face and before the shade of
 * covered tiles, so that the shade tints these pictures too. Bomb is also called by TilePiece for
 * a bomb with a picture of its own, while Glue and Ladybug are not reached through Draw at all.
 * The top path belongs to the caller, which disposes it.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>What lies on the special tiles.</summary>
static class TileKindArt
{
    const float W = TileArt.Width, H = TileArt.Height;

    /// <param name="top">The face of the tile.</param>
    public static void Draw(SKCanvas c, TileLook look, SKPath top)
    {
        // Kinds without a case add nothing to the tile. A bomb whose Detail is below 1 is left out
        // as well, because TilePiece then shows it as a separate object, and it would be seen
        // twice.
        switch (look.Special)
        {
            case SpecialTile.Locked: Ice(c, top); break;
            case SpecialTile.Leaf: Leaves(c, look.Detail); break;
            case SpecialTile.Curtain: Curtain(c, top, look.Detail == 1); break;
            case SpecialTile.Bomb when look.Detail > 0: Bomb(c, look.Detail); break;
            case SpecialTile.Wrapper: Wrapper(c, top); break;
            case SpecialTile.TileDrop: Dispenser(c, look.Detail); break;
        }
    }

    static void Ice(SKCanvas c, SKPath top)
    {
        // Half transparent, so that the face already painted below stays readable through the ice.
        Fill(c, top, Pal.Sky.Light.A(.5f));
        using var rim = Block(0, 0, W - 9, H - 9, 32);
        Line(c, rim, SKColors.White.A(.85f), 9);
        using var crack = Svg("M-70 18 L-44 30 L-30 18 L-6 44 L14 38 M-30 18 L-34 -4");
        Line(c, crack, SKColors.White.A(.8f), 5);
        foreach (var (x, y, length) in new[] { (-42f, -46f, 34f), (-22f, -50f, 16f) })
        {
            using var glint = Svg($"M{x - length / 3} {y + length / 2} L{x + length / 3} {y - length / 2}");
            Line(c, glint, SKColors.White.A(.9f), 9);
        }
    }

    /// <summary>Six, four, then two.</summary>
    static void Leaves(SKCanvas c, int stage)
    {
        // Stage 0 gives 6 leaves, 1 gives 4, 2 gives 2, and from 3 on the loop draws none.
        int count = 6 - 2 * stage;
        for (int i = 0; i < count; i++)
        {
            float turn = 360f * i / count + (count == 2 ? 20 : 30);
            c.Save();
            c.RotateDegrees(turn);
            // Comes after the turn, so it pushes the leaf outwards along its own axis. The leaf
            // reaches from -42 to 42, hence from -76 to 8 here: the inner tips pass the middle by
            // 8 and overlap there.
            c.Translate(0, -34);
            using var leaf = Svg("M0 42 C-40 20 -36 -22 0 -42 C36 -22 40 20 0 42 Z");
            Toy(c, leaf, i % 2 == 0 ? Pal.Fern : Pal.Pear, 5);
            using var vein = Svg("M0 30 L0 -26");
            Line(c, vein, (i % 2 == 0 ? Pal.Fern : Pal.Pear).Lip.A(.7f), 5);
            c.Restore();
        }
    }

    static void Curtain(SKCanvas c, SKPath top, bool open)
    {
        const int folds = 5;
        c.Save();
        c.ClipPath(top, SKClipOperation.Intersect, true);
        float width = W / folds;
        for (int i = 0; i < folds; i++)
        {
            // An open curtain keeps just its outer folds, gathered at the sides.
            if (open && i is not (0 or folds - 1)) continue;
            // Closed folds are 1 wider than their share of 30.8, so that no gap shows between
            // neighbours. Open ones shrink to 70 % of the width and 62 % of the tile's height,
            // about 21.6 by 99.
            float x = -W / 2 + width * (i + .5f), wide = open ? width * .7f : width + 1, length = open ? H * .62f : H - 14;
            if (open) x += i == 0 ? -6 : 6;
            using var fold = Block(x, -H / 2 + 10 + length / 2, wide, length, 13);
            var hue = i % 2 == 0 ? Pal.Cherry : Pal.Guava;
            Toy(c, fold, hue, 5, 0, false);
            using var light = Block(x - wide * .18f, -H / 2 + 14 + length / 2, 5, length - 34, 2);
            Fill(c, light, SKColors.White.A(.25f));
        }
        // Ends the clipping to the tile's face; the rod is painted over the upper ends of the
        // folds.
        c.Restore();
        using var rod = Block(0, -H / 2 + 15, W - 8, 18, 9);
        Toy(c, rod, Pal.Honey, 4, 0, false);
    }

    /// <summary>
    /// Middle of the bomb in tile coordinates. TilePiece places its separate bomb by it, too. The
    /// fuse and the spark in Bomb have fixed coordinates that fit this place, so a change here
    /// moves only the ball and its number.
    /// </summary>
    public static readonly Vector2 BombPlace = new(40, 42);

    public static void Bomb(SKCanvas c, int count)
    {
        const float r = 36;
        var (x, y) = (BombPlace.X, BombPlace.Y);
        using var fuse = Svg("M56 14 Q64 -2 74 2");
        // Painted before the ball, which hides the lower end: (56, 14) is about 32 from the middle
        // of the ball, within its radius of 36.
        Line(c, fuse, Pal.Wood.Body, 8);
        using var spark = StarPath(75, 0, 15, .5f);
        Line(c, spark, Pal.Tangerine.Lip, 7);
        Fill(c, spark, Pal.Honey.Light);
        // The last two counts turn the ball red as a warning; the number's shadow below follows
        // the same limit.
        Ball(c, x, y, r, count <= 2 ? Pal.Cherry : Pal.Ink);
        Title(c, $"{count}", x, y + 1, 46, SKColors.White, SKColors.White, (count <= 2 ? Pal.Cherry : Pal.Ink).Shadow, rim: .2f, lip: .03f);
    }

    static void Wrapper(SKCanvas c, SKPath top)
    {
        // Covers the whole top. TileArt leaves out the face of a wrapped tile, so nothing hidden
        // is painted below.
        Toy(c, top, Pal.Guava, 4, 0, false);
        c.Save();
        c.ClipPath(top, SKClipOperation.Intersect, true);
        // Both bands are 8 longer than the tile, and the clip cuts them, so their rounded ends
        // never show and they run out at the edge.
        foreach (var (w, h) in new[] { (34f, H + 8), (W + 8, 34f) })
        {
            using var band = Block(0, 0, w, h, 4);
            Fill(c, band, Pal.Guava.Lip.A(.4f), 6, 5);
            Toy(c, band, Pal.Honey, 3, 0, false);
        }
        c.Restore();
        foreach (int side in new[] { -1, 1 })
        {
            using var loop = Svg($"M0 0 C{side * 14} -46 {side * 62} -44 {side * 52} -8 C{side * 46} 14 {side * 18} 12 0 0 Z");
            Toy(c, loop, Pal.Honey, 5);
        }
        // Comes last to hide the point at the middle where both loops start.
        using var knot = Circle(0, 0, 17);
        Toy(c, knot, Pal.Honey, 5);
    }

    static void Dispenser(SKCanvas c, int left)
    {
        using var window = Block(0, -18, 104, 84, 26);
        Well(c, window, Pal.Grape.Lip, 7);
        Title(c, $"{left}", 0, -16, 66, SKColors.White, SKColors.White, Pal.Grape.Shadow, rim: .2f, lip: .04f);
        using var slot = Block(0, 56, 118, 24, 12);
        Well(c, slot, Pal.Grape.Shadow, 6);
    }

    /// <summary>The joint of two tiles, across the seam.</summary>
    public static void Glue(SKCanvas c, bool covered)
    {
        // A covered joint gets its colours mixed towards grape, each by its own share, instead of
        // a shade laid over it.
        var hue = covered ? Pal.Honey with { Light = Pal.Mix(Pal.Honey.Light, Pal.Grape.Light, .55f), Body = Pal.Mix(Pal.Honey.Body, Pal.Grape.Body, .35f),
            Lip = Pal.Mix(Pal.Honey.Lip, Pal.Grape.Lip, .4f) } : Pal.Honey;
        // Joined into one path first, so that Toy gives the blob a single edge and not one for
        // each part.
        using var blob = Joined(Block(0, 0, 76, 40, 20), Circle(-24, 9, 19), Circle(20, -8, 20), Circle(8, 15, 13));
        Toy(c, blob, hue, 6);
        using var light = Block(-12, -8, 26, 9, 4);
        Fill(c, light, SKColors.White.A(.7f));
    }

    /// <summary>Its head points up.</summary>
    public static void Ladybug(SKCanvas c)
    {
        const float r = 40;
        foreach (int side in new[] { -1, 1 })
            foreach (float y in new[] { -16f, 6f, 26f })
            {
                // The inner ends at 26 lie within the body's radius of 40, and the body is painted
                // later, so the legs seem to come out from under it.
                using var leg = Svg(FormattableString.Invariant($"M{side * 26} {y} L{side * 49} {y - 7}"));
                Line(c, leg, Pal.Ink.Lip, 8);
            }
        using var head = Circle(0, -36, 20);
        Toy(c, head, Pal.Ink, 4);
        Ball(c, 0, 4, r, Pal.Cherry);
        using var seam = Svg("M0 -32 L0 42");
        Line(c, seam, Pal.Cherry.Shadow, 5);
        foreach (var (x, y) in new[] { (-18f, -10f), (18f, -10f), (-20f, 18f), (20f, 18f) }) { using var dot = Circle(x, y, 8); Fill(c, dot, Pal.Ink.Lip); }
        foreach (int x in new[] { -8, 8 }) { using var eye = Circle(x, -42, 5); Fill(c, eye, SKColors.White); }
    }
}
