using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>
/// More than two hundred small pictures, each with the one it belongs to. They are written in the text files beside this one:
/// a line a picture, partners on neighbouring lines. <see cref="Sketch"/> tells how; `tools/pictures` prints them all.
/// </summary>
public static class Catalogue
{
    static readonly Dictionary<string, string> drawings = [], partners = [];

    /// <summary>The names of each world, partners side by side.</summary>
    public static IReadOnlyList<string> Animals { get; } = World("animals");
    public static IReadOnlyList<string> Food { get; } = World("food");
    public static IReadOnlyList<string> Weather { get; } = World("weather");
    public static IReadOnlyList<string> Things { get; } = World("things");
    public static IReadOnlyList<string> Faces { get; } = World("faces");
    public static IReadOnlyList<string> All { get; } = [.. Animals, .. Food, .. Weather, .. Things, .. Faces];

    /// <summary>Heads without a face, and faces without a head: <c>Sketch.Paint(canvas, Bodies["star"] + "; face cool", ...)</c>.</summary>
    public static IReadOnlyDictionary<string, string> Bodies { get; } = Lines("bodies").ToDictionary();
    public static IReadOnlyDictionary<string, string> Moods { get; } = Lines("moods").ToDictionary();

    /// <summary>Of these no two can be taken for each other, even at the size of a thumb: alike in colour they differ in outline.</summary>
    public static IReadOnlyList<string> Tiles { get; } =
    [
        "strawberry", "melon", "banana", "grapes", "avocado", "pineapple", "frog", "bear", "chick", "fox", "bunny", "whale", "octopus", "bee",
        "doughnut", "icecream", "lollipop", "cupcake", "rocket", "cactus", "mushroom", "umbrella", "gem", "rainbow",
    ];

    /// <summary>What it belongs to: the flower of the bee, the nail of the hammer.</summary>
    public static string Partner(string name) => partners[name];

    /// <summary>Its drawing, as <see cref="Sketch"/> reads it.</summary>
    public static string Text(string name) => drawings[name];

    /// <summary><paramref name="r"/> is half the height of the picture in stage units.</summary>
    public static void Draw(SKCanvas c, string name, float x, float y, float r, float turn = 0) => Sketch.Paint(c, drawings[name], x, y, r / 50, turn);

    /// <summary>The outline of the whole picture, 50 units to each side of 0,0.</summary>
    public static SKPath Outline(string name) => Sketch.Silhouette(drawings[name]);

    /// <summary>The same, to be kept and shown.</summary>
    public static Picture Picture(string name, float r) => new($"catalogue {name} {r}", Box(0, 0, 2 * r, 2 * r), c => Draw(c, name, 0, 0, r)) { Margin = r * .12f };

    static string[] World(string file)
    {
        var lines = Lines(file);
        for (int i = 0; i < lines.Length; i++)
        {
            drawings.Add(lines[i].Name, lines[i].Drawing);
            partners.Add(lines[i].Name, lines[i ^ 1].Name);
        }
        return [.. lines.Select(l => l.Name)];
    }

    static (string Name, string Drawing)[] Lines(string file)
    {
        using var read = new StreamReader(typeof(Catalogue).Assembly.GetManifestResourceStream($"catalogue {file}")!);
        return [.. read.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(l => l.Split(": ", 2)).Select(l => (l[0], l[1]))];
    }
}
