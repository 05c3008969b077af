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
                && hintLettersShown.All(h => h.Word >= 0 && h.Word < words.Length && h.Letter >= 0 && h.Letter < words[h.Word].Length)
                && CheckBoard();
        }

        /// <summary>No word is found any more; what hints have shown stays.</summary>
        public void CoverAll()
        {
            Array.Clear(foundWords);
            for (int i = 0; i < tileStates.Length; i++) if (tileStates[i] == TileState.Found) tileStates[i] = TileState.UsedButNotFound;
        }

        /// <summary>Every word that is still hidden can be drawn; used letters are gone.</summary>
        public bool CheckBoard() => words.Where((_, i) => !foundWords[i]).All(word => WayOf(word).Count > 0);

        /// <summary>The cells through which a hidden word can be drawn; none when it can't.</summary>
        public IReadOnlyList<int> WayOf(string word)
        {
            List<int> way = [];
            for (int i = 0; i < tileStates.Length && way.Count == 0; i++) Follow(i);
            return way;

            bool Follow(int cell)
            {
                if (way.Contains(cell) || tileStates[cell] != TileState.UsedButNotFound || tileLetters[cell] != word[way.Count]) return false;
                way.Add(cell);
                if (way.Count == word.Length || WordBoard.Around(wordBoardSize, cell).Any(Follow)) return true;
                way.RemoveAt(way.Count - 1);
                return false;
            }
        }
    }
}
