using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>The tightest outline around a heap of points.</summary>
static class Hull
{
    /// <summary>Sorts the points it is given.</summary>
    public static SKPath Of(SKPoint[] all)
    {
        Array.Sort(all, static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y));
        var outline = new SKPoint[2 * all.Length];
        int count = 0, start = 0;
        void Take(SKPoint p)
        {
            while (count - start > 1 && Bend(outline[count - 2], outline[count - 1], p) <= 0) count--;
            outline[count++] = p;
        }
        // along one side there, along the other back; where both meet the point counts once
        foreach (var p in all) Take(p);
        start = --count;
        for (int i = all.Length - 1; i >= 0; i--) Take(all[i]);
        return Build(b => b.AddPoly(outline.AsSpan(0, count - 1), true));
    }

    static float Bend(SKPoint a, SKPoint b, SKPoint c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
