namespace Tessarine.Games.Words.Search;

public sealed partial class GameManager
{
    /// <summary>No letter there, its word is found, or still on the board.</summary>
    public enum TileState { NotUsed, Found, UsedButNotFound }

    /// <summary>A board that has been started: what is found and what hints have shown.</summary>
    public sealed class BoardState
    {
        public string wordBoardId = "";
        public int wordBoardSize;
        public string[] words = [];
        public bool[] foundWords = [];
        public TileState[] tileStates = [];
        /// <summary>0 where there is no letter.</summary>
        public char[] tileLetters = [];
        /// <summary>The word that the next hint begins with.</summary>
        public int nextHintIndex;
        public List<(int Word, int Letter)> hintLettersShown = [];

        public static BoardState Of(WordBoard board) => new()
        {
            wordBoardId = board.id,
            wordBoardSize = board.size,
            words = [.. board.words],
            foundWords = new bool[board.words.Length],
            tileStates = [.. board.wordTiles.Select(t => t.hasLetter ? TileState.UsedButNotFound : TileState.NotUsed)],
            tileLetters = [.. board.wordTiles.Select(t => t.hasLetter ? t.letter : '\0')],
        };

        /// <summary>What was stored belongs to this board and can be played on.</summary>
        public bool Fits(WordBoard board)
        {
            var fresh = Of(board);
            return wordBoardSize == board.size && words.SequenceEqual(board.words) && tileLetters.SequenceEqual(fresh.tileLetters)
                && foundWords.Length == words.Length && foundWords.Contains(false)
                && tileStates.Length == fresh.tileStates.Length && tileStates.Zip(fresh.tileStates).All(t => (t.First == TileState.NotUsed) == (t.Second == TileState.NotUsed))
                && words.Where((_, i) => foundWords[i]).Sum(w => w.Length) == tileStates.Count(t => t == TileState.Found)
                && nextHintIndex >= 0 && nextHintIndex < words.Length
                && hintLettersShown.All(h => h.Word >= 0 && h.Word < words.Length && h.Letter >= 0 && h.Letter < words[h.Word].Length);
        }

        /// <summary>Every word that is still hidden can be drawn; used letters are gone.</summary>
        public bool CheckBoard() => words.Where((_, i) => !foundWords[i]).All(word => Enumerable.Range(0, tileStates.Length).Any(i => CheckForWord(i, word, new bool[tileStates.Length])));

        bool CheckForWord(int cell, string rest, bool[] visited)
        {
            if (visited[cell] || tileStates[cell] != TileState.UsedButNotFound || tileLetters[cell] != rest[0]) return false;
            if (rest.Length == 1) return true;
            visited[cell] = true;
            foreach (int next in WordLayout.Around(wordBoardSize, cell)) if (CheckForWord(next, rest[1..], visited)) return true;
            return visited[cell] = false;
        }
    }
}
