using static Tessarine.Common.BoardParts;
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>Sweets sleep until a finger wakes them, and laugh when they have become one.</summary>
public enum SweetFace { None, Awake, Joy }

/// <summary>Round numbered sweets.</summary>
static class SweetArt
{
    /// <summary>A round sweet with its number; s = width. held = part of the chain.</summary>
    public static void MergeLineSweet(SKCanvas c, float x, float y, int n, float s = 178, bool held = false, SweetFace face = SweetFace.None)
    {
        var h = Power(n);
        float lip = s * .11f;
        using var p = Block(x, y, s, s, s * .44f);
        Toy(c, p, h, lip, 0, !held);
        using (var inner = Circle(x, y + s * .02f, s * .35f)) { Grade(c, inner, Pal.Mix(h.Body, h.Lip, .3f), Pal.Mix(h.Body, h.Light, .35f)); }
        using (var g = Build(b => b.AddArc(Box(x, y, s * .8f, s * .8f), 208, 42))) Line(c, g, SKColors.White.A(.9f), s * .07f);
        using (var g = Build(b => b.AddArc(Box(x, y, s * .8f, s * .8f), 266, 2))) Line(c, g, SKColors.White.A(.9f), s * .07f);
        string t = n.ToString();
        float size = s * (t.Length switch { 1 => .6f, 2 => .5f, 3 => .385f, _ => .3f });
        if (face == SweetFace.None) { Number(c, t, x, y + s * .02f, size, h, .17f); return; }
        Number(c, t, x, y + s * .18f, size * .86f, h, .17f);
        foreach (int d in new[] { -1, 1 })
        {
            float ex = x + d * s * .17f, ey = y - s * .24f;
            if (face == SweetFace.Joy)
            {
                using var laugh = Build(b => b.AddArc(Box(ex, ey + s * .04f, s * .19f, s * .2f), 195, 150));
                Line(c, laugh, SKColors.White, s * .11f);
                Line(c, laugh, Pal.Ink.Lip, s * .055f);
                continue;
            }
            using SKPath eye = Oval(ex, ey, s * .12f, s * .14f), pupil = Oval(ex, ey + s * .015f, s * .07f, s * .09f), light = Circle(ex + s * .028f, ey - s * .03f, s * .028f);
            Fill(c, eye, SKColors.White);
            Fill(c, pupil, Pal.Ink.Lip);
            Fill(c, light, SKColors.White);
        }
    }

    /// <summary>Equal numbers on one string.</summary>
    public static void Card(SKCanvas c)
    {
        (float X, float Y, int N)[] s = [(-76, 38, 2), (-4, -36, 2), (70, 36, 4)];
        using var line = Build(b =>
        {
            b.MoveTo(s[0].X, s[0].Y);
            foreach (var q in s[1..]) b.LineTo(q.X, q.Y);
        });
        using (var band = Tube(line, 36)) using (var discs = Build(b =>
        {
            foreach (var q in s) b.AddCircle(q.X, q.Y + 3, 43);
        }).Simplify()!) using (var all = discs.Op(band, SKPathOp.Union)!)
        {
            Shadow(c, all, 8, 12, Pal.Ink.Shadow.A(.5f));
            Fill(c, all, SKColors.White);
        }
        Line(c, line, Pal.Honey.Body, 20);
        foreach (var q in s) MergeLineSweet(c, q.X, q.Y, q.N, 74, true);
    }
}
