namespace Tessarine.Games.Words.Search;

/// <summary>
/// Lays words out on a square so that each cell belongs to one of them and each word runs through neighbours. It places a word
/// letter by letter, then shares the others out among the regions of empty cells that are left.
/// </summary>
static class WordLayout
{
    /// <summary>What trying one division into regions takes of a build's patience, measured in letters.</summary>
    const int Division = 12;

    /// <summary>The build is over because nobody waits for it, or its patience is.</summary>
    sealed class GivenUp : Exception;

    public static void ProcessBoard(WordBoard board, IReadOnlyList<string> words)
    {
        int letters = words.Sum(w => w.Length), full = (int)MathF.Floor(MathF.Sqrt(letters));
        board.size = (int)MathF.Ceiling(MathF.Sqrt(letters));
        board.wordTiles = new WordBoard.WordTile[board.size * board.size];
        for (int row = 0; row < full; row++) for (int column = 0; column < full; column++) board.wordTiles[row * board.size + column].used = true;
        board.stopwatch.Restart();
        bool done;
        try { done = words.Count == 0 || CompleteBoard(board, letters - full * full, words); }
        catch (GivenUp) { done = false; }
        board.stopwatch.Stop();
        board.boardState = done ? WordBoard.BoardState.DoneSuccess : WordBoard.BoardState.DoneFailed;
    }

    /// <summary>Adds cells to the shape, from the bottom row first, then places the words.</summary>
    static bool CompleteBoard(WordBoard board, int extraTilesToPick, IReadOnlyList<string> words)
    {
        int size = board.size;
        if (extraTilesToPick == 0) return PlaceLetters(board, [.. Enumerable.Range(0, size * size)], words, 0, -1);
        List<int> bottom = [.. Enumerable.Range(0, size - 1).Select(c => (size - 1) * size + c).Where(i => !board.wordTiles[i].used)];
        List<int> right = [.. Enumerable.Range(0, size - 1).Select(r => r * size + size - 1).Where(i => !board.wordTiles[i].used)];
        while (bottom.Count + right.Count > 0)
        {
            int cell = Draw(board, bottom.Count > 0 ? bottom : right);
            board.wordTiles[cell].used = true;
            if (CompleteBoard(board, extraTilesToPick - 1, words)) return true;
            board.wordTiles[cell].used = false;
        }
        return false;
    }

    static int Draw(WordBoard board, List<int> from)
    {
        int k = board.rand.Next(from.Count), cell = from[k];
        from.RemoveAt(k);
        return cell;
    }

    /// <summary>Places the first word from a letter on, then the others.</summary>
    static bool PlaceLetters(WordBoard board, HashSet<int> validIndexes, IReadOnlyList<string> words, int letterIndex, int lastPlacedIndex)
    {
        if (letterIndex == words[0].Length) return words.Count == 1 || FillRestOfWords(board, validIndexes, words);
        if (board.Abandoned || --board.Patience < 0) throw new GivenUp();
        if (board.stopwatch.ElapsedMilliseconds >= board.restartTime) board.boardState = WordBoard.BoardState.Restart;
        var candidates = GetPossibleLetterPositions(board, validIndexes, lastPlacedIndex);
        while (candidates.Count > 0)
        {
            int cell = Draw(board, candidates);
            (board.wordTiles[cell].hasLetter, board.wordTiles[cell].letter) = (true, words[0][letterIndex]);
            if (PlaceLetters(board, validIndexes, words, letterIndex + 1, cell)) return true;
            board.wordTiles[cell].hasLetter = false;
        }
        return false;
    }

    static List<int> GetPossibleLetterPositions(WordBoard board, HashSet<int> validIndexes, int fromTile)
    {
        var free = fromTile < 0 ? validIndexes.Order() : WordBoard.Around(board.size, fromTile).Where(validIndexes.Contains).AsEnumerable();
        return [.. free.Where(i => board.wordTiles[i] is { used: true, hasLetter: false })];
    }

    /// <summary>The first word stands; the others go into the regions that it has left, where their lengths fill them exactly.</summary>
    static bool FillRestOfWords(WordBoard board, HashSet<int> validIndexes, IReadOnlyList<string> words)
    {
        Regions.FillRegions(board, validIndexes);
        foreach (var combination in Regions.GetAllBoardRegionCombinations(board.Copy()))
        {
            if (board.Abandoned || (board.Patience -= Division) < 0) throw new GivenUp();
            var regions = Regions.GetRegionIndexes(combination);
            if (regions.Count > words.Count - 1) continue;
            var assignments = regions.ToDictionary(r => r.Region, _ => new List<int>());
            if (!TryFitWordsIntoRegions([.. regions.Select(r => r.Cells.Count)], [.. words.Skip(1).Select(w => w.Length)],
                [.. regions.Select(r => r.Region)], [.. Enumerable.Range(1, words.Count - 1)], assignments)) continue;
            var kept = board.wordTiles;
            board.wordTiles = [.. combination.wordTiles];
            if (regions.All(r => PlaceLetters(board, [.. r.Cells], [.. assignments[r.Region].Select(i => words[i])], 0, -1))) return true;
            board.wordTiles = kept;
        }
        return false;
    }

    /// <summary>Shares the words out so that their lengths add up to the size of each region.</summary>
    internal static bool TryFitWordsIntoRegions(List<int> regionSizes, List<int> wordSizes, List<int> regions, List<int> wordIndexes, Dictionary<int, List<int>> wordRegionAssignments)
    {
        if (regions.Count == 0) return wordSizes.Count == 0;
        int room = regionSizes[^1], region = regions[^1];
        for (int k = 0; k < wordSizes.Count; k++)
        {
            int length = wordSizes[k], word = wordIndexes[k];
            if (length > room) continue;
            bool full = length == room;
            if (full) { regionSizes.RemoveAt(regionSizes.Count - 1); regions.RemoveAt(regions.Count - 1); }
            else regionSizes[^1] = room - length;
            wordSizes.RemoveAt(k);
            wordIndexes.RemoveAt(k);
            if (TryFitWordsIntoRegions(regionSizes, wordSizes, regions, wordIndexes, wordRegionAssignments))
            {
                wordRegionAssignments[region].Add(word);
                return true;
            }
            wordSizes.Insert(k, length);
            wordIndexes.Insert(k, word);
            if (full) { regionSizes.Add(room); regions.Add(region); }
            else regionSizes[^1] = room;
        }
        return false;
    }
}
