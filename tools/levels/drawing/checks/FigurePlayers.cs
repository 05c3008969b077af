using System.Numerics;

namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>
/// Cheap players of One Stroke. After three dead ends every figure shows where it can be begun, so they all begin there, first in the one
/// corner, then in the other, and choose each path by one rule of thumb.
/// </summary>
static class FigurePlayers
{
    /// <summary>The open path with the least value is taken.</summary>
    /// <param name="came">The direction in which the stroke arrived.</param>
    /// <param name="open">How many open paths a corner has.</param>
    delegate float Rule(Figure f, int corner, int path, Vector2 came, Func<int, int> open);

    /// <summary>What hangs on the direction in which the player looks when he begins.</summary>
    static readonly (string Name, Rule Rule)[] turning =
    [
        ("left", (f, c, i, came, _) => Turn(came, Leaves(f, c, i))),
        ("right", (f, c, i, came, _) => -Turn(came, Leaves(f, c, i))),
        ("straight on", (f, c, i, came, _) => MathF.Abs(Turn(came, Leaves(f, c, i)))),
        ("sharpest", (f, c, i, came, _) => -MathF.Abs(Turn(came, Leaves(f, c, i)))),
    ];
    static readonly (string Name, Vector2 At)[] facing = [("up", new(0, -1)), ("east", new(1, 0)), ("down", new(0, 1)), ("west", new(-1, 0))];

    static readonly (string Name, Rule Rule)[] others =
    [
        ("shortest", (f, _, i, _, _) => f.Paths[i].Length),
        ("longest", (f, _, i, _, _) => -f.Paths[i].Length),
        ("nearest corner", (f, c, i, _, _) => Vector2.Distance(f.Corners[c], End(f, c, i))),
        ("left side first", (f, _, i, _, _) => f.Paths[i].Middle.X),
        ("right side first", (f, _, i, _, _) => -f.Paths[i].Middle.X),
        ("top first", (f, _, i, _, _) => f.Paths[i].Middle.Y),
        ("bottom first", (f, _, i, _, _) => -f.Paths[i].Middle.Y),
        ("outside first", (f, _, i, _, _) => -f.Paths[i].Middle.Length()),
        ("inside first", (f, _, i, _, _) => f.Paths[i].Middle.Length()),
        ("busiest corner", (f, c, i, _, open) => -open(f.Paths[i].Other(c))),
        ("quietest corner", (f, c, i, _, open) => open(f.Paths[i].Other(c))),
        // the same by where a path sets out, or by the corner to which it leads
        ("leftwards", (f, c, i, _, _) => Leaves(f, c, i).X),
        ("rightwards", (f, c, i, _, _) => -Leaves(f, c, i).X),
        ("upwards", (f, c, i, _, _) => Leaves(f, c, i).Y),
        ("downwards", (f, c, i, _, _) => -Leaves(f, c, i).Y),
        ("leftmost corner", (f, c, i, _, _) => End(f, c, i).X),
        ("rightmost corner", (f, c, i, _, _) => -End(f, c, i).X),
        ("highest corner", (f, c, i, _, _) => End(f, c, i).Y),
        ("lowest corner", (f, c, i, _, _) => -End(f, c, i).Y),
    ];

    /// <summary>So many figures a rule may win from <see cref="FigureCheck.Begun"/> on: every fourth, and a dozen that stay easy.</summary>
    public const int Most = 22;

    public static IReadOnlyList<(string Name, Func<Figure, bool> Wins)> All { get; } =
    [
        .. others.Select(o => (o.Name, (Func<Figure, bool>)(f => Wins(f, o.Rule, -Vector2.UnitY)))),
        .. from t in turning
           from way in facing
           select ($"{t.Name} {way.Name}", (Func<Figure, bool>)(f => Wins(f, t.Rule, way.At))),
    ];

    /// <summary>How often any corner and any open path win.</summary>
    public static double Careless(Figure f)
    {
        Dictionary<(int, int), double> known = [];
        double Wins(int corner, int traced)
        {
            if (traced == (1 << f.Paths.Count) - 1) return 1;
            if (known.TryGetValue((corner, traced), out double chance)) return chance;
            return known[(corner, traced)] = f.Leaving(corner).Where(i => (traced & 1 << i) == 0).Select(i => Wins(f.Paths[i].Other(corner), traced | 1 << i)).DefaultIfEmpty().Average();
        }
        return Enumerable.Range(0, f.Corners.Count).Average(c => Wins(c, 0));
    }

    static bool Wins(Figure f, Rule rule, Vector2 facing) => f.OddCorners.DefaultIfEmpty().Any(start =>
    {
        var (corner, came, traced) = (start, facing, new bool[f.Paths.Count]);
        while (traced.Contains(false))
        {
            int path = f.Leaving(corner).Where(i => !traced[i]).DefaultIfEmpty(-1).MinBy(i => i < 0 ? 0 : MathF.Round(rule(f, corner, i, came, c => f.Leaving(c).Count(k => !traced[k])), 3));
            if (path < 0) return false;
            traced[path] = true;
            int end = f.Paths[path].Other(corner);
            (corner, came) = (end, -Leaves(f, end, path));
        }
        return true;
    });

    static Vector2 End(Figure f, int corner, int path) => f.Corners[f.Paths[path].Other(corner)];

    static Vector2 Leaves(Figure f, int corner, int path)
    {
        var way = f.Paths[path].From(corner);
        return Vector2.Normalize(way[Math.Max(1, way.Length / 8)] - way[0]);
    }

    static float Turn(Vector2 from, Vector2 to) => MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to));
}
