/*
 * Tests the shield game, where a drawn line must keep bees off the friends. ShieldPlayTests opens
 * the scene at a stored level, plays gestures in world places and reads the result from
 * GameManager, LevelRun and the store. ShieldLevelTests opens no scene: it runs each level many
 * times through ShieldTrial with numbered seeds and collects faults as text, so one run names all
 * levels that break a rule. Positions are taken from the level data where a stroke must meet a
 * friend, so those tests follow the level when it is moved.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Shield;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing.Shield;

public class ShieldPlayTests
{
    /// <summary>
    /// The store counts levels from zero, so Open(2) writes 1. The fill action runs after that and
    /// can set further values or replace this one.
    /// </summary>
    static Stage Open(int level = 1, Action<Section>? fill = null) => Stage.Open("ReraZirUrura", "ReraZirUrura", store =>
    {
        store.Section("ReraZirUrura").Set("EmojiLevel", level - 1);
        fill?.Invoke(store.Section("ReraZirUrura"));
    });

    static Solution Stroke(float seconds, params Vector2[] way) => new(new Gesture(way) { Seconds = seconds }) { InWorld = true };

    [Fact]
    public void InkRunsOnlyWhileAStrokeIsOpenAndALaterOneGoesOnWithTheRest()
    {
        using var stage = Open(2);
        stage.Run(2);
        var game = stage.Find<GameManager>();
        Assert.Equal(1, game.Ink.Left(0));
        // held by a trembling finger: no line, but its ink is gone
        stage.Play(Stroke(2, new(-3, 4), new(-2.8f, 4), new(-3, 4)));
        // The stroke went .2 out and back, too little for a line, so the player may still draw;
        // the two seconds of holding nevertheless took half of the ink.
        Assert.False(game.Bool.DrawFinish);
        float left = game.Ink.Left(0);
        Assert.Equal(.5f, left, .05f);
        stage.Run(2);
        // Compared without a tolerance: with no stroke open, two more seconds must cost nothing at
        // all.
        Assert.Equal(left, game.Ink.Left(0));
    }

    [Fact]
    public void AStrokeThatAPanelTakesGivesItsInkBack()
    {
        using var stage = Open(2);
        stage.Run(1);
        // Stays keeps the finger down, so the line is still open when the panel comes.
        stage.Play(new(new Gesture(new(-3, 4), new(3, 4)) { Seconds = 1, Stays = true }) { InWorld = true });
        var game = stage.Find<GameManager>();
        // Makes sure that ink was really spent and a line exists; otherwise the check after the
        // panel would prove nothing.
        Assert.True(game.Ink.Left(0) < .9f && game.DrawManager.currentLine != null);
        PausePanel.Show(stage.Scene, () => { });
        stage.Run(.5f);
        Assert.Equal((1, false, true), (game.Ink.Left(0), game.Bool.DrawFinish, game.DrawManager.currentLine == null));
    }

    [Fact]
    public void ItsOwnSwitchesHoldInEveryLevelAndLeaveTheHouseAlone()
    {
        using var stage = Open();
        stage.Find<GameSound>().SoundOn = stage.Find<GameSound>().MusicOn = false;
        stage.Session.Load(ShieldScene.SceneName);
        stage.Run(.2f);
        // GameSound is looked up again after the load, so the values must have outlived the scene
        // they were set in.
        Assert.Equal((false, false), (stage.Find<GameSound>().SoundOn, stage.Find<GameSound>().MusicOn));
        Assert.Equal((false, false), (StaticsForEvents.isSoundOnOff, StaticsForEvents.isMusicOnOff));
    }

    [Fact]
    public void AStrokeBegunOnTheGrassWaitsForFreeGround()
    {
        using var stage = Open(2);
        stage.Run(1);
        var friend = ShieldLevels.Get(2).Friends[0];
        // The stroke starts in the middle of the friend and moves 3 upwards. No points can be laid
        // at the start, so those counted below come from the free part of the way.
        stage.Play(new(new Gesture(new(friend.X, friend.Y), new(friend.X, friend.Y + 3)) { Seconds = .5f, Stays = true }) { InWorld = true });
        Assert.True(stage.Find<DrawManager>().currentLine!.pointsCount > 5);
    }

    [Fact]
    public void WhoBrushesAFriendAtOnceDrawsOnAndAStubThatLosesBeginsAnewByItself()
    {
        using var stage = Open(3);
        stage.Run(1);
        var friend = ShieldLevels.Get(3).Friends[0];
        float beside = friend.X - friend.R - .4f;
        // Starts .4 outside the friend's rim, goes to the middle and back, then .8 upwards.
        // Touching the friend must not end the stroke, and what remains is a stub too short to
        // protect anyone.
        stage.Play(new(new Gesture(new(beside, friend.Y), new(friend.X, friend.Y), new(beside, friend.Y), new(beside, friend.Y + .8f)) { Seconds = .6f }) { InWorld = true });
        Assert.True(stage.Find<GameManager>().Bool.DrawFinish);
        Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Outcome == LevelStatus.Fail, 5));
        // No button is pressed: the outcome must become null again by itself within two seconds.
        Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Outcome == null, 2));
        Assert.False(stage.Find<GameManager>().Bool.DrawFinish);
    }

    [Fact]
    public void ALineGoesAroundACheekThatTheFingerBrushes()
    {
        using var stage = Open(3);
        stage.Run(1);
        var friend = ShieldLevels.Get(3).Friends[0];
        // This is .15 inside the left rim, so a straight line down would cut the friend. The tip
        // must still arrive at the finger's height, 2 below the middle.
        float beside = friend.X - friend.R + .15f;
        stage.Play(new(new Gesture(new(beside, friend.Y + 2), new(beside, friend.Y - 2)) { Seconds = .6f, Stays = true }) { InWorld = true });
        Assert.Equal(friend.Y - 2, stage.Find<DrawManager>().Tip!.Value.Y, .15f);
    }

    [Fact]
    public void WithoutInkTheBeesComeAllTheSame()
    {
        using var stage = Open(2);
        // Both places are the same, so the finger only rests and is never lifted. DrawFinish can
        // therefore come only from the ink running out.
        stage.Play(new(new Gesture(new(-3, 4), new(-3, 4)) { Seconds = 1, Stays = true }) { InWorld = true });
        var game = stage.Find<GameManager>();
        Assert.True(stage.RunUntil(() => game.Bool.DrawFinish, 11));
        Assert.Equal(0, game.Ink.Stars);
        Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Outcome == LevelStatus.Fail, 5));
    }

    [Fact]
    public void AWinPaysAndCountsItsStarsAtOnceAndAReplayPaysNothing()
    {
        // The stored star count starts at the largest int. It must read 240 after the win, so it
        // is counted anew and replaced; adding to it would overflow.
        using var stage = Open(1, s => s.Set("starsValue", int.MaxValue));
        var (store, level) = (stage.Store.Section("ReraZirUrura"), ShieldLevels.Get(1));
        for (int round = 0; round < 2; round++)
        {
            stage.Play(level.Solution);
            Assert.True(stage.RunUntil(() => stage.Find<LevelRun>().Outcome != null, 8));
            // The same numbers are expected in both rounds: the first win pays 30 coins, and the
            // second must leave them at 30.
            Assert.Equal((LevelStatus.Win, 1, 30, 240), (stage.Find<LevelRun>().Outcome, store.GetInt("EmojiLevel"), store.GetInt("Coin"), store.GetInt("starsValue")));
            Assert.Equal(1, store.GetInt("EmojiCurrent1"));
            // Clears the outcome; without it the wait in the second round would end at once on the
            // old win.
            stage.Find<LevelRun>().Retry();
            stage.Run(1);
        }
    }

    [Fact]
    public void TheSecondFriendIsStungToo()
    {
        // The friends stand at x = -2 and x = 2. A roof from -3.6 to -.5 covers only the first,
        // and one to 3.6 covers both, so the first trial is lost only if the second friend counts.
        ShieldLevel both = new() { Friends = [new(-2, -2, 1), new(2, -2, 1)], Things = [new(ShieldKind.Earth, 0, -3.02f, 8.6f)], Spawn = new(0, 6.6f) };
        Assert.False(ShieldTrial.Play(both, Roof(-3.6f, -.5f)).Won);
        Assert.True(ShieldTrial.Play(both, Roof(-3.6f, 3.6f)).Won);

        // Draws up the left side, across the top and down the right side, open below.
        static Vector2[] Roof(float left, float right) => [new(left, -2.7f), new(left, -.3f), new(right, -.3f), new(right, -2.7f)];
    }

    [Fact]
    public void WhoeverWasCarriedStaysUpWhenTheShieldBursts()
    {
        using var stage = Open(3);
        stage.Play(ShieldLevels.Get(3).Solution);
        Assert.True(stage.RunUntil(() => stage.Find<GameManager>().IsWon, 8));
        var friend = stage.Find<PlayerManager>().Object;
        // Taken at the moment of the win and compared exactly 1.5 seconds later, so even a small
        // fall would show.
        var place = friend.WorldPosition;
        stage.Run(1.5f);
        Assert.Equal(place, friend.WorldPosition);
    }

    [Fact]
    public void NothingStandsInTheAcidAndTheLineIsSeenAgainAfterALoss()
    {
        using var stage = Open(3);
        // Counts anew at each call: no stroke may show right after the loss, and one must show
        // once the level is replayed.
        int Dots() => stage.Find<LastTry>().Object.All<Stroke>().Count();
        stage.Play(Stroke(1, new(0, -3), new(0, -5)));
        stage.Run(1.5f);
        Assert.True(stage.Find<LineBykit>().Object.WorldPosition.Y < -3);
        Assert.Equal((LevelStatus.Fail, 0), (stage.Find<LevelRun>().Outcome, Dots()));
        stage.Find<GameManager>().ReplayBtn();
        stage.Run(1);
        Assert.Equal(1, Dots());
    }

    [Fact]
    public void AFaceIsBoughtWornAndTakenOff()
    {
        using var stage = Open(3, s => s.Set("Coin", 70));
        var store = stage.Store.Section("ReraZirUrura");
        stage.Press("faces");
        stage.Run(1);
        stage.Press("Plumtuck");
        // 70 coins less the price of 60 leave 10, and the face is worn as soon as it is bought.
        Assert.Equal((10, "Plumtuck", "Plumtuck"), (store.GetInt("Coin"), store.GetText("CurrentFace"), store.GetText("Plumtuck")));
        stage.Run(.5f);
        stage.Press("RainBoy");
        // The press on a face that 10 coins do not buy must change neither the coins nor the face
        // worn.
        Assert.Equal((10, "Plumtuck"), (store.GetInt("Coin"), store.GetText("CurrentFace")));
        stage.Run(.5f);
        stage.Press("Plumtuck");
        Assert.Equal("", store.GetText("CurrentFace"));
        stage.Run(.5f);
        stage.Press("close");
        stage.Run(.5f);
        // the shop lies over the field, and nothing was drawn there
        Assert.False(stage.Find<GameManager>().Bool.DrawStart);
        Assert.Equal(3, stage.Find<LevelRun>().Number);
    }

    /// <summary>
    /// Stored levels below the first lead to level 1, and 29 stays 29. For 30 only a range is
    /// given, so the number found first is kept and must be the same after a retry.
    /// </summary>
    [Theory]
    [InlineData(-7, 1, 1)]
    [InlineData(29, 29, 29)]
    [InlineData(30, 2, 41)]
    public void AnyStoredLevelLeadsIntoAPlayableOneAndRetryKeepsIt(int stored, int least, int most)
    {
        using var stage = Open(stored);
        int first = stage.Find<LevelRun>().Number;
        Assert.InRange(first, least, most);
        stage.Press("retry");
        stage.Run(1);
        Assert.Equal(first, stage.Find<LevelRun>().Number);
    }
}

[Trait("Category", "Levels")]
public class ShieldLevelTests
{
    /// <summary>
    /// Twenty careless strokes, twelve swarms and twenty unsteady hands are tried on each level;
    /// the stricter rules begin at level 11.
    /// </summary>
    const int Strokes = 20, Swarms = 12, Hands = 20, Later = 11;

    [Fact]
    public void EachStrokeHoldsOutAgainstAnySwarmAlsoByAnUnsteadyHandAndCarelessOnesRarely()
    {
        Assert.True(ShieldLevels.All.Count >= ShieldLevels.Ordered + 11);
        // The levels run in parallel and finish in any order, so the faults are sorted to keep the
        // report the same from run to run.
        Assert.Empty(ShieldLevels.All.Select((level, i) => (level, n: i + 1)).AsParallel().SelectMany(l => Faults(l.level, l.n)).Order());
    }

    static IEnumerable<string> Faults(ShieldLevel level, int n)
    {
        var way = level.Solution.FirstWay;
        for (int seed = 1; seed <= Swarms; seed++)
        {
            // Each swarm must be beaten with three stars and at least six bees arrived. The first
            // three seeds, 12 / 4, ask for seven.
            var end = ShieldTrial.Play(level, way, seed);
            // now and then one bee is late
            if (end is not { Won: true, Stars: 3, Arrived: >= 6 } || seed <= Swarms / 4 && end.Arrived < 7) yield return $"{n} with seed {seed}: {end}";
        }
        // The number i seeds both the trembling and the swarm, so a failure can be repeated. 19
        // wins of 20 are enough.
        int hands = Enumerable.Range(1, Hands).Count(i => ShieldTrial.Play(level, ShieldTrial.Trembling(way, i), i).Won);
        if (hands < Hands - 1) yield return $"{n} is won by {hands} of {Hands} unsteady hands";
        // Kept as an array, because the first stroke is judged alone on all levels and the whole
        // set is counted only on later ones.
        bool[] wins = [.. ShieldTrial.Careless(level, Strokes, n).Select(s => ShieldTrial.Play(level, s).Won)];
        if (wins[0]) yield return $"{n} is won by a stray line";
        if (n < Later) yield break;
        if (ShieldTrial.Play(level, ShieldTrial.HalfBow(level)).Won) yield return $"{n} is won by half a bow";
        // 20 / 10 allows two lucky wins; the third is a fault.
        if (wins.Count(w => w) > Strokes / 10) yield return $"{n} is won by {wins.Count(w => w)} of {Strokes} careless strokes";
    }
}
