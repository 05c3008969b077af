namespace Tessarine.Engine;

public static partial class Kit
{
    /// <summary>Outline colour for white text and signs that stand on a hue.</summary>
    public static SKColor Deep(Hue h) => Pal.Mix(h.Lip, h.Shadow, .6f);

    public static void Cut(SKCanvas c, SKPath p, float r, SKColor rim, bool line = false, float w = .36f)
    {
        using var s = line ? Tube(p, r * w) : new SKPath(p);
        for (float d = r * .14f; d >= 0; d -= 1.5f)
        {
            c.Save();
            c.Translate(0, d);
            Line(c, s, rim, r * .28f);
            Fill(c, s, rim);
            c.Restore();
        }

        Grade(c, s, SKColors.White, SKColors.White, Pal.Cream.Body);
    }

    static SKPath Unit(string d, float x, float y, float r) => Moved(Scaled(Svg(d), r), x, y);

    public static void Close(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var p = Unit("M-.62 -.62 L.62 .62 M.62 -.62 L-.62 .62", x, y, r);
        Cut(c, p, r, rim, true, .46f);
    }

    public static void Play(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var p = Poly(r * .22f, (x - r * .6f, y - r * .95f), (x + r, y), (x - r * .6f, y + r * .95f));
        Cut(c, p, r, rim);
    }

    public static void Back(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var p = Unit("M.3 -.75 L-.45 0 L.3 .75", x, y, r);
        Cut(c, p, r, rim, true, .46f);
    }

    public static void Pause(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var p = Unit("M-.42 -.6 L-.42 .6 M.42 -.6 L.42 .6", x, y, r);
        Cut(c, p, r, rim, true, .5f);
    }

    public static void Home(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var p = Poly(r * .16f, (x, y - r * 1.05f), (x + r * 1.12f, y), (x + r * .74f, y + r * .06f), (x + r * .74f, y + r * .9f), 
            (x - r * .74f, y + r * .9f), (x - r * .74f, y + r * .06f), (x - r * 1.12f, y));
        Cut(c, p, r, rim);
        using var d = Block(x, y + r * .58f, r * .42f, r * .62f, r * .14f);
        Fill(c, d, rim);
    }

    public static void Retry(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var a = Build(b => b.AddArc(Box(x, y, r * 1.44f, r * 1.44f), -310, 262));
        using var t = Tube(a, r * .4f);
        var e = At(x, y, r * .72f, -40);
        using var h = Turned(Poly(r * .1f, (e.X - r * .56f, e.Y - r * .1f), (e.X + r * .56f, e.Y - r * .1f), (e.X, e.Y + r * .56f)), -40, e.X, e.Y);
        using var all = t.Op(h, SKPathOp.Union)!;
        Cut(c, all, r, rim);
    }

    public static void Gear(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var teeth = Build(b =>
        {
            for (int i = 0; i < 4; i++)
            {
                using var t = Turned(Block(x, y, r * .52f, r * 2.1f, r * .16f), i * 45, x, y);
                b.AddPath(t);
            }

            b.AddCircle(x, y, r * .78f);
        });
        using var one = teeth.Simplify()!;
        using var hole = Circle(x, y, r * .34f);
        using var g = one.Op(hole, SKPathOp.Difference)!;
        Cut(c, g, r, rim);
    }

    public static void Note(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var l = Unit("M-.34 .62 L-.34 -.6 L.62 -.82 L.62 .4", x, y, r);
        using var t = Tube(l, r * .3f);
        using var a = Turned(Oval(x - r * .56f, y + r * .66f, r * .38f, r * .3f), -20, x - r * .56f, y + r * .66f);
        using var b = Turned(Oval(x + r * .4f, y + r * .44f, r * .38f, r * .3f), -20, x + r * .4f, y + r * .44f);
        using var u = t.Op(a, SKPathOp.Union)!;
        using var v = u.Op(b, SKPathOp.Union)!;
        Cut(c, v, r, rim);
    }

    public static void Speaker(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var s = Poly(r * .14f, (x - r, y - r * .36f), (x - r * .56f, y - r * .36f), (x + r * .04f, y - r * .86f), 
            (x + r * .04f, y + r * .86f), (x - r * .56f, y + r * .36f), (x - r, y + r * .36f));
        using var w = Unit("M.42 -.34 Q.66 0 .42 .34 M.74 -.66 Q1.16 0 .74 .66", x, y, r);
        using var t = Tube(w, r * .24f);
        using var a = s.Op(t, SKPathOp.Union)!;
        Cut(c, a, r, rim);
    }

    public static void Buzz(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using var s = Turned(Block(x, y, r * .92f, r * 1.6f, r * .26f), 12, x, y);
        using var w = Unit("M-.84 -.5 L-1 -.1 L-.8 .1 L-.98 .5 M.98 -.5 L.8 -.1 L1 .1 L.84 .5", x, y, r);
        using var t = Tube(w, r * .2f);
        using var a = s.Op(t, SKPathOp.Union)!;
        Cut(c, a, r, rim);
        using var k = Turned(Block(x, y - r * .12f, r * .5f, r * .9f, r * .1f), 12, x, y);
        Fill(c, k, rim);
    }
}
