namespace Tessarine.Engine;

/// <summary>Tess, her face, and the pictures of the three shelves.</summary>
public static partial class Kit
{
    const string LeafShape = "M0 0 C.1 -.55 .6 -.75 1.15 -.6 C1.05 -.05 .55 .25 0 0 Z";

    /// <summary>The collection's face: wide-set eyes with a spark, small mouth, warm cheeks. <paramref name="s"/> is half its width.</summary>
    public static void Face(SKCanvas c, float x, float y, float s, Mood mood, SKColor? ink = null, bool blink = false)
    {
        var dark = ink ?? Pal.Ink.Lip;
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
                Dot(side * .42f + .0525f, -.1675f, .0735f, .0735f, SKColors.White);
            }
            Dot(side * .64f, .2f, .14f, .1f, Pal.Cherry.Body.A(.5f));
        }
        if (mood == Mood.Joy) Stroke("M-.6125 .0075 Q-.42 -.3425 -.2275 .0075 M.2275 .0075 Q.42 -.3425 .6125 .0075", .11f);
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
        Line(c, mouth, dark, s * .08f);
        c.Save();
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
        c.RotateDegrees(turn);
        using var p = Scaled(Svg(LeafShape), s);
        Toy(c, p, Pal.Pear, lip, 0, false);
        c.Restore();
    }

    /// <summary>Tess, the mascot: a tangerine-coloured tile with a leaf. <paramref name="r"/> is half her width.</summary>
    public static void Tess(SKCanvas c, float x, float y, float r, Mood mood, float turn = 0, bool blink = false)
    {
        c.Save();
        c.RotateDegrees(turn, x, y);
        using var body = Block(x, y, r * 2, r * 1.9f, r * .66f);
        Toy(c, body, Pal.Tangerine, r * .17f);
        using var gloss = Block(x - r * .34f, y - r * .7f, r * .66f, r * .16f, r * .08f);
        Fill(c, gloss, SKColors.White.A(.6f));
        using var stalk = Svg("M0 -.92 Q-.02 -1.1 .08 -1.2", x, y, r);
        Line(c, stalk, Pal.Fern.Lip, r * .13f);
        Leaf(c, x + r * .06f, y - r * 1.12f, r * .56f, -4, r * .06f);
        Face(c, x, y + r * .1f, r * .86f, mood, blink: blink);
        c.Restore();
    }

    /// <summary>A beach ball.</summary>
    public static void CasualPic(SKCanvas c, float x, float y, float r)
    {
        Ball(c, x, y, r, Pal.Cream with { Lip = Pal.Cherry.Light }, false);
        using var ball = Circle(x, y, r);
        using var strip = Svg("M0 0 Q.5 -.35 .5 -1.4 L-.3 -1.4 Q.1 -.5 0 0 Z");
        c.Save();
        c.ClipPath(ball, SKClipOperation.Intersect, true);
        c.Translate(x, y);
        c.Scale(r);
        c.RotateDegrees(-20);
        foreach (var hue in (ReadOnlySpan<Hue>)[Pal.Cherry, Pal.Sky, Pal.Honey])
        {
            Fill(c, strip, hue.Body);
            c.RotateDegrees(120);
        }
        c.Restore();
        Bevel(c, ball, r * .12f, SKColors.White.A(.6f), Pal.Cherry.Shadow.A(.45f));
        using var cap = Circle(x, y, r * .16f);
        Fill(c, cap, SKColors.White);
    }

    /// <summary>A piece of a jigsaw puzzle.</summary>
    public static void PuzzlePic(SKCanvas c, float x, float y, float r)
    {
        using var whole = Joined(Block(x - r * .08f, y + r * .1f, r * 1.5f, r * 1.5f, r * .3f),
            Circle(x + r * .74f, y + r * .1f, r * .32f), Circle(x - r * .08f, y - r * .72f, r * .32f));
        using var notch = Circle(x - r * .76f, y + r * .1f, r * .27f);
        using var piece = whole.Op(notch, SKPathOp.Difference)!;
        Toy(c, piece, Pal.Honey, r * .2f);
    }

    /// <summary>A sleepy cloud.</summary>
    public static void CalmPic(SKCanvas c, float x, float y, float r)
    {
        using var puffs = Build(b =>
        {
            b.AddCircle(x - r * .55f, y + r * .2f, r * .5f);
            b.AddCircle(x + r * .58f, y + r * .22f, r * .46f);
            b.AddCircle(x, y - r * .15f, r * .68f);
            b.AddRoundRect(new(x - r * .9f, y, x + r * .9f, y + r * .7f), r * .34f, r * .34f);
        });
        using var cloud = puffs.Simplify()!;
        Toy(c, cloud, Pal.Cream with { Lip = Pal.Sky.Light }, r * .2f);
        Face(c, x, y + r * .12f, r * .72f, Mood.Sleepy);
    }
}
