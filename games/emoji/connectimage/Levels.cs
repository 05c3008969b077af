namespace Tessarine.Games.Emoji.Connect;

/// <summary>One piece of a picture, drawn in the space of the whole picture. It waves or blinks when the picture is complete.</summary>
public sealed record Layer(string Name, string Drawing)
{
    public bool Waves => Name.StartsWith('~');
    /// <summary>Pieces whose names differ only in the last word are a pair, such as "wheel front" and "wheel back": each fits in the other's hole.</summary>
    public string Kind => Name[..(Name.LastIndexOf(' ') is > 0 and var end ? end : Name.Length)];
    public bool IsEyes => Name.StartsWith("eyes", StringComparison.Ordinal);
    /// <summary>Stalks or a whole face belong to it, which stay when it blinks.</summary>
    public bool HasMoreThanEyes => Name == "eyes and more";
}

/// <summary>A picture to put together: its layers from back to front, in one part or two.</summary>
public sealed record Levels(string Name, Hue Field, string Ground, string Front, IReadOnlyList<Layer> coloredLayers, IReadOnlyList<Layer> coloredLayers_2)
{
    public const int Count = 15;

    /// <summary>The way on which it leaves the frame at the end; most figures stay.</summary>
    public Vector2 Leaves { get; init; }

    public bool hasTwoParts => coloredLayers_2.Count > 0;

    /// <summary>Round all of it, in the picture's own space.</summary>
    public SKPath Outline()
    {
        var all = new SKPath();
        foreach (var layer in coloredLayers.Concat(coloredLayers_2))
        {
            using var one = Sketch.Silhouette(layer.Drawing);
            using var before = all;
            all = before.Op(one, SKPathOp.Union)!;
        }
        return all;
    }

    /// <summary>After the last picture the first comes again.</summary>
    public static int Valid(int level) => level < Count ? level : 0;

    public static IReadOnlyList<Levels> All => all.Value;
    static readonly Lazy<Levels[]> all = new(() => [.. LevelFile.Read("emoji/connectimage/levels/pictures.txt").Split("\npicture ").Skip(1).Select(Read)]);

    static Levels Read(string block)
    {
        string[] lines = block.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        string Line(string word) => lines.FirstOrDefault(l => l.StartsWith(word + " ", StringComparison.Ordinal)) is { } l ? l[(word.Length + 1)..] : "";
        string place = Line("all") is { Length: > 0 } all ? all + "; " : "";
        int second = Array.IndexOf(lines, "second");
        Layer[] Layers(IEnumerable<string> from) =>
            [.. from.Where(l => l.StartsWith("layer ", StringComparison.Ordinal)).Select(l => l["layer ".Length..].Split(": ", 2)).Select(l => new Layer(l[0], place + l[1]))];
        return new(lines[0], Sketch.Hue(Line("field")), Line("ground"), Line("front"), Layers(second < 0 ? lines : lines[..second]), second < 0 ? [] : Layers(lines[second..]))
        {
            Leaves = Line("leaves") switch { "up" => new(0, -1), "left" => new(-1, 0), "right" => new(1, 0), _ => default },
        };
    }
}
