/*
 * Plays whole levels through taps, pulls and buttons, and checks the piles, the lifted screws, the
 * selection, the obstacles, the reported events and the stored progress. ScrewTable opens either a
 * shipped level or one written as a pile string, with the top screw last in each word. The rules
 * are kept by t.Board.Board, while the screws on the stage follow with flights that take time.
 * Many tests therefore press during a flight and run the stage before they look at the result.
 * AssertSeated then checks that the picture agrees with the piles.
 */
using Tessarine.Services;
using Tessarine.Games.Sorting.Screws;
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Tests.Games.Sorting.Screws;

public class ScrewPlayTests
{
    /// <summary>Also while a key is on its way.</summary>
    [Theory]
    [InlineData(9, .25f)]
    [InlineData(16, .5f)]
    public void WhoeverIsSeveralMovesAheadOfTheNutsLosesNoTap(int level, float gap)
    {
        using var t = ScrewTable.Shipped(level);
        // Presses follow at a fixed gap whether or not the last nut has landed. If one of them
        // were lost, the rest of the solution would no longer fit and the level wouldn't end.
        foreach (var step in ScrewLevels.Solution(level))
            foreach (int pile in new[] { step.From, step.To }) { t[pile].OnPress(); t.Stage.Run(gap); }
        Assert.True(t.Stage.RunUntil(() => t.Play.isLevelEnd, 15));
    }

    [Fact]
    public void WhoIsStuckIsShownTheBoosterThatLeadsOn()
    {
        // two full posts of two colours each, and none that is empty
        using var t = ScrewTable.Of("0101 1010");
        // Asked for directly, as there is no legal move that could lead up to it.
        t.Play.gameScene.RemindWhenStuck();
        Assert.True(t.Stage.RunUntil(() => t.Stage.All<WayOn>().Any(w => w.IsShown), 2));
        t.Stage.Press(t.Play.gameScene.btnAddPile.Object);
        t.Stage.Run(1.5f);
        Assert.Equal((3, false), (t.Board.currentPileInGame.Count, t.Stage.All<WayOn>().Any(w => w.IsShown)));
    }

    [Fact]
    public void WhoseBombLeavesTooFewMovesIsShownItsRemover()
    {
        // The win takes three moves: the 1 to the empty post, the 0 onto the 0s, and the 1s
        // together. The bomb allows one, so its remover is the way out, and no hint is left once
        // it is gone.
        using var t = ScrewTable.Of("0001 1110 -", extrals: ScrewTable.Bomb(0, 3, 1));
        var scene = t.Play.gameScene;
        scene.RemindWhenStuck();
        Assert.Same(scene.btnRemoveBoom, scene.wayOut);
        t.Stage.Press(scene.btnRemoveBoom.Object);
        t.Stage.Run(1.5f);
        Assert.Null(scene.wayOut);
        Assert.DoesNotContain(t.Stage.All<WayOn>(), w => w.IsShown);
    }

    [Fact]
    public void TheFirstLevelIsWonAndLeadsToTheSecond()
    {
        using var t = ScrewTable.Shipped(1);
        t.Tap(0);
        // On other levels a second press on the same post puts the screw down.
        t.Tap(0);
        Assert.Equal([0], t.Lifted); // the first lesson keeps its screw up
        t[1].OnPress();
        // Progress is stored with the winning press, before the panel appears.
        Assert.Equal(2, UseProfile.CurrentLevel);
        Assert.True(t.Stage.RunUntil(() => t.Stage.All<WinPanel>().Any(), 3));
        t.Stage.Run(2);
        // Counted after the panel has stood for a while, so a second report would be noticed.
        Assert.Equal(1, t.Stage.Session.Events.Count("LevelCompleted"));
        t.Stage.Press("next");
        // nobody waits long for the next level
        Assert.True(t.Stage.RunUntil(() => t.Stage.Find<PlayerContain>() is { allScewInitDone: true, Level: 2 }, 1.4f));
        Assert.Equal(2, UseProfile.CurrentLevel);
        Assert.Equal(["LevelStarted Level1", "LevelCompleted Level1", "LevelStarted Level2"], Told(t.Stage));
        Assert.Equal((2, 1), (EventsManager.LevelNumber, t.Stage.Store.Common.GetInt("LevelDoDieScrewColorPuzzleGame")));
    }

    [Theory]
    [InlineData(8)]
    [InlineData(35)]
    [InlineData(70)]
    public void TheNextLevelTakesPressesSoonAfterTheLastOneIsWon(int level)
    {
        using var t = ScrewTable.Shipped(level);
        double Now() => t.Stage.Session.Time.Now;
        double won = 0;
        // Solve calls back when the last move is made, which starts the clock.
        t.Solve(() => won = Now());
        t.Stage.PressWhenReady("next", 5);
        double pressed = Now();
        Assert.True(t.Stage.RunUntil(() => t.Stage.Find<PlayerContain>() is { allScewInitDone: true } b && b.Level == level + 1, 3));
        // 2.2 s of it are the finale, .3 s stand the empty posts
        Assert.True(Now() - won < 4.2, $"{pressed - won:0.00} s to the way on, {Now() - pressed:0.00} s to the first press");
    }

    [Theory]
    [InlineData(1, "home gear")]
    [InlineData(2, "home gear retry")]
    [InlineData(3, "home gear retry btnReturn btnAddPile")]
    [InlineData(12, "home gear retry btnReturn btnAddPile btnRemoveBoom")]
    public void EachLevelHasItsButtons(int level, string buttons)
    {
        using var t = ScrewTable.Shipped(level);
        t.Stage.Run(.5f);
        // Sorted by a fixed rank, so the order in the scene doesn't matter. An unknown button
        // ranks last and still appears in the string, which makes the comparison fail.
        Assert.Equal(buttons, string.Join(' ', t.Stage.All<Button>().Where(b => b.On).Select(b => b.Object.Name)
            .OrderBy(n => n switch { "home" => 0, "gear" => 1, "retry" => 2, "btnReturn" => 3, "btnAddPile" => 4, _ => 5 })));
        Assert.Equal($"LEVEL \n{level}", t.Play.gameScene.tvLevel.Text);
    }

    /// <summary>
    /// In "1000 20 -" the run on post 0 is three 0s, but post 1 has room for two, so the result is
    /// "10 2000 -" with nothing left up. Where the second post can't take the run, the first screw
    /// goes down and the second post's own screw comes up, as in "10 12 -", where post 1 ends
    /// selected.
    /// </summary>
    [Theory]
    // presses, then: what stands, which screws are up, which pile is selected
    [InlineData("000 1110 -", "0", "000 1110 -", "0", 0)]
    [InlineData("000 1110 -", "0 0", "000 1110 -", "", null)]
    [InlineData("111 0000 1 -", "1 0", "111 0000 1 -", "0", 0)]       // a complete pile takes no press
    [InlineData("10 2101 -", "0 1", "10 2101 -", "1", 1)]            // full
    [InlineData("10 12 -", "0 1", "10 12 -", "1", 1)]                // another colour
    [InlineData("1000 20 -", "0 1", "10 2000 -", "", null)]          // only as many as find room
    [InlineData("1000 2 -", "0 2", "1 2 000", "", null)]
    [InlineData("10 2 -", "2 0", "10 2 -", "0", 0)]                  // an empty pile lifts nothing
    public void TwoPressesMoveTheRunOrPassTheChoiceOn(string piles, string presses, string after, string lifted, int? selected)
    {
        using var t = ScrewTable.Of(piles);
        foreach (string p in presses.Split(' ')) t.Tap(int.Parse(p));
        // Long enough for flights to end, so that the seats can be checked.
        t.Stage.Run(2);
        Assert.Equal((after, lifted, selected), (t.Piles, string.Join(' ', t.Lifted), t.Selected));
        t.AssertSeated();
    }

    [Theory]
    [InlineData(2, .1f, false, "1 12 0")]
    [InlineData(2, .8f, false, "1 12 0")]
    [InlineData(2, .4f, true, "1 12 0")]   // the press that begins the pull doesn't put it back
    [InlineData(1, .2f, false, "10 12 -")] // doesn't fit: back it goes
    [InlineData(1, .4f, true, "10 12 -")]
    public void AScrewCanBePulledToAnotherPost(int to, float seconds, bool isUp, string after)
    {
        using var t = ScrewTable.Of("10 12 -");
        // The half second lets the lift finish, so the pull starts from a screw that is already
        // up.
        if (isUp) { t.Stage.Press(t[0].Object); t.Stage.Run(.5f); }
        // Drag works in stage coordinates, while the posts give places in the world.
        var (a, b) = (t.Stage.Scene.Camera.ToStage(t[0].lsPost[^1]), t.Stage.Scene.Camera.ToStage(t[to].lsPost[^1]));
        t.Stage.Drag((a.X, a.Y), (b.X, b.Y), seconds);
        t.Stage.Run(2);
        Assert.Equal((after, 0), (t.Piles, t.Lifted.Length));
    }

    /// <summary>On its own post, also before it is pulled, and on one that would take the screw.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, .6f)]
    [InlineData(3, .6f)]
    public void ASecondFingerLeavesAPulledScrewAlone(int pressed, float after)
    {
        using var t = ScrewTable.Of("10 12 - -");
        var input = t.Stage.Session.Input;
        System.Numerics.Vector2 Place(int pile) => t.Stage.Scene.Camera.ToStage(t[pile].lsPost[^1]);
        // Finger 0 takes the screw of post 0 and aims at post 2; finger 1 comes down on the post
        // under test.
        var (a, b, other) = (Place(0), Place(2), Place(pressed));
        input.Press(0, a);
        t.Stage.Run(.1f);
        if (after > 0) input.Move(0, new(b.X, b.Y - 300));
        t.Stage.Run(after);
        input.Press(1, other);
        t.Stage.Run(.1f);
        // With no earlier move, as in the first row, this is where the pull begins, after the
        // second finger is already down.
        input.Move(0, new(b.X, b.Y - 300));
        input.Move(1, other + new System.Numerics.Vector2(0, -90));
        t.Stage.Run(.5f);
        // The screw must be under finger 0, to within 5 units, although finger 1 has moved as
        // well.
        Assert.Equal(b.X, t.Stage.Scene.Camera.ToStage(t[0].scewOnArray[0].Object.Position).X, 5f);
        t.Stage.Release(b.X, b.Y);
        input.Release(1, other);
        t.Stage.Run(2);
        Assert.Equal(("1 12 0 -", 0), (t.Piles, t.Lifted.Length));
    }

    [Fact]
    public void AQuickSecondMoveLeavesTheFirstOneAlone()
    {
        using var t = ScrewTable.Of("10 20 3 - -");
        // The second move starts .3 s after the first one's target was pressed, while that screw
        // may still be flying. The moves share no post, so both must be played in full.
        foreach (int pile in new[] { 0, 3, 1, 4 }) { t[pile].OnPress(); t.Stage.Run(.3f); }
        Assert.True(t.Stage.RunUntil(() => !t.Board.IsAnyMoving, 3));
        Assert.Equal("1 2 3 0 0", t.Piles);
        t.AssertSeated();
    }

    [Fact]
    public void APanelThatOpensInMidPullCostsNothing()
    {
        using var t = ScrewTable.Of("10 12 -");
        var (a, b) = (t.Stage.Scene.Camera.ToStage(t[0].lsPost[^1]), t.Stage.Scene.Camera.ToStage(t[2].lsPost[^1]));
        // Kept held, so that Escape opens the panel in mid pull and the release falls on the panel
        // instead of a post.
        t.Stage.Drag((a.X, a.Y), (b.X, b.Y), .6f, release: false);
        t.Stage.Session.Input.KeyDown(Key.Escape);
        t.Stage.Run(.5f);
        t.Stage.Release(b.X, b.Y);
        t.Stage.PressWhenReady("go on");
        t.Stage.Run(2);
        Assert.Equal(("10 12 -", 0), (t.Piles, t.Lifted.Length));
        t.AssertSeated();
    }

    [Fact]
    public void AMoveTappedWhileTheLastOneFliesIsPlayedWhenItHasLanded()
    {
        using var t = ScrewTable.Of("10 2 - -");
        foreach (int pile in new[] { 0, 2 }) { t.Stage.Press(t[pile].Object); t.Stage.Run(.35f); }
        // the nut that is still in the air goes on
        foreach (int pile in new[] { 2, 3 }) { t.Stage.Press(t[pile].Object); t.Stage.Run(.05f); }
        t.Stage.Run(3);
        Assert.Equal("1 2 - 0", t.Piles);
        t.AssertSeated();
    }

    [Fact]
    public void AMoveCanBeTakenBackBeforeItHasLanded()
    {
        using var t = ScrewTable.Of("10 2 - -");
        t.Tap(0);
        t.Tap(2);
        // Makes sure that undo is pressed during the flight; otherwise the test would prove
        // nothing.
        Assert.True(t.Board.IsAnyMoving);
        t.Stage.Press("btnReturn");
        t.Stage.Run(3);
        Assert.Equal("10 2 - -", t.Piles);
        t.AssertSeated();
    }

    [Fact]
    public void APressWithinThreeTenthsOfASecondCountsAfterThem()
    {
        using var t = ScrewTable.Of("10 12 -");
        t[0].OnPress();
        t.Stage.Run(.2f);
        // This press comes .2 s after the first and is held back, so the screw is still up. At .31
        // s it has taken effect and the screw is down.
        t[0].OnPress();
        Assert.Equal([0], t.Lifted);
        t.Stage.Run(.11f);
        Assert.Empty(t.Lifted);
    }

    [Fact]
    public void ALockedTargetKeepsTheLiftedScrewUpAndTheNextPressPutsAllRight()
    {
        using var t = ScrewTable.Of("10 12 3 -", extrals: ScrewTable.Lock(1, 0, 3));
        t.Tap(1);
        Assert.Empty(t.Lifted);
        t.Tap(0);
        t.Tap(1);
        // The choice passes to the locked post although its own screw can't rise, and the 0 stays
        // up in waiting. Selected and lifted differ here until the next press brings them
        // together.
        Assert.Equal((1, "0"), (t.Selected, string.Join(' ', t.Lifted)));
        t.Tap(2);
        t.Stage.Run(1);
        Assert.Equal((2, "2"), (t.Selected, string.Join(' ', t.Lifted)));
        t.AssertSeated();
    }

    /// <summary>
    /// Post 1 is still the selected one when its lock opens. Pressing post 3 sends its 2 there,
    /// while pressing post 1 itself lifts the 2. In both cases the waiting 0 of post 0 sits down.
    /// </summary>
    [Theory]
    [InlineData(3, "10 1 3 2", "")]
    [InlineData(1, "10 12 3 -", "1")]
    public void OnceTheBoosterHasOpenedTheLockInTheWayItsScrewGoesOnAndTheWaitingOneSitsDown(int press, string after, string lifted)
    {
        using var t = ScrewTable.Of("10 12 3 -", extrals: ScrewTable.Lock(1, 0, 3));
        t.Stage.Run(1);
        t.Tap(0);
        t.Tap(1);
        t.Stage.Press("btnRemoveCage");
        t.Stage.Run(1);
        t.Tap(press);
        t.Stage.Run(2);
        Assert.Equal((after, lifted), (t.Piles, string.Join(' ', t.Lifted)));
        t.AssertSeated();
    }

    [Fact]
    public void TheKeyOpensItsLockOnceItsColourIsComplete()
    {
        using var t = ScrewTable.Of("12 000 0 -", extrals: ScrewTable.Lock(0, 0, 0));
        // The fourth 0 completes the colour and sends the key off, and the screw is barred from
        // moving until the lock is gone.
        t.Move(2, 1);
        Assert.True(t.Board.Scews[1].isLockMove);
        t.Tap(0); // kept until the lock has fallen off
        Assert.Empty(t.Lifted);
        t.Stage.Run(2.4f);
        Assert.Equal([0], t.Lifted);
    }

    [Fact]
    public void ObstaclesCanBeCountedSetOffAndForgottenWithoutAMove()
    {
        // Makes new data for each table, so nothing done to the first level can reach the second.
        ExtralPlayData[] Level() => [ScrewTable.Bomb(0, 1, 2), ScrewTable.Lock(1, 0, 2)];
        using (var t = ScrewTable.Of("12 12 - -", extrals: Level()))
        {
            var bomb = t.Stage.Find<BoomExtral>();
            // Counts the bomb from 2 to 1 by hand, on the board and on the picture alike, without
            // a move.
            bomb.ActiveCoolDown();
            Assert.Equal((1, 1, false), (bomb.timeCoolDown, t.Board.Board.MovesLeft(0), t.Play.isLevelEnd));
            bomb.EndExtral(false);
            Assert.True(t.Play.isLevelEnd);
            t.Stage.Run(2.5f);
            Assert.True(t.Stage.CanPress("retry"));
        }
        using (var t = ScrewTable.Of("12 12 - -", extrals: Level()))
        {
            t.Play.extralPlayController.DestroyAllExtral();
            // Three moves are more than the bomb's two, and one of them starts from the locked
            // post, so both obstacles must be gone: "12 12 - -" becomes "- 1 22 1".
            t.Move(0, 2);
            t.Move(1, 2);
            t.Move(0, 3);
            Assert.Equal(("- 1 22 1", false), (t.Piles, t.Play.isLevelEnd));
            t.Play.gameScene.ShowLevelLoseFunc();
            // After the level has been given up, a tap lifts nothing.
            t.Tap(1);
            Assert.Empty(t.Lifted);
        }
    }

    [Fact]
    public void ABombCountsFinishedMovesAndLosesTheLevelOnce()
    {
        // Both bombs run out on the same move, which has to give one loss, one event and one
        // panel.
        using var t = ScrewTable.Of("12 12 - -", extrals: [ScrewTable.Bomb(0, 1, 3), ScrewTable.Bomb(1, 1, 3)]);
        var bomb = t.Stage.Find<BoomExtral>();
        t.Move(0, 2);
        Assert.Equal(2, bomb.timeCoolDown);
        t.Tap(2);
        t.Tap(0); // another colour: no move
        t.Stage.Run(1);
        Assert.Equal(2, bomb.timeCoolDown);
        // Puts down the 1 that the refused move had lifted.
        t.Tap(0);
        t.Move(2, 3);
        t.Play.gameScene.btnReturn.Clicked();
        t.Stage.Run(2);
        Assert.Equal(1, bomb.timeCoolDown); // taking back gives no count back
        // The third counted move takes both bombs from 1 to 0.
        t.Move(2, 3);
        Assert.Equal((StackOutcome.Lost, true), (t.Board.Board.Outcome, t.Play.isLevelEnd));
        t.Stage.Run(3);
        Assert.Equal(["LevelStarted Level20", "LevelFailed Level20"], Told(t.Stage));
        Assert.Equal(1, t.Stage.Store.Common.GetInt("LevelDoDieScrewColorPuzzleGame"));
        Assert.Single(t.Stage.All<Panel>());
        Assert.Equal(20, UseProfile.CurrentLevel);
    }

    [Fact]
    public void TheFinaleWaitsForScrewsThatAreStillInTheAir()
    {
        // both moves win only together; the second one begins while the first still flies
        using var t = ScrewTable.Of("000 0 11 11 -");
        t.Tap(1);
        t.Tap(0);
        t.Tap(3);
        t.Tap(2);
        Assert.True(t.Stage.RunUntil(() => t.Board.checkWin, 5));
        bool early = false;
        // The condition also keeps a record: early becomes true if the panel is ever there while a
        // screw still moves. It is updated before the return, so the step in which the panel
        // appears is covered too.
        t.Stage.RunUntil(() => { early |= t.Board.IsAnyMoving && t.Stage.Scene.Find<WinPanel>() != null; return t.Stage.Scene.Find<WinPanel>() != null; }, 6);
        Assert.False(early);
        Assert.Equal("0000 - 1111 - -", t.Piles);
    }

    /// <summary>
    /// The bomb allows one move, so the first one loses. Level 100 is the last, and its panel has
    /// no second button.
    /// </summary>
    [Theory]
    [InlineData(99, true)]
    [InlineData(100, false)]
    public void ALostLevelCanBeSkippedWhereAnotherFollows(int level, bool canSkip)
    {
        using var t = ScrewTable.Of("12 12 - -", level, extrals: ScrewTable.Bomb(0, 1, 1));
        t.Move(0, 2);
        t.Stage.Run(3);
        Assert.Single(t.Stage.All<Panel>());
        Assert.Equal(canSkip, t.Stage.CanPress("second"));
    }

    [Fact]
    public void CompletingItsColourDefusesABomb()
    {
        // The first move completes the 0s and with them the bomb's own screw. Two more moves
        // follow, enough to use up its count, yet it stays at 2 and its remover has nothing to do.
        using var t = ScrewTable.Of("000 0 12 -", extrals: ScrewTable.Bomb(0, 2, 2));
        t.Move(1, 0);
        t.Move(2, 3);
        t.Move(3, 2);
        Assert.Equal((2, true, false), (t.Stage.Find<BoomExtral>().timeCoolDown, t.Stage.Find<BoomExtral>().wasComplete, t.Play.isLevelEnd));
        Assert.False(t.Play.gameScene.btnRemoveBoom.Ready);
    }

    [Fact]
    public void AWonLevelCountsHoweverThePlayerLeavesIt()
    {
        using var t = ScrewTable.Of("000 0 -", level: 7);
        t.Tap(1);
        // Home is pressed right after the winning press, before any finale, and the win must
        // already be stored.
        t[0].OnPress();
        t.Stage.Press("home");
        t.Stage.Run(.1f);
        Assert.Equal(8, UseProfile.CurrentLevel);
        // The level was counted with the win, so the way on must not count it again.
        t.Board.NextBtnFunction();
        Assert.Equal(8, UseProfile.CurrentLevel);
    }

    [Theory]
    [InlineData(-3, 1)]
    [InlineData(500, 100)]
    public void WhateverIsStoredALevelOpensAndTheLastOneStays(int stored, int played)
    {
        using var t = ScrewTable.Shipped(stored);
        Assert.Equal(played, t.Board.Level);
        // Called on a level that isn't won, it still moves on by one, but never past 100.
        t.Board.NextBtnFunction();
        Assert.Equal(Math.Min(100, played + 1), t.Stage.Store.Section("NutGame").GetInt("CURRENT_LEVEL"));
    }

    [Theory]
    [InlineData(18)]
    [InlineData(100)]
    public void AShippedSolutionWinsOnTheScreenToo(int level)
    {
        using var t = ScrewTable.Shipped(level);
        t.Solve();
        // The rules know of the win at once; the button then has up to 5 s to appear.
        Assert.Equal(StackOutcome.Won, t.Board.Board.Outcome);
        Assert.True(t.Stage.RunUntil(() => t.Stage.Scene.Child("next") != null, 5));
    }

    [Fact]
    public void RandomTapsDoNoHarm()
    {
        for (int seed = 1; seed <= 6; seed++)
        {
            // The seeds give levels 16 to 96 in steps of 16, and the same seed drives both the
            // stage and the taps, so a failure can be repeated. Three tokens let boosters be paid
            // for beyond their stock.
            using var t = ScrewTable.Shipped(seed * 16, s => s.Common.Set("TockensAvailable", 3), seed);
            var random = new Random(seed);
            // Stops early if a tap has led out of the scene.
            for (int i = 0; i < 500 && t.Stage.SceneName == ScrewScene.Name; i++)
            {
                // The upper bounds are exclusive. The pauses below stay under half a second, so
                // many taps meet a flight.
                t.Stage.Press(random.Next(40, 1040), random.Next(190, 1900));
                t.Stage.Run(random.NextSingle() * .5f);
            }
            t.Stage.Run(5);
            // The board may have been replaced or left behind by a tap; its seats can be checked
            // only while it lives.
            if (t.Board.Object.Alive)
            {
                Assert.DoesNotContain(t.Board.Scews, s => s.isMoving);
                t.AssertSeated();
            }
            Assert.Empty(t.Stage.Log.Errors);
        }
    }
}
