namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>How a block comes to its place after a chain has collapsed.</summary>
/// <param name="From">The row above its column from which it falls; rows from the bottom.</param>
public readonly record struct Fall(int Slot, int Number, int From, int OldSlot);

/// <summary>
/// The plain rules: five columns of seven numbers, chains through all eight neighbours, and what a chain becomes.
/// A slot is column × 7 + row, rows from the bottom.
/// </summary>
public sealed class ChainBoard(Random random)
{
    public const int Columns = 5, Rows = 7, Count = Columns * Rows;

    public int[] Numbers { get; } = new int[Count];
    public List<int> Chain { get; } = [];
    /// <summary>New numbers are 16 to 1024 instead of 2 to 16.</summary>
    public bool Big { get; set; }
    public int Sum => Chain.Sum(i => Numbers[i]);

    public int Rand() => 1 << (Big ? random.Next(4, 11) : random.Next(1, 5));
    public void Fill() { for (int i = 0; i < Count; i++) Numbers[i] = Rand(); }

    public static bool CheckAdject(int a, int b) => a != b && Math.Abs(a / Rows - b / Rows) <= 1 && Math.Abs(a % Rows - b % Rows) <= 1;

    /// <summary>The largest power of two not above a sum.</summary>
    public static int Merged(int sum) => sum < 2 ? 1 : 1 << (31 - int.LeadingZeroCount(sum));

    public enum Step { None, Joined, Back }

    /// <summary>A block under the finger joins the chain, takes the last one back, or changes nothing.</summary>
    public Step Touch(int slot)
    {
        if (Chain.Count >= 2 && Chain[^2] == slot) { Chain.RemoveAt(Chain.Count - 1); return Step.Back; }
        if (!Joins(slot)) return Step.None;
        Chain.Add(slot);
        return Step.Joined;
    }

    /// <summary>The second must be equal to the first, each further one equal to the last or twice it.</summary>
    public bool Joins(int slot) => !Chain.Contains(slot) && (Chain.Count == 0
        || CheckAdject(Chain[^1], slot) && (Numbers[slot] == Numbers[Chain[^1]] || Chain.Count > 1 && Numbers[slot] == 2 * Numbers[Chain[^1]]));

    /// <summary>The chain becomes one number in its last block; the columns fall. Gives every block's way and the new number's slot.</summary>
    public (int Sum, int Slot, IReadOnlyList<Fall> Falls) Collapse()
    {
        int sum = Sum, last = Chain[^1], slot = last;
        Numbers[last] = Merged(sum);
        HashSet<int> gone = [.. Chain.SkipLast(1)];
        List<Fall> falls = [];
        for (int c = 0; c < Columns; c++)
        {
            int free = 0;
            for (int r = 0; r < Rows; r++)
            {
                int old = c * Rows + r;
                if (gone.Contains(old)) continue;
                int now = c * Rows + free++;
                Numbers[now] = Numbers[old];
                if (old == last) slot = now;
                if (old != now) falls.Add(new(now, Numbers[now], r, old));
            }
            for (int k = 0, kept = free, removed = Rows - free; free < Rows; free++, k++)
            {
                int now = c * Rows + free;
                Numbers[now] = Rand();
                falls.Add(new(now, Numbers[now], kept + removed + k, -1));
            }
        }
        Chain.Clear();
        return (sum, slot, falls);
    }

    /// <summary>No two blocks side by side or above one another are equal.</summary>
    public bool CheckEndgame() => !Enumerable.Range(0, Count).Any(i =>
        i % Rows + 1 < Rows && Numbers[i] == Numbers[i + 1] || i + Rows < Count && Numbers[i] == Numbers[i + Rows]);

    /// <summary>A chain that shows the rules: two equal ones, then each twice the last. The longest up to <paramref name="most"/>; a slanting pair at least, or nothing.</summary>
    public int[] Example(int most = 4)
    {
        int[] best = [];
        void Grow(int[] way)
        {
            if (way.Length > Math.Max(1, best.Length)) best = way;
            if (way.Length == most) return;
            for (int i = 0; i < Count; i++)
                if (!way.Contains(i) && CheckAdject(way[^1], i) && Numbers[i] == (way.Length == 1 ? 1 : 2) * Numbers[way[^1]]) Grow([.. way, i]);
        }
        for (int i = 0; i < Count; i++) Grow([i]);
        return best;
    }

    public string Write() => string.Join(' ', Numbers);

    /// <summary>False, and nothing changed, when the text is no board.</summary>
    public bool Read(string text)
    {
        var parts = text.Split(' ');
        if (parts.Length != Count) return false;
        int[] read = new int[Count];
        for (int i = 0; i < Count; i++) if (!int.TryParse(parts[i], out read[i]) || read[i] < 2 || (read[i] & (read[i] - 1)) != 0) return false;
        read.CopyTo(Numbers, 0);
        return true;
    }
}
