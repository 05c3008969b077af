/*
 * Plays the bottle game through its whole scene with taps and drags. Open starts a stage at a
 * stored level; Tap, Pour and Solve act on it, while Play, Level and Board look the state up anew,
 * because a retry or another level brings other bottles. The board changes as soon as a pour is
 * accepted and the picture follows later, so tests compare Board at once but wait before they
 * check positions and amounts.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Bottles;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Sorting.Bottles;

public sealed class BottlePlayTests
{
    const string Game = nameof(GameName.WaterSort), Key = "LevelIsUnlocked";

    /// <summary>
    /// Level 0 isn't stored, so the game finds what a new player has.
    /// </summary>
    static Stage Open(int level = 0, int seed = 1)
    {
        var stage = Stage.Open(Game, BottleScene.Name, store =>
        {
            store.Common.Set("HasRateShown", 1);
            if (level > 0) store.Section(Game).Set(Key, level);
        }, seed);
        stage.Steps(1);
        return stage;
    }

    static GameControllerColorSorting Play(Stage stage) => stage.Find<GameControllerColorSorting>();
    static int Level(Stage stage) => stage.Find<LevelsController>().Index;
    static void Tap(Stage stage, int bottle) => stage.Press($"bottle {bottle}");
    /// <summary>
    /// Writes the bottles' colours as text with a space between bottles: one with 0 and 1, an empty
    /// one and one with 1 give "01  1". Equal texts mean that nothing was poured.
    /// </summary>
    static string Board(Stage stage) => string.Join(' ', Play(stage).bottles.Select(b => string.Join("", b.Board.Pieces(b.Number).ToArray().Select(p => b.Board.Colour(p)))));

    static void Pour(Stage stage, int from, int to)
    {
        // Only the bottle to pour from must be free; the target may still be busy.
        Assert.True(stage.RunUntil(() => !Play(stage).bottles[from].IsLocked, 4));
        Tap(stage, from);
        Tap(stage, to);
    }

    /// <summary>Taps the level's own solution; the last pour is still in the air afterwards.</summary>
    static void Solve(Stage stage) { foreach (var step in BottleLevels.All[Level(stage)].Steps) Pour(stage, step.From, step.To); }

    static (float, float) Middle(Stage stage, int bottle) { var m = Play(stage).bottles[bottle].Touch.Middle(); return (m.X, m.Y); }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the press that begins the drag doesn't put it back
    public void ADragFromBottleToBottlePoursToo(bool isLifted)
    {
        using var stage = Open();
        var step = BottleLevels.All[0].Steps[0];
        string before = Board(stage);
        if (isLifted) { Tap(stage, step.From); stage.Run(.3f); }
        stage.Drag(Middle(stage, step.From), Middle(stage, step.To), .3f);
        Assert.NotEqual(before, Board(stage));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABottleHangsOnTheFingerAndGoesHomeWhenItIsLetGoBesideTheOthersOrAPanelOpens(bool pauses)
    {
        using var stage = Open();
        var bottle = Play(stage).bottles[0];
        string before = Board(stage);
        // The finger stays down between the bottles, so the bottle has to hang there, far from its
        // place.
        stage.Drag(Middle(stage, 0), (540, 1200), .4f, release: false);
        stage.Run(.3f);
        Assert.True(Vector2.Distance(bottle.Object.Position, bottle.originalPosition) > 100);
        if (pauses) { stage.Session.Input.KeyDown(Engine.Key.Escape); stage.Run(.5f); }
        // In the paused case the release happens under the panel, and the bottle must still be
        // home with nothing chosen after "go on".
        stage.Release(540, 1200);
        if (pauses) stage.PressWhenReady("go on");
        stage.Run(.5f);
        Assert.Equal((before, bottle.originalPosition, (BottleController?)null), (Board(stage), bottle.Object.Position, Play(stage).FirstBottle));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void ANewPlayerStartsAtTheFirstLevelAndEachWinLeadsOn(int level)
    {
        using var stage = Open(level);
        Assert.Equal(level, Level(stage));
        Solve(stage);
        // The win is stored with the last accepted pour, while that pour is still in the air.
        Assert.Equal(level + 1, stage.Session.Progress.GetInt(Key)); // before the panel shows
        stage.Press("retry"); // too late: the win stays
        stage.RunUntil(() => stage.Session.Mixer.Played.Any(p => p.Name == Sounds.Confetti.Name), 5);
        // The confetti comes first and the panel some time after it.
        Assert.True(stage.Scene.Child("confetti") != null && stage.Scene.Find<WinPanel>() == null);
        Assert.True(stage.RunUntil(() => stage.Scene.Find<WinPanel>() != null, 5));
        Assert.Single(stage.Events, e => e.ToString().Contains("LevelCompleted"));
        stage.Run(2);
        stage.Press("replay");
        stage.Steps(2);
        Assert.Equal(level, Level(stage));
        Solve(stage);
        stage.Run(6);
        stage.Press("next");
        stage.Steps(2);
        // Winning the same level a second time doesn't raise the stored number again: level 0
        // leaves 1 after both wins.
        Assert.Equal((level + 1, level + 1), (Level(stage), stage.Session.Progress.GetInt(Key)));
    }

    [Fact]
    public void AfterTheLastLevelItBeginsAgainWithAllLevelsOpen()
    {
        int last = BottleLevels.All.Count - 1;
        using var stage = Open(last);
        Assert.Null(stage.Scene.Child("Skip"));
        Solve(stage);
        stage.Run(6);
        stage.Press("next");
        stage.Steps(2);
        // The stored level goes back to 0, so what has been won must be kept apart from it for the
        // grid to stay open.
        Assert.Equal((0, 0), (Level(stage), stage.Session.Progress.GetInt(Key)));
        Assert.Equal(last + 1, LevelRun.Done(stage.Session, LevelsController.Rules));
    }

    [Fact]
    public void ASelectionIsLiftedAndPutDownAgain()
    {
        using var stage = Open();
        var bottles = Play(stage).bottles;
        // Y grows downwards, so a lifted bottle gives a positive number.
        float Up(int i) => bottles[i].originalPosition.Y - bottles[i].Object.Y;
        string before = Board(stage);

        Tap(stage, 2); // an empty one is no source
        Assert.Null(Play(stage).FirstBottle);
        // Three ways to put it down: the same bottle again, a bottle that can't take the pour, and
        // a place beside the bottles.
        foreach (Action putDown in new Action[] { () => Tap(stage, 0), () => Tap(stage, 1), () => stage.Press(540, 1000) })
        {
            Tap(stage, 0);
            stage.Run(.3f);
            Assert.Equal((BottleController.bottleUp, bottles[0]), (Up(0), Play(stage).FirstBottle));
            putDown();
            stage.Run(.6f);
            Assert.Equal((0f, (BottleController?)null), (Up(0), Play(stage).FirstBottle));
        }
        Assert.Equal(before, Board(stage));
    }

    [Fact]
    public void TheNextPourIsKeptAndAFinishedBottleIsOutOfPlay()
    {
        using var stage = Open();
        var bottles = Play(stage).bottles;
        Pour(stage, 0, 2);
        string after = Board(stage);
        stage.Run(.5f);
        // the pouring bottle itself is chosen at its place on the shelf
        Tap(stage, 0);
        stage.Run(.2f);
        // Bottle 0 is still pouring, so this second pour is only remembered: the board stays as it
        // was and bottle 0 stays chosen until the first pour is over.
        Tap(stage, 3);
        Assert.Equal((after, bottles[0]), (Board(stage), Play(stage).FirstBottle));
        Assert.True(stage.RunUntil(() => Board(stage) != after, 3));
        Assert.True(stage.RunUntil(() => bottles.All(b => !b.IsLocked), 3));
        stage.Press("retry");
        stage.Run(1);
        // The retry made new bottles, so the old list must not be used any more.
        bottles = Play(stage).bottles;
        Pour(stage, 0, 2);
        Assert.Contains(stage.Session.Mixer.Played, h => h.Name == "BottlePour");

        // The first step was poured by hand just above. The last is left out so that the level
        // isn't won and the one full bottle can still be tapped.
        foreach (var step in BottleLevels.All[0].Steps.Skip(1).SkipLast(1)) Pour(stage, step.From, step.To);
        stage.Run(3);
        var full = Assert.Single(bottles, b => b.IsComplete);
        Assert.Equal(0, full.View.Cork);
        Tap(stage, full.Number);
        Assert.Null(Play(stage).FirstBottle);
    }

    [Theory]
    [InlineData(.2f)]
    [InlineData(.5f)]
    public void WhoeverIsSeveralMovesAheadOfThePoursLosesNoTap(float gap)
    {
        using var stage = Open(29);
        // Unlike Pour, this doesn't wait for a bottle to be free, so taps pile up while earlier
        // pours are running. A single lost tap would spoil the solution and the level would not be
        // won.
        foreach (var step in BottleLevels.All[29].Steps)
            foreach (int bottle in new[] { step.From, step.To }) { Tap(stage, bottle); stage.Run(gap); }
        Assert.True(stage.RunUntil(() => Play(stage).IsWon, 15));
    }

    /// <summary>Three, four and five bottles on a shelf.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(20)]
    [InlineData(79)]
    public void NoBottleSwingsOutOfTheStage(int level)
    {
        using var stage = Open(level);
        var bottles = Play(stage).bottles;
        foreach (var step in BottleLevels.All[level].Steps)
        {
            Tap(stage, step.From);
            Tap(stage, step.To);
            // The range is checked at each look while waiting, so it covers the whole swing and
            // not just its end. The wait is over when the bottle stands exactly at its place.
            Assert.True(stage.RunUntil(() =>
            {
                Assert.InRange(bottles[step.From].Object.X, -10, Camera.StageWidth + 10);
                return bottles[step.From].Object.Position == bottles[step.From].originalPosition;
            }, 4));
            stage.Steps(2);
        }
    }

    [Fact]
    public void WhileItPoursNothingIsLostAndTheBottleGoesHome()
    {
        using var stage = Open(1);
        var bottles = Play(stage).bottles;
        // Amounts are counted in layers. The lower bound on what is missing shows that the liquid
        // really travels; at the end the sum must be exactly the old one.
        float total = bottles.Sum(b => b.View.Amount), most = 0;
        var step = BottleLevels.All[1].Steps[0];
        Pour(stage, step.From, step.To);
        bool home = stage.RunUntil(() =>
        {
            // what is in the air is less than a layer
            most = MathF.Max(most, total - bottles.Sum(b => b.View.Amount));
            return !bottles[step.From].IsLocked;
        }, 3);
        Assert.True(home);
        Assert.InRange(most, .05f, 1);
        Assert.Equal(total, bottles.Sum(b => b.View.Amount));
        Assert.Equal((bottles[step.From].originalPosition, 0f), (bottles[step.From].Object.Position, bottles[step.From].Object.Turn));
    }

    /// <summary>A strict stage throws when one kept picture would stand for both.</summary>
    [Fact]
    public void AFullBottleNeverLooksLikeThreeMarkedLayersOfItsColour()
    {
        using var stage = Open();
        using var seen = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(108, 192));
        stage.Run(3); // until the liquid rests
        // Both bottles get the same four colours and differ only in amount and marks. There is no
        // assertion, as the drawing itself throws if the two are confused.
        foreach (var (bottle, layers, marks) in new[] { (0, 3, true), (1, 4, false) })
        {
            var view = Play(stage).bottles[bottle].View;
            (view.Colours, view.Amount, view.Marks) = ([0, 0, 0, 0], layers, marks);
        }
        stage.Session.Draw(seen.Canvas);
    }

    [Fact]
    public void SkipIsPaidWithAPauseAndWorksBeyondTheFirstLevels()
    {
        using var stage = Open(40);
        stage.Press("skip");
        stage.Run(.5f);
        // Closing the panel after half a second forfeits the skip, so level and store stay at 40.
        // The second time it is left alone for 4 seconds and both move to 41.
        stage.Press("close");
        stage.Run(1);
        Assert.Equal((40, 40), (Level(stage), stage.Session.Progress.GetInt(Key)));
        stage.Press("skip");
        stage.Run(4);
        Assert.Equal((41, 41), (Level(stage), stage.Session.Progress.GetInt(Key)));
    }

    [Fact]
    public void TheHandShowsTwoTaps()
    {
        using var stage = Open();
        bool[] Shown() => [.. Play(stage).tutorial.Select(t => t.ActiveSelf)];
        Tap(stage, 3); // empty: nothing to pour
        Assert.Equal([true, false], Shown());
        Tap(stage, 0);
        Assert.Equal([false, true], Shown());
        Tap(stage, 2);
        Assert.Equal([false, false], Shown());
        stage.Run(3);
        // After the first pour the hands don't come back, even when another bottle is chosen.
        Tap(stage, 1);
        Assert.Equal([false, false], Shown());
    }

    [Fact]
    public void WhateverIsTappedAndDraggedEveryBottleFindsItsPlaceAgain()
    {
        for (int seed = 1; seed <= 6; seed++)
        {
            // The seed picks the level, from 12 to 72, and feeds the random taps, so a failing
            // round can be repeated.
            using var stage = Open(seed * 12, seed);
            var random = new Random(seed);
            (float, float) Place() => (random.Next(40, 1040), random.Next(200, 1600));
            for (int i = 0; i < 300; i++)
            {
                // About one move in three is a drag and the others are taps, with pauses of up to
                // .4 seconds, so many fall into pours that are still running.
                if (random.Next(3) == 0) stage.Drag(Place(), Place(), random.NextSingle() * .4f);
                else { var (x, y) = Place(); stage.Press(x, y); }
                stage.Run(random.NextSingle() * .4f);
            }
            // A bottle may still be chosen and lifted; a press below the area used above puts it
            // down, or it would fail the check of its place.
            stage.Press(540, 1690);
            stage.Run(8);
            // Place, turn and shown amount must match exactly, so a pour that stopped halfway
            // shows up in one of the three.
            Assert.All(Play(stage).bottles, b => Assert.Equal((b.originalPosition, 0f, (float)b.numberOfColorsInBottle), (b.Object.Position, b.Object.Turn, b.View.Amount)));
            Assert.Empty(stage.Log.Errors);
        }
    }
}
