/*
 * Hangs a text sticker on an object, as a child whose picture is sized from the text.
 */
namespace Tessarine.Engine;

public static class Badges
{
    /// <summary>A tilted sticker: "New", "Hot", a count.</summary>
    public static SceneObject Badge(this SceneObject parent, string text, float x, float y, Hue hue, float size = 34) => parent.Add("badge", x, y, o =>
    {
        // At size 34 the text gets 54.4 units of extra width.
        float width = Kit.TextWidth(text, size) + size * 1.6f;
        o.Order = 5;
        o.Show(new($"badge {text} {hue.Name} {size}", Kit.Box(0, 0, width, size * 2.6f), c => Kit.Badge(c, text, 0, 0, hue, size)));
    });
}
