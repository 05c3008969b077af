/*
 * Checks the bridge rescue, where the player draws one line and a child then walks to the door
 * unless something stops it. BridgeTrial.Play runs a level with a given stroke from start to end
 * and reports the outcome, which suits rules about ledges, weights, gates and slides. Tests about
 * timing, slips of the hand, the lesson and hints need a Stage, either with a small level from
 * Open or with the real scene. Most levels here vary Flat or Gap, so that one detail decides
 * between win and loss.
 */
using System.Numerics;
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue;
using Tessarine.Games.Rescue.Bridge;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Rescue.Bridge;

public class BridgeTests
{
    /// <summary>
    /// A single ledge from 10 to 1100 with its top at 1100; the child starts at 165 and the door is
    /// at 905.
    /// </summary>
    static readonly BridgeLevel Flat = new() { Ledges = [new(10, 1100, 1100)], ChildX = 165, DoorX = 905 };
    static readonly BridgeLevel Gap = Flat with { Ledges = [new(10, 380, 1100), new(640, 1100, 1100)] };
    /// <summary>
    /// Aside is a short stroke that bridges nothing, for levels where the walk itself matters.
    /// Across covers the gap from 380 to 640 with 90 and 100 to spare at the ends.
    /// </summary>
    static readonly Vector2[] Aside = [new(700, 1000), new(760, 1000)], Across = [new(290, 1050), new(740, 1050)];

    [Fact]
    public void InEveryLevelTheDangerArrivesAndTheStrokeWinsInTime()
    {
        // A level is bad if its own solution doesn't win within 8 seconds, or if a stroke of 34
        // beside the child doesn't lose, since then no danger would arrive. The query runs when
        // the assertion enumerates it, and levels are numbered from 1.
        var bad = BridgeLevels.All.Select((level, i) => (level, Number: i + 1)).AsParallel().WithDegreeOfParallelism(3).Where(l =>
        {
            var stub = new Vector2(l.level.ChildX + 100, l.level.ChildGround - 68);
            return BridgeTrial.Play(l.level, l.level.Solution.FirstWay) is not { Won: true, Seconds: < 8 } || BridgeTrial.Play(l.level, [stub, stub + new Vector2(34, 0)]) .Outcome != LevelStatus.Fail;
        });
        Assert.Empty(bad.Select(l => l.Number));
    }

    static Stage Open(BridgeLevel level, out DbGameManager game)
    {
        // An out parameter can't be captured by a lambda, so the manager goes through a local
        // variable. The scene then runs a little before a test touches it.
        DbGameManager made = null!;
        var stage = Stage.Of(scene => made = BridgeScene.Fill(scene, level, LevelRun.Begin(scene, BridgeScene.Rules)));
        stage.Run(.3f);
        game = made;
        return stage;
    }

    [Theory]
    [InlineData(0, 6.8f)] // a short way, three seconds at the gate, and three more
    [InlineData(.1f, 6)] // he only trembles, from the start on
    [InlineData(.8f, DbGameManager.timeToCheck)]
    public void WhoeverStandsStillHasThreeSecondsLeft(float moves, float seconds)
    {
        using var s = Open(Flat with { Gate = new(300, 1092, 300) }, out var game);
        s.Stroke(Aside, .2f);
        double from = s.Session.Time.Now;
        Assert.True(s.RunUntil(() =>
        {
            // Runs on every check of the condition and overrides the child's place. The fraction
            // of the current second sweeps it over a width of moves: .1 still counts as standing,
            // while .8 counts as walking, so that the round lasts until timeToCheck.
            if (moves > 0) game.character.Object.X = -3.6f + (float)(s.Session.Time.Now % 1) * moves;
            return game.Play.Ended;
        }, 12));
        Assert.Equal(LevelStatus.Fail, game.Play.Outcome);
        Assert.Equal(seconds, s.Session.Time.Now - from, .5);
    }

    [Theory]
    [InlineData(.1f)] // it was about to set off
    [InlineData(1)]
    public void WhoIsToldToWaitStaysAndIsInAHurry(float after)
    {
        using var s = Open(Flat, out var game);
        s.Stroke(Aside, .2f);
        s.Run(after);
        // After .1 seconds the walk hasn't begun and after 1 it has. Both a planned and a running
        // walk have to stop, and a second later the child must still be in place.
        game.character.Wait();
        float x = game.character.Object.X;
        s.Run(1);
        Assert.Equal((false, Act.Hurry), (game.character.isMoving, game.character.Puppet.Act));
        Assert.Equal(x, game.character.Object.X, .1f);
    }

    [Fact]
    public void AWeightInTheWayLoses()
    {
        var level = Flat with { Weights = [new(560, 900, 60)] };
        Assert.Equal(LevelStatus.Fail, BridgeTrial.Play(level, Aside).Outcome);
        // The same stroke wins without the weight, so the loss above comes from the weight alone;
        // the last line shows that a drawn line does carry the child.
        Assert.True(BridgeTrial.Play(Flat, Aside).Won);
        Assert.True(BridgeTrial.Play(Gap, Across).Won);
    }

    /// <summary>
    /// The ledges overlap between 540 and 560, so there is a step and no gap. The limit for
    /// climbing lies somewhere from 62 to 75.
    /// </summary>
    [Theory]
    [InlineData(62, true)]
    [InlineData(75, false)]
    public void TheChildStepsOverLowEdgesOnly(float high, bool arrives) =>
        Assert.Equal(arrives, BridgeTrial.Play(Flat with { Ledges = [new(10, 560, 1100), new(540, 1100, 1100 - high)] }, [new(700, 900), new(760, 900)]).Won);

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void OnlyTheLineThatTouchesTheButtonOpensTheGate(bool touches, bool wins)
    {
        var level = Gap with { Bell = new(510, 1190), Gate = new(758, 1092, 250, Fades: true) };
        // Dips to 1170 in the middle of the gap, close to the bell at (510, 1190). The straight
        // stroke passes 140 above it, yet both cover the gap, so the gate alone decides.
        Vector2[] loop = [new(290, 1050), new(480, 1050), new(500, 1170), new(520, 1170), new(540, 1050), new(715, 1050)];
        Assert.Equal(wins, BridgeTrial.Play(level, touches ? loop : [new(290, 1050), new(715, 1050)]).Won);
    }

    /// <summary>
    /// The stroke from 200 to 400 runs through the switch at 300 in both cases, so the board is
    /// sent each time and just its direction differs.
    /// </summary>
    [Theory]
    [InlineData(140, LevelStatus.Win)] // it comes over the gap and carries the child
    [InlineData(-140, LevelStatus.Fail)]
    public void AYellowBoardGoesWhereItIsSent(float by, LevelStatus end) =>
        Assert.Equal(end, BridgeTrial.Play(Gap with { Switch = new(300, 900), Slides = [new(370, 1120, 300, ByX: by, Speed: 4)] }, [new(200, 900), new(400, 900)]).Outcome);

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the next stroke is a try again
    public void ASlipOfTheHandCostsNothing(bool drawsOn)
    {
        using var s = Stage.Open(nameof(GameName.DrawBridge), BridgeScene.SceneName);
        s.Run(.3f);
        var run = s.Find<LevelRun>();
        int retries = EventsManager.RetryCount_GameBasedEvent;
        // A stroke of 60 is short enough to count as a slip.
        s.Drag((400, 900), (460, 900));
        if (drawsOn)
        {
            s.Run(.5f);
            s.Stroke(BridgeLevels.All[0].Solution.FirstWay);
            // The old run is given up without an outcome, and a new LevelRun takes the stroke. It
            // is looked up again inside the condition because run still refers to the old one.
            Assert.False(run.Alive);
            Assert.Null(run.Outcome);
            Assert.True(s.RunUntil(() => s.Find<LevelRun>().Outcome == LevelStatus.Win, 5));
            return;
        }
        Assert.True(s.RunUntil(() => !run.Alive));
        // Without a new stroke the slip ends as a loss, but it isn't counted as a retry and opens
        // no panel; a fresh LineCreator is then ready to draw.
        Assert.Equal((LevelStatus.Fail, retries), (run.Outcome, EventsManager.RetryCount_GameBasedEvent));
        Assert.Empty(s.All<Panel>());
        s.Run(.3f);
        Assert.True(s.Find<LineCreator>().enable_to_drawing);
    }

    [Fact]
    public void ATapAfterASlipLeavesNoPencilThatDrawsByItself()
    {
        using var s = Stage.Open(nameof(GameName.DrawBridge), BridgeScene.SceneName);
        s.Run(.3f);
        var run = s.Find<LevelRun>();
        s.Drag((400, 900), (460, 900));
        s.Run(.5f);
        // Press and release come without a step between them, so the scene that starts anew could
        // see the press and miss the release.
        s.Session.Input.Press(0, new(500, 900));
        s.Session.Input.Release(0, new(500, 900));
        s.Steps(5);
        Assert.False(run.Alive || s.Session.Input.Pointer.Down || s.Find<LineCreator>().is_drawing);
    }

    [Fact]
    public void ASlipThatHasWonStaysWon()
    {
        using var s = Open(Flat, out var game);
        // As short as a slip, but on flat ground the child reaches the door anyway. The later
        // press must then not start the level again.
        s.Drag((700, 1000), (760, 1000));
        Assert.True(s.RunUntil(() => game.Play.Ended, 9));
        s.Press(540, 700);
        s.Run(3);
        Assert.Equal(LevelStatus.Win, game.Play.Outcome);
        Assert.NotEmpty(s.All<WinPanel>());
    }

    [Fact]
    public void APressInTheEarthWaitsForTheFirstFreePlace()
    {
        using var s = Open(Gap, out var game);
        // Begins inside the left ledge, whose top is 1100, and comes out at x = 300. The line may
        // hold points just above the ground, and the child stands still because the finger hasn't
        // been lifted.
        s.Stroke([new(300, 1300), new(300, 1000), new(700, 1000)], .5f, release: false);
        Assert.All(game.lineCreator.activeLine!.Points, p => Assert.True(s.Scene.Camera.ToStage(p).Y < 1094));
        Assert.False(game.character.isMoving);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheFirstPressEndsTheLessonAndSoDoesAHint(bool hint)
    {
        using var s = Stage.Open(nameof(GameName.DrawBridge), BridgeScene.SceneName);
        Assert.False(Preferences.IsBridgeTutorialDone);
        if (hint) s.Find<DbGameManager>().HintActive(); else s.Press(500, 1600);
        Assert.True(Preferences.IsBridgeTutorialDone);
        // who has only tapped is shown once more how to draw; a hint shows it already
        var hand = s.Find<PointingHand>().Object;
        s.Run(1);
        Assert.Equal(0, hand.Alpha);
        s.Run(2);
        // After three seconds the hand is visible again if there was just a tap, and stays hidden
        // if a hint was asked for.
        Assert.Equal(hint, hand.Alpha == 0);
    }

    /// <summary>Its lines run along the upper and the right edge.</summary>
    [Theory, InlineData(16), InlineData(24)]
    public void NoFrameCutsThePencilOfTheHint(int level)
    {
        using var s = Open(BridgeLevels.All[level - 1], out var game);
        game.HintActive();
        var pencil = game.Hint.Object.Children.Single(o => o.Name == "hint pointer");
        for (int i = 0; i < 240; i++)
        {
            s.Steps(1);
            // SinCos returns the sine first, so at a turn of 0 the pair is (0, 1) and the far end
            // lies 217 straight above the tip. Following it through the movement catches a frame
            // in which it leaves the visible area.
            var (x, y) = MathF.SinCos(pencil.Turn / 180 * MathF.PI);
            var end = s.Scene.Camera.ToStage(pencil.WorldPosition) - 217 * new Vector2(x, y);
            Assert.InRange(end.X, 60, 1020);
            Assert.InRange(end.Y, 220, 1650);
        }
    }
}
