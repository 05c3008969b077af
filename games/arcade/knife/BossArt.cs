/*
 * Paints ten round bodies and the faces that lie on them, with coordinates counted from the disc's
 * middle. A Look ties a body painter to its edge colour, resting mood and the place and size of
 * its face, and Of finds it by BossFace. The body painters all go through Disc, which lays rim and
 * ground and then runs the pattern inside a clip. DiscArt.Whole uses Paint for body and face
 * together, while BossMien takes the face alone from Mien whenever the mood changes.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Knives;

/// <summary>The bosses: the same disc in one strong theme, with a face that turns with it.</summary>
static class BossArt
{
    const float R = DiscArt.Radius;

    /// <param name="Edge">The colour of the thick edge, and of the crumbs.</param>
    /// <param name="Body">All but the face.</param>
    /// <param name="Mood">As he feels while nothing hits him.</param>
    public sealed record Look(Hue Edge, Action<SKCanvas> Body, Mood Mood, float Down = 20, float Half = 150)
    {
        public void Paint(SKCanvas c, Mood mood) { Body(c); Face(c, 0, Down, Half, mood); }
    }

    /// <summary>
    /// Has to stand above looks: static fields are set in the order they are written, and looks
    /// reads Night. Its own name keeps pictures named after a hue, such as DiscArt.Edge, apart from
    /// those in plain Pal.Steel.
    /// </summary>
    static readonly Hue Night = Pal.Steel with { Name = "Moon", Body = Pal.Mix(Pal.Steel.Body, Pal.Honey.Light, .35f) };
    /// <summary>
    /// The number of the BossFace is the index, so this order has to follow the enum's, and a face
    /// without an entry throws. Where Down and Half are given, they fit the face to its pattern:
    /// Clock moves it down to 46 and shrinks it to 130, below the hands.
    /// </summary>
    static readonly Look[] looks =
    [
        new(Pal.Honey, Cheese, Mood.Joy), new(Pal.Wood, Cookie, Mood.Happy), new(Pal.Fern, Melon, Mood.Joy), new(Pal.Blueberry, Clock, Mood.Happy, 46, 130),
        new(Pal.Tangerine, Waffle, Mood.Happy, 24, 104), new(DiscArt.Bark, Pizza, Mood.Joy, 16, 130), new(Pal.Tangerine, Orange, Mood.Happy, 12, 104),
        new(Pal.Cherry, Drum, Mood.Joy), new(Pal.Guava, Donut, Mood.Joy, 20, 130), new(Night, Moon, Mood.Sleepy),
    ];

    public static Look Of(BossFace face) => looks[(int)face];

    /// <summary>A face alone, to be laid over its body.</summary>
    public static Picture Mien(BossFace boss, Mood mood)
    {
        var look = Of(boss);
        // The box is centred on the face, a little over twice Half wide: 150 gives 330. Boss and
        // mood both stand in the name, since the drawing differs with either.
        return new($"boss mien {boss} {mood}", Box(0, look.Down, look.Half * 2.2f, look.Half * 2.2f), c => Face(c, 0, look.Down, look.Half, mood)) { Margin = 4 };
    }

    static void Disc(SKCanvas c, Hue rim, SKColor face, Action pattern)
    {
        using var all = Circle(0, 0, R);
        Fill(c, all, rim.Body);
        Bevel(c, all, 10, rim.Light.A(.7f), rim.Lip.A(.6f));
        using var inner = Circle(0, 0, R - 26);
        Fill(c, inner, face);
        c.Save();
        // Lets a pattern run past the inner circle of 250: Pizza draws its cuts out to R, 276, and
        // they end at the rim.
        c.ClipPath(inner, SKClipOperation.Intersect, true);
        pattern();
        c.Restore();
    }

    static void Holes(SKCanvas c, SKColor floor, params ReadOnlySpan<(float A, float Far, float R)> holes)
    {
        foreach (var (a, far, r) in holes) { var (x, y) = At(0, 0, far, a); using var h = Circle(x, y, r); Well(c, h, floor, r * .24f); }
    }

    static void Dots(SKCanvas c, Hue hue, float lip, params ReadOnlySpan<(float A, float Far, float R)> dots)
    {
        foreach (var (a, far, r) in dots) { var (x, y) = At(0, 0, far, a); using var d = Circle(x, y, r); Toy(c, d, hue, lip, 0, false); }
    }

    static void Rays(SKCanvas c, int count, float from, float to, SKColor colour, float width)
    {
        for (int i = 0; i < count; i++)
        {
            var (a, b) = (At(0, 0, from, i * 360f / count), At(0, 0, to, i * 360f / count));
            using var ray = Build(q => { q.MoveTo(a.X, a.Y); q.LineTo(b.X, b.Y); });
            Line(c, ray, colour, width);
        }
    }

    static void Cheese(SKCanvas c) => Disc(c, Pal.Honey, Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .45f), () =>
        Holes(c, Pal.Mix(Pal.Honey.Body, Pal.Honey.Lip, .5f), (-70, 190, 40), (-128, 176, 30), (-16, 206, 28), (40, 196, 36), (104, 204, 26), (150, 196, 42), (196, 214, 22), (-98, 120, 18)));

    static void Cookie(SKCanvas c) => Disc(c, Pal.Wood, Pal.Mix(Pal.Wood.Light, Pal.Wood.Body, .4f), () =>
        Dots(c, DiscArt.Bark, 6, (-82, 186, 28), (-132, 196, 24), (-30, 204, 30), (20, 196, 24), (68, 208, 28), (122, 196, 30), (166, 206, 24), (206, 190, 27), (-100, 110, 18)));

    static void Melon(SKCanvas c) => Disc(c, Pal.Fern, Pal.Mix(Pal.Pear.Light, SKColors.White, .4f), () =>
    {
        using var flesh = Circle(0, 0, R - 50);
        Fill(c, flesh, Pal.Cherry.Body);
        for (int i = 0; i < 15; i++)
        {
            var (x, y) = At(0, 0, i % 2 == 0 ? 188 : 152, i * 24);
            using var seed = Turned(Oval(x, y, 15, 8), i * 24, x, y);
            Fill(c, seed, Pal.Ink.Shadow);
        }
    });

    static void Clock(SKCanvas c) => Disc(c, Pal.Blueberry, Pal.Cream.Body, () =>
    {
        // From fine to coarse, because the sets overlap: one of the 12 covers every fifth of the
        // 60 marks, and one of the 4 covers every third of the 12.
        Rays(c, 60, 226, 238, Pal.Ink.Light, 5);
        Rays(c, 12, 204, 238, Pal.Blueberry.Lip, 13);
        Rays(c, 4, 190, 238, Pal.Cherry.Body, 18);
        using var hands = Svg("M0 -70 L0 -176 M0 -70 L74 -128");
        Line(c, hands, Pal.Ink.Lip, 17);
        using var pin = Circle(0, -70, 17);
        Toy(c, pin, Pal.Honey, 5, 0, false);
    });

    static void Waffle(SKCanvas c) => Disc(c, Pal.Tangerine, Pal.Mix(Pal.Tangerine.Light, Pal.Wood.Body, .35f), () =>
    {
        for (int x = -3; x <= 3; x++) for (int y = -3; y <= 3; y++) { using var well = Block(x * 76, y * 76, 58, 58, 14); Well(c, well, Pal.Mix(Pal.Wood.Body, Pal.Tangerine.Lip, .4f), 9); }
        using var butter = Turned(Block(0, 26, 260, 220, 50), -6, 0, 26);
        Toy(c, butter, Pal.Honey with { Body = Pal.Honey.Light }, 12);
    });

    static void Pizza(SKCanvas c) => Disc(c, Pal.Wood, Pal.Honey.Body, () =>
    {
        using var sauce = Circle(0, 0, R - 44);
        Fill(c, sauce, Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .5f));
        Rays(c, 8, 118, R, Pal.Honey.Lip.A(.6f), 7);
        Dots(c, Pal.Cherry, 7, (-68, 184, 34), (-112, 194, 32), (-22, 196, 34), (22, 190, 30), (68, 198, 33), (112, 190, 30), (158, 196, 34), (202, 188, 31));
        Dots(c, Pal.Fern, 3, (-90, 150, 12), (0, 146, 12), (90, 158, 12), (180, 148, 12));
    });

    static void Orange(SKCanvas c) => Disc(c, Pal.Tangerine, Pal.Cream.Body, () =>
    {
        for (int i = 0; i < 10; i++)
        {
            // Drawn upright, then turned about the disc's middle. A part spans about 33 of its 36
            // degrees, so a strip of the ground shows between neighbours.
            using var part = Turned(Svg("M0 -22 L58 -196 Q0 -250 -58 -196 Z"), i * 36, 0, 0);
            Grade(c, part, Pal.Tangerine.Light, Pal.Tangerine.Body);
        }
        using var calm = Circle(0, 14, 118);
        Fill(c, calm, Pal.Mix(Pal.Tangerine.Light, SKColors.White, .3f));
    });

    static void Drum(SKCanvas c) => Disc(c, Pal.Cherry, Pal.Mix(Pal.Cream.Body, SKColors.White, .5f), () =>
    {
        using var ring = Circle(0, 0, R - 46);
        Line(c, ring, Pal.Honey.Body, 22);
        Dots(c, Pal.Steel, 5, (0, 232, 17), (60, 232, 17), (120, 232, 17), (180, 232, 17), (240, 232, 17), (300, 232, 17));
    });

    static void Donut(SKCanvas c) => Disc(c, Pal.Wood, Pal.Mix(Pal.Wood.Light, Pal.Tangerine.Light, .4f), () =>
    {
        // The sine repeats after 6 points, so the 48 points make 8 whole waves and the outline
        // closes without a jump.
        using var icing = Poly(8, [.. Enumerable.Range(0, 48).Select(i => At(0, 0, 222 + 14 * MathF.Sin(i * MathF.PI / 3), i * 7.5f))]);
        Toy(c, icing, Pal.Guava, 9, 0, false);
        Hue[] hues = [Pal.Honey, Pal.Sky, Pal.Cream, Pal.Fern];
        for (int i = 0; i < 22; i++)
        {
            // Fixed arithmetic scatters these, so the picture comes out the same each time. The
            // remainder is taken after the product: i = 3 gives 51 % 40 = 11, a distance of 175,
            // and an angle of 49.1 + 1.
            var (x, y) = At(0, 0, 164 + i * 17 % 40, i * 360f / 22 + i * 7 % 10);
            using var s = Turned(Block(x, y, 36, 13, 6), i * 77, x, y);
            Toy(c, s, hues[i % 4], 3, 0, false);
        }
    });

    static void Moon(SKCanvas c) => Disc(c, Night, Pal.Mix(Night.Body, SKColors.White, .3f), () =>
        Holes(c, Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .45f), (-60, 196, 42), (-120, 200, 30), (-150, 150, 16), (10, 206, 24), (60, 200, 34), (128, 196, 44), (176, 212, 22)));
}
