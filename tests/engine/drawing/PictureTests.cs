/*
 * Checks the cache that keeps painted pictures as images: how often it paints, on which thread,
 * how sharp and how large the images are, and when they go. Most tests give a picture a paint
 * callback that counts its calls, draw it many times at changing sizes or places, and compare the
 * count, the pixels or the bytes held. Ready makes the usual set, Frame marks the passing of a
 * frame, and Show repeats a draw at one scale. The last tests go through a whole stage, where a
 * session does the drawing.
 */
using SkiaSharp;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Drawing;

public class PictureTests
{
    /// <summary>
    /// Runs the callback whenever the dot is really painted, not when a kept image is drawn. The
    /// caller disposes the cache and the surface.
    /// </summary>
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
                // Grows from .1 to 1.1 in 41 draws, all of which have to be served by the one
                // painting.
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
            // Set once, outside the loop, so the dot stays at 1.3 for all 60 frames. One painting
            // for the first size and one for the new are expected, not one a frame.
            surface.Canvas.Scale(1.3f);
            for (int i = 0; i < 60; i++) Frame(cache, () => cache.Draw(surface.Canvas, dot, 0, 0));
            Assert.Equal(2, painted);
        }
    }

    /// <summary>
    /// The cases cover an upright, a scaled and a turned canvas, since cutting off clear edges must
    /// not shift the dot in any of them.
    /// </summary>
    [Theory, InlineData(0, 1), InlineData(0, 1.2f), InlineData(30, 1)]
    public void ClearEdgesAreCutOffAndWhatIsPaintedStaysInPlace(float turn, float size)
    {
        using PictureCache cache = new();
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        // a small dot far from the middle of its bounds
        Picture dot = new("lonely", new(-90, -90, 90, 90), c => { using var p = Kit.Circle(50, -30, 6); Kit.Fill(c, p, Pal.Cherry.Body); });
        surface.Canvas.Translate(100, 100);
        surface.Canvas.RotateDegrees(turn);
        surface.Canvas.Scale(size);
        // Where the dot's middle falls in pixels: unturned and at size 1, (50, -30) becomes (150,
        // 70).
        var at = surface.Canvas.TotalMatrix.MapPoint(50, -30);
        cache.Draw(surface.Canvas, dot, 0, 0);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        Assert.Equal(Pal.Cherry.Body, pixels.GetPixelColor((int)at.X, (int)at.Y));
        // Even at size 1.2 the dot's radius is 7.2, so 10 pixels away from its middle must be
        // clear.
        foreach (var (x, y) in new[] { (10, 0), (-10, 0), (0, 10), (0, -10) }) Assert.Equal(0, pixels.GetPixelColor((int)at.X + x, (int)at.Y + y).Alpha);
        // Four bytes a pixel for at most 20 by 20. The full bounds of 180 by 180 would take
        // 129,600 bytes.
        Assert.InRange(cache.Bytes, 1, 4 * 20 * 20);
    }

    [Fact]
    public void WhatIsCutOffOnlyOnTheRightAndBelowIsNotStretched()
    {
        using PictureCache cache = new();
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        Picture corner = new("corner", new(0, 0, 90, 90), c => c.DrawRect(-9, -9, 29, 29, new() { Color = Pal.Cherry.Body })) { Margin = 1 };
        surface.Canvas.Translate(50, 50);
        surface.Canvas.Scale(.8f);
        cache.Draw(surface.Canvas, corner, 0, 0);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        // The square ends at 20, which is pixel 50 + 16 = 66. So 62 lies within it and 72 beyond;
        // a cut image stretched over the full bounds would cover 72 too.
        Assert.Equal((255, 0), (pixels.GetPixelColor(62, 62).Alpha, pixels.GetPixelColor(72, 72).Alpha));
    }

    [Theory, InlineData(0, 1.15f, 0), InlineData(33, 1, 0), InlineData(-100, .8f, 0), InlineData(33, 1, 1)]
    public void ALargePictureTurnsAsIfItHadKeptItsClearEdges(float turn, float size, int shape)
    {
        void Paint(SKCanvas c)
        {
            using var p = shape == 0 ? Kit.Poly(4, (-190, -120), (150, -170), (60, 30), (110, 160)) : Kit.StarPath(20, 10, 150);
            Kit.Fill(c, p, Pal.Cherry.Body.A(.8f), 12);
        }
        byte[] Shown(Picture picture)
        {
            using PictureCache cache = new();
            using var surface = SKSurface.Create(new SKImageInfo(500, 500));
            surface.Canvas.Translate(250, 250);
            surface.Canvas.RotateDegrees(turn);
            surface.Canvas.Scale(size);
            // Clears and draws twice, so that the bytes compared are those of a repeated draw.
            for (int i = 0; i < 2; i++) { surface.Canvas.Clear(); cache.Draw(surface.Canvas, picture, 0, 0, .9f); }
            using var image = surface.Snapshot();
            using var pixels = image.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
        var whole = Shown(new("whole", new(-250, -250, 250, 250), Paint) { Margin = 0 });
        // Both pictures reach 250 from the middle, as 240 + 10 and as 250 + 0, and paint the same
        // shape. What differs in the result comes from how the cache treats bounds and margin.
        var cut = Shown(new("cut", new(-240, -240, 240, 240), Paint) { Margin = 10 });
        // Two blank images would be equal as well, so something must have been drawn.
        Assert.Contains(whole, b => b > 100);
        // Subtracting bytes gives an int, so differences below zero are seen too.
        Assert.All(whole.Zip(cut), p => Assert.InRange(p.First - p.Second, -3, 3));
    }

    [Fact]
    public void ALargePictureBecomesSharpWithoutHoldingUpAFrame()
    {
        List<int> threads = [];
        using PictureCache cache = new();
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        Picture room = new("room", new(0, 0, 800, 800), _ => threads.Add(Environment.CurrentManagedThreadId));
        Frame(cache, () => cache.Draw(surface.Canvas, room, 0, 0));
        surface.Canvas.Scale(1.3f);
        // Frames go on until the second painting is done, with 30 seconds as the limit. The thread
        // numbers then show that it was not made on the thread of the first.
        Assert.True(SpinWait.SpinUntil(() => { Frame(cache, () => cache.Draw(surface.Canvas, room, 0, 0)); return cache.Painted == 2; }, 30_000));
        Assert.Equal(2, threads.Count);
        Assert.NotEqual(threads[0], threads[1]);
    }

    [Fact]
    public void WhatComesInFromTheFrontTakesLittleMoreThanTheWindow()
    {
        int painted = 0;
        using PictureCache cache = new();
        using var surface = SKSurface.Create(new SKImageInfo(216, 384));
        Picture large = new("large", new(-400, -400, 400, 400), c => { painted++; c.Clear(Pal.Cherry.Body); });
        for (int i = 0; i <= 60; i++)
            Frame(cache, () =>
            {
                surface.Canvas.ResetMatrix();
                surface.Canvas.Translate(108, 192);
                // Falls from 1.4 to .2 in 30 frames and rests there for the other 31. At the start
                // the picture is 1120 pixels wide, far beyond the window of 216.
                surface.Canvas.Scale(.2f * MathF.Max(1, 7 - i * .2f));
                cache.Draw(surface.Canvas, large, 0, 0);
                // Room for four windows of four bytes a pixel, 1,327,104 bytes. The whole picture
                // at its largest would need about five million.
                Assert.InRange(cache.Bytes, 1, 4L * 4 * 216 * 384);
            }, usual: .2f);
        // once for the flight, once for the place where it rests
        Assert.Equal(2, painted);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void APreparedPictureIsPaintedOnceOnAnotherThread(bool beforeTheFirstFrame)
    {
        List<int> threads = [];
        var (cache, surface, dot) = Ready(() => threads.Add(Environment.CurrentManagedThreadId));
        using (cache) using (surface)
        {
            if (!beforeTheFirstFrame) Frame(cache, () => { });
            // Asked for twice, to show that the second request adds no painting.
            cache.Prepare(dot);
            cache.Prepare(dot);
            // Runs only when no frame had passed before the request; the empty frames then give
            // the cache the chance to begin.
            for (int i = 0; beforeTheFirstFrame && i < 2; i++) Frame(cache, () => { });
            // Waits until the painting has begun elsewhere, so that the draws below can't be the
            // ones that start it.
            Assert.True(SpinWait.SpinUntil(() => threads.Count > 0, 30_000));
            for (int i = 0; i < 3; i++) Frame(cache, () => cache.Draw(surface.Canvas, dot, 50, 50));
            Assert.NotEqual(Environment.CurrentManagedThreadId, Assert.Single(threads));
            using var image = surface.Snapshot();
            Assert.Equal(Pal.Cherry.Body, image.PeekPixels().GetPixelColor(50, 50));
        }
    }

    /// <summary>
    /// Setting Usual is what tells the cache of a new frame, even with the same value: the tests
    /// that pass an empty draw rely on this alone. Draws made without it don't move the cache's
    /// time on.
    /// </summary>
    static void Frame(PictureCache cache, Action draw, float usual = 1)
    {
        cache.Usual = usual;
        draw();
    }

    static void Show(PictureCache cache, SKCanvas c, Picture p, float scale, int count)
    {
        // Without the reset the scale would multiply with that of the call before.
        c.ResetMatrix();
        c.Scale(scale);
        for (int i = 0; i < count; i++) cache.Draw(c, p, 50, 50);
    }

    [Fact]
    public void WhatLiesOutsideTheWindowIsPaintedAsideBeforeItComesIntoView()
    {
        int own = 0, aside = 0, here = Environment.CurrentManagedThreadId;
        // Counts by thread: own for paintings on the test's thread, aside for others. Interlocked
        // is needed because the two may run at once.
        var (cache, surface, dot) = Ready(() => Interlocked.Increment(ref Environment.CurrentManagedThreadId == here ? ref own : ref aside));
        using (cache) using (surface)
        {
            // At 400 the dot is far below the surface, which ends at 200.
            for (int i = 0; i < 3; i++) Frame(cache, () => cache.Draw(surface.Canvas, dot, 100, 400));
            Assert.True(SpinWait.SpinUntil(() => aside > 0, 30_000));
            // With a radius of 20 around 210, the dot now reaches up to 190 and is in view. The
            // image made aside must be used, so own stays at zero.
            Frame(cache, () => cache.Draw(surface.Canvas, dot, 100, 210));
            Assert.Equal((0, 1), (own, aside));
        }
    }

    [Fact]
    public void ManyAlikeThatSwellTogetherArePaintedOnce()
    {
        int painted = 0;
        var (cache, surface, dot) = Ready(() => painted++);
        using (cache) using (surface)
        {
            // Forty dots in each of 31 frames, growing by one hundredth a frame. The size doesn't
            // rest, so the first image has to do.
            for (int i = 0; i <= 30; i++) Frame(cache, () => Show(cache, surface.Canvas, dot, 1 + i * .01f, 40));
            Assert.Equal(1, painted);
        }
    }

    [Fact]
    public void EachSizeAtWhichAPictureRestsIsPaintedOnce()
    {
        int painted = 0;
        var (cache, surface, dot) = Ready(() => painted++);
        using (cache) using (surface)
        {
            // Three sizes take turns within each frame. They must not push each other out, or the
            // count would grow with the frames.
            for (int i = 0; i < 100; i++)
                Frame(cache, () => { foreach (float scale in new[] { 1, .8f, .6f }) Show(cache, surface.Canvas, dot, scale, 20); });
            Assert.Equal(3, painted);
        }
    }

    /// <summary>
    /// At 60 from the middle, .02 degrees move the edge by about .02 pixels, and the bytes must be
    /// the same as upright. At 5 degrees it is about 5 pixels, and they must differ.
    /// </summary>
    [Theory]
    [InlineData(.02f, true)]
    [InlineData(5, false)]
    public void APictureThatLeansLessThanAPixelIsAsSharpAsAnUprightOne(float degrees, bool same)
    {
        byte[] Shown(float turn)
        {
            using var cache = new PictureCache();
            using var surface = SKSurface.Create(new SKImageInfo(200, 200));
            // A place between two pixels, so that equality isn't just owed to a start on whole
            // ones.
            surface.Canvas.Translate(100.3f, 100.3f);
            surface.Canvas.RotateDegrees(turn);
            cache.Draw(surface.Canvas, new("board", new(-60, -10, 60, 10), c => { using var p = Kit.Block(0, 0, 100, 20, 5); Kit.Fill(c, p, Pal.Cherry.Body); }), 0, 0);
            using var image = surface.Snapshot();
            return image.PeekPixels().GetPixelSpan().ToArray();
        }
        Assert.Equal(same, Shown(0).SequenceEqual(Shown(degrees)));
    }

    [Fact]
    public void ASquashedPictureKeepsItsFootInPlace()
    {
        using var cache = new PictureCache();
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        surface.Canvas.Translate(100, 180);
        // Wider and flatter by the same factor, as a squash is. The foot is at 0 in the picture
        // and so stays at 180 whatever the scale, with paint just above it and none just below.
        surface.Canvas.Scale(1.1f, 1 / 1.1f);
        cache.Draw(surface.Canvas, new("post", new(-10, -150, 10, 0), c => { using var p = Kit.Round(new(-10, -150, 10, 0), 0); Kit.Fill(c, p, Pal.Cherry.Body); }), 0, 0);
        using var image = surface.Snapshot();
        var pixels = image.PeekPixels();
        Assert.Equal((255, 0), (pixels.GetPixelColor(100, 177).Alpha, pixels.GetPixelColor(100, 184).Alpha));
    }

    [Fact]
    public void APictureThatFailsOnceCanBePaintedLater()
    {
        bool fails = true;
        var (cache, surface, dot) = Ready(() => { if (fails) throw new InvalidOperationException("no paint"); });
        using (cache) using (surface)
        {
            // Both draws must throw, so the first failure may not leave an empty image behind that
            // the second would show. Painted counts successes: one at the end.
            for (int i = 0; i < 2; i++) Assert.Throws<InvalidOperationException>(() => cache.Draw(surface.Canvas, dot, 0, 0));
            fails = false;
            cache.Draw(surface.Canvas, dot, 0, 0);
            Assert.Equal(1, cache.Painted);
        }
    }

    [Fact]
    public void ATextShownAgainLeavesNoGarbage()
    {
        using var cache = new PictureCache();
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        void Count() => cache.Text(surface.Canvas, "Level 27", 100, 100, 40, SKColors.White, outline: Pal.Ink.Lip);
        // Paints the text before anything is measured, so that this first cost stays out.
        Count();
        long Garbage()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 1000; i++) Count();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // on a busy machine the runtime may leave some of its own in between
        Assert.InRange(Enumerable.Range(0, 5).Min(_ => Garbage()), 0, 10_000);
        Assert.Equal(1, cache.Painted);
    }

    [Fact]
    public void EveryHueGetsDarkerFromItsLightToItsShadow()
    {
        static float Brightness(SKColor c) => .3f * c.Red + .59f * c.Green + .11f * c.Blue;
        var hues = typeof(Pal).GetFields().Where(f => f.FieldType == typeof(Hue)).Select(f => (f.Name, Hue: (Hue)f.GetValue(null)!)).ToArray();
        // Guards against finding no fields at all, which would let the checks below pass on
        // nothing. It has to be raised when a hue is added to Pal.
        Assert.Equal(14, hues.Length);
        Assert.All(hues, h =>
        {
            // pieces find the shape of their colour by this name
            Assert.Equal(h.Name, h.Hue.Name);
            float[] tones = [.. new[] { h.Hue.Light, h.Hue.Body, h.Hue.Lip, h.Hue.Shadow }.Select(Brightness)];
            Assert.Equal(tones.OrderDescending(), tones);
        });
    }

    [Fact]
    public void TextIsMadeToFit()
    {
        // Shrinks a long text until it is 300 wide; a short one keeps the size of 80 and is not
        // blown up.
        float size = TextPictures.Fit("Opening the toy box", 300, 80);
        Assert.InRange(Kit.TitleWidth("Opening the toy box", size), 299, 301);
        Assert.Equal(80, TextPictures.Fit("Hi", 300, 80));
    }

    [Fact]
    public void ManyStagesCanPaintAtOnce() => Parallel.For(0, 16, i =>
    {
        // Each round has a surface of its own, so what they share is inside Kit. The test passes
        // if none of them throws.
        using var surface = SKSurface.Create(new SKImageInfo(300, 100));
        Kit.Title(surface.Canvas, $"Level {i}", 150, 50, 60, SKColors.White, SKColors.White, Pal.Ink.Lip);
    });

    [Fact]
    public void ARingThatIsMovedScaledOrTurnedKeepsItsHole()
    {
        // The centre lies inside both circles, which the even-odd rule counts as outside. A copy
        // that lost the rule would be filled there, as both circles run the same way round. Moving
        // by 1 keeps the centre within the hole of radius 10.
        using var ring = Kit.Build(b =>
        {
            b.FillType = SKPathFillType.EvenOdd;
            b.AddCircle(0, 0, 20);
            b.AddCircle(0, 0, 10);
        });
        foreach (var p in (SKPath[])[Kit.Moved(ring, 1, 0), Kit.Scaled(ring, 2), Kit.Turned(ring, 30, 0, 0)])
            using (p) Assert.False(p.Contains(0, 0));
    }

    [Fact]
    public void EachGameHasItsOwnPicturesAndTheyGoWhenItIsLeftOrNobodySeesThem()
    {
        int painted = 0;
        var (cache, surface, dot) = Ready(() => painted++);
        // Draws the same dot in the name of a game; the picture is kept once for each game.
        void Show(string game) { cache.Game = game; Frame(cache, () => cache.Draw(surface.Canvas, dot, 0, 0)); }
        using (cache) using (surface)
        {
            Show("");
            long one = cache.Bytes;
            Show("Pool");
            Assert.Equal((2, 2 * one), (painted, cache.Bytes));
            // Long enough without a draw that one of the two images goes.
            for (int i = 0; i < 3700; i++) Frame(cache, () => { });
            Assert.Equal(one, cache.Bytes);
            Show("Pool");
            Show("");
            // The two draws needed one new painting between them, and leaving Pool dropped its
            // image, so one is left.
            Assert.Equal((3, one), (painted, cache.Bytes));
            cache.Return(dot);
            Assert.Equal(0, cache.Bytes);
        }
    }

    [Fact]
    public void AKeyThatIsPaintedInTwoWaysFailsOnTheTestStage()
    {
        Picture Nut(Hue hue) => new("nut", new(-20, -20, 20, 20), c => { using var p = Kit.Circle(0, 0, 20); Kit.Fill(c, p, hue.Body); });
        // Two pictures with one key are allowed as long as they paint the same; the first Draw
        // must pass.
        using var stage = Stage.Of(s => { s.Stage.Add("a").Show(Nut(Pal.Cherry)); s.Stage.Add("b").Show(Nut(Pal.Cherry)); });
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        stage.Session.Draw(surface.Canvas);
        // The same key with another colour. The next Draw has to fail and name the key, since a
        // cache that goes by keys would show the wrong picture.
        stage.Scene.Stage.Add("c").Show(Nut(Pal.Fern));
        Assert.Contains("\"nut\"", Assert.Throws<InvalidOperationException>(() => stage.Session.Draw(surface.Canvas)).Message);
    }

    [Fact]
    public void AllThatTheFirstFrameNeedsIsPaintedSideBySide()
    {
        // each waits for the other one
        using var both = new Barrier(2);
        // Painted one after the other, the first would wait in vain for the second and count
        // nothing. The count is read straight after Draw, so Draw has to wait for both.
        int met = 0;
        using var stage = Stage.Of(s =>
        {
            for (int i = 0; i < 2; i++)
                s.Stage.Add("dot", 100 * i, 0).Show(new($"dot {i}", new(-20, -20, 20, 20), _ => { if (both.SignalAndWait(30_000)) Interlocked.Increment(ref met); }));
        });
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        stage.Session.Draw(surface.Canvas);
        Assert.Equal(2, met);
    }

    [Fact]
    public void TheBackdropsOfOtherWindowSizesAreNotKept()
    {
        using var stage = Stage.Of(s => s.Ground = Ground.Of(s, Pal.DayCalm));
        using var surface = SKSurface.Create(new SKImageInfo(400, 400));
        for (int i = 0; i < 30; i++)
        {
            stage.Session.Resize(400 - i, 400);
            stage.Session.Draw(surface.Canvas);
            // Room for one backdrop of the full window, 640,000 bytes, and little more. If those
            // of earlier widths were kept, the second one would already exceed it.
            Assert.InRange(stage.Session.Pictures.Bytes, 1, 4 * 410 * 410);
        }
    }
}
