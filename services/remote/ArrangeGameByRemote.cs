namespace Tessarine.Services;

/// <summary>Puts the games of each shelf into the delivered order.</summary>
public static class ArrangeGameByRemote
{
    /// <summary>
    /// The games shelf by shelf. An order counts only as a whole: one list for each shelf,
    /// each naming every game of its shelf once. Otherwise the usual order stays.
    /// </summary>
    public static IReadOnlyList<GameRecord> Arrange(IReadOnlyList<GameRecord> games) => Arrange(games, FirebaseManager.Instance.levelDatas);

    public static IReadOnlyList<GameRecord> Arrange(IReadOnlyList<GameRecord> games, LevelDataList? order)
    {
        var shelves = Enum.GetValues<GameType>().Select(type => games.Where(g => g.Type == type).ToArray()).ToArray();
        if (order?.levels.Count != shelves.Length) return games;
        var lists = order.levels.Select(l => l.takedataFromJ ?? []).ToArray();
        for (int i = 0; i < shelves.Length; i++)
            if (!lists[i].Order().SequenceEqual(Enumerable.Range(0, shelves[i].Length))) return games;
        return [.. shelves.SelectMany((shelf, i) => lists[i].Select(game => shelf[game]))];
    }
}
