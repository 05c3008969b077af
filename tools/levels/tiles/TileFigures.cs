using Tessarine.Games.Tiles;

namespace Tessarine.Levels;

/// <summary>What a pile shows from above. The levels wear them in this order; a hash is a tile of the lowest layer, an o an eye that stays open.</summary>
static class TileFigures
{
    /// <summary>From here on every other level is a figure; later there is one more between two pairs of them.</summary>
    const int First = 4, FirstBetween = 19;

    /// <summary>Nothing for a plain pile.</summary>
    public static string[]? Of(int level) =>
        level >= First && (level - First) % 2 == 0 ? all[(level - First) / 2] :
        level >= FirstBetween && (level - FirstBetween) % 4 == 0 ? between[(level - FirstBetween) / 4] : null;

    static readonly string[][] all =
    [
        // the first ones are small, with large tiles
        [".#..#.", "######", "######", "######", ".####.", "..##.."], // heart
        ["..##..", ".####.", "######", "######", "..##..", "..##..", ".####."], // mushroom
        ["##..##", "######", ".####.", "..##..", ".####.", "######", "##..##"], // bow
        ["..##..", ".####.", "######", ".####.", "######", "..##..", "..##.."], // fir
        [".####.", "######", "#o##o#", "######", "######", "######", "#.##.#"], // ghost
        ["#....#", "##..##", "######", "#o##o#", "######", ".####.", "..##.."], // cat
        ["..###..", ".#####.", "##...##", "##...##", "##...##", "##...##", ".#####.", "..###.."], // ring
        ["##...##", "###.###", "#######", ".#####.", ".#####.", "#######", "###.###", "##...##"], // butterfly
        ["...#...", "..###..", ".#####.", "#######", "#######", ".##.##.", ".##.##.", ".##.##."], // house
        ["...#...", "..###..", "#######", ".#####.", ".#####.", "###.###", "##...##"], // star
        ["###.###", "###.###", "###.###", ".......", ".......", "###.###", "###.###", "###.###"], // four towers
        ["#######", "#######", ".#####.", ".#####.", "..###..", "...#...", "..###..", ".#####."], // goblet
        [".##.##.", "#######", "#######", "#######", ".#####.", ".#####.", "..###..", "...#..."], // large heart
        ["...#...", "..###..", "..###..", "..###..", ".#####.", "#######", "#######", "#.#.#.#"], // rocket
        [".#...#.", "..###..", ".#####.", "##o#o##", "#######", "#######", "#.#.#.#", "..#.#.."], // visitor
        ["#######", "#######", ".#####.", "..###..", "..###..", ".#####.", "#######", "#######"], // hourglass
        ["..###..", ".#####.", ".#####.", "..###..", ".#####.", "#######", "#######", ".#####."], // snowman
        ["#..#..#", "#..#..#", "##.#.##", "#######", "#######", "#######", "#######"], // crown
        ["##...##", "##...##", "##...##", "#######", "#######", "##...##", "##...##", "##...##"], // bridge
        ["..###..", "..###..", "#######", "#######", "#######", "#######", "..###..", "..###.."], // cross
        ["..###..", ".#####.", "#######", "#oo#oo#", "#######", "..###..", "..###.."], // skull
        ["...#...", "..###..", ".#####.", "#######", "#######", ".#####.", "..###..", "...#..."], // gem
        ["##...##", "##...##", "###.###", ".#####.", "#######", "##o#o##", "#######", ".#####."], // bunny
        ["###.###", "###.###", "###.###", "###.###", "###.###", "###.###", "###.###", "###.###"], // twins
        ["...#...", ".##.##.", "#######", "#######", "#######", "#######", ".#####.", "..#.#.."], // apple
        ["#######", "##...##", "##...##", "##.#.##", "##.#.##", "##...##", "##...##", "#######"], // frame
        ["##...##", "###.###", ".#####.", "..###..", "..###..", ".#####.", "###.###", "##...##"], // crossing
        ["..###..", ".#####.", "#######", "#######", "#######", "...#...", "...#...", ".###..."], // umbrella
    ];

    static readonly string[][] between =
    [
        ["..##..", ".####.", ".####.", ".####.", "######", "######", "..##.."], // bell
        ["..##..", "######", "##oo##", "##oo##", "##oo##", "######", "..##.."], // lantern
        [".####.", "######", "#o##o#", "######", "#o##o#", "##oo##", ".####."], // smile
        ["##..##", "##..##", "##..##", "##..##", "######", "######", ".####."], // horseshoe
        ["##..##", "######", "######", ".####.", ".####.", ".####.", ".####."], // shirt
        [".####.", "..##..", "######", "######", "######", "######", ".####."], // vase
        ["..##..", ".####.", "######", "######", "######", "##..##", "##..##"], // gate
        ["#.##.#", "######", "######", "######", "##..##", "##..##", "##..##"], // fort
        ["######", "######", "######", "##..##", "##..##", "##..##", "##..##"], // trousers
        ["######", "######", "######", "######", "######", "##..##", "#....#"], // tooth
    ];

    const int MostLayers = 5;

    /// <summary>All layers keep within the figure, so that it is seen from the first move to the last.</summary>
    public static List<List<Cell>>? Pile(string[] figure, int layers, Random random)
    {
        var cells = (from y in Enumerable.Range(0, figure.Length) from x in Enumerable.Range(0, figure[0].Length) select new Cell(x, y)).ToArray();
        char At(Cell c) => figure.ElementAtOrDefault(figure.Length - 1 - c.y)?.ElementAtOrDefault(c.x) ?? '.';
        HashSet<Cell> ground = [.. cells.Where(c => At(c) == '#')];
        List<List<Cell>> pile = [TilePile.Ordered(ground)];
        float density = .6f + .4f * random.NextSingle();
        for (int i = 1; i < Math.Min(MostLayers, layers + random.Next(2)); i++)
        {
            int last = figure[0].Length - 1 - i % 2;
            // left and right share their fate
            var chosen = cells.Select(c => c with { x = Math.Min(c.x, last - c.x) }).Distinct().ToDictionary(c => c, _ => random.NextSingle() < density);
            bool IsInside(Cell c) => i % 2 == 0 ? ground.Contains(c) : TilePile.Under(c, i) is var under && under.Count(ground.Contains) >= 3 && !under.Any(u => At(u) == 'o');
            var layer = TilePile.Ordered(cells.Where(c => IsInside(c) && TilePile.Under(c, i).Count(pile[^1].Contains) >= 2 && chosen[c with { x = Math.Min(c.x, last - c.x) }]));
            if (layer.Count < 2) return null;
            pile.Add(layer);
        }
        return pile;
    }

    /// <summary>The board centres tiles by their mean; a figure stands in the middle by its edges.</summary>
    public static void Centre(LevelData level)
    {
        var (pitch, offsets) = (level.grid.Pitch.Y, level.grid.offsets);
        float[] heights = [.. level.layers.SelectMany((l, i) => l.values.Select(v => v.position.y * pitch + offsets[i].y))];
        level.grid.levelOffset = new(0, TilePile.Short(level.grid.levelOffset.y + heights.Average() - (heights.Min() + heights.Max()) / 2));
    }
}
