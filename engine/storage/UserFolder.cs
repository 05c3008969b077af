namespace Tessarine.Engine;

/// <summary>Where the player's preferences, settings and logs lie.</summary>
public static class UserFolder
{
    /// <summary>Names another folder: for a second player, a portable copy or a test run.</summary>
    public const string Variable = "TESSARINE_FOLDER";

    /// <summary>Null on a machine that has no place for the user's data: everything is then kept in memory.</summary>
    public static string? Find()
    {
        if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named) return Path.GetFullPath(named);
        string data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return data == "" ? null : Path.Combine(data, "Tessarine");
    }

    /// <summary>
    /// Holds the folder until disposed; null while another copy of the program has it. Two copies would overwrite
    /// each other's progress. A folder that can't be written to is nobody's.
    /// </summary>
    public static IDisposable? Take(string? folder)
    {
        if (folder == null) return null;
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(Path.Combine(folder, "tessarine.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (IsHeld(e)) { return null; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return Stream.Null; }
    }

    /// <summary>Somebody else has the file: a sharing violation, or a lock that would have to be waited for.</summary>
    static bool IsHeld(IOException e) =>
        OperatingSystem.IsWindows() ? (e.HResult & 0xFFFF) is 32 or 33 : e.HResult == (OperatingSystem.IsMacOS() ? 35 : 11);
}
