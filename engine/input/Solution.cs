using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Engine;

/// <summary>
/// One touch: a tap, or a stroke through several places. Written "540,900", or "200,900-800,900/0.4" when it takes so
/// many seconds; with a "~" behind it the finger stays down until the next touch.
/// </summary>
public sealed record Gesture(params IReadOnlyList<Vector2> Way)
{
    /// <summary>Seconds since the touch before. After a pause a player also waits until the board rests; without one he goes on at once.</summary>
    public float Pause { get; init; }
    /// <summary>Of the whole stroke; nothing is a finger's usual pace.</summary>
    public float? Seconds { get; init; }
    public bool Stays { get; init; }

    public static Gesture Read(string text)
    {
        var (way, time) = text.TrimEnd('~').Split('/') is [var w, var t] ? (w, Number(t)) : (text.TrimEnd('~'), (float?)null);
        List<Vector2> places = [];
        // a minus behind a number joins two places, any other belongs to its number
        for (int from = 0; from < way.Length;)
        {
            int to = way.IndexOf('-', way.IndexOf(',', from) + 2);
            if (to < 0) to = way.Length;
            var xy = way[from..to].Split(',');
            places.Add(new(Number(xy[0]), Number(xy[1])));
            from = to + 1;
        }
        return new(places) { Seconds = time, Stays = text.EndsWith('~') };
    }

    public override string ToString() => FormattableString.Invariant(
        $"{string.Join('-', Way.Select(p => FormattableString.Invariant($"{p.X:0.##},{p.Y:0.##}")))}{(Seconds is { } s ? FormattableString.Invariant($"/{s:0.##}") : "")}{(Stays ? "~" : "")}");

    internal static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>
/// The touches that win a level, with their moments. Tests replay them, hints show them, and the program plays them by itself.
/// A level file has them as text: "0.5 540,900 1.2 200,900-800,900/0.4", a single number being a pause.
/// </summary>
[JsonConverter(typeof(SolutionText))]
public sealed record Solution(params IReadOnlyList<Gesture> Touches)
{
    /// <summary>Places are those of the world, y up, not of the stage. The text then begins with "world".</summary>
    public bool InWorld { get; init; }

    /// <summary>What a hint shows of a drawn solution.</summary>
    [JsonIgnore]
    public IReadOnlyList<Vector2> FirstWay => Touches.Count > 0 ? Touches[0].Way : [];

    public static Solution Read(string text)
    {
        float pause = 0;
        List<Gesture> touches = [];
        var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        bool world = words is ["world", ..];
        foreach (string word in words.Skip(world ? 1 : 0))
        {
            if (!word.Contains(',')) { pause += Gesture.Number(word); continue; }
            touches.Add(Gesture.Read(word) with { Pause = pause });
            pause = 0;
        }
        return new(touches) { InWorld = world };
    }

    public override string ToString() => string.Join(' ',
        [.. InWorld ? ["world"] : Array.Empty<string>(), .. Touches.Select(t => t.Pause > 0 ? FormattableString.Invariant($"{t.Pause:0.##} {t}") : $"{t}")]);
}

/// <summary>Contexts of level files need to see it.</summary>
public sealed class SolutionText : JsonConverter<Solution>
{
    public override Solution Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Solution.Read(reader.GetString() ?? "");
    public override void Write(Utf8JsonWriter writer, Solution value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
}
