namespace Tessarine.Games.Sorting.Screws;

/// <summary>The places for one number of piles: how large the pieces are and where each pile stands, in stage units.</summary>
public sealed class PossitionType
{
    /// <summary>The board between the frame's upper edge and the feet on the lowest shelf.</summary>
    const float Top = 206, LowestFeet = 1604, Middle = 540, Width = 975;
    /// <summary>Room above the tips for a lifted nut: the upper shelf keeps it free, the others may let it pass before the shelf above.</summary>
    const float AboveFirst = 140, AboveOthers = 20;
    /// <summary>From post to post when they stand close, and how much wider they may stand. Half of it stays free at both ends.</summary>
    const float Pitch = 195, Loosest = 1.65f;
    const float FullShelf = 5, Largest = 2;
    const int MostShelves = 3, MostOnShelf = 7;
    /// <summary>A higher row of small levels stands a little below the top, not in the middle.</summary>
    const float ShareAbove = .2f;

    public int sumPile { get; }
    /// <summary>A place for each pile, then the free one for a pile that is added.</summary>
    public Vector2[] lsPostPile { get; }
    /// <summary>The same places once all are taken: the first ones have made room.</summary>
    public Vector2[] WhenFull { get; }
    public float Size { get; }
    /// <summary>Height of the feet on each shelf.</summary>
    public float[] Shelves { get; }
    /// <summary>Half the way from a post to its nearest neighbour: presses between posts count for the nearer one.</summary>
    public float Reach { get; }

    /// <param name="spare">Keeps a place free for one more post.</param>
    public PossitionType(int sumPile, int slots, bool spare)
    {
        this.sumPile = sumPile;
        int places = sumPile + (spare ? 1 : 0);
        var fit = Enumerable.Range(1, MostShelves).Where(n => places <= n * MostOnShelf).Select(n => Fit.On(n, places, slots)).MaxBy(f => f.Size);
        (Size, Shelves) = (fit.Size, fit.Feet);
        WhenFull = Stand(places);
        lsPostPile = [.. Stand(sumPile), .. WhenFull[sumPile..]];
        Reach = WhenFull.Zip(WhenFull.Skip(1)).Where(p => p.First.Y == p.Second.Y).Select(p => p.Second.X - p.First.X).DefaultIfEmpty(Width).Min() / 2;

        Vector2[] Stand(int count) => [.. Shelves.SelectMany((feet, shelf) =>
        {
            int here = Math.Min(count, UpTo(shelf + 1)) - UpTo(shelf);
            float pitch = MathF.Min(Pitch * Size * Loosest, Width / Math.Max(1, here));
            return Enumerable.Range(0, here).Select(i => new Vector2(Middle + (i - (here - 1) / 2f) * pitch, feet));
        })];
        // posts on the first shelves: the upper ones take what can't be shared evenly
        int UpTo(int shelves) => (places * shelves + Shelves.Length - 1) / Shelves.Length;
    }

    /// <summary>How large the pieces can be on so many shelves, and how high the feet stand on each.</summary>
    readonly record struct Fit(float Size, float[] Feet)
    {
        public static Fit On(int shelves, int posts, int slots)
        {
            float stack = -PostArt.TipY(slots), most = MathF.Ceiling(posts / (float)shelves);
            float height = LowestFeet - Top - (shelves - 1) * RackArt.BelowFeet;
            float needed = stack + AboveFirst + (shelves - 1) * (stack + AboveOthers);
            float size = MathF.Min(Largest, MathF.Min(height / needed, FullShelf / most)), left = height - needed * size;
            if (shelves == 1) return new(size, [LowestFeet]);
            float first = Top + (stack + AboveFirst) * size + left * ShareAbove;
            return new(size, [.. Enumerable.Range(0, shelves).Select(r => first + (LowestFeet - first) * r / (shelves - 1))]);
        }
    }
}
