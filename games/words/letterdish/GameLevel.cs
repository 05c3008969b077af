namespace Tessarine.Games.Words.LetterDish;

/// <summary>A dish of letters, the words that it hides, and the others that it also spells.</summary>
public sealed record GameLevel(string word, string[] answers, HashSet<string> validWords)
{
    /// <summary>"odnp;nod|pod|pond;do|don|no|on"</summary>
    public static GameLevel Read(string line)
    {
        string[] parts = line.Split(';');
        string[] Words(int i) => i < parts.Length ? parts[i].Split('|', StringSplitOptions.RemoveEmptyEntries) : [];
        return new(parts[0].Trim().ToUpperInvariant(), [.. Words(1).Select(w => w.ToUpperInvariant())], [.. Words(2).Select(w => w.ToUpperInvariant())]);
    }
}

public static class Utils
{
    public const int Worlds = 10, NUM_SUBWORLD = 5;
    /// <summary>The very first part is short.</summary>
    const int First = 12, Others = 18;

    public static int GetNumLevels(int world, int subWorld) => world is < 0 or >= Worlds || subWorld is < 0 or >= NUM_SUBWORLD
        ? throw new ArgumentOutOfRangeException(nameof(world), $"There is no part {subWorld} of world {world}.") : world == 0 && subWorld == 0 ? First : Others;

    /// <summary>Nothing where there is no such level.</summary>
    public static GameLevel? Load(LevelPlace at) => at.Exists ? GameLevel.Read(Lines(at.World, at.SubWorld)[at.Level]) : null;

    static string[] Lines(int world, int subWorld)
    {
        var known = Session.Current.GameState<Dictionary<(int, int), string[]>>();
        return known.TryGetValue((world, subWorld), out var lines) ? lines
            : known[(world, subWorld)] = LevelFile.ReadLines($"words/letterdish/levels/World_{world}/SubWorld_{subWorld}.txt");
    }

    /// <summary>Levels passed before the frontier.</summary>
    public static int GetLeaderboardScore() => Prefs.Unlocked.Number;
}

/// <summary>World, part and level, each from 0.</summary>
public readonly record struct LevelPlace(int World, int SubWorld, int Level) : IComparable<LevelPlace>
{
    /// <summary>Behind the last level: there stands the frontier when all are won.</summary>
    public static LevelPlace End => new(Utils.Worlds, 0, 0);

    public bool Exists => World is >= 0 and < Utils.Worlds && SubWorld is >= 0 and < Utils.NUM_SUBWORLD && Level >= 0 && Level < Utils.GetNumLevels(World, SubWorld);
    public bool EndsPart => Level == Utils.GetNumLevels(World, SubWorld) - 1;
    /// <summary>Levels that lie before it.</summary>
    public int Number => World + SubWorld == 0 ? Level : (World * Utils.NUM_SUBWORLD + SubWorld) * 18 - 6 + Level;
    public LevelPlace Next => !EndsPart ? this with { Level = Level + 1 } : SubWorld + 1 < Utils.NUM_SUBWORLD ? new(World, SubWorld + 1, 0) : new(World + 1, 0, 0);
    public int CompareTo(LevelPlace other) => Number.CompareTo(other.Number);
    /// <summary>As keys of single levels end.</summary>
    public override string ToString() => $"{World}_{SubWorld}_{Level}";
}
