/*
 * Draws a cup as the button's sign: bowl, two ears, stem and foot are joined into one path and
 * handed to Kit.Cut.
 */
using SkiaSharp;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Would lead to the ranking.</summary>
public sealed class RankTabButton : MenuTabButton
{
    public static readonly Sign Sign = (c, x, y, r, rim) =>
    {
        // The outline is written for a radius of 1, so it is scaled by r before it is moved; the
        // other way round, x and y would be scaled too.
        using var bowl = Kit.Moved(Kit.Scaled(Kit.Svg("M-.62 -.92 H.62 C.66 -.1 .4 .2 0 .3 C-.4 .2 -.66 -.1 -.62 -.92 Z"), r), x, y);
        using var ears = Kit.Tube(Kit.Moved(Kit.Scaled(Kit.Svg("M-.56 -.66 C-1.16 -.72 -1.04 -.08 -.4 -.1 M.56 -.66 C1.16 -.72 1.04 -.08 .4 -.1"), r), x, y), r * .2f);
        using var stem = Kit.Block(x, y + r * .46f, r * .26f, r * .5f, r * .06f);
        using var foot = Kit.Block(x, y + r * .8f, r * 1.02f, r * .32f, r * .12f);
        using var a = bowl.Op(ears, SKPathOp.Union)!;
        using var b = a.Op(stem, SKPathOp.Union)!;
        using var all = b.Op(foot, SKPathOp.Union)!;
        Kit.Cut(c, all, r, rim);
    };
}
