/*
 * Paints vegetables, knife and fork straight onto a Skia canvas and keeps no state, so a drawing
 * depends on nothing but its arguments. The rind colours and the cut face are shared: the
 * shrinking rest on the board and the loose slices both take them from the same two methods, so a
 * slice matches the vegetable it came from. The thickness curve shapes the rest here, while the
 * cutting code asks it for the size of each slice. Faces are drawn at a fixed radius of 100 round
 * 0,0 and brought to size from outside.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Vegetables;

/// <summary>All that can come under the knife, with its inner pattern, and the knife.</summary>
static class VegArt
{
    /// <summary>
    /// The names go into the picture names, as in "veg slice Carrot 3". A new kind also needs a
    /// rind, a face and, unless it is round with leaves, a girth and a place in the leafless list;
    /// without them it gets cucumber colours and a plain disc.
    /// </summary>
    public enum Vegetable { Cucumber, Carrot, Tomato, Onion, Aubergine, Radish, Pepper, Beetroot, Egg, Kiwi, Melon }

    /// <summary>
    /// Cucumber has no arm of its own: it is the default, and so is any kind not listed.
    /// </summary>
    public static Hue VegRind(Vegetable v) => v switch
    {
        Vegetable.Carrot => Pal.Tangerine,
        Vegetable.Tomato => Pal.Cherry,
        Vegetable.Onion => Pal.Grape,
        Vegetable.Aubergine => Pal.Grape with { Name = "Aubergine", Body = Pal.Grape.Lip, Lip = Pal.Grape.Shadow },
        Vegetable.Radish => Pal.Guava,
        Vegetable.Pepper => Pal.Honey,
        Vegetable.Beetroot => new("Beetroot", Pal.Mix(Pal.Cherry.Body, Pal.Grape.Body, .35f), Pal.Mix(Pal.Cherry.Lip, Pal.Grape.Lip, .35f), Pal.Mix(Pal.Cherry.Shadow, Pal.Grape.Shadow, .35f), Pal.Cherry.Shadow),
        Vegetable.Egg => Pal.Cream,
        Vegetable.Kiwi => Pal.Wood,
        Vegetable.Melon => Pal.Fern,
        _ => Pal.Fern with { Name = "Cucumber", Body = Pal.Mix(Pal.Fern.Body, Pal.Fern.Lip, .6f), Lip = Pal.Fern.Shadow }
    };

    /// <summary>
    /// The n drops stand 360 / n degrees apart, beginning at start. Each is pointed at from and
    /// round at to. w is how far the control points stand off, not the half width: the curve
    /// reaches only three quarters of it, so w = 5 gives a drop 7.5 across.
    /// </summary>
    public static void VegDrops(SKCanvas c, int n, float from, float to, float w, SKColor col, float start = 0)
    // seeds and rays: drops that point to the middle
    {
        for (int i = 0; i < n; i++)
        {
            // Saved and restored for each drop, or the turns would add up.
            c.Save();
            c.RotateDegrees(start + 360f / n * i);
            using var p = Svg($"M{from} 0 C{from + (to - from) * .3f} {-w} {to} {-w} {to} 0 C{to} {w} {from + (to - from) * .3f} {w} {from} 0 Z");
            Fill(c, p, col);
            c.Restore();
        }
    }

    /// <summary>Cut face of a vegetable at radius 100: what tells the kinds apart.</summary>
    public static void VegFace(SKCanvas c, Vegetable v)
    {
        // One colour alone gives an even disc. Each disc covers the middle of what came before, so
        // a face must be built from the outside in.
        void Disc(float r, SKColor a, SKColor? b = null)
        {
            using var p = Circle(0, 0, r);
            Grade(c, p, a, b ?? a);
        }
        var h = VegRind(v);
        // The rind fills the whole face; the flesh after it is smaller, and the difference stays
        // visible as the skin, 8 wide where the flesh has radius 92.
        Disc(100, h.Body, h.Lip);
        switch (v)
        {
            case Vegetable.Cucumber:
                Disc(91, Pal.Pear.Body);
                Disc(86, Pal.Mix(Pal.Pear.Light, SKColors.White, .45f), Pal.Pear.Light);
                Disc(60, Pal.Mix(Pal.Pear.Light, Pal.Fern.Light, .4f));
                for (int k = 0; k < 3; k++)
                {
                    c.Save();
                    c.RotateDegrees(k * 120 - 90);
                    using var lobe = Oval(31, 0, 25, 31);
                    Fill(c, lobe, Pal.Mix(Pal.Pear.Light, SKColors.White, .3f));
                    c.Restore();
                }
                // Five seeds to each lobe, at -38, -19, 0, 19 and 38 degrees from its axis. The
                // outer ones sit nearer the middle, 44, 42 and 40 away, so that the row bends.
                for (int k = 0; k < 3; k++) for (int i = -2; i <= 2; i++)
                {
                    c.Save();
                    c.RotateDegrees(k * 120 - 90 + i * 19);
                    using var s = Oval(44 - MathF.Abs(i) * 2, 0, 10, 4.6f);
                    Fill(c, s, Pal.Cream.Body);
                    Line(c, s, Pal.Pear.Lip.A(.65f), 2.6f);
                    c.Restore();
                }
                break;
            case Vegetable.Carrot:
                Disc(92, Pal.Mix(Pal.Tangerine.Light, Pal.Tangerine.Body, .55f), Pal.Tangerine.Body);
                VegDrops(c, 16, 48, 84, 5, Pal.Tangerine.Light.A(.8f));
                // Comes after the rays, which begin at 48: this disc of 50 hides their points.
                Disc(50, Pal.Tangerine.Lip.A(.55f));
                Disc(45, Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Light, .5f));
                VegDrops(c, 9, 8, 42, 7, Pal.Honey.Light.A(.85f));
                break;
            case Vegetable.Tomato:
                Disc(92, Pal.Cherry.Light, Pal.Mix(Pal.Cherry.Light, Pal.Cherry.Body, .4f));
                for (int k = 0; k < 5; k++)
                {
                    c.Save();
                    c.RotateDegrees(k * 72 - 90);
                    using var room = Svg("M26 0 C34 -30 70 -34 78 -14 C82 -4 82 4 78 14 C70 34 34 30 26 0 Z");
                    Well(c, room, Pal.Mix(Pal.Cherry.Body, Pal.Cherry.Lip, .35f), 3);
                    foreach (var (x, y) in new[] { (48f, -10f), (64f, -9f), (54f, 3f), (67f, 7f), (46f, 12f) })
                    {
                        using var s = Oval(x, y, 6, 4.2f);
                        Fill(c, s, Pal.Honey.Light);
                    }
                    c.Restore();
                }
                Disc(15, Pal.Mix(Pal.Cherry.Light, SKColors.White, .45f));
                break;
            case Vegetable.Onion:
                // Six rings with radii 92, 77, 62, 47, 32 and 17, cream and purple in turn; the
                // next would be 2, and the loop ends.
                for (int r = 92, k = 0; r > 8; r -= 15, k++) Disc(r, k % 2 == 0 ? Pal.Cream.Body : Pal.Grape.Light);
                break;
            case Vegetable.Aubergine:
                Disc(92, Pal.Cream.Body, Pal.Mix(Pal.Cream.Body, Pal.Pear.Light, .4f));
                VegDrops(c, 12, 34, 62, 5, Pal.Wood.Body.A(.8f));
                VegDrops(c, 8, 14, 32, 4, Pal.Wood.Body.A(.7f));
                break;
            case Vegetable.Radish:
                Disc(88, SKColors.White, Pal.Guava.Light);
                VegDrops(c, 14, 20, 74, 3.5f, Pal.Guava.Light.A(.8f));
                break;
            case Vegetable.Pepper:
                Disc(90, Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .5f), Pal.Honey.Body);
                // The chambers lie on the diagonals, so the walls left between them form an
                // upright cross.
                for (int k = 0; k < 4; k++)
                {
                    c.Save();
                    c.RotateDegrees(k * 90 - 45);
                    using var room = Svg("M14 -8 C30 -44 66 -42 74 -18 C78 -6 78 6 74 18 C66 42 30 44 14 8 Z");
                    Well(c, room, Pal.Mix(Pal.Honey.Light, SKColors.White, .55f), 4);
                    foreach (var (x, y) in new[] { (26f, -8f), (27f, 9f), (40f, 1f) })
                    {
                        using var s = Oval(x, y, 7, 5);
                        Fill(c, s, Pal.Cream.Body);
                        Line(c, s, Pal.Honey.Lip.A(.6f), 2.4f);
                    }
                    c.Restore();
                }
                break;
            case Vegetable.Beetroot:
                for (int r = 91, k = 0; r > 8; r -= 14, k++) Disc(r, k % 2 == 0 ? Pal.Mix(h.Light, Pal.Guava.Body, .35f) : h.Body);
                break;
            case Vegetable.Egg:
                Disc(95, SKColors.White, Pal.Cream.Light);
                using (var yolk = Circle(4, 3, 54)) Well(c, yolk, Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Light, .25f), 4);
                using (var shine = Oval(-14, -18, 16, 9)) Fill(c, shine, Pal.Honey.Light);
                break;
            case Vegetable.Kiwi:
                Disc(92, Pal.Pear.Body, Pal.Mix(Pal.Pear.Body, Pal.Fern.Body, .45f));
                VegDrops(c, 18, 30, 86, 5, Pal.Pear.Light.A(.75f));
                // The seeds are 22.5 degrees apart; a start of 11 shifts them by about half a
                // step.
                VegDrops(c, 16, 36, 50, 4.5f, Pal.Ink.Lip, 11);
                Disc(29, Pal.Mix(Pal.Pear.Light, SKColors.White, .6f));
                break;
            case Vegetable.Melon:
                Disc(90, Pal.Mix(Pal.Pear.Light, SKColors.White, .5f));
                Disc(80, Pal.Mix(Pal.Cherry.Light, Pal.Cherry.Body, .35f), Pal.Cherry.Body);
                VegDrops(c, 11, 48, 62, 5.5f, Pal.Ink.Lip);
                VegDrops(c, 6, 22, 34, 5, Pal.Ink.Lip, 14);
                break;
        }
        using var all = Circle(0, 0, 100);
        Bevel(c, all, 4, SKColors.White.A(.7f), h.Lip.A(.4f));
    }

    /// <summary>Half the thickness at a share of the whole length, from the cut end of a fresh vegetable to its far end.</summary>
    public static float Girth(Vegetable v, float t)
    {
        // Full thickness up to from, then a quarter ellipse. It would reach zero at 1.01, not at
        // 1, so the far end stays blunt; Max keeps the root from a negative number beyond that.
        float End(float from) => t < from ? 1 : MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((t - from) / (1.01f - from), 2)));
        // The last carrot slice, at t = .9, gets .55 * .96 = .53. The aubergine bulges to about
        // 1.07, so 1 is not the upper limit.
        return v switch
        {
            Vegetable.Cucumber => (1 - .13f * t) * End(.78f),
            Vegetable.Carrot => (1 - .5f * t) * End(.86f),
            Vegetable.Pepper => (1 - .08f * t) * End(.6f),
            Vegetable.Egg => (1 - .12f * t) * End(.25f),
            Vegetable.Aubergine => (1 + .16f * MathF.Sin(t * 3.1f) - .2f * t) * End(.6f),
            _ => End(.1f),
        };
    }

    /// <summary>What is left of a vegetable, its cut face round 0,0, the rest lying away from the player; <paramref name="cut"/> is the share that is gone.</summary>
    public static void VegRest(SKCanvas c, Vegetable v, float length, float r, float cut)
    {
        var h = VegRind(v);
        var pale = v switch
        {
            Vegetable.Cucumber => h with { Light = Pal.Pear.Light, Body = Pal.Fern.Body, Lip = Pal.Fern.Lip },
            Vegetable.Aubergine or Vegetable.Tomato or Vegetable.Pepper or Vegetable.Egg => h,
            _ => h with { Body = Pal.Mix(h.Body, h.Lip, .35f) },
        };
        // From a share of the rest to a share of the whole: with half gone, the middle of the rest
        // is .75. Without it the pattern and the taper would slide along the vegetable at each
        // cut.
        float At(float t) => cut + (1 - cut) * t;
        // Carrots get a narrow ring at each ninth of their length, the others lengthwise stripes,
        // wavering except on the onion. Where pale equals h nothing shows.
        Hue Skin(float t, float a) => v switch
        {
            Vegetable.Carrot => At(t) * 9 % 1 < .08f ? pale : h,
            Vegetable.Onion => (int)(a / 9) % 3 == 0 ? pale : h,
            _ => (int)((a + 6 + 3 * MathF.Sin(At(t) * 30 + a)) / 12) % 3 == 0 ? pale : h,
        };
        // The cut face stays at 0,0 and the far end comes nearer. That is why the cutting code
        // sets the shortened rest back by one slice and then slides it up to the knife.
        SKPoint back = new(0, -length * (1 - cut));
        using (var shade = Block(26, back.Y / 2 + 30, 2.3f * r, r - back.Y, r)) Fill(c, shade, Pal.Wood.Shadow.A(.5f), 50);
        // Drawn before the body, which covers their roots. The upright leaf is last and lies over
        // the other two.
        if (v is not (Vegetable.Cucumber or Vegetable.Onion or Vegetable.Egg or Vegetable.Kiwi or Vegetable.Melon))
            foreach (int d in new[] { -34, 34, 0 })
            {
                c.Save();
                c.Translate(back.X, back.Y + 16);
                c.RotateDegrees(d);
                using var leaf = Svg("M0 0 C-40 -30 -34 -110 0 -130 C34 -110 40 -30 0 0 Z");
                Toy(c, leaf, Pal.Fern, 6, 0, false);
                c.Restore();
            }
        Rolls.Draw(c, new(0, 0), back, t => r * Girth(v, At(t)), Skin);
        // Fits the face to the front of the body: a half-cut cucumber with r = 200 gives 200 *
        // .935 / 100 = 1.87. The scale is not undone, so whatever is drawn next on this canvas is
        // scaled too.
        c.Scale(r * Girth(v, cut) / 100);
        VegFace(c, v);
    }

    /// <summary>
    /// Girth is not applied here; the caller multiplies it into r and thick. Mind the order:
    /// Rolls.Slice takes thick before flat and turn before lean, and swapped floats would still
    /// compile.
    /// </summary>
    public static void VegSlice(SKCanvas c, Vegetable v, float x, float y, float r, float flat, float thick, float lean = 0, float turn = 0) =>
        Rolls.Slice(c, x, y, r, VegRind(v), q => VegFace(q, v), thick, flat, turn, lean);

    /// <summary>Broad kitchen knife, edge down; 0,0 = middle of the edge.</summary>
    public static void VegKnife(SKCanvas c, float x, float y, float turn)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        using var blade = Svg("M-430 -150 C-440 -60 -400 -6 -300 0 L270 0 Q292 0 292 -22 V-196 Q292 -218 270 -218 L-240 -218 C-330 -218 -420 -200 -430 -150 Z");
        using var bolster = Block(306, -128, 50, 196, 20);
        using var grip = Svg("M326 -206 H560 Q606 -206 606 -160 V-110 Q606 -64 560 -68 L326 -80 Z");
        // Blade and grip throw one common shadow; two translucent ones would darken wherever they
        // overlapped.
        using var a = blade.Op(grip, SKPathOp.Union)!;
        Shadow(c, a, 54, 34, Pal.Ink.Shadow.A(.5f));
        Toy(c, blade, Pal.Steel, 9, 0, false);
        c.Save();
        // The gleams and the bright edge reach beyond the blade and are trimmed by this clip. It
        // must be lifted before the grip is drawn, which lies outside it.
        c.ClipPath(blade, SKClipOperation.Intersect, true);
        using (var edge = Svg("M-460 -20 Q-360 -46 -280 -46 H320 V40 H-460 Z")) Fill(c, edge, SKColors.White.A(.8f));
        foreach (var (k, w) in new[] { (-250, 90), (-120, 30), (120, 60) })
        {
            using var s = Poly(2, (k, 20), (k + w, 20), (k + w + 110, -240), (k + 110, -240));
            Fill(c, s, SKColors.White.A(.6f));
        }
        using (var dot = Circle(-330, -158, 17)) Well(c, dot, Pal.Steel.Lip, 5);
        c.Restore();
        Toy(c, grip, Pal.Cherry, 15, 0, false);
        // Comes last of the three, as it spans 281 to 331 and hides the gap between the blade's
        // end at 292 and the grip's start at 326.
        Toy(c, bolster, Pal.Honey, 12, 0, false);
        foreach (int k in new[] { 400, 480, 560 })
        {
            using var r = Circle(k, -138, 13);
            Toy(c, r, Pal.Steel, 3, 0, false);
        }
        c.Restore();
    }

    /// <summary>A fork that points down; 0,0 = its tips.</summary>
    public static void Fork(SKCanvas c)
    {
        // The pieces overlap, the tines running 16 into the plate, so that joined they have a
        // single outline. The grip then covers the top 30 of the neck.
        using var head = Joined(Block(-45, -60, 20, 120, 10), Block(-15, -60, 20, 120, 10), Block(15, -60, 20, 120, 10),
            Block(45, -60, 20, 120, 10), Block(0, -136, 110, 64, 32), Block(0, -220, 34, 160, 17));
        using var grip = Block(0, -390, 56, 240, 28);
        Toy(c, head, Pal.Steel, 8);
        Toy(c, grip, Pal.Cherry, 12);
    }

    /// <summary>One stroke of the knife, one more slice.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .27f, () =>
    {
        // Painted from back to front, the knife over everything. The rest sits in a frame of its
        // own because it leaves its canvas scaled, and the slices are placed in the card's
        // measure.
        Frames.Small(c, -40, 10, 1, () => VegRest(c, Vegetable.Cucumber, 540, 180, 0), -57);
        VegSlice(c, Vegetable.Cucumber, 80, 130, 186, .95f, 56, 12, 12);
        VegSlice(c, Vegetable.Carrot, 400, 210, 110, .8f, 34, -8, 12);
        Frames.Small(c, 120, -60, .8f, () => VegKnife(c, 0, 0, -20));
    });
}
