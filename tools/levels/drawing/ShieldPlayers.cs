using System.Numerics;
using Tessarine.Games.Drawing.Shield;

namespace Tessarine.Levels;

/// <summary>Players of the shield game who know one shape and draw it into every level.</summary>
sealed class ShieldPlayers
{
    const float Away = .2f, Side = 4.2f, High = 5.3f, Deep = -6.2f, Step = .05f;
    /// <summary>From the friends to the line: where the first isn't free, the next.</summary>
    static readonly float[] Margins = [.65f, .5f, .38f];

    readonly ShieldLevel level;
    readonly float left, right, top, low;

    public ShieldPlayers(ShieldLevel level)
    {
        this.level = level;
        (left, right) = (level.Friends.Min(f => f.X - f.R), level.Friends.Max(f => f.X + f.R));
        (low, top) = (level.Friends.Min(f => f.Y - f.R), level.Friends.Max(f => f.Y + f.R));
    }

    // ------------------------------------------------------------------ what is free

    bool IsFree(Vector2 p) => MathF.Abs(p.X) < ShieldField.Wall && p.Y > ShieldField.Bottom && p.Y < ShieldField.Top
        && level.Things.All(t => t.Distance(p) > Away) && level.Friends.All(f => Vector2.Distance(p, new(f.X, f.Y)) > f.R + Away);

    bool IsFree(Vector2[] way) => way.Zip(way.Skip(1)).All(s =>
    {
        int steps = (int)(Vector2.Distance(s.First, s.Second) / Step) + 1;
        return Enumerable.Range(0, steps + 1).All(i => IsFree(Vector2.Lerp(s.First, s.Second, (float)i / steps)));
    });

    /// <summary>The first free one, or the last of all.</summary>
    Vector2[] FirstFree(IEnumerable<Vector2[]> ways)
    {
        Vector2[] last = [];
        foreach (var way in ways) if (IsFree(last = way)) break;
        return last;
    }

    // ------------------------------------------------------------------ shapes

    static Vector2[] Shape(params Vector2[] corners) => [.. ShieldPlan.Curve([.. corners.Where((p, i) => i == 0 || p != corners[i - 1])])];

    Vector2[] Legs(float l, float r, float t, float lowest)
    {
        return Shape(new(l, Foot(l)), new(l, t), new(r, t), new(r, Foot(r)));

        float Foot(float x)
        {
            float y = t;
            while (y - Step > lowest && IsFree(new Vector2(x, y - Step))) y -= Step;
            return y;
        }
    }

    static Vector2[] Box(float l, float r, float t, float b) => Shape(new((l + r) / 2, t), new(l, t), new(l, b), new(r, b), new(r, t), new((l + r) / 2, t));

    (float L, float R, float T, float B) Around(float m) => (MathF.Max(-Side, left - m), MathF.Min(Side, right + m), MathF.Min(High, top + m), low - m);

    public Vector2[] Arch() => FirstFree(Margins.Select(m => { var a = Around(m); return Legs(a.L, a.R, a.T, low - .3f); }));
    public Vector2[] LongArch() => FirstFree(Margins.Select(m => { var a = Around(m); return Legs(a.L, a.R, a.T, Deep); }));

    public Vector2[] Ring() => Margins.Select(m => { var a = Around(m); return Box(a.L, a.R, a.T, a.B); }).FirstOrDefault(IsFree) ?? Arch();

    public Vector2[] Tent()
    {
        List<Vector2[]> all = [];
        for (float side = 4.1f; side > MathF.Max(-left, right); side -= .4f)
            for (float t = 5.2f; t > top + Away; t -= .2f) all.Add(Legs(-side, side, t, Deep));
        return all.Count > 0 ? FirstFree(all) : LongArch();
    }

    /// <summary>Round everybody and the nearest thing that floats.</summary>
    public Vector2[] Sack()
    {
        Vector2 middle = new((left + right) / 2, (low + top) / 2);
        if (level.Things.Where(t => t.H > 0).MinBy(t => t.Distance(middle)) is not { } thing) return Ring();
        return Margins.Select(m => Box(
            MathF.Max(-Side, MathF.Min(left, thing.X - thing.W / 2) - m), MathF.Min(Side, MathF.Max(right, thing.X + thing.W / 2) + m),
            MathF.Min(High, MathF.Max(top, thing.Y) + m), MathF.Min(low, thing.Y - thing.H) - m)).FirstOrDefault(IsFree) ?? Ring();
    }

    /// <summary>As wide as there is room.</summary>
    public Vector2[] Raft()
    {
        for (float side = 4.15f; side >= 2.6f; side -= .3f)
            foreach (float m in Margins)
                if (-side < left && side > right && Box(-side, side, MathF.Min(High, top + m), low - m) is var box && IsFree(box)) return box;
        return Ring();
    }

    /// <summary>
    /// A great bag: as far round everybody as <paramref name="far"/>, and along whatever stands in the way, so that it hooks in by itself.
    /// Where a friend sits on the ground it is open.
    /// </summary>
    public Vector2[] Bag(float far)
    {
        const float cell = .15f, room = .45f;
        const int wide = 60, tall = 78;
        Vector2 corner = new(-4.43f, -6.2f);
        HashSet<(int X, int Y)> inside = [];
        Queue<(int X, int Y)> open = new([((int)MathF.Round((level.Friends[0].X - corner.X) / cell), (int)MathF.Round((level.Friends[0].Y - corner.Y) / cell))]);
        while (open.TryDequeue(out var at))
        {
            if (!Holds(at) || !inside.Add(at)) continue;
            for (int i = 0; i < 8; i += 2) open.Enqueue(Next(at, i));
        }
        if (inside.Count == 0) return [];

        // round the rim, from the top against the clock: always as far to the right as there is room
        var first = inside.OrderByDescending(p => p.Y).ThenBy(p => Math.Abs(p.X - wide / 2)).First();
        List<Vector2> rim = [];
        var now = first;
        for (int heading = 6; rim.Count == 0 || now != first && rim.Count < wide * tall;)
        {
            rim.Add(Place(now));
            heading = Enumerable.Range(0, 8).Select(i => (heading + 11 - i) % 8).FirstOrDefault(h => inside.Contains(Next(now, h)), heading);
            now = Next(now, heading);
        }
        rim = [.. rim.Where((_, i) => i % 2 == 0)];
        if (rim.TrueForAll(IsFree)) return [.. rim, rim[0]];
        // the longest piece that touches nobody
        return Enumerable.Range(0, rim.Count).Select(from => Enumerable.Range(from, rim.Count).Select(i => rim[i % rim.Count]).TakeWhile(IsFree).ToArray()).MaxBy(piece => piece.Length)!;

        Vector2 Place((int X, int Y) p) => corner + new Vector2(p.X, p.Y) * cell;
        // from the top with the clock
        static (int X, int Y) Next((int X, int Y) p, int heading) => (p.X + (heading % 4 == 0 ? 0 : heading < 4 ? 1 : -1), p.Y + (heading is 2 or 6 ? 0 : heading is > 2 and < 6 ? -1 : 1));
        bool Holds((int X, int Y) p) => p.X >= 0 && p.Y >= 0 && p.X < wide && p.Y < tall && Place(p) is var at
            && at.X >= left - far && at.X <= right + far && at.Y >= low - far && at.Y <= top + far && level.Things.All(t => t.Distance(at) > room);
    }

    /// <summary>The answer of another level, laid round these friends, and mirrored.</summary>
    public IEnumerable<Vector2[]> Like(ShieldLevel other)
    {
        var there = new ShieldPlayers(other);
        Vector2 from = new((there.left + there.right) / 2, (there.low + there.top) / 2), to = new((left + right) / 2, (low + top) / 2);
        return new[] { 1, -1 }.Select(side => other.Solution.FirstWay.Select(p => Vector2.Clamp(to + (p - from) * new Vector2(side, 1),
            new(-Side, Deep), new(Side, High))).ToArray());
    }

    /// <summary>Free arches of any size; fewer where there is hardly room for one.</summary>
    public IEnumerable<Vector2[]> Arches(int count, int seed)
    {
        var random = new Random(seed);
        for (int tries = 0; count > 0 && tries < 4000; tries++)
        {
            float l = left - Any(.35f, 1.8f), r = right + Any(.35f, 1.8f), t = top + Any(.35f, 1.4f);
            var way = Shape(new(l, Foot(l, t)), new(l, t), new(r, t), new(r, Foot(r, t)));
            if (!IsFree(way)) continue;
            count--;
            yield return way;
        }

        float Any(float from, float to) => from + (to - from) * random.NextSingle();
        float Foot(float x, float t)
        {
            float lowest = random.Next(2) == 0 ? Deep : MathF.Max(Deep, low + Any(-3, .5f)), y = t;
            while (y - Step > lowest && IsFree(new Vector2(x, y - Step))) y -= Step;
            return y;
        }
    }
}
