using Tessarine.Services;

namespace Tessarine.Games.Emoji;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class EmojiGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
    ];
}
