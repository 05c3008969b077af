using System.Collections.Concurrent;
using Tessarine.Common;
using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>
/// Levels for pairs to be joined: a random way over the whole board, cut into pieces. Cells may stay empty in play, so most
/// such boards join themselves; only those are kept that make a player draw lines anew.
/// </summary>
static class PairMaker
{
    const int Levels = 150, Easy = 10, Tries = 50, Attempts = 6000, MoreAttempts = 120_000, Games = 24, Shortest = 3;

    /// <summary>Up to so many drawn lines a board has four pairs.</summary>
    const float FewPairs = 7.8f;

    /// <summary>Lines that the stubborn player draws, by level; between them it rises evenly.</summary>
    static readonly (int Level, float Lines)[] hard = [(11, 5.5f), (30, 7), (65, 12), (95, 16), (150, 21)];
    static readonly (int Columns, int Rows, int Pairs)[] easy = [(5, 5, 3), (5, 5, 4), (5, 6, 4), (5, 6, 5), (5, 7, 4), (5, 7, 5), (5, 7, 5), (5, 8, 5), (6, 8, 5), (6, 8, 6)];
    static readonly (int Columns, int Rows)[] middle = [(5, 8), (6, 8), (6, 9), (5, 7)], late = [(6, 9), (6, 10), (7, 10), (6, 9)], last = [(7, 11), (6, 10), (7, 10), (7, 11)];

    /// <summary>Learnt from a hand that goes no silly ways.</summary>
    const string First = "5x5 0,0RRRR 0,1DDDRR 1,1RRDDD";

    sealed record Made(LineLevel Level, float Straight, float Lines);

    [Makes("pairlines")]
    public static string Make(Wanted wanted)
    {
        var made = Partitioner.Create(Enumerable.Range(1, Levels).Reverse().ToArray(), true).AsParallel().WithDegreeOfParallelism(4).Select(n => (n, Made: Search(n, wanted.Seed)))
            .OrderBy(m => m.n <= Easy ? m.n : Easy + m.Made.Lines).Select(m => m.Made).ToList();
        File.WriteAllLines(wanted.Game("blocks/pairlines/levels/pairlines.txt"), made.Select(m => $"{m.Level}"));
        var table = new LevelTable("pairlines", "lines", "pairs", "size");
        foreach (var m in made) table.Add(m.Straight, null, MathF.Round(m.Lines, 1), m.Level.Ways.Count, $"{m.Level.Columns}x{m.Level.Rows}");
        table.Save(wanted.Beside("blocks/pairlines.txt"));
        return $"{made.Count} boards of pairs";
    }

    static float Lines(int level)
    {
        int i = 1;
        while (hard[i].Level < level) i++;
        var (a, b) = (hard[i - 1], hard[i]);
        return a.Lines + (b.Lines - a.Lines) * (level - a.Level) / (b.Level - a.Level);
    }

    static Made Search(int n, int seed)
    {
        if (n == 1) return new(LineLevel.Read(First), 1, 3);
        Made? nearest = null;
        float best = float.MaxValue;
        // few pairs that are in each other's way and still easy: such boards are rare
        int attempts = n > Easy && Lines(n) < FewPairs ? MoreAttempts : Attempts;
        for (int i = 0; i < attempts && best > .25f; i++)
        {
            var random = new Random(seed * 1000 + n * 100_000 + i);
            if (n <= Easy)
            {
                var (c, r, p) = easy[n - 1];
                if (Cut(c, r, p, random) is not { } board) continue;
                float straight = new PairPlayer(board, random).Straight(Tries) / (float)Tries, off = 4 * MathF.Abs(straight - (1 - .06f * (n - 1)));
                if (off < best) (best, nearest) = (off, new(board, straight, p));
                continue;
            }
            float lines = Lines(n);
            var (columns, rows) = (n <= 35 ? middle : n <= 90 ? late : last)[n % 4];
            int pairs = lines < FewPairs ? 4 : lines < 8.8f ? 5 : lines < 10.5f ? 6 : 7;
            if (Cut(columns, rows, pairs, random) is not { } level) continue;
            var player = new PairPlayer(level, random);
            int joined = player.Straight(Tries, Tries / 4);
            if (joined > Tries / 4) continue;
            float drawn = 0;
            for (int k = 0; k < Games; k++) drawn += player.Stubborn() / (float)Games;
            if (MathF.Abs(drawn - lines) < best) (best, nearest) = (MathF.Abs(drawn - lines), new(level, joined / (float)Tries, drawn));
        }
        return nearest!;
    }

    /// <summary>Null when a piece is too short, or its ends lie side by side.</summary>
    static LineLevel? Cut(int columns, int rows, int pairs, Random random)
    {
        var way = RandomWay.Over(columns, rows, random);
        int[] cuts = [0, .. Enumerable.Range(0, pairs - 1).Select(_ => random.Next(1, way.Count)).Order(), way.Count];
        IReadOnlyList<Cell>[] pieces = [.. cuts.Zip(cuts.Skip(1), (a, b) => way.GetRange(a, b - a))];
        if (pieces.Any(p => p.Count < Shortest || CellGrid.AreNeighbours(p[0], p[^1]))) return null;
        random.Shuffle(pieces);
        return new(columns, rows, pieces);
    }
}
