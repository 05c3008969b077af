using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>A finished room, how many corners hold the arm in the end, who wins it by one trick, and which of the learned ones win.</summary>
sealed record HandMade(HandRoom Room, int Corners, IReadOnlyList<string> Winners, IReadOnlyList<bool> Learned)
{
    public static HandMade Of(HandRoom room) => new(room, HandWay.Arm(room).Count - 2,
        [.. HandTricks.Names.Zip(HandTricks.Ways(room)).Where(p => HandTricks.Wins(room, p.Second)).Select(p => p.First)],
        [.. HandTricks.LearnedWays(room).Select(way => HandTricks.Wins(room, way))]);

    /// <summary>Things to mind, and how far and how crooked the way is.</summary>
    public float Hardness => Room.Traps.Length + 1.5f * Corners + .15f * HandWay.Length(Room.Way.FirstWay) + Room.WayBack.Length + 2 * (Room.Loot.Length - 1) + (Wins("hand only") ? 0 : 1.5f);
    public bool Wins(string trick) => Winners.Contains(trick);
}

/// <summary>
/// Makes the rooms of the stretchy hand. The first ten are laid out by hand in "hand.json". For the others furniture is put
/// round thief and loot, and then one trap after the other where it takes the room from those who know one trick
/// (<see cref="HandTwist"/>). The shipped rooms come from several rounds, each of which replaced some by their numbers.
/// </summary>
static class HandMaker
{
    /// <summary>Half the width of the largest empty square that a floor may have.</summary>
    const float Bare = 2;
    /// <summary>Light that is shorter can't be seen between its posts.</summary>
    const float Shortest = 1.4f;
    const int Rooms = 140, Layouts = 4000, Spots = 600, Wishes = 20;
    /// <summary>So many of those who have learned a trick may win a new room.</summary>
    const int Learned = 3;

    /// <summary>With numbers only those are made anew (0: none), and then all are put in order.</summary>
    [Makes("hand")]
    public static string Make(Wanted w)
    {
        var first = JsonSerializer.Deserialize(File.ReadAllText(w.Beside("rescue/hand.json")), HandJson.Default.HandRoomArray)!;
        var made = new HandMade[Rooms];
        int[] wanted = w.Numbers is { Length: > 0 } some ? [.. some.Where(n => n > first.Length)] : [.. Enumerable.Range(first.Length + 1, Rooms - first.Length)];
        void Each(IEnumerable<int> numbers, Func<int, HandMade> make) =>
            Parallel.ForEach(Partitioner.Create(numbers, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = 3 }, n => made[n - 1] = make(n));
        HandMade Shipped(int n) => HandMade.Of(HandRooms.All[n - 1]);
        HandMade New(int n, int from) => Enumerable.Range(from, Wishes).Select(seed => Make(HandWish.Of(n, seed), seed)).FirstOrDefault(m => m != null) ?? Shipped(n);
        Each(Enumerable.Range(1, Rooms), n => n <= first.Length ? ByHand(first[n - 1]) : wanted.Contains(n) ? New(n, w.Seed) : Shipped(n));
        // what looks like an earlier one is made again
        for (int again = 1; again < Wishes; again++)
        {
            int[] alike = [.. wanted.Where(n => made.Where((m, i) => i != n - 1 && (i < n - 1 || !wanted.Contains(i + 1)))
                .Any(m => m.Room.Setting == made[n - 1].Room.Setting && HandPlan.Difference(m.Room, made[n - 1].Room) < HandPlan.Alike))];
            if (alike.Length == 0) break;
            Each(alike, n => New(n, w.Seed + again * Wishes));
        }
        made = HandOrder.Of(made[..first.Length], made[first.Length..]);
        Save(w, made);
        return $"{made.Length} rooms, see tools/levels/rescue/hand.txt; of the last {Rooms - first.Length} {made.Skip(first.Length).Count(m => m.Winners.Count == 0)} are won by no trick";
    }

    /// <summary>Moves traps in the rooms of these numbers until few of those win who have learned a trick, and puts all in order again.</summary>
    [Makes("hand-traps")]
    public static string MoveTraps(Wanted w)
    {
        const int taught = HandTricks.From - 1;
        int[] numbers = [.. w.Numbers.Where(n => n > taught)];
        HandMade[] made = [.. Partitioner.Create(Enumerable.Range(1, Rooms).ToList(), true).AsParallel().AsOrdered().WithDegreeOfParallelism(3)
            .Select(n => HandMade.Of((numbers.Contains(n) ? HandMoves.Of(HandRooms.All[n - 1], n, new(w.Seed + n)) : null) ?? HandRooms.All[n - 1]))];
        Save(w, HandOrder.Of(made[..taught], made[taught..]));
        return $"{numbers.Length} rooms tried, see tools/levels/rescue/hand.txt";
    }

    static void Save(Wanted w, HandMade[] made)
    {
        File.WriteAllText(w.Game("rescue/hand/levels/rooms.json"), "[\n" + string.Join(",\n", made.Select(m => JsonSerializer.Serialize(m.Room, HandJson.Default.HandRoom))) + "\n]\n");
        var table = new LevelTable("hand", "hand only", "tricks", "hardness", "way", "setting", "traps");
        foreach (var m in made)
            table.Add(m.Wins("shortest") ? 1 : 0, null, m.Wins("hand only") ? 1 : 0, m.Winners.Count, MathF.Round(m.Hardness, 1),
                MathF.Round(HandWay.Length(m.Room.Way.FirstWay), 1), m.Room.Setting, string.Join(' ', m.Room.Traps.Select(t => t.Kind)));
        table.Save(w.Beside("rescue/hand.txt"));
    }

    /// <summary>Who wins which of the shipped rooms by one trick.</summary>
    [Makes("hand-tricks")]
    public static string Measure(Wanted w)
    {
        var tricks = new Tricks("hand-tricks", HandTricks.From, [.. HandTricks.Names.Select(n => (n, (int?)HandTricks.Most)), .. HandTricks.Learned.Select(n => (n, (int?)HandTricks.LearnedMost))]);
        Parallel.For(0, HandRooms.All.Count, new() { MaxDegreeOfParallelism = 3 }, i =>
        {
            var room = HandRooms.All[i];
            tricks.Add(i + 1, [.. HandTricks.Ways(room).Concat(HandTricks.LearnedWays(room)).Select(way => HandTricks.Wins(room, way))]);
        });
        tricks.Save(w, "rescue/hand");
        return "See tools/levels/rescue/hand-tricks.txt";
    }

    static HandMade ByHand(HandRoom room) =>
        HandMade.Of(room with { Way = HandTrial.Write(HandProof.WayOf(room) ?? throw new InvalidOperationException($"No way through {room}")) });

    /// <summary>Nothing when chance found no room for what is wished for.</summary>
    static HandMade? Make(HandWish wish, int seed)
    {
        for (int t = 0; t < Layouts; t++)
        {
            var chance = new Random(seed * 7919 + wish.Number * 101 + t);
            if (Furnish(wish, t % 3 == 0 ? wish.Stand : (Stand)chance.Next(4), 3 + chance.Next(3), chance) is not { } room) continue;
            if (HandTwist.Of(room, HandWish.Kinds(wish, chance), wish.IsEasy ? 3 : 0, chance) is not { } full) continue;
            if (wish.Covered) full = Cover(full);
            if (wish.WayBack > 0)
            {
                if (Scatter(full, wish, chance) is not { } scattered) continue;
                full = scattered;
            }
            if (HandLayout.Emptiest(full).Half > Bare || HandWish.BringsNew(wish.Number) && !HandWish.News(full).Contains(wish.Number)) continue;
            if (chance.Next(2) == 0) full = HandPlan.Mirrored(full);
            if (HandProof.WayOf(full) is not { } way || !wish.IsEasy && HandTricks.LearnedWays(full).Count(learned => HandTricks.Wins(full, learned)) > Learned) continue;
            full = full with { Way = HandTrial.Write(way), SwitchOn = full.Loot[^1].Kind == LootKind.Touch ? HandWish.Lights : null,
                Furniture = [.. full.Furniture.Select(f => HandPlan.Arranged(f, full))] };
            return HandMade.Of(full);
        }
        return null;
    }

    static HandRoom? Furnish(HandWish wish, Stand stand, int pieces, Random chance)
    {
        if (HandLayout.Lay(wish, stand, pieces, chance) is not { } room || !HandPlan.HasWays(room)) return null;
        string[] on = [.. HandWish.On(wish.Setting)];
        int next = chance.Next(on.Length);
        return room with
        {
            Furniture = [.. room.Furniture.Select(f => f with { On = [.. Enumerable.Range(0, Math.Clamp((int)(f.W / 1.25f), 1, 3)).Select(_ => on[next++ % on.Length])] })],
        };
    }

    // ------------------------------------------------------------------ traps

    /// <summary>One of the small ones gets a cover, if there is room for it.</summary>
    static HandRoom Cover(HandRoom room)
    {
        foreach (var trap in room.Traps.Where(t => t.Kind is TrapKind.Dog or TrapKind.Bomb))
        {
            var others = room with { Traps = [.. room.Traps.Where(t => t != trap)] };
            var covered = trap with { Covered = true };
            if (HandPlan.Fits(others, covered)) return others with { Traps = [.. others.Traps, covered] };
        }
        return room;
    }

    internal static Trap? Trap(TrapKind kind, HandRoom room, Vector2 on, Random chance)
    {
        Vector2 Aside(float far) => on + new Vector2(chance.NextSingle() * 2 - 1, chance.NextSingle() * 2 - 1) * far;
        static float R(float v) => MathF.Round(v, 2);
        switch (kind)
        {
            case TrapKind.Barrier or TrapKind.Beam:
            {
                // from wall to wall of the gap, across or upright
                var along = chance.Next(3) > 0 ? Vector2.UnitX : Vector2.UnitY;
                float back = Reach(room, on, -along), ahead = Reach(room, on, along);
                if (back + ahead is < Shortest or > 4.2f) return null;
                Vector2 a = on - along * back, b = on + along * ahead;
                if (kind == TrapKind.Beam && chance.Next(2) == 0) (a, b) = (b, a);
                return new(kind, R(a.X), R(a.Y), R(b.X), R(b.Y));
            }
            case TrapKind.Water:
                var pool = Aside(.9f);
                return new(kind, R(pool.X), R(pool.Y), W: R(1.8f + chance.NextSingle()), H: R(1.2f + .5f * chance.NextSingle()));
            case TrapKind.Walker:
            {
                var along = chance.Next(3) > 0 ? Vector2.UnitX : Vector2.UnitY;
                float back = MathF.Min(2.6f, Reach(room, on, -along) - .4f), ahead = MathF.Min(2.6f, Reach(room, on, along) - .4f);
                if (back < 1.1f || ahead < 1.1f) return null;
                Vector2 a = on - along * back, b = on + along * ahead;
                return new(kind, R(a.X), R(a.Y), R(b.X), R(b.Y));
            }
            default:
                var at = Aside(.9f);
                return new(kind, R(at.X), R(at.Y));
        }
    }

    /// <summary>How far light shines from there until a post has to stand before furniture or wall.</summary>
    static float Reach(HandRoom room, Vector2 from, Vector2 along)
    {
        const float post = .36f, step = .1f;
        float far = 0;
        for (; far < 5; far += step)
        {
            var p = from + along * (far + step);
            if (MathF.Abs(p.X) > HandField.Side - post || p.Y < HandField.Bottom + post || p.Y > HandField.Wall - post || room.Furniture.Any(f => f.Outline.Distance(p, p) < post)) break;
        }
        return far;
    }

    /// <summary>Small loot under the arm of the way that wins.</summary>
    static HandRoom? Scatter(HandRoom room, HandWish wish, Random chance)
    {
        var search = new HandSearch(room);
        if (search.Find(Care.Full) == null) return null;
        var arm = search.Arm;
        List<Loot> small = [];
        string[] worth = [.. HandWish.Worth(wish.Setting).Except([wish.Thing])];
        for (int i = 0; i < Spots && small.Count < wish.WayBack; i++)
        {
            var p = HandWay.Along(arm, .15f + .7f * chance.NextSingle());
            Loot loot = new(worth[small.Count % worth.Length], MathF.Round(p.X, 1), MathF.Round(p.Y, 1));
            if (HandPlan.Fits(room, loot) && small.All(s => Vector2.Distance(s.Place, loot.Place) > 1.5f)) small.Add(loot);
        }
        return small.Count < wish.WayBack ? null : room with { WayBack = [.. small] };
    }
}
