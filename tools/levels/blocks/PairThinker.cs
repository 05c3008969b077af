/*
 * Decides for each link between neighbouring cells whether a line runs over it. Solve keeps one
 * array of link states and lets Follow fill in what is forced. While links stay open, it tries
 * both values of each in a copy: a value that ends in contradiction proves the other. One such
 * proof is kept per question, then Follow runs again. Follow writes into the array it is given, so
 * each trial needs its own copy.
 */
using Tessarine.Common;
using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>Solves a tray by thought alone, from the one rule that no cell stays empty. He looks at the links between neighbouring cells.</summary>
sealed class PairThinker
{
    enum Link : byte { Open, Drawn, Never }

    readonly (int A, int B)[] links;
    readonly int[][] linksOf;
    /// <summary>
    /// Index of the way that ends in this cell, or -1. An end needs one drawn link, another cell
    /// two.
    /// </summary>
    readonly int[] friend;

    PairThinker(LineLevel level)
    {
        List<Cell> cells = [.. level.Cells];
        links = [.. from a in Enumerable.Range(0, cells.Count) from b in Enumerable.Range(0, a) where CellGrid.AreNeighbours(cells[a], cells[b]) select (a, b)];
        linksOf = [.. cells.Select((_, i) => Enumerable.Range(0, links.Length).Where(l => links[l].A == i || links[l].B == i).ToArray())];
        friend = [.. cells.Select(c => level.Ways.ToList().FindIndex(w => w[0] == c || w[^1] == c))];
    }

    /// <summary>How often he had to ask "what if?"; null when even that doesn't lead to the end.</summary>
    public static int? Solve(LineLevel level)
    {
        PairThinker thinker = new(level);
        var known = new Link[thinker.links.Length];
        for (int asked = 0; ; asked++)
        {
            // This also catches a link for which both values were refuted.
            if (thinker.Follow(known) != null) return null;
            if (!known.Contains(Link.Open)) return asked;
            ((int Rounds, int Left) Cost, int Link, Link Truth)? shortest = null;
            for (int l = 0; l < known.Length; l++)
            {
                if (known[l] != Link.Open) continue;
                foreach (var (tried, truth) in new[] { (Link.Drawn, Link.Never), (Link.Never, Link.Drawn) })
                {
                    Link[] thought = [.. known];
                    thought[l] = tried;
                    // A trial without contradiction proves nothing, so it is passed over.
                    if (thinker.Follow(thought) is not { } rounds) continue;
                    // of equally short ones that which leads on furthest
                    Link[] then = [.. known];
                    then[l] = truth;
                    thinker.Follow(then);
                    var cost = (rounds, then.Count(t => t == Link.Open));
                    // Rounds count before links left: (2, 9) beats (3, 1). On a tie the earlier
                    // find stays.
                    if (shortest == null || cost.CompareTo(shortest.Value.Cost) < 0) shortest = (cost, l, truth);
                }
            }
            if (shortest is not { } found) return null;
            known[found.Link] = found.Truth;
        }
    }

    /// <summary>Adds all that follows. If that contradicts itself it gives the rounds of thought until then.</summary>
    int? Follow(Link[] known)
    {
        bool more = true;
        for (int round = 1; more; round++)
        {
            more = false;
            // Cells judge by the state at the start of the round, so their order doesn't change
            // the outcome of this step. If two write opposite values to one link, the overruled
            // cell fails its count next round at the latest.
            Link[] seen = [.. known];
            for (int i = 0; i < linksOf.Length; i++)
            {
                int lacks = (friend[i] < 0 ? 2 : 1) - linksOf[i].Count(l => seen[l] == Link.Drawn), open = linksOf[i].Count(l => seen[l] == Link.Open);
                if (lacks < 0 || lacks > open) return round;
                // A corner cell that is no end lacks 2 and has 2 open links, so both are drawn.
                // With 1 lacking and 2 open nothing is forced.
                if (open == 0 || lacks > 0 && lacks < open) continue;
                foreach (int l in linksOf[i]) if (seen[l] == Link.Open) known[l] = lacks == 0 ? Link.Never : Link.Drawn;
                more = true;
            }
            // what hangs together has one colour, and no ring
            int[] part = [.. Enumerable.Range(0, friend.Length)], colour = [.. friend];
            for (int l = 0; l < links.Length; l++)
            {
                if (known[l] != Link.Drawn) continue;
                int a = part[links[l].A], b = part[links[l].B];
                if (a == b || colour[a] >= 0 && colour[b] >= 0 && colour[a] != colour[b]) return round;
                // -1 is no colour yet, so the larger number is the one known.
                colour[a] = Math.Max(colour[a], colour[b]);
                for (int i = 0; i < part.Length; i++) if (part[i] == b) part[i] = a;
            }
            for (int l = 0; l < links.Length; l++)
            {
                int a = part[links[l].A], b = part[links[l].B];
                // Drawing such a link would close a ring or join two colours.
                if (known[l] != Link.Open || a != b && (colour[a] < 0 || colour[b] < 0 || colour[a] == colour[b])) continue;
                known[l] = Link.Never;
                more = true;
            }
        }
        return null;
    }
}
