/*
 * Paints the pictures of the ludo game with canvas calls, each from back to front, so the order of
 * the calls decides what covers what. Board lays the wooden plate, then the cells, the goal, and
 * each side's yard and tray, and takes their places from LudoBoard, so that the painting agrees
 * with the steps the game counts. Token and the plants are drawn round their own origin, and Card
 * puts tokens on a small board of its own.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Duels.Ludo;

/// <summary>How board, tokens and card are drawn.</summary>
static class LudoArt
{
    /// <summary>A token; x, y: middle of its foot. It has a face because it is somebody.</summary>
    public static void Token(SKCanvas c, float x, float y, float s, Hue h, Mood m, float turn = 0, float lift = 0)
    {
        // The shadow is painted before the canvas turns, so it stays flat on the ground, lift
        // below the raised foot. It narrows with height: a lift of 150 halves its width, and 300
        // would leave none.
        using (var sh = Oval(x, y + lift, 36 * s * (1 - lift / 300), 12 * s)) Fill(c, sh, Pal.Ink.Shadow.A(.5f), 12);
        c.Save();
        // With the foot moved to the origin first, the token tilts about its foot and grows
        // upwards from it.
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(s);
        using var body = Svg("M-17 -52 Q-14 -26 -33 -12 Q-38 6 0 7 Q38 6 33 -12 Q14 -26 17 -52 Z");
        Line(c, body, h.Shadow.A(.6f), 5);
        Toy(c, body, h, 6, 0, false);
        using var collar = Oval(0, -48, 25, 9);
        Toy(c, collar, h, 4, 0, false);
        using var rim = Circle(0, -76, 32);
        Line(c, rim, h.Shadow.A(.6f), 4);
        Ball(c, 0, -76, 32, h, false);
        Face(c, 0, -72, 29, m);
        c.Restore();
    }

    /// <summary>Red lands, blue is thrown out.</summary>
    public static void Card(SKCanvas c)
    {
        using (var all = Build(b => b.AddRect(new(-200, -130, 200, 130)))) Fill(c, all, Pal.Cream.Body);
        foreach (var (x, y, h) in new[] { (-1, -1, Pal.Fern), (1, -1, Pal.Honey), (-1, 1, Pal.Sky), (1, 1, Pal.Cherry) })
        {
            using var p = Block(x * 126, y * 86, 196, 116, 24);
            Toy(c, p, h, 6);
        }
        // One pass paints the row and the column of the cross. They meet at 0, where only the row
        // paints, or the middle cell would be drawn twice.
        for (int i = -4; i <= 4; i++)
        {
            using var t = Block(i * 42, 0, 36, 36, 10);
            Well(c, t, i < 0 ? Pal.Fern.Light : i > 0 ? Pal.Cherry.Light : Pal.Cream.Body, 3);
            using var u = Block(0, i * 42, 36, 36, 10);
            if (i != 0) Well(c, u, i < 0 ? Pal.Honey.Light : Pal.Sky.Light, 3);
        }
        Flourish.Trail(c, "M-20 -10 Q10 -66 50 -60", 6, 40, SKColors.White, .8f);
        Token(c, -40, 70, 1.3f, Pal.Cherry, Mood.Joy, -6);
        Token(c, 46, -4, .92f, Pal.Sky, Mood.Wow, 38);
        Dice.Draw(c, Spot.Table(58, 56, 36).Turn(24), 58, 4, Pal.Cream, Pal.Cherry);
    }

    /// <summary>All that never moves: cells, goal, gates, hedges, yards and trays.</summary>
    public static void Board(SKCanvas c)
    {
        const float k = LudoBoard.CellSize;
        // The cells reach from 67 to 1013 across and from 211 to 1845 down, so the plate shows a
        // rim of 31 at the sides and about 24 above and below.
        using (var board = Round(new(36, 186, 1044, 1868), 74))
        {
            Shadow(c, board, 30, 36, Pal.Fern.Shadow.A(.5f));
            Wood(c, board, 22, 30);
        }
        for (int i = 0; i < LudoBoard.RingLength; i++)
        {
            var p = LudoBoard.At(LudoBoard.Ring[i]);
            // Red starts at cell 0 and blue at 26, as in LudoBoard.RingCell. Both are safe cells
            // too, and their star is white to stand out from the coloured floor.
            Hue? own = i == 0 ? Pal.Cherry : i == LudoBoard.RingLength / 2 ? Pal.Blueberry : null;
            Place(c, p, own?.Body ?? Pal.Cream.Body);
            if (!LudoBoard.Safe.Contains(i)) continue;
            using var star = StarPath(p.X, p.Y, 27);
            Fill(c, star, own == null ? Pal.Honey.Body : SKColors.White.A(.85f));
        }
        // Steps 51 to 55 are the home cells: rows 17 up to 13 for red, 1 down to 5 for blue. Gate
        // and island fill the rows between them and the goal's middle in row 9.
        for (int i = 0; i < LudoBoard.Home; i++)
            foreach (var (red, hue) in new[] { (true, Pal.Cherry), (false, Pal.Blueberry) }) Place(c, LudoBoard.Place(red, LudoBoard.Shared + i), Pal.Mix(hue.Light, hue.Body, .55f));
        Goal(c, LudoBoard.At((5, 9)), k);
        foreach (var (red, hue) in new[] { (true, Pal.Cherry), (false, Pal.Blueberry) })
        {
            Yard(c, LudoBoard.Side(red), hue, LudoBoard.YardMiddle(red));
            var head = LudoBoard.Head(red);
            using (var disc = Circle(head.X, head.Y, 132)) Well(c, disc, hue.Light, 9);
            Tray(c, LudoBoard.Tray(red), hue);
        }
    }

    static void Place(SKCanvas c, Vector2 p, SKColor floor)
    {
        using var w = Block(p.X, p.Y, LudoBoard.CellSize - 8, LudoBoard.CellSize - 8, 22);
        Well(c, w, floor, 6);
    }

    /// <summary>The island of the goal, its two gates, and the hedges beside it.</summary>
    static void Goal(SKCanvas c, Vector2 g, float k)
    {
        foreach (int d in new[] { -1, 1 })
        {
            // In row 9 the ring uses only the outermost columns, so a hedge fills the three free
            // cells between them and the island on either side.
            using (var hedge = Block(g.X + d * k * 3, g.Y, k * 2.8f, k * .8f, 30)) Toy(c, hedge, Pal.Fern, 9);
            for (int i = -1; i <= 1; i++) Blossom(c, g.X + d * k * 3 + i * 70, g.Y - 4 + i * i * 5);
            // The lower gate is red's, because red comes up from row 17. Its middle lies 2.5 cells
            // from the goal's, so it covers rows 11 and 12, and blue's covers 6 and 7.
            using (var gate = Block(g.X, g.Y + d * k * 2.5f, k - 8, k * 2 - 8, 24)) Toy(c, gate, d > 0 ? Pal.Cherry : Pal.Blueberry, 7);
            for (int i = 0; i < 2; i++)
            {
                float y = g.Y + d * (k * 2.15f + i * 62);
                // The tip lies 9 towards the goal and the two ends 9 away from it; d flips this,
                // so the arrows of both gates point inwards.
                using var arrow = Svg(Invariant($"M{g.X - 18} {y + d * 9} L{g.X} {y - d * 9} L{g.X + 18} {y + d * 9}"));
                Line(c, arrow, SKColors.White, 11);
            }
        }
        using (var isle = Block(g.X, g.Y, k * 3 - 8, k * 3 - 8, 74)) Toy(c, isle, Pal.Honey, 12);
        using var well = Circle(g.X, g.Y, 104);
        Well(c, well, Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .5f), 8);
    }

    /// <summary>
    /// Each painter draws round the origin, as Plant's box is centred there. Blossom needs a
    /// wrapper because it also takes a place.
    /// </summary>
    static readonly (string Name, Action<SKCanvas, Hue> Paint)[] plants =
        [("flower", (c, h) => Blossom(c, 0, 0, h)), ("mushroom", Mushroom), ("butterfly", Butterfly), ("clover", Clover)];

    /// <summary>It grows where a side's token has stepped. Each win brings the next kind.</summary>
    public static Picture Plant(bool red, int level)
    {
        var (name, paint) = Scenery.At(level, plants, 1);
        // The name holds both things that change the painting, the kind and the side.
        return new($"ludo {name} {red}", Box(0, 0, 66, 66), c => { c.Scale(.95f); paint(c, red ? Pal.Cherry : Pal.Sky); });
    }

    static void Mushroom(SKCanvas c, Hue hue)
    {
        using (var foot = Block(0, 13, 17, 22, 8)) Toy(c, foot, Pal.Cream, 3, 0, false);
        using (var cap = Svg("M-27 4 Q-27 -25 0 -25 Q27 -25 27 4 Q0 12 -27 4 Z")) Toy(c, cap, hue, 4, 0, false);
        foreach (var (x, y, r) in new[] { (-12f, -6f, 5f), (4f, -14f, 5.5f), (15f, -2f, 4f) }) { using var dot = Circle(x, y, r); Fill(c, dot, SKColors.White); }
    }

    static void Butterfly(SKCanvas c, Hue hue)
    {
        foreach (int d in new[] { -1, 1 })
        {
            using (var low = Oval(d * 12, 12, 11, 10)) Toy(c, low, hue, 3, 0, false);
            using (var high = Oval(d * 15, -7, 14, 13)) Toy(c, high, hue, 3, 0, false);
            using (var spot = Circle(d * 16, -8, 5)) Fill(c, spot, Pal.Honey.Light);
            using var feeler = Svg(Invariant($"M0 -14 Q{d * 3} -24 {d * 9} -26"));
            Line(c, feeler, Pal.Ink.Lip, 3);
        }
        // The body comes after the wings, whose inner edges end 1 from the middle, and closes the
        // gap between them.
        using var body = Block(0, 1, 8, 32, 4);
        Fill(c, body, Pal.Ink.Lip);
    }

    static void Clover(SKCanvas c, Hue hue)
    {
        for (int i = 0; i < 4; i++)
        {
            var p = At(0, 0, 14, i * 90 - 45);
            using var heart = HeartPath(0, 0, 14);
            // A heart straight above the middle, at -90 degrees, would need no turn, so each is
            // turned by its angle plus 90: the first sits at -45 and turns by 45. It must turn
            // before it is moved, or it would swing round the middle.
            using var turned = Turned(heart, i * 90 + 45, 0, 0);
            using var leaf = Moved(turned, p.X, p.Y);
            Toy(c, leaf, hue, 3, 0, false);
        }
        using var middle = Circle(0, 0, 4);
        Fill(c, middle, hue.Light);
    }

    static void Blossom(SKCanvas c, float x, float y, Hue? petals = null)
    {
        for (int i = 0; i < 5; i++)
        {
            // Angles start at the top with -90. Petals of radius 11 at a distance of 15 leave a
            // gap of 4 round the middle, which the heart of radius 8 covers.
            var p = At(x, y, 15, i * 72 - 90);
            using var petal = Circle(p.X, p.Y, 11);
            Toy(c, petal, petals ?? Pal.Guava, 3, 0, false);
        }
        using var heart = Circle(x, y, 8);
        Fill(c, heart, Pal.Honey.Body);
    }

    static void Yard(SKCanvas c, SKRect r, Hue h, Vector2 middle)
    {
        using (var p = Round(r, 54)) Toy(c, p, h, 12);
        using (var home = Block(middle.X, middle.Y, 300, 300, 72)) Well(c, home, Pal.Cream.Body, 11);
        for (int i = 0; i < LudoPlayer.Tokens; i++)
        {
            // The remainder picks the column and the whole quotient the row: hollow 0 is upper
            // left, 3 lower right. LudoBoard.Yard uses the same 68 and 66 and puts the foot 32
            // lower, so change both together.
            using var w = Circle(middle.X + (i % 2 * 2 - 1) * 68, middle.Y + (i / 2 * 2 - 1) * 66, 52);
            Well(c, w, h.Light, 8);
        }
    }

    static void Tray(SKCanvas c, SKRect r, Hue h)
    {
        using (var rim = Round(r, 54)) Toy(c, rim, h, 12);
        using (var felt = Round(SKRect.Inflate(r, -20, -20), 40)) Well(c, felt, Pal.Mix(Pal.Fern.Lip, Pal.Fern.Body, .2f), 14);
        for (int i = 0; i < 10; i++)
        {
            // Two columns of five stars: the last row lies 88 + 4 * 126 = 592 below the top of a
            // tray 668 high.
            using var dot = StarPath(r.MidX + (i % 2 * 2 - 1) * 74, r.Top + 88 + i / 2 * 126, 25);
            Fill(c, dot, Pal.Fern.Shadow.A(.28f));
        }
    }
}
