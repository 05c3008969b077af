namespace Tessarine.Engine;

public enum LogLevel { Info, Warn, Error }

public readonly record struct LogEntry(DateTimeOffset Time, LogLevel Level, string Text)
{
    public override string ToString() =>
        $"{Time:yyyy-MM-dd HH:mm:ss.fff} {(Level switch { LogLevel.Info => "info ", LogLevel.Warn => "warn ", _ => "ERROR" })} {Text}";
}

/// <summary>
/// What happened, for people: the last entries in memory and all of them in `tessarine.log` beside the preferences.
/// A folder that can't be written to costs the file, never the program. Any thread may write.
/// </summary>
public sealed class Log : IDisposable
{
    public const string FileName = "tessarine.log", OlderFileName = "tessarine.old.log";
    const int Kept = 2000;
    const long LargestFile = 2 << 20;

    readonly Lock gate = new();
    readonly Queue<LogEntry> entries = new();
    readonly string? folder;
    StreamWriter? file;

    /// <param name="folder">Null keeps the log in memory only.</param>
    public Log(string? folder)
    {
        this.folder = folder;
        lock (gate) OpenFile();
    }

    /// <summary>The last entries, oldest first.</summary>
    public IReadOnlyList<LogEntry> Entries { get { lock (gate) return [.. entries]; } }
    public IEnumerable<LogEntry> Errors => Entries.Where(e => e.Level == LogLevel.Error);

    public void Info(string text) => Add(LogLevel.Info, text);
    public void Warn(string text) => Add(LogLevel.Warn, text);
    public void Error(string text) => Add(LogLevel.Error, text);
    public void Error(string text, Exception e) => Add(LogLevel.Error, $"{text}\n{e}");

    void Add(LogLevel level, string text)
    {
        var entry = new LogEntry(DateTimeOffset.Now, level, text.ReplaceLineEndings("\n    "));
        lock (gate)
        {
            if (entries.Count == Kept) entries.Dequeue();
            entries.Enqueue(entry);
            if (file == null) return;
            try
            {
                file.WriteLine(entry.ToString());
                if (file.BaseStream.Length > LargestFile) { CloseFile(); OpenFile(); }
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { CloseFile(); }
        }
    }

    void OpenFile()
    {
        if (folder == null) return;
        try
        {
            Directory.CreateDirectory(folder);
            string path = Path.Combine(folder, FileName);
            if (File.Exists(path) && new FileInfo(path).Length > LargestFile / 2)
                File.Move(path, Path.Combine(folder, OlderFileName), overwrite: true);
            // readable by others while it grows
            file = new(new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            entries.Enqueue(new(DateTimeOffset.Now, LogLevel.Warn, $"No log file: {e.Message}"));
        }
    }

    void CloseFile()
    {
        try { file?.Dispose(); }
        catch (IOException) { /* a full disk; the entries stay in memory */ }
        file = null;
    }

    public void Dispose() { lock (gate) CloseFile(); }
}
