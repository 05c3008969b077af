using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Furniture and loot.</summary>
static class ThingArt
{
    /// <summary>Height of what is seen of a piece of furniture's front.</summary>
    public const float Lip = 44;
    /// <summary>Things on furniture stand so far below its upper edge, and rise so far above their foot.</summary>
    const float Stand = 52, Tall = 130;

    /// <summary>Around the middle of its outline.</summary>
    public static Picture Furniture(Furniture f, Hue hue)
    {
        float w = f.W * HandField.Unit, h = f.H * HandField.Unit;
        return new(Invariant($"furniture {hue.Name} {w:0}x{h:0} {string.Join(' ', f.On ?? [])}"), new(-w / 2, -h / 2 - Tall + Stand, w / 2, h / 2), c =>
        {
            SKRect face = new(-w / 2, -h / 2, w / 2, h / 2 - Lip);
            using (var b = Round(face, 36)) { Shadow(c, b, 40, 34, Pal.Ink.Shadow.A(.5f)); Toy(c, b, hue, Lip, 0, false); }
            using (var top = Round(SKRect.Inflate(face, -20, -18), 22)) Well(c, top, Pal.Mix(hue.Body, hue.Lip, .4f), 7);
            for (int i = 0; i < f.On?.Length; i++) On(c, f.On[i], -w / 2 + w * (i + .5f) / f.On.Length, -h / 2 + Stand, i);
        });
    }

    /// <summary>Shines round it while the arm lies against it.</summary>
    public static Picture Rim(Furniture f)
    {
        float w = f.W * HandField.Unit, h = f.H * HandField.Unit;
        return new(Invariant($"furniture rim {w:0}x{h:0}"), Box(0, 0, w, h), c => { using var b = Block(0, 0, w, h, 36); Line(c, b, Pal.Honey.Light, 18); }) { Margin = 14 };
    }

    static void On(SKCanvas c, string what, float x, float y, int number)
    {
        Hue hue = new[] { Pal.Sky, Pal.Guava, Pal.Tangerine, Pal.Fern }[(number + (int)MathF.Abs(x)) % 4];
        if (what == "vase") Vase(c, x, y, hue);
        else if (what == "cup") Cup(c, x, y);
        else
        {
            using (var sh = Oval(x, y + 2, 42, 10)) Fill(c, sh, Pal.Ink.Shadow.A(.4f), 10);
            Catalogue.Draw(c, what, x, y - 46, 50);
        }
    }

    static void Vase(SKCanvas c, float x, float y, Hue h)
    {
        using (var sh = Oval(x, y + 2, 46, 12)) Fill(c, sh, Pal.Wood.Shadow.A(.6f), 10);
        using var v = Svg(Invariant($"M{x - 26} {y} C{x - 66} {y - 40} {x - 44} {y - 84} {x - 20} {y - 100} L{x - 28} {y - 126} H{x + 28} L{x + 20} {y - 100} C{x + 44} {y - 84} {x + 66} {y - 40} {x + 26} {y} Z"));
        Toy(c, v, h, 6, 0, false);
        c.Save();
        c.ClipPath(v, SKClipOperation.Intersect, true);
        using var band = Svg(Invariant($"M{x - 60} {y - 52} q15 16 30 0 t30 0 t30 0 t30 0"));
        Line(c, band, SKColors.White.A(.9f), 9);
        c.Restore();
    }

    static void Cup(SKCanvas c, float x, float y)
    {
        using (var sh = Oval(x, y + 2, 46, 12)) Fill(c, sh, Pal.Wood.Shadow.A(.6f), 10);
        using var ears = Tube(Svg(Invariant($"M{x - 38} {y - 112} C{x - 78} {y - 116} {x - 66} {y - 62} {x - 26} {y - 62} M{x + 38} {y - 112} C{x + 78} {y - 116} {x + 66} {y - 62} {x + 26} {y - 62}")), 13);
        Toy(c, ears, Pal.Honey, 4, 0, false);
        using var cup = Svg(Invariant($"M{x - 44} {y - 130} H{x + 44} C{x + 44} {y - 80} {x + 30} {y - 56} {x + 10} {y - 46} L{x + 14} {y - 20} H{x + 34} V{y} H{x - 34} V{y - 20} H{x - 14} L{x - 10} {y - 46} C{x - 30} {y - 56} {x - 44} {y - 80} {x - 44} {y - 130} Z"));
        Toy(c, cup, Pal.Honey, 6, 0, false);
        using var st = StarPath(x, y - 94, 19);
        Fill(c, st, Pal.Tangerine.Lip);
    }

    /// <summary>Light and pedestal; the loot's middle is 0,0.</summary>
    public static Picture Stand0 { get; } = new("loot stand", new(-190, -170, 190, 220), c =>
    {
        using (var pool = Oval(0, 168, 150, 40)) Fill(c, pool, Pal.Honey.Light.A(.4f), 24);
        using (var halo = Circle(0, 0, 130)) Fill(c, halo, SKColors.White.A(.55f), 90);
        using (var column = Svg("M-54 172 L-44 96 H44 L54 172 Q0 190 -54 172 Z")) Toy(c, column, Pal.Cream, 8);
        using var pad = Block(0, 88, 138, 36, 18);
        Toy(c, pad, Pal.Cherry, 9);
    });

    public static Picture Loot(string thing, float r) => new(Invariant($"loot {thing} {r:0}"), Box(0, 0, 2.5f * r, 2.4f * r), c =>
    {
        using var edge = Moved(Scaled(Catalogue.Outline(thing), r / 50), 0, 0);
        Line(c, edge, SKColors.White, 14);
        Catalogue.Draw(c, thing, 0, 0, r);
    });

    /// <summary>Where something will be taken along on the way back.</summary>
    public static Picture Ghost(string thing, float r) => new(Invariant($"ghost {thing} {r:0}"), Box(0, 0, 2.3f * r, 2.3f * r), c =>
    {
        using var edge = Scaled(Catalogue.Outline(thing), r / 50);
        Fill(c, edge, SKColors.White.A(.3f));
        Line(c, edge, SKColors.White.A(.9f), 7);
    });

    public static Picture Spark { get; } = new("loot spark", Box(0, 0, 60, 60), c => { using var s = Svg("M0 -1 Q.12 -.12 1 0 Q.12 .12 0 1 Q-.12 .12 -1 0 Q-.12 -.12 0 -1 Z", 0, 0, 27); Fill(c, s, SKColors.White); }) { Margin = 4 };
}
