/*
 * Turns sections of values into JSON text and back, so that int, float and string survive the
 * round trip. Write relies on Spell to give a float a form that can't pass for an int, and Value
 * applies the same rule when reading. Read is lazy: its exceptions come while the result is
 * enumerated, so a try must enclose the loop and not just the call.
 */
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tessarine.Engine;

/// <summary>
/// Preferences as JSON. The spelling carries the kind: 3 is a whole number, 3.0 a number, "3" a text.
/// What JSON can't spell: 1e999 is infinity, null is "not a number".
/// </summary>
static class StoreFormat
{
    internal static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
    static readonly JsonWriterOptions Readable = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(IEnumerable<Section> sections)
    {
        using var bytes = new MemoryStream();
        using (var json = new Utf8JsonWriter(bytes, Readable))
        {
            json.WriteStartObject();
            foreach (var section in sections)
            {
                if (section.Values.Count == 0) continue;
                json.WriteStartObject(section.Name);
                foreach (var (key, value) in section.Values)
                {
                    json.WritePropertyName(key);
                    if (value is int i) json.WriteNumberValue(i);
                    else if (value is float f) json.WriteRawValue(Spell(f));
                    else json.WriteStringValue((string)value);
                }
                json.WriteEndObject();
            }
            json.WriteEndObject();
        }
        // The writer is disposed by now, which has flushed it. GetBuffer may be longer than what
        // was written, hence the explicit length.
        return Encoding.UTF8.GetString(bytes.GetBuffer(), 0, (int)bytes.Length);
    }

    static string Spell(float f)
    {
        if (float.IsNaN(f)) return "null";
        if (float.IsInfinity(f)) return f > 0 ? "1e999" : "-1e999";
        string s = f.ToString("R", CultureInfo.InvariantCulture);
        // 3f prints as "3" and becomes "3.0"; 1E+20 already shows its kind.
        return s.AsSpan().ContainsAny('.', 'E') ? s : s + ".0";
    }

    public static IEnumerable<(string Section, string Key, object Value)> Read(string text)
    {
        using var json = JsonDocument.Parse(text, Lenient);
        foreach (var section in json.RootElement.EnumerateObject())
            foreach (var entry in section.Value.EnumerateObject())
                yield return (section.Name, entry.Name, Value(entry.Value));
    }

    /// <summary>
    /// 3 becomes an int; 3.0 and 3e0 become floats by their spelling, and 3000000000 does because
    /// it exceeds an int. True, false, arrays and nested objects throw.
    /// </summary>
    static object Value(JsonElement e) => e.ValueKind switch
    {
        JsonValueKind.String => e.GetString()!,
        JsonValueKind.Null => float.NaN,
        JsonValueKind.Number when e.TryGetInt32(out int i) && !e.GetRawText().AsSpan().ContainsAny(".eE") => i,
        JsonValueKind.Number => float.Parse(e.GetRawText(), CultureInfo.InvariantCulture),
        _ => throw new FormatException($"a value is neither number nor text: {e.ValueKind}"),
    };
}
