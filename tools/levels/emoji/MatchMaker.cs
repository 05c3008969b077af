/*
 * Checks the matching levels in playing order and writes two tables about them, one of tricks and
 * one of measures. Make turns each level into three pair names, compares them with the pairs of
 * earlier levels and with pairs.txt, then paints the six cards to see whether colour or outline
 * alone would give the right partners. Faults are gathered over all levels and thrown together
 * before either table is saved, so a refused run leaves the old tables as they were.
 */
using System.Numerics;
using SkiaSharp;
using Tessarine.Common;
using Tessarine.Games.Emoji;
using Tessarine.Games.Emoji.Match;

namespace Tessarine.Levels;

/// <summary>
/// Reads the forty matching levels as they stand and measures them: whether they repeat themselves, and what players win who
/// look at nothing but one thing. <c>pairs.txt</c> knows what else would suit a picture: nothing in a level may suit another's
/// partner.
/// </summary>
static class MatchMaker
{
    const int Apart = 10, PairsAgain = 6;
    /// <summary>A card's field at a quarter of its size; a pixel counts when it differs so much from the empty field.</summary>
    const int Wide = 77, High = 99, Differs = 60;

    /// <summary>
    /// Each order says which right card every left one gets: [2, 0, 1] joins cards 0, 1, 2 with 5,
    /// 3, 4.
    /// </summary>
    static readonly int[][] orders = [[0, 1, 2], [0, 2, 1], [1, 0, 2], [1, 2, 0], [2, 0, 1], [2, 1, 0]];

    [Makes("faces")]
    public static string Make(Wanted w)
    {
        var (known, suits) = Suits(w.Beside("emoji/pairs.txt"));
        var tricks = new Tricks("faces", 1, ("old friends", 2), ("again within ten", 0), ("straight", 0), ("colour", 12), ("outline", 12));
        var table = new LevelTable("faces", "pairs seen before", "listener's bands", "headline");
        Dictionary<string, int> last = [];
        List<string> faults = [];
        int again = 0;
        for (int n = 0; n < MatchingLevels.Count; n++)
        {
            var level = MatchList.Read(n);
            string[] pairs = [.. Enumerable.Range(0, 3).Select(i => Pair(level.Look(i).Picture, level.Look(level.Partner(i)).Picture))];
            // Counted before this level's own pairs go into the dictionary below; the other way
            // round every pair would count as seen.
            int seen = pairs.Count(last.ContainsKey);
            bool soon = pairs.Any(p => last.TryGetValue(p, out int before) && n - before <= Apart);
            again += seen;
            foreach (string p in pairs) last[p] = n;
            // Only pairs of two different pictures that are both in the catalogue must stand in
            // pairs.txt; others pass without an entry.
            faults.AddRange(from p in pairs where p.Split(", ") is var two && two[0] != two[1] && two.All(Catalogue.All.Contains)
                && !known.Contains(p) select $"level {n + 1}: pairs.txt doesn't know {p}");
            // Crosses each left card with the partners of the other two: a pair listed as suiting
            // would give the level a second plausible answer.
            faults.AddRange(from i in Enumerable.Range(0, 3)
                            from j in Enumerable.Range(0, 3)
                            where i != j && suits.Contains(Pair(level.Look(i).Picture, level.Look(level.Partner(j)).Picture))
                            select $"level {n + 1}: {level.Look(i).Picture} also suits {level.Look(level.Partner(j)).Picture}");

            Spots[] cards = [.. Enumerable.Range(0, 6).Select(i => Look(level.Look(i), i < 3 ? Pal.Guava : Pal.Sky))];
            // Scores all six orders by the summed likeness of their three pairs and asks whether
            // the best one is the true answer. On a tie the earlier order in the list counts.
            bool Takes(Func<Spots, Spots, float> alike) =>
                orders.MaxBy(o => Enumerable.Range(0, 3).Sum(i => alike(cards[i], cards[3 + o[i]])))!.Select((right, i) => 3 + right == level.Partner(i)).All(same => same);
            // True if even one arrangement puts all three partners in the same slots as their left
            // cards, so that straight lines would win.
            bool straight = Enumerable.Range(0, MatchingLevels.Arrangements).Any(a => Enumerable.Range(0, 3).All(i => MatchingLevels.SlotOf(i, a) == MatchingLevels.SlotOf(level.Partner(i), a)));
            // The values follow the order of the names given to Tricks above. Distance is negated
            // because Takes looks for the highest score, and near colours have to win.
            tricks.Add(n + 1, seen >= 2, soon, straight, Takes((a, b) => -Vector3.Distance(a.Mean, b.Mean)), Takes(Shared));
            // three bands, any of them: one order in six is right
            table.Add(1f / orders.Length, null, seen, ListenersBands(level, n % MatchingLevels.Arrangements), level.Headline);
        }
        if (again > PairsAgain) faults.Add($"{again} pairs were seen before; at most {PairsAgain} may be");
        if (faults.Count > 0) throw new FormatException(string.Join("\n", faults));
        tricks.Save(w, "emoji/match");
        table.Save(w.Beside("emoji/match.txt"));
        return $"{MatchingLevels.Count} levels of pictures to match measured; {again} pairs come again";
    }

    /// <summary>
    /// Sorts the two names, so that a pair has the same key whichever card is on the left.
    /// </summary>
    static string Pair(string a, string b) => string.CompareOrdinal(a, b) < 0 ? $"{a}, {b}" : $"{b}, {a}";

    /// <summary>A line reads "a, b: what else suits one of them".</summary>
    static (HashSet<string> Pairs, HashSet<string> Suits) Suits(string file)
    {
        var lines = File.ReadLines(file).Select(l => l.Split(": ")).Select(l => (Pair: l[0].Split(", "), Others: l[1].Split(", "))).ToList();
        // The second set holds the listed pairs too: "a, b: c" gives a with b, a with c and b with
        // c.
        return ([.. lines.Select(l => Pair(l.Pair[0], l.Pair[1]))],
            [.. from line in lines from other in line.Others from one in line.Pair select Pair(one, other), .. lines.Select(l => Pair(l.Pair[0], l.Pair[1]))]);
    }

    /// <summary>He tries each partner, from the top down, until hearts fly.</summary>
    static int ListenersBands(MatchingLevels level, int arrangement)
    {
        // Partners still free, in the order they are seen from the top. Each left card costs the
        // position of its partner among them, which is then taken out: positions 3, 1, 1 make 5
        // bands. The sum lies between 3 and 6.
        List<int> free = [.. Enumerable.Range(3, 3).OrderBy(o => MatchingLevels.SlotOf(o, arrangement))];
        int bands = 0;
        foreach (int left in Enumerable.Range(0, 3).OrderBy(o => MatchingLevels.SlotOf(o, arrangement)))
        {
            bands += free.IndexOf(level.Partner(left)) + 1;
            free.Remove(level.Partner(left));
        }
        return bands;
    }

    // ------------------------------------------------------------------ how alike two cards look

    /// <summary>Which pixels of a field show something, and their mean colour.</summary>
    sealed record Spots(bool[] Seen, Vector3 Mean);

    /// <summary>
    /// Pixels seen on both cards as a share of those seen on either: 300 of 400 gives 0.75. Two
    /// blank cards give 0 instead of a division by zero.
    /// </summary>
    static float Shared(Spots a, Spots b)
    {
        int both = 0, any = 0;
        for (int i = 0; i < a.Seen.Length; i++) (both, any) = (both + (a.Seen[i] && b.Seen[i] ? 1 : 0), any + (a.Seen[i] || b.Seen[i] ? 1 : 0));
        return any == 0 ? 0 : (float)both / any;
    }

    /// <summary>
    /// Paints the card and the same field without a picture, and keeps the pixels where they
    /// differ, so the field's own colour doesn't count towards the mean.
    /// </summary>
    static Spots Look(CardLook look, Hue field)
    {
        using var empty = Field(c => FaceFamily.EmptyCard(c, CardArt.Card, field));
        using var full = Field(CardArt.Of(look, field).Paint);
        var seen = new bool[Wide * High];
        var (sum, count) = (Vector3.Zero, 0);
        for (int i = 0; i < seen.Length; i++)
        {
            var (a, b) = (empty.GetPixel(i % Wide, i / Wide), full.GetPixel(i % Wide, i / Wide));
            // The differences of red, green and blue are added: 20 in each makes 60, which is not
            // yet enough.
            if (!(seen[i] = Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) > Differs)) continue;
            (sum, count) = (sum + new Vector3(b.Red, b.Green, b.Blue), count + 1);
        }
        // With no pixel seen the divisor is 1 and the mean stays zero.
        return new(seen, sum / Math.Max(1, count));
    }

    /// <summary>
    /// The caller has to dispose of the bitmap. The shift comes after the scale and is therefore in
    /// card units; it brings the field's top left corner to pixel 0, 0.
    /// </summary>
    static SKBitmap Field(Action<SKCanvas> paint)
    {
        var pixels = new SKBitmap(Wide, High);
        using var c = new SKCanvas(pixels);
        c.Scale(Wide / CardArt.Field.Width);
        c.Translate(-CardArt.Field.Left, -CardArt.Field.Top);
        paint(c);
        return pixels;
    }
}
