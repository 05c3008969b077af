/*
 * Paints faces and a leaf from paths in small units, which are scaled to the size asked for. Face
 * paints eyes and cheeks side by side, then closed lids or brows, and the mouth last; the mood
 * picks among them, and Joy leaves its mouth to Laugh. Leaf hands its shape to Toy for lip and
 * light.
 */
namespace Tessarine.Engine;

/// <summary>Faces and leaves.</summary>
public static partial class Kit
{
    /// <summary>A leaf of length 1, its stem at 0,0.</summary>
    public const string LeafShape = "M0 0 C.1 -.55 .6 -.75 1.15 -.6 C1.05 -.05 .55 .25 0 0 Z";

    /// <summary>The face of the house: wide-set eyes with a spark, small mouth, warm cheeks. <paramref name="s"/> is half its width.</summary>
    public static void Face(SKCanvas c, float x, float y, float s, Mood mood, SKColor? ink = null, bool blink = false)
    {
        var dark = ink ?? Pal.Ink.Lip;
        // Width is a share of s like the path itself, so the face keeps its look at any size: .11
        // at s = 100 is 11.
        void Stroke(string d, float width)
        {
            using var p = Svg(d, x, y, s);
            Line(c, p, dark, s * width);
        }
        void Dot(float dx, float dy, float rx, float ry, SKColor colour)
        {
            using var p = Oval(x + s * dx, y + s * dy, s * rx, s * ry);
            Fill(c, p, colour);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            if (mood is not (Mood.Joy or Mood.Sleepy) && !blink)
            {
                Dot(side * .42f, -.08f, .175f, .21875f, dark);
                // The shift of .0525 is not multiplied by side, so both sparks sit to the right of
                // their eye's middle, at -.3675 and .4725.
                Dot(side * .42f + .0525f, -.1675f, .0735f, .0735f, SKColors.White);
            }
            Dot(side * .64f, .2f, .14f, .1f, Pal.Cherry.Body.A(.5f));
        }
        if (mood == Mood.Joy) Stroke("M-.6125 .0075 Q-.42 -.3425 -.2275 .0075 M.2275 .0075 Q.42 -.3425 .6125 .0075", .11f);
        // Joy is left out of the blink because its eyes are arcs already; both pairs would lie
        // over each other.
        if (mood == Mood.Sleepy || blink && mood != Mood.Joy) Stroke("M-.6125 -.1675 Q-.42 .1825 -.2275 -.1675 M.2275 -.1675 Q.42 .1825 .6125 -.1675", .11f);
        if (mood is Mood.Worried or Mood.Sad) Stroke("M-.2275 -.5175 L-.6125 -.395 M.2275 -.5175 L.6125 -.395", .09f);

        switch (mood)
        {
            case Mood.Happy: Stroke("M-.22 .24 Q0 .54 .22 .24", .11f); break;
            case Mood.Joy: Laugh(c, x, y, s, dark); break;
            case Mood.Sad: Stroke("M-.18 .42 Q0 .18 .18 .42", .11f); break;
            case Mood.Worried: Stroke("M-.24 .34 Q-.12 .2 0 .34 T.24 .34", .1f); break;
            case Mood.Sleepy: Dot(0, .3f, .08f, .08f, dark); break;
            case Mood.Wow: Dot(0, .34f, .13f, .17f, dark); break;
        }
    }

    static void Laugh(SKCanvas c, float x, float y, float s, SKColor dark)
    {
        using var mouth = Svg("M-.26 .21 L.26 .21 Q.22 .6 0 .6 Q-.22 .6 -.26 .21 Z", x, y, s);
        Fill(c, mouth, dark);
        // The round joins of this line soften the mouth's corners.
        Line(c, mouth, dark, s * .08f);
        c.Save();
        // The tongue reaches from .44 to .76 of s, but the mouth ends at .6; the clip hides the
        // rest.
        c.ClipPath(mouth, SKClipOperation.Intersect, true);
        using var tongue = Oval(x, y + s * .6f, s * .18f, s * .16f);
        Fill(c, tongue, Pal.Cherry.Body);
        c.Restore();
    }

    /// <summary>A leaf whose stem is at the place; <paramref name="s"/> is its length.</summary>
    public static void Leaf(SKCanvas c, float x, float y, float s, float turn = 0, float lip = 4)
    {
        c.Save();
        c.Translate(x, y);
        // Turning after the move keeps the stem at x, y as the centre.
        c.RotateDegrees(turn);
        // The path is scaled, not the canvas, so the lip keeps its thickness whatever the leaf's
        // length.
        using var p = Scaled(Svg(LeafShape), s);
        Toy(c, p, Pal.Pear, lip, 0, false);
        c.Restore();
    }
}
