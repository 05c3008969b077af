using Tessarine.Services;

namespace Tessarine.App;

/// <summary>The games that have been opened on this machine, the last one first. The menu knows by them what is new to the player and where he was.</summary>
sealed class OpenedGames(Section common)
{
    const string Key = "OpenedGames";

    string[] keys = common.GetText(Key).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public bool Has(GameRecord game) => keys.Contains(game.Key);

    /// <summary>The last one of a shelf.</summary>
    public GameRecord? Last(IEnumerable<GameRecord> shelf) => shelf.Where(Has).MinBy(game => Array.IndexOf(keys, game.Key));

    public void Add(GameRecord game)
    {
        keys = [game.Key, .. keys.Where(key => key != game.Key)];
        common.Set(Key, string.Join(' ', keys));
    }

    /// <summary>Nothing stays new once it has been opened: it hands its badge on to the next game that hasn't.</summary>
    public IReadOnlyList<GameRecord> Badged(IReadOnlyList<GameRecord> shelf)
    {
        int old = shelf.ToList().FindIndex(game => game.Badge == BadgeType.New && Has(game));
        if (old < 0) return shelf;
        // on the first card it would touch the shelf's name
        var next = shelf.Skip(old + 1).Concat(shelf.Take(old).Skip(1)).FirstOrDefault(game => game.Badge == BadgeType.None && !Has(game));
        return [.. shelf.Select((game, i) => i == old ? game with { Badge = BadgeType.None } : game == next ? game with { Badge = BadgeType.New } : game)];
    }
}
