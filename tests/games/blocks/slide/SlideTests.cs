/*
 * Checks the sliding number game on a board of four by four, which is prepared as a saved game
 * before the scene opens. Open writes the cells row by row, and Row reads one row back as text.
 * Rules such as packing and merging are tested by calling SlideInDirection, which changes the
 * cells at once; strokes, taps and panels go through the stage's input. Tiles on screen, new tiles
 * and saving follow later, so those tests run the stage before they look.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks.Slide;

namespace Tessarine.Tests.Games.Blocks;

public class SlideTests
{
    static Stage Open(string cells, int score = 0, bool taught = true) => Stage.Open("VivevuVeved", "Game Scene", store =>
    {
        var s = store.Section("VivevuVeved");
        string[] values = cells.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < values.Length; i++) s.Set($"Cell {i}", int.Parse(values[i]));
        // Without any cells nothing counts as saved, so an empty string leads to a new game.
        s.Set("Saved", values.Length > 0 ? 1 : 0);
        s.Set("Score", score);
        if (taught) { s.Set("SlidNumberTutorial", 1); s.Set("SlidNumberTutorial2", 1); }
    });

    /// <summary>
    /// Cells lie row by row, so row 1 is cells 4 to 7. An empty cell reads as 0.
    /// </summary>
    static string Row(Stage stage, int row) => string.Join(' ', stage.Find<MergeNumberGm>().cells.Skip(4 * row).Take(4).Select(c => c.Value));

    [Theory]
    [InlineData("2 2 2 2", "4 4 0 0", 8)]
    [InlineData("4 4 8 0", "8 8 0 0", 8)]
    [InlineData("4 2 2 0", "4 4 0 0", 4)]
    [InlineData("0 2 0 2", "4 0 0 0", 4)]
    [InlineData("2 4 0 8", "2 4 8 0", 0)]
    public void ALinePacksToTheWallAndMergesEachPairOnce(string before, string after, int score)
    {
        using var stage = Open(before + " 0 0 0 0 0 0 0 0 0 0 0 0");
        stage.Find<MergeNumberGm>().SlideInDirection(MoveDirection.LEFT);
        Assert.Equal((after, score), (Row(stage, 0), stage.Find<MergeNumberGm>().Score));
        stage.Run(.5f);
        // what is seen has come along, and one new tile
        Assert.Equal(stage.Find<MergeNumberGm>().cells.Count(c => c.Block != null), stage.All<MergeNumberMb>().Count());
    }

    [Theory]
    [InlineData(1, .6f, 1)]
    [InlineData(3, .2f, 3)]
    // over before the tiles have come to rest
    [InlineData(2, .08f, 2)]
    // four in a second
    [InlineData(20, .25f, 20)]
    public void AStrokeIsOneMoveHoweverSlowOrEarlyItIs(int strokes, float seconds, int moves)
    {
        using var stage = Open("2 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0");
        // Strokes alternate between right and left, so a tile that was pushed to one wall has room
        // to go back.
        for (int i = 0; i < strokes; i++) stage.Drag((i % 2 == 0 ? 300 : 800, 900), (i % 2 == 0 ? 800 : 300, 900), seconds);
        stage.Run(1);
        // Moves are counted by their sound, as the tiles alone don't tell how many slides led to
        // them.
        Assert.Equal(moves, stage.Session.Mixer.Played.Count(p => p.Name == "SlideSwipe"));
    }

    [Fact]
    public void ATapMovesNothingButIsFelt()
    {
        using var stage = Open("2 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0");
        stage.Run(.5f);
        var (at, tile) = (SlideScene.Place(0), stage.Find<MergeNumberMb>());
        stage.Press(at.X, at.Y);
        Assert.True(tile.Object.Swell.X > 1);
        stage.Run(.5f);
        Assert.Equal("2 0 0 0", Row(stage, 0));
    }

    [Fact]
    public void TheFirstSwipesAreTaughtOneAfterTheOther()
    {
        using var stage = Open("", taught: false);
        var game = stage.Find<MergeNumberGm>();
        // Runs the stage before it counts, so each call also gives the last stroke time to finish
        // and a new tile time to come.
        int Tiles() { stage.Run(.4f); return game.cells.Count(c => c.Block != null); }
        stage.Drag((300, 900), (800, 900), .1f);
        Assert.Equal(2, Tiles());
        stage.Drag((540, 1200), (540, 700), .1f);
        int after = Tiles();
        // Whether this stroke merges two tiles depends on where they lie, so both counts are
        // right.
        Assert.InRange(after, 2, 3);
        stage.Drag((540, 1200), (540, 700), .1f);
        // Repeating the same stroke must not count as a move; the second lesson is still open.
        Assert.Equal(after, Tiles());
        Assert.Equal((1, 0), (stage.Session.Progress.GetInt("SlidNumberTutorial"), stage.Session.Progress.GetInt("SlidNumberTutorial2")));
    }

    [Fact]
    public void AFullBoardWithoutPairsEndsAndCanGoOn()
    {
        // No two neighbours are equal, in rows or in columns, so no slide can change anything.
        using var stage = Open("2 4 2 4 4 2 4 2 2 4 2 4 4 2 4 8", score: 100);
        var game = stage.Find<MergeNumberGm>();
        stage.Run(3);
        Assert.True(game.IsGameOver);
        using var seen = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(270, 480));
        stage.Session.Draw(seen.Canvas);
        Assert.Equal(0, stage.Session.Progress.GetInt("Saved"));
        stage.Press("second");
        stage.Run(.5f);
        // Going on frees two cells and makes the board worth saving again.
        Assert.Equal((false, 2, 1), (game.IsGameOver, game.cells.Count(c => c.Block == null), stage.Session.Progress.GetInt("Saved")));
        // once a game, also when it was left meanwhile
        stage.Session.Reload();
        stage.Run(.5f);
        // Reloading builds the scene anew, so the old reference must not be used any longer.
        game = stage.Find<MergeNumberGm>();
        for (int i = 0; !game.IsGameOver && i < 2000; i++)
        {
            // Goes round the four directions, whose values are 1 to 4. The limit of 2000 only
            // keeps the loop from running for ever.
            game.SlideInDirection((MoveDirection)(1 + i % 4));
            stage.Run(.3f);
        }
        stage.Run(3);
        Assert.Equal((true, false, true), (game.IsGameOver, stage.CanPress("second"), stage.CanPress("retry")));
        // the lower panel has the same plaque
        stage.Session.Draw(seen.Canvas);
        stage.Press("retry");
        stage.Run(.5f);
        // A retry gives the new game its own chance to go on.
        Assert.Equal(0, stage.Session.Progress.GetInt("Continued"));
    }

    /// <summary>
    /// The value is that of each tile before the merge: 64 makes 128, which isn't crowned, while
    /// 128 makes 256, which is.
    /// </summary>
    [Theory]
    [InlineData(64, false)]
    [InlineData(128, true)]
    [InlineData(1024, true)]
    public void From256OnANewHighestValueIsCrownedWhileTheBoardPlaysOn(int value, bool great)
    {
        using var stage = Open($"{value} {value} 0 0 0 0 0 0 0 0 0 0 0 0 0 0");
        var game = stage.Find<MergeNumberGm>();
        game.SlideInDirection(MoveDirection.LEFT);
        stage.Run(.3f);
        Assert.Equal(great, stage.All<Coronation>().Any());
        // During the coronation the tile isn't marked as top yet; the mark comes when it is over.
        Assert.Equal(!great, game.cells[0].Block!.IsTop);
        game.SlideInDirection(MoveDirection.DOWN);
        stage.Run(1.2f);
        Assert.Empty(stage.All<Coronation>());
        // Cell 12 is the start of the last row: the tile has slid down during its coronation and
        // still gets its mark.
        Assert.True(game.cells[12].Block!.IsTop);
    }

    /// <summary>
    /// One value that is no power of two, one that is negative and one, 2 to the power of 18, that
    /// is too large. A single bad cell discards the board together with its score.
    /// </summary>
    [Theory]
    [InlineData("3 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0")]
    [InlineData("-2 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0")]
    [InlineData("262144 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0")]
    public void ASenselessBoardStartsANewGame(string cells)
    {
        using var stage = Open(cells, score: 500);
        Assert.Equal((0, 2), (stage.Find<MergeNumberGm>().Score, stage.Find<MergeNumberGm>().cells.Count(c => c.Value == 2)));
    }

    /// <summary>
    /// After .3 s the tile rests in cell 3 and a second one has come, so that board is kept. With
    /// no time in between, the board from before the slide returns, with one tile in cell 0.
    /// </summary>
    [Theory]
    [InlineData(.3f, 3, 2)]
    // a slide whose new tile hasn't come yet isn't kept
    [InlineData(0, 0, 1)]
    public void HomeKeepsTheSettledBoard(float after, int cell, int tiles)
    {
        using var stage = Open("2 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0", score: 40);
        stage.Find<MergeNumberGm>().SlideInDirection(MoveDirection.RIGHT);
        stage.Run(after);
        stage.Press("home");
        stage.Run(3);
        stage.Session.Load("Game Scene", "VivevuVeved");
        stage.Run(.5f);
        var game = stage.Find<MergeNumberGm>();
        Assert.Equal((40, 2, tiles), (game.Score, game.cells[cell].Value, game.cells.Count(c => c.Block != null)));
    }

    /// <summary>
    /// The merge lifts 900 to 904. With a best of 902 that is a new record, but with a best of 900
    /// the game had already drawn level with it, so nothing is announced again.
    /// </summary>
    [Theory]
    [InlineData(900, 900, 0)]
    [InlineData(900, 902, 1)]
    public void ABestScoreIsNewsOnceAlsoWhenTheGameWasLeft(int score, int best, int news)
    {
        using var stage = Open("2 2 0 0 0 0 0 0 0 0 0 0 0 0 0 0", score);
        stage.Session.Progress.Set("BestScore", best);
        // The best score was changed after the scene had opened, so the scene is loaded again to
        // start with it.
        stage.Session.Load("Game Scene", "VivevuVeved");
        stage.Run(.5f);
        stage.Find<MergeNumberGm>().SlideInDirection(MoveDirection.LEFT);
        stage.Run(.1f);
        Assert.Equal(news, stage.Session.Mixer.Played.Count(p => p.Name == "Match8"));
    }
}
