using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Drawing.Dots;

/// <summary>Two friends of one colour.</summary>
public sealed record DotsPair(Vector2 A, Vector2 B);

/// <summary>A wooden block from A to B, with round ends.</summary>
public sealed record DotsBlock(Vector2 A, Vector2 B);

/// <summary>One level as plain data, in world units: 0,0 is the middle of the stage, y goes up.</summary>
public sealed record DotsLevel
{
    public DotsPair[] Pairs { get => field ?? []; init; } = [];
    public DotsBlock[] Blocks { get => field ?? []; init; } = [];
    /// <summary>Strokes that may end without a partner.</summary>
    public int Moves { get; init; }
    /// <summary>A stroke a pair; they cross nothing.</summary>
    public Solution Solution { get => field ?? new(); init; } = new();
}

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class DotsLevels
{
    static readonly Lazy<DotsLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("drawing/dots/levels/dots.json"), DotsJson.Default.DotsLevelArray)!);

    public static IReadOnlyList<DotsLevel> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, IncludeFields = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(DotsLevel[]))]
[JsonSerializable(typeof(DotsLevel))]
public sealed partial class DotsJson : JsonSerializerContext;
