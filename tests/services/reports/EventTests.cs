/*
 * Checks the events a game reports about itself: how their bodies are built, which of the static
 * counts end with a level or a game, and when a report goes out. The tests set fields of
 * EventsManager by hand, call one of the reporting methods and compare the stage's events or the
 * fields. Since these fields are static, a value stays until some call clears it, and that is what
 * several of the tests are about.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services.Reports;

public class EventTests
{
    /// <summary>
    /// Each text becomes the key around the next one, and the last holds true. Empty texts and
    /// nulls are passed over, so "", "a", null, "c" gives a around c; with no text at all the body
    /// is empty.
    /// </summary>
    [Theory]
    [InlineData(new string?[] { "OneLine", "Level3" }, """{"OneLine":{"Level3":true}}""")]
    [InlineData(new string?[] { }, "")]
    [InlineData(new string?[] { "", "a", null, "c" }, """{"a":{"c":true}}""")]
    [InlineData(new string?[] { "5\" disc" }, """{"5\" disc":true}""")]
    public void TextsLieOneInTheOther(string?[] texts, string body)
    {
        using var stage = Stage.Of(_ => { });
        // Fills up with null, because ReportEvent takes five texts and the rows have fewer.
        string? At(int i) => i < texts.Length ? texts[i] : null;
        VADivoderor.inst.ReportEvent("Event", At(0), At(1), At(2), At(3), At(4));
        Assert.Equal([new("Event", body)], stage.Events);
    }

    [Fact]
    public void ALevelIsReportedAndItsCountsEndWithIt()
    {
        using var stage = Stage.Of(_ => { });
        // Comes before the counts are set, since it clears the boosters, as the end of this test
        // shows.
        EventsManager.SendLevelStarted();
        (EventsManager.BoosterCount, EventsManager.RetryCount_LevelBasedEvent, EventsManager.RetryCount_GameBasedEvent) = (3, 2, 2);
        StaticsForEvents.EventLevelStart("Rings", 7);
        // These four seconds between start and end are the ones named in the log.
        stage.Run(4);
        StaticsForEvents.EventLevelComplete("Rings", 7);
        Assert.Equal([new("LevelStarted", """{"Rings":{"Level7":true}}"""), new("LevelCompleted", """{"Rings":{"Level7":true}}""")], stage.Events);
        Assert.Contains(stage.Log.Entries, e => e.Text == "Level completed in 4 seconds");
        // The end of the level clears only its own retries; the boosters stay until the next level
        // starts, and the retries of the game stay here too.
        Assert.Equal((3, 0, 2), (EventsManager.BoosterCount, EventsManager.RetryCount_LevelBasedEvent, EventsManager.RetryCount_GameBasedEvent));
        EventsManager.SendLevelStarted();
        Assert.Equal(0, EventsManager.BoosterCount);
    }

    [Fact]
    public void LeavingAGameForgetsItsCardButNotWhichGameItWas()
    {
        using var stage = Stage.Of(_ => { });
        (EventsManager.gameName, EventsManager.gameType, EventsManager.LevelNumber, EventsManager.Placement) = (GameName.Ludo, GameType.Casual, 5, "Hint");
        (EventsManager.gameCategory, EventsManager.badgeType, EventsManager.orderId) = (GameCategory.Score, BadgeType.Hot, 4);
        EventsManager.RetryCount_GameBasedEvent = 9;
        EventsManager.SendGameFinished(GameStatus.Exit);
        // The category, badge, order and retries of the game are cleared, while its name, type,
        // level and placement can still be read by later reports.
        Assert.Equal((GameCategory.Default, BadgeType.None, 0, 0),
            (EventsManager.gameCategory, EventsManager.badgeType, EventsManager.orderId, EventsManager.RetryCount_GameBasedEvent));
        Assert.Equal((GameName.Ludo, GameType.Casual, 5, "Hint"),
            (EventsManager.gameName, EventsManager.gameType, EventsManager.LevelNumber, EventsManager.Placement));
    }

    /// <summary>
    /// The retry counts, for both level and game, only where the open scene is the one named in
    /// CountsRetriesIn.
    /// </summary>
    [Theory]
    [InlineData("ScrewColorPuzzle", 1)]
    [InlineData("Gameplay", 0)]
    public void OnlyTheScrewPuzzleCountsRetriesByItsPanel(string scene, int counted)
    {
        var book = new SceneBook();
        book.Add(nameof(GameName.NutGame), scene, _ => { });
        using var stage = Stage.Open(nameof(GameName.NutGame), scene, program: new(book));
        GameTable.Of(stage.Session).Games =
            [new GameRecord { Name = GameName.NutGame, Title = "", Type = GameType.Puzzle, Scenes = [], Picture = _ => { }, Ground = Pal.Sky, CountsRetriesIn = "ScrewColorPuzzle" }];
        LevelFinishEvents.RetryEvent();
        Assert.Equal((counted, counted), (EventsManager.RetryCount_GameBasedEvent, EventsManager.RetryCount_LevelBasedEvent));
    }

    [Fact]
    public void TheSwitchesAreTrueWhenOff()
    {
        // A stored 2 reads as true, and the two switches that were never stored read as false;
        // writing true stores a 1.
        using var stage = Stage.Of(_ => { }, store => store.Common.Set("SOUND", 2));
        Assert.Equal((false, true, false), (StaticsForEvents.isMusicOnOff, StaticsForEvents.isSoundOnOff, StaticsForEvents.isVibOnOff));
        StaticsForEvents.isVibOnOff = true;
        Assert.Equal(1, stage.Store.Common.GetInt("VIB"));
    }

    [Fact]
    public void TheReporterSurvivesScenesAndASecondOneGivesWay()
    {
        // The build makes a second reporter in the scene, which has to give way to the one that is
        // there already.
        using var stage = Stage.Of(s => s.World.Add("another").Add<VADivoderor>());
        var first = VADivoderor.inst;
        stage.Steps(2);
        Assert.Null(stage.Scene.Child("another"));
        // The scene is built anew and the first reporter must outlive that, still being the one in
        // inst.
        stage.Session.Reload();
        stage.Steps(3);
        Assert.Same(first, VADivoderor.inst);
        Assert.True(first.Alive);
    }

    [Fact]
    public void AVariantIsReportedAtTheNextStep()
    {
        using var stage = Stage.Of(_ => { });
        AppmetricaEventsManager.ComaparisonTestAB("MergeByLine", "B", "AdTimer : 30");
        // The call only hands the report over; it goes out when the next step runs.
        Assert.Empty(stage.Events);
        stage.Steps(1);
        Assert.Equal([new("METICA_TEST_AB_RESULT", """{"MergeByLine":{"Variant_B":"AdTimer : 30"}}""")], stage.Events);
    }
}
