namespace Tessarine.Common;

/// <summary>Some levels share a look, the next ones have another: so that one sees how far one has come.</summary>
public static class Scenery
{
    /// <param name="level">From 1.</param>
    /// <param name="together">So many levels follow each other in one look; after the last look comes the first.</param>
    public static T At<T>(int level, IReadOnlyList<T> looks, int together = 10) => looks[Math.Max(0, level - 1) / together % looks.Count];
}
