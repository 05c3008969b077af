namespace Tessarine.Engine;

/// <summary>One picture as pixels, at one size.</summary>
sealed class Pixels(SKImage image, SKRect area, float scale) : IDisposable
{
    static long made;
    /// <summary>No other pixels have it, also not those of the same picture at another time.</summary>
    public ulong Number { get; } = (ulong)Interlocked.Increment(ref made);
    public SKImage Image => image;
    /// <summary>The same in memory.</summary>
    public SKPixmap Bits { get; } = image.PeekPixels();
    /// <summary>What the pixels cover, in stage units.</summary>
    public SKRect Area => area;
    /// <summary>Pixels a stage unit.</summary>
    public float Scale => scale;
    /// <summary>The clear pixels that were cut off at its left and upper edge.</summary>
    public SKPointI Cut { get; init; }
    /// <summary>Round what is painted, in pixels; null where nothing is gained by it.</summary>
    public SKPath? Outline { get; init; }
    /// <inheritdoc cref="Picture.Picked"/>
    public bool Picked { get; init; }
    /// <summary>What is left of the area.</summary>
    public SKRect Rest => SKRect.Create(area.Left + Cut.X / scale, area.Top + Cut.Y / scale, image.Width / scale, image.Height / scale);
    public long Bytes => 4L * image.Width * image.Height;

    /// <summary>Rank in the order of showing.</summary>
    public long Shown;
    /// <summary>The last frame that showed it, and the last that did so at its own size.</summary>
    public long Seen, Fitted;
    /// <summary>The usual size when it was painted: another window has another one.</summary>
    public float Usual;

    public void Dispose()
    {
        Bits.Dispose();
        image.Dispose();
        Outline?.Dispose();
    }
}

/// <summary>The pictures of one game, with a count of the frames that it has shown.</summary>
sealed class GamePictures
{
    public readonly Dictionary<string, KeptPicture> Kept = [];
    /// <summary>Those being painted on other threads.</summary>
    public readonly Dictionary<string, Task<Pixels>> Coming = [];
    /// <summary>Those that will be, a few at a time, with the scale: what a frame needs now must not queue behind them.</summary>
    public readonly OrderedDictionary<string, (Picture Picture, float Scale)> Waiting = [];
    public long Frame;
}

/// <summary>A picture in all the sizes kept of it, and the size that may be the next.</summary>
sealed class KeptPicture
{
    public readonly List<Pixels> Sizes = [];
    float next;
    long seen;
    int calm;

    /// <summary>The smallest pixels that need no stretching, else the largest there are.</summary>
    public Pixels Nearest(float scale)
    {
        var best = Sizes[0];
        foreach (var s in Sizes)
        {
            if (PictureCache.Same(scale, s.Scale)) return s;
            if (best.Scale < scale ? s.Scale > best.Scale : s.Scale >= scale && s.Scale < best.Scale) best = s;
        }
        return best;
    }

    /// <summary>
    /// For how many frames on end the picture has been shown at this size. Only one size is watched at a time, until a frame
    /// comes without it, so that pieces at several sizes don't keep one another waiting.
    /// </summary>
    public int Rested(float scale, long frame)
    {
        if (PictureCache.Same(scale, next))
        {
            if (seen < frame) calm = seen == frame - 1 ? calm + 1 : 0;
            seen = frame;
            return calm;
        }
        if (seen < frame - 1) (next, seen, calm) = (scale, frame, 0);
        return 0;
    }
}
