using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Puts finished rooms in order: each a little harder than the one before, with an easy one after every three. What is new
/// shows in the easiest room that has it; neighbours have different settings, other traps, thief and loot in different places.
/// Nobody who has learned one trick wins five in a row.
/// </summary>
static class HandOrder
{
    /// <summary>So often comes an easy room.</summary>
    public const int Easy = 4;

    static Stand StandOf(HandRoom r) => r.Floor > 0 ? Stand.Down : r.Floor > HandField.Floor ? Stand.Across : r.Loot[^1].Y > 2 ? Stand.Up : Stand.Vault;

    /// <param name="taught">The first rooms; they stay where they are.</param>
    public static HandMade[] Of(IReadOnlyList<HandMade> taught, IReadOnlyList<HandMade> rooms)
    {
        int first = taught.Count + 1;
        var left = rooms.OrderBy(r => r.Hardness).ToList();
        List<HandMade> order = [];
        while (order.Count < rooms.Count)
        {
            int n = first + order.Count;
            HandRoom[] before = [.. order.TakeLast(6).Select(r => r.Room).Reverse()];
            // so much harder may it be that another comes first
            float Late(HandMade made)
            {
                var room = made.Room;
                int[] news = HandWish.News(room);
                if (news.Any(from => from > n) || HandWish.Shows(n) is { } shown && !news.Contains(shown)) return 1000;
                float late = HandWish.Shows(n) != null || made.Winners.Count > 0 == (n % Easy == 0) ? 0 : 50;
                int ago = Array.FindIndex(before, b => b.Setting == room.Setting);
                if (ago >= 0) late += ago == 0 ? 100 : ago == 1 ? 1.5f : .2f * (before.Length - ago);
                if (before.Length == 0) return late;
                return late + (StandOf(before[0]) == StandOf(room) ? .5f : 0) + (before[0].Traps[0].Kind == room.Traps[0].Kind ? .5f : 0);
            }
            var next = left.MinBy(r => r.Hardness + Late(r))!;
            order.Add(next);
            left.Remove(next);
        }
        return Mixed([.. taught, .. order], taught.Count);
    }

    /// <summary>As long as a trick wins a whole row, two rooms that are about as hard change places.</summary>
    static HandMade[] Mixed(HandMade[] order, int taught)
    {
        const int row = 5;
        const float alike = 1.2f;
        int Rows() => Enumerable.Range(0, order[0].Learned.Count).Sum(t =>
        {
            int rows = 0, won = 0;
            foreach (var made in order) { won = made.Learned[t] ? won + 1 : 0; if (won >= row) rows++; }
            return rows;
        });
        bool Fits(int i) => HandWish.News(order[i].Room).All(from => from <= i + 1)
            && !Enumerable.Range(i - 1, 3).Any(j => j != i && j < order.Length && order[j].Room.Setting == order[i].Room.Setting);
        void Change(int i, int j) => (order[i], order[j]) = (order[j], order[i]);
        for (int rows = Rows(); rows > 0;)
        {
            var changes = from i in Enumerable.Range(taught, order.Length - taught)
                          from j in Enumerable.Range(i + 1, order.Length - i - 1)
                          where HandWish.Shows(i + 1) == null && HandWish.Shows(j + 1) == null
                          where order[i].Winners.Count > 0 == order[j].Winners.Count > 0 && MathF.Abs(order[i].Hardness - order[j].Hardness) < alike
                          select (i, j);
            var (best, least) = ((0, 0), rows);
            foreach (var (i, j) in changes)
            {
                Change(i, j);
                if (Fits(i) && Fits(j) && Rows() is var left && left < least) (best, least) = ((i, j), left);
                Change(i, j);
            }
            if (least == rows) break;
            Change(best.Item1, best.Item2);
            rows = least;
        }
        return order;
    }
}
