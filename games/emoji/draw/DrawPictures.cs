namespace Tessarine.Games.Emoji.Draw;

/// <summary>The pictures to draw, from the simplest on. Each is one unbroken line.</summary>
static class DrawPictures
{
    /// <summary>Half the height of a drawn picture, and the way from one of its points to the next.</summary>
    public const float Half = 390, Apart = 6;

    public static readonly (string Name, Hue Line)[] All =
    [
        ("apple", Pal.Cherry), ("fish", Pal.Cherry), ("duck", Pal.Honey), ("mushroom", Pal.Cherry), ("whale", Pal.Blueberry), ("icecream", Pal.Fern),
        ("snail", Pal.Tangerine), ("butterfly", Pal.Guava), ("car", Pal.Cherry), ("elephant", Pal.Sky), ("fir", Pal.Fern), ("dinosaur", Pal.Fern),
        ("hedgehog", Pal.Wood), ("rocket", Pal.Cherry), ("camel", Pal.Wood), ("bunny", Pal.Guava), ("cactus", Pal.Fern), ("castle", Pal.Steel),
    ];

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
