/*
 * Checks the knife game at three depths: the stage tables as plain data, KnifeStage stepped by
 * hand without a scene, and whole scenes opened with a fixed seed and driven by presses. The scene
 * tests share a chain of helpers: Throw waits for a fitting moment and taps, Win repeats it until
 * the next stage is being played, and Lose ends in the Revive state. Results are read from the
 * running manager, from the stored progress and from the static KnifeStateManager and
 * KnifeCoinManager, so a stage has to be opened before they are asked. The difficulty tests let
 * KnifePlayer play hundreds of seeded games and compare shares of wins with wide bands.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Arcade.Knives;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Arcade;

public class KnifeTests
{
    /// <summary>
    /// The fill action writes into the stored section of the game, which is how a test begins with
    /// coins, saved stages or damaged values. The seed is fixed, so the drawn stages are the same
    /// at each run of a test.
    /// </summary>
    static Stage Open(Action<Section>? fill = null, int seed = 1, string scene = KnifeScene.Play) =>
        Stage.Open("Zarquell", scene, s => fill?.Invoke(s.Section("Zarquell")), seed);

    /// <summary>
    /// Looked up at each call and not kept, so that a helper used after a reload or a new stage
    /// asks the scene of that moment.
    /// </summary>
    static KnifeGameManager Game(Stage stage) => stage.Find<KnifeGameManager>();

    /// <summary>Throws as soon as the next blade would stick, or would not.</summary>
    static void Throw(Stage stage, bool well = true)
    {
        var rules = Game(stage).Stage;
        // Foretells the place of the rim that will meet the blade: the disc turns on during the
        // flight and the one frame before it. At 120 degrees a second that frame alone is 2
        // degrees. Rooms between -3 and 3 count neither as good nor as bad, so a small error of
        // the forecast cannot turn the result round.
        bool Now() => rules.CanThrow && rules.Room(rules.Arrival - rules.Turning.Speed * (KnifeStage.Flight + 1 / 60f)) is var room && (well ? room > 3 : room < -3);
        stage.PressWhen(Now, 540, 1200, 60);
        // Lose reads the state as soon as this method returns, so the blade must have landed by
        // then.
        stage.Steps(3);
    }

    /// <summary>
    /// Has to be called while a stage is being played, with no blade bounced. It returns in the
    /// stage or boss that follows, not in the finished one, so calls can be chained.
    /// </summary>
    static void Win(Stage stage)
    {
        while (Game(stage).State != KnifeGameState.FinishState) Throw(stage);
        Assert.True(stage.RunUntil(() => Game(stage).State == KnifeGameState.Playing, 5));
    }

    /// <summary>
    /// Needs at least two blades in hand, and leaves the game waiting for an answer to the offer of
    /// a revive.
    /// </summary>
    static void Lose(Stage stage)
    {
        // The good blade comes first so that there is steel in the rim to bounce off, even where
        // the stage began with an empty one.
        Throw(stage);
        Throw(stage, well: false);
        Assert.Equal(KnifeGameState.Revive, Game(stage).State);
    }

    // ------------------------------------------------------------------ the table

    [Fact]
    public void EveryEntryFitsItsDiscAndEveryStageHasOne()
    {
        // Holds an entry against the disc at its fullest: all things need a slot, and own blades,
        // fixed blades and guards together may cover 240 of the 360 degrees, which leaves 120 for
        // aiming.
        static void Fits(int knives, int coins, int blades, int guards, LerpType[] curves)
        {
            Assert.True(knives > 0 && curves.Length > 0);
            Assert.InRange(coins + blades + guards, 0, KnifeStage.Slots);
            Assert.InRange((knives + blades) * RimThing.Blade + guards * RimThing.Guard, 0, 240);
        }
        // The upper bound is taken as exclusive: 3 and 6 give 5 at most. Where both bounds are
        // equal the lower one wins, so 4 and 4 give 4 and not 3.
        static int Most(int min, int max) => Math.Max(min, max - 1);
        foreach (var c in StageTable.listNormalStateConfig)
            Fits(Most(c.MinKnifeNumber, c.MaxKnifeNumber), Most(c.minCoinNumber, c.maxCoinNumber), Most(c.minStaticKnifeNumber, c.maxStaticKnifeNumber),
                Most(c.minObstacleNumber, c.maxObstacleNumber), c.LerpTypes);
        foreach (var b in StageTable.listBossStateConfig) Fits(b.KnifeNumber, b.CoinNumber, b.StaticKnifeNumber, b.ObstacleNumber, b.LerpTypes);
        // The far stage 100,000 shows that the lookup still finds a matching entry long after the
        // stages a player usually sees.
        foreach (int stage in Enumerable.Range(1, 60).Append(100_000)) Assert.InRange(stage, StageTable.Normal(stage).MinState, StageTable.Normal(stage).MaxState);
        Assert.Equal([3, 7, 11, 15, 19, 23, 27, 31, 35, 39], StageTable.listBossStateConfig.Select(b => b.FinishedState));
        Assert.All(StageTable.listNormalStateConfig.Where(c => c.MinState < 16), c => Assert.All(c.LerpTypes, l => Assert.True(EasyType.IsGentle(l))));
        // Stage 43 would be the eleventh boss, four after 39, but the table has ten, so the first
        // one comes again.
        Assert.Equal(StageTable.listBossStateConfig[0], StageTable.Boss(43));
    }

    [Fact]
    public void ASimplePlayerPassesStage5InMostRunsAndStage20InFew()
    {
        var player = new KnifePlayer(new(5));
        int[] runs = [.. Enumerable.Range(0, 300).Select(_ => player.Run())];
        // Of 300 runs, 60 to 95 percent must pass stage 5, and below, at least one but at most 15
        // percent stage 20. Player and stages draw from one seeded Random, so a changed number of
        // draws anywhere shifts all later runs; the wide ranges allow for that.
        Assert.InRange(runs.Count(r => r >= 5), 180, 285);
        Assert.InRange(runs.Count(r => r >= 20), 1, 45);
    }

    /// <summary>Each entry and each boss is a little harder than the one before, and from stage 11 on who throws without looking wins at most one in four.</summary>
    [Fact]
    public void StagesGetHarderWithoutACliffAndLuckIsNotEnough()
    {
        const int tries = 300;
        var chance = new Random(3);
        var player = new KnifePlayer(chance);
        // Normal entries and bosses are two separate ladders: the share to compare with starts
        // again at 1 for each, so a boss is never measured against a normal stage.
        foreach (var plans in new List<(int Stage, Func<StagePlan> Draw)>[]
        {
            [.. StageTable.listNormalStateConfig.Select(c => (c.MinState, (Func<StagePlan>)(() => c.Draw(chance))))],
            [.. StageTable.listBossStateConfig.Select(b => (b.FinishedState, (Func<StagePlan>)(() => b.Draw(chance))))],
        })
        {
            float before = 1;
            foreach (var (stage, draw) in plans)
            {
                float wins = Enumerable.Range(0, tries).Count(_ => player.Wins(draw())) / (float)tries;
                // After a share of .80 the next may lie between .55 and .86: the small rise allows
                // for chance in 300 tries, the limit below forbids a cliff. The first entry must
                // be won in more than three of four tries.
                Assert.True(wins < before + .06f && wins > before - .25f, $"{stage}: {wins} after {before}");
                before = wins;
                if (stage < 11) continue;
                float lucky = Enumerable.Range(0, tries).Count(_ => KnifePlayer.WinsBlindly(draw(), chance)) / (float)tries;
                Assert.True(lucky <= .25f, $"{stage}: {lucky} without looking");
            }
        }
    }

    // ------------------------------------------------------------------ the disc

    [Theory]
    [InlineData(RimKind.Fixed, 12.5f, Throwing.Bounced)]
    [InlineData(RimKind.Fixed, 13.5f, Throwing.Stuck)]
    [InlineData(RimKind.Guard, 16, Throwing.Bounced)]
    [InlineData(RimKind.Guard, 17, Throwing.Stuck)]
    [InlineData(RimKind.Coin, 0, Throwing.Stuck)]
    public void ABladeBouncesOffSteelAndTakesCoins(RimKind kind, float aside, Throwing expected)
    {
        var stage = new KnifeStage(new(1), new(2, 1, [LerpType.Liner], 0, 0, 0));
        stage.Bring();
        while (!stage.CanThrow) stage.Step(1 / 60f);
        stage.Throw();
        // The distance is measured from the place of arrival as it stands after the throw. The
        // cases bracket the limits within one degree: between 12.5 and 13.5 for a fixed blade,
        // between 16 and 17 for a guard.
        stage.Rim.Add(new(kind, stage.Arrival + aside));
        Throwing what;
        // Steps of a tenth of a frame keep the disc's movement in each step small against that one
        // degree. The first result other than Nothing is the landing.
        while ((what = stage.Step(1 / 600f)) == Throwing.Nothing) { }
        Assert.Equal(expected, what);
        Assert.Equal(kind == RimKind.Coin ? 1 : 0, stage.Taken.Count);
        Assert.False(stage.Throw()); // the hand is empty for a moment
    }

    // ------------------------------------------------------------------ the course of a run

    [Fact]
    public void AStageCanBeStartedAgainButNotToSaveALostBlade()
    {
        using var stage = Open(s => s.Set("BOSS_SAVED_STATE", 6));
        // The win lifts the current stage above the one where a lost run begins; without it the
        // last check could not tell a restart from a loss.
        Win(stage);
        int at = KnifeStateManager.Instance.CurrentState;
        void Again() { stage.PressWhenReady("gear"); stage.PressWhenReady("start again"); stage.Run(1); }
        Throw(stage);
        Again();
        // Before any bounce, starting again keeps the stage and gives back the full hand,
        // including the blade just thrown.
        Assert.Equal((at, Game(stage).Stage.Plan.Knives), (KnifeStateManager.Instance.CurrentState, Game(stage).Stage.knifeCount));
        Throw(stage);
        Throw(stage, well: false);
        Again();
        Assert.True(KnifeStateManager.Instance.CurrentState < at);
    }

    [Fact]
    public void WhoErasesEverythingBeginsAtTheFirstStage()
    {
        using var stage = Open();
        // Without this win the run would stand at stage 1 anyway, and the check below would prove
        // nothing.
        Win(stage);
        stage.Session.Store.Clear();
        stage.Session.Reload();
        stage.Run(.5f);
        Assert.Equal((1, true), (KnifeStateManager.Instance.CurrentState, KnifeStateManager.Instance.IsFirst));
    }

    [Theory, InlineData(.3f), InlineData(.8f)]
    public void WhoGoesOnTappingWhereTheBladeFliesHasSeenTheOfferWhenHeIsHeard(float every)
    {
        using var stage = Open();
        Lose(stage);
        Assert.True(stage.RunUntil(() => Panel.OpenIn(stage.Scene).Any(), 2));
        double came = stage.Session.Time.Unscaled;
        while (Game(stage).State == KnifeGameState.Revive && stage.Session.Time.Unscaled < came + 9) { stage.Press(540, 1310); stage.Run(every); }
        // A tap may not count in the first second after the panel came, and must count soon after
        // it: within 1.7 seconds for taps every .3, within 2.7 for taps every .8. The limit of 9
        // seconds above only keeps the loop from running on.
        Assert.InRange(stage.Session.Time.Unscaled - came, 1, 1.1 + 2 * every);
    }

    [Fact]
    public void AfterStage3ComesTheBossThenStage4AndALostRunBeginsThereAgain()
    {
        using var stage = Open();
        List<(int, bool)> met = [];
        for (int i = 0; i < 5; i++)
        {
            // The boss shares the number of the stage before it, so only the pair of number and
            // flag tells the two apart.
            met.Add((KnifeStateManager.Instance.CurrentState, Game(stage).IsBossState));
            if (i < 4) Win(stage);
        }
        Assert.Equal([(1, false), (2, false), (3, false), (3, true), (4, false)], met);
        Assert.Equal((7, 3, 4), (stage.Session.Progress.GetInt("BOSS_SAVED_STATE"), stage.Session.Progress.GetInt("STATE_SAVED_POINT"), stage.Session.Progress.GetInt("HIGHESTSTATE")));
        // Moves on to stage 5, so that beginning at 4 again is seen to come from the saved point 3
        // and not from staying in place.
        Win(stage);
        Lose(stage);
        stage.PressWhenReady("end");
        stage.PressWhenReady("retry");
        stage.Run(.5f);
        Assert.Equal(4, KnifeStateManager.Instance.CurrentState);
    }

    [Fact]
    public void OneReviveAStageGivesTheBladeBackAndTheSecondBounceEndsTheRun()
    {
        using var stage = Open();
        Lose(stage);
        int left = Game(stage).Stage.knifeCount;
        stage.PressWhenReady("continue");
        Assert.True(stage.RunUntil(() => Game(stage).State == KnifeGameState.Playing, 6));
        Assert.Equal(left + 1, Game(stage).Stage.knifeCount);
        // Lose expects the Revive state at the second bounce too; the game then goes on to
        // GameOver by itself, without a press.
        Lose(stage);
        Assert.True(stage.RunUntil(() => Game(stage).State == KnifeGameState.GameOver, 3));
        Assert.Equal(["LevelStarted Level1", "LevelCompleted Level1"], Told(stage));
        stage.PressWhenReady("link");
        stage.Run(.5f);
        Assert.Equal(KnifeScene.Shop, stage.SceneName);
    }

    [Fact]
    public void ARefusedReviveIsTheEndAndWhoLeavesAfterABounceHasLostToo()
    {
        using var stage = Open();
        Win(stage);
        Lose(stage);
        stage.PressWhenReady("continue");
        stage.Run(.5f);
        stage.PressWhenReady("close");
        Assert.True(stage.RunUntil(() => Game(stage).State == KnifeGameState.GameOver, 3));

        using var other = Open();
        Win(other);
        // Leaving without a bounce costs nothing, so stage 2 is still there; the same reload after
        // Lose below falls back to stage 1.
        other.Session.Reload(); // away and back: the same stage
        other.Run(1);
        Assert.Equal(2, KnifeStateManager.Instance.CurrentState);
        Lose(other);
        other.Session.Reload();
        other.Run(1);
        Assert.Equal(1, KnifeStateManager.Instance.CurrentState);
    }

    [Fact]
    public void TheMusicEndsWithTheRunAndBeginsWithTheNext()
    {
        using var stage = Open();
        Lose(stage);
        stage.PressWhenReady("end");
        stage.Run(1);
        Assert.Null(stage.Find<GameSound>().Music);
        Game(stage).StartBackgroundMusic(.1f);
        stage.Run(.2f);
        Assert.NotNull(stage.Find<GameSound>().Music);
        // Silences the music started by hand, so that what is heard after the retry can only come
        // from the new run.
        Game(stage).StopBackgroundMusic(0);
        stage.PressWhenReady("retry");
        stage.Run(1);
        Assert.NotNull(stage.Find<GameSound>().Music);
        Assert.Equal(PlayerState.Living, stage.Find<ZarquellPC>().playerState);
    }

    [Fact]
    public void ACoinThatLeapsOffAsARewardCannotBeHitAnyMore()
    {
        using var stage = Open();
        RimThing[] coins = [.. Game(stage).Stage.Rim.Where(t => t.Kind == RimKind.Coin)];
        // Guards the test itself: with no coins on the rim the final count of 0 would hold without
        // showing anything.
        Assert.NotEmpty(coins);
        foreach (var coin in coins) Game(stage).targetControl.PlayRewardCoinsEffect(coin);
        Win(stage);
        Assert.Equal(0, KnifeCoinManager.Coins);
    }

    [Fact]
    public void TheLastPanelStepsAsideForARewardAndTheNewBalanceIsTold()
    {
        using var stage = Open();
        Lose(stage);
        stage.PressWhenReady("end");
        Assert.True(stage.RunUntil(() => stage.CanPress("retry"), 3));
        List<int> told = [];
        KnifeCoinManager.CoinsUpdated += told.Add;
        Game(stage).CreateCoinsForReward(2, 0);
        KnifeCoinManager.AddCoins(2);
        Assert.False(KnifeCoinManager.RemoveCoins(3));
        KnifeCoinManager.ResetCoins();
        // The refused removal of 3 coins from 2 tells nothing, so only the sum after adding and
        // the reset appear.
        Assert.Equal([2, 0], told);
        stage.Run(2.8f);
        // The panel is still away 2.8 seconds after the reward was made and back by 3.3.
        Assert.False(stage.CanPress("retry"));
        stage.Run(.5f);
        Assert.True(stage.CanPress("retry"));
    }

    static readonly string[] keys = ["BOSS_SAVED_STATE", "STATE_SAVED_POINT", "HIGHESTSTATE", "ZarquellLevel", "QUENBRIGHT_COINS",
        "QUENBRIGHT_CURRENT_CHARACTER", "MutePreference", "MusicPreference", "FEATHER"];

    /// <summary>
    /// The first part names the case in a failure message, the second does the damage. In the last
    /// case 9 is no boss stage, and the saved point 40 lies far beyond it.
    /// </summary>
    public static TheoryData<string, Action<Section>> Damaged => new()
    {
        { "largest", s => { foreach (string key in keys) s.Set(key, int.MaxValue); } },
        { "smallest", s => { foreach (string key in keys) s.Set(key, int.MinValue); } },
        { "text", s => { foreach (string key in keys) s.Set(key, "3\0 and"); } },
        { "between two bosses", s => { s.Set("BOSS_SAVED_STATE", 9); s.Set("STATE_SAVED_POINT", 40); } },
    };

    [Theory]
    [MemberData(nameof(Damaged))]
    public void ADamagedStoreLeadsIntoAStageThatCanBeWon(string what, Action<Section> fill)
    {
        using var stage = Open(fill);
        Assert.True(KnifeStateManager.Instance.CurrentState is >= 1 and <= 3, what);
        Assert.True(stage.Session.Progress.GetInt("ZarquellLevel") > 0, what);
        Win(stage);
        stage.Session.Load(KnifeScene.Shop);
        stage.Run(.5f);
        stage.Press("Feather");
        stage.Press("main");
    }

    [Fact]
    public void ASkinIsBoughtOnceAndThrown()
    {
        using var stage = Open(s => s.Set("QUENBRIGHT_COINS", 70), scene: KnifeScene.Shop);
        stage.Run(.5f);
        stage.Press("Feather");
        stage.Press("main"); // too dear
        stage.Run(.3f);
        stage.Press("Pencil");
        stage.Press("main");
        // The pencil has cost 60 of the 70 coins. Buying alone does not choose it: the selected
        // index is still 0, and only the next press of the main button takes the skin into play.
        Assert.Equal((10, 1, 0), (stage.Session.Progress.GetInt("QUENBRIGHT_COINS"), stage.Session.Progress.GetInt("PENCIL"), KnifeCharacterManager.SelectedIndex));
        stage.Run(.5f);
        stage.Press("main");
        stage.Run(.5f);
        Assert.Equal((KnifeScene.Play, 2), (stage.SceneName, stage.Find<TargetController>().Skin));
    }
}
