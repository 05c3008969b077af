/*
 * Checks the quizzes in which two of several things must be brought to a figure. One test goes
 * through the quiz data; the others open the scene of a place and drag cards with Answer. Two
 * submitted answers decide a quiz: both right moves Level1SubLevel on, one wrong leaves it where
 * it was. The very first quiz also carries a tutorial, which is remembered in HasPlaedTutLine.
 */
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji;
using Tessarine.Games.Emoji.Quiz;
using Tessarine.Services;

namespace Tessarine.Tests.Emoji;

public class QuizTests
{
    /// <summary>
    /// The place picks the scene and is stored as well, since several places share MiniGame1 and
    /// the scene needs it to know its quiz.
    /// </summary>
    static Stage Open(int place, Action<Section>? store = null) => Stage.Open("EmojiPuzzle", MiniGames.SceneOf(place)!, s =>
    {
        s.Common.Set("AgePanelPuzzle", 1);
        s.Section("EmojiPuzzle").Set("Level1SubLevel", place);
        store?.Invoke(s.Section("EmojiPuzzle"));
    });

    static Section Saved(Stage stage) => stage.Store.Section("EmojiPuzzle");

    /// <summary>
    /// Drags the card into the bubble at (752, 600). Letting go there is what submits it.
    /// </summary>
    static void Answer(Stage stage, int option)
    {
        stage.Stroke([stage.Find<MiniGame1>()!.Options[option].Object.Position, new(752, 600)], .3f);
        stage.Run(.3f);
    }

    [Fact]
    public void NineteenQuizzesAskForTwoOfTheirOptions()
    {
        Assert.Equal(19, Game1Sublevels.All.Count);
        // These four places share the scene MiniGame1, so each needs its own entry under its
        // place.
        Assert.All([0, 4, 6, 20], n => Assert.Contains(n, Game1Sublevels.All.Keys));
        foreach (var make in Game1Sublevels.All.Values)
        {
            // The table holds functions, not quizzes; calling one builds the quiz to look at.
            var quiz = make();
            Assert.True(quiz.Options.Length >= 4 && quiz.Options.Select(o => o.Picture).Distinct().Count() == quiz.Options.Length);
            // A puff may be null and is dropped by OfType; a name that is set must be in the
            // catalogue.
            Assert.All(quiz.Options.SelectMany(o => (string?[])[o.Picture, o.Puff]).Append(quiz.Finish.Puff).OfType<string>(), p => Assert.Contains(p, Catalogue.All));
            // whatever doesn't help has a joke
            Assert.All(quiz.Options.Where((_, i) => !quiz.requiredOptions.Contains(i)).Select(o => o.Antic).Append(quiz.Finish.Antic), a => Assert.True(a != null && Antics.Exists(a)));
            // The indices must be two different ones and lie within the options, or the quiz could
            // not be won.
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
            // With the tutorial marked as played, place 0 behaves like the others.
            using var stage = Open(place, s => { s.Set("HasPlaedTutLine", 1); s.Set("IsQuizLevel", 1); });
            int[] right = stage.Find<MiniGame1>()!.Level.requiredOptions;
            // Even places bring the first helper first, odd ones the second, so both orders are
            // covered in one pass.
            Answer(stage, right[place % 2]);
            Answer(stage, right[1 - place % 2]);
            Assert.Equal((place + 1, 1, 0, 0), (Saved(stage).GetInt("Level1SubLevel"), Saved(stage).GetInt("MatchAndMiniGames"), Saved(stage).GetInt("IsQuizLevel"), Saved(stage).GetInt("coins")));
            // Place 0 stands for the rest on the way back to matching, which spares them the wait
            // for the panel.
            if (place > 0) continue;
            stage.RunUntil(() => stage.All<WinPanel>().Any(), 5);
            stage.PressWhenReady("next");
            stage.Run(.2f);
            Assert.Equal("MiniGameMatch", stage.SceneName);
        }
    }

    [Fact]
    public void TheTutorialShowsTheSecondPlugAfterTheFirstAnswer()
    {
        using var stage = Open(0);
        var game = stage.Find<MiniGame1>()!;
        bool SecondIsShown() => game.Options[2].Object.Child("plug")!.ActiveSelf;
        Assert.False(SecondIsShown());
        Answer(stage, 0);
        Assert.True(SecondIsShown());
        // One answer is half the tutorial. It counts as played only with the second, together with
        // the win.
        Assert.Equal(0, Saved(stage).GetInt("HasPlaedTutLine"));
        // once is enough
        Answer(stage, 0);
        Assert.Single(game.Level.submittedOptions);
        // let go outside the bubble
        stage.Stroke([game.Options[2].Object.Position, new(300, 1100)], .3f);
        Assert.Single(game.Level.submittedOptions);
        Answer(stage, 2);
        Assert.Equal((1, 1), (Saved(stage).GetInt("HasPlaedTutLine"), Saved(stage).GetInt("Level1SubLevel")));
    }

    /// <summary>A right answer is right, also before the hand has shown it.</summary>
    [Fact]
    public void TheVeryFirstQuizTakesEitherThingFirst()
    {
        // The hand shows card 0 first and card 2 only afterwards; here they come the other way
        // round.
        using var stage = Open(0);
        Answer(stage, 2);
        Answer(stage, 0);
        Assert.Equal((1, 1), (Saved(stage).GetInt("HasPlaedTutLine"), Saved(stage).GetInt("Level1SubLevel")));
    }

    [Fact]
    public void AChosenCardFollowsTheFingerAndGoesBack()
    {
        using var stage = Open(1);
        var game = stage.Find<MiniGame1>()!;
        Answer(stage, 0);
        // The card is a child of its option, so its Y is an offset from the resting place: near
        // -300 while the finger is 300 above, 0 when it is back.
        var (place, card) = (game.Options[0].Object.Position, game.Options[0].Object.Child("card")!);
        stage.Stroke([place, place + new System.Numerics.Vector2(0, -300)], .2f, release: false);
        Assert.InRange(card.Y, -330, -270);
        stage.Release(place.X, place.Y - 300);
        stage.Run(.5f);
        Assert.Equal(0, card.Y, .5f);
        // The card was already chosen and was let go outside the bubble, so the answer neither
        // doubles nor is taken back.
        Assert.Equal([0], game.Level.submittedOptions);
    }

    [Fact]
    public void ASecondFingerOnTheCardLeavesTheLineToTheFirst()
    {
        using var stage = Open(1);
        var (game, input) = (stage.Find<MiniGame1>()!, stage.Session.Input);
        var card = game.Options[0].Object.Position;
        stage.Stroke([card, new(752, 600)], .3f, release: false);
        input.Press(1, card);
        stage.Run(.1f);
        input.Release(1, card);
        stage.Run(.1f);
        // The first finger is already over the bubble but still down, so the second one's release
        // must not submit its line.
        Assert.Empty(game.Level.submittedOptions);
        stage.Release(752, 600);
        Assert.Equal([0], game.Level.submittedOptions);
    }

    /// <summary>The figure keeps what helps and flings off what doesn't, also when the next thing comes in the middle of the joke.</summary>
    [Fact]
    public void TheFigureTriesOnWhatIsBrought()
    {
        using var stage = Open(7);
        var body = stage.Find<QuizFigure>()!.Object.Child("body")!;
        // Cuts the 8 characters of "brought " to leave the picture's name.
        string Worn() => string.Join(", ", body.Children.Where(o => o.Name.StartsWith("brought")).Select(o => o.Name[8..]));
        Answer(stage, 0);
        stage.Run(.7f);
        Answer(stage, 2);
        stage.Run(.6f);
        // The key comes while the figure still moves, and for a moment it wears both. By the next
        // check the key, which doesn't help, is gone, and the body has its plain scale and turn
        // again.
        Assert.Equal("carrot, key", Worn());
        stage.Run(.7f);
        Assert.Equal(("carrot", System.Numerics.Vector2.One, 0f), (Worn(), body.Scale, body.Turn));
    }

    /// <summary>At first only the figure pleads: whoever waits gets no answer for nothing.</summary>
    [Fact]
    public void ARightCardHopsOnlyAfterALongWait()
    {
        using var stage = Open(1);
        var game = stage.Find<MiniGame1>()!;
        bool Hops() => game.Options.Any(o => o.Object.Child("card")!.Y != 0);
        // The two waits follow each other: no hop in the first 19 seconds, then one before 21 have
        // passed.
        Assert.False(stage.RunUntil(Hops, 19));
        Assert.True(stage.RunUntil(Hops, 2));
    }

    [Fact]
    public void AWrongAnswerLosesAndTheQuizStays()
    {
        using var stage = Open(1);
        // The right answer after the wrong one completes the two but doesn't make up for it.
        Answer(stage, 1);
        Answer(stage, 0);
        stage.Run(3);
        Assert.Equal((1, 0), (Saved(stage).GetInt("Level1SubLevel"), Saved(stage).GetInt("MatchAndMiniGames")));
        stage.PressWhenReady("retry");
        stage.Run(.2f);
        Assert.Empty(stage.Find<MiniGame1>()!.Level.submittedOptions);
    }
}
