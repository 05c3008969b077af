namespace Tessarine.Games.Arcade.Spear;

public enum SpearEvent { Impaled, Lit, Multiplied, Bounced, ThrownBack, Broke, Stuck }

/// <summary>What has just happened. <paramref name="Index"/> is the figure, gate or wall.</summary>
public readonly record struct SpearNews(SpearEvent What, Spear Spear, int Index, Vector2 At, Vector2 Normal = default);

/// <summary>
/// A room in play, as plain rules: turned, thrown and stepped by the scene, the tests and the level maker alike.
/// Nothing loses; the level ends when every figure is on a spear.
/// </summary>
public sealed class SpearLevelManager
{
    /// <summary>Degrees for a drag over the whole width of the stage.</summary>
    internal const float turnSpeed = 60, TurnOfWidth = turnSpeed * 5;
    /// <summary>A spear turns no nearer to its own wall than this, and not where less room is ahead of it.</summary>
    const float Flattest = 75, Narrowest = 130, TurnStep = 1;
    /// <summary>After so many bounces it sticks in steel, too; after many more it is back at its last wall.</summary>
    const int MostBounces = 20, Lost = 60;
    /// <summary>So near a socket draws it.</summary>
    const float Pull = 130;
    /// <summary>Half the width of the shaft, for what only its edge brushes.</summary>
    const float Edge = 18;
    const float angleOffset = 20;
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
    uint Met(Vector2 from, Vector2 to)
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

    /// <summary>The aim line: up to three bounces and its end. It passes figures and sockets; the first point is the spear's place.</summary>
    public uint ReflectionUpdate(Spear s, List<Vector2> reflectPoints)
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
            if (hit.Wall < 0 || room.All[hit.Wall] is not WallReflect) break;
            (from, way) = (hit.Point, Directions.Reflected(way, hit.Normal));
        }
        return met;
    }

    // ------------------------------------------------------------------ flight

    /// <summary>The finger lets go: every resting spear flies off.</summary>
    public void OnInputUp() { foreach (var s in spears.ToArray()) OnInputUp(s); }

    /// <summary>Its head begins where the aimed spear has it.</summary>
    public void OnInputUp(Spear s)
    {
        if (s.isMoving) return;
        s.moveDirection = s.Pointing;
        (s.isMoving, s.Tip, s.Bounces, s.Drawn) = (true, s.refPoint, 0, null);
        s.Way.Clear();
        s.Way.Add(s.refPoint);
        Fly(s, Spear.Aimed);
    }

    public void Step(float seconds)
    {
        Now += seconds;
        // spears that a gate adds begin with the next step
        for (int i = 0, count = spears.Count; i < count; i++) if (spears[i].isMoving) Fly(spears[i], Spear.moveSpeed * seconds);
    }

    void Fly(Spear s, float left)
    {
        while (s.isMoving && left > 0)
        {
            if (s.Drawn is { } goal)
            {
                float far = Vector2.Distance(s.Tip, goal.At);
                bool there = far <= left;
                Sweep(s, there ? goal.At : s.Tip + (goal.At - s.Tip) * (left / far), -1);
                left -= far;
                if (!there) return;
                s.Drawn = null;
                if (goal.Gate >= 0) { Multiply(s, goal.Gate); return; }
                Meet(s, new(goal.Wall, 0, goal.At, goal.Normal));
                continue;
            }
            var hit = Ray(s.Tip, s.moveDirection);
            if (hit.Wall < 0 || s.Bounces > Lost) { Return(s); return; }
            var trigger = room.All[hit.Wall].Trigger;
            float wall = trigger == null ? hit.Distance : MathF.Max(0, hit.Distance - Pull), go = MathF.Min(left, wall);
            var (gate, before) = NextGate(s, go);
            if (gate >= 0) go = before;
            Sweep(s, s.Tip + s.moveDirection * go, hit.Wall);
            left -= go;
            if (gate >= 0) s.Drawn = (room.Gates[gate].At, default, -1, gate);
            else if (go < wall) return;
            else if (trigger != null) s.Drawn = (trigger.GetClosestPoint(room.All[hit.Wall], hit.Point, hit.Normal), hit.Normal, hit.Wall, -1);
            else Meet(s, hit);
        }
    }

    /// <summary>The multiplying gate that the way ahead touches first, and how far off it is.</summary>
    (int, float) NextGate(Spear s, float reach)
    {
        var found = (-1, reach);
        for (int i = 0; i < room.Gates.Length; i++)
        {
            var gate = room.Gates[i];
            if (gate.Kind != GateKind.Multiply || (Used >> i & 1) != 0) continue;
            var to = gate.At - s.Tip;
            float along = Vector2.Dot(to, s.moveDirection), aside = to.LengthSquared() - along * along, half = Gate.Radius * Gate.Radius - aside;
            if (half <= 0 || along < 0) continue;
            float enter = MathF.Max(0, along - MathF.Sqrt(half));
            if (enter < found.Item2) found = (i, enter);
        }
        return found;
    }

    /// <summary>Moves the head straight on, and touches whatever lies beside its way.</summary>
    void Sweep(Spear s, Vector2 to, int ahead)
    {
        uint met = Met(s.Tip, to);
        for (int i = 0; met != 0; i++, met >>= 1)
            if ((met & 1) != 0) { Taken |= 1u << i; Tell?.Invoke(new(SpearEvent.Impaled, s, i, to)); }
        for (int i = 0; i < room.Gates.Length; i++)
        {
            if ((Used >> i & 1) != 0 || room.Gates[i].Kind == GateKind.Multiply || Directions.ToSegment(room.Gates[i].At, s.Tip, to) > Gate.Radius) continue;
            Used |= 1u << i;
            (s.isFireActive, s.isElectric) = (room.Gates[i].Kind == GateKind.Fire, room.Gates[i].Kind == GateKind.Electric);
            Tell?.Invoke(new(SpearEvent.Lit, s, i, room.Gates[i].At));
        }
        for (int i = SpearRoom.Beams; i < room.All.Length; i++)
            if (i != ahead && room.All[i] is WallBreak && (Broken >> i & 1) == 0 && Brushes(room.All[i], s.Tip, to)) Break(s, i, to);
        s.Tip = to;
    }

    /// <summary>One edge of the shaft touches the wall.</summary>
    static bool Brushes(WallBase wall, Vector2 from, Vector2 to)
    {
        float length = Vector2.Distance(from, to);
        if (length < .01f) return false;
        Vector2 way = (to - from) / length, aside = way.Turned(90) * Edge, normal = default;
        float left = length, right = length;
        return wall.Cross(from + aside, way, ref left, ref normal) || wall.Cross(from - aside, way, ref right, ref normal);
    }

    void Break(Spear s, int wall, Vector2 at)
    {
        Broken |= 1u << wall;
        Tell?.Invoke(new(SpearEvent.Broke, s, wall, at));
    }

    /// <summary>Each wall answers by its own kind.</summary>
    void Meet(Spear s, Hit hit)
    {
        var wall = room.All[hit.Wall];
        s.Tip = hit.Point;
        s.Way.Add(hit.Point);
        (s.refPoint, s.normalVector) = (hit.Point, hit.Normal);
        switch (wall)
        {
            case WallReflectRandom:
                s.Bounces++;
                s.moveDirection = (-s.moveDirection).Turned(WallReflectRandom.GetRandom(random));
                // however flat it came, it leaves the wall
                if (Vector2.Dot(s.moveDirection, hit.Normal) < .05f) s.moveDirection = Vector2.Normalize(s.moveDirection + .2f * hit.Normal);
                Tell?.Invoke(new(SpearEvent.ThrownBack, s, hit.Wall, hit.Point, hit.Normal));
                break;
            case WallReflect when s.Bounces < MostBounces || wall.Turn != 0:
                s.Bounces++;
                s.moveDirection = Directions.Reflected(s.moveDirection, hit.Normal);
                Tell?.Invoke(new(SpearEvent.Bounced, s, hit.Wall, hit.Point, hit.Normal));
                break;
            default:
                if (wall is WallBreak) Break(s, hit.Wall, hit.Point);
                Stick(s);
                Tell?.Invoke(new(SpearEvent.Stuck, s, hit.Wall, hit.Point, hit.Normal));
                break;
        }
    }

    /// <summary>It turns about, and points back the way it came.</summary>
    static void Stick(Spear s)
    {
        s.isMoving = false;
        s.Rest = s.Lean = Directions.Angle(s.normalVector, -s.moveDirection);
    }

    /// <summary>Rooms are closed; whoever gets out all the same is back at its last wall.</summary>
    static void Return(Spear s)
    {
        if (MathF.Abs(s.normalVector.X) + MathF.Abs(s.normalVector.Y) != 1) (s.refPoint, s.normalVector) = (s.Way[0], new(0, -1));
        (s.isMoving, s.Tip, s.Rest, s.Lean) = (false, s.refPoint, 0, 0);
    }

    void Multiply(Spear s, int index)
    {
        var gate = room.Gates[index];
        int n = gate.multiplyCount;
        Used |= 1u << index;
        s.Way.Add(gate.At);
        Tell?.Invoke(new(SpearEvent.Multiplied, s, index, gate.At));
        var ahead = s.moveDirection;
        for (int i = 0; i < n; i++)
        {
            var member = i == 0 ? s : new Spear { isMoving = true, Tip = gate.At, refPoint = s.refPoint, normalVector = s.normalVector, isFireActive = s.isFireActive, isElectric = s.isElectric, Way = { gate.At } };
            member.moveDirection = ahead.Turned(angleOffset * Fan(i, n));
            if (i > 0) spears.Add(member);
        }
    }

    /// <summary>Odd fans have a middle, even ones leave it out.</summary>
    internal static int Fan(int i, int n) => n % 2 == 1 ? i - n / 2 : i < n / 2 ? i - n / 2 : i - n / 2 + 1;
}
