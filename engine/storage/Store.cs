using System.Text.Json;

namespace Tessarine.Engine;

/// <summary>
/// The preferences: sections of named values, held in memory and kept in one file. The program calls <see cref="Tick"/>
/// at each step; a change is on the disk within a second, without the step waiting for it. Any thread may read and write.
/// </summary>
public sealed class Store
{
    public const string FileName = "preferences.json", CommonName = "common";
    /// <summary>The section that knows which files the games have made.</summary>
    const string Documents = "documents";
    /// <summary>What the preferences were at the last good start, for the day on which their file is damaged.</summary>
    const string SpareName = "preferences.spare.json";
    /// <summary>Seconds from a change to the writing, so that a burst of changes costs one.</summary>
    const float Delay = .25f;
    /// <summary>Seconds until a refused writing is tried again.</summary>
    const float Patience = 10;
    /// <summary>Milliseconds and tries that a locked file gets at the start.</summary>
    const int LockedFor = 1000, Tries = 10;

    readonly Lock gate = new();
    readonly Dictionary<string, Section> sections = [];
    readonly Dictionary<string, SafeFile> files = [];
    readonly string? folder;
    readonly Log log;
    readonly SafeFile file, spare;
    readonly bool writable = true;
    Task<bool> writing = Task.FromResult(true);
    bool changed;
    float wait;

    Store(string? folder, Log log)
    {
        (this.folder, this.log, file, spare) = (folder, log, new(folder, FileName, log), new(folder, SpareName, log));
        writable = Load();
        IsRefused = !writable;
        Common = Section(CommonName);
        // rescued values are safe only once they are written
        if (changed) Flush();
    }

    /// <param name="folder">Null keeps everything in memory.</param>
    public static Store Open(string? folder, Log? log = null) => new(folder, log ?? new Log(null));

    /// <summary>What all games share.</summary>
    public Section Common { get; }

    public Section Section(string name)
    {
        lock (gate) return sections.TryGetValue(name, out var s) ? s : sections[name] = new(name, gate, Changed);
    }

    /// <summary>Forgets every value of every section, and the games' own files.</summary>
    public void Clear()
    {
        // the list comes from the disk: it may name anything
        foreach (string name in Section(Documents).Keys) if (IsForGames(name)) File(name).Delete();
        lock (gate) foreach (var s in sections.Values) s.Clear();
        spare.Delete();
    }

    /// <summary>A game's own file beside the preferences, such as "Sudoku/board.json".</summary>
    public SafeFile File(string name)
    {
        if (!IsForGames(name)) throw new ArgumentException($"\"{name}\" is no name for a file of a game.", nameof(name));
        Section(Documents).Set(name, 1);
        lock (gate) return files.TryGetValue(name, out var f) ? f : files[name] = new(folder, name, log);
    }

    static bool IsForGames(string name) =>
        SafeFile.IsName(name) && name.ToLowerInvariant() is not (FileName or SpareName or Settings.FileName or Log.FileName or Log.OlderFileName);

    void Changed()
    {
        if (changed) return;
        (changed, wait) = (true, Delay);
    }

    public void Tick(float realSeconds)
    {
        if (!changed || (wait -= realSeconds) > 0 || !writing.IsCompleted) return;
        if (!writing.Result) { (writing, wait) = (Task.FromResult(true), Patience); return; }
        string? text = Take();
        if (text != null) writing = Task.Run(() => Write(text));
    }

    /// <summary>Begins to write without further waiting: no step comes while a large scene is built.</summary>
    public void Hurry() => Tick(Delay);

    /// <summary>Returns when everything is on the disk.</summary>
    public void Flush()
    {
        writing.Wait();
        if (Take() is { } text) Write(text);
        SafeFile[] own;
        lock (gate) own = [.. files.Values];
        foreach (var f in own) f.Flush();
    }

    /// <summary>The disk has refused the latest changes; they are tried again.</summary>
    public bool IsRefused { get; private set; }

    bool Write(string text)
    {
        IsRefused = !file.Write(text);
        if (!IsRefused) return true;
        lock (gate) Changed();
        return false;
    }

    string? Take()
    {
        lock (gate)
        {
            if (!changed) return null;
            changed = false;
            return writable ? StoreFormat.Write(sections.Values) : null;
        }
    }

    bool Load()
    {
        if (!file.Exists) { Rescue(); return true; }
        string? text = ReadPatiently(), trouble = text == null ? "it can't be read" : Trouble(text);
        if (trouble == null && !IsSensible(text!) && spare.Read() is { } older && IsSensible(older)) trouble = "all that the games share is gone";
        if (trouble == null)
        {
            if (spare.Read() != text) spare.Write(text!);
            return true;
        }
        // closed to us: whatever it holds must not be overwritten
        bool free = file.SetAside(trouble);
        Rescue();
        return free;
    }

    /// <summary>Another program, such as a backup, may hold the file for a moment.</summary>
    string? ReadPatiently()
    {
        for (int tries = 0; ; tries++)
        {
            if (file.Read() is { } text) return text;
            if (tries == Tries) return null;
            Thread.Sleep(LockedFor / Tries);
        }
    }

    void Rescue()
    {
        sections.Clear();
        if (spare.Read() is not { } older || Trouble(older) != null) return;
        log.Warn("Everything is as it was at the last good start");
        Changed();
    }

    /// <summary>Whoever has played has something in common; a file without it may be well formed and still be none of ours.</summary>
    static bool IsSensible(string text)
    {
        try { return StoreFormat.Read(text).Any(v => v.Section == CommonName && v.Value is not float.NaN); }
        catch (Exception e) when (IsNonsense(e)) { return false; }
    }

    static bool IsNonsense(Exception e) => e is JsonException or FormatException or InvalidOperationException;

    /// <summary>Takes the values in; null when all of them made sense.</summary>
    string? Trouble(string text)
    {
        try
        {
            foreach (var (section, key, value) in StoreFormat.Read(text)) Section(section).Load(key, value);
            return null;
        }
        catch (Exception e) when (IsNonsense(e))
        {
            sections.Clear();
            return e.Message;
        }
    }
}
