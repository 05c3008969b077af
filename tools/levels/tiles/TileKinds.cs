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
            var (on, chosen) = places[random.Next(places.Length)];
            chosen.special = kind;
            if (kind == SpecialTile.Sticky) At(on, chosen, 1)!.special = kind;
            if (kind == SpecialTile.Bomb) chosen.bombCount = bombCount;
        }
        // numbered as the board meets them
        if (kind == SpecialTile.TileDrop) level.drop.drops = [.. Enumerable.Range(0, count).Select(_ => new DropTiles { types = [.. new TileType[QueueLength]] })];
        // what is left over would not come out in threes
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
