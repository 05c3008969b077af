using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.LineFill;

/// <summary>Sweet tiles in their tin, a rope of twisted candy, and the mint that lays it. Sizes are for cells 162 apart.</summary>
static class FillArt
{
    public const float Step = 162, MintSize = 92;
    /// <summary>How far the mint reaches over its tile's edge, at most.</summary>
    const float Overhang = 11;
    const float TinWall = 14;
    const float RopeWide = 74, RopeLip = 13, Bend = .4f;
    /// <summary>A stripe begins so far behind at its left edge as it ends ahead at its right one.</summary>
    const float Slant = 17, StripeWide = 23;
    public static readonly Hue[] Themes = [Pal.Cherry, Pal.Tangerine, Pal.Honey, Pal.Fern, Pal.Lagoon, Pal.Blueberry, Pal.Grape];

    /// <summary>Painted for cells of the usual size, shown in those of this board.</summary>
    static Picture Made(string key, float pitch, float w, float h, Action<SKCanvas> paint)
    {
        float k = pitch / Step;
        return new($"{key} {pitch:0.0}", Box(0, 0, w * k, h * k), c => { c.Scale(k); paint(c); });
    }

    // ------------------------------------------------------------------ tiles

    static SKPath TileShape() => Block(0, -4, 150, 148, 40);

    /// <param name="press">0 stands up, 1 is sunk into its lip.</param>
    public static Picture Tile(float pitch, float press = 0) => Made($"fill tile {press}", pitch, 150, 156, c => DrawTile(c, press)) with { Margin = 14 };

    static void DrawTile(SKCanvas c, float press = 0)
    {
        using var tile = TileShape();
        Toy(c, tile, Pal.Cream, 11, press);
        c.Translate(0, 11 * press);
        using var dimple = Circle(0, -4, 19);
        Well(c, dimple, Pal.Mix(Pal.Cream.Lip, Pal.Cream.Body, .3f), 5);
        c.Translate(0, -11 * press);
    }

    public static Picture Sunk(float pitch, Hue h) => Made($"fill sunk {h.Name}", pitch, 150, 156, c => DrawSunk(c, h)) with { Margin = 2 };

    static void DrawSunk(SKCanvas c, Hue h)
    {
        using var tile = TileShape();
        Well(c, tile, Pal.Mix(h.Light, SKColors.White, .12f), 7);
    }

    /// <summary>A light over a tile.</summary>
    public static Picture Flash(float pitch, SKColor colour) => Made($"fill flash {colour}", pitch, 150, 156, c =>
    {
        using var tile = TileShape();
        Fill(c, tile, colour);
        Bevel(c, tile, 8, SKColors.White.A(.9f), SKColors.White.A(.4f));
    }) with { Margin = 2 };

    // ------------------------------------------------------------------ rope

    /// <summary>The rope over one cell, from the side of <paramref name="back"/> to that of <paramref name="ahead"/>; none is a round end.</summary>
    public static Picture Rope(float pitch, Hue h, Cell? back, Cell? ahead) =>
        Made($"fill rope {h.Name} {back} {ahead}", pitch, Step, Step, c => DrawRope(c, h, back, ahead)) with { Margin = 2 };

    static void DrawRope(SKCanvas c, Hue h, Cell? back, Cell? ahead)
    {
        static Vector2 Beyond(Cell side) => new Vector2(side.Column, side.Row) * Step;
        // it goes on past the cell's edge, so that neither stripes nor lights end there
        using var way = LineTouch.Way([back is { } b ? Beyond(b) : default, .. back != null && ahead != null ? [Vector2.Zero] : Array.Empty<Vector2>(),
            ahead is { } a ? Beyond(a) : default], Bend * Step);
        using var rope = Tube(way, RopeWide);
        c.Save();
        c.ClipRect(Box(0, 0, Step, Step));
        Fill(c, rope, h.Shadow.A(.34f), 18, 20);
        c.Restore();
        c.Save();
        c.ClipRect(Box(0, 0, Step + 1.5f, Step + 1.5f));
        var lip = Pal.Mix(h.Lip, h.Shadow, .2f);
        for (float y = RopeLip; y > 0; y -= 1.5f) Fill(c, rope, lip, down: y);
        Fill(c, rope, Pal.Cream.Body);
        c.ClipPath(rope, SKClipOperation.Intersect, true);
        Stripes(c, way, h, back != null, ahead != null);
        using var low = Moved(way, RopeWide * .3f, RopeWide * .36f);
        Line(c, low, h.Lip.A(.32f), RopeWide * .3f);
        using var up = Moved(way, -RopeWide * .17f, -RopeWide * .2f);
        Line(c, up, SKColors.White.A(.72f), RopeWide * .14f);
        Bevel(c, rope, 5, SKColors.White.A(.8f), h.Lip.A(.35f));
        c.Restore();
    }

    /// <summary>One stripe lies on each edge of the cell, where the way is straight: the next cell paints the same one.</summary>
    static void Stripes(SKCanvas c, SKPath way, Hue h, bool fromEdge, bool toEdge)
    {
        using var measure = new SKPathMeasure(way);
        float start = fromEdge ? Step / 2 : 0, end = measure.Length - (toEdge ? Step / 2 : 0), half = RopeWide * .56f;
        float apart = (end - start) / MathF.Round((end - start) / 43);
        for (float at = start; at < end + apart / 2; at += apart)
        {
            measure.GetPositionAndTangent(MathF.Max(0, at - Slant), out var a, out var ta);
            measure.GetPositionAndTangent(MathF.Min(measure.Length, at + Slant), out var b, out var tb);
            using var stripe = Build(q => { q.MoveTo(a.X - ta.Y * half, a.Y + ta.X * half); q.LineTo(b.X + tb.Y * half, b.Y - tb.X * half); });
            Line(c, stripe, h.Body, StripeWide);
        }
    }

    public static Picture Knot(float pitch, Hue h) => Made($"fill knot {h.Name}", pitch, 108, 122, c => DrawKnot(c, h));

    static void DrawKnot(SKCanvas c, Hue h)
    {
        using var knot = Circle(0, -4, 54);
        Toy(c, knot, h, 13);
        Heart(c, 0, 0, 30, Pal.Cream);
    }

    // ------------------------------------------------------------------ mint

    static Hue MintHue(Hue h) => Pal.Cream with { Lip = Pal.Mix(h.Lip, h.Shadow, .2f), Shadow = h.Shadow };

    /// <summary>The mint is larger than its tile, but never wider than the tin's rim, also where few tiles are large.</summary>
    public static float MintPitch(float pitch) => MathF.Min(pitch, (pitch / 2 + Overhang) * Step / MintSize);

    public static Picture MintBody(float pitch, Hue h) => Made($"mint body {h.Name}", pitch, 2 * MintSize, 2 * MintSize, c =>
    {
        using var body = Circle(0, 0, MintSize);
        Toy(c, body, MintHue(h), 14);
    });

    /// <summary>Only these turn as it rolls.</summary>
    public static Picture MintStripes(float pitch, Hue h) => Made($"mint stripes {h.Name}", pitch, 2 * MintSize, 2 * MintSize, c =>
    {
        using var body = Circle(0, 0, MintSize);
        c.ClipPath(body, SKClipOperation.Intersect, true);
        for (int i = 0; i < 8; i++)
        {
            SKPoint P(float k, float turn) { var (x, y) = At(0, 0, MintSize * k, i * 45 + turn); return new(x, y); }
            using var stripe = Build(q =>
            {
                q.MoveTo(P(.5f, 0));
                q.QuadTo(P(.85f, 2), P(1.1f, 26));
                q.LineTo(P(1.1f, 50));
                q.QuadTo(P(.85f, 25), P(.5f, 22));
                q.Close();
            });
            Fill(c, stripe, h.Body);
        }
    }) with { Margin = 2 };

    public static Picture MintFace(float pitch, Hue h, Mood mood) => Made($"mint face {h.Name} {mood}", pitch, 2 * MintSize, 2 * MintSize, c =>
    {
        using var body = Circle(0, 0, MintSize);
        Bevel(c, body, 6, SKColors.White.A(.85f), h.Lip.A(.45f));
        using var light = Build(q => q.AddArc(Box(0, 0, MintSize * 1.66f, MintSize * 1.66f), 214, 36));
        Line(c, light, SKColors.White.A(.9f), MintSize * .11f);
        using var face = Circle(0, 2, MintSize * .64f);
        Grade(c, face, SKColors.White, Pal.Cream.Body);
        Face(c, 0, MintSize * .04f, MintSize * .66f, mood);
    }) with { Margin = 2 };

    // ------------------------------------------------------------------ tin and sweets

    /// <summary>The tin has the shape of its board.</summary>
    public static Picture Tin(CellGrid grid, IReadOnlyCollection<Cell> floor, Hue h)
    {
        var frame = Box(grid.Centre.X, grid.Centre.Y, grid.Columns * grid.Pitch + 2 * TinWall, grid.Rows * grid.Pitch + 2 * TinWall + 8);
        return new($"fill tin {h.Name} {grid.Pitch:0.0} {string.Join(' ', floor)}", frame, c =>
        {
            float corner = MathF.Min(76, .45f * grid.Pitch - TinWall);
            using SKPath rim = grid.Around(floor, TinWall, corner), well = grid.Around(floor, 0, corner - TinWall / 2);
            Shadow(c, rim, 30, 40, Pal.Ink.Shadow.A(.4f));
            Toy(c, rim, h, 24, 0, false);
            Well(c, well, Pal.Mix(h.Lip, h.Shadow, .7f), 11);
        });
    }

    /// <summary>Fills a gap: round for one cell, wrapped for two, which may lie or stand.</summary>
    public static Picture Sweet(float pitch, Hue h, bool two, bool stands) =>
        Made($"fill sweet {h.Name} {two} {stands}", pitch, two && !stands ? 280 : 130, stands ? 280 : 130, c => DrawSweet(c, h, two, stands ? 90 : 0));

    /// <summary>The shapes turn, the light stays above.</summary>
    static void DrawSweet(SKCanvas c, Hue h, bool two, float turn)
    {
        foreach (int side in two ? new[] { -1, 1 } : [])
        {
            using var flat = Poly(14, (side * 58, 0), (side * 140, -56), (side * 122, 0), (side * 140, 56));
            using var fan = Turned(flat, turn, 0, 0);
            Toy(c, fan, h, 9);
        }
        using var shape = two ? Block(0, 0, 158, 118, 56) : Circle(0, -6, 54);
        using var body = Turned(shape, turn, 0, 0);
        Toy(c, body, h, 13);
        c.Save();
        c.ClipPath(body, SKClipOperation.Intersect, true);
        for (int i = -1; i < 2; i++)
        {
            using var upright = Build(b => { b.MoveTo(i * 52 + 20, -70); b.LineTo(i * 52 - 20, 70); });
            using var stripe = Turned(upright, turn, 0, 0);
            Line(c, stripe, SKColors.White.A(.75f), 17);
        }
        c.Restore();
        using var light = turn > 0 ? Block(-6, -60, 44, 11, 5) : Block(-10, two ? -40 : -42, two ? 84 : 40, 11, 5);
        Fill(c, light, SKColors.White.A(.8f));
    }

    /// <summary>The mint has turned two corners.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .6f, () =>
    {
        Cell up = new(0, -1), down = new(0, 1), left = new(-1, 0), right = new(1, 0);
        (float X, float Y, Cell? Back, Cell? Ahead)[] pieces = [(-2, .5f, left, right), (-1, .5f, left, up), (-1, -.5f, down, right), (0, -.5f, left, down), (0, .5f, up, null)];
        for (int i = -2; i < 3; i++) for (int j = -1; j < 3; j++)
        {
            c.Save();
            c.Translate(i * Step, (j - .5f) * Step);
            if (pieces.Any(p => p.X == i && p.Y == j - .5f)) DrawSunk(c, Pal.Cherry); else DrawTile(c);
            c.Restore();
        }
        foreach (var (x, y, back, ahead) in pieces)
        {
            c.Save();
            c.Translate(x * Step, y * Step);
            DrawRope(c, Pal.Cherry, back, ahead);
            c.Restore();
        }
        c.Translate(4, Step / 2 - 8);
        foreach (var part in new[] { MintBody(Step, Pal.Cherry), MintStripes(Step, Pal.Cherry), MintFace(Step, Pal.Cherry, Mood.Joy) })
        {
            c.Save();
            part.Paint(c);
            c.Restore();
        }
    });
}
