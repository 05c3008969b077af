/*
 * Checks the rope game, in which swipes cut the chains a hero hangs from and he then makes for a
 * door. Most rule tests vary the tiny level Plain, open it with RopeTrial and play the swipe Both,
 * so a different result comes from the varied part. The others open the real scene on a store
 * through Open and check levels, heroes, events and saved values. Run and Game look up the current
 * objects at every call, which matters once a retry or the next level has replaced the scene.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.Rope;
using Tessarine.Services;
using RopeLevel = Tessarine.Games.Rescue.Rope.Levels;

namespace Tessarine.Tests.Games.Rescue.Rope;

/// <summary>
/// Static fields are set in the order they are written, so Both must stay below Plain, whose chains
/// it reads.
/// </summary>
public class RopeTests
{
    /// <summary>The first, and those in which a ball falls on a bandit while he leaps.</summary>
    static readonly int[] mayGoAtOnce = [1, 4, 8];

    /// <summary>
    /// Levels count from 1 here and from 0 in the store: Open(3) writes 2. The fill action runs
    /// last and can therefore overwrite the level.
    /// </summary>
    static Stage Open(int level, Action<Section>? fill = null) => Stage.Open("Veskarn", RopeScene.SceneName, s =>
    {
        s.Common.Set("AgePanelPuzzle", 1);
        s.Section("Veskarn").Set("level", level - 1);
        fill?.Invoke(s.Section("Veskarn"));
    });

    static LevelRun Run(Stage s) => s.Find<LevelRun>();
    static RopeGameManager Game(Stage s) => s.Find<RopeGameManager>();

    /// <summary>Safe ground everywhere; he hangs in two chains a little above it.</summary>
    static readonly RopeLevel Plain = new()
    {
        Arena = [new(Look.Stand, 0, -1.9f, 6.2f)], Player = new(-1.5f, -1.2f), Door = new(2, -1.9f), Chains = [new(-2.1f, 4), new(-.9f, 4)],
    };
    /// <summary>
    /// Cuts both chains with one swipe at .5 seconds, which lets the hero drop to the ground and
    /// start for the door.
    /// </summary>
    static readonly Swipe Both = RopeTrial.Cut(Plain.Chains, .5f);

    [Fact, Trait("Category", "Levels")]
    public void EveryLevelIsWonALittleLateTooAndNotByCuttingEverythingAtOnce()
    {
        // Every level gives two texts, empty where it passes, so one level can complain twice. For
        // the levels in mayGoAtOnce the second trial isn't run at all, because || stops before it.
        var failed = RopeLevels.All.Select((level, i) => (level, Number: i + 1)).AsParallel().SelectMany(l => new[]
        {
            RopeTrial.Wins(l.level, l.level.Swipes, late: .1f) == true ? "" : $"{l.Number} is lost when late",
            mayGoAtOnce.Contains(l.Number) || RopeTrial.Wins(l.level, RopeTrial.AllAtOnce(l.level)) == false ? "" : $"{l.Number} all at once",
        }).Where(s => s != "").ToArray();
        Assert.True(failed.Length == 0, string.Join("\n", failed));
        // Pins down three particular levels by number, hence n - 1: number 29 is item 28.
        Assert.Equal([FightEnds.HeroAtEnemysPlace, FightEnds.EnemyBehindHero, FightEnds.EnemyBack], new[] { 29, 35, 42 }.Select(n => RopeLevels.All[n - 1].FightEnds));
    }

    [Fact, Trait("Category", "Levels")]
    public void WhoeverThinksForLongLosesNothing() => Assert.Empty(RopeLevels.All.Index().AsParallel().WithDegreeOfParallelism(3).Where(l =>
    {
        // No input is given. The run must not end by itself within the limit of 60, so a true from
        // RunUntil puts the level on the list.
        using var s = RopeTrial.Open(l.Item);
        return s.RunUntil(() => Run(s).Ended, 60);
    }).Select(l => l.Index + 1));

    [Fact]
    public void ASwipeThroughTheRingsCutsAndSoDoesATapBesideTheLinks()
    {
        using var s = RopeTrial.Open(Plain);
        var chains = Game(s).AllChains;
        // Chains live in world units and the finger in stage units, so both points are converted
        // first.
        Vector2 link = s.Scene.Camera.ToStage(chains[0].Chains[5].Middle), ring = s.Scene.Camera.ToStage(chains[1].Object.Position);
        // A tap 70 beside the link misses and one 24 beside it cuts, so the reach of a tap lies
        // between the two. Missing comes first, while both chains are still whole.
        s.Press(link.X + 70, link.Y);
        Assert.DoesNotContain(chains, c => c.disconnected);
        s.Press(link.X + 24, link.Y);
        Assert.Equal((true, false), (chains[0].disconnected, chains[1].disconnected));
        // Passes 15 off the middle of the ring and is 120 long, so it has to hit the ring itself
        // and not a link.
        s.Drag((ring.X - 60, ring.Y - 15), (ring.X + 60, ring.Y - 15));
        Assert.True(chains[1].disconnected);
    }

    [Fact]
    public void ASwipeIsTheStraightLineAndCutsOnReleaseWhatLiesAtBothEnds()
    {
        // The finger goes from one chain to the other and back past its start. A cut along the
        // path would take both chains; nothing may be cut while the finger is down.
        using var s = RopeTrial.Open(Plain);
        var chains = Game(s).AllChains;
        Vector2 On(int chain) => s.Scene.Camera.ToStage(chains[chain].Chains[5].Middle);
        // round about, then back to where it cuts nothing
        s.Stroke([On(0), On(1), On(0) - new Vector2(60, 0), On(0) - new Vector2(70, 0)], .3f, release: false);
        Assert.DoesNotContain(chains, c => c.disconnected);
        // Now the straight line runs from the first chain to the second, with both lying exactly
        // at its ends. The release must still count them.
        s.Session.Input.Move(0, On(1));
        s.Release(On(1).X, On(1).Y);
        Assert.All(chains, c => Assert.True(c.disconnected));
        Assert.True(s.RunUntil(() => Run(s).Outcome != null));
        Assert.Equal(LevelStatus.Win, Run(s).Outcome);
    }

    [Fact]
    public void ASecondAfterACutHisSpeedIsGoneInTheAirToo()
    {
        // There is no ground, and only the left chain is cut, so he keeps swinging on the right
        // one and can't come to rest by landing.
        using var s = RopeTrial.Open(Plain with { Arena = [], Player = new(-1.5f, 1), Chains = [new(-2.1f, 4), new(.6f, 4)] });
        var body = Game(s).Player.Body;
        // Plain serves only to turn the swipe into a script; the level on the stage is the one
        // opened above.
        s.Play((Plain with { Swipes = [RopeTrial.Cut(Plain.Chains[0], .5f)] }).Solution());
        float fastest = 0;
        for (int i = 0; i < 50; i++) { s.Steps(1); fastest = MathF.Max(fastest, body.Velocity.Length()); }
        // Proves that he did swing. Without this, a hero who never moved would pass the check for
        // slowness below.
        Assert.True(fastest > 1);
        // He must be slower than .4 within a further .4 seconds, at whatever point of the swing
        // that is.
        Assert.True(s.RunUntil(() => body.Velocity.Length() < .4f, .4f));
    }

    /// <summary>
    /// Each row changes Plain in some respect and says whether the hero still wins. The text is no
    /// input to the game; it is the message when the row fails.
    /// </summary>
    public static TheoryData<string, RopeLevel, bool> Encounters => new()
    {
        { "a free enemy fights", Plain with { Enemy = new(.5f, -1.9f), EnemyRoute = [new(.5f, -1.9f), new(-1, -1.9f)] }, false },
        { "a tied one lets him pass", Plain with { Enemy = new(.5f, -1.9f), IsEnemyTied = true }, true },
        { "a robot shoots at the door", Plain with { SpecialEnemy = new(.5f, -1.9f) }, false },
        { "not behind its shutter", Plain with { SpecialEnemy = new(.5f, -1.9f), IsBarrierActive = true }, true },
        { "spikes on his way", Plain with { DamagePoint = [new(Look.Spikes, .5f, -1.8f, .5f)] }, false },
        { "a cannon that is too low to hit", Plain with { Arena = [.. Plain.Arena, new(Look.Cannon, 2.9f, -1.3f) { To = 1.9f }], Door = new(1, -1.9f) }, true },
        { "a spring over the gap", Plain with { Arena = [new(Look.Stand, 2, -1.9f, 2), new(Look.Spring, -1.5f, -2) { Points = [new(-1.5f, -1.9f), new(0, 1), new(1.6f, -1.4f)] }] }, true },
        { "a gap", Plain with { Arena = [new(Look.Stand, -2, -1.9f, 2), new(Look.Stand, 2, -1.9f, 2)] }, false },
    };

    /// <summary>
    /// The same swipe for every row, so the level alone decides between winning and losing.
    /// </summary>
    [Theory, MemberData(nameof(Encounters))]
    public void WhomHeMeetsOnHisWayToTheDoor(string what, RopeLevel level, bool wins) => Assert.True(RopeTrial.Wins(level, [Both]) == wins, what);

    /// <summary>What has struck is harmless, but for a saw with a charge, and where the level says otherwise.</summary>
    [Theory]
    [InlineData(false, false, false, false)]
    [InlineData(false, false, true, true)]
    [InlineData(true, false, false, false)]
    [InlineData(true, true, false, true)]
    public void WhatHasStruckAnEnemyStaysDeadlyOrNot(bool special, bool charged, bool twoColliders, bool armed)
    {
        // The same spot takes either the ordinary or the special enemy; the other one stays null.
        Spot there = new(1, -1.9f);
        using var s = RopeTrial.Open(Plain with { Enemy = special ? null : there, SpecialEnemy = special ? there : null, HasTwoColliders = twoColliders, DamagePoint = [new(Look.Saw, 1, 3)] });
        // The level has one saw, which hangs at height 3, out of reach. The charge is set by hand
        // before it strikes.
        var saw = s.All<TriggerManager>().Single(t => t.isSaw);
        saw.isBomb = charged;
        s.Steps(5);
        // Shows that the saw strikes nobody from up there, so the death below is the work of the
        // move.
        Assert.True(Game(s).isEnemyAlive || Game(s).isSpecialEnemyAlive);
        // Puts the saw onto the enemy directly, which avoids depending on how it would fall.
        saw.Object.Position = new(1, -1.2f);
        s.Steps(5);
        Assert.False(Game(s).isEnemyAlive || Game(s).isSpecialEnemyAlive);
        // A struck saw counts as harmless when its object is inactive or its collider is off; it
        // is armed only with both in place.
        Assert.Equal(armed, saw.Object.Active && saw.Get<CircleCollider>()!.Enabled);
    }

    /// <summary>He leaps at the hero, and something strikes him on the way.</summary>
    [Fact]
    public void WhoIsFelledWhileHeLeapsFightsNobody()
    {
        using var s = RopeTrial.Open(Plain with { Enemy = new(1, -1.9f), EnemyRoute = [new(1, -1.9f), new(0, -1.9f)] });
        s.Play((Plain with { Swipes = [Both] }).Solution());
        // hasFought is already set when the leap begins. Killing him .2 later therefore hits him
        // in the air, before blows are exchanged.
        Assert.True(s.RunUntil(() => Game(s).hasFought));
        s.Run(.2f);
        Game(s).KillEnemy();
        Assert.True(s.RunUntil(() => Run(s).Outcome != null));
        Assert.Equal(LevelStatus.Win, Run(s).Outcome);
    }

    [Fact]
    public void LavaStaysHotWhenABanditHasSunkInIt()
    {
        // With no ground and the door far off at (9, 9), the hero can only go down where the
        // bandit went down before him.
        using var s = RopeTrial.Open(Plain with { Arena = [], Enemy = new(1.5f, -2), Door = new(9, 9) });
        // The bandit must be gone first; otherwise the hero's loss wouldn't show that the lava is
        // still hot.
        Assert.True(s.RunUntil(() => !Game(s).isEnemyAlive));
        s.Play((Plain with { Swipes = [Both] }).Solution());
        Assert.True(s.RunUntil(() => Run(s).Outcome == LevelStatus.Fail));
    }

    /// <summary>Seconds after the first cut: on the way out, at the turn, behind a saw.</summary>
    [Theory]
    [InlineData(.5f)]
    [InlineData(.9f)]
    [InlineData(1.3f)]
    public void TheLightLiesWhereHeLands(float after)
    {
        // The first chain is cut and the second, at x .3, holds him, so he swings and would land
        // elsewhere at each moment.
        var level = Plain with { Player = new(-1.5f, .5f), Chains = [new(-2.1f, 4), new(.3f, 4)] };
        using var s = RopeTrial.Open(level);
        s.Play((level with { Swipes = [RopeTrial.Cut(level.Chains[0], .5f)] }).Solution());
        // Age counts from the start and the cut comes at .5, so a value of .9 means an age of 1.4.
        s.RunUntil(() => Game(s).Age >= .5f + after);
        // The forecast is taken before the chain goes, and then has to match the real fall.
        var light = Landing.Of(Game(s));
        Assert.Equal(Look.Stand, light.On?.Look);
        // Drops him at exactly this moment; a swipe would need time in which he swings on.
        Game(s).Player.Chain.SetActive(false);
        Vector2 feet = default;
        // Notes his feet at every check, so the last value belongs to the moment disableMouse
        // turns true. Reading them afterwards could catch him already walking to the door.
        Assert.True(s.RunUntil(() => { feet = Game(s).Player.Place; return Game(s).disableMouse; }));
        Assert.Equal(light.Place.X, feet.X, .15f);
    }

    [Fact]
    public void APanelInMidSwipeCutsNothing()
    {
        using var s = Open(1);
        var cut = RopeLevels.All[0].Swipes[0];
        // The level's own swipe is in world units and has to be converted for the finger.
        Vector2 from = s.Scene.Camera.ToStage(new(cut.X0, cut.Y0)), to = s.Scene.Camera.ToStage(new(cut.X1, cut.Y1));
        // The finger stays down while Escape brings up the panel. The release afterwards would
        // complete a winning cut if the swipe weren't dropped.
        s.Stroke([from, to], .2f, release: false);
        s.Session.Input.KeyDown(Key.Escape);
        s.Steps(2);
        s.Session.Input.KeyUp(Key.Escape);
        s.Release(to.X, to.Y);
        Assert.DoesNotContain(Game(s).AllChains, c => c.disconnected);
    }

    [Fact]
    public void HeFallsHardOnceHeLeavesAPlatform()
    {
        // Two stands around x -2 and 2 leave a gap between them, so he has to run off the edge.
        using var s = RopeTrial.Open(Plain with { Arena = [new(Look.Stand, -2, -1.9f, 2), new(Look.Stand, 2, -1.9f, 2)] });
        var hero = Game(s).Player;
        s.Play((Plain with { Swipes = [Both] }).Solution());
        Assert.True(s.RunUntil(() => hero.Puppet.Act == Common.Act.Run));
        // On the ground his gravity is 1.1. Below -2, lower than the stands at -1.9, it must have
        // changed to 7.
        Assert.Equal(1.1f, hero.Body.GravityScale);
        Assert.True(s.RunUntil(() => hero.Place.Y < -2));
        Assert.Equal(7, hero.Body.GravityScale);
    }

    [Theory]
    [InlineData(FightEnds.BesideHero)]
    [InlineData(FightEnds.HeroAtEnemysPlace)]
    [InlineData(FightEnds.EnemyBehindHero)]
    [InlineData(FightEnds.EnemyBack)]
    public void AFightIsLostAfterThreeSecondsAndLeavesBothWhereTheLevelSays(FightEnds ends)
    {
        // Counts the vibrations as blows. That needs a platform of its own, which is why the stage
        // is built here and not by RopeTrial.
        int blows = 0;
        var level = Plain with { Enemy = new(1, -1.9f), EnemyRoute = [new(1, -1.9f), new(0, -1.9f)], FightEnds = ends };
        using var s = Stage.Of(scene => RopeScene.Build(scene, level), platform: new() { Vibrate = _ => blows++ });
        s.Play((Plain with { Swipes = [Both] }).Solution());
        Assert.True(s.RunUntil(() => Game(s).ishit));
        // Still open after 2.8 seconds and lost after 3.2, which encloses the three seconds.
        s.Run(2.8f);
        Assert.Null(Run(s).Outcome);
        s.Run(.4f);
        Assert.Equal(LevelStatus.Fail, Run(s).Outcome);
        // Some 6 to 12 blows a second over three seconds.
        Assert.InRange(blows, 18, 36);
        var (hero, enemy) = (Game(s).Player.Place.X, Game(s).Enemy!.Place.X);
        // Two cases have fixed places: .3, which is .7 left of a hero standing at 1, and 1, where
        // the enemy's route begins. The other two are reckoned from the hero: at -1.5 the enemy
        // stands at -.8 or at -2.2.
        Assert.Equal(ends switch { FightEnds.HeroAtEnemysPlace => .3f, FightEnds.EnemyBehindHero => hero + .7f, FightEnds.EnemyBack => 1, _ => hero - .7f }, enemy, .05f);
        // Only in one case does the hero move to the enemy's spot at 1; otherwise he stays where
        // Plain let him down.
        Assert.Equal(ends == FightEnds.HeroAtEnemysPlace ? 1 : -1.5f, hero, .1f);
    }

    [Fact]
    public void WhoTapsNeedNotWatchALostFightToItsEnd()
    {
        using var s = RopeTrial.Open(Plain with { Enemy = new(1, -1.9f), EnemyRoute = [new(1, -1.9f), new(0, -1.9f)] });
        s.Play((Plain with { Swipes = [Both] }).Solution());
        Assert.True(s.RunUntil(() => Game(s).ishit));
        // A tap right at the first blow changes nothing. The same tap a second later ends the
        // fight at once.
        s.Press(540, 700);
        Assert.True(Game(s).ishit);
        s.Run(1);
        // Looks for a sound that is playing on the effects bus. It must be true before the tap, or
        // the silence at the end would prove nothing.
        bool IsHeard() => s.All<AudioSource>().Any(a => a is { Bus: Bus.Effects, IsPlaying: true });
        Assert.True(IsHeard());
        s.Press(540, 700);
        Assert.Equal(LevelStatus.Fail, Run(s).Outcome);
        s.Run(.5f);
        Assert.False(IsHeard());
    }

    /// <summary>Behind the last level the fifth comes once, under the next number; then the list begins anew behind the first.</summary>
    [Fact]
    public void TheListBeginsAnewAndAReplayRaisesNothing()
    {
        // One past the end of the list. Number is the level really played, 5, and Label is the
        // number the player sees.
        int count = RopeLevels.All.Count;
        using var s = Open(count + 1);
        Assert.Equal((5, count + 1), (Run(s).Number, Run(s).Label));
        Assert.NotNull(s.All<Label>().FirstOrDefault(l => l.Text == $"Level No: {count + 1}"));
        // Returns true for the win that counts. The events that follow are compared in order, and
        // the started level is reported from 0, so number 5 appears as Level4.
        Assert.True(Run(s).Won());
        Assert.Equal(["""LevelStarted{"Wendmoor":{"Level4":true}}""", """LevelCompleted{"Wendmoor":{"Level0":true}}"""],
            s.Events.Where(e => e.Name.StartsWith("Level", StringComparison.Ordinal)).Select(e => e.Name + e.Body));
        Run(s).Retry();
        s.Steps(1);
        // After the win a retry is a replay of the same fifth level. Winning it must not move the
        // stored level again.
        Assert.Equal((5, true), (Run(s).Number, Run(s).IsReplay));
        Run(s).Won();
        Run(s).Next();
        s.Steps(1);
        // Level 1 in the store counts from 0 and so means number 2. Had the replay counted, it
        // would be number 3.
        Assert.Equal((2, 1), (Run(s).Number, s.Store.Section("Veskarn").GetInt("level")));
    }

    [Fact]
    public void AWonLevelPlayedAgainIsNoRetry()
    {
        using var s = Open(3);
        // The counter is static and may already have been raised by other tests, so only the
        // difference is checked.
        int retries = EventsManager.RetryCount_GameBasedEvent;
        Game(s).RestartLevelComplete();
        s.Steps(3);
        Assert.Equal(retries, EventsManager.RetryCount_GameBasedEvent);
        Game(s).RestartLevel();
        Assert.Equal(retries + 1, EventsManager.RetryCount_GameBasedEvent);
    }

    /// <summary>Tenths of the filler before, what happens, tenths after, and whether a hero is offered.</summary>
    [Theory]
    [InlineData(.2f, "win", 4, false)]
    [InlineData(.2f, "replay", 2, false)]
    [InlineData(.2f, "loss", 1, false)]
    [InlineData(0, "loss", 0, false)]
    [InlineData(.8f, "win", 0, true)]
    [InlineData(float.NaN, "win", 2, false)]
    [InlineData(7, "loss", 9, false)]
    public void FiveWinsGiveAHeroAndALossTakesHalfAWinBack(float before, string what, int after, bool offered)
    {
        // A win adds .2 and a loss takes .1, never below 0. At .8 the win fills the bar, which
        // empties and offers a hero. NaN counts as empty, so a win gives .2; 7 is cut to 1, so a
        // loss gives .9.
        using var s = Open(3, k => { k.Set("CharacterFillAmount", before); k.Set("Skins1", 1); });
        var skins = s.Find<SkinManager>();
        // A win or replay returns an action that is run at once and yields the gift, or null when
        // the bar isn't full. A replay passes false for counts and leaves the bar alone.
        if (what == "loss") skins.UnlockSkinByFillerD();
        else if (skins.UnlockSkinByFiller(counts: what == "win")!() is { } gift) gift.Open();
        // Leaves time for the filler to finish before its value and the button are read.
        s.Run(1.8f);
        var kept = s.Store.Section("Veskarn");
        // Rounded to whole tenths, because sums such as .2 + .2 are not exact in floating point.
        Assert.Equal(after, (int)MathF.Round(kept.GetFloat("CharacterFillAmount") * 10));
        Assert.Equal(offered, s.CanPress("get"));
        if (!offered) return;
        s.Press("get");
        // Hero 1 is already owned, so the gift is hero 2, who is put on at once as well as
        // unlocked.
        Assert.True(s.RunUntil(() => kept.GetInt("Currentskin") == 2));
        Assert.Equal(1, kept.GetInt("Skins2"));
    }

    [Fact]
    public void AfterTheNewHeroTheNextLevelComesAndNothingElseCanBePressed()
    {
        // A bar at .8 makes this win fill it, which brings the button for the new hero.
        using var s = Open(1, k => { k.Set("CharacterFillAmount", .8f); k.Set("Skins1", 1); });
        s.Play(RopeLevels.All[0].Solution());
        s.PressWhenReady("get");
        var kept = s.Store.Section("Veskarn");
        Assert.True(s.RunUntil(() => kept.GetInt("Skins2") == 1));
        // The scene object is kept to notice when the next one replaces it. Until then no step may
        // find a button that can be pressed, or a second press could skip or repeat something.
        var won = s.Scene;
        while (s.Scene == won)
        {
            Assert.False(s.CanPress("get") || s.CanPress("next") || s.CanPress("home"));
            s.Steps(1);
        }
        Assert.Equal(2, Run(s).Number);
    }

    [Fact]
    public void TheHeroesButtonShowsWhoHangsThere()
    {
        using var s = Open(1, k => { k.Set("Skins1", 1); k.Set("Skins2", 1); k.Set("Currentskin", 2); });
        // Reads the button's picture at every call, so the change made by setAnimator is seen
        // without reopening the scene.
        string Face() => s.Session.Control("skins")!.Object.Get<Button>()!.Key;
        Assert.Equal("hero button 2", Face());
        s.Find<SkinManager>().setAnimator(1);
        Assert.Equal("hero button 1", Face());
    }

    [Fact]
    public void WhoLeavesTheCheeringHeroStillHasHisWin()
    {
        using var s = Open(1, k => { k.Set("CharacterFillAmount", .8f); k.Set("Skins1", 1); });
        s.Play(RopeLevels.All[0].Solution());
        Assert.True(s.RunUntil(() => Run(s).Outcome == LevelStatus.Win));
        // Leaves in the moment of the win, before the gift can be taken.
        Game(s).Home();
        s.Run(3);
        var kept = s.Store.Section("Veskarn");
        // The win is kept in full: level 1, which is the second one counted from 0, and the bar
        // raised from .8 to 1.
        Assert.Equal((1, 1f), (kept.GetInt("level"), kept.GetFloat("CharacterFillAmount")));
    }

    /// <summary>One chain of two hasn't understood the hint.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public void TheHintComesAgainUntilItIsHeeded(int chains, int done)
    {
        using var s = Open(1);
        // Cuts the first one or two chains of level 1. Only with both is the tutorial marked as
        // done.
        s.Play((Plain with { Swipes = [RopeTrial.Cut(RopeLevels.All[0].Chains[..chains], .5f)] }).Solution());
        Assert.Equal(done, s.Store.Section("Veskarn").GetInt("CurrentTutorial0"));
    }

    [Theory]
    [InlineData("Currentskin", 99)]
    [InlineData("Currentskin", -5)]
    [InlineData("level", int.MaxValue)]
    [InlineData("level", int.MinValue)]
    public void ADamagedStoreLeadsIntoAPlayableGame(string key, int value)
    {
        // The bad value is written after the level that Open sets, so it also replaces that one.
        using var s = Open(1, k => k.Set(key, value));
        s.Run(.2f);
        // Drawing is part of the test, as a wrong hero may only show when his picture is wanted.
        using var picture = new Strip(270, 480);
        picture.Add(s);
        Assert.True(Game(s).Player.Hangs);
    }

    /// <summary>Where the second of eleven points lies between anchors 10 units apart, after the right one has moved on by 10.</summary>
    [Theory]
    [InlineData(RopeKind.RopeController, 1)]
    [InlineData(RopeKind.RopeSimulator, 2)]
    [InlineData(RopeKind.RopeSimulatorWithCurves, 1.28f)]
    public void LooseRopesFollowTheirAnchorsOrStay(RopeKind kind, float second)
    {
        // Both are set inside the builder and used after it, when the right anchor is moved.
        SceneObject right = null!;
        LooseRope rope = null!;
        using var s = Stage.Of(scene =>
        {
            var left = scene.World.Add("left", 0, 0);
            right = scene.World.Add("right", 10, 0);
            rope = scene.World.Add("rope").Add<LooseRope>(r => (r.Kind, r.startAnchor, r.endAnchor, r.segmentCount) = (kind, left, right, 11));
        });
        // The ropes first lie between 0 and 10, with their points 1 apart. Only then is the anchor
        // moved, so a rope that stays is told from one that follows.
        s.Steps(2);
        right.X = 20;
        s.Steps(2);
        // Eleven points make ten pieces. Between 0 and 20 a rope that follows evenly has its
        // second point at 2, and one that stays keeps it at 1.
        Assert.Equal(second, rope.Points[1].X, .01f);
    }
}
