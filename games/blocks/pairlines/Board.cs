namespace Tessarine.Games.Blocks.PairLines;

/// <summary>A cell: end of a pair, part of a line, or free.</summary>
public sealed class BoardBlock
{
    /// <summary>The pair whose line holds it; -1 when free.</summary>
    public int pairIndex = -1;
    /// <summary>The pair that it is an end of; -1 for most.</summary>
    public int EndOf = -1;

    public bool isFill => EndOf >= 0;
    public bool isTaken => pairIndex >= 0;
}

/// <summary>Two ends of a colour and the line drawn so far, from the end at which it was begun.</summary>
public sealed class BlockPair(Cell first, Cell second)
{
    public IReadOnlyList<Cell> blocks { get; } = [first, second];
    public List<Cell> pathBlocks { get; } = [];
    public bool isCompleted { get; internal set; }
    /// <summary>The hand has been understood.</summary>
    public bool isTutorialDone { get; internal set; }

    public Cell Other(Cell end) => end == blocks[0] ? blocks[1] : blocks[0];
}

/// <summary>What came of a touch.</summary>
public enum Drawn { Begun, Grown, Shortened, Joined, Cut }

/// <summary>The rules: lines between the two ends of each colour, drawn cell by cell, cutting whatever they cross.</summary>
public sealed class Board
{
    readonly Dictionary<Cell, BoardBlock> boardBlocks;
    /// <summary>The lines as the stroke found them.</summary>
    (Cell[] Line, bool Joined)[] before = [];

    public IReadOnlyList<BlockPair> filledPairs { get; }
    public int activePairIndex { get; private set; } = -1;
    /// <summary>A line is being drawn.</summary>
    public bool isUpdating { get; private set; }
    /// <summary>A friend who has a line was pressed: it stays until the finger leaves him.</summary>
    public Cell? Pressed { get; private set; }
    /// <summary>The pair that the hand shows; those behind it sleep until it is joined. -1 when all are awake.</summary>
    public int index { get; private set; } = -1;
    public bool IsDone => filledPairs.All(p => p.isCompleted);

    /// <summary>Hears what has happened to which pair.</summary>
    public Action<Drawn, int> Told { get; set; } = (_, _) => { };

    public Board(LineLevel level, bool isTutorialOn = false)
    {
        boardBlocks = level.Cells.ToDictionary(c => c, _ => new BoardBlock());
        filledPairs = [.. level.Ways.Select(w => new BlockPair(w[0], w[^1]))];
        for (int k = 0; k < filledPairs.Count; k++) foreach (var end in filledPairs[k].blocks) this[end].EndOf = k;
        if (isTutorialOn) index = 0;
    }

    public BoardBlock this[Cell c] => boardBlocks[c];

    /// <summary>Its turn comes when the pair that the hand shows has met.</summary>
    public bool Sleeps(Cell cell) => index >= 0 && boardBlocks.TryGetValue(cell, out var block) && block.EndOf > index;

    // ------------------------------------------------------------------ the finger

    /// <summary>A stroke from an end begins its line anew, one from a line takes it up there.</summary>
    public void OnDown(Cell cell)
    {
        if (!boardBlocks.TryGetValue(cell, out var block)) return;
        int k = block.isFill ? block.EndOf : block.pairIndex;
        if (k < 0 || index >= 0 && k > index) return;
        var pair = filledPairs[k];
        if (k == index) pair.isTutorialDone = true;
        before = [.. filledPairs.Select(p => (p.pathBlocks.ToArray(), p.isCompleted))];
        if (block.isFill && pair.pathBlocks.Count > 1) Pressed = cell;
        else if (block.isFill) Begin(k, cell);
        else Release(pair, pair.pathBlocks.IndexOf(cell) + 1);
        (activePairIndex, isUpdating) = (k, true);
        Told(Drawn.Begun, k);
    }

    /// <summary>The finger is over this cell.</summary>
    public void Draw(Cell cell)
    {
        if (!isUpdating || !boardBlocks.TryGetValue(cell, out var block)) return;
        int k = activePairIndex;
        var pair = filledPairs[k];
        if (Pressed is { } friend)
        {
            if (!CellGrid.AreNeighbours(friend, cell) || block.isFill) return;
            Begin(k, friend);
        }
        var line = pair.pathBlocks;
        int at = line.IndexOf(cell);
        // its first end can be reached from anywhere, all else only from the cell beside it
        if (at != 0 && !CellGrid.AreNeighbours(line[^1], cell)) return;
        if (at >= 0)
        {
            if (at == line.Count - 1) return;
            Release(pair, at + 1);
            Told(Drawn.Shortened, k);
        }
        else if (cell == pair.Other(line[0]))
        {
            Append(k, cell);
            Join(k);
        }
        else if (!block.isFill)
        {
            if (block.isTaken) DestroyLine(block.pairIndex, cell);
            Append(k, cell);
            Told(Drawn.Grown, k);
        }
    }

    public void OnUp() => (isUpdating, Pressed) = (false, null);

    /// <summary>A panel has taken the stroke out of the hand: what it has cost comes back. What it drew stays if it has cost nothing.</summary>
    public void Drop()
    {
        if (!isUpdating) return;
        OnUp();
        if (!filledPairs.Where((p, k) => p.pathBlocks.Count < before[k].Line.Length || before[k].Joined && !p.isCompleted).Any()) return;
        foreach (var pair in filledPairs) Release(pair, 0);
        for (int k = 0; k < before.Length; k++)
        {
            foreach (var cell in before[k].Line) Append(k, cell);
            filledPairs[k].isCompleted = before[k].Joined;
        }
    }

    /// <summary>Going there costs a line some of its cells; one step back is only a step.</summary>
    public bool Cuts(Cell cell) =>
        Pressed != null || boardBlocks.TryGetValue(cell, out var block) && block.isTaken
        && !(block.pairIndex == activePairIndex && filledPairs[activePairIndex].pathBlocks is var line && line.IndexOf(cell) >= line.Count - 2);

    /// <summary>An end of another colour, right before the line that is being drawn: no way leads through it.</summary>
    public bool Blocks(Cell cell) =>
        isUpdating && boardBlocks.TryGetValue(cell, out var block) && block.isFill && block.EndOf != activePairIndex
        && CellGrid.AreNeighbours(Pressed ?? filledPairs[activePairIndex].pathBlocks[^1], cell);

    /// <summary>The free cell by which the line gets round a corner to this one.</summary>
    public Cell? Corner(Cell cell) =>
        isUpdating && Pressed == null && boardBlocks.TryGetValue(cell, out var block) && block.pairIndex != activePairIndex && (!block.isFill || block.EndOf == activePairIndex)
            ? LineTouch.Corner(filledPairs[activePairIndex].pathBlocks[^1], cell, c => boardBlocks.TryGetValue(c, out var b) && b is { isFill: false, isTaken: false }) : null;

    // ------------------------------------------------------------------ lines

    void Begin(int k, Cell end)
    {
        Pressed = null;
        Release(filledPairs[k], 0);
        Append(k, end);
    }

    void Append(int k, Cell cell)
    {
        filledPairs[k].pathBlocks.Add(cell);
        this[cell].pairIndex = k;
    }

    void Join(int k)
    {
        // the rest of this touch draws nothing
        isUpdating = false;
        filledPairs[k].isCompleted = true;
        if (k == index) index = k + 1 < filledPairs.Count ? k + 1 : -1;
        Told(Drawn.Joined, k);
    }

    /// <summary>Another colour crosses it: this cell goes, and all that was drawn after it.</summary>
    void DestroyLine(int k, Cell cell)
    {
        Release(filledPairs[k], filledPairs[k].pathBlocks.IndexOf(cell));
        Told(Drawn.Cut, k);
    }

    /// <summary>Takes the whole line of a pair away.</summary>
    public void DestroyCompletedLine(int k)
    {
        Release(filledPairs[k], 0);
        Told(Drawn.Cut, k);
    }

    /// <summary>A line that loses anything joins nobody.</summary>
    void Release(BlockPair pair, int from)
    {
        foreach (var cell in pair.pathBlocks.Skip(from)) this[cell].pairIndex = -1;
        pair.pathBlocks.RemoveRange(from, pair.pathBlocks.Count - from);
        pair.isCompleted = false;
    }
}
