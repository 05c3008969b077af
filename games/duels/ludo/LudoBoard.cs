namespace Tessarine.Games.Duels.Ludo;

/// <summary>
/// A tall cross, 11 by 19 cells. The ring has 52 of them, clockwise from red's start; blue starts half-way round. A side
/// walks 51 of them, then its own five home cells and into the goal.
/// </summary>
public static class LudoBoard
{
    public const int RingLength = 52, Shared = 51, Home = 5, Goal = Shared + Home, PathLength = Goal + 1;
    public const float CellSize = 86, Left = 540 - 5 * CellSize, Top = 254;

    public static readonly (int X, int Y)[] Ring =
    [
        .. Run(4, 17, 0, -1, 7), .. Run(3, 10, -1, 0, 4), (0, 9), .. Run(0, 8, 1, 0, 4), .. Run(4, 7, 0, -1, 8), (5, 0), .. Run(6, 0, 0, 1, 8),
        .. Run(7, 8, 1, 0, 4), (10, 9), .. Run(10, 10, -1, 0, 4), .. Run(6, 11, 0, 1, 8), (5, 18), (4, 18),
    ];
    /// <summary>Nobody is captured here; the two starts are among them.</summary>
    public static readonly int[] Safe = [0, 8, 13, 21, 26, 34, 39, 47];

    static IEnumerable<(int, int)> Run(int x, int y, int dx, int dy, int n) => Enumerable.Range(0, n).Select(i => (x + dx * i, y + dy * i));

    /// <summary>The cell of the ring on which a side stands after so many steps; nothing at home and in the yard.</summary>
    public static int? RingCell(bool red, int step) => step is < 0 or >= Shared ? null : (step + (red ? 0 : RingLength / 2)) % RingLength;
    public static bool IsSafe(bool red, int step) => RingCell(red, step) is not { } cell || Safe.Contains(cell);

    public static (int X, int Y) Cell(bool red, int step) => RingCell(red, step) is { } ring ? Ring[ring]
        : step >= Goal ? (5, 9) : (5, red ? 17 - (step - Shared) : 1 + (step - Shared));

    public static Vector2 At((int X, int Y) cell) => new(Left + cell.X * CellSize, Top + cell.Y * CellSize);
    public static Vector2 Place(bool red, int step) => At(Cell(red, step));

    /// <summary>The four quarters beside the cross, by their upper left cell.</summary>
    public static SKRect Corner(int x, int y)
    {
        var a = At((x, y));
        return new(a.X - CellSize / 2 + 4, a.Y - CellSize / 2 + 4, a.X + CellSize * 3.5f - 4, a.Y + CellSize * 7.5f - 16);
    }
    public static SKRect Side(bool red) => red ? Corner(0, 11) : Corner(7, 0);
    public static SKRect Tray(bool red) => red ? Corner(7, 11) : Corner(0, 0);

    public static Vector2 YardMiddle(bool red) => new(Side(red).MidX, red ? Side(red).Bottom - 172 : Side(red).Top + 172);
    public static Vector2 Yard(bool red, int token) => YardMiddle(red) + new Vector2((token % 2 * 2 - 1) * 68, (token / 2 * 2 - 1) * 66 + 32);
    public static Vector2 Head(bool red) => new(Side(red).MidX, red ? Side(red).Top + 166 : Side(red).Bottom - 152);
}
