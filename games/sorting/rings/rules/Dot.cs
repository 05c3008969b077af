namespace Tessarine.Games.Sorting.Rings;

/// <summary>One of the nine places: room for a big, a normal and a small ring.</summary>
public sealed class Dot
{
    const int Room = 3;
    readonly List<Ring> rings = [];

    public IReadOnlyList<Ring> Rings => rings;
    public bool isEmptyRing => rings.Count == 0;
    /// <summary>Takes no further ring, except a bomb. A many-coloured ring closes its dot.</summary>
    public bool isFullRing => rings.Count >= Room || rings.Exists(r => r.HasEveryColor);
    /// <summary>It clears by itself: full of one colour, or hit by a bomb.</summary>
    public bool isSameColor => rings.Exists(r => r.IsBomb) || rings.Count >= Room && Colors.Any(c => rings.TrueForAll(r => r.Shows(c)));

    public bool Has(RingType size) => rings.Exists(r => r.Size == size);
    public bool Shows(int color) => rings.Exists(r => r.Shows(color));
    /// <summary>The colours that its rings have of their own.</summary>
    public IEnumerable<int> Colors => rings.Where(r => r.colorIndex != Ring.NoColor).Select(r => r.colorIndex).Distinct();

    /// <summary>The one rule for dropping a set here, also asked when the game looks whether anything fits at all.</summary>
    public bool Takes(IReadOnlyList<Ring> set)
    {
        if (set.Any(r => r.IsBomb)) return true;
        return !isFullRing && set.All(r => r.Size is not { } size || !Has(size));
    }

    internal void Add(Ring ring) => rings.Add(ring);
    internal void Remove(IReadOnlySet<Ring> gone) => rings.RemoveAll(gone.Contains);
}
