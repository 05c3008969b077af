using System.Globalization;
using System.Reflection;
using System.Text;

namespace Tessarine.Levels;

/// <summary>A method that makes a game's levels, and the word by which it is called. What it returns is said at the end.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MakesAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>Every maker of this program: one that bears the attribute needs no further list.</summary>
    internal static SortedDictionary<string, Func<Wanted, string>> All { get; } = new((
        from type in typeof(MakesAttribute).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let makes = method.GetCustomAttribute<MakesAttribute>()
        where makes != null
        select (makes.Name, Make: method.CreateDelegate<Func<Wanted, string>>())).ToDictionary(m => m.Name, m => m.Make));
}

/// <summary>What a maker is asked for: the same seed gives the same files.</summary>
/// <param name="More">Words behind the maker's name: mostly the numbers of the levels that are wanted.</param>
public sealed record Wanted(string Root, int Seed, IReadOnlyList<string> More)
{
    /// <summary>A level file of a game, such as "arcade/spear/levels/spear.json".</summary>
    public string Game(string path) => $"{Root}/games/{path}";
    /// <summary>What a maker reads, and its table.</summary>
    public string Beside(string path) => $"{Root}/tools/levels/{path}";
    public int[] Numbers => [.. More.Select(int.Parse)];
}

/// <summary>
/// A maker's table: for all games the level, the share of games that a careless player wins (any legal move) and that a
/// sensible one does; then what the maker wants to tell. A share nobody has measured is nothing.
/// </summary>
public sealed class LevelTable(string maker, params string[] columns)
{
    readonly List<string[]> rows = [];

    public void Add(double? careless, double? sensible, params object[] more) =>
        rows.Add([$"{rows.Count + 1}", Share(careless), Share(sensible), .. more.Select(m => Convert.ToString(m, CultureInfo.InvariantCulture) ?? "")]);

    static string Share(double? value) => value is { } v ? v.ToString("0.00", CultureInfo.InvariantCulture) : "";

    public void Save(string file)
    {
        string[] head = ["level", "careless", "sensible", .. columns];
        int[] wide = [.. head.Select((h, i) => rows.Append(head).Max(r => r[i].Length))];
        var text = new StringBuilder($"Made by `dotnet run -c Release --project tools/levels -- {maker}`.\n\n");
        foreach (var row in rows.Prepend(head)) text.Append(string.Join("  ", row.Select((cell, i) => cell.PadLeft(wide[i]))).TrimEnd()).Append('\n');
        File.WriteAllText(file, text.ToString());
    }
}
