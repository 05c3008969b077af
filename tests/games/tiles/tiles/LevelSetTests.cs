/*
 * Checks the level data that play relies on, read once into a static set that the tests share. Two
 * tests walk the normal and daily levels together, counting faces and looking at neighbours within
 * a layer. The other two use only the normal list, where features, timers and the first level's
 * hint go by a level's index. Only the last one starts a game, to see the tiles as they are dealt.
 */
using Tessarine.Games.Tiles;

namespace Tessarine.Tests.Games.Tiles;

/// <summary>What the rules rely on in every shipped level.</summary>
public class LevelSetTests
{
    static readonly SaveData set = SaveLoadManager.Read(new(null));
    static IEnumerable<LevelData> All => set.levelDatas.Concat(set.dailyChallengeLevels);

    [Fact]
    public void EveryFaceComesInThreesQueuesIncluded()
    {
        Assert.True(set.levelDatas.Count >= 60);
        foreach (var level in All)
        {
            // A dispenser cell's own face is left out; the faces in its queue count instead, since
            // those are what reach the board.
            var faces = level.Cells.Where(c => c.special != SpecialTile.TileDrop).Select(c => c.type).Concat(level.drop.drops.SelectMany(d => d.types)).ToArray();
            Assert.Equal(0, faces.Length % 3);
            // A random level gets its faces when it is dealt, so only its total must divide by
            // three.
            if (!level.isRandom) Assert.All(faces.CountBy(f => f), f => Assert.Equal(0, f.Value % 3));
        }
        Assert.Same(set.levelDatas[^1], Assert.Single(All, l => l.isRandom));
        Assert.Equal((3, 10, 0), (set.levelDatas[^1].layers.Count, set.levelDatas[^1].typesCount, set.levelDatas[^1].drop.drops.Count));
    }

    [Fact]
    public void SpecialTilesHaveTheNeighboursTheyNeed()
    {
        foreach (var level in All)
        {
            Assert.True(level.Cells.Count(c => c.special == SpecialTile.Ladybug) <= 1);
            Assert.Equal(level.Cells.Count(c => c.special == SpecialTile.TileDrop), level.drop.drops.Count);
            foreach (var layer in level.layers)
                foreach (var cell in layer.values)
                {
                    // Null where the layer has no cell, so a gap matches none of the kinds below,
                    // not even None.
                    SpecialTile? At(int dx, int dy) => layer.values.Find(v => v.position == new Cell(cell.position.x + dx, cell.position.y + dy))?.special;
                    switch (cell.special)
                    {
                        // Exclusive or: a pair passes, while three in a row fail at the middle
                        // one, which has glue on both sides.
                        case SpecialTile.Sticky: Assert.True(At(-1, 0) == SpecialTile.Sticky ^ At(1, 0) == SpecialTile.Sticky); break;
                        case SpecialTile.Locked: Assert.True(At(-1, 0) == SpecialTile.None || At(1, 0) == SpecialTile.None); break;
                        case SpecialTile.TileDrop: Assert.Equal(SpecialTile.None, At(0, -1)); break;
                        case SpecialTile.Bomb: Assert.InRange(cell.bombCount, 3, 6); break;
                    }
                }
        }
    }

    /// <summary>A panel announces a kind in the level that brings it first, and the clock comes after its own.</summary>
    [Fact]
    public void WhatIsNewIsInItsLevel()
    {
        foreach (var feature in Feature.All.Where(f => f.Kind != SpecialTile.None))
            Assert.Equal(feature.Level, set.levelDatas.FindIndex(l => l.Cells.Any(c => c.special == feature.Kind)));
        Assert.Equal(4, Feature.featureLevels[0]);
        Assert.Equal(Feature.featureLevels[6], UIManager.timerLevels.Min(t => t.levelIndex));
    }

    /// <summary>The hand of the first level points at three of a kind.</summary>
    [Fact]
    public void TheFirstThreeTilesAreAlike()
    {
        var generator = set.levelDatas[0].Begin().generator;
        Assert.Single(generator.readyTiles.Where(t => t.layer == generator.readyTiles[0].layer).Take(UIManager.TutorialTiles).Select(t => t.type).Distinct());
    }
}
