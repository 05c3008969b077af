using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing;
using Tessarine.Games.Drawing.Dots;

namespace Tessarine.Levels;

/// <summary>
/// Trays of friends. They are written by hand in dots-plans.txt: "number pairs | wood | answer", a pair being "x,y>x,y", wood a row
/// of beams from place to place, the answer the places between the two friends of each pair. The maker turns them into the
/// game's file and plays them with those who know a trick but don't think.
/// </summary>
static class DotsMaker
{
    const float Pace = 8;
    const int From = 11;

    [Makes("dots")]
    public static string Make(Wanted w)
    {
        DotsLevel[] levels = [.. File.ReadLines(w.Beside("drawing/dots-plans.txt")).Select(Read)];
        File.WriteAllText(w.Game("drawing/dots/levels/dots.json"), "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize(l, DotsJson.Default.DotsLevel))) + "\n]\n");
        var players = DotsPlayers.All;
        var played = levels.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select((l, i) => new DotsPlayers(l, w.Seed + i).Play()).ToArray();
        LevelTable table = new("dots", "pairs", "beams", "five-tries", "mender");
        Tricks tricks = new("dots", From, [.. players.Select(p => (p.Name, (int?)p.Most))]);
        for (int i = 0; i < levels.Length; i++)
        {
            var p = played[i];
            // crossing always wins: only a clean tray counts. Careless joins in any order, sensible begins with whom he shut out
            table.Add(p.AnyOrder, p.Learner, levels[i].Pairs.Length, levels[i].Blocks.Length, $"{p.FiveTries:0.00}", $"{p.Mender:0.00}");
            tricks.Add(i + 1, [.. p.Tricks.Select(t => t > .5)]);
        }
        table.Save(w.Beside("drawing/dots.txt"));
        tricks.Save(w, "drawing/dots");
        var counted = played.Skip(From - 1).ToArray();
        for (int k = 0; k < players.Length; k++) Console.WriteLine($"{players[k].Name,-12} {counted.Sum(p => p.Tricks[k]):0.0} of {players[k].Most}");
        Console.WriteLine($"any order {counted.Sum(p => p.AnyOrder):0.0} of 5, five tries {counted.Sum(p => p.FiveTries):0.0} of 15, mender {counted.Sum(p => p.Mender):0.0} of 12, learner {counted.Sum(p => p.Learner):0.0} of 21");
        return $"{levels.Length} trays of friends";
    }

    static DotsLevel Read(string line)
    {
        var parts = line[line.IndexOf(' ')..].Split('|');
        DotsPair[] pairs = [.. Words(parts[0]).Select(p => p.Split('>')).Select(p => new DotsPair(Place(p[0]), Place(p[1])))];
        DotsBlock[] wood = [.. Words(parts[1]).Select(r => r.Split('>').Select(Place).ToArray()).SelectMany(r => r.Zip(r.Skip(1), (a, b) => new DotsBlock(a, b)))];
        Vector2[][] between = [.. parts[2].Split(';').Select(a => Words(a).Select(Place).ToArray())];
        return new() { Pairs = pairs, Blocks = wood, Moves = pairs.Length + 2, Solution = new([.. pairs.Select((p, i) => Stroke([p.A, .. between[i], p.B]))]) { InWorld = true } };
    }

    static Gesture Stroke(Vector2[] way) => new(way) { Pause = .3f, Seconds = MathF.Round(Segments.Length(way) / Pace, 2) };

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static Vector2 Place(string text)
    {
        var xy = text.Split(',');
        return new(float.Parse(xy[0], CultureInfo.InvariantCulture), float.Parse(xy[1], CultureInfo.InvariantCulture));
    }
}
