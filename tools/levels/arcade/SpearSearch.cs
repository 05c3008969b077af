using System.Numerics;
using Tessarine.Games.Arcade.Spear;
using static Tessarine.Levels.SpearHand;

namespace Tessarine.Levels;

/// <summary>Throws the spears of a room in every way: would fewer throws do, and is there a place from which nothing does?</summary>
sealed class SpearSearch(SpearRoom room)
{
    /// <summary>Throws tried for one room, since some would go on for hours.</summary>
    const int Patience = 2_500_000;
    /// <summary>Degrees in a row that count as a way: what leaves less is luck.</summary>
    const int Wide = 3;
    /// <summary>No throw bounces more often.</summary>
    const int MostBounces = 12;
    /// <summary>Places so near to each other count as one.</summary>
    const float Near = 12, Nearby = 32;
    /// <summary>Figures that walk are hit whenever the spear is thrown: so many moments are tried.</summary>
    const int Moments = 5;
    const float Between = 1.37f;

    readonly bool walks = room.Figures.Any(f => f.Wander != 0);
    readonly Dictionary<ulong, bool> known = [];
    int thrown;
    bool GaveUp => thrown > Patience;

    SpearLevelManager Start() => new(room, new(1));

    readonly record struct Shot(SpearLevelManager After, int Bounces, bool Chance);

    Shot Fly(SpearLevelManager from, (float, float)[] ranges, Vector2 degrees, int seed = 1, bool quick = false)
    {
        thrown++;
        bool chance = false;
        var after = Throw(from, ranges, degrees, seed, news => chance |= news.What == SpearEvent.ThrownBack, quick);
        for (int i = 1; walks && i < Moments && after.Taken != from.Taken; i++)
        {
            var later = from.Copy(new(1));
            later.Now += i * Between;
            after.Taken &= Throw(later, ranges, degrees, seed, quick: quick).Taken;
        }
        return new(after, after.spears.Max(s => s.Bounces), chance);
    }

    // ------------------------------------------------------------------ fewer throws

    /// <summary>Whether so many throws win, each along one axis and with some degrees to spare.</summary>
    public bool WinsIn(int throws) => throws > 0 && CanWin(Start(), throws);

    bool CanWin(SpearLevelManager game, int left)
    {
        ulong key = Key(game, left, Near);
        if (known.TryGetValue(key, out bool wins)) return wins;
        var ranges = Ranges(game);
        foreach (var sweep in Sweeps(game, ranges))
            for (int d = sweep.Low, run = 0; d <= sweep.High && !wins && !GaveUp; d++)
            {
                var shot = Fly(game, ranges, sweep.Axis * d);
                run = !shot.Chance && (shot.After.isLevelEnd || left > 1 && CanWin(shot.After, left - 1)) ? run + 1 : 0;
                wins = run > Wide;
            }
        return known[key] = wins;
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
            var ranges = Ranges(place.Game);
            foreach (var sweep in Sweeps(place.Game, ranges))
                for (int d = sweep.Low; d <= sweep.High; d += 2)
                    for (int seed = 1; seed <= 3; seed++)
                    {
                        var shot = Fly(place.Game, ranges, sweep.Axis * d, seed, quick: true);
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
}
