using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Makes the rooms of the stretchy hand. The first ten are laid out by hand in "hand.json"; for the others the trap that
/// gives a room its character comes first, then furniture, then one trap after the other is laid right into the way that a
/// player would take next, as long as another way is left.
/// The shipped rooms are the best of several rounds, each of which replaced some by their numbers: made all at once they are others.
/// </summary>
static class HandMaker
{
    /// <summary>Half the width of the largest empty square that a floor may have.</summary>
    const float Bare = 1.6f;
    /// <summary>Light that is shorter can't be seen between its posts.</summary>
    const float Shortest = 1.4f;
    const int Most = 4, Rooms = 140, Layouts = 3600, Tries = 260, Spots = 120, Searches = 8, Chosen = 2, Wishes = 20;

    sealed record Made(HandRoom Room, HandProof Proof, int Faults)
    {
        /// <summary>Things to mind, and how far and how crooked the way is.</summary>
        public float Hardness => Room.Traps.Length + 1.5f * Proof.Corners + .15f * HandTrial.Length(Room.Way.FirstWay) + Room.WayBack.Length + (Proof.HandOnly ? 0 : 1.5f);
    }

    [Makes("hand")]
    public static string Make(Wanted w)
    {
        var first = JsonSerializer.Deserialize(File.ReadAllText(w.Beside("rescue/hand.json")), HandJson.Default.HandRoomArray)!;
        var made = new Made[Rooms];
        // with numbers only those are made anew, and then all put in order
        int[] wanted = w.Numbers;
        bool keeps = wanted.Length > 0;
        // what takes the place of another has to differ from all that were made before
        int seed = keeps ? w.Seed + HandRooms.All.Sum(r => r.Traps.Length) : w.Seed;
        // another setting takes the place only of one that resists for long
        Made New(int n, int from, Setting at) => Enumerable.Range(0, Wishes).Select(i => Make(HandWish.Of(n, from + i, i < Wishes / 2 ? at : null), from + i)).First(m => m != null)!;
        void Each(IEnumerable<int> numbers, Func<int, Made> make) =>
            Parallel.ForEach(Partitioner.Create(numbers, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = 4 }, n => made[n - 1] = make(n));
        Each(Enumerable.Range(1, Rooms), n => n <= first.Length ? ByHand(first[n - 1])
            : keeps && !wanted.Contains(n) && HandRooms.All[n - 1] is var shipped ? new(shipped, HandProof.Of(shipped), 0)
            : New(n, seed, keeps ? HandRooms.All[n - 1].Setting : HandWish.Of(n, seed).Setting));
        // what looks like an earlier one is made again
        for (int again = 1; again < Wishes; again++)
        {
            int[] alike = [.. Enumerable.Range(first.Length + 1, Rooms - first.Length).Where(n => made[..(n - 1)].Any(m => m.Room.Setting == made[n - 1].Room.Setting && HandPlan.Difference(m.Room, made[n - 1].Room) < HandPlan.Alike))];
            if (alike.Length == 0) break;
            Each(alike, n => New(n, seed + again * Wishes, made[n - 1].Room.Setting));
        }
        made = [.. made[..first.Length], .. HandOrder.Of(made[first.Length..], first.Length + 1, m => m.Room, m => m.Hardness)];

        File.WriteAllText(w.Game("rescue/hand/levels/rooms.json"), "[\n" + string.Join(",\n", made.Select(m => JsonSerializer.Serialize(m.Room, HandJson.Default.HandRoom))) + "\n]\n");
        var table = new LevelTable("hand", "hand only", "hardness", "way", "setting", "traps");
        foreach (var m in made)
            table.Add(m.Proof.Shortest ? 1 : 0, null, m.Proof.HandOnly ? 1 : 0, MathF.Round(m.Hardness, 1), MathF.Round(HandTrial.Length(m.Room.Way.FirstWay), 1), m.Room.Setting, string.Join(' ', m.Room.Traps.Select(t => t.Kind)));
        table.Save(w.Beside("rescue/hand.txt"));
        var later = made[first.Length..];
        return $"{made.Length} rooms, see tools/levels/rescue/hand.txt; of the last {later.Length} the shortest way wins {later.Count(m => m.Proof.Shortest)}, the one that forgets the arm {later.Count(m => m.Proof.HandOnly)}, the one that forgets the main trap {later.Count(m => IsIdle(m.Room.Traps[0], m.Room))}";
    }

    static Made ByHand(HandRoom room)
    {
        var proof = HandProof.Of(room);
        return proof.Way == null ? throw new InvalidOperationException($"No way through {room}") : new(room with { Way = HandTrial.Write(proof.Way) }, proof, 0);
    }

    /// <summary>Nothing when the setting's furniture leaves no choice of ways with what is wished for.</summary>
    static Made? Make(HandWish wish, int seed)
    {
        Made? best = null;
        int good = 0, tries = 0;
        Stand[] stands = [wish.Stand, Stand.Down, Stand.Across, Stand.Up];
        int at = 0;
        for (int t = 0; t < Layouts && tries < Tries && good < Chosen; t++)
        {
            // only a place that resists gives way to another
            if (best is not { Faults: < 2 }) at = Math.Max(t * stands.Length / Layouts, tries * stands.Length / Tries);
            var chance = new Random(seed * 7919 + wish.Number * 101 + t);
            if (Furnish(wish, stands[at], chance) is not { } room || room.Traps is [var main] && IsIdle(main, room)) continue;
            tries++;
            if (Lay(room, wish, wish.Number >= HandWish.AllKnown && t % 4 > 0 ? 3 : 2, chance) is not { } full) continue;
            if (chance.Next(2) == 0) full = HandPlan.Mirrored(full);
            var proof = HandProof.Of(full);
            if (proof.Way == null || proof.Straight) continue;
            int faults = (proof.Shortest ? 2 : 0) + (wish.Arm && proof.HandOnly ? 1 : 0) + (IsIdle(full.Traps[0], full) ? 1 : 0) + (HandLayout.Emptiest(full).Half > Bare ? 1 : 0);
            Made now = new(full with { Way = HandTrial.Write(proof.Way) }, proof, faults);
            if (faults == 0) good++;
            if (best == null || faults < best.Faults || faults == best.Faults && now.Hardness > best.Hardness && wish.Number >= HandWish.AllKnown) best = now;
        }
        if (best == null) return null;
        var made = Tighten(best, wish.More);
        return made with { Room = made.Room with { Furniture = [.. made.Room.Furniture.Select(f => HandPlan.Arranged(f, made.Room))] } };
    }

    /// <summary>Whether the way that one would take without it wins.</summary>
    static bool IsIdle(Trap trap, HandRoom room) =>
        new HandSearch(room with { Traps = [.. room.Traps.Where(t => t != trap)] }).Find(Care.Full) is not { } way || HandTrial.Play(room, HandTrial.Write(way).Touches[0]).Outcome == true;

    /// <summary>Where a way that forgets the arm still wins, one trap more lies under that arm, or a common one moves there, if another way is left.</summary>
    static Made Tighten(Made made, TrapKind[] always)
    {
        if (!made.Proof.HandOnly) return made;
        var room = made.Room;
        var chance = new Random((int)(100 * room.Furniture.Sum(f => f.W + f.H)));
        var loose = room.Traps.Skip(1).Where(t => always.Contains(t.Kind) && !t.Covered);
        foreach (var moved in room.Traps.Length < Most ? loose.Prepend(null) : loose)
        {
            var without = room with { Traps = [.. room.Traps.Where(t => t != moved)] };
            var search = new HandSearch(without);
            if (search.Find(Care.OfHand) == null) continue;
            for (int i = 0, proofs = 0; i < 10 * Spots && proofs < Spots; i++)
            {
                var corner = search.Arm[Math.Min(search.Arm.Count - 1, 1 + chance.Next(Math.Max(1, search.Arm.Count - 2)))];
                var kind = always[i % always.Length];
                if ((i % 2 == 0 ? AtCorner(kind, without, corner, chance) : Trap(kind, without, HandTrial.Along(search.Arm, .15f + .7f * chance.NextSingle()), chance)) is not { } trap || !HandPlan.Fits(without, trap)) continue;
                proofs++;
                var tried = without with { Traps = [.. without.Traps, trap] };
                var proof = HandProof.Of(tried);
                if (proof is { Way: { } way, HandOnly: false, Shortest: false, Straight: false }) return new(tried with { Way = HandTrial.Write(way) }, proof, 0);
            }
        }
        return made;
    }

    static HandRoom? Furnish(HandWish wish, Stand stand, Random chance)
    {
        if (HandLayout.Lay(wish, stand, chance) is not { } room || !HandPlan.HasWays(room)) return null;
        string[] on = [.. HandWish.On(wish.Setting)];
        int next = chance.Next(on.Length);
        return room with
        {
            Furniture = [.. room.Furniture.Select(f => f with { On = [.. Enumerable.Range(0, Math.Clamp((int)(f.W / 1.25f), 1, 3)).Select(_ => on[next++ % on.Length])] })],
        };
    }

    // ------------------------------------------------------------------ traps

    static HandRoom? Lay(HandRoom room, HandWish wish, int least, Random chance)
    {
        for (int k = room.Traps.Length; k < wish.Traps.Length; k++)
        {
            var search = new HandSearch(room);
            if (search.Find(Care.OfHand) is not { } way) return null;
            // beside the arm instead of in the hand's way: there only the arm is caught
            bool beside = wish.Arm && k == wish.Traps.Length - 1;
            HandRoom? next = null;
            for (int i = 0, searches = 0; i < Spots && searches < Searches && next == null; i++)
            {
                var line = beside || chance.Next(4) == 0 ? search.Arm : way;
                var kind = k == 0 || i < Spots / 2 ? wish.Traps[k] : wish.More[i % wish.More.Length];
                var corner = search.Arm.Count > 2 ? search.Arm[1 + chance.Next(search.Arm.Count - 2)] : line[^1];
                if ((beside && search.Arm.Count > 2 ? AtCorner(kind, room, corner, chance) : Trap(kind, room, HandTrial.Along(line, .2f + .65f * chance.NextSingle()), chance)) is not { } trap) continue;
                if (wish.Covered && trap.Kind is TrapKind.Dog or TrapKind.Bomb) trap = trap with { Covered = wish.Covered && !room.Traps.Any(o => o.Covered) };
                if (!HandPlan.Fits(room, trap)) continue;
                var tried = room with { Traps = [.. room.Traps, trap] };
                searches++;
                if (new HandSearch(tried).Find(Care.Full) != null) next = tried;
            }
            if (next == null) { if (k < least) return null; break; }
            room = next;
        }
        return wish.WayBack == 0 ? room : Scatter(room, wish, chance);
    }

    static Trap? Trap(TrapKind kind, HandRoom room, Vector2 on, Random chance)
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

    /// <summary>So near to a corner that the hand has to pass outside, and the arm then tightens onto it.</summary>
    static Trap? AtCorner(TrapKind kind, HandRoom room, Vector2 corner, Random chance)
    {
        if (kind is TrapKind.Water or TrapKind.Walker) kind = TrapKind.Barrier;
        var away = new[] { Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY }[chance.Next(4)];
        if (kind is not (TrapKind.Barrier or TrapKind.Beam)) return Trap(kind, room, corner + away * (.3f + .8f * chance.NextSingle()), chance);
        // its post stands right at the furniture
        var from = corner + away * .33f;
        float room0 = Reach(room, from, away), length = Shortest + .5f * chance.NextSingle();
        if (room0 < length + .9f) return null;
        var to = from + away * length;
        return new(kind, MathF.Round(from.X, 2), MathF.Round(from.Y, 2), MathF.Round(to.X, 2), MathF.Round(to.Y, 2));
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
        for (int i = 0; i < 5 * Spots && small.Count < wish.WayBack; i++)
        {
            var p = HandTrial.Along(arm, .15f + .7f * chance.NextSingle());
            Loot loot = new(worth[small.Count % worth.Length], MathF.Round(p.X, 1), MathF.Round(p.Y, 1));
            if (HandPlan.Fits(room, loot) && small.All(s => Vector2.Distance(s.Place, loot.Place) > 1.5f)) small.Add(loot);
        }
        return small.Count < wish.WayBack ? null : room with { WayBack = [.. small] };
    }
}
