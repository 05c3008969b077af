namespace Tessarine.Games;

/// <summary>The level files that travel inside this library, by their path in the games folder.</summary>
static class LevelFile
{
    /// <summary>Null when there is no such file.</summary>
    public static string? Find(string path)
    {
        // a resource is named like its path, with dots for slashes
        using var stream = typeof(LevelFile).Assembly.GetManifestResourceStream($"Tessarine.Games.{path.Replace('/', '.')}");
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
    }

    public static string Read(string path) => Find(path) ?? throw new FileNotFoundException($"{path} is missing from the program.");
}
