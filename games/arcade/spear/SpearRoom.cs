using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Arcade.Spear;

/// <summary>What a figure has under its feet, or in its hands.</summary>
public enum Perch { Ground, Swing, Trapeze }

/// <param name="Y">The ground between its feet.</param>
/// <param name="Wander">It walks so far to the right and back, all the time.</param>
public sealed record Figure(float X, float Y, Perch Perch = Perch.Ground, float Wander = 0)
{
    /// <summary>A spear hits within so much of its spine, which lies so high above the ground.</summary>
    public const float Width = 84, Low = 95, High = 255, Height = 345;
    /// <summary>Seconds for a hundred units of the way.</summary>
    const float Pace = .9f;

    [JsonIgnore] public float Seconds => 2 * MathF.Abs(Wander) / 100 * Pace;
    public Vector2 At(float time) => new(Wander == 0 ? X : X + Wander * (.5f - .5f * MathF.Cos(time / Seconds * MathF.Tau)), Y);
}

public enum GateKind { Fire, Electric, Multiply }

/// <summary>A ring in the air; the first spear that touches it gets what it gives.</summary>
public sealed record Gate(GateKind Kind, float X, float Y, int Count = 3)
{
    public const float Radius = 62;
    [JsonIgnore] public Vector2 At => new(X, Y);
    /// <summary>Spears that one becomes.</summary>
    [JsonIgnore] public int multiplyCount => Math.Clamp(Count, 2, 5);
}

/// <summary>One level as plain data, in stage units with y down.</summary>
public sealed record SpearRoom
{
    /// <summary>The inside of the wooden frame.</summary>
    public const float Left = 104, Top = 254, Right = 976, Bottom = 1786;
    const float Beam = 76;
    static readonly WallBase[] frame =
    [
        new(540, Top - Beam / 2, 1060, Beam), new(540, Bottom + Beam / 2, 1060, Beam),
        new(Left - Beam / 2, 1020, Beam, 1700), new(Right + Beam / 2, 1020, Beam, 1700),
    ];
    /// <summary>The frame's beams come first in <see cref="All"/>.</summary>
    public static int Beams => frame.Length;

    public WallBase[] Walls { get => field ?? []; init; }
    public Figure[] Figures { get => field ?? []; init; }
    public Gate[] Gates { get => field ?? []; init; }
    /// <summary>Where spears rest on a wall, pointing straight into the room.</summary>
    public Vector2[] Spears { get => field ?? []; init; }
    public Solution? Solution { get; init; }
    /// <summary>Throws that earn three stars.</summary>
    [JsonIgnore] public int Par => Solution?.Touches.Count ?? 1;

    [JsonIgnore] public WallBase[] All => field ??= [.. frame, .. Walls];
}

/// <summary>The shipped levels.</summary>
public static class SpearRooms
{
    const string File = "arcade/spear/levels/spear.json";
    static readonly Lazy<SpearRoom[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read(File), SpearJson.Default.SpearRoomArray)!);

    public static IReadOnlyList<SpearRoom> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, IncludeFields = true,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(SpearRoom[]))]
[JsonSerializable(typeof(SpearRoom))]
public sealed partial class SpearJson : JsonSerializerContext;
