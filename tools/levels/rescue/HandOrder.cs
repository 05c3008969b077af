using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Puts finished rooms in order: each a little harder than the one before, new things one at a time in the room that is
/// meant for them, and neighbours in different settings, with thief and loot in different places.
/// </summary>
static class HandOrder
{
    /// <summary>The next one that stands differently may be so much harder.</summary>
    const float Harder = .8f;

    static Stand StandOf(HandRoom r) => r.Floor > 0 ? Stand.Down : r.Floor > HandField.Floor ? Stand.Across : r.Loot[^1].Y > 2 ? Stand.Up : Stand.Vault;

    /// <param name="first">Number of the first of these rooms; those before it stay where they are.</param>
    public static List<T> Of<T>(IEnumerable<T> rooms, int first, Func<T, HandRoom> roomOf, Func<T, float> hardness)
    {
        var left = rooms.OrderBy(hardness).ToList();
        List<T> order = [];
        while (left.Count > 0)
        {
            int n = first + order.Count;
            HandRoom[] before = [.. order.TakeLast(2).Select(roomOf)];
            bool Fits(T t) => HandWish.News(roomOf(t)).All(from => from <= n) && (!HandWish.BringsNew(n) || HandWish.News(roomOf(t)).Contains(n));
            bool IsOther(T t) => before.All(b => b.Setting != roomOf(t).Setting);
            bool IsElsewhere(T t) => before.Length == 0 || StandOf(before[^1]) != StandOf(roomOf(t));
            Func<T, bool>[] wishes = [t => Fits(t) && IsOther(t), Fits, _ => true];
            int next = wishes.Select(w => left.FindIndex(t => w(t))).First(i => i >= 0);
            int elsewhere = left.FindIndex(t => Fits(t) && IsOther(t) && IsElsewhere(t));
            if (elsewhere >= 0 && hardness(left[elsewhere]) < hardness(left[next]) + Harder) next = elsewhere;
            order.Add(left[next]);
            left.RemoveAt(next);
        }
        return order;
    }
}
