/*
 * Keeps the values boxed in one dictionary, under a lock that the creator passes in. Getters go
 * through Find and setters through Put. Put, Delete and Clear call the creator's callback only
 * when something has changed, and while the lock is still held.
 */
namespace Tessarine.Engine;

/// <summary>
/// Named values of one game. A value keeps its kind: whole number, number or text.
/// A missing key, or one of another kind, gives the default.
/// </summary>
public sealed class Section
{
    readonly Dictionary<string, object> values = [];
    readonly Lock gate;
    readonly Action changed;

    internal Section(string name, Lock gate, Action changed) => (Name, this.gate, this.changed) = (name, gate, changed);

    public string Name { get; }

    public int GetInt(string key, int otherwise = 0) => Find(key) is int i ? i : otherwise;
    public float GetFloat(string key, float otherwise = 0) => Find(key) is float f ? f : otherwise;
    public string GetText(string key, string otherwise = "") => Find(key) is string s ? s : otherwise;

    public void Set(string key, int value) => Put(key, value);
    public void Set(string key, float value) => Put(key, value);
    public void Set(string key, string value) => Put(key, value);

    internal string[] Keys { get { lock (gate) return [.. values.Keys]; } }
    public bool Has(string key) => Find(key) != null;
    public void Delete(string key) { lock (gate) if (values.Remove(key)) changed(); }
    public void Clear() { lock (gate) if (values.Count > 0) { values.Clear(); changed(); } }

    object? Find(string key) { lock (gate) return values.GetValueOrDefault(key); }

    void Put(string key, object value)
    {
        lock (gate)
        {
            // Equals compares the kind too: 1 over 1 ends here without a callback, but 1f over 1
            // replaces it.
            if (values.TryGetValue(key, out var old) && old.Equals(value)) return;
            values[key] = value;
            changed();
        }
    }

    /// <summary>
    /// Takes no lock and calls nothing back, so the caller has to keep other threads out.
    /// </summary>
    internal void Load(string key, object value) => values[key] = value;
    /// <summary>
    /// The live dictionary and no copy: hold the gate while going through it.
    /// </summary>
    internal IReadOnlyDictionary<string, object> Values => values;
}
