using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Puts finished rooms in order: each a little harder than the one before, with an easy one after every three. What is new
/// shows in the easiest room that has it; neighbours have different settings, other traps, thief and loot in different places.
/// </summary>
static class HandOrder
{
    /// <summary>So often comes an easy room.</summary>
    public const int Easy = 4;

    static Stand StandOf(HandRoom r) => r.Floor > 0 ? Stand.Down : r.Floor > HandField.Floor ? Stand.Across : r.Loot[^1].Y > 2 ? Stand.Up : Stand.Vault;

    /// <param name="first">Number of the first of these rooms; those before it stay where they are.</param>
    public static HandMade[] Of(IReadOnlyList<HandMade> rooms, int first)
    {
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
        return [.. order];
    }
}
