// Stands in until engine/storage lands; whoever lands it deletes this file.
namespace Tessarine.Engine;
/// <summary>
/// Entries holds all levels in one list in call order; only errors carry a mark, so Error("x") is
/// stored as "E x" while Info("x") and Warn("x") both give "x".
/// </summary>
public sealed class Log(string? folder) : IDisposable { public List<string> Entries { get; } = []; public void Info(string s) => Entries.Add(s); public void Warn(string s) => Entries.Add(s); public void Error(string s) => Entries.Add("E " + s); public void Error(string s, Exception e) => Entries.Add("E " + s + e); public void Dispose() { _ = folder; } }
/// <summary>
/// A missing key and a value that is no int both yield the fallback v, so GetInt doesn't throw for
/// either.
/// </summary>
public sealed class Section { readonly Dictionary<string, object> d = []; public int GetInt(string k, int v = 0) => d.TryGetValue(k, out var o) && o is int i ? i : v; public void Set(string k, int v) => d[k] = v; }
/// <summary>
/// Section creates a name's section on first request and keeps it, so later calls, Common included,
/// share one instance and see earlier writes.
/// </summary>
public sealed class Store { readonly Dictionary<string, Section> s = []; public static Store Open(string? f, Log l) => new(); public Section Section(string n) => s.TryGetValue(n, out var x) ? x : s[n] = new(); public Section Common => Section("common"); public void Tick(float s) { } public void Flush() { } }
public sealed class Settings { public static Settings Open(string? f, Log l) => new(); }
