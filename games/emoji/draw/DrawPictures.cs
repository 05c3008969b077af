namespace Tessarine.Games.Emoji.Draw;

/// <summary>The pictures to draw, from the simplest on. Each is one unbroken line.</summary>
static class DrawPictures
{
    /// <summary>Half the height of a drawn picture, and the way from one of its points to the next.</summary>
    public const float Half = 390, Apart = 6;

    public static readonly (string Name, Hue Line, string Answer)[] All =
    [
        ("apple", Pal.Cherry, "An apple!"), ("fish", Pal.Cherry, "A fish!"), ("duck", Pal.Honey, "A duck!"),
        ("mushroom", Pal.Cherry, "A mushroom!"), ("whale", Pal.Blueberry, "A whale!"), ("icecream", Pal.Fern, "An ice cream!"),
        ("snail", Pal.Tangerine, "A snail!"), ("butterfly", Pal.Guava, "A butterfly!"), ("car", Pal.Cherry, "A car!"),
        ("elephant", Pal.Sky, "An elephant!"), ("fir", Pal.Fern, "A fir tree!"), ("dinosaur", Pal.Fern, "A dinosaur!"),
        ("hedgehog", Pal.Wood, "A hedgehog!"), ("rocket", Pal.Cherry, "A rocket!"), ("camel", Pal.Wood, "A camel!"),
        ("bunny", Pal.Guava, "A bunny!"), ("cactus", Pal.Fern, "A cactus!"), ("castle", Pal.Steel, "A castle!"),
    ];

    /// <summary>Those without a face get one when they come alive: its place and size, with 50 as half the picture.</summary>
    static readonly Dictionary<string, (float X, float Y, float Size)> faces = new()
    {
        ["apple"] = (0, 8, 21), ["icecream"] = (0, -14, 15), ["car"] = (0, 6, 12), ["fir"] = (0, -17, 11), ["castle"] = (0, -1, 11),
    };

    public static Picture Look(string name, float half) => new($"draw {name} {half}", Kit.Box(0, 0, 2 * half, 2 * half), c =>
    {
        Catalogue.Draw(c, name, 0, 0, half);
        if (faces.TryGetValue(name, out var face)) Kit.Face(c, face.X * half / 50, face.Y * half / 50, face.Size * half / 50, Mood.Joy);
    }) { Margin = half * .12f };

    /// <summary>The outline round 0,0, from its highest point round and back.</summary>
    public static Vector2[] Way(string name)
    {
        using var outline = Catalogue.Outline(name);
        using var large = Kit.Scaled(outline, Half / 50);
        // eyes of needles and handles are left out: the longest line is the outer one
        List<Vector2> way = [];
        using var measure = new SKPathMeasure(large, true);
        do
        {
            if (measure.Length <= way.Count * Apart) continue;
            way = [.. Enumerable.Range(0, (int)(measure.Length / Apart)).Select(i => measure.GetPosition(i * Apart)).Select(p => new Vector2(p.X, p.Y))];
        }
        while (measure.NextContour());
        int top = way.IndexOf(way.MinBy(p => p.Y));
        return [.. way[top..], .. way[..top], way[top]];
    }
}
