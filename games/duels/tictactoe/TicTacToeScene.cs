/*
 * Builds the match's scene and holds the measures that the board's drawing, the cells and the view
 * share. Build adds the manager first, then the controller that needs it, then the players, the
 * board, the score and the view, and last nine cells that can be pressed. A press goes from a
 * TicTacToeCell to the controller's CellClicked. Place turns a cell into its middle on the stage,
 * and CellAt turns a point back into a cell.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.TicTacToe;

/// <summary>Three by three; the players stand behind the board and live through the match.</summary>
public static class TicTacToeScene
{
    public const string Title = "Tic-Tac-Toe";
    /// <summary>
    /// Wells of 288 at steps of 314 leave gaps of 26. Together they span 916 of the board's 1012,
    /// which leaves a rim of 48 on each side.
    /// </summary>
    public const float MiddleX = 540, MiddleY = 1356, Step = 314, Well = 288, MarkRadius = 112;

    public static GameRecord Record => new()
    {
        Name = GameName.TicTacToe,
        Title = Title,
        Type = GameType.Casual,
        Scenes = [("TicTacToe", Build)],
        Picture = TicArt.Card,
        Ground = Pal.Pear,
        EventName = "TicTacToe",
    };

    public static Vector2 Place(int x, int y) => new(MiddleX + (x - 1) * Step, MiddleY + (y - 1) * Step);

    public static (int X, int Y)? CellAt(Vector2 p)
    {
        // Rounds to the nearest cell, with the middle one at 1; the next line drops points off the
        // board or in a gap. In the middle row, 680 across lies 140 from the centre and gives cell
        // 1, while 690 lies 150 away, more than half a well, and gives null.
        int x = (int)MathF.Round((p.X - MiddleX) / Step) + 1, y = (int)MathF.Round((p.Y - MiddleY) / Step) + 1;
        return x is >= 0 and < 3 && y is >= 0 and < 3 && MathF.Max(MathF.Abs(p.X - Place(x, y).X), MathF.Abs(p.Y - Place(x, y).Y)) <= Well / 2 ? (x, y) : null;
    }

    static void Build(Scene scene)
    {
        scene.Ground = DuelGround.Of(scene, Pal.Pear);
        GameSound.Add(scene, Tunes.Duels);
        scene.Stage.Add("game", game =>
        {
            var manager = game.Add<TicTacToeManager>();
            var controller = game.Add(new TicTacToeController { Manager = manager });
            var players = Players.Add(game, new(292, 1010), new(812, 1010), 640, 590, ground: false);
            game.Add("board", o => { o.Order = 2; o.Show(new("tic board", Box(MiddleX, MiddleY, 1012, 1012), Board)); });
            game.Add("score", 540, 830, o =>
            {
                o.Order = 3;
                o.Show(new("tic score", Box(0, 0, 300, 180), c => { using var plate = Block(0, 0, 236, 104, 42); Toy(c, plate, Pal.Cream, 14); Text(c, ":", 0, -6, 54, Pal.Ink.Lip); }));
                manager.RedPointsTxt = o.Label("0", -58, -2, 64, Pal.Cherry.Lip);
                manager.BluePointsTxt = o.Label("0", 58, -2, 64, Pal.Blueberry.Lip);
            });
            // View and controller need each other, so the controller is made without its view and
            // gets it here, before the cells that pass presses on are added.
            controller.View = game.Add(new TicTacToeView { Players = players, Game = controller });
            for (int x = 0; x < 3; x++)
                for (int y = 0; y < 3; y++)
                    game.Add($"cell {x} {y}", Place(x, y)).Add(new TicTacToeCell { x = x, y = y, controller = controller });
        });
        Match.AddBar(scene, Title);
    }

    static void Board(SKCanvas c)
    {
        using (var board = Block(MiddleX, MiddleY, 1012, 1012, 96))
        {
            Shadow(c, board, 40, 50, Pal.Pear.Shadow.A(.5f));
            Wood(c, board, 26, 34);
        }
        for (int i = 0; i < 9; i++)
        {
            var p = Place(i % 3, i / 3);
            using var w = Block(p.X, p.Y, Well, Well, 66);
            Kit.Well(c, w, Pal.Cream.Body, 12);
        }
    }
}

/// <summary>A place on the board that can be pressed.</summary>
public sealed class TicTacToeCell : Component
{
    public int x, y;
    public required TicTacToeController controller;

    protected override void OnCreated() => Object.Add<Touch>(t =>
    {
        // Centred on the cell's object, which Build puts at Place(x, y), and as large as the drawn
        // well, so presses and CellAt agree on the edges.
        t.Area = Box(0, 0, TicTacToeScene.Well, TicTacToeScene.Well);
        t.Pressed += _ => controller.CellClicked(x, y);
    });
}
