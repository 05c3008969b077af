using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>The rubber hand and its arm.</summary>
static class HandArt
{
    /// <summary>Width of the arm at rest, and when it is stretched as far as it goes.</summary>
    public const float Thick = 50, Thin = 38;
    const float Size = .88f;

    /// <summary>The open or closed hand around its palm, pointing to the right.</summary>
    public static Picture Picture(HandSkin skin, bool closed) => new($"hand {skin.Name} {closed}", Box(20, 0, 230, 260), c =>
    {
        c.Translate(-50 * Size, 0);
        Draw(c, skin, Size, closed);
    });

    /// <summary>0,0 is the wrist.</summary>
    public static void Draw(SKCanvas c, HandSkin skin, float size, bool closed = false)
    {
        var hue = skin.Hue;
        void Part(SKPath path, Hue h, float lip) { using (path) using (var q = Scaled(path, size)) { Line(c, q, h.Shadow.A(.6f), 5); Toy(c, q, h, lip * size, 0, false); } }
        using (var all = Circle(60 * size, 0, 70 * size)) Shadow(c, all, 20, 26, Pal.Ink.Shadow.A(.45f));
        if (closed)
        {
            Part(Block(56, 2, 96, 104, 44), hue, 10);
            foreach (int y in new[] { -30, 0, 30 }) Part(Block(98, y, 50, 34, 17), hue, 7);
            Part(Tube(Svg("M40 -44 Q66 -62 92 -46"), 34), hue, 7);
        }
        else
        {
            Part(Tube(Svg("M30 -30 Q30 -76 66 -98"), 36), hue, 9);
            foreach (var (a, b, l) in new[] { (34f, 56f, 108f), (6f, 14f, 130f), (-22f, -26f, 126f) }) Part(Tube(Svg(Invariant($"M62 {a} Q{l - 24} {a} {l} {b}")), 34), hue, 8);
            Part(Block(50, 0, 84, 100, 38), hue, 10);
        }
        skin.Sign?.Invoke(c, 52 * size, 4 * size, 26 * size, Deep(hue));
        Part(Block(2, 0, 36, 84, 16), skin.Cuff, 9);
        using var gloss = Scaled(Svg("M28 -26 Q44 -38 62 -36"), size);
        Line(c, gloss, SKColors.White.A(.75f), 8 * size);
    }

    /// <summary>Rubber with rings; they move apart as it gets longer, and all of it lights up while the hand lies on loot.</summary>
    public static Coat[] Arm(HandSkin skin, float stretched, bool lit)
    {
        var h = skin.Hue;
        var body = lit ? Pal.Mix(h.Body, h.Light, .7f) : h.Body;
        return
        [
            new(Pal.Ink.Shadow.A(.16f), 1.5f) { Down = .42f }, new(Pal.Ink.Shadow.A(.22f), 1.1f) { Down = .42f },
            new(h.Shadow.A(lit ? .35f : .6f), 1.16f) { Down = .1f },
            new(h.Lip) { Down = .2f }, new(h.Lip) { Down = .1f },
            new(body),
            new(Pal.Mix(body, h.Light, .45f), .56f) { Down = -.13f },
            .. (ReadOnlySpan<Coat>)(skin.Rings is { } r
                ? [new(r.Lip, 1) { Dash = .34f, Gap = .5f + stretched * .4f, Cut = true }, new(r.Body, .94f) { Dash = .34f, Gap = .5f + stretched * .4f, Cut = true, Down = -.03f }]
                : [new(h.Lip.A(.42f), .84f) { Dash = .1f, Gap = .56f + stretched * .5f, Cut = true }]),
            new(SKColors.White.A(lit ? .8f : .45f), .12f) { Down = -.24f },
        ];
    }
}
