using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Drawing.Parking;

/// <param name="Start">Where it waits.</param>
/// <param name="Bay">The middle of the bay in its colour.</param>
/// <param name="CanPushObstacle">It wears a bumper and may push cones.</param>
/// <param name="IsNotRequired">It needn't be parked.</param>
/// <param name="Look">Where its nose points at the start, in degrees against the clock; 0 is right. Nothing looks from its row into the field.</param>
/// <param name="Shut">Where the closed end of its bay lies, in the same degrees; nothing is away from the field.</param>
public sealed record ParkingCar(Vector2 Start, Vector2 Bay, bool CanPushObstacle = false, bool IsNotRequired = false, float? Look = null, float? Shut = null)
{
    [JsonIgnore] public float StartNose => Look ?? (Start.Y < 0 ? 90 : -90);
    /// <summary>Along the bay, with the nose at its closed end.</summary>
    [JsonIgnore] public float BayNose => Shut ?? (Bay.Y > 0 ? 90 : -90);
}

/// <summary>A hedge or lawn: all that lies within R of the piece from A to B. A single place is a tub with a bush.</summary>
/// <param name="Parked">It is somebody else's car, which stands in its stall.</param>
public sealed record ParkingWall(Vector2 A, Vector2 B, float R, bool Parked = false);

/// <summary>One level as plain data, in world units: 0,0 is the middle of the stage, y goes up.</summary>
public sealed record ParkingLevel
{
    public ParkingCar[] Cars { get => field ?? []; init; } = [];
    public ParkingWall[] Walls { get => field ?? []; init; } = [];
    public Vector2[] Cones { get => field ?? []; init; } = [];
    /// <summary>A stroke for each car, in their order; a tap for one that stays.</summary>
    public Solution Solution { get => field ?? new(); init; } = new();

    /// <summary>Of all its cars. Small ones make streets possible.</summary>
    public float Size { get => field > 0 ? field : 1; init; }
    /// <summary>Without painted stalls and lanes.</summary>
    public bool Open { get; init; }
    /// <summary>The middles of the stalls in the upper and in the lower row.</summary>
    public const float High = 5.45f, Low = -5.1f;
    /// <summary>Half a car's width, and how far the middles of its round ends lie from its own.</summary>
    [JsonIgnore] public float Half => .6f * Size;
    [JsonIgnore] public float Reach => .52f * Size;
}

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class ParkingLevels
{
    static readonly Lazy<ParkingLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("drawing/parking/levels/parking.json"), ParkingJson.Default.ParkingLevelArray)!);

    public static IReadOnlyList<ParkingLevel> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, IncludeFields = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(ParkingLevel[]))]
[JsonSerializable(typeof(ParkingLevel))]
public sealed partial class ParkingJson : JsonSerializerContext;

/// <summary>The part of the world that the frame leaves open.</summary>
public static class ParkingField
{
    public const float Wall = 4.46f, Top = 6.96f, Bottom = -6.46f, Cone = .3f;
}
