using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>
/// One level as plain data, in world units: 0,0 is the middle of the stage, y goes up, the table stands at
/// <see cref="Field.Table"/>. What a file leaves out keeps the value given here.
/// </summary>
public sealed record GlassLevel
{
    public LevelTap[] Taps { get; set; } = [];
    public LevelGlass Glass { get; set; } = new();
    public LevelPiece[] Pieces { get; set; } = [];
    /// <summary>One stroke, which the hint shows too.</summary>
    public Solution Solution { get; set; } = new();

    /// <summary>Some piece goes to and fro from the start.</summary>
    [JsonIgnore]
    public bool Wanders => Pieces.Any(p => p.Wanders);
}

/// <summary>The mouth of a tap. Its pipe comes out of the nearer wall; <see cref="Push"/> gives the water a sideways start.</summary>
public sealed record LevelTap
{
    public float X { get; set; }
    public float Y { get; set; } = 2.9f;
    public float Push { get; set; }
    /// <summary>Downwards at the mouth.</summary>
    public float Speed { get; set; } = 3;
    public bool Lava { get; set; }
}

/// <summary>The foot of the glass; without a height it stands on the table.</summary>
public sealed record LevelGlass
{
    public float X { get; set; }
    public float Y { get; set; } = Field.Table;
    public float Size { get; set; } = 1;
}

/// <param name="Kind">One of the builders in <see cref="Pieces"/>.</param>
public sealed record LevelPiece(string Kind)
{
    public float X { get; set; }
    public float Y { get; set; }
    public float W { get; set; } = 1;
    public float H { get; set; } = 1;
    /// <summary>Degrees, against the clock.</summary>
    public float Turn { get; set; }
    /// <summary>How far it wanders to each side, in units or, for <see cref="Swing"/>, in degrees.</summary>
    public float MoveX { get; set; }
    public float MoveY { get; set; }
    public float Swing { get; set; }
    /// <summary>Of its wandering, in turns of a circle: radians a second.</summary>
    public float Speed { get; set; } = 1;
    public int Hue { get; set; }
    /// <summary>A bucket that tips to the left.</summary>
    public bool Left { get; set; }

    [JsonIgnore]
    public bool Wanders => MoveX != 0 || MoveY != 0 || Swing != 0;
}

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class GlassLevels
{
    public const int Count = 50;

    static readonly Lazy<GlassLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("drawing/glass/levels/glass.json"), GlassJson.Default.GlassLevelArray)!);

    public static IReadOnlyList<GlassLevel> All => all.Value;
    public static GlassLevel Get(int number) => All[Math.Clamp(number, 1, All.Count) - 1];
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase)]
[JsonSerializable(typeof(GlassLevel[]))]
public sealed partial class GlassJson : JsonSerializerContext;
