using Tessarine.Games.Sorting.Stacks;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>
/// The hexagonal nut, seen from slightly above. Its centre is 0,0. A turning nut looks the same after every sixth of a turn,
/// so a few recorded stages are enough for any spin.
/// </summary>
static class NutArt
{
    public const float HalfWidth = 88, Height = 106, Depth = 26;
    /// <summary>From one nut to the next on a post: five units of light between them.</summary>
    public const float Step = 111;
    public const int Stages = 6;
    /// <summary>Where the rod leaves the nut.</summary>
    public const float HoleY = -Height / 2 - 1, HoleHalfWidth = 43, HoleHalfHeight = 14;
    static readonly SKRect Bounds = new(-90, -84, 90, 84);
    /// <summary>How far the shadow goes beyond that.</summary>
    const float Soft = 28;

    /// <summary>At rest: the mark stands on the front facet, aside when an obstacle needs the room.</summary>
    public static Picture Resting(int colour, bool aside) =>
        new($"nut {colour} {aside}", Bounds, c => Draw(c, StackArt.Hues[colour], 0, aside ? -25 : 0, aside ? 24 : 29)) { Margin = Soft };

    /// <summary>One stage of turning, with the mark on every facet.</summary>
    public static Picture Turning(int colour, int stage) =>
        new($"nut {colour} turn {stage}", Bounds, c => Draw(c, StackArt.Hues[colour], stage * 60f / Stages - 30, float.NaN, 29)) { Margin = Soft };

    /// <summary>All that a nut may look like, the first one first.</summary>
    public static Picture[] Looks(int colour) => [Resting(colour, false), .. Enumerable.Range(0, Stages).Select(i => Turning(colour, i)), Resting(colour, true)];

    static void Draw(SKCanvas c, Hue h, float turn, float markX, float markSize)
    {
        const float top = -Height / 2, bottom = Height / 2;
        // right, front right, front left, left; then behind
        var corner = Enumerable.Range(0, 6).Select(i => Corner(turn + 60 * i)).ToArray();
        (float X, float Y) At(int i, float y) => (corner[i].X, corner[i].Y + y);

        using var body = Poly(15, At(3, top), At(4, top), At(5, top), At(0, top), At(0, bottom), At(1, bottom), At(2, bottom), At(3, bottom));
        Shadow(c, body, 9, 13, h.Shadow.A(.55f));
        Grade(c, body, Pal.Mix(h.Body, h.Lip, .35f), Pal.Mix(h.Body, h.Lip, .6f), h.Lip);
        c.Save();
        c.ClipPath(body, SKClipOperation.Intersect, true);
        for (int i = 0; i < 3; i++) Facet(c, h, At(i, 0), At(i + 1, 0), Facing(turn + 60 * i + 30), top, bottom);
        for (int i = 1; i < 3; i++) Edge(c, At(i, top), At(i, bottom), Pal.Mix(h.Light, SKColors.White, .2f).A(.6f), 5);
        Edge(c, (corner[0].X - 12, top + 20), (corner[0].X - 12, bottom - 12), h.Light.A(.35f), 7);
        Edge(c, (corner[3].X + 12, top + 20), (corner[3].X + 12, bottom - 12), h.Light.A(.35f), 7);
        c.Restore();
        Bevel(c, body, 5, SKColors.Transparent, h.Shadow.A(.45f));
        Top(c, h, top, corner);

        if (!float.IsNaN(markX)) Mark(c, h, markX, Depth + (markX != 0 ? -1 : 5), markSize, 1);
        else for (int i = 0; i < 3; i++)
            if (Facing(turn + 60 * i + 30) is > .55f and var f)
                Mark(c, h, (corner[i].X + corner[i + 1].X) / 2, (corner[i].Y + corner[i + 1].Y) / 2 + 5, markSize, f);
        using var gloss = Block(0, top + Depth + 11, HalfWidth * .82f, 9, 4.5f);
        Fill(c, gloss, SKColors.White.A(.42f));
    }

    static void Top(SKCanvas c, Hue h, float y, (float X, float Y)[] corner)
    {
        using var top = Poly(12, [.. corner.Select(p => (p.X, p.Y + y))]);
        Grade(c, top, Pal.Mix(h.Light, h.Body, .3f), Pal.Mix(h.Light, SKColors.White, .5f));
        using var face = Oval(0, y - 1, HalfWidth * .8f, Depth * .84f);
        Grade(c, face, Pal.Mix(h.Body, h.Lip, .3f), h.Body, Pal.Mix(h.Light, h.Body, .4f));
        using var hole = Oval(0, HoleY, HoleHalfWidth, HoleHalfHeight);
        Fill(c, hole, h.Shadow);
        using var rim = Build(b => b.AddArc(Box(0, HoleY, HoleHalfWidth * 2, HoleHalfHeight * 2), 10, 160));
        Line(c, rim, Pal.Mix(h.Light, SKColors.White, .4f), 4);
    }

    /// <summary>The more a facet looks at the player, the brighter it is.</summary>
    static void Facet(SKCanvas c, Hue h, (float X, float Y) a, (float X, float Y) b, float facing, float top, float bottom)
    {
        float bright = Math.Clamp(facing * 2 - 1, 0, 1);
        if (bright < .02f) return;
        using var p = Poly(9, (b.X, b.Y + top - 6), (a.X, a.Y + top - 6), (a.X, a.Y + bottom + 14), (b.X, b.Y + bottom + 14));
        Grade(c, p, Pal.Mix(h.Light, h.Body, .45f).A(bright), h.Body.A(bright), h.Body.A(bright), Pal.Mix(h.Body, h.Lip, .35f).A(bright));
    }

    static void Edge(SKCanvas c, (float X, float Y) from, (float X, float Y) to, SKColor colour, float width)
    {
        using var p = Build(b => { b.MoveTo(from.X, from.Y + 4); b.LineTo(to.X, to.Y - 14); });
        Line(c, p, colour, width);
    }

    static float Facing(float degrees) => MathF.Sin(degrees * MathF.PI / 180);

    /// <summary>A corner of the hexagon lying flat; a little wider in front than a true one, so that the mark has room.</summary>
    static (float X, float Y) Corner(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (HalfWidth * (cos + .133f * cos * (1 - cos * cos)), Depth / .866f * sin);
    }

    /// <summary>The mark of a colour, as narrow as its facet looks.</summary>
    static void Mark(SKCanvas c, Hue h, float x, float y, float r, float facing)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(facing, 1);
        StackArt.Mark(c, h, 0, 0, r);
        c.Restore();
    }
}
