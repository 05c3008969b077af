namespace Tessarine.Games.Words;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class WordsGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        Search.WordSearchScene.Record,
        LetterDish.DishScenes.Record,
    ];
}
