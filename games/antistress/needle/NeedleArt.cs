/*
 * Builds the outlines of the candies as paths round 0,0 and paints them, along with the needle,
 * crumbs and the picture on the game's card. NeedleShape turns an item number into an outline;
 * CandyShape measures that outline for tracing and Iced paints it, so what is drawn and what is
 * felt stay the same. NeedleWedge and NeedleCrack both take their points from NeedleBend, which
 * keeps a drawn crack on the edge along which a piece snaps. Nothing here holds state between
 * calls, and a path that is returned is the caller's to dispose.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Antistress.Needle;

/// <summary>What is strewn or drawn on the icing of a freed shape.</summary>
enum Trim { Plain, Dots, Stripes, Sprinkles }

/// <summary>Honeycomb candy: its pieces, cracks and shapes, and the needle.</summary>
static class NeedleArt
{
    /// <summary>Baked honey: gold where it is thin, caramel at its edges.</summary>
    public static readonly Hue NeedleCandy = new("Caramel", Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .45f),
        Pal.Mix(Pal.Honey.Lip, Pal.Tangerine.Body, .45f), Pal.Mix(Pal.Tangerine.Lip, Pal.Tangerine.Shadow, .3f), Pal.Tangerine.Shadow);

    /// <summary>
    /// Head and ears are joined in units of 1, then scaled to r, and only then softened, because
    /// the width given to Soft is in final units. The move to x, y comes last, as the scaling would
    /// otherwise move the cat too.
    /// </summary>
    public static SKPath NeedleCat(float x, float y, float r)
    {
        using var head = Oval(0, .1f, .98f, .78f);
        using var left = Poly(.13f, (-.9f, .1f), (-.82f, -1f), (-.08f, -.5f));
        using var right = Poly(.13f, (.9f, .1f), (.82f, -1f), (.08f, -.5f));
        using var a = head.Op(left, SKPathOp.Union)!;
        using var b = a.Op(right, SKPathOp.Union)!;
        using var big = Scaled(b, r);
        using var soft = Soft(big, r * .6f);
        return Moved(soft, x, y);
    }

    /// <summary>Its notches are closed softly.</summary>
    static SKPath Soft(SKPath shape, float width)
    {
        // The shape first grows by a band round its outline, then loses a band of the same width
        // round the grown outline. Straight edges come back to where they were, but a notch that
        // the growth filled has no outline left in it and stays filled.
        using var around = Tube(shape, width);
        using var fat = shape.Op(around, SKPathOp.Union)!;
        using var rim = Tube(fat, width);
        return fat.Op(rim, SKPathOp.Difference)!;
    }

    /// <summary>What now and then comes in place of the usual shapes: nobody sees who it is until he has been freed.</summary>
    public static readonly string[] Secrets = ["bear", "apple", "bunny", "mushroom", "frog", "strawberry", "fox", "duck", "pig", "owl", "panda"];

    /// <summary>
    /// Catalogue outlines are scaled by r / 50, so r = 272 enlarges them 5.44 times. The softening
    /// width follows r as well, which keeps the form alike at any size.
    /// </summary>
    static SKPath Secret(string name, float r)
    {
        using var outline = Catalogue.Outline(name);
        using var big = Scaled(outline, r / 50);
        return Soft(big, r * .3f);
    }

    /// <param name="i">One of the items, or behind them one of <see cref="Secrets"/>.</param>
    public static SKPath NeedleShape(int i, float r) => i switch
    {
        >= Candy.Kinds => Secret(Secrets[i - Candy.Kinds], r),
        0 => NeedleCat(0, 0, r * .96f),
        1 => HeartPath(0, 2, r * .92f),
        2 => StarPath(0, r * .06f, r * 1.12f, .58f, r * .2f),
        3 => Scaled(Svg("M-.95 .05 C-.6 -.75 .3 -.7 .52 -.08 L1 -.55 C.92 -.2 .92 .3 1 .62 L.52 .16 C.3 .8 -.6 .85 -.95 .05 Z"), r),
        4 => Ngon(0, 0, r, 6, r * .2f),
        _ => Circle(0, 0, r * .8f),
    };

    /// <summary>A wedge of the candy between two cracks; the cracks zigzag, and neighbours share them.</summary>
    public static SKPath NeedleWedge(float x, float y, float far, float from, float to) => Build(b =>
    {
        void Go((float X, float Y) p) => b.LineTo(p.X, p.Y);
        // The border runs from the middle out along one crack, round beyond the rim, and back
        // along the other. The arc lies at 1.2 times the radius so that its straight steps of 10
        // degrees never cut into the disc; callers get the round rim by intersecting with a
        // circle. It needs from < to, which is why the last piece ends at the first crack plus
        // 360.
        b.MoveTo(x, y);
        for (int i = 1; i <= 8; i++) Go(NeedleBend(x, y, far, from, i));
        for (float a = from; a < to; a += 10) Go(At(x, y, far * 1.2f, a));
        for (int i = 8; i > 0; i--) Go(NeedleBend(x, y, far, to, i));
        b.Close();
    });

    /// <summary>
    /// Step 0 is the middle and step 8 the rim, both exactly on the crack's direction. Between them
    /// odd steps swing forward and even ones back, less and less towards the rim: step 1 by about
    /// +4.6 degrees, step 2 by -4.2, step 7 by +2.1. Nothing random enters, so two neighbours that
    /// ask for the same crack get the same points.
    /// </summary>
    public static (float X, float Y) NeedleBend(float x, float y, float far, float deg, int i) => At(x, y, far * i / 8, deg + (i is 0 or 8 ? 0 : (i % 2 * 2 - 1) * 5f * (1 - i / 12f)));

    /// <summary>
    /// An open line from the middle to the rim, through the same eight bends as the side of a
    /// wedge.
    /// </summary>
    public static SKPath NeedleCrack(float x, float y, float far, float deg) => Build(b =>
    {
        b.MoveTo(x, y);
        for (int i = 1; i <= 8; i++)
        {
            var p = NeedleBend(x, y, far, deg, i);
            b.LineTo(p.X, p.Y);
        }
    });

    /// <summary>Candy of any outline: porous edge, gold shine from within, small bubbles under the surface.</summary>
    public static void NeedleBake(SKCanvas c, SKPath p, float x, float y, float r, float lip, int seed)
    {
        var h = NeedleCandy;
        Toy(c, p, h, lip);
        // A fixed seed gives the same pores and bubbles each time the candy is painted. Pores and
        // bubbles draw from one sequence, so an extra draw in the first loop shifts the bubbles as
        // well.
        var rnd = new Random(seed);
        var b = p.Bounds;
        using (var low = Moved(p, 0, lip))
        {
            // Clipping to the lowered copy and then cutting out the shape itself leaves just the
            // strip of lip that shows below the candy, and the pores stay in it.
            c.Save();
            c.ClipPath(low, SKClipOperation.Intersect, true);
            c.ClipPath(p, SKClipOperation.Difference, true);
            // The number of pores grows with the width: a disc 140 wide gets 210. Every third is
            // lighter.
            for (int i = 0; i < b.Width * 1.5f; i++)
            {
                using var hole = Oval(b.Left + rnd.NextSingle() * b.Width, b.Top + rnd.NextSingle() * (b.Height + lip), lip * (.07f + rnd.NextSingle() * .15f), lip * (.07f + rnd.NextSingle() * .13f));
                Fill(c, hole, i % 3 == 0 ? h.Body.A(.8f) : h.Shadow.A(.5f));
            }
            c.Restore();
        }
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        // The glow is centred .42 r below the middle, so the candy is lightest there and darkens
        // towards the upper rim. The clip cuts the filled rectangle down to the outline.
        using (var s = SKShader.CreateRadialGradient(new(x, y + r * .42f), r * 1.5f, [h.Light, Pal.Mix(h.Light, h.Body, .55f), h.Body, Pal.Mix(h.Body, h.Lip, .6f)],
            [0, .36f, .68f, 1], SKShaderTileMode.Clamp)) using (var q = new SKPaint { Shader = s }) c.DrawRect(b, q);
        for (int i = 0; i < 170; i++)
        {
            // The square root spreads the bubbles evenly over the area; without it they would
            // crowd in the middle. They are strewn over the whole disc of radius r, and the clip
            // drops what falls outside the shape.
            var (px, py) = At(x, y, r * MathF.Sqrt(rnd.NextSingle()), rnd.NextSingle() * 360);
            float s = r * (.007f + rnd.NextSingle() * .015f);
            using var d = Circle(px, py, s);
            Fill(c, d, h.Lip.A(.22f));
            using var g = Circle(px, py + s * .4f, s * .7f);
            Fill(c, g, h.Light.A(.55f));
        }
        c.Restore();
        Bevel(c, p, lip * .3f, Pal.Mix(h.Light, SKColors.White, .6f).A(.9f), h.Lip.A(.5f));
    }

    /// <summary>A freed shape: baked edge, coloured icing, and a face, or whoever it is. One that was traced without a slip has a golden rim.</summary>
    public static Picture Iced(int kind, float r, Hue icing, Trim trim, Mood mood, bool golden) => new($"candy iced {kind} {r} {icing.Name} {trim} {mood} {golden}", Box(0, 0, 2.6f * r, 2.6f * r), c =>
    {
        using var shape = NeedleShape(kind, r);
        // The golden rim goes down before the candy, which then covers its inner part and leaves
        // the outer part as a border.
        if (golden)
        {
            using var rim = Tube(shape, r * .26f);
            using var light = Tube(shape, r * .16f);
            Toy(c, rim, Pal.Honey, r * .12f);
            Line(c, light, SKColors.White.A(.85f), r * .03f);
        }
        NeedleBake(c, shape, 0, 0, r, r * .12f, kind);
        // A secret brings its own picture, so it gets the baked edge but no icing, trim or face.
        // Kinds from Candy.Kinds on index Secrets from 0.
        if (kind >= Candy.Kinds) { Catalogue.Draw(c, Secrets[kind - Candy.Kinds], 0, 0, r * .9f); return; }
        // The icing is the shape less a band along its outline, which leaves the baked edge bare.
        using var edge = Tube(shape, r * .22f);
        using var ice = shape.Op(edge, SKPathOp.Difference)!;
        Toy(c, ice, icing, r * .05f);
        c.Save();
        c.ClipPath(ice, SKClipOperation.Intersect, true);
        Decorate(c, r, icing, trim);
        c.Restore();
        // a fish has its face before its tail
        Face(c, kind == 3 ? -.22f * r : 0, r * .07f, r * .44f, mood);
    })
    { Margin = r * .2f };

    /// <summary>All over the icing; grains and dots keep clear of the face.</summary>
    static void Decorate(SKCanvas c, float r, Hue icing, Trim trim)
    {
        if (trim == Trim.Plain) return;
        var pale = Pal.Mix(icing.Light, SKColors.White, .45f);
        // Sprinkles in the colour of the icing would vanish, so that colour is left out: three
        // remain on Sky or Honey, four on the other icings.
        Hue[] sugar = [.. new[] { Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Cream }.Where(h => h != icing)];
        for (int row = -5; row <= 5; row++)
        {
            // Here the row counts sideways: one slanting band for each of the eleven rows, and no
            // grains.
            if (trim == Trim.Stripes)
            {
                using var band = Turned(Block(row * r * .3f, 0, r * .12f, 4 * r, 0), 24, 0, 0);
                Fill(c, band, pale.A(.5f));
                continue;
            }
            for (int i = -5; i <= 5; i++)
            {
                // Odd rows are shifted by half a step, so the grains stand in a staggered grid.
                float x = (i + (row % 2 == 0 ? 0 : .5f)) * r * .27f, y = row * r * .24f;
                // Leaves room for the face. In row 0 the grain at x = .27 r is skipped, the next
                // at .54 r is kept.
                if (MathF.Abs(x) < r * .5f && MathF.Abs(y - r * .07f) < r * .3f) continue;
                using var grain = trim == Trim.Dots ? Circle(x, y, r * .065f) : Turned(Block(x, y, r * .14f, r * .055f, r * .025f), 70 * i + 40 * row, x, y);
                // The 20 keeps the index from going negative: i + 2 * row is at least -15.
                if (trim == Trim.Dots) Fill(c, grain, pale);
                else Toy(c, grain, sugar[(i + 2 * row + 20) % sugar.Length], r * .012f, 0, false);
            }
        }
    }

    /// <summary>White streak along the rim, from an angle over so many degrees.</summary>
    public static void NeedleGloss(SKCanvas c, float x, float y, float r, float from, float over)
    {
        // The arc runs at .9 r, and the round dot sits on the same circle 8 degrees before its
        // start.
        using var g = Build(b => b.AddArc(Box(x, y, r * 1.8f, r * 1.8f), from, over));
        Line(c, g, SKColors.White.A(.7f), r * .045f);
        using var d = At2(x, y, r * .9f, from - 8, r * .024f);
        Fill(c, d, SKColors.White.A(.7f));
    }

    public static void NeedleCrumbs(SKCanvas c, float x, float y, float spread, int n, int seed)
    {
        var rnd = new Random(seed);
        for (int i = 0; i < n; i++)
        {
            // Crumbs keep at least .3 of the spread away from the middle.
            var (px, py) = At(x, y, spread * (.3f + .7f * rnd.NextSingle()), rnd.NextSingle() * 360);
            float s = 7 + rnd.NextSingle() * 13;
            using var p = Ngon(px, py, s, 4 + rnd.Next(2), s * .3f, rnd.NextSingle() * 90);
            Toy(c, p, NeedleCandy, 5);
        }
    }

    /// <summary>The needle, its tip on x, y, leaning to the right.</summary>
    public static void NeedlePin(SKCanvas c, float x, float y, float turn)
    {
        // Moving before turning makes the tip the pivot: the needle is drawn upwards from 0,0, and
        // the tip stays on x, y at any angle.
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        using var shaft = Poly(3, (0, 0), (10, -70), (11, -250), (-11, -250), (-10, -70));
        using var grip = Poly(26, (-24, -232), (24, -232), (40, -330), (34, -520), (-34, -520), (-40, -330));
        // Painted after shaft and grip, the cuff hides where they overlap, between -232 and -250.
        using var cuff = Block(0, -240, 62, 34, 14);
        c.Save();
        c.Translate(46, 10);
        Fill(c, shaft, Pal.Tangerine.Shadow.A(.4f), 14);
        Fill(c, grip, Pal.Tangerine.Shadow.A(.35f), 30);
        c.Restore();
        Line(c, shaft, Pal.Steel.Shadow, 6);
        Toy(c, shaft, Pal.Steel, 3, 0, false);
        using (var l = Svg("M-3 -60 V-226")) Line(c, l, SKColors.White, 6);
        Toy(c, grip, Pal.Lagoon, 8, 0, false);
        Toy(c, cuff, Pal.Honey, 6, 0, false);
        using (var g = Svg("M-18 -340 L-15 -486")) Line(c, g, SKColors.White.A(.7f), 14);
        foreach (float k in new[] { -300f, -274 })
        {
            // Path data needs a plain minus sign and decimal point, whatever the culture of the
            // device.
            using var band = Svg(Invariant($"M-30 {k} Q0 {k + 8} 30 {k}"));
            Line(c, band, Pal.Lagoon.Lip.A(.7f), 7);
        }
        c.Restore();
    }

    public static SKPath At2(float x, float y, float r, float deg, float s)
    {
        var p = At(x, y, r, deg);
        return Circle(p.X, p.Y, s);
    }

    /// <summary>The needle frees the cat from the caramel.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .205f, () =>
    {
        const float r = 430;
        using var disc = Circle(0, 0, r);
        using var cat = NeedleCat(0, 20, 290);
        // The wedge less the cat is cut from the disc, so the cat stays whole and juts into the
        // gap.
        using var gone = NeedleWedge(0, 0, r, -80, -10);
        using var cut = gone.Op(cat, SKPathOp.Difference)!;
        using var left = disc.Op(cut, SKPathOp.Difference)!;
        var dark = Pal.Mix(NeedleCandy.Body, NeedleCandy.Lip, .8f);
        NeedleBake(c, left, 0, 0, r, 46, 3);
        using (var groove = Tube(cat, 40))
        {
            // Without this clip the groove round the cat would also be painted across the gap.
            c.Save();
            c.ClipPath(left, SKClipOperation.Intersect, true);
            Well(c, groove, dark, 10);
            c.Restore();
        }
        foreach (string d in new[] { "M-160 10 Q-112 66 -64 10", "M64 10 Q112 66 160 10", "M-44 90 Q-22 124 0 90 Q22 124 44 90" })
        {
            using var l = Svg(d);
            using var t = Tube(l, 26);
            Well(c, t, dark, 5);
        }
        // The snapped piece is cut from the same wedge, but must first be trimmed to the disc,
        // beyond which the wedge reaches. It is then shifted and turned away from its gap.
        using (var piece = gone.Op(disc, SKPathOp.Intersect)!) using (var rest = piece.Op(cat, SKPathOp.Difference)!)
        {
            c.Save();
            c.Translate(130, -70);
            c.RotateDegrees(10, 300, -300);
            NeedleBake(c, rest, 0, 0, r, 46, 5);
            c.Restore();
        }
        NeedleGloss(c, 0, 0, r, 176, 40);
        Frames.Small(c, 250, -60, 1.3f, () => NeedlePin(c, 0, 0, 60));
    });
}
