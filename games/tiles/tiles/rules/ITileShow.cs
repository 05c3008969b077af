namespace Tessarine.Games.Tiles;

/// <summary>How a tile leaves the board.</summary>
public enum Leaving { Click, Glued, Magic }

/// <summary>
/// What a picture hears of the rules. Everything has been decided when it is told, and nothing waits for it; whoever plays
/// without a picture hears nothing.
/// </summary>
public interface ITileShow
{
    void Taken(Tile tile, Leaving how) { }
    /// <summary>Three tiles of the tray go; the first lay in that slot.</summary>
    void Collected(IReadOnlyList<Tile> three, int slot, bool last) { }
    void Undone(Tile tile) { }
    /// <summary>The tiles that have changed places.</summary>
    void Shuffled(IReadOnlyList<Tile> moved) { }

    void Dropped(Tile tile, Tile dispenser) { }
    void PutBackIntoQueue(Tile tile, Tile dispenser) { }
    /// <summary>Ice, leaves, a curtain, a wrapper or a bomb's count has changed; <paramref name="was"/> is what lay there before.</summary>
    void Changed(Tile tile, SpecialTile was) { }
    void Split(Glue glue) { }
    /// <summary>A ladybug walks from one tile to another, or flies away.</summary>
    void BugMoved(Tile from, Tile? to) { }
}

sealed class NoShow : ITileShow { public static readonly NoShow Instance = new(); }
