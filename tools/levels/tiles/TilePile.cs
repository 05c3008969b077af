/*
 * Works out where the tiles of a pile lie: the grid with its offsets, and the occupied cells of
 * each layer, still without faces. Make takes the layers from a figure or from Patterns and gives
 * null when the count misses the wish, so a caller has to draw again. Layers count from 0 at the
 * bottom, and odd ones lie half a step aside; Grid, Under and Patterns share this parity and have
 * to change together.
 */
using Tessarine.Games.Tiles;

namespace Tessarine.Levels;

/// <summary>Piles of tiles: figures, or layers of patterns that look the same turned round.</summary>
static class TilePile
{
    /// <summary>
    /// Columns and rows of the even layers; odd ones have one less of each. Another size than these
    /// throws.
    /// </summary>
    static readonly Dictionary<int, (int Columns, int Rows, float Down)> grids = new() { [4] = (5, 6, -1.11f), [6] = (6, 7, -.99f), [8] = (7, 8, -.86f) };

    public static GridData Grid(int size, int layers, float grow = 1)
    {
        // Only the part of the height beyond RowsCloser grows; at grow 1 it is 2.01.
        var grid = new GridData { size = size, tileSize = new(Short(1.92f * grow), Short((2.01f - GridData.RowsCloser) * grow + GridData.RowsCloser)), levelOffset = new(0, grids[size].Down) };
        for (int i = 0; i < layers; i++) grid.offsets.Add(i % 2 == 0 ? default : new(Short(grid.Pitch.X / 2), Short(grid.Pitch.Y / 2)));
        return grid;
    }

    /// <summary>As one would write it.</summary>
    public static float Short(float units) => MathF.Round(units, 4);

    /// <summary>The occupied cells of each layer, rows from the top, or nothing when it didn't turn out well.</summary>
    public static List<List<Cell>>? Make(TileWish wish, Random random)
    {
        var layers = wish.Figure == null ? Patterns(wish, random) : TileFigures.Pile(wish.Figure, wish.Layers, random);
        int count = layers?.Sum(l => l.Count) ?? 0;
        return count >= wish.Tiles.Least && count <= wish.Tiles.Most ? layers : null;
    }

    /// <summary>Rows from the top.</summary>
    public static List<Cell> Ordered(IEnumerable<Cell> cells) => [.. cells.OrderByDescending(c => c.y).ThenBy(c => c.x)];

    /// <summary>The four cells of the layer below on which it lies.</summary>
    public static Cell[] Under(Cell c, int layer)
    {
        // Cell (2, 3) of layer 1 lies on columns 2 and 3, rows 3 and 4; in layer 2 on columns 1
        // and 2, rows 2 and 3. Some of the four may be off the grid.
        int d = layer % 2 == 1 ? 1 : -1;
        return [c, new(c.x + d, c.y), new(c.x, c.y + d), new(c.x + d, c.y + d)];
    }

    static List<List<Cell>>? Patterns(TileWish wish, Random random)
    {
        var (columns, rows, _) = grids[wish.Size];
        List<List<Cell>> layers = [];
        HashSet<Cell> below = [];
        for (int i = 0; i < wish.Layers; i++)
        {
            int w = columns - i % 2, h = rows - i % 2;
            var pattern = Pattern(w, h, i == 0 ? random.Next(3) : random.Next(8), i == 0 ? .9f : .75f - .12f * i, random);
            // Two of four cells below are enough to carry a tile. The set is filled at once, while
            // below is still the previous layer.
            HashSet<Cell> layer = [.. from y in Enumerable.Range(0, h) from x in Enumerable.Range(0, w) let cell = new Cell(x, y) where pattern(x, y) && (i == 0 || Under(cell, i).Count(below.Contains) >= 2) select cell];
            if (layer.Count < 2) return null;
            layers.Add(Ordered(layer));
            below = layer;
        }
        return layers;
    }

    static Func<int, int, bool> Pattern(int w, int h, int style, float density, Random random)
    {
        float mx = (w - 1) / 2f, my = (h - 1) / 2f;
        // Drawn for every style, used or not. In a cross, hole 1 gives arms one cell wide on an
        // odd side, two on an even one.
        int hole = random.Next(1, 3), lines = random.Next(2), by = random.Next(2, 4);
        bool mirrored = random.Next(3) > 0;
        var chosen = new Dictionary<(float, float), bool>();
        bool Chosen(int x, int y)
        {
            float dx = x - mx, dy = y - my;
            // cells that are the same seen from the middle share their fate
            var key = mirrored ? (MathF.Abs(dx), MathF.Abs(dy)) : dy < 0 || dy == 0 && dx < 0 ? (-dx, -dy) : (dx, dy);
            // Drawn at the first question and remembered, so the order of the questions decides
            // what a seed yields.
            return chosen.TryGetValue(key, out bool on) ? on : chosen[key] = random.NextSingle() < density;
        }
        return style switch
        {
            0 => (_, _) => true,
            1 => (x, y) => MathF.Abs(x - mx) + MathF.Abs(y - my) < mx + my - .1f || random.Next(1) > 0,
            2 => Chosen,
            3 => (x, y) => MathF.Max(MathF.Abs(x - mx) / (mx + .5f), MathF.Abs(y - my) / (my + .5f)) > .3f * hole,
            4 => (x, y) => MathF.Abs(x - mx) / (mx + .5f) + MathF.Abs(y - my) / (my + .5f) < .75f + .15f * hole,
            5 => (x, y) => MathF.Abs(x - mx) < hole || MathF.Abs(y - my) < hole,
            6 => (x, y) => lines == 0 ? (int)(MathF.Abs(x - mx) + .5f) % by != 0 : (int)(MathF.Abs(y - my) + .5f) % by != 0,
            _ => Chosen,
        };
    }
}
