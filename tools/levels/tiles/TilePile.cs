using Tessarine.Games.Tiles;

namespace Tessarine.Levels;

/// <summary>Piles of tiles: each layer a pattern that looks the same turned round, so that the middle stays the middle.</summary>
static class TilePile
{
    static readonly Dictionary<int, (int Columns, int Rows, float Down)> grids = new() { [4] = (5, 6, -1.11f), [6] = (6, 7, -.99f), [8] = (7, 8, -.86f) };

    public static GridData Grid(int size, int layers, float grow = 1)
    {
        var grid = new GridData { size = size, tileSize = new(Short(1.92f * grow), Short((2.01f - GridData.RowsCloser) * grow + GridData.RowsCloser)), levelOffset = new(0, grids[size].Down) };
        for (int i = 0; i < layers; i++) grid.offsets.Add(i % 2 == 0 ? default : new(Short(grid.Pitch.X / 2), Short(grid.Pitch.Y / 2)));
        return grid;
    }

    /// <summary>As one would write it.</summary>
    static float Short(float units) => MathF.Round(units, 4);

    /// <summary>The occupied cells of each layer, rows from the top, or nothing when it didn't turn out well.</summary>
    public static List<List<Cell>>? Make(TileWish wish, Random random)
    {
        var (columns, rows, _) = grids[wish.Size];
        List<List<Cell>> layers = [];
        HashSet<Cell> below = [];
        for (int i = 0; i < wish.Layers; i++)
        {
            int w = columns - i % 2, h = rows - i % 2;
            var pattern = Pattern(w, h, i == 0 ? random.Next(3) : random.Next(8), i == 0 ? .9f : .75f - .12f * i, random);
            HashSet<Cell> layer = [.. from y in Enumerable.Range(0, h) from x in Enumerable.Range(0, w) where pattern(x, y) && (i == 0 || Rests(x, y, i, below)) select new Cell(x, y)];
            if (layer.Count < 2) return null;
            layers.Add([.. layer.OrderByDescending(c => c.y).ThenBy(c => c.x)]);
            below = layer;
        }
        int count = layers.Sum(l => l.Count);
        return count >= wish.Tiles.Least && count <= wish.Tiles.Most ? layers : null;
    }

    /// <summary>Something must lie under at least two of its corners.</summary>
    static bool Rests(int x, int y, int layer, HashSet<Cell> below)
    {
        int d = layer % 2 == 1 ? 1 : -1;
        return new Cell[] { new(x, y), new(x + d, y), new(x, y + d), new(x + d, y + d) }.Count(below.Contains) >= 2;
    }

    static Func<int, int, bool> Pattern(int w, int h, int style, float density, Random random)
    {
        float mx = (w - 1) / 2f, my = (h - 1) / 2f;
        int hole = random.Next(1, 3), lines = random.Next(2), by = random.Next(2, 4);
        bool mirrored = random.Next(3) > 0;
        var chosen = new Dictionary<(float, float), bool>();
        bool Chosen(int x, int y)
        {
            float dx = x - mx, dy = y - my;
            // cells that are the same seen from the middle share their fate
            var key = mirrored ? (MathF.Abs(dx), MathF.Abs(dy)) : dy < 0 || dy == 0 && dx < 0 ? (-dx, -dy) : (dx, dy);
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
