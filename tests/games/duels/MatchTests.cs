/*
 * Checks what the duels share: the count-in, the storing of a win, the robot's strength and that
 * matches come to an end. Open is also the way in for the stage tests of the single games. A
 * reload puts a new match in the place of the old one while progress, points and strength carry
 * over, so the tests look the match up again after it and tell new from old by comparing the
 * objects.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Duels;
using Tessarine.Games.Duels.FourInARow;
using Tessarine.Games.Duels.TicTacToe;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Duels;

/// <summary>What holds for every duel.</summary>
public class MatchTests
{
    /// <summary>
    /// The game's name serves as both of the stage's first two arguments, which the emoji tests
    /// fill with different names.
    /// </summary>
    public static Stage Open(string game, int seed = 1) => Stage.Open(game, game, seed: seed);

    [Fact]
    public void OnlyTheFirstMatchIsCountedInAndTheBoardWaitsForIt()
    {
        using var stage = Open("FourInARow");
        stage.Run(2.4f);
        Assert.False(stage.Find<FourInARowManager>().HasBegun);
        stage.Press(540, 700);
        stage.Run(.4f);
        Assert.True(stage.Find<FourInARowManager>().HasBegun);
        // Column 3 is still empty, so the press that ended the count-in has not also dropped a
        // disc.
        Assert.True(stage.Find<FourInARowController>().Board.GetValidMoveRow(3) == 0);
        stage.Session.Reload();
        stage.Run(.3f);
        Assert.True(stage.Find<FourInARowManager>().HasBegun);
    }

    [Fact]
    public void AWinIsStoredOnceAndALaterPointChangesNothing()
    {
        using var stage = Open("FourInARow");
        stage.Run(3);
        var match = stage.Find<FourInARowManager>();
        match.AddRedPoint();
        // The first red point has decided the match, so this point and the next must change
        // neither the score nor the stored level.
        match.AddBluePoint();
        match.AddRedPoint();
        Assert.Equal((1, 0, 1), (match.RedPoints, match.BluePoints, stage.Session.Progress.GetInt("fourinarowlevel")));
        Assert.Single(stage.Events, e => e.Name.Contains("LevelCompleted"));
        stage.PressWhenReady("next");
        // a match is a game of its own in the reports
        Assert.Equal(GameCategory.Default, EventsManager.gameCategory);
        Assert.True(stage.RunUntil(() => stage.Find<FourInARowManager>() != match, 3));
        // The label is one more than the stored number of levels won: 1 is stored, 2 is shown.
        Assert.Equal(2, stage.Find<FourInARowManager>().Level.Label);
    }

    [Theory]
    [InlineData("FourInARow", "Medium Medium Hard Hard Medium Easy Easy Easy")]
    [InlineData("Ludo", "Hard Hard Hard Hard Medium Easy Easy Easy")]
    public void TheRobotGrowsWithThePlayer(string game, string strengths)
    {
        using var stage = Open(game);
        List<DifficultyEnum> met = [];
        // Two wins in a row raise the strength by one step and a single loss lowers it by one,
        // within Easy and Hard. Four in a row starts at Medium: two wins give Hard, the third
        // stays there, three losses lead to Easy and hold it there, and the last two wins lead
        // back to Medium after the loop.
        foreach (bool wins in (bool[])[true, true, true, false, false, false, true, true])
        {
            stage.RunUntil(() => stage.Find<Match>() is { HasBegun: true }, 5);
            met.Add(Strength.Here.Now);
            if (wins) stage.Find<Match>().AddRedPoint(); else stage.Find<Match>().AddBluePoint();
            stage.Session.Reload();
            stage.Run(.5f);
        }
        // and the board counts what each has won
        if (stage.Find<Match>() is { RedPointsTxt: { } red, BluePointsTxt: { } blue }) Assert.Equal(("5", "3"), (red.Text, blue.Text));
        Assert.Equal(strengths, string.Join(' ', met));
        Assert.Equal(DifficultyEnum.Medium, Strength.Here.Now);
    }

    [Fact]
    public void WhoNeverLosesAtTicTacToeMeetsTheStrongestRobotNowAndThen()
    {
        var strength = new Strength();
        strength.Won();
        // A draw between two wins does not spoil the rise to Hard, but one draw at Hard leads down
        // to Medium, and two more to Easy.
        strength.Drawn();
        strength.Won();
        Assert.Equal(DifficultyEnum.Hard, strength.Now);
        strength.Drawn();
        Assert.Equal(DifficultyEnum.Medium, strength.Now);
        strength.Drawn();
        strength.Drawn();
        Assert.Equal(DifficultyEnum.Easy, strength.Now);
    }

    /// <summary>Twenty matches of each on the stage: whoever plays, they come to an end.</summary>
    [Theory, InlineData("FourInARow"), InlineData("TicTacToe")]
    public void TwentyMatchesOnTheStageEnd(string game)
    {
        using var stage = Open(game, 5);
        var chance = new Random(5);
        for (int i = 0; i < 20; i++)
        {
            var match = stage.Find<Match>();
            // The loop also stops when another match has taken this one's place, for the presses
            // are random and may themselves lead on to it.
            for (float until = (float)stage.Session.Time.Unscaled + 400; stage.Find<Match>() == match && !match.IsOver;)
            {
                Assert.True(stage.Session.Time.Unscaled < until, $"match {i} stalls");
                stage.Press(chance.Next(60, 1020), chance.Next(900, 1800) - (game == "FourInARow" ? 600 : 0));
                stage.Run(.6f);
            }
            if (match.IsOver) stage.Session.Reload();
            // While the scene changes there may be no match at all, so the wait is for one that
            // exists and is not the old one.
            stage.RunUntil(() => stage.Scene.Find<Match>() is { } now && now != match, 5);
        }
    }

    [Fact]
    public void APressDuringTheRobotsTurnIsPlayedAfterIt()
    {
        using var stage = Open("TicTacToe");
        stage.RunUntil(() => stage.Find<Match>().HasBegun, 5);
        var game = stage.Find<TicTacToeController>();
        void Press(int x, int y) { var at = TicTacToeScene.Place(x, y); stage.Press(at.X, at.Y); }
        Press(1, 1);
        stage.Run(.2f);
        Assert.Equal(GameStateEnum.AITurn, game.currentState);
        // the robot answers in a corner
        Press(1, 0);
        // The press is held in Early as a cell and leaves the board untouched until the robot has
        // moved; then it is played and Early is cleared.
        Assert.Equal((PlayerEnum.None, (1, 0)), (game.Board[1, 0], game.Early));
        stage.Run(2);
        Assert.Equal((PlayerEnum.Player1, null), (game.Board[1, 0], game.Early));
    }
}
