namespace Tessarine.Games.Sorting.Stacks;

/// <summary>What the stack-sorting games have in common to the eye: twelve colours with their marks, a glint, and the rack with its wooden shelves.</summary>
public static class StackArt
{
    static readonly Hue Cocoa = new("Cocoa", Pal.Wood.Body, Pal.Wood.Lip, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .6f), Pal.Wood.Shadow);

    /// <summary>By the colour's number in a level. The first ones stay apart best, also to those who mix up red and green.</summary>
    public static readonly IReadOnlyList<Hue> Hues =
        [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Fern, Pal.Guava, Pal.Tangerine, Pal.Grape, Pal.Lagoon, Pal.Pear, Pal.Blueberry, Pal.Cream, Cocoa];

    /// <summary>From so many colours on, each piece carries the shape of its colour too.</summary>
    public const int MarksFrom = 5;

    /// <summary>The kit's marks, and one for each of the hues that it has none for.</summary>
    public static void Mark(SKCanvas c, Hue h, float x, float y, float r)
    {
        using var p = h.Name switch
        {
            "Pear" => Kit.Moved(Kit.Scaled(Kit.Svg("M-.9 .75 C-1 -.5 -.1 -1.05 .95 -.85 C1.1 .3 .4 1 -.9 .75 Z"), r * .92f), x, y),
            "Blueberry" => Kit.Moved(Kit.Scaled(Kit.Svg("M.3 -.98 A1 1 0 1 0 .98 .42 A.82 .82 0 0 1 .3 -.98 Z"), r), x, y),
            "Cream" => Kit.Tube(Kit.Circle(x, y, r * .62f), r * .46f),
            "Cocoa" => Kit.Tube(Kit.Moved(Kit.Scaled(Kit.Svg("M-.6 -.45 h1.2 M-.6 .45 h1.2"), r), x, y), r * .5f),
            _ => null,
        };
        if (p == null) Kit.Mark(c, h, x, y, r);
        else Kit.Well(c, p, Pal.Mix(h.Body, h.Lip, .55f), r * .16f);
    }

    /// <summary>A spark of light with four points, around 0,0.</summary>
    public static void Glint(SKCanvas c, float r, SKColor colour)
    {
        using var p = Kit.Scaled(Kit.Svg("M0 -1 Q.14 -.14 1 0 Q.14 .14 0 1 Q-.14 .14 -1 0 Q-.14 -.14 0 -1 Z"), r);
        Kit.Fill(c, p, colour);
    }

    // ------------------------------------------------------------------ the rack

    static readonly SKRect Frame = new(40, 190, 1040, 1676);

    /// <summary>The cabinet, open to the front.</summary>
    public static void Cabinet(SKCanvas c, SKRect frame, Hue wall)
    {
        using var outside = Kit.Round(frame, 60);
        Kit.Shadow(c, outside, 26, 40, Pal.Ink.Shadow.A(.4f));
        Kit.Toy(c, outside, wall, 18, 0, false);
        using var inside = Kit.Round(new(frame.Left + 16, frame.Top + 18, frame.Right - 16, frame.Bottom - 16), 46);
        Kit.Well(c, inside, Pal.Mix(wall.Lip, wall.Shadow, .45f), 12);
    }

    /// <summary>The cabinet with a plank at each height; <paramref name="size"/> is that of the pieces on it.</summary>
    public static Picture Rack(IReadOnlyList<float> shelves, float size, Hue wall) => new($"rack {wall.Name} {string.Join(' ', shelves)} {size}", Frame, c =>
    {
        Cabinet(c, Frame, wall);
        foreach (float y in shelves)
            using (var glow = Kit.Oval(540, y - 276 * size, 380, 200 * size)) Kit.Fill(c, glow, Pal.Mix(wall.Body, wall.Lip, .4f).A(.75f), 190 * size);
        foreach (float y in shelves) Plank(c, 22, 1058, y - 38 * size, 70 * size, 52 * size);
    });

    /// <summary>A plank alone; what stands on it stands at that height.</summary>
    public static Picture Shelf(float y, float size) => new($"shelf {y} {size}", new(22, y - 38 * size, 1058, y + 84 * size), c => Plank(c, 22, 1058, y - 38 * size, 70 * size, 52 * size));

    /// <summary>Seen from a little above: its top, then its front edge.</summary>
    public static void Plank(SKCanvas c, float left, float right, float y, float depth, float front)
    {
        using (var all = Kit.Round(new(left, y, right, y + depth + front), 26)) Kit.Shadow(c, all, 34, 34, Pal.Ink.Shadow.A(.6f));
        using var top = Kit.Build(b => b.AddPoly([new(left + 26, y), new(right - 26, y), new(right, y + depth + 14), new(left, y + depth + 14)], true));
        Kit.Grade(c, top, Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .55f), Pal.Wood.Body, Pal.Wood.Light);
        c.Save();
        c.ClipPath(top, SKClipOperation.Intersect, true);
        for (int i = 0; i < 4; i++)
        {
            float grain = y + 8 + i * depth * .27f;
            using var l = Kit.Svg($"M{left} {grain} C{left + 300 + i * 60} {grain - 4} {left + 600 - i * 50} {grain + 6} {right} {grain - 1}");
            Kit.Line(c, l, Pal.Wood.Lip.A(.28f), 4);
        }
        c.Restore();
        using var edge = Kit.Round(new(left, y + depth, right, y + depth + front), 18);
        Kit.Wood(c, edge, 13, 17);
    }
}
