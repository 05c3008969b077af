namespace Tessarine.Games.Sorting;

/// <summary>The colour behind shelves and rings: it changes every five levels, always to a deep one, before which all pieces are bright.</summary>
static class Walls
{
    static readonly Hue[] hues = [Pal.Blueberry, Pal.Grape, Pal.Lagoon, Pal.Guava, Pal.Fern];

    public static Hue Of(int level) => Scenery.At(level, hues, 5);
}
