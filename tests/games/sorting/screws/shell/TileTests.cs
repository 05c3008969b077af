/*
 * Plays the tile-matching table, where free tiles move into a bar and three alike leave it, and
 * the simpler grid of AdMode. Open deals a table from a seed and lets it settle, so one seed gives
 * the same tiles each time. Free lists the tiles that can be tapped now, and Clear asks TileDeal
 * for an order that empties the table. After "next" or "retry" the controller has to be looked up
 * again.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class TileTests
{
    static (Stage, LevelController) Open(int seed = 1)
    {
        var stage = Stage.Open("NutGame", SceneName.GAME_PLAY, seed: seed);
        stage.Run(.7f);
        return (stage, stage.Find<LevelController>());
    }

    /// <summary>
    /// The query is lazy: each pass reads the table as it stands then, so a result kept in a
    /// variable doesn't stay fixed.
    /// </summary>
    static IEnumerable<Tile> Free(LevelController level) => level.floors.SelectMany(f => f.Tiles).Where(t => t.isClickable);

    /// <summary>The tiles in the order in which they can be cleared.</summary>
    static Tile[]? Clear(LevelController level)
    {
        // The tiles of all floors go into one array, because TileDeal.Clear answers with indexes
        // into the list it was given; the same array turns them back into tiles. A null answer
        // means that no order was found.
        var tiles = level.floors.SelectMany((f, i) => f.Tiles.Select(t => (Floor: i, Tile: t))).ToArray();
        // Tiles are placed relative to their floor, so the floor's position is added before tiles
        // of different floors are compared.
        return TileDeal.Clear([.. tiles.Select(t => (t.Floor, t.Tile.Floor.Object.Position + t.Tile.Object.Position, t.Tile.Kind))])?.Select(i => tiles[i].Tile).ToArray();
    }

    [Fact]
    public void EveryDealCanBeCleared()
    {
        for (int seed = 1; seed <= 20; seed++)
        {
            var (stage, level) = Open(seed);
            using (stage) Assert.True(Clear(level) != null, $"seed {seed}");
        }
    }

    [Fact]
    public void AClearedTableWinsOnceAndTheNextDealIsANewOne()
    {
        var (stage, level) = Open();
        using (stage)
        {
            var order = Clear(level)!;
            // The kinds are copied before any tile is pressed, to be compared with the next deal
            // later.
            int[] kinds = [.. order.Select(t => t.Kind)];
            // No time runs between the presses, so tiles are tapped while earlier ones are still
            // on their way.
            foreach (var tile in order) stage.Press(tile.Get<Touch>()!);
            Assert.True(stage.RunUntil(() => stage.Scene.Child("next") != null, 3));
            stage.Run(2);
            stage.Press("next");
            stage.Run(.7f);
            Assert.NotEqual(kinds, Clear(stage.Find<LevelController>())!.Select(t => t.Kind));
        }
    }

    [Fact]
    public void CoveredTilesWaitAndThreeAlikeLeaveTheBar()
    {
        var (stage, level) = Open();
        using (stage)
        {
            stage.Press(level.floors[0].Tiles.First().Get<Touch>()!); // lies below others
            Assert.All(level.tilesInBar, Assert.Null);
            // The kind with the most free tiles comes first; the test relies on seed 1 offering at
            // least three of it.
            var groups = Free(level).GroupBy(t => t.Kind).OrderByDescending(g => g.Count()).ToArray();
            var (three, other) = (groups[0].Take(3).ToArray(), groups[1].First());
            // The odd tile goes in second, between the like ones. When the three leave, it has to
            // move up to place 0.
            foreach (var tile in new[] { three[0], other, three[1], three[2] }) stage.Press(tile.Get<Touch>()!);
            stage.Run(1);
            Assert.Equal(other, level.tilesInBar[0]);
            Assert.Equal((1, 1), (level.tilesInBar.Count(t => t != null), level.TypeInBar.Count));
            Assert.All(three, t => Assert.False(t.Object.ActiveSelf));
        }
    }

    [Fact]
    public void TheLastTileCanBeTakenBackOnce()
    {
        var (stage, level) = Open();
        using (stage)
        {
            int free = Free(level).Count();
            var tile = Free(level).First();
            var at = tile.Object.WorldPosition;
            stage.Press(tile.Get<Touch>()!);
            stage.Run(.5f);
            stage.Press("Undo");
            stage.Run(1);
            Assert.Equal((true, 0), (tile.isActive, level.TypeInBar.Count));
            Assert.Equal(free, Free(level).Count()); // it covers again what it lies on
            Assert.True(System.Numerics.Vector2.Distance(at, tile.Object.WorldPosition) < .1f);
            // Only the last tile is remembered, so a second undo finds nothing and must leave the
            // bar empty.
            stage.Press("Undo");
            Assert.All(level.tilesInBar, Assert.Null);
        }
    }

    [Fact]
    public void AFullBarLosesOnceAndTheSameDealComesAgain()
    {
        var (stage, level) = Open();
        using (stage)
        {
            // The controller is looked up at each call, so the same function reads the deal before
            // and after the retry.
            int[] Kinds() => [.. stage.Find<LevelController>().floors.SelectMany(f => f.Tiles).Select(t => t.Kind)];
            var dealt = Kinds();
            // never a third one
            for (int i = 0; i < 7; i++) stage.Press(Free(level).First(t => level.tilesInBar.Count(b => b?.Kind == t.Kind) < 2).Get<Touch>()!);
            // Seven tiles with no three alike fill every place of the bar, which is what loses the
            // game.
            Assert.DoesNotContain(null, level.tilesInBar);
            stage.Run(2);
            // A single panel after two seconds shows that the loss was announced once.
            Assert.Single(stage.All<Panel>());
            // Several buttons may be called retry; the last one found is pressed.
            stage.Press(stage.All<Button>().Last(b => b.Object.Name == "retry").Get<Touch>()!);
            stage.Run(.3f);
            Assert.All(stage.Find<LevelController>().tilesInBar, Assert.Null);
            Assert.Equal(dealt, Kinds());
        }
    }

    [Fact]
    public void InTheGridThreeAlikeGoAndAnotherKindClearsTheChoice()
    {
        using var stage = Stage.Of(s => s.World.Add("grid").Add<AdMode>());
        stage.Steps(2);
        var grid = stage.Find<AdMode>();
        Assert.Equal(36, grid.tiles.Count);
        var alike = grid.tiles.GroupBy(t => t.type).First(g => g.Count() >= 3).ToArray();
        var other = grid.tiles.First(t => t.type != alike[0].type);
        foreach (var t in new[] { alike[0], other }) grid.Tap(t);
        // The tap on another kind drops the first choice and isn't marked itself either.
        Assert.DoesNotContain(grid.tiles, t => t.HasBorder);
        // The repeated tap on alike[0] must neither count as a second tile nor withdraw the
        // choice. Only then do exactly three go, and 33 of 36 remain.
        foreach (var t in new[] { alike[0], alike[0], alike[1], alike[2] }) grid.Tap(t);
        Assert.Equal(33, grid.tiles.Count(t => t.Object.ActiveSelf));
    }
}
