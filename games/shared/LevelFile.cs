using System.Reflection;

namespace Tessarine.Games;

/// <summary>The files that travel inside a family's library (levels, word lists), by their path in the games folder.</summary>
public static class LevelFile
{
    /// <summary>Null when there is no such file. Lines end in the same way, wherever the program was built.</summary>
    public static string? Find(string path)
    {
        string family = path[..path.IndexOf('/')];
        using var stream = Assembly.Load($"Tessarine.Games.{char.ToUpperInvariant(family[0])}{family[1..]}").GetManifestResourceStream(path);
        return stream == null ? null : new StreamReader(stream).ReadToEnd().Replace("\r\n", "\n");
    }

    public static string Read(string path) => Find(path) ?? throw new FileNotFoundException($"{path} is missing from the program.");

    /// <summary>A word list: one entry a line; empty lines don't count.</summary>
    public static string[] ReadLines(string path) => Read(path).Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
