/*
 * Paints everything seen in a table tennis match with vector paths, partly straight onto a canvas
 * (Hall, Card) and partly as named pictures whose painter is handed over as a lambda. Hall lets a
 * Place paint its ground, then lays the table over it; net, bats, faces, hats, ball and shadows
 * are separate pictures drawn around their own 0,0, so they can be placed and moved freely. Bat
 * parts are all given as shares of the radius r, so one set of shapes serves both sizes. Scattered
 * details come from fixed seeds and look the same at each painting.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.PingPong;

/// <summary>Pictures of hall, table, bats and ball, in stage units.</summary>
static class PingPongArt
{
    /// <summary>
    /// Halfway between Top and Bottom: (316 + 1716) / 2 = 1016. It is written out by hand, so it
    /// must be changed along with them.
    /// </summary>
    public const float Middle = 1016;
    public const float Mine = 164, Theirs = 132, BallRadius = 62, FlashRadius = 104;
    const float Left = 124, Right = 956, Top = 316, Bottom = 1716, BoardWidth = 110;
    /// <summary>
    /// The ball's colours: a white body, with orange lip and shadow that set it off from the white
    /// lines.
    /// </summary>
    static readonly Hue white = Pal.Cream with { Light = SKColors.White, Body = SKColors.White, Lip = Pal.Tangerine.Light, Shadow = Pal.Tangerine.Lip };

    /// <summary>
    /// Ground has to cover the whole canvas, as Hall clears nothing itself. Floor should be the hue
    /// that Ground paints with, because the table's shadow takes its colour from it.
    /// </summary>
    public readonly record struct Place(Hue Table, Hue Floor, Action<SKCanvas> Ground);

    /// <summary>Each match of a visit is played elsewhere: in the gym, in the garden, in the great hall, on the beach.</summary>
    public static readonly Place[] Places =
    [
        new(Pal.Blueberry, Pal.Wood, c => Boards(c, Pal.Wood, Pal.Honey.Light)),
        new(Pal.Grape, Pal.Pear, Lawn),
        new(Pal.Fern, Pal.Blueberry, c => Boards(c, Pal.Blueberry, Pal.Grape.Light)),
        new(Pal.Lagoon, Pal.Honey, Sand),
    ];

    static void Boards(SKCanvas c, Hue wood, SKColor light)
    {
        // The fixed seed gives the same floor each time. An added or moved draw from it shifts all
        // the boards that follow.
        var random = new Random(3);
        c.Clear(wood.Body);
        // Nine columns of 110 from x = 58 end at 1048. Each starts up to 299 above 190, so that
        // the joints of neighbours don't line up.
        for (int i = 0; i < 9; i++)
            for (float y = 190 - random.Next(300); y < 1870;)
            {
                float h = 360 + random.Next(260), x = 58 + i * BoardWidth;
                // Three units are left free at the right and below; the cleared body colour shows
                // there as the joint.
                using var board = Round(new(x, y, x + BoardWidth - 3, y + h - 3), 5);
                var tone = Pal.Mix(Pal.Mix(wood.Light, light, .35f), wood.Body, .12f + random.NextSingle() * .3f);
                Grade(c, board, tone, Pal.Mix(tone, wood.Body, .12f));
                for (int k = 0; k < 3; k++)
                {
                    // The grain starts 16 below the board's top and ends 18 above the next board,
                    // bent sideways by at most 7. Invariant formatting matters: a decimal comma
                    // would spoil the path data.
                    using var grain = Svg(FormattableString.Invariant($"M{x + 22 + k * 30} {y + 16} q{random.Next(14) - 7} {h / 2} 0 {h - 34}"));
                    Line(c, grain, wood.Lip.A(.13f), 4);
                }
                y += h;
            }
    }

    /// <summary>Mown in stripes, with daisies in the corners that nobody treads on.</summary>
    static void Lawn(SKCanvas c)
    {
        c.Clear(Pal.Mix(Pal.Pear.Light, Pal.Pear.Body, .6f));
        for (int i = 0; i < 9; i++)
        {
            // Stripes 100 high at steps of 200 leave equally wide bands of the paler ground
            // between them.
            using var stripe = Block(540, 280 + i * 200, 1080, 100, 1);
            Fill(c, stripe, Pal.Pear.Body);
        }
        Strew(c, 46, (x, y, i) =>
        {
            // Five petals, 72 degrees apart and 8 from the middle; i * 20 turns each daisy a
            // little further than the last.
            for (int k = 0; k < 5; k++)
            {
                var p = At(x, y, 8, k * 72 + i * 20);
                using var petal = Circle(p.X, p.Y, 6);
                Fill(c, petal, i % 3 == 0 ? Pal.Guava.Light : SKColors.White);
            }
            // Painted last, to cover the inner ends of the petals, which reach to 2 from the
            // middle.
            using var heart = Circle(x, y, 5);
            Fill(c, heart, Pal.Honey.Body);
        });
    }

    /// <summary>Pale, with ripples, pebbles and starfish.</summary>
    static void Sand(SKCanvas c)
    {
        var sand = Pal.Mix(Pal.Honey.Light, Pal.Cream.Body, .45f);
        c.Clear(sand);
        for (float y = 210; y < 1860; y += 44)
        {
            // Each t mirrors the bend before it, so crest and trough take turns. Eight arcs of 125
            // run from x = 40 to 1040.
            using var ripple = Svg(FormattableString.Invariant($"M40 {y} q62 -22 125 0 t125 0 t125 0 t125 0 t125 0 t125 0 t125 0 t125 0"));
            Line(c, ripple, Pal.Honey.Lip.A(.14f), 7);
        }
        Strew(c, 40, (x, y, i) =>
        {
            // Every fifth thing is a starfish, the others are pebbles; the same test has to choose
            // the painting below.
            using var thing = i % 5 == 0 ? StarPath(x, y, 19) : Oval(x, y, 7 + i % 3 * 2, 6);
            if (i % 5 == 0) Toy(c, thing, Pal.Tangerine, 4, 0, false); else Fill(c, thing, i % 3 == 0 ? SKColors.White : Pal.Wood.Body.A(.6f));
        });
    }

    /// <summary>Small things all round the table.</summary>
    static void Strew(SKCanvas c, int count, Action<float, float, int> one)
    {
        var random = new Random(5);
        for (int i = 0; i < count; i++)
        {
            // Even numbers go to the ends, odd ones to the sides. By i % 4: 0 is above the table,
            // 1 left, 2 below, 3 right.
            bool end = i % 2 == 0;
            // even steps round a circle that never meet again: nothing lies in a heap
            float x = end ? 80 + 920 * (i * .309f % 1) : i % 4 == 1 ? 76 + random.Next(34) : 972 + random.Next(34);
            // At the ends x runs over 80 to 1000: i = 2 gives .618 and x = 649, i = 4 gives .236
            // and x = 297. The ranges keep the middles of things off the table: at most 295 above
            // it, where Top is 316, and at least 1774 below it, where Bottom is 1716.
            one(x, end ? i % 4 == 0 ? 226 + random.Next(70) : 1774 + random.Next(60) : 330 + random.Next(1380), i);
        }
    }

    /// <summary>The ground, and the table on it, without its net.</summary>
    public static void Hall(SKCanvas c, Place place)
    {
        var hue = place.Table;
        // Must come first, since the grounds clear the canvas.
        place.Ground(c);
        using var top = Round(new(Left, Top, Right, Bottom), 26);
        Shadow(c, top, 70, 70, place.Floor.Shadow.A(.75f));
        Toy(c, top, hue with { Light = Pal.Mix(hue.Light, hue.Body, .5f) }, 34, 0, false);
        c.Save();
        // Keeps the widely blurred lamp light on the table; without the clip it would spill over
        // the floor.
        c.ClipPath(top, SKClipOperation.Intersect, true);
        using (var lamp = Oval(540, 900, 300, 500)) Fill(c, lamp, hue.Light.A(.35f), 300);
        c.Restore();
        using var edge = Round(new(Left + 17, Top + 17, Right - 17, Bottom - 17), 14);
        Line(c, edge, SKColors.White, 13);
        using var middle = Svg(FormattableString.Invariant($"M540 {Top + 17} V{Bottom - 17}"));
        Line(c, middle, SKColors.White.A(.85f), 7);
    }

    /// <summary>White tape, mesh below it, a post at each side.</summary>
    public static readonly Picture Net = new("net", new(-520, -90, 520, 130), c =>
    {
        // Half the table, 416, and 34 more, so the net overhangs at both sides and the posts stand
        // at -450 and 450, beside the table.
        const float half = (Right - Left) / 2 + 34;
        using var net = Round(new(-half, -34, half, 30), 8);
        Shadow(c, net, 38, 26, Pal.Ink.Shadow.A(.55f));
        Fill(c, net, Pal.Ink.Lip.A(.42f));
        c.Save();
        c.ClipPath(net, SKClipOperation.Intersect, true);
        // Each step draws a crossing pair of slanted lines. They begin 60 too far left so that the
        // left end is filled as well; the clip cuts off what sticks out.
        for (float x = -half - 60; x < half; x += 19)
        {
            using var mesh = Svg(FormattableString.Invariant($"M{x} 32 l62 -62 M{x + 62} 32 l-62 -62"));
            Line(c, mesh, SKColors.White.A(.5f), 4);
        }
        c.Restore();
        // Comes after the mesh and outside its clip, as it reaches 12 above the net's upper edge.
        using var tape = Round(new(-half, -46, half, -20), 12);
        Toy(c, tape, Pal.Cream with { Body = SKColors.White, Lip = Pal.Steel.Body }, 7, 0, false);
        foreach (float x in new[] { -half, half })
        {
            using var post = Block(x, -10, 44, 100, 20);
            Toy(c, post, Pal.Tangerine, 11);
            using var cap = Circle(x, -32, 11);
            Fill(c, cap, Pal.Tangerine.Light);
        }
    });

    // ------------------------------------------------------------------ bats

    static SKPath Rubber(float r) => Svg(FormattableString.Invariant($"M{-r * .36f} {r * .93f} A{r} {r} 0 1 1 {r * .36f} {r * .93f} Z"));

    /// <summary>
    /// The neck narrows from the rubber into the handle and overlaps both, so no gap shows. The
    /// handle ends at 1.95 r, just inside the 2.05 r that BatLook's box leaves on each side. The
    /// caller disposes of the joined path.
    /// </summary>
    static SKPath Grip(float r)
    {
        using var grip = Block(0, r * 1.42f, r * .44f, r * 1.06f, r * .16f);
        using var neck = Poly(r * .1f, (-r * .46f, r * .86f), (r * .46f, r * .86f), (r * .2f, r * 1.3f), (-r * .2f, r * 1.3f));
        return Joined(grip, neck);
    }

    /// <summary>
    /// The wood is the rubber's outline made thick; joined with the rubber it gives a slightly
    /// larger disc, whose rim stays visible around the rubber.
    /// </summary>
    static SKPath Blade(float r)
    {
        using var rubber = Rubber(r);
        using var wood = Tube(rubber, r * .12f);
        return Joined(wood, rubber);
    }

    /// <summary>From above: the middle of the rubber lies at 0,0. The light stays above when the bat turns.</summary>
    static void Bat(SKCanvas c, float r, float turn, Hue hue)
    {
        using SKPath rubber = Rubber(r), blade = Blade(r), grip = Grip(r);
        using SKPath r1 = Turned(rubber, turn, 0, 0), b1 = Turned(blade, turn, 0, 0), g1 = Turned(grip, turn, 0, 0);
        // From the bottom up: handle, wood, rubber. The paths were turned beforehand, not the
        // canvas, so that Toy still shades them from above.
        Toy(c, g1, Pal.Wood, 13, 0, false);
        Toy(c, b1, Pal.Wood with { Body = Pal.Wood.Light, Light = SKColors.White }, 13, 0, false);
        Toy(c, r1, hue, 5, 0, false);
        c.Save();
        c.RotateDegrees(turn);
        // Flat bands have no shading, so here turning the canvas will do. They are a little wider
        // than the handle, .46 r against .44 r.
        foreach (float k in new[] { 1.28f, 1.46f, 1.64f })
        {
            using var band = Block(0, r * k, r * .46f, r * .07f, r * .03f);
            Fill(c, band, hue.Body);
        }
        c.Restore();
        // Drawn after Restore, hence unturned: a long gleam at the upper left and a short one near
        // the top.
        foreach (var (from, sweep) in new[] { (200, 52), (264, 4) })
        {
            using var light = Build(b => b.AddArc(Box(0, 0, r * 1.56f, r * 1.56f), from, sweep));
            Line(c, light, SKColors.White.A(.7f), r * .1f);
        }
    }

    /// <summary>Bats lean by small steps; nobody sees two degrees while they move.</summary>
    static Turning BatLook(string name, float r, Hue hue) => new($"bat {name}", Box(0, 0, r * 4.1f, r * 4.1f), (c, turn) => Bat(c, r, turn, hue), step: 2);
    public static readonly Turning MyBat = BatLook("red", Mine, Pal.Cherry), TheirBat = BatLook("blue", Theirs, Pal.Sky);

    /// <summary>
    /// Painted with the handle down, unturned. The box of 5 r leaves room beyond the handle's end
    /// for the soft edge.
    /// </summary>
    public static Picture BatShadow(float r) => new($"bat shadow {r}", Box(0, 0, r * 5, r * 5), c =>
    {
        using SKPath blade = Blade(r), grip = Grip(r), all = Joined(blade, grip);
        Fill(c, all, Pal.Ink.Shadow.A(.5f), 38);
    }) { Shrink = 4 };
    public static readonly Picture MyShadow = BatShadow(Mine), TheirShadow = BatShadow(Theirs);

    /// <summary>Half the width of a face, by that of its bat.</summary>
    const float FaceShare = .66f;
    /// <summary>
    /// Radius, mood and blink all change the drawing, so all three are in the name.
    /// </summary>
    public static Picture Face(float r, Mood mood, bool blink) => new($"bat face {r} {mood} {blink}", Box(0, 0, r * 1.6f, r * 1.4f), c => Kit.Face(c, 0, 0, r * FaceShare, mood, blink: blink));

    /// <summary>What the bot puts on when it has lost: a headband, then dark glasses as well, then its crown.</summary>
    public static Picture? Hat(int lost) => lost == 0 ? null : new($"ping hat {Math.Min(lost, 3)}", Box(0, -Theirs * .6f, Theirs * 2.6f, Theirs * 2), c =>
    {
        // From three losses on the crown stands alone, and the name stops counting there too. One
        // and two losses both get the headband; the glasses are a picture of their own.
        if (lost >= 3) { Signs.Crown(c, 0, -Theirs * .68f, 44); return; }
        using var rim = Circle(0, 0, Theirs);
        using (var ends = Tube(Svg("M112 -62 Q146 -74 158 -46 M112 -56 Q142 -48 140 -20"), 17)) Toy(c, ends, Pal.Cherry, 5, 0, false);
        c.Save();
        // The band is drawn from -140 to 140, wider than the bat's 132, and cut off at its rim.
        // The loose ends hang outside and are therefore painted before the clip.
        c.ClipPath(rim, SKClipOperation.Intersect, true);
        using (var band = Tube(Svg("M-140 -50 Q0 -84 140 -50"), 30)) Toy(c, band, Pal.Cherry, 6, 0, false);
        c.Restore();
    });
    public static readonly Picture Glasses = new("ping glasses", Box(0, 0, Theirs * 1.5f, Theirs * .8f), c =>
    {
        const float s = Theirs * FaceShare;
        // The bridge runs behind both lenses and shows only in the gap of about 17 between them.
        using (var bridge = Svg("M-62 -16 H62")) Line(c, bridge, Pal.Ink.Shadow, 9);
        foreach (int d in new[] { -1, 1 })
        {
            using var lens = Block(d * s * .42f, -s * .08f, 56, 44, 19);
            Toy(c, lens, Pal.Ink, 4, 0, false);
            using var light = Svg(FormattableString.Invariant($"M{d * s * .42f - 15} {-s * .08f + 5} l13 -16"));
            Line(c, light, SKColors.White.A(.75f), 6);
        }
    });

    /// <summary>How long the rally is, on the tape of the net.</summary>
    public static Picture Count(int hits) => new($"ping rally {hits}", Box(0, 0, 190, 150), c =>
    {
        using var plate = Block(0, 0, 132, 92, 44);
        // The plate changes colour at the tenth hit: 9 is still honey, 10 is cherry.
        Toy(c, plate, hits < 10 ? Pal.Honey : Pal.Cherry, 10);
        Title(c, $"{hits}", 0, -3, 62, SKColors.White, SKColors.White, Deep(hits < 10 ? Pal.Honey : Pal.Cherry));
    });

    // ------------------------------------------------------------------ ball

    public static readonly Picture BallLook = new("ping ball", Box(0, 0, 150, 150), c => Ball(c, 0, 0, BallRadius, white, false));
    /// <summary>
    /// Smaller than the ball and blurred, and apart from it, so that the two can be drawn at
    /// different places.
    /// </summary>
    public static readonly Picture BallShadow = new("ping ball shadow", Box(0, 0, 220, 200), c =>
    {
        using var shadow = Oval(0, 0, 52, 44);
        Fill(c, shadow, Pal.Blueberry.Shadow.A(.7f), 22);
    }) { Shrink = 2 };
    public static readonly Picture Flash = new("ping flash", Box(0, 0, 330, 330), c => Flourish.Flash(c, 0, 0, FlashRadius, Pal.Honey.Body, 9, 10));

    /// <summary>The score is painted on the table.</summary>
    public static Picture Number(int n) => new($"painted {n}", Box(0, 0, 420, 460), c => Text(c, $"{n}", 0, 0, 430, SKColors.White, .5f, 0));

    /// <summary>A smash: the ball leaves the bat.</summary>
    public static void Card(SKCanvas c)
    {
        using (var table = Svg("M-190 36 L190 6 L190 140 L-190 140 Z")) Toy(c, table, Pal.Blueberry, 0);
        using (var line = Svg("M-190 66 L190 36")) Line(c, line, SKColors.White, 8);
        Frames.Small(c, 0, 0, .42f, () =>
        {
            using var fly = Svg("M40 -90 L236 -150");
            Flourish.Trail(c, fly, 5.4f, 90, SKColors.White, .8f);
            c.Save();
            c.Translate(-60, -44);
            // Bat paints around 0,0, so the canvas is moved for it. It covers the start of the
            // trail, while flash and ball come later and lie on top; the flash sits just inside
            // the bat's rim, about 140 from its middle.
            Bat(c, 150, -30, Pal.Cherry);
            c.Restore();
            Flourish.Flash(c, 66, -104, 84, Pal.Honey.Body, 9, 10);
            Ball(c, 224, -150, 58, white, false);
        });
    }
}
