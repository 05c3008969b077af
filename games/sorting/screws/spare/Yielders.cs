/*
 * Keeps one Wait per length, so that routines asking for the same seconds share it.
 */
using System.Collections.Concurrent;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Waits for routines, one for each length.</summary>
public static class Yielders
{
    /// <summary>
    /// Entries are never removed; 100 is only the starting capacity.
    /// </summary>
    static readonly ConcurrentDictionary<float, Wait> waits = new(1, 100);
    public static Wait EndOfFrame => Wait.Step;
    public static Wait FixedUpdate => Wait.Step;
    public static Wait Get(float seconds) => waits.GetOrAdd(seconds, Wait.Seconds);
}
