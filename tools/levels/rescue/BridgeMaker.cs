using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.Bridge;
using Tessarine.Services;

namespace Tessarine.Levels;

/// <summary>
/// Judges the levels of the bridge, which are written by hand: the answer wins with an unsteady hand, and no stroke that
/// somebody has found once wins many of them. `bridge 12 13` looks at single levels and writes nothing.
/// </summary>
static class BridgeMaker
{
    /// <summary>From here on tricks count.</summary>
    const int Hard = 11;
    /// <summary>Of the levels that count: what a cheap player may win, the rival's best stroke, and the same stroke drawn aside; how many cheap players may win one level.</summary>
    const int MostTricks = 4, MostRival = 9, MostAside = 5, MostWinners = 4;
    /// <summary>Unsteady hands (of 16) that have to win, seconds, and the share of other levels that an answer may win.</summary>
    const int Hands = 15;
    const float Longest = 6, Shared = .12f;

    static int Most(string player) => BridgePlayers.Strong.Contains(player) ? MostRival : MostTricks;

    [Makes("bridge")]
    public static string Judge(Wanted wanted)
    {
        var all = JsonSerializer.Deserialize(File.ReadAllText(wanted.Game("rescue/bridge/levels/bridge.json")), BridgeJson.Default.BridgeLevelArray)!;
        int[] numbers = wanted.Numbers is { Length: > 0 } some ? some : [.. Enumerable.Range(1, all.Length)];
        var made = numbers.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select(n => (Number: n, Seen: Look(all, n))).ToList();
        foreach (var (n, seen) in made)
            Console.WriteLine($"{n,3} hands {seen.Hands,2}, {seen.Seconds:0.0} s, also wins {seen.Others,2}; {string.Join(' ', seen.Winners)}{(seen.Safe ? " HARMLESS" : "")}");
        List<string> faults = [.. made.SelectMany(m => Faults(m.Number, m.Seen))];
        if (wanted.More.Count == 0)
        {
            double others = made.Average(m => m.Seen.Others) / (all.Length - 1);
            Console.WriteLine($"an answer wins {others:P0} of the other levels");
            foreach (var (name, _) in BridgePlayers.Cheap)
            {
                int won = made.Count(m => m.Number >= Hard && m.Seen.Winners.Contains(name)), row = 0, longest = 0;
                foreach (var m in made) longest = Math.Max(longest, row = m.Seen.Winners.Contains(name) ? row + 1 : 0);
                if (won > Most(name) || longest > Tricks.InARow) faults.Add($"{name} wins {won}, {longest} in a row");
            }
            if (others > Shared) faults.Add("the answers are too much alike");
            Save(wanted, made.Select(m => m.Seen));
        }
        return faults.Count > 0 ? "REFUSED: " + string.Join("; ", faults) : $"{numbers.Length} levels of the bridge hold";
    }

    /// <summary>For each change to the list, some minutes long: what it finds is added to <see cref="BridgePlayers.Found"/>.</summary>
    [Makes("bridge-rival")]
    public static string Challenge(Wanted wanted)
    {
        var all = JsonSerializer.Deserialize(File.ReadAllText(wanted.Game("rescue/bridge/levels/bridge.json")), BridgeJson.Default.BridgeLevelArray)!;
        var rival = BridgeRival.Search([.. all.Skip(Hard - 1)], wanted.Seed);
        int won = rival.Wins.Count(w => w);
        return FormattableString.Invariant($"{(won > MostRival || rival.Aside > MostAside ? "TOO MUCH: " : "")}{rival.Stroke} wins {won} of {rival.Wins.Length} (at most {MostRival}), and {rival.Aside:0.0} when it is drawn aside (at most {MostAside})");
    }

    /// <param name="Hands">Unsteady ones that win.</param>
    /// <param name="Others">Levels that its answer wins as well.</param>
    /// <param name="Safe">Even a harmless dash wins.</param>
    sealed record Seen(int Hands, float Seconds, string[] Winners, int Others, bool Safe);

    static Seen Look(BridgeLevel[] all, int n)
    {
        var level = all[n - 1];
        var answer = level.Solution.FirstWay;
        var plain = BridgeTrial.Play(level, answer);
        return new(BridgePlayers.Unsteady(answer, n).Count(way => BridgeTrial.Play(level, way).Won), plain.Won ? plain.Seconds : 99,
            [.. BridgePlayers.Cheap.Where(p => BridgeTrial.Play(level, p.Draw(level)).Won).Select(p => p.Name)],
            all.Count(other => other != level && BridgeTrial.Play(other, answer).Won),
            BridgeTrial.Play(level, BridgePlayers.Stub(level)).Outcome != LevelStatus.Fail);
    }

    static IEnumerable<string> Faults(int n, Seen seen)
    {
        if (seen.Hands < Hands) yield return $"{n} wants a steady hand";
        if (seen.Seconds > Longest) yield return $"{n} isn't won by its answer in time";
        if (seen.Safe) yield return $"{n} has no danger";
        if (n >= Hard && seen.Winners.Except(BridgePlayers.Strong).Count() > MostWinners) yield return $"{n} is won by {string.Join(", ", seen.Winners)}";
    }

    static void Save(Wanted wanted, IEnumerable<Seen> levels)
    {
        var table = new LevelTable("bridge", "seconds", "others", "won by");
        var tricks = new Tricks("bridge", Hard, [.. BridgePlayers.Cheap.Select(p => (p.Name, (int?)Most(p.Name)))]);
        foreach (var (i, seen) in levels.Index())
        {
            table.Add((double)seen.Winners.Length / BridgePlayers.Cheap.Length, seen.Hands / 16.0, MathF.Round(seen.Seconds, 1), seen.Others, string.Join(' ', seen.Winners));
            tricks.Add(i + 1, [.. BridgePlayers.Cheap.Select(p => seen.Winners.Contains(p.Name))]);
        }
        table.Save(wanted.Beside("rescue/bridge.txt"));
        tricks.Save(wanted, "rescue/bridge");
    }
}

/// <summary>Looks for the one stroke that wins most levels, whatever they show: what many players together would find.</summary>
static class BridgeRival
{
    const int Strokes = 2000, Rounds = 3, Changes = 500, Kept = 8, Patience = 8;

    /// <param name="Aside">Levels that it wins on average when it is drawn a little to one side.</param>
    public sealed record Found(bool[] Wins, double Aside, string Stroke);

    public static Found Search(BridgeLevel[] levels, int seed)
    {
        var random = new Random(seed);
        float Any(float from, float to) => from + (to - from) * random.NextSingle();
        List<(int Wins, Vector2[] Way)> best = [];
        Try([.. BridgePlayers.Found.Select(f => f.Way), .. Enumerable.Range(0, Strokes)
            .Select(_ => Enumerable.Range(0, random.Next(2, 6)).Select(_ => new Vector2(Any(-.15f, 1.2f), Any(30, 930))).ToArray())]);
        for (int i = 0; i < Rounds; i++)
            Try([.. Enumerable.Range(0, Changes).Select(k => best[k % best.Count].Way.Select(p => p + new Vector2(Any(-.06f, .06f), Any(-45, 45))).ToArray())]);
        var winner = best[0].Way;
        bool[] Wins(Vector2 aside) => [.. levels.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select(l => BridgeTrial.Play(l, BridgePlayers.Between(l, winner), aside).Won)];
        return new(Wins(default), BridgePlayers.Sides.Average(s => Wins(s).Count(w => w)), string.Join(' ', winner.Select(p => FormattableString.Invariant($"({p.X:0.00};{p.Y:0})"))));

        void Try(Vector2[][] ways)
        {
            int worst = best.Count < Kept ? 0 : best[^1].Wins;
            var tried = ways.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select(way => (Wins: Count(way, worst), Way: way)).ToList();
            best = [.. best.Concat(tried).OrderByDescending(b => b.Wins).Take(Kept)];
        }

        // given up as soon as it can't be among the best any more, or has won none of the first levels
        int Count(Vector2[] way, int worst)
        {
            int wins = 0;
            for (int i = 0; i < levels.Length && wins + levels.Length - i > worst && (wins > 0 || i < Patience); i++)
                if (BridgeTrial.Play(levels[i], BridgePlayers.Between(levels[i], way)).Won) wins++;
            return wins;
        }
    }
}
