using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>
/// Makes the rooms of the stretchy hand. The first ten are laid out by hand in "hand.json"; for the others furniture comes first,
/// then one trap after the other is laid right into the way that a player would take next, as long as another way is left.
/// </summary>
static class HandMaker
{
    const int Rooms = 140, Tries = 240, Spots = 90, Searches = 6;
    static readonly TrapKind[] always = [TrapKind.Dog, TrapKind.Barrier, TrapKind.Bomb];

    [Makes("hand")]
    public static string Make(Wanted w)
    {
        string file = w.Game("rescue/hand/levels/rooms.json");
        var first = JsonSerializer.Deserialize(File.ReadAllText(w.Beside("rescue/hand.json")), HandJson.Default.HandRoomArray)!;
        var before = w.Numbers.Length > 0 ? JsonSerializer.Deserialize(File.ReadAllText(file), HandJson.Default.HandRoomArray)! : [];
        var made = new (HandRoom Room, string Note, HandProof? Proof)[Rooms];
        Parallel.ForEach(Partitioner.Create(Enumerable.Range(1, Rooms), EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = 4 }, n =>
        {
            if (w.Numbers.Length > 0 && !w.Numbers.Contains(n)) { made[n - 1] = (before[n - 1], "", null); return; }
            made[n - 1] = n <= first.Length ? ByHand(first[n - 1]) : Make(HandWish.Of(n, w.Seed), w.Seed);
            Console.WriteLine($"{n,3} {made[n - 1].Note}");
        });
        File.WriteAllText(file, "[\n" + string.Join(",\n", made.Select(m => JsonSerializer.Serialize(m.Room, HandJson.Default.HandRoom))) + "\n]\n");
        if (w.Numbers.Length == 0)
        {
            var table = new LevelTable("hand", "hand only", "way", "setting", "traps");
            foreach (var (room, _, proof) in made)
                table.Add(proof!.Shortest ? 1 : 0, null, proof.HandOnly ? 1 : 0, MathF.Round(HandTrial.Length(room.Way.FirstWay), 1), room.Setting, string.Join(' ', room.Traps.Select(t => t.Kind)));
            table.Save(w.Beside("rescue/hand.txt"));
        }
        return $"{made.Count(m => m.Proof?.Way != null)} rooms, see tools/levels/rescue/hand.txt";
    }

    static (HandRoom, string, HandProof) ByHand(HandRoom room)
    {
        var proof = HandProof.Of(room);
        return (proof.Way == null ? room : room with { Way = HandTrial.Write(proof.Way) }, $"by hand {proof}", proof);
    }

    static (HandRoom, string, HandProof?) Make(HandWish wish, int seed)
    {
        (HandRoom Room, HandProof Proof, int Faults)? best = null;
        string why = "";
        int t = 0;
        for (; t < Tries && best is not { Faults: 0 }; t++)
        {
            var chance = new Random(seed * 7919 + wish.Number * 101 + t);
            // a layout that resists gives way to another
            string layout = t < Tries / 2 ? wish.Layout : HandPlan.Layouts[chance.Next(HandPlan.Layouts.Length)];
            if (Furnish(wish, layout, chance) is not { } room) { why = "untidy"; continue; }
            if (Lay(room, wish, chance) is not { } full) { why = "no place for the traps"; continue; }
            if (chance.Next(2) == 0) full = HandPlan.Mirrored(full);
            var proof = HandProof.Of(full);
            if (proof.Way == null) { why = "no sure way"; continue; }
            int faults = (proof.Straight ? 4 : 0) + (proof.Shortest ? 2 : 0) + (wish.Arm && proof.HandOnly ? 1 : 0);
            if (best is not { } b || faults < b.Faults) best = (full with { Way = HandTrial.Write(proof.Way) }, proof, faults);
        }
        return best is { } made ? (made.Room, $"{wish.Setting} {wish.Layout} try {t}, faults {made.Faults}", made.Proof) : (new HandRoom(), $"NONE: {why} {wish}", null);
    }

    static HandRoom? Furnish(HandWish wish, string layout, Random chance)
    {
        var furniture = HandPlan.Lay(layout, chance);
        for (int i = 0; !HandPlan.IsTidy(furniture); i++) { if (i == Spots) return null; furniture = HandPlan.Lay(layout, chance); }
        string[] on = [.. HandWish.On(wish.Setting)];
        int next = chance.Next(on.Length);
        return new()
        {
            Setting = wish.Setting,
            Furniture = [.. furniture.Select(f => f with { X = MathF.Round(f.X, 2), Y = MathF.Round(f.Y, 2), W = MathF.Round(f.W, 2), On = [.. Enumerable.Range(0, Math.Clamp((int)(f.W / 1.25f), 1, 3)).Select(_ => on[next++ % on.Length])] })],
            Loot = [new(wish.Thing, MathF.Round(chance.NextSingle() * 6 - 3, 1), 4.1f, wish.Loot)],
        };
    }

    // ------------------------------------------------------------------ traps

    static HandRoom? Lay(HandRoom room, HandWish wish, Random chance)
    {
        for (int k = 0; k < wish.Traps.Length; k++)
        {
            var search = new HandSearch(room);
            if (search.Find(Care.OfHand) is not { } way) return null;
            // beside the arm instead of in the hand's way: there only the arm is caught
            bool beside = wish.Arm && k == wish.Traps.Length - 1;
            HandRoom? next = null;
            for (int i = 0, searches = 0; i < Spots && searches < Searches && next == null; i++)
            {
                var line = beside || chance.Next(4) == 0 ? search.Arm : way;
                // what finds no place makes room for something smaller; what is new has to be there
                var kind = k == 0 || i < Spots / 2 ? wish.Traps[k] : always[i % always.Length];
                var corner = search.Arm.Count > 2 ? search.Arm[1 + chance.Next(search.Arm.Count - 2)] : line[^1];
                if ((beside && search.Arm.Count > 2 ? AtCorner(kind, room, corner, chance) : Trap(kind, room, HandTrial.Along(line, .2f + .65f * chance.NextSingle()), chance)) is not { } trap) continue;
                if (wish.Covered && trap.Kind is TrapKind.Dog or TrapKind.Bomb) trap = trap with { Covered = wish.Covered && !room.Traps.Any(o => o.Covered) };
                if (!HandPlan.Fits(room, trap)) continue;
                var tried = room with { Traps = [.. room.Traps, trap] };
                searches++;
                if (new HandSearch(tried).Find(Care.Full) != null) next = tried;
            }
            if (next == null) { if (k < 2) return null; break; }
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
                if (back + ahead is < 1 or > 4.2f) return null;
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
        // a short one, round which the hand can go
        var from = corner + away * .25f;
        float room0 = Reach(room, from, away), length = 1 + .8f * chance.NextSingle();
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
        for (int i = 0; i < Spots && small.Count < wish.WayBack; i++)
        {
            var p = HandTrial.Along(arm, .15f + .7f * chance.NextSingle());
            Loot loot = new(wish.Setting == Setting.Kitchen ? "cookie" : "coin", MathF.Round(p.X, 1), MathF.Round(p.Y, 1));
            if (HandPlan.Fits(room, loot) && small.All(s => Vector2.Distance(s.Place, loot.Place) > 1.5f)) small.Add(loot);
        }
        return small.Count < wish.WayBack ? null : room with { WayBack = [.. small] };
    }
}
