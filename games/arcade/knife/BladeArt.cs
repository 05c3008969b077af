/*
 * Paints the blades to throw, the blade that is there from the start, and their shadow. Of looks a
 * skin up by its index in Skins and wraps its paint method in a Picture; Fixed reuses Dagger with
 * another grip colour. The paint methods share one frame: the tip at 0,0, y growing towards the
 * handle, everything inside bounds. Each works from back to front, so a later part hides the
 * joints of earlier ones, and the order of the calls matters.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Knives;

/// <summary>What is thrown. Each skin has another outline, all have the same length; the tip is at 0,0 and points up.</summary>
static class BladeArt
{
    public const float Length = 344;
    /// <summary>
    /// Static fields are set in the order of the text, and Fixed and Shadow read this one, so it
    /// has to stand above them. The skins end between 344 and 350, just inside its 354.
    /// </summary>
    static readonly SKRect bounds = new(-72, -4, 72, 354);

    /// <summary>
    /// The place in this list is the skin number that Of takes, so a new skin put in the middle
    /// renumbers those after it.
    /// </summary>
    public static readonly (string Name, int Price, Action<SKCanvas> Paint)[] Skins =
        [("Dagger", 0, c => Dagger(c, Pal.Cherry)), ("Carrot", 25, Carrot), ("Pencil", 60, Pencil), ("Icicle", 110, Icicle), ("Paddle", 170, Paddle), ("Feather", 250, Feather)];

    /// <summary>
    /// The name tells the pictures apart, so skin names must differ from each other and from
    /// "fixed" and "shadow". An index outside Skins throws here, before anything is painted.
    /// </summary>
    public static Picture Of(int skin) => new($"blade {Skins[skin].Name}", bounds, Skins[skin].Paint) { Margin = 10 };
    /// <summary>One that was there from the start.</summary>
    public static readonly Picture Fixed = new("blade fixed", bounds, c => Dagger(c, Pal.Lagoon)) { Margin = 10 };
    /// <summary>Falls straight down on the wall, whatever the turn, so it is a picture of its own.</summary>
    public static readonly Picture Shadow = new("blade shadow", bounds, c =>
    {
        // The dagger's blade, guard and grip in a single outline, so that no overlap comes out
        // darker.
        using var blade = Svg("M0 0 C30 26 43 62 43 100 L43 182 L66 182 L66 210 L31 214 L31 320 Q0 350 -31 320 L-31 214 L-66 210 L-66 182 L-43 182 L-43 100 C-43 62 -30 26 0 0 Z");
        Fill(c, blade, Pal.Ink.Shadow.A(.42f), 18);
    }) { Margin = 22 };

    public static void Dagger(SKCanvas c, Hue grip)
    {
        using var blade = Svg("M0 0 C30 26 43 62 43 100 L43 182 L-43 182 L-43 100 C-43 62 -30 26 0 0 Z");
        using var guard = Block(0, 192, 132, 40, 19);
        using var hold = Block(0, 258, 62, 116, 24);
        using var knob = Circle(0, 316, 34);
        Toy(c, blade, Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, SKColors.White, .5f) }, 5, 0, false);
        c.Save();
        // The clip trims the shaded right half and the shine to the blade's curve. It must be
        // lifted before the grip, which lies outside the blade and would vanish.
        c.ClipPath(blade, SKClipOperation.Intersect, true);
        using (var half = Build(q => q.AddRect(new(0, 0, 50, 190)))) Fill(c, half, Pal.Steel.Lip.A(.42f));
        Stripe(c, "M0 14 L0 180", SKColors.White, 6);
        Stripe(c, "M-26 92 L-26 150", SKColors.White, 9);
        c.Restore();
        Toy(c, knob, Pal.Honey, 6, 0, false);
        Toy(c, hold, grip, 7, 0, false);
        foreach (float d in new[] { 232f, 258, 284 })
        {
            // The band ends at d + 5 and its light starts at d + 6, which makes each ring look
            // raised.
            using var band = Block(0, d, 60, 10, 5);
            Fill(c, band, grip.Lip.A(.75f));
            using var light = Block(0, d + 8, 52, 4, 2);
            Fill(c, light, grip.Light.A(.8f));
        }
        // After blade and hold, because it spans 172 to 212 and so covers the blade's flat end at
        // 182 and the top of the hold at 200.
        Toy(c, guard, Pal.Honey, 7, 0, false);
        using var gloss = Block(-16, 184, 50, 7, 3.5f);
        Fill(c, gloss, SKColors.White.A(.8f));
    }

    static void Carrot(SKCanvas c)
    {
        // The upright leaf comes last, in front of the two turned ones. All three start at 252,
        // and the root, painted later down to 262, hides where they join.
        foreach (var (turn, length) in new[] { (-24f, 78f), (24, 78), (0, 96) })
        {
            using var leaf = Turned(Svg($"M-13 252 Q-26 {252 + length * .7f} 0 {252 + length} Q26 {252 + length * .7f} 13 252 Z"), turn, 0, 252);
            Toy(c, leaf, Pal.Fern, 5, 0, false);
        }
        using var root = Svg("M0 0 C14 8 52 160 54 214 Q54 262 0 262 Q-54 262 -54 214 C-52 160 -14 8 0 0 Z");
        Toy(c, root, Pal.Tangerine, 8, 0, false);
        foreach (var d in new[] { "M-18 82 Q-4 90 6 84", "M40 150 Q22 160 8 154", "M-46 190 Q-26 200 -10 194", "M46 226 Q30 234 18 230" }) Stripe(c, d, Pal.Tangerine.Lip.A(.7f), 6);
        Stripe(c, "M-20 130 L-30 180", SKColors.White.A(.7f), 9);
    }

    static void Pencil(SKCanvas c)
    {
        using var cone = Svg("M0 0 L38 92 L-38 92 Z");
        Toy(c, cone, Pal.Wood with { Body = Pal.Wood.Light }, 4, 0, false);
        // The cone is 38 wide to each side at 92, so about 13.2 at 32; the lead's 13 therefore
        // meets its edges.
        using var lead = Svg("M0 0 L13 32 Q0 40 -13 32 Z");
        Fill(c, lead, Pal.Ink.Lip);
        // The three arcs at the top rise above 92 and lap over the foot of the cone, like
        // sharpened wood.
        using var body = Svg("M-38 92 Q-25 76 -12 92 Q0 76 12 92 Q25 76 38 92 L38 286 L-38 286 Z");
        Toy(c, body, Pal.Honey, 5, 0, false);
        Stripe(c, "M-13 96 L-13 282", Pal.Honey.Lip.A(.6f), 5);
        Stripe(c, "M13 96 L13 282", Pal.Honey.Lip.A(.6f), 5);
        Stripe(c, "M-27 110 L-27 190", SKColors.White.A(.75f), 7);
        using var rubber = Block(0, 322, 76, 46, 18);
        Toy(c, rubber, Pal.Guava, 6, 0, false);
        // Spans 278 to 306 and hides the seam between the body, which ends at 286, and the rubber,
        // which starts at 299.
        using var ring = Block(0, 292, 82, 28, 8);
        Toy(c, ring, Pal.Steel, 5, 0, false);
    }

    static void Icicle(SKCanvas c)
    {
        using var cloth = Block(0, 290, 66, 108, 24);
        Toy(c, cloth, Pal.Blueberry, 7, 0, false);
        foreach (float y in new[] { 266f, 290, 314 }) Stripe(c, $"M-26 {y + 6} L26 {y - 6}", SKColors.White.A(.8f), 8);
        // Reaches to 244, over the cloth that starts at 236, so no gap shows between ice and grip.
        using var ice = Poly(6, (0, 0), (24, 66), (34, 72), (50, 176), (40, 186), (46, 244), (-46, 244), (-52, 150), (-36, 140), (-26, 58));
        Toy(c, ice, Pal.Sky with { Body = Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .35f) }, 6, 0, false);
        Stripe(c, "M2 40 L12 120 L4 226", SKColors.White.A(.75f), 8);
        Stripe(c, "M-24 110 L-30 200", SKColors.White.A(.9f), 7);
    }

    static void Paddle(SKCanvas c)
    {
        using var shaft = Block(0, 236, 28, 190, 13);
        Toy(c, shaft, Pal.Wood, 5, 0, false);
        using var handle = Block(0, 330, 92, 30, 15);
        Toy(c, handle, Pal.Cherry, 6, 0, false);
        using var blade = Svg("M0 0 C44 12 56 70 50 124 Q44 176 14 190 L-14 190 Q-44 176 -50 124 C-56 70 -44 12 0 0 Z");
        Toy(c, blade, Pal.Wood with { Body = Pal.Wood.Light }, 7, 0, false);
        c.Save();
        c.ClipPath(blade, SKClipOperation.Intersect, true);
        // Both bands start and end at 70, well beyond the blade, and the clip cuts them to its
        // edge.
        Stripe(c, "M-70 70 Q0 92 70 70", Pal.Lagoon.Body, 26);
        Stripe(c, "M-70 112 Q0 134 70 112", Pal.Cherry.Body, 18);
        c.Restore();
        // Hints at the shaft, whose upper end from 141 on lies hidden under the blade.
        Stripe(c, "M0 140 L0 184", Pal.Wood.Lip.A(.6f), 7);
    }

    static void Feather(SKCanvas c)
    {
        using var vane = Svg("M0 58 C58 84 72 190 44 292 Q30 334 0 350 Q-30 334 -44 292 C-72 190 -58 84 0 58 Z");
        Toy(c, vane, Pal.Grape, 6, 0, false);
        c.Save();
        c.ClipPath(vane, SKClipOperation.Intersect, true);
        // The blur softens the upper edge of the coloured end, so it fades into the vane.
        using (var end = Build(b => b.AddRect(new(-80, 262, 80, 360)))) Fill(c, end, Pal.Guava.Body.A(.85f), 18);
        // Eight pairs of barbs, 28 apart: the first leaves the quill at 110 and slopes to 152, the
        // last runs from 306 to 348. The clip ends them at the vane's edge.
        for (int i = 0; i < 8; i++) foreach (int d in new[] { -1, 1 }) Stripe(c, $"M0 {110 + i * 28} L{d * 70} {152 + i * 28}", Pal.Grape.Lip.A(.5f), 5);
        c.Restore();
        // Outside the clip, since the quill starts at 10 while the vane only begins at 58. The nib
        // then covers its upper end and supplies the tip at 0,0.
        Stripe(c, "M0 10 L0 336", Pal.Cream.Body, 9);
        using var nib = Svg("M0 0 L11 40 L5 66 L-5 66 L-11 40 Z");
        Toy(c, nib, Pal.Honey, 4, 0, false);
    }

    static void Stripe(SKCanvas c, string d, SKColor colour, float width) { using var l = Svg(d); Line(c, l, colour, width); }
}
