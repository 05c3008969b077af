namespace Tessarine.Games.Drawing.Parking;

/// <summary>How a car's line follows a finger.</summary>
public static class Pen
{
    public const float maxRangeForStart = 1, maxRangeForEnd = 1, minDistanceBetweenPoint = .5f;
    /// <summary>For lines, walls are wider than they look by half a car and this: a car scrapes along none. Its nose can still hit one before which its line ends.</summary>
    const float Spare = .1f;
    /// <summary>A finger so deep in that border still draws, along it; the line then keeps this much away from it.</summary>
    const float Glide = .6f, Off = .06f;

    public static bool IsFinished(VehicleData v) => v.line.Points.Count > 0 && v.line.Points[^1] == v.Car.Bay;

    /// <summary>The straight way touches no wall, as wide as a line sees it.</summary>
    public static bool IsFree(ParkingLevel level, Vector2 from, Vector2 to)
    {
        foreach (var w in level.Walls) if (Segments.Distance(from, to, w.A, w.B) < w.R + level.Half + Spare) return false;
        return true;
    }

    public static Vector2 Inside(ParkingLevel level, Vector2 p)
    {
        float edge = level.Half + Spare;
        return Vector2.Clamp(p, new(-ParkingField.Wall + edge, ParkingField.Bottom + edge), new(ParkingField.Wall - edge, ParkingField.Top - edge));
    }

    public static void Begin(VehicleData v)
    {
        v.line.ResetLine();
        v.line.AddLinePoint(v.Car.Start);
    }

    /// <summary>Where the line goes for a finger at this place: in the field, and beside a hedge that the finger only brushes.</summary>
    static Vector2 Aim(ParkingLevel level, Vector2 to)
    {
        to = Inside(level, to);
        // what leads out of one may lead into the next
        for (int i = 0; i < 2; i++)
            foreach (var w in level.Walls)
            {
                var near = Segments.Nearest(to, w.A, w.B);
                float far = Vector2.Distance(near, to), wish = w.R + level.Half + Spare + Off;
                if (far > MathF.Max(.01f, wish - Off - Glide) && far < wish) to = near + (to - near) / far * wish;
            }
        return to;
    }

    /// <summary>The finger is where the line can't follow: it waits at its last point.</summary>
    public static bool Waits(ParkingLevel level, VehicleData v, Vector2 to)
    {
        var last = v.line.GetLastPoint(v.Car.Start);
        to = Aim(level, to);
        return !IsFinished(v) && Vector2.Distance(last, to) >= minDistanceBetweenPoint && !IsFree(level, last, to);
    }

    /// <summary>The finger is at this place now. True when the line has got a new point.</summary>
    public static bool Draw(ParkingLevel level, VehicleData v, Vector2 to)
    {
        if (IsFinished(v)) return false;
        to = Aim(level, to);
        var last = v.line.GetLastPoint(v.Car.Start);
        if (!IsFree(level, last, to)) return false;
        if (Vector2.Distance(to, v.Car.Bay) < maxRangeForEnd && IsFree(level, last, v.Car.Bay)) { v.line.AddLinePoint(v.Car.Bay); return true; }
        if (Vector2.Distance(last, to) < minDistanceBetweenPoint) return false;
        v.line.AddLinePoint(to);
        return true;
    }
}
