/*
 * Tests the fruit jar in a running Stage. Open starts the play scene with a fixed seed and a store
 * filled as needed, and Put lays fruits into the jar without dropping them. Then the stage runs
 * on, and the tests read GameManager: what lies in the jar, what is held, what comes next and the
 * score. A stored HighScore above 0 keeps the first round's showing of how to aim out of the way.
 * Since fruits in contact merge as soon as time passes, counts and places must be read at the
 * right moment.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Blocks.Fruits;

namespace Tessarine.Tests.Games.Blocks;

public class FruitTests
{
    /// <summary>
    /// The same seed gives the same order of fruits, so a test that fails can be repeated.
    /// </summary>
    static Stage Open(int seed = 1, Action<Store>? fill = null) => Stage.Open("CandyDrop", FruitScene.Play, fill, seed);

    /// <summary>
    /// X counts from the middle of the jar. With above = 0 the fruit just stands on the floor,
    /// since its own radius is added. The fruit is handed back so that a test can change it before
    /// time runs.
    /// </summary>
    static Fruit Put(Stage stage, FruitType kind, float x, float above = 0) =>
        stage.Find<GameManager>().MakeInJar(kind, new(x, Jar.Floor + Fruit.RadiusOf(kind) + above));

    [Theory]
    [InlineData(FruitType.Blueberry, 1)]
    [InlineData(FruitType.Apple, 15)]
    [InlineData(FruitType.Pineapple, 55)]
    public void TwoEqualOnesBecomeTheNextKind(FruitType kind, int score)
    {
        using var stage = Open();
        var game = stage.Find<GameManager>();
        float r = Fruit.RadiusOf(kind);
        // The centres are 2r - .04 apart, so the two overlap a little and merge without having to
        // roll.
        Put(stage, kind, -r + .02f);
        Put(stage, kind, r - .02f);
        stage.Run(.3f);
        Assert.Equal([kind + 1], game.Released.Select(f => f.MyType));
        Assert.Equal(score, game.Score);
        // The store was empty, so the points of this one merge are also the new best and are
        // stored at once.
        Assert.Equal(score, stage.Session.Progress.GetInt("HighScore"));
    }

    /// <summary>
    /// Without a best score the place of the drop wanders left by itself, past -.5 within .6 s. The
    /// first press ends that: the fruit falls where the finger is, in the middle, and two seconds
    /// later nothing has wandered off again.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(50, false)]
    public void TheFirstRoundShowsHowToAimUntilSomebodyTouches(int best, bool shown)
    {
        using var stage = Open(fill: s => s.Section("CandyDrop").Set("HighScore", best));
        var game = stage.Find<GameManager>();
        stage.Run(.6f);
        Assert.Equal(shown, game.SpawnLoc.X < -.5f);
        stage.Press(540, 900);
        Assert.Equal(0, game.Released.Single().Object.X, .05f);
        stage.Run(2);
        Assert.Equal(0, game.SpawnLoc.X, .05f);
    }

    [Fact]
    public void OfThreeThatTouchTwoMergeAndTwoWatermelonsVanish()
    {
        using var stage = Open();
        var game = stage.Find<GameManager>();
        // At .7 apart the middle lemon touches both others. Only one pair may merge, into a
        // tomato, and the third lemon stays.
        for (int i = -1; i <= 1; i++) Put(stage, FruitType.Lemon, i * .7f);
        stage.Run(.5f);
        Assert.Equal([FruitType.Lemon, FruitType.Tomato], game.Released.Select(f => f.MyType).Order());
        // Remove changes the list, so the loop goes over a copy.
        foreach (var f in game.Released.ToArray()) game.Remove(f);
        int before = game.Score;
        // Watermelon is the last kind: two of them leave nothing behind and pay 120.
        Put(stage, FruitType.WaterMelon, -1.6f);
        Put(stage, FruitType.WaterMelon, 1.5f);
        stage.Run(.5f);
        Assert.Empty(game.Released);
        Assert.Equal(before + 120, game.Score);
    }

    [Fact]
    public void APressAimsInsideTheJarAndTheReleaseDropsWhatWasHeld()
    {
        using var stage = Open();
        var game = stage.Find<GameManager>();
        stage.Run(1);
        var (held, next) = (game.currentFruit!, game.NextFuitIndex);
        stage.Drag((540, 900), (1075, 900), release: false);
        // The finger is far outside the jar. The fruit stops where its edge touches the wall, at
        // half the width less its radius.
        Assert.Equal(Jar.HalfWidth - held.raduis, game.SpawnLoc.X, 3);
        stage.Release(1075, 900);
        Assert.Equal([held], game.Released);
        // A dropped fruit falls with threefold gravity and has the normal one again once it is
        // down. By then the announced fruit is the current one.
        Assert.Equal(3, held.MyRigidbody2D.GravityScale);
        stage.Run(1.2f);
        Assert.Equal(1, held.MyRigidbody2D.GravityScale);
        Assert.Equal(next, game.currentFriutIndex);
    }

    [Fact]
    public void TheMouseAimsWithoutAPressAndATapThatComesTooEarlyIsKept()
    {
        using var stage = Open(fill: s => s.Section("CandyDrop").Set("HighScore", 1));
        var game = stage.Find<GameManager>();
        stage.Run(1);
        stage.Session.Input.Move(0, new(800, 900));
        stage.Steps(2);
        // A mouse that only moves aims too. Stage x is measured from the middle, 540, and divided
        // by the size of one jar unit.
        Assert.Equal((800 - 540) / Jar.Unit, game.SpawnLoc.X, .01f);
        stage.Press(800, 900);
        stage.Run(.2f);
        stage.Press(300, 900);
        // .2 s after the first drop no new fruit is ready, so the second tap can't drop anything
        // yet. It is kept and carried out when the fruit comes, at the place of the tap; the wide
        // tolerance leaves room for a little rolling.
        Assert.Single(game.Released);
        stage.Run(.8f);
        Assert.Equal(2, game.Released.Count);
        Assert.Equal((300 - 540) / Jar.Unit, game.Released[1].Object.X, .3f);
    }

    [Fact]
    public void AChainHasOneWordAndOneNumber()
    {
        using var stage = Open();
        var game = stage.Find<GameManager>();
        stage.Run(.1f);
        foreach (var kind in new[] { FruitType.Blueberry, FruitType.Lemon, FruitType.Tomato })
        {
            // The pairs are put 4 units apart, so they can't meet by themselves, and are merged by
            // hand. With .3 s between them the three merges count as one chain, which must show
            // one word and one number in place of three.
            game.MergeFruit(Put(stage, kind, -2), Put(stage, kind, 2));
            foreach (var f in game.Released) f.bActive = false;
            stage.Run(.3f);
        }
        Assert.Single(game.compliment.Object.Children, o => o.ActiveSelf);
        Assert.Single(game.poolManager.Object.Children, o => o.Name == "gain");
        stage.Run(2);
        Assert.DoesNotContain(game.compliment.Object.Children, o => o.ActiveSelf);
    }

    [Fact]
    public void TheOfferToGoOnWaitsForAHandThatKeepsTapping()
    {
        using var stage = Open(fill: s => s.Section("CandyDrop").Set("HighScore", 1));
        var game = stage.Find<GameManager>();
        Overfill(stage);
        // One tap every .15 s, as from a player who hasn't noticed that the jar is full.
        void Tap() { stage.Press(540, 1310); stage.Run(.15f); }
        for (int i = 0; i < 100 && !Panel.OpenIn(stage.Scene).Any(); i++) Tap();
        // Four more taps on the open panel take .6 s. Counted from its opening the six seconds
        // would be over after the 5.8 s below; counted from the last tap about .05 s is left, so
        // the offer must still stand.
        for (int i = 0; i < 4; i++) Tap();
        // its six seconds begin when the hand is calm
        stage.Run(5.8f);
        Assert.True(stage.CanPress("continue"));
        Assert.True(stage.RunUntil(() => game.IsGameOver, 2));
    }

    /// <summary>A pile that reaches over the line.</summary>
    static void Overfill(Stage stage)
    {
        // Two columns of four melons. i / 2 is whole-number division, so the heights are 0, 3.1,
        // 6.2 and 9.3, each used once left and once right.
        for (int i = 0; i < 8; i++) Put(stage, FruitType.WaterMelon, i % 2 == 0 ? -1.9f : 1.9f, i / 2 * 3.1f).bActive = false;
    }

    [Fact]
    public void AFruitAtRestAboveTheLineOffersToGoOnAndARefusalEndsTheRound()
    {
        using var stage = Open(fill: s => s.Section("CandyDrop").Set("HighScore", 1));
        var game = stage.Find<GameManager>();
        Overfill(stage);
        Assert.True(stage.RunUntil(() => stage.CanPress("continue"), 20));
        // Gives the round a score other than 0, so that the stored best and the 0 after "retry"
        // can be told from an untouched store.
        game.SetScore(5);
        stage.Press("continue");
        // the reward's own pause is closed early: the clock runs on
        stage.Run(1);
        stage.PressWhenReady("close");
        // Closing the pause early earns nothing: the round ends as if the offer had been refused.
        Assert.True(stage.RunUntil(() => game.IsGameOver, 8));
        Assert.True(stage.RunUntil(() => stage.CanPress("retry"), 5));
        Assert.Equal(game.Score, stage.Session.Progress.GetInt("CandyHighScore"));
        stage.Press("retry");
        stage.Run(1);
        Assert.Equal(0, stage.Find<GameManager>().Score);
    }

    [Fact]
    public void APaidContinueClearsTheUpperFruitsAndTheRoundGoesOn()
    {
        using var stage = Open();
        var game = stage.Find<GameManager>();
        Overfill(stage);
        stage.RunUntil(() => stage.CanPress("continue"), 20);
        int before = game.Released.Count;
        stage.Press("continue");
        // Here the pause is left to run out. Only when time is no longer held has the continue
        // been paid for.
        Assert.True(stage.RunUntil(() => !stage.Session.Time.IsHeld, 6));
        stage.Run(3);
        // Some fruits must be gone and some must be left: it clears the upper ones and doesn't
        // empty the jar.
        Assert.InRange(game.Released.Count, 1, before - 1);
        Assert.False(game.IsGameOver);
        Assert.False(stage.Session.Time.IsHeld);
    }

    [Fact]
    public void AnotherBigFruitIsOfferedOnlyNowAndThen()
    {
        using var stage = Open();
        var melon = Put(stage, FruitType.Melon, 0, 0);
        // Asks forty times, then waits up to three seconds for the button. The second round of
        // asking comes a second after the first offer was closed and must bring nothing; after 90
        // more seconds it may. So time decides, not the number of big fruits.
        bool Offers()
        {
            for (int i = 0; i < 40; i++) stage.Find<GameManager>().CheckForBigFruit(melon);
            return stage.RunUntil(() => stage.CanPress("take fruit"), 3);
        }
        Assert.True(Offers());
        stage.Press("close");
        stage.Run(1);
        Assert.False(Offers());
        stage.Run(90);
        Assert.True(Offers());
    }

    /// <summary>
    /// Boosters lie in the common section of the store, not in that of this game. One of each is
    /// enough to see whether a press has spent it.
    /// </summary>
    static Stage OpenWithBoosters() => Open(fill: s => { foreach (string key in new[] { "Knife", "Shuffle", "LevelUps", "RainbowBall" }) s.Common.Set(key, 1); });

    [Fact]
    public void TheKnifeCutsItsWayDownAndTheAnnouncedFruitComesAfterIt()
    {
        using var stage = OpenWithBoosters();
        var game = stage.Find<GameManager>();
        stage.Run(1);
        stage.Press("Knife");
        Assert.Equal(1, stage.Store.Common.GetInt("Knife")); // nothing to cut yet
        // The melon lies on the orange in the middle and the lemon far to the side, so a knife
        // that falls on the melon must spare the lemon.
        Put(stage, FruitType.Orange, 0);
        Put(stage, FruitType.Melon, 0, 1.3f);
        Put(stage, FruitType.Lemon, 3);
        stage.Run(1.5f);
        var next = game.NextFuitIndex;
        stage.Press("Knife");
        // The knife is paid for when it is chosen, not when it falls. While it is in use another
        // booster can't be chosen and isn't spent.
        Assert.Equal(0, stage.Store.Common.GetInt("Knife"));
        stage.Press(540, 900); // it has not appeared yet
        Assert.True(game.isKnife);
        stage.Press("Shuffle");
        Assert.Equal(1, stage.Store.Common.GetInt("Shuffle"));
        stage.Run(1);
        // The melon may have rolled, so its present place is turned into stage coordinates for the
        // press.
        var goal = stage.Scene.Camera.ToStage(game.Released.Single(f => f.MyType == FruitType.Melon).Object.Position);
        stage.Press(goal.X, 900);
        stage.Run(2);
        Assert.DoesNotContain(game.Released, f => f.MyType == FruitType.Melon);
        Assert.Contains(game.Released, f => f.MyType == FruitType.Lemon);
        // The knife took the place of a fruit in the hand but not in the order: what was announced
        // before it comes now.
        Assert.Equal(next, game.currentFriutIndex);
    }

    [Fact]
    public void ShuffleKeepsAllFruitsLevelUpRaisesThreeAndTheRainbowBallCopiesWhatItMeets()
    {
        using var stage = OpenWithBoosters();
        var game = stage.Find<GameManager>();
        foreach (var (kind, x) in new[] { (FruitType.Melon, -2.5f), (FruitType.Blueberry, -.9f), (FruitType.Kiwi, .5f), (FruitType.Lemon, 2.5f) }) Put(stage, kind, x);
        stage.Run(1.5f);
        stage.Press("Shuffle");
        Assert.Equal([FruitType.Blueberry, FruitType.Lemon, FruitType.Kiwi, FruitType.Melon], game.Released.Select(f => f.MyType).Order());
        stage.Run(1.5f);
        // Kinds are numbered in order of size, so three fruits raised by one kind each add 3 to
        // the sum. It is read directly after the press, before new neighbours can merge.
        int sum = game.Released.Sum(f => (int)f.MyType);
        stage.Press("LevelUps");
        Assert.Equal(sum + 3, game.Released.Sum(f => (int)f.MyType));
        stage.Run(2);
        // With a single kiwi in the jar the ball can only copy that one. The two kiwis then merge
        // into a pomegranate.
        foreach (var f in game.Released.ToArray()) game.Remove(f);
        Put(stage, FruitType.Kiwi, 0);
        stage.Run(1);
        stage.Press("RainbowBall");
        stage.Run(1);
        stage.Press(540, 900);
        stage.Run(2);
        Assert.Contains(game.Released, f => f.MyType == FruitType.Pomegranate);
    }

    /// <summary>
    /// The ball comes down .6 beside the blueberry, left or right, and touches it only with its
    /// edge. The copy is much smaller than the ball and could lie there without contact, yet the
    /// two must still merge into a lemon.
    /// </summary>
    [Theory]
    [InlineData(-.6f)]
    [InlineData(.6f)]
    public void TheCopyOfTheSmallestFruitMeetsItThoughTheBallOnlyGrazedIt(float aside)
    {
        using var stage = OpenWithBoosters();
        var game = stage.Find<GameManager>();
        Put(stage, FruitType.Blueberry, 0);
        stage.Run(1);
        stage.Press("RainbowBall");
        stage.Run(1);
        stage.Press(stage.Scene.Camera.ToStage(new(game.Released[0].Object.X + aside, 0)).X, 900);
        stage.Run(2);
        Assert.Equal(FruitType.Lemon, game.Released[0].MyType);
    }

    [Fact]
    public void AKnifeThatFallsOutOfTimeTakesNoOtherWithIt()
    {
        using var stage = Open(fill: s => s.Common.Set("Knife", 2));
        var game = stage.Find<GameManager>();
        Put(stage, FruitType.Lemon, 3);
        stage.Run(1);
        stage.Press("Knife");
        stage.Run(1);
        // The first knife falls at the left, away from the lemon, and the second is chosen at
        // once. When the first one ends it must not clear the hand: the second knife is still
        // held, and no fruit has taken its place.
        stage.Press(200, 900);
        stage.Press("Knife");
        stage.Run(4);
        Assert.Single(stage.All<Knife>());
        Assert.NotNull(game.currentKnife);
        Assert.Null(game.currentFruit);
    }

    /// <summary>
    /// Each row writes one kind of bad value under all the keys: numbers at both ends of the range,
    /// where adding or subtracting overflows, and text where a number is expected.
    /// </summary>
    public static TheoryData<string, Action<Section>> Damaged => new()
    {
        { "largest", s => Fill(k => s.Set(k, int.MaxValue)) },
        { "smallest", s => Fill(k => s.Set(k, int.MinValue)) },
        { "text", s => Fill(k => s.Set(k, "{\"a")) },
    };

    static void Fill(Action<string> set)
    {
        foreach (string key in new[] { "HighScore", "CandyHighScore", "ThemeSelected", "ThemeUnlocked_1", "Knife", "Shuffle", "LevelUps", "RainbowBall", "Music", "Sound", "Vibration" }) set(key);
    }

    /// <summary>Presses anything, boosters and panels included, and leaves for the menu in the middle of it.</summary>
    [Theory]
    [MemberData(nameof(Damaged))]
    public void ADamagedStoreAndWildPressesDoNoHarm(string what, Action<Section> damage)
    {
        using var stage = Stage.Open("CandyDrop", FruitScene.Opening, s => { damage(s.Section("CandyDrop")); damage(s.Common); });
        stage.Run(.5f);
        stage.Press("play");
        stage.Run(1);
        // A fixed seed, so that a run that breaks can be repeated press by press.
        var random = new Random(4);
        for (int i = 0; i < 150 && stage.SceneName == FruitScene.Play; i++)
        {
            stage.Press(random.Next(1080), random.Next(190, 1900));
            stage.Steps(random.Next(40));
        }
        // The presses may have ended anywhere. Loaded again, the play scene must still come up
        // with a fruit in the hand.
        stage.Session.Load(FruitScene.Play, "CandyDrop");
        stage.Run(1);
        Assert.True(stage.Find<GameManager>().currentFruit != null, what);
    }

    [Fact]
    public void AFullJarComesToRestAndNothingLeavesIt()
    {
        using var stage = Open();
        var game = stage.Find<GameManager>();
        // Twelve rows of five, 1.4 apart and 1.2 high. The kinds go 0, 3, 2, 1 and round again, so
        // neighbours in a row differ, and the small shift by i % 7 keeps the columns from standing
        // exactly upright.
        for (int i = 0; i < 60; i++) Put(stage, (FruitType)(i * 3 % 4), i % 5 * 1.4f - 2.8f + .02f * (i % 7), i / 5 * 1.2f).bActive = false;
        stage.Run(8);
        Assert.Equal(60, game.Released.Count);
        Assert.All(game.Released, f =>
        {
            // Inside gives the nearest place where a fruit of this size is wholly in the jar. Up
            // to .08 of sinking into a wall or the floor is allowed.
            Assert.True(Vector2.Distance(f.Object.Position, Jar.Inside(f.Object.Position, f.raduis)) < .08f, $"{f.MyType} at {f.Object.Position}");
            Assert.True(f.Speed < .05f, $"{f.MyType} moves at {f.Speed}");
        });
    }

    [Fact]
    public void AFourthMergeAtOnceFindsNoVoiceAndTheCountdownEnds()
    {
        AdLoading count = null!;
        // A stage with only the two parts under test. The builder also hands the countdown out to
        // the test, which sets its time later.
        using var stage = Stage.Of(s =>
        {
            s.Stage.Add("sounds").Add<AudioCaller>();
            count = s.Stage.Add("count").Add(new AdLoading { timerePanel = s.Stage.Add("panel"), timertxt = s.Stage.Label("", 0, 0, 40) });
        });
        var sounds = stage.Find<AudioCaller>();
        for (int i = 0; i < 4; i++) sounds.PlayMerge(FruitType.Lemon);
        // There are three voices for merges. The fourth call finds them busy and only writes that
        // to the log.
        Assert.Equal(["Source 1 Playing", "Source 2 Playing", "Source 3 Playing", "All Sounds Busy Playing"], stage.Log.Entries.Select(l => l.Text).TakeLast(4));
        sounds.StopSounds();
        count.time = 3;
        stage.Run(1);
        Assert.Equal((true, "02"), (count.isTimeroff, count.timertxt.Text));
        stage.Run(2);
        Assert.Equal((false, "00", false), (count.isTimeroff, count.timertxt.Text, count.timerePanel.ActiveSelf));
    }

    [Fact]
    public void AnotherLookCostsAPauseAndIsWornAtOnce()
    {
        using var stage = Stage.Open("CandyDrop", FruitScene.Opening);
        stage.Run(.5f);
        stage.Press("looks");
        stage.Run(.5f);
        stage.Press("Doughnuts");
        // The look changes only after the pause, hence the wait. It is then stored as unlocked and
        // as chosen, so it needn't be paid for again.
        stage.RunUntil(() => Static.theme == Theme.Donut, 5);
        Assert.Equal((1, 2), (stage.Session.Progress.GetInt("ThemeUnlocked_2"), stage.Session.Progress.GetInt("ThemeSelected")));
        stage.Run(1);
        stage.PressWhenReady("close");
        stage.Run(1);
        stage.Press("play");
        stage.Run(.2f);
        Assert.Equal(FruitScene.Play, stage.SceneName);
    }
}
