namespace Tessarine.Engine;

public static partial class Kit
{
    /// <summary>The collection's face: wide-set eyes with a spark, small mouth, warm cheeks. s = half width of the face.</summary>
    public static void Face(SKCanvas c, float x, float y, float s, Mood m, SKColor? ink = null)
    {
        var k = ink ?? Pal.Ink.Lip;
        float ex = s * .42f, ey = y - s * .08f, er = s * .175f;
        foreach (int d in (ReadOnlySpan<int>)[-1, 1])
        {
            float px = x + d * ex;
            if (m is Mood.Joy or Mood.Sleepy)
            {
                float b = m == Mood.Joy ? -1 : 1;
                using var a = Svg($"M{px - er * 1.1f} {ey - b * er * .5f} Q{px} {ey + b * er * 1.5f} {px + er * 1.1f} {ey - b * er * .5f}");
                Line(c, a, k, s * .11f);
            }
            else
            {
                using var e = Oval(px, ey, er, er * 1.25f);
                Fill(c, e, k);
                using var g = Circle(px + er * .3f, ey - er * .5f, er * .42f);
                Fill(c, g, SKColors.White);
            }

            if (m is Mood.Worried or Mood.Sad)
            {
                using var br = Svg($"M{px - d * er * 1.1f} {ey - er * 2.5f} L{px + d * er * 1.1f} {ey - er * 1.8f}");
                Line(c, br, k, s * .09f);
            }

            using var ch = Oval(x + d * s * .64f, y + s * .2f, s * .14f, s * .1f);
            Fill(c, ch, Pal.Cherry.Body.A(.5f));
        }

        float my = y + s * .24f;
        switch (m)
        {
            case Mood.Happy:
            {
                using var q = Svg($"M{x - s * .22f} {my} Q{x} {my + s * .3f} {x + s * .22f} {my}");
                Line(c, q, k, s * .11f);
                break;
            }

            case Mood.Joy:
            {
                using var q = Svg($"M{x - s * .26f} {my - s * .03f} L{x + s * .26f} {my - s * .03f} Q{x + s * .22f} {my + s * .36f} {x} {my + s * .36f} " +
                    $"Q{x - s * .22f} {my + s * .36f} {x - s * .26f} {my - s * .03f} Z");
                Fill(c, q, k);
                Line(c, q, k, s * .08f);
                c.Save();
                c.ClipPath(q, SKClipOperation.Intersect, true);
                using var t = Oval(x, my + s * .36f, s * .18f, s * .16f);
                Fill(c, t, Pal.Cherry.Body);
                c.Restore();
                break;
            }

            case Mood.Sad:
            {
                using var q = Svg($"M{x - s * .18f} {my + s * .18f} Q{x} {my - s * .06f} {x + s * .18f} {my + s * .18f}");
                Line(c, q, k, s * .11f);
                break;
            }

            case Mood.Worried:
            {
                using var q = Svg($"M{x - s * .24f} {my + s * .1f} Q{x - s * .12f} {my - s * .04f} {x} {my + s * .1f} T{x + s * .24f} {my + s * .1f}");
                Line(c, q, k, s * .1f);
                break;
            }

            case Mood.Sleepy:
            {
                using var q = Circle(x, my + s * .06f, s * .08f);
                Fill(c, q, k);
                break;
            }

            case Mood.Wow:
            {
                using var q = Oval(x, my + s * .1f, s * .13f, s * .17f);
                Fill(c, q, k);
                break;
            }
        }
    }

    public static void Leaf(SKCanvas c, float x, float y, float s, float turn = 0, float lip = 4)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        using var p = Scaled(Svg("M0 0 C.1 -.55 .6 -.75 1.15 -.6 C1.05 -.05 .55 .25 0 0 Z"), s);
        Toy(c, p, Pal.Pear, lip, 0, false);
        c.Restore();
    }

    /// <summary>Tess, the mascot: a tangerine-coloured tile with a leaf. r = half width.</summary>
    public static void Tess(SKCanvas c, float x, float y, float r, Mood m, float turn = 0)
    {
        c.Save();
        c.RotateDegrees(turn, x, y);
        using var p = Block(x, y, r * 2, r * 1.9f, r * .66f);
        Toy(c, p, Pal.Tangerine, r * .17f);
        using var g = Block(x - r * .34f, y - r * .7f, r * .66f, r * .16f, r * .08f);
        Fill(c, g, SKColors.White.A(.6f));
        using var st = Svg($"M{x} {y - r * .92f} Q{x - r * .02f} {y - r * 1.1f} {x + r * .08f} {y - r * 1.2f}");
        Line(c, st, Pal.Fern.Lip, r * .13f);
        Leaf(c, x + r * .06f, y - r * 1.12f, r * .56f, -4, r * .06f);
        Face(c, x, y + r * .1f, r * .86f, m);
        c.Restore();
    }

    public static void CasualPic(SKCanvas c, float x, float y, float r)
    { // beach ball
        Ball(c, x, y, r, Pal.Cream with { Lip = Pal.Cherry.Light }, false);
        c.Save();
        using var p = Circle(x, y, r);
        c.ClipPath(p, SKClipOperation.Intersect, true);
        c.Translate(x, y);
        c.Scale(r);
        c.RotateDegrees(-20);
        foreach (var (a, h) in new[] { (0f, Pal.Cherry), (120f, Pal.Sky), (240f, Pal.Honey) })
        {
            c.Save();
            c.RotateDegrees(a);
            using var s = Svg("M0 0 Q.5 -.35 .5 -1.4 L-.3 -1.4 Q.1 -.5 0 0 Z");
            Fill(c, s, h.Body);
            c.Restore();
        }

        c.Restore();
        Bevel(c, p, r * .12f, SKColors.White.A(.6f), Pal.Cherry.Shadow.A(.45f));
        using var cap = Circle(x, y, r * .16f);
        Fill(c, cap, SKColors.White);
    }

    public static void PuzzlePic(SKCanvas c, float x, float y, float r)
    {
        using var a = Block(x - r * .08f, y + r * .1f, r * 1.5f, r * 1.5f, r * .3f);
        using var n1 = Circle(x + r * .74f, y + r * .1f, r * .32f);
        using var n2 = Circle(x - r * .08f, y - r * .72f, r * .32f);
        using var h = Circle(x - r * .76f, y + r * .1f, r * .27f);
        using var u = a.Op(n1, SKPathOp.Union)!;
        using var v = u.Op(n2, SKPathOp.Union)!;
        using var w = v.Op(h, SKPathOp.Difference)!;
        Toy(c, w, Pal.Honey, r * .2f);
    }

    public static void CalmPic(SKCanvas c, float x, float y, float r)
    { // sleepy cloud
        using var b = Build(q =>
        {
            q.AddCircle(x - r * .55f, y + r * .2f, r * .5f);
            q.AddCircle(x + r * .58f, y + r * .22f, r * .46f);
            q.AddCircle(x, y - r * .15f, r * .68f);
            q.AddRoundRect(new(x - r * .9f, y, x + r * .9f, y + r * .7f), r * .34f, r * .34f);
        });
        using var one = b.Simplify()!;
        Toy(c, one, Pal.Cream with { Lip = Pal.Sky.Light }, r * .2f);
        Face(c, x, y + r * .12f, r * .72f, Mood.Sleepy);
    }
}
