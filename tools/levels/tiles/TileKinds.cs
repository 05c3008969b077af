using Tessarine.Games.Tiles;

namespace Tessarine.Levels;

/// <summary>Lays special tiles into a pile, each kind as its rules want it.</summary>
static class TileKinds
{
    const int QueueLength = 6;

    /// <summary>False when the pile has no room for them.</summary>
    public static bool Lay(LevelData level, SpecialTile kind, int count, int bombCount, Random random)
    {
        for (int i = 0; i < count; i++)
        {
            var places = (from layer in level.layers from cell in layer.values where Fits(layer, cell, kind) select (layer, cell)).ToArray();
            if (places.Length == 0) return false;
            // a wrapper on a free tile would be off at once; everything else wants to be seen from the start, the first of its kind at least
            var seen = places.Where(p => IsFree(level, p.layer, p.cell) != (kind == SpecialTile.Wrapper)).ToArray();
            if (seen.Length > 0 && (i == 0 || kind == SpecialTile.Wrapper || random.Next(2) == 0)) places = seen;
            else if (i == 0 || kind == SpecialTile.Wrapper) return false;
            var (on, chosen) = places[random.Next(places.Length)];
            chosen.special = kind;
            if (kind == SpecialTile.Sticky) At(on, chosen, 1)!.special = kind;
            if (kind == SpecialTile.Bomb) chosen.bombCount = bombCount;
        }
        // numbered as the board meets them
        if (kind == SpecialTile.TileDrop) level.drop.drops = [.. Enumerable.Range(0, count).Select(_ => new DropTiles { types = [.. new TileType[QueueLength]] })];
        return true;
    }

    static bool IsFree(LevelData level, LevelLayer on, TileValue cell)
    {
        int at = level.layers.IndexOf(on);
        for (int i = at + 1; i < level.layers.Count; i++)
        {
            int shift = i % 2 - at % 2;
            if (level.layers[i].values.Exists(v => Math.Abs(2 * (v.position.x - cell.position.x) + shift) < 2 && Math.Abs(2 * (v.position.y - cell.position.y) + shift) < 2)) return false;
        }
        return true;
    }

    static TileValue? At(LevelLayer layer, TileValue cell, int dx, int dy = 0) => layer.values.Find(v => v.position == new Cell(cell.position.x + dx, cell.position.y + dy));

    static bool Fits(LevelLayer layer, TileValue cell, SpecialTile kind)
    {
        if (cell.special != SpecialTile.None) return false;
        bool Is(int dx, int dy, SpecialTile other) => At(layer, cell, dx, dy) is { } there && there.special == other;
        // whatever is beside ice or below a dispenser stays plain
        if (Is(-1, 0, SpecialTile.Locked) || Is(1, 0, SpecialTile.Locked) || Is(0, 1, SpecialTile.TileDrop)) return false;
        return kind switch
        {
            // in pairs, never three in a row
            SpecialTile.Sticky => Is(1, 0, SpecialTile.None) && !Is(-1, 0, SpecialTile.Sticky) && !Is(2, 0, SpecialTile.Sticky) && !Is(2, 0, SpecialTile.Locked) && !Is(1, 1, SpecialTile.TileDrop),
            SpecialTile.Locked => Is(-1, 0, SpecialTile.None) || Is(1, 0, SpecialTile.None),
            SpecialTile.TileDrop => Is(0, -1, SpecialTile.None),
            _ => true,
        };
    }
}
