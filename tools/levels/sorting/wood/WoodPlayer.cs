using System.Numerics;
using System.Security.Cryptography;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Levels;

/// <summary>
/// Plays a picture in the real physics: plans on plain data, makes one move, looks where everything has come to lie, plans again.
/// </summary>
static class WoodPlayer
{
    const int MostMoves = 36;
    /// <summary>Seconds from one careless move to the next.</summary>
    const float CarelessPace = .8f;
    const int Turns = 4;

    public sealed record Game(int[] Taps, float Seconds);

    /// <summary>How many screws a solution moves; its waits are none.</summary>
    public static int Moves(int[] taps) => taps.Count(t => t >= 0) / 2;

    public static Stage Open(WoodLevel level) => Stage.Of(scene => WoodScene.BuildLevel(scene, level, level.Name));

    public static Game? Play(WoodLevel level, int seed)
    {
        var random = Chance(seed);
        var plan = new WoodPlan(level);
        using var stage = Open(level);
        var game = stage.Find<WoodScrewLevelManager>();
        var taps = new List<int>();
        var way = new Queue<WoodPlan.Step>();
        var seen = new Dictionary<ulong, int>();
        int refused = 0, waited = 0;
        // when the last screw has moved, and whether the next one had to wait for a plank to tip over
        double moved = 0;
        bool hasWaited = false;
        ulong planned = plan.Start.Key;
        while (taps.Count < 2 * MostMoves)
        {
            WoodReplay.Settle(stage, game);
            if (!game.isPlaying) return new([.. taps], (float)stage.Session.Time.Now);
            var state = Look(game, plan);
            // something lies elsewhere than planned
            if (state.Key != planned) way = new();
            if (way.Count == 0) way = new(plan.Solve(state, random) ?? []);
            var step = way.Count > 0 ? way.Dequeue() : Free(game, plan.Steps(state), random);
            // a screw that goes to and fro gets out of it by chance
            if (seen.TryGetValue(state.Screws, out int times) && times > 2 && plan.Steps(state) is { Count: > 0 } any) (step, way) = (any[random.Next(any.Count)], new());
            seen[state.Screws] = times + 1;
            if (step == null && ++waited < 4)
            {
                // a plank that stands on end takes its time to tip over
                stage.Run(1);
                hasWaited = true;
                continue;
            }
            if (step is not { } s) return null;
            int passed = (int)Math.Ceiling(stage.Session.Time.Now - moved);
            if (!WoodReplay.Turn(stage, game, s.From, s.To))
            {
                // refused, because something lies elsewhere than planned: the screw is put back
                PutBack(stage, game);
                way = new();
                hasWaited = true;
                if (++refused > 12) return null;
                continue;
            }
            if (hasWaited) taps.Add(-passed);
            (moved, hasWaited) = (stage.Session.Time.Now, false);
            taps.AddRange([s.From, s.To]);
            planned = plan.After(state, s).Key;
        }
        return null;
    }

    /// <summary>
    /// A player who moves any screw that holds or carries something into any hole that takes it, move after move until the
    /// clock ends. The seconds after which he has won, if he does.
    /// </summary>
    /// <param name="leant">Whether he also moves screws that a hanging plank merely leans on.</param>
    public static float? WinsByChance(WoodLevel level, int seed, bool leant)
    {
        var random = Chance(seed);
        using var stage = Open(level);
        var game = stage.Find<WoodScrewLevelManager>();
        Hole? last = null;
        int stuck = 0;
        stage.Run(CarelessPace);
        while (game.isPlaying && stage.Session.Time.Now < WoodLevels.Seconds)
        {
            var loose = game.woods.Where(w => !w.IsCollected && w.ScrewCount == 0).ToList();
            var useful = game.holes.Where(h => h.HasScrew && ((leant ? h.isOverlapping : h.woodHoles.Count > 0) || loose.Any(w => Under(h, w)))).ToList();
            // the screw that has just been moved rests while there is another one
            if (useful.Count > 1) useful.RemoveAll(h => h == last);
            var free = game.holes.Where(h => h.IsFree).ToList();
            // a plank that swings stands still at each turn
            stuck = game.IsStuck ? stuck + 1 : 0;
            if (stuck > Turns) return null;
            if (useful.Count > 0 && free.Count > 0)
            {
                last = free[random.Next(free.Count)];
                if (!WoodReplay.Turn(stage, game, useful[random.Next(useful.Count)].Number, last.Number)) PutBack(stage, game);
            }
            stage.Run(CarelessPace);
        }
        return game.woodCollected == game.woods.Length ? (float)stage.Session.Time.Now : null;
    }

    /// <summary>Seeds in a row, or at even steps, would begin with numbers at even steps: some games of a series would be nearly alike.</summary>
    static Random Chance(int seed) => new(BitConverter.ToInt32(SHA256.HashData(BitConverter.GetBytes(seed))));

    static void PutBack(Stage stage, WoodScrewLevelManager game)
    {
        if (game.holdingScrew is { } lifted && game.newHole == null) stage.PressWorld(lifted.Object.WorldPosition);
    }

    static WoodPlan.State Look(WoodScrewLevelManager game, WoodPlan plan)
    {
        ulong screws = 0;
        foreach (var h in game.holes) if (h.HasScrew) screws |= 1ul << h.Number;
        WoodPlan.Lie[] planks = [.. game.woods.Select(w => w.IsCollected ? default : plan.Place(w.Number, w.Scene.Camera.ToStage(w.Object.Position), -w.Object.Turn) with { Pins = 0, Covers = 0 })];
        foreach (var h in game.holes)
            foreach (var w in h.overlapWoods)
            {
                var p = planks[w.Number];
                bool pins = h.woodHoles.Exists(o => o.wood == w);
                planks[w.Number] = pins ? p with { Pins = p.Pins | 1ul << h.Number } : p with { Covers = p.Covers | 1ul << h.Number };
            }
        return new(screws, planks);
    }

    /// <summary>Only loose planks are left, and they rest on screws: one of those has to go.</summary>
    static WoodPlan.Step? Free(WoodScrewLevelManager game, List<WoodPlan.Step> steps, Random random)
    {
        if (steps.Count == 0) return null;
        var loose = game.woods.Where(w => !w.IsCollected && w.ScrewCount == 0).ToList();
        var near = steps.Where(s => loose.Any(w => Under(game.holes[s.From], w))).ToList();
        // best to a place above them all
        var from = near.Count > 0 ? near : steps;
        return from.OrderByDescending(s => game.holes[s.To].Object.Position.Y + random.NextSingle() * 6).First();
    }

    static bool Under(Hole h, Wood w)
    {
        var at = w.Object.ToLocal(h.Object.WorldPosition);
        var p = w.col.Outline;
        for (int i = 0; i < p.Count; i++)
        {
            var (a, b) = (p[i], p[(i + 1) % p.Count]);
            float t = Math.Clamp(Vector2.Dot(at - a, b - a) / MathF.Max(1e-4f, (b - a).LengthSquared()), 0, 1);
            if (Vector2.Distance(a + (b - a) * t, at) < Hole.ShaftRadius + .08f) return true;
        }
        return false;
    }

    /// <summary>Nothing moves before the first tap.</summary>
    public static bool IsStill(WoodLevel level)
    {
        using var stage = Open(level);
        var woods = stage.Find<WoodScrewLevelManager>().woods;
        stage.Run(3);
        return woods.All(w => MathF.Abs(w.Object.Turn) < .2f && Vector2.Distance(w.Object.Position, stage.Scene.Camera.ToWorld(new(level.Planks[w.Number].X, level.Planks[w.Number].Y))) < .01f);
    }

    /// <summary>The same taps must win at another pace too: nobody plays by the frame.</summary>
    public static bool Proves(WoodLevel level, int[] taps, float pause)
    {
        using var stage = Open(level);
        return WoodReplay.Play(stage, taps, pause);
    }
}
