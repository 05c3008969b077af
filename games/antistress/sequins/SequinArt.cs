using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Sequins;

/// <summary>One sequin in all its lies, and the brush.</summary>
static class SequinArt
{
    public const float SequinR = 31, SequinX = 48, SequinY = 41, SequinBrush = 78;

    /// <summary>A sequin lies the way the brush last went; fresh ones lie flat. A stroke against its lie, or the very first one, turns it over.</summary>
    public record struct SequinLie(float X, float Y, float Way, bool Gold, bool Fresh, float Spark)
    {
        public SequinLie Brushed(float way) => this with { Way = way, Fresh = false, Gold = Fresh || (MathF.Abs(MathF.IEEERemainder(way - Way, 360)) > 110 ? !Gold : Gold) };
    }

    /// <summary>One sequin: a shallow cup on a thread. Its light depends on the way it lies: strokes upwards gleam, strokes downwards glow deeper.</summary>
    public static void Sequin(SKCanvas c, SequinLie q, Hue? back = null)
    {
        Hue h = q.Gold ? back ?? Pal.Honey : Pal.Grape;
        float up = -MathF.Sin(q.Way * MathF.PI / 180), x = q.X, y = q.Y;
        var deep = h == Pal.Honey ? Pal.Tangerine.Body : h.Lip;
        var body = q.Fresh ? h.Body : up > 0 ? Pal.Mix(h.Body, h.Light, up * .7f) : Pal.Mix(h.Body, deep, -up * .36f);
        using var under = Circle(x, y + 6, SequinR);
        Fill(c, under, h.Shadow.A(.5f));
        using var disc = Circle(x, y, SequinR);
        Fill(c, disc, Pal.Mix(body, q.Spark < .5f ? h.Lip : h.Light, MathF.Abs(q.Spark - .5f) * .7f));
        using var half = Build(b =>
        {
            b.AddArc(Box(x, y, SequinR * 1.88f, SequinR * 1.88f), q.Way - 98 + q.Spark * 30, 180);
            b.Close();
        });
        Fill(c, half, Pal.Mix(h.Light, SKColors.White, .2f).A(.28f + .35f * q.Spark));
        using var cup = Circle(x, y, SequinR * .5f);
        Fill(c, cup, Pal.Mix(body, h.Lip, .12f).A(.7f));
        using var hole = Circle(x, y, 4);
        Fill(c, hole, h.Lip);
    }

    /// <summary>A sequin that is just turning over, on its edge: <paramref name="open"/> is the share of its new side that shows.</summary>
    public static void SequinFlip(SKCanvas c, Hue hue, float open)
    {
        using var back = Oval(7, 0, SequinR * open, SequinR);
        Fill(c, back, Pal.Grape.Lip);
        using var front = Oval(0, 0, SequinR * open, SequinR);
        Fill(c, front, Pal.Mix(hue.Body, hue.Light, .6f));
        using var edge = Build(b => b.AddArc(Box(0, 0, SequinR * 2 * open, SequinR * 2), 110, 140));
        Line(c, edge, SKColors.White, 5);
    }

    /// <summary>The brush seen from above, its soft edge foremost, moving along way.</summary>
    public static void SequinTool(SKCanvas c, float x, float y, float way)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(way + 90);
        using (var all = Block(0, 20, 170, 120, 40)) Shadow(c, all, 26, 34, Pal.Grape.Shadow.A(.6f));
        for (int i = -5; i <= 5; i++)
        {
            using var tuft = Block(i * 15.4f, -28 - 10 * MathF.Cos(i * .28f), 20, 66, 9);
            Toy(c, tuft, Pal.Cream, 3, 0, false);
        }
        using var grip = Poly(26, (-30, 20), (30, 20), (24, 120), (38, 250), (-38, 250), (-24, 120));
        using var head = Block(0, 16, 182, 84, 40);
        using var band = Block(0, 70, 74, 26, 12);
        Toy(c, grip, Pal.Cherry, 10);
        Toy(c, head, Pal.Cherry, 12);
        Toy(c, band, Pal.Honey, 5, 0, false);
        using (var g = Block(-6, -8, 120, 12, 6)) Fill(c, g, SKColors.White.A(.55f));
        using (var e = Circle(0, 222, 11)) Well(c, e, Pal.Cherry.Shadow, 3);
        c.Restore();
    }

    /// <summary>A stroke of the brush turns purple to gold.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .42f, () =>
    {
        var field = new List<SequinLie>();
        var rnd = new Random(5);
        for (int r = 0; r < 17; r++) for (int i = 0; i < 19; i++) field.Add(new(-432 + i * SequinX + r % 2 * SequinX / 2, -300 + r * SequinY, 90, false, true, rnd.NextSingle()));
        foreach (var d in new[] { "M-96 -150 V-60", "M96 -150 V-60", "M-190 40 C-130 200 130 200 190 40" })
        {
            using var s = Svg(d);
            using var m = new SKPathMeasure(s, false, 4);
            for (float at = 0; at <= m.Length; at += 10)
            {
                m.GetPositionAndTangent(at, out var p, out var t);
                for (int i = 0; i < field.Count; i++) if (MathF.Pow(field[i].X - p.X, 2) + MathF.Pow(field[i].Y - p.Y, 2) < 52 * 52) field[i] = field[i].Brushed(MathF.Atan2(t.Y, t.X) * 57.3f);
            }
        }
        for (int i = field.Count - 1; i >= 0; i--) Sequin(c, field[i]);
        Frames.Small(c, 214, 20, .9f, () => SequinTool(c, 0, 0, -150));
    });
}
