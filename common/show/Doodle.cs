/*
 * Draws small cartoon things straight onto a canvas, keeping no state between calls. Friend and
 * Bee set up a body and hand over to Face, which builds eyes, brows and mouth from a Feeling, with
 * sizes that are fractions of its half width. Shapes are painted back to front, so later ones hide
 * the ends of earlier ones, and a clip holds inner details inside their outline. Methods that
 * move, turn or clip the canvas restore it before they return. Join melts overlapping shapes into
 * one path for Haze and Flower.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Common;

/// <summary>
/// Face tests these in several places. A value that no test names would get open eyes, level brows
/// and the open mouth of the default case.
/// </summary>
public enum Feeling { Calm, Asleep, Scared, Glad, Cheeky, Gasp, Dizzy }

/// <summary>Round friends with faces, clouds, bees and the small signs of a drawn world, shared by the drawing games and many cards.</summary>
public static class Doodle
{
    /// <summary>Joins overlapping shapes into one outline.</summary>
    public static SKPath Join(IEnumerable<SKPath> parts)
    {
        // Join takes over its parts and disposes each once it is merged, so hand it fresh paths
        // and do not use them afterwards. The result belongs to the caller; no parts give an empty
        // path.
        var all = new SKPath();
        foreach (var p in parts)
        {
            // Op returns a new path, so the old sum must be freed before the variable moves on to
            // the new one.
            var u = all.Op(p, SKPathOp.Union)!;
            all.Dispose();
            p.Dispose();
            all = u;
        }
        return all;
    }

    // ------------------------------------------------------------------ round friends

    /// <summary>A ball with a big face. lx, ly (-1 to 1): where it looks.</summary>
    public static void Friend(SKCanvas c, float x, float y, float r, Hue h, Feeling f, float lx = 0, float ly = 0, float turn = 0, bool shadow = true)
    {
        c.Save();
        // The turn goes round the ball's own middle, so the face rolls with it, and lx and ly are
        // measured in the turned frame.
        c.RotateDegrees(turn, x, y);
        Ball(c, x, y, r, h, shadow);
        Face(c, x, y + r * .08f, r * .84f, f, lx, ly);
        c.Restore();
    }

    /// <summary>The face alone. s = half width.</summary>
    public static void Face(SKCanvas c, float x, float y, float s, Feeling f, float lx = 0, float ly = 0)
    {
        var ink = Pal.Ink.Lip;
        foreach (int d in new[] { -1, 1 })
        {
            // d is -1 for the left eye and 1 for the right, so that d * s points away from the
            // nose. With s 100 the eyes sit 40 to each side and 14 above y.
            float ex = x + d * s * .4f, ey = y - s * .14f;
            using (var cheek = Oval(x + d * s * .7f, y + s * .26f, s * .17f, s * .11f)) Fill(c, cheek, Pal.Guava.Body.A(.74f));
            if (f is Feeling.Asleep or Feeling.Glad)
            {
                // The sign flips the curve of the closed eye. With s 100, Glad puts the ends 6
                // below the eye's middle and the control point 25 above, an arch; Asleep does the
                // reverse, and the lid sags.
                float b = f == Feeling.Glad ? -1 : 1;
                // Invariant writes decimals with a point in every culture; a decimal comma would
                // be read as a separator in the path text.
                using var lid = Svg(Invariant($"M{ex - s * .22f} {ey - b * s * .06f} Q{ex} {ey + b * s * .25f} {ex + s * .22f} {ey - b * s * .06f}"));
                Line(c, lid, ink, s * .11f);
                continue;
            }
            if (f == Feeling.Dizzy)
            {
                using var cross = Svg(Invariant($"M{ex - s * .15f} {ey - s * .15f} L{ex + s * .15f} {ey + s * .15f} M{ex + s * .15f} {ey - s * .15f} L{ex - s * .15f} {ey + s * .15f}"));
                Line(c, cross, ink, s * .11f);
                continue;
            }
            float w = f is Feeling.Scared or Feeling.Gasp ? .31f : .27f, hgt = f is Feeling.Scared or Feeling.Gasp ? .37f : .32f;
            using var full = Oval(ex, ey, s * w, s * hgt);
            // Cuts off the top of a cheeky eye along a slope: the cut lies .02 s above the eye's
            // middle on the nose side and .34 s at the outer side, which gives the sly look.
            using var below = Poly(1, (ex - d * s * .5f, ey - s * .02f), (ex + d * s * .5f, ey - s * .34f), (ex + d * s * .5f, ey + s), (ex - d * s * .5f, ey + s));
            // The other feelings get a copy, so that eye and full each own a path to dispose.
            using var eye = f == Feeling.Cheeky ? full.Op(below, SKPathOp.Intersect)! : new SKPath(full);
            Shadow(c, eye, s * .04f, s * .05f, ink.A(.35f));
            Fill(c, eye, SKColors.White);
            // At lx 1 and s 100 a calm pupil moves 11 and, with its radius of 19, reaches 30, past
            // the eye's half width of 27. The clip below cuts off the rest.
            float px = ex + lx * s * .11f, py = ey + ly * s * .13f, pr = s * (f is Feeling.Scared or Feeling.Gasp ? .15f : .19f);
            c.Save();
            c.ClipPath(eye, SKClipOperation.Intersect, true);
            using var pupil = Oval(px, py, pr, pr * 1.16f);
            Fill(c, pupil, ink);
            using var spark = Circle(px + pr * .3f, py - pr * .42f, pr * .38f);
            Fill(c, spark, SKColors.White);
            c.Restore();
            float lift = f switch { Feeling.Scared or Feeling.Gasp => -.12f, _ => 0 };
            if (f == Feeling.Cheeky)
            {
                // Runs down towards the nose, close along the sloping cut of the eye.
                using var brow = Svg(Invariant($"M{ex - d * s * .3f} {ey - s * .1f} L{ex + d * s * .26f} {ey - s * .3f}"));
                Line(c, brow, ink, s * .12f);
            }
            else if (f != Feeling.Calm)
            {
                // A negative lift raises the inner end and lowers the outer one: for Scared and
                // Gasp they lie .59 s and .35 s above the eye's middle, a worried slant.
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
                    // T mirrors the control point of the first half, so the second half swings
                    // down where the first swung up, and the mouth trembles in a wave.
                    using var m = Svg(Invariant($"M{x - s * .26f} {my + s * .1f} Q{x - s * .13f} {my - s * .08f} {x} {my + s * .1f} T{x + s * .26f} {my + s * .1f}"));
                    Line(c, m, ink, s * .1f);
                    break;
                }
            case Feeling.Dizzy:
                {
                    // The control point lies above both ends, so the mouth bends the opposite way
                    // to the calm smile.
                    using var m = Svg(Invariant($"M{x - s * .2f} {my + s * .16f} Q{x} {my - s * .06f} {x + s * .2f} {my + s * .16f}"));
                    Line(c, m, ink, s * .1f);
                    break;
                }
            default:
                // open mouth with a tongue; cheeky ones show a tooth
                {
                    // Glad, Cheeky and Gasp come here. Gasp is narrower and becomes an oval that
                    // hangs from top; the others have a nearly straight upper lip and a round
                    // lower one.
                    float w = s * (f == Feeling.Gasp ? .19f : .31f), hh = s * (f == Feeling.Gasp ? .4f : .36f), top = my - s * (f == Feeling.Gasp ? .05f : .06f);
                    using var m = f == Feeling.Gasp ? Oval(x, top + hh * .55f, w, hh * .55f)
                        : Svg(Invariant($"M{x - w} {top} Q{x} {top + s * .08f} {x + w} {top} Q{x + w * .92f} {top + hh} {x} {top + hh} Q{x - w * .92f} {top + hh} {x - w} {top} Z"));
                    Fill(c, m, ink);
                    Line(c, m, ink, s * .06f);
                    c.Save();
                    c.ClipPath(m, SKClipOperation.Intersect, true);
                    // The tongue's middle lies just below the mouth's lower edge, so the clip
                    // leaves only its upper curve, from about .6 of hh downwards.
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

    public static void Sweat(SKCanvas c, float x, float y, float s)
    {
        // The drop is drawn from -1 to 1 and then scaled, so s is half its height.
        using var p = Moved(Scaled(Svg("M0 -1 Q.9 .1 .62 .6 Q.3 1 0 1 Q-.3 1 -.62 .6 Q-.9 .1 0 -1 Z"), s), x, y);
        Toy(c, p, Pal.Sky, 2, 0, false);
    }

    // ------------------------------------------------------------------ bees

    /// <summary>A grumpy bee, flying to the right; flip turns it to the left.</summary>
    public static void Bee(SKCanvas c, float x, float y, float r, float turn = 0, bool flip = false, Feeling f = Feeling.Cheeky, Hue? hue = null)
    {
        var h = hue ?? Pal.Cherry;
        c.Save();
        c.Translate(x, y);
        // The flip stands before the turn, so the turn is mirrored too: a bee that dives to the
        // right dives equally steeply to the left.
        if (flip) c.Scale(-1, 1);
        c.RotateDegrees(turn);
        // All numbers below are for a bee of r 50; r 25 draws it at half size.
        c.Scale(r / 50);
        // Sting and wings come before the body, which covers their roots.
        using var sting = Poly(4, (-48, -9), (-72, 3), (-48, 13));
        Toy(c, sting, Pal.Ink, 3, 0, false);
        foreach (var (wx, wy, t, k) in new[] { (-24f, -50f, -34f, .8f), (2f, -56f, -4f, 1f) })
        {
            using var wing = Turned(Oval(wx, wy, 19 * k, 33 * k), t, wx, wy + 20);
            Toy(c, wing, Pal.Sky with { Light = SKColors.White, Body = Pal.Mix(Pal.Sky.Light, SKColors.White, .55f), Lip = Pal.Sky.Body }, 4, 0, false);
        }
        using var body = Oval(0, 0, 56, 47);
        Toy(c, body, h, 8);
        c.Save();
        // The stripes run from -60 to 60, beyond the body's 47, and rely on this clip for their
        // ends.
        c.ClipPath(body, SKClipOperation.Intersect, true);
        foreach (var sx in new[] { -44f, -20f })
        {
            using var stripe = Svg(Invariant($"M{sx} -60 Q{sx - 16} 0 {sx} 60"));
            Line(c, stripe, Pal.Ink.Lip, 14);
        }
        using var g = Turned(Oval(4, -32, 20, 7), -8, 4, -32);
        Fill(c, g, SKColors.White.A(.7f));
        c.Restore();
        foreach (var (a, b) in new[] { (16f, 22f), (34f, 44f) })
        {
            using var feeler = Svg(Invariant($"M{a} -42 Q{a + 2} -62 {b} -66"));
            Line(c, feeler, Pal.Ink.Lip, 5);
            using var knob = Circle(b, -66, 6);
            Fill(c, knob, Pal.Ink.Lip);
        }
        Face(c, 20, 1, 39, f, .7f, .3f);
        c.Restore();
    }

    // ------------------------------------------------------------------ effects

    /// <summary>White tapering strokes behind a moving thing, along the way it came from.</summary>
    public static void Speed(SKCanvas c, float x, float y, float degrees, float length, float width, int n = 3, float a = .75f)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(degrees);
        for (int i = 0; i < n; i++)
        {
            // Spreads the strokes evenly about the middle: n 3 and width 60 give -30, 0 and 30.
            // The Max keeps a single stroke from dividing by zero and leaves it at 0. Every other
            // stroke, from the first on, is shortened to .72.
            float o = (i - (n - 1) / 2f) * width / MathF.Max(1, n - 1), l = length * (i % 2 == 0 ? .72f : 1);
            // Each stroke is 14 wide at the start, where the arc adds a round end, and runs to a
            // point at l.
            using var p = Svg(Invariant($"M0 {o - 7} Q{l * .5f} {o - 4} {l} {o} Q{l * .5f} {o + 4} 0 {o + 7} A7 7 0 0 1 0 {o - 7} Z"));
            Fill(c, p, SKColors.White.A(a));
        }
        c.Restore();
    }

    /// <summary>Short ticks on a ring: something pops, bumps or wakes.</summary>
    public static void Ticks(SKCanvas c, float x, float y, float r, int n, float from = 0, float sweep = 360, float w = 9, float len = .22f, SKColor? col = null)
    {
        for (int i = 0; i < n; i++)
        {
            // A full ring divides by n, so the last tick does not fall on the first: 4 ticks stand
            // at 0, 90, 180 and 270. An arc divides by n - 1 to reach both ends: 4 ticks over 90
            // stand at 0, 30, 60 and 90.
            float a = from + sweep * i / (sweep >= 360 ? n : MathF.Max(1, n - 1));
            var p = At(x, y, r, a);
            var q = At(x, y, r * (1 + len * (i % 2 == 0 ? 1 : .6f)), a);
            using var t = Svg(Invariant($"M{p.X} {p.Y} L{q.X} {q.Y}"));
            Line(c, t, col ?? SKColors.White, w);
        }
    }

    /// <summary>A white burst with a coloured rim where two things meet.</summary>
    public static void Bump(SKCanvas c, float x, float y, float r, Hue h, float turn = 0)
    {
        // Sixteen points, 22.5 degrees apart, make eight spikes, by turns r and .8 r long, with
        // valleys at .5 r.
        using var p = Turned(Poly(r * .08f, Enumerable.Range(0, 16).Select(i => At(x, y, i % 2 == 0 ? r * (i % 4 == 0 ? 1 : .8f) : r * .5f, i * 22.5f)).ToArray()), turn, x, y);
        Shadow(c, p, 6, 14, h.Shadow.A(.4f));
        // The white fill covers the inner half of this line, so a rim of about .1 r remains.
        Line(c, p, h.Light, r * .2f);
        Fill(c, p, SKColors.White);
    }

    /// <summary>A cloud of white discs; x, y = middle of its flat foot.</summary>
    public static void Cloud(SKCanvas c, float x, float y, float w, float lip = 10, Hue? hue = null)
    {
        using var p = Build(b =>
        {
            b.AddCircle(x - w * .3f, y - w * .15f, w * .145f);
            b.AddCircle(x - w * .08f, y - w * .205f, w * .2f);
            b.AddCircle(x + w * .17f, y - w * .175f, w * .17f);
            b.AddCircle(x + w * .36f, y - w * .115f, w * .11f);
            b.AddRoundRect(new(x - w * .47f, y - w * .2f, x + w * .48f, y), w * .1f, w * .1f);
        });
        // Melts the overlapping discs and the flat foot into one outline, so that Toy follows only
        // the outer edge.
        using var one = p.Simplify()!;
        // The with belongs to Pal.Cream alone: a hue passed in is used as it is.
        Toy(c, one, hue ?? Pal.Cream with { Body = Pal.Mix(SKColors.White, Pal.Sky.Light, .18f), Lip = Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .35f), Shadow = Pal.Sky.Shadow }, lip);
    }

    /// <summary>A far, flat cloud for a sky.</summary>
    public static void Haze(SKCanvas c, float x, float y, float w, float a = .5f)
    {
        // The discs must be one path, because the fill is see-through and separate fills would
        // show brighter where they overlap.
        using var p = Join([Circle(x - w * .22f, y - w * .08f, w * .15f), Circle(x + w * .06f, y - w * .13f, w * .2f),
            Circle(x + w * .28f, y - w * .05f, w * .12f), Round(new(x - w * .45f, y - w * .12f, x + w * .46f, y + w * .07f), w * .09f)]);
        Fill(c, p, SKColors.White.A(a));
    }

    /// <summary>A tuft of grass with a flower.</summary>
    public static void Flower(SKCanvas c, float x, float y, float s, Hue h)
    {
        using var stem = Svg(Invariant($"M{x} {y} Q{x + 4} {y - s} {x} {y - s * 1.6f}"));
        Line(c, stem, Pal.Fern.Lip, s * .24f);
        Leaf(c, x, y - s * .3f, s * .8f, 10, 2);
        // The first petal points straight up. Neighbours are about .54 s apart with a radius of
        // .38 s, so they overlap and Join gives them a common edge. They also hide the top of the
        // stem.
        using var petals = Join(Enumerable.Range(0, 5).Select(i =>
        {
            var p = At(x, y - s * 1.8f, s * .46f, i * 72 - 90);
            return Circle(p.X, p.Y, s * .38f);
        }));
        Toy(c, petals, h, s * .12f, 0, false);
        using var eye = Circle(x, y - s * 1.8f, s * .3f);
        Fill(c, eye, Pal.Honey.Light);
    }

    /// <summary>The pen in any colour; x, y is its tip.</summary>
    public static void Pencil(SKCanvas c, float x, float y, float s, float turn, Hue h)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(s);
        // The drawing is 168 long with its tip at 0,0, so moving, turning and scaling all keep the
        // tip on x, y.
        using var all = Svg("M0 0 L-26 -46 L-26 -150 Q-26 -168 -8 -168 L8 -168 Q26 -168 26 -150 L26 -46 Z");
        Shadow(c, all, 10, 12, Pal.Ink.Shadow.A(.4f));
        Line(c, all, Pal.Ink.Lip, 12);
        Fill(c, all, h.Body);
        using var light = Build(b => b.AddRect(new(-26, -130, -9, -46)));
        Fill(c, light, h.Light);
        using var dark = Build(b => b.AddRect(new(10, -130, 26, -46)));
        Fill(c, dark, h.Lip);
        // Starts at -50 and so covers the lower ends of the light and dark strips, which stop at
        // -46.
        using var cone = Poly(4, (0, 0), (-26, -50), (26, -50));
        Fill(c, cone, Pal.Wood.Light);
        using var lead = Poly(3, (0, 2), (-10, -18), (10, -18));
        Fill(c, lead, h.Lip);
        using var rub = Svg("M-26 -142 L-26 -150 Q-26 -168 -8 -168 L8 -168 Q26 -168 26 -150 L26 -142 Z");
        Fill(c, rub, Pal.Guava.Body);
        // Hides the seam under the rubber at -142 and the upper ends of the strips at -130.
        using var band = Build(b => b.AddRect(new(-26, -142, 26, -124)));
        Fill(c, band, Pal.Steel.Body);
        c.Restore();
    }

    /// <summary>A soft table top, so that standing things do not float.</summary>
    public static void Floor(SKCanvas c, Hue h, float y = 58)
    {
        using var top = Build(b => b.AddRect(new(-260, y, 260, 260)));
        Grade(c, top, Pal.Mix(h.Body, h.Lip, .12f), Pal.Mix(h.Body, h.Lip, .45f));
        using var edge = Build(b => b.AddRect(new(-260, y, 260, y + 6)));
        Fill(c, edge, h.Light.A(.5f));
    }
}
