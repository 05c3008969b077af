using System.Globalization;
using System.Reflection;
using System.Text;

namespace Tessarine.Games.Sorting.Screws;

using Row = Dictionary<string, string>;

/// <summary>Reads tables whose first line names the columns. Numbers are read the same in every language.</summary>
public static class CSVOnlineReader
{
    const long LargestSheet = 4 << 20;
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);
    static readonly char[] TRIM_CHARS = ['"', '\r'];
    const string NoData = "[ReadData] Read data null";

    static readonly Lazy<HttpClient> client = new(() =>
        // a host that sends the program elsewhere isn't followed
        new(new HttpClientHandler { AllowAutoRedirect = false }) { Timeout = Patience, MaxResponseContentBufferSize = LargestSheet });

    /// <summary>
    /// Asks a host for one sheet of a document. The program goes on meanwhile;
    /// without a host, or without an answer, the list is empty.
    /// </summary>
    public static async Task<List<Row>> ReadGSheet(string host, string document, int sheet)
    {
        var log = Session.Current.Log;
        if (host == "") { log.Info("No host is named: no sheet is read"); return []; }
        string root = host.Contains("://") ? host.TrimEnd('/') : $"https://{host}";
        if (!Uri.TryCreate($"{root}/spreadsheets/d/{Uri.EscapeDataString(document)}/export?format=csv&id={Uri.EscapeDataString(document)}&gid={sheet}", UriKind.Absolute, out var address)
            || address.Scheme is not ("http" or "https"))
        {
            log.Warn($"\"{host}\" is no host");
            return [];
        }
        log.Info($"Load:\n{address}");
        try
        {
            using var answer = await client.Value.GetAsync(address).ConfigureAwait(false);
            answer.EnsureSuccessStatusCode();
            string text = await answer.Content.ReadAsStringAsync().ConfigureAwait(false);
            return text == "" ? [] : ReadNew(text);
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            log.Warn($"The sheet can't be read: {e.Message}");
            return [];
        }
    }

    /// <summary>Knows quotes: what stands in them may hold commas and line breaks.</summary>
    public static List<Row> ReadNew(string text)
    {
        text += '\n';
        List<Row> rows = [];
        List<string> header = [];
        var cell = new StringBuilder();
        Row row = [];
        int column = 0;
        bool quoted = false, first = true;
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (c is ',' or '\n' && !quoted)
            {
                string value = cell.ToString().Trim(TRIM_CHARS);
                if (first) header.Add(value);
                else if (column < header.Count) row.TryAdd(header[column], value);
                cell.Clear();
                column++;
                if (c != '\n') continue;
                if (!first) rows.Add(row);
                (row, column, first) = ([], 0, false);
            }
            // of two quotes in a row the first is meant
            else if (c == '"' && i + 1 < text.Length && text[i + 1] != '"') quoted = !quoted;
            else cell.Append(c);
        }
        return rows;
    }

    /// <summary>Splits at every comma; lines with an empty first cell are left out.</summary>
    public static List<Row> Read(string? text)
    {
        if (text == null) { Session.Current.Log.Error(NoData); return []; }
        var lines = text.Split('\n', '\r');
        if (lines.Length <= 1) return [];
        var header = lines[0].Split(',');
        List<Row> rows = [];
        foreach (string line in lines.Skip(1))
        {
            var cells = line.Split(',');
            if (cells[0] == "") continue;
            Row row = [];
            for (int i = 0; i < Math.Min(header.Length, cells.Length); i++) row[header[i].Trim(TRIM_CHARS)] = cells[i];
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>A text that travels inside the program.</summary>
    public static List<Row> Read(Stream? shipped) => Read(shipped == null ? null : new StreamReader(shipped).ReadToEnd());

    // ------------------------------------------------------------------ rows as objects

    /// <summary>Fills the public fields that have a column of their name. One that can't be read is logged and stays as it is.</summary>
    public static T Populate<T>(T target, Row row) where T : class
    {
        var log = Session.Current.Log;
        log.Info(target.GetType().Name);
        foreach (var field in target.GetType().GetFields())
        {
            if (!row.TryGetValue(field.Name, out string? text)) continue;
            try { field.SetValue(target, Parse(field.FieldType, text)); }
            catch (Exception e) when (e is ArgumentException or FieldAccessException or FormatException or OverflowException or TargetInvocationException)
            {
                log.Warn($"{field.Name}: {(e.InnerException ?? e).Message}");
            }
        }
        if (row.GetValueOrDefault("extend_data") is { Length: > 0 } more) log.Info(more);
        return target;
    }

    static object? Parse(Type type, string text)
    {
        if (type.GetMethod("Parse", [typeof(string), typeof(IFormatProvider)]) is { IsStatic: true } cultured)
            return cultured.Invoke(null, [text, CultureInfo.InvariantCulture]);
        return type.GetMethod("Parse", [typeof(string)]) is { IsStatic: true } plain ? plain.Invoke(null, [text]) : text;
    }

    public static T Create<T>(Row row) where T : class, new() => Populate(new T(), row);

    public static void SetFieldValue(object target, string name, object? value) => target.GetType().GetField(name)?.SetValue(target, value);
    public static object? GetFieldValue(object target, string name) => target.GetType().GetField(name)?.GetValue(target);
    public static void SetPropertyValue(object target, string name, object? value) => target.GetType().GetProperty(name)?.SetValue(target, value);
    public static object? GetPropertyValue(object target, string name) => target.GetType().GetProperty(name)?.GetValue(target);
    public static void SetOrAdd<TKey, TValue>(IDictionary<TKey, TValue> dictionary, TKey key, TValue value) => dictionary[key] = value;
}
