/*
 * Holds the pictures that mark an obstacle on a nut, each drawn around its own 0,0 so that the
 * caller only has to place it. A Picture is given a key, its bounds and a painter. Those without a
 * colour are kept in static properties, while LockBody makes one for each call and puts the colour
 * index into the key. The lock comes as two pictures, body and bow, which fit because both are
 * measured from LockSize.
 */
using Tessarine.Games.Sorting.Stacks;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Bomb, lock, chain and key, each around the place where it hangs on a nut.</summary>
static class ObstacleArt
{
    const float BombRadius = 50, LockSize = 39;

    /// <summary>Without its number.</summary>
    public static Picture Bomb { get; } = new("screw bomb", new(-90, -110, 110, 90), c =>
    {
        // fx and fy are 60 and -61, next to the end of the fuse at 59 and -60, so glow and stars
        // sit on its tip. Change them together with the curve below.
        const float r = BombRadius, fx = r * 1.2f, fy = -r * 1.22f;
        using var fuse = Svg($"M{r * .5f} {-r * .8f} Q{r * .72f} {-r * 1.42f} {r * 1.18f} {-r * 1.2f}");
        Line(c, fuse, Pal.Wood.Shadow, r * .3f);
        Line(c, fuse, Pal.Wood.Light, r * .17f);
        using var neck = Turned(Block(r * .47f, -r * .84f, r * .66f, r * .36f, r * .1f), 30, r * .47f, -r * .84f);
        Toy(c, neck, Pal.Steel, 3, 0, false);
        using (var rim = Circle(0, 0, r + 5)) { Shadow(c, rim, 8, 12, Pal.Ink.Shadow.A(.6f)); Fill(c, rim, SKColors.White); }
        Ball(c, 0, 0, r, Pal.Ink, false);
        using (var glow = Circle(fx, fy, r * .6f)) Fill(c, glow, Pal.Honey.Body.A(.6f), r * .5f);
        using var s1 = StarPath(fx, fy, r * .42f, .45f);
        Fill(c, s1, Pal.Tangerine.Body);
        using var s2 = StarPath(fx, fy, r * .24f, .5f);
        Fill(c, s2, Pal.Honey.Light);
    });

    public static Picture Bang { get; } = new("screw bang", Box(0, 0, 460, 460), c =>
    {
        foreach (var (r, colour) in new[] { (200f, Pal.Tangerine.Body), (158f, Pal.Honey.Body), (104f, SKColors.White) })
        {
            // Even points lie at r and odd ones at .74 r, which makes eleven spikes: for 200 the
            // notches are at 148. The largest comes first, since each later one covers its middle.
            using var p = Poly(r * .06f, [.. Enumerable.Range(0, 22).Select(i => At(0, 0, i % 2 == 0 ? r : r * .74f, i * 360f / 22))]);
            Fill(c, p, colour);
        }
    });

    /// <summary>The body in the colour of its key.</summary>
    public static Picture LockBody(int colour) => new($"screw lock {colour}", new(-60, -50, 60, 80), c =>
    {
        const float s = LockSize;
        var h = StackArt.Hues[colour];
        // The white rim is 10 wider and 14 higher than the body and sits 3 lower, so it shows 5 at
        // each side, 4 above and 10 below.
        using (var rim = Block(0, s * .28f + 3, s * 1.8f + 10, s * 1.36f + 14, s * .46f)) { Shadow(c, rim, 7, 10, Pal.Ink.Shadow.A(.55f)); Fill(c, rim, SKColors.White); }
        using var b = Block(0, s * .28f, s * 1.8f, s * 1.36f, s * .4f);
        Toy(c, b, h, 7, 0, false);
        using var round = Circle(0, s * .12f, s * .24f);
        using var slit = Poly(3, (-s * .1f, s * .1f), (s * .1f, s * .1f), (s * .2f, s * .68f), (-s * .2f, s * .68f));
        using var hole = round.Op(slit, SKPathOp.Union)!;
        Fill(c, hole, Deep(h));
    });

    public static Picture LockBow { get; } = new("screw bow", new(-50, -70, 50, 30), c =>
    {
        const float s = LockSize;
        // The legs end at height 0, while the body reaches up to -.4 s. With both at the same
        // origin, a body painted over the bow hides the open ends.
        using var line = Svg($"M{-s * .5f} 0 L{-s * .5f} {-s * .55f} C{-s * .5f} {-s * 1.25f} {s * .5f} {-s * 1.25f} {s * .5f} {-s * .55f} L{s * .5f} 0");
        using var bow = Tube(line, s * .3f);
        Line(c, bow, Pal.Ink.Lip, 7);
        Toy(c, bow, Pal.Steel, 3, 0, false);
    });

    /// <summary>A glow that is seen to turn. Kept small: turning pictures cost the most.</summary>
    public static Picture Aura { get; } = new("screw aura", Box(0, 0, 130, 130), c =>
    {
        using (var g = Circle(0, 0, 50)) Fill(c, g, Pal.Honey.Body.A(.75f), 26);
        for (int i = 0; i < 8; i++)
        {
            // Long and short rays alternate every 45 degrees, so the star looks the same after a
            // quarter turn.
            using var ray = Poly(3, At(0, 0, 40, i * 45 - 13), At(0, 0, i % 2 == 0 ? 90 : 76, i * 45), At(0, 0, 40, i * 45 + 13));
            Fill(c, ray, Pal.Honey.Light.A(.8f), 5);
        }
    });

    /// <summary>Along the lower edge of the nut.</summary>
    public static Picture Chain { get; } = new("screw chain", new(-110, 30, 110, 90), c =>
    {
        // The even links lie flat and come first; the odd ones, seen edge-on, are then painted
        // over the gaps and join them. Height is 66 in the middle, 63.2 at 2 and 49.2 at 3, so the
        // ends curve upwards.
        foreach (int i in new[] { -2, 0, 2, -3, -1, 1, 3 })
        {
            float x = i * 23f, y = 66 - MathF.Max(0, MathF.Abs(i) - 1.8f) * 14;
            using var link = i % 2 == 0 ? Tube(Oval(x, y, 17, 10), 9) : Tube(Svg($"M{x - 10} {y} L{x + 10} {y}"), 11);
            Line(c, link, Pal.Ink.Lip, 5);
            Toy(c, link, Pal.Steel, 2, 0, false);
        }
    });

    public static Picture Key { get; } = new("screw key", Box(0, 0, 130, 130), c =>
    {
        const float s = 38;
        c.RotateDegrees(-42);
        using var ring = Tube(Circle(-s * .72f, 0, s * .36f), s * .27f);
        using var bar = Tube(Svg($"M{-s * .3f} 0 L{s} 0 M{s * .5f} 0 L{s * .5f} {s * .36f} M{s * .95f} 0 L{s * .95f} {s * .42f}"), s * .26f);
        using var key = ring.Op(bar, SKPathOp.Union)!;
        Shadow(c, key, 6, 6, Pal.Ink.Shadow.A(.5f));
        Line(c, key, Pal.Ink.Lip, 9);
        Toy(c, key, Pal.Honey, 4, 0, false);
    });
}
