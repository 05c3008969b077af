/*
 * Reads shield levels from a text file and rounds the drawn answers into curves. Read finds each
 * header line and hands the line after it to Parse, which splits it into friends, things, the
 * bees' place and the answer's line. Corners turns the words of that line into points, and Curve
 * smooths them; ShieldPlayers uses Curve for its own shapes too. Numbers are read the same way
 * under any system language.
 */
using System.Globalization;
using System.Numerics;
using Tessarine.Games.Drawing.Shield;

namespace Tessarine.Levels;

/// <summary>A level of the shield game as somebody wrote it down, in two lines of shield-plans.txt.</summary>
/// <param name="Idea">What one tells a friend about it.</param>
/// <param name="Part">What it does in the curve: teach, use, twist, an easy one.</param>
sealed record ShieldPlan(int Number, string Name, string Idea, string Part, ShieldLevel Level)
{
    /// <summary>
    /// The longest cut at a corner, the most degrees in one piece of an arc, and the turn in
    /// degrees beyond which a corner stays sharp.
    /// </summary>
    const float Round = 1.1f, Cut = 20, TurnsBack = 143;

    public static List<ShieldPlan> Read(string file)
    {
        string[] lines = File.ReadAllLines(file);
        // A header is "=number name | idea | part", and the very next line must be its level.
        // Other lines are skipped.
        return [.. Enumerable.Range(0, lines.Length).Where(i => lines[i].StartsWith('=')).Select(i =>
        {
            string[] head = lines[i][1..].Split('|', StringSplitOptions.TrimEntries), name = head[0].Split(' ', 2);
            return new ShieldPlan(int.Parse(name[0], CultureInfo.InvariantCulture), name[1], head[1], head[2], Parse(lines[i + 1]));
        })];
    }

    static ShieldLevel Parse(string text)
    {
        List<ShieldFriend> friends = [];
        List<ShieldThing> things = [];
        Vector2 bees = default;
        Vector2[] line = [];
        foreach (string piece in text.Split(';', StringSplitOptions.TrimEntries))
        {
            string[] words = piece.Split(' ');
            // All words are joined before smoothing, so the joints between arcs and single corners
            // are rounded as well.
            if (words[0] == "line") { line = [.. Curve([.. words.Skip(1).SelectMany(Corners)])]; continue; }
            float[] at = Numbers(words[1]);
            if (words[0] == "friend") friends.Add(new(at[0], at[1], Numbers(words[2])[0]));
            else if (words[0] == "bees") bees = new(at[0], at[1]);
            else
            {
                // "2x.5" becomes 2 and .5; with a single number the second size is 0. A fourth
                // word loses its first character before it is read as a number.
                float[] size = Numbers(words[2].Replace('x', ','));
                things.Add(new(Enum.Parse<ShieldKind>(words[0], true), at[0], at[1], size[0], size.ElementAtOrDefault(1), words.Length > 3 ? Numbers(words[3][1..])[0] : 0));
            }
        }
        return new()
        {
            Friends = [.. friends], Things = [.. things], Spawn = bees,
            Solution = ShieldTrial.Stroke([.. line.Select(p => new Vector2(MathF.Round(p.X, 2), MathF.Round(p.Y, 2)))]),
        };
    }

    static float[] Numbers(string text) => [.. text.Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture))];

    /// <summary>One corner, or an arc cut into some.</summary>
    static IEnumerable<Vector2> Corners(string word)
    {
        // Two numbers are a point; an arc has middle, radius, and from and to in degrees.
        // "o0,0,2,0,90" gives 90 / 20, rounded up to 5 pieces of 18 degrees, so 6 points. It runs
        // clockwise when to is less than from.
        float[] n = Numbers(word.TrimStart('o'));
        if (n.Length == 2) return [new(n[0], n[1])];
        int pieces = (int)MathF.Ceiling(MathF.Abs(n[4] - n[3]) / Cut);
        return Enumerable.Range(0, pieces + 1).Select(i =>
        {
            float a = (n[3] + (n[4] - n[3]) * i / pieces) * MathF.PI / 180;
            return new Vector2(n[0], n[1]) + n[2] * new Vector2(MathF.Cos(a), MathF.Sin(a));
        });
    }

    /// <summary>A hand draws no corners, except where it turns back.</summary>
    public static IEnumerable<Vector2> Curve(IReadOnlyList<Vector2> way)
    {
        yield return way[0];
        for (int i = 1; i < way.Count - 1; i++)
        {
            var (p, c, q) = (way[i - 1], way[i], way[i + 1]);
            // Neighbouring points must differ, or there is no direction to normalize;
            // ShieldPlayers.Shape drops repeats first.
            if (Vector2.Dot(Vector2.Normalize(c - p), Vector2.Normalize(q - c)) < MathF.Cos(TurnsBack * MathF.PI / 180)) { yield return c; continue; }
            // At most .48 of the shorter side is cut, so the curves at both ends of a side can't
            // overlap: a side of 2 loses no more than .96 at each end.
            float r = Math.Min(Round, Math.Min(Vector2.Distance(p, c), Vector2.Distance(c, q)) * .48f);
            Vector2 a = c + Vector2.Normalize(p - c) * r, b = c + Vector2.Normalize(q - c) * r;
            // Five points of a quadratic curve from a to b, pulled towards the corner without
            // reaching it.
            for (int k = 0; k <= 4; k++) { float t = k / 4f; yield return (1 - t) * (1 - t) * a + 2 * t * (1 - t) * c + t * t * b; }
        }
        yield return way[^1];
    }
}
