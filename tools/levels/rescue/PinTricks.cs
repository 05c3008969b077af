/*
 * Turns a level of the pins into the orders of pulling that simple habits would give. PinMaker
 * plays each of them on a level and counts the wins against the player's limit. An order is a list
 * of indexes into level.Pins, and it comes from Pull, which filters the pins and sorts them by one
 * or two keys. Nothing is kept between calls, as several levels are measured at once.
 */
using System.Numerics;
using Tessarine.Games.Rescue.Pins;

namespace Tessarine.Levels;

/// <summary>A player who knows one trick: an order of pins, each pulled when everything lies still.</summary>
/// <param name="Most">So many levels he may win at most.</param>
sealed record PinPlayer(string Name, Func<PinLevel, int[]> Order, int Most = 3);

static class PinTricks
{
    /// <summary>The pin that closes the jar lies below.</summary>
    const float JarBelow = 1090;

    /// <summary>
    /// Keys sort upwards: a minus turns the order round, and false comes before true, so !p.Danger
    /// puts the red pins first.
    /// </summary>
    public static readonly PinPlayer[] Players =
    [
        new("down", l => Pull(l, Yellow, p => p.Ring.Y)),
        new("down all", l => Pull(l, All, p => p.Ring.Y)),
        new("up", l => Pull(l, Yellow, p => -p.Ring.Y)),
        new("up all", l => Pull(l, All, p => -p.Ring.Y)),
        new("red first", l => Pull(l, All, p => !p.Danger, p => p.Ring.Y)),
        new("red last", l => Pull(l, All, p => p.Danger, p => p.Ring.Y)),
        new("left to right", l => Pull(l, All, p => p.Ring.X)),
        new("right to left", l => Pull(l, All, p => -p.Ring.X)),
        new("colour first", ColourFirst),
        new("up jar last", l => Pull(l, Yellow, ClosesJar, p => -p.Ring.Y)),
        new("fuses first", l => Pull(l, p => !p.Danger || HasPaperBelow(l, p), p => !p.Danger, p => p.Ring.Y)),
        new("level ones", l => Pull(l, p => MathF.Abs(p.Ring.Y - p.Y) < 10, p => p.Ring.Y), 4),
        new("far from bombs", FarFromBombs, 4),
    ];

    static bool All(PinRod p) => true;
    static bool Yellow(PinRod p) => !p.Danger;
    /// <summary>
    /// True sorts last: an outlet at 1136 comes after a neck pin at 664, whatever the second key
    /// says.
    /// </summary>
    static IComparable ClosesJar(PinRod p) => p.Y > JarBelow;

    /// <summary>
    /// The sort is stable, so ties stay in the order of level.Pins; without a second key its values
    /// are null and equal.
    /// </summary>
    static int[] Pull(PinLevel level, Func<PinRod, bool> takes, Func<PinRod, IComparable> by, Func<PinRod, IComparable>? then = null) =>
        [.. Enumerable.Range(0, level.Pins.Length).Where(i => takes(level.Pins[i])).OrderBy(i => by(level.Pins[i])).ThenBy(i => then?.Invoke(level.Pins[i]))];

    /// <summary>Frees the colours before anything else.</summary>
    static int[] ColourFirst(PinLevel level)
    {
        using var hollow = new Hollow(level.Rooms);
        var colours = level.Heaps.Where(h => h.Kind == HeapKind.Coloured).SelectMany(h => hollow.Places(h, level.Pins)).ToList();
        return Pull(level, Yellow, ClosesJar, p => colours.Min(p.Distance));
    }

    /// <summary>Begins where no bomb is near.</summary>
    static int[] FarFromBombs(PinLevel level)
    {
        var bombs = level.Heaps.Where(h => h.Kind == HeapKind.Bomb).Select(h => new Vector2(h.Left + h.Right, h.Top + h.Bottom) / 2).ToList();
        // The minus puts the farthest pin first; without bombs each key is 0 and the height of the
        // ring decides.
        return Pull(level, All, p => bombs.Count == 0 ? 0 : -bombs.Min(p.Distance), p => p.Ring.Y);
    }

    /// <summary>Somebody who has learned what a bomb is for.</summary>
    static bool HasPaperBelow(PinLevel level, PinRod pin)
    {
        var middle = (pin.Tip + pin.End) / 2;
        return level.Sheets.Any(s =>
        {
            float a = s.Angle * MathF.PI / 180;
            var away = new Vector2(s.X, s.Y) + new Vector2(MathF.Cos(a), MathF.Sin(a)) * (s.Length / 2) - middle;
            // Y grows downwards. A sheet from (452, 880), 176 long at angle 0, has its middle at
            // (540, 880); for a pin with its middle at (500, 768) that is 112 below and 40 aside,
            // so it counts.
            return away.Y is >= 0 and <= 260 && MathF.Abs(away.X) <= 90;
        });
    }
}
