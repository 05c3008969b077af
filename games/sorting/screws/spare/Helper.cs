namespace Tessarine.Games.Sorting.Screws;

/// <summary>Timed actions, choices without repetition, and layouts.</summary>
public static partial class Helper
{
    /// <summary>Negative when the first one comes first.</summary>
    public delegate int Compare(object a, object b);

    static Random Random => Session.Current.Random;

    // ------------------------------------------------------------------ timed actions; start them on a component

    public static IEnumerator<Wait> StartAction(Action action, float time)
    {
        yield return Wait.Seconds(time);
        action();
    }

    public static IEnumerator<Wait> StartActionRealTime(Action action, float time)
    {
        yield return Wait.Unscaled(time);
        action();
    }

    public static IEnumerator<Wait> StartAction(Action action, Func<bool> condition)
    {
        yield return Wait.Until(condition);
        action();
    }

    /// <summary>Again and again until the condition holds; it is asked after each wait.</summary>
    public static IEnumerator<Wait> StartThread(Action action, Func<bool> conditionStop, Action? actionStop, float time)
    {
        while (true)
        {
            yield return Wait.Unscaled(time);
            if (conditionStop()) break;
            action();
        }
        actionStop?.Invoke();
    }

    /// <summary>Again and again after a short wait. By its own count of these waits it ends one second early.</summary>
    public static IEnumerator<Wait> StartThread(Action action, float timeToStop, Action? actionStop)
    {
        const float pace = .02f;
        for (float total = pace; ; total += pace)
        {
            yield return Wait.Seconds(pace);
            if (total >= timeToStop - 1) break;
            action();
        }
        actionStop?.Invoke();
    }

    // ------------------------------------------------------------------ choices

    /// <summary>A whole number from first up to but not including last that isn't in the list.</summary>
    public static int RandomCustom(int first, int last, IReadOnlyCollection<int> diff)
    {
        var free = Enumerable.Range(first, Math.Max(0, last - first)).Where(n => n >= 0 && !diff.Contains(n)).ToArray();
        return free.Length > 0 ? free[Random.Next(free.Length)] : throw new ArgumentException($"No number is left from {first} to {last}.");
    }

    public static int RandomUnduplicated(int oldValue, IReadOnlyList<int> diff)
    {
        foreach (int n in DisruptiveList([.. diff])) if (n != oldValue) return n;
        return oldValue;
    }

    public static int RandomUnduplicated(IReadOnlyList<int> diff, int[] oldValues)
    {
        foreach (int n in DisruptiveList([.. diff])) if (!oldValues.Contains(n)) return n;
        return 0;
    }

    /// <summary>Mixes in place.</summary>
    public static List<T> DisruptiveList<T>(List<T> list)
    {
        for (int i = 0; i < list.Count; i++)
        {
            int a = Random.Next(list.Count), b = Random.Next(list.Count);
            (list[a], list[b]) = (list[b], list[a]);
        }
        return list;
    }
    public static List<T> DisruptiveListSelf<T>(this List<T> list) => DisruptiveList(list);
    public static List<T> DisruptiveListObject<T>(List<T> list) => DisruptiveList(list);
    public static T[] DisruptiveArrayObject<T>(T[] array)
    {
        DisruptiveList([.. array]).CopyTo(array);
        return array;
    }

    public static List<T> SelectionSortList<T>(List<T> list, Compare compare) where T : notnull
    {
        for (int i = 0; i < list.Count - 1; i++)
        {
            int least = i;
            for (int j = i + 1; j < list.Count; j++) if (compare(list[j], list[least]) < 0) least = j;
            (list[i], list[least]) = (list[least], list[i]);
        }
        return list;
    }

    // ------------------------------------------------------------------ rows

    static readonly int[][] SmallLayouts = [[], [1], [2], [1, 2], [2, 2], [1, 2, 2], [1, 2, 2, 1], [1, 2, 2, 2], [1, 2, 3, 2], [1, 2, 3, 3], [2, 3, 3, 2]];
    const int FirstRow = 5, LeastFirstRow = 6;

    /// <summary>How many stand in each row; large numbers bulge in the middle.</summary>
    public static List<int> SetPos(int numCount, int MaxERow)
    {
        if (numCount is > 0 and <= 10) return [.. SmallLayouts[numCount]];
        return [.. PosHandle(numCount / 2, MaxERow), .. Enumerable.Reverse(PosHandle(numCount - numCount / 2, MaxERow))];
    }

    /// <summary>Rows that grow by one each, from five up to the longest; what is left over finds a row or is spread.</summary>
    public static List<int> PosHandle(int numCount, int MaxERow)
    {
        List<int> rows = [];
        int row = FirstRow, left = numCount;
        while (left >= row)
        {
            rows.Add(row);
            left -= row;
            row = Math.Min(row + 1, Math.Max(FirstRow, MaxERow));
        }
        if (left <= 0) return rows;
        if (rows.Count > 0 && left >= rows[^1]) rows.Add(left);
        else if (left < LeastFirstRow) rows.Insert(0, left);
        else
        {
            rows.Insert(0, FirstRow);
            left -= FirstRow;
            for (int i = 1; left > 0; i = i % (rows.Count - 1) + 1)
            {
                // when every row is as long as it may be, the last one takes the rest
                if (rows.Skip(1).All(r => r >= MaxERow)) { rows[^1] += left; break; }
                if (rows[i] >= MaxERow) continue;
                rows[i]++;
                left--;
            }
        }
        return rows;
    }

    // ------------------------------------------------------------------ numbers and screens

    public static float DecimalRounding(float Num, int Round)
    {
        double by = Math.Pow(10, Round);
        return (float)((int)(Num * by) / by);
    }

    public static int gcd(int a, int b) => b == 0 ? a : gcd(b, a % b);
    public static bool IsFourThreeAspect => IsAspect(3, 4);
    public static bool IsSixteenNineAspect => IsAspect(9, 16);

    static bool IsAspect(int width, int height)
    {
        var s = Session.Current;
        int w = (int)s.WindowWidth, h = (int)s.WindowHeight, d = gcd(w, h);
        return (w / d, h / d) == (width, height);
    }
}
