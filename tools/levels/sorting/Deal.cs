using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Levels;

/// <summary>A random start: every colour fills whole posts, none of them complete.</summary>
static class Deal
{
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
