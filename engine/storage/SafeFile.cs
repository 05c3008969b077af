namespace Tessarine.Engine;

/// <summary>
/// One file of the program or of a game. It is written to a new file that then replaces the old one,
/// so a reader finds the old content or the new, never half of it. Without a folder it lives in memory.
/// A game saves without waiting for the disk: <c>store.File("Sudoku/board.json").Save(text)</c>.
/// </summary>
public sealed class SafeFile
{
    const string Unfinished = ".new";
    /// <summary>Bytes. Nothing that the program writes comes near it; what is larger counts as damaged.</summary>
    const int Largest = 16 << 20;
    /// <summary>Held while the disk works.</summary>
    readonly Lock gate = new();
    readonly string? path;
    readonly Log log;
    string? memory;
    /// <summary>Saved by the game, but not on the disk yet.</summary>
    volatile string? waiting;
    Task saving = Task.CompletedTask;

    internal SafeFile(string? folder, string name, Log log)
    {
        (Name, this.log) = (name, log);
        path = folder == null ? null : Path.Combine(folder, name);
    }

    public string Name { get; }
    public bool Exists => waiting != null || (path == null ? memory != null : File.Exists(path));

    /// <summary>The text; null when there is none or it can't be read.</summary>
    public string? Read()
    {
        if (waiting is { } newest) return newest;
        if (path == null) return memory;
        try
        {
            if (new FileInfo(path).Length <= Largest) return File.ReadAllText(path);
            log.Warn($"{Name} is absurdly large");
            return "";
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException) { return null; }
        catch (Exception e) when (IsDiskTrouble(e)) { log.Warn($"{Name} can't be read: {e.Message}"); return null; }
    }

    /// <summary>Written behind the running step, at the latest when the program ends. Whoever reads gets the new text from now on.</summary>
    public void Save(string text)
    {
        if (path == null) { memory = text; return; }
        waiting = text;
        // in order, and of several that wait only the newest
        saving = saving.ContinueWith(_ => Flush(), TaskScheduler.Default);
    }

    /// <summary>Returns when all that was saved is on the disk, or refused: then it is tried again with the next one.</summary>
    internal void Flush()
    {
        lock (gate)
            if (waiting is { } text) Write(text, text);
    }

    /// <summary>Waits for the disk. False when it refused: the old content is still there.</summary>
    public bool Write(string text) => Write(text, waiting);

    /// <param name="saved">Waits no longer once the text is on the disk.</param>
    bool Write(string text, string? saved)
    {
        if (path == null) { memory = text; return true; }
        lock (gate)
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                using (var file = new FileStream(path + Unfinished, FileMode.Create, FileAccess.Write))
                {
                    using (var writer = new StreamWriter(file, leaveOpen: true)) writer.Write(text);
                    // on the disk before the old file goes, or a power cut could leave neither
                    Disk.Reach(file);
                }
                File.Move(path + Unfinished, path, overwrite: true);
                Interlocked.CompareExchange(ref waiting, null, saved);
                return true;
            }
            catch (Exception e) when (IsDiskTrouble(e)) { log.Warn($"{Name} can't be written: {e.Message}"); return false; }
    }

    public void Delete()
    {
        memory = waiting = null;
        if (path == null) return;
        try { lock (gate) File.Delete(path); }
        catch (DirectoryNotFoundException) { }
        catch (Exception e) when (IsDiskTrouble(e)) { log.Warn($"{Name} can't be deleted: {e.Message}"); }
    }

    /// <summary>Renames a file whose content makes no sense, so that nothing overwrites it. False when it is still in the way.</summary>
    public bool SetAside(string why)
    {
        memory = waiting = null;
        if (path == null) return true;
        string stem = $"{Path.GetFileNameWithoutExtension(path)}.damaged-{DateTime.Now:yyyyMMdd-HHmmss}";
        try
        {
            for (int n = 0; n < 100; n++)
            {
                string aside = Path.Combine(Path.GetDirectoryName(path)!, $"{stem}{(n == 0 ? "" : $"-{n}")}{Path.GetExtension(path)}");
                if (File.Exists(aside)) continue;
                File.Move(path, aside);
                log.Warn($"{Name} makes no sense and was set aside as {Path.GetFileName(aside)}: {why}");
                return true;
            }
        }
        catch (Exception e) when (IsDiskTrouble(e)) { log.Warn($"{Name} makes no sense and can't be set aside: {e.Message}"); }
        return false;
    }

    static bool IsDiskTrouble(Exception e) => e is IOException or UnauthorizedAccessException;

    /// <summary>Plain names, also with folders before them; nothing that could lead out of the folder on any system.</summary>
    internal static bool IsName(string name) =>
        !name.Split('/').Any(static part => part.Length == 0 || part[0] == '.' || part[^1] is '.' or ' ' || part.Any(static c => c < ' ' || "\\:*?\"<>|".Contains(c)));
}
