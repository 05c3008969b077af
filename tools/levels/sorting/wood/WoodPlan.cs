using System.Numerics;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>
/// The level as plain data: which screws pin which planks, and which empty holes lie free. A plank on one screw is taken to
/// swing down until it hangs straight or meets a screw or a fast plank, one without any to fall unless it comes to lie on two
/// of those; what really happens, the physics says later.
/// </summary>
sealed class WoodPlan
{
    const float Close = 7.5f, Trigger = 28, Shaft = 25.5f, TurnStep = 3, Still = 2, FallStep = 12, Balanced = 12, Below = 2000;
    const int MostSteps = 300;

    /// <param name="Pins">Holes that its own holes lie over.</param>
    /// <param name="Covers">Holes that it blocks.</param>
    /// <param name="At">The place of its middle.</param>
    /// <param name="Turn">Degrees from where it was drawn.</param>
    /// <param name="Hits">Holes whose screws would stop it there.</param>
    public readonly record struct Lie(ulong Pins, ulong Covers, Vector2 At, float Turn, ulong Hits, WoodRim? Rim)
    {
        public bool IsGone => Rim == null;
    }

    public readonly record struct Step(int From, int To);

    /// <summary>Where everything is.</summary>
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
        public int PinsLeft { get { int n = 0; foreach (var p in Planks) if (!p.IsGone) n += Math.Max(1, BitOperations.PopCount(p.Pins & Screws)); return n; } }
        public bool IsWon => Array.TrueForAll(Planks, p => p.IsGone);

        /// <summary>Screws that hold a plank or carry it.</summary>
        public ulong Useful { get { ulong all = 0; foreach (var p in Planks) if (!p.IsGone) all |= p.Pins | p.Covers; return all & Screws; } }
    }

    readonly WoodLevel level;
    readonly ulong open;
    readonly Dictionary<(int Plank, int X, int Y, int Turn), Lie> lies = [];
    readonly Vector2[][] outlines;
    readonly Vector2[] centres;
    /// <summary>Planks that can bump into each other: they share no screw.</summary>
    readonly List<int>[] others;
    readonly Dictionary<(WoodRim, WoodRim), (float Left, float Right)> touches = [];
    public State Start { get; }

    public WoodPlan(WoodLevel level)
    {
        this.level = level;
        for (int i = 0; i < level.Holes.Length; i++) if (!level.Holes[i].Locked) open |= 1ul << i;
        ulong screws = 0;
        for (int i = 0; i < level.Holes.Length; i++) if (level.Holes[i].Screw) screws |= 1ul << i;
        outlines = [.. level.Planks.Select(p => { using var path = Kit.Svg(p.Shape); return Outline.Corners(path); })];
        centres = [.. outlines.Select(WoodRim.Centre)];
        Start = new(screws, [.. level.Planks.Select((p, i) => Place(i, new(p.X, p.Y), 0))]);
        others = [.. Start.Planks.Select((p, i) => Enumerable.Range(0, level.Planks.Length).Where(o => o != i && (Start.Planks[o].Pins & p.Pins & screws) == 0).ToList())];
    }

    /// <summary>Where a plank comes to rest that swings about one hole.</summary>
    Lie Swing(int plank, int hole, Lie from, Lie[] planks, ulong screws)
    {
        var pin = new Vector2(level.Holes[hole].X, level.Holes[hole].Y);
        var arm = Vector2.Transform(centres[plank], Pose(from.At, from.Turn)) - pin;
        if (arm.Length() < Balanced) return from;
        float way = MathF.IEEERemainder(90 - MathF.Atan2(arm.Y, arm.X) * 180 / MathF.PI, 360);
        if (MathF.Abs(way) < Still) return from;
        // what stands on end tips over to the left
        int side = way > 179.9f || way < 0 ? -1 : 1;
        var rest = from;
        for (float turned = TurnStep; ; turned += TurnStep)
        {
            bool isDown = turned >= MathF.Abs(way);
            float by = isDown ? way : side * turned;
            var next = Place(plank, pin + Vector2.Transform(from.At - pin, Matrix3x2.CreateRotation(by * MathF.PI / 180)), from.Turn + by);
            if (Stops(plank, next, planks, screws) != null) return rest;
            if (isDown) return next;
            rest = next;
        }
    }

    /// <summary>Where a plank ends up that nothing holds: it slides off one screw, but two may carry it.</summary>
    Lie Fall(int plank, Lie from, Lie[] planks, ulong screws)
    {
        var at = from.At;
        var rest = from;
        for (int i = 0; i < MostSteps && at.Y < Below; i++)
        {
            var next = Place(plank, at + new Vector2(0, FallStep), from.Turn);
            if (Stops(plank, next, planks, screws) is not var (left, right))
            {
                (rest, at) = (next, next.At);
                continue;
            }
            float middle = Vector2.Transform(centres[plank], Pose(at, from.Turn)).X;
            if (left < middle && right > middle) return Loose(rest);
            at.X += left < middle ? FallStep : -FallStep;
        }
        return at.Y < Below ? Loose(rest) : default;
    }

    /// <summary>Between which places screws and fast planks stop a plank there; nothing when it is free.</summary>
    (float Left, float Right)? Stops(int plank, Lie lie, Lie[] planks, ulong screws)
    {
        var (left, right) = (float.MaxValue, float.MinValue);
        for (int h = 0; h < level.Holes.Length; h++) if ((lie.Hits & screws & 1ul << h) != 0) Add(level.Holes[h].X, level.Holes[h].X);
        foreach (int o in others[plank])
            if (BitOperations.PopCount(planks[o].Pins & screws) > 1)
            {
                var (own, other) = (lie.Rim!, planks[o].Rim!);
                if (!own.IsNear(other)) continue;
                if (!touches.TryGetValue((own, other), out var touch)) touches[(own, other)] = touch = own.Crosses(other);
                Add(touch.Left, touch.Right);
            }
        return left <= right ? (left, right) : null;

        void Add(float from, float to) => (left, right) = (MathF.Min(left, from), MathF.Max(right, to));
    }

    /// <summary>What has no screw any more takes none.</summary>
    static Lie Loose(Lie lie) => lie with { Pins = 0, Covers = lie.Covers | lie.Pins };

    static Matrix3x2 Pose(Vector2 at, float turn) => Matrix3x2.CreateRotation(turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(at);

    /// <summary>What a plank covers and runs into at any place.</summary>
    public Lie Place(int plank, Vector2 middle, float turn)
    {
        var key = (plank, (int)MathF.Round(middle.X), (int)MathF.Round(middle.Y), (int)MathF.Round(turn * 4));
        if (lies.TryGetValue(key, out var known)) return known;
        var at = Pose(middle, turn);
        var rim = new WoodRim([.. outlines[plank].Select(c => Vector2.Transform(c, at))]);
        ulong pins = 0, covers = 0, hits = 0;
        for (int h = 0; h < level.Holes.Length; h++)
        {
            var hole = new Vector2(level.Holes[h].X, level.Holes[h].Y);
            if (level.Planks[plank].Holes.Any(o => Vector2.Distance(Vector2.Transform(new(o[0], o[1]), at), hole) < Close)) { pins |= 1ul << h; continue; }
            float away = rim.Away(hole);
            if (away < Trigger) covers |= 1ul << h;
            if (away < Shaft) hits |= 1ul << h;
        }
        return lies[key] = new(pins, covers, middle, turn, hits, rim);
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
            // what lies on screws stays there until one of them goes
            bool stays = p.IsGone || p.Pins == 0 && (p.Covers & 1ul << step.From) == 0 || BitOperations.PopCount(pins) > 1;
            planks[i] = stays ? p : pins == 0 ? Fall(i, p, s.Planks, screws) : Swing(i, BitOperations.TrailingZeroCount(pins), p, s.Planks, screws);
        }
        return new(screws, planks);
    }

    /// <summary>A way to win from there, not always the shortest; nothing when none is found. A little chance makes each try another one.</summary>
    public List<Step>? Solve(State from, Random random, int most = 1000)
    {
        var queue = new PriorityQueue<(State State, List<Step> Way), float>();
        var seen = new HashSet<ulong> { from.Key };
        queue.Enqueue((from, []), 0);
        for (int n = 0; n < most && queue.TryDequeue(out var at, out _); n++)
        {
            if (at.State.IsWon) return at.Way;
            ulong useful = at.State.Useful;
            foreach (var step in Steps(at.State))
            {
                // screws that hold nothing stay where they are
                if ((useful & 1ul << step.From) == 0) continue;
                var next = After(at.State, step);
                if (!seen.Add(next.Key)) continue;
                queue.Enqueue((next, [.. at.Way, step]), next.PinsLeft * 3 + (at.Way.Count + 1) * .8f + random.NextSingle() * 1.5f);
            }
        }
        return null;
    }
}
