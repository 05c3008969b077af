using System.Globalization;

namespace Tessarine.Games.Emoji.Match;

/// <summary>What comes of a right pair: one picture goes to a place on the other one's card, or both cards change.</summary>
/// <param name="ToLeft">The right picture visits the left card; else the other way round.</param>
sealed record Joke(bool ToLeft, Vector2 Place, float Size, float Turn, CardLook? Left = null, CardLook? Right = null)
{
    public Joke Mirrored => this with { ToLeft = !ToLeft, Left = Right, Right = Left };
}

/// <summary>Two cards that belong together.</summary>
sealed record Pair(CardLook Left, CardLook Right, Joke? Joke)
{
    public Pair Turned => new(Right, Left, Joke?.Mirrored);
}

/// <summary>The forty levels as <c>levels.txt</c> has them. They are played three times over before the family begins anew, each time in another guise.</summary>
static class MatchList
{
    public const int Rounds = 3;

    /// <summary>Where the partners of left 0, 1 and 2 stand, in turn: however the board is arranged, never all opposite each other.</summary>
    static readonly int[][] orders = [[1, 0, 2], [1, 2, 0], [2, 0, 1]];
    /// <summary>In the family photo; faces that the player has kept come in their place.</summary>
    static readonly string[] standIns = ["#pumpkin-laugh", "#star-wow", "#kitty-silly"];

    static readonly Lazy<string[]> lines = new(() => [.. LevelFile.ReadLines("emoji/match/levels/levels.txt").Where(l => l[0] != '#')]);

    /// <param name="level">From 0.</param>
    /// <param name="faces">Those that the player has kept in the mixer, the newest first: "#star-wow".</param>
    public static MatchingLevels Read(int level, int round = 0, IEnumerable<string>? faces = null)
    {
        string line = lines.Value[level];
        string[] own = [.. (faces ?? []).Concat(standIns).Distinct().Take(standIns.Length)];
        for (int i = 0; i < own.Length; i++) line = line.Replace(standIns[i], $"[{i}]");
        for (int i = 0; i < own.Length; i++) line = line.Replace($"[{i}]", own[i]);

        string[] parts = line.Split(" | ");
        string[] head = parts[0][(parts[0].IndexOf(' ') + 1)..].Split(" / ");
        Pair[] pairs = [.. parts[1..].Select(ReadPair).Select(p => Disguise(p, round, head[1..]))];
        return new(head[0], pairs, orders[level % orders.Length]);
    }

    static Pair ReadPair(string text)
    {
        string[] sides = text.Split(" = ");
        var left = CardLook.Read(sides[0]);
        if (sides[1].Split(" -> ") is [var hidden, var become])
        {
            var both = become.Split(", ");
            return new(left, CardLook.Read(hidden), new(true, default, 0, 0, CardLook.Read(both[0]), CardLook.Read(both[1])));
        }
        int at = sides[1].IndexOfAny(['<', '>']);
        if (at < 0) return new(left, CardLook.Read(sides[1]), null);
        float[] n = [.. sides[1][(at + 2)..].Split(' ').Select(v => float.Parse(v, CultureInfo.InvariantCulture))];
        return new(left, CardLook.Read(sides[1][..(at - 1)]), new(sides[1][at] == '<', new(n[0], n[1]), n[2], n.Length > 3 ? n[3] : 0));
    }

    /// <summary>Second round: the sides change, and what was open hides. Third round: both hide. Without a way to hide only the sides change, and halves are cut the other way.</summary>
    /// <param name="ways">How the left pictures hide, and how the right ones do in the third round.</param>
    static Pair Disguise(Pair pair, int round, string[] ways) => (round, ways.Length) switch
    {
        (0, _) or (2, 0) => pair,
        (1, 0) => pair.Left.IsHalf ? pair with { Left = pair.Left.Recut, Right = pair.Right.Recut } : pair.Turned,
        (1, _) => new Pair(pair.Left.HiddenBy(ways[0]), pair.Right.Open, pair.Joke).Turned,
        _ => pair with { Left = pair.Left.HiddenBy(ways[0]), Right = pair.Right.Hides || ways[^1] == "open" ? pair.Right : pair.Right.HiddenBy(ways[^1]) },
    };
}
