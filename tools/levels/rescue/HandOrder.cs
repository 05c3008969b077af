using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Puts finished rooms in order: each a little harder than the one before, new things one at a time in the room that is
/// meant for them, and neighbours in different settings, with other traps, thief and loot in different places.
/// </summary>
static class HandOrder
{
    static Stand StandOf(HandRoom r) => r.Floor > 0 ? Stand.Down : r.Floor > HandField.Floor ? Stand.Across : r.Loot[^1].Y > 2 ? Stand.Up : Stand.Vault;

    /// <param name="first">Number of the first of these rooms; those before it stay where they are.</param>
    public static List<T> Of<T>(IEnumerable<T> rooms, int first, Func<T, HandRoom> roomOf, Func<T, float> hardness)
    {
        var left = rooms.OrderBy(hardness).ToList();
        List<T> order = [];
        while (left.Count > 0)
        {
            int n = first + order.Count;
            HandRoom[] before = [.. order.TakeLast(6).Select(roomOf).Reverse()];
            // so much harder may it be that another comes first
            float Late(HandRoom room)
            {
                var news = HandWish.News(room);
                if (news.Any(from => from > n) || HandWish.BringsNew(n) && !news.Contains(n)) return 1000;
                int ago = Array.FindIndex(before, b => b.Setting == room.Setting);
                float late = ago < 0 ? 0 : ago < 2 ? 100 : .2f * (before.Length - ago);
                if (before.Length == 0) return late;
                return late + (StandOf(before[0]) == StandOf(room) ? .5f : 0) + (before[0].Traps[0].Kind == room.Traps[0].Kind ? .5f : 0);
            }
            int next = Enumerable.Range(0, left.Count).MinBy(i => hardness(left[i]) + Late(roomOf(left[i])));
            order.Add(left[next]);
            left.RemoveAt(next);
        }
        return order;
    }
}
