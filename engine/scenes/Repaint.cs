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
    public const int MostParts = 12;

    /// <param name="What">Nothing for the ground.</param>
    /// <param name="Look">Equal for equal looks; 0 for what may look different each time.</param>
    /// <param name="Recorded">How it is painted; nothing for what paints itself at once.</param>
    public readonly record struct Thing(Drawer? What, SKRectI Area, ulong Look, int Seen, SKPicture? Recorded);

    readonly SKPictureRecorder recorder = new();
    readonly Dictionary<Drawer, int> places = [];
    List<Thing> now = [], last = [];
    (int, int) size;
    bool knows;

    public IReadOnlyList<Thing> Things => now;
    /// <summary>What has changed, in pixels.</summary>
    public SKRegion Changed { get; } = new();
    public SKRectI Window { get; private set; }

    /// <summary>The canvas holds something else than the last frame.</summary>
    public void Forget() { Clear(last); knows = false; }

    public void Begin(int width, int height)
    {
        Clear(now);
        if (size != (width, height)) Forget();
        (size, Window) = ((width, height), new(0, 0, width, height));
    }

    public void Add(Drawer what, SKRectI area, SKRectI within, ulong look, int seen)
    {
        area = SKRectI.Intersect(SKRectI.Inflate(area, Edge, Edge), within);
        if (!area.IsEmpty) now.Add(new(what, area, look, seen, null));
    }

    /// <summary>Takes down what is painted next, in pixels, until <see cref="Keep"/>.</summary>
    public SKCanvas Record(SKRectI within)
    {
        var canvas = recorder.BeginRecording(Window, useRTree: true);
        if (within != Window) canvas.ClipRect(within);
        return canvas;
    }

    public void Keep(Drawer? what, SKRectI within, ulong look, int seen)
    {
        var picture = recorder.EndRecording();
        // what paints nothing has an empty one
        var area = SKRectI.Ceiling(picture.CullRect, true);
        if (!area.IsEmpty) area = SKRectI.Intersect(SKRectI.Inflate(area, Edge, Edge), within);
        if (area.IsEmpty) picture.Dispose();
        else now.Add(new(what, area, look, seen, picture));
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
            last[before] = old with { Seen = -1 };
        }
        foreach (var old in last) if (old.Seen >= 0) Include(old.Area);
        int parts = 0;
        using (var all = Changed.CreateRectIterator()) while (all.Next(out _)) parts++;
        if (parts > MostParts) Changed.SetRect(Changed.Bounds);
    }

    void Include(SKRectI area) { area.Intersect(Window); if (!area.IsEmpty) Changed.Op(area, SKRegionOperation.Union); }

    /// <summary>The frame has been painted: the next one is compared with it.</summary>
    public void End()
    {
        (now, last, knows) = (last, now, true);
        Clear(now);
        // what has been painted keeps no pictures alive
        for (int i = 0; i < last.Count; i++) if (last[i].Recorded is { } p) { p.Dispose(); last[i] = last[i] with { Recorded = null }; }
    }

    static void Clear(List<Thing> things)
    {
        foreach (var thing in things) thing.Recorded?.Dispose();
        things.Clear();
    }

    public void Dispose() { Clear(now); Clear(last); recorder.Dispose(); Changed.Dispose(); }
}
