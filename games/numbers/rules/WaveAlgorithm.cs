namespace Tessarine.Games.Numbers;

/// <summary>The two searches of the boards. Among equal ways the one found first, by the neighbours' order, wins.</summary>
public static class WaveAlgorithm
{
    /// <summary>The start, which is not tested, and all that can be reached from it through cells that pass.</summary>
    public static List<Spot> GetArea(Spot start, Func<Spot, IEnumerable<Spot>> neighbours, Func<Spot, bool> test)
    {
        List<Spot> found = [start];
        for (int i = 0; i < found.Count; i++)
            foreach (var n in neighbours(found[i])) if (!found.Contains(n) && test(n)) found.Add(n);
        return found;
    }

    /// <summary>The shortest way with both its ends; nothing when there is none.</summary>
    public static List<Spot> GetPath(Spot start, Spot end, Func<Spot, IEnumerable<Spot>> neighbours, Func<Spot, bool> test)
    {
        Dictionary<Spot, Spot> before = new() { [start] = start };
        Queue<Spot> open = new([start]);
        while (open.TryDequeue(out var s))
        {
            if (s == end)
            {
                List<Spot> way = [end];
                while (way[^1] != start) way.Add(before[way[^1]]);
                way.Reverse();
                return way;
            }
            foreach (var n in neighbours(s)) if (!before.ContainsKey(n) && test(n)) { before[n] = s; open.Enqueue(n); }
        }
        return [];
    }
}
