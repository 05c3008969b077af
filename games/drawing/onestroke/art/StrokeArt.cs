using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>The candy line that fills the grooves. It is painted anew while it grows, so it has passes instead of bevels.</summary>
static class StrokeArt
{
    const float Wide = 62, Corner = 47, Lip = 13, Glow = 620;

    public static void Draw(SKCanvas c, Way way, float length, Hue h)
    {
        using var line = way.Part(length);
        using SKPath discs = Discs(way, length, Corner), inner = Discs(way, length, Corner - 2);
        Line(c, line, h.Shadow.A(.3f), Wide + 6, Lip + 9);
        // it is so wide that two steps leave no gap
        foreach (float down in (float[])[Lip, Lip / 2])
        {
            Line(c, line, h.Lip, Wide, down);
            Fill(c, discs, h.Lip, 0, down);
        }
        Line(c, line, Pal.Mix(h.Body, h.Light, .7f), Wide);
        Fill(c, discs, Pal.Mix(h.Body, h.Light, .7f));
        Line(c, line, h.Body, Wide - 4, 1.5f);
        Fill(c, inner, h.Body, 0, 1.5f);
        if (length > 60) Line(c, line, Wide - 10, [new(h.Light.A(.55f)) { Tail = h.Light.A(0) }], from: MathF.Max(0, 1 - Glow / length));
        Line(c, line, SKColors.White.A(.34f), 9, -17);
    }

    static SKPath Discs(Way way, float length, float r) => Build(b =>
    {
        foreach (var (place, at) in way.Corners) if (at <= length) b.AddCircle(place.X, place.Y, r);
    });

    /// <summary>Sits in a passed corner.</summary>
    public static Picture Stud(Hue h) => new($"stud {h.Name}", Box(0, 0, 44, 48), c =>
    {
        using var stud = Circle(0, -1, 21);
        Toy(c, stud, h with { Body = Pal.Mix(h.Body, h.Light, .6f), Light = SKColors.White }, 6, 0, false);
    })
    { Margin = 10 };

    // ------------------------------------------------------------------ the ball at its tip

    public static Picture Ball(bool dizzy) => new($"ball {dizzy}", Box(0, 0, 232, 232), c =>
    {
        if (!dizzy) { using var halo = Circle(0, 0, 116); Fill(c, halo, Pal.Honey.Light.A(.75f), 70); }
        Doodle.Friend(c, 0, 0, 74, Pal.Honey, dizzy ? Feeling.Dizzy : Feeling.Glad);
    });

    /// <summary>Ticks ahead of the ball and sparks behind it, for one that runs to the right.</summary>
    public static Picture Haste { get; } = new("ball haste", new(-240, -130, 140, 130), c =>
    {
        Doodle.Ticks(c, 0, 0, 102, 7, -66, 132, 9, .26f);
        foreach (var (back, side, r) in new[] { (130f, 58f, 17f), (186f, -54f, 12f), (226f, 40f, 10f), (96f, -76f, 9f) }) Signs.Spark(c, -back, side, r, Pal.Honey.Light);
    })
    { Margin = 10 };

    public static Picture Cross { get; } = new("cross", Box(0, 0, 170, 170), c =>
    {
        using var sign = Svg("M-50 -50 L50 50 M50 -50 L-50 50");
        using SKPath rim = Tube(sign, 62), cross = Tube(sign, 38);
        Toy(c, rim, Pal.Cream, 6);
        Toy(c, cross, Pal.Cherry, 8, 0, false);
    });

    /// <summary>A corner shows itself at the start, or rings when it is reached.</summary>
    public static Picture Ring { get; } = new("corner ring", Box(0, 0, 180, 180), c =>
    {
        using var ring = Circle(0, 0, 82);
        Line(c, ring, SKColors.White.A(.9f), 12);
    })
    { Margin = 4 };
}
