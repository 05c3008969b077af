using System.Globalization;
using System.Text;

namespace Tessarine.Levels;

/// <summary>
/// The table of a game's cheap players, who know one trick and no thought. Each wins a level or doesn't, and may win only so
/// many of those that count. `levels fairness` shows the tables of all games on one page.
/// </summary>
/// <param name="from">The first level that counts: before it a trick may win.</param>
/// <param name="most">For each player how many of the counted levels he may win; nothing where nobody set a limit.</param>
public sealed class Tricks(string maker, int from, params (string Player, int? Most)[] most)
{
    const string Ending = "-tricks.txt";
    /// <summary>Levels one after the other, from the first one on, that a trick may win before anybody speaks of it.</summary>
    public const int InARow = 4;
    readonly SortedDictionary<int, bool[]> levels = [];

    /// <summary>In the order of the players. May be called from several threads.</summary>
    public void Add(int level, params bool[] wins) { lock (levels) levels.Add(level, wins); }

    /// <summary>Beside the maker, under the game's name: "rescue/pins".</summary>
    public void Save(Wanted wanted, string game)
    {
        string[] players = [.. most.Select(m => m.Player.Replace(' ', '-'))];
        List<string[]> rows =
        [
            ["level", .. players],
            ["at-most", .. most.Select(m => m.Most is { } limit ? $"{limit}" : "-")],
            .. levels.Select(l => (string[])[$"{l.Key}", .. l.Value.Select(won => won ? "won" : ".")]),
        ];
        int[] wide = [.. rows[0].Select((_, i) => rows.Max(r => r[i].Length))];
        var text = new StringBuilder($"Made by `dotnet run -c Release --project tools/levels -- {maker}`. Counted from level {from} on.\n\n");
        foreach (var row in rows) text.Append(string.Join("  ", row.Select((cell, i) => cell.PadLeft(wide[i])))).Append('\n');
        File.WriteAllText(wanted.Beside(game + Ending), text.ToString());
    }

    /// <summary>A line a game: what each player wins, and a "!" where that is more than he may.</summary>
    internal static void Print(Wanted wanted)
    {
        foreach (string file in Directory.GetFiles(wanted.Beside(""), "*" + Ending, SearchOption.AllDirectories).Order())
        {
            string[] lines = File.ReadAllLines(file);
            int from = int.Parse(lines[0].TrimEnd('.').Split(' ')[^2], CultureInfo.InvariantCulture);
            string[][] rows = [.. lines.Skip(2).Select(l => l.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
            string[][] counted = [.. rows.Skip(2).Where(r => int.Parse(r[0], CultureInfo.InvariantCulture) >= from)];
            Console.WriteLine($"{Path.GetFileName(file)[..^Ending.Length],-12}{counted.Length} levels from {from} on, {counted.Count(r => !r.Contains("won"))} of them won by no trick");
            var wins = rows[0].Skip(1).Select((player, i) =>
            {
                int won = counted.Count(r => r[i + 1] == "won");
                bool limited = int.TryParse(rows[1][i + 1], CultureInfo.InvariantCulture, out int limit);
                int row = 0, longest = rows.Skip(2).Max(r => row = r[i + 1] == "won" ? row + 1 : 0);
                return $"{player} {won}{(limited ? $" of {limit}" : "")}{(limited && won > limit ? "!" : "")}{(longest > InARow ? $" ({longest} in a row)" : "")}";
            });
            Console.WriteLine($"{"",12}{string.Join(", ", wins)}");
        }
    }
}
