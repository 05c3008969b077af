/*
 * Draws the four-in-a-row board, its discs and the hub card. The board is made of two pictures of
 * the same outline, Back and Front, so that a disc placed between them shows through the holes of
 * the front plate. Positions and hole size come from FourInARowScene and the counts from
 * FourInARowBoard, while Card builds a small board of its own with the same layering. Disc serves
 * both Card and Shown.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.FourInARow;

/// <summary>How the board, its discs and the card are drawn.</summary>
static class FourArt
{
    /// <summary>
    /// Thickness, groove and mark are shares of r, so the small discs on the card keep the look of
    /// the large ones.
    /// </summary>
    public static void Disc(SKCanvas c, float x, float y, Hue h, float r = 63, bool shadow = false)
    {
        using var p = Circle(x, y, r);
        Toy(c, p, h, r * .11f, 0, shadow);
        using var ring = Circle(x, y, r * .7f);
        Line(c, ring, h.Lip.A(.55f), r * .08f);
        // The same ring is drawn again in white, slightly lower, so the groove seems to catch
        // light on its lower edge. Restore keeps the mark from moving with it.
        c.Save();
        c.Translate(0, r * .06f);
        Line(c, ring, SKColors.White.A(.35f), r * .05f);
        c.Restore();
        Mark(c, h, x, y, r * .36f);
    }

    /// <summary>The fourth red disc falls into its place.</summary>
    public static void Card(SKCanvas c)
    {
        Doodle.Floor(c, Pal.Tangerine, 78);
        string[] rows = ["...", "hch", "ccc"];
        const float step = 46, r = 19;
        // The middle of four columns is 0, so they stand at -69, -23, 23 and 69.
        float X(int i) => (i - 1.5f) * step;
        float Y(int j) => -24 + j * step;
        var all = new SKRect(-98, -50, 98, 92);
        using (var back = Round(all, 24))
        {
            Shadow(c, back, 12, 16, Pal.Tangerine.Shadow.A(.5f));
            Fill(c, back, Pal.Blueberry.Shadow);
        }
        // The strings have three letters because the fourth column stays empty for the falling
        // disc. Radius 21.5 exceeds the hole's 19, so the front plate covers the disc's rim.
        for (int j = 0; j < 3; j++) for (int i = 0; i < 3; i++) if (rows[j][i] != '.') Disc(c, X(i), Y(j) + 1, rows[j][i] == 'c' ? Pal.Cherry : Pal.Honey, 21.5f);
        using var front = Build(b =>
        {
            b.FillType = SKPathFillType.EvenOdd;
            b.AddRoundRect(all, 24, 24);
            for (int j = 0; j < 3; j++) for (int i = 0; i < 4; i++) b.AddCircle(X(i), Y(j), r);
        });
        Toy(c, front, Pal.Blueberry, 7, 0, false);
        using (var goal = Circle(X(3), Y(2), r + 1))
        {
            Line(c, goal, Pal.Honey.Light.A(.7f), 12);
            Line(c, goal, SKColors.White, 5);
        }
        Doodle.Speed(c, X(3), -80, -90, 40, 30);
        Disc(c, X(3), -58, Pal.Cherry, 25, true);
    }

    static readonly Hue[] boards = [Pal.Blueberry, Pal.Grape, Pal.Lagoon, Pal.Fern];
    /// <summary>Each win brings a board of another colour.</summary>
    public static Hue BoardHue(int level) => Scenery.At(level, boards, 1);

    /// <summary>
    /// Uses the same rectangle and corner radius as the front plate; change them in both.
    /// </summary>
    public static Picture Back(Hue hue) => new($"four back {hue.Name}", FourInARowScene.Board, c =>
    {
        using var p = Round(FourInARowScene.Board, 66);
        Shadow(c, p, 34, 40, Pal.Tangerine.Shadow.A(.5f));
        Fill(c, p, hue.Shadow);
    });

    public static Picture Front(Hue hue) => new($"four front {hue.Name}", FourInARowScene.Board, c => Plate(c, FourInARowScene.Board, hue));

    /// <summary>One plate with 42 real holes; each has a soft shade under its upper edge.</summary>
    static void Plate(SKCanvas c, SKRect board, Hue hue)
    {
        const float r = FourInARowScene.HoleRadius;
        var holes = Enumerable.Range(0, FourInARowBoard.Rows * FourInARowBoard.Columns)
            .Select(i => new SKPoint(FourInARowScene.X(i % FourInARowBoard.Columns), FourInARowScene.Y(i / FourInARowBoard.Columns))).ToArray();
        foreach (var at in holes)
        {
            using var hole = Circle(at.X, at.Y, r);
            // Even-odd leaves the large circle minus one moved down by 10, which inside the hole
            // is a crescent at the top.
            using var edge = Build(b => { b.FillType = SKPathFillType.EvenOdd; b.AddCircle(at.X, at.Y, r + 60); b.AddCircle(at.X, at.Y + 10, r); });
            // Clips only ever shrink, so without Restore the next hole would have nothing left to
            // draw in.
            c.Save();
            c.ClipPath(hole, SKClipOperation.Intersect, true);
            Fill(c, edge, hue.Shadow.A(.55f), 10);
            c.Restore();
        }
        using var front = Build(b => { b.FillType = SKPathFillType.EvenOdd; b.AddRoundRect(board, 66, 66); foreach (var at in holes) b.AddCircle(at.X, at.Y, r); });
        Toy(c, front, hue, 14, 0, false);
    }

    public static Picture Shown(bool red) => new($"four disc {red}", Box(0, 0, 150, 150), c => Disc(c, 0, 0, red ? Pal.Cherry : Pal.Honey));
}
