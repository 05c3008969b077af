/*
 * Compares two ways of painting the same turned picture: TurnedPrints, working in separate
 * regions, and Print drawing straight to a canvas. Both start from one pixelated card with a hole
 * and one matrix, and end on surfaces of equal size. The order matters for TurnedPrints: Add,
 * Begin, Add again, Paint for the regions, then Draw with the value the second Add gave.
 */
using SkiaSharp;

namespace Tessarine.Tests.Engine.Drawing;

public class TurnedPrintsTests
{
    const int Size = 300, Middle = 120, Shades = 10, EdgePixels = 40;

    /// <summary>Painted in two parts, as by two threads; without a margin its colour reaches to its very edge.</summary>
    [Theory, InlineData(33, 1, 1), InlineData(90, 1, 1), InlineData(-100, .8f, 1), InlineData(190, 1.4f, -1), InlineData(2, 1, -1)]
    public void ATurnedPictureLooksAsTheCanvasWouldPaintIt(float turn, float size, float side)
    {
        using var pixels = new Picture("card", new(-70, -50, 70, 50), c =>
        {
            using var card = Kit.Block(0, 0, 140, 100, 0);
            Kit.Grade(c, card, Pal.Cherry.Body, Pal.Sky.Light);
            using var hole = Kit.Circle(20, 10, 25);
            using var clear = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
            c.DrawPath(hole, clear);
        }) { Margin = 0 }.Pixelate(1);
        // Points are scaled first, then turned, then moved to the centre at 150, because PreConcat
        // puts the new step before the others. A side of -1 makes the x scale negative and so
        // mirrors the card.
        var place = SKMatrix.CreateTranslation(Size / 2, Size / 2).PreConcat(SKMatrix.CreateRotationDegrees(turn)).PreConcat(SKMatrix.CreateScale(size * side, size));
        Print print = new(pixels, place, .8f, null);
        using SKSurface own = SKSurface.Create(new SKImageInfo(Size, Size)), canvas = SKSurface.Create(new SKImageInfo(Size, Size));
        using var paint = new SKPaint();
        print.Draw(canvas.Canvas, paint, hasCard: false);

        using TurnedPrints prints = new();
        SKRectI window = new(0, 0, Size, Size);
        // the first frame tells how much room they take
        Assert.Null(prints.Add(print, window));
        prints.Begin();
        var turned = prints.Add(print, window);
        Assert.NotNull(turned);
        // The lower band is painted before the upper one, and they meet at 120 rather than at the
        // centre, so the seam cuts the card off its axis and a result that hangs on band order
        // would show.
        foreach (var (top, bottom) in new[] { (Middle, Size), (0, Middle) })
        {
            using var part = new SKRegion(new SKRectI(0, top, Size, bottom));
            prints.Paint(part);
        }
        turned.Value.Draw(own.Canvas, paint);

        using SKPixmap a = own.PeekPixels(), b = canvas.PeekPixels();
        var (mine, theirs) = (a.GetPixelSpan().ToArray(), b.GetPixelSpan().ToArray());
        // Two empty surfaces would agree perfectly, so something must have been painted at all.
        Assert.Contains(mine, v => v > 0);
        // where an edge runs through the middle of a pixel, either may have it
        Assert.InRange(mine.Zip(theirs).Chunk(4).Count(p => p.Any(v => Math.Abs(v.First - v.Second) > Shades)), 0, EdgePixels);
    }
}
