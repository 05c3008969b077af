/*
 * Draws the avatars and the flag by code; an avatar is made anew at each call, while the flag is
 * made once and shared.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>The toys that stand for players.</summary>
static class FaceArt
{
    static readonly Hue[] Hues = [Pal.Sky, Pal.Guava, Pal.Honey, Pal.Fern, Pal.Grape, Pal.Cherry, Pal.Lagoon, Pal.Tangerine, Pal.Pear, Pal.Blueberry];
    static readonly Mood[] Moods = [Mood.Happy, Mood.Joy, Mood.Wow, Mood.Sleepy];

    /// <summary>
    /// Hue and mood wrap separately, by 10 and by 4, so looks repeat after 20 numbers: 13 gives hue
    /// 3 and mood 1. The number must not be negative, or the remainder would index below zero.
    /// </summary>
    public static Picture Avatar(int number) => new($"avatar {number % Hues.Length} {number % Moods.Length}", Kit.Box(0, 0, 120, 120), c =>
    {
        Kit.Ball(c, 0, 0, 46, Hues[number % Hues.Length]);
        Kit.Face(c, 0, 4, 38, Moods[number % Moods.Length]);
    });

    public static Picture Flag { get; } = new("flag", Kit.Box(0, 0, 120, 120), c =>
    {
        using var pole = Kit.Block(-36, 0, 10, 100, 5);
        Kit.Toy(c, pole, Pal.Wood, 4, 0, false);
        using var cloth = Kit.Svg("M-30 -46 Q0 -62 20 -46 T58 -44 V4 Q36 -10 14 4 T-30 4 Z");
        Kit.Toy(c, cloth, Pal.Tangerine, 6, 0, false);
    });
}
