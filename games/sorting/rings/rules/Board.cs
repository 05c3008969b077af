namespace Tessarine.Games.Sorting.Rings;

/// <summary>Three dots in a row that shared a colour.</summary>
public readonly record struct Line(int First, int Middle, int Last, int Color);

/// <summary>
/// Nine dots, numbered along a snake: 0 1 2 / 5 4 3 / 6 7 8.
/// </summary>
public sealed class Board
{
    public const int Centre = 4;

    static readonly (int First, int Middle, int Last)[] Lines =
        [(0, 1, 2), (3, 4, 5), (6, 7, 8), (0, 5, 6), (1, 4, 7), (2, 3, 8), (0, 4, 8), (2, 4, 6)];

    public IReadOnlyList<Dot> Dots { get; } = [.. Enumerable.Range(0, 9).Select(_ => new Dot())];

    public bool Fits(IReadOnlyList<Ring> set) => Dots.Any(d => d.Takes(set));

    /// <summary>
    /// Puts the set down and takes away what it clears: every line through the dot whose three dots share a colour,
    /// and the dot itself. A ring that several lines clear counts once.
    /// </summary>
    public Cleared Drop(IReadOnlyList<Ring> set, int dot)
    {
        var (cleared, gone) = Lay(set, dot);
        foreach (var d in Dots) d.Remove(gone);
        return cleared;
    }

    /// <summary>The rings that a drop would take away. The board stays as it is.</summary>
    public IReadOnlySet<Ring> WouldClear(IReadOnlyList<Ring> set, int dot)
    {
        var gone = Lay(set, dot).Gone;
        Dots[dot].Remove(set.ToHashSet());
        return gone;
    }

    /// <summary>Puts the set down and marks what has to go, but takes nothing away yet.</summary>
    (Cleared Cleared, IReadOnlySet<Ring> Gone) Lay(IReadOnlyList<Ring> set, int dot)
    {
        foreach (var ring in set) Dots[dot].Add(ring);
        List<Line> lines = [];
        HashSet<Ring> gone = [];
        int steps = 0;
        foreach (var (first, middle, last) in Lines)
        {
            if (dot != first && dot != middle && dot != last) continue;
            Dot[] three = [Dots[first], Dots[middle], Dots[last]];
            int before = lines.Count;
            foreach (int color in Shared(three))
            {
                lines.Add(new(first, middle, last, color));
                foreach (var d in three) gone.UnionWith(d.Rings.Where(r => r.Shows(color)));
            }
            if (lines.Count > before) steps++;
        }
        bool whole = Dots[dot].isSameColor;
        if (whole) { steps++; gone.UnionWith(Dots[dot].Rings); }

        (int, Ring)[] rings = [.. Dots.SelectMany((d, i) => d.Rings.Where(gone.Contains).Select(r => (i, r)))];
        return (new(dot, rings, lines, whole, steps), gone);
    }

    /// <summary>The colours that all three show. Three many-coloured rings also make a line, of no colour.</summary>
    static IReadOnlyList<int> Shared(Dot[] three)
    {
        int[] shared = [.. three.SelectMany(d => d.Colors).Distinct().Where(c => three.All(d => d.Shows(c)))];
        return shared.Length == 0 && three.All(d => d.Shows(Ring.NoColor)) ? [Ring.NoColor] : shared;
    }
}

/// <summary>What one drop took from the board. <paramref name="Steps"/> is what it adds to the combo.</summary>
public sealed record Cleared(int Dot, IReadOnlyList<(int Dot, Ring Ring)> Rings, IReadOnlyList<Line> Lines, bool WholeDot, int Steps);
