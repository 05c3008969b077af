namespace Tessarine.Games.Sorting.Screws;

/// <summary>Which tile lies on which, and how a deal is cleared through a bar of seven.</summary>
public static class TileDeal
{
    /// <summary>A tile this near in both directions, one floor up, covers the one below.</summary>
    public const float Cover = 75;
    public const int Slots = 7, Alike = 3;

    public static bool Covers(Vector2 above, Vector2 below) => MathF.Abs(above.X - below.X) <= Cover + .5f && MathF.Abs(above.Y - below.Y) <= Cover + .5f;

    /// <summary>
    /// Plays the deal as a careful player would: a third tile first, then a second one, then whatever frees most. Gives the order of the taps,
    /// or nothing: such a deal may still be winnable, but nobody has shown it.
    /// </summary>
    public static IReadOnlyList<int>? Clear(IReadOnlyList<(int Floor, Vector2 At, int Kind)> tiles)
    {
        var left = Enumerable.Range(0, tiles.Count).ToList();
        var covers = tiles.Select(t => Enumerable.Range(0, tiles.Count).Where(i => tiles[i].Floor == t.Floor + 1 && Covers(tiles[i].At, t.At)).ToArray()).ToArray();
        var gone = new bool[tiles.Count];
        var bar = new Dictionary<int, int>();
        List<int> order = [];
        while (left.Count > 0)
        {
            var free = left.Where(i => covers[i].All(c => gone[c])).ToArray();
            int Waiting(int i) => bar.GetValueOrDefault(tiles[i].Kind);
            int Reachable(int i) => free.Count(j => tiles[j].Kind == tiles[i].Kind);
            int pick = free.OrderByDescending(i => Waiting(i) + Reachable(i) >= Alike).ThenByDescending(Waiting)
                .ThenByDescending(i => left.Count(j => covers[j].Contains(i))).First();
            gone[pick] = true;
            left.Remove(pick);
            order.Add(pick);
            int kind = tiles[pick].Kind;
            bar[kind] = (Waiting(pick) + 1) % Alike;
            if (bar.Values.Sum() >= Slots) return null;
        }
        return order;
    }
}
