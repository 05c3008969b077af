using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting.Rings;

/// <summary>The drawing of rings, dots, bomb and beam, each around 0,0.</summary>
static class RingArt
{
    /// <summary>Centre line and width of the big, normal and small ring.</summary>
    static readonly (float R, float W)[] Sizes = [(124, 42), (76, 42), (31, 36)];
    const float DotRadius = 152, Lip = 11, MarkSize = 13.5f;

    static readonly Hue[] Rainbow = [Pal.Cherry, Pal.Tangerine, Pal.Honey, Pal.Fern, Pal.Blueberry, Pal.Guava];
    static Hue Night(Hue wall) => new("Night", Pal.Mix(Pal.Ink.Light, wall.Light, .3f), Pal.Mix(Pal.Ink.Body, wall.Lip, .35f), Pal.Ink.Lip, Pal.Ink.Shadow);
    static Hue Peg(Hue wall) => Night(wall) with { Light = wall.Light, Body = Pal.Mix(wall.Body, Pal.Ink.Light, .5f), Lip = Pal.Ink.Body };

    /// <summary>The colours of the rings, in the order in which they come into play. The last one stands for "no colour".</summary>
    public static readonly IReadOnlyList<Hue> ringColors = [Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Sky, Pal.Guava, Pal.Tangerine, Pal.Grape, Pal.Steel, Pal.Cream];
    public static Hue HueOf(int color) => color == Ring.NoColor ? ringColors[^1] : ringColors[color];

    // ------------------------------------------------------------------ rings

    public static Picture Of(Ring ring) => ring.ringType switch
    {
        RingType.BOMB_RING => new("rings bomb", Box(0, 0, 240, 240), c => Bomb(c, 0, 0, 92)),
        RingType.MULTI_COLOR => new($"rings many {ring.Size}", Box(0, 0, 330, 330), c => Many(c, 0, 0, Sizes[(int)ring.Size!].R, Sizes[(int)ring.Size].W)),
        _ => new($"rings {ring.Size} {ring.colorIndex}", Box(0, 0, 330, 330), c => Donut(c, (int)ring.Size!, HueOf(ring.colorIndex))),
    };

    public static Picture ShadowOf(Ring ring) => new($"rings shadow {(ring.IsBomb ? "bomb" : ring.Size)}", Box(0, 0, 380, 380), c =>
    {
        using var p = ring.IsBomb ? Circle(0, 8, 78) : Body((int)ring.Size!);
        Fill(c, p, Pal.Ink.Shadow.A(.55f), 18);
    });

    static SKPath Body(int size) { using var line = Circle(0, 0, Sizes[size].R); return Tube(line, Sizes[size].W); }

    /// <summary>Each ring also carries the shape of its colour: not everybody tells red from green. The small pictures of the hub do without.</summary>
    public static void Donut(SKCanvas c, int size, Hue h, bool marked = true)
    {
        var (r, w) = Sizes[size];
        using var p = Body(size);
        Toy(c, p, h, Lip, 0, false);
        Crest(c, p, r, w, h.Light.A(.75f));
        float a = size == 2 ? 40 : size == 1 ? 30 : 24;
        Gloss(c, r, w, 218, a);
        Gloss(c, r, w, 232 + a + size * 5, 1.5f);
        if (!marked) return;
        // the gloss lies on the upper left, so the shapes sit on the lower half
        foreach (float turn in size == 2 ? [90f] : new[] { 90f, 20, 160 })
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            Mark(c, h, r * cos, r * sin, MarkSize);
        }
    }

    /// <summary>Soft light along the top makes the ring plump.</summary>
    static void Crest(SKCanvas c, SKPath p, float r, float w, SKColor light)
    {
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        using var crest = Build(b => b.AddArc(Box(0, -w * .08f, r * 2, r * 2), 190, 160));
        using var t = Tube(crest, w * .3f);
        Fill(c, t, light, w * .3f);
        c.Restore();
    }

    static void Gloss(SKCanvas c, float r, float w, float from, float sweep)
    {
        float d = (r + w * .14f) * 2;
        using var g = Build(b => b.AddArc(Box(0, 0, d, d), from, sweep));
        Line(c, g, SKColors.White.A(.92f), w * .2f);
    }

    public static void Many(SKCanvas c, float x, float y, float r, float w)
    {
        c.Save();
        c.Translate(x, y);
        using var line = Circle(0, 0, r);
        using var p = Tube(line, w);
        for (int down = (int)Lip; down >= 0; down--)
        {
            c.Save();
            c.Translate(0, down);
            c.ClipPath(p, SKClipOperation.Intersect, true);
            for (int i = 0; i < Rainbow.Length; i++)
            {
                // half a degree wider than its share, so that no gap shows between two colours
                using var piece = Build(b => { b.MoveTo(0, 0); b.ArcTo(Box(0, 0, r * 4, r * 4), i * 60 - 90, 60.5f, false); b.Close(); });
                Fill(c, piece, down > 0 ? Rainbow[i].Lip : Rainbow[i].Body);
            }
            c.Restore();
        }
        Crest(c, p, r, w, SKColors.White.A(.4f));
        Bevel(c, p, 5, SKColors.White.A(.85f), Pal.Ink.Lip.A(.3f));
        Gloss(c, r, w, 214, 34);
        c.Restore();
    }

    public static void Bomb(SKCanvas c, float x, float y, float r)
    {
        using var fuse = Svg($"M{x - r * .44f} {y - r * .62f} Q{x - r * .6f} {y - r * 1.16f} {x - r * .98f} {y - r * .9f}");
        Line(c, fuse, Pal.Wood.Shadow, r * .27f);
        Line(c, fuse, Pal.Wood.Light, r * .15f);
        using var neck = Turned(Block(x - r * .42f, y - r * .6f, r * .62f, r * .38f, r * .1f), -36, x - r * .42f, y - r * .6f);
        Toy(c, neck, Pal.Steel, 4, 0, false);
        Ball(c, x, y + r * .1f, r * .86f, Pal.Ink, false);
        using var s = StarPath(x - r, y - r * .88f, r * .38f, .5f);
        Line(c, s, Pal.Tangerine.Lip, 10);
        Fill(c, s, Pal.Honey.Light);
    }

    // ------------------------------------------------------------------ board

    static void Dot(SKCanvas c, float x, float y, Hue wall)
    {
        using var w = Circle(x, y, DotRadius);
        Well(c, w, Pal.Mix(Pal.Ink.Body, wall.Lip, .2f), 10);
        // a groove for each ring, so that an empty dot tells what fits
        foreach (var (r, width) in Sizes) using (var seat = Tube(Circle(x, y, r), width - 9)) Well(c, seat, Pal.Mix(Pal.Mix(Pal.Ink.Lip, Pal.Ink.Body, .15f), wall.Shadow, .3f), 9);
        using var d = Circle(x, y - 3, 19);
        Toy(c, d, Peg(wall), 7);
    }

    /// <summary>Lies over a dot while the held set would fit there.</summary>
    public static readonly Picture Bright = new("rings bright", Box(0, 0, 380, 380), c =>
    {
        using var w = Circle(0, 0, DotRadius);
        Fill(c, w, Pal.Blueberry.Light.A(.3f));
        Line(c, w, SKColors.White.A(.85f), 8);
    });

    public static Picture Board(SKRect area, IReadOnlyList<Vector2> dots, Hue wall) => new($"rings board {wall.Name}", SKRect.Inflate(area, 40, 100), c =>
    {
        using var board = Round(area, 76);
        Shadow(c, board, 30, 40, Pal.Ink.Shadow.A(.4f));
        Toy(c, board, Night(wall), 20, 0, false);
        foreach (var p in dots) Dot(c, p.X, p.Y, wall);
    });

    public static readonly Picture Holder = new("rings holder", Box(0, 20, 480, 520), c =>
    {
        using var foot = Circle(0, 0, 200);
        Toy(c, foot, Pal.Cream, 24);
        using var dish = Circle(0, 0, 170);
        Well(c, dish, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .6f), 12);
        using var peg = Circle(0, -4, 19);
        Toy(c, peg, Pal.Cream, 7);
    });

    /// <summary>A flat beam along the x axis, as long as asked, round at both ends.</summary>
    public static Picture Beam(Hue h, float length) => new($"rings beam {h.Name} {length:0}", Box(0, 10, length + 60, 200), c =>
    {
        using var outer = Block(0, 0, length, 112, 56);
        using var inner = Block(0, 0, length - 36, 76, 38);
        using var core = Block(0, 0, length - 76, 36, 18);
        Shadow(c, outer, 10, 16, Pal.Ink.Shadow.A(.5f));
        Fill(c, outer, h.Body);
        Fill(c, inner, h.Light, 9);
        Fill(c, core, SKColors.White, 9);
    });

    /// <summary>A wave that runs outwards from a dot that clears by itself.</summary>
    public static Picture Wave(Hue h) => new($"rings wave {h.Name}", Box(0, 0, 420, 420), c =>
    {
        using var w = Circle(0, 0, DotRadius);
        Line(c, w, h.Body.A(.9f), 44);
        Line(c, w, h.Light, 26);
        Line(c, w, SKColors.White, 12);
    });

    // ------------------------------------------------------------------ the hub's card

    public static void Card(SKCanvas c)
    {
        void At(float x, float y, float scale, Action draw) { c.Save(); c.Translate(x, y); c.Scale(scale); draw(); c.Restore(); }
        using (var soft = Circle(0, 12, 84)) Fill(c, soft, Pal.Ink.Shadow.A(.35f), 16);
        using (var w = Circle(0, 2, 84)) Well(c, w, Pal.Mix(Pal.Ink.Lip, Pal.Ink.Body, .25f), 6);
        At(0, 0, .57f, () => { Donut(c, 0, Pal.Cherry, false); Donut(c, 1, Pal.Honey, false); Donut(c, 2, Pal.Sky, false); });
        At(-118, -44, .36f, () => Donut(c, 1, Pal.Fern, false));
        At(120, 46, .36f, () => Donut(c, 1, Pal.Guava, false));
    }
}
