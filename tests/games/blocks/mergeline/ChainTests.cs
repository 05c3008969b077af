/*
 * Checks the game of merging chains of numbers, first on ChainBoard alone and then in the running
 * scene. The board tests put known numbers into slots, join them with Touch and merge them with
 * Collapse. The scene tests store a prepared board before opening, let the scene settle, draw
 * strokes between slot positions and read back the board, the score and the stored progress. Board
 * and Text fill the remaining slots with a pattern that has no equal side neighbours, so the
 * merges on offer at the start are those a test puts in.
 */
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks;
using Tessarine.Games.Blocks.MergeLine;

namespace Tessarine.Tests.Games.Blocks;

public class ChainTests
{
    /// <summary>The first column from below, the rest alternating without pairs.</summary>
    static ChainBoard Board(params int[] column)
    {
        // Slots run seven to a column, so i / 7 is the column and i % 7 the height, and 512 and
        // 1024 alternate as on a chessboard. The given numbers then overwrite the slots from 0
        // upwards. The fixed seed makes runs repeatable.
        var b = new ChainBoard(new Random(1));
        for (int i = 0; i < ChainBoard.Count; i++) b.Numbers[i] = (i / 7 + i % 7) % 2 == 0 ? 512 : 1024;
        column.CopyTo(b.Numbers, 0);
        return b;
    }

    [Theory]
    [InlineData(new[] { 2, 2 }, 4, 4)]
    [InlineData(new[] { 2, 2, 4 }, 8, 8)]
    [InlineData(new[] { 2, 2, 2 }, 6, 4)]
    [InlineData(new[] { 4, 4, 8, 16 }, 32, 32)]
    public void AChainBecomesTheLargestPowerNotAboveItsSum(int[] chain, int sum, int made)
    {
        var b = Board(chain);
        for (int i = 0; i < chain.Length; i++) Assert.Equal(ChainBoard.Step.Joined, b.Touch(i));
        // The chain began at the foot of the column, so the made number ends up in slot 0, and one
        // number fewer than the chain was long has to come in anew. For 2 2 2 the sum is 6, the
        // number made is 4, and two falls have an OldSlot below 0.
        var (got, slot, falls) = b.Collapse();
        Assert.Equal((sum, made, 0), (got, b.Numbers[slot], slot));
        // the column is full again, and what fell had its own number
        Assert.All(b.Numbers, n => Assert.True(n >= 2));
        Assert.Equal(chain.Length - 1, falls.Count(f => f.OldSlot < 0));
    }

    [Fact]
    public void OnlyNeighboursOfTheSameOrTwiceTheNumberJoin()
    {
        var b = Board(2, 4, 2, 2, 4, 8);
        b.Touch(2);
        Assert.Equal(ChainBoard.Step.None, b.Touch(1)); // the second must be equal
        Assert.Equal(ChainBoard.Step.None, b.Touch(0)); // no neighbour
        Assert.Equal(ChainBoard.Step.Joined, b.Touch(3));
        // Slot 5 does not touch slot 3, where the chain ends now. It joins as soon as slot 4 is
        // the end, because 8 is twice 4.
        Assert.Equal(ChainBoard.Step.None, b.Touch(5));
        Assert.Equal(ChainBoard.Step.Joined, b.Touch(4));
        Assert.Equal(ChainBoard.Step.Joined, b.Touch(5));
        // Slot 2 is in the chain but not right before its end, so touching it does nothing. Slot 4
        // is, and going back to it drops slot 5.
        Assert.Equal(ChainBoard.Step.None, b.Touch(2));
        Assert.Equal(ChainBoard.Step.Back, b.Touch(4));
        Assert.Equal([2, 3, 4], b.Chain);
    }

    [Fact]
    public void DiagonalPairsDonTSaveTheGame()
    {
        // The filling pattern has equal numbers along its diagonals, such as slots 0 and 8, and
        // still counts as ended. Copying slot 0 into slot 1 makes one pair that lies side by side.
        var b = Board();
        Assert.True(b.CheckEndgame());
        b.Numbers[1] = b.Numbers[0];
        Assert.False(b.CheckEndgame());
    }

    /// <summary>
    /// The share is not the plain part of the goal: 1024 is half of 2048 and gives 0, while 512 and
    /// 256 beside it raise that to 12. The small numbers 16, 16 and 8 are added in each case.
    /// </summary>
    [Theory]
    [InlineData(0, 1024)]
    [InlineData(12, 1024, 512, 256)]
    [InlineData(16, 1024, 1024, 512)]
    public void AGoalComesNearerWithWhatItStillNeeds(int share, params int[] large) =>
        Assert.Equal(share, GoalRing.Share([.. large, 16, 16, 8], 2048));

    [Fact]
    public void NumbersOfALongGameDonTLookAlike()
    {
        // Takes the colours of 2 to 1048576 and slides a window of eight over them, 13 windows in
        // all, so numbers up to seven doublings apart must differ.
        var hues = Enumerable.Range(1, 20).Select(i => BoardParts.Power(1 << i)).ToArray();
        for (int i = 0; i + 8 <= hues.Length; i++) Assert.Distinct(hues[i..(i + 8)]);
    }

    /// <summary>
    /// A stored board is its numbers in slot order with spaces between. The first two slots get the
    /// same number and form the one pair that can merge.
    /// </summary>
    static string Text(int lowest) => string.Join(' ', Enumerable.Range(0, ChainBoard.Count).Select(i => i < 2 ? lowest : (i / 7 + i % 7) % 2 == 0 ? 512 : 1024));

    [Fact]
    public void AQuickStrokeMergesTheRecordIsCelebratedOnceAndTheEndComesOnce()
    {
        using var stage = Stage.Open("MergeByLine", "MergeByLine", s => { s.Section("MergeByLine").Set("board", Text(16)); s.Section("MergeByLine").Set("score", 7); });
        stage.Run(.8f);
        var game = stage.Find<NMLineGameMaster>();
        stage.Stroke([MergeLineScene.Place(0), MergeLineScene.Place(1)], .02f);
        Assert.Equal(32, game.Board.Numbers[0]);
        // 16 and 16 add 32 to the stored 7.
        Assert.Equal(39, stage.Session.Progress.GetInt("score"));
        stage.Run(1);
        Assert.True(game.isPanelOpen);
        stage.Run(2);
        stage.Press("go on");
        stage.Run(.5f);
        // One press has to be enough; another panel after the first would keep this true. The
        // maxValue read next is twice the record, 64 for 32.
        Assert.False(game.isPanelOpen);
        Assert.Equal(64, stage.Session.Progress.GetInt("maxValue"));
        // the box has taken its colour
        Assert.Equal(MergeLineScene.Tin(BoardParts.Power(32)).Key, game.Frame.Picture!.Key);
    }

    /// <summary>Pairs of 16 and 32 in two columns, nothing else to merge.</summary>
    static Stage OpenWithTwoRecords()
    {
        // Slots 0 and 1 lie in the first column, 14 and 15 at the foot of the third, so merging
        // one pair does not move the other. The caller has to dispose the stage.
        var board = Board(16, 16);
        (board.Numbers[14], board.Numbers[15]) = (32, 32);
        var stage = Stage.Open("MergeByLine", "MergeByLine", s => s.Section("MergeByLine").Set("board", board.Write()));
        stage.Run(.8f);
        return stage;
    }

    [Fact]
    public void OfTwoQuickRecordsOnlyTheHigherOneIsCelebrated()
    {
        using var stage = OpenWithTwoRecords();
        stage.Stroke([MergeLineScene.Place(0), MergeLineScene.Place(1)], .02f);
        stage.Run(.2f);
        stage.Stroke([MergeLineScene.Place(14), MergeLineScene.Place(15)], .02f);
        stage.Run(3);
        Assert.Equal(1, stage.Session.Mixer.Played.Count(p => p.Name == "ChainRecord"));
        // Twice 64, the higher of the two numbers made.
        Assert.Equal(128, stage.Session.Progress.GetInt("maxValue"));
        stage.Press("go on");
        stage.Run(1);
        Assert.False(stage.Find<NMLineGameMaster>().isPanelOpen);
    }

    [Fact]
    public void AChainDrawnWhileTheLastOneStillRunsTogetherCounts()
    {
        using var stage = OpenWithTwoRecords();
        stage.Stroke([MergeLineScene.Place(0), MergeLineScene.Place(1)], .02f);
        // No time is run between the two strokes, so the second chain is drawn before the first
        // has settled.
        stage.Stroke([MergeLineScene.Place(14), MergeLineScene.Place(15)], .02f);
        stage.Run(.5f);
        Assert.Equal((32, 64), (stage.Find<NMLineGameMaster>().Board.Numbers[0], stage.Find<NMLineGameMaster>().Board.Numbers[14]));
    }

    [Fact]
    public void NothingIsDrawnBehindAPanelThatOpensAboveARunningChain()
    {
        using var stage = OpenWithTwoRecords();
        var game = stage.Find<NMLineGameMaster>();
        stage.Stroke([MergeLineScene.Place(0), MergeLineScene.Place(1)], .02f);
        stage.Session.Input.KeyDown(Key.Escape);
        stage.Run(.3f);
        stage.Session.Input.KeyUp(Key.Escape);
        // Read after the first chain and with the panel up, so a later difference would come from
        // the stroke drawn behind the panel.
        string before = game.Board.Write();
        stage.Stroke([MergeLineScene.Place(14), MergeLineScene.Place(15)], .1f);
        stage.PressWhenReady("go on");
        stage.Run(.3f);
        Assert.Equal(before, game.Board.Write());
    }

    [Fact]
    public void APanelTakesAChainOutOfTheHandUnmerged()
    {
        using var stage = OpenWithTwoRecords();
        var game = stage.Find<NMLineGameMaster>();
        string before = game.Board.Write();
        stage.Stroke([MergeLineScene.Place(0), MergeLineScene.Place(1)], .1f, release: false);
        Assert.Equal(2, game.Board.Chain.Count);
        stage.Session.Input.KeyDown(Key.Escape);
        stage.Run(.3f);
        // The finger lifts after the panel has taken the chain. A merge would have changed slots 0
        // and 1, so an equal board text proves there was none.
        stage.Release(540, 900);
        stage.PressWhenReady("go on");
        stage.Run(.5f);
        Assert.Equal((before, 0), (game.Board.Write(), game.Board.Chain.Count));
    }

    [Theory]
    [InlineData("")]
    [InlineData("2 2 nonsense")]
    [InlineData("ended")]
    public void ASenselessOrEndedBoardStartsANewGame(string text)
    {
        using var stage = Stage.Open("MergeByLine", "MergeByLine", s =>
        {
            // Turning the leading "8 8" into "8 4" removes the one pair, which leaves a readable
            // board without a move.
            s.Section("MergeByLine").Set("board", text == "ended" ? Text(8).Replace("8 8", "8 4") : text);
            s.Section("MergeByLine").Set("score", 70);
        });
        stage.Run(.2f);
        Assert.False(stage.Find<NMLineGameMaster>().Board.CheckEndgame());
        // The stored score of 70 is dropped together with the board.
        Assert.Equal("0", stage.Find<Tessarine.Services.TopBar>().Title);
    }

    [Fact]
    public void ALongGameIsGivenUpOnlyBySecondThought()
    {
        using var stage = Stage.Open("MergeByLine", "MergeByLine", s => { s.Section("MergeByLine").Set("board", Text(16)); s.Section("MergeByLine").Set("score", 7); });
        stage.Run(1);
        stage.Press("gear");
        stage.PressWhenReady("start again");
        stage.Press("give up"); // the other half of a double tap
        stage.Run(1);
        // The score shows which game is on: 7 belongs to the stored one, and a new one starts at
        // 0.
        Assert.Equal(7, stage.Find<NMLineGameMaster>().Score);
        stage.Press("give up");
        stage.Run(1);
        Assert.Equal(0, stage.Find<NMLineGameMaster>().Score);
    }
}
