/*
 * Checks how the scenes of the game hand over to one another. The way on is decided by saved
 * values: IsQuizLevel and IsConnectImageLevel say what is due, Level1SubLevel is the place in the
 * row of quizzes, MatchGameLevel the matching level and MatchAndMiniGames the count shown in the
 * title. The tests write these before a scene opens, press or play their way out of it, and
 * compare the scene name and the values left behind.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji;
using Tessarine.Games.Emoji.Match;
using Tessarine.Services;

namespace Tessarine.Tests.Emoji;

public class FlowTests
{
    /// <summary>
    /// The caller's action runs last, so it can override the values set here. The default scene is
    /// the one with the "Pairs" button.
    /// </summary>
    static Stage Open(Action<Section> store, string scene = "VadUzuzi") => Stage.Open("EmojiPuzzle", scene, s =>
    {
        s.Common.Set("AgePanelPuzzle", 1);
        s.Section("EmojiPuzzle").Set("HasTutPlayed", 1);
        store(s.Section("EmojiPuzzle"));
    });

    /// <summary>
    /// Scene numbers in order of place, counted from 0: place 3 opens MiniGame4, place 24 opens
    /// MiniGame26, and places 0, 4, 6 and 20 share MiniGame1. A place added or moved has to be
    /// entered here too.
    /// </summary>
    [Fact]
    public void EveryPlaceHasItsScene() => Assert.Equal(
        "1 2 3 4 1 5 1 7 8 9 10 11 12 13 14 15 16 17 18 19 1 6 22 24 26 21 23 25 20",
        string.Join(' ', Enumerable.Range(0, MiniGames.Places).Select(n => MiniGames.SceneOf(n)!["MiniGame".Length..])));

    /// <summary>
    /// With neither flag set the place doesn't matter: 29, one past the last, still opens matching.
    /// Opening a scene must not move the place on; that is left to a win or a skip.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3, 7, "MiniGameMatch")]
    [InlineData(1, 0, 4, 2, "MiniGame1")]
    [InlineData(1, 0, 24, 40, "MiniGame26")]
    [InlineData(0, 1, 5, 4, "ConnectImage")]
    [InlineData(0, 0, 29, 7, "MiniGameMatch")]
    public void TheQuizButtonOpensWhatIsDue(int quiz, int image, int place, int match, string scene)
    {
        using var stage = Open(s => { s.Set("IsQuizLevel", quiz); s.Set("IsConnectImageLevel", image); s.Set("Level1SubLevel", place); s.Set("MatchGameLevel", match); });
        stage.Run(.1f);
        stage.Press("Pairs");
        stage.Run(.2f);
        Assert.Equal(scene, stage.SceneName);
        Assert.Equal(place, stage.Store.Section("EmojiPuzzle").GetInt("Level1SubLevel"));
    }

    [Fact]
    public void PastTheLastPlaceTheFamilyStartsOverWithNothingDue()
    {
        // Place 29 has no scene, so a quiz that is due there sends the whole row back to 0. Coins
        // are the one value compared that survives.
        using var stage = Open(s => { s.Set("IsQuizLevel", 1); s.Set("Level1SubLevel", 29); s.Set("MatchGameLevel", 12); s.Set("MatchAndMiniGames", 60); s.Set("coins", 90); });
        stage.Run(.1f);
        stage.Press("Pairs");
        stage.Run(.2f);
        var s = stage.Store.Section("EmojiPuzzle");
        Assert.Equal(("MiniGameMatch", 0, 0, 0, 0, 90),
            (stage.SceneName, s.GetInt("Level1SubLevel"), s.GetInt("MatchGameLevel"), s.GetInt("MatchAndMiniGames"), s.GetInt("IsQuizLevel"), s.GetInt("coins")));
    }

    /// <summary>A short pause pays for it. Whatever was skipped, matching goes on.</summary>
    [Theory]
    [InlineData("MiniGame4", 4, 4, 0)]
    [InlineData("ConnectImage", 3, 4, 1)]
    [InlineData("MiniGameMatch", 3, 5, 0)]
    public void ASkipLeadsOn(string scene, int place, int match, int wins)
    {
        using var stage = Open(s =>
        {
            s.Set("IsQuizLevel", scene == "MiniGame4" ? 1 : 0);
            s.Set("IsConnectImageLevel", scene == "ConnectImage" ? 1 : 0);
            s.Set("Level1SubLevel", 3);
            s.Set("MatchGameLevel", 4);
        }, scene);
        stage.Run(.5f);
        if (stage.All<MiniGameMatch>().FirstOrDefault() is { } game)
        {
            int[] partners = [.. Enumerable.Range(0, 3).Select(game.Levels.Partner)];
            // Each left card gets the partner of the next one, 0 that of 1, 1 that of 2, 2 that of
            // 0, so all three lines are wrong and the loss offers its "second" button.
            for (int i = 0; i < 3; i++) { stage.Stroke([game.Options[i].Plug, game.Options[partners[(i + 1) % 3]].Plug], .2f); stage.Run(.2f); }
            stage.Run(3);
            stage.PressWhenReady("second");
        }
        else stage.Press("skip");
        stage.Run(4);
        var saved = stage.Store.Section("EmojiPuzzle");
        Assert.Equal(("MiniGameMatch", place, match, wins, 0),
            (stage.SceneName, saved.GetInt("Level1SubLevel"), saved.GetInt("MatchGameLevel"), saved.GetInt("MatchAndMiniGames"), saved.GetInt("coins")));
        Assert.Equal((0, 0), (saved.GetInt("IsQuizLevel"), saved.GetInt("IsConnectImageLevel")));
    }

    /// <summary>After two levels of matching; a visit that begins later begins with what it held.</summary>
    [Theory]
    [InlineData(0, "MiniGame1")]
    [InlineData(1, "ConnectImage")]
    public void TheGiftOfEverySecondLevelOpensAGameThatWaits(int turn, string scene)
    {
        // Level 1 is the second one, counted from 0, so winning it makes a gift due; turn 0 makes
        // it a quiz, 1 a ConnectImage. Six levels done before and this one make seven, hence the
        // title "LEVEL 8".
        using var stage = Open(s => { s.Set("MatchGameLevel", 1); s.Set("QuizOrConnectImageLvl", turn); s.Set("MatchAndMiniGames", 6); }, "MiniGameMatch");
        stage.Run(.5f);
        var game = stage.Find<MiniGameMatch>()!;
        for (int i = 0; i < 3; i++) { stage.Stroke([game.Options[i].Plug, game.Options[game.Levels.Partner(i)].Plug], .2f); stage.Run(.2f); }
        stage.Run(5);
        Assert.NotNull(stage.Find<Gift>());
        // The gift is left unopened: loading matching must lead to the waiting game all the same.
        stage.Session.Load("MiniGameMatch");
        stage.Run(.1f);
        // one count of levels over all games
        Assert.Equal((scene, "LEVEL 8"), (stage.SceneName, stage.Find<TopBar>()!.Title));
    }
}
