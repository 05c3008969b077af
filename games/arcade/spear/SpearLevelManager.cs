namespace Tessarine.Games.Arcade.Spear;

public enum SpearEvent { Impaled, Lit, Multiplied, Bounced, ThrownBack, Broke, Stuck }

/// <summary>What has just happened. <paramref name="Index"/> is the figure, gate or wall.</summary>
public readonly record struct SpearNews(SpearEvent What, Spear Spear, int Index, Vector2 At, Vector2 Normal = default);

/// <summary>
/// A room in play, as plain rules: turned, thrown and stepped by the scene, the tests and the level maker alike.
/// Nothing loses; the level ends when every figure is on a spear.
/// </summary>
public sealed partial class SpearLevelManager
{
    /// <summary>Degrees for a drag over the whole width of the stage.</summary>
    internal const float turnSpeed = 45, TurnOfWidth = turnSpeed * 5;
    /// <summary>A spear turns no nearer to its own wall than this, and not where less room is ahead of it.</summary>
    const float Flattest = 75, Narrowest = 130, TurnStep = 1;
    const int maxReflectCount = 5;

    readonly SpearRoom room;
    readonly Random random;

    public List<Spear> spears { get; private set; } = [];
    /// <summary>One bit for each figure, wall and gate.</summary>
    public uint Taken { get; internal set; }
    public uint Broken { get; private set; }
    public uint Used { get; private set; }
    public float Now { get; internal set; }
    public bool isLevelEnd => Taken == (1u << room.Figures.Length) - 1;
    public bool Rests => spears.TrueForAll(s => s.allowInput);
    public SpearRoom Room => room;

    /// <summary>Hears everything at its moment.</summary>
    public Action<SpearNews>? Tell { get; set; }

    public SpearLevelManager(SpearRoom room, Random random)
    {
        (this.room, this.random) = (room, random);
        foreach (var at in room.Spears) spears.Add(Snapped(at));
    }

    SpearLevelManager(SpearLevelManager other, Random random)
    {
        (room, this.random, Taken, Broken, Used, Now) = (other.room, random, other.Taken, other.Broken, other.Used, other.Now);
        foreach (var s in other.spears) spears.Add(s.Copy());
    }
    public SpearLevelManager Copy(Random random) => new(this, random);

    /// <summary>The same room with one spear alone, and all figures there again: what can be done from its place?</summary>
    internal SpearLevelManager Alone(Spear spear, Random random) => new(this, random) { spears = [spear.Copy()], Taken = 0 };

    /// <summary>The same, after somebody else has broken one more wall or used one more gate.</summary>
    internal IEnumerable<SpearLevelManager> Changed()
    {
        for (int i = 0; i < room.All.Length; i++)
            if (room.All[i] is WallBreak && (Broken >> i & 1) == 0) yield return new(this, random) { Broken = Broken | 1u << i };
        for (int i = 0; i < room.Gates.Length; i++)
            if (room.Gates[i].Kind == GateKind.Multiply && (Used >> i & 1) == 0) yield return new(this, random) { Used = Used | 1u << i };
    }

    /// <summary>A spear of the level rests on the nearest wall and points straight away from it.</summary>
    Spear Snapped(Vector2 at)
    {
        var near = new[] { new Vector2(0, 1), new(0, -1), new(1, 0), new(-1, 0) }.Select(way => Ray(at - way * 4, way)).MinBy(h => h.Distance);
        return new() { refPoint = near.Point, normalVector = near.Normal };
    }

    // ------------------------------------------------------------------ rays

    internal readonly record struct Hit(int Wall, float Distance, Vector2 Point, Vector2 Normal);

    /// <summary>The nearest wall that stands. Gates, figures and spears are invisible to it.</summary>
    internal Hit Ray(Vector2 from, Vector2 way)
    {
        var walls = room.All;
        (int wall, float distance, Vector2 normal) = (-1, 4000, default(Vector2));
        for (int i = 0; i < walls.Length; i++)
            if ((Broken >> i & 1) == 0 && walls[i].Cross(from, way, ref distance, ref normal)) wall = i;
        return new(wall, distance, from + way * distance, Directions.Rounded(normal));
    }

    /// <summary>The living figures that a straight way meets.</summary>
    internal uint Met(Vector2 from, Vector2 to)
    {
        uint met = 0;
        for (int i = 0; i < room.Figures.Length; i++)
            if ((Taken >> i & 1) == 0 && IsMet(room.Figures[i].At(Now), from, to)) met |= 1u << i;
        return met;
    }

    static bool IsMet(Vector2 feet, Vector2 from, Vector2 to)
    {
        if (MathF.Max(from.X, to.X) < feet.X - Figure.Width || MathF.Min(from.X, to.X) > feet.X + Figure.Width) return false;
        Vector2 high = feet - new Vector2(0, Figure.High), low = feet - new Vector2(0, Figure.Low);
        // the way crosses the spine
        if (from.X != to.X && (from.X - feet.X) * (to.X - feet.X) <= 0)
        {
            float y = from.Y + (to.Y - from.Y) * (feet.X - from.X) / (to.X - from.X);
            if (y >= high.Y && y <= low.Y) return true;
        }
        return MathF.Min(MathF.Min(Directions.ToSegment(high, from, to), Directions.ToSegment(low, from, to)),
            MathF.Min(Directions.ToSegment(from, high, low), Directions.ToSegment(to, high, low))) <= Figure.Width;
    }

    // ------------------------------------------------------------------ aiming

    /// <summary>Room ahead of a resting spear that leans so far.</summary>
    public float Free(Spear s, float lean) => Ray(s.refPoint, s.normalVector.Turned(lean)).Distance;

    /// <summary>How far a resting spear can be turned. Whoever stands too flat or too narrow can still turn towards more room.</summary>
    public (float Low, float High) Range(Spear s)
    {
        return (Walk(-TurnStep), Walk(TurnStep));

        float Walk(float step)
        {
            float lean = s.Rest, free = Free(s, lean);
            while (true)
            {
                float next = lean + step, ahead = Free(s, next);
                if (MathF.Abs(next) > Flattest && MathF.Abs(next) >= MathF.Abs(lean) || ahead < Narrowest && ahead <= free) return lean;
                (lean, free) = (next, ahead);
            }
        }
    }

    /// <summary>Turns every resting spear: its tip follows the finger. The drag is the whole one since the press, in widths of the stage.</summary>
    public void Aim(Vector2 drag) { foreach (var s in spears) Aim(s, drag); }

    public void Aim(Spear s, Vector2 drag)
    {
        if (!s.allowInput) return;
        var (low, high) = Range(s);
        s.Lean = Math.Clamp(s.Rest + Turn(s, drag), low, high);
    }

    /// <summary>Degrees that a drag turns a spear, if nothing stops it.</summary>
    internal static float Turn(Spear s, Vector2 drag) => Vector2.Dot(drag, s.normalVector.Turned(90)) * TurnOfWidth;

    /// <summary>
    /// The aim line: up to three bounces and its end. It passes figures and sockets; the first point is the spear's place.
    /// <paramref name="sockets"/> gets those that will draw the spear.
    /// </summary>
    public uint ReflectionUpdate(Spear s, List<Vector2> reflectPoints, List<Vector2>? sockets = null)
    {
        reflectPoints.Clear();
        reflectPoints.Add(s.refPoint);
        Vector2 from = s.refPoint, way = s.Pointing;
        uint met = 0;
        while (reflectPoints.Count < maxReflectCount)
        {
            var hit = Ray(from, way);
            reflectPoints.Add(hit.Point);
            met |= Met(from, hit.Point);
            if (sockets != null && hit.Wall >= 0 && room.All[hit.Wall] is { Trigger: { } trigger } wall) sockets.Add(trigger.GetClosestPoint(wall, hit.Point, hit.Normal));
            if (hit.Wall < 0 || room.All[hit.Wall] is not WallReflect) break;
            (from, way) = (hit.Point, Directions.Reflected(way, hit.Normal));
        }
        return met;
    }

    /// <summary>The ways that spears will take from the first multiplying gate on an aim line, each to the wall.</summary>
    public IEnumerable<(Vector2 From, Vector2 To)> Prongs(IReadOnlyList<Vector2> reflectPoints)
    {
        for (int i = 1; i < reflectPoints.Count; i++)
        {
            var (from, to) = (reflectPoints[i - 1], reflectPoints[i]);
            if (from == to) continue;
            var way = Vector2.Normalize(to - from);
            if (NextGate(from, way, Vector2.Distance(from, to)).Item1 is not (>= 0 and var index)) continue;
            var gate = room.Gates[index];
            for (int n = 0; n < gate.multiplyCount; n++) yield return (gate.At, Ray(gate.At, way.Turned(angleOffset * Fan(n, gate.multiplyCount))).Point);
            yield break;
        }
    }
}
