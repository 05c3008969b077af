namespace Tessarine.Games.Arcade.Balloon;

public enum Shape { Square, Triangle, Disc, Bar, Wheel, Ruby, Cannon }

/// <summary>A thing of a group, in world units from the group's lower middle, with y up. <paramref name="LetsGo"/>: it waits at the edge and flies in when it is so high above the balloon.</summary>
public readonly record struct Piece(Shape Shape, float X, float Y, Hue Hue, float LetsGo = 0);

/// <summary>
/// A group of obstacles: pictures of pieces, one above the other, named by words in `levels/groups.txt`. They are spread over
/// the same height in every group, so that the sky is never empty for long; the first one hangs into sight when a flight begins.
/// </summary>
public sealed record GroupObstacle(string Name, IReadOnlyList<Piece> Pieces)
{
    const float From = -1, To = 22.5f, Cell = 1.4f, Aside = 4.1f, Before = 1.8f;

    public static IReadOnlyList<GroupObstacle> All { get; } = [.. LevelFile.ReadLines("arcade/balloon/levels/groups.txt").Select(Read).OrderBy(g => GetGroupObIndex(g.Name))];

    /// <summary>The second word of its name; 0 without one.</summary>
    public static int GetGroupObIndex(string name) => name.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is [_, var number] && int.TryParse(number, out int n) ? n : 0;

    static GroupObstacle Read(string line)
    {
        var parts = line.Split(':');
        var motifs = parts[1].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Motif).ToArray();
        float gap = (To - From - motifs.Sum(m => m.Height)) / (motifs.Length - 1), y = From;
        List<Piece> pieces = [];
        foreach (var (height, own) in motifs)
        {
            foreach (var p in own) pieces.Add(p with { Y = p.Y + y });
            y += height + gap;
        }
        return new(parts[0], pieces);
    }

    static (float Height, Piece[] Pieces) Motif(string word)
    {
        const float half = .65f;
        static Piece P(Shape shape, float x, float y, Hue hue) => new(shape, x, y, hue);
        // they pass the balloon far aside, before the piece between them comes: only a shield that has time knocks them about
        static Piece[] Sides(Shape shape, Hue hue) => [P(shape, -Aside, half - Before, hue), P(shape, Aside, half - Before, hue)];
        static IEnumerable<int> Each(int n) => Enumerable.Range(-n, 2 * n + 1);
        switch (word)
        {
            case "ruby": return (1, [P(Shape.Ruby, 0, .5f, Pal.Guava)]);
            case "drop": return (1.3f, [P(Shape.Disc, 0, half, Pal.Grape), .. Sides(Shape.Triangle, Pal.Tangerine)]);
            case "two": return (1.3f, [P(Shape.Square, -Cell / 2, half, Pal.Blueberry), P(Shape.Square, Cell / 2, half, Pal.Lagoon), .. Sides(Shape.Disc, Pal.Fern)]);
            case "pair": return (2.4f, [P(Shape.Triangle, -1.2f, half, Pal.Tangerine), P(Shape.Triangle, 1.2f, half + 1.1f, Pal.Tangerine), .. Sides(Shape.Square, Pal.Blueberry)]);
            case "bar": return (.8f, [P(Shape.Bar, 0, .4f, Pal.Fern), .. Sides(Shape.Triangle, Pal.Lagoon)]);
            case "wheel": return (4.6f, [P(Shape.Wheel, 0, 2.3f, Pal.Fern)]);
            case "tower": return (4.1f, [.. Enumerable.Range(0, 3).Select(i => P(Shape.Square, 0, half + i * Cell, i == 1 ? Pal.Lagoon : Pal.Blueberry))]);
            case "stairs>" or "stairs<":
                int way = word[^1] == '>' ? 1 : -1;
                return (4.9f, [.. Enumerable.Range(0, 4).Select(i => P(Shape.Square, way * (i - 1.5f) * Cell, half + i * 1.2f, i % 2 == 0 ? Pal.Blueberry : Pal.Lagoon))]);
            case "arrow": return (3.5f, [.. Each(2).Select(i => P(Shape.Triangle, i * Cell, half + Math.Abs(i) * 1.1f, i == 0 ? Pal.Blueberry : Pal.Tangerine))]);
            case "wall": return (1.3f, [.. Each(3).Select(i => P(Shape.Square, i * Cell * .985f, half, i % 2 == 0 ? Pal.Lagoon : Pal.Blueberry))]);
            case "gate":
                return (3.1f,
                [
                    P(Shape.Ruby, 0, 1.7f, Pal.Guava),
                    .. Each(3).Where(i => i != 0).SelectMany(i => new[]
                    {
                        P(Shape.Square, i * Cell * .985f, half + (3 - Math.Abs(i)) * .38f, i % 2 == 0 ? Pal.Lagoon : Pal.Blueberry),
                        P(Shape.Triangle, i * Cell * .985f, half + 1.35f + (3 - Math.Abs(i)) * .38f, Pal.Tangerine),
                    }).Where(p => p.Shape == Shape.Square || MathF.Abs(p.X) > 2),
                ]);
            case "flower":
                return (4.5f, [P(Shape.Disc, 0, 2.25f, Pal.Tangerine), .. Enumerable.Range(0, 6)
                    .Select(i => P(Shape.Disc, 1.55f * MathF.Cos(i * MathF.PI / 3), 2.25f + 1.55f * MathF.Sin(i * MathF.PI / 3), Pal.Grape))]);
            case "rain":
                return (5, [.. new[] { -1.7f, 1, -.4f, 2.1f, .2f }.Select((x, i) => P(Shape.Triangle, x, half + i * .95f, i % 2 == 0 ? Pal.Tangerine : Pal.Lagoon))]);
            case "cannon": return (1.5f, [P(Shape.Cannon, -4, .75f, Pal.Ink)]);
            default: return Row(word);
        }
    }

    /// <summary>
    /// Discs one after the other, such as `&lt;o}1.5`: from the right, from above, from the left, each 1.5 above the last. Those
    /// of curly brackets let go late and come in low.
    /// </summary>
    static (float Height, Piece[] Pieces) Row(string word)
    {
        const float high = 3, low = 1.5f;
        string ways = word.TrimEnd("0123456789.".ToCharArray());
        float apart = ways.Length < word.Length ? float.Parse(word[ways.Length..], System.Globalization.CultureInfo.InvariantCulture) : 0;
        return (1.3f + apart * (ways.Length - 1), [.. ways.Select((way, i) => way switch
        {
            'o' => new Piece(Shape.Disc, 0, .65f + apart * i, Pal.Lagoon),
            '<' or '>' => new(Shape.Disc, way == '<' ? 4 : -4, .65f + apart * i, Pal.Grape, high),
            '{' or '}' => new(Shape.Disc, way == '{' ? 4 : -4, .65f + apart * i, Pal.Tangerine, low),
            _ => throw new InvalidDataException($"No obstacle is called {word}."),
        })]);
    }
}
