namespace Tessarine.Games.Tiles;

public enum Outcome { Playing, Won, TrayFull, Bomb, TimeOver }

/// <summary>A tile in the tray, and where it came from.</summary>
public readonly record struct UndoMove(Tile tile, Vector2 lastPos);

/// <summary>
/// A level in play: board and tray, moves and boosters, and how it ends. All of it is decided at once; a picture may follow,
/// and a maker of levels plays thousands without one.
/// </summary>
public sealed class LevelManager
{
    readonly Random random;
    readonly ITileShow show;

    public TileGenerator generator { get; }
    public TileHolder holder { get; }
    public List<UndoMove> undos { get; } = [];
    public Outcome Outcome { get; private set; }
    public List<Tile> bombTiles { get; } = [];
    /// <summary>Triples so far.</summary>
    public int setComplete { get; private set; }
    /// <summary>On the board and in its dispensers.</summary>
    public int TilesLeft => 3 * (generator.Triples - setComplete) - holder.holdTiles.Count;
    /// <summary>The share of all triples.</summary>
    public float Cleared => (float)setComplete / Math.Max(1, generator.Triples);

    /// <summary>How many things go on that nothing may come between: a shuffle, an undo, magic, a panel. Flying tiles don't count.</summary>
    public int Busy { get; set; }
    public bool IsOpen => Busy == 0 && Outcome == Outcome.Playing;

    public LevelManager(LevelData level, int seed, ITileShow? show = null, TileHolder? holder = null, bool isPlayingDailyChallenge = false)
    {
        (random, this.show, this.holder) = (new(seed), show ?? NoShow.Instance, holder ?? new());
        Seed = seed;
        generator = new(level, random, this.show, isPlayingDailyChallenge);
    }

    /// <summary>With it the same taps lead to the same end.</summary>
    public int Seed { get; }

    // ------------------------------------------------------------------ a move

    public bool CanPick(Tile tile) => Outcome == Outcome.Playing && !holder.IsFull && tile.CanBeTaken;

    /// <summary>A click on a tile. It takes it, or both of a glued pair.</summary>
    public bool Pick(Tile tile)
    {
        if (!CanPick(tile)) return false;
        generator.Move++;
        if (tile.glue is { } glue)
        {
            generator.CheckForSticky(tile, false);
            foreach (var t in new[] { glue.tile1, glue.tile2 }) if (!t.isTaken) Take(t, Leaving.Glued);
        }
        else Take(tile, Leaving.Click);
        generator.CheckAllTilesForReady();
        Judge();
        if (Outcome != Outcome.Playing) return true;
        generator.CheckForLeaves();
        generator.CheckForCurtains();
        generator.MoveLadybug(tile);
        bombTiles.AddRange(generator.CheckForBomb());
        if (bombTiles.Count > 0) Outcome = Outcome.Bomb;
        generator.OpenWhatIsStuck();
        return true;
    }

    void Take(Tile tile, Leaving how)
    {
        if (how != Leaving.Magic) undos.Add(new(tile, tile.spot.worldPosition));
        generator.Take(tile);
        holder.AddTile(tile);
        show.Taken(tile, how);
    }

    /// <summary>Collects what lies in threes; then the tray may be full, or the board empty.</summary>
    void Judge()
    {
        holder.CheckForCollection((three, slot) =>
        {
            if (holder.CountsStars) setComplete++;
            undos.RemoveAll(u => three.Contains(u.tile));
            show.Collected(three, slot, generator.presentTiles.Count == 0 && holder.holdTiles.Count == 0);
        });
        if (holder.IsFull) Outcome = Outcome.TrayFull;
        else if (generator.presentTiles.Count == 0) Outcome = Outcome.Won;
        else holder.CheckForLowSpace(this);
    }

    public void TimeOver() { if (Outcome == Outcome.Playing) Outcome = Outcome.TimeOver; }

    /// <summary>One more chance. After a bomb its tile is back and plain; the tray is emptied by undoing, move by move.</summary>
    public void Revive()
    {
        if (Outcome is Outcome.Playing or Outcome.Won) return;
        foreach (var tile in bombTiles) generator.RecoverTile(tile);
        bombTiles.Clear();
        Outcome = Outcome.Playing;
    }

    // ------------------------------------------------------------------ boosters: false when they can move nothing

    public bool IsUndo => undos.Count > 0;

    public bool UndoLastMove()
    {
        if (!IsUndo) return false;
        var tile = undos[^1].tile;
        undos.RemoveAt(undos.Count - 1);
        holder.holdTiles.Remove(tile);
        generator.PutBack(tile);
        generator.CheckAllTilesForReady();
        show.Undone(tile);
        generator.OpenWhatIsStuck();
        return true;
    }

    public bool CallShuffle() => generator.CallShuffle();
    public bool CanShuffle => generator.presentTiles.Count(t => t.special == SpecialTile.None && t.glue == null) > 1;

    public Tile? GetTileOfTypePresent(TileType type) => GetTilesOfTypePresent(type, 1).FirstOrDefault();

    /// <summary>At most so many; 0 is all.</summary>
    public List<Tile> GetTilesOfTypePresent(TileType type, int count) =>
        [.. generator.presentTiles.Where(t => t.type == type && t.special != SpecialTile.TileDrop).Take(count > 0 ? count : int.MaxValue)];

    public bool CanMagic => MagicTiles().Count > 0;

    /// <summary>Brings what completes a triple: for the first face of the tray that the board can complete, else for any of the board.</summary>
    public bool MagicPowerup()
    {
        var tiles = MagicTiles();
        if (tiles.Count == 0) return false;
        foreach (var tile in tiles)
        {
            generator.CheckForSticky(tile, true);
            Take(tile, Leaving.Magic);
        }
        generator.CheckAllTilesForReady();
        Judge();
        if (Outcome == Outcome.Playing) generator.OpenWhatIsStuck();
        return true;
    }

    List<Tile> MagicTiles()
    {
        holder.CheckTypeAndCount();
        for (int i = 0; i < holder.holdTypes.Count; i++)
        {
            int missing = 3 - holder.typeCounts[i];
            // the third may still be in a dispenser: then another face
            if (GetTilesOfTypePresent(holder.holdTypes[i], missing) is var found && found.Count == missing) return found;
        }
        // as often as its tiles lie there
        var whole = generator.presentTiles.Where(t => GetTilesOfTypePresent(t.type, 3).Count == 3).ToArray();
        return whole.Length == 0 ? [] : GetTilesOfTypePresent(whole[random.Next(whole.Length)].type, 3);
    }
}
