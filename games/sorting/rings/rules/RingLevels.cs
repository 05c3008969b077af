namespace Tessarine.Games.Sorting.Rings;

/// <summary>How hard a level is: the colours at its start, and how soon further ones come. Two waves of unlike length: their pattern comes back after 35 levels.</summary>
public static class RingLevels
{
    /// <summary>Points that bring one more colour into play: few are hard.</summary>
    static readonly int[] Steps = [26, 28, 24, 18, 20, 24, 25];
    const int Gentle = 11, Hard = 20, Hardest = 40;

    /// <summary>The farther the player has come, the more. Later every fifth level is a rest, and the one before it the hardest.</summary>
    public static int Colors(int level) => level switch
    {
        < 3 => 4, < 6 => 5, < Gentle => 6,
        _ => (level % 5) switch { 0 => 6, 4 when level > Hard => 8, 2 when level > Hardest => 8, _ => 7 },
    };

    public static int NewColorEvery(int level) => Steps[level % Steps.Length];

    /// <summary>
    /// What lies there when a level begins, each time another promise: in reading order the big, normal and small ring
    /// of every dot, a letter for each colour. Nothing clears by itself.
    /// </summary>
    internal static readonly IReadOnlyList<string> Openings =
    [
        "... .a. ...  .a. ... .a.  ... .a. ...",  // a cross around the one free dot
        ".a. ... .a.  ... ..c ...  ..b ..b ...",  // a face with half a smile
        "... ... ...  ... abc ...  ... ... ...",  // the middle knows three colours
        "a.. b.. a..  b.. ... b..  a.. c.. d..",  // a frame of two colours with a flaw
        "aa. ... ...  ... .bb ...  ... ... c.c",  // three nests, each without its third ring
        "abc ... ...  ... .d. ...  ... ... bca",  // two full corners look at each other
        "..a ..b ..c  ..c ... ..a  ..b ..c ..b",  // a necklace of small ones
        "abc ... ab.  ... ... ...  ab. ... abd",  // four towers
        "a.. ... ...  .b. a.. ...  ..c .b. ...",  // stairs
        "a.. ... b..  ... .dc ...  b.. ... a..",  // a knot in the middle
        "a.. a.. ...  ... ..c ...  ... .b. .b.",  // two lanes
    ];
    const int FirstOpening = 2, Row = 3;

    /// <summary>The rings of the level's opening, each with its dot. The first level begins empty.</summary>
    public static IEnumerable<(int Dot, Ring Ring)> Opening(int level)
    {
        if (level < FirstOpening) yield break;
        string[] dots = Openings[(level - FirstOpening) % Openings.Count].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < dots.Length; i++)
            for (int size = 0; size < dots[i].Length; size++)
                // the dots run along a snake: the middle row from right to left
                if (dots[i][size] != '.') yield return (i / Row == 1 ? 2 * Row + 2 - i : i, Ring.Plain((RingType)size, (level + dots[i][size] - 'a') % Colors(level)));
    }
}
