using System.Runtime.CompilerServices;

namespace Tessarine.Tests.Games.Words;

/// <summary>The lists from which the levels are made.</summary>
static class WordLists
{
    static string Folder([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../../tools/levels/words");

    /// <summary>All lines of a list, in capitals.</summary>
    public static string[] Lines(string list) => [.. File.ReadAllLines($"{Folder()}/{list}.txt").Select(w => w.ToUpperInvariant()).Where(w => w != "")];
}
