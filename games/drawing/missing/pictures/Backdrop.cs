using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>What fills the air behind a picture.</summary>
public enum Backdrop { Plain, Clouds, Wallpaper, Stars, Bubbles }

/// <summary>Paints backdrops: white and soft in the finished picture, hardly visible in pencil.</summary>
static class BackdropArt
{
    /// <summary>Places of clouds, stars and bubbles, with their size; each picture begins elsewhere in the list.</summary>
    static readonly (float X, float Y, float Size)[] places =
        [(-66, -112, 1), (58, -84, .8f), (-84, -30, .7f), (82, -128, .6f), (14, -132, .5f), (90, -14, .9f), (-30, -72, .6f), (62, 30, .5f), (-92, 34, .6f)];

    public static void Draw(SKCanvas c, DrawnPicture p, bool done)
    {
        if (done) { using var glow = Circle(0, -10, 74); Fill(c, glow, SKColors.White.A(.34f), 60); }
        // a name's letters are the same on every machine, its hash code isn't
        int seed = p.Name.Sum(letter => letter);
        bool mirrored = seed % 2 == 1;
        switch (p.Backdrop)
        {
            case Backdrop.Wallpaper:
                for (int row = 0; row < 9; row++)
                    for (int i = -3; i <= 3; i++)
                    {
                        using var dot = Circle(i * 34 + row % 2 * 17, -136 + row * 29, done ? 4.6f : 2.4f);
                        Fill(c, dot, done ? SKColors.White.A(.3f) : PictureArt.Lead.A(.1f));
                    }
                return;
            case Backdrop.Clouds:
                for (int i = 0; i < 3; i++) { var (x, y, size) = places[(seed + i) % 4]; using var cloud = Cloud(mirrored ? -x : x, y, size * 1.15f); Soft(c, cloud, done, .5f); }
                return;
            case Backdrop.Stars:
                foreach (var (x, y, size) in places)
                {
                    using var star = Svg("M0 -9 Q1.5 -1.5 9 0 Q1.5 1.5 0 9 Q-1.5 1.5 -9 0 Q-1.5 -1.5 0 -9 Z", mirrored ? -x : x, y, size);
                    Soft(c, star, done, .6f);
                }
                return;
            case Backdrop.Bubbles:
                foreach (var (x, y, size) in places) { using var bubble = Circle(mirrored ? -x : x, y, 9 * size); Soft(c, bubble, done, .35f); }
                return;
        }
    }

    static SKPath Cloud(float x, float y, float size) =>
        Moved(Scaled(Joined(Circle(-20, 2, 12), Circle(-4, -7, 17), Circle(16, -1, 13), Block(-1, 7, 62, 16, 8)), size), x, y);

    static void Soft(SKCanvas c, SKPath p, bool done, float strength)
    {
        if (done) Fill(c, p, SKColors.White.A(strength)); else Line(c, p, PictureArt.Lead.A(.15f), 1.8f);
    }
}
