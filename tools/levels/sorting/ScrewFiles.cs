/*
 * Makes or measures a level for each wish in ScrewPlan, several at a time, then writes a JSON
 * document per level, one file of all solutions and a table of measurements. Make gathers the
 * whole list before Write touches the folder, so kept levels are read from the old files before
 * these are overwritten. Kept levels are written out again too, from the parsed board.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using Tessarine.Games.Sorting.Screws;
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Levels;

/// <summary>Writes the level documents with one pile or obstacle a line, their solutions and the maker's report.</summary>
static class ScrewFiles
{
    const int Threads = 3;

    /// <summary>With numbers behind it only those levels are made anew.</summary>
    [Makes("screws")]
    public static string Make(Wanted w)
    {
        string folder = w.Game("sorting/screws/levels/LevelTest");
        // Read on every run, even when all levels are made anew, so the file must be there
        // beforehand.
        string[] solutions = JsonSerializer.Deserialize<string[]>(File.ReadAllText($"{folder}/Solutions.json"))!;
        // Load balancing hands out wishes as threads come free, since some levels take far longer
        // than others; AsOrdered still returns them in the plan's order, and ToList runs it all
        // here.
        var levels = Partitioner.Create(ScrewPlan.Wishes, loadBalance: true).AsParallel().AsOrdered().WithDegreeOfParallelism(Threads)
            .Select(wish => w.More.Count == 0 || w.Numbers.Contains(wish.Level) ? ScrewMaker.Make(wish, w.Seed)
                : ScrewMaker.Measured(wish, ScrewLevels.Parse(File.ReadAllText($"{folder}/Level_{wish.Level}.json"), out _)!.ToStacks(), StackStep.Read(solutions[wish.Level - 1]), w.Seed)).ToList();
        Write(folder, w.Beside("sorting/screws.txt"), levels);
        return $"{levels.Count} screw levels, see tools/levels/sorting/screws.txt";
    }

    static void Write(string folder, string reportFile, IReadOnlyList<MadeLevel> levels)
    {
        Directory.CreateDirectory(folder);
        foreach (var made in levels) File.WriteAllText(Path.Combine(folder, $"Level_{made.Wish.Level}.json"), Document(made));
        // Entries carry no level number: Make finds level 7 at index 6, so the list must be
        // complete and in level order.
        File.WriteAllText(Path.Combine(folder, "Solutions.json"),
            "[\n" + string.Join(",\n", levels.Select(l => $"  \"{StackStep.Write(l.Solution)}\"")) + "\n]\n");
        Report(levels).Save(reportFile);
    }

    static string Document(MadeLevel made)
    {
        // Colours run from the bottom of the post up; a capacity of 4 gives type 0, 6 gives type
        // 2.
        var piles = made.Level.Posts.Select(p =>
            $$"""    {"idBirds": {{List(p.Colours)}}, "standData": {"type": {{p.Capacity - 4}}, "numSlot": {{p.Capacity}}}, "side": 0}""");
        // Unlike the colours, indexScew counts from the top, with 0 the topmost piece.
        var extrals = made.Level.Obstacles.Select(o =>
            $$$"""    {"type": {{{(o.Kind == StackObstacleKind.Bomb ? 1 : 2)}}}, "positionData": {"posType": 0, "indexPile": {{{o.Post}}}, "indexScew": {{{o.FromTop}}}, "localPosition": {"x": 0, "y": 0, "z": 0}}, "extralValues": {{{List(Values(made.Level, o))}}}}""");
        return $$"""
            {
              "id": {{made.Wish.Level}},
              "standConfig": {{Lines(piles)}},
              "extralsConfig": {{Lines(extrals)}},
              "min": 0,
              "second": 0
            }

            """;
    }

    /// <summary>A lock names the piece that carries its key: the topmost of that colour that carries no other obstacle.</summary>
    static int[] Values(StackLevel level, StackObstacle o)
    {
        if (o.Kind == StackObstacleKind.Bomb) return [o.Value];
        // False sorts before true, so pieces without an obstacle come first, then the least deep,
        // then the lowest post. With a bombed piece on top of post 0 and free ones at depth 2 in
        // post 1 and depth 1 in post 3, post 3 wins. First throws if the colour is nowhere on the
        // board.
        var (post, fromTop) = (from p in Enumerable.Range(0, level.Posts.Count)
                               from top in Enumerable.Range(0, level.Posts[p].Colours.Count)
                               where level.Posts[p].Colours[^(top + 1)] == o.Value
                               orderby level.Obstacles.Any(x => x.Post == p && x.FromTop == top), top, p
                               select (p, top)).First();
        return [o.Value, fromTop, post];
    }

    static string List(IEnumerable<int> numbers) => JsonSerializer.Serialize(numbers);
    /// <summary>
    /// A level without obstacles gets a bare [] here.
    /// </summary>
    static string Lines(IEnumerable<string> lines) => lines.Any() ? "[\n" + string.Join(",\n", lines) + "\n  ]" : "[]";

    /// <summary>Luck: the share of 2000 tries that random legal moves win. Effort: positions that a simple search tries.</summary>
    static LevelTable Report(IReadOnlyList<MadeLevel> levels)
    {
        var table = new LevelTable("screws", "colours", "slots", "posts", "bombs (moves)", "locks", "mood", "moves", "effort");
        foreach (var l in levels)
            table.Add(l.WinRate, null, l.Wish.Colours, l.Wish.Capacity, l.Level.Posts.Count,
                string.Join(' ', l.Level.Obstacles.Where(o => o.Kind == StackObstacleKind.Bomb).Select(o => o.Value)), l.Wish.Locks, l.Wish.Mood, l.Solution.Length, $"{l.Effort:0}");
        return table;
    }
}
