/*
 * Tries each room with a set of simulated players and writes the levels only if the whole list is
 * fair. Make reads the rooms, lets Try play them on several threads and collects the results in a
 * bag, then sorts them by number. Faults compares the totals with the limits above, and one fault
 * stops everything before the first file is written. When only some rooms are asked for, it prints
 * their results and stops earlier, since the limits are meant for the full list.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tessarine.Games.Rescue.Rope;

namespace Tessarine.Levels;

/// <summary>
/// Makes the levels of the rope rescue from the text of its rooms, and lets all players try each of them. A list that a trick
/// wins, or that one who looks doesn't, is refused.
/// </summary>
static class RopeMaker
{
    /// <summary>
    /// The first four say how much play the careless, blindfold, watching and trembling players get
    /// in each room; more makes the figures steadier and the run longer.
    /// </summary>
    const int Careless = 40, Blindfold = 12, Looks = 8, Trembles = 24, Threads = 3;
    /// <summary>From here on tricks count.</summary>
    const int Hard = 11;
    /// <summary>Of those, how many a trick may win.</summary>
    const int ByRhythm = 3, ByBestRhythm = 14, BySweeping = 7, ByWrongOrder = 3, ByTidiness = 16;
    /// <summary>One swipe may win the first room, and those in which a ball falls on a bandit who is about to leap.</summary>
    static readonly int[] mayGoAtOnce = [1, 4, 8];

    /// <summary>
    /// Rhythms and Tidy run parallel to RopePlayers.Rhythms and RopePlayers.LetsGo: the same index
    /// means the same player. Watcher may be null, which is shown as a dash.
    /// </summary>
    sealed record Tried(RopeRoom Room, (float Share, bool Endless) Careless, float Blindfold, bool[] Rhythms, bool AllAtOnce,
        bool Rightwards, bool Leftwards, bool WrongOrder, bool[] Tidy, float? Watcher, float Trembling, bool Late)
    {
        public bool Known => Rhythms[RopePlayers.Known];
        public bool IsHard => Room.Number >= Hard;
    }

    [Makes("rope")]
    public static string Make(Wanted w)
    {
        var rooms = RopeRooms.Read(w.Beside("rescue/rope-plans.txt"));
        var tried = new ConcurrentBag<Tried>();
        // Without buffering a thread takes one room at a time, so a slow room holds up no others
        // that were handed out with it.
        Parallel.ForEach(Partitioner.Create(rooms.Where(r => w.Numbers.Length == 0 || w.Numbers.Contains(r.Number)), EnumerablePartitionerOptions.NoBuffering),
            new() { MaxDegreeOfParallelism = Threads }, room =>
            {
                var t = Try(room);
                tried.Add(t);
                string tricks = string.Join(", ", new[] { (t.Known, "the rhythm"), (t.AllAtOnce, "all at once"), (t.Rightwards, "sweeping right"),
                    (t.Leftwards, "sweeping left"), (t.WrongOrder, "a wrong order") }.Concat(RopePlayers.LetsGo.Select((l, i) => (t.Tidy[i], l.Name))).Where(x => x.Item1).Select(x => x.Item2));
                Console.WriteLine(FormattableString.Invariant($"{room.Number,3} {room.Name,-20} careless {t.Careless.Share:0.00}  blindfold {t.Blindfold:0.00}  rhythms {t.Rhythms.Count(r => r),2}  watcher {t.Watcher,4:0.00}  trembling {t.Trembling:0.00}  {(t.Late ? "" : "LOST WHEN LATE  ")}{(t.Careless.Endless ? "ENDLESS  " : "")}{tricks}{(w.Numbers.Length > 0 ? RopePlayers.Moments(room) : "")}"));

            });
        if (w.Numbers.Length > 0) return $"{tried.Count} rooms tried, nothing written";

        // The bag has no order of its own. Sorting matters for the files and also for the runs of
        // wins that Faults counts.
        Tried[] all = [.. tried.OrderBy(t => t.Room.Number)];
        // The rhythm that wins the most hard rooms; on a tie the first in the list. It is chosen
        // anew from the results, so another rhythm may be judged after the rooms change.
        int best = Enumerable.Range(0, RopePlayers.Rhythms.Count).MaxBy(i => all.Count(t => t.IsHard && t.Rhythms[i]));
        string[] faults = [.. Faults(all, best)];
        foreach (string fault in faults) Console.WriteLine(fault);
        if (faults.Length > 0) return "Refused: nothing written";

        var table = new LevelTable("rope", "watcher", "trembling", "room");
        foreach (var t in all) table.Add(t.Careless.Share, t.Blindfold, t.Watcher?.ToString("0.00") ?? "-", t.Trembling.ToString("0.00"), t.Room.Name);
        table.Save(w.Beside("rescue/rope.txt"));
        var (between, last) = RopePlayers.Rhythms[best];
        // These names and limits must stand in the same order as the results added below, which
        // carry no names.
        var tricks = new Tricks("rope", Hard, [("rhythm", ByRhythm), (FormattableString.Invariant($"{between}s and {last}s"), ByBestRhythm),
            ("all at once", 0), ("sweep right", BySweeping), ("sweep left", BySweeping), ("wrong order", ByWrongOrder),
            .. RopePlayers.LetsGo.Select(l => (l.Name, (int?)ByTidiness))]);
        foreach (var t in all) tricks.Add(t.Room.Number, [t.Known, t.Rhythms[best], t.AllAtOnce, t.Rightwards, t.Leftwards, t.WrongOrder, .. t.Tidy]);
        tricks.Save(w, "rescue/rope");
        File.WriteAllText(w.Game("rescue/rope/levels/rope.json"), "[\n" + string.Join(",\n", all.Select(t => Short(JsonSerializer.Serialize(t.Room.Level, RopeJson.Default.Levels)))) + "\n]\n");
        return $"{all.Length} levels, see tools/levels/rescue/rope.txt and rope-tricks.txt";
    }

    /// <summary>Without what a level has by itself. Speeds and waits stay: what is read without them stands still.</summary>
    static string Short(string json) => Regex.Replace(json, """(?<=[{,])"(?:\w+":\[\]|hint":""|holds":"player"|h":1(?=[,}])),?""", "").Replace(",}", "}", StringComparison.Ordinal);

    /// <summary>
    /// Arguments go by position, and many neighbours are plain bools, so swapping two would still
    /// compile. The last plays the solution with its swipes .1 late; only a clear win counts, as
    /// the result may also be null.
    /// </summary>
    static Tried Try(RopeRoom room) => new(room, RopePlayers.Careless(room, Careless), RopePlayers.Blindfold(room, Blindfold), [.. RopePlayers.Rhythms.Select(r => RopePlayers.Rhythm(room, r))],
        RopePlayers.AllAtOnce(room), RopePlayers.Sweeper(room, false), RopePlayers.Sweeper(room, true), RopePlayers.WrongOrder(room),
        [.. RopePlayers.LetsGo.Select(l => RopePlayers.Tidy(room, l.Waits))], RopePlayers.Watcher(room, Looks), RopePlayers.Trembling(room, Trembles),
        RopeTrial.Wins(room.Level, room.Level.Swipes, late: .1f) == true);

    /// <summary>What a fair list must hold, with what this one has.</summary>
    static List<string> Faults(Tried[] all, int best)
    {
        // There must be at least one room from Hard on, or the averages and maxima below throw.
        Tried[] hard = [.. all.Where(t => t.IsHard)];
        List<string> faults = [];
        // The longest run of rooms won one after another. Win, win, loss, win gives 1, 2, 0, 1, so
        // the result is 2; this needs the rooms sorted by number.
        int Row(Func<Tried, bool> wins)
        {
            int row = 0;
            return all.Max(t => row = wins(t) ? row + 1 : 0);
        }
        // Both limits are still allowed; a value outside them is noted and the checks go on, so
        // one run shows all faults.
        void Check(string player, float got, float least, float most)
        {
            Console.WriteLine(FormattableString.Invariant($"{player,-14}{got,6:0.##}   {least:0.##} to {most:0.##}"));
            if (got < least || got > most) faults.Add($"Not fair: {player}");
        }
        Check("Rhythm", hard.Count(t => t.Known), 0, ByRhythm);
        Check("Best rhythm", hard.Count(t => t.Rhythms[best]), 0, ByBestRhythm);
        // Counts the easy rooms too, except those where one swipe may win.
        Check("All at once", all.Count(t => t.AllAtOnce && !mayGoAtOnce.Contains(t.Room.Number)), 0, 0);
        Check("Sweeper", MathF.Max(hard.Count(t => t.Rightwards), hard.Count(t => t.Leftwards)), 0, BySweeping);
        Check("Wrong order", hard.Count(t => t.WrongOrder), 0, ByWrongOrder);
        // Each habit is counted by itself and the worst one is judged, not their sum.
        Check("Tidy", RopePlayers.LetsGo.Select((_, i) => hard.Count(t => t.Tidy[i])).Max(), 0, ByTidiness);
        // Runs are counted over all rooms, the easy ones included, for one player at a time.
        Check("In a row", RopePlayers.Rhythms.Select((_, i) => Row(t => t.Rhythms[i])).Concat(RopePlayers.LetsGo.Select((_, i) => Row(t => t.Tidy[i])))
            .Append(Row(t => t.Rightwards)).Append(Row(t => t.Leftwards)).Max(), 0, Tricks.InARow);
        Check("Careless", hard.Average(t => t.Careless.Share), 0, .25f);
        // Has a lower limit as well: a list that guessing hardly ever wins is refused too.
        Check("Blindfold", hard.Average(t => t.Blindfold), .25f, .45f);
        // The average skips rooms without a value; if none has one it is null, becomes 0 and fails
        // the check.
        Check("Watcher", hard.Average(t => t.Watcher) ?? 0, .95f, 1);
        // These three hold for each room by itself, the easy ones included, so a good average
        // can't hide a bad room.
        foreach (var t in all)
        {
            if (t.Trembling < .95f) faults.Add(FormattableString.Invariant($"{t.Room.Number}: a trembling hand wins only {t.Trembling:0.00}"));
            if (!t.Late) faults.Add($"{t.Room.Number}: lost when late");
            if (t.Careless.Endless) faults.Add($"{t.Room.Number}: a play without an end");
        }
        return faults;
    }
}
