/*
 * Keeps the 64 cells of the board and a bar of light for each row and column. Callers ask it which
 * cell lies where and which lines a held piece would fill, light such lines up and turn them back,
 * and at last complete them. The cells hold their own state and do the removing; the grid only
 * picks them, staggers the times and tells the Manager of each cleared line. Everything rests on
 * the flat array being ordered row by row from the bottom.
 */
namespace Tessarine.Games.Blocks.Placing;

/// <summary>The board of eight by eight cells. Row 0 is the lowest, column 0 at the left.</summary>
public sealed class Grid : Component
{
    public const int Size = 8;
    /// <summary>
    /// Left and Bottom are the centre of cell (0, 0): 120 and 1282. Stage y grows downwards while
    /// rows count upwards, so Place(7, 7) is (960, 442).
    /// </summary>
    const float Step = JewelArt.BlocksStep, Left = 120, Bottom = 442 + 7 * Step, ClearApart = .05f, GreyApart = .05f;

    public required QuorbelManager Manager { get; set; }
    public GridBlock[] blocks { get; private set; } = [];
    RowEffect[] rowEffects = [], colEffects = [];

    public static Vector2 Place(int row, int column) => new(Left + column * Step, Bottom - row * Step);

    protected override void OnCreated()
    {
        rowEffects = [.. Enumerable.Range(0, Size).Select(r => Object.Add($"row {r}", 540, Place(r, 0).Y).Add<RowEffect>())];
        // A column's light is the same wide bar as a row's, turned upright; 862 is midway between
        // the lowest and highest cell centres, 1282 and 442.
        colEffects = [.. Enumerable.Range(0, Size).Select(c => Object.Add($"column {c}", Place(0, c).X, 862, o => o.Turn = 90).Add<RowEffect>())];
        // Rows must stay the outer loop: GetBlock and the line getters work out the index as row *
        // 8 + column, so row 2, column 3 is 19.
        blocks = [.. from r in Enumerable.Range(0, Size) from c in Enumerable.Range(0, Size)
            select Object.Add($"cell {r} {c}", Place(r, c).X, Place(r, c).Y).Add<GridBlock>(b => b.position = (r, c))];
    }

    /// <summary>
    /// Null outside the board, which lets callers ask for the neighbours of an edge cell or for a
    /// place beside the board.
    /// </summary>
    public GridBlock? GetBlock(int row, int column) => row is >= 0 and < Size && column is >= 0 and < Size ? blocks[row * Size + column] : null;

    /// <summary>The cell that holds a place of the stage.</summary>
    public GridBlock? At(Vector2 place) =>
        GetBlock((int)MathF.Floor((Bottom - place.Y) / Step + .5f), (int)MathF.Floor((place.X - Left) / Step + .5f));

    public IEnumerable<GridBlock> GetRowBlocks(int row) => blocks.Skip(row * Size).Take(Size);
    public IEnumerable<GridBlock> GetColumnBlocks(int column) => Enumerable.Range(0, Size).Select(r => blocks[r * Size + column]);
    public IReadOnlyList<GridBlock> GetAllBlocks() => blocks;

    public bool IsRowReady(int row) => GetRowBlocks(row).All(WillBeFull);
    public bool IsColumnReady(int column) => GetColumnBlocks(column).All(WillBeFull);
    /// <summary>Jewels that are on their way out make no line full.</summary>
    static bool WillBeFull(GridBlock b) => b.isFilled ? !b.IsClearing : b.isReadyToFill;
    /// <summary>
    /// Jewels on their way out still count here, as they stay filled until they have shrunk;
    /// IsRowReady leaves them out.
    /// </summary>
    public bool IsRowFilled(int row) => GetRowBlocks(row).All(b => b.isFilled);
    public bool IsColumnFilled(int column) => GetColumnBlocks(column).All(b => b.isFilled);

    // ------------------------------------------------------------------ while a piece is held

    public void SetBlocksNotReady() { foreach (var b in blocks) b.SetNotReady(); }

    public void SetRowReady(int row, int colour) => Highlight(GetRowBlocks(row), rowEffects[row], colour);
    public void SetColumnReady(int column, int colour) => Highlight(GetColumnBlocks(column), colEffects[column], colour);
    public void RevertRowColor(int row) => Revert(GetRowBlocks(row), rowEffects[row]);
    public void RevertColumnColor(int column) => Revert(GetColumnBlocks(column), colEffects[column]);

    static void Highlight(IEnumerable<GridBlock> line, RowEffect light, int colour)
    {
        // This changes colorIndex but not lastIndex, the colour that Revert draws again.
        foreach (var b in line) if (b.isFilled) b.SetColorIndex(colour, lit: true);
        // The colour is set apart from the switching on, because State does nothing when the bar
        // is already lit.
        light.ApplyColor(colour);
        light.State(true);
    }

    static void Revert(IEnumerable<GridBlock> line, RowEffect light)
    {
        light.State(false);
        // Jewels that are being cleared keep the colour of their line until they are gone.
        foreach (var b in line) if (b.isFilled && !b.IsClearing) b.RevertTolast();
    }

    // ------------------------------------------------------------------ clearing

    public void CompleteRow(int row) => Complete([.. GetRowBlocks(row)], rowEffects[row]);
    public void CompleteColumn(int column) => Complete([.. GetColumnBlocks(column)], colEffects[column]);

    /// <summary>Jewel by jewel, from the left or from the bottom.</summary>
    void Complete(GridBlock[] line, RowEffect light)
    {
        light.State(false);
        // The eighth jewel starts .35 seconds after the first. A cell where two full lines cross
        // is called twice and goes with the later call.
        for (int i = 0; i < line.Length; i++) line[i].CallDestroyBlock(ClearApart * i);
        // The Manager hears of it at once, not after the last jewel; the place is the fourth
        // cell's, just short of the middle.
        Manager.LineCleared(line[3].Object.Position);
    }

    /// <summary>Sparks along a line, for whoever wants to show it off.</summary>
    public void ParticleRow(int row) { foreach (var b in GetRowBlocks(row)) Object.Sparkle(b.Object.Position, 2); }
    public void ParticleColumn(int column) { foreach (var b in GetColumnBlocks(column)) Object.Sparkle(b.Object.Position, 2); }

    /// <summary>The board turns grey, jewel by jewel.</summary>
    public void OnFailed() => Run(Grey());

    IEnumerator<Wait> Grey()
    {
        foreach (var b in blocks)
        {
            // Empty cells are skipped without a wait, so the time depends on the jewels alone: 30
            // of them take 1.5 seconds.
            if (!b.isFilled) continue;
            b.TurnGray();
            yield return Wait.Seconds(GreyApart);
        }
    }

    /// <summary>Fills each row with up to three jewels, which pop in.</summary>
    public void StartBlocks()
    {
        Manager.PlayStartPop();
        for (int r = 0; r < Size; r++)
        {
            // From 0 to 3, so no row starts full. Each cell takes a jewel with a chance of one in
            // three, and a row may end with fewer than were drawn.
            int left = Random.Next(4);
            foreach (var b in GetRowBlocks(r))
            {
                if (left == 0) break;
                if (Random.Next(3) != 0) continue;
                // The colour comes first because ApplyShape draws it and keeps it as lastIndex;
                // PopImage comes last because ApplyShape sets the scale back to one.
                b.SetColorIndex(Random.Next(GridBlock.Hues.Length));
                b.SetReady();
                b.ApplyShape();
                b.PopImage();
                left--;
            }
        }
    }
}
