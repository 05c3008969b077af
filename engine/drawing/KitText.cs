namespace Tessarine.Engine;

/// <summary>Letters. <c>y</c> is the middle of the capitals; <c>align</c> 0 starts at x, 0.5 is centred on it, 1 ends there.</summary>
public static partial class Kit
{
    /// <summary>From the middle of the capitals to the line they stand on, as a share of the size.</summary>
    public const float HalfCapital = .364f;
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

    /// <summary>The same for letters of any shape.</summary>
    public static void Title(SKCanvas c, SKPath letters, float size, SKColor top, SKColor bottom, SKColor outline, float rim, float lip)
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
}
