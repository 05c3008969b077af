namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>A closed area between the paths: what is folded paper in the picture.</summary>
public sealed record Facet(IReadOnlyList<Vector2> Outline, IReadOnlyList<int> Paths, float Area);

/// <summary>Eyes, noses, windows: what lies beneath the paths and makes the picture.</summary>
public sealed record Detail(string Kind, Vector2 Place, float Size, string Shape);

/// <summary>A picture of paths that can be traced without lifting the finger. The board's middle is 0,0, y runs down, a unit is 96 of the stage.</summary>
public sealed class Figure(string name, bool isHard, IReadOnlyList<Vector2> corners, IReadOnlyList<LinePath> paths, IReadOnlyList<Detail> details)
{
    /// <summary>Between two points that a hint shows on an arc.</summary>
    const float TrailStep = 1.4f;

    readonly int[][] leaving = [.. corners.Select((_, c) => Enumerable.Range(0, paths.Count).Where(i => paths[i].Ends(c)).ToArray())];
    IReadOnlyList<Facet>? facets;
    IReadOnlyList<(int Path, int From)>? order;

    public string Name => name;
    /// <summary>Of the stroke, and so of the finished picture.</summary>
    public Hue Hue { get; init; } = Pal.Tangerine;
    /// <summary>Announced by a banner.</summary>
    public bool IsHard => isHard;
    public IReadOnlyList<Vector2> Corners => corners;
    public IReadOnlyList<LinePath> Paths => paths;
    public IReadOnlyList<Detail> Details => details;
    public IReadOnlyList<Facet> Facets => facets ??= FindFacets();
    /// <summary>Its paths in an order in which one stroke traces them all, each with the corner where it enters; some are missing when there is none.</summary>
    public IReadOnlyList<(int Path, int From)> Order => order ??= FindOrder();

    /// <summary>The paths that end in a corner.</summary>
    public int[] Leaving(int corner) => leaving[corner];
    /// <summary>Corners in which an odd number of paths ends: a stroke must begin in one of them and end in the other.</summary>
    public IEnumerable<int> OddCorners => Enumerable.Range(0, corners.Count).Where(c => leaving[c].Length % 2 == 1);

    public int NearestCorner(Vector2 at)
    {
        int best = 0;
        for (int i = 1; i < corners.Count; i++) if (Vector2.DistanceSquared(corners[i], at) < Vector2.DistanceSquared(corners[best], at)) best = i;
        return best;
    }

    /// <summary>The way of a whole stroke: what the hint shows.</summary>
    public IReadOnlyList<Vector2> Trail => [corners[Order[0].From], .. TrailPieces.Select(p => p[^1])];

    /// <summary>The same from each of its points to the next; on an arc a piece is bent.</summary>
    public IEnumerable<Vector2[]> TrailPieces
    {
        get
        {
            foreach (var (index, from) in Order)
            {
                var points = paths[index].From(from);
                int steps = points.Length == 2 ? 1 : Math.Max(1, (int)(paths[index].Length / TrailStep)), last = points.Length - 1;
                for (int i = 1; i <= steps; i++) yield return points[(last * (i - 1) / steps)..(last * i / steps + 1)];
            }
        }
    }

    /// <summary>Walks until it is stuck, then puts in the rounds that are still open.</summary>
    IReadOnlyList<(int, int)> FindOrder()
    {
        var used = new bool[paths.Count];
        Stack<(int Corner, int By)> way = new([(OddCorners.FirstOrDefault(), -1)]);
        List<(int Corner, int By)> found = [];
        while (way.TryPeek(out var at))
        {
            int next = leaving[at.Corner].FirstOrDefault(i => !used[i], -1);
            if (next < 0) { found.Add(way.Pop()); continue; }
            used[next] = true;
            way.Push((paths[next].Other(at.Corner), next));
        }
        found.Reverse();
        return [.. found.Skip(1).Select((f, i) => (f.By, found[i].Corner))];
    }

    /// <summary>Follows each path on both sides, always turning into the next one beside it.</summary>
    IReadOnlyList<Facet> FindFacets()
    {
        var round = corners.Select((at, c) => leaving[c].OrderBy(i => { var d = paths[i].From(c)[1] - at; return MathF.Atan2(d.Y, d.X); }).ToList()).ToArray();
        HashSet<(int, int)> walked = [];
        List<Facet> found = [];
        foreach (var start in round.SelectMany((all, c) => all.Select(i => (Path: i, From: c))))
        {
            List<Vector2> outline = [];
            List<int> sides = [];
            for (var side = start; walked.Add(side);)
            {
                outline.AddRange(paths[side.Path].From(side.From).SkipLast(1));
                sides.Add(side.Path);
                int end = paths[side.Path].Other(side.From);
                var around = round[end];
                side = (around[(around.IndexOf(side.Path) + around.Count - 1) % around.Count], end);
            }
            float area = 0;
            for (int i = 0; i < outline.Count; i++) { var (a, b) = (outline[i], outline[(i + 1) % outline.Count]); area += (a.X * b.Y - b.X * a.Y) / 2; }
            // the outside is walked the other way round
            if (area > .01f) found.Add(new(outline, sides, area));
        }
        return found;
    }
}
