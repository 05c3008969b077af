namespace Tessarine.Games.Blocks.LineFill;

/// <summary>What came of a touch or of a hint.</summary>
public enum Laid { Begun, On, Back }

/// <summary>The rules: one line from the start, cell by cell, through every cell of the board.</summary>
public sealed class BoardFill
{
    /// <summary>So many cells a hint lays.</summary>
    public const int HintCells = 4;

    int hintLeft;
    /// <summary>So many first cells were laid by hints: nobody can take them up or back.</summary>
    int settled;
    /// <summary>The line as the stroke found it, and how much of it a hint still hopes to keep.</summary>
    Cell[] before = [];
    int kept;
    bool otherwise;

    /// <summary>All cells, the start first, the others by rows: their order gives nothing away.</summary>
    public IReadOnlyList<Cell> boardBlocks { get; }
    /// <summary>The solution: the level's own, until a hint has found one that keeps more of the line.</summary>
    public IReadOnlyList<Cell> boardForHint { get; private set; }
    public List<Cell> lineBlocks { get; }
    public Cell startBlock => boardForHint[0];
    public bool isUpdating { get; private set; }
    /// <summary>A hint is laying cells, and drawing rests.</summary>
    public bool IsHinting { get; private set; }
    public bool IsFull => lineBlocks.Count == boardBlocks.Count;
    public bool IsStuck => !IsFull && !boardBlocks.Any(c => CellGrid.AreNeighbours(c, lineBlocks[^1]) && !lineBlocks.Contains(c));

    /// <summary>Hears what has happened at which cell.</summary>
    public Action<Laid, Cell> Told { get; set; } = (_, _) => { };

    public BoardFill(LineLevel level)
    {
        boardForHint = level.Ways[0];
        boardBlocks = [startBlock, .. boardForHint.Skip(1).OrderBy(c => c.Row).ThenBy(c => c.Column)];
        lineBlocks = [startBlock];
    }

    // ------------------------------------------------------------------ the finger

    /// <summary>Takes the line up where it is pressed; on the start it begins anew.</summary>
    public void OnDown(Cell cell)
    {
        int at = lineBlocks.IndexOf(cell);
        if (IsHinting || at < settled) return;
        isUpdating = true;
        before = [.. lineBlocks];
        TakeBack(at);
        Told(Laid.Begun, cell);
    }

    /// <summary>The finger is over this cell.</summary>
    public void Draw(Cell cell)
    {
        if (!isUpdating) return;
        int at = lineBlocks.IndexOf(cell);
        // the start can be reached from anywhere, all else only from the cell beside it
        if (at != 0 && !CellGrid.AreNeighbours(lineBlocks[^1], cell)) return;
        if (at < 0 && boardBlocks.Contains(cell))
        {
            lineBlocks.Add(cell);
            Told(Laid.On, cell);
        }
        else if (at >= settled && at < lineBlocks.Count - 1)
        {
            TakeBack(at);
            Told(Laid.Back, cell);
        }
    }

    public void OnUp() => isUpdating = false;

    /// <summary>A panel has taken the stroke out of the hand: the longer line stays, as it was before or as it is now.</summary>
    public void Drop()
    {
        if (!isUpdating) return;
        OnUp();
        if (lineBlocks.Count >= before.Length) return;
        lineBlocks.Clear();
        lineBlocks.AddRange(before);
    }

    void TakeBack(int to) => lineBlocks.RemoveRange(to + 1, lineBlocks.Count - to - 1);

    /// <summary>Going there takes some of the line back.</summary>
    public bool Cuts(Cell cell) => lineBlocks.IndexOf(cell) is >= 0 and var at && at < lineBlocks.Count - 1;

    /// <summary>The free cell by which the line gets round a corner to this one.</summary>
    public Cell? Corner(Cell cell) => IsFree(cell) ? LineTouch.Corner(lineBlocks[^1], cell, IsFree) : null;
    bool IsFree(Cell cell) => boardBlocks.Contains(cell) && !lineBlocks.Contains(cell);

    // ------------------------------------------------------------------ hints

    /// <summary>Cells at the line's end that leave the solution.</summary>
    public int Astray => lineBlocks.Count - lineBlocks.Zip(boardForHint).TakeWhile(p => p.First == p.Second).Count();

    public void GetHint() => (IsHinting, isUpdating, hintLeft, kept, otherwise) = (true, false, HintCells, lineBlocks.Count, false);

    /// <summary>Looks whether so much of the line can still be finished, and one cell less with every second call. False when the solution keeps all that it can.</summary>
    public bool Think()
    {
        if (kept <= lineBlocks.Count - Astray) return false;
        if (FillSearch.Finish(boardBlocks, lineBlocks.Take(kept), otherwise) is { } way)
        {
            boardForHint = way;
            return false;
        }
        if (otherwise) kept--;
        otherwise = !otherwise;
        return true;
    }

    /// <summary>One cell of the hint: first what leaves the solution is taken back, then the next cells are laid. False when it has ended.</summary>
    public bool HintStep()
    {
        if (Astray > 0)
        {
            lineBlocks.RemoveAt(lineBlocks.Count - 1);
            Told(Laid.Back, lineBlocks[^1]);
            return true;
        }
        if (hintLeft-- > 0 && !IsFull)
        {
            lineBlocks.Add(boardForHint[lineBlocks.Count]);
            Told(Laid.On, lineBlocks[^1]);
            return true;
        }
        settled = lineBlocks.Count - 1;
        return IsHinting = false;
    }
}
