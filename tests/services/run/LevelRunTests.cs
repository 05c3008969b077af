/*
 * Checks the course of a level from its start to its outcome and on to the next one. Open stores a
 * level number and begins a run by the rules; Kept reads back the stored level, the coins and the
 * hub's counter. Two numbers matter throughout: Number is the level being played, Label the one
 * the player sees, and they part once the list is through. Next, Retry and Press lead to a new
 * scene, so the tests take a step and then find the run afresh, as the old one belongs to the
 * scene before.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class LevelRunTests
{
    /// <summary>
    /// Five levels in order, then random ones from 2 to 5. A paid win is worth 20 coins and one on
    /// the hub's counter, so a test can count paid wins by either.
    /// </summary>
    static readonly LevelRules Rules = new("Test") { Count = 5, RandomFrom = 2, HubCounter = "MiniPuzzle3", Pay = _ => Purse.Own("coins").Add(20) };

    /// <summary>
    /// The level is stored before the scene is built, because the run reads it when it begins.
    /// </summary>
    static Stage Open(int level, LevelRules? rules = null) =>
        Stage.Of(s => LevelRun.Begin(s, rules ?? Rules), store => store.Section("Test").Set("Level", level));

    static (int Level, int Coins, int Counter) Kept(Stage stage) =>
        (stage.Store.Section("Test").GetInt("Level"), stage.Store.Section("Test").GetInt("coins"), stage.Store.Common.GetInt("MiniPuzzle3"));

    [Fact]
    public void TheFirstOutcomeIsStoredAtOnceAndIsFinal()
    {
        using var stage = Open(2);
        var run = stage.Find<LevelRun>();
        Assert.Equal((2, "Level 2"), (run.Number, run.Title));
        Assert.True(run.Won());
        Assert.Equal((3, 20, 1), Kept(stage));
        // Once a level is won, a second win, a loss and a skip change nothing: the store still
        // holds 3, 20 and 1 afterwards.
        Assert.False(run.Won());
        Assert.False(run.Lost());
        run.Skip();
        stage.Run(3);
        Assert.Equal((3, 20, 1), Kept(stage));
        stage.Press("replay");
        stage.Steps(1);
        run = stage.Find<LevelRun>();
        // The store already says 3, so playing 2 again is a replay, and winning it pays nothing.
        Assert.Equal((2, true), (run.Number, run.IsReplay));
        run.Won();
        Assert.Equal((3, 20, 1), Kept(stage));
        run.Next();
        stage.Steps(1);
        Assert.Equal(3, stage.Find<LevelRun>().Number);
    }

    [Fact]
    public void ThePanelWaitsForTheLastPieceAndForWhoeverHoldsTheGame()
    {
        using var stage = Open(1);
        bool rests = false;
        var time = stage.Session.Time;
        // Three things hold the panel back: the condition, the half second after it, and whoever
        // holds the time.
        stage.Find<LevelRun>().Lost(once: () => rests, panelAfter: .5f);
        (time.Scale, rests) = (0, true); // a frozen picture is no pause
        time.Hold(this);
        stage.Run(2);
        // The condition is met and two seconds have passed, but the time is still held.
        Assert.False(stage.CanPress("retry"));
        time.LetGo(this);
        stage.Run(1.2f);
        Assert.Equal(1, stage.Store.Common.GetInt("LevelDoDieTest"));
        stage.Press("retry");
        Assert.Equal(1, stage.Find<LevelRun>().Number);
    }

    [Fact]
    public void PastTheListRetryKeepsTheRandomLevel()
    {
        using var stage = Open(9);
        // A random level could match its predecessor by chance, so the retry is tried five times.
        for (int i = 0; i < 5; i++)
        {
            var run = stage.Find<LevelRun>();
            Assert.InRange(run.Number, 2, 5);
            Assert.Equal(9, run.Label);
            int number = run.Number;
            run.Lost();
            run.Retry();
            stage.Steps(1);
            Assert.Equal(number, stage.Find<LevelRun>().Number);
        }
        stage.Find<LevelRun>().Won();
        // A win counts on from the label, 9, and not from the random level that was played.
        Assert.Equal(10, Kept(stage).Level);
    }

    [Fact]
    public void PastTheListNoLevelComesTwiceInARow()
    {
        // Leaves only levels 4 and 5 to choose from, so a repeat would soon show within twelve
        // rounds.
        using var stage = Open(5, Rules with { RandomFrom = 4 });
        // Starts at 0, which is no level, so the first comparison cannot fail.
        for (int before = 0, i = 0; i < 12; i++)
        {
            var run = stage.Find<LevelRun>();
            Assert.NotEqual(before, run.Number);
            before = run.Number;
            run.Won();
            run.Next();
            stage.Steps(1);
        }
    }

    [Fact]
    public void WhoeverWinsTheLastLevelHearsThatAllAreDone()
    {
        using var stage = Open(5);
        // The first round wins level 5 and completes the list. The second wins a random level
        // after it, where the message must not come again.
        foreach (bool last in new[] { true, false })
        {
            stage.Find<LevelRun>().Won();
            stage.Run(3);
            Assert.Equal(last, stage.All<Label>().Any(l => l.Text == "All 5 levels done"));
            stage.PressWhenReady("next");
            stage.Steps(2);
        }
    }

    [Fact]
    public void WithoutRandomLevelsTheListBeginsAnewAndSkipsPayNothing()
    {
        // Six is one past the list of five and leads to level 1. The skip stores 7, which leads to
        // level 2, and brings neither coins nor a count.
        using var stage = Open(6, Rules with { RandomFrom = 0 });
        Assert.Equal(1, stage.Find<LevelRun>().Number);
        stage.Find<LevelRun>().Skip();
        stage.Steps(1);
        Assert.Equal((7, 0, 0), Kept(stage));
        Assert.Equal(2, stage.Find<LevelRun>().Number);
    }

    /// <summary>Each time it is won it pays; whatever else is stored is damage.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(900)]
    public void TheLastLevelCanStay(int stored)
    {
        // A stored 900 is past the end and is brought back to 5.
        using var stage = Open(stored, Rules with { RandomFrom = 0, LastStays = true });
        for (int wins = 1; wins < 3; wins++)
        {
            var run = stage.Find<LevelRun>();
            Assert.Equal((5, 5, false), (run.Number, run.Label, run.IsReplay));
            run.Won();
            Assert.Equal("Again", run.Finale.Go);
            // The stored level stays at 5 while each win still pays: 20 and 1, then 40 and 2.
            Assert.Equal((5, 20 * wins, wins), Kept(stage));
            run.Next();
            stage.Steps(1);
        }
    }

    [Fact]
    public void SomeLevelsComeOnlyAtRandom()
    {
        // Level 3 is the last in order. From a stored 4 on, the level is drawn from 4 and 5, while
        // the label goes on counting.
        var rules = Rules with { Ordered = 3, RandomFrom = 4 };
        using (var inOrder = Open(3, rules)) Assert.Equal(3, inOrder.Find<LevelRun>().Number);
        using var stage = Open(4, rules);
        Assert.Equal((true, 4), (stage.Find<LevelRun>().Number >= 4, stage.Find<LevelRun>().Label));
    }

    [Fact]
    public void AnEncoreComesOnceBeforeTheListBeginsAnewAndStaysOnRetry()
    {
        using var stage = Open(6, Rules with { RandomFrom = 0, Encore = 4 });
        LevelRun Run() => stage.Find<LevelRun>();
        // Level 4 is played under the label 6, and the store already holds 1 for the new round.
        Assert.Equal((4, 6, 1), (Run().Number, Run().Label, Kept(stage).Level));
        Run().Retry();
        stage.Steps(1);
        // The retry plays the encore again, although the stored level no longer leads to it.
        Assert.Equal((4, 6, false), (Run().Number, Run().Label, Run().IsReplay));
        Run().Won();
        Run().Next();
        stage.Steps(1);
        // The win raises the stored 1 to 2, and the list goes on from there.
        Assert.Equal((2, 2, 2), (Run().Number, Run().Label, Kept(stage).Level));
    }

    /// <summary>Lost, revived and won, then skipped; the rules say which of it is told, and under which number.</summary>
    [Theory]
    [InlineData("label", "Started 5, Failed 5, Completed 5, Started 6")]
    [InlineData("number and skips", "Started 15, Failed 15, Completed 15, Started 16, Completed 16")]
    [InlineData("wins in order", "Completed 5")]
    [InlineData("nameless", "")]
    public void OneLineOfTheRulesSaysWhatIsReported(string game, string told)
    {
        // Reports gives the number to tell, or null for silence. With Label + 10 level 5 is told
        // as 15, and the skip of the next level is told as completed, which the plain rules keep
        // quiet about.
        using var stage = Open(5, game switch
        {
            "number and skips" => Rules with { Reports = run => run.Label + 10 },
            "wins in order" => Rules with { Reports = run => run.Outcome == LevelStatus.Win && run.Label <= 5 ? run.Label : null },
            "nameless" => Rules with { Name = null, Section = "Test", GateKey = "Test" },
            _ => Rules,
        });
        var run = stage.Find<LevelRun>();
        run.Lost();
        run.Revive();
        run.Won();
        run.Next();
        stage.Steps(1);
        stage.Find<LevelRun>().Skip();
        // Cuts "Level" off both parts: LevelStarted with the body {"Test":{"Level5":true}} becomes
        // "Started 5".
        Assert.Equal(told, string.Join(", ", stage.Events.Select(e => $"{e.Name[5..]} {e.Body.Split('"')[3][5..]}")));
    }

    [Fact]
    public void ALostLevelCanBeSkippedFromItsPanelAndAWonOneRefusesIt()
    {
        using var stage = Stage.Of(s => { var run = LevelRun.Begin(s, Rules); FootRow.Add(s, skip: run.Skip); });
        var run = stage.Find<LevelRun>();
        // Both the panel's second button and the foot row lead to the same Skip; here it comes
        // with a rewarded advertisement.
        run.Lost(second: SecondWay.Rewarded(run, "Skip level", "Skip", run.Skip));
        stage.Run(3);
        stage.Press("second");
        stage.Run(4);
        // The skip leads on to level 2 without coins or a count.
        Assert.Equal((2, 0, 0), Kept(stage));
        Assert.Equal(2, stage.Find<LevelRun>().Number);
        stage.Find<LevelRun>().Won();
        // Pressed after the win, the skip must not open a panel.
        stage.Press("skip");
        stage.Run(.5f);
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    [Fact]
    public void AnEarlierLevelFromTheListLeadsToTheOneAfterIt()
    {
        using var stage = Open(5);
        // The choice takes effect only when the scene is built anew, hence the reload.
        void Choose(int level) { LevelRun.Choose(stage.Session, Rules, level); stage.Session.Reload(); stage.Steps(1); }
        Choose(2);
        stage.Find<LevelRun>().Won();
        stage.Find<LevelRun>().Next();
        stage.Steps(1);
        // The stored level is still 5, so the level after the chosen one is a replay as well.
        Assert.Equal((3, true), (stage.Find<LevelRun>().Number, stage.Find<LevelRun>().IsReplay));
        Choose(5);
        stage.Find<LevelRun>().Won();
        // Level 5 is the stored one and counts in full. A single 20 shows that winning level 2
        // paid nothing.
        Assert.Equal((6, 20, 1), Kept(stage));
    }

    /// <summary>
    /// Numbers below the list lead to level 1. The largest possible one may lead to any of the
    /// five, which is what the expected 0 stands for; it must not overflow out of the range.
    /// </summary>
    [Theory]
    [InlineData(-7, 1)]
    [InlineData(0, 1)]
    [InlineData(int.MaxValue, 0)]
    public void AnyStoredNumberLeadsIntoALevel(int stored, int expected)
    {
        using var stage = Open(stored);
        Assert.InRange(stage.Find<LevelRun>().Number, 1, 5);
        if (expected > 0) Assert.Equal(expected, stage.Find<LevelRun>().Number);
    }

    [Fact]
    public void NothingEndsOnTheWayHome()
    {
        using var stage = Open(1);
        LoadingOnHomeBtn.Install(stage.Session);
        // From here on the player is leaving, and the run refuses both a win and a loss.
        LoadingOnHomeBtn.instance!.EnableLoading();
        Assert.False(stage.Find<LevelRun>().Won());
        // a game that loads its next level in that very moment stands still, too
        stage.Session.Reload();
        stage.Steps(2);
        Assert.False(stage.Find<LevelRun>().Lost());
        // The new scene stands still as well, and the stored level is the one from before.
        Assert.Equal((0f, 1), (stage.Session.Time.Scale, Kept(stage).Level));
    }
}
