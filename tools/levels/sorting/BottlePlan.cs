using System.Text.RegularExpressions;

namespace Tessarine.Levels;

/// <summary>
/// The bottle levels: colours + empty bottles; "/4" for so many more that start half full; "-" for a breather, "!" for a peak.
/// "~" for a breather that begins as a figure: a rainbow that runs over the bottles.
/// Waves of ten: a breather first and one in the middle, the hardest at the end.
/// </summary>
static partial class BottlePlan
{
    public static IReadOnlyList<BottleWish> Wishes => [.. Word().Matches(lines).Select((m, i) => new BottleWish(i + 1, Number(m, 1), Number(m, 2), Number(m, 3),
        m.Groups[4].Value is "~", m.Groups[4].Value switch { "-" or "~" => Mood.Easy, "!" => Mood.Hard, _ => Mood.Plain }))];

    static int Number(Match m, int group) => m.Groups[group].Success ? int.Parse(m.Groups[group].Value) : 0;

    const string lines = """
        2+2-    3+2-  3+2     4+2     4+2    4+2     4+2     5+3~    5+2     5+2
        5+1/2-  4+1   5+1     6+2     6+3~   6+1/2   7+2     5+0/4-  6+2     7+2!
        6+0/4-  7+2   5+1     7+1/2   7+3~   7+2     6+0/4   5+1     7+1/2   7+2!
        7+0/4-  8+2   5+1     7+1/2   8+3~   8+2     7+0/4   8+2     8+1/2   8+2!
        8+1/2-  9+2   8+0/4   5+1     9+3~   9+2     8+1/2   9+0/4   9+2     9+1/2!
        9+0/4-  10+2  6+1     9+1/2   10+3~  10+2    9+0/4   10+2    10+1/2  10+2!
        10+0/4- 11+2  10+1/2  6+1     11+3~  11+2    10+0/4  11+1/2  11+2    11+0/4!
        11+1/2- 12+2  11+0/4  12+1/2  11+3~  12+0/4  6+1     12+2    12+1/2  12+2!
        """;

    [GeneratedRegex(@"(\d+)\+(\d)(?:/(\d))?([-~!]?)")]
    private static partial Regex Word();
}

sealed record BottleWish(int Level, int Colours, int Empty, int Half, bool IsFigure, Mood Mood)
{
    public (int, int, int, bool) Shelf => (Colours, Empty, Half, IsFigure);
}
