/*
 * Plays the balloon game on a simulated stage and checks what comes of it. Two tests hand each
 * obstacle group to BalloonHand.Survives, which opens a stage of its own for every play, and judge
 * the groups by how many plays end with the balloon whole. The other tests get controller and
 * stage from Open, move time forward with Run or RunUntil, and then read the controller, the scene
 * or the stored values. Several destroy the obstacles inside the condition given to RunUntil, so
 * that condition changes the game as well as watching it.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Arcade.Balloon;
using Tessarine.Games.Template;

namespace Tessarine.Tests.Games.Arcade;

public class BalloonTests
{
    /// <summary>A hand's speed, world units a second.</summary>
    const float Hand = 12;
    /// <summary>From this group on something comes from the side.</summary>
    const int Sides = 5;

    [Fact, Trait("Category", "Levels")]
    public void EachGroupCanBeBlockedAndSoonNoneByAShieldThatOnlyWaits()
    {
        // The names must number the groups 1 to 38 in list order, since below i + 1 stands for the
        // group's number.
        Assert.Equal(Enumerable.Range(1, 38), GroupObstacle.All.Select(g => GroupObstacle.GetGroupObIndex(g.Name)));
        var failed = GroupObstacle.All.AsParallel().WithDegreeOfParallelism(4).Select((group, i) =>
        {
            // Ten plays with seeds 1 to 10, the hand's lateness rising evenly from 0 to .15
            // seconds, which is about nine steps at 60 a second.
            int survived = Enumerable.Range(0, 10).Count(play => BalloonHand.Survives(group, Hand, play * .15f / 9, play + 1));
            // The function returns null, so no hand ever steps: the shield gets its target once,
            // 3.1 above the balloon, and the speed and lateness of 0 go unused.
            bool waits = BalloonHand.Survives(group, 0, 0, 1, main => { main.protection.Target = MyPlayer.Home + new Vector2(0, 3.1f); return null; });
            // && binds before ||: fewer than nine survivals fail any group, while outliving it
            // with a resting shield fails it only from group 5 on (i = 4). Null marks a group that
            // passed.
            return survived < 9 || waits && i + 1 >= Sides ? $"{group.Name}: {survived} of 10, {(waits ? "needs no hand" : "")}" : null;
        }).Where(f => f != null).ToArray();
        Assert.True(failed.Length == 0, string.Join("\n", failed));
    }

    /// <summary>
    /// The plays cover five speeds, 2 to 6, by whole-number division, each with the same ten pairs
    /// of lateness and seed: play 37 has speed 5, lateness 7 * .15 / 9 and seed 8. AsOrdered
    /// matters because neighbours are compared by position.
    /// </summary>
    [Fact, Trait("Category", "Levels")]
    public void EachGroupNeedsAboutAsFastAHandAsTheLastOrAFasterOne()
    {
        // of fifty plays with slow to quick hands, one group's luck differs from another's by some three; a breather is welcome
        var survived = GroupObstacle.All.AsParallel().AsOrdered().WithDegreeOfParallelism(4)
            .Select(group => Enumerable.Range(0, 50).Count(play => BalloonHand.Survives(group, 2 + play / 10, play % 10 * .15f / 9, play % 10 + 1))).ToArray();
        // More survivors mean an easier group. After 40 survivors the next group may have 30 to
        // 48; 29 is too steep a step and 49 too great a relief.
        for (int i = 1; i < survived.Length; i++) Assert.True(survived[i] - survived[i - 1] is >= -10 and <= 8, $"Group {i + 1}: {string.Join(" ", survived)}");
    }

    /// <summary>
    /// The caller owns the stage and has to dispose it, hence the using right after each call.
    /// </summary>
    static ZephyrineMainController Open(out Stage stage, int rubies = 10)
    {
        stage = Stage.Open("Zephyrine", "Zephyrine");
        CurrencyController.SetBalance(rubies);
        return stage.Find<ZephyrineMainController>();
    }

    [Fact]
    public void AChallengeBeginsWithTheFirstDragAndItsWinOpensTheNextLevelOnce()
    {
        var main = Open(out var stage);
        using var _ = stage;
        main.LoadChallenge();
        stage.Run(1);
        Assert.True(main.IsLoaded);
        stage.Drag((540, 1000), (560, 1000));
        Assert.True(main.IsPlaying);
        // nothing is in the way: the sky of 37 seconds rushes by behind the last group
        Assert.True(stage.RunUntil(() => { foreach (var o in main.Obstacles.ToArray()) o.Object.Destroy(); return !main.IsPlaying; }, 32));
        Assert.Equal(ZephyrineMainController.GameState.COMPLETED, main.gameState);
        // Both the running level and the stored one have moved to 2; after "next" the level must
        // still be 2, so the button doesn't count the win again.
        Assert.Equal((2, 2), (main.currentLevel, CPlayerPrefs.GetInt("challenge_level")));
        stage.PressWhenReady("next");
        stage.Run(1);
        Assert.Equal((true, 2), (main.IsLoaded, main.challengeController.Level));
    }

    [Fact]
    public void AnUnguardedBalloonBurstsAndItsBestScoreIsKept()
    {
        var main = Open(out var stage);
        using var _ = stage;
        main.LoadAndStartClassic();
        // The condition never holds, so this runs the full 12 seconds with the sky kept empty, and
        // its result is of no interest.
        stage.RunUntil(() => { foreach (var o in main.Obstacles.ToArray()) o.Object.Destroy(); return false; }, 12);
        int score = main.classicController.score;
        Assert.InRange(score, 7, 10);
        main.protection.Target = new(3, 5);
        main.Put<Obstacle>(new(Shape.Disc, 0, -1, Tessarine.Engine.Pal.Grape));
        Assert.True(stage.RunUntil(() => !main.IsPlaying, 3));
        // At least, not equal: the score was read before the disc came down and may have grown
        // until the burst.
        Assert.True(CPlayerPrefs.GetInt("best_scored") >= score);
        stage.PressWhenReady("retry");
        stage.Run(.5f);
        Assert.Equal((true, 0), (main.IsPlaying, main.classicController.score));
    }

    /// <summary>
    /// The shield gets no new target here, so the piece has to slip off by itself and sink below
    /// the shield's height within five seconds.
    /// </summary>
    [Theory, InlineData(Shape.Disc), InlineData(Shape.Square), InlineData(Shape.Triangle), InlineData(Shape.Bar)]
    public void NothingStaysLyingOnAShieldThatStandsStill(Shape shape)
    {
        var main = Open(out var stage);
        using var _ = stage;
        main.LoadAndStartClassic();
        foreach (var o in main.Obstacles.ToArray()) o.Object.Destroy();
        main.Put<Obstacle>(new(shape, 0, 4, Tessarine.Engine.Pal.Grape));
        var piece = main.Obstacles.Last();
        Assert.True(stage.RunUntil(() => piece.Place.Y < main.protection.Place.Y, 5));
    }

    [Fact]
    public void ABurstBalloonCanGoOnFromTheBeginningOfItsLevel()
    {
        var main = Open(out var stage);
        using var _ = stage;
        main.LoadChallenge();
        stage.Drag((540, 1000), (560, 1000));
        void Clear() { foreach (var o in main.Obstacles.ToArray()) o.Object.Destroy(); }
        Assert.True(stage.RunUntil(() => { Clear(); return main.currentLevel == 2; }, 60));
        main.Put<Obstacle>(new(Shape.Disc, 0, -3.2f, Tessarine.Engine.Pal.Grape));
        Assert.True(stage.RunUntil(() => !main.IsPlaying, 3));
        main.ContinueLastGame();
        // The level had already gone up to 2 in flight; going on takes it back to 1, with half of
        // the way done.
        Assert.Equal((1, .5f), (main.currentLevel, main.challengeController.Progress));
        // the second group again, not the first
        Assert.Equal(GroupObstacle.All[1].Pieces.Count(p => p.Shape != Shape.Ruby), main.Obstacles.Count());
        Assert.True(stage.RunUntil(() => { Clear(); return !main.IsPlaying; }, 60));
        Assert.Equal((ZephyrineMainController.GameState.COMPLETED, 2), (main.gameState, main.currentLevel));
    }

    /// <summary>
    /// 49 and 50 rubies lie on either side of the price. The first "select" only buys, so
    /// player_type is still 0 after it; the second one chooses the skin.
    /// </summary>
    [Theory]
    [InlineData(49, 49, false)]
    [InlineData(50, 0, true)]
    public void ASkinIsBoughtFirstAndChosenThen(int rubies, int left, bool open)
    {
        var main = Open(out var stage, rubies);
        using var _ = stage;
        stage.Press("skins");
        stage.Run(.6f);
        stage.Press("next");
        stage.Run(1);
        stage.Press("select");
        stage.Run(.5f);
        Assert.Equal((left, open, 0), (CurrencyController.GetBalance(), CPlayerPrefs.GetBool("unlocked_type_1"), CPlayerPrefs.GetInt("player_type")));
        if (!open) return;
        stage.Press("select");
        Assert.Equal(1, CPlayerPrefs.GetInt("player_type"));
        stage.Press("close");
        stage.Run(.5f);
        Assert.Equal(ZephyrineMainController.GameState.START, main.gameState);
    }

    /// <summary>
    /// The finger stays down between the strokes. 100 pixels back must move the target one unit
    /// back, within .1; if the way pushed beyond the edge were saved up, the shield would lag
    /// behind.
    /// </summary>
    [Fact]
    public void FromTheEdgeTheShieldFollowsBackAtOnce()
    {
        var main = Open(out var stage);
        using var _ = stage;
        main.LoadAndStartClassic();
        stage.Stroke([new(540, 900), new(1070, 900)], .4f, release: false);
        float edge = main.protection.Target.X;
        stage.Stroke([new(1070, 900), new(970, 900)], .2f, release: false);
        Assert.Equal(edge - 1, main.protection.Target.X, .1f);
    }

    [Theory]
    [InlineData(1, "")]                  // twice in a row leads home
    [InlineData(4, "Zephyrine")]         // later it only closes the pause
    public void EscapePausesAFlightAndSoonAgainItLeadsHome(float pause, string game)
    {
        var main = Open(out var stage);
        using var _ = stage;
        main.LoadAndStartClassic();
        stage.Run(1);
        // The key is let go again after .05 seconds, so that the next call is a new press.
        void Escape() { stage.Session.Input.KeyDown(Tessarine.Engine.Key.Escape); stage.Run(.05f); stage.Session.Input.KeyUp(Tessarine.Engine.Key.Escape); }
        Escape();
        int score = main.classicController.score;
        stage.Run(pause);
        // The score must stand still for as long as the pause lasts.
        Assert.Equal((true, score), (stage.CanPress("go on"), main.classicController.score));
        Escape();
        stage.Run(3);
        Assert.Equal((game, false), (stage.Scene.Game, stage.CanPress("go on")));
        // a flight that is left counts as one that ended
        Assert.Equal(game == "" ? 1 : 0, stage.Session.Store.Common.GetInt("LevelDoDieZephyrine"));
    }

    [Fact]
    public void AShotASecondFliesToItsDestination()
    {
        var main = Open(out var stage);
        using var _ = stage;
        main.Object.Add("gun").Add<PathedProjectileSpawner>(g => g.Destination = new(6, 0));
        // Stopping at a half second keeps clear of the moments of firing and arriving: with shots
        // on whole seconds, those of seconds 4 and 5 are still flying and that of second 3 has
        // arrived.
        stage.Run(5.5f);
        // each is under way for two seconds
        Assert.Equal(2, stage.All<PathedProjectile>().Count());
    }
}
