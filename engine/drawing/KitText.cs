namespace Tessarine.Engine;

/// <summary>Letters. <c>y</c> is the middle of the capitals; <c>align</c> 0 starts at x, 0.5 is centred on it, 1 ends there.</summary>
public static partial class Kit
{
    /// <summary>From the middle of the capitals to the line they stand on, as a share of the size.</summary>
    const float HalfCapital = .364f;
    /// <summary>Room between the letters, as a share of the size: plain, and with the thick outline of a title.</summary>
    const float Track = .025f, TitleTrack = .045f;

    /// <summary>Letters as one shape that stands on y = 0.</summary>
    public static SKPath TextPath(string text, float size, float align = .5f, float track = Track)
    {
        using var font = HouseFont.At(size);
        var glyphs = font.GetGlyphs(text);
        var widths = font.GetGlyphWidths(text);
        float at = -Width(widths, size, track) * align;
        return Build(b =>
        {
            for (int i = 0; i < glyphs.Length; i++)
            {
                using var letter = font.GetGlyphPath(glyphs[i]);
                if (letter != null) b.AddPath(letter, at, 0);
                at += widths[i] + size * track;
            }
        });
    }

    static SKPath TextPath(string text, float x, float y, float size, float align, float track)
    {
        using var letters = TextPath(text, size, align, track);
        return Moved(letters, x, y + size * HalfCapital);
    }

    public static float TextWidth(string text, float size, float track = Track) => Width(text, size, track);
    public static float TitleWidth(string text, float size) => Width(text, size, TitleTrack);

    static float Width(string text, float size, float track)
    {
        using var font = HouseFont.At(size);
        return Width(font.GetGlyphWidths(text), size, track);
    }
    static float Width(float[] letters, float size, float track) => letters.Sum() + size * track * (letters.Length - 1);

    /// <summary>Chunky text: a round stroke makes the letters plump by that share of the size.</summary>
    public static void Text(SKCanvas c, string text, float x, float y, float size, SKColor colour, float align = .5f, float plump = .05f)
    {
        using var p = TextPath(text, x, y, size, align, Track);
        Fill(c, p, colour);
        if (plump > 0) Line(c, p, colour, size * plump);
    }

    /// <summary>Display text for titles and buttons: plump letters, thick dark outline with its own lip.</summary>
    public static void Title(SKCanvas c, string text, float x, float y, float size, SKColor top, SKColor bottom, SKColor outline,
        float align = .5f, float rim = .2f, float lip = .07f)
    {
        using var p = TextPath(text, x, y, size, align, TitleTrack);
        Title(c, p, size, top, bottom, outline, rim, lip);
    }

    static void Title(SKCanvas c, SKPath letters, float size, SKColor top, SKColor bottom, SKColor outline, float rim, float lip)
    {
        float down = size * lip;
        while (true)
        {
            Line(c, letters, outline, size * rim, down);
            Fill(c, letters, outline, down: down);
            if (down <= 0) break;
            down = MathF.Max(0, down - Slice);
        }
        using var fat = Tube(letters, size * .05f);
        using var plump = letters.Op(fat, SKPathOp.Union) ?? new SKPath(letters);
        Grade(c, plump, top, top, bottom);
        Bevel(c, plump, size * .03f, SKColors.White.A(.8f), Pal.Mix(bottom, outline, .5f).A(.35f));
    }

    /// <summary>The name as a logo, its left edge at x. The dot of the i is Tess's leafed tile.</summary>
    public static void Logo(SKCanvas c, float x, float y, float size)
    {
        const string name = "Tessar\u0131ne";
        float[] hop = [0, -.03f, .03f, -.025f, .025f, -.03f, .02f, -.02f, .02f], lean = [-5, 4, -3, 4, -4, 3, 0, -3, 5];
        using var font = HouseFont.At(size);
        var glyphs = font.GetGlyphs(name);
        var widths = font.GetGlyphWidths(name);
        float dotX = 0, foot = y + size * HalfCapital, dotY = foot - size * .755f, r = size * .14f;
        using var letters = Build(b =>
        {
            for (int i = 0; i < glyphs.Length; i++)
            {
                using var glyph = font.GetGlyphPath(glyphs[i])!;
                float middle = x + widths[i] / 2, at = foot + hop[i] * size;
                using var letter = Turned(Moved(glyph, x, at), lean[i], middle, at - size * .3f);
                b.AddPath(letter);
                if (name[i] == '\u0131') dotX = middle;
                // the e stands under the arm of the T
                x += widths[i] + size * (i == 0 ? -.035f : .05f);
            }
        });
        Title(c, letters, size, SKColors.White, Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .45f), Pal.Ink.Lip, .24f, .1f);
        using var rim = Turned(Block(dotX, dotY, r * 2.9f, r * 2.9f, r), 12, dotX, dotY);
        Fill(c, rim, Pal.Ink.Lip);
        using var tile = Turned(Block(dotX, dotY, r * 2, r * 2, r * .66f), 12, dotX, dotY);
        Toy(c, tile, Pal.Tangerine, r * .22f, 0, false);
        float leafX = dotX + r * .1f, leafY = dotY - r * 1.1f;
        using var outline = Svg(LeafShape, leafX, leafY, r * 1.25f);
        Line(c, outline, Pal.Ink.Lip, r * .8f);
        Leaf(c, leafX, leafY, r * 1.25f, 0, r * .1f);
    }
}
