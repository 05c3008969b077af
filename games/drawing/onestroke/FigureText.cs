using System.Globalization;
using System.Text.RegularExpressions;

namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>
/// Reads the figures as they are written in levels/figures.txt: a name and a hue (with "hard" or "plain" behind them), corners as letters
/// with their places, paths as pairs of letters ("ab1.2" is an arc that leaves the straight way by 1.2 to the left), then details.
/// A figure is mirrored unless it is plain: A is the twin of a, and each path and detail has its twin.
/// </summary>
static partial class FigureText
{
    public static IReadOnlyList<Figure> All { get; } = ReadAll(LevelFile.Read("drawing/onestroke/levels/figures.txt"));

    public static IReadOnlyList<Figure> ReadAll(string text) =>
        [.. text.ReplaceLineEndings("\n").Split("\n\n", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Where(t => !t.StartsWith('#')).Select(Read)];

    public static Figure Read(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.TrimEntries);
        var head = lines[0].Split(' ');
        bool twins = !head.Contains("plain");
        List<Vector2> corners = [];
        Dictionary<char, int> named = [];
        void Corner(char name, Vector2 at) { named.Add(name, corners.Count); corners.Add(at); }
        foreach (Match m in Corners().Matches(lines[1]))
        {
            var at = Place(m.Groups[2].Value);
            Corner(m.Groups[1].Value[0], at);
            if (twins && at.X != 0) Corner(char.ToUpperInvariant(m.Groups[1].Value[0]), at with { X = -at.X });
        }

        List<LinePath> paths = [];
        HashSet<(int, int, float)> known = [];
        void Path(char a, char b, float bulge)
        {
            var (from, to) = (named[a], named[b]);
            if (from > to) (from, to, bulge) = (to, from, -bulge);
            if (known.Add((from, to, bulge))) paths.Add(new(from, to, corners[from], corners[to], bulge));
        }
        char Twin(char c) => char.IsLower(c) && named.ContainsKey(char.ToUpperInvariant(c)) ? char.ToUpperInvariant(c) : char.ToLowerInvariant(c);
        foreach (string word in lines[2].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            float bulge = word.Length > 2 ? Number(word[2..]) : 0;
            Path(word[0], word[1], bulge);
            if (twins) Path(Twin(word[0]), Twin(word[1]), -bulge);
        }
        return new(head[0], head.Contains("hard"), corners, paths, [.. lines.Skip(3).SelectMany(l => Details(l, twins))]) { Hue = Sketch.Hue(head[1]) };
    }

    /// <summary>"eye -1,0", "dot 0,2 .4", "line M0 0 L1 1"; in a mirrored figure "twin" draws a line on both sides, "one" anything else on one.</summary>
    static IEnumerable<Detail> Details(string line, bool twins)
    {
        var words = line.Split(' ', 2);
        if (words[0] == "twin")
        {
            var shape = words[1].Split(' ', 2);
            return [new(shape[0], default, 1, shape[1]), new(shape[0], default, -1, shape[1])];
        }
        if (words[0] == "one") return Details(words[1], false);
        if (words[0] is "line" or "soft") return [new(words[0], default, 1, words[1])];
        var rest = words[1].Split(' ');
        var at = Place(rest[0]);
        float size = rest.Length > 1 ? Number(rest[1]) : 1;
        var one = new Detail(words[0], at, size, "");
        return twins && at.X != 0 ? [one, one with { Place = at with { X = -at.X } }] : [one];
    }

    static Vector2 Place(string text) => text.Split(',') is [var x, var y] ? new(Number(x), Number(y)) : default;
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"([A-Za-z]) (-?[\d.]+,-?[\d.]+)")]
    private static partial Regex Corners();
}
