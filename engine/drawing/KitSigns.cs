/*
 * Paints the white button signs onto the canvas. Each sign builds its path around x, y in shares
 * of r, so it grows with r alone, and hands it to Cut, which lays down the rim and then the white
 * face. Strokes are first made solid by Tube, and signs of several parts are merged before Cut, so
 * that one rim runs round the whole. Details in the rim colour, such as a door or a screen, have
 * to follow Cut, whose face would cover them.
 */
namespace Tessarine.Engine;

/// <summary>The white signs on buttons. All of them are a <see cref="Sign"/>: centre, half size, colour of the rim.</summary>
public static partial class Kit
{
    /// <summary>Outline colour for white text and signs that stand on a hue.</summary>
    public static SKColor Deep(Hue h) => Pal.Mix(h.Lip, h.Shadow, .6f);

    /// <summary>Makes a sign of any shape: white, on a thick rim. A <paramref name="line"/> is first made as thick as <paramref name="width"/> of r.</summary>
    public static void Cut(SKCanvas c, SKPath p, float r, SKColor rim, bool line = false, float width = .36f)
    {
        // The second call leaves out the line flag, so the thickened shape goes straight to the
        // layers below. For a shape that isn't a line, the width has no effect.
        if (line)
        {
            using var thick = Tube(p, r * width);
            Cut(c, thick, r, rim);
            return;
        }
        // Layers of rim, from .14 r below up to about the sign's own place, merge into one thick
        // edge. The face comes after them because their fills cover the whole shape.
        for (float y = r * .14f; y >= 0; y -= Slice)
        {
            Line(c, p, rim, r * .28f, y);
            Fill(c, p, rim, down: y);
        }
        Grade(c, p, SKColors.White, SKColors.White, Pal.Cream.Body);
    }

    /// <summary>The same of a line, given around 0,0 by units of <paramref name="r"/>.</summary>
    public static void CutLine(SKCanvas c, string d, float x, float y, float r, SKColor rim, float width)
    {
        using var line = Svg(d, x, y, r);
        // The width is still a share of r here and Cut multiplies it out: .46 at r = 50 gives a
        // stroke 23 thick.
        Cut(c, line, r, rim, true, width);
    }

    public static void Close(SKCanvas c, float x, float y, float r, SKColor rim) =>
        CutLine(c, "M-.62 -.62 L.62 .62 M.62 -.62 L-.62 .62", x, y, r, rim, .46f);
    public static void Back(SKCanvas c, float x, float y, float r, SKColor rim) =>
        CutLine(c, "M.3 -.75 L-.45 0 L.3 .75", x, y, r, rim, .46f);
    /// <summary>On to the next page; <see cref="Play"/> begins something.</summary>
    public static void Forth(SKCanvas c, float x, float y, float r, SKColor rim) =>
        CutLine(c, "M-.3 -.75 L.45 0 L-.3 .75", x, y, r, rim, .46f);
    public static void Pause(SKCanvas c, float x, float y, float r, SKColor rim) =>
        CutLine(c, "M-.42 -.6 L-.42 .6 M.42 -.6 L.42 .6", x, y, r, rim, .5f);

    public static void Play(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        // The tip reaches r to the right but the back only .6 r to the left, which keeps the
        // triangle's centre of mass near x: (1 - .6 - .6) / 3 is about -.07 r.
        using var p = Poly(r * .22f, (x - r * .6f, y - r * .95f), (x + r, y), (x - r * .6f, y + r * .95f));
        Cut(c, p, r, rim);
    }

    public static void Home(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var house = Poly(r * .16f, (x, y - r * 1.05f), (x + r * 1.12f, y), (x + r * .74f, y + r * .06f), (x + r * .74f, y + r * .9f),
            (x - r * .74f, y + r * .9f), (x - r * .74f, y + r * .06f), (x - r * 1.12f, y));
        Cut(c, house, r, rim);
        // At r = 100 the door runs from 27 to 89 below y, just short of the foot of the walls at
        // 90.
        using var door = Block(x, y + r * .58f, r * .42f, r * .62f, r * .14f);
        Fill(c, door, rim);
    }

    public static void Retry(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        // Starting at -310 and sweeping 262 degrees, the arc ends at -48. The head sits at -40 on
        // the same radius with its base .1 r behind, about the length of the missing 8 degrees. It
        // is turned by the same -40 so that its tip follows the circle; these angles must change
        // together.
        using var arc = Build(b => b.AddArc(Box(x, y, r * 1.44f, r * 1.44f), -310, 262));
        var (ex, ey) = At(x, y, r * .72f, -40);
        var head = Turned(Poly(r * .1f, (ex - r * .56f, ey - r * .1f), (ex + r * .56f, ey - r * .1f), (ex, ey + r * .56f)), -40, ex, ey);
        // Joined disposes the head, which therefore has no using of its own.
        using var arrow = Joined(Tube(arc, r * .4f), head);
        Cut(c, arrow, r, rim);
    }

    public static void Gear(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var parts = Build(b =>
        {
            // Four bars through the centre, 45 degrees apart, make eight teeth: each bar reaches
            // 1.05 r both ways, .27 r beyond the disc.
            for (int i = 0; i < 4; i++)
            {
                using var teeth = Turned(Block(x, y, r * .52f, r * 2.1f, r * .16f), i * 45, x, y);
                b.AddPath(teeth);
            }
            b.AddCircle(x, y, r * .78f);
        });
        using var wheel = parts.Simplify()!;
        using var hole = Circle(x, y, r * .34f);
        // Cut out of the shape, not painted on like the door in Home, so the rim runs round the
        // hole, too.
        using var gear = wheel.Op(hole, SKPathOp.Difference)!;
        Cut(c, gear, r, rim);
    }

    public static void Note(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        SKPath Head(float dx, float dy) => Turned(Oval(x + r * dx, y + r * dy, r * .38f, r * .3f), -20, x + r * dx, y + r * dy);
        using var stems = Svg("M-.34 .62 L-.34 -.6 L.62 -.82 L.62 .4", x, y, r);
        // Both heads sit .22 r to the left of their stems, so that their right edges about meet
        // the outer edge of the stroke.
        using var note = Joined(Tube(stems, r * .3f), Head(-.56f, .66f), Head(.4f, .44f));
        Cut(c, note, r, rim);
    }

    public static void Speaker(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        var horn = Poly(r * .14f, (x - r, y - r * .36f), (x - r * .56f, y - r * .36f), (x + r * .04f, y - r * .86f),
            (x + r * .04f, y + r * .86f), (x - r * .56f, y + r * .36f), (x - r, y + r * .36f));
        // The curves stop short of their control points: the outer wave peaks at .95 r, not 1.16,
        // and half its stroke adds .12 r.
        using var waves = Svg("M.42 -.34 Q.66 0 .42 .34 M.74 -.66 Q1.16 0 .74 .66", x, y, r);
        using var speaker = Joined(horn, Tube(waves, r * .24f));
        Cut(c, speaker, r, rim);
    }

    public static void Buzz(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var waves = Svg("M-.84 -.5 L-1 -.1 L-.8 .1 L-.98 .5 M.98 -.5 L.8 -.1 L1 .1 L.84 .5", x, y, r);
        using var phone = Joined(Turned(Block(x, y, r * .92f, r * 1.6f, r * .26f), 12, x, y), Tube(waves, r * .2f));
        Cut(c, phone, r, rim);
        // The same 12 degrees about the same x, y as the phone, or the screen would sit askew in
        // it.
        using var screen = Turned(Block(x, y - r * .12f, r * .5f, r * .9f, r * .1f), 12, x, y);
        Fill(c, screen, rim);
    }
}
