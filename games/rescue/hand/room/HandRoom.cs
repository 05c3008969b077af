using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Where a room lies; it decides floor, walls, furniture, and who walks about.</summary>
public enum Setting { Museum, Kitchen, Street, Prison, Pond, Office, Ship, Bank, Farm, Laboratory, Attic, Garden }

/// <summary>One room as plain data, in world units: 0,0 is the middle of the stage, y goes up.</summary>
public sealed record HandRoom
{
    public Setting Setting { get; init; }
    /// <summary>Between the thief's feet; he holds the arm out to the middle of the room.</summary>
    public float Thief { get => field == 0 ? HandField.ThiefX : field; init; }
    /// <summary>How far back in the room he stands.</summary>
    public float Floor { get => field == 0 ? HandField.Floor : field; init; }
    public Furniture[] Furniture { get => field ?? []; init; }
    public Trap[] Traps { get => field ?? []; init; }
    /// <summary>Usually one. Of several the first ones stick to the hand in passing, the last is grabbed.</summary>
    public Loot[] Loot { get => field ?? []; init; }
    /// <summary>To be taken along on the way back.</summary>
    public Loot[] WayBack { get => field ?? []; init; }
    /// <summary>What something that is only touched switches on, to be looked at.</summary>
    public Loot[]? SwitchOn { get; init; }
    /// <summary>The hand's way to the loot: the proof that it can be done, and the hint.</summary>
    public Solution Way { get => field ?? new(); init; }

    [JsonIgnore] public Vector2 Foot => new(Thief, Floor);
    [JsonIgnore] public bool LooksLeft => Thief > 0;
    [JsonIgnore] public Vector2 Sleeve => Ahead(HandField.Sleeve.X, HandField.Sleeve.Y);
    [JsonIgnore] public Vector2 Start => Ahead(HandField.Sleeve.X + HandField.Reach.X, HandField.Sleeve.Y + HandField.Reach.Y);
    /// <summary>So far in front of the thief, on the side to which he looks, and so high.</summary>
    public Vector2 Ahead(float far, float high) => Foot + new Vector2(LooksLeft ? -far : far, high);
}

/// <summary>Places that rules, makers and pictures share.</summary>
public static class HandField
{
    public const float Unit = 108;
    /// <summary>Inside the frame, and below the wall.</summary>
    public const float Side = 4.46f, Bottom = -6.46f, Wall = 5.18f;
    public const float Floor = -6.15f, ThiefX = -3.15f, ThiefHeight = 330;
    public static readonly Vector2 Sleeve = new(1.02f, 1.72f), Reach = new(.95f, .3f);

    public static float StageX(float x) => 540 + x * Unit;
    public static float StageY(float y) => 960 - y * Unit;
}

/// <summary>What the arm bends round: a solid box with a few things on top.</summary>
/// <param name="On">Pictures of the catalogue, or "vase" and "cup", side by side on it.</param>
public sealed record Furniture(float X, float Y, float W, float H, string[]? On = null)
{
    [JsonIgnore] public Shape Outline => Shape.Box(new(X, Y), W, H);
}

public enum TrapKind
{
    /// <summary>Sleep until somebody touches them.</summary>
    Guard, Dog,
    /// <summary>Red light between two posts, from X,Y to ToX,ToY.</summary>
    Barrier,
    /// <summary>The same light, but it grows from its post until it meets its stop.</summary>
    Beam,
    Bomb,
    /// <summary>A pool of W x H. What lives in it rises while hand or arm lies over it.</summary>
    Water,
    /// <summary>Stands, walks to ToX,ToY, stands again and comes back.</summary>
    Walker,
}

/// <param name="Covered">Lies under a cover that fades when the hand comes near.</param>
public sealed record Trap(TrapKind Kind, float X, float Y, float ToX = 0, float ToY = 0, float W = 0, float H = 0, bool Covered = false)
{
    [JsonIgnore] public Vector2 Place => new(X, Y);
    [JsonIgnore] public Vector2 Goal => new(ToX, ToY);
}

public enum LootKind
{
    /// <summary>Taken by letting go on it.</summary>
    Grab,
    /// <summary>Taken by touching it; it stays where it is, the hand comes back.</summary>
    Touch,
    /// <summary>Won the moment the hand touches it.</summary>
    Balloon, Hole, Locker,
}

/// <param name="Thing">A picture of the catalogue.</param>
public sealed record Loot(string Thing, float X, float Y, LootKind Kind = LootKind.Grab)
{
    [JsonIgnore] public Vector2 Place => new(X, Y);
}

/// <summary>The shipped rooms; number 1 is the first.</summary>
public static class HandRooms
{
    static readonly Lazy<HandRoom[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("rescue/hand/levels/rooms.json"), HandJson.Default.HandRoomArray)!);
    public static IReadOnlyList<HandRoom> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(HandRoom[]))]
[JsonSerializable(typeof(HandRoom))]
public sealed partial class HandJson : JsonSerializerContext;
