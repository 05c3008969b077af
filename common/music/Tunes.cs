/*
 * Holds the tunes as ready clips, all taken from one TuneBook. Each property is filled once, when
 * the class is initialised, so callers share the same Clip objects.
 */
namespace Tessarine.Common;

/// <summary>The music of the house: one tune for each family of games, and one for the hub.</summary>
public static class Tunes
{
    /// <summary>
    /// Stays above the clips: static initialisers run in written order, and those below already
    /// call Book.
    /// </summary>
    internal static readonly TuneBook Book = new(typeof(Tunes).Assembly, "tunes");

    public static Clip Hub { get; } = Book.Clip("hub", stays: true);
    public static Clip Sorting { get; } = Book.Clip("sorting");
    public static Clip Tiles { get; } = Book.Clip("tiles");
    public static Clip Numbers { get; } = Book.Clip("numbers");
    public static Clip Rescue { get; } = Book.Clip("rescue");
    public static Clip Drawing { get; } = Book.Clip("drawing");
    public static Clip Blocks { get; } = Book.Clip("blocks");
    public static Clip Arcade { get; } = Book.Clip("arcade");
    public static Clip Duels { get; } = Book.Clip("duels");
    public static Clip Emoji { get; } = Book.Clip("emoji");
    public static Clip Words { get; } = Book.Clip("words");
    public static Clip Antistress { get; } = Book.Clip("antistress");
}
