using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Needle;

/// <summary>Where the needle is on a candy: on which part of the outline, in the shape, or beside both.</summary>
/// <param name="Outer">The part of the outline, or -1.</param>
/// <param name="Inner">A patch inside the shape, or -1.</param>
/// <param name="Green">So near to the outline that the trail is green.</param>
public readonly record struct Spot(int Outer, int Inner, bool Green);

/// <summary>
/// The plain geometry of one candy, round 0,0: its outline in even parts, which piece each part belongs to, and the patches
/// inside the shape that crack it.
/// </summary>
public sealed class CandyShape
{
    public const float Radius = 436, Size = 272;
    const float Part = 45, Outside = 60, Inside = 45, Patch = 170, GreenTo = 30, Step = 6;
    /// <summary>Directions of the cracks that run from the shape to the rim, in degrees.</summary>
    static readonly float[] usual = [-152, -92, -34, 26, 86, 146], fish = [-152, -92, -40, 5, 50, 110];

    readonly SKPath path;
    readonly Vector2[] outline;
    readonly SKRect[] areas;

    public CandyShape(int kind)
    {
        path = NeedleArt.NeedleShape(kind, Size);
        Cracks = kind == 3 ? fish : usual;
        using var way = new SKPathMeasure(path, false, 4);
        areas = new SKRect[Cracks.Length];
        float length = way.Length;
        outline = new Vector2[(int)(length / Step)];
        for (int i = 0; i < outline.Length; i++) { way.GetPosition(length * i / outline.Length, out var p); outline[i] = new(p.X, p.Y); }
        Parts = (int)MathF.Round(length / Part);
        PieceOf = [.. Enumerable.Range(0, Parts).Select(i => PieceAt(outline[(int)((i + .5f) * outline.Length / Parts)]))];
    }

    public SKPath Path => path;
    public float[] Cracks { get; }
    public int Pieces => Cracks.Length;
    public int Parts { get; }
    /// <summary>The piece to which each part of the outline belongs.</summary>
    public int[] PieceOf { get; }
    public IReadOnlyList<Vector2> Outline => outline;

    /// <summary>The part to which a point of the outline belongs.</summary>
    public int PartOf(int point) => point * Parts / outline.Length;

    int PieceAt(Vector2 p)
    {
        float a = MathF.Atan2(p.Y, p.X) * 180 / MathF.PI;
        for (int i = 0; i < Cracks.Length - 1; i++) if (a >= Cracks[i] && a < Cracks[i + 1]) return i;
        return Cracks.Length - 1;
    }

    public Spot At(Vector2 p)
    {
        int near = 0;
        float best = float.MaxValue;
        for (int i = 0; i < outline.Length; i++)
        {
            float d = Vector2.DistanceSquared(outline[i], p);
            if (d < best) (near, best) = (i, d);
        }
        float far = MathF.Sqrt(best);
        bool inside = path.Contains(p.X, p.Y);
        if (far <= (inside ? Inside : Outside)) return new(PartOf(near), -1, far <= GreenTo);
        return new(-1, inside ? (int)((p.X + 500) / Patch) * 100 + (int)((p.Y + 500) / Patch) : -1, false);
    }

    /// <summary>Round a piece, or round the shape for -1.</summary>
    public SKRect Area(int piece)
    {
        if (piece < 0) return path.Bounds;
        if (areas[piece].IsEmpty) { using var p = Piece(piece); areas[piece] = p.Bounds; }
        return areas[piece];
    }

    /// <summary>The piece between two cracks, without the shape.</summary>
    public SKPath Piece(int i)
    {
        using var disc = Circle(0, 0, Radius);
        float to = i + 1 < Cracks.Length ? Cracks[i + 1] : Cracks[0] + 360;
        using var wedge = NeedleArt.NeedleWedge(0, 0, Radius, Cracks[i], to);
        using var whole = wedge.Op(disc, SKPathOp.Intersect)!;
        return whole.Op(path, SKPathOp.Difference)!;
    }
}
