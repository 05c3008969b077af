/*
 * Plays the wood screw game as a player meets it, with stored progress, boosters, clock, panels
 * and reported events. Open fills the store before the scene starts, because level and booster
 * uses are read from there, and then lets .3 seconds pass. Tests act by the names of buttons or by
 * tapping holes, and check the board, the purse, the stored progress and the reports. Setting
 * timeSeconds to WoodLevels.Seconds ends the time at once, which is how several tests reach the
 * loss panel. Levels are stored from 0 but shown and reported from 1.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.WoodScrews;
using Tessarine.Services;
using static Tessarine.Tests.Games.Sorting.WoodScrews.WoodHands;

namespace Tessarine.Tests.Games.Sorting.WoodScrews;

/// <summary>The whole game: boosters, clock, win and loss.</summary>
public sealed class WoodPlayTests
{
    /// <summary>
    /// The key is spelled as the game stores it. A corrected spelling would set a value the game
    /// does not read.
    /// </summary>
    const string Game = nameof(GameName.WoodScrew), Key = "Levle";

    static Stage Open(int level = 0, int undo = 1, int driver = 1, int seed = 1)
    {
        var stage = Stage.Open(Game, WoodScene.Name, store =>
        {
            store.Section(Game).Set(Key, level);
            store.Common.Set("Undo", undo);
            store.Common.Set("ScrewDriver", driver);
            store.Common.Set("FirstInterstitial", 1); // no question about stars between two levels
        }, seed);
        stage.Run(.3f);
        return stage;
    }

    /// <summary>
    /// Counts reports by a piece of their text. A level number needs its closing quote in the
    /// search, or Level1 would also match Level10.
    /// </summary>
    static int Reported(Stage stage, string what) => stage.Events.Count(e => e.ToString().Contains(what));

    [Fact]
    public void EverySoundCanBeHeard()
    {
        // Collects the clips by reflection, so a new public sound field is covered without a
        // change here. Clips of five seconds or more are left out, and the count below guards
        // against a search that finds nothing and so passes.
        var clips = typeof(GameAudio).GetFields().Where(f => f.FieldType == typeof(Clip)).Select(f => (Clip)f.GetValue(null)!).Where(c => c.Seconds < 5).ToList();
        Assert.True(clips.Count > 8);
        Assert.All(clips, c => Assert.InRange(c.Samples.Max(MathF.Abs), .01f, .3f));
    }

    /// <summary>Who knows nothing and only follows the hand wins the first level; later ones show none.</summary>
    [Fact]
    public void TheHandLeadsThroughTheFirstLevel()
    {
        using var stage = Open();
        var level = stage.Find<WoodScrewLevelManager>();
        for (int tap = 0; tap < 4; tap++)
        {
            stage.Run(.8f);
            var finger = stage.Find<Common.PointingHand>().Object.Position;
            // Presses the hole nearest to the finger and uses no knowledge of the solution. Holes
            // are placed in the world and the hand on the stage, so each hole is converted before
            // the distance is measured.
            stage.PressWorld(level.holes.Select(h => h.Object.WorldPosition).MinBy(h => Vector2.Distance(stage.Scene.Camera.ToStage(h), finger)));
        }
        Assert.True(stage.RunUntil(() => !level.isPlaying, 5));
        using var second = Open(level: 1);
        Assert.Empty(second.Scene.All<FirstMoves>());
    }

    [Fact]
    public void UndoBringsScrewAndPlankBackAndCostsNothingWithoutAMove()
    {
        using var stage = Open();
        var (level, heart) = (Level(stage), Level(stage).woods[0]);
        int from = Array.FindIndex(level.holes, h => h.HasScrew), to = Array.FindIndex(level.holes, h => !h.HasScrew);
        var place = heart.Object.Position;
        // Nothing has been moved yet, so the press must leave the one free use in the purse.
        stage.Press("Undo");
        Assert.Equal(1, Purse.FreeUses("Undo"));
        Tap(stage, from);
        Tap(stage, to);
        stage.Run(1.2f);
        Assert.True(Vector2.Distance(place, heart.Object.Position) > .3f);
        // Offers a second, wrong place for a plank that the move has already recorded. If it
        // replaced the first, the undo would bring the plank back turned by 90 degrees.
        level.AddWoodToLastMove(heart, new(default, 90, null, null)); // its first place holds
        stage.Press("Undo");
        Assert.Equal(0, Purse.FreeUses("Undo"));
        Tap(stage, to); // nothing can be moved meanwhile
        stage.Run(.5f);
        Tap(stage, from); // but taps are kept
        Assert.Null(level.holdingScrew);
        stage.Run(2);
        // The tap made during the undo lifts the screw once it is back. A lifted screw still
        // counts as being in its hole, which is why HasScrew and the plank's count of 2 hold
        // below.
        Assert.Equal(level.holes[from], level.holdingScrew);
        Assert.InRange(Vector2.Distance(place, heart.Object.Position), 0, .02f);
        Assert.Equal((2, true, false), (heart.ScrewCount, level.holes[from].HasScrew, level.holes[to].HasScrew));
        Assert.False(level.CanUndo);
        // The plank must also stay where it was put when physics has it again for another second.
        stage.Run(1);
        Assert.InRange(Vector2.Distance(place, heart.Object.Position), 0, .02f);
    }

    [Fact]
    public void TheScrewdriverPutsDownWhatIsLiftedAndTakesTheNextScrewForGood()
    {
        using var stage = Open();
        var level = Level(stage);
        int[] screws = [.. level.holes.Where(h => h.HasScrew).Select(h => h.Number)];
        int empty = Array.FindIndex(level.holes, h => !h.HasScrew);
        Tap(stage, screws[0]);
        stage.Press("Screwdriver");
        // Arming the screwdriver spends its use at once and puts the lifted screw back. The cast
        // gives the null a type, so that the tuples can be compared.
        Assert.Equal((true, (Hole?)null, 0), (level.isScrewDriver, level.holdingScrew, Purse.FreeUses("ScrewDriver")));
        Assert.False(stage.CanPress("more Screwdriver")); // it is still in the hand
        // An empty hole does not use up the screwdriver; it stays armed until a screw is tapped.
        Tap(stage, empty);
        Assert.True(level.isScrewDriver);
        Tap(stage, screws[1]);
        Assert.False(level.isScrewDriver);
        // The screw is still in its hole .7 seconds after the tap and gone after 1.2, so the plank
        // keeps its hold while the screw is being turned out.
        stage.Run(.7f);
        Assert.True(level.holes[screws[1]].HasScrew);
        stage.Run(.5f);
        Assert.Equal((false, 1), (level.holes[screws[1]].HasScrew, level.woods[0].ScrewCount));
        Assert.True(stage.CanPress("more Screwdriver"));
        // A screw taken by the screwdriver is not a move that can be taken back.
        Assert.False(level.CanUndo);
    }

    /// <summary>Who works in another window while it opens finds it whole.</summary>
    [Fact]
    public void ALevelThatBeginsInAPauseLosesNoPlank()
    {
        using var stage = Open();
        stage.Find<NutBoltManager>().timeSeconds = WoodLevels.Seconds;
        stage.Run(3);
        // Losing focus before the press makes the new level begin while time is held. Planks must
        // not drop when time starts again, so each still needs at least one screw.
        stage.Session.HasFocus = false;
        stage.PressWhenReady("retry");
        stage.Run(.3f);
        Assert.True(stage.Session.Time.IsHeld);
        stage.Session.HasFocus = true;
        stage.Run(.5f);
        Assert.All(Level(stage).woods, w => Assert.True(w.ScrewCount > 0));
    }

    /// <summary>A locked hole asks at once, and time stands still before physics has run.</summary>
    [Fact]
    public void ALockTouchedInTheFirstStepLosesNoPlank()
    {
        // Opened without the helper, whose .3 seconds would let physics run before the lock is
        // tapped.
        using var stage = Stage.Open(Game, WoodScene.Name, s => s.Section(Game).Set(Key, 8));
        Tap(stage, Array.FindIndex(Level(stage).holes, h => h.isAdBlocked));
        Assert.True(stage.Session.Time.IsHeld);
        Assert.True(stage.RunUntil(() => !stage.Session.Time.IsHeld, 8));
        stage.Run(.5f);
        Assert.All(Level(stage).woods, w => Assert.True(w.ScrewCount > 0));
    }

    /// <summary>Ways to lose it: a new start, and the end of the time.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AScrewdriverThatWasNotUsedComesBack(bool timeIsUp)
    {
        using var stage = Open();
        stage.Press("Screwdriver");
        if (timeIsUp) stage.Find<NutBoltManager>().timeSeconds = WoodLevels.Seconds;
        stage.PressWhenReady("retry");
        stage.Run(.3f);
        // The use spent on arming is back in the purse, and the new board starts without a
        // screwdriver in the hand.
        Assert.Equal((1, false), (Purse.FreeUses("ScrewDriver"), Level(stage).isScrewDriver));
    }

    /// <summary>One finger carries a screw while another takes the screwdriver.</summary>
    [Fact]
    public void TheScrewdriverTakesACarriedScrewOutOfTheHand()
    {
        using var stage = Open();
        var level = Level(stage);
        var screw = Array.Find(level.holes, h => h.HasScrew)!;
        level.HandleInputs(screw.Object.WorldPosition);
        level.HandleDrag(default);
        stage.Press("Screwdriver");
        // The finger is still dragging after the screwdriver has taken the screw away. This late
        // drag must neither fail nor pick the screw up again.
        level.HandleDrag(default);
        Assert.Null(level.holdingScrew);
    }

    /// <summary>On wood or on a free hole, before the screw has been pulled anywhere or while it hangs on the finger.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void AThumbOnTheBoardLeavesTheCarriedScrewAlone(bool pulled, bool onHole)
    {
        using var stage = Open();
        var (level, input, camera) = (Level(stage), stage.Session.Input, stage.Scene.Camera);
        var screw = Array.Find(level.holes, h => h.HasScrew)!;
        Hole[] free = [.. level.holes.Where(h => h.IsFree)];
        var (from, to) = (camera.ToStage(screw.Object.WorldPosition), camera.ToStage(free[0].Object.WorldPosition));
        // The thumb rests either on a second free hole, which would be a valid target for the
        // screw, or 8 inside the lower left corner of the board.
        var thumb = onHole ? camera.ToStage(free[1].Object.WorldPosition) : new(WoodArt.BoardArea.Left + 8, WoodArt.BoardArea.Bottom - 8);
        input.Press(0, from);
        stage.Run(.1f);
        if (pulled) input.Move(0, (from + to) / 2);
        stage.Run(.1f);
        input.Press(1, thumb);
        stage.Run(.2f);
        input.Move(0, to);
        stage.Run(.2f);
        // The drawn screw must be within 1 of the first finger, so the thumb has neither stopped
        // the drag nor pulled the screw to itself.
        Assert.InRange(Vector2.Distance(to, camera.ToStage(screw.Object.Child("screw place")!.Child("screw")!.WorldPosition)), 0, 1);
        stage.Release(to.X, to.Y);
        stage.Run(.5f);
        Assert.Equal((false, true), (screw.HasScrew, free[0].HasScrew));
    }

    [Fact]
    public void ASpentBoosterIsOfferedForAPauseWhereItCanActAndActsAtOnce()
    {
        using var stage = Open(undo: 0, driver: 0);
        Assert.False(stage.CanPress("Undo"));
        stage.Press("more Undo"); // nothing to take back
        stage.Run(4);
        // Without a move to take back, the offer must not be carried out, so no use arrives.
        Assert.Equal(0, Purse.FreeUses("Undo"));
        stage.Press("more Screwdriver");
        stage.Run(4);
        // The use that was earned is spent on the spot: the screwdriver is in the hand and the
        // purse is at 0 again.
        Assert.Equal((0, true), (Purse.FreeUses("ScrewDriver"), Level(stage).isScrewDriver));
    }

    [Fact]
    public void WhenTheTimeIsUpTheLevelIsLostWhateverFallsLater()
    {
        using var stage = Open();
        var (level, manager) = (Level(stage), stage.Find<NutBoltManager>());
        Assert.Equal("03:00", manager.timerText.Text);
        int[] taps = WoodLevels.All[0].Solution;
        // The clock starts from 03:00, so 2.2 seconds are left. The pause after the first move
        // takes 1.6 of them, and at most .6 remain for the last move, too little for its planks to
        // fall in time.
        manager.timeSeconds = 177.8f;
        WoodReplay.Turn(stage, level, taps[0], taps[1]);
        stage.Run(1.6f);
        WoodReplay.Turn(stage, level, taps[2], taps[3]);
        stage.Run(8);
        Assert.Equal(("00:00", 1, 0), (manager.timerText.Text, Reported(stage, "LevelFailed"), Reported(stage, "LevelCompleted")));
        // All planks do come down in the end, but after the loss, so the stored level stays at 0.
        Assert.Equal((level.woods.Length, 0), (level.woodCollected, stage.Session.Progress.GetInt(Key)));
        Assert.Empty(stage.All<WinPanel>());
        stage.Press("retry");
        stage.Run(.3f);
        Assert.Equal((true, 0), (Level(stage).isPlaying, EventsManager.RetryCount_GameBasedEvent));
    }

    [Fact]
    public void WhoNeverGetsAllPlanksDownInTimeCanPassTheLevel()
    {
        using var stage = Open();
        stage.Find<NutBoltManager>().timeSeconds = WoodLevels.Seconds;
        stage.PressWhenReady("second");
        stage.Run(4);
        Assert.Equal("Level 2", stage.Find<NutBoltManager>().levelText.Text);
    }

    [Fact]
    public void AWinCountsOnceHoweverThePlayerLeaves()
    {
        using var stage = Open();
        Assert.True(WoodReplay.Play(stage, WoodLevels.All[0].Solution));
        // The win is stored as soon as the last plank is down, so a player who leaves during the
        // confetti keeps it.
        Assert.Equal(1, stage.Session.Progress.GetInt(Key)); // before the panel shows
        stage.RunUntil(() => stage.Session.Mixer.Played.Any(p => p.Name == Sounds.Confetti.Name), 1);
        Assert.True(stage.Scene.Child("confetti") != null && stage.Scene.Find<WinPanel>() == null);
        stage.Run(3);
        stage.Press("replay");
        stage.Run(.3f);
        var again = stage.Find<NutBoltManager>();
        Assert.Equal("Level 1", again.levelText.Text);
        again.timeSeconds = WoodLevels.Seconds;
        stage.Run(3);
        Assert.Contains("Level1\"", Assert.Single(stage.Events, e => e.Name == "LevelFailed").ToString());
        stage.Press("retry");
        stage.Run(.3f);
        Assert.True(WoodReplay.Play(stage, WoodLevels.All[0].Solution));
        stage.Run(3);
        stage.Press("next");
        stage.Run(.3f);
        // The level was won twice and reported twice, but the second win does not raise the stored
        // level again.
        Assert.Equal(("Level 2", 1, 2), (stage.Find<NutBoltManager>().levelText.Text, stage.Session.Progress.GetInt(Key), Reported(stage, "LevelCompleted")));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void BehindTheListOnlyALossOfTheFirstLevelIsReported(int further, int reports)
    {
        using var stage = Open(WoodLevels.All.Count + further);
        stage.Find<NutBoltManager>().timeSeconds = WoodLevels.Seconds;
        stage.Run(1);
        // With as many levels stored as the list holds, the player is on the first one behind it,
        // reported with the number Count + 1. Its loss is reported, its start is not, and one
        // level further there is no report at all.
        Assert.Equal((0, reports), (Reported(stage, "LevelStarted"), Reported(stage, $"Level{WoodLevels.All.Count + 1}\"")));
    }

    [Theory]
    [InlineData(100)]
    [InlineData(1000)]
    [InlineData(-3)]
    public void AnyStoredNumberLeadsIntoALevel(int stored)
    {
        using var stage = Open(stored);
        Assert.True(Level(stage).isPlaying);
        // A negative number leads to a level of the list, whose start is reported. Numbers behind
        // the list still give a playable board, but no report.
        Assert.Equal(stored < 0 ? 1 : 0, Reported(stage, "LevelStarted"));
    }
}
