/*
 * Turns a JSON text into plain maps, lists and values by recursive descent. Parse makes one reader
 * per text; Value chooses by the next character and calls itself for what is nested. The methods
 * share one position that only moves forward, and input that fits nowhere ends in a
 * FormatException.
 */
using System.Globalization;
using System.Text;

namespace Tessarine.Games.Words.Search;

/// <summary>Reads JSON also where booleans are written as True and False and texts hold raw control characters, as the game's save file has them.</summary>
sealed class LooseJson
{
    readonly string text;
    /// <summary>
    /// Index of the first character not yet read. Next moves it over white space only, so asking
    /// twice gives the same answer.
    /// </summary>
    int at;

    LooseJson(string text) => this.text = text;

    /// <summary>Maps, lists, texts, numbers (double), booleans or nothing. A <see cref="FormatException"/> tells what makes no sense.</summary>
    public static object? Parse(string text)
    {
        var reader = new LooseJson(text);
        object? value = reader.Value(0);
        // Only white space may follow the value: "1 2" throws.
        return reader.Next() == '\0' ? value : throw reader.Wrong();
    }

    FormatException Wrong() => new($"Character {at} is not what a document has there.");

    /// <summary>The next character that means something; 0 at the end.</summary>
    char Next()
    {
        while (at < text.Length && char.IsWhiteSpace(text[at])) at++;
        return at < text.Length ? text[at] : '\0';
    }

    /// <summary>
    /// Consumes the character only when it matches; otherwise it stays for the next attempt.
    /// </summary>
    bool Take(char c) { if (Next() != c || at >= text.Length) return false; at++; return true; }
    void Need(char c) { if (!Take(c)) throw Wrong(); }

    object? Value(int depth)
    {
        // The outermost value has depth 0, so depth 21 throws. This bounds the recursion, as a
        // stack overflow could not be caught.
        if (depth > 20) throw Wrong();
        switch (Next())
        {
            case '{':
                at++;
                Dictionary<string, object?> map = [];
                if (Take('}')) return map;
                // A key that comes twice keeps its last value. After a comma another key must
                // follow, so {"a":1,} throws.
                do { if (Next() != '"') throw Wrong(); string key = Text(); Need(':'); map[key] = Value(depth + 1); } while (Take(','));
                Need('}');
                return map;
            case '[':
                at++;
                List<object?> list = [];
                if (Take(']')) return list;
                do list.Add(Value(depth + 1)); while (Take(','));
                Need(']');
                return list;
            case '"': return Text();
            default:
                // A character outside this set gives an empty word, which fails every test below;
                // that is how [1,] throws.
                int start = at;
                while (at < text.Length && (char.IsAsciiLetterOrDigit(text[at]) || text[at] is '+' or '-' or '.')) at++;
                string word = text[start..at];
                if (word.Equals("null", StringComparison.OrdinalIgnoreCase)) return null;
                if (bool.TryParse(word, out bool flag)) return flag;
                return double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : throw Wrong();
        }
    }

    string Text()
    {
        var read = new StringBuilder();
        // Must be entered with the position on the opening quote, which the loop's start skips. A
        // missing closing quote falls through to the throw.
        for (at++; at < text.Length; at++)
        {
            if (text[at] == '"') { at++; return read.ToString(); }
            if (text[at] != '\\') { read.Append(text[at]); continue; }
            if (++at >= text.Length) break;
            // Other escaped characters stand for themselves: quote, backslash and slash, but also
            // \q, which gives q.
            read.Append(text[at] switch { 'n' => '\n', 'r' => '\r', 't' => '\t', 'b' => '\b', 'f' => '\f', 'u' => Code(), char c => c });
        }
        throw Wrong();
    }

    char Code()
    {
        if (at + 4 >= text.Length || !ushort.TryParse(text.AsSpan(at + 1, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort code)) throw Wrong();
        at += 4;
        return (char)code;
    }
}
