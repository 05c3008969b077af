namespace Tessarine.Games.Duels.Pool;

/// <summary>
/// Where everything is, in world units: 200 stage units each, y up, the middle of the table at 0,0. Balls bounce off the
/// same numbers with which the table is drawn.
/// </summary>
public static class PoolTable
{
    public const float Unit = 200;
    /// <summary>The middle of the cloth on the stage.</summary>
    public const float MiddleX = 540, MiddleY = 940;
    public const float Radius = 46 / Unit;
    /// <summary>The table with its wood, on the stage.</summary>
    public static readonly SKRect Frame = new(30, 186, 1050, 1690);

    /// <summary>Half the cloth, and how far the noses of the cushions stand in.</summary>
    const float HalfWidth = 418 / Unit, HalfHeight = 668 / Unit, Nose = 16 / Unit, Back = 20 / Unit;
    /// <summary>Noses end so far from the cloth's corner and from the middle of a side pocket; then they lead back at an angle.</summary>
    const float CornerMouth = 128 / Unit, SideMouth = 98 / Unit, CornerSlant = 34 / Unit, SideSlant = 16 / Unit;
    /// <summary>A ball is in when its middle is so near to the pocket's: on the brass it tips over, so that hardly any is left hanging.</summary>
    public const float PocketReach = 70 / Unit;
    /// <summary>A ball that rests so near to the middle of a pocket is seen to hang over the hole.</summary>
    public const float PocketLip = 90 / Unit;

    public static readonly Vector2[] Pockets =
    [
        new(-HalfWidth - .02f, HalfHeight + .02f), new(HalfWidth + .02f, HalfHeight + .02f), new(-HalfWidth - .12f, 0), new(HalfWidth + .12f, 0),
        new(-HalfWidth - .02f, -HalfHeight - .02f), new(HalfWidth + .02f, -HalfHeight - .02f),
    ];
    public static bool IsCorner(int pocket) => pocket is not (2 or 3);

    /// <summary>Each cushion from rail to rail: back corner, the two ends of its nose, back corner.</summary>
    public static readonly Vector2[][] Cushions = [.. Build()];

    /// <summary>Every edge off which a ball bounces.</summary>
    public static readonly (Vector2 A, Vector2 B)[] Edges = [.. Cushions.SelectMany(c => c.Zip(c.Skip(1)))];

    public static readonly Vector2 CueSpot = new(0, -1.45f), RackSpot = new(0, .8f);
    public static Vector2 ToStage(Vector2 p) => new(MiddleX + p.X * Unit, MiddleY - p.Y * Unit);
    public static Vector2 ToWorld(Vector2 s) => new((s.X - MiddleX) / Unit, (MiddleY - s.Y) / Unit);

    static IEnumerable<Vector2[]> Build()
    {
        foreach (int d in new[] { 1, -1 })
        {
            float nose = d * (HalfHeight - Nose), back = d * (HalfHeight + Back), x = HalfWidth - CornerMouth;
            yield return [new(-x - CornerSlant, back), new(-x, nose), new(x, nose), new(x + CornerSlant, back)];
            nose = d * (HalfWidth - Nose);
            back = d * (HalfWidth + Back);
            float top = HalfHeight - CornerMouth;
            yield return [new(back, top + CornerSlant), new(nose, top), new(nose, SideMouth), new(back, SideMouth - SideSlant)];
            yield return [new(back, -SideMouth + SideSlant), new(nose, -SideMouth), new(nose, -top), new(back, -top - CornerSlant)];
        }
    }

    /// <summary>How far a ball can roll that way before it touches a cushion.</summary>
    public static float ToCushion(Vector2 from, Vector2 way)
    {
        float Until(float at, float speed, float half) => speed == 0 ? float.MaxValue : MathF.Max(0, (MathF.CopySign(half - Nose - Radius, speed) - at) / speed);
        return MathF.Min(Until(from.X, way.X, HalfWidth), Until(from.Y, way.Y, HalfHeight));
    }

    /// <summary>The spot, or the free place nearest to it.</summary>
    public static Vector2 FreePlace(Vector2 wanted, IEnumerable<Vector2> others)
    {
        const float gap = 2 * Radius + .01f, step = .04f;
        var taken = others.ToArray();
        for (float r = 0; r < 3; r += step)
            for (int i = 0; i < 24; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
                var at = wanted + r * new Vector2(cos, sin);
                if (MathF.Abs(at.X) > HalfWidth - Nose - Radius || MathF.Abs(at.Y) > HalfHeight - Nose - Radius) continue;
                if (taken.All(t => Vector2.Distance(t, at) >= gap)) return at;
            }
        return wanted;
    }
}
