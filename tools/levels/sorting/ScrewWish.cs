using System.Text.RegularExpressions;

namespace Tessarine.Levels;

enum Mood { Easy, Plain, Hard }

/// <summary>What one screw level should be like, read from a line such as "6x4+2 bomb2 lock hard new".</summary>
/// <param name="Colours">Different colours; with twins some of them fill two posts.</param>
sealed record ScrewWish(int Level, int Colours, int Capacity, int Empty, int Twins, int Bombs, int Locks, bool Spread, bool Figure, Mood Mood)
{
    public static ScrewWish Read(int level, string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var size = words[0].Split('x', '+').Select(int.Parse).ToArray();
        int Many(string word) => words.Skip(1).Select(w => Regex.Match(w, $"^{word}(\\d?)$")).Where(m => m.Success)
            .Select(m => m.Groups[1].Length == 0 ? 1 : int.Parse(m.Groups[1].Value)).FirstOrDefault();
        var mood = words.Contains("easy") ? Mood.Easy : words.Contains("hard") ? Mood.Hard : Mood.Plain;
        return new(level, size[0], size[1], size[2], Many("twin"), Many("bomb"), Many("lock"), words.Contains("spread"), words.Contains("figure"), mood);
    }

    public int Posts => Colours + Twins + Empty;
}
