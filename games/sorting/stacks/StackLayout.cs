namespace Tessarine.Games.Sorting.Stacks;

/// <param name="Shelf">0 is the upper one.</param>
/// <param name="X">Steps to the right of the middle; at most five posts stand on a shelf, so 2 is the farthest.</param>
public readonly record struct StackPlace(int Shelf, float X);

/// <summary>Where the posts of a level stand: up to three shelves of five.</summary>
public static class StackLayout
{
    public const int MostPosts = 14;

    // posts a shelf, by their number; with a spare place the last shelf keeps room for one more at its right end
    static readonly string[] shelves = ["", "1", "2", "3", "22", "32", "33", "43", "44", "54", "55", "443", "444", "544", "554"];
    static readonly string[] shelvesWithSpare = ["", "1", "2", "3", "22", "32", "33", "43", "53", "54", "433", "443", "543", "553", "554"];

    public static bool Covers(int posts) => posts is > 0 and <= MostPosts;
    public static int Shelves(int posts, bool spare) => (spare ? shelvesWithSpare : shelves)[posts].Length;

    /// <summary>The place of every post in order; with a spare place there is one more than posts.</summary>
    public static StackPlace[] Places(int posts, bool spare)
    {
        var places = new List<StackPlace>();
        string rows = (spare ? shelvesWithSpare : shelves)[posts];
        for (int shelf = 0; shelf < rows.Length; shelf++)
        {
            int n = rows[shelf] - '0';
            bool last = spare && shelf == rows.Length - 1;
            float first = last && n == 4 ? -2 : (1 - n) / 2f; // four and the spare one fill the shelf
            for (int i = 0; i < n + (last ? 1 : 0); i++) places.Add(new(shelf, first + i));
        }
        return [.. places];
    }
}
