using System.Diagnostics;

namespace Tessarine.Engine;

/// <summary>
/// Without a graphics card painting costs by the pixel, and mostly little changes from one picture to the next. This compares
/// what a frame shows with the frame before, thing by thing, and finds the parts of the window that look different.
/// </summary>
sealed class Repaint : IDisposable
{
    /// <summary>Pixels by which a soft edge may reach beyond what is computed.</summary>
    const int Edge = 2;
    /// <summary>More parts than this are painted as one.</summary>
    const int MostParts = 12;
    /// <summary>Pixels that are worth a thread of their own.</summary>
    const int Band = 200_000;
    static readonly int MostThreads = Math.Clamp(Environment.ProcessorCount, 1, 8);
    /// <summary>For each thread. Most of the work often lies in one place: whoever has done a cheap band takes the next.</summary>
    const int MostBands = 4;
    /// <summary>After so many large changes the way that was slower is tried again, and sooner at first: nothing is quick in its first second.</summary>
    const int TryAgain = 64;
    const float Newest = .2f;
    /// <summary>One thread alone may take several frames for a picture. As long as that was twice as slow, it is tried so many times more rarely.</summary>
    const int Rarely = 8;

    /// <param name="What">Nothing for the ground.</param>
    /// <param name="Look">Equal for equal looks; 0 for what may look different each time.</param>
    /// <param name="Recorded">How it is painted, if it isn't a single print.</param>
    /// <param name="Turned">The print as it is turned in memory, if it is.</param>
    public readonly record struct Thing(Drawer? What, SKRectI Area, ulong Look, Mask? Mask, SKPicture? Recorded, Print? Print, TurnedPrint? Turned = null);

    readonly SKPictureRecorder recorder = new();
    readonly TurnedPrints turned = new();
    (SKCanvas Canvas, SKRectI Within)? recording;
    readonly Dictionary<Drawer, int> places = [];
    List<Thing> now = [], last = [];
    (int, int) size;
    bool knows;
    /// <summary>Milliseconds for each pixel, lately: alone, and shared by several threads. On a busy machine these only keep one another waiting.</summary>
    readonly double[] pace = new double[2];
    int tries;

    public IReadOnlyList<Thing> Things => now;
    /// <summary>What has changed, in pixels.</summary>
    public SKRegion Changed { get; } = new();
    public SKRectI Window { get; private set; }

    /// <summary>The canvas holds something else than the last frame.</summary>
    public void Forget() { Clear(last); knows = false; }

    public void Begin(int width, int height)
    {
        Clear(now);
        turned.Begin();
        if (size != (width, height)) Forget();
        (size, Window) = ((width, height), new(0, 0, width, height));
    }

    public void Add(Drawer what, Print print, SKRectI within, ulong look, Mask? mask)
    {
        var area = SKRectI.Intersect(SKRectI.Inflate(print.Area, Edge, Edge), within);
        if (!area.IsEmpty) now.Add(new(what, area, look, mask, null, print, turned.Add(print, area)));
    }

    /// <summary>Takes down what is painted next, in pixels, until <see cref="Keep"/>.</summary>
    public SKCanvas Record(SKRectI within)
    {
        var canvas = recorder.BeginRecording(Window, useRTree: true);
        if (within != Window) canvas.ClipRect(within);
        recording = (canvas, within);
        return canvas;
    }

    /// <summary>Only on the canvas that takes the frame down: any other is painted at once.</summary>
    public TurnedPrint? Turn(SKCanvas canvas, Print print) => recording is { } r && r.Canvas == canvas ? turned.Add(print, r.Within) : null;

    public void Keep(Drawer? what, SKRectI within, ulong look, Mask? mask)
    {
        recording = null;
        var picture = recorder.EndRecording();
        // what paints nothing has an empty one
        var area = SKRectI.Ceiling(picture.CullRect, true);
        if (!area.IsEmpty) area = SKRectI.Intersect(SKRectI.Inflate(area, Edge, Edge), within);
        if (area.IsEmpty) picture.Dispose();
        else now.Add(new(what, area, look, mask, picture, null));
    }

    /// <summary>Fills <see cref="Changed"/>.</summary>
    public void Compare()
    {
        Changed.SetEmpty();
        if (!knows) { Changed.SetRect(Window); return; }
        places.Clear();
        int ground = -1;
        for (int i = 0; i < last.Count; i++) if (last[i].What is { } d) places[d] = i; else ground = i;
        int above = -1;
        foreach (var thing in now)
        {
            int before = thing.What == null ? ground : places.GetValueOrDefault(thing.What, -1);
            if (before < 0) { Include(thing.Area); continue; }
            var old = last[before];
            // what has come to lie above or below others looks different, too
            if (thing.Look == 0 || thing.Look != old.Look || thing.Area != old.Area || before < above) { Include(thing.Area); Include(old.Area); }
            else above = before;
            last[before] = old with { Area = default };
        }
        // what is no longer there
        foreach (var old in last) Include(old.Area);
        int parts = 0;
        using (var all = Changed.CreateRectIterator()) while (all.Next(out _)) parts++;
        if (parts > MostParts) Changed.SetRect(Changed.Bounds);
    }

    void Include(SKRectI area) { area.Intersect(Window); if (!area.IsEmpty) Changed.Op(area, SKRegionOperation.Union); }

    /// <summary>Paints what has changed. Several threads share a large part, as long as that is quicker.</summary>
    /// <param name="cut">Keeps what follows within the mask.</param>
    public void Paint(SKCanvas canvas, SKColor nothing, Action<SKCanvas, Mask?> cut)
    {
        int pixels = Changed.Bounds.Width * Changed.Bounds.Height, bands = Math.Min(pixels / Band, MostThreads * MostBands);
        if (bands < 2) { Paint(canvas, Changed, nothing, cut); return; }
        int quicker = pace[1] <= pace[0] ? 1 : 0, again = pace[1] * 2 < pace[0] ? TryAgain * Rarely : TryAgain;
        int way = ++tries % again == 0 || tries > 2 && tries < TryAgain && int.IsPow2(tries) ? 1 - quicker : quicker;
        long from = Stopwatch.GetTimestamp();
        if (way == 1) Share(canvas, bands, nothing, cut); else Paint(canvas, Changed, nothing, cut);
        double now = Stopwatch.GetElapsedTime(from).TotalMilliseconds / pixels;
        // what was measured long ago says nothing any more
        pace[way] = pace[way] == 0 || way != quicker ? now : pace[way] + (now - pace[way]) * Newest;
    }

    /// <summary>Each thread has its own canvas on the same pixels.</summary>
    void Share(SKCanvas canvas, int bands, SKColor nothing, Action<SKCanvas, Mask?> cut)
    {
        var bounds = Changed.Bounds;
        using (var parts = Changed.CreateRectIterator())
        {
            // whoever has a copy of the picture keeps it: a pixel that is painted anew gives the canvas its own
            parts.Next(out var one);
            canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(SKRect.Create(one.Left, one.Top, 1, 1));
            canvas.Clear(nothing);
            canvas.Restore();
        }
        using var pixels = canvas.Surface?.PeekPixels();
        if (pixels == null) { Paint(canvas, Changed, nothing, cut); return; }
        int next = 0;
        Parallel.For(0, Math.Min(bands, MostThreads), _ =>
        {
            using var own = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
            for (int i; (i = Interlocked.Increment(ref next) - 1) < bands;)
            {
                using var part = new SKRegion(Changed);
                part.Op(new SKRectI(bounds.Left, bounds.Top + bounds.Height * i / bands, bounds.Right, bounds.Top + bounds.Height * (i + 1) / bands), SKRegionOperation.Intersect);
                if (!part.IsEmpty) Paint(own.Canvas, part, nothing, cut);
            }
        });
    }

    void Paint(SKCanvas canvas, SKRegion part, SKColor nothing, Action<SKCanvas, Mask?> cut)
    {
        turned.Paint(part);
        using var paint = new SKPaint();
        int before = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRegion(part);
        canvas.Clear(nothing);
        int free = canvas.Save();
        Mask? mask = null;
        foreach (var thing in now)
        {
            if (!part.Intersects(thing.Area)) continue;
            if (thing.Mask != mask)
            {
                canvas.RestoreToCount(free);
                free = canvas.Save();
                cut(canvas, mask = thing.Mask);
            }
            canvas.ResetMatrix();
            if (thing.Turned is { } ready) ready.Draw(canvas, paint);
            else if (thing.Print is { } print) print.Draw(canvas, paint, hasCard: false);
            else canvas.DrawPicture(thing.Recorded);
        }
        canvas.RestoreToCount(before);
    }

    /// <summary>The frame has been painted: the next one is compared with it.</summary>
    public void End()
    {
        (now, last, knows) = (last, now, true);
        Clear(now);
        // to compare with, their places and looks are enough
        for (int i = 0; i < last.Count; i++) if (last[i].Recorded is { } p) { p.Dispose(); last[i] = last[i] with { Recorded = null }; }
    }

    static void Clear(List<Thing> things)
    {
        foreach (var thing in things) thing.Recorded?.Dispose();
        things.Clear();
    }

    public void Dispose() { Clear(now); Clear(last); recorder.Dispose(); turned.Dispose(); Changed.Dispose(); }
}
