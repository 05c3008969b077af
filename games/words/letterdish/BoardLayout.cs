namespace Tessarine.Games.Words.LetterDish;

/// <summary>Where the answers stand: one to three columns, as large as the board allows. Places are the lines' left lower corners, y down.</summary>
public sealed record BoardLayout(int numCol, int numRow, float cellSize, float startFirstColX, bool hasLongLine, Vector2[] Places)
{
    /// <summary>Room between two letters, and between two columns, in cells.</summary>
    public const float CELL_GAP_COEF = .08f, COL_GAP_COEF = .4f;

    public static float LineWidth(int letters, float cell) => cell * letters + cell * (letters - 1) * CELL_GAP_COEF;

    /// <param name="lengths">Of the answers, ascending within each column: its last one is its longest.</param>
    public static BoardLayout Of(int[] lengths, float w, float h)
    {
        int n = lengths.Length, cols = n < 5 ? 1 : n >= 11 ? 3 : 2, rows = (n + cols - 1) / cols;
        int letters = Enumerable.Range(1, n / rows).Sum(c => lengths[c * rows - 1]) + (n % rows != 0 ? lengths[^1] : 0);
        float cell, first = 0;
        bool wide = false;
        if (cols == 1)
        {
            int longest = lengths.Max();
            float across = w / (longest + (longest - 1) * CELL_GAP_COEF);
            cell = h / (rows + (rows - 1) * CELL_GAP_COEF + 2 * COL_GAP_COEF);
            if (across < cell) (cell, wide) = (across, true);
        }
        else
        {
            float units = letters + (letters - cols) * CELL_GAP_COEF + (cols - 1) * COL_GAP_COEF, down = h / (rows + (rows + 1) * CELL_GAP_COEF);
            cell = w / units;
            if (down < cell) (cell, first) = (down, (w - units * down) / 2);
        }
        float gap = cols > 1 || wide ? (h - rows * cell) / (rows + 1) : COL_GAP_COEF * cell, step = cols > 1 || wide ? cell + gap : cell * (1 + CELL_GAP_COEF);
        var places = new Vector2[n];
        float x = first;
        for (int i = 0; i < n; i++)
        {
            if (i > 0 && i % rows == 0) x += LineWidth(lengths[i - 1], cell) + COL_GAP_COEF * cell;
            places[i] = new(cols == 1 ? (w - LineWidth(lengths[i], cell)) / 2 : x, h - gap - step * (rows - 1 - i % rows));
        }
        return new(cols, rows, cell, first, wide, places);
    }
}
