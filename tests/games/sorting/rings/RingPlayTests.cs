/*
 * Plays the ring game through its scene, with presses, drags and simulated time, and checks what
 * is shown, stored and told as events. Open prepares the stored values and takes one step;
 * OpenTaught also marks the tutorial as done. Drop waits until the GameManager rests before it
 * drags the offered set from the holder to a dot, and PlayOut repeats this until no set is
 * offered. Tests that need a lost or stuck round try one seed after another until they get it.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Rings;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Sorting.Rings;

public sealed class RingPlayTests
{
    const string Game = "RingPuzzle";

    /// <summary>
    /// Tokens go to the common part of the store and fill gets the game's own section, so a test
    /// names only the values that matter to it.
    /// </summary>
    static Stage Open(Action<Section>? fill = null, int seed = 1, int tokens = 0)
    {
        var stage = Stage.Open(Game, RingScene.Name, store =>
        {
            store.Common.Set("TockensAvailable", tokens);
            fill?.Invoke(store.Section(Game));
        }, seed);
        stage.Steps(1);
        return stage;
    }

    /// <summary>
    /// Tutorials at 1 skips the three taught moves; ANewPlayerIsShownThreeMoves checks that the
    /// game itself stores this value after them.
    /// </summary>
    static Stage OpenTaught(int seed = 1, int tokens = 0) => Open(s => s.Set("Tutorials", 1), seed, tokens);

    static void Drop(Stage stage, int dot, bool release = true)
    {
        // The wait is asserted, so a set that doesn't settle within 3 seconds fails here and not
        // in a later check of the board.
        Assert.True(stage.RunUntil(() => stage.Find<GameManager>().IsResting, 3));
        var (from, to) = (RingScene.Holder, RingScene.Dots[dot]);
        stage.Drag((from.X, from.Y), (to.X, to.Y + 40), .1f, release);
    }

    /// <summary>Plays to the end of the round; a careless player takes the first dot that goes.</summary>
    static Round PlayOut(Stage stage, bool careless)
    {
        // The round is fetched once and handed back when it has ended, so the caller can read Won
        // and Points from the very round that was played.
        var round = stage.Find<GameManager>().Round;
        while (round.Offered.Count > 0)
        {
            // A set is offered only while some dot takes it, so free[0] and MaxBy have something
            // to choose from.
            int[] free = [.. Enumerable.Range(0, 9).Where(round.AllowDrop)];
            Drop(stage, careless ? free[0] : free.MaxBy(d => round.Board.Dots[d].Rings.Sum(r => round.Offered.Count(o => o.colorIndex == r.colorIndex))));
        }
        return round;
    }

    /// <summary>
    /// The stored level is brought into range: -3 is played as 1 and 5,000,000 as 99,999. The
    /// manager, the screen and the event must name the same number.
    /// </summary>
    [Theory]
    [InlineData(-3, 1)]
    [InlineData(5_000_000, 99_999)]
    public void WhateverIsStoredOneLevelIsPlayedShownAndTold(int stored, int played)
    {
        using var stage = Open(s => { s.Set("Tutorials", 1); s.Set("Level", stored); });
        Assert.Equal((played, played), (stage.Find<GameManager>().LevelNo, stage.Find<UiController>().Level.Number));
        Assert.Equal([$"LevelStarted Level{played}"], Told(stage));
    }

    [Fact]
    public void AClickOnTheSetAndOneOnADotDropItThere()
    {
        using var stage = OpenTaught();
        stage.RunUntil(() => stage.Find<GameManager>().IsResting, 3);
        // The first press falls on the waiting set and must not drop it yet; dot 2 stays empty
        // until it is pressed itself.
        stage.Press(RingScene.Holder.X, RingScene.Holder.Y);
        stage.Run(.3f);
        Assert.Empty(stage.Find<GameManager>().Round.Board.Dots[2].Rings);
        stage.Press(RingScene.Dots[2].X, RingScene.Dots[2].Y);
        stage.Run(.3f);
        Assert.NotEmpty(stage.Find<GameManager>().Round.Board.Dots[2].Rings);
    }

    [Fact]
    public void ABoosterThatIsExchangedUnusedGoesBackToItsButton()
    {
        using var stage = OpenTaught();
        var own = stage.Session.Progress;
        // A taught player begins with two bombs and one MULTI_COLOR. Pressing the bomb leaves (1,
        // 1); taking the other booster gives the bomb back and spends that one, (2, 0); an
        // ordinary change gives that back too, (2, 1).
        foreach (var (press, bombs, wheels) in new[] { ("BOMB_RING", 1, 1), ("MULTI_COLOR", 2, 0), ("change ring", 2, 1) })
        {
            Assert.True(stage.RunUntil(() => stage.Find<GameManager>().IsResting, 3));
            stage.Press(press);
            // The button's name stands on both sides only so that a failure shows which press went
            // wrong.
            Assert.Equal((press, bombs, wheels), (press, own.GetInt("BOMB_RING"), own.GetInt("MULTI_COLOR")));
        }
    }

    [Fact]
    public void ABoosterThatStillWaitsIsKeptWhenThePlayerLeavesOrStartsAgain()
    {
        using var stage = OpenTaught();
        // Asks the store for the section at each call, so the count doesn't come from a progress
        // object held since before the player left.
        int Bombs() => stage.Store.Section(Game).GetInt("BOMB_RING");
        // The bomb is spent when it is pressed, which leaves 1, and must be back in the store
        // within a second of leaving, which makes 2 again. The second turn relies on the first
        // having given it back.
        foreach (var leave in new Action[] { stage.Session.Reload, HomeBtnScript.Home })
        {
            Assert.True(stage.RunUntil(() => stage.Find<GameManager>().IsResting, 3));
            stage.Press("BOMB_RING");
            Assert.Equal(1, Bombs());
            leave();
            stage.Run(1);
            Assert.Equal(2, Bombs());
        }
    }

    [Fact]
    public void ANewPlayerIsShownThreeMoves()
    {
        using var stage = Open();
        var round = stage.Find<GameManager>().Round;
        // The lesson takes a drop on the centre only, so this one earns nothing. The booster
        // button is dead as well, and the count stays at 2.
        Drop(stage, 0);
        Assert.Equal(0, round.Points);
        stage.Run(.5f);
        stage.Press("BOMB_RING");
        Assert.Equal(2, stage.Session.Progress.GetInt("BOMB_RING"));
        // The three moves earn 3, 15 and 12 points, which makes the 30 below. The player then goes
        // on in level 1 with the combo of the lesson, until a change of the set empties its label.
        for (int step = 0; step < 3; step++) Drop(stage, Board.Centre);
        Assert.Equal((30, 4), (round.Points, stage.Find<CoinController>().Coins));
        Assert.Equal((1, 1), (stage.Session.Progress.GetInt("Tutorials"), stage.Session.Progress.GetInt("Level")));

        Assert.True(stage.RunUntil(() => stage.Find<GameManager>().IsResting, 3));
        var combo = stage.Scene.Child("combo")!.Need<Label>();
        Assert.Equal("x4", combo.Text);
        stage.Press("change ring");
        Assert.Equal("", combo.Text);
    }

    [Fact]
    public void AWonLevelIsKeptWhicheverWayThePlayerLeaves()
    {
        using var stage = OpenTaught();
        // Relies on the careful player winning with seed 1, the default; no other seed is tried.
        var round = PlayOut(stage, careless: false);
        Assert.True(round.Won);
        // Level 2 is stored as soon as the round is won, so a player who leaves without pressing
        // next keeps it.
        Assert.Equal(2, stage.Session.Progress.GetInt("Level"));
        // Read before next is pressed and compared further down, to show that the win was counted
        // by then.
        int wins = stage.Store.Common.GetInt("MiniPuzzle6");
        // Single also fails on a second LevelCompleted. The event carries the level that is
        // reached, 2, not the one just won.
        Assert.Contains("Level2", Assert.Single(stage.Events, e => e.ToString().Contains("LevelCompleted")).ToString());
        stage.Run(3);
        stage.Press("next");
        stage.Run(1);
        // Looked up again, because the round fetched above is the finished one.
        var again = stage.Find<GameManager>();
        Assert.Equal((2, 0, 1), (again.LevelNo, again.Round.Points, wins));
        Assert.Equal(round.Points, stage.Find<ScoreController>().HighScore);
        Assert.Equal(["LevelStarted Level1", "LevelCompleted Level2", "LevelStarted Level2"], Told(stage));
        Assert.Equal((2, 1), (EventsManager.LevelNumber, stage.Store.Common.GetInt("LevelDoDieRingPuzzle")));
    }

    [Fact]
    public void ALostLevelCanBeLookedAtAndBeginsAgain()
    {
        // Goes through the seeds until careless play loses; a stage whose round is won is disposed
        // before the next one opens.
        for (int seed = 1; ; seed++)
        {
            // PlayOut comes to a loss only when no bomb is left, as a stuck player with a bomb
            // keeps a set that fits nowhere. BOMB_RINGFirstTime is stored here but not in the next
            // test, where the player does have one.
            using var stage = Open(s => { s.Set("Tutorials", 1); s.Set("Level", 30); s.Set("BOMB_RINGFirstTime", 1); }, seed);
            if (PlayOut(stage, careless: true).Won) continue;
            stage.RunUntil(() => stage.Scene.Child("review") != null);
            Assert.Equal(0, stage.Scene.Child("review")!.Alpha); // it pops in with the panel's other buttons
            stage.Run(1);
            Assert.Equal(["LevelStarted Level30"], Told(stage));
            Assert.Equal(0, stage.Store.Common.GetInt("LevelDoDieRingPuzzle"));
            stage.Press("review");
            // While the board is looked at, retry is out of reach. It must return after back, even
            // if the gear menu was opened and closed in between.
            Assert.False(stage.CanPress("retry"));
            stage.Run(.5f);
            stage.Press("gear");
            stage.PressWhenReady("go on");
            stage.Run(.5f);
            stage.Press("back");
            stage.Press("retry");
            stage.Run(1);
            Assert.Equal((30, 0), (stage.Find<GameManager>().LevelNo, stage.Find<GameManager>().Round.Points));
            return;
        }
    }

    [Fact]
    public void WhoIsStuckButHasABombIsToldToUseIt()
    {
        for (int seed = 1; ; seed++)
        {
            using var stage = Open(s => { s.Set("Tutorials", 1); s.Set("Level", 30); }, seed);
            // The loop below looks at IsStuck before each drop, because First throws when no dot
            // takes the set.
            var round = stage.Find<GameManager>().Round;
            while (!round.Won && !round.IsStuck) Drop(stage, Enumerable.Range(0, 9).First(round.AllowDrop));
            if (round.Won) continue;
            Assert.True(stage.RunUntil(() => stage.Find<WayOn>().IsShown, 1));
            // Noted before the press, since a change that is refused must not be charged.
            int coins = stage.Find<CoinController>().Coins;
            stage.Press("change ring"); // nothing would fit either
            Assert.Equal(coins, stage.Find<CoinController>().Coins);
            stage.Press("BOMB_RING");
            // A bomb fits even on a full dot and clears it, so the centre can be named without
            // looking at the board.
            Drop(stage, Board.Centre);
            stage.Run(.5f);
            Assert.Equal((GameState.Playing, false, false), (round.State, round.IsStuck, stage.Find<WayOn>().IsShown));
            Assert.Equal(1, stage.Session.Progress.GetInt("BOMB_RING"));
            return;
        }
    }

    [Fact]
    public void BoostersCostTheirOwnCountThenTokensThenAPause()
    {
        // One booster of its own and one token are enough to walk through each way of paying: (1,
        // 1) becomes (0, 1), then (0, 0), and after the pause (1, 0).
        using var stage = OpenTaught(tokens: 1);
        var progress = stage.Session.Progress;
        (int Own, int Tokens) Left() => (progress.GetInt("MULTI_COLOR"), Purse.Tokens);
        void Press(string button) { Assert.True(stage.RunUntil(() => stage.Find<GameManager>().IsResting, 3)); stage.Press(button); }
        void Use() => Drop(stage, Enumerable.Range(0, 9).First(stage.Find<GameManager>().Round.AllowDrop));

        Press("MULTI_COLOR");
        Assert.Equal((0, 1), Left());
        Press("MULTI_COLOR"); // one lies there already
        Assert.Equal((0, 1), Left());
        Use();
        stage.Press("MULTI_COLOR"); // the new set has not settled yet
        Assert.Equal((0, 1), Left());
        Press("MULTI_COLOR");
        Assert.Equal((0, 0), Left());
        Use();
        Press("MULTI_COLOR");
        stage.Run(.5f);
        // With neither a booster nor a token left, the press took nothing and watch is offered
        // instead. The pause earns one booster, which is added to the count and not placed at
        // once.
        stage.Press("watch");
        Assert.True(stage.RunUntil(() => Left() == (1, 0), 6));
        // Counts the two that were taken, one from the own count and one for a token, but neither
        // the presses without effect nor the one just earned.
        Assert.Equal(2, EventsManager.BoosterCount);

        stage.Run(.5f);
        while (stage.Find<CoinController>().Coins > 0) Press("change ring");
        // Same compares references, so even a new set with equal rings would fail the check below.
        var set = stage.Find<GameManager>().Round.Offered;
        Press("change ring"); // the purse is empty
        Assert.Equal(0, stage.Find<CoinController>().Coins);
        Assert.Same(set, stage.Find<GameManager>().Round.Offered);
    }

    [Fact]
    public void TheGameHasSwitchesOfItsOwn()
    {
        using var stage = OpenTaught();
        stage.Press("gear");
        stage.Run(.5f);
        var set = stage.Find<GameManager>().Round.Offered;
        // With the gear menu open this drag must not reach the game: the set stays where it is and
        // the session's time is held.
        stage.Drag((540, 1650), (540, 960));
        Assert.Same(set, stage.Find<GameManager>().Round.Offered);
        Assert.True(stage.Session.Time.IsHeld);
        stage.Press("Sound");
        var music = stage.Find<SoundController>();
        // Three presses end on Paused, unlike the state before them, so the check after the
        // restart can tell a kept choice from the default.
        foreach (var state in new[] { SoundController.PlayingState.Paused, SoundController.PlayingState.Playing, SoundController.PlayingState.Paused })
        {
            stage.Press("Music");
            Assert.Equal(state, music.musicState);
        }
        stage.Press("start again");
        stage.Run(1);
        // Looked up after the restart, to see that both switches were carried over.
        var sound = stage.Find<SoundController>();
        Assert.True(sound.IsMuted() && sound.IsMusicOff());
        // Starting again from the menu must also let go of the time that the menu held.
        Assert.False(StaticsForEvents.isSoundOnOff || StaticsForEvents.isMusicOnOff || stage.Session.Time.IsHeld);
        Assert.NotSame(set, stage.Find<GameManager>().Round.Offered);
    }

    [Fact]
    public void WhoListensOnceHearsEveryLevel()
    {
        using var stage = OpenTaught();
        List<GameState> heard = [];
        // The event belongs to the type and not to one manager, so this single subscription has to
        // hear the rounds after Reload as well.
        GameManager.GameStateChanged += (now, _) => heard.Add(now);
        stage.Session.Reload();
        stage.Run(.5f);
        Assert.Equal([GameState.Playing], heard);

        // after a splash the start panel begins the level anew
        var (game, screen) = (stage.Find<GameManager>(), stage.Find<UiController>());
        Drop(stage, 0);
        stage.Run(.5f);
        // FirstTime at 0 and a panel put in by hand make GameStart begin the level anew: the round
        // passes through Prepare to Playing, and FirstTime ends at 1.
        stage.Session.Progress.Set("FirstTime", 0);
        screen.startingPanel = stage.Scene.Stage.Add("start panel");
        screen.GameStart();
        stage.Run(.5f);
        Assert.Equal([GameState.Playing, GameState.Prepare, GameState.Playing], heard);
        // As many ring objects as rings on offer means that the ones dropped on dot 0, and the set
        // that waited, are gone from the scene.
        Assert.Equal((1, game.Round.Offered.Count), (stage.Session.Progress.GetInt("FirstTime"), stage.Scene.All<RingController>().Count()));
    }

    [Fact]
    public void APauseCanStandInForTheCoinUntilThereAreCoins()
    {
        using var stage = Open(s => { s.Set("Tutorials", 1); s.Set("CORVANE_COINS", 0); });
        var screen = stage.Find<UiController>();
        Assert.False(stage.CanPress("change for a pause"));
        stage.RunUntil(() => stage.Find<GameManager>().IsResting, 3);
        var set = stage.Find<GameManager>().Round.Offered;
        // Without coins the press is paid for with a pause, and the new set comes only after it,
        // within 6 seconds. After that the button is out of reach until there are coins.
        stage.Press("change ring");
        Assert.True(stage.RunUntil(() => stage.Find<GameManager>().Round.Offered != set, 6));
        Assert.False(stage.CanPress("change ring"));
        // The purse may go below zero: 0 less 2 is stored as -2, and adding 3 leaves 1. The button
        // is checked after the next drop.
        screen.Coins.RemoveCoins(2);
        Assert.Equal(-2, stage.Session.Progress.GetInt("CORVANE_COINS"));
        screen.Coins.AddCoins(3);
        Drop(stage, 0);
        stage.Run(.5f);
        Assert.True(stage.CanPress("change ring") && stage.Find<ItweenScale>().isanimate);
    }

    /// <summary>
    /// The first case plays with an ordinary store. The others put -7 or the largest int under the
    /// number keys and a question mark under three more, so wild input meets broken values.
    /// </summary>
    [Theory]
    [InlineData(1, null)]
    [InlineData(2, -7)]
    [InlineData(3, int.MaxValue)]
    public void WildPlayBreaksNothing(int seed, int? everyNumber)
    {
        using var stage = Open(s =>
        {
            if (everyNumber is not { } broken) return;
            foreach (string key in new[] { "Level", "Tutorials", "CORVANE_COINS", "HIGHSCORE", "BOMB_RING" }) s.Set(key, broken);
            foreach (string key in new[] { "Sound", "MutePreference", "MULTI_COLOR" }) s.Set(key, "?");
        }, seed, tokens: 50);
        // A fixed seed repeats the same presses and drags, so a failure can be played again.
        var random = new Random(seed);
        (float, float) Anywhere() => (random.Next(1080), random.Next(1920));
        for (int i = 0; i < 900; i++)
        {
            // Random presses can lead out of the game; loading it again lets the remaining turns
            // fall on it too.
            if (stage.SceneName != RingScene.Name) { stage.Session.Load(RingScene.Name, Game); stage.Steps(2); }
            // About one turn in three is a press anywhere but in the corner up to x 160 and y 190.
            // The others drag from within 150 units of the holder's middle and take .05 to .15
            // seconds.
            if (random.Next(3) == 0) { var (x, y) = Anywhere(); if (y > 190 || x > 160) stage.Press(x, y); }
            else stage.Drag((RingScene.Holder.X + random.Next(-150, 150), RingScene.Holder.Y), Anywhere(), .05f + random.NextSingle() * .1f);
            // Takes 0 to 19 steps, so input also arrives while rings are still moving.
            stage.Steps(random.Next(20));
        }
        Assert.Empty(stage.Log.Errors);
    }
}
