namespace Tessarine.Games.Sorting.Stacks;

/// <param name="Shelf">0 is the upper one.</param>
/// <param name="X">Steps to the right of the middle; at most six posts stand on a shelf, so 2.5 is the farthest.</param>
public readonly record struct StackPlace(int Shelf, float X);

/// <summary>Where the posts of a level stand: two shelves of up to six, then three of up to five.</summary>
public static class StackLayout
{
    public const int MostPosts = 14;

    // posts a shelf, by their number
    static readonly string[] shelves = ["", "1", "2", "3", "22", "32", "33", "43", "44", "54", "55", "65", "66", "544", "554"];

    public static bool Covers(int posts) => posts is > 0 and <= MostPosts;

    /// <summary>The place of every post, in order.</summary>
    public static StackPlace[] Places(int posts) =>
        [.. shelves[posts].SelectMany((count, shelf) => Enumerable.Range(0, count - '0').Select(i => new StackPlace(shelf, i - (count - '0' - 1) / 2f)))];
}
