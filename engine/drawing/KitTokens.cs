namespace Tessarine.Engine;

public static partial class Kit
{
    public static void Coin(SKCanvas c, float x, float y, float r)
    {
        using var p = Circle(x, y, r);
        Toy(c, p, Pal.Honey, r * .16f);
        using var i = Circle(x, y, r * .72f);
        Fill(c, i, Pal.Mix(Pal.Honey.Body, Pal.Honey.Lip, .4f));
        using var i2 = Circle(x, y + r * .05f, r * .68f);
        Fill(c, i2, Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .22f));
        using var t = Turned(Block(x, y, r * .78f, r * .78f, r * .24f), 45, x, y);
        Toy(c, t, Pal.Honey with { Body = Pal.Honey.Light, Light = SKColors.White }, r * .1f, 0, false);
    }

    public static void Star(SKCanvas c, float x, float y, float r, bool lit = true, float turn = 0)
    {
        c.Save();
        c.RotateDegrees(turn, x, y);
        using var p = StarPath(x, y, r);
        if (!lit)
            Well(c, p, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .5f), r * .09f);
        else
        {
            using var rim = Tube(p, r * .16f);
            using var all = rim.Op(p, SKPathOp.Union)!;
            Shadow(c, all, r * .26f, r * .3f, Pal.Honey.Shadow.A(.45f));
            for (float d = r * .13f; d >= 0; d -= 1.5f)
            {
                c.Save();
                c.Translate(0, d);
                Fill(c, all, Pal.Tangerine.Lip);
                c.Restore();
            }

            Toy(c, p, Pal.Honey, r * .04f, 0, false);
            using var g = Turned(Oval(x - r * .2f, y - r * .3f, r * .2f, r * .09f), -38, x - r * .2f, y - r * .3f);
            Fill(c, g, SKColors.White.A(.8f));
        }

        c.Restore();
    }

    public static void Heart(SKCanvas c, float x, float y, float r, Hue? hue = null)
    {
        using var p = HeartPath(x, y, r);
        Toy(c, p, hue ?? Pal.Cherry, r * .17f);
        using var g = Turned(Oval(x - r * .5f, y - r * .46f, r * .22f, r * .13f), -35, x - r * .5f, y - r * .46f);
        Fill(c, g, SKColors.White.A(.85f));
    }

    /// <summary>The hint token: a bulb on a small honey tile. The collection's only currency.</summary>
    public static void Hint(SKCanvas c, float x, float y, float r)
    {
        using var t = Turned(Block(x, y, r * 1.72f, r * 1.72f, r * .54f), -8, x, y);
        Toy(c, t, Pal.Honey, r * .18f);
        c.Save();
        c.RotateDegrees(-8, x, y);
        using var bulb = Circle(x, y - r * .16f, r * .46f);
        using var neck = Block(x, y + r * .32f, r * .46f, r * .44f, r * .1f);
        using var all = bulb.Op(neck, SKPathOp.Union)!;
        Line(c, all, Deep(Pal.Tangerine), r * .2f);
        Fill(c, all, Deep(Pal.Tangerine));
        Grade(c, bulb, SKColors.White, Pal.Honey.Light);
        Fill(c, neck, Pal.Steel.Body);
        using var cut = Block(x, y + r * .3f, r * .56f, r * .08f, r * .04f);
        Fill(c, cut, Deep(Pal.Tangerine));
        using var spark = StarPath(x, y - r * .16f, r * .27f, .5f);
        Fill(c, spark, Pal.Tangerine.Body);
        c.Restore();
    }

    /// <summary>The shape that belongs to a piece colour, pressed into its face, so colours are never the only difference.</summary>
    public static void Mark(SKCanvas c, Hue h, float x, float y, float r)
    {
        using var p = h.Name switch
        {
            "Cherry" => HeartPath(x, y, r * .92f),
            "Honey" => StarPath(x, y, r * 1.08f),
            "Fern" => Ngon(x, y + r * .12f, r * 1.15f, 3, r * .3f),
            "Sky" => Circle(x, y, r * .86f),
            "Guava" => Turned(Block(x, y, r * 1.5f, r * 1.5f, r * .4f), 45, x, y),
            "Tangerine" => Block(x, y, r * 1.6f, r * 1.6f, r * .46f),
            "Grape" => Ngon(x, y, r, 6, r * .24f),
            _ => Tube(Svg($"M{x - r * .6f} {y} h{r * 1.2f} m{-r * .6f} {-r * .6f} v{r * 1.2f}"), r * .6f),
        };
        Well(c, p, Pal.Mix(h.Body, h.Lip, .55f), r * .16f);
    }

    public static void Confetti(SKCanvas c, SKRect r, int count = 90, int seed = 7, float grow = 1)
    {
        var rnd = new Random(seed);
        Hue[] hs = [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Fern, Pal.Guava, Pal.Tangerine, Pal.Grape];
        int cols = Math.Max(1, (int)MathF.Round(MathF.Sqrt(count * r.Width / r.Height))), rows = (count + cols - 1) / cols;
        for (int i = 0; i < count; i++)
        { // one piece per cell of a loose grid: even, never clumped
            float x = r.Left + (i % cols + .12f + rnd.NextSingle() * .76f) * r.Width / cols,
                y = r.Top + (i / cols + .12f + rnd.NextSingle() * .76f) * r.Height / rows,
                s = (14 + rnd.NextSingle() * 16) * grow, t = rnd.NextSingle() * 180;
            var h = hs[rnd.Next(hs.Length)];
            using var p = rnd.Next(4) switch
            {
                0 => Circle(x, y, s * .5f),
                1 => Block(x, y, s * 1.7f, s * .7f, s * .22f),
                2 => StarPath(x, y, s * .8f),
                _ => Block(x, y, s, s, s * .28f)};
            using var q = Turned(p, t, x, y);
            Toy(c, q, h, 4, 0, false);
        }
    }
}
