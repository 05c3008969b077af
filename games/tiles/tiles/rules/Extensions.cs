namespace Tessarine.Games.Tiles;

/// <summary>Draws from lists, with the random numbers of whoever draws.</summary>
public static class Extensions
{
    /// <summary>Takes it out; the list must not be empty.</summary>
    public static T RandomElementAndRemove<T>(this List<T> list, Random random)
    {
        int at = random.Next(list.Count);
        var taken = list[at];
        list.RemoveAt(at);
        return taken;
    }

    /// <summary>All different as long as there are enough, else each drawn from all.</summary>
    public static T[] RandomElementsArray<T>(this T[] array, int count, Random random)
    {
        if (count > array.Length) return random.GetItems(array, count);
        var rest = array.ToList();
        return [.. Enumerable.Range(0, count).Select(_ => rest.RandomElementAndRemove(random))];
    }
}
