/*
 * Plays the stretchy hand game from the outside: a stage is opened on a prepared store, simulated
 * time is run, strokes and button presses are sent, and then the level run, the play and the store
 * are read. Open starts at a stored level, while Room builds a scene around one made-up room, so
 * that traps and loot are exactly what the test lists. Win replays the way that belongs to the
 * running room. Places in a play are world coordinates and have to pass through Camera.ToStage
 * before they can serve as a stroke.
 */
using System.Numerics;
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.StretchyHand;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Rescue.Hand;

/// <summary>The game around the rooms.</summary>
public class HandTests
{
    /// <summary>
    /// The level is written before fill runs, so fill can add keys to the same section or overwrite
    /// the level.
    /// </summary>
    static Stage Open(int level, Action<Section>? fill = null) => Stage.Open("Garrowby", HandScene.HomeName, s =>
    {
        s.Section("Garrowby").Set("ThiefLevel", level);
        fill?.Invoke(s.Section("Garrowby"));
    });

    /// <summary>A room of the test's own; the way to its loot is free.</summary>
    static Stage Room(Trap[] traps, LootKind kind = LootKind.Grab, params Loot[] wayBack) => Stage.Of(scene =>
        HandScene.Build(scene, LevelRun.Begin(scene, HandScene.Rules),
            new() { Traps = traps, Loot = [new("gem", 2, -4, kind)], WayBack = wayBack, Way = HandTrial.Write([new(-1.18f, -4.13f), new(2, -4)]) }));

    /// <summary>
    /// Finds the way by the number of the running room, which counts from 1 while the list counts
    /// from 0. It fits listed rooms only, not those made by Room, whose way isn't in HandRooms.All.
    /// The room must be over within 12 seconds.
    /// </summary>
    static void Win(Stage s)
    {
        s.Play(HandRooms.All[s.Find<LevelRun>().Number - 1].Way);
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Ended, 12));
        Assert.Equal(LevelStatus.Win, s.Find<LevelRun>().Outcome);
    }

    /// <summary>
    /// Winning room 4 stores 5 as level and label and leaves the gate's value at 0; winning room 5
    /// sets it to 1.
    /// </summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    public void AWinIsStoredAtOnceAndAsksTheGateFromTheFifthRoomOn(int level, int asked)
    {
        using var s = Open(level);
        Assert.Equal(HandScene.SceneName, s.SceneName);
        Win(s);
        // Read before any more time runs, so a player who quits right after winning keeps the win.
        // The gate is looked at three seconds later.
        var kept = s.Store.Section("Garrowby");
        Assert.Equal((level + 1, level + 1, 1), (kept.GetInt("ThiefLevel"), kept.GetInt("LevelNumber"), s.Store.Common.GetInt("MiniPuzzle1")));
        s.Run(3);
        Assert.Equal(asked, s.Store.Common.GetInt("LevelDoDieGarrowby"));
    }

    [Fact]
    public void InTheFirstRoomWhoLetsGoHalfwayIsShownTheWayAgain()
    {
        using var s = Open(1);
        s.Run(1);
        var from = s.Scene.Camera.ToStage(HandRooms.All[0].Start);
        // Ends 130 beside and 500 away from the start and lets go there, short of a win.
        s.Drag((from.X, from.Y), (from.X - 130, from.Y - 500));
        s.Run(1);
        var finger = s.Find<PointingHand>().Object;
        // The finger is there but invisible one second after the release and fully visible after
        // three, so the delay has to end between the two.
        Assert.Equal(0, finger.Alpha);
        s.Run(2);
        Assert.Equal(1, finger.Alpha);
    }

    [Fact]
    public void PastTheLastRoomTheyComeAtRandomAndTheLabelCountsOn()
    {
        // Level 141 is one past the last room. The room is then drawn from 6 to 140, while title
        // and label go by LevelNumber, here 177.
        using var s = Open(141, k => k.Set("LevelNumber", 177));
        int number = s.Find<LevelRun>().Number;
        Assert.Equal(177, s.Find<LevelRun>().Label);
        Assert.InRange(number, 6, 140);
        Assert.Equal("LEVEL NO 177", s.Find<TopBar>().Title);
        Assert.Equal(number, EventsManager.LevelNumber);
        Win(s);
        var kept = s.Store.Section("Garrowby");
        // Only the label moves on, from 177 to 178. The stored level stays at 141, and this win
        // adds nothing to MiniPuzzle1.
        Assert.Equal((141, 178, 0), (kept.GetInt("ThiefLevel"), kept.GetInt("LevelNumber"), s.Store.Common.GetInt("MiniPuzzle1")));
    }

    [Fact]
    public void ALostRoomCanBeSkippedOnceAndCountsInTheHub()
    {
        using var s = Open(7);
        var game = s.Find<GameManager>();
        // The first result stands: completing after the loss must leave the stored level at 7.
        game.LevelFailed();
        game.LevelCompleted();
        Assert.Equal(7, s.Store.Section("Garrowby").GetInt("ThiefLevel"));
        // Asked twice, but only one step may come of it: room 8, stored level 8 and a count of 1.
        game.SkipReward();
        game.SkipReward();
        s.RunUntil(() => s.Find<LevelRun>().Number == 8);
        Assert.Equal((8, 8, 1), (s.Find<LevelRun>().Number, s.Store.Section("Garrowby").GetInt("ThiefLevel"), s.Store.Common.GetInt("MiniPuzzle1")));
    }

    [Theory]
    [InlineData(TrapKind.Guard)]
    [InlineData(TrapKind.Dog)]
    [InlineData(TrapKind.Barrier)]
    [InlineData(TrapKind.Bomb)]
    [InlineData(TrapKind.Water)]
    [InlineData(null)] // something was left behind
    public void EveryLossIsPlayedToItsEnd(TrapKind? kind)
    {
        // Without a trap the loss comes from a coin on the way back that nobody has fetched.
        using var s = kind is { } k ? Room([new(k, 2, 2, 3, 2, 2, 2)]) : Room([], wayBack: new Loot("coin", 0, 4));
        var play = s.Find<GameManager>().Play;
        // The loss is forced from outside, so the rope has to be anchored first.
        s.RunUntil(() => play.Rope.isRopeAnchored);
        // Completing with the coin still lying there has to end as a loss, which the retry button
        // below proves.
        if (kind == null) play.CompleteCallback();
        else play.LevelFailed(play.Pieces.Last(p => p.Trap.Kind == kind), play.Hand.Place);
        Assert.True(s.RunUntil(() => s.CanPress("retry"), 4));
        // the thief is on view, nothing hides him
        Assert.DoesNotContain(s.All<HandView>(), h => h.Object.Active);
    }

    [Theory]
    [InlineData(LootKind.Locker)]
    [InlineData(LootKind.Balloon)]
    public void WhatIsWonByATouchComesHomeToo(LootKind kind)
    {
        using var s = Room([], kind);
        var play = s.Find<GameManager>().Play;
        // Gives the room half a second to settle before the places are read and the stroke begins.
        s.Run(.5f);
        var (from, to) = (s.Scene.Camera.ToStage(play.Hand.Place), s.Scene.Camera.ToStage(play.Room.Loot[0].Place));
        s.Stroke([from, to]);
        s.Run(1.2f);
        // Only the locker has a friend who walks out; he must end within 2 units of the room's
        // foot.
        if (kind == LootKind.Locker) Assert.InRange(Vector2.Distance(play.Room.Foot, s.Find<LootView>().Friend!.Object.Position), 0, 2);
        Assert.DoesNotContain(s.All<HandView>(), h => h.Object.Active);
        Assert.True(s.RunUntil(() => s.CanPress("next"), 4));
    }

    /// <summary>
    /// Neither a negative number nor the largest integer may keep the game from opening a room,
    /// winning it and going on to the next.
    /// </summary>
    [Theory]
    [InlineData(-4, 1)]
    [InlineData(int.MaxValue, int.MaxValue)]
    public void AnyStoreLeadsIntoARoom(int number, int hand)
    {
        using var s = Open(number, k =>
        {
            foreach (string key in new[] { "LevelNumber", "GetHandInt", "ChallengeLevel", "Music" }) k.Set(key, number);
            // Text and a fraction stand beside the whole numbers above, so reading the settings
            // has to cope with mixed types.
            k.Set("Sound", "on");
            k.Set("Vibration", .5f);
            k.Set("Hand12", hand);
        });
        s.Run(1);
        s.Find<GameManager>().LevelCompleted();
        Assert.Equal(LevelStatus.Win, s.Find<LevelRun>().Outcome);
        s.Find<GameManager>().NextLevel();
        s.Run(1);
        Assert.False(s.Find<LevelRun>().Ended);
        // ChallengeLevel holds the odd number too, so the popup is opened on the same store; it
        // only has to get through without an exception.
        s.Scene.Stage.Add("challenge").Add(new Challenge { Level = s.Find<LevelRun>(), Play = s.Find<GameManager>().Play }).OpenChallengeLevelPopup();
        s.Run(1);
    }

    /// <summary>
    /// Up to level 5 the room shows its way by itself and the hint button is out of use; from level
    /// 6 on it is the other way round.
    /// </summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(6, false)]
    public void TheFirstRoomsShowTheirWay(int level, bool shown)
    {
        using var s = Open(level);
        s.Run(.5f);
        Assert.Equal((shown, !shown), (s.Find<LevelControl>().IsHinting, s.CanPress("hint")));
        // nothing to be led past in the second one, also when it is played again
        LevelRun.Choose(s.Session, HandScene.Rules, 2);
        // The chosen room only takes effect with the reload. Room 2 still shows its way in the row
        // of level 5 but not in that of level 6, so the hint follows the stored progress and not
        // the room on view.
        s.Session.Reload();
        s.Run(.5f);
        Assert.Equal((2, shown, false), (s.Find<LevelRun>().Number, s.Find<LevelControl>().IsHinting, s.CanPress("hint")));
    }

    /// <summary>
    /// A barrier can be shielded against but not frozen, a bomb frozen but not shielded against,
    /// and an empty room needs neither.
    /// </summary>
    [Theory]
    [InlineData(TrapKind.Barrier, false, true)]
    [InlineData(TrapKind.Bomb, true, false)]
    [InlineData(null, false, false)]
    public void HelpThatCannotHelpIsRefusedUnpaid(TrapKind? only, bool freeze, bool shield)
    {
        using var s = Room(only is { } kind ? [new(kind, 2, 2, 3, 2)] : []);
        foreach (string help in new[] { "shield", "freeze" })
        {
            // With one free use of each, a refusal shows as a count still at 1 and an accepted
            // help as 0. The barrier thus gives 1 for freeze, 0 for shield and a protected hand.
            Purse.SetFreeUses($"{help}_garrowby", 1);
            s.Press(help);
            s.Run(.5f);
        }
        Assert.Equal((freeze ? 0 : 1, shield ? 0 : 1, shield), (Purse.FreeUses("freeze_garrowby"), Purse.FreeUses("shield_garrowby"), s.Find<GameManager>().isHandProtected));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // something still waits on the way back, and a trap may lie there
    public void AHandOnItsWayHomeNeedsHelpOnlyIfItHasToFetchSomething(bool fetches)
    {
        // The dog lies there in both rows; only the coin differs, so the trap alone must not make
        // help available.
        using var s = Room([new(TrapKind.Dog, -3, 4)], wayBack: fetches ? [new("coin", 0, -4.2f)] : []);
        var game = s.Find<GameManager>();
        s.Run(.5f);
        s.Stroke([s.Scene.Camera.ToStage(game.Play.Hand.Place), s.Scene.Camera.ToStage(game.Play.Room.Loot[0].Place)]);
        // Back is set once the hand is on its way home. Asked any earlier, the two questions below
        // would be about the way out.
        Assert.True(s.RunUntil(() => game.Play.Back != null, 1));
        Assert.Equal((fetches, fetches), (game.CanShield, game.CanFreeze));
    }

    [Fact]
    public void APauseInMidStrokeTakesNothingAndCostsNothing()
    {
        using var s = Room([]);
        var play = s.Find<GameManager>().Play;
        s.Run(.5f);
        Vector2 from = s.Scene.Camera.ToStage(play.Hand.Place), to = s.Scene.Camera.ToStage(play.Room.Loot[0].Place);
        // The finger stays down at the end of the stroke, so the pause finds the hand still held.
        s.Stroke([from, to], .3f, release: false);
        s.Run(.2f);
        Assert.True(play.Hand.isPickedup);
        s.Session.Input.KeyDown(Key.Escape);
        // The key stays down for two steps, so that the game gets to see it before it goes up.
        s.Steps(2);
        s.Session.Input.KeyUp(Key.Escape);
        // Let go while the game is paused. Outside a pause this would end the stroke; here the
        // hand must still be picked up afterwards, with no way home begun and no outcome.
        s.Release(to.X, to.Y);
        s.PressWhenReady("go on");
        s.Run(1);
        Assert.Equal((true, null, null), (play.Hand.isPickedup, play.Back, play.Outcome));
    }

    [Fact]
    public void WhatIsOnlyTouchedSwitchesSomethingOn()
    {
        using var s = Stage.Of(scene => HandScene.Build(scene, LevelRun.Begin(scene, HandScene.Rules), new() { Loot = [new("switch", 2, -4, LootKind.Touch)], SwitchOn = [new("bulb", 0, 3)] }));
        var play = s.Find<GameManager>().Play;
        s.Run(.5f);
        // The bulb's view exists from the start but is inactive, so the last check proves that the
        // touch switched it on.
        Assert.DoesNotContain(s.All<SwitchedOnView>(), v => v.Object.Active);
        s.Stroke([s.Scene.Camera.ToStage(play.Hand.Place), s.Scene.Camera.ToStage(play.Room.Loot[0].Place)]);
        Assert.True(s.RunUntil(() => play.Outcome == true, 4));
        Assert.True(s.Find<SwitchedOnView>().Object.Active);
    }

    /// <summary>The first room of the kind explains itself until it is touched.</summary>
    [Fact]
    public void WhatWaitsForTheWayBackIsShownInItsFirstRoom()
    {
        // Counts the rooms before the first with a way back, 22 of them, and adds 1 because rooms
        // are numbered from 1. Moving rooms about changes the 23 below.
        int first = HandRooms.All.TakeWhile(r => r.WayBack.Length == 0).Count() + 1;
        Assert.Equal(23, first);
        using var s = Open(first);
        s.Run(2);
        var lesson = s.Find<WayBackLesson>();
        Assert.True(lesson.Get<Stroke>()!.To > .5f);
        var hand = s.Scene.Camera.ToStage(s.Find<GameManager>().Play.Hand.Place);
        // Twenty units to the side are enough: touching the hand ends the lesson, the loot needn't
        // be reached.
        s.Stroke([hand, hand + new Vector2(20, 0)]);
        s.Run(.5f);
        Assert.Null(s.Scene.Find<WayBackLesson>());
    }

    [Fact]
    public void AChosenHandIsWornAtOnceAndALockedOneHasToBeWon()
    {
        using var s = Open(8);
        Assert.Equal(0, ShopManager.GetHandInt);
        ShopManager.selectbutton(12);
        // Choosing a locked hand changes nothing that is worn; its number is only kept in
        // takeRewNum until VideoWatches grants it.
        Assert.Equal((0, 12), (ShopManager.GetHandInt, ShopManager.takeRewNum));
        ShopManager.VideoWatches();
        Assert.Equal(12, ShopManager.GetHandInt);
        var reward = s.Find<FlyingReward>();
        // The index is below 0 until the reward has picked a hand, so it can't be read before
        // that.
        s.RunUntil(() => reward.index >= 0);
        int offered = reward.index;
        Assert.InRange(offered, 10, 29);
        reward.HandReward();
        Assert.Equal((offered, true), (ShopManager.GetHandInt, ShopManager.IsOpen(offered)));
        // Winning the offered hand also moves the stored selection: its own flag becomes 1 and
        // that of hand 0 is 0.
        Assert.Equal((1, 0), (s.Store.Section("Garrowby").GetInt($"HandSelected{offered}"), s.Store.Section("Garrowby").GetInt("HandSelected0")));
        s.Run(20);
        Assert.False(reward.Object.Active);
    }

    [Fact]
    public void OnAMachineTooSmallForAdvertisementsTheShelfOpensEveryHand()
    {
        using var s = Open(8);
        // Set after the scene has opened, so Show has to read the store when it is called.
        s.Store.Common.Set("NoAds", 1);
        ShopManager.Show(s.Scene);
        Assert.Empty(ShopManager.Locked);
    }

    [Fact]
    public void NobodyFliesByBeforeTheThirdRoomOrWhenAllAreWon()
    {
        using (var s = Open(2)) Assert.Null(s.Scene.Find<FlyingReward>());
        // Hands 10 to 29 are the ones a flying reward can offer. With all of them won its object
        // still exists but stays inactive, whereas in room 2 there is none at all.
        using var all = Open(8, k => { for (int i = 10; i < 30; i++) k.Set($"Hand{i}", 1); });
        all.Run(.5f);
        Assert.False(all.Find<FlyingReward>().Object.Active);
    }

    [Fact]
    public void AListedRoomIsPlayedAgainAndRaisesNothing()
    {
        using var s = Open(8);
        s.Press("gear");
        s.PressWhenReady("Levels");
        s.PressWhenReady("level 3");
        s.RunUntil(() => s.Find<LevelRun>().Number == 3);
        // Room 3 is won while level 8 is stored, and the store must neither fall back to 4 nor
        // rise to 9.
        Win(s);
        Assert.Equal(8, s.Store.Section("Garrowby").GetInt("ThiefLevel"));
    }

    // ------------------------------------------------------------------ what no button leads to

    [Theory]
    [InlineData(11, false, true)]
    [InlineData(12, false, false)]
    [InlineData(11, true, false)] // offered before
    public void EveryTenthRoomCouldBeAChallenge(int level, bool before, bool offered)
    {
        // The key carries the number of the room before: level 11 asks about room 10, level 12
        // about room 11, which is no tenth one.
        using var s = Open(level, k => { if (before) k.Set($"ChallengeCompleteLevel{level - 1}", 1); });
        Challenge Make() => s.Scene.Stage.Add("challenge").Add(new Challenge { Level = s.Find<LevelRun>(), Play = s.Find<GameManager>().Play });
        var challenge = Make();
        Assert.Equal(offered, challenge.CheckForChallengeLevel());
        if (!offered) return;
        challenge.OpenChallengeLevelPopup();
        challenge.PlayChallengeLevel();
        // Playing the challenge loads the scene anew and the old object goes with it, so a second
        // one has to be made to read what was stored.
        s.RunUntil(() => s.Scene.Find<Challenge>() == null);
        challenge = Make();
        Assert.True(challenge.IsChallengeLevel);
        s.Run(.5f);
        Win(s);
        Assert.Equal((1, false), (challenge.ChallengeLevel, challenge.IsChallengeLevel));
    }

    [Fact]
    public void SoundsTakeTurnsAndWaitForAnIdleSource()
    {
        using var s = Stage.Of(_ => { });
        var audio = s.Scene.Stage.Add("audio").Add<ThiefAudioManager>();
        List<int> turns = [];
        // No time passes between the taps. The first three go down through sources 2, 1 and 0, and
        // the last two both land on 2.
        for (int i = 0; i < 5; i++) { audio.PlayOneShotSoundClip(Sounds.Tap); turns.Add(audio.Last); }
        Assert.Equal([2, 1, 0, 2, 2], turns);
        // ToArray runs the four calls in order: three sounds find a place, the fourth is turned
        // away.
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => audio.QueueSoundClip(Sounds.Win, true)).ToArray());
        var home = s.Scene.Stage.Add("home audio").Add<HomeAudio>();
        s.Steps(2);
        Assert.True(home.musicSource is { IsPlaying: true, Loop: true });
    }

    [Fact]
    public void ALineLosesItsPointsDownToTwo()
    {
        using var s = Stage.Of(_ => { });
        var line = s.Scene.World.Add("line", o => o.Add(new LinePositions { lineRenderer = o.Line([default, new(1, 0), new(2, 0), new(3, 0), new(4, 0)], .1f) })).Need<Stroke>();
        // The waits add up, so the points are counted at 2.1, 5.1, 8.1 and 14.1 seconds. The long
        // last wait shows that the line stops at two points.
        int[] counts = [.. new[] { 2.1f, 3, 3, 6 }.Select(wait => { s.Run(wait); return line.Points.Count; })];
        Assert.Equal([4, 3, 2, 2], counts);
    }

    [Fact]
    public void AFollowerRunsItsRoutesInOrderAndRests()
    {
        using var s = Stage.Of(_ => { });
        // Each route ends 3 to the right of its start, exactly where the next begins, so the three
        // join into one path from 0 to 9.
        Vector2[] Route(float x) => [new(x, 0), new(x + 1, 1), new(x + 2, 1), new(x + 3, 0)];
        var f = s.Scene.World.Add("fish").Add<Follower>(f => (f.routes, f.isFish) = ([Route(0), Route(3), Route(6)], true));
        // Starts switched off, so the checks show the follower turning it on for the run and off
        // for the rest.
        var body = f.Object.Add<CircleCollider>(c => (c.Radius, c.Enabled) = (.3f, false));
        s.Run(3);
        Assert.Equal((1, true, true), (f.routeToGo, f.Object.X is > 3 and < 6, body.Enabled));
        s.Run(3.2f);
        // After 6.2 seconds all three routes are done and it is back at 0; by 12.7 seconds it may
        // run again.
        Assert.Equal((false, 0f, false), (f.routeRunAllowed, f.Object.X, body.Enabled));
        s.Run(6.5f);
        Assert.True(f.routeRunAllowed);
    }
}
