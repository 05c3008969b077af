/*
 * Draws the parts of the merge game on a canvas and holds the layout that the other classes
 * measure by. Board and Plate paint in screen coordinates, while Drop, Prize, Link, Arrows and
 * Card paint round 0,0 and are put in place by their caller. Place is the one mapping from cell to
 * screen, and both the hit tests and the lights depend on it.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.MergeThree;

/// <summary>Gum drops with their numbers, their board of round wells, and the dish on which the next piece turns.</summary>
static class DropArt
{
    public const float Pitch = 190, DishY = 1504;
    public static readonly SKRect Frame = new(40, 316, 1040, 1310), Dish = new(40, 1350, 1040, 1690);

    /// <summary>
    /// Rows count upwards while screen y grows downwards: cell (0, 0) is at (160, 1188), cell (2,
    /// 2) at (540, 808). The last 4 lifts a drop above the middle of its well, so whatever must be
    /// centred in the well adds 4 again.
    /// </summary>
    public static Vector2 Place(Spot s) => new(540 + (s.X - 2) * Pitch, 812 - (s.Y - 2) * Pitch - 4);

    /// <summary>Seven wears a star with a face; above seven its eyes go wide.</summary>
    public static void Drop(SKCanvas c, int n, Hue h, float high = 1, bool blink = false)
    {
        using (var p = Circle(0, 0, 81)) { Shadow(c, p, 16 * high, 14 * high, Pal.Grape.Shadow.A(.6f)); Toy(c, p, h, 13, 0, false); }
        // The third stop is fully transparent, so the drop's own body shows between the light
        // upper part and the darker lip.
        using (var sh = SKShader.CreateRadialGradient(new(0, -34), 112, [Pal.Mix(h.Light, SKColors.White, .25f).A(.95f), h.Light.A(.5f), h.Body.A(0), h.Lip.A(.4f)],
            [0, .35f, .68f, 1], SKShaderTileMode.Clamp))
        using (var q = new SKPaint { IsAntialias = true, Shader = sh }) c.DrawCircle(0, -1, 76, q);
        using (SKPath window = Turned(Oval(-36, -48, 19, 10), -34, -36, -48), dot = Circle(-58, -24, 5)) { Fill(c, window, SKColors.White.A(.9f), 2); Fill(c, dot, SKColors.White.A(.85f)); }
        // Numbers below seven get a digit and end here; the star and face are for seven and above,
        // where blink matters.
        if (n < MergeRules.MaxNumber) { NumberArt.Digit(c, n, 0, 4, 92, h); return; }
        Star(c, 0, 2, 62);
        Face(c, 0, 8, 34, n > MergeRules.MaxNumber ? Mood.Wow : blink ? Mood.Happy : Mood.Joy, blink: blink);
    }

    public static void Board(SKCanvas c, Hue frame, Hue ground)
    {
        using (var p = Round(Frame, 76)) { Shadow(c, p, 28, 36, ground.Shadow.A(.55f)); Toy(c, p, frame, 20, 0, false); }
        for (int i = 0; i < MergeRules.Size * MergeRules.Size; i++)
        {
            // Cells are numbered by row from the bottom left: i = 7 gives cell (2, 1).
            var at = Place(new(i % MergeRules.Size, i / MergeRules.Size));
            using var w = Circle(at.X, at.Y + 4, 87);
            Well(c, w, Pal.Mix(Pal.Grape.Shadow, frame.Lip, .2f), 10);
        }
    }

    /// <summary>A star pressed into the floor of a well.</summary>
    public static void Prize(SKCanvas c)
    {
        using var star = StarPath(0, 4, 68);
        Fill(c, star, Pal.Grape.Body.A(.5f));
        Bevel(c, star, 6, Pal.Grape.Shadow.A(.8f), Pal.Grape.Light.A(.7f));
    }

    public static void Plate(SKCanvas c, Hue rim)
    {
        using (var dish = Block(540, 1508, 1000, 316, 150)) Toy(c, dish, rim, 20);
        using var w = Block(540, 1508, 946, 264, 130);
        Well(c, w, Pal.Mix(Pal.Grape.Shadow, Pal.Grape.Lip, .45f), 12);
    }

    /// <summary>Holds the two drops of a piece together.</summary>
    public static void Link(SKCanvas c)
    {
        using var p = Block(0, 0, 120, 46, 16);
        Toy(c, p, Pal.Cream, 8, 0, false);
    }

    /// <summary>Two arrows round 0,0: a press turns the piece.</summary>
    public static void Arrows(SKCanvas c)
    {
        // The arrow's path is written in screen coordinates, so the dish's middle is moved to 0,0
        // first. Turning by 180 degrees about that same point gives the second arrow.
        c.Translate(-540, -DishY);
        foreach (int d in new[] { 0, 180 })
        {
            c.Save();
            c.RotateDegrees(d, 540, DishY);
            using SKPath arc = Tube(Svg("M818 1424 A300 300 0 0 1 838 1520"), 32), head = Poly(7, (790, 1516), (886, 1524), (832, 1588));
            using var all = Joined(arc, head);
            Toy(c, all, Pal.Honey, 8);
            c.Restore();
        }
    }

    /// <summary>Three sixes run together and become a star.</summary>
    public static void Card(SKCanvas c)
    {
        using (var glow = Circle(0, -10, 78)) Fill(c, glow, SKColors.White.A(.7f), 40);
        foreach (var (x, y) in new[] { (-88f, -34f), (88f, -34f), (0f, 64f) })
        {
            BoardParts.Streak(c, x * 1.8f, y * 1.8f, x, y, 42, SKColors.White.A(.7f));
            Frames.Small(c, x, y, .4f, () => { using var rim = Circle(0, 6, 94); Fill(c, rim, SKColors.White); Drop(c, 6, NumberArt.Of(6)); });
        }
        // The rim is drawn before the scaling: the drop's radius of 81 grows to about 146 and
        // leaves some 14 of the 160 showing.
        Frames.Small(c, 0, -18, .36f, () => { using var rim = Circle(0, 6, 160); Fill(c, rim, SKColors.White); c.Scale(1.8f); Drop(c, 7, NumberArt.Of(7), 1.8f); });
    }
}
