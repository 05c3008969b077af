namespace Tessarine.Games.Tiles;

/// <summary>
/// Plays a level as a sensible player does, who sees only what lies free. Levels are measured by it, and their proofs are
/// its games.
/// </summary>
public sealed class TilePlayer(int seed)
{
    /// <summary>Of two that are nearly as good it takes either.</summary>
    const float Whim = 5;

    readonly Random random = new(seed);

    /// <summary>At every so many a click it takes anything; 0 is never.</summary>
    public int SlipEvery { get; init; }

    /// <summary>So many first clicks follow the hand of the first level.</summary>
    public int Led { get; init; }

    /// <summary>Plays to the end; gives the clicked tiles when it has won.</summary>
    public List<Tile>? Play(LevelManager level)
    {
        List<Tile> clicks = [];
        while (level.Outcome == Outcome.Playing)
        {
            var led = clicks.Count < Led ? level.generator.GetTileForTutorials() : null;
            if ((led ?? Choose(level, SlipEvery > 0 && (clicks.Count + 1) % SlipEvery == 0)) is not { } tile || !level.Pick(tile)) return null;
            clicks.Add(tile);
        }
        return level.Outcome == Outcome.Won ? clicks : null;
    }

    Tile? Choose(LevelManager level, bool slips)
    {
        var free = level.generator.readyTiles;
        Tile? best = null;
        float most = float.NegativeInfinity;
        foreach (var tile in free)
        {
            if (!tile.CanBeTaken) continue;
            float worth = Whim * random.NextSingle() + (slips ? 0 : Worth(level, tile));
            if (worth > most) (best, most) = (tile, worth);
        }
        return best;
    }

    static float Worth(LevelManager level, Tile tile)
    {
        if (tile.glue is not { } glue) return Worth(level, tile.type, tile) + Danger(tile);
        // two at once want room: sooner rather than later
        return (Worth(level, glue.tile1.type, tile) + Worth(level, glue.tile2.type, tile)) / 2 + (level.holder.points - level.holder.holdTiles.Count > 3 ? 8 : -12);
    }

    /// <summary>A bomb that is about to go off comes before everything.</summary>
    static float Danger(Tile tile) => tile.special != SpecialTile.Bomb ? 0 : tile.bombCount <= 1 ? 1000 : tile.bombCount <= 2 ? 6 : 2;

    static float Worth(LevelManager level, TileType face, Tile tile)
    {
        var (tray, free) = (level.holder.holdTiles, level.generator.readyTiles);
        int held = 0, seen = 0, room = level.holder.points - tray.Count;
        foreach (var t in tray) if (t.type == face) held++;
        foreach (var t in free) if (t.type == face && !t.IsHeld) seen++;
        int missing = 3 - held;
        if (held == 2) return 100;
        // what can be completed from what lies free, as long as there is room for it
        if (seen >= missing && missing <= room) return 60 + held * 10 + Opens(tile);
        return held * 12 + seen * 5 - (held == 0 ? 24f / room : 0) + Opens(tile);
    }

    static float Opens(Tile tile) => tile.spot.Opens * 1.5f;
}
