/*
 * Splits the empty cells of a board into numbered regions and lists the ways in which regions that
 * meet at a corner can be joined. WordLayout first calls FillRegions, then walks
 * GetAllBoardRegionCombinations on a copy, and reads each result with GetRegionIndexes. Region 0
 * means that a cell belongs to no group. Clear joins are made at once by MergeRegions; at a
 * crossroad the board is copied for each choice, and regionLocked keeps the cells of a choice out
 * of later joins.
 */
namespace Tessarine.Games.Words.Search;

/// <summary>
/// The groups of empty cells on a board that is being built. Groups that touch only at a corner may be one or two; where that
/// is open lies a crossroad, and each way through it is tried.
/// </summary>
static class Regions
{
    // ------------------------------------------------------------------ groups that touch at an edge

    /// <summary>Numbers the empty cells anew, group by group.</summary>
    public static void FillRegions(WordBoard board, HashSet<int> validIndexes)
    {
        // Old numbers and locks must go first: IsUnassignedRegion takes only cells whose region is
        // 0.
        for (int i = 0; i < board.wordTiles.Length; i++) (board.wordTiles[i].region, board.wordTiles[i].regionLocked) = (0, false);
        int number = 1;
        for (int i = 0; i < board.wordTiles.Length; i++)
            if (validIndexes.Contains(i) && IsUnassignedRegion(board, i)) FillRegion(board, i, number++);
    }

    static bool IsUnassignedRegion(WordBoard board, int i) => board.wordTiles[i] is { used: true, hasLetter: false, region: 0 };

    static void FillRegion(WordBoard board, int i, int number)
    {
        // Numbered before the spread, so that the neighbours don't come back to this cell and
        // recurse without end.
        board.wordTiles[i].region = number;
        foreach (int next in Beside(board.size, i)) if (IsUnassignedRegion(board, next)) FillRegion(board, next, number);
    }

    /// <summary>Above, below, left, right.</summary>
    static IEnumerable<int> Beside(int size, int i)
    {
        // The column checks keep a step from wrapping into the next row: with size 3, cell 5 gives
        // 2, 8 and 4, but not 6.
        if (i >= size) yield return i - size;
        if (i < size * (size - 1)) yield return i + size;
        if (i % size > 0) yield return i - 1;
        if (i % size < size - 1) yield return i + 1;
    }

    /// <summary>Each region with its cells, in the order of their first cell.</summary>
    public static List<(int Region, List<int> Cells)> GetRegionIndexes(WordBoard board) =>
        [.. Enumerable.Range(0, board.wordTiles.Length).Where(i => board.wordTiles[i].region != 0).GroupBy(i => board.wordTiles[i].region).Select(g => (g.Key, g.ToList()))];

    // ------------------------------------------------------------------ groups that touch at a corner

    /// <summary>Every way of joining the groups, one after the other: the first ones mostly do.</summary>
    public static IEnumerable<WordBoard> GetAllBoardRegionCombinations(WordBoard board)
    {
        // Changes the board it was given, so the caller passes a copy. The results come lazily: a
        // caller that stops early spares the remaining copies and joins.
        MergeRegions(board);
        int x = GetAnyCrossroad(board);
        if (x < 0) { yield return board; yield break; }
        var corners = GetCornerRegionIndexes(board, x);
        int Region(int cell) => board.wordTiles[cell].region;
        List<Action<WordBoard>> ways = [];
        if (corners.Count == 2)
        {
            // With size 3 and cells 0, 2, 4 and 7 empty, 4 is the crossroad and 7 its own region.
            // The three ways give 0, 2, 4 beside 7; then 0, 4, 7 beside 2; then 2, 4, 7 beside 0.
            int first = Region(corners[0]), second = Region(corners[1]), own = Region(x);
            ways.Add(b => Join(b, x, first, second));
            ways.Add(b => { ConvertRegionForCrossroad(b, own, own); ConvertRegionForCrossroad(b, first, own); });
            ways.Add(b => { ConvertRegionForCrossroad(b, own, own); ConvertRegionForCrossroad(b, second, own); });
        }
        else
            for (int i = 0; i < corners.Count; i++)
                for (int j = i + 1; j < corners.Count; j++)
                {
                    // With three or more corners each pair is one way: three corners give 3, four
                    // give 6.
                    int first = Region(corners[i]), second = Region(corners[j]);
                    ways.Add(b => Join(b, x, first, second));
                }
        foreach (var way in ways)
        {
            // Each way gets its own copy, so the next one starts from the undecided board. The
            // recursion then settles the crossroads still left.
            var copy = board.Copy();
            way(copy);
            foreach (var combination in GetAllBoardRegionCombinations(copy)) yield return combination;
        }
    }

    /// <summary>The crossroad leaves its own region and joins two others.</summary>
    static void Join(WordBoard board, int crossroad, int first, int second)
    {
        (board.wordTiles[crossroad].region, board.wordTiles[crossroad].regionLocked) = (first, true);
        // From a region to itself changes no number and only locks its cells.
        ConvertRegionForCrossroad(board, first, first);
        ConvertRegionForCrossroad(board, second, first);
    }

    /// <summary>
    /// Unlike ConvertRegion it locks what it converts and starts no further merging.
    /// </summary>
    static void ConvertRegionForCrossroad(WordBoard board, int fromRegion, int toRegion)
    {
        for (int i = 0; i < board.wordTiles.Length; i++)
            if (board.wordTiles[i].region == fromRegion) (board.wordTiles[i].region, board.wordTiles[i].regionLocked) = (toRegion, true);
    }

    static void MergeRegions(WordBoard board)
    {
        for (int row = 1; row < board.size - 1; row++) for (int column = 1; column < board.size - 1; column++) MergeRegion(board, row * board.size + column);
    }

    static void MergeRegion(WordBoard board, int i)
    {
        if (board.wordTiles[i] is { region: 0 } or { regionLocked: true }) return;
        var corners = GetCornerRegionIndexes(board, i);
        // Such a cell is a crossroad and stays as it is, for the branching to decide. Two corners
        // without an own neighbour are no choice: with size 3 and only 0, 4 and 8 empty, cell 4
        // draws both into its region.
        if (corners.Count > 2 || corners.Count == 2 && TouchesOwnRegion(board, i)) return;
        foreach (int corner in corners)
            if (!IsCrossroad(board, corner) && !board.wordTiles[corner].regionLocked) ConvertRegion(board, board.wordTiles[corner].region, board.wordTiles[i].region);
    }

    static void ConvertRegion(WordBoard board, int fromRegion, int toRegion)
    {
        // Gathered while converting and looked at again afterwards: once two regions share a
        // number, a former crossroad may have fewer corners to choose from and can be merged after
        // all.
        List<int> crossroads = [];
        for (int i = 0; i < board.wordTiles.Length; i++)
        {
            if (board.wordTiles[i].region != fromRegion) continue;
            if (IsCrossroad(board, i)) crossroads.Add(i);
            board.wordTiles[i].region = toRegion;
        }
        foreach (int i in crossroads) MergeRegion(board, i);
    }

    static bool TouchesOwnRegion(WordBoard board, int i) => Beside(board.size, i).Any(next => board.wordTiles[next].region == board.wordTiles[i].region);

    /// <summary>One corner neighbour of an inner cell for each other region that may still be joined.</summary>
    static List<int> GetCornerRegionIndexes(WordBoard board, int i)
    {
        // Only for inner cells, as all four corners are read without a bounds check. Two corners
        // of the same region count once.
        List<int> corners = [];
        var tiles = board.wordTiles;
        foreach (int corner in (ReadOnlySpan<int>)[i - board.size - 1, i - board.size + 1, i + board.size - 1, i + board.size + 1])
            if (tiles[corner].region != 0 && tiles[corner].region != tiles[i].region && !tiles[corner].regionLocked && !corners.Exists(c => tiles[c].region == tiles[corner].region))
                corners.Add(corner);
        return corners;
    }

    static bool IsCrossroad(WordBoard board, int i)
    {
        int row = i / board.size, column = i % board.size;
        // The edge is ruled out before the corners are read, since there they would lie outside
        // the board or in a wrong row.
        if (row == 0 || column == 0 || row == board.size - 1 || column == board.size - 1 || board.wordTiles[i].region == 0) return false;
        int corners = GetCornerRegionIndexes(board, i).Count;
        return corners > 2 || corners == 2 && TouchesOwnRegion(board, i);
    }

    static int GetAnyCrossroad(WordBoard board)
    {
        for (int i = 0; i < board.wordTiles.Length; i++) if (IsCrossroad(board, i)) return i;
        return -1;
    }
}
