/*
 * Follows the tile game through its scenes: winning, losing, lives, boosters, lessons, the clock
 * and the daily challenge. Open writes the stored values first, because the scene reads them when
 * it starts. Win plays the known solution from TileProof, and Lose fills the tray with faces that
 * do not match. After that the tests press buttons by name and compare the store, the scene and
 * the reports. Stored levels count from 0 while titles and reports count from 1, and
 * session.Reload starts the scene again on the same store.
 */
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Tiles;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Tiles;

public class FlowTests
{
    /// <summary>
    /// Marks everything new up to this level as announced and the clock as explained, so no panel
    /// gets in the way. The caller's own values are set last and can bring such a panel back.
    /// </summary>
    static Stage Open(int level, Action<Section>? more = null, string scene = "Game", Platform? platform = null) => Stage.Open("TileMatch", scene, store =>
    {
        var own = store.Section("TileMatch");
        own.Set("Level", level);
        own.Set("SpecialTileLevel", level);
        own.Set("TimeTutorial", 1);
        more?.Invoke(own);
    }, platform: platform);

    static Section Own(Stage stage) => stage.Store.Section("TileMatch");
    static LevelManager Level(Stage stage) => stage.Find<UIManager>().Level;

    static void Win(Stage stage)
    {
        var proof = TileProof.Proof;
        // The solution may start only when the game rests, and each of its steps waits for the
        // same condition.
        stage.RunUntil(() => proof.Rests!(stage.Session), 5);
        stage.Play(proof.Solution(stage.Session, 0), () => proof.Rests!(stage.Session));
        Assert.Equal(Outcome.Won, Level(stage).Outcome);
    }

    /// <summary>Free tiles of different faces, until the tray is full.</summary>
    static void Lose(Stage stage)
    {
        var (ui, level) = (stage.Find<UIManager>(), Level(stage));
        stage.Run(1);
        // Picks the face held least often, so sets of three are put off and the tray fills. Going
        // through the UI rather than the level lets the UI notice the loss too.
        while (level.Outcome == Outcome.Playing)
            ui.Pick(level.generator.readyTiles.Where(t => t.CanBeTaken).MinBy(t => level.holder.holdTiles.Count(h => h.type == t.type))!);
    }

    [Fact]
    public void AWinIsStoredOnceWhenItHappens()
    {
        // With 19 counted already, this win fills the chest: the count returns to 0 and the
        // chest's coins come on top of the 15 for the level.
        using var stage = Open(2, s => { s.Set("Coins", 5); s.Set("ChestCount", 19); });
        Win(stage);
        Assert.Equal((3, 5 + 15 + CompletePanel.chestRewardCoins, 0, 15, 1),
            (Own(stage).GetInt("Level"), Own(stage).GetInt("Coins"), Own(stage).GetInt("ChestCount"), Own(stage).GetInt("PiggyBankCoins"), Own(stage).GetInt("ExtraSlotCount")));
        int coins = Own(stage).GetInt("Coins");
        // the balance rises with the coins that fly there, those of the chest at last
        var ui = stage.Find<UIManager>();
        // The store already holds the full sum while the display still shows the old 5. Only
        // collecting lets the display catch up.
        Assert.Equal(5, ui.ShownCoins);
        stage.PressWhenReady("collect");
        stage.Run(2.5f);
        Assert.Equal(coins, ui.ShownCoins);
        stage.PressWhenReady("next");
        stage.Run(1);
        // Going on must not pay a second time.
        Assert.Equal((coins, 3), (Own(stage).GetInt("Coins"), stage.Find<LevelLoader>().loadLevel));
        Assert.Equal(["LevelStarted Level3", "LevelCompleted Level3", "LevelStarted Level4"], Told(stage));
        Assert.Equal((4, 1), (EventsManager.LevelNumber, stage.Store.Common.GetInt("LevelDoDietile_match")));
    }

    /// <summary>All are won: the last one comes again, the same until it is won, then dealt anew, and pays.</summary>
    [Fact]
    public void TheLastLevelGoesOnForEver()
    {
        int count = TileProof.Proof.Count;
        using var stage = Open(count);
        // A stored level equal to the count means that all are won. The last board, index count -
        // 1, is played again under the title count + 1.
        Assert.Equal((count - 1, $"LEVEL {count + 1}"), (stage.Find<LevelLoader>().loadLevel, stage.Find<TopBar>().Title));
        var deal = Level(stage).generator.allTiles.Select(t => t.type).ToArray();
        stage.Session.Reload();
        stage.Run(.1f);
        // An unfinished board comes back with the same deal, so reloading is no way to a better
        // one.
        Assert.Equal(deal, Level(stage).generator.allTiles.Select(t => t.type));
        Win(stage);
        // The stored level does not pass the count, but the win still pays its 10 coins.
        Assert.Equal((count, 10), (Own(stage).GetInt("Level"), Own(stage).GetInt("Coins")));
        stage.PressWhenReady("next");
        stage.Run(1);
        Assert.NotEqual(deal, Level(stage).generator.allTiles.Select(t => t.type));
        // The three starts are the opening, the reload and the next round. All carry the number of
        // the last real level, and the win in between is not reported.
        Assert.Equal(Enumerable.Repeat($"LevelStarted Level{count}", 3), Told(stage));
    }

    /// <summary>
    /// A negative number is raised to the first level. A huge one is lowered to the last board,
    /// index 59, with the title 61 of a player who has won all 60.
    /// </summary>
    [Theory]
    [InlineData(-7, 0, "LEVEL 1")]
    [InlineData(1_000_000, 59, "LEVEL 61")]
    public void AnyStoredLevelLeadsIntoOne(int stored, int played, string title)
    {
        using var stage = Open(stored);
        Assert.Equal((played, title), (stage.Find<LevelLoader>().loadLevel, stage.Find<TopBar>().Title));
    }

    // ------------------------------------------------------------------ lost

    [Fact]
    public void TryingAgainCostsALifeAndTheLastOneLeadsToTheMenu()
    {
        using var stage = Open(6, s => s.Set("Lives", 2));
        Lose(stage);
        stage.PressWhenReady("retry");
        stage.Run(.2f);
        // The price is paid on pressing retry: two lives become one, and the level starts again in
        // the same scene.
        Assert.Equal((1, "Game"), (Own(stage).GetInt("Lives"), stage.SceneName));
        Assert.Equal(["LevelStarted Level7", "LevelFailed Level7", "LevelStarted Level7"], Told(stage));
        Assert.Equal(0, stage.Store.Common.GetInt("LevelDoDietile_match"));
        Lose(stage);
        // it waits for him: one more chance would still save the board
        stage.Run(12);
        // The loss alone has not cost the last life, even after 12 seconds. It goes with the retry
        // below, which then leads to the menu because none is left.
        Assert.Equal((1, "Game"), (Own(stage).GetInt("Lives"), stage.SceneName));
        stage.Press("retry");
        Assert.True(stage.RunUntil(() => stage.SceneName == "Menu", 1));
        Assert.Equal(0, Own(stage).GetInt("Lives"));
        stage.PressWhenReady("refill");
        stage.Run(3);
        stage.Press("play");
        stage.Run(.2f);
        Assert.Equal("Game", stage.SceneName);
    }

    [Fact]
    public void OneMoreChanceEmptiesTheTray()
    {
        using var stage = Open(6);
        Lose(stage);
        stage.PressWhenReady("second");
        // Waits until the board is open again and the tray has been emptied down to one tile.
        Assert.True(stage.RunUntil(() => Level(stage) is { IsOpen: true, holder.holdTiles.Count: 1 }, 8));
        Assert.False(stage.Find<UIManager>().isLevelEnded);
        // it can be lost again
        Lose(stage);
        Assert.True(stage.Find<UIManager>().isLevelEnded);
    }

    [Fact]
    public void StartingAgainCostsALifeOnlyOnceABoardIsTouched()
    {
        using var stage = Open(6);
        // Opens the pause panel, checks whether it names a price, and starts again. The price must
        // be shown exactly when a life will be taken.
        void Again(bool price)
        {
            stage.Run(1);
            stage.Press("gear");
            stage.Run(.5f);
            Assert.Equal(price, stage.Scene.Child("pause panel")!.Child("price") != null);
            stage.Press("start again");
            stage.Run(.2f);
        }
        Again(false);
        Assert.Equal(5, Lives.Count);
        // A single picked tile is enough to make the board count as touched.
        stage.Find<UIManager>().Pick(Level(stage).generator.readyTiles.First(t => t.CanBeTaken));
        Again(true);
        Assert.Equal((4, "Game"), (Lives.Count, stage.SceneName));
    }

    [Fact]
    public void TheLossPanelSaysHowNearItWas()
    {
        using var stage = Open(2);
        var (ui, level) = (stage.Find<UIManager>(), Level(stage));
        // Magic takes tiles away until at most 12 are left. The loss is then called directly, so
        // the test needs no running clock.
        while (level.TilesLeft > 12) { ui.MagicPress(); stage.Run(.6f); }
        level.TimeOver();
        ui.OnLevelFailed();
        Assert.Equal(level.generator.presentTiles.Count, level.TilesLeft);
        stage.Run(2);
        Assert.Equal($"Only {level.TilesLeft} tiles left!", stage.Scene.Child("note")!.Get<Label>()!.Text);
    }

    [Fact]
    public void WithoutLifeTheMenuComesInPlaceOfTheLevel()
    {
        // The game scene is asked for, but no life is left, and a time that can't be read must
        // neither fail nor grant one.
        using var stage = Open(6, s => { s.Set("Lives", 0); s.Set("LifeTime", "nonsense"); });
        Assert.Equal("Menu", stage.SceneName);
    }

    /// <summary>Only who comes from a level is shown something, and each place once.</summary>
    [Fact]
    public void TheMenuPointsAtANewButtonOnce()
    {
        using var stage = Open(6, s => s.Set("FirstPiggyTutorial", 1), "Menu");
        // Loads the menu again on the same store, gives the panel two seconds to appear and
        // returns what it points at, or null.
        MenuTutorial? Shown() { stage.Session.Reload(); stage.Run(2); return stage.Find<TutorialPanel>().activeTutorial; }
        Assert.Null(Shown());
        // The flag is set by hand in place of really leaving a level; without it the first call
        // above showed nothing.
        Static.cameFromGameplay = true;
        Preferences.Lives = 0; // who lacks lives is left to see to them
        Assert.Null(Shown());
        Preferences.Lives = Lives.Most;
        Assert.Equal(MenuPlace.Shop, Shown()!.place);
        stage.Press("Themes");
        stage.Run(.5f);
        Assert.Null(stage.Find<TutorialPanel>().activeTutorial);
        stage.Press("close");
        Assert.Null(Shown());

        var panel = stage.Find<TutorialPanel>();
        var play = stage.Find<Button>();
        // The entry for level 7 is above the stored level 6, and the piggy one is marked as shown
        // in the store. That leaves the streak, although it stands last.
        panel.tutorials = [new(7, MenuPlace.Quest, play, ""), new(6, MenuPlace.Piggy, play, ""), new(6, MenuPlace.Streak, play, "")];
        panel.CheckForTutorial();
        Assert.Equal(MenuPlace.Streak, panel.activeTutorial!.place);
    }

    /// <summary>Lives come back with time, but not by a clock that is set back.</summary>
    [Theory]
    [InlineData("2026-05-01T10:00:00Z", 3)]
    [InlineData("2026-05-01T10:17:00Z", 1)]
    [InlineData("2031-01-01T00:00:00Z", 1)]
    public void LivesComeBackWithTime(string since, int lives)
    {
        var clock = new StoppedClock(new(2026, 5, 1, 10, 17, 0, TimeSpan.Zero));
        using var stage = Open(6, s => { s.Set("Lives", 1); s.Set("LifeTime", since); }, "Menu", new() { Time = clock, Online = () => true });
        Assert.Equal(lives, Lives.Count);
    }

    /// <summary>
    /// Only the time of day is fixed. Timers and time stamps of TimeProvider keep their usual
    /// behaviour.
    /// </summary>
    sealed class StoppedClock(DateTimeOffset now) : TimeProvider { public override DateTimeOffset GetUtcNow() => now; }

    // ------------------------------------------------------------------ help

    [Fact]
    public void TwoPressesAreOneUseAndOneThatCanDoNothingIsFree()
    {
        using var stage = Open(6);
        stage.Run(1);
        stage.Press("undo");
        // There was no move to take back, so all three uses remain.
        Assert.Equal(3, Own(stage).GetInt("UndoCount"));
        stage.Press("shuffle");
        stage.Press("shuffle");
        Assert.Equal(2, Own(stage).GetInt("ShuffleCount"));
        stage.Run(1);
        // The second press was dropped without leaving the board marked as busy, which would block
        // later moves.
        Assert.Equal(0, Level(stage).Busy);
    }

    /// <summary>
    /// The pack costs 60 of the 70 coins and brings three uses. A stored -4 must count as none, or
    /// the player would pay and end at -1.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-4)]
    public void WithoutUsesABoosterOffersAPack(int stored)
    {
        using var stage = Open(6, s => { s.Set("MagicUnlock", 1); s.Set("MagicCount", stored); s.Set("Coins", 70); });
        stage.Run(1);
        stage.Press("magic");
        stage.PressWhenReady("buy");
        stage.Run(.5f);
        Assert.Equal((3, 10), (Own(stage).GetInt("MagicCount"), Own(stage).GetInt("Coins")));
    }

    [Theory]
    [InlineData("undo", "UndoCount")]
    [InlineData("shuffle", "ShuffleCount")]
    public void APackForAPauseHoldsWhatItsPanelSays(string name, string key)
    {
        // Both are marked as unlocked but have no count, so they start without uses and a press
        // opens the offer.
        using var stage = Open(6, s => { s.Set("ShuffleUnlock", 1); s.Set("UndoUnlock", 1); });
        stage.Run(1);
        // Gives undo something to take back before its button is pressed.
        stage.Find<UIManager>().Pick(Level(stage).generator.readyTiles.First(t => t.CanBeTaken));
        stage.Run(.5f);
        stage.Press(name);
        stage.PressWhenReady("free");
        stage.Run(3);
        Assert.Equal(3, Own(stage).GetInt(key));
    }

    /// <summary>Neither a new start nor the menu brings another one.</summary>
    [Fact]
    public void TheFreeGiftComesOnceUntilTheNextWin()
    {
        using var stage = Open(2, s => s.Set("SpecialTileLevel", 9));
        // Opens the pause panel, presses the gift button and tells whether the gift's own panel
        // came up. It leaves the pause panel open, so the caller has to close it before playing
        // on.
        bool IsOffered()
        {
            stage.Run(1);
            stage.Press("gear");
            stage.PressWhenReady("Free gift");
            stage.Run(.5f);
            return stage.Scene.Child("free gift") != null;
        }
        Assert.True(IsOffered());
        stage.Press("get");
        stage.Run(3);
        int coins = Preferences.Coins;
        Assert.InRange(coins, 20, 50);
        // Neither leaving for the menu nor coming back may renew the gift; a win below does.
        stage.Session.Load("Menu");
        stage.Run(.2f);
        stage.Session.Load("Game");
        Assert.False(IsOffered());
        stage.Press("go on");
        stage.Run(.5f);
        Win(stage);
        stage.PressWhenReady("next");
        Assert.True(IsOffered());
    }

    /// <summary>The next tap of a quick hand comes while a booster is still at work.</summary>
    [Fact]
    public void ATapDuringAnUndoIsTakenAfterIt()
    {
        using var stage = Open(6);
        stage.Run(1);
        // Glued tiles are left out, so one pick moves one tile. The array keeps both tiles
        // although the list of ready ones changes with each pick.
        var free = Level(stage).generator.readyTiles.Where(t => t.CanBeTaken && t.glue == null).Take(2).ToArray();
        stage.Find<UIManager>().Pick(free[0]);
        stage.Run(.5f);
        stage.Press("undo");
        var place = stage.Find<Pile>().Place(free[1].spot);
        stage.Press(place.X, place.Y);
        // The tap is not carried out yet, because the undo is still running. Half a second later
        // only the second tile is in the tray: the first went back, then the second was taken.
        Assert.Empty(Level(stage).holder.holdTiles);
        stage.Run(.5f);
        Assert.Equal([free[1]], Level(stage).holder.holdTiles);
    }

    [Fact]
    public void QuickPressesOnUndoAllCount()
    {
        using var stage = Open(6);
        stage.Run(1);
        // Picks three different faces, since three equal ones would leave the tray as a set and
        // there would be less to undo.
        for (int i = 0; i < 3; i++)
            stage.Find<UIManager>().Pick(Level(stage).generator.readyTiles.First(t => t.CanBeTaken && t.glue == null && Level(stage).holder.holdTiles.All(h => h.type != t.type)));
        stage.Run(.5f);
        // The presses are .3 seconds apart. All three must be carried out and paid for, which
        // brings the three uses to 0.
        for (int i = 0; i < 3; i++) { stage.Press("undo"); stage.Run(.3f); }
        stage.Run(1);
        Assert.Empty(Level(stage).holder.holdTiles);
        Assert.Equal(0, Preferences.Undo);
    }

    [Fact]
    public void TheExtraSlotComesOnceALevel()
    {
        using var stage = Open(6, s => s.Set("ExtraSlotCount", 2));
        stage.Run(1);
        // a press during the shuffle waits for its end
        stage.Press("shuffle");
        stage.Run(.3f);
        stage.Press("slot");
        stage.Run(1);
        Assert.Equal(TileHolder.MostSlots, Level(stage).holder.points);
        // The tray is already at its limit, so the second press changes nothing and keeps the
        // remaining use.
        stage.Press("slot");
        Assert.Equal((TileHolder.MostSlots, 1), (Level(stage).holder.points, Own(stage).GetInt("ExtraSlotCount")));
    }

    [Fact]
    public void TheFirstLevelPointsAtThreeTilesAndOpensTheBoosters()
    {
        using var stage = Open(0);
        stage.Run(1);
        // he left after the first one
        stage.Find<UIManager>().Pick(stage.Find<InputController>().onlyTile!);
        // Reloading after one of the three tiles starts the lesson over: the boosters are still
        // locked, and three more taps are needed.
        stage.Session.Reload();
        stage.Run(1);
        var board = stage.Find<InputController>();
        Assert.Equal(0, Own(stage).GetInt("MagicUnlock"));
        Assert.All(stage.All<TilePiece>(), piece => Assert.True(stage.Find<PointingHand>().Object.Layer > piece.Object.Layer));
        for (int i = 0; i < 3; i++)
        {
            // onlyTile is the one tile the lesson lets the player take. It moves on with each tap,
            // so its place is looked up again every time.
            var place = stage.Find<Pile>().Place(board.onlyTile!.spot);
            stage.Press(place.X, place.Y);
            stage.Run(.1f);
        }
        Assert.Equal((1, 3, 1), (Own(stage).GetInt("MagicUnlock"), Own(stage).GetInt("UndoCount"), Level(stage).setComplete));
        Assert.Null(board.onlyTile);
    }

    /// <summary>It may have moved the one tile that could be taken.</summary>
    [Fact]
    public void ABoosterEndsTheFirstLesson()
    {
        // The boosters are unlocked beforehand, because on the first level they would otherwise
        // open only after the lesson.
        using var stage = Open(0, s => { foreach (string k in new[] { "Magic", "Shuffle", "Undo" }) { s.Set($"{k}Unlock", 1); s.Set($"{k}Count", 3); } });
        stage.Run(1);
        stage.Press("shuffle");
        stage.Run(1);
        foreach (var tile in Level(stage).generator.readyTiles.Take(2).ToArray())
        {
            var place = stage.Find<Pile>().Place(tile.spot);
            stage.Press(place.X, place.Y);
            // With the lesson over, onlyTile is null and any ready tile can be taken, not just the
            // one pointed at before.
            Assert.Equal((true, null), (tile.isTaken, stage.Find<InputController>().onlyTile));
        }
    }

    [Fact]
    public void WhatIsNewIsAnnouncedOnce()
    {
        foreach (int level in Feature.All.Select(f => f.Level))
        {
            // The last announced level is set one lower, so that exactly this level's news is due.
            // Pressing try stores the new level, and the reload shows that the panel does not
            // return.
            using var stage = Open(level, s => s.Set("SpecialTileLevel", level - 1));
            stage.PressWhenReady("try", 3);
            stage.Run(.5f);
            Assert.Equal(level, Own(stage).GetInt("SpecialTileLevel"));
            stage.Session.Reload();
            stage.Run(2);
            Assert.Null(stage.Scene.Child("unlock panel"));
        }
    }

    [Fact]
    public void TheCrossOfABoostersPanelStartsNoLesson()
    {
        using var stage = Open(1, s => s.Set("SpecialTileLevel", 0));
        // Declining a booster ends the matter. For a new kind of tile, closing the panel still
        // leads to its lesson, as the next test relies on.
        stage.PressWhenReady("close", 3);
        stage.Run(1);
        Assert.Null(Aim.Running(stage.Scene));
    }

    [Fact]
    public void ATapDuringALessonAboutTilesTakesItsTile()
    {
        using var stage = Open(7, s => s.Set("SpecialTileLevel", 6));
        stage.PressWhenReady("close", 3);
        stage.RunUntil(() => Aim.Running(stage.Scene) != null, 2);
        stage.Run(.5f);
        var tile = Level(stage).generator.readyTiles.First(t => t.CanBeTaken);
        var place = stage.Find<Pile>().Place(tile.spot);
        stage.Press(place.X, place.Y);
        stage.Run(.2f);
        // The touch does two things here: it ends the lesson and takes the tile. While a lesson
        // points at a booster, the same touch would only close it.
        Assert.Equal((true, null), (tile.isTaken, Aim.Running(stage.Scene)));
    }

    [Fact]
    public void OtherBoostersRestWhileALessonPointsAtOne()
    {
        using var stage = Open(1, s => s.Set("SpecialTileLevel", 0));
        stage.PressWhenReady("try", 3);
        stage.RunUntil(() => Aim.Running(stage.Scene) != null, 2);
        stage.Run(.5f);
        stage.Press("shuffle");
        stage.Run(.2f);
        // The first press on another booster only ends the lesson and costs nothing; the second
        // one is carried out.
        Assert.Equal((3, null), (Preferences.Shuffle, Aim.Running(stage.Scene)));
        stage.Press("shuffle");
        Assert.Equal(2, Preferences.Shuffle);
    }

    /// <summary>Until the player chooses a look himself.</summary>
    [Theory]
    [InlineData(9, null, 0)]
    [InlineData(10, null, 1)]
    [InlineData(60, null, 0)]
    [InlineData(10, 0, 0)]
    public void EveryTenLevelsWearAnotherTheme(int level, int? stored, int theme)
    {
        using var stage = Open(level, s => { if (stored is { } t) s.Set("Theme", t); });
        Assert.Same(Theme.All[theme], Theme.Chosen);
        // The theme that comes with the level is not written to the store, or it would look like
        // the player's own choice from then on.
        Assert.Equal(stored != null, Own(stage).Has("Theme"));
    }

    [Fact]
    public void ATouchBesideAHintOnlyClosesIt()
    {
        using var stage = Open(1, s => s.Set("SpecialTileLevel", 0));
        stage.PressWhenReady("try", 3);
        stage.RunUntil(() => Aim.Running(stage.Scene) != null, 2);
        var place = stage.Find<Pile>().Place(Level(stage).generator.readyTiles[0].spot);
        stage.Press(place.X, place.Y);
        stage.Run(.2f);
        Assert.Equal((0, null), (Level(stage).holder.holdTiles.Count, Aim.Running(stage.Scene)));
        stage.Press(place.X, place.Y);
        Assert.Single(Level(stage).holder.holdTiles);
    }

    /// <summary>
    /// On level 1 the lesson is running when the key is pressed, on level 22 only the panel is
    /// open. In both cases nothing may be left open, so the same press must not go on to open the
    /// pause panel.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(22, false)]
    public void EscapeEndsWhatExplainsSomethingAndNothingElse(int level, bool hasLesson)
    {
        using var stage = Open(level, s => { s.Set("SpecialTileLevel", level - 1); s.Set("TimeTutorial", 0); });
        stage.RunUntil(() => stage.CanPress("try"), 3);
        if (hasLesson)
        {
            stage.Press("try");
            Assert.True(stage.RunUntil(() => Aim.Running(stage.Scene) != null, 2));
        }
        stage.Session.Input.KeyDown(Key.Escape);
        stage.Run(.5f);
        stage.Session.Input.KeyUp(Key.Escape);
        Assert.Null(Aim.Running(stage.Scene));
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    /// <summary>The panel is up only a while after the last tile; until then nobody pays a life for a level that is over.</summary>
    [Fact]
    public void ALevelThatIsOverCantBeStartedAgain()
    {
        using var stage = Open(2);
        Win(stage);
        stage.Press("gear");
        stage.Run(.5f);
        // The board is won but its panel has not come yet. The pause panel can be closed, but it
        // must not offer a new start.
        Assert.Equal((true, false), (stage.CanPress("go on"), stage.CanPress("start again")));
    }

    /// <summary>Also at its corners and on its lip.</summary>
    [Theory]
    [InlineData(-66, -66)]
    [InlineData(66, 70)]
    [InlineData(0, 88)]
    public void ATileIsTakenWhereverItIsTouched(float x, float y)
    {
        using var stage = Open(5);
        stage.Run(1);
        var (pile, board) = (stage.Find<Pile>(), Level(stage).generator);
        // Looks for a tile with no neighbour at y - 1 on its layer, so that a touch on the lip
        // can't belong to another tile.
        var tile = board.readyTiles.First(t => t.CanBeTaken && board.GetTileInPresent(t.layer, t.position with { y = t.position.y - 1 }) == null);
        // The offsets are in units of the drawn tile and are scaled by the size of the pile.
        var place = pile.Place(tile.spot) + pile.Size * new System.Numerics.Vector2(x, y);
        stage.Press(place.X, place.Y);
        Assert.True(tile.isTaken);
    }

    // ------------------------------------------------------------------ the clock, the daily challenge

    /// <summary>The player left while the clock was being explained.</summary>
    [Fact]
    public void TheClockRunsAlsoWhenItsPanelWasNeverClosed()
    {
        using var stage = Open(22, s => { s.Set("SpecialTileLevel", 21); s.Set("TimeTutorial", 0); });
        Assert.True(stage.RunUntil(() => Panel.OpenIn(stage.Scene).Any(), 2));
        // The clock waits while its explanation is open. The reload leaves that panel without
        // closing it, and the clock must then start by itself.
        Assert.False(stage.Find<UIManager>().isTimerRunning);
        stage.Session.Reload();
        stage.Run(3);
        Assert.True(stage.Find<UIManager>().isTimerRunning);
    }

    /// <summary>
    /// The share of time left decides the coins, and a limit belongs to the lower step: .81 pays
    /// 30, but exactly .8 pays 24.
    /// </summary>
    [Theory]
    [InlineData(.81f, 30)]
    [InlineData(.8f, 24)]
    [InlineData(.5f, 18)]
    [InlineData(.3f, 12)]
    [InlineData(.2f, 7)]
    public void AQuickerWinPaysMore(float left, int coins)
    {
        using var stage = Open(22);
        var ui = stage.Find<UIManager>();
        ui.AddTimeToTimer();
        ui.SetTime(left * ui.levelTime);
        Assert.Equal(coins, ui.GetTimerCoins());
    }

    [Fact]
    public void TheClockStandsBehindPanelsAndEndsTheLevel()
    {
        using var stage = Open(22);
        var ui = stage.Find<UIManager>();
        stage.Run(3);
        stage.Press("gear");
        float time = ui.levelTime;
        stage.Run(2);
        // levelTime is the time left. Two seconds behind the panel must not change it at all, so
        // the values are compared exactly.
        Assert.Equal(time, ui.levelTime);
        stage.Press("go on");
        ui.SetTime(.1f);
        stage.Run(1);
        Assert.Equal((Outcome.TimeOver, true), (Level(stage).Outcome, ui.isLevelEnded));
        // Part seconds are cut off, not rounded: 125.7 seconds are two minutes and 5.7 seconds,
        // shown as 02:05.
        Assert.Equal("02:05", LevelClock.Format(125.7f));
    }

    [Fact]
    public void TheDailyChallengePaysAndLeadsToTheMenu()
    {
        using var stage = Open(6);
        (Static.isPlayingDailyChallenge, Static.dailyChallengePlayIndex) = (true, 1);
        // The flags are read when the scene starts, so the reload turns the open level into the
        // challenge.
        stage.Session.Reload();
        stage.Run(.1f);
        Assert.Equal("Daily Challenge", stage.Find<TopBar>().Title);
        Win(stage);
        // The challenge pays 20 coins but leaves the stored level where it was.
        Assert.Equal((20, 6), (Own(stage).GetInt("Coins"), Own(stage).GetInt("Level")));
        stage.PressWhenReady("next");
        stage.Run(.2f);
        Assert.Equal("Menu", stage.SceneName);
        // Only the usual level opened at first was reported; the challenge adds neither a start
        // nor a win.
        Assert.Equal(["LevelStarted Level7"], Told(stage));
        stage.Press("play");
        stage.Run(.2f);
        // Playing from the menu leads back to the usual level, so the challenge must have cleared
        // its flag.
        Assert.Equal("LEVEL 7", stage.Find<TopBar>().Title);
    }
}
