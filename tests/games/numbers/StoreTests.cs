/*
 * Checks what the number games store, read back and sell, and that a paid last chance leaves a
 * move. The tests of stored documents fill the store before the stage opens, then look at the
 * controller and UserProgress.Current. Coins and owned items lie in the section Numbers beside one
 * document per game or board, and damage to a game's document must not reach the purse. The last
 * chances need no stage: PlaysOn plays the rules directly with random moves.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Numbers;
using Tessarine.Games.Numbers.Boxes;
using Tessarine.Games.Numbers.FallingBricks;
using Tessarine.Games.Numbers.MergeThree;
using Tessarine.Games.Numbers.Rings;
using Tessarine.Games.Numbers.SumOfTen;
using Tessarine.Games.Numbers.TapGroups;
using Tessarine.Games.Numbers.Walk;

namespace Tessarine.Tests.Games.Numbers;

public class StoreTests
{
    static readonly string[] hub = ["FillNumber", "CrossSum", "MergeNumber", "NumberFall"];
    static Section Numbers(Stage stage) => stage.Store.Section("Numbers");

    [Fact]
    public void AGameIsStoredWithTheseFieldsInThisOrder()
    {
        using var stage = Stage.Open("FillNumber", "FillNumber");
        PuzzleGameState state = new() { TopScore = 40, Score = 10, Field = [0, 0, 0, 0] };
        // This call adds a snapshot inside the state, while UserProgress.SaveGameState writes the
        // whole state under its key. So fieldSaves holds score 10 and zeros, and the outer fields
        // hold the later 12 and 3.
        state.SaveGameState();
        (state.Score, state.Field) = (12, [0, 3, 0, 0]);
        UserProgress.Current.SetGameState("Two", state);
        UserProgress.Current.SaveGameState("Two");
        Assert.Equal("{\"score\":12,\"topScore\":40,\"field\":[0,3,0,0],\"nextBricks\":[],\"fieldSaves\":[{\"score\":10,\"field\":[0,0,0,0],\"nextBricks\":[]}],\"isGameOver\":false,\"themeId\":\"\"}", Numbers(stage).GetText("Two"));
    }

    [Fact]
    public void WhoListensHearsOfEveryChangeButNotOfAScoreTakenBack()
    {
        using var stage = Stage.Open("FillNumber", "FillNumber");
        List<string> heard = [];
        var booster = BoosterPreset.Undo;
        UserProgress.Current.ProgressUpdate += () => heard.Add("progress");
        BoostersController.BoosterPurchased += b => heard.Add($"bought {b.Name}");
        BoostersController.BoosterProceeded += (b, spent) => heard.Add($"used {b.Name} {spent}");
        ThemeController.ThemePurchased += t => heard.Add($"bought {t.Name}");
        PuzzleGameState state = new();
        state.StateUpdate += () => heard.Add($"score {state.Score}");
        UserProgress.Current.Coins = 5;
        BoostersController.OnBoosterPurchased(booster with { CountToBuy = 1 });
        BoostersController.OnBoosterProceeded(booster, false);
        BoostersController.OnBoosterProceeded(booster, true);
        ThemeController.OnThemePurchased(ThemePreset.All[1]);
        state.SaveGameState();
        state.Score = 7;
        Assert.True(state.UndoGameState());
        // Progress is heard before the purchase it belongs to. A booster used but not spent
        // changes no progress, SaveGameState raises nothing, and the undo that takes the 7 back
        // adds no second score.
        Assert.Equal(["progress", "progress", $"bought {booster.Name}", $"used {booster.Name} False", "progress", $"used {booster.Name} True", "progress", "bought Night", "score 7"], heard);
    }

    /// <summary>
    /// Each document breaks in its own way: a number too big for int, wrong types, well-formed
    /// values that fit no board, a text cut short, and null.
    /// </summary>
    [Theory]
    [InlineData("{\"score\":1e30}")]
    [InlineData("{\"score\":\"x\",\"field\":7}")]
    [InlineData("{\"score\":2147483647,\"field\":[2147483647],\"fieldSaves\":[null],\"saves\":[null],\"themeId\":\"?\"}")]
    [InlineData("{\"score\":12,\"fie")]
    [InlineData("null")]
    public void ABrokenDocumentLeadsIntoANewGameAndCostsNoCoins(string document)
    {
        foreach (string game in hub)
        {
            using var stage = Stage.Open(game, game, store => { var s = store.Section("Numbers"); s.Set(game, document); s.Set("UserProgress", "{\"coins\":7}"); });
            stage.Run(1);
            var shown = stage.Find<BaseGameController>();
            Assert.Equal((true, 0, 7), (shown.IsOpen, shown.Round.Score, UserProgress.Current.Coins));
        }
        foreach (string board in BoardScene.Presets.Select(p => p.Name))
        {
            using var stage = Stage.Open("FillNumber", "NumberBoards", store =>
            {
                var s = store.Section("Numbers");
                s.Set("BoardPlayedLast", board);
                s.Set(board, document);
                // Listed as bought, so that a lock cannot keep the board, and with it the broken
                // document, from being opened.
                s.Set("UserProgress", $"{{\"purchasedItems\":[\"{board}\"]}}");
            });
            stage.Run(1);
            Assert.Equal((true, 0), (stage.Find<BaseGameController>().IsOpen, stage.Find<BaseGameController>().Round.Score));
        }
    }

    [Theory]
    [InlineData("{\"coins\":-5,\"purchasedItems\":[null],\"purchaseInProgress\":[{\"item\":\"PowerPath\",\"value\":-900}]}")]
    [InlineData("{\"coins\":99999999999}")]
    [InlineData("[")]
    public void ABrokenPurseStillOpensEveryGame(string document)
    {
        foreach (var (game, scene) in hub.Select(h => (h, h)).Append(("FillNumber", "NumberBoards")))
        {
            using var stage = Stage.Open(game, scene, store => { var s = store.Section("Numbers"); s.Set("UserProgress", document); s.Set("BoardPlayedLast", "PowerPath"); });
            stage.Run(1);
            // 99999999999 is beyond int and -5 below zero; both count as 0 coins, with the three
            // undos of a new player. The scene must open even though PowerPath, played last, is
            // not owned.
            Assert.Equal((0, 3), (UserProgress.Current.Coins, BoostersController.GetBoosterPurchaseCount(BoosterPreset.Undo)));
        }
    }

    [Fact]
    public void ASnapshotThatMakesNoSenseIsPassedOver()
    {
        // A board of nine by nine needs 81 cells: one leading number and these 80 zeros.
        string field = string.Join(',', Enumerable.Repeat(0, 80)), figures = "\"figures\":[0,0,0],\"figureRotations\":[0,0,0],\"figureIndexes\":[1,1,1]";
        string Save(string first) => $"{{\"score\":4,\"field\":[{first},{field}],\"nextBricks\":[]}}";
        using var stage = Stage.Open("FillNumber", "NumberBoards", store => store.Section("Numbers").Set("NineByNine",
            $"{{\"score\":9,\"field\":[1,{field}],\"fieldSaves\":[{Save("2")},{Save("99")},null],\"saves\":[{{{figures}}},{{{figures}}},null],{figures}}}"));
        var game = stage.Find<GameControllerNineByNine>();
        Assert.Equal((1, 9), (game.Rules.Field[default], game.Rules.Score));
        // Undo starts from the newest snapshot: null and the one with 99 are passed over, and the
        // oldest is restored with its 2 and score 4. After that nothing is left to take back.
        Assert.True(game.Undo());
        Assert.Equal((2, 4), (game.Rules.Field[default], game.Rules.Score));
        Assert.False(game.Undo());
    }

    [Fact]
    public void NoTwoThingsThatCanBeOwnedShareAName()
    {
        // Purchases are stored by name, so with two equal names one purchase would count for both
        // things. A booster carries its game's name in front, because games may offer the same
        // booster.
        GamePreset[] games = [.. BoardScene.Presets, GameControllerSumOfTen.Game, GameControllerMergeThree.Game, GameControllerTapGroups.Game, GameControllerFallingBricks.Game];
        string[] items = [.. games.Select(g => g.Name), .. games.SelectMany(g => g.BoosterConfigs.Select(b => g.Name + b.Booster.Name)), .. ThemePreset.All.Select(t => t.Item)];
        Assert.Equal(items.Length, items.Distinct().Count());
    }

    // ------------------------------------------------------------------ last chances

    static void PlaysOn<T>(Func<Random, Rules<T>> make, Action<Rules<T>, Random> move, GamePreset preset) where T : PuzzleGameState
    {
        // One Random serves the rules and the moves, so a seed replays its whole game. Each of the
        // 12 games is ended and continued three times, 36 last chances per call.
        for (int seed = 0; seed < 12; seed++)
        {
            Random random = new(seed);
            var rules = make(random);
            rules.Begin();
            for (int ends = 0; ends < 3; ends++)
            {
                while (!rules.IsOver) move(rules, random);
                rules.GoOn(preset.LastChance);
                Assert.False(rules.IsOver, $"{preset.Name}, seed {seed}");
            }
        }
    }

    static void Place<T>(Rules<T> rules, Random random) where T : PuzzleGameState
    {
        var r = (FigureRules<T>)rules;
        var (slot, at) = (random.Next(FigureRules<T>.Slots), new Spot(random.Next(r.Field.Columns), random.Next(r.Field.Rows)));
        // The slot may be empty and the spot may not suit the figure; such a try is simply
        // followed by another until the game is over.
        if (r.Figures[slot] != null) r.Place(slot, at);
    }

    [Fact]
    public void APaidLastChanceAlwaysLeavesAMove()
    {
        PlaysOn(r => new SumRules(r), Place, GameControllerSumOfTen.Game);
        PlaysOn(r => new BoxRules(r, 9), Place, GameControllerTenByTen.Preset9);
        PlaysOn(r => new BoxRules(r, 10), Place, GameControllerTenByTen.Preset10);
        PlaysOn(r => new RingRules(r), (g, r) => ((RingRules)g).Place(new(r.Next(3), r.Next(3))), GameControllerRings.Preset3);
        PlaysOn(r => new MergeRules(r), (g, r) =>
        {
            var m = (MergeRules)g;
            Spot s = new(r.Next(5), r.Next(5));
            // The second brick lies to the right of the first or above it. The first has indexes
            // from 0 to 4, so the second can reach 5.
            m.Place(m.Next.Length == 1 ? [s] : [s, s + (r.Next(2) == 0 ? new Spot(1, 0) : new(0, 1))]);
        }, GameControllerMergeThree.Game);
        foreach (bool hexagonal in new[] { false, true })
            PlaysOn(r => new WalkRules(r, 6, 7, hexagonal), (g, r) =>
            {
                var w = (WalkRules)g;
                // ElementAt throws on an empty sequence, so while the game is not over there must
                // be at least one brick and one free cell.
                w.Go(w.Field.Bricks.ElementAt(r.Next(w.Field.Bricks.Count())), w.Field.Free.ElementAt(r.Next(w.Field.Free.Count())));
            }, GameController.Square);
    }
}
