using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Rescue.Bridge;

/// <summary>One level as plain data, in stage units. The child stands at the left and walks to the right.</summary>
public sealed record BridgeLevel
{
    public BridgeLedge[] Ledges { get; set; } = [];
    /// <summary>Boards that hang in the air and never move.</summary>
    public BridgePlank[] Planks { get; set; } = [];
    /// <summary>Spiked balls on ropes: they fall when the child sets out.</summary>
    public BridgeBall[] Weights { get; set; } = [];
    /// <summary>Stones that begin to roll when the child sets out.</summary>
    public BridgeBall[] Boulders { get; set; } = [];
    /// <summary>The yellow button: touched by the line or the child it moves all yellow pieces.</summary>
    public BridgeSpot? Switch { get; set; }
    /// <summary>The purple button: it lets all purple pieces vanish.</summary>
    public BridgeSpot? Bell { get; set; }
    public BridgeGate? Gate { get; set; }
    /// <summary>Boards that obey a button.</summary>
    public BridgeSlide[] Slides { get; set; } = [];
    public float ChildX { get; set; }
    public float DoorX { get; set; }
    /// <summary>Where the feet are on a board; nothing means the ledge under them.</summary>
    public float ChildY { get; set; }
    public float DoorY { get; set; }
    public bool Girl { get; set; }
    /// <summary>The stroke that wins.</summary>
    public Solution Solution { get; set; } = new();

    /// <summary>The ground under that place, as feet know it.</summary>
    public float GroundAt(float x) => Ledges.Where(l => x >= l.Left && x <= l.Right).Select(l => l.Ground).DefaultIfEmpty(2000).Min();
    [JsonIgnore] public float ChildGround => ChildY > 0 ? ChildY : GroundAt(ChildX);
    [JsonIgnore] public float DoorGround => DoorY > 0 ? DoorY : GroundAt(DoorX);
}

public sealed record BridgeLedge(float Left, float Right, float Top)
{
    [JsonIgnore] public float Ground => Top - 8;
}

/// <summary>Around its middle; the angle turns with the clock.</summary>
public sealed record BridgePlank(float X, float Y, float Length, float Angle = 0);

public sealed record BridgeBall(float X, float Y, float Radius);

public sealed record BridgeSpot(float X, float Y);

/// <summary>A board that obeys: yellow with a way to go, on which it carries whoever stands there; purple without one.</summary>
/// <param name="Speed">World units a second.</param>
public sealed record BridgeSlide(float X, float Y, float Length, float Angle = 0, float ByX = 0, float ByY = 0, float Speed = 2)
{
    [JsonIgnore] public bool Fades => ByX == 0 && ByY == 0;
    /// <summary>Where it goes, in degrees with the clock; 0 is to the right.</summary>
    [JsonIgnore] public float Way => MathF.Atan2(ByY, ByX) * 180 / MathF.PI;
}

/// <summary>A barrier that stands on its foot.</summary>
/// <param name="Fades">Purple: it vanishes instead of going up.</param>
public sealed record BridgeGate(float X, float Foot, float Height, bool Fades = false);

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class BridgeLevels
{
    static readonly Lazy<BridgeLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("rescue/bridge/levels/bridge.json"), BridgeJson.Default.BridgeLevelArray)!);
    public static IReadOnlyList<BridgeLevel> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, RespectNullableAnnotations = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(BridgeLevel[]))]
public sealed partial class BridgeJson : JsonSerializerContext;
