using SkiaSharp;

namespace Tessarine.Tests.Engine.Drawing;

public class PictureTests
{
    static (PictureCache, SKSurface, Picture) Ready(Action painted) => (new(), SKSurface.Create(new SKImageInfo(200, 200)),
        new("dot", new(-20, -20, 20, 20), c => { painted(); using var p = Kit.Circle(0, 0, 20); Kit.Fill(c, p, Pal.Cherry.Body); }));

    [Fact]
    public void APictureIsPaintedOnceWhileItStaysOrGrowsForAMoment()
    {
        int painted = 0;
        var (cache, surface, dot) = Ready(() => painted++);
        using (cache) using (surface)
        {
            var c = surface.Canvas;
            for (int i = 0; i <= 40; i++)
            {
                c.Clear();
                c.ResetMatrix();
                c.Translate(100, 100);
                c.Scale(.1f + i * .025f);
                cache.Draw(c, dot, 0, 0);
            }
            Assert.Equal(1, painted);
            using var image = surface.Snapshot();
            Assert.Equal(Pal.Cherry.Body, image.PeekPixels().GetPixelColor(100, 100));
        }
    }

    [Fact]
    public void APictureThatRestsAtAnotherSizeBecomesSharpThere()
    {
        int painted = 0;
        var (cache, surface, dot) = Ready(() => painted++);
        using (cache) using (surface)
        {
            cache.Draw(surface.Canvas, dot, 0, 0);
            surface.Canvas.Scale(1.3f);
            for (int i = 0; i < 60; i++) cache.Draw(surface.Canvas, dot, 0, 0);
            Assert.Equal(2, painted);
        }
    }

    [Fact]
    public void TextIsMadeToFit()
    {
        float size = TextPictures.Fit("Opening the toy box", 300, 80);
        Assert.InRange(Kit.TextWidth("Opening the toy box", size, .045f), 299, 301);
        Assert.Equal(80, TextPictures.Fit("Hi", 300, 80));
    }

    [Fact]
    public void ManyStagesCanPaintAtOnce() => Parallel.For(0, 16, i =>
    {
        using var surface = SKSurface.Create(new SKImageInfo(300, 100));
        Kit.Title(surface.Canvas, $"Level {i}", 150, 50, 60, SKColors.White, SKColors.White, Pal.Ink.Lip);
    });
}
