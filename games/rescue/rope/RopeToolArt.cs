/*
 * Draws the tools and traps of the arena as pictures, each around its own 0,0. Those with one
 * fixed look are fields; those that vary by size, direction or mood are methods, which put that
 * value into the picture's name, sizes rounded to two decimals. Within a picture the order of the
 * calls is the order of the layers: a dark outline usually goes first, then the shape over it, and
 * later parts hide the ends of earlier ones. Whoever enlarges a shape must check that it still
 * fits the bounds given beside the name.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Tools and traps, each with an outline of its own.</summary>
static partial class RopeArt
{
    // ------------------------------------------------------------------ what hurts

    public static readonly Picture Saw = new("rope saw", Box(0, 0, 250, 250), c =>
    {
        const float r = 104;
        using var teeth = Build(b =>
        {
            for (int i = 0; i < 14; i++)
            {
                // Fourteen teeth share the circle, about 25.71 degrees each. The tip sits at 16,
                // past the middle of its tooth, so all teeth lean one way, and the end at 25.7 all
                // but meets the start of the next.
                float a = i * 360f / 14;
                // Tips reach 1.06 of the radius, about 110, and with half the outline 115, which
                // stays within the 125 of the box.
                var (p, q, s) = (At(0, 0, r * .78f, a), At(0, 0, r * 1.06f, a + 16), At(0, 0, r * .78f, a + 25.7f));
                if (i == 0) b.MoveTo(p.X, p.Y); else b.LineTo(p.X, p.Y);
                b.LineTo(q.X, q.Y);
                b.LineTo(s.X, s.Y);
            }
            b.Close();
        });
        Line(c, teeth, Pal.Ink.Shadow, 9);
        Toy(c, teeth, Pal.Steel, 7, 0, false);
        using var disc = Circle(0, 0, r * .6f);
        Brushed(c, disc, 0, 0);
        using var hub = Circle(0, 0, r * .24f);
        Toy(c, hub, Pal.Cherry, 5, 0, false);
    });

    public static readonly Picture SawWind = new("rope saw wind", Box(0, 0, 290, 290), c =>
    {
        // Two arcs of 50 degrees, 180 degrees apart, so they lie opposite each other around the
        // blade.
        foreach (int k in new[] { 200, 20 }) { using var a = Build(b => b.AddArc(Box(0, 0, 260, 260), k, 50)); Line(c, a, SKColors.White.A(.55f), 9); }
    });

    public static Picture Spikes(float width) => new(Invariant($"rope spikes {width:0.##}"), new(-width * U / 2 - 4, -90, width * U / 2 + 4, 30), c =>
    {
        // Rounds down, so a spike is never narrower than planned unless the minimum of two
        // applies. A scaled width of 200 gives 4 spikes with a step of 50, at -75, -25, 25 and 75;
        // one of 60 still gives 2.
        int n = Math.Max(2, (int)(width * U / 46));
        float step = width * U / n;
        for (int i = 0; i < n; i++)
        {
            float x = -width * U / 2 + (i + .5f) * step;
            using var spike = Poly(5, (x - step * .46f, 0), (x + step * .46f, 0), (x, -78));
            Line(c, spike, Pal.Ink.Shadow, 6);
            Toy(c, spike, Pal.Steel, 4, 0, false);
        }
        // Comes after the spikes and hides their lower edges.
        using var foot = Block(0, 6, width * U, 26, 12);
        Toy(c, foot, Pal.Cherry, 7, 0, false);
    });

    public static Picture Ball(Mood mood) => new($"rope ball {mood}", Box(0, 0, 230, 230), c =>
    {
        c.Scale(.92f);
        // The extra 18 degrees turn a gap to the top, where the eye for the chain sits. The feet
        // of the spikes, at 62, vanish under the ball of 74 that follows.
        for (int i = 0; i < 10; i++) { using var spike = Turned(Poly(5, (-17, -62), (17, -62), (0, -108)), i * 36 + 18, 0, 0); Toy(c, spike, Pal.Steel, 4, 0, false); }
        // Needs the Kit in front: inside this class the plain name means the Ball above, which
        // takes a mood.
        Kit.Ball(c, 0, 0, 74, Pal.Grape, false);
        Face(c, 0, 8, 62, mood);
        using var eye = Tube(Circle(0, -82, 14), 10);
        Toy(c, eye, Pal.Steel, 4, 0, false);
    });

    /// <summary>
    /// The bounds sit 10 higher than the middle, because the cap and the eye reach up to about -111
    /// while the body ends at 86.
    /// </summary>
    public static readonly Picture Bomb = new("rope bomb", Box(0, -10, 190, 230), c =>
    {
        Kit.Ball(c, 0, 8, 78, Pal.Ink, false);
        using var cap = Block(0, -72, 46, 28, 9);
        Toy(c, cap, Pal.Steel, 5, 0, false);
        using var star = StarPath(0, 14, 34);
        Toy(c, star, Pal.Tangerine, 5, 0, false);
        using var eye = Tube(Circle(0, -94, 12), 9);
        Toy(c, eye, Pal.Steel, 4, 0, false);
    });

    public static readonly Picture Bullet = new("rope bullet", Box(0, 0, 100, 100), c =>
    {
        using var rim = Circle(0, 0, 44);
        // The ball covers the inner part of this line, so only a thin glow is left around it.
        Line(c, rim, Pal.Tangerine.Light.A(.8f), 6);
        Kit.Ball(c, 0, 0, 42, Pal.Ink, false);
    });

    public static Picture Cannon(int way) => new($"rope cannon {way}", Box(0, 0, 260, 190), c =>
    {
        // The barrel is drawn facing right; 1 leaves it so and -1 mirrors it, wheel and all. Any
        // other number would stretch or flatten it.
        c.Scale(way, 1);
        using var barrel = Svg("M-70 -44 L70 -34 L70 34 L-70 44 Q-112 0 -70 -44 Z");
        Toy(c, barrel, Pal.Tangerine, 10);
        using var mouth = Block(78, 0, 34, 92, 14);
        Toy(c, mouth, Pal.Honey, 8, 0, false);
        using var wheel = Circle(-24, 50, 36);
        Line(c, wheel, Pal.Ink.Shadow, 6);
        Toy(c, wheel, Pal.Wood, 7, 0, false);
        using var hub = Circle(-24, 50, 12);
        Toy(c, hub, Pal.Steel, 3, 0, false);
    });

    /// <summary>A dotted beam of light shows where it looks.</summary>
    public static Picture Beam(float length) => new(Invariant($"rope beam {length:0.##}"), Box(0, 0, length * U, 20), c =>
    {
        // Dots stand 34 apart, the first 12 in from the left end. A scaled length of 200 gives
        // six, from -88 to 82; one of 12 or less gives none.
        for (float x = -length * U / 2 + 12; x < length * U / 2; x += 34) { using var dot = Block(x, 0, 18, 8, 4); Fill(c, dot, Pal.Cherry.Light.A(.75f)); }
    }) { Margin = 4 };

    // ------------------------------------------------------------------ tools

    public static readonly Picture Balloon = new("rope balloon", new(-100, -130, 100, 130), c =>
    {
        // Goes first, since its upper corner at 84 has to disappear behind the skin, which ends at
        // 90.
        using var knot = Poly(4, (0, 84), (-16, 106), (16, 106));
        Toy(c, knot, Pal.Sky, 4, 0, false);
        using var skin = Svg("M0 90 C-50 70 -88 20 -88 -28 A88 88 0 0 1 88 -28 C88 20 50 70 0 90 Z");
        Toy(c, skin, Pal.Sky, 9, 0, false);
        using var shine = Turned(Oval(-40, -56, 17, 26), 30, -40, -56);
        Fill(c, shine, SKColors.White.A(.75f));
        Face(c, 0, -6, 54, Mood.Happy);
    });

    /// <summary>0,0 is its joint.</summary>
    public static readonly Picture Lever = new("rope lever", new(-50, -210, 50, 30), c =>
    {
        using var arm = Tube(Svg("M0 0 V-144"), 20);
        Line(c, arm, Pal.Ink.Shadow, 6);
        Toy(c, arm, Pal.Steel, 5, 0, false);
        // The knob spans -192 to -128 and so covers the end of the arm at -144.
        Kit.Ball(c, 0, -160, 32, Pal.Cherry, false);
    });
    /// <summary>Holds the lever to the beam; 0,0 is its joint.</summary>
    public static Picture LeverRod(float length) => new(Invariant($"rope lever rod {length:0.##}"), new(-40, -length * U - 10, 40, 40), c =>
    {
        using var rod = Block(0, -length * U / 2, 16, length * U, 8);
        Line(c, rod, Pal.Ink.Shadow, 5);
        Toy(c, rod, dark, 4, 0, false);
        // Lies over the lower end of the rod, which stops right at 0.
        using var joint = Circle(0, 0, 26);
        Line(c, joint, Pal.Ink.Shadow, 5);
        Toy(c, joint, Pal.Honey, 6, 0, false);
    });

    public static readonly Picture Cage = new("rope cage", new(-150, -390, 150, 20), c =>
    {
        using var hoop = Tube(Svg("M-118 -250 A118 110 0 0 1 118 -250"), 18);
        Toy(c, hoop, Pal.Honey, 6, 0, false);
        // Bars stand at -112, -56, 0, 56 and 112. The square shortens the outer ones to follow the
        // hoop: they end at -350 in the middle, then at -326 and -254.
        for (int i = -2; i <= 2; i++) { using var bar = Tube(Svg(Invariant($"M{i * 56} 0 V{-350 + i * i * 24}")), 15); Line(c, bar, Pal.Ink.Shadow, 4); Toy(c, bar, Pal.Honey, 4, 0, false); }
        // The rings come last, to cover the feet of the bars and the ends of the hoop.
        foreach (float y in new[] { -250f, -8 }) { using var ring = Block(0, y, 262, 24, 12); Toy(c, ring, Pal.Honey, 6, 0, false); }
    });

    public static readonly Picture Bonds = new("rope bonds", new(-80, -200, 80, -40), c =>
    {
        for (int i = 0; i < 3; i++)
        {
            float y = -146 + i * 27;
            // A quadratic curve reaches only half way to its control point, so a turn sags by 12,
            // not 24.
            using var turn = Tube(Svg(Invariant($"M-50 {y} Q0 {y + 24} 50 {y}")), 15);
            Line(c, turn, Pal.Wood.Shadow, 5);
            Toy(c, turn, Pal.Wood, 4, 0, false);
        }
    });

    /// <summary>A loop that waits for whoever flies through it.</summary>
    public static readonly Picture Snare = new("rope snare", Box(0, 0, 180, 180), c =>
    {
        using var glow = Circle(0, 0, 64);
        Line(c, glow, Pal.Honey.Light.A(.45f), 34);
        // An even number of links lets the two kinds alternate all the way round; with an odd one,
        // two alike would meet where the ring closes.
        for (int i = 0; i < 14; i++) { var (x, y) = At(0, 0, 62, i * 360f / 14); Link(c, x, y, i * 360f / 14, i % 2 == 0); }
    });

    public static readonly Picture Station = new("rope station", new(-140, -70, 140, 60), c =>
    {
        using var foot = Block(0, 16, 240, 50, 24);
        Toy(c, foot, dark, 12);
        using var plate = Block(0, -10, 200, 26, 13);
        Toy(c, plate, Pal.Honey, 7, 0, false);
        using var bolt = Poly(3, (10, -66), (-22, -24), (-2, -24), (-10, 10), (24, -34), (4, -34));
        // The tip at -66 and half of this outline reach -70, the upper bound of the picture, so
        // there is no room for a taller bolt.
        Line(c, bolt, Pal.Ink.Shadow, 8);
        Toy(c, bolt, Pal.Honey, 4, 0, false);
    });

    /// <summary>The light in which a robot sees everybody; it comes from below.</summary>
    public static Picture Eye(float w, float h) => new(Invariant($"rope eye {w:0.##} {h:0.##}"), Box(0, 0, w * U + 40, h * U + 40), c =>
    {
        float x = w * U / 2, y = h * U / 2;
        // Half as wide below as above. The control point lies 34 above the box's inner height, but
        // the curve gets only to about 3 below it.
        using var field = Svg(Invariant($"M{-x * .5f} {y} L{-x} {-y + 40} Q0 {-y - 34} {x} {-y + 40} L{x * .5f} {y} Z"));
        Grade(c, field, Pal.Cherry.Light.A(.12f), Pal.Cherry.Body.A(.5f));
        Line(c, field, Pal.Cherry.Light.A(.65f), 6);
        for (int i = 1; i < 4; i++)
        {
            // Follows the slanting sides, less 16 so that a ring ends before the edge. With a half
            // width of 200 the middle ring, at t = .5, reaches 150 - 16 = 134 to each side.
            float t = i / 4f, half = x * (.5f + .5f * t) - 16;
            using var ring = Svg(Invariant($"M{-half} {y - 2 * y * t} Q0 {y - 2 * y * t - 26} {half} {y - 2 * y * t}"));
            Line(c, ring, SKColors.White.A(.3f), 6);
        }
    });

    /// <summary>A robot's head: one wide eye behind glass.</summary>
    public static Picture RobotHead(Feel feel) => new($"rope robot {feel}", new(-66, -92, 66, 60), c =>
    {
        // Takes over the path and disposes it, so each call must hand in a fresh one and not use
        // it afterwards.
        void Part(SKPath p, Hue h, float lip) { using (p) { Line(c, p, h.Shadow.A(.6f), 4); Toy(c, p, h, lip, 0, false); } }
        // These two moods darken the lamp and put a flat line in place of the glowing eye; all
        // others share the lit look.
        bool off = feel is Feel.Sleepy or Feel.Dizzy;
        Part(Block(0, -62, 8, 28, 4), Pal.Steel, 2);
        Part(Circle(0, -76, 10), off ? Pal.Ink : Pal.Cherry, 3);
        foreach (int k in new[] { -1, 1 }) Part(Block(k * 56, 2, 16, 34, 7), Pal.Tangerine, 3);
        // Covers the inner 6 of both side pieces, so they seem to grow out of the head.
        Part(Block(0, 0, 108, 92, 36), Pal.Steel, 6);
        using (var glass = Block(0, -6, 86, 40, 20)) Well(c, glass, Pal.Ink.Lip, 4);
        if (off) { using var line = Svg("M-22 -5 H22"); Line(c, line, Pal.Steel.Lip, 6); }
        else
        {
            using var glow = Oval(0, -6, 26, 15);
            Fill(c, glow, Pal.Cherry.Light, 7);
            using var eye = Oval(0, -6, 20, 12);
            Fill(c, eye, Pal.Cherry.Body);
            using var shine = Circle(-7, -10, 4.5f);
            Fill(c, shine, SKColors.White);
        }
        for (int i = -1; i <= 1; i++) { using var slit = Block(i * 14, 29, 7, 14, 3.5f); Fill(c, slit, Pal.Steel.Shadow); }
    }) { Margin = 4 };

    public static Picture Barrier(float height) => new(Invariant($"rope barrier {height:0.##}"), Box(0, 0, 70, height * U), c =>
    {
        // Fits whole slats into the height, at least two. A scaled height of 300 gives 4 with a
        // step of 75, each 71 high, with a gap of 4 between them.
        int n = Math.Max(2, (int)(height * U / 62));
        float step = height * U / n;
        for (int i = 0; i < n; i++) { using var slat = Block(0, -height * U / 2 + (i + .5f) * step, 62, step - 4, 14); Toy(c, slat, i % 2 == 0 ? Pal.Honey : Pal.Ink, 7, 0, false); }
    });

    public static readonly Picture RedEdge = new("rope red edge", new(0, 0, 1080, 1920), c =>
    {
        using var edge = Round(new(58, 208, 1022, 1658), 42);
        // Keeps only the inner half of each line below, so nothing is painted outside the rounded
        // frame.
        c.ClipPath(edge, SKClipOperation.Intersect, true);
        // Nine lines over the same edge reach 10 to 90 inwards. At the rim all nine add up to
        // about .71 opacity, at the innermost only one of .13 is left, which makes a soft fade.
        for (int i = 1; i <= 9; i++) Line(c, edge, Pal.Cherry.Body.A(.13f), 20 * i);
    }) { Shrink = 4 };
}
