namespace Tessarine.Games.Tiles;

/// <summary>
/// Draws from lists and searches in them. Rules hand in their own random numbers, so that a level can be played again; without
/// them those of the session are taken.
/// </summary>
public static class Extensions
{
    static Random Usual => Session.Current.Random;

    // ------------------------------------------------------------------ draws

    /// <summary>True so many times in a hundred, but at least once.</summary>
    public static bool PercentChance(int percent, Random? random = null) => (random ?? Usual).Next(1, 101) <= Math.Clamp(percent, 1, 100);

    public static T GetRandom<T>(this T[] elements, Random? random = null) => elements[(random ?? Usual).Next(elements.Length)];
    public static T RandomElement<T>(this List<T> list, Random? random = null) => list[(random ?? Usual).Next(list.Count)];

    /// <summary>Takes it out; the list must not be empty.</summary>
    public static T RandomElementAndRemove<T>(this List<T> list, Random? random = null)
    {
        int at = (random ?? Usual).Next(list.Count);
        var taken = list[at];
        list.RemoveAt(at);
        return taken;
    }

    /// <summary>All different as long as there are enough, else each drawn from all.</summary>
    public static T[] RandomElementsArray<T>(this T[] array, int count, Random? random = null)
    {
        if (count > array.Length) return (random ?? Usual).GetItems(array, count);
        var rest = array.ToList();
        return [.. Enumerable.Range(0, count).Select(_ => rest.RandomElementAndRemove(random))];
    }

    /// <summary>All different; the list itself when it has no more than asked for.</summary>
    public static List<T> RandomElementsOnce<T>(this List<T> list, int count, Random? random = null)
    {
        if (count < list.Count) return [.. list.ToArray().RandomElementsArray(count, random)];
        Session.Current.Log.Info("list count is same or less");
        return list;
    }

    // ------------------------------------------------------------------ order

    /// <summary>In place; the positions count from 1.</summary>
    public static T[] ReorderArray<T>(this T[] array, int[] positions)
    {
        var before = array.ToArray();
        for (int i = 0; i < array.Length; i++) array[i] = before[positions[i] - 1];
        return array;
    }

    /// <summary>The first of the smallest; -1 for none.</summary>
    public static (int Index, T Value) SmallestIndexAndValue<T>(this IReadOnlyList<T> values) where T : INumber<T>, IMinMaxValue<T> => Best(values, T.MaxValue, (a, b) => a < b);
    public static (int Index, T Value) LargestIndexAndValue<T>(this IReadOnlyList<T> values) where T : INumber<T>, IMinMaxValue<T> => Best(values, T.MinValue, (a, b) => a > b);

    static (int, T) Best<T>(IReadOnlyList<T> values, T start, Func<T, T, bool> isBetter)
    {
        var best = (Index: -1, Value: start);
        for (int i = 0; i < values.Count; i++) if (isBetter(values[i], best.Value)) best = (i, values[i]);
        return best;
    }

    public static (int Index, int Value)[] DescendingIndexAndValueArray(this int[] values) => [.. values.Select((v, i) => (i, v)).OrderByDescending(p => p.v)];

    // ------------------------------------------------------------------ numbers and places

    /// <summary>Cut off, not rounded.</summary>
    public static float GetWithDecimalPlaces(this float number, int digits) => (float)(Math.Truncate(number * Math.Pow(10, digits)) / Math.Pow(10, digits));

    public static Vector3 MidpointDirect(params Vector3[] points) => points.Aggregate(Vector3.Zero, (sum, p) => sum + p) / points.Length;
    public static Vector2 Midpoint(params Vector2[] points) => points.Aggregate(Vector2.Zero, (sum, p) => sum + p) / points.Length;

    public static Vector3 RotateVectorToAngle(this Vector3 vector, float angle) => Vector3.Transform(vector, Matrix4x4.CreateRotationZ(angle * MathF.PI / 180));
    public static Vector3 Clamp(this Vector3 value, Vector3 min, Vector3 max) => Vector3.Clamp(value, min, max);
}
