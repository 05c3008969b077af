namespace Tessarine.Games.Arcade.Spear;

/// <summary>How spears fly: what they touch on their way, and how each wall answers.</summary>
partial class SpearLevelManager
{
    /// <summary>After so many bounces it sticks in steel and rubber, too; between slanting plates, after many more, it is back at its last wall.</summary>
    const int MostBounces = 20, Lost = 60;
    /// <summary>So near a socket draws it.</summary>
    const float Pull = 130;
    /// <summary>Half the width of the shaft, for what only its edge brushes.</summary>
    const float Edge = 18;
    /// <summary>Degrees between the spears that a gate makes.</summary>
    const float angleOffset = 20;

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
            var (gate, before) = NextGate(s.Tip, s.moveDirection, go);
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
    (int, float) NextGate(Vector2 from, Vector2 way, float reach)
    {
        var found = (-1, reach);
        for (int i = 0; i < room.Gates.Length; i++)
        {
            var gate = room.Gates[i];
            if (gate.Kind != GateKind.Multiply || (Used >> i & 1) != 0) continue;
            var to = gate.At - from;
            float along = Vector2.Dot(to, way), aside = to.LengthSquared() - along * along, half = Gate.Radius * Gate.Radius - aside;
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
        if (wall.Turn == 0) (s.refPoint, s.normalVector) = (hit.Point, hit.Normal);
        switch (wall)
        {
            case WallReflectRandom when s.Bounces < MostBounces:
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

    /// <summary>Rooms are closed; whoever gets out all the same is back at the last wall that it can be turned at.</summary>
    static void Return(Spear s) => (s.isMoving, s.Tip, s.Rest, s.Lean) = (false, s.refPoint, 0, 0);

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
            var member = i == 0 ? s : new Spear { isMoving = true, Tip = gate.At, refPoint = s.refPoint, normalVector = s.normalVector,
                isFireActive = s.isFireActive, isElectric = s.isElectric, Way = { gate.At } };
            member.moveDirection = ahead.Turned(angleOffset * Fan(i, n));
            if (i > 0) spears.Add(member);
        }
    }

    /// <summary>Odd fans have a middle, even ones leave it out.</summary>
    internal static int Fan(int i, int n) => n % 2 == 1 ? i - n / 2 : i < n / 2 ? i - n / 2 : i - n / 2 + 1;
}
