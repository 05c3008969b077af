/*
 * Paints the two layers of a head that don't change with the feeling: Skull goes behind the face
 * and Hair over it. Costume keeps each as a picture, sized by SkullArea and HairArea, and Figure
 * slides only the face between them when the figure looks aside. A hood is the exception: Skull
 * paints all of it, and Costume asks for no hair.
 */
using static Tessarine.Engine.Kit;
using static Tessarine.Common.Costume;

namespace Tessarine.Common;

/// <summary>Heads without their faces, around 0,0.</summary>
static class HeadArt
{
    /// <summary>The tuft of the boy and the hero has the shape of Tess's leaf.</summary>
    const string Leaf = "M0 0 C.1 -.55 .6 -.75 1.15 -.6 C1.05 -.05 .55 .25 0 0 Z";
    static readonly float[] sides = [-1, 1];

    /// <summary>
    /// The last outline serves the cap; a hood would land there too, but never gets as far as Hair.
    /// </summary>
    static string Front(Hair style) => style switch
    {
        Common.Hair.Tuft => "M-55 6 C-63 -32 -40 -58 0 -58 C40 -58 63 -32 55 6 C49 0 47 -10 44 -21 C20 -15 -4 -20 -18 -35 C-24 -24 -36 -18 -45 -16 C-47 -8 -50 2 -55 6 Z",
        Common.Hair.Tails => "M-56 14 C-66 -32 -42 -59 0 -59 C42 -59 66 -32 56 14 C48 8 46 -4 43 -14 C26 -14 8 -22 0 -36 C-8 -22 -26 -14 -43 -14 C-46 -4 -48 8 -56 14 Z",
        Common.Hair.Beanie => "M-57 -14 C-60 -46 -36 -72 0 -72 C36 -72 60 -46 57 -14 Z",
        Common.Hair.Horns => "M-58 0 C-62 -38 -38 -62 0 -62 C38 -62 62 -38 58 0 C50 -4 44 -12 40 -22 L10 -22 L0 -8 L-10 -22 L-40 -22 C-44 -12 -50 -4 -58 0 Z",
        _ => "M-56 -14 C-66 -34 -62 -58 -44 -62 C-16 -72 16 -72 44 -62 C62 -58 66 -34 56 -14 Z",
    };

    // drawn narrowly: a figure's cost is the size of its pictures, and the head is most of it
    public static SKRect SkullArea(Hair style) => style switch
    {
        Common.Hair.Tails => new(-87, -50, 87, 55),
        Common.Hair.Hood => new(-59, -88, 59, 57),
        _ => new(-65, -50, 65, 55),
    };
    /// <summary>
    /// Has to enclose all that Hair paints for the style, so change both together: the beanie's
    /// bobble, centre -74 and radius 13, reaches -87, and its area starts at -88.
    /// </summary>
    public static SKRect HairArea(Hair style) => style switch
    {
        Common.Hair.Tuft => new(-59, -90, 59, 10),
        Common.Hair.Beanie => new(-63, -88, 63, 1),
        Common.Hair.Horns => new(-69, -89, 69, 4),
        Common.Hair.Cap => new(-63, -71, 63, 1),
        _ => new(-60, -60, 60, 18),
    };

    /// <summary>Everything behind the face.</summary>
    public static void Skull(SKCanvas c, Dress d)
    {
        if (d.Style == Common.Hair.Hood)
        {
            // The leaf's stem is at 0,0, so it stays put while the leaf is scaled and turned, and
            // then lands at -8,-44. Joined to the oval it gets one common seam.
            using var hood = Joined(Oval(0, -1, 57, 52), Moved(Turned(Scaled(Svg(Leaf), 30), -38, 0, 0), -8, -44));
            Part(c, hood, d.Head, 5);
            return;
        }
        // Tails and ears come before the skull, which hides their inner ends: an ear spans 41 to
        // 63 sideways, and the skull covers it to about 53.
        foreach (float k in sides)
        {
            if (d.Style == Common.Hair.Tails)
            {
                Part(c, $"M{k * 46} -22 C{k * 70} -46 {k * 92} -18 {k * 84} 14 C{k * 80} 30 {k * 70} 36 {k * 66} 40 C{k * 62} 24 {k * 46} 10 {k * 46} -22 Z", d.Head);
                using var tie = Circle(k * 54, -18, 9);
                Part(c, tie, Pal.Honey, 3);
                // Tails take the place of the ears.
                continue;
            }
            using var ear = Circle(k * 52, 8, 11);
            Part(c, ear, d.Skin, 3);
        }
        using var skull = Oval(0, 0, 54, 49);
        Part(c, skull, d.Skin, 5);
    }

    /// <summary>Hair or hat, over the face.</summary>
    public static void Hair(SKCanvas c, Dress d)
    {
        // A lighter version of the head colour for the beanie's brim and bobble; lip and shadow
        // stay as they were.
        var pale = d.Head with { Body = d.Head.Light, Light = SKColors.White };
        // Horns go first, so that the front hair covers their roots.
        if (d.Style == Common.Hair.Horns)
            foreach (float k in sides) Part(c, $"M{k * 30} -46 C{k * 44} -52 {k * 54} -64 {k * 50} -88 C{k * 72} -74 {k * 74} -44 {k * 52} -30 Z", Pal.Cream);
        using (var front = d.Style == Common.Hair.Tuft ? Joined(Svg(Front(d.Style)), Moved(Turned(Scaled(Svg(Leaf), 30), -30, 0, 0), -8, -50)) : Svg(Front(d.Style)))
            Part(c, front, d.Head, 3);
        using (var gloss = Svg("M-34 -36 Q-24 -47 -9 -50")) Line(c, gloss, SKColors.White.A(.45f), 6);
        if (d.Style == Common.Hair.Beanie)
        {
            Part(c, "M-58 -22 Q0 -34 58 -22 Q64 -12 58 -4 Q0 -16 -58 -4 Q-64 -12 -58 -22 Z", pale);
            using var bobble = Circle(0, -74, 13);
            Part(c, bobble, pale);
        }
        // Band and star lie over the crown and its gloss, so they come last.
        if (d.Style == Common.Hair.Cap)
        {
            Part(c, "M-50 -22 Q0 -32 50 -22 Q58 -8 44 -4 Q0 -16 -44 -4 Q-58 -8 -50 -22 Z", Pal.Ink);
            using var star = StarPath(0, -44, 11);
            Fill(c, star, Pal.Honey.Body);
        }
    }
}
