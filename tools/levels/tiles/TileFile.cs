using System.Collections.Concurrent;
using Tessarine.Games.Tiles;

namespace Tessarine.Levels;

/// <summary>The level set of the tile game: all levels made anew, and a sheet that tells what they are like.</summary>
static class TileFile
{
    const int Threads = 3;

    /// <summary>With further words it is the tool by which single levels are changed: see <see cref="LevelCreator"/>.</summary>
    [Makes("tiles")]
    public static string Make(Wanted w)
    {
        string file = w.Game("tiles/tiles/levels/levels.json");
        if (w.More.Count == 0) return $"{Write(file, w.Beside("tiles/tiles.txt"), w.Seed)} tile levels, see tools/levels/tiles/tiles.txt";
        new LevelCreator(file, w.Beside("tiles/drawing.txt")).Run(w.More);
        return "Done";
    }

    static int Write(string file, string sheet, int seed)
    {
        var wishes = TilePlan.Wishes.ToArray();
        var made = Partitioner.Create(wishes.Select((w, i) => (w, i)).ToArray(), loadBalance: true).AsParallel().AsOrdered()
            .WithDegreeOfParallelism(Threads).Select(x => Timed(x.i, () => TileMaker.Make(x.w, seed + x.i))).ToList();
        made.Insert(0, TileMaker.Measure(First(), 400));
        var daily = TilePlan.Daily.Select((w, i) => TileMaker.Make(w, seed + 1000 + i).Level);
        var set = new SaveData { levelDatas = [.. made.Select(m => m.Level)], dailyChallengeLevels = [.. daily] };
        Save(file, set);
        // hasty: anything at every fifth click; the levels are ordered by it
        var table = new LevelTable("tiles", "hasty", "wish", "size", "layers", "tiles", "faces", "special");
        for (int i = 0; i < made.Count; i++) Add(table, made[i], i == 0 ? null : wishes[i - 1]);
        table.Save(sheet);
        return made.Count;
    }

    /// <summary>A level a line, so that a change can be read. Beside the old file first: nobody ever finds half a one.</summary>
    public static void Save(string file, SaveData set)
    {
        File.WriteAllText(file + ".new", TileMatchJson.Write(set).Replace("{\"grid\"", "\n{\"grid\""));
        File.Move(file + ".new", file, overwrite: true);
    }

    static TileMaker.Made Timed(int i, Func<TileMaker.Made> make)
    {
        var clock = System.Diagnostics.Stopwatch.StartNew();
        var made = make();
        Console.WriteLine($"{i + 2}: {clock.Elapsed.TotalSeconds:0.0} s {made.Wins}");
        return made;
    }

    static void Add(LevelTable table, TileMaker.Made m, TileWish? wish)
    {
        var l = m.Level;
        var special = l.Cells.Where(c => c.special != SpecialTile.None).GroupBy(c => c.special).Select(g => $"{g.Count()} {g.Key}");
        table.Add(m.Careless, m.Sensible, $"{m.Wins:0.00}", $"{wish?.Wins ?? .99f:0.00}", l.grid.size, l.layers.Count, l.Cells.Count(),
            l.isRandom ? l.typesCount : l.Cells.Select(c => c.type).Distinct().Count(), string.Join(", ", special));
    }

    /// <summary>The first level, by hand: six large tiles on twelve. The hand points at the first three, which are alike.</summary>
    static LevelData First()
    {
        var level = new LevelData { grid = TilePile.Grid(4, 2, 1.5f) };
        TileType a = TileType.Field, b = TileType.Carrot, c = TileType.Grapes, d = TileType.Flower1;
        level.layers.Add(Layer(3, 4, [b, c, d, c, b, d, d, c, b, a, a, a]));
        level.layers.Add(Layer(2, 3, [a, a, a, b, b, b]));
        return level;

        static LevelLayer Layer(int columns, int rows, TileType[] faces) => new()
        {
            values = [.. faces.Select((f, i) => new TileValue { type = f, baseType = EditorTileType.Type, position = new(i % columns, rows - 1 - i / columns) })],
        };
    }
}
