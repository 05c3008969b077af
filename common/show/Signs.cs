using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Small drawings that many games show: signs for buttons, the crown of a record, a spark of light.</summary>
public static class Signs
{
    /// <summary>On to the next level.</summary>
    public static readonly Sign Skip = (c, x, y, r, rim) =>
    {
        Play(c, x + r * .5f, y, r * .8f, rim);
        Play(c, x - r * .42f, y, r * .8f, rim);
    };

    /// <summary>Back to the level before.</summary>
    public static readonly Sign Previous = (c, x, y, r, rim) =>
    {
        c.Save();
        c.Scale(-1, 1, x, y);
        Skip(c, x, y, r, rim);
        c.Restore();
    };

    /// <summary>The sign of a best score; <paramref name="r"/> is half its width.</summary>
    public static void Crown(SKCanvas c, float x, float y, float r, float turn = 0)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        using var all = Joined(
            Poly(r * .12f, (-r, -r * .5f), (-r * .45f, -r * .02f), (0, -r * .9f), (r * .45f, -r * .02f), (r, -r * .5f), (r * .78f, r * .7f), (-r * .78f, r * .7f)),
            Circle(-r, -r * .52f, r * .2f), Circle(0, -r * .92f, r * .22f), Circle(r, -r * .52f, r * .2f));
        Line(c, all, Deep(Pal.Tangerine), r * .26f);
        Toy(c, all, Pal.Honey, r * .14f, 0, false);
        using SKPath band = Block(0, r * .42f, r * 1.4f, r * .24f, r * .1f), gem = Circle(0, r * .42f, r * .18f);
        Fill(c, band, Pal.Tangerine.Body);
        Fill(c, gem, Pal.Cherry.Body);
        c.Restore();
    }

    /// <summary>A four-pointed flash with a soft glow, white unless told otherwise.</summary>
    public static void Spark(SKCanvas c, float x, float y, float r, SKColor? colour = null)
    {
        using var p = Svg("M0 -1 Q.14 -.14 1 0 Q.14 .14 0 1 Q-.14 .14 -1 0 Q-.14 -.14 0 -1 Z", x, y, r);
        Fill(c, p, (colour ?? SKColors.White).A(.5f), r * .5f);
        Fill(c, p, colour ?? SKColors.White);
    }
}
