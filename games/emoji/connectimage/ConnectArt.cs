/*
 * Makes the pictures behind the joining game: the framed field of a level, a fixed drawing, and
 * the tray. ConnectImage shows them and also uses Frame to work out how far the finished board
 * grows and glides.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Connect;

/// <summary>The wooden frame with its field, and the tray for the loose pieces.</summary>
static class ConnectArt
{
    public static readonly SKRect Frame = new(30, 190, 1050, 1316);
    /// <summary>
    /// Frame drawn in by 36 on each side, which is the visible width of the wood.
    /// </summary>
    static readonly SKRect field = new(66, 226, 1014, 1280);
    static readonly (float X, float Y, float R)[] stars = [(150, 330, 30), (930, 320, 24), (868, 410, 14), (140, 900, 18), (950, 860, 26)];

    public static Picture Board(Levels level) => new($"connect board {level.Name}", Frame, c =>
    {
        var (x, y, h) = (ConnectImage.Middle.X, ConnectImage.Middle.Y, level.Field);
        using (var wood = Round(Frame, 76)) Wood(c, wood, 22, 30);
        using var floor = Round(field, 50);
        Well(c, floor, h.Light, 10);
        c.Save();
        // Keeps the shading, moon, stars and the level's ground inside the rounded field. The
        // bevel follows after Restore, so it lies over them at the edge.
        c.ClipPath(floor, SKClipOperation.Intersect, true);
        Grade(c, floor, Pal.Mix(h.Light, SKColors.White, .45f), h.Light, Pal.Mix(h.Light, h.Body, .45f));
        using (var moon = Circle(x, y - 40, 420)) Fill(c, moon, SKColors.White.A(.5f));
        foreach (var (sx, sy, r) in stars) { using var star = StarPath(sx, sy, r, .36f, r * .12f); Fill(c, star, Pal.Mix(h.Body, SKColors.White, .25f)); }
        if (level.Ground != "") Sketch.Paint(c, level.Ground, x, y, LayerShape.Unit);
        c.Restore();
        Bevel(c, floor, 9, h.Shadow.A(.3f), SKColors.White.A(.4f));
    });

    /// <summary>
    /// Drawn round its own origin, so the object that shows it decides the place.
    /// </summary>
    public static Picture Fixed(string key, string drawing) => new($"connect {key}", Box(0, 0, 960, 1060), c => Sketch.Paint(c, drawing, 0, 0, LayerShape.Unit));

    public static Picture Tray { get; } = new("connect tray", new(30, 1360, 1050, 1692), c =>
    {
        using (var edge = Round(new(30, 1360, 1050, 1692), 70)) Toy(c, edge, Pal.Cream, 18);
        // ConnectImage repeats this rectangle as inner and lays out the loose pieces by it, so
        // change both together.
        using var well = Round(new(58, 1386, 1022, 1668), 48);
        Well(c, well, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .5f), 10);
    });
}
