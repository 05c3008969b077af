/*
 * Plays the letter dish by strokes, keys and buttons and checks the board, the stored place and
 * the purse. Open writes world, part and level, counted from 0, into the store before the game
 * starts; Draw follows the path that DishProof gives for a word, and Solve draws all answers. In
 * the strings from Board a 0 is a hidden letter and a 1 a shown one. GameState, Prefs and
 * ExtraWord are reached statically, so each test reads them while its own stage is open.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Template;
using Tessarine.Games.Words.LetterDish;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Words;

public class DishTests
{
    /// <summary>The first dish: FRMO hides for, form and from; OR and OF are extra words.</summary>
    static Stage Open(int world = 0, int part = 0, int level = 0)
    {
        var stage = Stage.Open("RuruVoverav", DishScenes.Game, store =>
        {
            var own = store.Section("RuruVoverav");
            own.Set("wcurWorld", world);
            own.Set("wcurSubWorld", part);
            own.Set("wcurLevel", level);
        });
        stage.Run(.5f);
        return stage;
    }

    static void Draw(Stage stage, string word) => stage.Stroke(DishProof.Way(stage.Session, word), .2f);
    static string[] Board(Stage stage) => [.. stage.Find<WordRegion>().lines.Select(l => l.Progress)];
    /// <summary>
    /// The answers are fetched once, before the first stroke, so the loop keeps to this dish even
    /// when its last word wins the level.
    /// </summary>
    static void Solve(Stage stage) { foreach (string a in stage.Find<WordRegion>().gameLevel.answers) Draw(stage, a); }

    [Fact]
    public void WhatIsFoundOnTheFrontierIsThereAgainAndNowhereElse()
    {
        using var stage = Open(0, 1, 3);
        string first = stage.Find<WordRegion>().gameLevel.answers[0];
        Draw(stage, first);
        string[] found = Board(stage);
        // No 0 is left, so the stroke was taken as the first answer; without this the comparison
        // after the reload could pass on an empty board.
        Assert.DoesNotContain('0', found[0]);
        stage.Session.Reload();
        stage.Run(.5f);
        Assert.Equal(found, Board(stage));
        // Steps back to a level behind the frontier. A word found there must leave LevelProgress
        // alone, because that still holds the letters of the frontier.
        GameState.Current = new(0, 0, 2);
        stage.Session.Reload();
        stage.Run(.5f);
        Draw(stage, stage.Find<WordRegion>().gameLevel.answers[0]);
        Assert.Equal(found, Prefs.LevelProgress);
    }

    /// <summary>
    /// The cases end a part, a world and the last world. Level 11 of part 0 leads to part 1, level
    /// 17 of part 4 to the next world, and after world 9 play begins again at 0, 0, 0 while
    /// Unlocked becomes LevelPlace.End.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 11, 0, 1, 0)]
    [InlineData(3, 4, 17, 4, 0, 0)]
    [InlineData(9, 4, 17, 0, 0, 0)]
    public void AWinIsStoredAtTheWordThatWins(int world, int part, int level, int nextWorld, int nextPart, int nextLevel)
    {
        using var stage = Open(world, part, level);
        Solve(stage);
        // Checked before next is pressed, so the win must already be stored by the last word and
        // not by the button.
        Assert.Equal(new LevelPlace(nextWorld, nextPart, nextLevel), GameState.Current);
        Assert.Equal(world == 9 ? LevelPlace.End : GameState.Current, Prefs.Unlocked);
        // The number is 2 in all three cases, so it doesn't follow from the place in the worlds.
        // The letters of the finished level are no longer kept.
        Assert.Equal((2, false), (stage.Session.Progress.GetInt("LevelRuruVoverav"), Prefs.HasProgress));
        stage.PressWhenReady("next");
        stage.Run(.5f);
        Assert.Equal(nextLevel, GameState.Current.Level);
        Assert.Equal((2, 1), (EventsManager.LevelNumber, stage.Store.Common.GetInt("LevelDoDieWordSearch")));
        Assert.DoesNotContain(stage.Events, e => e.Name.StartsWith("Level", StringComparison.Ordinal));
        // The next board must open empty; a 1 here would be a letter carried over from the level
        // before.
        Assert.All(Board(stage), line => Assert.DoesNotContain('1', line));
    }

    [Fact]
    public void LettersCanBeTypedAndTakenBack()
    {
        using var stage = Open();
        // Back takes away the M, so Enter sends F, O, R, which fills the first line.
        foreach (var key in new[] { Key.F, Key.M, Key.Back, Key.O, Key.R, Key.Enter })
        {
            stage.Session.Input.KeyDown(key);
            stage.Steps(1);
            stage.Session.Input.KeyUp(key);
            stage.Steps(1);
        }
        Assert.Equal("111", Board(stage)[0]);
    }

    /// <summary>
    /// The written sign decides, not the position of the key: the semicolon key that writes m gives
    /// M, while the M key that writes a comma gives nothing, although the dish has an M.
    /// </summary>
    [Theory]
    [InlineData(Key.Semicolon, 'm', 'M')]
    [InlineData(Key.LeftBracket, 'f', 'F')]
    [InlineData(Key.M, ',', ' ')]
    public void AKeyCountsByWhatItWrites(Key place, char sign, char letter)
    {
        using var stage = Open();
        stage.Session.Input.KeyDown(place, sign);
        stage.Steps(1);
        Assert.Equal(letter == ' ' ? "" : $"{letter}", stage.Find<TextPreview>().GetText());
    }

    [Fact]
    public void AWordSpelledOnTheWayHomeCountsAsNeverSpelled()
    {
        using var stage = Open();
        string[] answers = stage.Find<WordRegion>().gameLevel.answers;
        // Leaves exactly one answer open, so that the word checked below would win the level if it
        // still counted.
        foreach (string a in answers[1..]) Draw(stage, a);
        stage.Run(1);
        var frontier = Prefs.Unlocked;
        // Leaving must begin before the last word is checked, as this order is what the test is
        // about. Neither the frontier nor the three hidden letters may change afterwards.
        LoadingOnHomeBtn.instance!.EnableLoading();
        WordRegion.instance!.CheckAnswer(answers[0]);
        Assert.Equal((frontier, "000"), (Prefs.Unlocked, Prefs.LevelProgress[0]));
    }

    [Fact]
    public void WhoOnlyLooksAtAnotherPartKeepsHisPlace()
    {
        using var stage = Open();
        GameState.Current = Prefs.Unlocked = new(2, 1, 4);
        stage.Session.Load(DishScenes.Worlds);
        stage.Run(.5f);
        stage.Press("Lily Cove");
        stage.Run(.5f);
        // Lily Cove is part 0, and opening it moves only what is shown; Current stays in part 1
        // until a level is chosen. The button level 3 then stands for index 2.
        Assert.Equal((DishScenes.Levels, new LevelPlace(2, 1, 4), 0), (stage.SceneName, GameState.Current, GameState.Shown.SubWorld));
        stage.Press("level 3");
        stage.Run(.5f);
        Assert.Equal(new LevelPlace(2, 0, 2), GameState.Current);
    }

    [Fact]
    public void AGrazedLetterIsNotMeantAndGoingBackTakesOneLetter()
    {
        using var stage = Open();
        // The points come in the order of the letters asked for: 0 is F, 1 is R, 2 is M and 3 is
        // O.
        Vector2[] slots = DishProof.Way(stage.Session, "FRMO");
        // from F to M past R's edge
        stage.Stroke([slots[0], slots[1] + new Vector2(70, -60), slots[1] + new Vector2(70, 60), slots[2]], .4f, release: false);
        Assert.Equal("FM", stage.Find<TextPreview>().GetText());
        // Ends the first word, so that the next stroke starts from an empty preview.
        stage.Release(slots[2].X, slots[2].Y);
        // Returning from M to F takes only the M back; F stays, and moving on to O makes FO.
        stage.Stroke([slots[0], slots[2], slots[0], slots[3]], .5f, release: false);
        Assert.Equal("FO", stage.Find<TextPreview>().GetText());
    }

    [Fact]
    public void ALetterTouchedWhileTheDishIsShuffledStillFindsItsPlace()
    {
        using var stage = Open();
        stage.Press("shuffle");
        var pan = stage.Find<Pan>();
        // Pressed straight after the shuffle with no Run between, so the touch falls while the
        // letters are on their way. Half a second later each must lie within one unit of its own
        // slot.
        stage.Press(540, 1142);
        stage.Run(.5f);
        Assert.All(Enumerable.Range(0, pan.numLetters), i => Assert.Equal(0, Vector2.Distance(pan.Slot(i), pan.At(i).Object.Position), 1f));
    }

    [Fact]
    public void ExtraWordsCountOnceAndTurnIntoRubies()
    {
        using var stage = Open();
        Draw(stage, "OR");
        stage.Run(1);
        // The same extra word again adds nothing, to the meter or to the total.
        Draw(stage, "OR");
        Assert.Equal((1, 1), (ExtraWord.Progress, ExtraWord.TotalAdded));
        (ExtraWord.Progress, ExtraWord.TotalAdded) = (12, 12);
        stage.Run(1);
        stage.Press("extra words");
        stage.Run(.5f);
        stage.Press("Claim");
        // The claim takes 5 off the meter, 12 to 7, raises the target to 10 and adds 2 rubies to
        // the 10 at the start.
        Assert.Equal((12, 7, 10), (CurrencyController.GetBalance(), ExtraWord.Progress, ExtraWord.Target));
        // The balance is right at once, but the number on the screen gets two seconds to reach it.
        stage.Run(2);
        Assert.Equal(12, stage.Find<CurrencyBallance>().Shown);
    }

    /// <summary>
    /// A negative meter counts as 0 before the word is added, which gives 1. The largest int must
    /// not overflow on adding one and ends at the cap of 99999.
    /// </summary>
    [Theory]
    [InlineData(-7, 1)]
    [InlineData(int.MaxValue, 99999)]
    public void ADamagedMeterGoesOn(int stored, int after)
    {
        using var stage = Open();
        // Written after the game has opened, so the repair has to happen when the word is counted
        // and not only at the start.
        CPlayerPrefs.SetInt("extra_progress", stored);
        Draw(stage, "OR");
        Assert.Equal(after, ExtraWord.Progress);
    }

    [Fact]
    public void TheFirstHintIsFree()
    {
        using var stage = Open();
        stage.Press("hint");
        stage.Steps(2);
        Assert.Equal("100", Board(stage)[0]);
        stage.Run(.5f);
        // The second hint must not appear within two steps as the first did. It comes after a
        // wait, within six seconds, and uncovers the next letter of the same line.
        stage.Press("hint");
        stage.Steps(2);
        Assert.Equal("100", Board(stage)[0]);
        stage.RunUntil(() => Board(stage)[0] == "110", 6);
        // Both hints are counted, under a key that ends in world, part and level.
        Assert.Equal(("110", 2), (Board(stage)[0], stage.Session.Progress.GetInt("numhint_used_0_0_0")));
    }

    /// <summary>
    /// After 30 hours one letter is given, after 60 two. After 100 hours there are still two
    /// letters, but 5 to 7 rubies join the 10 at the start.
    /// </summary>
    [Theory]
    [InlineData(30, 1, 10, 10)]
    [InlineData(60, 2, 10, 10)]
    [InlineData(100, 2, 15, 17)]
    public void WhoComesBackFindsLettersAndRubiesOnce(int hours, int letters, int least, int most)
    {
        using var stage = Open();
        Draw(stage, "FOR");
        var away = stage.Find<NotificationController>();
        away.OutGame();
        // Overwrites the time stored by OutGame with one in seconds: 30 hours are 108000.
        CPlayerPrefs.SetDouble("out_game_time", CUtils.GetCurrentTime() - 3600 * hours);
        away.InGame();
        // The second return follows at once and must give nothing more.
        away.InGame();
        // Three of the shown letters come from drawing FOR; the rest are gifts.
        Assert.Equal(3 + letters, Prefs.LevelProgress.Sum(l => l.Count(c => c == '1')));
        Assert.InRange(CurrencyController.GetBalance(), least, most);
    }

    /// <summary>
    /// Letters are hidden at (0, 1) and (1, 2). Skipping none gives the first; skipping one would
    /// give the last and fill the board, so the answer is null.
    /// </summary>
    [Fact]
    public void TheLastHiddenLetterIsNeverGiven() =>
        Assert.Equal([(0, 1), null], new[] { 0, 1 }.Select(skip => NotificationController.GetUnlockLetterIndex(["10", "1101"], skip)));

    [Fact]
    public void APlaceThatFitsNoLevelLeadsToAPlayableOne()
    {
        // None of the three numbers fits. The win leads to 0, 0, 1, so the level played was 0, 0,
        // 0.
        using var stage = Open(77, -3, 900);
        Solve(stage);
        Assert.Equal(new(0, 0, 1), GameState.Current);
    }

    [Fact]
    public void ThePauseLeadsToTheLevelsTheWorldsAndHome()
    {
        using var stage = Open(2, 1, 4);
        // the level's name
        stage.Press(540, 92);
        stage.Run(.5f);
        stage.Press("Levels");
        stage.Run(.5f);
        Assert.Equal(DishScenes.Levels, stage.SceneName);
        // Back from the levels leads to the worlds, where Lily Cove is part 0 of world 2; the
        // place it started from was part 1.
        stage.Press("back");
        stage.Run(.5f);
        stage.Press("Lily Cove");
        stage.Run(.5f);
        stage.Press("level 3");
        stage.Run(.5f);
        Assert.Equal((DishScenes.Game, new LevelPlace(2, 0, 2)), (stage.SceneName, GameState.Current));
    }
}
