namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>What a place that the finger has touched means for the stroke.</summary>
public enum Trace { Nothing, Corner, Done, DeadEnd, Overlap }

/// <summary>The rules of one stroke: it stands in a corner or runs along a path from there, and every path is traced once.</summary>
public sealed class Tracing(Figure figure)
{
    /// <summary>A traced path may not be touched so near to its middle.</summary>
    public const float edgeMidpointOffset = .25f;
    /// <summary>A path is won so far before its end.</summary>
    public const float edgeJumpDistance = 1;
    /// <summary>Half as thick as a path is for the finger.</summary>
    public const float edgeRadius = .22f;

    readonly bool[] traced = new bool[figure.Paths.Count];
    /// <summary>The paths as the finger feels them.</summary>
    readonly LinePath[] edges = [.. figure.Paths];
    readonly List<(int Path, int From)> order = [];
    int last = -1;

    public Figure Figure => figure;
    /// <summary>Where the stroke stands, or has entered its path; -1 before it has begun.</summary>
    public int Corner { get; private set; } = -1;
    /// <summary>The path that is being traced, or -1.</summary>
    public int Path { get; private set; } = -1;
    /// <summary>The finger's place on that path.</summary>
    public Vector2 Tip { get; private set; }
    /// <summary>False while the finger is nearer to another path.</summary>
    public bool IsOnPath { get; private set; }
    public IReadOnlyList<(int Path, int From)> Order => order;
    public bool IsTraced(int path) => traced[path];
    public bool IsDone => order.Count == figure.Paths.Count;

    /// <summary>A new stroke begins in the nearest corner, however far away that is.</summary>
    public void Begin(Vector2 at)
    {
        Reset();
        Corner = figure.NearestCorner(at);
        Tip = figure.Corners[Corner];
    }

    public void Reset()
    {
        Array.Clear(traced);
        order.Clear();
        (Corner, Path, last, IsOnPath) = (-1, -1, -1, false);
    }

    /// <summary>From now on the finger feels only the middle of that path.</summary>
    public void ShortenPathEdges(int path) => edges[path] = edges[path].Shortened();

    public Trace Move(Vector2 at)
    {
        if (Corner < 0 || IsDone) return Trace.Nothing;
        if (HasArrived(at)) return Arrive();
        int near = NearestPath(at);
        if (near != Path)
        {
            IsOnPath = false;
            if (near == last) return Trace.Nothing;
            if (traced[near]) return Vector2.Distance(at, edges[near].Middle) < edgeMidpointOffset ? Trace.Overlap : Trace.Nothing;
            Path = near;
        }
        (Tip, IsOnPath) = (edges[Path].Nearest(at), true);
        return HasArrived(at) ? Arrive() : Trace.Nothing;
    }

    bool HasArrived(Vector2 at)
    {
        if (Path < 0) return false;
        int end = figure.Paths[Path].Other(Corner);
        return Vector2.Distance(Tip, figure.Corners[end]) < edgeJumpDistance && figure.NearestCorner(at) == end;
    }

    Trace Arrive()
    {
        traced[Path] = true;
        order.Add((Path, Corner));
        (last, Corner, Path, IsOnPath) = (Path, figure.Paths[Path].Other(Corner), -1, false);
        Tip = figure.Corners[Corner];
        return IsDone ? Trace.Done : Array.TrueForAll(figure.Leaving(Corner), i => traced[i]) ? Trace.DeadEnd : Trace.Corner;
    }

    /// <summary>Of the paths that leave the corner; the first of several under the finger.</summary>
    int NearestPath(Vector2 at)
    {
        int best = -1;
        float least = float.MaxValue;
        foreach (int i in figure.Leaving(Corner))
        {
            float far = MathF.Max(0, Vector2.Distance(at, edges[i].Nearest(at)) - edgeRadius);
            if (far < least) (best, least) = (i, far);
        }
        return best;
    }
}
