using System.Numerics;
using Tessarine.Engine;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>
/// The level as plain data: which screws pin which planks, and which empty holes lie free. A plank on one screw
/// is taken to hang straight down from it; what really happens, the physics says later.
/// </summary>
sealed class WoodPlan
{
    const float Close = 7.5f, Trigger = 28;

    /// <param name="Pins">Holes that its own holes lie over. <paramref name="Covers">Holes that it blocks.</paramref></param>
    public readonly record struct Lie(ulong Pins, ulong Covers);
    public readonly record struct Step(int From, int To);

    /// <summary>Where everything is: a plank that is gone lies nowhere.</summary>
    public sealed record State(ulong Screws, Lie[] Planks)
    {
        /// <summary>Two states with one key are taken for the same.</summary>
        public ulong Key
        {
            get
            {
                ulong k = Screws * 0x9E3779B97F4A7C15;
                foreach (var p in Planks) k = (BitOperations.RotateLeft(k, 17) ^ p.Pins * 31 ^ p.Covers) * 0xBF58476D1CE4E5B9;
                return k;
            }
        }
        public int PinsLeft { get { int n = 0; foreach (var p in Planks) n += BitOperations.PopCount(p.Pins & Screws); return n; } }
        public bool IsWon => Array.TrueForAll(Planks, p => (p.Pins & Screws) == 0);
    }

    readonly WoodLevel level;
    readonly ulong open;
    /// <summary>Holes that each plank passes on its way down: screws there may catch it.</summary>
    readonly ulong[] below;
    readonly Dictionary<(int, int), Lie> hanging = [];
    public State Start { get; }

    public WoodPlan(WoodLevel level)
    {
        this.level = level;
        for (int i = 0; i < level.Holes.Length; i++) if (!level.Holes[i].Locked) open |= 1ul << i;
        ulong screws = 0;
        for (int i = 0; i < level.Holes.Length; i++) if (level.Holes[i].Screw) screws |= 1ul << i;
        for (int p = 0; p < level.Planks.Length; p++)
            for (int h = 0; h < level.Planks[p].Holes.Length; h++) hanging[(p, WoodCheck.Number(level, level.Planks[p], level.Planks[p].Holes[h]))] = Hang(p, h);
        below = [.. level.Planks.Select(Below)];
        Start = new(screws, [.. level.Planks.Select((_, p) => Place(p, Matrix3x2.CreateTranslation(level.Planks[p].X, level.Planks[p].Y)))]);
    }

    ulong Below(Plank p)
    {
        using var path = Kit.Svg(p.Shape);
        var b = path.Bounds;
        ulong all = 0;
        for (int h = 0; h < level.Holes.Length; h++)
            if (level.Holes[h].Y > p.Y && level.Holes[h].X - p.X > b.Left - Trigger && level.Holes[h].X - p.X < b.Right + Trigger) all |= 1ul << h;
        return all;
    }

    float Danger(State s)
    {
        int n = 0;
        for (int i = 0; i < s.Planks.Length; i++)
            if ((s.Planks[i].Pins & s.Screws) is var pins && pins != 0) n += BitOperations.PopCount(below[i] & s.Screws & ~pins);
        return n;
    }

    Lie Hang(int plank, int hole)
    {
        var p = level.Planks[plank];
        using var path = Kit.Svg(p.Shape);
        var corners = Outline.Corners(path);
        Vector2 pin = new(p.Holes[hole][0], p.Holes[hole][1]), down = Centre(corners) - pin;
        float turn = MathF.PI / 2 - MathF.Atan2(down.Y, down.X);
        return Place(plank, Matrix3x2.CreateTranslation(-pin) * Matrix3x2.CreateRotation(turn) * Matrix3x2.CreateTranslation(pin + new Vector2(p.X, p.Y)));
    }

    Lie Place(int plank, Matrix3x2 at)
    {
        var p = level.Planks[plank];
        using var path = Kit.Svg(p.Shape);
        Vector2[] corners = [.. Outline.Corners(path).Select(c => Vector2.Transform(c, at))];
        ulong pins = 0, covers = 0;
        for (int h = 0; h < level.Holes.Length; h++)
        {
            var hole = new Vector2(level.Holes[h].X, level.Holes[h].Y);
            if (p.Holes.Any(o => Vector2.Distance(Vector2.Transform(new(o[0], o[1]), at), hole) < Close)) pins |= 1ul << h;
            else if (Within(corners, hole)) covers |= 1ul << h;
        }
        return new(pins, covers);
    }

    public static Vector2 Centre(Vector2[] p)
    {
        var (sum, area) = (Vector2.Zero, 0f);
        for (int i = 0; i < p.Length; i++)
        {
            var (a, b) = (p[i], p[(i + 1) % p.Length]);
            float cross = a.X * b.Y - b.X * a.Y;
            (sum, area) = (sum + (a + b) * cross, area + cross);
        }
        return sum / (3 * area);
    }

    static bool Within(Vector2[] p, Vector2 at)
    {
        bool inside = false;
        for (int i = 0, k = p.Length - 1; i < p.Length; k = i++)
        {
            var (a, b) = (p[i], p[k]);
            if (a.Y > at.Y != b.Y > at.Y && at.X < (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
            var d = b - a;
            float t = Math.Clamp(Vector2.Dot(at - a, d) / MathF.Max(1e-3f, d.LengthSquared()), 0, 1);
            if (Vector2.Distance(a + d * t, at) < Trigger) return true;
        }
        return inside;
    }

    // ------------------------------------------------------------------ moves

    public List<Step> Steps(State s)
    {
        var steps = new List<Step>();
        ulong free = open & ~s.Screws;
        foreach (var p in s.Planks) free &= ~p.Covers;
        for (int f = 0; f < level.Holes.Length; f++)
            if ((s.Screws & 1ul << f) != 0)
                for (int t = 0; t < level.Holes.Length; t++)
                    if ((free & 1ul << t) != 0) steps.Add(new(f, t));
        return steps;
    }

    public State After(State s, Step step)
    {
        ulong screws = s.Screws & ~(1ul << step.From) | 1ul << step.To;
        var planks = new Lie[s.Planks.Length];
        for (int i = 0; i < planks.Length; i++)
        {
            var p = s.Planks[i];
            ulong pins = p.Pins & screws;
            planks[i] = pins == 0 ? (p.Pins == 0 ? p : default)
                : BitOperations.IsPow2(pins) && !BitOperations.IsPow2(p.Pins & s.Screws) && hanging.TryGetValue((i, BitOperations.TrailingZeroCount(pins)), out var hang) ? hang : p;
        }
        return new(screws, planks);
    }

    /// <summary>
    /// The share of games that are won by any moves that free something, as far as the plan can tell: a rough guess, but
    /// thousands of times quicker than the physics.
    /// </summary>
    public float Luck(Random random, int games = 40, int most = 90)
    {
        int won = 0;
        for (int g = 0; g < games; g++)
        {
            var (s, last) = (Start, -1);
            for (int m = 0; m < most && !s.IsWon; m++)
            {
                var steps = Steps(s).FindAll(t => Array.Exists(s.Planks, p => (p.Pins & 1ul << t.From) != 0));
                if (steps.Exists(t => t.From != last)) steps.RemoveAll(t => t.From == last);
                if (steps.Count == 0) break;
                var step = steps[random.Next(steps.Count)];
                (s, last) = (After(s, step), step.To);
            }
            if (s.IsWon) won++;
        }
        return won / (float)games;
    }

    /// <summary>A way to win from there, not always the shortest; nothing when none is found. A little chance makes each try another one.</summary>
    public List<Step>? Solve(State from, Random random, int most = 3000)
    {
        var queue = new PriorityQueue<(State State, List<Step> Way), float>();
        var seen = new HashSet<ulong> { from.Key };
        queue.Enqueue((from, []), 0);
        for (int n = 0; n < most && queue.TryDequeue(out var at, out _); n++)
        {
            if (at.State.IsWon) return at.Way;
            foreach (var step in Steps(at.State))
            {
                // screws that hold nothing stay where they are
                if (!Array.Exists(at.State.Planks, p => (p.Pins & 1ul << step.From) != 0)) continue;
                var next = After(at.State, step);
                if (!seen.Add(next.Key)) continue;
                queue.Enqueue((next, [.. at.Way, step]), next.PinsLeft * 3 + (at.Way.Count + 1) * .8f + Danger(next) * .5f + random.NextSingle() * 1.5f);
            }
        }
        return null;
    }
}
