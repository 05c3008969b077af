namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>The soft body of a board with the seats of its bubbles, and the whole board in small.</summary>
public static class BoardArt
{
    public const float Lip = 26;

    /// <summary>The shadow needs less room than a picture gets around its bounds, and large pictures are dear to turn.</summary>
    const float Spare = 40;

    public static Picture Body(BoardShape board) => new($"bubble board {board.Name} {board.Order}", SKRect.Inflate(board.Bounds, -Spare, -Spare), c =>
    {
        Paint(c, board, Lip);
        foreach (var s in board.Spots) BubbleArt.Seat(c, s, board.Radius);
    });

    /// <summary>A band of light that runs down over the board while <paramref name="at"/> goes from 0 to 1.</summary>
    public static void Light(SKCanvas c, SKPath outline, float at)
    {
        const float band = 260;
        var b = outline.Bounds;
        float y = b.Top - band + (b.Height + 2 * band) * at;
        using var shader = SKShader.CreateLinearGradient(new(0, y - band), new(band * .35f, y + band),
            [SKColors.White.A(0), SKColors.White.A(.62f), SKColors.White.A(0)], [0, .5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        c.ClipRect(new(b.Left, y - band, b.Right, y + band * 1.3f));
        c.DrawPath(outline, paint);
    }

    const float OnCard = 146;

    /// <summary>For the board's button.</summary>
    public static Picture Small(BoardShape board) =>
        new($"bubble board small {board.Name}", Kit.Box(0, 0, OnCard, OnCard), c => Small(c, board, 0, 0, OnCard));

    /// <summary>With raised bubbles, so wide and high; for buttons and the hub.</summary>
    public static void Small(SKCanvas c, BoardShape board, float x, float y, float size)
    {
        float scale = size / MathF.Max(board.Bounds.Width, board.Bounds.Height);
        c.Save();
        c.Translate(x, y);
        c.Scale(scale);
        Paint(c, board, 8 / scale);
        foreach (var s in board.Spots) BubbleArt.Small(c, s, board.Radius);
        c.Restore();
    }

    static void Paint(SKCanvas c, BoardShape board, float lip)
    {
        using var silicone = new Silicone(board);
        var outline = silicone.Outline;
        Kit.Shadow(c, outline, lip * 1.7f, lip * 1.6f, Pal.Ink.Shadow.A(.4f));
        float step = lip / 17;
        for (float d = lip; d > 0; d -= step)
        {
            c.Save();
            c.Translate(0, d);
            foreach (var (hue, part) in silicone.Parts) Kit.Fill(c, part, d > lip - step ? Pal.Mix(hue.Lip, hue.Shadow, .25f) : hue.Lip);
            c.Restore();
        }
        foreach (var (hue, part) in silicone.Parts)
        {   // each colour is a soft ridge: light above, shade below
            Kit.Grade(c, part, Pal.Mix(hue.Body, hue.Light, .3f), hue.Body, hue.Body, Pal.Mix(hue.Body, hue.Lip, .2f));
            Kit.Bevel(c, part, board.Pitch * .07f, hue.Light.A(.8f), hue.Lip.A(.55f));
        }
        Kit.Bevel(c, outline, lip * .4f, SKColors.White.A(.6f), Pal.Ink.Shadow.A(.22f));
    }
}
