using Tessarine.Games.Tiles;

namespace Tessarine.Tests.Games.Tiles;

/// <summary>Small levels for the tests, written as text: a letter is a face, a dot is no tile.</summary>
static class Levels
{
    /// <param name="layers">The lowest first; rows from the top, parted by slashes. Every other layer is shifted by half a cell.</param>
    public static LevelData Of(params string[] layers)
    {
        var level = new LevelData { grid = new() { size = 6, tileSize = new(1.92f, 2.01f) } };
        foreach (string text in layers)
        {
            var rows = text.Split('/');
            level.grid.offsets.Add(level.grid.offsets.Count % 2 == 0 ? default : new(level.grid.Pitch.X / 2, level.grid.Pitch.Y / 2));
            level.layers.Add(new()
            {
                values = [.. from y in Enumerable.Range(0, rows.Length) from x in Enumerable.Range(0, rows[y].Length) where rows[y][x] != '.'
                             select new TileValue { type = (TileType)(rows[y][x] - 'a'), baseType = EditorTileType.Type, position = new(x, rows.Length - 1 - y) }],
            });
        }
        return level;
    }

    /// <summary>The cells in their order, over all layers.</summary>
    public static LevelData With(this LevelData level, SpecialTile kind, params int[] cells)
    {
        foreach (int i in cells) { var cell = level.Cells.ElementAt(i); (cell.special, cell.bombCount) = (kind, kind == SpecialTile.Bomb ? 3 : 0); }
        return level;
    }

    public static LevelData Queue(this LevelData level, string faces)
    {
        level.drop.drops.Add(new() { types = [.. faces.Select(f => (TileType)(f - 'a'))] });
        return level;
    }

    public static LevelManager Begin(this LevelData level, int seed = 1, TileHolder? holder = null)
    {
        var play = new LevelManager(level, seed, holder: holder);
        if (holder == null) play.holder.ConvertTo8Tile();
        play.generator.Open();
        return play;
    }

    /// <summary>Clicks free tiles of these faces, one after another.</summary>
    public static LevelManager Pick(this LevelManager play, string faces)
    {
        foreach (char f in faces) Assert.True(play.Pick(play.generator.readyTiles.First(t => t.CanBeTaken && t.type == (TileType)(f - 'a'))), $"no {f} can be taken");
        return play;
    }

    public static string Tray(this LevelManager play) => string.Concat(play.holder.holdTiles.Select(t => (char)('a' + (int)t.type)));
}
