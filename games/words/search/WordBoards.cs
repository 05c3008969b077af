namespace Tessarine.Games.Words.Search;

public sealed record LevelInfo(string[] words);

/// <summary>A heading with its levels. <paramref name="name"/> is its id, <paramref name="icon"/> a picture of the catalogue.</summary>
public sealed record CategoryInfo(string name, string displayName, string icon, Hue hue)
{
    readonly Lazy<WordBoard[]> boards = new(() => [.. LevelFile.ReadLines($"words/search/levels/WordGameBoardFiles/{name.Replace(' ', '_')}.txt").Select(WordBoard.Read)]);

    internal WordBoard[] Boards => boards.Value;
    public IReadOnlyList<LevelInfo> levelInfos => [.. Boards.Select(b => new LevelInfo(b.words))];
    /// <summary>The sizes of its boards.</summary>
    public string description => $"{Boards.Min(b => b.size)}-{Boards.Max(b => b.size)}";
}

/// <summary>All boards of the game: a file a category, a line a board.</summary>
static class WordBoards
{
    public static readonly IReadOnlyList<CategoryInfo> Categories =
    [
        new("Animals", "Animals", "fox", Pal.Tangerine),
        new("Kitchen", "Kitchen", "teapot", Pal.Sky),
        new("Garden", "Garden", "flower", Pal.Fern),
        new("Fruit and vegetables", "Fruit & veg", "strawberry", Pal.Cherry),
        new("Sea", "Sea", "ship", Pal.Lagoon),
        new("Sport", "Sport", "football", Pal.Pear),
        new("Music", "Music", "drum", Pal.Grape),
        new("Weather and sky", "Weather & sky", "rainbow", Pal.Blueberry),
    ];
    public static readonly CategoryInfo Daily = new(GameManager.dailyPuzzleId, "Daily puzzle", "gift", Pal.Honey);

    public static string Id(string category, int level) => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{category}_{level}").Replace(' ', '_');

    /// <summary>Nothing when there is no such board.</summary>
    public static WordBoard? Load(string id) =>
        Categories.Append(Daily).Where(c => id.StartsWith(c.name.Replace(' ', '_'), StringComparison.Ordinal)).SelectMany(c => c.Boards).FirstOrDefault(b => b.id == id);
}
