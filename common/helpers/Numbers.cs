using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Tessarine.Common;

/// <summary>
/// Smallest, largest, in order, by chance. Draws take the session's chance, or one of
/// the caller's own: a level that is dealt by a seed comes again.
/// </summary>
public static class Numbers
{
    static Random Random => Session.Current.Random;
    static Log Log => Session.Current.Log;

    public static float GetWithDecimalPlaces(this float number, int digits)
    {
        double power = Math.Pow(10, digits);
        return (float)(Math.Truncate(number * power) / power);
    }

    /// <summary>True in so many of a hundred cases; never less often than once.</summary>
    public static bool PercentChance(this int percent, Random? random = null) => (random ?? Random).Next(1, 101) <= Math.Clamp(percent, 1, 100);

    /// <summary>The first of the smallest ones, or -1 and the largest number there is.</summary>
    public static (int Index, T Value) SmallestIndexAndValueList<T>(this IReadOnlyList<T> list) where T : INumber<T>, IMinMaxValue<T> => Extreme(list, T.MaxValue, (a, b) => a < b);
    public static (int Index, T Value) SmallestIndexAndValueArray<T>(this T[] array) where T : INumber<T>, IMinMaxValue<T> => array.SmallestIndexAndValueList();
    public static (int Index, T Value) LargestIndexAndValueArray<T>(this IReadOnlyList<T> list) where T : INumber<T>, IMinMaxValue<T> => Extreme(list, T.MinValue, (a, b) => a > b);

    static (int, T) Extreme<T>(IReadOnlyList<T> list, T none, Func<T, T, bool> better)
    {
        (int Index, T Value) best = (-1, none);
        for (int i = 0; i < list.Count; i++) if (best.Index < 0 || better(list[i], best.Value)) best = (i, list[i]);
        return best;
    }

    /// <summary>All with their places, the largest first.</summary>
    public static (int Index, int Value)[] DescendingIndexAndValueArray(this int[] array) => [.. array.Select((v, i) => (i, v)).OrderByDescending(p => p.v)];

    public static double SmallestValue(this double[] array) => array.Length == 0 ? double.MaxValue : array.Min();
    public static double LargestValue(this double[] array) => array.Length == 0 ? double.MinValue : array.Max();

    /// <summary>Turned by degrees about the three axes.</summary>
    public static Vector3 RotateVectorToAngle(this Vector3 v, Vector3 degrees) =>
        Vector3.Transform(v, Quaternion.CreateFromYawPitchRoll(degrees.Y * MathF.PI / 180, degrees.X * MathF.PI / 180, degrees.Z * MathF.PI / 180));
    public static Vector3 Clamp(this Vector3 v, Vector3 min, Vector3 max) => Vector3.Clamp(v, min, max);
    public static Vector2 Midpoint(this IReadOnlyList<Vector2> points) => points.Aggregate(Vector2.Zero, (a, b) => a + b) / points.Count;
    public static Vector3 Midpoint(this IReadOnlyList<Vector3> points) => points.Aggregate(Vector3.Zero, (a, b) => a + b) / points.Count;

    public static T GetRandomEnum<T>() where T : struct, Enum => Random.GetItems(Enum.GetValues<T>(), 1)[0];
    /// <summary>A copy by way of JSON.</summary>
    public static T DeepCopy<T>(this T value, JsonTypeInfo<T> kind) => JsonSerializer.Deserialize(JsonSerializer.Serialize(value, kind), kind)!;
    /// <summary>A button or another control lies under the finger.</summary>
    public static bool IsPointerOverUIObject(this Finger finger) => Session.Current.Input.TouchAt(finger.Position) != null;
    public static T GetorAdd<T>(this SceneObject o) where T : Component, new() => o.Get<T>() ?? o.Add<T>();

    public static T RandomElement<T>(this IReadOnlyList<T> list, Random? random = null) => list[(random ?? Random).Next(list.Count)];
    public static T RandomElementAndRemove<T>(this List<T> list, Random? random = null)
    {
        int i = (random ?? Random).Next(list.Count);
        var element = list[i];
        list.RemoveAt(i);
        return element;
    }

    /// <summary>Different ones by chance; the list itself when it has no more than asked for.</summary>
    public static List<T> RandomElementsOnce<T>(this List<T> list, int count, Random? random = null)
    {
        if (count >= list.Count) { Log.Info("list count is same or less"); return list; }
        List<T> rest = [.. list];
        return [.. Enumerable.Range(0, count).Select(_ => rest.RandomElementAndRemove(random))];
    }

    /// <summary>Element i becomes the old one whose number, from 1, stands in the order.</summary>
    public static T[] ReorderArray<T>(this T[] array, int[] order)
    {
        T[] old = [.. array];
        for (int i = 0; i < array.Length; i++) array[i] = old[order[i] - 1];
        return array;
    }
}
