/*
 * Turns the written plans into the shield game's level file and measures how each level plays.
 * Make reads the plans, has Try play each one, and then writes the levels, a table and the record
 * of tricks; Try gathers its findings in a Tried and prints a line. Try also gets the whole list
 * of plans, because answers are tested on each other's levels. The trials run in parallel, while
 * the files are written afterwards from the ordered results.
 */
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing.Shield;

namespace Tessarine.Levels;

/// <summary>
/// Makes the levels of the shield game from the plans beside it, and plays each: its answer against many swarms and by
/// unsteady hands, then whatever wins without a thought. With numbers it only plays those and tells.
/// </summary>
static class ShieldMaker
{
    /// <summary>
    /// Swarm is the number of bees that should arrive; the others say how often something is tried.
    /// </summary>
    const int Swarms = 12, Swarm = 7, Hands = 40, Strokes = 24, Arches = 40, Seeds = 3;
    /// <summary>From here on no single shape may win.</summary>
    const int Later = 11;

    /// <summary>
    /// Hands, Careless and Arches are shares from 0 to 1. Faults is empty when there are none, and
    /// Make counts by that.
    /// </summary>
    sealed record Tried(ShieldPlan Plan, string Faults, double Hands, double Careless, double Arches, int Elsewhere, bool[] Tricks);

    [Makes("shield")]
    public static string Make(Wanted w)
    {
        var plans = ShieldPlan.Read(w.Beside("drawing/shield-plans.txt"));
        var wanted = plans.Where(p => w.More.Count == 0 || w.Numbers.Contains(p.Number));
        // Three levels are tried at once, but the results keep the order of the plans, and so do
        // the rows of the table.
        var tried = wanted.AsParallel().AsOrdered().WithDegreeOfParallelism(3).WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(p => Try(p, plans)).ToList();
        // A run with numbers ends here, so a partial trial never overwrites the files of the full
        // set.
        if (w.More.Count > 0) return $"{tried.Count} levels for shields tried";

        File.WriteAllText(w.Game("drawing/shield/levels/shield.json"), "[\n" + string.Join(",\n", plans.Select(p => JsonSerializer.Serialize(p.Level, ShieldJson.Default.ShieldLevel))) + "\n]\n");
        var table = new LevelTable("shield", "arches", "elsewhere", "seconds", "idea");
        // The names stand in the order of the flags added below: the nine from Try, then the one
        // for arches.
        var tricks = new Tricks("shield", Later, ("arch", 1), ("long arch", 3), ("ring", 1), ("tent", 3), ("sack", 1), ("raft", 4),
            ("same again", 3), ("bag", 6), ("greater bag", 6), ("most arches", 1));
        foreach (var t in tried)
        {
            table.Add(t.Careless, t.Hands, $"{t.Arches:0.00}", t.Elsewhere, $"{t.Plan.Level.Solution.Touches[0].Seconds:0.0}", $" {t.Plan.Name} ({t.Plan.Part})");
            // The tenth trick counts when more than half of the free arches win.
            tricks.Add(t.Plan.Number, [.. t.Tricks, t.Arches > .5]);
        }
        table.Save(w.Beside("drawing/shield.txt"));
        tricks.Save(w, "drawing/shield");
        return $"{plans.Count} levels for shields, {tried.Count(t => t.Faults != "")} with faults";
    }

    static Tried Try(ShieldPlan plan, List<ShieldPlan> all)
    {
        var level = plan.Level;
        var (way, players) = (level.Solution.FirstWay, new ShieldPlayers(level));
        List<string> faults = [];
        // Each swarm must be beaten with three stars. Seeds 1 to 3 need all 7 bees to arrive,
        // seeds 4 to 12 are content with 6.
        for (int seed = 1; seed <= Swarms; seed++)
            // now and then one bee is late
            if (ShieldTrial.Play(level, way, seed) is var r && (r is not { Won: true, Stars: 3, Arrived: >= Swarm - 1 } || seed <= Swarms / 4 && r.Arrived < Swarm)) faults.Add($"seed {seed}: {r}");
        int[] slips = [.. Enumerable.Range(1, Hands).Where(i => !ShieldTrial.Play(level, ShieldTrial.Trembling(way, i), i).Won)];
        // Three slips in 40 give .925, which is a fault.
        double hands = 1 - slips.Length / (double)Hands;
        if (hands < .95) faults.Add($"unsteady hands lose: {string.Join(' ', slips)}");
        bool[] careless = [.. ShieldTrial.Careless(level, Strokes, plan.Number).Select(s => ShieldTrial.Play(level, s).Won)];
        if (careless[0]) faults.Add("a stray line wins");
        // A tenth of 24 strokes is 2.4, so the third winning stroke makes the fault.
        if (plan.Number >= Later && careless.Count(c => c) > .1 * Strokes) faults.Add("careless strokes win");
        if (plan.Number >= Later && ShieldTrial.Play(level, ShieldTrial.HalfBow(level)).Won) faults.Add("half a bow wins");
        bool[] arches = [.. players.Arches(Arches, plan.Number).Select(a => ShieldTrial.Play(level, a).Won)];

        // The order must match the names in Make. For the first plan there is none before, so that
        // flag stays false.
        bool[] tricks =
        [
            Wins(level, players.Arch()), Wins(level, players.LongArch()), Wins(level, players.Ring()), Wins(level, players.Tent()),
            Wins(level, players.Sack()), Wins(level, players.Raft()), all.Find(p => p.Number == plan.Number - 1) is { } before && Suits(level, before.Level),
            Wins(level, players.Bag(2)), Wins(level, players.Bag(2.6f)),
        ];
        // Here this level's answer is tried on the other later levels; the flag above goes the
        // other way and tries the previous answer on this one.
        int[] elsewhere = plan.Number < Later ? [] : [.. all.Where(p => p.Number >= Later && p != plan && Suits(p.Level, level)).Select(p => p.Number)];
        // Average throws on an empty array, and a narrow level may yield no arches, hence the 0.
        var tried = new Tried(plan, string.Join(", ", faults), hands, careless.Average(c => c ? 1 : 0), arches.Length == 0 ? 0 : arches.Average(a => a ? 1 : 0), elsewhere.Length, tricks);
        Console.WriteLine($"{plan.Number,3} {plan.Name,-16} {level.Solution.Touches[0].Seconds:0.0} s, hands {hands:0.00}, careless {tried.Careless:0.00}, {arches.Length} arches {tried.Arches:0.00}, "
            + $"tricks {string.Concat(tricks.Select(t => t ? 'x' : '.'))}, wins [{string.Join(' ', elsewhere)}] {tried.Faults}");
        return tried;
    }

    /// <summary>Against any swarm, not by luck.</summary>
    static bool Wins(ShieldLevel level, Vector2[] way) => Enumerable.Range(1, Seeds).All(seed => ShieldTrial.Play(level, way, seed).Won);
    /// <summary>
    /// Like gives the other answer moved onto these friends, as it is and mirrored; one of the two
    /// must beat all the seeds.
    /// </summary>
    static bool Suits(ShieldLevel level, ShieldLevel other) => new ShieldPlayers(level).Like(other).Any(way => Wins(level, way));
}
