/*
 * Extends arrays, lists, vectors and scene objects with small helpers for editing, random picks
 * and switching. Inserting and removing build a new array, or hand back the same one when they
 * refuse, so callers must keep the result; shuffling and filling change the caller's own storage.
 * Drawing without repetition is built on removal. Draws use the session's random source unless
 * given another, while the shuffles take only the session's.
 */
using System.Runtime.InteropServices;

namespace Tessarine.Common;

/// <summary>Array helpers. They never throw for a bad index: they log it and hand back what they got.</summary>
public static class Extensions
{
    static Random Random => Session.Current.Random;
    static Log Log => Session.Current.Log;

    public static T[] AddArrayElementAt<T>(this T[] array, int addAt, T element)
    {
        if (array.IsNullOrEmpty()) { Log.Info("Array is null or no elements found"); return array; }
        // An index equal to the length passes, and appends.
        if (addAt < 0 || addAt > array.Length) { Log.Info("Remove index is not within new array size"); return array; }
        var longer = new T[array.Length + 1];
        for (int i = 0, j = 0; i < longer.Length; i++)
        {
            Log.Info($"i >> {i}");
            // The new element fills its slot without advancing j, so the rest land one place
            // later: X at 1 in A, B gives A, X, B.
            if (i == addAt) { longer[i] = element; continue; }
            Log.Info($"{(i < addAt ? "j" : "j inside")} >> {j}");
            longer[i] = array[j++];
        }
        return longer;
    }

    public static T[] RemoveArrayElementAt<T>(this T[] array, int removeAt)
    {
        if (array.IsNullOrEmpty()) { Log.Info("Array is null or no elements found"); return array; }
        if (removeAt < 0 || removeAt >= array.Length) { Log.Info("Remove index is greater then array given"); return array; }
        return [.. array[..removeAt], .. array[(removeAt + 1)..]];
    }

    public static T RandomElement<T>(this T[] array, Random? random = null) => array[(random ?? Random).Next(array.Length)];

    /// <summary>Elements drawn without repetition. When there are fewer than asked for, they may repeat, or there is nothing.</summary>
    public static T[]? RandomElementsArray<T>(this T[] array, int count, bool mayRepeat = false, Random? random = null)
    {
        random ??= Random;
        // Five out of three gives null unless repeats are allowed; three out of three is still
        // drawn below, each position once.
        if (count > array.Length) return mayRepeat ? random.GetItems(array, count) : null;
        T[] rest = array, drawn = new T[count];
        for (int i = 0; i < count; i++)
        {
            int at = random.Next(rest.Length);
            drawn[i] = rest[at];
            // Removal returns a new array, so the caller's stays whole although rest starts as the
            // same object.
            rest = rest.RemoveArrayElementAt(at);
        }
        return drawn;
    }

    public static void Reshuffle<T>(this T[] array) => Random.Shuffle(array);
    /// <summary>
    /// The span covers the list's own storage, so the list itself is reordered without a copy.
    /// </summary>
    public static void Reshuffle<T>(this List<T> list) => Random.Shuffle(CollectionsMarshal.AsSpan(list));
    public static T[] Shuffle<T>(this T[] array) { array.Reshuffle(); return array; }
    public static T[] SetAllValues<T>(this T[] array, T value) { Array.Fill(array, value); return array; }
    public static bool IsNullOrEmpty<T>(this T[]? array) => array == null || array.Length == 0;
    public static float Vector3SquaredDistance(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b);
    public static Vector3 ChangeValueOnlyX(this Vector3 v, float x) => v with { X = x };
    public static Vector3 ChangeValueOnlyY(this Vector3 v, float y) => v with { Y = y };
    public static Vector3 ChangeValueOnlyZ(this Vector3 v, float z) => v with { Z = z };

    public static void SetSpriteFor(this SceneObject obj, IReadOnlyList<Picture> sprites, int index) => obj.SetSpriteFor(sprites[index]);
    public static void SetSpriteFor(this SceneObject obj, Picture sprite) => obj.Need<Sprite>().Picture = sprite;

    /// <summary>Switches all children to one state, those listed to the other.</summary>
    public static void ChildrenState(this SceneObject transform, bool stateOfChildren, params int[] exceptions)
    {
        // The inequality flips the state for listed indices: with true and exception 1, children 0
        // and 2 go on and 1 goes off.
        for (int i = 0; i < transform.Children.Count; i++) transform.Children[i].SetActive(stateOfChildren != exceptions.Contains(i));
    }
}
