namespace Tessarine.Games.Numbers;

/// <summary>The numbers on a board; 0 is an empty cell. Columns come before rows in every order, stored ones too.</summary>
public sealed class Field(int columns, int rows, bool hexagonal = false)
{
    static readonly Spot[] sides = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)], corners = [new(-1, 1), new(1, 1), new(-1, -1), new(1, -1)];
    readonly int[] numbers = new int[columns * rows];

    public int Columns => columns;
    public int Rows => rows;
    /// <summary>Odd columns lie half a cell higher, and each cell has six neighbours.</summary>
    public bool Hexagonal => hexagonal;

    public int this[Spot s] { get => numbers[s.X * rows + s.Y]; set => numbers[s.X * rows + s.Y] = value; }

    public bool Has(Spot s) => s.X >= 0 && s.Y >= 0 && s.X < columns && s.Y < rows;
    public bool IsFree(Spot s) => Has(s) && this[s] == 0;
    public IEnumerable<Spot> All => from x in Enumerable.Range(0, columns) from y in Enumerable.Range(0, rows) select new Spot(x, y);
    public IEnumerable<Spot> Free => All.Where(s => this[s] == 0);
    public IEnumerable<Spot> Bricks => All.Where(s => this[s] != 0);
    public int Highest => numbers.Max();

    /// <summary>Up, down, left, right; then the two more that a cell between six others has.</summary>
    public IEnumerable<Spot> GetAdjacentCoords(Spot s)
    {
        foreach (var d in sides) if (Has(s + d)) yield return s + d;
        if (!hexagonal) yield break;
        int y = s.Y + (s.X % 2 == 0 ? -1 : 1);
        foreach (int x in new[] { s.X - 1, s.X + 1 }) if (Has(new(x, y))) yield return new(x, y);
    }

    /// <summary>All that an explosion reaches beside its middle.</summary>
    public IEnumerable<Spot> GetAdjacentAreaCoords(Spot s) => GetAdjacentCoords(s).Concat(corners.Select(d => s + d).Where(Has)).Distinct();

    /// <summary>The cell and all that hang together with it and bear its number.</summary>
    public List<Spot> Group(Spot s) => WaveAlgorithm.GetArea(s, GetAdjacentCoords, n => this[n] == this[s]);

    public int[] ToArray() => [.. numbers];
    /// <summary>The stored numbers must fit: whoever reads a document asks before.</summary>
    public void Set(IReadOnlyList<int> all) { for (int i = 0; i < numbers.Length; i++) numbers[i] = all[i]; }
    public void Clear() => Array.Clear(numbers);
}
