/*
 * Paints the hall behind the play and the supports that stand or hang in it. Hall turns a level
 * number into one of four halls; Night then lays down that hall's colours, its motif, two cones of
 * light and the wooden beam, each over the one before. Post, Rail and Cord are drawn around their
 * own 0,0, and the two that vary in size carry it in their names. Path text goes through
 * Invariant, because a decimal comma would break the numbers in it.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>The hall behind the play, another one every few levels, and what holds the pieces up in it. All of it stays dark: only what counts shines.</summary>
static partial class RopeArt
{
    /// <summary>Levels that follow each other in one hall.</summary>
    const int Stay = 4, Halls = 4;
    /// <summary>
    /// Whole-number division keeps four levels together and the remainder starts over: levels 1 to
    /// 4 give 0, 5 to 8 give 1, 13 to 16 give 3, and 17 gives 0 again.
    /// </summary>
    public static int Hall(int level) => (level - 1) / Stay % Halls;

    /// <summary>Night, lamps and the beam, on the stage.</summary>
    public static void Night(SKCanvas c, int hall)
    {
        // The last arm takes 3 and any other number, and the switch for the motifs below splits
        // them the same way. If Halls grows, both need a new arm, or the added hall looks like the
        // one with towers.
        var (high, middle) = hall switch
        {
            0 => (Pal.Mix(Pal.Ink.Body, Pal.Blueberry.Lip, .4f), Pal.Mix(Pal.Blueberry.Lip, Pal.Grape.Lip, .4f)),
            1 => (Pal.Mix(Pal.Ink.Body, Pal.Lagoon.Shadow, .5f), Pal.Mix(Pal.Blueberry.Lip, Pal.Lagoon.Lip, .6f)),
            2 => (Pal.Mix(Pal.Ink.Body, Pal.Grape.Lip, .45f), Pal.Mix(Pal.Grape.Lip, Pal.Guava.Lip, .3f)),
            _ => (Pal.Mix(Pal.Ink.Lip, Pal.Blueberry.Shadow, .5f), Pal.Mix(Pal.Blueberry.Lip, Pal.Sky.Lip, .45f)),
        };
        using (var night = Build(b => b.AddRect(new(40, 190, 1040, 1680)))) Grade(c, night, high, middle, Pal.Mix(Pal.Grape.Lip, Pal.Cherry.Lip, .45f));
        switch (hall) { case 0: Windows(c); break; case 1: Moon(c); break; case 2: Pennants(c); break; default: Towers(c); break; }
        foreach (var (x, to) in new[] { (120f, 520f), (960f, 600f) })
        {
            // A cone widens from 60 to 480. The first runs from 90..150 at the top to 280..760 at
            // the bottom, the second ends at 360..840, so they overlap in the middle.
            using var cone = Svg(Invariant($"M{x - 30} 200 H{x + 30} L{to + 240} 1200 H{to - 240} Z"));
            Fill(c, cone, SKColors.White.A(.1f), 40);
        }
        // Drawn last, so that it covers the upper ends of the cones, which begin at 200.
        using var beam = Round(new(20, 196, 1060, 290), 20);
        Wood(c, beam, 16, 22);
    }

    static SKColor Faint(float much) => SKColors.White.A(much);

    static void Windows(SKCanvas c)
    {
        foreach (float x in new[] { 160f, 413, 667, 920 })
        {
            using var arch = Svg(Invariant($"M{x - 84} 1000 V560 A84 84 0 0 1 {x + 84} 560 V1000 Z"));
            Fill(c, arch, Pal.Ink.Lip.A(.26f));
            // Unlike the filled arch this path isn't closed, so no line runs along the foot of the
            // window.
            using var edge = Svg(Invariant($"M{x - 84} 1000 V560 A84 84 0 0 1 {x + 84} 560 V1000"));
            Line(c, edge, Faint(.07f), 10);
        }
    }

    static void Moon(SKCanvas c)
    {
        using (var halo = Circle(700, 620, 230)) Fill(c, halo, Pal.Lagoon.Light.A(.16f), 60);
        using (var moon = Circle(700, 620, 170)) Fill(c, moon, Pal.Lagoon.Light.A(.2f));
        foreach (var (x, y, r) in new[] { (640f, 570f, 34f), (750f, 690f, 44f), (770f, 560f, 20f), (660f, 700f, 18f) }) { using var dent = Circle(x, y, r); Fill(c, dent, Pal.Lagoon.Shadow.A(.14f)); }
        for (int i = 0; i < 20; i++)
        {
            // The remainders scatter the stars without chance, so each drawing puts them in the
            // same places: star 1 is at 477, 561.
            SKPoint at = new(80 + i * 397 % 930, 350 + i * 211 % 520);
            // The moon's radius is 170 and a star's at most 16, so 200 keeps them apart.
            if (SKPoint.Distance(at, new(700, 620)) < 200) continue;
            using var star = StarPath(at.X, at.Y, 9 + i * 5 % 8);
            Fill(c, star, Faint(.2f));
        }
    }

    static void Pennants(SKCanvas c)
    {
        var hues = new[] { Pal.Cherry, Pal.Honey, Pal.Lagoon, Pal.Sky };
        foreach (var (y, sag) in new[] { (360f, 150f), (520f, 190f) })
        {
            // A parabola that hangs lowest at 540 and is back at y at both ends, 40 and 1040. The
            // upper line goes from 360 down to 510.
            float High(float x) => y + sag * (1 - MathF.Pow((x - 540) / 500, 2));
            using (var line = Build(b => { b.MoveTo(40, y); for (float x = 60; x <= 1040; x += 20) b.LineTo(x, High(x)); })) Line(c, line, Faint(.12f), 6);
            for (int i = 0; i < 11; i++)
            {
                float x = 90 + i * 90;
                // Both upper corners ask High for themselves, so a flag tilts with the slope of
                // its line.
                using var flag = Poly(8, (x - 30, High(x - 30) + 4), (x + 30, High(x + 30) + 4), (x, High(x) + 72));
                Fill(c, flag, hues[i % hues.Length].Body.A(.22f));
            }
        }
    }

    static void Towers(SKCanvas c)
    {
        foreach (var (x, top, half) in new[] { (130f, 640f, 70f), (330f, 760f, 90f), (560f, 560f, 76f), (770f, 720f, 84f), (960f, 610f, 72f) })
        {
            using var tower = Svg(Invariant($"M{x - half} 1100 V{top} L{x} {top - half * 1.5f} L{x + half} {top} V1100 Z"));
            Fill(c, tower, Pal.Ink.Lip.A(.34f));
            // Panes change sides on the way down: left, right, left, each 62 below the last.
            for (int i = 0; i < 3; i++) { using var pane = Round(new(x - 34 + i % 2 * 38, top + 30 + i * 62, x - 8 + i % 2 * 38, top + 66 + i * 62), 12); Fill(c, pane, Pal.Honey.Body.A(.3f)); }
        }
    }

    // ------------------------------------------------------------------ what holds the pieces up

    static readonly SKColor iron = Pal.Mix(Pal.Ink.Light, Pal.Grape.Lip, .55f), shade = Pal.Mix(Pal.Ink.Body, Pal.Grape.Lip, .4f);

    /// <summary>Stands in the lava and ends under a piece, at 0,0.</summary>
    public static readonly Picture Post = new("rope post", new(-44, -6, 44, 1600), c =>
    {
        using (var post = Build(b => b.AddRect(new(-22, 10, 22, 1600)))) Fill(c, post, shade);
        // Covers the post only as far as 8, which leaves a darker strip of 14 along its right
        // side.
        using (var light = Build(b => b.AddRect(new(-22, 10, 8, 1600)))) Fill(c, light, iron);
        for (int y = 150; y < 1600; y += 190) { using var joint = Block(0, y, 60, 26, 10); Fill(c, joint, iron); }
        using var head = Block(0, 10, 80, 28, 12);
        Fill(c, head, iron);
    });

    /// <summary>On it runs a ferry; 0,0 is its middle.</summary>
    public static Picture Rail(float width) => new(Invariant($"rope rail {width:0.##}"), Box(0, 0, width * U, 30), c =>
    {
        using var rail = Block(0, 0, width * U, 22, 11);
        Fill(c, rail, iron);
    });

    /// <summary>Holds a snare to the beam; 0,0 is its lower end.</summary>
    public static Picture Cord(float length) => new(Invariant($"rope cord {length:0.##}"), new(-12, -length * U, 12, 0), c =>
    {
        using var cord = Block(0, -length * U / 2, 9, length * U, 4);
        Fill(c, cord, Pal.Steel.Lip.A(.8f));
    });
}
