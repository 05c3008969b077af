/*
 * Draws the round dish of a world as one picture. Dish paints from the back to the front: shadow,
 * rim, sunk floor, and last the motif, which is clipped to the floor. Motif chooses the drawing by
 * the world's name and works around the middle of the dish, with y pointing down.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>The dish: a cream rim around a sunk floor, which has its land's picture in pale tones.</summary>
static class DishArt
{
    /// <summary>
    /// The floor's radius is 32 less than the rim's, which leaves that much cream to be seen around
    /// it.
    /// </summary>
    const float R = 366, Lip = 28, Floor = 334;

    public static Picture Dish(World world) => new($"dish {world.Name}", Box(0, 0, 2 * R, 2 * R), c =>
    {
        using var rim = Circle(0, 0, R);
        Shadow(c, rim, 44, 50, Pal.Ink.Shadow.A(.4f));
        Toy(c, rim, Pal.Cream, Lip, 0, false);
        using var floor = Circle(0, 4, Floor);
        Well(c, floor, Pal.Cream.Body, 14);
        c.Save();
        // The clip has a radius of 320 and lets motifs be drawn larger than the floor: the strips
        // of the pie are 700 long and would run across the rim without it.
        using var inside = Circle(0, 6, Floor - 14);
        c.ClipPath(inside, SKClipOperation.Intersect, true);
        // Comes after the clip, whose own middle is already at 6. From here on a motif's (0, 0) is
        // the middle of the clipped circle.
        c.Translate(0, 6);
        // pale hues need less cream
        Motif(c, world.Name, world.Name switch
        {
            "Beach" => Pal.Mix(Pal.Honey.Light, Pal.Honey.Body, .25f),
            "Clouds" => Pal.Mix(Pal.Sky.Light, Pal.Cream.Body, .3f),
            _ => Pal.Mix(world.Hue.Light, Pal.Cream.Body, .35f)
        });
        c.Restore();
    });

    /// <summary>
    /// The names must match the world's exactly; any other name gets the orange, which has its own
    /// colours and leaves the tone unused.
    /// </summary>
    static void Motif(SKCanvas c, string land, SKColor tone)
    {
        switch (land)
        {
            case "Beach":   // a scallop
                // Nine ribs fan out from a hinge 250 below the middle, 5 degrees apart there and
                // 13 at the far end. The square of i shortens the outer ones: the corners beside
                // the tip reach 500 in the middle rib and 356 in the last, which rounds the edge
                // of the shell.
                for (int i = -4; i <= 4; i++)
                {
                    using var rib = Poly(20, At(0, 250, 30, -90 + i * 5), At(0, 250, 500 - i * i * 9, -94 + i * 13),
                        At(0, 250, 512 - i * i * 9, -90 + i * 13), At(0, 250, 500 - i * i * 9, -86 + i * 13));
                    Fill(c, rib, tone);
                }
                break;
            case "Lake":   // a lily pad
                // The arc covers 316 degrees from -62, so a notch of 44 stays open. Starting at
                // the middle makes both sides of the notch straight.
                using (var pad = Build(b => { b.MoveTo(0, 0); b.ArcTo(Box(0, 0, 580, 580), -62, 316, false); b.Close(); })) Fill(c, pad, tone);
                // Veins from -30 to 210 degrees, 40 apart, keep out of the notch, which lies
                // between 254 and 298. They have the floor's cream and must come after the pad to
                // show.
                for (int i = 0; i < 7; i++) Ray(c, -30 + i * 40, 60, 250, 12, Pal.Cream.Body);
                break;
            case "Forest":   // a slice of a log
                // Each ring is shifted to the right by a fiftieth of its radius, the largest by
                // 5.8, so they aren't quite concentric.
                foreach (float r in new[] { 290f, 220f, 150f, 82f }) { using var ring = Circle(r * .02f, 0, r); Line(c, ring, tone, 26); }
                using (var heart = Circle(0, 0, 28)) Fill(c, heart, tone);
                break;
            case "Snow":   // an ice flower
                for (int i = 0; i < 6; i++)
                {
                    // Saved and restored for each arm, because the angle is counted from upright.
                    // Otherwise the turns would add up, and the third arm would stand at 180
                    // degrees instead of 120.
                    c.Save();
                    c.RotateDegrees(60 * i);
                    using var arm = Svg("M0 0 V-280 M0 -110 L-56 -166 M0 -110 L56 -166 M0 -190 L-46 -236 M0 -190 L46 -236");
                    Line(c, arm, tone, 26);
                    c.Restore();
                }
                break;
            case "Desert":   // painted clay
                foreach (float r in new[] { 272f, 180f, 92f })
                {
                    // The number of teeth follows the radius, 24, 16 and 8, so that a tooth is
                    // about 71 wide on all three rings.
                    int teeth = (int)(r / 11);
                    using var zigzag = Build(b =>
                    {
                        // Two points to a tooth, 16 outside the radius and then 16 inside. Their
                        // number is even, so closing the path joins an inner point to the first
                        // outer one and the zigzag has no seam.
                        for (int i = 0; i < 2 * teeth; i++) { var p = At(0, 0, r + (i % 2 == 0 ? 16 : -16), 180f * i / teeth); if (i == 0) b.MoveTo(p.X, p.Y); else b.LineTo(p.X, p.Y); }
                        b.Close();
                    });
                    Line(c, zigzag, tone, 20);
                }
                break;
            case "Night camp":   // the moon
                // Half way to the floor's cream, so that the craters in the full tone stand out.
                using (var moon = Circle(0, 0, 300)) Fill(c, moon, Pal.Mix(tone, Pal.Cream.Body, .5f));
                foreach (var (x, y, r) in new[] { (-120f, -90f, 62f), (70f, -160f, 40f), (30f, 20f, 78f), (170f, 60f, 44f), (-140f, 120f, 46f), (50f, 190f, 52f), (-30f, -220f, 26f) })
                {
                    using var crater = Circle(x, y, r);
                    Fill(c, crater, tone);
                }
                break;
            case "Village":   // a pie
                for (int i = -3; i <= 3; i++)
                    foreach (int turn in new[] { 45, -45 })
                    {
                        using var strip = Turned(Block(i * 96, 0, 44, 700, 10), turn, 0, 0);
                        // Strips 44 wide stand 96 apart and cross at right angles; as they are
                        // partly transparent, the crossings come out deeper.
                        Fill(c, strip, tone.A(.75f));
                    }
                break;
            case "Reef":   // a shell from above
                using (var spiral = Build(b =>
                {
                    b.MoveTo(0, 0);
                    for (int i = 1; i <= 140; i++) { var p = At(0, 0, 2.06f * i, i * 8.4f); b.LineTo(p.X, p.Y); }
                })) Line(c, spiral, tone, 40);
                break;
            case "Clouds":
                using (var puff = Joined(Circle(-130, 30, 110), Circle(0, -50, 150), Circle(140, 20, 110), Block(0, 80, 500, 130, 65))) Fill(c, puff, tone);
                break;
            default:   // half an orange
                for (int i = 0; i < 10; i++)
                {
                    float a = 36 * i;
                    // A piece spans 30 of its 36 degrees, from a + 3 to a + 33, which leaves a gap
                    // of 6. Its outermost point is at 320, just where the clip ends.
                    using var part = Poly(22, At(0, 0, 26, a + 18), At(0, 0, R - 62, a + 3), At(0, 0, R - 46, a + 18), At(0, 0, R - 62, a + 33));
                    Fill(c, part, Pal.Mix(Pal.Tangerine.Light, Pal.Honey.Light, .35f));
                }
                break;
        }
    }

    static void Ray(SKCanvas c, float degrees, float from, float to, float width, SKColor colour)
    {
        var (a, b) = (At(0, 0, from, degrees), At(0, 0, to, degrees));
        using var ray = Build(p => { p.MoveTo(a.X, a.Y); p.LineTo(b.X, b.Y); });
        Line(c, ray, colour, width);
    }
}
