namespace Tessarine.Games.Numbers;

/// <param name="Least">So many equal bricks merge.</param>
/// <param name="Next">The new number, from the old one and the size of the group.</param>
public sealed record MergeRule(int Least, Func<int, int, int> Next);

/// <summary>Equal bricks that touch become one: the same in four of the games.</summary>
public static class Chain
{
    /// <summary>
    /// Tests these cells and merges each group that is large enough, into the tested cell. All groups run together before any
    /// is raised, so that no new number joins in the same pass. Nothing when no group was found.
    /// </summary>
    public static Step.Merge? Pass(Field field, IEnumerable<Spot> tested, MergeRule rule)
    {
        List<Merged> groups = [];
        foreach (var target in tested)
        {
            if (!field.Has(target) || field[target] == 0) continue;
            int number = field[target];
            var group = field.Group(target);
            if (group.Count < rule.Least) continue;
            groups.Add(new(target, [.. group.Skip(1).Select(s => WaveAlgorithm.GetPath(s, target, field.GetAdjacentCoords, n => field[n] == number))], rule.Next(number, group.Count)));
            foreach (var s in group.Skip(1)) field[s] = 0;
        }
        foreach (var g in groups) field[g.Target] = g.Number;
        return groups.Count == 0 ? null : new(groups);
    }

    /// <summary>Passes until nothing merges any more; with <paramref name="falls"/> the bricks fall after each, and what has fallen is tested too.</summary>
    public static IEnumerable<Step> Run(Field field, IEnumerable<Spot> tested, MergeRule rule, bool falls)
    {
        List<Step> steps = [];
        while (Pass(field, [.. tested], rule) is { } merge)
        {
            steps.Add(merge);
            tested = merge.Groups.SelectMany(g => g.Cells);
            if (!falls || Fall(field) is not { } fall) continue;
            steps.Add(fall);
            tested = tested.Concat(fall.Moves.Select(m => m.To));
        }
        return steps;
    }

    /// <summary>Every brick falls onto the next one below it, or to the ground. Nothing when all lie already.</summary>
    public static Step.Fall? Fall(Field field)
    {
        List<(Spot, Spot)> moves = [];
        for (int x = 0; x < field.Columns; x++)
            for (int y = 0, ground = 0; y < field.Rows; y++)
            {
                Spot from = new(x, y), to = new(x, ground);
                if (field[from] == 0) continue;
                ground++;
                if (from == to) continue;
                (field[to], field[from]) = (field[from], 0);
                moves.Add((from, to));
            }
        return moves.Count == 0 ? null : new(moves);
    }
}
