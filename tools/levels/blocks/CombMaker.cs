using Tessarine.Games.Blocks.Hexagon;

namespace Tessarine.Levels;

/// <summary>
/// Combs for the honeycomb game: a connected region is cut into pieces, each measured by a sensible player, and the levels take
/// those that come nearest to what their number asks for. Every third comb or so shows something: a heart, a cat, a flower.
/// After three levels that ask more and more comes one to breathe.
/// </summary>
static class CombMaker
{
    const int Levels = 58, FirstStones = 10, FirstTurns = 15, FirstSpare = 24, SpareEvery = 6, Games = 40, CarelessGames = 400, MostPieces = 8, FigureTries = 16_000;
    /// <summary>One level in so many takes this share of the effort that its neighbours do.</summary>
    const int BreatherEvery = 4;
    const double Breath = .4;
    /// <summary>Pieces that a sensible player puts down until the comb is full.</summary>
    static readonly (int Level, double Effort)[] wishes = [(1, 2), (2, 3), (10, 6), (20, 13), (33, 30), (58, 60)];
    /// <summary>Columns, rows and candidates; neighbouring levels never have the same comb.</summary>
    static readonly (int Columns, int Rows, int Tries)[] combs = [(5, 3, 30_000), (6, 4, 420_000), (7, 5, 60_000)];

    /// <summary>Levels with a figure. Those beside them have fewer columns, so that the size of the cells changes each time.</summary>
    static readonly int[] figureLevels = [6, 8, .. Enumerable.Range(14, Levels - 13).Where(n => n % 6 is 2 or 4)];

    enum Kind { Plain, Stones, Spare }

    sealed record Made(Kind Kind, int Columns, HexCell[] Open, HexCell[] Stones, Piece[] Pieces, double Effort, string Figure = "");

    static Kind KindOf(int level) => level < FirstStones ? Kind.Plain : level >= FirstSpare && level % SpareEvery == 3 ? Kind.Spare : Kind.Stones;
    static int ColumnsOf(int level) => level < FirstStones ? 6 - level % 2 : level < FirstTurns ? 5 + level % 3 : 7 - level % 2;

    static bool IsBreather(int level) => level > FirstStones && level % BreatherEvery == 0;
    static double Wish(int level) => Rising(level) * (IsBreather(level) ? Breath : 1);

    static double Rising(int level)
    {
        int i = Array.FindIndex(wishes, w => w.Level >= level);
        if (i == 0) return wishes[0].Effort;
        var (a, b) = (wishes[i - 1], wishes[i]);
        return a.Effort + (b.Effort - a.Effort) * (level - a.Level) / (b.Level - a.Level);
    }

    [Makes("hexagon")]
    public static string Write(Wanted wanted)
    {
        var pool = (from comb in combs
                    from kind in Enum.GetValues<Kind>()
                    from i in Enumerable.Range(0, comb.Tries / 3)
                    select (comb, kind, i)).AsParallel().AsOrdered().WithDegreeOfParallelism(4)
            .Select(t => Try(t.comb.Columns, t.comb.Rows, t.kind, new Random(ScrewMaker.HashCode(wanted.Seed, t.comb.Columns, (int)t.kind, t.i)))).OfType<Made>()
            .ToLookup(m => (m.Kind, m.Columns));
        var figures = File.ReadLines(wanted.Beside("blocks/combs.txt")).Select(CombFigure.Read).Zip(figureLevels).ToDictionary(f => f.Second, f => Shown(f.First, wanted.Seed));
        var table = new LevelTable("hexagon", "placements", "wished", "comb", "pieces", "stones", "spare", "figure");
        HashSet<string> taken = [];
        List<(Made Made, GameLevel Level, double Careless)> chosen = [];
        for (int n = 1; n <= Levels; n++)
        {
            double wish = Wish(n);
            foreach (var made in (figures.GetValueOrDefault(n) ?? pool[(KindOf(n), ColumnsOf(n))]).OrderBy(m => Math.Abs(m.Effort / wish - 1)))
            {
                var random = new Random(ScrewMaker.HashCode(wanted.Seed, n));
                if (taken.Contains(string.Join('|', made.Open)) || PrintMaker.Lay(made.Pieces, CombLayout.EdgeFor([.. made.Open, .. made.Stones]), random) is not { } laid) continue;
                taken.Add(string.Join('|', made.Open));
                chosen.Add((made, GameLevel.Of(made.Open, made.Stones, laid), new CombPlayer(made.Open, made.Pieces).Careless(CarelessGames, random)));
                break;
            }
            if (chosen.Count < n) throw new InvalidOperationException($"No comb for level {n}");
        }
        // a kind without combs as hard as wished would leave an easy level among hard ones: those of one size stand in order
        foreach (var places in Enumerable.Range(0, Levels).Skip(FirstTurns - 1).GroupBy(i => (ColumnsOf(i + 1), figures.ContainsKey(i + 1), IsBreather(i + 1))))
            foreach (var (place, level) in places.Zip([.. places.Select(i => chosen[i]).OrderBy(c => c.Made.Effort)])) chosen[place] = level;
        for (int i = 0; i < Levels; i++)
        {
            var made = chosen[i].Made;
            table.Add(chosen[i].Careless, 1, $"{made.Effort:0.0}", $"{Wish(i + 1):0.0}", $"{made.Columns}", made.Pieces.Length, made.Stones.Length, made.Kind == Kind.Spare ? "yes" : "", made.Figure);
        }
        var levels = chosen.Select(c => c.Level);
        File.WriteAllText(wanted.Game("blocks/hexagon/levels/hexagon.json"), $"[\n{string.Join(",\n", levels.Select(l => $$"""  {"positions": "{{l.positions}}", "pieces": "{{l.pieces}}"}"""))}\n]\n");
        table.Save(wanted.Beside("blocks/hexagon.txt"));
        return $"{Levels} combs, see tools/levels/blocks/hexagon.txt";
    }

    static Made? Try(int columns, int rows, Kind kind, Random random)
    {
        HexCell[] box = [.. from c in Enumerable.Range(0, columns) from r in Enumerable.Range(0, rows) select new HexCell(c, r)];
        int closed = kind == Kind.Plain ? random.Next(columns == 5 ? 8 : 10) : random.Next(1, columns);
        var shut = kind == Kind.Plain ? Trimmed(box, closed, random) : [.. box.OrderBy(_ => random.Next()).Take(closed)];
        HexCell[] open = [.. box.Except(shut)];
        if (!IsConnected(open) || kind == Kind.Plain && !Touches(open, columns, rows)) return null;
        return Try(kind, columns, open, kind == Kind.Plain ? [] : shut, random);
    }

    static IEnumerable<Made> Shown(CombFigure figure, int seed) =>
        [.. Enumerable.Range(0, FigureTries).AsParallel().AsOrdered().WithDegreeOfParallelism(4)
            .Select(i => Try(Kind.Stones, figure.Open.Max(c => c.Column) + 1, figure.Open, figure.Lids, new Random(ScrewMaker.HashCode(seed, figure.Open.Length, i))))
            .OfType<Made>().Select(m => m with { Figure = figure.Name })];

    static Made? Try(Kind kind, int columns, HexCell[] open, HexCell[] shut, Random random)
    {
        if (Cut(open, kind == Kind.Spare ? MostPieces - 1 : MostPieces, random) is not { } parts) return null;
        var pieces = parts.Select(p => new Piece(0, p, default, false)).ToList();
        if (kind == Kind.Spare)
        {
            if (Spare(open, pieces, random) is not { } spare) return null;
            pieces.Add(spare);
        }
        var set = pieces.OrderBy(_ => random.Next()).Select((p, i) => p with { id = i }).ToArray();
        return new(kind, columns, open, shut, set, new CombPlayer(open, set).Effort(Games, random));
    }

    /// <summary>Cells at the rim, taken off one by one: a comb without lids has no holes.</summary>
    static HexCell[] Trimmed(HexCell[] box, int count, Random random)
    {
        var left = box.ToHashSet();
        for (int i = 0; i < count; i++) left.Remove(left.MinBy(c => c.Neighbours.Count(left.Contains) + random.NextDouble() * 2.5));
        return [.. box.Where(c => !left.Contains(c))];
    }

    /// <summary>Reaches all four sides of its comb, and so fills the frame.</summary>
    static bool Touches(HexCell[] open, int columns, int rows) =>
        open.Any(c => c.Column == 0) && open.Any(c => c.Column == columns - 1) && open.Any(c => c.Row == 0) && open.Any(c => c.Row == rows - 1);

    static bool IsConnected(IReadOnlyCollection<HexCell> cells)
    {
        var left = cells.ToHashSet();
        Queue<HexCell> queue = new([cells.First()]);
        left.Remove(cells.First());
        while (queue.TryDequeue(out var c)) foreach (var n in c.Neighbours) if (left.Remove(n)) queue.Enqueue(n);
        return left.Count == 0;
    }

    /// <summary>Connected pieces of three to six cells, or nothing when something too small remains.</summary>
    static List<HexCell[]>? Cut(HexCell[] open, int mostPieces, Random random)
    {
        int most = Math.Min(mostPieces, open.Length / 3), least = (open.Length + 4) / 5;
        if (least > most) return null;
        int count = random.Next(least, most + 1);
        var left = open.ToHashSet();
        List<HexCell[]> parts = [];
        for (int i = count; i > 0; i--)
        {
            int size = i == 1 ? left.Count : Math.Clamp((int)MathF.Round((float)left.Count / i + random.NextSingle() * 2 - 1), 3, 6);
            if (size is < 3 or > 6 || size > left.Count || Grow(left, size, random) is not { } part) return null;
            parts.Add(part);
        }
        return parts;
    }

    /// <summary>A piece with a shape of its own, which the comb has no need of.</summary>
    static Piece? Spare(HexCell[] open, IReadOnlyList<Piece> others, Random random)
    {
        for (int i = 0; i < 10; i++)
            if (Grow([.. open], random.Next(3, 6), random) is { } cells)
            {
                Piece made = new(0, cells, default, true);
                if (others.All(o => !made.At(o.center).SequenceEqual(o.defaultPositions))) return made;
            }
        return null;
    }

    /// <summary>Takes a connected piece out of the free cells, beginning where it is narrow.</summary>
    static HexCell[]? Grow(HashSet<HexCell> free, int size, Random random)
    {
        List<HexCell> part = [free.OrderBy(c => c.Neighbours.Count(free.Contains)).ThenBy(_ => random.Next()).First()];
        free.Remove(part[0]);
        while (part.Count < size)
        {
            HexCell[] edge = [.. part.SelectMany(c => c.Neighbours).Where(free.Contains).Distinct()];
            if (edge.Length == 0) return null;
            part.Add(edge[random.Next(edge.Length)]);
            free.Remove(part[^1]);
        }
        return [.. part.OrderBy(c => c.Column).ThenBy(c => c.Row)];
    }
}
