/*
 * Draws round characters, a pencil and rings of ticks straight onto a canvas, keeping no state
 * between calls. Friend turns the canvas, draws the ball and lets Face put the features on it;
 * Face does both eyes first and then one mouth, chosen by the Feeling. Sizes in a face are shares
 * of its half width, so it scales as a whole. Canvas y grows downwards, and every Save has its
 * Restore, so the caller's canvas state comes back unchanged.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Drawing;

/// <summary>
/// Face branches on these. A new member without a branch of its own would get open eyes, level
/// brows and the open mouth of the default case.
/// </summary>
public enum Feeling { Calm, Asleep, Scared, Glad, Cheeky, Gasp, Dizzy }

/// <summary>Round friends with large faces, and the small signs of life round them.</summary>
static class Doodle
{
    /// <summary>A ball with a big face. lx, ly (-1 to 1): where it looks.</summary>
    public static void Friend(SKCanvas c, float x, float y, float r, Hue h, Feeling f, float lx = 0, float ly = 0, float turn = 0, bool shadow = true)
    {
        c.Save();
        // Turning about the ball's centre keeps the ball in place while its face tilts with it.
        c.RotateDegrees(turn, x, y);
        Ball(c, x, y, r, h, shadow);
        Face(c, x, y + r * .08f, r * .84f, f, lx, ly);
        c.Restore();
    }

    /// <summary>The face alone. s = half width.</summary>
    public static void Face(SKCanvas c, float x, float y, float s, Feeling f, float lx = 0, float ly = 0)
    {
        var ink = Pal.Ink.Lip;
        // d is -1 for the left eye and 1 for the right. Offsets multiplied by d are mirrored, so
        // -d points to the nose and +d to the outside.
        foreach (int d in new[] { -1, 1 })
        {
            float ex = x + d * s * .4f, ey = y - s * .14f;
            using (var cheek = Oval(x + d * s * .7f, y + s * .26f, s * .17f, s * .11f)) Fill(c, cheek, Pal.Guava.Body.A(.74f));
            if (f is Feeling.Asleep or Feeling.Glad)
            {
                // Flips the lid's curve. With s = 100, a glad eye has its ends 6 below ey and its
                // control point 25 above, an arch; a sleeping one hangs the other way.
                float b = f == Feeling.Glad ? -1 : 1;
                // Path data needs a point as decimal sign, so the text is formatted invariantly; a
                // culture with decimal commas would garble the numbers.
                using var lid = Svg(Invariant($"M{ex - s * .22f} {ey - b * s * .06f} Q{ex} {ey + b * s * .25f} {ex + s * .22f} {ey - b * s * .06f}"));
                Line(c, lid, ink, s * .11f);
                // Closed eyes have no white, pupil or brow; the mouth after the loop is still
                // drawn.
                continue;
            }
            if (f == Feeling.Dizzy)
            {
                using var cross = Svg(Invariant($"M{ex - s * .15f} {ey - s * .15f} L{ex + s * .15f} {ey + s * .15f} M{ex + s * .15f} {ey - s * .15f} L{ex - s * .15f} {ey + s * .15f}"));
                Line(c, cross, ink, s * .11f);
                continue;
            }
            // Fright shows as more white round a smaller pupil: the white grows here, and pr
            // shrinks from .19 to .15 below.
            float w = f is Feeling.Scared or Feeling.Gasp ? .31f : .27f, hgt = f is Feeling.Scared or Feeling.Gasp ? .37f : .32f;
            using var full = Oval(ex, ey, s * w, s * hgt);
            // Everything under a slanting lid, which is lower towards the nose. Only a cheeky eye
            // is cut with it; the sides and bottom lie well outside the eye, so just the slant
            // shows.
            using var below = Poly(1, (ex - d * s * .5f, ey - s * .02f), (ex + d * s * .5f, ey - s * .34f), (ex + d * s * .5f, ey + s), (ex - d * s * .5f, ey + s));
            // The copy gives eye a path of its own, so each of the two using declarations disposes
            // a different object.
            using var eye = f == Feeling.Cheeky ? full.Op(below, SKPathOp.Intersect)! : new SKPath(full);
            Shadow(c, eye, s * .04f, s * .05f, ink.A(.35f));
            Fill(c, eye, SKColors.White);
            float px = ex + lx * s * .11f, py = ey + ly * s * .13f, pr = s * (f is Feeling.Scared or Feeling.Gasp ? .15f : .19f);
            c.Save();
            // A pupil looking aside would leave the white: with s = 100 and lx = 1 it reaches 30
            // from the eye's centre, but the white only 27. The clip cuts it off there.
            c.ClipPath(eye, SKClipOperation.Intersect, true);
            using var pupil = Oval(px, py, pr, pr * 1.16f);
            Fill(c, pupil, ink);
            using var spark = Circle(px + pr * .3f, py - pr * .42f, pr * .38f);
            Fill(c, spark, SKColors.White);
            c.Restore();
            // A negative lift raises the inner end of the brow and lowers the outer: .59 and .35
            // of s above the eye's centre, which looks worried.
            float lift = f switch { Feeling.Scared or Feeling.Gasp => -.12f, _ => 0 };
            if (f == Feeling.Cheeky)
            {
                // Runs just above the slanted cut of the cheeky eye, so the two slopes must be
                // changed together.
                using var brow = Svg(Invariant($"M{ex - d * s * .3f} {ey - s * .1f} L{ex + d * s * .26f} {ey - s * .3f}"));
                Line(c, brow, ink, s * .12f);
            }
            else if (f != Feeling.Calm)
            {
                using var brow = Svg(Invariant($"M{ex - d * s * .2f} {ey - s * (.47f - lift)} L{ex + d * s * .2f} {ey - s * (.47f + lift)}"));
                Line(c, brow, ink, s * .1f);
            }
        }
        float my = y + s * .36f;
        switch (f)
        {
            case Feeling.Calm:
                {
                    using var m = Svg(Invariant($"M{x - s * .2f} {my} Q{x} {my + s * .24f} {x + s * .2f} {my}"));
                    Line(c, m, ink, s * .1f);
                    break;
                }
            case Feeling.Asleep:
                {
                    using var m = Oval(x, my + s * .06f, s * .1f, s * .08f);
                    Fill(c, m, ink);
                    break;
                }
            case Feeling.Scared:
                {
                    // T mirrors the last control point, so the second half bends the other way and
                    // the mouth becomes a wave.
                    using var m = Svg(Invariant($"M{x - s * .26f} {my + s * .1f} Q{x - s * .13f} {my - s * .08f} {x} {my + s * .1f} T{x + s * .26f} {my + s * .1f}"));
                    Line(c, m, ink, s * .1f);
                    break;
                }
            case Feeling.Dizzy:
                {
                    using var m = Svg(Invariant($"M{x - s * .2f} {my + s * .16f} Q{x} {my - s * .06f} {x + s * .2f} {my + s * .16f}"));
                    Line(c, m, ink, s * .1f);
                    break;
                }
            // Glad, Cheeky and Gasp come here.
            default:
                // open mouth with a tongue; cheeky ones show a tooth
                {
                    float w = s * (f == Feeling.Gasp ? .19f : .31f), hh = s * (f == Feeling.Gasp ? .4f : .36f), top = my - s * (f == Feeling.Gasp ? .05f : .06f);
                    // The gasp is an oval from top to top + 1.1 * hh; the others get a bowl with a
                    // slightly sagging upper edge.
                    using var m = f == Feeling.Gasp ? Oval(x, top + hh * .55f, w, hh * .55f) : Svg(Invariant($"M{x - w} {top} Q{x} {top + s * .08f} {x + w} {top} Q{x + w * .92f} {top + hh} {x} {top + hh} Q{x - w * .92f} {top + hh} {x - w} {top} Z"));
                    Fill(c, m, ink);
                    Line(c, m, ink, s * .06f);
                    c.Save();
                    // The tongue's centre lies just below hh, so without the clip its lower half
                    // would hang out of the mouth.
                    c.ClipPath(m, SKClipOperation.Intersect, true);
                    using var tongue = Oval(x, top + hh * 1.02f, w * .7f, hh * .42f);
                    Fill(c, tongue, Pal.Cherry.Body);
                    if (f == Feeling.Cheeky)
                    {
                        using var tooth = Block(x + w * .3f, top + s * .05f, s * .15f, s * .17f, s * .04f);
                        Fill(c, tooth, SKColors.White);
                    }
                    c.Restore();
                    break;
                }
        }
    }

    /// <summary>The pen in any colour; x, y is its tip.</summary>
    public static void Pencil(SKCanvas c, float x, float y, float s, float turn, Hue h)
    {
        c.Save();
        // Move, turn, scale, in this order, keep the tip at x, y for any turn and size. The shapes
        // below have the tip at 0, 0 and the other end at -168.
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(s);
        using var all = Svg("M0 0 L-26 -46 L-26 -150 Q-26 -168 -8 -168 L8 -168 Q26 -168 26 -150 L26 -46 Z");
        Shadow(c, all, 10, 12, Pal.Ink.Shadow.A(.4f));
        // Drawn before the body, whose fill covers the inner half of this outline.
        Line(c, all, Pal.Ink.Lip, 12);
        Fill(c, all, h.Body);
        using var light = Build(b => b.AddRect(new(-26, -130, -9, -46)));
        Fill(c, light, h.Light);
        using var dark = Build(b => b.AddRect(new(10, -130, 26, -46)));
        Fill(c, dark, h.Lip);
        // Painted after the strips, because it overlaps their lower ends; the band does the same
        // at the top.
        using var cone = Poly(4, (0, 0), (-26, -50), (26, -50));
        Fill(c, cone, Pal.Wood.Light);
        using var lead = Poly(3, (0, 2), (-10, -18), (10, -18));
        Fill(c, lead, h.Lip);
        using var rub = Svg("M-26 -142 L-26 -150 Q-26 -168 -8 -168 L8 -168 Q26 -168 26 -150 L26 -142 Z");
        Fill(c, rub, Pal.Guava.Body);
        using var band = Build(b => b.AddRect(new(-26, -142, 26, -124)));
        Fill(c, band, Pal.Steel.Body);
        c.Restore();
    }

    /// <summary>Short ticks on a ring: something pops, bumps or wakes.</summary>
    public static void Ticks(SKCanvas c, float x, float y, float r, int n, float from = 0, float sweep = 360, float w = 9, float len = .22f, SKColor? col = null)
    {
        for (int i = 0; i < n; i++)
        {
            // A full ring divides by n, so that no tick falls on the first again: 4 ticks stand at
            // 0, 90, 180 and 270. An arc divides by n - 1 to reach both ends: 4 over 90 degrees
            // stand at 0, 30, 60 and 90. Max keeps a single tick from 0 / 0.
            float a = from + sweep * i / (sweep >= 360 ? n : MathF.Max(1, n - 1));
            var p = At(x, y, r, a);
            // Every other tick has .6 of the length: with r = 100 they end at 122 and 113.2.
            var q = At(x, y, r * (1 + len * (i % 2 == 0 ? 1 : .6f)), a);
            using var t = Svg(Invariant($"M{p.X} {p.Y} L{q.X} {q.Y}"));
            Line(c, t, col ?? SKColors.White, w);
        }
    }
}
