/*
 * Checks the matching game, from its level data to what a finished level leaves in the store. Most
 * scene tests go through Join, which drags from one card to another and gives the scene time to
 * settle; Win and Next build on it to finish a level and move on. Options 0 to 2 are the left
 * cards and 3 to 5 the right ones, and Partner gives the right card that belongs to a left one.
 * Lines are kept in submittedCombinations, and the third one decides the level.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji.Match;
using Tessarine.Services;

namespace Tessarine.Tests.Emoji;

public class MatchTests
{
    /// <summary>
    /// The level is stored counted from 0, while LevelRun.Number counts from 1: Open(3) shows level
    /// 4.
    /// </summary>
    static Stage Open(int level = 0, Action<Section>? store = null) => Stage.Open("EmojiPuzzle", "MiniGameMatch", s =>
    {
        s.Common.Set("AgePanelPuzzle", 1);
        s.Section("EmojiPuzzle").Set("MatchGameLevel", level);
        store?.Invoke(s.Section("EmojiPuzzle"));
    });

    /// <summary>
    /// Looked up afresh at each call, because a reload or the next level puts a new game in place
    /// of the one found before.
    /// </summary>
    static MiniGameMatch Game(Stage stage) => stage.Find<MiniGameMatch>()!;
    static Vector2 Card(Stage stage, int option) => Game(stage).Options[option].Object.Position;
    static void Join(Stage stage, int left, int right) { stage.Stroke([Card(stage, left), Card(stage, right)], .2f); stage.Run(.3f); }
    static Section Saved(Stage stage) => stage.Store.Section("EmojiPuzzle");

    static void Win(Stage stage)
    {
        for (int i = 0; i < 3; i++) Join(stage, i, Game(stage).Levels.Partner(i));
    }

    /// <summary>
    /// The panel comes some time after the third line, so this waits up to 5 seconds for it before
    /// pressing.
    /// </summary>
    static void Next(Stage stage)
    {
        stage.RunUntil(() => stage.All<WinPanel>().Any(), 5);
        stage.PressWhenReady("next");
        stage.Run(.1f);
    }

    /// <summary>In all its guises: six looks that differ, of pictures that exist, and never partners all opposite each other.</summary>
    [Fact]
    public void EveryLevelCanBeReadInEveryRound()
    {
        // Levels times rounds: the later guises have to be as readable as the first.
        foreach (var (n, round) in from n in Enumerable.Range(0, MatchingLevels.Count) from round in Enumerable.Range(0, MatchList.Rounds) select (n, round))
        {
            var level = MatchList.Read(n, round);
            CardLook[] looks = [.. Enumerable.Range(0, 6).Select(level.Look)];
            Assert.Equal(6, looks.Distinct().Count());
            // A level may have no joke for a pair, or a joke for one half only; OfType drops these
            // nulls so that just real looks are checked.
            var becomes = Enumerable.Range(0, 3).Select(level.Joke).SelectMany(j => (CardLook?[])[j?.Left, j?.Right]).OfType<CardLook>();
            Assert.All(looks.Concat(becomes), l => Assert.True(CardPictures.Exists(l.Picture), $"{n + 1}: {l}"));
            // Partners in the same slot lie opposite each other. At least one pair in each
            // arrangement must differ, or three straight lines would win without reading.
            for (int a = 0; a < MatchingLevels.Arrangements; a++)
                Assert.Contains(Enumerable.Range(0, 3), i => MatchingLevels.SlotOf(i, a) != MatchingLevels.SlotOf(level.Partner(i), a));
        }
    }

    /// <summary>Kept faces come first, each once, and a damaged entry doesn't count.</summary>
    [Fact]
    public void TheFamilyPhotoShowsKeptFaces()
    {
        // The first digit tells the part and the second the entry. Entries 0 (3 with 11) and 2 (1
        // with 1) are whole; entry 1 has 99 and no second part. Two kept faces therefore fill the
        // first two cards, and the third gets another face.
        using var stage = Open(39, s =>
        {
            s.Set("totalEmojiSaved", 3);
            s.Set("FavEmoji_12", 1);
            s.Set("FavEmoji_22", 1);
            s.Set("FavEmoji_11", 99);
            s.Set("FavEmoji_10", 3);
            s.Set("FavEmoji_20", 11);
        });
        Assert.Equal(["#ball-happy", "#star-dizzy", "#pumpkin-laugh"], Enumerable.Range(0, 3).Select(i => Game(stage).Levels.Look(i).Picture));
    }

    /// <summary>Whoever was hidden stays known, also after a wrong line that was taken off again; two wrong halves make a monster.</summary>
    [Fact]
    public void AJoinedCardShowsWhoItIs()
    {
        using var stage = Open(10);
        int right = Game(stage).Levels.Partner(1);
        Assert.Equal("shadow", Game(stage).Options[right].Shown.Way);
        // A wrong line to the hidden card; the next one also starts at card 0 and so takes it off.
        // The card must stay uncovered although its line is gone.
        Join(stage, 0, right);
        Join(stage, 0, Game(stage).Levels.Partner(0));
        stage.Run(1);
        Assert.Equal("", Game(stage).Options[right].Shown.Way);

        // Here the change does not last: once the right line replaces the wrong one, card 0 is a
        // whole fox and the card left over is the right half of the panda again.
        using var halves = Open(24);
        Join(halves, 0, Game(halves).Levels.Partner(1));
        Assert.Equal("left fox panda", $"{Game(halves).Options[0].Shown}");
        Join(halves, 0, Game(halves).Levels.Partner(0));
        Assert.Equal(("fox", "right panda"), ($"{Game(halves).Options[0].Shown}", $"{Game(halves).Options[Game(halves).Levels.Partner(1)].Shown}"));
    }

    [Fact]
    public void ALineTakesThePlaceOfThoseAtItsEnds()
    {
        using var stage = Open(2);
        var level = Game(stage).Levels;
        // The second line shares card 0 with the first, the third shares card 4 with the second.
        // Each replaces the one before, so the count stays at 1 and the line left is 1 with 4.
        Join(stage, 0, 3);
        Join(stage, 0, 4);
        Assert.Equal(1, level.numberOfAnswersSubmitted);
        Join(stage, 1, 4);
        Assert.Equal(1, level.numberOfAnswersSubmitted);
        Assert.True(level.submittedCombinations.Single(c => c.hasSubmitted).Has(1));
        // onto the own side, and out and back again
        stage.Stroke([Card(stage, 0), Card(stage, 2)], .2f);
        stage.Stroke([Card(stage, 0), new(540, 800), Card(stage, 0)], .3f);
        Assert.Equal(1, level.numberOfAnswersSubmitted);
        Assert.Null(level.currentPoint);
    }

    [Fact]
    public void ASecondFingerOnTheCardLeavesTheBandToTheFirst()
    {
        using var stage = Open(2);
        var (from, to, input) = (Card(stage, 0), Card(stage, 4), stage.Session.Input);
        stage.Stroke([from, to], .3f, release: false);
        // Finger 1 presses, moves and lets go on the same card while the first finger still holds
        // the band over card 4. Its release must neither end nor redirect the band, so the line
        // still joins 4.
        input.Press(1, from);
        stage.Run(.1f);
        input.Move(1, from + new Vector2(20, 30));
        stage.Run(.1f);
        input.Release(1, from);
        stage.Run(.1f);
        stage.Release(to.X, to.Y);
        Assert.True(Assert.Single(Game(stage).Levels.submittedCombinations, c => c.hasSubmitted).Has(4));
    }

    [Fact]
    public void TheSceneMayEndWhileABandIsPulled()
    {
        using var stage = Open();
        // Begins a band at each of the six cards, as both sides can start one. The finger lifts
        // only after the reload, when the card it pressed no longer exists.
        for (int option = 0; option < 6; option++)
        {
            stage.Run(1);
            stage.Stroke([Card(stage, option), Card(stage, (option + 3) % 6)], .2f, release: false);
            stage.Session.Reload();
            stage.Run(.1f);
            stage.Release(540, 800);
        }
        Assert.Empty(stage.Log.Errors);
    }

    [Fact]
    public void TwoTapsJoinFromTheOneTappedLast()
    {
        using var stage = Open(2);
        // Tap 0 picks a card, tap 1 on the same side takes over as the start, and tap 5 closes the
        // line. The result is 1 with 5, and no start is left waiting.
        foreach (int option in (int[])[0, 1, 5]) { stage.Press(Card(stage, option).X, Card(stage, option).Y); stage.Run(.2f); }
        var line = Assert.Single(Game(stage).Levels.submittedCombinations, c => c.hasSubmitted);
        Assert.True(line.Has(1) && line.Has(5));
        Assert.Null(Game(stage).Levels.currentPoint);
    }

    [Fact]
    public void AWinIsStoredAtTheThirdLineAndPaidOnce()
    {
        using var stage = Open(1, s => s.Set("coins", 5));
        Win(stage);
        // Read straight after the third line, before any panel, so leaving early can't lose the
        // win. 5 coins and 10 for the level make 15; the second level done also makes a quiz due.
        Assert.Equal((2, 15, 1), (Saved(stage).GetInt("MatchGameLevel"), Saved(stage).GetInt("coins"), Saved(stage).GetInt("MatchAndMiniGames")));
        Assert.Equal((1, 0), (Saved(stage).GetInt("IsQuizLevel"), Saved(stage).GetInt("IsConnectImageLevel")));
        stage.Run(3);
        Assert.Equal(15, Saved(stage).GetInt("coins"));
    }

    [Fact]
    public void OneWrongPairLosesAndTheLevelStays()
    {
        using var stage = Open(3);
        int[] right = [.. Enumerable.Range(0, 3).Select(Game(stage).Levels.Partner)];
        // With three lines a single mistake can't stand alone: cards 1 and 2 swap partners while 0
        // is right. One right pair must not save the level.
        Join(stage, 0, right[0]);
        Join(stage, 1, right[2]);
        Join(stage, 2, right[1]);
        stage.Run(3);
        Assert.Equal(LevelStatus.Fail, stage.Find<LevelRun>()!.Outcome);
        Assert.Equal(3, Saved(stage).GetInt("MatchGameLevel"));
        stage.PressWhenReady("retry");
        stage.Run(.5f);
        Assert.Equal(4, stage.Find<LevelRun>()!.Number);
    }

    [Fact]
    public void AfterTheLastLevelTheFirstComesAgainInAnotherGuise()
    {
        // The stored level equals Count, one past the last index. Opening turns it into level 0 of
        // round 1, and the win that follows goes on to number 2.
        using var stage = Open(MatchingLevels.Count);
        Assert.Equal((0, 1, 1), (Saved(stage).GetInt("MatchGameLevel"), Saved(stage).GetInt("MatchRound"), stage.Find<LevelRun>()!.Number));
        Assert.Equal("bone", $"{Game(stage).Levels.Look(0)}");
        Win(stage);
        Next(stage);
        Assert.Equal(2, stage.Find<LevelRun>()!.Number);
    }
}
