using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The liquid in a bottle. It lies level whatever the glass does, and no layer ever loses any of its area.</summary>
static class Liquid
{
    const float Seam = 5, SurfaceHeight = 12;
    /// <summary>A mark shrinks with its layer, and is gone before it would touch its edges.</summary>
    const float WholeMark = 76, NoMark = 34;

    /// <param name="lean">How far the bottle leans as seen from the liquid, in degrees with the clock.</param>
    /// <param name="pictures">Null within a picture: that may be painted on another thread.</param>
    public static void Paint(SKCanvas c, ReadOnlySpan<int> colours, float amount, float lean, bool marks, Vector2[] room, PictureCache? pictures)
    {
        var lying = new BottleShape.Lying(lean, room);
        c.Save();
        c.ClipPath(BottleShape.Inner, SKClipOperation.Intersect, true);
        c.RotateDegrees(-lean);
        float below = lying.Bottom + 2;
        int layers = (int)MathF.Ceiling(amount - .004f);
        for (int i = 0; i < layers;)
        {
            // one run of a colour is one body of liquid
            int first = i;
            while (i < layers && colours[i] == colours[first]) i++;
            var hue = StackArt.Hues[colours[first]];
            float top = lying.Level(MathF.Min(i, amount));
            Body(c, hue, top, below, first > 0);
            if (i == layers) Surface(c, hue, lying.Across(top), top);
            if (marks) Marks(c, hue, lying, first, MathF.Min(i, amount), pictures);
            below = top;
        }
        c.Restore();
    }

    static void Body(SKCanvas c, Hue hue, float top, float bottom, bool seam)
    {
        const float wide = 560;
        using var shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom + 1),
            [Pal.Mix(hue.Light, hue.Body, .5f), hue.Body, hue.Body, Pal.Mix(hue.Body, hue.Lip, .3f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawRect(new(-wide, top, wide, bottom + 1), paint);
        if (!seam) return;
        using var dark = new SKPaint { IsAntialias = true, Color = Pal.Mix(hue.Lip, hue.Body, .3f).A(.55f) };
        c.DrawRect(new(-wide, bottom - Seam, wide, bottom + 1), dark);
    }

    static void Surface(SKCanvas c, Hue hue, (float Left, float Right) wall, float y)
    {
        if (wall.Right <= wall.Left) return;
        var area = new SKRect(wall.Left - 2, y - SurfaceHeight, wall.Right + 2, y + SurfaceHeight);
        using var shader = SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Bottom),
            [Pal.Mix(hue.Light, hue.Body, .25f), Pal.Mix(hue.Light, SKColors.White, .35f)], SKShaderTileMode.Clamp);
        using var face = new SKPaint { IsAntialias = true, Shader = shader };
        c.DrawOval(area, face);
        using var edge = new SKPaint { IsAntialias = true, Color = SKColors.White.A(.75f), IsStroke = true, StrokeWidth = 4, StrokeCap = SKStrokeCap.Round };
        c.DrawArc(area, 5, 170, false, edge);
    }

    static void Marks(SKCanvas c, Hue hue, BottleShape.Lying lying, int first, float end, PictureCache? pictures)
    {
        float below = first == 0 ? lying.Bottom : lying.Level(first);
        for (float layer = first + 1; layer < end + 1; layer++)
        {
            float top = lying.Level(MathF.Min(layer, end)), thick = below - top, middle = (below + top) / 2;
            below = top;
            float size = MathF.Min(1, (thick - NoMark) / (WholeMark - NoMark));
            if (size <= .1f) continue;
            var (left, right) = lying.Across(middle);
            c.Save();
            c.Translate((left + right) / 2, middle + 3);
            if (size < 1) c.Scale(size);
            if (pictures != null) pictures.Draw(c, BottleArt.Mark(hue), 0, 0); else BottleArt.Mark(hue).Paint(c);
            c.Restore();
        }
    }
}
