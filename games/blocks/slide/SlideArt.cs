/*
 * Paints the pieces of the slide game on a canvas: the numbered tile, the smear behind a running
 * one, the score plate and the picture for the game's record. Sizes in a tile follow from its
 * width s, so Card can draw the same tile a little smaller. Each method paints from back to front,
 * so the order of the calls decides what covers what.
 */
using static Tessarine.Common.BoardParts;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Slide;

/// <summary>Plump numbered cushions on their wooden tray.</summary>
static class SlideArt
{
    /// <summary>A plump cushion with its number; s = width. top = the highest tile on the board.</summary>
    public static void SlideTile(SKCanvas c, float x, float y, int n, float s = 222, float high = 1, bool top = false, NumberFace face = NumberFace.None, Vector2 look = default)
    {
        var h = Power(n);
        float lip = s * .1f;
        using var p = Block(x, y, s, s, s * .3f);
        Shadow(c, p, lip * 1.6f * high, lip * 1.5f * high, Pal.Wood.Shadow.A(.6f));
        if (top)
        {
            // Painted before the cushion, which then covers all but an edge; it is taller by the
            // lip and moved down by half of it, so the edge also goes round the lip.
            using var rim = Block(x, y + lip / 2, s + 20, s + lip + 20, s * .34f);
            Fill(c, rim, SKColors.White);
        }
        Toy(c, p, h, lip, 0, false);
        // the cushion swells towards its middle
        c.Save();
        // Keeps the swelling inside the cushion's outline; Restore lifts the clip again before the
        // gloss and the number are drawn.
        c.ClipPath(p, SKClipOperation.Intersect, true);
        using (var dome = Block(x, y - s * .03f, s * .72f, s * .66f, s * .24f)) Fill(c, dome, Pal.Mix(h.Light, SKColors.White, .2f).A(.5f), s * .16f);
        c.Restore();
        using (var g = Block(x - s * .1f, y - s * .385f, s * .46f, s * .07f, s * .035f)) Fill(c, g, SKColors.White.A(.75f));
        using (var g = Circle(x + s * .2f, y - s * .385f, s * .035f)) Fill(c, g, SKColors.White.A(.75f));
        string t = n.ToString();
        // From four digits on the size shrinks with the length, so the number keeps about the same
        // width: .33 of s for 1024, .264 for 16384.
        float size = s * (t.Length switch { 1 => .64f, 2 => .56f, 3 => .43f, var long_ => 1.32f / long_ });
        bool sleeps = face == NumberFace.None;
        // With a face the number is smaller and sits lower, which leaves room for the eyes.
        Number(c, t, x, y + s * (sleeps ? .03f : .03f + NumberFaces.Sinks), sleeps ? size : size * NumberFaces.Smaller, h, .16f);
        NumberFaces.Eyes(c, x, y, s, face, look);
    }

    /// <summary>The smear a running tile leaves from b to a, with three bright lines.</summary>
    public static void SlideSmear(SKCanvas c, (float X, float Y) a, (float X, float Y) b, Hue h)
    {
        // Only a.Y sets the height, so a smear is always level; a tile that runs another way turns
        // the object that shows it.
        using var p = Round(new(a.X, a.Y - 92, b.X, a.Y + 92), 60);
        var col = Pal.Mix(h.Light, h.Body, .4f);
        // The colour is strongest at a, where the tile is, and has faded to nothing at b.
        using var sh = SKShader.CreateLinearGradient(new(a.X + 96, 0), new(b.X, 0), [Pal.Mix(col, SKColors.White, .5f), col.A(0)], SKShaderTileMode.Clamp);
        using var q = new SKPaint { IsAntialias = true, Shader = sh };
        c.DrawPath(p, q);
        foreach (var (d, l) in new[] { (-58f, .8f), (4f, 1f), (60f, .68f) }) Streak(c, a.X + (b.X - a.X) * l, a.Y + d, a.X, a.Y + d, 14, SKColors.White.A(.9f));
    }

    /// <summary>Cream plate with a caption and a number.</summary>
    public static void SlidePlate(SKCanvas c, float x, float y, float w, string caption, string n)
    {
        using var p = Block(x, y, w, 176, 56);
        Toy(c, p, Pal.Cream, 16);
        Text(c, caption, x, y - 50, 44, Pal.Wood.Lip);
        Text(c, n, x, y + 26, 92, Pal.Ink.Lip);
    }

    /// <summary>Two equal tiles slide into each other.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, -3, .46f, () =>
    {
        for (int i = -2; i < 2; i++) for (int j = -1; j < 2; j++)
        {
            using var w = Block((i + .5f) * 230, j * 234, 216, 216, 66);
            Well(c, w, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .35f), 14);
        }
        SlideSmear(c, (110, 0), (380, 0), Pal.Blueberry);
        SlideTile(c, -112, 0, 64, 214);
        // The higher value for high lengthens the shadow, so this tile seems lifted as it runs in
        // over the smear.
        SlideTile(c, 100, 0, 64, 214, 1.6f);
        Signs.Spark(c, -6, -108, 40);
        Signs.Spark(c, 0, 110, 28);
    });
}
