/*
 * Builds the scene of the tile game: ground, top bar, wooden bar, undo button and the floors with
 * their tiles. Bar and button come first because LevelController requires them. The level's lists
 * are filled in the same block that adds it, as it deals from them.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>Lays out the tile bar: three floors of tiles above a wooden bar.</summary>
public static class TileBarScene
{
    const float BarY = 1560, MiddleY = 760;
    /// <summary>
    /// From the bottom up, 42 + 30 + 12 = 84 tiles.
    /// </summary>
    static readonly (int Columns, int Rows)[] Floors = [(6, 7), (5, 6), (4, 3)];

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameController.Add(scene);
        void Home() => scene.Session.Load(HomeScreen.Name);
        TopBar.Add(scene, "Tile Bar", Home, gear: () => PausePanel.Show(scene, scene.Session.Reload, home: Home), tokens: false);
        var bar = scene.Stage.Add("tile bar", 540, BarY, o => { (o.Layer, o.Scale) = (10, new(.95f)); o.Show(TileArt.Bar(TileDeal.Slots, LevelController.SlotStep)); });
        // The empty action is replaced by Undo when the level starts.
        var undo = scene.Stage.Pill("Undo", 540, 1800, 360, 130, Pal.Sky, () => { }, SignArt.Undo, 58);
        scene.Stage.Add("level", o =>
        {
            var level = o.Add(new LevelController { bar = bar, undoBtn = undo });
            int tiles = 0;
            for (int i = 0; i < Floors.Length; i++)
            {
                var (columns, rows) = Floors[i];
                tiles += columns * rows;
                o.Add($"Floor{i + 1}", 540, MiddleY, f =>
                {
                    f.Order = i * 5;
                    // Must precede the tiles, since Tile.Add looks for it.
                    level.floors.Add(f.Add<Floor>());
                    // Centres each grid: 6 by 7 starts at (-375, -450), 5 by 6 at (-300, -375).
                    // Each floor is thus half a step off the one below, and its tiles lie over the
                    // corners of those beneath.
                    for (int k = 0; k < columns * rows; k++)
                        Tile.Add(f, new Vector2(k % columns - (columns - 1) / 2f, k / columns - (rows - 1) / 2f) * LevelController.SlotStep, level);
                });
            }
            level.TypeOfLevel = [.. Enumerable.Range(0, TileArt.Kinds)];
            // 84 / 7 gives 12 of each kind. The division must leave no remainder, and the result
            // must be a multiple of three for the floors to empty.
            level.TileAmount = [.. level.TypeOfLevel.Select(_ => tiles / TileArt.Kinds)];
        });
    }
}
