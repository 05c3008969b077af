using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Fits the posts of a level into the board: how large the pieces are and where each post stands, in stage units.</summary>
sealed class ScrewLayout
{
    /// <summary>The board between the frame's upper edge and the feet on the lowest shelf.</summary>
    const float Top = 206, LowestFeet = 1604, Middle = 540, Width = 975;
    /// <summary>Room above the tips for a lifted nut: the upper shelf keeps it free, the others may let it pass before the shelf above.</summary>
    const float AboveFirst = 140, AboveOthers = 20;
    /// <summary>From post to post when they stand close, and how much wider they may stand.</summary>
    const float Pitch = 195, Loosest = 1.65f;
    const float MostPosts = 5, Largest = 2;
    /// <summary>A higher row of small levels stands a little below the top, not in the middle.</summary>
    const float ShareAbove = .2f;

    public float Size { get; }
    /// <summary>Height of the feet on each shelf.</summary>
    public float[] Shelves { get; }
    /// <summary>One place for each post, then the spare one.</summary>
    public Vector2[] Places { get; }
    /// <summary>Where the posts stand until the spare place is taken: in the middle of their shelf.</summary>
    public Vector2[] First { get; }

    /// <summary>Half the way from a post to its nearest neighbour: presses between posts count for the nearer one.</summary>
    public float Reach { get; }

    /// <param name="spare">Keeps a place free for one more post.</param>
    public ScrewLayout(int posts, int slots, bool spare)
    {
        var places = StackLayout.Places(posts, spare);
        int rows = places.Max(p => p.Shelf) + 1;
        float stack = -PostArt.TipY(slots), most = places.GroupBy(p => p.Shelf).Max(g => g.Count());
        float height = LowestFeet - Top - (rows - 1) * RackArt.BelowFeet;
        float needed = stack + AboveFirst + (rows - 1) * (stack + AboveOthers);
        Size = MathF.Min(Largest, MathF.Min(height / needed, MostPosts / most));

        float left = height - needed * Size;
        float first = rows == 1 ? LowestFeet - left / 2 : Top + (stack + AboveFirst) * Size + left * ShareAbove;
        Shelves = [.. Enumerable.Range(0, rows).Select(r => rows == 1 ? first : first + (LowestFeet - first) * r / (rows - 1))];
        Places = Stand(places);
        First = Stand(places[..posts]);
        Reach = Places.Zip(Places.Skip(1)).Where(p => p.First.Y == p.Second.Y).Select(p => p.Second.X - p.First.X).DefaultIfEmpty(Width).Min() / 2;
    }

    /// <summary>Spreads the posts of each shelf around its middle.</summary>
    Vector2[] Stand(StackPlace[] places) => [.. places.Select((p, i) =>
    {
        int count = places.Count(q => q.Shelf == p.Shelf), before = places.Take(i).Count(q => q.Shelf == p.Shelf);
        float pitch = MathF.Min(Pitch * Size * Loosest, (Width - Pitch * Size) / Math.Max(1, count - 1));
        return new Vector2(Middle + (before - (count - 1) / 2f) * pitch, Shelves[p.Shelf]);
    })];
}
