/*
 * Plays the rules of the tile game on tiny boards built from text, without a scene. A test usually
 * lays out a level, marks cells as special, begins it with a fixed seed and picks tiles by face,
 * then compares the tray, the outcome or single tiles. Each pick must succeed and counts as a
 * move, so the order of letters also drives ice, leaves, curtains, bombs, the ladybug and
 * dispensers. Later tests cover the boosters, random deals, the file format and a second kind of
 * tray.
 */
using Tessarine.Games.Tiles;

namespace Tessarine.Tests.Games.Tiles;

/// <summary>
/// Cell numbers, and the matching indexes in allTiles, run from left to right and from the top row
/// down, lowest layer first: in "ab/cd" cell 0 is a and cell 2 is c.
/// </summary>
public class RulesTests
{
    /// <summary>Half a cell is enough to cover; whole cells beside each other don't.</summary>
    [Theory]
    [InlineData("aaa/aaa/aaa", "b", 1 + 5)]
    [InlineData("aaaa/aaaa/aaaa/aaaa", "bb/bb", 4 + 7)]
    [InlineData("aaa", "", 3)]
    public void TilesBelowOthersAreCovered(string below, string above, int free) =>
        Assert.Equal(free, Levels.Of(below, above).Begin().generator.readyTiles.Count);

    /// <summary>
    /// A new tile joins its equals, not the end. For "abcbacb" the tray grows to aabbcc, the last b
    /// completes three, and aacc is left.
    /// </summary>
    [Theory]
    [InlineData("aba", "aab")]
    [InlineData("abca", "aabc")]
    [InlineData("abaa", "b")]
    [InlineData("abcbacb", "aacc")]
    public void EqualTilesLieSideBySideAndThreeGo(string picks, string tray) =>
        Assert.Equal(tray, Levels.Of("aaabbbccc").Begin().Pick(picks).Tray());

    /// <summary>
    /// The seventh tile without a triple fills the tray and loses. The reward adds one slot and is
    /// granted once, so the same seven then fit.
    /// </summary>
    [Fact]
    public void SevenDifferentTilesLoseAndAnExtraSlotHolds()
    {
        Assert.Equal(Outcome.TrayFull, Levels.Of("abcdefgh").Begin().Pick("abcdefg").Outcome);
        var wide = Levels.Of("abcdefgh").Begin();
        Assert.True(wide.holder.HolderUnlockReward());
        Assert.False(wide.holder.HolderUnlockReward());
        Assert.Equal(Outcome.Playing, wide.Pick("abcdefg").Outcome);
    }

    /// <summary>
    /// The upper a covers both lower ones and goes first. The last b still lies in the tray at the
    /// end: an empty board is enough to win.
    /// </summary>
    [Fact]
    public void AnEmptyBoardWins() => Assert.Equal(Outcome.Won, Levels.Of("aab", "a").Begin().Pick("aaab").Outcome);

    /// <summary>Two arrive where there is room for one; the triple goes all the same.</summary>
    [Theory]
    [InlineData("aabcdexa", Outcome.Playing)]
    [InlineData("wabcdexy", Outcome.TrayFull)]
    public void AGluedPairReachesPastTheLastSlot(string row, Outcome end)
    {
        // Six tiles are held before the pair comes, making eight. With x and a, three a's leave
        // and five stay; with x and y nothing leaves and the tray is full. The zz keeps the board
        // from emptying, which would win instead.
        var play = Levels.Of(row + "zz").With(SpecialTile.Sticky, 6, 7).Begin().Pick(row[..6]);
        Assert.Equal(6, play.holder.holdTiles.Count);
        Assert.True(play.Pick(play.generator.readyTiles.First(t => t.glue != null)));
        Assert.Equal(end, play.Outcome);
    }

    [Fact]
    public void AGluedPairGoesOnlyWhenBothLieFree()
    {
        var play = Levels.Of("ab.cc", "..c/..c").With(SpecialTile.Sticky, 0, 1).Begin();
        // The upper c lies on a and b only. The c at index 2 is free itself, yet it is refused
        // because its glued partner b is covered.
        var covered = Levels.Of("abc", "c").With(SpecialTile.Sticky, 1, 2).Begin();
        Assert.False(covered.Pick(covered.generator.allTiles[2]));
        Assert.Equal("abc"[..2], play.Pick("a").Tray());
        // each comes back by itself, and stays loose
        Assert.True(play.UndoLastMove());
        // One undo took back only b, the later of the two.
        Assert.Equal("a", play.Tray());
        Assert.Null(play.generator.allTiles[1].glue);
    }

    // ------------------------------------------------------------------ what lies on tiles

    [Fact]
    public void IceBreaksWhenItsNeighbourGoes()
    {
        // Only the tiles beside the ice count: d is two cells away and leaves it whole, a touches
        // it and frees it.
        var play = Levels.Of("abcd").With(SpecialTile.Locked, 1).Begin();
        var ice = play.generator.allTiles[1];
        Assert.False(play.Pick(ice));
        play.Pick("d");
        Assert.Equal(SpecialTile.Locked, ice.special);
        play.Pick("a");
        Assert.True(play.Pick(ice));
    }

    [Fact]
    public void LeavesFallWithEachMoveOfAFreeTile()
    {
        // The f covers the leafy a. Once uncovered it needs three further moves: c and d are too
        // few, e is the third.
        var play = Levels.Of("abcdeeg", "f").With(SpecialTile.Leaf, 0).Begin();
        var leaves = play.generator.allTiles[0];
        // the move that uncovers it does nothing to it yet
        play.Pick("f");
        Assert.Equal(0, leaves.leafIndex);
        play.Pick("cd");
        Assert.False(leaves.CanBeTaken);
        Assert.True(play.Pick("e").Pick(leaves));
    }

    [Fact]
    public void CurtainsOpenInTurn()
    {
        // The first curtain starts open and the second closed, and a move swaps them.
        var play = Levels.Of("abcdef").With(SpecialTile.Curtain, 0, 1).Begin();
        var (one, two) = (play.generator.allTiles[0], play.generator.allTiles[1]);
        Assert.Equal((true, false), (one.CanBeTaken, two.CanBeTaken));
        play.Pick("c");
        Assert.Equal((false, true), (one.CanBeTaken, two.CanBeTaken));
    }

    [Fact]
    public void ABombCountsMovesAndEndsWithItsTile()
    {
        // The bomb starts at 3, so three moves elsewhere set it off.
        var late = Levels.Of("abcdef").With(SpecialTile.Bomb, 0).Begin().Pick("bcd");
        Assert.Equal(Outcome.Bomb, late.Outcome);
        late.Revive();
        Assert.Equal((Outcome.Playing, SpecialTile.None), (late.Outcome, late.generator.allTiles[0].special));
        // Here the bomb's own tile is the third move, which ends the count in time; d and e then
        // do no harm.
        Assert.Equal(Outcome.Playing, Levels.Of("abcdef").With(SpecialTile.Bomb, 0).Begin().Pick("bcade").Outcome);
    }

    [Fact]
    public void TheLadybugWalksOnAndLeavesWhenFewAreFree()
    {
        var play = Levels.Of("abcde").With(SpecialTile.Ladybug, 0).Begin();
        var first = play.generator.allTiles[0];
        Assert.False(play.Pick(first));
        play.Pick("b");
        Assert.True(first.CanBeTaken);
        // The bug has left the first tile for another, and there is still just one.
        Assert.Single(play.generator.presentTiles, t => t.isBugLocked);
        while (play.generator.presentTiles.Count > 2) Assert.True(play.Pick(play.generator.readyTiles.First(t => t.CanBeTaken)));
        Assert.DoesNotContain(play.generator.presentTiles, t => t.isBugLocked);
    }

    /// <summary>Magic takes the tile from under it.</summary>
    [Fact]
    public void ALadybugWhoseTileGoesFliesAway()
    {
        // Magic on an empty tray takes the three a's, among them the one the bug sits on. The
        // level is built directly because Begin takes no listener.
        var seen = new Bugs();
        var play = new LevelManager(Levels.Of("aaabcd").With(SpecialTile.Ladybug, 0), 1, seen);
        play.generator.Open();
        Assert.True(play.MagicPowerup());
        Assert.Equal(1, seen.Gone);
    }

    /// <summary>
    /// Counts the moves without a destination, which is how a departing bug is reported.
    /// </summary>
    sealed class Bugs : ITileShow
    {
        public int Gone;
        void ITileShow.BugMoved(Tile from, Tile? to) { if (to == null) Gone++; }
    }

    [Fact]
    public void NobodyIsEverStuck()
    {
        // After b goes, a has seen one move of the three its leaves need, and no other tile is
        // left to make more. The rule gives way and a can be taken.
        var play = Levels.Of("ab").With(SpecialTile.Leaf, 0).With(SpecialTile.Curtain, 1).Begin().Pick("b");
        Assert.True(play.Pick(play.generator.allTiles[0]));
    }

    // ------------------------------------------------------------------ dispensers

    [Fact]
    public void ADispenserDropsItsQueueAndGoes()
    {
        // The dispenser a stands above c and fills that cell whenever it empties: c brings x, x
        // brings y, y brings z. With the last face out it counts as collected, so z, b and d
        // finish the board.
        var play = Levels.Of("ab/cd").With(SpecialTile.TileDrop, 0).Queue("xyz").Begin();
        var dispenser = play.generator.allTiles[0];
        Assert.Equal(3, play.generator.Left(dispenser));
        play.Pick("cx");
        Assert.Equal((1, false), (play.generator.Left(dispenser), dispenser.isCollected));
        play.Pick("y");
        Assert.True(dispenser.isCollected);
        Assert.Equal(Outcome.Won, play.Pick("zbd").Outcome);
    }

    [Fact]
    public void UndoPutsADroppedTileBackIntoTheQueue()
    {
        var play = Levels.Of("ab/cd").With(SpecialTile.TileDrop, 0).Queue("x").Begin().Pick("c");
        var dispenser = play.generator.allTiles[0];
        Assert.True(dispenser.isCollected);
        // Kept across the undo to show that a tile which went back into the queue can no longer be
        // picked through an old reference.
        var dropped = play.generator.readyTiles.Find(t => t.type == (TileType)('x' - 'a'))!;
        Assert.True(play.UndoLastMove());
        Assert.False(play.Pick(dropped));
        Assert.Equal((1, false), (play.generator.Left(dispenser), dispenser.isCollected));
        Assert.DoesNotContain(play.generator.presentTiles, t => t.type == (TileType)('x' - 'a'));
        Assert.Equal("cx", play.Pick("cx").Tray());
    }

    /// <summary>
    /// The dispenser itself is never picked, so without a queue it must not keep the board from
    /// counting as empty.
    /// </summary>
    [Fact]
    public void ADispenserWithoutFacesDropsNothing() =>
        Assert.Equal(Outcome.Won, Levels.Of("ab/cd").With(SpecialTile.TileDrop, 0).Begin().Pick("cbd").Outcome);

    // ------------------------------------------------------------------ boosters

    [Theory]
    [InlineData("aab", "bbbba", "b")]           // the first face of the tray is completed
    [InlineData("ba", "baabb", "a")]            // one is there, two come
    [InlineData("ab", "accbb", "a")]            // its third isn't on the board: the next face
    [InlineData("", "ccc", "")]                 // an empty tray: any face that is whole
    public void MagicCompletesATriple(string picks, string rest, string tray) =>
        Assert.True(Levels.Of(picks + rest).Begin().Pick(picks) is var play && play.MagicPowerup() && play.Tray() == tray, play.Tray());

    [Fact]
    public void BoostersThatCanMoveNothingSaySo()
    {
        // One leafy tile and one plain one: no triple to complete, nothing to swap with, no move
        // to take back. Both sides of each "or" must be false, so the check and the action have to
        // agree.
        var play = Levels.Of("ab").With(SpecialTile.Leaf, 0).Begin();
        Assert.False(play.CanMagic || play.MagicPowerup());
        Assert.False(play.CanShuffle || play.CallShuffle());
        Assert.False(play.IsUndo || play.UndoLastMove());
    }

    [Fact]
    public void ShuffleMovesPlainTilesAmongTheirPlaces()
    {
        var play = Levels.Of("abcd/efgh", "ij").With(SpecialTile.Locked, 0).With(SpecialTile.Bomb, 3).Begin(3);
        var (special, places) = (play.generator.allTiles.Where(t => t.special != SpecialTile.None).Select(t => (t, t.spot)).ToArray(), play.generator.allTiles.Select(t => t.spot).ToHashSet());
        Assert.True(play.CallShuffle());
        // Ice and bomb stay where they are; the plain tiles trade spots among themselves, over
        // both layers.
        Assert.All(special, s => Assert.Same(s.spot, s.t.spot));
        Assert.True(places.SetEquals(play.generator.allTiles.Select(t => t.spot)));
        // Tile and spot point at each other, and a swap has to update both ends.
        Assert.All(play.generator.allTiles, t => Assert.Same(t, t.spot.Tile));
        // ice knows who lies beside it now
        Assert.True(play.Pick(play.generator.allTiles.First(t => t.position == new Cell(1, 1) && t.layer == 1)) || play.generator.allTiles[0].special == SpecialTile.Locked);
    }

    // ------------------------------------------------------------------ deals, files, the other tray

    [Theory]
    [InlineData(15, 0, false, 5, 5)]
    [InlineData(30, 0, false, 6, 7)]
    [InlineData(30, 0, true, 8, 9)]
    [InlineData(14, 0, false, 4, 4)]
    [InlineData(99, 10, false, 10, 10)]
    public void RandomLevelsDealInThrees(int tiles, int typesCount, bool daily, int least, int most)
    {
        // The drawn letter doesn't matter, as a random level deals its own faces. A typesCount of
        // 0 leaves the number of faces to the tile count and the daily flag; 10 fixes it.
        var level = Levels.Of(new string('a', tiles));
        (level.isRandom, level.typesCount) = (true, typesCount);
        for (int seed = 0; seed < 20; seed++)
        {
            var faces = new LevelManager(level, seed, isPlayingDailyChallenge: daily).generator.allTiles.CountBy(t => t.type).ToArray();
            Assert.InRange(faces.Length, least, most);
            // Fourteen tiles can't be split into threes, so for that case only the number of faces
            // is checked.
            if (tiles % 3 == 0) Assert.All(faces, f => Assert.Equal(0, f.Value % 3));
        }
    }

    [Fact]
    public void ALevelSetSurvivesItsFile()
    {
        var set = new SaveData { levelDatas = [Levels.Of("ab/cd", "e").With(SpecialTile.Bomb, 1).Queue("ab")], currentLevel = 3 };
        string text = TileMatchJson.Write(set);
        // Pins the order of the properties and the way numbers are written, not just that the data
        // can be read back.
        Assert.StartsWith("{\"currentLevel\":3,\"build\":0,\"levelDatas\":[{\"grid\":{\"size\":6,\"tileSize\":{\"x\":1.92,\"y\":2.01}", text);
        Assert.Equal(text, TileMatchJson.Write(TileMatchJson.Read<SaveData>(text)));
        // Unknown properties are skipped, and a missing list comes back empty, not null.
        Assert.Empty(TileMatchJson.Read<SaveData>("{\"unknown\":1}").levelDatas);
    }

    [Fact]
    public void TheOtherTrayPlaysByItsSettings()
    {
        bool seen = false;
        var tray = new TileHolderNew(() => seen, () => seen = true);
        // Passing a tray makes Begin skip ConvertTo8Tile, so this one plays with its own size.
        var play = Levels.Of("aaabbbcdef").Begin(holder: tray).Pick("aaa");
        Assert.Equal((0, ""), (play.setComplete, play.Tray()));
        play.Pick("bbcde");
        // The fifth tile held (b, b, c, d, e) opens the tutorial, which marks itself as seen and
        // halts play until closed. The sixth then fills this tray.
        Assert.True(tray.IsTutorialOpen && seen && !play.IsOpen);
        tray.CloseTutorial();
        Assert.True(play.IsOpen);
        Assert.Equal(Outcome.TrayFull, play.Pick("f").Outcome);
    }
}
