using System.Text.Json;
using System.Text.Json.Serialization;
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <param name="Bottles">The colours of each bottle from the bottom up; the last ones are empty, or start half full.</param>
/// <param name="Solution">The moves that win, such as "0>4 2>0".</param>
public sealed record BottleLevel(int[][] Bottles, string Solution)
{
    public const int Layers = 4;

    public StackLevel ToStacks() => new([.. Bottles.Select(b => new StackPost(Layers, b))]);
    public StackStep[] Steps => StackStep.Read(Solution);
}

/// <summary>The shipped levels in order; their indexes run from 0.</summary>
public static class BottleLevels
{
    public const int Colours = 12;

    static readonly Lazy<BottleLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("sorting/bottles/levels/bottles.json"), BottleJson.Default.BottleLevelArray)!);

    public static IReadOnlyList<BottleLevel> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase)]
[JsonSerializable(typeof(BottleLevel[]))]
sealed partial class BottleJson : JsonSerializerContext;
