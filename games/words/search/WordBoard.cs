using System.Diagnostics;

namespace Tessarine.Games.Words.Search;

/// <summary>A square of letters with the words hidden in it, as the level files have it; while it is built, also the state of the build.</summary>
public sealed class WordBoard
{
    public enum BoardState { Processing, DoneSuccess, DoneFailed, Restart }

    public struct WordTile
    {
        /// <summary>The cell belongs to the board's shape.</summary>
        public bool used;
        public bool hasLetter;
        public char letter;
        /// <summary>Empty cells that hang together while a board is built; 0 is none.</summary>
        public int region;
        public bool regionLocked;
    }

    public string id = "";
    public int size;
    public string[] words = [];
    /// <summary>Row by row, from the top.</summary>
    public WordTile[] wordTiles = [];

    public volatile BoardState boardState;
    public int randSeed;
    public Random rand = new(0);
    public readonly Stopwatch stopwatch = new();
    /// <summary>Milliseconds after which a build begins again with other luck.</summary>
    public long restartTime = long.MaxValue;

    /// <summary>Nobody waits for this build any more.</summary>
    internal volatile bool Abandoned;
    /// <summary>Letters that the build may still try: level files must not depend on the speed of the machine.</summary>
    internal long Patience = long.MaxValue;

    /// <summary>The same letters and regions; nothing of the build.</summary>
    public WordBoard Copy() => new() { id = id, size = size, wordTiles = [.. wordTiles] };

    static readonly System.Collections.Concurrent.ConcurrentDictionary<int, int[][]> neighbours = [];

    /// <summary>The up to eight neighbours of a cell, row by row.</summary>
    public static int[] Around(int size, int cell) => neighbours.GetOrAdd(size, static n => [.. Enumerable.Range(0, n * n).Select(i =>
        Enumerable.Range(0, n * n).Where(j => j != i && Math.Abs(j / n - i / n) <= 1 && Math.Abs(j % n - i % n) <= 1).ToArray())])[cell];

    // ------------------------------------------------------------------ one line of a level file: id,size,words,tiles

    public string Write() =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"{id},{size},{string.Join('_', words)},{string.Concat(wordTiles.Select(t => $"{(t.used ? 1 : 0)}{(t.hasLetter ? 1 : 0)}{(t.hasLetter ? t.letter : '-')}"))}");

    public static WordBoard Read(string line)
    {
        string[] fields = line.Split(',');
        string tiles = fields[3];
        return new()
        {
            id = fields[0],
            size = int.Parse(fields[1], System.Globalization.CultureInfo.InvariantCulture),
            words = fields[2].Split('_'),
            wordTiles = [.. Enumerable.Range(0, tiles.Length / 3).Select(i => new WordTile { used = tiles[i * 3] == '1', hasLetter = tiles[i * 3 + 1] == '1', letter = tiles[i * 3 + 2] })],
        };
    }
}
