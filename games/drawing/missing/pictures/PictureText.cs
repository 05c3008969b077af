using System.Globalization;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>
/// Reads levels/pictures.txt. Parts stand from back to front, parted by semicolons:
/// <code>
/// hue SHAPE                     a moulded part; shapes are those of the catalogue's pictures
/// seam width hue M...           a line without a body
/// face x y size before after    with two moods, and the way it looks if it looks anywhere
/// legs hue top foot width x...  hill hue y, sea hue y, table hue: what many pictures have
/// ?...                          belongs to the missing part; all of it stands together
/// =...                          scenery, behind all the rest or before it
/// ~M...                         a way in which people draw the missing part; the first one is the hint
/// </code>
/// </summary>
static class PictureText
{
    public static IReadOnlyList<DrawnPicture> All { get; } = ReadAll(LevelFile.Read("drawing/missing/levels/pictures.txt"));

    public static IReadOnlyList<DrawnPicture> ReadAll(string text) =>
        [.. text.ReplaceLineEndings("\n").Split("\n\n", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Where(t => !t.StartsWith('#')).Select(Read)];

    public static DrawnPicture Read(string text)
    {
        var (head, body) = text.Split('\n', 2) is [var first, var rest] ? (first.Split('|', StringSplitOptions.TrimEntries), rest) : throw new FormatException(text);
        var (joke, treat) = head[2].Split(", ") is [var act, var thrown] ? (act.Split(' '), thrown.Split(' ')) : (head[2].Split(' '), []);
        List<Part> parts = [];
        List<string> ways = [];
        foreach (string line in body.Split([';', '\n'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (line[0] == '~') { ways.Add(line[1..]); continue; }
            bool started = parts.Any(p => p.Layer != Layer.Scenery), drawn = parts.Any(p => p.Layer == Layer.Missing);
            var layer = line[0] == '?' ? Layer.Missing : line[0] == '=' ? started ? Layer.Foreground : Layer.Scenery : drawn ? Layer.Before : Layer.Behind;
            if (parts.Count > 0 && parts[^1].Layer > layer) throw new FormatException($"{head[0]}: \"{line}\" stands too late");
            parts.AddRange(Parts(layer, line.TrimStart('?', '=')));
        }
        return new(head[0], Sketch.Hue(head[1]), Enum.Parse<Joke>(joke[0], true), new(Number(joke[1]), Number(joke[2])), head[3], parts)
        {
            Ways = ways,
            Backdrop = head.Length > 4 ? Enum.Parse<Backdrop>(head[4], true) : BackdropOf(head[1], body),
            Treat = treat.Length > 0 ? Enum.Parse<Treat>(treat[0], true) : Treat.None,
            TreatFrom = treat.Length > 0 ? new(Number(treat[1]), Number(treat[2])) : default,
            TreatWay = treat.Length > 3 ? Number(treat[3]) : 0,
        };
    }

    /// <summary>What suits the scenery, unless the picture names another.</summary>
    static Backdrop BackdropOf(string ground, string body) =>
        body.Contains("=table") ? Backdrop.Wallpaper : ground == "ink" || body.Contains("=honey s ") ? Backdrop.Stars : Backdrop.Clouds;

    static IEnumerable<Part> Parts(Layer layer, string line)
    {
        var words = line.Split(' ');
        Part Shape(string hue, string shape) => new(layer, PartKind.Shape, Sketch.Hue(hue), shape);
        switch (words[0])
        {
            case "seam":
                return [new(layer, PartKind.Seam, Sketch.Hue(words[2]), string.Join(' ', words[3..])) { Size = Number(words[1]) }];
            case "face":
                return [new(layer, PartKind.Face, default, "")
                {
                    Place = new(Number(words[1]), Number(words[2])),
                    Size = Number(words[3]),
                    Before = Enum.Parse<Feeling>(words[4], true),
                    After = Enum.Parse<Feeling>(words[5], true),
                    Looks = words.Length > 7 ? new(Number(words[6]), Number(words[7])) : default,
                }];
            case "legs":
                var (top, foot, width) = (Number(words[2]), Number(words[3]), Number(words[4]));
                return words.Skip(5).Select(x => Shape(words[1], FormattableString.Invariant($"b {x} {(top + foot) / 2} {width} {foot - top} {width * .4f}")));
            case "hill":
                float y = Number(words[2]);
                return [Shape(words[1], FormattableString.Invariant($"M-130 {y + 8} Q-50 {y - 8} 0 {y} T130 {y} L130 210 L-130 210 Z"))];
            case "sea":
                float sea = Number(words[2]);
                return [Shape(words[1], FormattableString.Invariant($"M-130 {sea} Q-108 {sea - 14} -86 {sea} T-42 {sea} T2 {sea} T46 {sea} T90 {sea} T134 {sea} L134 210 L-130 210 Z"))];
            case "table":
                return [Shape(words[1], "b 0 134 260 60 8")];
            default:
                return [Shape(words[0], string.Join(' ', words[1..]))];
        }
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
