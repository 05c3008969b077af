using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>The kinds of things that answer a touch.</summary>
public enum UsedTags
{
    Player, Enemy, SafePoint, DamagePoint, BaloonPoint, AutoRopePoint, DoorPoint, Plank, SPlank, Spring, Toup, Bomb, ChargingStation, SpecialEnemy, LeverBar, RopeGenerator,
}

/// <summary>What a piece of an arena looks like, and so what it does.</summary>
public enum Look
{
    /// <summary>Safe ground; its place is the middle of its upper edge, as for all things to stand on.</summary>
    Stand,
    Saw, Spikes,
    /// <summary>Spiked ball and bomb hang in a chain, and fall on whoever is beneath.</summary>
    Ball, Bomb,
    /// <summary>Leads the hero to <see cref="Piece.To"/>.</summary>
    Plank,
    /// <summary>A plank that travels along its points and carries the hero.</summary>
    Ferry,
    /// <summary>Throws the hero along its points.</summary>
    Spring,
    Balloon,
    /// <summary>Shoots along its beam when somebody steps into it; its place is the muzzle.</summary>
    Cannon,
    /// <summary>Drops a cage over the enemy.</summary>
    Lever,
    /// <summary>Hangs the hero up again, at the last of its points, in ropes from the others.</summary>
    Hook,
    /// <summary>A loop that catches who flies through; its chain hangs from its first point.</summary>
    Snare,
    Station,
    /// <summary>Where the special enemy sees everybody.</summary>
    Eye,
    /// <summary>A shutter; behind it the special enemy sees nothing.</summary>
    Barrier,
}

/// <summary>A place in the world: y goes up, and 0,0 is the middle of the stage.</summary>
public readonly record struct Spot(float X, float Y)
{
    public static implicit operator Vector2(Spot s) => new(s.X, s.Y);
    public static implicit operator Spot(Vector2 v) => new(v.X, v.Y);
}

public sealed record Piece(Look Look, float X, float Y, float W = 1, float H = 1)
{
    /// <summary>Waypoints, or where its ropes hang: see <see cref="Look"/>.</summary>
    public Spot[] Points { get => field ?? []; init; }
    /// <summary>Where a plank leads.</summary>
    public float To { get; init; }
    public float Speed { get; init; } = 1;
    public float Wait { get; init; } = 1;

    [JsonIgnore]
    public Vector2 Place => new(X, Y);
    [JsonIgnore]
    public UsedTags Kind => Look switch
    {
        Look.Stand => UsedTags.SafePoint,
        Look.Saw or Look.Spikes or Look.Ball or Look.Bomb => UsedTags.DamagePoint,
        Look.Plank => UsedTags.Plank,
        Look.Ferry => UsedTags.SPlank,
        Look.Spring => UsedTags.Spring,
        Look.Balloon => UsedTags.BaloonPoint,
        Look.Cannon => UsedTags.Toup,
        Look.Lever => UsedTags.LeverBar,
        Look.Hook => UsedTags.AutoRopePoint,
        Look.Snare => UsedTags.RopeGenerator,
        Look.Station => UsedTags.ChargingStation,
        Look.Eye => UsedTags.SpecialEnemy,
        _ => UsedTags.Bomb, // does nothing by itself
    };
}

/// <summary>One chain from its anchor to what hangs in it.</summary>
/// <param name="Holds">"player", "enemy", "special", or the number of a hazard ("0") or of a piece of the arena ("a0").</param>
public sealed record ChainLine(float X, float Y, string Holds = "player")
{
    /// <summary>The anchor travels between its place and this one.</summary>
    public Spot? EndPoint { get; init; }
    public float Speed { get; init; } = 1;
    public float WaitTime { get; init; } = 1;
    /// <summary>How much longer it is than its way: it hangs through, and catches him only further away.</summary>
    public float Slack { get; init; }
    /// <summary>It goes when all the others that hold the hero are cut.</summary>
    public bool Follows { get; init; }
    [JsonIgnore]
    public Vector2 Anchor => new(X, Y);
}

/// <summary>A straight cut, and the game time at which the finger is lifted.</summary>
public sealed record Swipe(float At, float X0, float Y0, float X1, float Y1);

/// <summary>Where a fight leaves its two fighters.</summary>
public enum FightEnds { BesideHero, HeroAtEnemysPlace, EnemyBehindHero, EnemyBack }

/// <summary>One level as plain data. A file may leave out what is 0 or empty.</summary>
public sealed record Levels
{
    public Piece[] Arena { get => field ?? []; init; }
    public ChainLine[] Chains { get => field ?? []; init; }
    /// <summary>The hero's feet while he hangs.</summary>
    public Spot Player { get; init; }
    public Spot Door { get; init; }
    public Piece[] DamagePoint { get => field ?? []; init; }
    public Piece[] Plank { get => field ?? []; init; }
    public Spot? Enemy { get; init; }
    public Spot? SecondEnemy { get; init; }
    public Spot? SpecialEnemy { get; init; }
    /// <summary>The way along which the enemy leaps at the hero.</summary>
    public Spot[] EnemyRoute { get => field ?? []; init; }
    public Spot[] EnemySecondRoute { get => field ?? []; init; }
    public bool IsBarrierActive { get; init; }
    /// <summary>What has killed the enemy stays deadly.</summary>
    public bool HasTwoColliders { get; init; }
    public bool IsEnemyTied { get; init; }
    public FightEnds FightEnds { get; init; }
    /// <summary>The idea of the level in one sentence.</summary>
    public string Hint { get => field ?? ""; init; }
    /// <summary>What the player hasn't met before: it shows itself.</summary>
    public Look? New { get; init; }
    public Swipe[] Swipes { get => field ?? []; init; }
    /// <summary>1 shows few things large.</summary>
    public float Zoom { get; init; } = RopeField.Far;

    [JsonIgnore] public bool HasEnemy => Enemy != null;
    [JsonIgnore] public bool HasSecondEnemy => SecondEnemy != null;
    [JsonIgnore] public bool HasSpecialEnemy => SpecialEnemy != null;

    /// <summary>The swipes as touches. Each cut slows the game down for a moment, so a finger that heeds game time waits a little longer.</summary>
    public Solution Solution(float late = 0)
    {
        List<Gesture> touches = [];
        float now = 0;
        for (int i = 0; i < Swipes.Length; i++)
        {
            var s = Swipes[i];
            float at = s.At + late + i * RopeField.Lost;
            touches.Add(new Gesture(new Vector2(s.X0, s.Y0), new Vector2(s.X1, s.Y1)) { Pause = MathF.Max(0, at - RopeField.SwipeTime - now), Seconds = RopeField.SwipeTime });
            now = at + 2 * Clock.StepSeconds;
        }
        return new(touches) { InWorld = true };
    }
}

/// <summary>The shipped levels; number 1 is the first.</summary>
public static class RopeLevels
{
    static readonly Lazy<Levels[]> all = new(() => JsonSerializer.Deserialize(LevelFile.Read("rescue/rope/levels/rope.json"), RopeJson.Default.LevelsArray)!);
    public static IReadOnlyList<Levels> All => all.Value;
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(Levels[]))]
[JsonSerializable(typeof(Levels))]
public sealed partial class RopeJson : JsonSerializerContext;
