/*
 * Tests the hexagon puzzle in two parts. The first works on HexCell, TileRegion and the level data
 * without a scene: how pieces move, fit, are saved and are hinted at. The second opens levels in a
 * Stage through the game's record and plays them by drag, tap and key, reading the MainController
 * that Player finds. Hints, progress and gifts are kept in the stored state behind GameState and
 * CPlayerPrefs, so those tests set it after opening a stage and often reload or wait before they
 * look.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks;
using Tessarine.Games.Blocks.Hexagon;
using Tessarine.Games.Template;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Blocks;

public class HexagonTests
{
    /// <summary>
    /// Columns are staggered, so adding the difference of columns and rows isn't enough. Seen from
    /// (2,1) the cell (3,1) is a neighbour; moved to (5,1) it becomes (6,2), but moved to (4,1) it
    /// becomes (5,1). The measure that must hold is the distance between the centres, which stays
    /// the same.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 3, 1, 5, 1, 6, 2)]
    [InlineData(2, 1, 3, 1, 4, 1, 5, 1)]
    [InlineData(3, 1, 2, 1, 5, 1, 4, 1)]
    [InlineData(3, 1, 2, 1, 4, 1, 3, 0)]
    public void APieceKeepsItsShapeWhereverItLies(int fromColumn, int fromRow, int column, int row, int toColumn, int toRow, int newColumn, int newRow)
    {
        HexCell from = new(fromColumn, fromRow), cell = new(column, row), to = new(toColumn, toRow);
        Assert.Equal(new(newColumn, newRow), cell.Moved(from, to));
        Assert.True(Vector2.Distance(cell.Centre - from.Centre, cell.Moved(from, to).Centre - to.Centre) < .001f);
    }

    [Fact]
    public void StonesStayClosedAndASparePieceMayWait()
    {
        // In the board an s marks a stone, which gives no slot: three are left of four cells. In
        // the pieces the last cell is the place in the tray, here (3,4), and r marks a spare piece
        // that the solution doesn't need.
        var board = new TileRegion(new("0,0|1,0|2,0|2,1,s", "0,0-1,0-2,0-0,0|0,0-1,0-3,4-r"));
        Assert.Equal((3, true, new HexCell(3, 4)), (board.Slots.Count, board.pieces[1].isRedundant, board.pieces[1].bottomPosition));
        Assert.Null(board.CheckMatch(board.pieces[1], new HexCell(2, 1).Centre));
        // A piece is caught about one unit around its place: .9 beside it still counts, 1.01 no
        // longer does.
        Assert.Equal(new HexCell(0, 0), board.CheckMatch(board.pieces[0], new HexCell(0, 0).Centre + new Vector2(.9f, 0)));
        Assert.Null(board.CheckMatch(board.pieces[0], new HexCell(0, 0).Centre - new Vector2(1.01f, 0)));
        Assert.True(board.HasRoom);
        Assert.True(board.Place(board.pieces[0], new(0, 0)));
        // The spare piece still lies in the tray. The board is full all the same, because only the
        // open cells count.
        Assert.True(board.IsFull);
        Assert.False(board.HasRoom);
        // the same placement comes back from its text; what doesn't fit waits
        var saved = LevelPrefs.Read($"{board.SavePrefs()}");
        Assert.Equal([new PiecePrefs(0, "0,0")], saved.piecesPrefs);
        // Whatever the saved text holds, loading must not throw: nothing at all, broken JSON,
        // missing lists, an unknown piece, a cell off the board or a position that can't be read.
        // Such entries are passed over and the pieces stay in the tray.
        Assert.All(new[] { "", "{", "null", """{"piecesPrefs":null}""", """{"piecesPrefs":[null,{"id":0}]}""",
            """{"piecesPrefs":[{"id":7,"boardPosition":"0,0"},{"id":0,"boardPosition":"5,5"},{"id":1,"boardPosition":"x"}]}""" },
            text => Assert.DoesNotContain(new TileRegion(new("0,0|1,0", "0,0-1,0-0,0|0,0-1,0-3,4"), LevelPrefs.Read(text)).pieces, p => p.IsOnBoard));
    }

    [Fact]
    public void AHintShowsAFreePlaceForTheShapeAndWrongPiecesComeFirst()
    {
        // two upright pairs of the same shape, and one that lies flat
        var board = new TileRegion(new("0,0|0,1|2,0|2,1|4,0|5,0", "0,0-0,1-0,0|2,0-2,1-3,0|4,0-5,0-6,0"));
        // The first piece is laid where the second belongs. As both have the same shape, that is
        // no mistake.
        board.Place(board.pieces[0], new(2, 0));
        var hint = board.ShowHint();
        // The hint names the piece to move and the one whose place is shown: the second piece
        // shall go to the free place of the first. It counts as followed once that piece lies
        // there.
        Assert.Equal((board.pieces[1], board.pieces[0]), hint);
        Assert.False(board.IsFollowed(hint!.Value));
        board.Place(board.pieces[1], new(0, 0));
        Assert.True(board.IsFollowed(hint.Value));
        Assert.Equal(board.pieces[2], board.ShowHint()!.Value.Piece);
        // The last piece has been shown already, so there is nothing more to hint at, although it
        // isn't placed yet.
        Assert.Null(board.ShowHint());
    }

    [Fact]
    public void EveryLevelIsCutCleanlyAndHasRoomInItsTray()
    {
        Assert.Equal(58, GameLevel.All.Count);
        float last = 0;
        foreach (var level in GameLevel.All)
        {
            Piece[] pieces = [.. level.Pieces], needed = [.. pieces.Where(p => !p.isRedundant)];
            Assert.InRange(pieces.Length, 2, 8);
            // Both lists are sorted and must be equal, so the needed pieces cover each open cell
            // once, with no gap and no overlap.
            Assert.Equal(level.Open.Order(ByCell), needed.SelectMany(p => p.defaultPositions).Order(ByCell));
            Assert.All(pieces, p => Assert.Equal(p.defaultPositions.Order(ByCell), p.defaultPositions));
            Assert.All(pieces, p => Assert.InRange(p.defaultPositions.Length, 3, 6));
            Assert.All(pieces.Select(p => p.defaultPositions).Append([.. level.Open]), AssertConnected);
            // A spare piece must not have the shape of a needed one, or it could take its place.
            Assert.All(pieces.Where(p => p.isRedundant), p => Assert.DoesNotContain(needed, q => p.At(q.center).SequenceEqual(q.defaultPositions)));
            HexCell[][] prints = [.. pieces.Select(p => p.At(p.bottomPosition))];
            Assert.All(level.Open.Concat(level.Stones).Concat(prints.SelectMany(p => p)), c => Assert.True(c is { Column: >= 0, Row: >= 0 }));
            // No two pieces may overlap or even touch in the tray, or they would look like one.
            // The arrays are compared by reference, which only keeps a piece from being held
            // against itself.
            foreach (var a in prints) foreach (var b in prints) if (a != b) Assert.Empty(a.SelectMany(c => c.Neighbours.Append(c)).Intersect(b));
            float r = CombLayout.EdgeFor([.. level.Open, .. level.Stones]);
            Assert.True(CombLayout.FitsTray([.. prints.SelectMany(p => p)], r));
            // Two levels in a row never have cells of the same size.
            Assert.NotEqual(last, r);
            last = r;
        }
    }
    static void AssertConnected(HexCell[] cells)
    {
        HashSet<HexCell> reached = [cells[0]];
        // Any stops at the first cell it can add, so a pass adds one cell, and the loop ends with
        // the first pass that adds none. Cells that were not reached are cut off from the first
        // one. The array must not be empty.
        while (cells.Any(c => c.Neighbours.Any(reached.Contains) && reached.Add(c))) { }
        Assert.Equal(cells.Length, reached.Count);
    }

    /// <summary>
    /// Column first, then row: the order in which the level data lists the cells of a piece.
    /// </summary>
    static readonly Comparer<HexCell> ByCell = Comparer<HexCell>.Create((a, b) => (a.Column, a.Row).CompareTo((b.Column, b.Row)));

    // ------------------------------------------------------------------ on the stage

    static GameRecord Game => BlocksGames.All.First(g => g.Name == GameName.HexaPuzzle);
    static Stage Open(int level) => Game.OpenLevel(level);
    /// <summary>
    /// The key stays down for two steps, so that the game has a chance to see it before it is let
    /// go.
    /// </summary>
    static void Type(Stage stage, Key key)
    {
        stage.Session.Input.KeyDown(key);
        stage.Steps(2);
        stage.Session.Input.KeyUp(key);
    }

    static MainController Player(Stage stage) => stage.Find<MainController>()!;

    [Theory]
    [InlineData("""{ "SocialPage": "https://example.org/us" }""", "https://example.org/us")]
    [InlineData("{}", null)]
    public void TheMakersPageIsOfferedOnlyWhereThereIsOne(string settings, string? opens)
    {
        // The settings are read from a folder of their own, and the link is caught instead of
        // being opened. The stage is closed before the folder is deleted.
        string folder = Directory.CreateTempSubdirectory("hexa").FullName;
        File.WriteAllText(Path.Combine(folder, Settings.FileName), settings);
        string? opened = null;
        using (var stage = Stage.Open(Game.Key, HexagonScene.SceneName, platform: new() { Online = () => true, OpenLink = page => opened = page }, folder: folder))
        {
            stage.PressWhenReady("gear");
            stage.Run(.5f);
            Assert.Equal(opens != null, stage.CanPress("Our page"));
            if (opens != null) stage.Press("Our page");
            Assert.Equal((opens, opens != null), (opened, CPlayerPrefs.GetBool("liked_page")));
        }
        Directory.Delete(folder, true);
    }

    [Fact]
    public void ATapSendsAPieceHomeAndAFingerHoldsOnlyOne()
    {
        using var stage = Open(2);
        var game = Player(stage);
        // The first stroke of the recorded solution carries the first piece from the tray to its
        // place, so its two ends serve as both places here.
        var first = game.Level.Number == 2 ? Game.Proof!.Solution(stage.Session, 2).Touches[0] : null;
        stage.Drag((first!.Way[0].X, first.Way[0].Y), (first.Way[1].X, first.Way[1].Y), seconds: .3f);
        stage.Run(.5f);
        var piece = game.Board.pieces[0];
        Assert.Equal(Piece.Status.OnBoard, piece.status);
        var at = game.Comb.Layout.OnComb(piece.boardPositions[0]);
        stage.Press(at.X, at.Y);
        stage.Run(.5f);
        // Home means more than the status: the piece must also have given up its cells on the
        // board.
        Assert.Equal((Piece.Status.OnBottom, 0), (piece.status, piece.boardPositions.Count));
        // and one in the tray stays there
        stage.Press(first.Way[0].X, first.Way[0].Y);
        stage.Run(.5f);
        Assert.Equal((Piece.Status.OnBottom, game.Comb.Layout.InTray(piece.bottomPosition)), (piece.status, game.Comb.Pieces[0].Object.Position));
    }

    [Fact]
    public void AWinIsStoredAtOnceAndAReplayRaisesNothing()
    {
        using var stage = Open(58);
        LevelController.SetUnlockLevel(1, 58);
        Assert.Equal(LevelStatus.Win, Game.Solve(stage, 58));
        Assert.Equal(58, GameState.Done);
        Assert.NotEmpty(GameState.Placement(58).piecesPrefs);
        int hints = GameState.hint.GetValue();
        // On a finished board there is nothing to show, so the hint must not be charged.
        Player(stage).ShowHint();
        Assert.Equal(hints, GameState.hint.GetValue());
        stage.PressWhenReady("replay");
        stage.Run(1.5f);
        // all pieces have flown back to the tray
        Assert.Equal(58, Player(stage).Level.Number);
        Assert.All(Player(stage).Board.pieces, p => Assert.Equal(Piece.Status.OnBottom, p.status));
        Assert.Equal(LevelStatus.Win, Game.Solve(stage, 58));
        Assert.Equal(58, GameState.Done);
        // After the last level, 58, it goes on with the first, and that is also what the store
        // remembers.
        stage.PressWhenReady("next");
        stage.Run(1);
        Assert.Equal((1, 1), (Player(stage).Level.Number, stage.Session.Progress.GetInt("LevelHexa")));
    }

    [Fact]
    public void HintsAreSpentOnlyWhenThereIsSomethingToShow()
    {
        using var stage = Open(2);
        int pieces = Player(stage).Board.pieces.Count;
        // The count starts at 5 and each piece can be shown once. Presses beyond that find nothing
        // to show and cost nothing.
        for (int i = 0; i < 5; i++) { stage.Press("Hint"); stage.Run(.5f); }
        Assert.Equal(5 - pieces, GameState.hint.GetValue());
        GameState.hint.SetValue(int.MaxValue);
        // At the largest number the sum must stop there and not turn negative.
        GameState.hint.ChangeValue(3);
        Assert.Equal(int.MaxValue, GameState.hint.GetValue());
        GameState.hint.SetValue(0);
        stage.Press("Hint");
        Assert.Equal(0, GameState.hint.GetValue());
    }

    [Fact]
    public void WithoutHintsAShortPauseBringsOneThatIsShownAtOnce()
    {
        using var stage = Open(2);
        GameState.hint.SetValue(0);
        stage.Press("Hint");
        // The hint that the pause brings is used at once, so a piece is shown and the count is
        // still 0.
        Assert.True(stage.RunUntil(() => Player(stage).Board.hintPieces.Count == 1, 5));
        Assert.Equal(0, GameState.hint.GetValue());
    }

    [Fact]
    public void AGiftComesAgainUntilItIsOpenedAndPaysOnce()
    {
        using var stage = Open(3);
        // The gift is closed unopened, so the restart has to offer it again.
        stage.Press("close");
        stage.Run(.5f);
        stage.Press("retry");
        stage.Run(1.5f);
        stage.Press("gift");
        // A gift holds one to three hints, on top of the first five. The second press on it must
        // pay nothing, and after "Thanks" a restart brings no dialog.
        Assert.InRange(GameState.hint.GetValue(), 6, 8);
        int hints = GameState.hint.GetValue();
        stage.Run(.3f);
        stage.Press("gift");
        stage.PressWhenReady("Thanks");
        stage.Run(.5f);
        stage.Press("retry");
        stage.Run(1.5f);
        Assert.Equal((hints, false), (GameState.hint.GetValue(), DialogController.instance.IsDialogShowing()));
    }

    [Fact]
    public void AGiftWaitsUntilTheHandIsEmpty()
    {
        using var stage = Open(3);
        // The level is loaded anew and a piece is taken up after only five steps, before the gift
        // has come. It must wait as long as the piece is held and appear within a second after the
        // hand has let go.
        stage.Session.Reload();
        stage.Steps(5);
        var game = Player(stage);
        var from = game.Comb.Layout.InTray(game.Board.pieces[0].bottomPosition);
        stage.Drag((from.X, from.Y), (540, 800), .1f, release: false);
        stage.Run(2);
        Assert.Equal((game.Comb.Pieces[0], false), (game.Held, DialogController.instance.IsDialogShowing()));
        stage.Release(540, 1300);
        stage.Run(1);
        Assert.True(DialogController.instance.IsDialogShowing());
    }

    [Fact]
    public void TheListOpensAnOldLevelAndThePlayerKeepsHisPlace()
    {
        using var stage = Open(2);
        // an old level played again had taken it
        LevelController.SetUnlockLevel(1, 30);
        stage.Session.Reload();
        stage.Run(1);
        Assert.Equal(30, Player(stage).Level.Number);
        stage.Press("levels");
        stage.Run(1.5f);
        // The day's gift lies above the list. The two presses of Enter open it and put it away,
        // which the count of hints confirms; then the list can be reached.
        Type(stage, Key.Enter);
        stage.Run(1.5f);
        Type(stage, Key.Enter);
        stage.Run(.5f);
        Assert.InRange(GameState.hint.GetValue(), 6, 8);
        stage.Press("level 24");
        stage.Run(.5f);
        // The chosen level is played, but the stored place stays at 30.
        Assert.Equal((24, 30), (Player(stage).Level.Number, stage.Session.Progress.GetInt("LevelHexa")));
    }

    [Fact]
    public void WhoStillTapsWhenTheChosenLevelHasOpenedOpensNoGiftUnseen()
    {
        using var stage = Open(30);
        // no gift lies above the list
        CPlayerPrefs.SetInt("day_action_gift", 100_000);
        stage.Press("levels");
        stage.Run(1);
        stage.Press("level 23");
        Assert.True(stage.RunUntil(() => DialogController.instance.IsDialogShowing(), 2));
        int had = GameState.hint.GetValue();
        // The press comes the moment the gift of level 23 appears, from a hand still busy with the
        // list. It must not open it.
        stage.Press(540, 940);
        stage.Run(.3f);
        Assert.Equal(had, GameState.hint.GetValue());
    }

    [Fact]
    public void AClockThatWasSetBackGivesNoGift()
    {
        using var stage = Open(2);
        // A stored mark that lies ahead of the clock. It must not pay, and it is set back to a
        // present value; otherwise no gift would come until the clock had caught up.
        CPlayerPrefs.SetInt("day_action_gift", 100_000);
        stage.Press("levels");
        stage.Run(1.5f);
        Assert.False(DialogController.instance.IsDialogShowing());
        // the wait begins anew
        Assert.InRange(CPlayerPrefs.GetInt("day_action_gift", 0), 1, 99_999);
    }

    [Fact]
    public void APieceFallsIntoTheCellsOverWhichItIsSeen()
    {
        // All levels are played side by side. Errors are collected and not asserted on the spot,
        // so one run names every wrong piece.
        var wrong = Enumerable.Range(1, GameLevel.All.Count).AsParallel().SelectMany(Fallen).ToArray();
        Assert.True(wrong.Length == 0, string.Join("\n", wrong));

        static List<string> Fallen(int level)
        {
            using var stage = Open(level);
            var game = Player(stage);
            // Some levels open with a gift, which would catch the touches.
            DialogController.instance.CloseCurrentDialog();
            stage.Run(.5f);
            List<string> wrong = [];
            foreach (var view in game.Comb.Pieces.Where(v => !v.Piece.isRedundant))
            {
                var (from, goal, at) = (game.Comb.Layout.InTray(view.Piece.bottomPosition), game.Comb.Layout.OnComb(view.Piece.center), new Vector2(540, 900));
                stage.Drag((from.X, from.Y), (at.X, at.Y), .1f, release: false);
                stage.Run(.2f);
                // A held piece isn't drawn exactly under the finger, so the finger moves by what
                // is missing between the piece as seen and its goal. With the finger at (540,
                // 900), a piece seen at (540, 700) and a goal at (300, 500) it lets go at (300,
                // 700).
                at += goal - view.Object.Position;
                stage.Release(at.X, at.Y);
                stage.Run(.2f);
                if (!view.Piece.boardPositions.SequenceEqual(view.Piece.defaultPositions)) wrong.Add($"level {level}, piece {view.Piece.id}: {string.Join(' ', view.Piece.boardPositions)}");
            }
            return wrong;
        }
    }

    [Fact]
    public void APanelThatTakesAPieceOutOfTheHandPutsItBackWhereItLay()
    {
        using var stage = Open(2);
        var game = Player(stage);
        var (view, layout) = (game.Comb.Pieces[0], game.Comb.Layout);
        var (piece, from) = (view.Piece, layout.InTray(view.Piece.bottomPosition));
        var to = PieceView.PointerFor(piece, piece.center, layout);
        stage.Drag((from.X, from.Y), (to.X, to.Y), .2f);
        stage.Run(.4f);
        var lies = layout.OnComb(piece.center);
        // The piece is lifted off the board again and carried to the tray, and Escape brings the
        // panel while it is still held. The later release over the tray must not count: the piece
        // is back in its cells and is drawn exactly there.
        stage.Drag((lies.X, lies.Y), (from.X, from.Y), .2f, release: false);
        Type(stage, Key.Escape);
        stage.Run(.5f);
        stage.Release(from.X, from.Y);
        Assert.Equal((piece.center, lies), (piece.boardPositions[0], view.Object.Position));
    }
}
