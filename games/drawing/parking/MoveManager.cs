namespace Tessarine.Games.Drawing.Parking;

/// <summary>What happens on the road, to whom and where.</summary>
public enum RoadNews { LineEnd, Crash, Push }

/// <summary>Drives the cars along their lines, lets them push and bump. Plain data: play, proof and level maker step the same.</summary>
public sealed class MoveManager(ParkingLevel level)
{
    public const float moveSpeed = 4, rotateSpeed = 10;
    /// <summary>So near to a point the car turns to the next one.</summary>
    const float Arrived = .2f;
    const float BayHalf = .3f, Damping = 4;
    /// <summary>So deep its nose or tail may brush a hedge where its line bends: the pen has let the line pass there.</summary>
    const float Brush = .15f;

    public readonly VehicleData[] vehicles = [.. level.Cars.Select(c => new VehicleData(c))];
    public readonly ConeData[] Cones = [.. level.Cones.Select(p => new ConeData(p))];

    public bool IsDriving => vehicles.Any(v => v.IsMoving);

    /// <summary>Its own car stands in the bay.</summary>
    public bool IsCorrectParked(VehicleData v)
    {
        var (a, b) = Ends(v);
        return !v.IsMoving && !v.IsHit && v.isMoved && Segments.Distance(v.Car.Bay, a, b) < level.Half + BayHalf;
    }

    public bool IsWon => vehicles.All(v => v.Car.IsNotRequired || IsCorrectParked(v));

    /// <summary>Everybody has been touched: those with a line set out together. False when nobody has one.</summary>
    public bool Start()
    {
        foreach (var v in vehicles) if (v.line.Points.Count > 1) v.isMoved = v.IsMoving = true;
        return IsDriving;
    }

    public void ResetAllVehicles()
    {
        foreach (var v in vehicles)
        {
            v.ResetVehicle();
            if (v.isMoved) v.line.ResetLine();
            v.isMoved = false;
        }
        foreach (var c in Cones) c.Reset();
    }

    public void Step(float seconds, Action<RoadNews, VehicleData, Vector2>? tell = null)
    {
        foreach (var v in vehicles)
            if (v.IsMoving) MoveUpdate(v, seconds, tell);
            // one that stopped at the bay's edge would turn out of it
            else if (Pen.IsFinished(v) && IsCorrectParked(v)) Turn(v, v.Car.BayNose, seconds);
        for (int i = 0; i < vehicles.Length; i++)
        {
            for (int k = i + 1; k < vehicles.Length; k++) Meet(vehicles[i], vehicles[k], tell);
            if (vehicles[i].IsMoving) HitWalls(vehicles[i], tell);
        }
        foreach (var c in Cones) Roll(c, seconds, tell);
    }

    /// <summary>What is free between two cars.</summary>
    public float Room(VehicleData a, VehicleData b)
    {
        var (p, q) = (Ends(a), Ends(b));
        return Segments.Distance(p.A, p.B, q.A, q.B) - 2 * level.Half;
    }

    (Vector2 A, Vector2 B) Ends(VehicleData v)
    {
        var along = Along(v.Nose) * level.Reach;
        return (v.Place - along, v.Place + along);
    }

    static Vector2 Along(float degrees) => new(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180));

    /// <summary>By the angle: a line that begins straight backwards would else leave the nose without a direction.</summary>
    static void Turn(VehicleData v, float to, float seconds) => v.Nose += MathF.IEEERemainder(to - v.Nose, 360) * MathF.Min(1, rotateSpeed * seconds);

    static void MoveUpdate(VehicleData v, float seconds, Action<RoadNews, VehicleData, Vector2>? tell)
    {
        var point = v.line.Points[v.line.nextIndex];
        var way = point - v.Place;
        if (way.Length() > 1e-5f)
        {
            Turn(v, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, seconds);
            v.Place += Vector2.Normalize(way) * MathF.Min(way.Length(), moveSpeed * seconds);
        }
        if (Vector2.Distance(v.Place, point) > Arrived || ++v.line.nextIndex < v.line.Points.Count) return;
        v.IsMoving = false;
        tell?.Invoke(RoadNews.LineEnd, v, v.Place);
    }

    void Meet(VehicleData a, VehicleData b, Action<RoadNews, VehicleData, Vector2>? tell)
    {
        if (!a.IsMoving && !b.IsMoving || Vector2.Distance(a.Place, b.Place) > 2 * (level.Half + level.Reach)) return;
        var (p, q) = (Ends(a), Ends(b));
        if (Segments.Distance(p.A, p.B, q.A, q.B) >= 2 * level.Half) return;
        var at = (a.Place + b.Place) / 2;
        Crash(a, at, tell);
        Crash(b, at, tell);
    }

    void HitWalls(VehicleData v, Action<RoadNews, VehicleData, Vector2>? tell)
    {
        var (a, b) = Ends(v);
        foreach (var w in level.Walls)
            if (Segments.Distance(a, b, w.A, w.B) < w.R + level.Half - Brush) { Crash(v, (Segments.Nearest(v.Place, w.A, w.B) + v.Place) / 2, tell); return; }
    }

    static void Crash(VehicleData v, Vector2 at, Action<RoadNews, VehicleData, Vector2>? tell)
    {
        if (v.IsHit) return;
        (v.IsMoving, v.IsHit) = (false, true);
        tell?.Invoke(RoadNews.Crash, v, at);
    }

    void Roll(ConeData c, float seconds, Action<RoadNews, VehicleData, Vector2>? tell)
    {
        c.Place += c.Speed * seconds;
        c.Speed *= MathF.Exp(-Damping * seconds);
        foreach (var v in vehicles)
        {
            var (a, b) = Ends(v);
            if (Clear(c, a, b, level.Half) is not { } away) continue;
            if (!v.IsMoving) { c.Speed = default; continue; }
            if (!v.Car.CanPushObstacle) { Crash(v, c.Place, tell); continue; }
            if (c.Speed.Length() < moveSpeed / 2) tell?.Invoke(RoadNews.Push, v, c.Place);
            c.Speed = away * moveSpeed;
        }
        foreach (var w in level.Walls) if (Clear(c, w.A, w.B, w.R) is { } away) c.Speed -= away * MathF.Min(0, Vector2.Dot(c.Speed, away));
        foreach (var o in Cones) if (o != c && Clear(c, o.Place, o.Place, ParkingField.Cone) is { } away) (c.Speed, o.Speed) = (c.Speed * .5f, o.Speed - away * c.Speed.Length() * .5f);
        Vector2 edge = new(ParkingField.Cone, ParkingField.Cone);
        c.Place = Vector2.Clamp(c.Place, new Vector2(-ParkingField.Wall, ParkingField.Bottom) + edge, new Vector2(ParkingField.Wall, ParkingField.Top) - edge);
        // it can't give way: the car runs into it
        foreach (var v in vehicles)
            if (v.IsMoving && Ends(v) is var (a, b) && Segments.Distance(c.Place, a, b) < level.Half) Crash(v, c.Place, tell);
    }

    /// <summary>Pushes a cone out of something round; the direction in which it went.</summary>
    static Vector2? Clear(ConeData c, Vector2 a, Vector2 b, float r)
    {
        var near = Segments.Nearest(c.Place, a, b);
        var out_ = c.Place - near;
        float deep = r + ParkingField.Cone - out_.Length();
        if (deep <= 0) return null;
        var away = out_ == default ? new(1, 0) : Vector2.Normalize(out_);
        c.Place += away * deep;
        return away;
    }
}
