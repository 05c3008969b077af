/*
 * Draws eleven balls as vector paths round the origin, with a radius of about 100 and y running
 * downwards. All holds the drawing methods and Hues a colour for each, matched by index, so a
 * change of order in one must be made in the other. A drawing method gives an outline, a hue and a
 * pattern to the brush's Skin, in all but one case by way of Round. Patterns run past the radius,
 * so that they leave no gap at the rim.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The second look: eleven balls from the toy box, from the marble to the beach ball.</summary>
static class BallArt
{
    static readonly Hue White = Pal.Cream with { Name = "WhiteBall", Light = SKColors.White, Body = Pal.Mix(Pal.Cream.Body, SKColors.White, .5f), Lip = Pal.Steel.Lip, Shadow = Pal.Steel.Shadow };
    static readonly Hue Felt = new("Felt", Pal.Honey.Light, Pal.Mix(Pal.Pear.Body, Pal.Honey.Light, .45f), Pal.Pear.Lip, Pal.Pear.Shadow);
    static readonly Hue Night = Pal.Ink with { Name = "Bowl", Light = Pal.Grape.Light, Body = Pal.Mix(Pal.Ink.Body, Pal.Grape.Lip, .35f) };

    /// <summary>
    /// Stays below White, Felt and Night, which would not be set yet if it were read first. An
    /// entry need not be the hue the ball is skinned with: the last is Cherry, while Beach paints
    /// on White.
    /// </summary>
    public static readonly Hue[] Hues = [Pal.Sky, Pal.Tangerine, Pal.Cherry, Pal.Honey, Felt, Pal.Guava, White, Pal.Lagoon, Night, White, Pal.Cherry];
    public static readonly Action<RollingBrush>[] All = [Marble, TableTennis, Bouncy, Juggling, Tennis, Knobbly, Baseball, Handball, Bowling, Football, Beach];

    static void Round(RollingBrush b, Hue hue, Action? pattern = null, float gloss = .88f)
    {
        using var p = Circle(0, 0, 100);
        b.Skin(p, hue, pattern, gloss);
    }

    /// <summary>Where the face will be, the pattern makes way.</summary>
    static void Calm(RollingBrush b, float r, SKColor colour, float blur = 0) { using var p = Circle(0, 13, r); Fill(b.C, p, colour, blur); }

    /// <summary>Clear glass round a twisted ribbon.</summary>
    static void Marble(RollingBrush b) => Round(b, Pal.Sky with { Body = Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .4f) }, () =>
    {
        // Each ribbon crosses the whole ball, so three turns of 60 degrees fill the circle; the
        // alpha lets the lower ones show through where they cross.
        foreach (var (hue, turn) in new[] { (Pal.Cherry, 0f), (Pal.Honey, 60f), (Pal.Blueberry, 120f) })
        {
            using var ribbon = Turned(Svg("M-84 -40 C-30 -66 20 36 88 14 C36 66 -24 -14 -84 -40 Z"), turn, 0, 0);
            Fill(b.C, ribbon, hue.Body.A(.85f));
        }
        // Comes last, to cover the crossing of the ribbons; the blur lets the patch fade into
        // them.
        Calm(b, 62, Pal.Mix(Pal.Sky.Light, SKColors.White, .3f).A(.95f), 18);
    });

    static void TableTennis(RollingBrush b) => Round(b, Pal.Tangerine, () =>
    {
        b.Stripe("M-104 -34 Q0 -82 104 -34", Pal.Tangerine.Lip.A(.45f), 6);
        // The curve above has its crest at y -58, halfway between its ends and its control point,
        // so a star of 15 round -76 just clears it.
        using var star = StarPath(0, -76, 15);
        Fill(b.C, star, Pal.Tangerine.Lip.A(.7f));
    }, .5f);

    static void Bouncy(RollingBrush b) => Round(b, Pal.Cherry, () =>
    {
        using var star = StarPath(0, 8, 104, .6f);
        Fill(b.C, star, Pal.Honey.Body);
        Line(b.C, star, SKColors.White, 6);
    });

    /// <summary>Four sewn leaves in two colours.</summary>
    static void Juggling(RollingBrush b) => Round(b, Pal.Honey, () =>
    {
        foreach (int turn in new[] { 0, 90 })
        {
            // One path holds two opposite leaves that meet in the middle. Only the pair at turn 0
            // is filled; the pair at 90 is just outlined and keeps the honey of the ball, which
            // makes the second colour.
            using var leaf = Turned(Svg("M0 0 C-30 -40 -70 -80 -110 -90 L-110 90 C-70 80 -30 40 0 0 C30 40 70 80 110 90 L110 -90 C70 -80 30 -40 0 0 Z"), turn, 0, 0);
            if (turn == 0) Fill(b.C, leaf, Pal.Grape.Body);
            Line(b.C, leaf, Pal.Grape.Shadow.A(.4f), 4);
        }
        Calm(b, 56, Pal.Honey.Body);
    }, .45f);

    static void Tennis(RollingBrush b) => Round(b, Felt, () =>
    {
        // The side mirrors one curve. It bulges to about x 80 at mid height and so leaves the
        // middle free.
        foreach (int side in new[] { -1, 1 }) b.Stripe($"M{side * 30} -112 C{side * 96} -60 {side * 96} 60 {side * 30} 112", SKColors.White, 11);
    }, .35f);

    static void Knobbly(RollingBrush b)
    {
        var knobs = Enumerable.Range(0, 14).Select(i => At(0, 0, 91, i * 360f / 14)).ToArray();
        // Ball and knobs become one outline, so the skin follows the bumps; they reach 91 + 13 =
        // 104, a little beyond the other balls.
        using var p = Joined([Circle(0, 0, 92), .. knobs.Select(k => Circle(k.X, k.Y, 13))]);
        b.Skin(p, Pal.Guava, () =>
        {
            foreach (var (x, y) in Enumerable.Range(0, 8).Select(i => At(0, 0, 66, i * 45 + 12)))
            {
                using var knob = Circle(x, y, 12);
                Fill(b.C, knob, Pal.Guava.Light.A(.85f));
                Bevel(b.C, knob, 4, SKColors.White, Pal.Guava.Lip.A(.6f));
            }
        }, .5f);
    }

    static void Baseball(RollingBrush b) => Round(b, White, () =>
    {
        foreach (int side in new[] { -1, 1 })
        {
            b.Stripe($"M{side * 84} -92 Q{side * 34} 0 {side * 84} 92", Pal.Cherry.Body, 5);
            for (int i = -4; i <= 4; i++)
            {
                // Follows the seam drawn above, which is 59 from the middle at y 0 and bends
                // outwards with the square of the height: for i = 4 this gives x near 75 at y 76,
                // where the curve has 76. Change both together.
                float x = side * (59 + 1.1f * i * i * .9f), y = i * 19;
                // Each stitch is a V that tilts with the seam: at i = 0 both ends lie 6 above its
                // point, at i = 4 on the right side they lie 14 above and 2 below. Invariant keeps
                // a decimal comma of the player's culture out of the path.
                b.Stripe(Invariant($"M{x - 10} {y - side * i * 2 - 6} L{x} {y} L{x + 10} {y + side * i * 2 - 6}"), Pal.Cherry.Body, 4);
            }
        }
    }, .45f);

    static void Handball(RollingBrush b) => Round(b, Pal.Lagoon, () =>
    {
        foreach (int turn in new[] { 0, 120, 240 })
        {
            using var patch = Turned(Svg("M-44 -112 L-28 -58 L28 -58 L44 -112 Z"), turn, 0, 0);
            Fill(b.C, patch, Pal.Honey.Body);
            // Left open at the rim, so no line closes the patch there; the second stroke leads on
            // from one corner, to the same side for each patch.
            using var seam = Turned(Svg("M-44 -112 L-28 -58 L28 -58 L44 -112 M-28 -58 L-62 -22"), turn, 0, 0);
            Line(b.C, seam, SKColors.White, 6);
        }
    });

    static void Bowling(RollingBrush b) => Round(b, Night, () =>
    {
        using var swirl = Svg("M-110 30 C-40 90 30 10 110 70 L110 112 L-110 112 Z");
        Fill(b.C, swirl, Pal.Grape.Lip.A(.55f), 16);
        // The holes stay above y -36, clear of the place for the face, and come after the swirl so
        // that its blur cannot veil them.
        foreach (var (x, y) in new[] { (-17f, -72f), (19f, -76f), (4f, -48f) })
        {
            using var hole = Circle(x, y, 11);
            Well(b.C, hole, Pal.Ink.Shadow, 4);
        }
    });

    static void Football(RollingBrush b) => Round(b, White, () =>
    {
        for (int i = 0; i < 5; i++)
        {
            var (x, y) = At(0, 0, 96, -90 + i * 72);
            using var patch = Ngon(x, y, 33, 5, 5, -90 + i * 72 + 180);
            Fill(b.C, patch, Pal.Ink.Body);
            // Starts 36 degrees after the patch, halfway to the next one; the ring below is turned
            // by the same -54, so the seams run outwards from it.
            var (from, to) = (At(0, 0, 68, -54 + i * 72), At(0, 0, 112, -54 + i * 72));
            b.Stripe(Invariant($"M{from.X} {from.Y} L{to.X} {to.Y}"), Pal.Steel.Lip, 5);
        }
        using var ring = Ngon(0, 0, 66, 5, 8, -54);
        Line(b.C, ring, Pal.Steel.Lip.A(.7f), 5);
    }, .5f);

    static void Beach(RollingBrush b) => Round(b, White, () =>
    {
        Hue[] hues = [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Fern];
        for (int i = 0; i < 4; i++)
        {
            // A wedge spans about 45 degrees, so four of them a quarter turn apart leave four
            // white gaps of the same width.
            using var strip = Turned(Svg("M0 0 L-54 -130 L54 -130 Z"), i * 90 + 20, 0, 0);
            Fill(b.C, strip, hues[i].Body);
        }
        Calm(b, 57, SKColors.White);
    });
}
