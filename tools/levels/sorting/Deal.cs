using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Levels;

/// <summary>How a level begins: every colour fills whole posts, none of them complete.</summary>
static class Deal
{
    /// <summary>Colours by their numbers, as a rainbow has them.</summary>
    static readonly int[] rainbow = [0, 5, 1, 8, 3, 7, 2, 9, 6, 4, 10, 11];
    /// <summary>From the bottom of a post up: so many colours further along the rainbow than its first one.</summary>
    static readonly int[][] figures =
    [
        [0, 1, 2, 3, 4, 5, 6, 7], // stairs
        [0, 1, 2, 1],             // waves
        [0, 1, 1, 0],             // sandwiches
        [0, 0, 1, 1, 2, 2, 3, 3], // broad stairs
    ];

    /// <summary>A rainbow that runs over the posts in a figure: easy, and good to look at. Some can't be won, or have a post that is complete.</summary>
    public static StackLevel Figure(Random random, IReadOnlyList<int> colours, int capacity, int empty)
    {
        int[] figure = figures[random.Next(figures.Length)], row = [.. colours.OrderBy(c => Array.IndexOf(rainbow, c))];
        int first = random.Next(row.Length), way = random.Next(2) * 2 - 1;
        int[] pieces = [.. row.SelectMany((_, post) => Enumerable.Range(0, capacity).Select(i =>
            row[(first + post + way * figure[i % figure.Length] + 2 * row.Length * capacity) % row.Length]))];
        return new([.. pieces.Chunk(capacity).Select(p => new StackPost(capacity, p)), .. Enumerable.Range(0, empty).Select(_ => new StackPost(capacity))]);
    }

    /// <summary>A start of chance.</summary>
    /// <param name="colours">One entry for every post's worth of pieces.</param>
    /// <param name="half">So many more posts start half full.</param>
    /// <param name="spread">Free slots lie on top of all posts in place of whole empty ones.</param>
    public static StackLevel Posts(Random random, IReadOnlyList<int> colours, int capacity, int empty, int half = 0, bool spread = false)
    {
        while (true)
        {
            int[] pieces = [.. colours.SelectMany(c => Enumerable.Repeat(c, capacity))];
            random.Shuffle(pieces);
            int full = colours.Count - half / 2, posts = full + half + empty;
            var counts = new int[posts];
            for (int i = 0; i < pieces.Length; i++) counts[spread ? i % posts : i < full * capacity ? i / capacity : full + (i - full * capacity) / (capacity / 2)]++;
            int dealt = 0;
            var level = new StackLevel([.. counts.Select(n => new StackPost(capacity, pieces[dealt..(dealt += n)]))]);
            if (StackCheck.Fault(level) == null) return level;
        }
    }
}
