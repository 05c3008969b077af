using System.Numerics;
using Tessarine.Games.Drawing.Drop;
using Tessarine.Services;

namespace Tessarine.Levels;

/// <summary>Measures the tap-to-drop levels, which are drawn by hand in the game's file: a cheap player is nothing but an order of all sleepers.</summary>
static class DropMaker
{
    const int From = 11, Games = 60, Rows = 40;
    const float Pause = 1.6f;
    /// <summary>Some tap on at once, some wait until all that fell lies still: a cheap player may do either.</summary>
    static readonly float[] tempers = [Pause, 3];
    static readonly float[] paces = [1, 1.3f, 1.6f, 2.5f, 4];

    /// <summary>What each may win of the levels that count, and what he taps first.</summary>
    static readonly (string Name, int Most, Func<DropLevel, DropThing, (float, float)> Order)[] players =
    [
        ("bottom up", 4, (_, t) => (0, t.Y)), ("floor friends roof", 6, (l, t) => (IsFloor(l, t) ? 0 : IsBall(t) ? 1 : 2, t.Y)), ("friends first", 4, (_, t) => (IsBall(t) ? 0 : 1, t.Y)),
        ("top down", 5, (_, t) => (0, -t.Y)), ("blocks first", 5, (_, t) => (IsBall(t) ? 1 : 0, t.Y)), ("small first", 5, (_, t) => (0, IsBall(t) ? 1.6f : t.W * t.H)),
        ("left to right", 5, (_, t) => (0, t.X)), ("right to left", 5, (_, t) => (0, -t.X)),
        ("far from the hive", 5, (l, t) => (0, -MathF.Abs(t.X - l.Hive))), ("near the hive", 5, (l, t) => (0, MathF.Abs(t.X - l.Hive))),
        ("high ones", 9, (_, t) => (IsBall(t) ? 0 : 1, t.Y)), ("high ones bottom up", 9, (_, t) => (0, t.Y)),
        ("friends and widest", 9, (_, t) => (0, t.Y)), ("friends and biggest", 9, (_, t) => (0, t.Y)),
    ];

    /// <summary>Who looks for certain things first takes those, and only then puts them in his order.</summary>
    static readonly Dictionary<string, Func<DropThing, float>> seeks = new()
    {
        ["high ones"] = t => -t.Y, ["high ones bottom up"] = t => -t.Y,
        ["friends and widest"] = t => IsBall(t) ? float.MinValue : -t.W, ["friends and biggest"] = t => IsBall(t) ? float.MinValue : -t.W * t.H,
    };

    static bool IsBall(DropThing t) => t.Kind == DropKind.Ball;

    /// <summary>The lowest block whose middle is above a pool.</summary>
    static bool IsFloor(DropLevel level, DropThing t) => !IsBall(t) && level.Things.Any(p => p.Kind == DropKind.Acid &&
        level.Things.Where(b => b.Kind == DropKind.Block && MathF.Abs(b.X - p.X) < p.W / 2).MinBy(b => b.Y) == t);

    static int[] Taps(DropLevel level, int player)
    {
        var all = DropTrial.Sleepers(level);
        if (seeks.TryGetValue(players[player].Name, out var wanted)) all = all.OrderBy(i => wanted(level.Things[i])).ThenBy(i => level.Things[i].Y).Take(level.Drops).ToArray();
        return [.. all.OrderBy(i => players[player].Order(level, level.Things[i])).Take(level.Drops)];
    }

    /// <summary>How often the answer wins from a hand that misses by 25 stage units and taps a little early or late.</summary>
    static double Shaky(DropLevel level, int seed)
    {
        const float aside = 25 / DropField.Unit, early = .3f;
        Random random = new(seed);
        return Enumerable.Range(0, Games).Average(game =>
        {
            var (y, x) = MathF.SinCos(game);
            var solution = level.Solution();
            using var stage = DropTrial.Open(level);
            stage.Play(solution with
            {
                Touches = [.. level.Order.Select((thing, n) =>
                    new Gesture(new Vector2(level.Things[thing].X, level.Things[thing].Y) + aside * new Vector2(x, y)) { Pause = n == 0 ? .4f : Pause + early * (2 * random.NextSingle() - 1) })],
            });
            stage.RunUntil(() => stage.Find<LevelRun>().Outcome != null, DropTrial.Longest);
            return stage.Find<LevelRun>().Outcome == LevelStatus.Win ? 1.0 : 0;
        });
    }

    [Makes("drop")]
    public static string Run(Wanted wanted)
    {
        Tricks tricks = new("drop", From, [.. players.Select(p => (p.Name, (int?)p.Most))]);
        LevelTable table = new("drop", "taps", "any row", "shaky");
        var rows = DropLevels.All.AsParallel().AsOrdered().WithDegreeOfParallelism(4).Select((level, i) =>
        {
            int[][] orders = [.. DropTrial.Orders(level)];
            new Random(i).Shuffle(orders);
            return (Careless: DropTrial.Careless(level, Games, i), Sure: paces.Average(p => DropTrial.Wins(level, level.Order, p) ? 1.0 : 0),
                Any: orders.Take(Rows).Average(o => DropTrial.Wins(level, o, Pause) ? 1.0 : 0), Shaky: Shaky(level, i),
                Wins: players.Select((_, k) => tempers.Any(t => DropTrial.Wins(level, Taps(level, k), t))).ToArray());
        }).ToArray();
        for (int i = 0; i < rows.Length; i++)
        {
            table.Add(rows[i].Careless, rows[i].Sure, DropLevels.Get(i + 1).Drops, FormattableString.Invariant($"{rows[i].Any:0.00}"), FormattableString.Invariant($"{rows[i].Shaky:0.00}"));
            tricks.Add(i + 1, rows[i].Wins);
        }
        table.Save(wanted.Beside("drawing/drop.txt"));
        tricks.Save(wanted, "drawing/drop");
        return FormattableString.Invariant($"{rows.Length} levels; any row of taps wins {rows.Skip(From - 1).Average(r => r.Any):0.00} of them, {rows.Skip(From - 1).Max(r => r.Any):0.00} of the easiest");
    }
}
