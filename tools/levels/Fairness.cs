using System.Globalization;

namespace Tessarine.Levels;

/// <summary>One page from all makers' tables: how often the levels are won, by tens, so that a plateau or a cliff is seen.</summary>
static class Fairness
{
    [Makes("fairness")]
    public static string Print(Wanted wanted)
    {
        int games = 0;
        foreach (string file in Directory.GetFiles(wanted.Beside(""), "*.txt", SearchOption.AllDirectories).Order())
        {
            string[] lines = File.ReadAllLines(file);
            int head = Array.FindIndex(lines, l => l.TrimStart().StartsWith("level  careless"));
            if (head < 0) continue;
            games++;
            foreach (string player in (string[])["careless", "sensible"])
            {
                // a column's numbers end where its name ends
                int end = lines[head].IndexOf(player) + player.Length;
                double?[] wins = [.. lines[(head + 1)..].Select(l => Share(l, end))];
                if (wins.Any(w => w != null))
                    Console.WriteLine($"{Path.GetFileNameWithoutExtension(file),-12}{player,-10}{string.Concat(wins.Chunk(10).Select(tens => $"{100 * tens.Average(),5:0}"))}");
            }
        }
        Console.WriteLine("\nLevels that one trick wins, and how many it may win at most");
        Tricks.Print(wanted);
        return $"Wins in a hundred, by tens of levels, of {games} games";
    }

    static double? Share(string line, int end) =>
        line.Length >= end && double.TryParse(line[(end - 4)..end], CultureInfo.InvariantCulture, out double share) ? share : null;
}
