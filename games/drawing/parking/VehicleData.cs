namespace Tessarine.Games.Drawing.Parking;

/// <summary>The drawn way of a car, from its start on.</summary>
public sealed class Line
{
    readonly List<Vector2> points = [];

    /// <summary>The point to which the car drives next.</summary>
    public int nextIndex;
    public IReadOnlyList<Vector2> Points => points;

    public void ResetLine() { points.Clear(); nextIndex = 0; }
    public void AddLinePoint(Vector2 p) => points.Add(p);
    /// <summary>A whole way at once: one that was drawn before.</summary>
    public void Take(IEnumerable<Vector2> way) { ResetLine(); points.AddRange(way); }
    public Vector2 GetLastPoint(Vector2 none) => points.Count > 0 ? points[^1] : none;
}

/// <summary>The finger that draws a car's line; -1 is none.</summary>
public sealed class TouchData
{
    public int id = -1;
    /// <summary>Where it went down.</summary>
    public Vector2 PressedAt;
    /// <summary>It has left that place: the old way is gone. Before, it may be a tap.</summary>
    public bool IsStroke;
    /// <summary>The way that the car had until then; it comes back when nothing comes of the touch.</summary>
    public Vector2[] Before = [];
}

/// <summary>All that rules know of one car.</summary>
public sealed class VehicleData
{
    public readonly ParkingCar Car;
    public readonly Line line = new();
    public readonly TouchData touchData = new();
    /// <summary>A finger has been lifted from it since the last failure.</summary>
    public bool hasDrawn;
    /// <summary>It has driven since the last reset; it drives now; it has crashed.</summary>
    public bool isMoved, IsMoving, IsHit;
    public Vector2 Place;
    /// <summary>Degrees against the clock; 0 looks right.</summary>
    public float Nose;

    public VehicleData(ParkingCar car) { Car = car; ResetVehicle(); }

    public void ResetVehicle()
    {
        IsMoving = IsHit = false;
        (Place, Nose) = (Car.Start, Car.StartNose);
    }
}

/// <summary>A cone that rolls when it is pushed.</summary>
public sealed class ConeData
{
    readonly Vector2 start;
    public Vector2 Place, Speed;

    public ConeData(Vector2 start) => Place = this.start = start;
    public void Reset() => (Place, Speed) = (start, default);
}
