/*
 * Lays out the four-in-a-row scene and registers it as a game. Build creates the manager, the
 * controller, the layered plate and the view, then links them: the controller needs the manager at
 * once, but the view only after the plate, sprites and players exist. X, Y and ColumnAt are the
 * one mapping between cells and canvas points, shared by the controller and the view. Below paints
 * the furniture under the board in the same coordinates.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.FourInARow;

/// <summary>A blue board with real holes; discs fall behind it.</summary>
public static class FourInARowScene
{
    public const string Title = "Four in a Row";
    /// <summary>
    /// Left, Right and Floor are centres of cells, not edges: columns run from 126 to 954 and row 0
    /// lies at 1162, which puts the top row at 472.
    /// </summary>
    public const float Step = 138, HoleRadius = 57, Left = 540 - 3 * Step, Right = 540 + 3 * Step, Floor = 1162, HeldY = 262;
    internal static readonly SKRect Board = new(34, 390, 1046, 1254);

    public static GameRecord Record => new()
    {
        Name = GameName.FourInARow,
        Title = Title,
        Type = GameType.Casual,
        Scenes = [("FourInARow", Build)],
        Picture = FourArt.Card,
        Ground = Pal.Tangerine,
        EventName = "4 in a Row",
        IsDragging = s => s.Find<FourInARowController>()?.Ball?.isDrag == true,
    };

    /// <summary>
    /// ColumnAt undoes this by rounding to the nearest centre: x 300 gives 1.76, so column 1. At
    /// the board's right edge, 1046, it gets 7, hence its clamp to 6.
    /// </summary>
    public static float X(int column) => Left + column * Step;
    public static float Y(int row) => Floor - row * Step;

    /// <summary>The columns meet without gaps and reach from above the held disc to the board's foot.</summary>
    public static int? ColumnAt(Vector2 p) => p.X < Board.Left || p.X > Board.Right || p.Y < HeldY - 90 || p.Y > Board.Bottom ? null
        : Math.Clamp((int)MathF.Floor((p.X - Left) / Step + .5f), 0, FourInARowBoard.Columns - 1);

    static void Build(Scene scene)
    {
        scene.Ground = DuelGround.Of(scene, Pal.Tangerine);
        GameSound.Add(scene, Tunes.Duels);
        scene.Stage.Add("game", game =>
        {
            var manager = game.Add<FourInARowManager>();
            var controller = game.Add(new FourInARowController { Manager = manager });
            game.Add("below").Show(new("four below", new(0, 1200, 1080, 1920), Below));
            var plate = game.Add("plate");
            var back = plate.Add("back").Add<Sprite>();
            var discs = plate.Add("discs", o =>
            {
                // Between the back (no order set) and the front at 20, so discs show only through
                // the holes.
                o.Order = 10;
                // what falls out of the board is gone behind its lower edge
                o.Add<Mask>(m => m.Area = new(-400, -200, 1480, Board.Bottom));
            });
            var front = plate.Add("front", o => o.Order = 20).Add<Sprite>();
            var players = Players.Add(game, new(196, 1852), new(884, 1852), 430, 430);
            controller.View = game.Add(new FourInARowView { Plate = plate, Back = back, Front = front, Discs = discs, Players = players, Game = controller });
            manager.RedPointsTxt = game.Label("0", 462, 1672, 72);
            manager.BluePointsTxt = game.Label("0", 618, 1672, 72);
        });
        Match.AddBar(scene, Title);
    }

    /// <summary>The shelf with the board's feet, the floor of the players and the stand with the score.</summary>
    static void Below(SKCanvas c)
    {
        using (var shelf = Block(540, 1336, 1068, 54, 24)) Wood(c, shelf, 22, 20);
        foreach (int d in new[] { -1, 1 }) { using var foot = Poly(18, (540 + d * 330, 1220), (540 + d * 500, 1220), (540 + d * 524, 1314), (540 + d * 296, 1314)); Toy(c, foot, Pal.Honey, 14); }
        using (var floor = Block(540, 1874, 1068, 50, 22)) Wood(c, floor, 18, 20);
        foreach (int d in new[] { -1, 1 }) { using var post = Block(540 + d * 84, 1780, 34, 150, 10); Wood(c, post, 4, 14, 90); }
        using (var plate = Block(540, 1640, 308, 186, 56)) Toy(c, plate, Pal.Cream, 18);
        // Same x as the two score labels, so each number stands under its colour; the bot, blue in
        // the match, plays honey discs.
        FourArt.Disc(c, 462, 1590, Pal.Cherry, 34);
        FourArt.Disc(c, 618, 1590, Pal.Honey, 34);
        Text(c, ":", 540, 1668, 64, Pal.Ink.Lip);
    }
}
