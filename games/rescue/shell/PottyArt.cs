using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Rescue;

/// <summary>Toilet, cabin door and the wish for them, which the three rescues share.</summary>
static class PottyArt
{
    public static readonly Hue White = Pal.Cream with { Lip = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .4f), Shadow = Pal.Steel.Shadow };

    /// <summary>Toilet seen from the front; x, y = middle of its foot; the seat lies at 23 % of `height`, the size of a figure that sits on it.</summary>
    public static void Draw(SKCanvas c, float x, float y, float height, Hue? seat = null)
    {
        float s = height / 200;
        c.Save();
        c.Translate(x, y);
        c.Scale(s);
        using (var sh = Oval(0, 2, 62, 11)) Fill(c, sh, Pal.Ink.Shadow.A(.4f), 9);
        var col = seat ?? Pal.Honey;
        using (var tank = Round(new(-50, -150, 50, -60), 18)) Toy(c, tank, White, 5, 0, false);
        using (var top = Round(new(-57, -160, 57, -138), 10)) Toy(c, top, White, 5, 0, false);
        using (var up = Svg("M-46 -58 L-42 -108 Q-38 -128 0 -128 Q38 -128 42 -108 L46 -58 Z")) { Toy(c, up, col, 4, 0, false); }
        using (var foot = Svg("M-28 -34 L28 -34 Q24 -14 36 -3 L-36 -3 Q-24 -14 -28 -34 Z")) Toy(c, foot, White, 4, 0, false);
        using (var bowl = Svg("M-57 -52 L57 -52 Q54 -16 20 -12 L-20 -12 Q-54 -16 -57 -52 Z")) Toy(c, bowl, White, 5, 0, false);
        using (var ring = Oval(0, -54, 60, 19)) Toy(c, ring, col, 6, 0, false);
        using (var hole = Oval(0, -55, 40, 10)) Well(c, hole, Pal.Sky.Body, 4);
        c.Restore();
    }

    /// <summary>Cabin door, arched; x, y = middle of its sill. The plate shows whose it is. Open: the leaf stands aside, the toilet waits inside.</summary>
    public static void Door(SKCanvas c, float x, float y, float height, Hue h, Dress who, bool open = false, Hue? seat = null)
    {
        float s = height / 300;
        c.Save();
        c.Translate(x, y);
        c.Scale(s);
        SKPath Arch(float w, float top, float foot) => Svg(Invariant($"M{-w} {foot} L{-w} {top + w} A{w} {w} 0 0 1 {w} {top + w} L{w} {foot} Z"));
        using (var frame = Arch(104, -300, 0)) Toy(c, frame, Pal.Cream, 9);
        using (var hole = Arch(84, -280, 0))
        {
            if (open)
            {
                Well(c, hole, Pal.Mix(h.Lip, h.Shadow, .35f), 9);
                using var glow = Circle(0, -120, 90);
                c.Save();
                c.ClipPath(hole, SKClipOperation.Intersect, true);
                Fill(c, glow, Pal.Honey.Light.A(.55f), 60);
                c.Restore();
                Draw(c, 0, -6, 190, seat);
            }
            else
            {
                Toy(c, hole, h, 0, 0, false);
                foreach (int k in new[] { -42, 0, 42 })
                {
                    using var g = Svg($"M{k} {-240 + Math.Abs(k)} V-8");
                    Line(c, g, h.Lip.A(.35f), 5);
                }
            }
        }
        if (open)
        {
            using var leaf = Svg("M-84 0 L-84 -192 Q-88 -226 -112 -250 Q-136 -262 -142 -240 L-142 16 Z");
            Toy(c, leaf, h, 5);
            using var knob = Circle(-127, -104, 9);
            Toy(c, knob, Pal.Honey, 3);
        }
        else
        {
            using (var plate = Circle(0, -190, 50)) Toy(c, plate, Pal.Cream, 6);
            c.Save();
            c.Translate(0, -186);
            c.Scale(.56f);
            Cast.Head(c, who, Feel.Happy, 0);
            c.Restore();
            using var lockp = Block(54, -90, 36, 56, 15);
            Toy(c, lockp, Pal.Honey, 5);
            using var k1 = Circle(54, -98, 8);
            using var k2 = Poly(2, (50, -98), (58, -98), (62, -74), (46, -74));
            Fill(c, k1, Pal.Honey.Shadow);
            Fill(c, k2, Pal.Honey.Shadow);
        }
        c.Restore();
    }

    /// <summary>What a figure thinks of: a white bubble with a toilet; x, y = centre, r = half width, d = side of the thinker.</summary>
    public static void Wish(SKCanvas c, float x, float y, float r, int d = -1)
    {
        using var b = Block(x, y, r * 2, r * 1.8f, r * .8f);
        using var p1 = Circle(x + d * r * .62f, y + r * 1.08f, r * .2f);
        using var p2 = Circle(x + d * r * .92f, y + r * 1.42f, r * .12f);
        foreach (var p in new[] { p2, p1, b }) Toy(c, p, Pal.Cream with { Body = SKColors.White, Lip = Pal.Steel.Body }, r * .08f);
        Draw(c, x, y + r * .68f, r * 1.66f);
    }
}
