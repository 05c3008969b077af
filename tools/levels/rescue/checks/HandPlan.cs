using System.Numerics;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Levels;

/// <summary>What may stand beside what: gaps are wide enough for a hand, or there is none, and no drawing covers another.</summary>
static class HandPlan
{
    /// <summary>Between outlines, also from corner to corner: 180 units of the stage, and a little.</summary>
    public const float Gap = 1.68f, Side = HandField.Side;

    /// <summary>Between any two pieces, and between a piece and a wall, passes a hand or nothing.</summary>
    public static bool IsTidy(IReadOnlyList<Furniture> all)
    {
        for (int i = 0; i < all.Count; i++)
        {
            var f = all[i];
            float left = f.X - f.W / 2 + Side, right = Side - f.X - f.W / 2;
            float below = f.Y - f.H / 2 - HandField.Bottom, above = HandField.Wall - f.Y - f.H / 2;
            if (f.W < 1.2f || Narrow(left) || Narrow(right) || Narrow(below) || above < Gap) return false;
            for (int j = 0; j < i; j++)
            {
                var g = all[j];
                float x = MathF.Abs(f.X - g.X) - (f.W + g.W) / 2, y = MathF.Abs(f.Y - g.Y) - (f.H + g.H) / 2;
                if (new Vector2(MathF.Max(0, x), MathF.Max(0, y)).Length() < Gap) return false;
            }
        }
        return true;
        static bool Narrow(float gap) => gap is > .01f and < Gap;
    }

    /// <summary>How many ways lead past the furniture: one more than there are pieces, or groups of them, that touch no wall.</summary>
    public static int Ways(HandRoom room)
    {
        var free = room.Furniture.ToList();
        int ways = 1;
        while (free.Count > 0)
        {
            List<Furniture> group = [free[0]];
            free.RemoveAt(0);
            for (int i = 0; i < group.Count; i++)
            {
                var near = free.Where(f => f.Outline.Points.Select((p, k) => group[i].Outline.Distance(p, f.Outline.Points[(k + 1) % 4])).Min() < Hand).ToArray();
                group.AddRange(near);
                free.RemoveAll(near.Contains);
            }
            if (group.All(f => MathF.Abs(f.X) + f.W / 2 < Side - Hand && f.Y - f.H / 2 > HandField.Bottom + Hand)) ways++;
        }
        return ways;
    }
    const float Hand = 2 * BasicDrag.Radius;

    /// <summary>Three or more, and two where all furniture stands side by side.</summary>
    public static bool HasWays(HandRoom room) => Ways(room) >= (IsOneRow(room) ? 2 : 3);
    static bool IsOneRow(HandRoom room) => room.Furniture.Max(f => f.Y - f.H / 2) < room.Furniture.Min(f => f.Y + f.H / 2);

    // ------------------------------------------------------------------ what is drawn

    internal readonly record struct Rect(float L, float B, float R, float T)
    {
        public bool Meets(Rect o) => L < o.R && o.L < R && B < o.T && o.B < T;
    }
    static Rect Around(float x, float y, float side, float down, float up) => new(x - side, y - down, x + side, y + up);

    static Rect Drawn(Furniture f) => Around(f.X, f.Y, f.W / 2, f.H / 2, f.H / 2 + .7f);
    static Rect Drawn(Loot l, bool small) =>
        small ? Around(l.X, l.Y, .45f, .45f, .45f) : l.Kind == LootKind.Locker ? Around(l.X, l.Y, .95f, 1.5f, 1.5f)
            : l.Kind == LootKind.Hole ? Around(l.X, l.Y, 1.1f, .9f, .8f) : Around(l.X, l.Y, .8f, 1.65f, .8f);
    static Rect Thief(HandRoom r) => new(MathF.Min(r.Foot.X - .8f, r.Start.X - .8f), r.Floor - .3f, MathF.Max(r.Foot.X + .8f, r.Start.X + .8f), r.Floor + 3.35f);
    /// <summary>With the letters that rise from sleepers.</summary>
    static Rect Drawn(Trap t) => t.Kind switch
    {
        _ when t.Covered => Around(t.X, t.Y, 1.1f, .85f, .9f),
        TrapKind.Guard => Around(t.X, t.Y, 1.25f, 1.2f, 1.85f),
        TrapKind.Dog => Around(t.X, t.Y, .95f, .55f, 1.2f),
        TrapKind.Bomb => Around(t.X, t.Y, .62f, .7f, .85f),
        TrapKind.Water => Around(t.X, t.Y, t.W / 2 + .25f, t.H / 2 + .3f, t.H / 2 + .2f),
        TrapKind.Walker => new(MathF.Min(t.X, t.ToX) - .6f, MathF.Min(t.Y, t.ToY) - .6f, MathF.Max(t.X, t.ToX) + .6f, MathF.Max(t.Y, t.ToY) + .6f),
        _ => new(MathF.Min(t.X, t.ToX) - .3f, MathF.Min(t.Y, t.ToY) - .45f, MathF.Max(t.X, t.ToX) + .3f, MathF.Max(t.Y, t.ToY) + .45f),
    };

    /// <summary>What no furniture may reach into: nobody nods off right below a shelf.</summary>
    static Rect Open(Trap t) => t is { Kind: TrapKind.Guard, Covered: false } ? Drawn(t) with { T = t.Y + 2.6f } : Drawn(t);

    public static IReadOnlyList<Rect> Drawn(HandRoom r) =>
        [Thief(r), .. r.Furniture.Select(Drawn), .. r.Traps.Select(Drawn), .. r.Loot.Select(l => Drawn(l, false)), .. r.WayBack.Select(l => Drawn(l, true))];

    public static bool Fits(HandRoom room, Furniture f)
    {
        var mine = Drawn(f);
        return !mine.Meets(Thief(room)) && !room.Loot.Any(l => Drawn(l, false).Meets(mine)) && !room.Traps.Any(t => Open(t).Meets(mine));
    }

    /// <summary>It covers nothing else, letters and vases included, and stays inside the room.</summary>
    public static bool Fits(HandRoom room, Trap t)
    {
        var mine = Drawn(t);
        if (mine.L < -Side || mine.R > Side || mine.B < HandField.Bottom || mine.T > HandField.Wall + (t.Kind == TrapKind.Water ? -.1f : .5f)) return false;
        // things on furniture may rise behind light, never behind somebody
        bool light = t.Kind is TrapKind.Barrier or TrapKind.Beam;
        return !mine.Meets(Thief(room))
            && !room.Furniture.Any(f => (light ? Around(f.X, f.Y, f.W / 2, f.H / 2, f.H / 2) : Drawn(f)).Meets(Open(t)))
            && !room.Traps.Any(o => Drawn(o).Meets(mine))
            && !room.Loot.Any(l => Drawn(l, false).Meets(mine)) && !room.WayBack.Any(l => Drawn(l, true).Meets(mine));
    }

    public static bool Fits(HandRoom room, Loot loot, bool small = true)
    {
        var mine = Drawn(loot, small);
        return !mine.Meets(Thief(room)) && !room.Furniture.Any(f => Drawn(f).Meets(mine)) && !room.Traps.Any(o => Drawn(o).Meets(mine)) && !room.Loot.Any(l => Drawn(l, false).Meets(mine));
    }

    /// <summary>Things on furniture stand beside the posts of lights.</summary>
    public static Furniture Arranged(Furniture f, HandRoom room)
    {
        Rect[] lights = [.. room.Traps.Where(t => t.Kind is TrapKind.Barrier or TrapKind.Beam).Select(Drawn)];
        int had = f.On?.Length ?? 0;
        if (had == 0) return f;
        // a long one has room for more, which stand elsewhere
        foreach (int n in new[] { had, had + 1, had - 1, 1 })
        {
            if (n == 0 || f.W / n < .85f) continue;
            Rect Thing(int i) => Around(f.X - f.W / 2 + f.W * (i + .5f) / n, f.Y + f.H / 2, .4f, 0, .7f);
            if (Enumerable.Range(0, n).All(i => !lights.Any(Thing(i).Meets))) return f with { On = [.. Enumerable.Range(0, n).Select(i => f.On![i % had])] };
        }
        return f with { On = [] };
    }

    /// <summary>Rooms of one setting that differ less look the same.</summary>
    public const float Alike = .95f;

    /// <summary>How far furniture, loot and main trap of one room are from those of another; a mirrored room is the same.</summary>
    public static float Difference(HandRoom a, HandRoom b)
    {
        static (int Kind, Vector2 At, Vector2 Size)[] Things(HandRoom r)
        {
            Vector2 side = new(r.LooksLeft ? -1 : 1, 1);
            return [(0, r.Loot[^1].Place * side, default), .. r.Traps.Take(1).Select(t => (1, t.Place * side, default(Vector2))),
                .. r.Furniture.Select(f => (2, new Vector2(f.X, f.Y) * side, new Vector2(f.W, f.H)))];
        }
        static float Far((int Kind, Vector2 At, Vector2 Size)[] some, (int Kind, Vector2 At, Vector2 Size)[] others) => some.Average(s =>
            others.Where(o => o.Kind == s.Kind).Select(o => Vector2.Distance(o.At, s.At) + Vector2.Distance(o.Size, s.Size) / 2).DefaultIfEmpty(3).Min());
        var (first, second) = (Things(a), Things(b));
        return MathF.Max(Far(first, second), Far(second, first));
    }

    public static HandRoom Mirrored(HandRoom r) => r with
    {
        Thief = -r.Thief,
        Furniture = [.. r.Furniture.Select(f => f with { X = -f.X })],
        Traps = [.. r.Traps.Select(t => t with { X = -t.X, ToX = -t.ToX })],
        Loot = [.. r.Loot.Select(l => l with { X = -l.X })],
        WayBack = [.. r.WayBack.Select(l => l with { X = -l.X })],
    };
}
