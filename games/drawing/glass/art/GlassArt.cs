/*
 * Draws the drinking glass in layers, along with its lid and its face. Far is meant to go behind
 * the water and Near before it, and both build on the same rim and foot measures, so the two
 * halves meet. The origin is the middle of the foot and y grows downwards, so the rim lies at
 * -Height. Face is drawn around its own middle: it calls Eye once for each side and then Mouth,
 * and these choose their shapes by the GlassFace value.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>The pictures of the glass, around the middle of its foot.</summary>
public static partial class GlassArt
{
    /// <summary>
    /// Foam also uses these to work out how wide the glass is at a given height, so a change here
    /// moves the foam's edges too.
    /// </summary>
    public const float HalfRim = 190, HalfFoot = 158, Height = 406;
    static readonly Hue Rim = Pal.Sky with { Body = Pal.Sky.Light, Light = SKColors.White, Lip = Pal.Sky.Body };
    /// <summary>
    /// Leaves 20 units beside the rim and 50 above it for the thick rim and its strokes. Far and
    /// Near share these bounds.
    /// </summary>
    static readonly SKRect Whole = new(-HalfRim - 20, -Height - 50, HalfRim + 20, 30);

    /// <summary>
    /// The closed outline, clockwise from the upper left. The bottom corners are curves that start
    /// 56 above the foot and end at 96 to either side of the middle, which is HalfRim - 94.
    /// </summary>
    static SKPath Cup() => Svg($"M{-HalfRim} {-Height} L{HalfRim} {-Height} L{HalfFoot} -56 Q{HalfFoot - 6} 0 {HalfRim - 94} 0 L{94 - HalfRim} 0 Q{6 - HalfFoot} 0 {-HalfFoot} -56 Z");

    /// <summary>Behind the water: shadow, far wall and far half of the rim.</summary>
    public static readonly Picture Far = new("glass far", Whole, c =>
    {
        using var cup = Cup();
        Shadow(c, cup, 14, 26, Pal.Wood.Shadow.A(.4f));
        Fill(c, cup, Pal.Mix(Pal.Sky.Light, SKColors.White, .35f).A(.8f));
        using var back = Oval(0, -Height, HalfRim, 26);
        Fill(c, back, Pal.Sky.Body.A(.4f));
        // Angles run clockwise from the right, so 180 to 360 passes over the top of the ellipse,
        // which is its far half. Near takes 0 to 180 for the other half.
        using var arc = Build(q => q.AddArc(Box(0, -Height, HalfRim * 2, 52), 180, 180));
        using var far = Tube(arc, 15);
        Toy(c, far, Rim, 4, 0, false);
    });

    /// <summary>Before the water: near wall, strips of light and near half of the rim.</summary>
    public static readonly Picture Near = new("glass near", Whole, c =>
    {
        // The same outline as Cup but left open at the top, so that no stroke runs across the
        // mouth of the glass.
        using (var wall = Svg($"M{-HalfRim} {-Height} L{-HalfFoot} -56 Q{6 - HalfFoot} 0 {94 - HalfRim} 0 L{HalfRim - 94} 0 Q{HalfFoot - 6} 0 {HalfFoot} -56 L{HalfRim} {-Height}"))
        {
            Line(c, wall, Pal.Sky.Lip.A(.4f), 18);
            Line(c, wall, SKColors.White, 11);
        }
        using (var foot = Svg($"M{-HalfFoot + 26} -26 H{HalfFoot - 26}")) Line(c, foot, SKColors.White.A(.45f), 9);
        using (var strip = Svg($"M-150 {74 - Height} L-128 -130")) Line(c, strip, SKColors.White.A(.8f), 17);
        using (var small = Svg($"M152 {66 - Height} L144 {140 - Height}")) Line(c, small, SKColors.White.A(.7f), 11);
        using var arc = Build(q => q.AddArc(Box(0, -Height, HalfRim * 2, 52), 0, 180));
        using var near = Tube(arc, 19);
        Toy(c, near, Rim, 7, 0, false);
    });

    /// <summary>The lid that snaps on when the glass is full: a wooden disc with a knob, around the middle of the rim.</summary>
    public static readonly Picture Lid = new("glass lid", new(-HalfRim - 24, -110, HalfRim + 24, 60), c =>
    {
        // At 350 wide this part fits inside the 380 of the rim, while the disc above it is 406
        // wide and overhangs by 13 on each side.
        using var under = Block(0, 16, HalfRim * 2 - 30, 44, 20);
        Toy(c, under, Pal.Cherry, 6, 0, false);
        using var top = Block(0, -14, HalfRim * 2 + 26, 54, 26);
        Toy(c, top, Pal.Cherry, 13);
        using var gloss = Block(-30, -28, HalfRim * 1.2f, 9, 4);
        Fill(c, gloss, SKColors.White.A(.5f));
        using var knob = Circle(0, -66, 30);
        Toy(c, knob, Pal.Honey, 9);
        using var spark = Oval(-9, -76, 9, 6);
        Fill(c, spark, SKColors.White.A(.8f));
    });

    /// <summary>
    /// The name carries both arguments, so each drawing has its own. With s at 122 the cheeks reach
    /// about 111 to the side, within the 130 that the box allows.
    /// </summary>
    public static Picture Face(GlassFace face, bool blink = false) => new($"glass face {face} {blink}", Box(0, 0, 260, 230), c =>
    {
        const float s = 122;
        foreach (int d in new[] { -1, 1 }) Eye(c, face, blink, d, s);
        Mouth(c, face, s);
    });

    /// <summary>
    /// Here d is -1 for the left eye and 1 for the right, and mirrors whatever isn't symmetric.
    /// </summary>
    static void Eye(SKCanvas c, GlassFace face, bool blink, int d, float s)
    {
        float x = d * s * .46f, y = -s * .12f;
        using (var cheek = Oval(d * s * .74f, s * .2f, s * .17f, s * .11f)) Fill(c, cheek, Pal.Guava.Body.A(.85f));
        if (face == GlassFace.Happy || blink)
        {
            // The sign bends the line: 1 puts the control point above the ends for a laughing
            // arch, and -.6 puts it below them for a closed lid. A happy face keeps its arch when
            // it blinks.
            float up = face == GlassFace.Happy ? 1 : -.6f;
            using var arc = Svg($"M{x - s * .2f} {y + s * .08f * up} Q{x} {y - s * .26f * up} {x + s * .2f} {y + s * .08f * up}");
            Line(c, arc, Pal.Ink.Lip, s * .11f);
        }
        else
        {
            float tall = face == GlassFace.Amazed ? .26f : .21f;
            using var eye = Oval(x, y, s * (face == GlassFace.Amazed ? .2f : .17f), s * tall);
            Fill(c, eye, Pal.Ink.Lip);
            using var spark = Circle(x + s * .06f, y - s * .09f, s * .08f);
            Fill(c, spark, SKColors.White);
            using var small = Circle(x - s * .06f, y + s * .09f, s * .04f);
            Fill(c, small, SKColors.White.A(.9f));
        }
        if (face is GlassFace.Amazed)
        {
            using var brow = Svg($"M{x - s * .15f} {y - s * .42f} Q{x} {y - s * .54f} {x + s * .15f} {y - s * .42f}");
            Line(c, brow, Pal.Ink.Lip, s * .08f);
        }
        // Subtracting d times the offset finds the inner end. It lies at .44 of s above the eye
        // and the outer end at .32, so the brows slope down outwards on both sides. They stay
        // during a blink.
        if (face is GlassFace.Sad or GlassFace.Worried)
        {
            using var brow = Svg($"M{x - d * s * .17f} {y - s * .44f} L{x + d * s * .17f} {y - s * .32f}");
            Line(c, brow, Pal.Ink.Lip, s * .08f);
        }
    }

    static void Mouth(SKCanvas c, GlassFace face, float s)
    {
        if (face == GlassFace.Neutral)
        {
            using var smile = Svg($"M{-s * .17f} {s * .26f} Q0 {s * .4f} {s * .17f} {s * .26f}");
            Line(c, smile, Pal.Ink.Lip, s * .1f);
            return;
        }
        if (face == GlassFace.Worried)
        {
            // T mirrors the last control point: from -.1, .2 about 0, .32 it becomes .1, .44,
            // which turns the second half into a dip and makes the line wavy.
            using var doubt = Svg($"M{-s * .2f} {s * .34f} Q{-s * .1f} {s * .2f} 0 {s * .32f} T{s * .2f} {s * .3f}");
            Line(c, doubt, Pal.Ink.Lip, s * .1f);
            return;
        }
        if (face == GlassFace.Sad)
        {
            using var frown = Svg($"M{-s * .2f} {s * .42f} Q0 {s * .16f} {s * .2f} {s * .42f}");
            Line(c, frown, Pal.Ink.Lip, s * .1f);
            using var tear = Svg($"M{s * .62f} {s * .02f} Q{s * .76f} {s * .26f} {s * .62f} {s * .3f} Q{s * .48f} {s * .26f} {s * .62f} {s * .02f} Z");
            Fill(c, tear, Pal.Sky.Light);
            Line(c, tear, Pal.Sky.Lip, 4);
            return;
        }
        // Neutral, Worried and Sad have returned by now. Amazed gets a round open mouth, and
        // whatever is left, such as Happy, gets the wide grin.
        string shape = face == GlassFace.Amazed
            ? $"M{-s * .2f} {s * .2f} Q0 {s * .1f} {s * .2f} {s * .2f} Q{s * .25f} {s * .58f} 0 {s * .6f} Q{-s * .25f} {s * .58f} {-s * .2f} {s * .2f} Z"
            : $"M{-s * .3f} {s * .18f} L{s * .3f} {s * .18f} Q{s * .27f} {s * .58f} 0 {s * .58f} Q{-s * .27f} {s * .58f} {-s * .3f} {s * .18f} Z";
        using var mouth = Svg(shape);
        Fill(c, mouth, Pal.Ink.Lip);
        Line(c, mouth, Pal.Ink.Lip, s * .06f);
        c.Save();
        // The tongue reaches from .44 to .76 of s, below the mouth's lower edge at about .6, so
        // the clip cuts it off there. Restore has to follow, or later drawing would be clipped as
        // well.
        c.ClipPath(mouth, SKClipOperation.Intersect, true);
        using var tongue = Oval(0, s * .6f, s * .17f, s * .16f);
        Fill(c, tongue, Pal.Cherry.Body);
        c.Restore();
    }
}
