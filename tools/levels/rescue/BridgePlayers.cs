using System.Numerics;
using Tessarine.Games.Rescue.Bridge;

namespace Tessarine.Levels;

/// <summary>Who draws into the levels of the bridge: players who know one stroke, and hands that tremble. Stage units.</summary>
static class BridgePlayers
{
    /// <summary>How high above the ground a line along it is drawn; how far a hand misses its place.</summary>
    const float Over = 46, Aside = 25, Tremble = 20, Piece = 40;
    /// <summary>What the paper takes.</summary>
    const float Left = 62, Right = 1018, Top = 215, Bottom = 1640;

    /// <summary>A harmless dash: it must lose everywhere, or there is no danger.</summary>
    public static Vector2[] Stub(BridgeLevel l) => [new(l.ChildX + 100, l.ChildGround - 68), new(l.ChildX + 134, l.ChildGround - 68)];

    /// <summary>What searches have found, in the measures of <see cref="Between"/>; the next search begins with it.</summary>
    public static readonly (string Name, Vector2[] Way)[] Found =
    [
        ("lid", [new(-.03f, 340), new(.35f, 410), new(.65f, 390)]),
        ("gable", [new(.1f, 300), new(.45f, 315), new(1.15f, 100)]),
        ("caret", [new(.44f, 310), new(.47f, 623), new(.1f, 88)]),
        ("hook", [new(.49f, 280), new(.4f, 582), new(.06f, 80)]),
        ("loop", [new(.13f, 37), new(1.06f, 63), new(1.08f, 378), new(-.02f, 418)]),
        ("pole", [new(.09f, 43), new(.01f, 487)]),
        ("zigzag", [new(-.06f, 286), new(.85f, 603), new(.24f, 505), new(.97f, 438)]),
        ("post", [new(.28f, 57), new(.33f, 594)]),
        ("fold", [new(.25f, 393), new(-.17f, 480), new(1.05f, 324), new(.84f, 299), new(.04f, 297)]),
    ];

    /// <summary>Of these, those that only a long search has brought to light: they may win as much as the rival.</summary>
    public static readonly string[] Strong = ["peak", "leg", "hook", "loop", "pole", "zigzag", "post", "fold"];

    /// <summary>One stroke for all levels, whatever they show.</summary>
    public static readonly (string Name, Func<BridgeLevel, Vector2[]> Draw)[] Cheap =
    [
        ("sky", l => Flat(l, MathF.Max(230, l.ChildGround - 430))),
        ("top", l => Flat(l, 240)),
        ("feet", l => [new(l.ChildX + 90, l.ChildGround - Over), new(l.DoorX - 60, l.DoorGround - Over)]),
        ("road", l => [.. Road(l)]),
        ("tent", l => [new(l.ChildX - 85, l.ChildGround - 40), new(l.ChildX - 85, Roof(l)), new(l.DoorX + 85, Roof(l)), new(l.DoorX + 85, l.DoorGround - 40)]),
        ("bag", l => [.. Road(l), new(l.DoorX + 85, l.DoorGround - Over), new(l.DoorX + 85, Roof(l)), new(l.ChildX - 85, Roof(l)), new(l.ChildX - 85, l.ChildGround - Over)]),
        ("hat", l => [new(l.ChildX - 80, l.ChildGround - 60), new(l.ChildX - 80, l.ChildGround - 300), new(l.ChildX + 80, l.ChildGround - 300), new(l.ChildX + 80, l.ChildGround - 60)]),
        ("wall", l => [new(l.ChildX - 85, l.ChildGround - 40), new(l.ChildX - 85, l.ChildGround - 300)]),
        ("slash", l => [new(l.ChildX + 75, l.ChildGround - 380), new(l.ChildX + 420, l.ChildGround - 60)]),
        ("arch", Arch),
        // always at the same place of the paper: a steep roof, and a leg with an arm
        ("peak", _ => [new(273, 1310), new(491, 367), new(951, 782)]),
        ("leg", _ => [new(429, 1350), new(397, 847), new(772, 894)]),
        .. Found.Select(f => (f.Name, (Func<BridgeLevel, Vector2[]>)(l => Between(l, f.Way)))),
    ];

    static Vector2[] Flat(BridgeLevel l, float y) => [new(l.ChildX + 110, y), new(l.DoorX - 60, y)];
    static float Roof(BridgeLevel l) => MathF.Min(l.ChildGround, l.DoorGround) - 330;

    static Vector2[] Arch(BridgeLevel l) => [.. Enumerable.Range(0, 17).Select(i =>
    {
        float t = i / 16f, from = l.ChildX + 90, to = l.DoorX - 60;
        return new Vector2(from + (to - from) * t, l.ChildGround + (l.DoorGround - l.ChildGround) * t - 50 - 330 * MathF.Sin(MathF.PI * t));
    })];

    /// <summary>The ground's own outline from the child to the door, with a dip to each button on the way.</summary>
    static IEnumerable<Vector2> Road(BridgeLevel l)
    {
        float from = l.ChildX + 90, to = l.DoorX - 60;
        List<Vector2> way = [];
        foreach (var g in l.Ledges.OrderBy(g => g.Left))
        {
            float a = MathF.Max(from, g.Left - 24), b = MathF.Min(to, g.Right + 24);
            if (a < b) way.AddRange([new(a, g.Ground - Over), new(b, g.Ground - Over)]);
        }
        foreach (var button in new[] { l.Switch, l.Bell })
            if (button != null && way.FindIndex(p => p.X > button.X) is > 0 and var i)
            {
                var (p, q) = (way[i - 1], way[i]);
                float y = p.Y + (q.Y - p.Y) * (button.X - p.X) / (q.X - p.X);
                way.InsertRange(i, [new(button.X - 22, y), new(button.X - 8, button.Y), new(button.X + 8, button.Y), new(button.X + 22, y)]);
            }
        return way;
    }

    /// <summary>Places that fit every level: X is the share of the way from the child to the door, Y the height over the ground there.</summary>
    public static Vector2[] Between(BridgeLevel l, params Vector2[] way) => [.. way.Select(p => new Vector2(
        Math.Clamp(l.ChildX + p.X * (l.DoorX - l.ChildX), Left, Right),
        Math.Clamp(l.ChildGround + (l.DoorGround - l.ChildGround) * Math.Clamp(p.X, 0, 1) - p.Y, Top, Bottom)))];

    /// <summary>A little to each side.</summary>
    public static readonly Vector2[] Sides = [.. Enumerable.Range(0, 8).Select(i => Aside * new Vector2(MathF.Cos(i * MathF.PI / 4), MathF.Sin(i * MathF.PI / 4)))];

    /// <summary>The same stroke by sixteen unsteady hands: half of them draw it aside, the others tremble.</summary>
    public static IEnumerable<Vector2[]> Unsteady(IReadOnlyList<Vector2> way, int seed) =>
        Sides.Select(s => way.Select(p => p + s).ToArray()).Concat(Enumerable.Range(0, 8).Select(i => Shaken(way, new(seed * 8 + i))));

    static Vector2[] Shaken(IReadOnlyList<Vector2> way, Random random)
    {
        float a = random.NextSingle() * MathF.Tau, b = random.NextSingle() * MathF.Tau, f = .004f + .008f * random.NextSingle(), gone = 0;
        Vector2 Shake(Vector2 p) => p + Tremble * new Vector2(MathF.Sin(a + gone * f), MathF.Sin(b + 1.3f * gone * f));
        List<Vector2> shaken = [Shake(way[0])];
        for (int i = 1; i < way.Count; i++)
        {
            float length = Vector2.Distance(way[i - 1], way[i]);
            int pieces = Math.Max(1, (int)MathF.Round(length / Piece));
            for (int k = 1; k <= pieces; k++)
            {
                gone += length / pieces;
                shaken.Add(Shake(Vector2.Lerp(way[i - 1], way[i], (float)k / pieces)));
            }
        }
        return [.. shaken];
    }
}
