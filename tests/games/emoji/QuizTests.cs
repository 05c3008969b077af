using Tessarine.Common;
using Tessarine.Engine;
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji;
using Tessarine.Games.Emoji.Quiz;
using Tessarine.Services;

namespace Tessarine.Tests.Emoji;

public class QuizTests
{
    static Stage Open(int place, Action<Section>? store = null) => Stage.Open("EmojiPuzzle", MiniGames.SceneOf(place)!, s =>
    {
        s.Common.Set("AgePanelPuzzle", 1);
        s.Section("EmojiPuzzle").Set("Level1SubLevel", place);
        store?.Invoke(s.Section("EmojiPuzzle"));
    });

    static Section Saved(Stage stage) => stage.Store.Section("EmojiPuzzle");

    static void Answer(Stage stage, int option)
    {
        stage.Stroke([stage.Find<MiniGame1>()!.Options[option].Object.Position, new(752, 600)], .3f);
        stage.Run(.3f);
    }

    [Fact]
    public void NineteenQuizzesAskForTwoOfTheirOptions()
    {
        Assert.Equal(19, Game1Sublevels.All.Count);
        Assert.All([0, 4, 6, 20], n => Assert.Contains(n, Game1Sublevels.All.Keys));
        foreach (var make in Game1Sublevels.All.Values)
        {
            var quiz = make();
            Assert.True(quiz.Options.Length >= 4 && quiz.Options.Distinct().Count() == quiz.Options.Length);
            Assert.All(quiz.Options, o => Assert.Contains(o, Catalogue.All));
            Assert.Equal(2, quiz.requiredOptions.Distinct().Count());
            Assert.All(quiz.requiredOptions, o => Assert.InRange(o, 0, quiz.Options.Length - 1));
        }
    }

    /// <summary>In either order; a win clears what was due and leads back to matching.</summary>
    [Fact]
    public void EveryQuizIsWonByItsTwoHelpers()
    {
        foreach (int place in Game1Sublevels.All.Keys)
        {
            using var stage = Open(place, s => { s.Set("HasPlaedTutLine", 1); s.Set("IsQuizLevel", 1); });
            int[] right = stage.Find<MiniGame1>()!.Level.requiredOptions;
            Answer(stage, right[place % 2]);
            Answer(stage, right[1 - place % 2]);
            Assert.Equal((place + 1, 1, 0, 0), (Saved(stage).GetInt("Level1SubLevel"), Saved(stage).GetInt("MatchAndMiniGames"), Saved(stage).GetInt("IsQuizLevel"), Saved(stage).GetInt("coins")));
            if (place > 0) continue;
            stage.RunUntil(() => stage.All<WinPanel>().Any(), 5);
            stage.PressWhenReady("next");
            stage.Run(.2f);
            Assert.Equal("MiniGameMatch", stage.SceneName);
        }
    }

    [Fact]
    public void TheTutorialOpensTheSecondPlugAfterTheFirstAnswer()
    {
        using var stage = Open(0);
        var game = stage.Find<MiniGame1>()!;
        Answer(stage, 2);
        Assert.Empty(game.Level.submittedOptions);
        Answer(stage, 0);
        Assert.Equal(0, Saved(stage).GetInt("HasPlaedTutLine"));
        Answer(stage, 0);
        Assert.Single(game.Level.submittedOptions);
        // let go outside the bubble
        stage.Stroke([game.Options[2].Object.Position, new(300, 1100)], .3f);
        Assert.Single(game.Level.submittedOptions);
        Answer(stage, 2);
        Assert.Equal((1, 1), (Saved(stage).GetInt("HasPlaedTutLine"), Saved(stage).GetInt("Level1SubLevel")));
    }

    /// <summary>Also the one that can't be chosen yet, and one that has been chosen.</summary>
    [Fact]
    public void EveryCardFollowsTheFingerAndGoesBack()
    {
        using var stage = Open(0);
        var game = stage.Find<MiniGame1>()!;
        stage.Run(.5f);
        foreach (int option in (int[])[2, 0])
        {
            if (option == 0) Answer(stage, 0);
            var (place, card) = (game.Options[option].Object.Position, game.Options[option].Object.Child("card")!);
            stage.Stroke([place, place + new System.Numerics.Vector2(0, -300)], .2f, release: false);
            Assert.InRange(card.Y, -330, -270);
            stage.Release(place.X, place.Y - 300);
            stage.Run(.5f);
            Assert.Equal(0, card.Y, .5f);
        }
        Assert.Equal([0], game.Level.submittedOptions);
    }

    [Fact]
    public void AWrongAnswerLosesAndTheQuizStays()
    {
        using var stage = Open(1);
        Answer(stage, 1);
        Answer(stage, 0);
        stage.Run(3);
        Assert.Equal((1, 0), (Saved(stage).GetInt("Level1SubLevel"), Saved(stage).GetInt("MatchAndMiniGames")));
        stage.PressWhenReady("retry");
        stage.Run(.2f);
        Assert.Empty(stage.Find<MiniGame1>()!.Level.submittedOptions);
    }
}
