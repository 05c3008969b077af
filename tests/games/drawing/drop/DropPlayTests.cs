/*
 * Plays the game of sleeping things that are woken by taps, with progress kept in a JSON file.
 * DropPlayTests goes through the scene: Open writes the file before the game starts, taps wake
 * things in a level's order, and LevelRun tells the outcome. DropLevelTests judges the levels
 * themselves with simulated games from DropTrial, where the right order must win at several paces
 * and random orders seldom. Levels are numbered from 1 but stored from 0, so level 2 is kept as 1.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Drop;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing.Drop;

public class DropPlayTests
{
    const string File = "EmojiEscape/SaveData.json";

    static Stage Open(int level = 1, Action<Store>? fill = null) => Stage.Open("EmojiEscape", "Save", store =>
    {
        store.File(File).Save($$"""{ "currentLevelNewMode": {{level - 1}} }""");
        // Runs after the file is written, so a test can replace it with a damaged one.
        fill?.Invoke(store);
    });

    /// <summary>
    /// Cuts the number out of the text without a JSON reader. It works only while this key is the
    /// last in the file, because just spaces, line ends and the closing brace are trimmed.
    /// </summary>
    static int Kept(Stage stage) => int.Parse(stage.Store.File(File).Read()!.Split("currentLevelNewMode\":")[1].Trim(' ', '}', '\r', '\n'));

    [Fact]
    public void TheHintGuidesThroughTheFirstLevelsAndAWinIsInTheFileBeforeItsPanel()
    {
        using var stage = Open(2);
        var level = DropLevels.Get(2);
        stage.Run(1);
        Assert.False(stage.CanPress("Hint"));
        // the plank can't be tapped before the ball
        stage.PressWorld(Place(level, level.Order[1]));
        Assert.Equal(0, stage.Find<SaveBallGamePlayManager>().countFallObjects);
        stage.Play(level.Solution());
        stage.RunUntil(() => stage.Find<LevelRun>().Outcome != null, 8);
        Assert.Equal(LevelStatus.Win, stage.Find<LevelRun>().Outcome);
        stage.Steps(2);
        // Level 2 was opened with 1 in the file; the 2 stands for level 3 and is there before
        // anyone presses "next".
        Assert.Equal(2, Kept(stage));
        stage.PressWhenReady("next");
        stage.Run(1);
        Assert.Equal(3, stage.Find<LevelRun>().Number);
    }

    [Fact]
    public void ABallThatIsLeftOutsideIsStungSoonAndOnce()
    {
        using var stage = Open(4);
        var level = DropLevels.Get(4);
        // the door first: the ball finds it closed
        stage.Play(level.Taps(level.Order.Reverse()));
        var bees = stage.All<SaveBeeEne>().ToArray();
        stage.RunUntil(() => bees.Any(b => b.On), 3);
        Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Outcome == LevelStatus.Fail, 2.5f));
        stage.Run(5);
        // The bees go on for another 5 s, yet the failure may be reported only once.
        Assert.Single(stage.Events, e => e.Name.Contains("Fail", StringComparison.OrdinalIgnoreCase));
        // A lost level leaves the stored progress at 3, which is level 4.
        Assert.Equal(3, Kept(stage));
    }

    [Fact]
    public void BeesThatAreThrownBackFindTheOtherBall()
    {
        // Three stones stand around the first ball, which shares its -3 with the hive, while the
        // second ball lies far to the right at 3.6.
        var level = new DropLevel
        {
            Hive = -3, Drops = 2, Order = [0, 1],
            Things = [new(DropKind.Ball, -3, -4.2f), new(DropKind.Ball, 3.6f, -2.4f), new(DropKind.Stone, -3, -3, 2.8f, .4f),
                new(DropKind.Stone, -4.2f, -4.2f, .4f, 2.4f), new(DropKind.Stone, -1.8f, -4.2f, .4f, 2.4f), new(DropKind.Stone, 3.6f, -4.1f, 1.6f, 1.8f)],
        };
        using var stage = DropTrial.Open(level);
        stage.Play(level.Solution());
        Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Outcome == LevelStatus.Fail, 4));
        // The failure alone wouldn't tell which ball was found; a bee beyond x = 2 has come over
        // to the second one.
        Assert.Contains(stage.All<SaveBeeEne>(), b => b.Object.WorldPosition.X > 2);
    }

    [Fact]
    public void APaidHintStartsTheSameLevelAgainWithTheHand()
    {
        using var stage = Open(9);
        stage.Run(1);
        Assert.Equal(1, Purse.FreeUses("HintsAvailableNewMode"));
        stage.Press("Hint");
        stage.Run(1);
        // The free hint is spent, and the level starts again under the same number with the hint
        // playing.
        Assert.Equal((9, true, 0), (stage.Find<LevelRun>().Number, stage.Find<SaveLevelSettings>().isPlayingHint, Purse.FreeUses("HintsAvailableNewMode")));
    }

    [Theory]
    [InlineData("no json", 1)]
    [InlineData("""{ "currentLevelNewMode": -7 }""", 1)]
    [InlineData("""{ "totalCash": 3 }""", 1)]
    [InlineData("""{ "currentLevelNewMode": 900 }""", 901)]
    public void AnyFileLeadsIntoAPlayableLevel(string text, int label)
    {
        using var stage = Open(fill: store => store.File(File).Save(text));
        Assert.Equal(label, stage.Find<LevelRun>().Label);
        Assert.InRange(stage.Find<LevelRun>().Number, 1, DropLevels.All.Count - 1);
        Assert.NotEmpty(stage.All<Sleeper>());
    }

    [Theory]
    [InlineData("{ cut")]
    [InlineData("""{ "totalCash": 3 }""")]
    public void ADamagedFileCostsNoProgressAndAFifthLevelMendsTheHints(string file)
    {
        using var stage = Open(fill: store =>
        {
            store.File(File).Save(file);
            // The section holds the progress as well: when the file can't give it, this 4 leads to
            // level 5.
            store.Section("EmojiEscape").Set("currentLevelNewMode", 4);
            store.Section("EmojiEscape").Set("HintsAvailableNewMode", -3);
        });
        Assert.Equal(5, stage.Find<LevelRun>().Label);
        stage.Run(.5f);
        stage.Play(DropLevels.Get(5).Solution());
        Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Outcome == LevelStatus.Win, 8));
        // The win adds a hint to a count that has been mended first: -3 and one more would only
        // make -2.
        Assert.Equal(1, Purse.FreeUses("HintsAvailableNewMode"));
    }

    [Fact]
    public void ASecondTapThatComesTooSoonWakesItsThingALittleLater()
    {
        using var stage = Open(5);
        var level = DropLevels.Get(5);
        var manager = stage.Find<SaveBallGamePlayManager>();
        stage.Run(.5f);
        stage.PressWorld(Place(level, level.Order[0]));
        stage.PressWorld(Place(level, level.Order[1]));
        // The second tap follows without any time between, so it is remembered and not carried out
        // yet; .25 s later it has taken effect.
        Assert.Equal(1, manager.countFallObjects);
        stage.Run(.25f);
        Assert.Equal(2, manager.countFallObjects);
    }

    [Fact]
    public void ATapOnAPanelOrAButtonWakesNobody()
    {
        using var stage = Open(3);
        stage.Run(.5f);
        stage.Press("gear");
        stage.Run(.5f);
        // The pause after each tap is longer than the time by which an early tap is delayed, so a
        // tap that got through the panel would show in the count.
        foreach (var thing in stage.All<Sleeper>().ToArray()) { stage.PressWorld(thing.Object.WorldPosition); stage.Run(.3f); }
        Assert.Equal(0, stage.Find<SaveBallGamePlayManager>().countFallObjects);
    }

    static System.Numerics.Vector2 Place(DropLevel level, int thing) => new(level.Things[thing].X, level.Things[thing].Y);
}

/// <summary>
/// The category lets a test run pick out or skip these simulations.
/// </summary>
[Trait("Category", "Levels")]
public class DropLevelTests
{
    /// <summary>How often somebody may win who taps the right things in any order, and in how many games.</summary>
    const double Careless = .25;
    /// <summary>
    /// With 60 games the limit of .25 + .08 allows 19 wins (.317) and refuses 20 (.333).
    /// </summary>
    const int Games = 60;
    /// <summary>Luck may add so much in so few games.</summary>
    const double Luck = .08;
    /// <summary>
    /// The limit for careless games holds only above this number, so from level 11 on.
    /// </summary>
    const int Hard = 10;

    [Fact]
    public void EachSolutionWinsAtAnyPaceAndCarelessTapsRarely()
    {
        Assert.True(DropLevels.All.Count >= 40);
        // Levels get their numbers before the work is spread over threads. Faults then arrive in
        // any order, so they are sorted for a steady message that names all of them at once.
        var faults = DropLevels.All.Select((level, i) => (level, n: i + 1)).AsParallel().SelectMany(l => Faults(l.level, l.n));
        Assert.Empty(faults.Order());
    }

    static IEnumerable<string> Faults(DropLevel level, int n)
    {
        if (level.Drops > 4) yield return $"{n} has more taps than eyes fit into the hive";
        // The pauses are seconds between taps: a solution has to work for quick hands as well as
        // for slow ones.
        foreach (float pause in new[] { 1f, 1.2f, 2, 4 }) if (!DropTrial.Wins(level, level.Order, pause)) yield return $"{n} fails with {pause} s between the taps";
        // The first two levels are checked only for their taps and their solution.
        if (n < 3) yield break;
        double won = DropTrial.Careless(level, Games, n);
        if (n > Hard && won > Careless + Luck) yield return $"{n} is won in {won:P0} of careless games";
    }
}
