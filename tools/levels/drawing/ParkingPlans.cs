using System.Globalization;
using System.Numerics;
using Tessarine.Games.Drawing;
using Tessarine.Games.Drawing.Parking;

namespace Tessarine.Levels;

/// <summary>
/// Reads parking-plans.txt, a car park in each line: title | size, "open" without painted stalls | cars, each "start>bay" with
/// "bumper", "pale" (needn't park), "look" and "shut" in degrees | hedges and ponds, one or two places and r | middles of other
/// people's cars | cones | for each car the places of its answer after the start, none for a tap.
/// </summary>
static class ParkingPlans
{
    /// <summary>World units in a second: a calm finger.</summary>
    const float Pace = 7;

    public static (string Title, ParkingLevel Level)[] Read(Wanted w) => [.. File.ReadLines(w.Beside("drawing/parking-plans.txt")).Where(l => l.Length > 0).Select(Plan)];

    static (string, ParkingLevel) Plan(string line)
    {
        var parts = line.Split('|', StringSplitOptions.TrimEntries);
        string[] looks = parts[1].Split(' ');
        float size = Number(looks[0]);
        ParkingCar[] cars = [.. Items(parts[2]).Select(Car)];
        Vector2 reach = new(0, .52f * size);
        var walls = Items(parts[3]).Select(Wall).Concat(Items(parts[4]).Select(Place).Select(p => new ParkingWall(p - reach, p + reach, .6f * size, true)));
        var ways = parts[6].Split(';').Select((way, i) => Stroke([cars[i].Start, .. Words(way).Select(Place)]));
        return (parts[0][(parts[0].IndexOf(' ') + 1)..],
            new() { Size = size, Open = looks.Contains("open"), Cars = cars, Walls = [.. walls], Cones = [.. Items(parts[5]).Select(Place)], Solution = new([.. ways]) { InWorld = true } });
    }

    static ParkingCar Car(string text)
    {
        string[] words = Words(text), places = words[0].Split('>');
        float? Angle(string name) => words.FirstOrDefault(w => w.StartsWith(name)) is { } word ? Number(word[name.Length..]) : null;
        return new(Place(places[0]), Place(places[1]), words.Contains("bumper"), words.Contains("pale"), Angle("look"), Angle("shut"));
    }

    static ParkingWall Wall(string text) => Words(text) is [var a, .. var more, var r] ? new(Place(a), Place(more is [var b] ? b : a), Number(r[1..])) : throw new FormatException(text);

    public static Gesture Stroke(IReadOnlyList<Vector2> way) => new(way) { Pause = .3f, Seconds = way.Count > 1 ? MathF.Round(Segments.Length(way) / Pace, 2) : null };

    static string[] Items(string text) => text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    static Vector2 Place(string text) => text.Split(',') is [var x, var y] ? new(Number(x), Number(y)) : throw new FormatException(text);
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
