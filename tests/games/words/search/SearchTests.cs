/*
 * Plays the word search from the first start through hints, daily puzzle and lists, and checks the
 * save file and the builder that works beside the scene. Open can put a save file in place before
 * the game starts; Draw follows the path that SearchProof finds, and Solve draws the words still
 * missing. The checks mostly read the GameManager. After a word its letters fly for a while, so it
 * matters whether a test runs time before its next press.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Words.Search;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Words;

public class SearchTests
{
    const string Scene = "WordSearch";

    static Stage Open(string? save = null)
    {
        // Without a save no file is written, which makes it a first start.
        var stage = Stage.Open("WordSearch", Scene, store => { if (save != null) store.File(GameManager.FileName).Save(save); });
        stage.Run(.5f);
        return stage;
    }
    /// <summary>
    /// Looked up at each call, so that no test holds on to a manager from before a reload.
    /// </summary>
    static GameManager Game(Stage stage) => stage.Find<GameManager>();
    static void Draw(Stage stage, string word, float seconds = .2f) => stage.Stroke(SearchProof.Way(stage.Session, word), seconds);
    /// <summary>
    /// ToArray settles the missing words before the first stroke. A lazy query would read the
    /// active board again between strokes, when words are being marked and the last one may already
    /// have moved the game on.
    /// </summary>
    static void Solve(Stage stage) { foreach (string w in Game(stage).ActiveBoardState!.words.Where((_, i) => !Game(stage).ActiveBoardState!.foundWords[i]).ToArray()) Draw(stage, w); }

    [Fact]
    public void AFirstStartLeadsIntoTheFirstBoardWithThreeHints()
    {
        using var stage = Open();
        var game = Game(stage);
        // The daily index is -1 while a category is played.
        Assert.Equal(("Animals", 0, 3, -1), (game.ActiveCategory, game.ActiveLevelIndex, game.CurrentHints, game.ActiveDailyPuzzleIndex));
        Assert.Equal((1, 1), (stage.Session.Progress.GetInt("FirstWSearch"), stage.Session.Progress.GetInt("LevelWordSearch")));
        Assert.Equal(UIScreenGame.Id, stage.Find<UIScreenController>().currentUIScreen!.id);
    }

    [Fact]
    public void TheLastWordStoresTheWinAtOnceAndNextGoesOn()
    {
        using var stage = Open();
        // A copy, because the win makes the next level active before this test is done with the
        // words.
        string[] words = [.. Game(stage).ActiveBoardState!.words];
        // backwards it is no word, and a quick stroke misses no letter
        stage.Stroke([.. SearchProof.Way(stage.Session, words[0]).Reverse()], .1f);
        Assert.DoesNotContain(true, Game(stage).ActiveBoardState!.foundWords);
        foreach (string w in words) Draw(stage, w, .03f);
        Assert.True(Game(stage).IsLevelCompleted("Animals", 0));
        // Read before next is pressed: the level index and number have already moved on, and the
        // hints are still 3, so an ordinary win pays none.
        Assert.Equal((1, 3, 2), (Game(stage).ActiveLevelIndex, Game(stage).CurrentHints, stage.Session.Progress.GetInt("LevelWordSearch")));
        stage.PressWhenReady("next");
        stage.Run(.5f);
        Assert.Equal(("Animals_1", 3), (Game(stage).ActiveBoardState!.wordBoardId, Game(stage).ActiveBoardState!.words.Length));
        Assert.Equal((2, 1), (EventsManager.LevelNumber, stage.Store.Common.GetInt("LevelDoDieRuruVoverav")));
        Assert.DoesNotContain(stage.Events, e => e.Name.StartsWith("Level", StringComparison.Ordinal));
    }

    [Fact]
    public void AHandDrawsTheFirstWordUntilThePlayerHasFoundOne()
    {
        using var stage = Open();
        // No hand in the scene counts as an invisible one.
        float Hand() => stage.Session.Find<Common.PointingHand>()?.Object.Alpha ?? 0;
        stage.Run(1.5f);
        Assert.Equal(1, Hand());
        // A stroke that finds no word hides the hand only for a while; it is back 1.6 seconds
        // later.
        stage.Stroke([new(220, 1450), new(860, 820)], .2f);
        Assert.Equal(0, Hand());
        stage.Run(1.6f);
        Assert.Equal(1, Hand());
        Draw(stage, Game(stage).ActiveBoardState!.words[1]);
        // Twice the time the hand needed before, so its absence means that it stays away once a
        // word is found.
        stage.Run(3);
        Assert.Equal(0, Hand());
    }

    [Fact]
    public void WhileLettersFlyTheBoardStaysAsItIsAndALevelStartsOnce()
    {
        using var stage = Open();
        // each start sets the count back
        EventsManager.BoosterCount = 2;
        // A second call on a board in play must not start it again, or the 2 would be lost.
        stage.Find<WordSearchGame>().Start2();
        stage.Run(.5f);
        Assert.Equal(2, EventsManager.BoosterCount);
        Draw(stage, Game(stage).ActiveBoardState!.words[0]);
        // Three presses while the letters fly. The check right after them shows that none has
        // acted yet: the word is still found, the hints are 3 and the screen is the same.
        stage.Press("Hint");
        stage.Press("category");
        stage.Press("retry");
        Assert.Equal((true, 3, UIScreenGame.Id), (Game(stage).ActiveBoardState!.foundWords[0], Game(stage).CurrentHints, stage.Find<UIScreenController>().currentUIScreen!.id));
        // the restart only waits for them
        stage.Run(1);
        Assert.DoesNotContain(true, Game(stage).ActiveBoardState!.foundWords);
    }

    [Theory]
    [InlineData("Hint", 2, UIScreenGame.Id)]
    [InlineData("category", 3, UIScreenCategoryLevels.Id)]
    public void WhatIsPressedWhileLettersFlyComesWhenTheyHaveLanded(string button, int hints, string screen)
    {
        using var stage = Open();
        Draw(stage, Game(stage).ActiveBoardState!.words[0]);
        // Makes sure that the letters are still flying; otherwise the press would act at once and
        // the test would show nothing about waiting.
        Assert.True(Game(stage).AnimatingWord);
        stage.Press(button);
        stage.Run(1);
        // The hint button spends one of the three hints, the category button none, but it changes
        // the screen.
        Assert.Equal((hints, screen), (Game(stage).CurrentHints, stage.Find<UIScreenController>().currentUIScreen!.id));
    }

    [Fact]
    public void ACategoryEarnsOneHintWhenItsLastBoardIsDone()
    {
        // Fourteen of the fifteen boards are stored as done, all but index 1, so a single win
        // completes the category and lifts the hints from 0 to 1.
        string done = string.Join(',', Enumerable.Range(0, 15).Where(i => i != 1).Select(i => $"\"Garden_{i}\""));
        using var stage = Open($"{{\"currentHints\":0,\"activeCategory\":\"Garden\",\"activeLevelIndex\":1,\"completedLevels\":[{done}]}}");
        Solve(stage);
        Assert.Equal(1, Game(stage).CurrentHints);
        stage.PressWhenReady("next");
        stage.Run(.5f);
        // Solves the same board once more. The category was complete before, so the hint isn't
        // paid a second time.
        Game(stage).StartLevel("Garden", 1);
        Solve(stage);
        Assert.Equal(1, Game(stage).CurrentHints);
    }

    [Fact]
    public void TheDailyPuzzlePaysAHintAndWaitsForTheNextDay()
    {
        using var stage = Open();
        var now = new DateTime(2030, 5, 17, 18, 56, 51);
        // The game takes the time from here, and changing now later moves its clock too.
        Game(stage).Now = () => now;
        Game(stage).StartDailyPuzzle();
        stage.Run(.3f);
        // Kept before solving, as the win ends the daily puzzle and the index is needed for the
        // checks below.
        int drawn = Game(stage).ActiveDailyPuzzleIndex;
        Solve(stage);
        // The wait ends at midnight and not 24 hours later: played at 18:56 on the 17th, the next
        // puzzle opens as the 18th begins. The win pays one hint, 3 to 4.
        Assert.Equal((4, new DateTime(2030, 5, 18), ""), (Game(stage).CurrentHints, Game(stage).NextDailyPuzzleAt, Game(stage).ActiveCategory));
        Assert.True(Game(stage).IsLevelCompleted(GameManager.dailyPuzzleId, drawn));
        now = now.AddDays(1);
        Game(stage).StartDailyPuzzle();
        // On the new day the puzzle solved the day before no longer counts as completed.
        Assert.False(Game(stage).IsLevelCompleted(GameManager.dailyPuzzleId, drawn));
        // unfinished it stays for its day, also for who goes home in between
        int next = Game(stage).ActiveDailyPuzzleIndex;
        // Four visits an hour apart run from 19:56 to 22:56 and so stay within the 18th. Each
        // drops the board first, yet must return to the same puzzle.
        for (int visit = 0; visit < 4; visit++)
        {
            Game(stage).RemoveAllBoardState();
            now = now.AddHours(1);
            Game(stage).StartDailyPuzzle();
            Assert.Equal((next, true), (Game(stage).ActiveDailyPuzzleIndex, Game(stage).DailyWait <= TimeSpan.Zero));
        }
        // who finishes it after midnight still has the new day's
        now = now.Date.AddDays(1);
        stage.Run(.3f);
        Solve(stage);
        // The puzzle of the 18th was solved on the 19th; it must not use up the one of the 19th.
        Assert.True(Game(stage).DailyWait <= TimeSpan.Zero);
        Game(stage).StartDailyPuzzle();
        // Starting alone already sets the next date, here the 20th. That doesn't lock the puzzle
        // just begun, as the visits above show.
        Assert.Equal(now.AddDays(1), Game(stage).NextDailyPuzzleAt);
    }

    [Fact]
    public void HintsGoRoundTheWordsAndComeBackFromTheFile()
    {
        using var stage = Open();
        stage.Press("Hint");
        stage.Run(.2f);
        stage.Press("Hint");
        // Each pair is a word and a letter in it. The second hint goes to the next word instead of
        // the second letter of the first.
        Assert.Equal([(0, 0), (1, 0)], Game(stage).ActiveBoardState!.hintLettersShown);
        stage.Session.Reload();
        stage.Run(.5f);
        // The next hint is for word 2, and two of the three hints are spent. After the reload both
        // numbers must come from the file.
        Assert.Equal((2, 1), (Game(stage).ActiveBoardState!.nextHintIndex, Game(stage).CurrentHints));
        Assert.Equal(2, Game(stage).ActiveBoardState!.hintLettersShown.Count);
        // who goes home gives up what he has found, but not what hints have shown
        Game(stage).SavedBoardStates.Values.Single().foundWords[0] = true;
        Game(stage).RemoveAllBoardState();
        var kept = Game(stage).SavedBoardStates.Values.Single();
        Assert.Equal((2, false), (kept.hintLettersShown.Count, kept.foundWords.Contains(true)));
    }

    [Fact]
    public void HomeAsksBeforeFoundWordsAreGivenUpAndSaysWhy()
    {
        using var stage = Open();
        // Marked directly instead of drawn, so no letters are flying when home is pressed.
        Game(stage).ActiveBoardState!.foundWords[0] = true;
        stage.Run(30);
        stage.Press("home");
        stage.Run(1);
        // The first press only holds the time and shows the toast; the scene is left by the second
        // button, pause home.
        Assert.Equal((true, "WordSearch"), (stage.Session.Time.IsHeld, stage.SceneName));
        Assert.NotNull(stage.Scene.Stage.Child("toast"));
        stage.Press("pause home");
        stage.Run(1);
        Assert.NotEqual("WordSearch", stage.SceneName);
    }

    /// <summary>
    /// With no hints left, the press can only succeed by earning one. That happens within eight
    /// seconds where NoAds is 0 and not at all where it is 1.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void WithoutHintsAShortPauseEarnsOneWhereThereAreAdvertisements(int noAds, bool earned)
    {
        using var stage = Open("{\"currentHints\":0}");
        stage.Store.Common.Set("NoAds", noAds);
        stage.Press("Hint");
        Assert.Equal(earned, stage.RunUntil(() => Game(stage).ActiveBoardState!.hintLettersShown.Count > 0, 8));
    }

    /// <summary>The form of the file, to the letter.</summary>
    const string Saved = """{"currentHints":7,"activeCategory":"Say \"hi\" \\o/","activeLevelIndex":2,"ActiveDailyPuzzleIndex":-1,"NextDailyPuzzleAt":"20300518","LevelsToCompleteBeforeAd":3,"savedBoardStates":[{"wordBoardId":"Sea_0","wordBoardSize":2,"nextHintIndex":0,"words":["EEL"],"foundWords":[True,False],"tileStates":[2,2,2,0],"tileLetters":["E","E","L","!"],"hintLetters":["0,1"]}],"completedLevels":["Sea_1","Sea_2"]}""";

    [Fact]
    public void TheSaveFileKeepsItsForm()
    {
        // A raw string takes a backslash as it stands, so the exclamation mark holds the place of
        // the zero character, the letter of an empty tile.
        string text = Saved.Replace('!', '\0');
        // Reading and writing must give back the same text, with the escaped quotes and the
        // capital in True and False, which standard JSON doesn't have. The day passed in is the
        // one before the stored date, so that date stays as it is.
        Assert.Equal(text, SaveFile.Read(text, new(2030, 5, 17)).Write());
    }

    /// <summary>
    /// The cases are a text cut off, a list in place of an object, a date that is none, hint
    /// positions too large for an int or not numbers, a board whose missing word has lost its
    /// tiles, and counts, level and size out of range.
    /// </summary>
    [Theory]
    [InlineData("{\"currentHints\":")]
    [InlineData("[]")]
    [InlineData("{\"NextDailyPuzzleAt\":\"soon\"}")]
    [InlineData("{\"savedBoardStates\":[{\"wordBoardId\":\"Animals_0\",\"hintLetters\":[\"99999999999,0\",\"a,b\"]}]}")]
    // the letters of BEE are gone, and ANT counts as found
    [InlineData("{\"savedBoardStates\":[{\"wordBoardId\":\"Animals_0\",\"wordBoardSize\":3,\"words\":[\"ANT\",\"BEE\",\"FOX\"],\"foundWords\":[True,False,False],@}]}")]
    [InlineData("{\"currentHints\":-5,\"activeCategory\":\"Sea\",\"activeLevelIndex\":99,\"savedBoardStates\":[{\"wordBoardId\":\"Sea_0\",\"wordBoardSize\":9}]}")]
    public void ADamagedFileLeadsIntoAPlayableGame(string text)
    {
        // as the first board has them, but for the word that is gone
        string[] letters = [.. WordBoards.Load("Animals_0")!.wordTiles.Select(t => t.letter.ToString())];
        // An attribute takes only constants, so the tiles are filled in here for the @. Tiles with
        // B or E get state 1 and the others 2; ANT and FOX have neither letter, so only BEE is
        // hit. Texts without an @ stay as they are.
        using var stage = Open(text.Replace("@",
            $"\"tileStates\":[{string.Join(',', letters.Select(l => "BE".Contains(l) ? 1 : 2))}],\"tileLetters\":[{string.Join(',', letters.Select(l => $"\"{l}\""))}]"));
        Solve(stage);
        stage.PressWhenReady("next");
        stage.Run(.5f);
        Assert.NotNull(Game(stage).ActiveBoardState);
    }

    [Theory, InlineData(null), InlineData(""), InlineData("{\"currentHints\":7,\"comp"), InlineData("\0\0\0\0")]
    public void AfterDamageTheLastGoodVisitCounts(string? text)
    {
        using var stage = Open("{\"currentHints\":7,\"completedLevels\":[\"Animals_0\",\"Animals_1\"]}");
        // The good file has been read by now. Null deletes it and the other texts overwrite it,
        // one of them cut off after the hints.
        if (text == null) stage.Store.File(GameManager.FileName).Delete(); else stage.Store.File(GameManager.FileName).Save(text);
        // the second time it is whole again
        for (int visit = 0; visit < 2; visit++)
        {
            stage.Session.Load(Scene, "WordSearch");
            stage.Run(.5f);
            // The two completed boards stand in none of the damaged texts, so they have to come
            // from what was kept of the good visit.
            Assert.Equal((7, 2), (Game(stage).CurrentHints, Game(stage).GetCompletedLevelCount("Animals")));
        }
    }

    /// <summary>
    /// The stored date lies far in the future, as after a clock that once ran ahead. It is drawn
    /// back to the next midnight, so the wait is at most the rest of the day.
    /// </summary>
    [Fact]
    public void AClockThatWasSetBackCostsNoPuzzles() =>
        Assert.Equal(new(2030, 5, 18), SaveFile.Read("{\"NextDailyPuzzleAt\":\"99991231\"}", new(2030, 5, 17, 9, 0, 0)).NextDailyPuzzleAt);

    [Fact]
    public void BoardsAreBuiltBesideTheScene()
    {
        using var stage = Open();
        var creator = stage.Scene.Stage.Add("creator").Add<WordBoardCreator>();
        List<WordBoard> done = [];
        string[] words = ["CROCODILE", "HEN", "OWL", "A"];
        Assert.True(creator.StartCreatingBoard("one", words, done.Add, 5));
        // An id that is still being built is refused, so the same board isn't made twice.
        Assert.False(creator.StartCreatingBoard("one", words, done.Add));
        Assert.True(creator.StartCreatingBoard("given up", words, done.Add));
        Assert.Equal(["one", "given up"], creator.CurrentlyCreatingBoards);
        // A board given up must not call done: the list below holds only the other one.
        creator.AbortBoardCreation("given up");
        // The building needs real time, hence the sleep, and its result is fetched by the steps of
        // the stage. The bound keeps a builder that never finishes from hanging the test; 6000
        // sleeps of 10 milliseconds are about a minute.
        for (int i = 0; i < 6000 && done.Count == 0; i++) { stage.Steps(1); Thread.Sleep(10); }
        Assert.Equal([("one", 5, WordBoard.BoardState.DoneSuccess)], done.Select(b => (b.id, b.randSeed, b.boardState)));
        // a time limit of nothing is over at once: the next seed's turn, until one is quick enough
        creator.StartCreatingBoard("short of time", words, done.Add, 5, restartTimer: 0);
        for (int i = 0; i < 6000 && done.Count == 1; i++) { stage.Steps(1); Thread.Sleep(10); }
        Assert.Equal(2, done.Count);
        // Once the board is delivered its id is no longer taken.
        Assert.False(creator.IsCreatingBoard("short of time"));
    }

    [Fact]
    public void TheListsLeadToAnyOpenLevel()
    {
        using var stage = Open();
        stage.Press("category");
        stage.Run(.5f);
        Assert.Equal([LevelListItem.Kind.Normal, LevelListItem.Kind.Locked], stage.All<LevelListItem>().Take(2).Select(l => l.Type));
        // Level 2 is locked as long as the first board isn't done, so the press must leave the
        // screen as it is.
        stage.Press("level 2");
        Assert.Equal(UIScreenCategoryLevels.Id, stage.Find<UIScreenController>().currentUIScreen!.id);
        stage.Run(.5f);
        stage.Press("back");
        stage.Run(.5f);
        stage.Press("Sea");
        stage.Run(.5f);
        stage.Press("level 1");
        stage.Run(.5f);
        // Another category can be entered without finishing Animals, and its level 1 is the board
        // with index 0.
        Assert.Equal("Sea_0", Game(stage).ActiveBoardState!.wordBoardId);
    }
}
