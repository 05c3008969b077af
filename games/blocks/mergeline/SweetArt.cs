/*
 * Draws numbered sweets straight onto the canvas it is given and keeps no state between calls.
 * MergeLineSweet paints from back to front: body, graded disc, two white glints, number, eyes,
 * with lengths taken as shares of s so that one routine serves any size. Card lays three sweets on
 * a string and calls MergeLineSweet last, so they cover the string.
 */
using static Tessarine.Common.BoardParts;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>Round numbered sweets.</summary>
static class SweetArt
{
    /// <summary>A round sweet with its number; s = width. held = part of the chain.</summary>
    public static void MergeLineSweet(SKCanvas c, float x, float y, int n, float s = 178, bool held = false, NumberFace face = NumberFace.None)
    {
        var h = Power(n);
        float lip = s * .11f;
        using var p = Block(x, y, s, s, s * .44f);
        Toy(c, p, h, lip, 0, !held);
        using (var inner = Circle(x, y + s * .02f, s * .35f)) { Grade(c, inner, Pal.Mix(h.Body, h.Lip, .3f), Pal.Mix(h.Body, h.Light, .35f)); }
        using (var g = Build(b => b.AddArc(Box(x, y, s * .8f, s * .8f), 208, 42))) Line(c, g, SKColors.White.A(.9f), s * .07f);
        using (var g = Build(b => b.AddArc(Box(x, y, s * .8f, s * .8f), 266, 2))) Line(c, g, SKColors.White.A(.9f), s * .07f);
        string t = n.ToString();
        // From four digits on, size times digit count stays 1.2 s: 1024 gets .3 s, 16384 gets .24
        // s.
        float size = s * (t.Length switch { 1 => .6f, 2 => .5f, 3 => .385f, var long_ => 1.2f / long_ });
        bool sleeps = face == NumberFace.None;
        Number(c, t, x, y + s * (sleeps ? .02f : .02f + NumberFaces.Sinks), sleeps ? size : size * NumberFaces.Smaller, h, .17f);
        NumberFaces.Eyes(c, x, y, s, face);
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
        // One united outline lets the translucent shadow fall once, without darker patches where
        // discs and band overlap.
        using (var band = Tube(line, 36)) using (var discs = Build(b =>
        {
            // Sweets are 74 wide, so radius 43 leaves 6 of white on either side.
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
