/*
 * Holds the painters and ready pictures for the wall, the disc and what sits on or flies off its
 * rim. Edge, the turning face and Light are separate layers, so the face can turn while edge and
 * light stay put; Whole and Card stack such layers into one drawing. Positions are polar around
 * the disc's middle, in degrees, with -90 at the top. Static pictures are built once, while
 * methods such as Edge and Chip build one per call and put their arguments into its name.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Arcade.Knives;

/// <summary>The wall, the wooden disc, what is clamped to it. All around the disc's middle.</summary>
static class DiscArt
{
    public const float Radius = 276;
    const float Lip = 40;
    internal static readonly Hue Bark = new("Bark", Pal.Wood.Body, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .25f), Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .85f), Pal.Wood.Shadow);
    /// <summary>
    /// Leaves 8 beyond Radius on each side, just enough for the bark in PaintWood, whose points
    /// reach 276 + 5 + 3 = 284 at most. Static fields are set in written order, so this stays above
    /// the pictures that use it.
    /// </summary>
    static readonly SKRect bounds = Box(0, 0, 2 * Radius + 16, 2 * Radius + 16);

    /// <summary>
    /// HueOf divides first and then wraps, so a hue lasts for BossesApart stages and the fifth
    /// group starts again at Pal.Grape. DiscStuff.Of counts the same way over five stuffs, so a
    /// pair of wall and stuff returns only after 20 groups.
    /// </summary>
    static readonly Hue[] walls = [Pal.Grape, Pal.Blueberry, Pal.Guava, Pal.Lagoon];

    /// <summary>Each boss that is beaten opens another room.</summary>
    public static Hue HueOf(int stage) => walls[stage / StageTable.BossesApart % walls.Length];

    /// <summary>Behind everything: boards in a soft light.</summary>
    public static void Wall(SKCanvas c, Hue hue)
    {
        c.Clear(Pal.Mix(hue.Lip, hue.Shadow, .3f));
        using (var glow = Circle(540, 826, 520)) Fill(c, glow, hue.Body.A(.95f), 330);
        foreach (float x in new[] { 240f, 440, 640, 840 })
        {
            // The numbers in these paths are whole, so they read the same in any culture; a
            // fraction would need Invariant, as in Streaks.
            using var groove = Svg($"M{x} 180 V1900");
            Line(c, groove, hue.Shadow.A(.34f), 8);
            using var light = Svg($"M{x + 7} 180 V1900");
            Line(c, light, hue.Light.A(.2f), 4);
        }
    }

    // ------------------------------------------------------------------ the disc: only its face turns, edge and light stand still

    /// <summary>Its thick lower edge, and the shadow on the wall.</summary>
    public static Picture Edge(Hue hue) => new($"disc edge {hue.Name}", Box(0, 0, 2 * Radius, 2 * Radius + 2 * Lip), c =>
    {
        using var p = Circle(0, 0, Radius + 1);
        Shadow(c, p, 66, 70, Pal.Ink.Shadow.A(.55f));
        Toy(c, p, hue, Lip, 0, false);
    });

    public static readonly Picture Light = new("disc light", bounds, c =>
    {
        using var p = Circle(0, 0, Radius - 30);
        c.Save();
        // Keeps the soft edge of the sun from spilling over the rim. The bevel comes after
        // Restore, so that it is not cut.
        c.ClipPath(p, SKClipOperation.Intersect, true);
        using (var sun = Oval(0, -180, 230, 120)) Fill(c, sun, SKColors.White.A(.28f), 120);
        c.Restore();
        Bevel(c, p, 9, SKColors.White.A(.7f), Pal.Wood.Shadow.A(.35f));
    }) { Margin = 4 };

    public static readonly Picture White = new("disc white", bounds, c => { using var p = Circle(0, 0, Radius); Fill(c, p, SKColors.White); }) { Margin = 4 };

    /// <summary>A closed ring that wavers like a year ring.</summary>
    static SKPath Ring(float r, float waver, int seed) =>
        Poly(r * .2f, [.. Enumerable.Range(0, 40).Select(i => At(0, 0, r + waver * (MathF.Sin(i * .47f + seed) + .6f * MathF.Sin(i * .942f + seed * 2.1f)), i * 9))]);

    public static void PaintWood(SKCanvas c)
    {
        // 72 points, 5 degrees apart, step out by 5 and in by 4 in turn, which makes the bark
        // jagged; the sine keeps the teeth uneven.
        using var bark = Poly(9, [.. Enumerable.Range(0, 72).Select(i => At(0, 0, Radius + (i % 2 == 0 ? 5 : -4) + 3 * MathF.Sin(i * 1.3f), i * 5))]);
        Fill(c, bark, Bark.Body);
        Bevel(c, bark, 8, Bark.Light.A(.5f), Bark.Lip.A(.5f));
        // Ring's first sine advances .47 * 40 = 18.8 over its 40 points, almost three full turns
        // (18.85), so the end meets the start with hardly a step.
        using var face = Ring(Radius - 30, 1.5f, 1);
        using (var rim = Tube(face, 9)) Fill(c, rim, Bark.Lip);
        Fill(c, face, Pal.Mix(Pal.Wood.Light, Pal.Cream.Body, .2f));
        c.Save();
        c.ClipPath(face, SKClipOperation.Intersect, true);
        // The wider, darker line goes first and shows as a border of 4 on both sides of the 50
        // wide one.
        using (var band = Ring(166, 1, 2)) { Line(c, band, Pal.Cherry.Lip, 58); Line(c, band, Pal.Cherry.Body, 50); }
        using (var eye = Ring(58, 1, 3)) { Line(c, eye, Pal.Cherry.Lip, 9); Fill(c, eye, Pal.Cherry.Body); }
        // Drawn after the painted band and eye, so the grain runs over them too. Radii go from 22
        // to 230.8, inside the face's 246, and every third ring is stronger.
        for (int i = 0; i < 10; i++) { using var ring = Ring(22 + i * 23.2f, 2.5f, i); Line(c, ring, Pal.Wood.Lip.A(i % 3 == 0 ? .5f : .34f), i % 3 == 0 ? 7 : 5); }
        foreach (var (a, l) in new[] { (-64f, 110f), (28f, 84f), (152f, 96f) })
        {
            // cracks run in from the bark
            var (left, right, tip, middle) = (At(0, 0, Radius, a - 2.6f), At(0, 0, Radius, a + 2.6f), At(0, 0, Radius - l, a + 3), At(0, 0, Radius - l * .5f, a - 1.4f));
            // The mouth spans 5.2 degrees, about 25 units at the rim, and the crack has 45 percent
            // of that width halfway in. It starts at Radius, but the clip shows it only from the
            // face's edge inwards.
            using var crack = Poly(3, left, middle, tip, (middle.X + (right.X - left.X) * .45f, middle.Y + (right.Y - left.Y) * .45f), right);
            Fill(c, crack, Bark.Lip);
        }
        c.Restore();
    }

    /// <summary>Edge, face and light as one, to be broken.</summary>
    public static Picture Whole(BossFace? boss, DiscStuff stuff) => new($"disc whole {boss} {stuff.Name}", bounds, c =>
    {
        // A boss takes the place of the stuff, which is then only part of the name. The test is
        // for null, so the BossFace numbered 0 counts as a boss as well.
        if (boss is { } b) BossArt.Of(b).Paint(c, Mood.Wow); else stuff.Paint(c);
        Light.Paint(c);
    });

    // ------------------------------------------------------------------ on the rim

    /// <summary>Steel clamped over the rim, its middle at 0,0: a blade that meets it bounces off.</summary>
    public static readonly Picture Guard = new("disc guard", Box(0, 10, 170, 160), c =>
    {
        // Moves the disc's middle down by Radius, so that polar positions work as elsewhere and
        // the top of the rim lands on 0,0.
        c.Translate(0, Radius);
        using var arc = Build(b => b.AddArc(Box(0, 0, Radius * 2 - 4, Radius * 2 - 4), -98.5f, 17));
        using var band = Tube(arc, 50);
        foreach (int d in new[] { -1, 0, 1 })
        {
            var (x, y) = At(0, 0, Radius + 10, -90 + d * 7.6f);
            using var cone = Turned(Poly(7, (x - 20, y), (x, y - 66), (x + 20, y)), d * 7.6f, x, y);
            Toy(c, cone, Pal.Steel, 4, 0, false);
        }
        // Painted after the cones to cover their feet, and before the rivets, which sit on its
        // middle line.
        Toy(c, band, Pal.Steel, 8);
        foreach (int d in new[] { -1, 0, 1 }) { var (x, y) = At(0, 0, Radius - 2, -90 + d * 7.6f); using var rivet = Circle(x, y, 8); Well(c, rivet, Pal.Steel.Lip, 3); }
    });

    public static readonly Picture RimCoin = new("disc coin", Box(0, 0, 84, 84), c => Coin(c, 0, 0, 42));
    public static readonly Picture CoinPart = new("disc coin part", Box(0, 0, 44, 44), c => { using var p = Poly(5, (0, 0), (22, -8), (14, 20)); Toy(c, p, Pal.Honey, 4, 0, false); }) { Margin = 6 };

    /// <summary>White arcs that follow the blades of a fast disc turning clockwise.</summary>
    public static readonly Picture Arcs = new("disc arcs", Box(0, 0, 920, 920), c =>
    {
        foreach (var (a, l) in new[] { (196f, 34f), (18f, 44f) })
        {
            using var arc = Build(b => b.AddArc(Box(0, 0, 880, 880), a, l));
            Flourish.Trail(c, arc, 1.6f, 26, SKColors.White, .42f);
        }
    }) { Margin = 16 };

    public static readonly Picture Flash = new("disc flash", Box(0, 0, 500, 500), c => Flourish.Flash(c, 0, 0, 250, Pal.Honey.Body, 12, 7));

    public static readonly Picture Streaks = new("blade streaks", new(-150, 0, 150, 230), c =>
    {
        foreach (int d in new[] { -1, 1 })
            foreach (var (x, y) in new[] { (92f, 20f), (136f, 80f) })
            {
                using var up = Svg(Invariant($"M{d * x} {y + 150} V{y}"));
                Flourish.Trail(c, up, 0.9f, 15, SKColors.White, .6f);
            }
    }) { Margin = 8 };

    /// <summary>Bark and wood, or crumbs of a boss.</summary>
    public static Picture Chip(int i, Hue? crumbs = null) => new($"disc chip {i} {crumbs?.Name}", Box(0, 0, 44, 30), c =>
    {
        // Shape goes by thirds and colour by halves, so without crumbs i gives six different
        // chips: 0 is a block of wood, 2 a round one, 5 a round one of bark.
        using var p = i % 3 == 2 ? Circle(0, 0, 12) : Block(0, 0, 36, 24, 8);
        Toy(c, p, crumbs ?? (i % 2 == 0 ? Pal.Wood : Bark), 5, 0, false);
    }) { Margin = 6 };

    /// <summary>One more blade flies at the turning disc.</summary>
    public static void Card(SKCanvas c)
    {
        const float x = -26, y = -6;
        void Blade(float px, float py, float turn, float size, Hue grip) => Frames.Small(c, px, py, size, () => BladeArt.Dagger(c, grip), turn);
        // The dagger is drawn tip up, so a turn of a - 90 aims it at the disc's middle. The tips
        // lie 54 out, and the disc painted next reaches 276 * .25 = 69 and hides them, so these
        // blades look stuck. The last one, at 77, is still in flight.
        foreach (var (a, hue) in new[] { (-50f, Pal.Cherry), (-146f, Pal.Cherry), (172f, Pal.Lagoon), (112f, Pal.Cherry) }) { var p = At(x, y, 54, a); Blade(p.X, p.Y, a - 90, .21f, hue); }
        Frames.Small(c, x, y, .25f, () =>
        {
            using var edge = Circle(0, 0, Radius);
            Shadow(c, edge, 66, 70, Pal.Ink.Shadow.A(.4f));
            Toy(c, edge, Bark, Lip, 0, false);
            PaintWood(c);
            Light.Paint(c);
        });
        var tip = At(x, y, 77, 30);
        Blade(tip.X, tip.Y, -54, .3f, Pal.Cherry);
    }
}
