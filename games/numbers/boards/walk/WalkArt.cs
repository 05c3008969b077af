/*
 * Draws everything on the walking board: sleeping and awake bricks, the walker, the frame with its
 * cells, and the marks of the way. The scene wraps these methods in pictures, and none of them
 * keeps any state. Bricks, walker, goal, dot and foot are drawn round 0,0, while Board and Waiting
 * use the places of the scene itself. Parts are painted from back to front, so the order of the
 * calls decides what covers what.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.Walk;

/// <summary>Bricks that sleep with their number on the belly, and the one that has got up.</summary>
static class WalkArt
{
    /// <summary>
    /// Left, top, right, bottom in the scene. The controller also takes Frame as the area for taps
    /// and its top for the words of praise.
    /// </summary>
    public static readonly SKRect Frame = new(40, 322, 1040, 1486), NextWell = new(40, 1532, 1040, 1702);

    public static void Brick(SKCanvas c, int n, Hue h, float s, bool awake)
    {
        float lip = s * .11f;
        // The rim goes under the body and stands out 9 on each side. It is taller by the lip and
        // moved down by half of it, so the edge looks even all round.
        if (awake) { using var rim = Block(0, lip / 2, s + 18, s * .96f + lip + 18, s * .38f); Fill(c, rim, SKColors.White.A(.35f), 16); Fill(c, rim, SKColors.White); }
        using (var p = Block(0, 0, s, s * .96f, s * .32f)) Toy(c, p, h, lip, 0, !awake);
        foreach (int d in new[] { -1, 1 })
        {
            float x = d * s * .2f, y = -s * .25f;
            if (awake)
            {
                using SKPath eye = Oval(x, y - 2, s * .085f, s * .11f), light = Circle(x + s * .03f, y - s * .05f, s * .036f);
                Fill(c, eye, Pal.Ink.Lip);
                Fill(c, light, SKColors.White);
                continue;
            }
            // Angles run clockwise from the right, so 15 to 165 is the lower part of the oval: a
            // closed eye.
            using var lid = Build(b => b.AddArc(Box(x, y - s * .03f, s * .17f, s * .13f), 15, 150));
            Line(c, lid, Deep(h), s * .045f);
        }
        // Longer numbers get smaller digits to stay on the brick: at size 142, 8 is about 77 high
        // and 2048 about 40.
        NumberArt.Digit(c, n, 0, s * .15f, s * (n switch { < 10 => .54f, < 100 => .48f, < 1000 => .36f, < 10_000 => .28f, _ => .2f }), h);
    }

    /// <summary>The chosen brick, with legs, arms and big eyes; it looks to the right.</summary>
    public static void Walker(SKCanvas c, int n, Hue h, float s)
    {
        var limb = h with { Body = Pal.Mix(h.Body, h.Lip, .45f) };
        using (var sh = Oval(0, s * .8f, s * .56f, s * .13f)) Fill(c, sh, Pal.Ink.Shadow.A(.5f), 18);
        // Paths and places are shares of s, with the middle of the body at 0,0. The right foot is
        // higher and turned further, which makes the stride.
        foreach (var (leg, foot, fx, fy) in new[] { ("M-.2 .36 L-.3 .66", -14f, -.36f, .74f), ("M.2 .36 L.34 .56", -30f, .46f, .62f) })
        {
            using (var l = Tube(Scaled(Svg(leg), s), s * .15f)) Toy(c, l, limb, 4, 0, false);
            // Turned about its own middle, so it stays at the end of the leg.
            using var shoe = Turned(Block(fx * s, fy * s, s * .36f, s * .2f, s * .1f), foot, fx * s, fy * s);
            Line(c, shoe, SKColors.White, 8);
            Toy(c, shoe, Pal.Cherry, 6, 0, false);
        }
        // Before the body, which hides its shoulder; the other arm comes after the body and lies
        // in front.
        using (var arm = Tube(Scaled(Svg("M-.44 .06 Q-.72 .1 -.74 -.14"), s), s * .14f)) Toy(c, arm, limb, 5, 0, false);
        using (var body = Turned(Block(0, 0, s, s * .98f, s * .32f), 5, 0, 0))
        {
            using (var rim = Tube(body, 18)) Fill(c, rim, SKColors.White);
            Toy(c, body, h, s * .1f, 0, false);
        }
        using (var gloss = Turned(Block(-s * .1f, -s * .41f, s * .4f, s * .06f, s * .03f), 5, 0, 0)) Fill(c, gloss, SKColors.White.A(.7f));
        using (var arm = Tube(Scaled(Svg("M.46 .1 Q.7 .2 .8 .0"), s), s * .14f)) Toy(c, arm, limb, 5, 0, false);
        foreach (int d in new[] { -1, 1 })
        {
            // The right eye sits .04 s lower than the left, which fits the body's turn of 5
            // degrees. The pupils are moved to the right, where it looks.
            float x = s * .04f + d * s * .23f, y = -s * .44f + d * s * .02f;
            using SKPath eye = Circle(x, y, s * .21f), pupil = Circle(x + s * .07f, y + s * .02f, s * .105f), light = Circle(x + s * .1f, y - s * .03f, s * .04f);
            Line(c, eye, Deep(h), 7);
            Fill(c, eye, SKColors.White);
            Fill(c, pupil, Pal.Ink.Lip);
            Fill(c, light, SKColors.White);
        }
        c.Save();
        // The digits are drawn straight to the canvas, so the canvas is turned to match the body;
        // Restore keeps the turn from whatever is drawn next.
        c.RotateDegrees(5);
        NumberArt.Digit(c, n, 0, s * .12f, s * (n < 100 ? .52f : n < 1000 ? .38f : .28f), h);
        c.Restore();
    }

    public static void Board(SKCanvas c, IEnumerable<(Vector2 At, bool Odd)> cells, float size, Hue frame, Hue ground)
    {
        BoardParts.Frame(c, Frame, 70, frame, Pal.Mix(ground.Light, ground.Body, .45f), 14, 22);
        foreach (var (at, odd) in cells)
        {
            // The hollow lies 4 below the brick's place; the goal mark in the controller is moved
            // by the same 4 and must go with it.
            using var w = Block(at.X, at.Y + 4, size, size, size * .27f);
            Well(c, w, Pal.Mix(SKColors.White, ground.Light, odd ? .3f : .1f), 7);
        }
    }

    public static void Waiting(SKCanvas c, Hue ground)
    {
        using (var w = Round(NextWell, 64)) Well(c, w, Deep(ground), 11);
        Text(c, "Next", 90, 1618, 60, SKColors.White, 0);
    }

    public static void Goal(SKCanvas c, float size)
    {
        // The same corner share as the cells, .27, so the mark fits the hollow it covers.
        using var g = Block(0, 0, size, size, size * .27f);
        Fill(c, g, Pal.Honey.Body, 22);
        Fill(c, g, Pal.Honey.Light);
    }
    public static void Dot(SKCanvas c) { using var d = Circle(0, 0, 15); Toy(c, d, Pal.Honey, 4, 0, false); }
    public static void Foot(SKCanvas c, Hue ground) { using var f = Oval(0, 0, 21, 14); Fill(c, f, ground.Body.A(.55f)); }
}
