using Tessarine.Common;
using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>
/// Deals a tray of Join the Pairs anew: the same figure and as many pairs, but other ways. The lines that lie there take cells
/// from each other until one drawing alone wins and the player who hugs walls and lines loses.
/// </summary>
sealed class PairDealer(LineLevel level, int mostWhatIfs, Random random)
{
    /// <summary>Some minutes; every second tray stays as it is.</summary>
    const int Changes = 25_000;
    const int Shortest = 3, Games = 40;
    /// <summary>What the hugging player may win of a tray in the middle of its ten, and what a learner should at least.</summary>
    const double Hugging = .35, Learning = .1;

    List<Cell>[] ways = [.. level.Ways.Select(w => w.ToList())];

    /// <summary>Nothing when none was found: the tray stays as it is.</summary>
    public LineLevel? Deal()
    {
        double worst = double.MaxValue;
        for (int i = 0; i < Changes; i++)
        {
            List<Cell>[] had = ways;
            ways = [.. had.Select(w => w.ToList())];
            for (int k = random.Next(1, 4); k > 0; k--) Change();
            if (ways.Any(w => w.Count < Shortest || TouchesItself(w))) { ways = had; continue; }
            LineLevel dealt = new(level.Columns, level.Rows, ways);
            double price = Price(dealt);
            if (price == 0) return dealt;
            // now and then a worse one leads out of a corner
            if (price <= worst || random.NextDouble() < Math.Exp((worst - price) * 6)) worst = price;
            else ways = had;
        }
        return null;
    }

    /// <summary>An end takes the end of another line, or turns a piece of its own round.</summary>
    void Change()
    {
        var way = ways[random.Next(ways.Length)];
        if (random.Next(2) == 0) way.Reverse();
        Cell[] near = [.. level.Cells.Where(c => CellGrid.AreNeighbours(way[^1], c) && c != way[^2])];
        if (near.Length == 0) return;
        var next = near[random.Next(near.Length)];
        if (way.IndexOf(next) is >= 0 and var at) { way.Reverse(at + 1, way.Count - at - 1); return; }
        var other = ways.First(w => w.Contains(next));
        if (other.Count <= Shortest || next != other[0] && next != other[^1]) return;
        other.Remove(next);
        way.Add(next);
    }

    static bool TouchesItself(List<Cell> way)
    {
        for (int i = 0; i < way.Count; i++) for (int k = i + 2; k < way.Count; k++) if (CellGrid.AreNeighbours(way[i], way[k])) return true;
        return false;
    }

    double Price(LineLevel dealt)
    {
        long answers = PairAnswers.Count(dealt);
        if (answers != 1) return 2 + Math.Log(answers);
        PairPlayer player = new(dealt, new(1));
        double Share(Func<bool> plays) => Enumerable.Range(0, Games).Count(_ => plays()) / (double)Games;
        double off = Math.Max(0, Learning - Share(() => player.Learner())) + Math.Max(0, Share(() => player.Learner(hugs: true)) - Hugging)
            + Math.Max(0, Share(() => player.Redraw(true, true, true) <= PairMaker.LinesAPair * ways.Length) - Hugging);
        if (off > 0) return off;
        return PairThinker.Solve(dealt) <= mostWhatIfs ? 0 : 1;
    }
}
