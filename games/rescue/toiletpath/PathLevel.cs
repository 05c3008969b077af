using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Rescue.ToiletPath;

public enum ParkingColor { Boy, Girl, Blue, Green }

/// <summary>One level as plain data, in stage units. A level has a boy, a girl, or both.</summary>
public sealed record PathLevel
{
    public PathChild? Boy { get; set; }
    public PathChild? Girl { get; set; }
    public PathThing[] Things { get; set; } = [];
    public PathSpot[] Coins { get; set; } = [];
    public PathSwitch[] Switches { get; set; } = [];
    /// <summary>A stroke for each child, the boy's first.</summary>
    public Solution Solution { get; set; } = new();
    /// <summary>Where it goes round and round, to wait.</summary>
    public PathRing[] Rings { get; set; } = [];

    [JsonIgnore]
    public IEnumerable<(ParkingColor Kind, PathChild Child)> Children
    {
        get
        {
            if (Boy != null) yield return (ParkingColor.Boy, Boy);
            if (Girl != null) yield return (ParkingColor.Girl, Girl);
        }
    }
}

public sealed record PathSpot(float X, float Y);

/// <summary>The middle of a ring that is drawn several times.</summary>
public sealed record PathRing(float X, float Y, int Times);

/// <summary>Where a child waits, and the foot of its toilet.</summary>
public sealed record PathChild(float X, float Y, float ToiletX, float ToiletY)
{
    [JsonIgnore] public Vector2 Place => new(X, Y);
    [JsonIgnore] public Vector2 Toilet => new(ToiletX, ToiletY);
}

/// <summary>What can stand in the way. Slime and imps are alive; a curtain is moved by switches.</summary>
public enum Thing { Tub, Basin, Rolls, Shelf, Slime, Imp, Curtain }

/// <param name="ToX">Slime creeps there within three seconds of the level's start, an imp runs there as soon as the children do.</param>
/// <param name="Girl">Whose switch moves this curtain.</param>
/// <param name="Open">This curtain hangs open at first, and the switch shuts it.</param>
public sealed record PathThing(Thing Kind, float X, float Y, float W, float H, float ToX = float.NaN, float ToY = float.NaN, bool Girl = false, bool Open = false)
{
    [JsonIgnore] public Vector2 Place => new(X, Y);
    [JsonIgnore] public Vector2 Goal => new(float.IsNaN(ToX) ? X : ToX, float.IsNaN(ToY) ? Y : ToY);
    [JsonIgnore] public bool Lives => Kind is Thing.Slime or Thing.Imp;

    public const float Creeping = 3, Running = 330;
    /// <param name="age">Seconds since the level began.</param>
    /// <param name="ran">Seconds that an imp has run; nothing before the children set out.</param>
    public Vector2 PlaceAt(float age, float ran)
    {
        if (Goal == Place) return Place;
        float share = Kind == Thing.Imp ? ran * Running / Vector2.Distance(Place, Goal) : age / Creeping;
        return Vector2.Lerp(Place, Goal, Math.Clamp(share, 0, 1));
    }

    /// <summary>How far a point lies from its edge; below 0 inside.</summary>
    public float Distance(Vector2 from, Vector2 place)
    {
        float round = MathF.Min(W, H) * .4f;
        var out_ = Vector2.Abs(from - place) - new Vector2(W / 2 - round, H / 2 - round);
        return Vector2.Max(out_, default).Length() + MathF.Min(MathF.Max(out_.X, out_.Y), 0) - round;
    }
}

/// <summary>Moves every curtain of its kind, once: what was shut opens, what was open shuts.</summary>
public sealed record PathSwitch(float X, float Y, bool Girl)
{
    [JsonIgnore] public Vector2 Place => new(X, Y);
}

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class PathLevels
{
    static readonly Lazy<PathLevel[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("rescue/toiletpath/levels/paths.json"), PathJson.Default.PathLevelArray)!);
    public static IReadOnlyList<PathLevel> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, RespectNullableAnnotations = true,
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals)]
[JsonSerializable(typeof(PathLevel[]))]
public sealed partial class PathJson : JsonSerializerContext;
