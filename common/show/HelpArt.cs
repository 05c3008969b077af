/*
 * Paints booster pictures with vector shapes directly on a canvas, choosing the picture by the
 * kind of help. Each case builds its shapes and hands them to Cast, which lays one rim under the
 * whole group, moulds the parts in the order given and disposes of their paths. Later parts and
 * later Cast calls therefore cover earlier ones. Cases that turn the canvas restore it before they
 * end, so the caller's transform survives.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>What a booster does.</summary>
public enum Help { Undo, Shuffle, Magic, Slot, Hammer, Magnet, Bomb, Bin, Row, Column }

/// <summary>The moulded pictures on the boosters of all games, within 56 units of 0,0.</summary>
public static class HelpArt
{
    /// <summary>For a button of that hue.</summary>
    public static Action<SKCanvas> On(Hue hue, Help help) => c => Draw(c, help, Deep(hue));

    /// <summary>Parts of one picture: first a common dark rim, then each part moulded.</summary>
    static void Cast(SKCanvas c, SKColor rim, params (SKPath Shape, Hue Hue)[] parts)
    {
        // Five copies, from 7 units down to 0, give the rim its depth. A stroke of 14 reaches 7
        // beyond the outline, so the rim ends 7 above a shape and 14 below it. All rims come
        // before any face, or one part's rim would cut across its neighbour.
        for (float d = 7; d >= 0; d -= 1.75f) foreach (var q in parts) { c.Save(); c.Translate(0, d); Line(c, q.Shape, rim, 14); Fill(c, q.Shape, rim); c.Restore(); }
        // Cast owns the paths it is given: a caller must not use or dispose of them afterwards.
        foreach (var q in parts) { Toy(c, q.Shape, q.Hue, 4, 0, false); q.Shape.Dispose(); }
    }
    /// <summary>
    /// Consumes both inputs; only the union is left for the caller to dispose of.
    /// </summary>
    static SKPath Both(SKPath a, SKPath b) { using (a) using (b) return a.Op(b, SKPathOp.Union)!; }

    /// <summary>Within 56 units of 0,0.</summary>
    public static void Draw(SKCanvas c, Help help, SKColor rim)
    {
        switch (help)
        {
            case Help.Undo:
                Cast(c, rim, (Both(Tube(Svg("M-26 -20 L14 -20 C52 -20 52 36 14 36 L-24 36"), 20), Poly(5, (-24, -52), (-24, 12), (-60, -20))), Pal.Cream));
                break;
            case Help.Shuffle:
                Cast(c, rim, (Both(Tube(Svg("M-48 26 L-30 26 C-2 26 -4 -26 24 -26 L30 -26"), 17), Poly(4, (28, -52), (28, 0), (58, -26))), Pal.Cream));
                // A second Cast gives this arrow its own rim over the first, so the crossing stays
                // readable.
                Cast(c, rim, (Both(Tube(Svg("M-48 -26 L-30 -26 C-2 -26 -4 26 24 26 L30 26"), 17), Poly(4, (28, 0), (28, 52), (58, 26))), Pal.Honey));
                break;
            case Help.Magic:
                c.Save(); c.RotateDegrees(38); Cast(c, rim, (Block(0, 28, 17, 70, 8), Pal.Grape), (Block(0, 58, 17, 16, 7), Pal.Cream)); c.Restore();
                // Drawn after the restore, so the star stands upright over the tilted wand.
                Cast(c, rim, (StarPath(14, -18, 38), Pal.Honey)); foreach (var (x, y, r) in new[] { (-34f, -34f, 15f), (-52f, 4f, 11f), (52f, 30f, 12f) }) Signs.Spark(c, x, y, r); break;
            case Help.Slot:
                Cast(c, rim, (Block(-6, 2, 92, 88, 26), Pal.Wood));
                using (var w = Block(-6, 2, 64, 60, 16)) Well(c, w, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .25f), 7);
                Cast(c, rim, (Tube(Svg("M12 -14 L52 -14 M32 -34 L32 6"), 17), Pal.Honey)); break;
            case Help.Hammer:
                c.Save(); c.RotateDegrees(40);
                Cast(c, rim, (Block(0, 22, 18, 78, 8), Pal.Wood), (Block(0, -28, 84, 40, 13), Pal.Cherry), (Block(0, -28, 26, 46, 8), Pal.Steel));
                c.Restore(); break;
            case Help.Magnet:
                c.Save(); c.RotateDegrees(-28); Cast(c, rim, (Tube(Svg("M-30 26 L-30 -6 A30 30 0 0 1 30 -6 L30 26"), 26), Pal.Cherry));
                // The tips skip Cast, so no dark rim crosses the legs.
                foreach (int d in new[] { -30, 30 }) { using var t = Block(d, 30, 26, 22, 5); Toy(c, t, Pal.Steel, 4, 0, false); }
                c.Restore(); Signs.Spark(c, 6, 52, 13); Signs.Spark(c, 44, 40, 10); break;
            case Help.Bomb:
                Cast(c, rim, (Tube(Svg("M18 -30 Q24 -50 36 -46"), 9), Pal.Wood), (Turned(Block(18, -28, 30, 20, 5), 32, 18, -28), Pal.Steel), (Circle(-4, 8, 42), Pal.Ink));
                Ball(c, -4, 8, 42, Pal.Ink, false);
                using (var s = StarPath(38, -46, 17, .5f)) { Line(c, s, Pal.Tangerine.Lip, 8); Fill(c, s, Pal.Honey.Light); }
                break;
            case Help.Bin:
                // Lid and handle turn about the same point, 0,-36, and so stay joined.
                Cast(c, rim, (Poly(8, (-34, -22), (34, -22), (27, 52), (-27, 52)), Pal.Steel), (Turned(Block(0, -36, 84, 18, 8), -9, 0, -36), Pal.Cherry),
                    (Turned(Block(0, -50, 26, 14, 6), -9, 0, -36), Pal.Cherry));
                // The lower ends move inwards, 13 to 10.4, following the bin's sides, which narrow
                // from 34 to 27.
                foreach (int x in new[] { -13, 0, 13 }) { using var l = Svg($"M{x} -4 L{x * .8f} 34"); Line(c, l, Pal.Steel.Lip, 6); }
                break;
            case Help.Row: Line3(c, rim, 0); break;
            case Help.Column: Line3(c, rim, 90); break;
        }
    }

    /// <summary>An arrow with two heads that sweeps three bricks away.</summary>
    static void Line3(SKCanvas c, SKColor rim, float turn)
    {
        c.Save(); c.RotateDegrees(turn);
        using var shaft = Block(0, 0, 70, 22, 4); using var l = Poly(4, (-28, -32), (-28, 32), (-62, 0));
        using var r = Poly(4, (28, -32), (28, 32), (62, 0)); using var a = shaft.Op(l, SKPathOp.Union)!;
        // Takes the turn off the canvas and puts it into the path. Otherwise, at 90 degrees,
        // Cast's downward shift of 7 would go 7 to the left, and the column's rim would lie at its
        // side.
        var all = a.Op(r, SKPathOp.Union)!; c.RotateDegrees(-turn); var up = Turned(all, turn, 0, 0); all.Dispose(); Cast(c, rim, (up, Pal.Honey));
        c.Restore();
    }
}
