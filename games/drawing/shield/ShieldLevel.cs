using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Drawing.Shield;

public enum ShieldKind
{
    /// <summary>Earth under grass: an island down to the acid's ground, or a floating one with a height.</summary>
    Earth,
    Stone,
    /// <summary>On top of something; whoever falls on them is lost.</summary>
    Spikes,
}

/// <param name="X">Its middle.</param>
/// <param name="Y">Its upper edge.</param>
/// <param name="H">0 for an island that stands on the ground below the acid.</param>
/// <param name="Turn">Degrees against the clock, about the middle of the upper edge.</param>
public sealed record ShieldThing(ShieldKind Kind, float X, float Y, float W, float H = 0, float Turn = 0)
{
    [JsonIgnore] public float Deep => H > 0 ? H : Y - ShieldField.Bottom + .5f;

    /// <summary>From its nearest edge; 0 inside.</summary>
    public float Distance(Vector2 p)
    {
        var at = Vector2.Transform(p - new Vector2(X, Y), Matrix3x2.CreateRotation(-Turn * MathF.PI / 180));
        var (low, high) = Kind == ShieldKind.Spikes ? (0f, ShieldField.Spikes) : (-Deep, 0f);
        return Vector2.Distance(at, Vector2.Clamp(at, new(-W / 2, low), new(W / 2, high)));
    }
}

/// <param name="R">Half as wide as it is.</param>
public sealed record ShieldFriend(float X, float Y, float R);

/// <summary>One level as plain data, in world units: 0,0 is the middle of the stage, y goes up. Below everything lies acid.</summary>
public sealed record ShieldLevel
{
    public ShieldFriend[] Friends { get => field ?? []; init; } = [];
    public ShieldThing[] Things { get => field ?? []; init; } = [];
    /// <summary>Here all bees come in; it lies outside the frame.</summary>
    public Vector2 Spawn { get => field == default ? new(0, ShieldField.Top + 1) : field; init; }
    /// <summary>The stroke that keeps everybody safe, and with three stars.</summary>
    public Solution Solution { get => field ?? new(); init; } = new();
}

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class ShieldLevels
{
    /// <summary>The others come only at random.</summary>
    public const int Ordered = 29;

    static readonly Lazy<ShieldLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("drawing/shield/levels/shield.json"), ShieldJson.Default.ShieldLevelArray)!);

    public static IReadOnlyList<ShieldLevel> All => all.Value;
    public static ShieldLevel Get(int number) => All[Math.Clamp(number, 1, All.Count) - 1];
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, IncludeFields = true,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(ShieldLevel[]))]
[JsonSerializable(typeof(ShieldLevel))]
public sealed partial class ShieldJson : JsonSerializerContext;

/// <summary>Places, sizes and layers that scenery, pieces and levels share.</summary>
public static class ShieldField
{
    public const float Unit = 108, Gravity = -14;
    /// <summary>What the frame leaves open.</summary>
    public const float Wall = 4.46f, Top = 5.6f, Bottom = -6.46f;
    public const float Acid = -5.28f;
    /// <summary>How high they stand.</summary>
    public const float Spikes = .5f;
    /// <summary>Half the shield's width, and a bee's body and reach.</summary>
    public const float Line = .25f, Bee = .36f, Sting = .44f;

    /// <summary>Bees fly through the frame (0) and through each other.</summary>
    public const int Frame = 0, Fixed = 1, Friends = 2, Shield = 3, Bees = 4;

    public static float StageX(float x) => 540 + x * Unit;
    public static float StageY(float y) => 960 - y * Unit;
}
