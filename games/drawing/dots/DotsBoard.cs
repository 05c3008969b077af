namespace Tessarine.Games.Drawing.Dots;

/// <summary>A pair and its line.</summary>
public sealed class LineConnector(DotsPair pair)
{
    public readonly Vector2[] dots = [pair.A, pair.B];
    public readonly List<Vector2> points = [];
    public bool isConnected;
    /// <summary>Another line has broken it once; it can't be broken again.</summary>
    public bool isLineHit;
}

public enum Touching { Nothing, Grown, Joined }

/// <summary>The rules, as plain data: what a stroke joins and breaks, and what it costs.</summary>
public sealed class DotsBoard(DotsLevel level)
{
    public const float Ball = 74 / 108f, Block = 44 / 108f;
    /// <summary>The field for lines; balls may stand on its edge.</summary>
    public static readonly Vector2 Low = new(-3.63f, -5.63f), High = new(3.63f, 4.74f);
    const float distanceBetweenPoints = .05f, Finger = .15f;
    /// <summary>A finger that has never been so far from the friend only tapped.</summary>
    const float Tap = .85f;

    public readonly LineConnector[] dotsPairData = [.. level.Pairs.Select(p => new LineConnector(p))];
    public int totalMoves = level.Moves;
    /// <summary>All lines as they lay before the stroke: a tap, or a panel that takes the finger, gives them back.</summary>
    readonly (Vector2[] Points, bool IsConnected, bool IsHit)[] before = new (Vector2[], bool, bool)[level.Pairs.Length];
    /// <summary>The pair whose line is being drawn, and the ball where it began.</summary>
    public LineConnector? dotsConnect { get; private set; }
    public int startDot { get; private set; }
    float farthest;
    public bool isDrawing => dotsConnect != null;
    public bool AllScriptsDone => dotsPairData.All(p => p.isConnected);
    /// <summary>The share of pairs that hold hands.</summary>
    public float Joined => dotsPairData.Count(p => p.isConnected) / (float)dotsPairData.Length;
    public bool IsLost => totalMoves == 0 && !AllScriptsDone && !isDrawing;

    /// <summary>No edge and no block lies on the straight way.</summary>
    public static bool IsFree(DotsLevel level, Vector2 from, Vector2 to, float room = 0)
    {
        if (!Holds(from) || !Holds(to)) return false;
        foreach (var b in level.Blocks) if (Segments.Distance(from, to, b.A, b.B) < Block + room) return false;
        return true;
    }

    static bool Holds(Vector2 p) => p.X >= Low.X - .001f && p.Y >= Low.Y - .001f && p.X <= High.X + .001f && p.Y <= High.Y + .001f;

    /// <summary>Presses the ball there, its outer half on the rim too. False where there is none.</summary>
    public bool TryStartLine(Vector2 at)
    {
        var near = (from pair in dotsPairData from i in new[] { 0, 1 } let far = Vector2.Distance(pair.dots[i], at) where far < Ball + Finger orderby far select (pair, i)).FirstOrDefault();
        if (near.pair == null) return false;
        (dotsConnect, startDot, farthest) = (near.pair, near.i, 0);
        for (int i = 0; i < before.Length; i++) before[i] = ([.. dotsPairData[i].points], dotsPairData[i].isConnected, dotsPairData[i].isLineHit);
        near.pair.isConnected = false;
        near.pair.points.Clear();
        near.pair.points.Add(near.pair.dots[startDot]);
        return true;
    }

    /// <summary>The finger is there now. Lines that it crosses are broken, each once a level.</summary>
    public Touching DrawLine(Vector2 at, Action<LineConnector, Vector2>? broken = null)
    {
        if (dotsConnect is not { } pair) return Touching.Nothing;
        farthest = MathF.Max(farthest, Vector2.Distance(at, pair.dots[startDot]));
        var (last, partner, inside) = (pair.points[^1], pair.dots[1 - startDot], Vector2.Clamp(at, Low, High));
        bool arrives = Vector2.Distance(at, partner) < Ball + Finger;
        // a finger is wider than the edge, and a ball on the rim has an outer half
        if (arrives || Vector2.Distance(at, inside) < Finger) at = inside;
        if (!IsFree(level, last, at)) return Touching.Nothing;
        bool grown = Vector2.Distance(last, at) > distanceBetweenPoints;
        if (grown) pair.points.Add(at);
        // all that the finger touches counts: over a ball a crossing would else go unseen
        foreach (var other in dotsPairData)
        {
            if (other == pair || !other.isConnected || other.isLineHit || !Crosses(other.points, last, at) && !(arrives && Crosses(other.points, at, partner))) continue;
            other.isConnected = false;
            other.isLineHit = true;
            broken?.Invoke(other, at);
            other.points.Clear();
        }
        if (!arrives) return grown ? Touching.Grown : Touching.Nothing;
        pair.points.Add(partner);
        pair.isConnected = true;
        dotsConnect = null;
        return Touching.Joined;
    }

    /// <summary>The arms that cross another one as they lie, and how many crossings there are.</summary>
    public (bool[] Tangled, int Count) Crossings()
    {
        var tangled = new bool[dotsPairData.Length];
        int count = 0;
        for (int i = 0; i < tangled.Length; i++)
            for (int k = i + 1; k < tangled.Length; k++)
            {
                var (a, b) = (dotsPairData[i].points, dotsPairData[k].points);
                if (!Enumerable.Range(1, Math.Max(0, a.Count - 1)).Any(p => Crosses(b, a[p - 1], a[p]))) continue;
                tangled[i] = tangled[k] = true;
                count++;
            }
        return (tangled, count);
    }

    /// <summary>A clean tray is the art: crossing wins too.</summary>
    public static int StarsFor(int crossings) => Math.Max(1, 3 - crossings);

    static bool Crosses(List<Vector2> line, Vector2 from, Vector2 to)
    {
        for (int i = 1; i < line.Count; i++) if (Segments.Distance(from, to, line[i - 1], line[i]) < Finger) return true;
        return false;
    }

    /// <summary>Let go before the partner: a move is gone, and the line too. A plain tap costs nothing; false then.</summary>
    public bool EndLine()
    {
        if (dotsConnect is not { } pair) return false;
        if (farthest < Tap) { Cancel(); return false; }
        dotsConnect = null;
        pair.points.Clear();
        totalMoves = Math.Max(0, totalMoves - 1);
        return true;
    }

    /// <summary>The stroke has never been: all lines lie as before.</summary>
    public void Cancel()
    {
        if (dotsConnect == null) return;
        dotsConnect = null;
        for (int i = 0; i < before.Length; i++)
        {
            var pair = dotsPairData[i];
            pair.points.Clear();
            pair.points.AddRange(before[i].Points);
            (pair.isConnected, pair.isLineHit) = (before[i].IsConnected, before[i].IsHit);
        }
    }
}
