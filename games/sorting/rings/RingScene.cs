namespace Tessarine.Games.Sorting.Rings;

/// <summary>
/// Colour rings: nine dots, each with room for three rings. The set on the holder is dragged onto a dot; three dots
/// in a line that share a colour clear, and so does a dot full of one colour. Fifty points win a level.
/// </summary>
public static class RingScene
{
    public const string Name = "ColorRingPuzzle", Title = "Ring Match";

    public static GameRecord Record => new()
    {
        Name = GameName.RingPuzzle, Title = Title, Type = GameType.Puzzle, Scenes = [(Name, Build)],
        Picture = RingArt.Card, Ground = Pal.Grape, EventName = "RingPuzzle",
        IsDragging = session => session.Scene.Find<GameManager>() is { IsDragging: true },
    };

    // ------------------------------------------------------------------ places, in stage units

    static readonly SKRect Field = new(40, 424, 1040, 1410);
    static readonly Vector2 Centre = new(540, 917);
    const float Apart = 322;
    public static readonly Vector2 Holder = new(540, 1650);
    static readonly Vector2 Change = new(716, 1812);
    /// <summary>Between the lowest rings and the eyes of the holder.</summary>
    const float SignY = 1424;

    /// <summary>The dots lie along a snake: 0 1 2 / 5 4 3 / 6 7 8.</summary>
    public static readonly IReadOnlyList<Vector2> Dots = [.. Enumerable.Range(0, 9).Select(i =>
    {
        int row = i / 3, column = row == 1 ? 2 - i % 3 : i % 3;
        return Centre + new Vector2(column - 1, row - 1) * Apart;
    })];

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        var stage = scene.Stage;
        var board = stage.Add("board").Add<DotController>();
        var holder = stage.Add("holder", Holder.X, Holder.Y, o => o.Show(RingArt.Holder));
        var manager = stage.Add("game").Add(new GameManager { dotManager = board });
        board.Object.Show(RingArt.Board(Field, Dots, Walls.Of(manager.LevelNo)));
        manager.face = holder.Add(new HolderFace { gameManager = manager });
        var screen = stage.Add("screen").Add(new UiController { gameManager = manager });
        Items.Add(stage, 165, 1646, i => (i.gameManager, i._ringType, i.InitValue, i.itemName, i.item_sp) =
            (manager, RingType.BOMB_RING, 2, "Bomb", c => RingArt.Bomb(c, 7, 8, 84)));
        Items.Add(stage, 915, 1646, i => (i.gameManager, i._ringType, i.InitValue, i.itemName, i.item_sp) =
            (manager, RingType.MULTI_COLOR, 1, "All colours", c => RingArt.Many(c, 0, -6, 64, 52)));
        screen.btnChangeRing = stage.Add("change", Change.X, Change.Y).Add(new ChangeRingButton { uIManager = screen }).Object;
        screen.btnWatchAd = stage.IconButton("change for a pause", Change.X, Change.Y, ChangeRingButton.Radius, Pal.Sky, ChangeRingButton.Sign, screen.WatchForChange).Object;
        screen.btnWatchAd.Add("video", ChangeRingButton.Badge.X, ChangeRingButton.Badge.Y, o => o.Order = 2).Add<TokenBadge>();
        screen.btnWatchAd.SetActive(false);
        WayOn.Tell(scene, () => manager.Round?.IsStuck == true, "No ring fits. Use a bomb!", [stage.Child(nameof(RingType.BOMB_RING))], SignY, after: .5f);
        stage.Add("tutorial").Add(new TutorialHint { gameManager = manager });
    }
}
