/*
 * Turns a fatal exception into a log entry, a console message and, if there is a folder, a text
 * report with the latest log entries. GameWindow.Run calls it before the program's Closing, so a
 * refused file comes back as null instead of an exception.
 */
using System.Runtime.InteropServices;

namespace Tessarine.Engine;

/// <summary>What is left for people after a failure that nothing could handle.</summary>
static class CrashLog
{
    const int LastEntries = 60;

    /// <summary>The file's path; null when it could not be written.</summary>
    public static string? Write(string? folder, Log log, Exception error)
    {
        log.Error("The program can't go on", error);
        string text = $"""
            Tessarine had to stop because of an error. Your progress is saved in {Store.FileName} beside this file.

            When    {DateTimeOffset.Now:yyyy-MM-dd HH:mm:ss zzz}
            System  {RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}, {RuntimeInformation.FrameworkDescription}
            Error   {error.GetType().Name}: {error.Message}

            Where it happened
            {error}

            What happened before
            {string.Join('\n', log.Entries.TakeLast(LastEntries))}

            """;
        // Comes before the file is tried, so that the error is shown even without a folder or when
        // writing fails.
        Console.Error.WriteLine($"Tessarine had to stop: {error}");
        if (folder == null) return null;
        // Named to the second: a second report within the same one replaces the first.
        string path = Path.Combine(folder, $"crash-{DateTime.Now:yyyyMMdd-HHmmss}.txt");
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(path, text);
            Console.Error.WriteLine($"More in {path}");
            return path;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }
}
