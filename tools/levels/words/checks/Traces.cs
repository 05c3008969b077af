namespace Tessarine.Games.Words.Search;

/// <summary>
/// All the ways in which a word can be drawn on a full board. A player who can take the letters of another word for it makes a
/// board unsolvable, so on a sound one all ways of a word use the same cells.
/// </summary>
static class Traces
{
    /// <summary>The sets of cells that spell the word, a bit a cell; no more than <paramref name="most"/>.</summary>
    public static HashSet<ulong> Of(WordBoard board, string word, int most = int.MaxValue)
    {
        HashSet<ulong> found = [];
        for (int i = 0; i < board.wordTiles.Length; i++) if (board.wordTiles[i].letter == word[0]) Follow(i, 0, 0);
        return found;

        void Follow(int cell, int letter, ulong taken)
        {
            if (found.Count >= most || (taken >> cell & 1) != 0 || !board.wordTiles[cell].hasLetter || board.wordTiles[cell].letter != word[letter]) return;
            taken |= 1ul << cell;
            if (letter == word.Length - 1) { found.Add(taken); return; }
            foreach (int next in WordBoard.Around(board.size, cell)) if (board.wordTiles[next].letter == word[letter + 1]) Follow(next, letter + 1, taken);
        }
    }

    /// <summary>Each cell belongs to one word, whichever way the words are drawn.</summary>
    public static bool AreSound(WordBoard board)
    {
        ulong all = 0;
        foreach (string word in board.words)
        {
            var ways = Of(board, word, 2);
            if (ways.Count != 1 || (ways.First() & all) != 0) return false;
            all |= ways.First();
        }
        return Enumerable.Range(0, board.wordTiles.Length).All(i => board.wordTiles[i].hasLetter == ((all >> i & 1) != 0));
    }

    /// <summary>Every straight line of letters, both ways.</summary>
    public static IEnumerable<string> Lines(WordBoard board)
    {
        int n = board.size;
        foreach (var (dx, dy) in new[] { (1, 0), (0, 1), (1, 1), (1, -1) })
            for (int i = 0; i < n * n; i++)
            {
                int x = i % n, y = i / n;
                if (x - dx >= 0 && y - dy >= 0 && y - dy < n) continue;
                string line = "";
                for (; x < n && y >= 0 && y < n; x += dx, y += dy) line += board.wordTiles[y * n + x] is { hasLetter: true } t ? t.letter : ' ';
                yield return line;
                yield return string.Concat(line.Reverse());
            }
    }
}
