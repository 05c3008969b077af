using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>
/// One level as its file has it. Everything is measured in stage units (1080 x 1920, y down), as it is drawn.
/// </summary>
/// <param name="Name">What the planks make a picture of.</param>
/// <param name="Planks">The first lies lowest.</param>
/// <param name="Solution">Taps that win, as numbers of holes: screw, target, screw, target ...; a number below 0 is a wait.</param>
public sealed record WoodLevel(string Name, BoardHole[] Holes, Plank[] Planks, int[] Solution);

public sealed record BoardHole(float X, float Y, bool Screw = false, bool Locked = false);

/// <param name="Shape">Its outline around 0,0 as an SVG path; further contours are cut out.</param>
/// <param name="Carve">Grooves that decorate it, as an SVG path.</param>
/// <param name="Grain">Degrees at which its grain runs.</param>
/// <param name="Holes">Where screws fit: x and y from the middle of the plank.</param>
public sealed record Plank(string Shape, string Tone, float X, float Y, float Turn, float Grain, float[][] Holes, string? Carve = null);

/// <summary>The shipped levels in the order of play; their indexes run from 0.</summary>
public static class WoodLevels
{
    public const float Seconds = 180;

    static readonly Lazy<WoodLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("sorting/woodscrews/levels/woodscrews.json"), WoodJson.Default.WoodLevelArray)!);

    public static IReadOnlyList<WoodLevel> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(WoodLevel[]))]
public sealed partial class WoodJson : JsonSerializerContext;
