using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

public enum Side { Top, Bottom, Front, Back, Left, Right }

/// <summary>
/// A moulded block or cylinder that can be seen from anywhere: flat faces, every edge rounded. It stands on its origin.
/// Make it once and keep it. One costs about as much as a small picture: what turns is drawn live, what rests is kept as a picture.
/// </summary>
public sealed class Solid
{
    /// <summary>Strips in the quarter round of an edge, and in a corner that is large.</summary>
    const int Strips = 7, Fine = 9;
    const int Rings = 2 * (Strips + 1);

    /// <summary>Closed rings of points from the foot to the top, and which way the surface looks there.</summary>
    readonly Vector3[] at, way;
    readonly int around;
    readonly ushort[] triangles;

    public float Width { get; }
    public float Height { get; }
    public float Depth { get; }

    /// <param name="edge">Radius of the upper and lower edges.</param>
    /// <param name="corner">Radius of the upright edges; half the width makes a cylinder.</param>
    /// <param name="lean">How much narrower the top is, on each side.</param>
    /// <param name="foot">Radius of the lower edge where it differs.</param>
    public Solid(float width, float height, float depth, float edge, float corner = 0, float lean = 0, float foot = -1)
    {
        (Width, Height, Depth) = (width, height, depth);
        if (foot < 0) foot = edge;
        corner = MathF.Min(MathF.Min(width, depth) / 2, MathF.Max(corner, MathF.Max(edge, foot)));
        const float quarter = MathF.PI / 2;
        int strips = corner > 1.5f * edge ? Fine : Strips;
        around = 4 * (strips + 1);
        (at, way, triangles) = (new Vector3[Rings * around], new Vector3[Rings * around], Triangles(around));
        float slope = MathF.Atan2(lean, height - edge - foot);
        for (int ring = 0; ring < Rings; ring++)
        {
            bool top = ring > Strips;
            float t = ring % (Strips + 1) / (float)Strips;
            float rise = top ? slope + (quarter - slope) * t : -quarter + (slope + quarter) * t;
            float r = top ? edge : foot, inset = (top ? lean : 0) + r * (1 - MathF.Cos(rise));
            float y = (top ? height - r : r) + r * MathF.Sin(rise);
            float round = MathF.Max(0, corner - inset);
            float halfWidth = width / 2 - MathF.Max(corner, inset), halfDepth = depth / 2 - MathF.Max(corner, inset);
            for (int j = 0; j < around; j++)
            {
                int side = j / (strips + 1);
                var (sin, cos) = MathF.SinCos(quarter * (side + j % (strips + 1) / (float)strips));
                at[ring * around + j] = new((side is 0 or 3 ? halfWidth : -halfWidth) + round * cos, y, (side < 2 ? halfDepth : -halfDepth) + round * sin);
                way[ring * around + j] = new(MathF.Cos(rise) * cos, MathF.Sin(rise), MathF.Cos(rise) * sin);
            }
        }
    }

    public static Solid Cylinder(float radius, float height, float edge, float lean = 0, float foot = -1) =>
        new(2 * radius, height, 2 * radius, edge, radius, lean, foot);

    static ushort[] Triangles(int around)
    {
        List<int> all = [];
        for (int ring = 0; ring < Rings - 1; ring++)
            for (int j = 0; j < around; j++)
            {
                int a = ring * around + j, b = ring * around + (j + 1) % around;
                all.AddRange([a, a + around, b + around, a, b + around, b]);
            }
        int last = (Rings - 1) * around;
        for (int j = 1; j < around - 1; j++) all.AddRange([last, last + j + 1, last + j, 0, j, j + 1]);
        return [.. all.Select(i => (ushort)i)];
    }

    // ------------------------------------------------------------------ shapes on the stage

    /// <summary>What the solid covers on the stage.</summary>
    public SKPath Outline(Spot spot) => Hull.Of(Array.ConvertAll(at, spot.Point));

    /// <summary>What it covers of the table beneath it, grown a little: its shadow.</summary>
    public SKPath Foot(Spot spot, float grow = 1.04f) =>
        Hull.Of(Array.ConvertAll(at.AsSpan(Strips * around, around).ToArray(), v => spot.Point(new(v.X * grow, 0, v.Z * grow))));

    /// <summary>Lays a drawing (0, 0 is the middle of the face, y down) onto a face; null when the face looks away.</summary>
    public SKPath? On(Spot spot, Side side, SKPath drawn)
    {
        Vector3 x = Vector3.UnitX, y = Vector3.UnitY, z = Vector3.UnitZ, middle = new(0, Height / 2, 0);
        var (outward, far, right, down) = side switch
        {
            Side.Top => (y, Height / 2, x, z),
            Side.Bottom => (-y, Height / 2, x, -z),
            Side.Front => (z, Depth / 2, x, -y),
            Side.Back => (-z, Depth / 2, -x, -y),
            Side.Left => (-x, Width / 2, z, -y),
            _ => (x, Width / 2, -z, -y),
        };
        return spot.Way(outward).Z < .02f ? null : spot.Lay(drawn, middle + outward * far, right, down);
    }

    // ------------------------------------------------------------------ drawing

    /// <param name="gloss">0.9 enamel, 0.5 plastic, 0.35 soap.</param>
    public void Draw(SKCanvas c, Spot spot, Hue hue, float gloss = .5f)
    {
        var points = Array.ConvertAll(at, spot.Point);
        using var edge = Hull.Of([.. points]);
        var b = edge.Bounds;
        var tones = new SKColor[points.Length];
        var shine = Pal.Mix(hue.Light, SKColors.White, .6f);
        for (int i = 0; i < points.Length; i++)
        {
            var n = spot.Way(way[i]);
            // flat faces too grow lighter upwards
            float high = (b.MidY - points[i].Y) / b.Height;
            tones[i] = Pal.Mix(Daylight.Tone(hue, Daylight.On(n) + .1f * high), shine, gloss * Daylight.Shine(n, 36));
        }

        // what looks away stays three times the same point, and so unseen
        var seen = new ushort[triangles.Length];
        for (int i = 0; i < seen.Length; i += 3)
        {
            SKPoint p = points[triangles[i]], q = points[triangles[i + 1]], r = points[triangles[i + 2]];
            if ((q.X - p.X) * (r.Y - p.Y) - (q.Y - p.Y) * (r.X - p.X) >= 0) continue;
            Array.Copy(triangles, i, seen, i, 3);
        }

        // the triangles have hard edges: a clean rim lies under them
        Fill(c, edge, Daylight.Tone(hue, .42f));
        c.Save();
        c.ClipPath(edge, SKClipOperation.Intersect, true);
        using var paint = new SKPaint { Color = SKColors.White };
        c.DrawVertices(SKVertexMode.Triangles, points, null, tones, SKBlendMode.Dst, seen, paint);
        c.Restore();
    }
}
