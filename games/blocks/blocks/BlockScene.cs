/*
 * Describes the block game to the hub and builds its scene. Record hands over Build, which begins
 * the round and then hangs the manager, frame, tray, board and pieces under one game object; Tray
 * paints the ground the pieces wait on. The board comes before the pieces, since the ShapeManager
 * takes the Grid when it is created.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Placing;

/// <summary>Jewels in pieces of one to nine: drag them onto the board, full lines clear. Endless.</summary>
public static class BlockScene
{
    const string Title = "Block Rows";
    /// <summary>
    /// The cells of Grid reach from 60 to 1020 across and from 382 to 1342 down, so a border of 20
    /// stays on each side. Move both together.
    /// </summary>
    public static readonly SKRect Frame = new(40, 362, 1040, 1362);
    static readonly SKRect TrayArea = new(40, 1430, 1040, 1850);

    public static GameRecord Record => new()
    {
        Name = GameName.Quorbel,
        Title = Title,
        Type = GameType.Puzzle,
        Category = GameCategory.Score,
        Scenes = [("Block Game", Build)],
        Picture = JewelArt.Card,
        Ground = Pal.Ink,
        EventName = "Block Game",
        IsDragging = s => s.Find<ShapeManager>()?.isAnyShapeMoving() == true,
    };

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameSound.Add(scene, Tunes.Blocks);
        var run = EndlessRun.Begin(scene, new("Quorbel") { BestKey = "BlockBestScore", GateKey = "Quorbel", ReportsEnd = false, Pause = 2.1f });
        run.CheerBest(430);
        var stage = scene.Stage;
        // The gear's action captures this variable and not its value, so when pressed it finds the
        // manager that is made below.
        QuorbelManager manager = null!;
        stage.Add("game", game =>
        {
            manager = game.Add(new QuorbelManager { Round = run });
            manager.Tess = Services.Tess.Add(game, 944, 284, 74, Mood.Happy);
            manager.Frame = game.Add("frame").Show(Rooms.Frame(Rooms.At(0), Frame));
            game.Add("tray").Show(new("block tray", TrayArea, Tray));
            manager.scoreText = game.Title("", 540, 232, 92);
            manager.bestText = game.Title("", 540, 318, 44);
            var grid = game.Add("board", o => o.Order = 10).Add(new Grid { Manager = manager });
            manager.Tray = game.Add("pieces", o => o.Order = 1000).Add(new ShapeManager { Grid = grid, Manager = manager });
            manager.Grid = grid;
        });
        stage.Add("break timer").Add<AdsTimer>(t => t.NoticeStays = 1);
        TopBar.Add(scene, Title, gear: () => PausePanel.Show(scene, manager.RestartLevel), tokens: false).AskFirst();
    }

    static void Tray(SKCanvas c)
    {
        using var tray = Round(TrayArea, 62);
        Shadow(c, tray, 26, 34, Pal.Ink.Shadow.A(.35f));
        Toy(c, tray, Pal.Cream, 20, 0, false);
        // Wells are 308 wide and 324 apart, which leaves gaps of 16. The last ends at 1018, as far
        // from the tray's edge (22) as the first.
        for (int i = 0; i < 3; i++)
        {
            using var well = Round(new(62 + i * 324, 1452, 370 + i * 324, 1828), 44);
            Well(c, well, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .5f), 10);
        }
    }
}
