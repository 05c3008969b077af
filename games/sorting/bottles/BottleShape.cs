namespace Tessarine.Games.Sorting.Bottles;

/// <summary>
/// The form of a bottle and how liquid lies in it. Stage units around the middle of the base, the mouth at the top.
/// Liquid is measured in layers; every layer has the same area, however the bottle leans.
/// </summary>
public static class BottleShape
{
    public const float Height = 512, HalfWidth = 84;
    /// <summary>From the middle of the mouth to the lip that liquid runs over.</summary>
    public const float HalfMouth = 37;
    const float FullTo = -390;
    const string Outside = "M-50 -512 L50 -512 L50 -466 C50 -434 84 -430 84 -386 L84 -46 Q84 0 38 0 L-38 0 Q-84 0 -84 -46 L-84 -386 C-84 -430 -50 -434 -50 -466 Z";
    const string Inside = "M-37 -520 L37 -520 L37 -464 C37 -424 71 -420 71 -382 L71 -48 Q71 -15 38 -15 L-38 -15 Q-71 -15 -71 -48 L-71 -382 C-71 -420 -37 -424 -37 -464 Z";

    public static SKPath Outer() => Kit.Svg(Outside);
    public static readonly SKPath Inner = Kit.Svg(Inside);

    const int Points = 280;
    static readonly Vector2[] outline = Outline();
    static readonly float layerArea = Below(outline, FullTo).Area / BottleLevel.Layers;
    /// <summary>What the bottle can still hold, by whole degrees of tilt.</summary>
    static readonly float[] holds = [.. Enumerable.Range(0, 131).Select(Holds)];

    static Vector2[] Outline()
    {
        using var measure = new SKPathMeasure(Inner, true);
        return [.. Enumerable.Range(0, Points).Select(i => { measure.GetPosition(measure.Length * i / Points, out var p); return new Vector2(p.X, p.Y); })];
    }

    /// <summary>The liquid as seen along its own level: an outline turned by the lean, and lines across it.</summary>
    public readonly ref struct Lying
    {
        readonly ReadOnlySpan<Vector2> ring;
        readonly float top, bottom;

        public Lying(float lean, Span<Vector2> room)
        {
            var turn = Matrix3x2.CreateRotation(lean * MathF.PI / 180);
            (top, bottom) = (float.MaxValue, float.MinValue);
            for (int i = 0; i < Points; i++)
            {
                room[i] = Vector2.Transform(outline[i], turn);
                (top, bottom) = (MathF.Min(top, room[i].Y), MathF.Max(bottom, room[i].Y));
            }
            ring = room[..Points];
        }

        public float Bottom => bottom;

        /// <summary>The height up to which so many layers fill the bottle, found by halving.</summary>
        public float Level(float layers)
        {
            float high = top, low = bottom, area = layers * layerArea;
            for (int i = 0; i < 16; i++)
            {
                float middle = (high + low) / 2;
                if (Below(ring, middle).Area > area) high = middle; else low = middle;
            }
            return (high + low) / 2;
        }

        /// <summary>From wall to wall at a height.</summary>
        public (float Left, float Right) Across(float level) { var (_, l, r) = Below(ring, level); return (l, r); }
    }

    /// <summary>Room that a <see cref="Lying"/> needs.</summary>
    public static Vector2[] Room() => new Vector2[Points];

    /// <summary>The tilt at which so many layers just reach the lower lip.</summary>
    public static float TiltFor(float layers)
    {
        int i = 1;
        while (i < holds.Length - 1 && holds[i] > layers) i++;
        float more = holds[i - 1] - holds[i];
        return more <= 0 ? i : i - Math.Clamp((layers - holds[i]) / more, 0, 1);
    }

    static float Holds(int tilt)
    {
        var turn = Matrix3x2.CreateRotation(tilt * MathF.PI / 180);
        float lip = Vector2.Transform(new(HalfMouth, -Height), turn).Y;
        // what still lies in the corner of the base beyond a right angle has a way out
        return MathF.Max(0, Below([.. outline.Select(p => Vector2.Transform(p, turn))], lip).Area / layerArea - .02f);
    }

    /// <summary>The area beneath a level line, and where the line meets the walls.</summary>
    static (float Area, float Left, float Right) Below(ReadOnlySpan<Vector2> ring, float level)
    {
        float area = 0, left = float.MaxValue, right = float.MinValue;
        Vector2 first = default, last = default;
        bool any = false;
        var from = ring[^1];
        foreach (var to in ring)
        {
            if (from.Y >= level != to.Y >= level)
            {
                var cut = Vector2.Lerp(from, to, (level - from.Y) / (to.Y - from.Y));
                (left, right) = (MathF.Min(left, cut.X), MathF.Max(right, cut.X));
                Next(cut);
            }
            if (to.Y >= level) Next(to);
            from = to;
        }
        return (MathF.Abs(area + last.X * first.Y - first.X * last.Y) / 2, left, right);

        void Next(Vector2 p)
        {
            if (any) area += last.X * p.Y - p.X * last.Y; else first = p;
            (last, any) = (p, true);
        }
    }
}
