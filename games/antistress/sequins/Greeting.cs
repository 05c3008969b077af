namespace Tessarine.Games.Antistress.Sequins;

/// <summary>What the brush draws by itself when the player comes in, until a finger takes it over.</summary>
sealed class Greeting
{
    const float Pace = 46;

    /// <summary>Each stroke through a few points, and nearly straight between them.</summary>
    static readonly Vector2[][][] figures =
    [
        [[new(350, 470), new(350, 690)], [new(730, 470), new(730, 690)], [.. Arc(540, 960, 300, 15, 165)]],
        [[.. Heart(540, 860, 21)]],
        [[new(350, 470), new(350, 690)], [new(640, 590), new(850, 570)], [.. Arc(540, 960, 300, 15, 165)]],
    ];

    static IEnumerable<Vector2> Arc(float x, float y, float r, float from, float to)
    {
        for (int i = 0; i <= 24; i++)
        {
            var (s, c) = MathF.SinCos((to + (from - to) * i / 24) * MathF.PI / 180);
            yield return new(x + r * c, y + r * s);
        }
    }

    static IEnumerable<Vector2> Heart(float x, float y, float size)
    {
        for (int i = 0; i <= 48; i++)
        {
            float t = MathF.Tau * i / 48, side = MathF.Sin(t);
            yield return new(x + size * 16 * side * side * side, y - size * (13 * MathF.Cos(t) - 5 * MathF.Cos(2 * t) - 2 * MathF.Cos(3 * t) - MathF.Cos(4 * t)));
        }
    }

    readonly Vector2[][] strokes;
    int stroke = -1, point;
    Vector2 at;

    public Greeting(int figure) => strokes = figures[figure % figures.Length];

    public static int Count => figures.Length;

    /// <summary>The next place of the brush, and whether a new stroke begins there; null at the end.</summary>
    public (Vector2 At, bool Begins)? Next()
    {
        if (stroke < 0 || point == strokes[stroke].Length)
        {
            if (++stroke == strokes.Length) { stroke--; return null; }
            (at, point) = (strokes[stroke][0], 1);
            return (at, true);
        }
        var way = strokes[stroke][point] - at;
        if (way.Length() <= Pace) at = strokes[stroke][point++];
        else at += Vector2.Normalize(way) * Pace;
        return (at, false);
    }
}
