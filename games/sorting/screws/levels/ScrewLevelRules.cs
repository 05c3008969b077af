using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

// From a document to the rules.

partial class PileData
{
    /// <summary>Screws a pile of this kind holds; kinds off the list count as the nearest on it.</summary>
    public static int Capacity(PileType type) => 4 + Math.Clamp((int)type, 0, 4);
}

partial class LevelConfig
{
    /// <summary>The level for a <see cref="StackBoard"/>. Piles and obstacles keep their indexes.</summary>
    public StackLevel ToStacks() => new(
        [.. standConfig.Select(p => new StackPost(PileData.Capacity(p.standData.type), p.idBirds))],
        [.. extralsConfig.Select(e => e.ToStacks(this))]);

    /// <summary>Gives a document that lacks lists empty ones. Null when it can be played, else what is wrong.</summary>
    internal string? Tidy()
    {
        standConfig = [.. (standConfig ?? []).Select(p => p ?? new())];
        extralsConfig = [.. (extralsConfig ?? []).Select(e => e ?? new())];
        foreach (var pile in standConfig) { pile.idBirds ??= []; pile.standData ??= new(); }
        foreach (var extral in extralsConfig) extral.positionData ??= new();

        if (!StackLayout.Covers(standConfig.Count)) return $"there is no layout for {standConfig.Count} piles";
        if (standConfig.All(p => p.idBirds.Count == 0)) return "there are no screws";
        if (standConfig.Any(p => p.idBirds.Count > PileData.Capacity(p.standData.type))) return "a pile holds more screws than it has slots";
        if (standConfig.SelectMany(p => p.idBirds).Any(c => c is < 0 or >= ScrewLevels.Colours)) return "a screw has an unknown colour";
        return null;
    }
}

partial class ExtralPlayData
{
    /// <summary>An obstacle that sits on no screw or lacks its value has no part in the rules.</summary>
    internal StackObstacle ToStacks(LevelConfig level)
    {
        var kind = type switch { ExtralPlayType.Boom => StackObstacleKind.Bomb, ExtralPlayType.LockBird => StackObstacleKind.Lock, _ => StackObstacleKind.None };
        var (pile, screw) = (positionData.indexPile, positionData.indexScew);
        bool onScrew = positionData.posType == ExtralPlayPosition.InBird && (uint)pile < level.standConfig.Count
            && (uint)screw < level.standConfig[pile].idBirds.Count;
        return onScrew && extralValues is { Length: > 0 } ? new(kind, pile, screw, (int)extralValues[0]) : default;
    }
}
