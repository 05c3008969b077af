using System.Numerics;
using Tessarine.Games.Arcade.Spear;

namespace Tessarine.Levels;

/// <summary>Throws the spears of a room in every way: what wins, how soon, and whether there is a place from which nothing does.</summary>
sealed class SpearSearch(SpearRoom room, Func<bool>? late = null)
{
    /// <summary>Throws tried for one room, since some would go on for hours, and between two looks at the clock.</summary>
    const int Patience = 2_500_000, Look = 100_000;
    /// <summary>Degrees in a row that each throw of a solution must leave to the player.</summary>
    const int Wide = 3;
    /// <summary>No throw bounces more often.</summary>
    const int MostBounces = 12;
    /// <summary>Places so near to each other count as one.</summary>
    const float Near = 12, Nearby = 32;
    /// <summary>Figures that walk are hit whenever the spear is thrown: so many moments are tried.</summary>
    const int Moments = 5;
    const float Between = 1.37f;

    /// <summary>For walls that leave nothing to chance.</summary>
    static readonly Random unused = new(1);
    readonly bool rubber = room.Walls.Any(w => w is WallReflectRandom);
    readonly bool walks = room.Figures.Any(f => f.Wander != 0);
    readonly Dictionary<ulong, bool> known = [];
    /// <summary>Bounces don't count: for the question whether steel is of use.</summary>
    bool straight;

    int thrown;
    /// <summary>The room takes too long, or there is no time left: what was found since then means nothing.</summary>
    public bool GaveUp { get; private set; }

    public SpearLevelManager Start() => new(room, new(1));

    readonly record struct Shot(SpearLevelManager After, int Bounces, bool Chance);

    // ------------------------------------------------------------------ one throw

    /// <summary>Drags along an axis, in degrees that they turn a spear.</summary>
    readonly record struct Sweep(Vector2 Axis, int Low, int High, (float Low, float High)[] Ranges)
    {
        public Vector2 Drag(float degrees) => Axis * (degrees / SpearLevelManager.TurnOfWidth);
    }

    static readonly Vector2[] Axes = [Vector2.UnitX, Vector2.UnitY, new(1, 1), new(1, -1)];

    static IEnumerable<Sweep> Sweeps(SpearLevelManager game)
    {
        (float, float)[] ranges = [.. game.spears.Select(game.Range)];
        bool beside = game.spears.Exists(s => s.normalVector.X != 0), above = game.spears.Exists(s => s.normalVector.Y != 0);
        foreach (var axis in beside && above ? Axes : above ? Axes[..1] : Axes[1..2])
        {
            float low = 0, high = 0;
            for (int i = 0; i < ranges.Length; i++)
            {
                var s = game.spears[i];
                float way = Vector2.Dot(axis, s.normalVector.Turned(90)), a = ranges[i].Item1 - s.Rest, b = ranges[i].Item2 - s.Rest;
                if (MathF.Abs(way) < .5f) continue;
                low = MathF.Min(low, way > 0 ? a : -b);
                high = MathF.Max(high, way > 0 ? b : -a);
            }
            yield return new(axis, (int)MathF.Ceiling(low), (int)MathF.Floor(high), ranges);
        }
    }

    Shot Throw(SpearLevelManager from, Sweep sweep, float degrees, int seed = 1)
    {
        if (!walks) return Fly(from, sweep, degrees, seed, from.Now);
        Shot shot = Fly(from, sweep, degrees, seed, from.Now);
        for (int i = 1; i < Moments && shot.After.Taken != from.Taken; i++) shot.After.Taken &= Fly(from, sweep, degrees, seed, from.Now + i * Between).After.Taken;
        return shot;
    }

    Shot Fly(SpearLevelManager from, Sweep sweep, float degrees, int seed, float now)
    {
        if (++thrown % Look == 0 && (thrown >= Patience || late?.Invoke() == true)) GaveUp = true;
        var game = from.Copy(rubber ? new(seed) : unused);
        game.Now = now;
        bool chance = false;
        game.Tell = news => chance |= news.What == SpearEvent.ThrownBack;
        var drag = sweep.Drag(degrees);
        for (int i = 0; i < game.spears.Count; i++)
        {
            var s = game.spears[i];
            s.Lean = Math.Clamp(s.Rest + SpearLevelManager.Turn(s, drag), sweep.Ranges[i].Low, sweep.Ranges[i].High);
        }
        game.OnInputUp();
        while (!game.Rests) game.Step(walks ? 1 / 60f : 1);
        game.Tell = null;
        return new(game, game.spears.Max(s => s.Bounces), chance);
    }

    // ------------------------------------------------------------------ solutions

    /// <summary>The shortest list of drags that wins, each in the middle of the widest turn that does.</summary>
    public List<Vector2>? Solve(int most)
    {
        known.Clear();
        straight = false;
        for (int n = 1; n <= most; n++) if (CanWin(Start(), n)) return Drags(Start(), n);
        return null;
    }

    List<Vector2>? Drags(SpearLevelManager game, int throws)
    {
        List<Vector2> drags = [];
        for (int left = throws; left > 0 && !game.isLevelEnd; left--)
        {
            if (Widest(game, left) is not { } best) return null;
            drags.Add(best.Sweep.Drag(best.Degrees));
            game = Throw(game, best.Sweep, best.Degrees).After;
        }
        return game.isLevelEnd ? drags : null;
    }

    public bool WinsStraight(int throws)
    {
        known.Clear();
        straight = true;
        return CanWin(Start(), throws);
    }

    bool Works(SpearLevelManager game, Sweep sweep, float degrees, int left)
    {
        var shot = Throw(game, sweep, degrees);
        return !shot.Chance && !(straight && shot.Bounces > 0) && (shot.After.isLevelEnd || left > 1 && CanWin(shot.After, left - 1));
    }

    bool CanWin(SpearLevelManager game, int left)
    {
        ulong key = Key(game, left, Near);
        if (known.TryGetValue(key, out bool wins)) return wins;
        int need = straight ? 0 : Wide;
        foreach (var sweep in Sweeps(game))
        {
            int run = -1;
            for (int d = sweep.Low; d <= sweep.High && !wins && !GaveUp; d++)
            {
                run = Works(game, sweep, d, left) ? run + 1 : -1;
                wins = run >= need;
            }
            if (wins) break;
        }
        return known[key] = wins;
    }

    (Sweep Sweep, float Degrees)? Widest(SpearLevelManager game, int left)
    {
        (Sweep, float)? best = null;
        int widest = Wide - 1;
        foreach (var sweep in Sweeps(game))
        {
            int run = -1;
            for (int d = sweep.Low; d <= sweep.High; d++)
            {
                run = Works(game, sweep, d, left) ? run + 1 : -1;
                if (run > widest) (widest, best) = (run, (sweep, d - run / 2f));
            }
        }
        return best;
    }

    static ulong Key(SpearLevelManager game, int left, float near)
    {
        ulong key = 14695981039346656037;
        void Mix(long v) => key = (key ^ (ulong)v) * 1099511628211 ^ key >> 29;
        Mix(left);
        Mix(game.Taken);
        Mix(game.Broken);
        Mix(game.Used);
        foreach (var s in game.spears)
        {
            Mix((long)MathF.Round(s.refPoint.X / near));
            Mix((long)MathF.Round(s.refPoint.Y / near));
            Mix((long)(s.normalVector.X * 2 + s.normalVector.Y));
        }
        return key;
    }

    // ------------------------------------------------------------------ no dead ends

    sealed class Place(SpearLevelManager game)
    {
        public readonly SpearLevelManager Game = game;
        public readonly List<(uint Hit, Place[] Next)> Ways = [];
        public uint Reach;
    }

    /// <summary>
    /// Every spear alone, from every place that any spear can get to, whatever the others have broken or used up: it can still
    /// reach every figure. Figures stop nobody, so it then can do so one after the other. Nothing, or what is wrong.
    /// </summary>
    public string? Fault()
    {
        Dictionary<ulong, Place> places = [];
        Queue<Place> open = [];
        bool several = room.Spears.Length > 1 || room.Gates.Any(g => g.Kind == GateKind.Multiply);
        var start = Start();
        foreach (var s in start.spears) At(start, s);
        while (open.TryDequeue(out var place))
        {
            if (places.Count > 6000 || GaveUp) return "too many places";
            foreach (var sweep in Sweeps(place.Game))
                for (int d = sweep.Low; d <= sweep.High; d += 2)
                    for (int seed = 1; seed <= 3; seed++)
                    {
                        var shot = Throw(place.Game, sweep, d, seed);
                        if (shot.Bounces > MostBounces) return "bounces on and on";
                        Place[] next = [.. shot.After.spears.Select(s => At(shot.After, s))];
                        // luck may lead anywhere, but nobody is to need it
                        if (!shot.Chance) { place.Ways.Add((shot.After.Taken, next)); break; }
                    }
        }
        uint all = (1u << room.Figures.Length) - 1;
        for (bool more = true; more;)
        {
            more = false;
            foreach (var p in places.Values)
            {
                uint reach = p.Reach;
                foreach (var (hit, next) in p.Ways) { reach |= hit; foreach (var n in next) reach |= n.Reach; }
                more |= reach != p.Reach;
                p.Reach = reach;
            }
        }
        return places.Values.Any(p => p.Reach != all) ? "a dead end" : null;

        Place At(SpearLevelManager game, Spear spear)
        {
            var alone = game.Alone(spear, new(1));
            ulong key = Key(alone, 0, Nearby);
            if (places.TryGetValue(key, out var found)) return found;
            var place = places[key] = new(alone);
            open.Enqueue(place);
            if (several) foreach (var other in alone.Changed()) At(other, other.spears[0]);
            return place;
        }
    }

    // ------------------------------------------------------------------ players

    /// <summary>Share of games won in so many throws by somebody who turns the spear anyhow.</summary>
    public double Careless(int throws, int games = 400)
    {
        var random = new Random(5);
        int won = 0;
        for (int i = 0; i < games; i++)
        {
            var game = Start();
            game.Now = random.NextSingle() * 9;
            for (int n = 0; n < throws && !game.isLevelEnd; n++)
            {
                Sweep[] sweeps = [.. Sweeps(game)];
                var sweep = sweeps[random.Next(sweeps.Length)];
                game = Fly(game, sweep, sweep.Low + random.NextSingle() * (sweep.High - sweep.Low), random.Next(), game.Now).After;
            }
            if (game.isLevelEnd) won++;
        }
        return won / (double)games;
    }

    /// <summary>
    /// Somebody who looks for the line that meets most figures, and aims at the middle of it, more or less; where none meets
    /// anybody, he throws anyhow. Nobody can lose, so the share is of games won in at most twice the fewest throws; and how many it takes.
    /// </summary>
    public (double Share, double Needed) Sensible(int fewest, int games = 60)
    {
        const float off = 1.5f;
        const int most = 15;
        var random = new Random(6);
        int won = 0, all = 0;
        for (int i = 0; i < games; i++)
        {
            var game = Start();
            int n = 0;
            for (; n < most && !game.isLevelEnd; n++)
            {
                var (sweep, degrees) = Best(game, random);
                game = Fly(game, sweep, degrees + off * (2 * random.NextSingle() - 1), random.Next(), game.Now).After;
            }
            all += n;
            if (game.isLevelEnd && n <= 2 * fewest) won++;
        }
        return (Math.Round(won / (double)games, 2), Math.Round(all / (double)games, 1));
    }

    static (Sweep Sweep, float Degrees) Best(SpearLevelManager game, Random random)
    {
        List<Vector2> line = [];
        Sweep[] sweeps = [.. Sweeps(game)];
        (Sweep Sweep, float Degrees) best = default;
        (int most, int widest) = (0, 0);
        foreach (var sweep in sweeps)
            for (int d = sweep.Low, before = -1, run = 0; d <= sweep.High; d++)
            {
                uint met = 0;
                for (int k = 0; k < game.spears.Count; k++)
                {
                    var s = game.spears[k];
                    s.Lean = Math.Clamp(s.Rest + SpearLevelManager.Turn(s, sweep.Drag(d)), sweep.Ranges[k].Low, sweep.Ranges[k].High);
                    met |= game.ReflectionUpdate(s, line);
                }
                int count = BitOperations.PopCount(met);
                run = count == before ? run + 1 : 0;
                before = count;
                if (count > most || count == most && run > widest) (most, widest, best) = (count, run, (sweep, d - run / 2f));
            }
        if (most > 0) return best;
        var any = sweeps[random.Next(sweeps.Length)];
        return (any, any.Low + random.NextSingle() * (any.High - any.Low));
    }
}
