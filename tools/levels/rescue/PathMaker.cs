using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.ToiletPath;

namespace Tessarine.Levels;

/// <summary>What a level of the paths shall be like.</summary>
/// <param name="Careless">The share of careless plays that may win, and of sensible ones.</param>
sealed record PathWish(int Children, int Things, Thing[] Kinds, (float Low, float High) Careless, (float Low, float High) Sensible, bool Crossing = true, int Switches = 0, int Seed = 0);

/// <summary>
/// Makes the levels of the toilet paths: scatters things, looks for the quickest pair of ways that keeps the children well
/// apart, and lets a careless and a sensible player try.
/// </summary>
static class PathMaker
{
    /// <summary>Stage units: between things, between the children of a solution, and by which a drawn way may miss its place.</summary>
    const float Room = 80, Apart = 180, Aside = 12, Clear = PathWalk.Foot + Aside + 6;
    const int Ways = 900, Kept = 50, Plays = 250, Attempts = 250;
    static readonly Vector2 Low = new(110, 270), High = new(970, 1620);
    /// <summary>A player may think or hurry; what creeps is elsewhere then.</summary>
    static readonly float[] Ages = [1, 2, 6];

    static readonly Thing[] Still = [Thing.Tub, Thing.Basin, Thing.Rolls, Thing.Shelf], Most = [.. Still, Thing.Shelf, Thing.Slime], All = [.. Most, Thing.Imp, Thing.Slime];

    static IEnumerable<PathWish> Wishes()
    {
        yield return new(1, 0, Still, (.5f, 1), (.5f, 1), false);
        yield return new(1, 1, [Thing.Tub], (.1f, .6f), (.5f, 1), false);
        yield return new(2, 1, Still, (.2f, .7f), (.4f, 1), false);
        for (int i = 4; i <= 6; i++) yield return new(2, i - 2, Still, (.03f, .4f), (.3f, .8f));
        for (int i = 7; i <= 9; i++) yield return new(2, i - 4, Most, (.01f, .3f), (.25f, .7f));
        yield return new(1, 2, Still, (0, .25f), (.1f, .6f), false, 1);
        for (int i = 11; i <= 14; i++) yield return new(2, 4, Most, (0, .2f), (.15f, .55f));
        for (int i = 15; i <= 18; i++) yield return new(2, 2, Most, (0, .15f), (.08f, .5f), true, 1);
        for (int i = 19; i <= 24; i++) yield return new(2, 4 - i % 2, All, (0, .14f), (.05f, .45f), true, i % 2);
        for (int i = 25; i <= 30; i++) yield return new(2, 4, All, (0, .1f), (.01f, .4f), true, i % 2);
        for (int i = 31; i <= 36; i++) yield return new(2, 5, All, (0, .08f), (.005f, .35f), true, i % 2);
    }

    [Makes("paths")]
    public static string Make(Wanted w) => $"{Write(w.Game("rescue/toiletpath/levels/paths.json"), w.Beside("rescue/paths.txt"), w.Seed)} levels of paths, see tools/levels/rescue/paths.txt";

    static int Write(string file, string report, int seed)
    {
        var wishes = Wishes().ToArray();
        var made = Partitioner.Create(wishes.Select((w, i) => w with { Seed = seed * 1000 + i * 37 }).ToList(), true).AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select(w => { var m = Make(w); Console.WriteLine(FormattableString.Invariant($"{w.Children} children, {w.Things} things, {w.Switches} switches: {m.Careless:0.00} {m.Sensible:0.00}")); return m; }).ToList();
        // each group of wishes keeps its place; within it the harder ones come later
        made = [.. made.Zip(wishes).GroupBy(m => m.Second.Careless).SelectMany(g => g.OrderByDescending(m => m.First.Sensible)).Select(m => m.First)];
        File.WriteAllText(file, "[\n" + string.Join(",\n", made.Select(m => JsonSerializer.Serialize([m.Level], PathJson.Default.PathLevelArray)[1..^1])) + "\n]\n");
        var table = new LevelTable("paths", "children", "things", "seconds");
        foreach (var m in made) table.Add(m.Careless, m.Sensible, m.Level.Children.Count(), m.Level.Things.Length, $"{m.Seconds:0.0}");
        table.Save(report);
        return made.Count;
    }

    sealed record Made(PathLevel Level, float Careless, float Sensible, float Seconds);

    static Made Make(PathWish wish)
    {
        Made? nearest = null;
        float best = float.MaxValue;
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            var chance = new Random(wish.Seed * 7919 + attempt);
            if (Layout(wish, chance) is not { } level) continue;
            // before the fourth level straight lines may do
            if (wish.Crossing && Plays_(level, [.. level.Children.Select(c => Straight(c.Child, []))], 2)) continue;
            if (Off(Share(level, chance, false, Plays / 5), wish.Careless) > .1f || Solve(level, chance) is not { } solved) continue;
            level = solved.Level;
            float careless = Share(level, chance, false);
            if (Off(careless, wish.Careless) > .1f) continue;
            float sensible = Share(level, chance, true), off = Off(careless, wish.Careless) * 2 + Off(sensible, wish.Sensible);
            if (off < best) (best, nearest) = (off, new(Coins(level, chance), careless, sensible, solved.Seconds));
            if (off < .02f) break;
        }
        // too much for one room: the same with a thing less
        return nearest ?? Make(wish with { Things = Math.Max(0, wish.Things - 1), Seed = wish.Seed + 1 });
    }

    static float Off(float value, (float Low, float High) wish) => MathF.Max(0, MathF.Max(wish.Low - value, value - wish.High));

    // ------------------------------------------------------------------ layout

    static PathLevel? Layout(PathWish wish, Random r)
    {
        float Near(float x, float by) => MathF.Round(x + (r.NextSingle() * 2 - 1) * by);
        const float top = 600, bottom = 1600, left = 224, right = 856;
        bool under = r.Next(4) == 0, mixed = r.Next(3) == 0;
        float boyX = r.Next(2) == 0 ? left : right, girlX = left + right - boyX;
        bool cross = wish.Crossing || r.Next(2) == 0;
        PathChild Child(float x, bool down)
        {
            float goal = cross ? left + right - x : x;
            return down ? new(Near(x, 50), 520 + r.Next(40), Near(goal, 30), bottom - 10) : new(Near(x, 60), Near(bottom - 10, 30), Near(goal, 30), top + r.Next(30));
        }
        PathChild boy, girl;
        if (wish.Children == 1)
        {
            float x = r.Next(2) == 0 ? 540 : boyX;
            boy = new(Near(x, 40), bottom, Near(wish.Things == 0 ? x : 540, 30), top + 20);
            girl = boy;
        }
        else
        {
            boy = Child(boyX, under);
            // mixed: one goes up, one goes down, on the same side of the room or across it
            girl = Child(girlX, mixed ? !under : under);
            if (mixed && !cross) return null;
        }
        bool onlyGirl = wish.Children == 1 && wish.Seed % 2 == 0;
        var children = wish.Children == 2 ? [boy, girl] : new[] { boy };
        List<SKBox> taken = [];
        foreach (var c in children)
        {
            var (figure, cabin) = (SKBox.Of(c.X, c.Y - 120, 190, 300), SKBox.Of(c.ToiletX, c.ToiletY - 165, 310, 350));
            if (taken.Any(t => t.Gap(figure) < 10 || t.Gap(cabin) < 10)) return null;
            taken.Add(figure);
            taken.Add(cabin);
        }
        List<PathThing> things = [];
        List<PathSwitch> switches = [];
        for (int i = 0; i < wish.Switches; i++)
        {
            bool girls = wish.Children == 1 ? onlyGirl : r.Next(2) == 0;
            if (switches.Any(s => s.Girl == girls)) girls = !girls;
            if (wish.Children == 1 && switches.Count > 0) break;
            // a curtain closes the way of one of them near the toilet or in the middle
            bool lies = r.Next(3) > 0;
            float w = lies ? 260 + 20 * r.Next(16) : 64, h = lies ? 64 : 260 + 20 * r.Next(12);
            if (!Put(Thing.Curtain, w, h, girls, 24)) return null;
            var at = Somewhere(130, 130);
            if (taken.Any(t => t.Gap(SKBox.Of(at.X, at.Y, 130, 130)) < 20)) return null;
            taken.Add(SKBox.Of(at.X, at.Y, 130, 130));
            switches.Add(new(at.X, at.Y, girls));
        }
        for (int i = 0, tries = 0; i < wish.Things; i++)
        {
            var kind = wish.Kinds[r.Next(wish.Kinds.Length)];
            if (kind == Thing.Tub && things.Any(t => t.Kind == Thing.Tub)) kind = Thing.Shelf;
            bool lies = r.Next(2) == 0;
            float length = 220 + 20 * r.Next(15);
            var (w, h) = kind switch
            {
                Thing.Tub => (470f, 300f),
                Thing.Basin => (220 + 10 * r.Next(5), 200),
                Thing.Rolls => (204, 176),
                Thing.Shelf => lies ? (length, 90) : (90, length),
                Thing.Slime => (208, 112),
                _ => (124f, 118f),
            };
            if (Put(kind, w, h, false, Room)) continue;
            i--;
            if (++tries > 60) return null;
        }
        return new()
        {
            Boy = onlyGirl ? null : boy, Girl = wish.Children == 2 ? girl : onlyGirl ? boy : null, Things = [.. things], Switches = [.. switches],
        };

        Vector2 Somewhere(float w, float h) => new(MathF.Round(80 + w / 2 + r.NextSingle() * (920 - w)), MathF.Round(250 + h / 2 + r.NextSingle() * (1380 - h)));

        bool Put(Thing kind, float w, float h, bool girls, float room)
        {
            var at = Somewhere(w, h);
            var box = SKBox.Of(at.X, at.Y, w, h);
            var goal = at;
            if (kind is Thing.Slime or Thing.Imp && r.Next(kind == Thing.Imp ? 1 : 2) == 0)
            {
                // it goes over free floor
                float far = 200 + 20 * r.Next(15);
                goal = r.Next(2) == 0 && kind == Thing.Imp ? at + new Vector2(0, r.Next(2) == 0 ? far : -far) : at + new Vector2(r.Next(2) == 0 ? far : -far, 0);
                if (goal.X - w / 2 < 70 || goal.X + w / 2 > 1010 || goal.Y - h / 2 < 250 || goal.Y + h / 2 > 1640) return false;
                box = box.With(SKBox.Of(goal.X, goal.Y, w, h));
            }
            if (taken.Any(t => t.Gap(box) < (t.IsThing ? room : 24))) return false;
            taken.Add(box with { IsThing = true });
            things.Add(new(kind, at.X, at.Y, w, h, goal.X == at.X ? float.NaN : goal.X, goal.Y == at.Y ? float.NaN : goal.Y, girls));
            return true;
        }
    }

    readonly record struct SKBox(float Left, float Top, float Right, float Bottom, bool IsThing = false)
    {
        public static SKBox Of(float x, float y, float w, float h) => new(x - w / 2, y - h / 2, x + w / 2, y + h / 2);
        public SKBox With(SKBox o) => new(MathF.Min(Left, o.Left), MathF.Min(Top, o.Top), MathF.Max(Right, o.Right), MathF.Max(Bottom, o.Bottom));
        public float Gap(SKBox o) => MathF.Max(MathF.Max(o.Left - Right, Left - o.Right), MathF.Max(o.Top - Bottom, Top - o.Bottom));
    }

    // ------------------------------------------------------------------ ways

    static Vector2[] Straight(PathChild c, Vector2[] over) => Drawn(c, [c.Place, .. over, c.Toilet - new Vector2(0, 70)]);

    /// <summary>As the game takes it: nothing counts until the finger has left the figure.</summary>
    static Vector2[] Drawn(PathChild c, IEnumerable<Vector2> way) => [c.Place, .. Dense(way).SkipWhile(p => CarController.IsOnFigure(p - c.Place))];

    static IEnumerable<Vector2> Dense(IEnumerable<Vector2> way)
    {
        Vector2? last = null;
        foreach (var p in way)
        {
            if (last is { } from) { int n = Math.Max(1, (int)(Vector2.Distance(from, p) / 16)); for (int i = 1; i < n; i++) yield return Vector2.Lerp(from, p, (float)i / n); }
            yield return p;
            last = p;
        }
    }

    /// <summary>A soft curve through the places.</summary>
    static Vector2[] Curve(Vector2[] places)
    {
        List<Vector2> way = [places[0]];
        for (int i = 0; i < places.Length - 1; i++)
        {
            Vector2 a = places[Math.Max(0, i - 1)], b = places[i], c = places[i + 1], d = places[Math.Min(places.Length - 1, i + 2)];
            int n = Math.Max(2, (int)(Vector2.Distance(b, c) / 70));
            for (int k = 1; k <= n; k++)
            {
                float t = (float)k / n;
                way.Add(Round(.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t)));
            }
        }
        return [.. way];
    }
    static Vector2 Round(Vector2 v) => new(MathF.Round(v.X), MathF.Round(v.Y));

    static bool IsClear(PathLevel level, PathChild child, Vector2[] way, float room, bool curtains)
    {
        foreach (var p in way)
        {
            if (p.X < Low.X - 20 || p.X > High.X + 20 || p.Y < Low.Y - 20 || p.Y > High.Y + 20) return false;
            foreach (var t in level.Things)
            {
                if (t.Kind == Thing.Curtain && !curtains || t.Kind == Thing.Imp) continue;
                if (t.Distance(p, t.Goal) < room || t.Goal != t.Place && t.Distance(p, t.Place) < room) return false;
            }
            foreach (var (_, other) in level.Children) if (other != child && PathWalk.IsInCabin(other.Toilet, p, Aside + 4)) return false;
        }
        return true;
    }

    static Vector2[][] Candidates(PathLevel level, ParkingColor kind, PathChild child, Random r)
    {
        var own = level.Switches.Where(s => s.Girl == (kind == ParkingColor.Girl)).Select(s => s.Place).ToArray();
        List<(float Length, Vector2[] Way)> found = [];
        for (int i = 0; i < Ways; i++)
        {
            List<Vector2> over = [];
            for (int k = r.Next(own.Length > 0 ? 3 : 4); k > 0; k--) over.Add(Low + new Vector2(r.NextSingle(), r.NextSingle()) * (High - Low));
            if (own.Length > 0 && r.Next(3) > 0) over.Insert(r.Next(over.Count + 1), own[0]);
            var way = Curve([child.Place, .. over, child.Toilet - new Vector2(0, 70)]);
            if (IsClear(level, child, Drawn(child, way), Clear, false)) found.Add((Length(way), way));
        }
        return [.. found.OrderBy(f => f.Length).Select(f => f.Way).Take(Kept)];
    }

    static float Length(IReadOnlyList<Vector2> way)
    {
        float all = 0;
        for (int i = 1; i < way.Count; i++) all += Vector2.Distance(way[i - 1], way[i]);
        return all;
    }

    static (PathLevel Level, float Seconds)? Solve(PathLevel level, Random r)
    {
        var children = level.Children.ToArray();
        var ways = children.Select(c => Candidates(level, c.Kind, c.Child, r)).ToArray();
        if (ways.Any(w => w.Length == 0)) return null;
        var pairs = (from a in ways[0] from b in ways.Length > 1 ? ways[1] : [[]] select (Vector2[][])(ways.Length > 1 ? [a, b] : [a])).OrderBy(p => p.Max(Length));
        foreach (var pair in pairs.Take(250))
        {
            if (!Wins(level, children, pair, default, 2, Apart)) continue;
            var sides = new[] { new Vector2(Aside, 0), new(-Aside, 0), new(0, Aside), new(0, -Aside) };
            if (!sides.All(s => Wins(level, children, pair, s, 2, PathWalk.Apart)) || !Ages.All(a => Wins(level, children, pair, default, a, PathWalk.Apart))) continue;
            return (level with { Solution = new([.. pair.Select((w, i) => new Gesture(w) { Pause = i == 0 ? 0 : .2f })]) }, pair.Max(Length) / MovePath.Speed);
        }
        return null;
    }

    static bool Wins(PathLevel level, (ParkingColor, PathChild Child)[] children, Vector2[][] ways, Vector2 aside, float age, float apart) =>
        Plays_(level, [.. ways.Select((w, i) => Drawn(children[i].Child, w.Select(p => p + aside)))], age, apart);

    static bool Plays_(PathLevel level, Vector2[][] ways, float age, float apart = PathWalk.Apart)
    {
        const float step = 1 / 60f;
        var walk = new PathWalk(level);
        for (int i = 0; i < ways.Length; i++) walk.Connect(walk.Walkers[i], ways[i]);
        walk.Begin();
        while (!walk.IsLost && !walk.IsWon)
        {
            walk.Step(step, age += step);
            if (walk.Walkers is [{ IsSeated: false } a, { IsSeated: false } b] && Vector2.Distance(a.Place, b.Place) < apart) return false;
        }
        return walk.IsWon;
    }

    // ------------------------------------------------------------------ players

    /// <summary>Each way straight or over one random place; the sensible player also keeps clear of all things, but is blind to the timing.</summary>
    static float Share(PathLevel level, Random r, bool sensible, int plays = Plays)
    {
        var children = level.Children.ToArray();
        int won = 0;
        for (int i = 0; i < plays; i++)
        {
            var ways = children.Select(c =>
            {
                for (int tries = 0; ; tries++)
                {
                    var way = Straight(c.Child, r.Next(3) == 0 ? [] : [Low + new Vector2(r.NextSingle(), r.NextSingle()) * (High - Low)]);
                    if (!sensible || tries > 60 || IsClear(level, c.Child, way, PathWalk.Foot + 2, true)) return way;
                }
            }).ToArray();
            if (Plays_(level, ways, 2)) won++;
        }
        return (float)won / plays;
    }

    /// <summary>One to three coins beside or on the ways.</summary>
    static PathLevel Coins(PathLevel level, Random r)
    {
        List<PathSpot> coins = [];
        foreach (var touch in level.Solution.Touches)
        {
            var way = touch.Way;
            for (int tries = 0, wanted = 1 + r.Next(2); tries < 30 && wanted > 0; tries++)
            {
                var p = way[way.Count / 4 + r.Next(Math.Max(1, way.Count / 2))];
                if (coins.Any(c => Vector2.Distance(new(c.X, c.Y), p) < 130) || level.Switches.Any(s => Vector2.Distance(s.Place, p) < 120)) continue;
                if (level.Things.Any(t => t.Distance(p, t.Place) < 40 || t.Distance(p, t.Goal) < 40) || level.Children.Any(c => PathWalk.IsInCabin(c.Child.Toilet, p, 40) || MathF.Abs(c.Child.X - p.X) < 120 && p.Y < c.Child.Y + 40 && p.Y > c.Child.Y - 300)) continue;
                coins.Add(new(p.X, p.Y));
                wanted--;
            }
        }
        return level with { Coins = [.. coins] };
    }
}
