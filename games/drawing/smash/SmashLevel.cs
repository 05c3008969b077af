using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Drawing.Smash;

public enum SmashKind
{
    /// <summary>Has to be smashed.</summary>
    Fruit,
    /// <summary>Must not be touched by anything heavy.</summary>
    Good,
    /// <summary>Stands or hangs for good.</summary>
    Plank, Post,
    /// <summary>An iron ball: smashes fruit, spares the good ones.</summary>
    Weight,
    /// <summary>A ball with thorns: hurts the good ones.</summary>
    Thorns,
    Bomb,
    /// <summary>Turns, and takes the drawn line along.</summary>
    Gear,
    /// <summary>A board that goes to and fro between its place and <see cref="SmashThing.To"/>.</summary>
    Lift,
    /// <summary>A seat on ropes of length <see cref="SmashThing.H"/>.</summary>
    Swing,
}

/// <param name="X">Its middle, in the world.</param>
/// <param name="Turn">Degrees, against the clock; only for planks.</param>
public sealed record SmashThing(SmashKind Kind, float X, float Y, float W = 1, float H = 1, float Turn = 0)
{
    /// <summary>Hangs on a rope until a tap on its knot sets it free.</summary>
    public bool Tied { get; init; }
    /// <summary>Rides on something that moves, so it is awake before the line is drawn.</summary>
    public bool Rides { get; init; }
    /// <summary>The other end of a lift's way, as a distance.</summary>
    public Vector2 To { get; init; }
    /// <summary>Units a second of a lift, degrees a second of a gear, units a second with which a swing begins.</summary>
    public float Speed { get; init; }
}

/// <summary>A place to draw in, between two corners.</summary>
public readonly record struct DrawArea(float Left, float Low, float Right, float High)
{
    public bool Holds(Vector2 p) => p.X >= Left && p.X <= Right && p.Y >= Low && p.Y <= High;
}

/// <summary>One level as plain data, in world units: 0,0 is the middle of the stage, y goes up.</summary>
public sealed record SmashLevel
{
    public SmashThing[] Things { get => field ?? []; init; } = [];
    public DrawArea[] Areas { get => field is { Length: > 0 } ? field : [SmashField.Area]; init; } = [];
    /// <summary>Seconds from the line's release until whatever is left has won.</summary>
    public float Time { get; init; } = 6;
    /// <summary>Nothing to smash: the good ones have to get through that time.</summary>
    public bool Reverse { get; init; }
    /// <summary>Taps, if there are any, and the stroke: also the hint.</summary>
    public Solution Solution { get => field ?? new(); init; } = new();
}

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class SmashLevels
{
    static readonly Lazy<SmashLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("drawing/smash/levels/smash.json"), SmashJson.Default.SmashLevelArray)!);

    public static IReadOnlyList<SmashLevel> All => all.Value;
    public static SmashLevel Get(int number) => All[Math.Clamp(number, 1, All.Count) - 1];
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, IncludeFields = true,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(SmashLevel[]))]
[JsonSerializable(typeof(SmashLevel))]
public sealed partial class SmashJson : JsonSerializerContext;
