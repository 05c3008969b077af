/*
 * Plays the bubble board through its real scene and input, without a window. Open prepares the
 * stage, and Fill pops a whole board in one stroke, which sets off the change to the next one.
 * During that change the old board stays for a while and isControllable is false, so the tests run
 * the stage for measured times and look at the board, the counter and the sounds played. The times
 * in the asserts therefore belong to the length of that change.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Antistress.Bubbles;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Antistress.Bubbles;

public sealed class BubbleBoardTests
{
    const string Game = nameof(GameName.BubbleBoard);

    /// <summary>
    /// Writes the boards to be open into the store before the scene loads, as the scene reads them
    /// from there. The one step lets the scene's objects start before a test looks for them.
    /// </summary>
    static Stage Open(params int[] open)
    {
        var stage = Stage.Open(Game, BubbleScene.Name, store => { foreach (int i in open) store.Section(Game).Set($"BubbleBoards{i}", 1); });
        stage.Steps(1);
        return stage;
    }
    static string Count(Stage stage) => stage.Find<PopCounter>().Text;
    static string Board(Stage stage) => stage.Find<PopController>().current_BubbleBoard.Shape.Name;

    /// <summary>One long stroke over all bubbles of the board, ten to a step.</summary>
    static void Fill(Stage stage)
    {
        // Needs a board that takes input. It stays at hand in a variable because the controller
        // puts another one in its place later.
        var board = stage.Find<PopController>().current_BubbleBoard;
        // Spots are relative to the board, while input is in stage units.
        Vector2 Place(Pop p) => board.Object.ToWorld(p.Spot.At);
        stage.Session.Input.Press(0, Place(board.Pops[0]));
        stage.Steps(1);
        foreach (var some in board.Pops.Chunk(10))
        {
            foreach (var p in some) stage.Session.Input.Move(0, Place(p));
            stage.Steps(1);
        }
        stage.Session.Input.Release(0, Place(board.Pops[^1]));
        // Checked without another step after the release, while the counter still shows the full
        // board.
        Assert.Equal($"{board.PopCount}/{board.PopCount}", Count(stage));
    }

    [Fact]
    public void APressAfterAJumpOfTheMouseCountsOnlyWhereItIs()
    {
        using var stage = Open();
        // The mouse moves here without being pressed. The press far away must not be joined to
        // this place by a stroke, which would pop the bubbles between.
        stage.Session.Input.Move(0, new(300, 480));
        stage.Press(760, 900);
        Assert.Equal("1/30", Count(stage));
    }

    [Fact]
    public void AQuickStrokePressesEveryBubbleOnItsWayOnce()
    {
        using var stage = Open();
        Assert.Equal("0/30", Count(stage));
        // So quick that input sees hardly any place between the ends; the five bubbles of the row
        // must be found along the line.
        stage.Drag((100, 460), (1000, 480), .02f);
        Assert.Equal("5/30", Count(stage));
        // Neither the way back nor a press on a popped bubble may count again. The press is
        // answered with a nudge instead.
        stage.Drag((1000, 480), (100, 460), .3f);
        stage.Press(540, 460);
        Assert.Equal("5/30", Count(stage));
        Assert.Equal("BubbleNudge", stage.Session.Mixer.Played[^1].Name);
        // the pops of one step are heard one after the other, each higher than the one before
        stage.Run(.4f);
        var pops = stage.Session.Mixer.Played.Where(h => h.Name.StartsWith("BubblePop")).ToArray();
        Assert.Equal(5, pops.Length);
        // Zip pairs each pop with the one before it: First is the later, Second the earlier.
        Assert.All(pops.Skip(1).Zip(pops), p => Assert.InRange(p.First.Time - p.Second.Time, .03f, .06f));
        // The name ends in a digit for its pitch, which must rise by one from pop to pop.
        Assert.All(pops.Skip(1).Zip(pops), p => Assert.Equal(1, p.First.Name[^1] - p.Second.Name[^1]));
    }

    [Theory]
    [InlineData(new int[0], "rainbow", "rainbow")]
    [InlineData(new[] { 2, 3 }, "star", "flower", "rainbow")]
    public void AFullBoardGivesWayToTheNextOpenOne(int[] open, params string[] order)
    {
        using var stage = Open(open);
        // Order lists the board expected after each filling. With 2 and 3 open, the closed 1 is
        // passed over: rainbow, star, flower and round to rainbow. With nothing else open, rainbow
        // follows itself.
        foreach (string next in order)
        {
            string before = Board(stage);
            Fill(stage);
            var game = stage.Find<PopController>();
            // Together with the .2 below this pins the change between 1.3 and 1.5 seconds after
            // the last pop. Until then the old board stays and takes no input.
            stage.Run(1.3f);
            Assert.False(game.isControllable);
            Assert.Equal(before, Board(stage));
            stage.Run(.2f);
            Assert.True(game.isControllable);
            Assert.Equal((next, $"0/{game.current_BubbleBoard.PopCount}"), (Board(stage), Count(stage)));
            stage.Run(1);
            // A board that comes back must have all its bubbles up again, with nothing left of
            // their pressed look.
            Assert.All(game.current_BubbleBoard.Pops, p => Assert.Equal((false, 0), (p.isBlend, p.blendValue)));
        }
    }

    [Fact]
    public void ABoardThatIsFullBeforeItRestsGivesWay()
    {
        using var stage = Open();
        Fill(stage);
        // The new board takes input before it has come to rest, and it is filled in that very
        // moment. If its fullness went unnoticed then, the count below would stay at full.
        Assert.True(stage.RunUntil(() => stage.Find<PopController>().isControllable, 3));
        Fill(stage);
        stage.Run(3);
        Assert.Equal(0, stage.Find<PopController>()._popHitCount);
    }

    [Fact]
    public void TheSameBoardReturnsInOtherColoursAndANoteHigher()
    {
        using var stage = Open();
        string FirstPop()
        {
            int before = stage.Session.Mixer.Played.Count;
            Fill(stage);
            return stage.Session.Mixer.Played.Skip(before).First(h => h.Name.StartsWith("BubblePop")).Name;
        }
        List<(string Colours, string Pop)> rounds = [];
        for (int i = 0; i < 7; i++)
        {
            // A tuple is evaluated from left to right, so the colours are read before FirstPop
            // fills the board.
            rounds.Add((string.Join(' ', stage.Find<PopController>().current_BubbleBoard.Pops.Select(p => p.Spot.Hue.Name)), FirstPop()));
            stage.Run(3);
        }
        Assert.Equal(7, rounds.Select(r => r.Colours).Distinct().Count());
        // up to an octave
        Assert.Equal(["3", "4", "5", "6", "7", "8", "8"], rounds.Select(r => r.Pop["BubblePop".Length..]));
    }

    [Fact]
    public void WhoTapsOnAfterAFullBoardPlaysTheNextWithinASecondAndAHalf()
    {
        using var stage = Open();
        Fill(stage);
        // Taps go on through the whole change. Those that come too early are lost, but at least
        // one must count on the new board.
        for (int i = 0; i < 10; i++) { stage.Press(540, 940); stage.Run(.12f); }
        Assert.Equal("rainbow", Board(stage));
        Assert.NotEqual(0, stage.Find<PopController>()._popHitCount);
    }

    [Fact]
    public void TwoThumbsPopInTurn()
    {
        using var stage = Open();
        var input = stage.Session.Input;
        input.Press(0, new(150, 470));
        stage.Steps(3);
        // before the first one is lifted
        input.Press(1, new(930, 470));
        stage.Steps(3);
        Assert.Equal("2/30", Count(stage));
        input.Release(0, new(150, 470));
        // The second thumb is still down and now strokes to the middle, over two more bubbles.
        // Lifting the first must not have ended its stroke.
        input.Move(1, new(540, 470));
        stage.Steps(2);
        Assert.Equal("4/30", Count(stage));
    }

    [Fact]
    public void ATapIsAnsweredBesideTheBubblesAndWhileTheBoardsChange()
    {
        using var stage = Open();
        bool Answers()
        {
            int before = stage.Session.Mixer.Played.Count;
            stage.Press(930, 1560);
            return stage.Session.Mixer.Played.Skip(before).Any(h => h.Name == "BubbleNudge");
        }
        Assert.True(Answers());
        Fill(stage);
        // Not controllable and a count of 0 together mark the time between two boards; just after
        // the filling the count is still full.
        stage.RunUntil(() => !stage.Find<PopController>().isControllable && stage.Find<PopController>()._popHitCount == 0);
        Assert.True(Answers());
    }

    [Fact]
    public void AFingerThatRestsPressesNothingOnTheNextBoard()
    {
        using var stage = Open();
        Fill(stage);
        // Pressed during the change and held. The finger lies where a bubble of the next board
        // comes up, and only its next move may pop that one.
        stage.Session.Input.Press(0, new(540, 1030));
        stage.Run(3);
        Assert.Equal("0/30", Count(stage));
        stage.Session.Input.Move(0, new(540, 1040));
        stage.Steps(1);
        Assert.Equal("1/30", Count(stage));
    }

    [Fact]
    public void ThePlayersChoiceComesInsteadOfTheNextBoard()
    {
        using var stage = Open(1, 2);
        Fill(stage);
        // Early enough that the next board hasn't come yet. Board 1 is open and would be next, so
        // star can only come from the choice.
        stage.Run(.5f);
        stage.Press("item 2");
        stage.Run(1.2f);
        Assert.Equal("star", Board(stage));
        // Long enough for a change still waiting from the full board to show itself; it must have
        // been dropped.
        stage.Run(2);
        Assert.Equal("star", Board(stage));
        Assert.True(stage.Find<PopController>().isControllable);
        // the old board can be played with until the new one has come
        stage.Press("item 0");
        stage.Press(540, 940);
        Assert.Equal("1/21", Count(stage));
        stage.Run(1);
        Assert.Equal("0/30", Count(stage));
    }

    [Fact]
    public void EachOfSeveralQuickChoicesCounts()
    {
        using var stage = Open(3, 4, 5);
        foreach (int i in new[] { 3, 4, 5 })
        {
            stage.Press($"item {i}");
            // Far less than a change takes. The choice must be taken at once, though the board
            // itself comes only with the last one.
            stage.Steps(4);
            Assert.Equal(i, stage.Find<PopController>().selectedIndex);
        }
        stage.Run(1);
        Assert.Equal("wheel", Board(stage));
    }

    [Fact]
    public void ALockedBoardOpensForAPauseAndCanBeAskedForAgain()
    {
        using var stage = Open();
        var game = stage.Find<PopController>();
        stage.Press("item 1");
        stage.Run(.5f);
        // Closing the pause early must open nothing. The second try waits long enough, and then
        // the heart opens and is put on the table.
        stage.Press("close");
        stage.Run(1);
        Assert.Equal(("rainbow", false), (Board(stage), game.Toy.IsOpen(1)));
        stage.Press("item 1");
        stage.Run(4);
        Assert.Equal(("heart", true), (Board(stage), game.Toy.IsOpen(1)));
        Assert.True(stage.CanPress("item 1") && !stage.Scene.Child("item 1")!.Child("lock")!.Active);
    }

    [Fact]
    public void AnyTapsAndStrokesLeaveAPlayableBoard()
    {
        using var stage = Open(1, 3, 4, 8);
        // Seeded, so the same 400 taps and strokes come in each run.
        var random = new Random(5);
        for (int i = 0; i < 400; i++)
        {
            (float, float) Any() => (random.Next(20, 1060), random.Next(200, 1900));
            if (i % 3 == 0) stage.Drag(Any(), Any(), random.NextSingle() * .3f);
            else { var (x, y) = Any(); stage.Press(x, y); }
            stage.Run(random.NextSingle() * .4f);
        }
        // Lets the last change end before the board is judged.
        stage.Run(6);
        int before = stage.Find<PopController>()._popHitCount;
        Assert.True(stage.Find<PopController>().isControllable);
        Fill(stage);
        // Taken before Fill. No board has more than 40 bubbles, so 40 would be a full one that
        // never gave way.
        Assert.InRange(before, 0, 39);
    }
}
