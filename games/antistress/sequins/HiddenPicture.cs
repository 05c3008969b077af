namespace Tessarine.Games.Antistress.Sequins;

/// <summary>What lies on the other side of the sequins: a picture that appears bit by bit under the brush.</summary>
static class HiddenPicture
{
    /// <summary>The colours that the back of a sequin can have.</summary>
    public static readonly Hue[] Hues = [Pal.Honey, Pal.Cherry, Pal.Tangerine, Pal.Fern, Pal.Sky, Pal.Blueberry, Pal.Guava, Pal.Cream, Pal.Ink];
    static readonly SKColor[] tones = [.. Hues.Select(h => h.Body)];

    /// <summary>Simple shapes in few colours, each on a ground from which it stands out; whether both halves are alike.</summary>
    static readonly (string Name, Hue Ground, bool Even)[] all =
    [
        ("frog", Pal.Honey, true), ("apple", Pal.Sky, false), ("whale", Pal.Honey, false), ("heart", Pal.Honey, true), ("fox", Pal.Sky, true), ("mushroom", Pal.Sky, true),
        ("penguin", Pal.Sky, true), ("fish", Pal.Sky, false), ("pig", Pal.Fern, true), ("rocket", Pal.Honey, false), ("bunny", Pal.Honey, true), ("icecream", Pal.Sky, false),
        ("butterfly", Pal.Honey, true), ("strawberry", Pal.Honey, false), ("octopus", Pal.Honey, true), ("ladybird", Pal.Fern, true), ("rainbow", Pal.Cream, true), ("cupcake", Pal.Sky, false),
    ];

    /// <summary>Half the picture's width and height; the field is higher than wide.</summary>
    const float Half = 440, Higher = 1.22f, Shrink = 24;
    const int Width = 1080 / (int)Shrink, Height = 1920 / (int)Shrink;

    /// <summary>The number of the hue behind each place.</summary>
    public static byte[] Behind(int picture, IReadOnlyList<Vector2> places, Vector2 middle)
    {
        var (name, ground, even) = all[(int)((uint)picture % all.Length)];
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888));
        surface.Canvas.Clear(ground.Body);
        surface.Canvas.Scale(1 / Shrink);
        surface.Canvas.Translate(middle.X, middle.Y);
        surface.Canvas.Scale(1, Higher);
        Catalogue.Draw(surface.Canvas, name, 0, 0, Half);
        using var image = surface.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        return [.. places.Select(p =>
        {
            // so coarse a face squints unless its halves are alike
            float x = even ? middle.X + MathF.Abs(p.X - middle.X) : p.X;
            return Nearest(pixels.GetPixel(Math.Clamp((int)(x / Shrink), 0, Width - 1), Math.Clamp((int)(p.Y / Shrink), 0, Height - 1)));
        })];
    }

    static byte Nearest(SKColor c)
    {
        byte best = 0;
        for (byte i = 1; i < tones.Length; i++) if (Far(tones[i], c) < Far(tones[best], c)) best = i;
        return best;
        static int Far(SKColor a, SKColor b) => (a.Red - b.Red) * (a.Red - b.Red) + (a.Green - b.Green) * (a.Green - b.Green) + (a.Blue - b.Blue) * (a.Blue - b.Blue);
    }
}
