using System.Text.Json;
using System.Text.Json.Serialization;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Pins;

/// <summary>One level as plain data, in stage units.</summary>
public sealed record PinLevel
{
    /// <summary>What a player would tell a friend about it.</summary>
    public string Idea { get; set; } = "";
    /// <summary>Rooms and shafts as simple outlines ("x,y x,y x,y; ..."); together they are the hollow in the block.</summary>
    public string Rooms { get; set; } = "";
    public PinHeap[] Heaps { get; set; } = [];
    public PinRod[] Pins { get; set; } = [];
    /// <summary>Holes through which things leave the game.</summary>
    public PinSpot[] Gullies { get; set; } = [];
    /// <summary>Sheets of paper that hold things up until a bomb goes off beside them.</summary>
    public PinSheet[] Sheets { get; set; } = [];
    /// <summary>The pins that win, in their order, by their number in <see cref="Pins"/>.</summary>
    public int[] Order { get; set; } = [];
}

public enum HeapKind { Coloured, Grey, Bomb }

/// <summary>So many balls between these edges, from the foot up, wherever a whole one fits.</summary>
public sealed record PinHeap(HeapKind Kind, float Left, float Top, float Right, float Bottom, int Count);

/// <param name="X">The tip.</param>
/// <param name="Angle">Degrees, with the clock: the way to its ring, and out.</param>
/// <param name="Danger">A bomb rests on it. The maker finds that out; nobody sets it by hand.</param>
public sealed record PinRod(float X, float Y, float Length, float Angle, bool Danger = false)
{
    const float ToRing = 44;
    Vector2 Along => new(MathF.Cos(Angle * MathF.PI / 180), MathF.Sin(Angle * MathF.PI / 180));
    [JsonIgnore] public Vector2 Tip => new(X, Y);
    [JsonIgnore] public Vector2 End => Tip + Along * Length;
    [JsonIgnore] public Vector2 Ring => Tip + Along * (Length + ToRing);

    public float Distance(Vector2 p) => Vector2.Distance(p, Nearest(p));

    /// <summary>The point of the rod that is nearest to that place.</summary>
    public Vector2 Nearest(Vector2 p)
    {
        var (a, d) = (Tip, End - Tip);
        return a + d * Math.Clamp(Vector2.Dot(p - a, d) / d.LengthSquared(), 0, 1);
    }
}

public sealed record PinSpot(float X, float Y);

/// <summary>From its left end.</summary>
public sealed record PinSheet(float X, float Y, float Length, float Angle = 0);

/// <summary>The hollow in the block, and what fits into it.</summary>
public sealed class Hollow : IDisposable
{
    /// <summary>The block ends here; what comes further is out.</summary>
    public const float Foot = 1215;
    const float Widest = 44, Spacing = 10;
    public const float BallRadius = 30, BombRadius = 46;

    public SKPath Outline { get; }
    readonly List<Vector2[]> walls = [];
    public IReadOnlyList<Vector2[]> Walls => walls;

    public Hollow(string rooms)
    {
        SKPath? all = null;
        foreach (var room in rooms.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            using var one = Poly(0, [.. room.Split(' ').Select(p => p.Split(',')).Select(p => (Number(p[0]), Number(p[1])))]);
            var joined = all?.Op(one, SKPathOp.Union) ?? new SKPath(one);
            all?.Dispose();
            all = joined;
        }
        using (all) Outline = Rounded(all!);
        foreach (var ring in Sampled(Outline)) Open(ring);
    }

    static float Number(string text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

    static SKPath Rounded(SKPath sharp)
    {
        var parts = new List<SKPath>();
        List<(float X, float Y)> corners = [];
        using var iterator = sharp.CreateRawIterator();
        var points = new SKPoint[4];
        for (var verb = iterator.Next(points); verb != SKPathVerb.Done; verb = iterator.Next(points))
        {
            if (verb == SKPathVerb.Move) { Close(); corners.Add((points[0].X, points[0].Y)); }
            else if (verb == SKPathVerb.Line) corners.Add((points[1].X, points[1].Y));
        }
        Close();
        var all = Build(b => { foreach (var p in parts) { b.AddPath(p); p.Dispose(); } });
        // a wall may stand free in the hollow
        all.FillType = SKPathFillType.EvenOdd;
        return all;

        void Close()
        {
            // the joining leaves points on straight edges
            for (int i = 0; i < corners.Count && corners.Count > 2;)
            {
                var (a, b, c) = (corners[(i + corners.Count - 1) % corners.Count], corners[i], corners[(i + 1) % corners.Count]);
                float bend = (b.X - a.X) * (c.Y - b.Y) - (b.Y - a.Y) * (c.X - b.X);
                if (MathF.Abs(bend) < 60) corners.RemoveAt(i); else i++;
            }
            if (corners.Count > 2) parts.Add(Build(b => Round(b, corners)));
            corners.Clear();
        }
    }

    /// <summary>A thin wall ends in a smaller round.</summary>
    static void Round(SKPathBuilder b, List<(float X, float Y)> corners)
    {
        Vector2 Corner(int i) { var (x, y) = corners[i % corners.Count]; return new(x, y); }
        var first = (Corner(corners.Count - 1) + Corner(0)) / 2;
        b.MoveTo(first.X, first.Y);
        for (int i = 0; i < corners.Count; i++)
        {
            var (before, at, next) = (Corner(i + corners.Count - 1), Corner(i), Corner(i + 1));
            Vector2 one = before - at, other = next - at, end = (at + next) / 2;
            float cos = Vector2.Dot(one, other) / (one.Length() * other.Length()), half = MathF.Sqrt((1 - cos) / (1 + cos));
            b.ArcTo(at.X, at.Y, end.X, end.Y, MathF.Min(Widest, half * MathF.Min(one.Length(), other.Length()) / 2));
        }
        b.Close();
    }

    static IEnumerable<Vector2[]> Sampled(SKPath path)
    {
        using var measure = new SKPathMeasure(path, true, 4);
        do
        {
            int n = (int)(measure.Length / Spacing);
            if (n < 3) continue;
            yield return [.. Enumerable.Range(0, n).Select(i => { var p = measure.GetPosition(measure.Length * i / n); return new Vector2(p.X, p.Y); })];
        }
        while (measure.NextContour());
    }

    /// <summary>Where the outlet leaves the block there is no wall.</summary>
    void Open(Vector2[] ring)
    {
        int start = Array.FindIndex(ring, p => p.Y > Foot);
        if (start < 0) { walls.Add([.. ring, ring[0]]); return; }
        List<Vector2> wall = [];
        for (int i = 1; i <= ring.Length; i++)
        {
            var p = ring[(start + i) % ring.Length];
            if (p.Y <= Foot) { wall.Add(p); continue; }
            if (wall.Count > 1) walls.Add([.. wall]);
            wall.Clear();
        }
    }

    /// <summary>Whether a whole ball fits there.</summary>
    public bool Fits(Vector2 at, float radius, IEnumerable<PinRod> pins)
    {
        if (!Outline.Contains(at.X, at.Y) || pins.Any(p => p.Distance(at) < radius + 15)) return false;
        float least = (radius + 1) * (radius + 1);
        foreach (var wall in walls) foreach (var p in wall) if (Vector2.DistanceSquared(p, at) < least) return false;
        return true;
    }

    public List<Vector2> Places(PinHeap heap, IReadOnlyList<PinRod> pins)
    {
        float r = heap.Kind == HeapKind.Bomb ? BombRadius : BallRadius;
        List<Vector2> found = [];
        int row = 0;
        for (float y = heap.Bottom - r; y > heap.Top + r && found.Count < heap.Count; y -= r * .25f)
        {
            bool any = false;
            for (float x = heap.Left + r + row % 2 * r; x < heap.Right - r + 1 && found.Count < heap.Count; x += r * .2f)
            {
                Vector2 at = new(x, y);
                if (found.Any(f => Vector2.DistanceSquared(f, at) < 4.04f * r * r) || !Fits(at, r, pins)) continue;
                found.Add(at);
                any = true;
            }
            if (any) row++;
        }
        return found;
    }

    public void Dispose() => Outline.Dispose();
}

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class PinLevels
{
    static readonly Lazy<PinLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("rescue/pins/levels/pins.json"), PinJson.Default.PinLevelArray)!);
    public static IReadOnlyList<PinLevel> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, RespectNullableAnnotations = true,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(PinLevel[]))]
public sealed partial class PinJson : JsonSerializerContext;
