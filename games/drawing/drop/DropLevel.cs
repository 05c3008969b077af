using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Drawing.Drop;

/// <summary>
/// One level as plain data, in world units: 0,0 is the middle of the stage, y goes up, the grass lies at
/// <see cref="DropField.Floor"/>. What a file leaves out keeps the value given here.
/// </summary>
public sealed record DropLevel
{
    /// <summary>Where the hive hangs, from left to right.</summary>
    public float Hive { get; set; } = 2;
    public int Bees { get; set; } = 4;
    /// <summary>After so many taps the bees come.</summary>
    public int Drops { get; set; }
    public DropThing[] Things { get; set; } = [];
    /// <summary>The things to tap, in order: the solution, and what the hint shows.</summary>
    public int[] Order { get; set; } = [];

    /// <summary>The same as touches, with so many seconds between them.</summary>
    public Solution Solution(float pause = 1.2f) => Taps(Order, pause);
    public Solution Taps(IEnumerable<int> order, float pause = 1.2f) =>
        new([.. order.Select((i, n) => new Gesture(new Vector2(Things[i].X, Things[i].Y)) { Pause = n == 0 ? .4f : pause })]) { InWorld = true };
}

public enum DropKind
{
    /// <summary>Sleeps, and has to be sheltered.</summary>
    Ball,
    /// <summary>Sleeps.</summary>
    Block,
    /// <summary>Stands or hangs for good.</summary>
    Stone,
    /// <summary>A pool in the grass, <see cref="DropThing.W"/> wide.</summary>
    Acid,
}

/// <param name="X">Its middle.</param>
/// <param name="Turn">Degrees, against the clock; only for stones.</param>
public sealed record DropThing(DropKind Kind, float X, float Y = 0, float W = 1, float H = 1, float Turn = 0);

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class DropLevels
{
    static readonly Lazy<DropLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("drawing/drop/levels/drop.json"), DropJson.Default.DropLevelArray)!);

    public static IReadOnlyList<DropLevel> All => all.Value;
    public static DropLevel Get(int number) => All[Math.Clamp(number, 1, All.Count) - 1];
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(DropLevel[]))]
[JsonSerializable(typeof(DropLevel))]
public sealed partial class DropJson : JsonSerializerContext;
