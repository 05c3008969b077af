namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>An entry of the level table: a figure, and the colours of its board and of the stroke, which are far from each other.</summary>
public sealed record LevelInfo(Figure level, bool isHardLevel, Hue camColor, Hue drawLineColor)
{
    static readonly (Hue Board, Hue Stroke)[] colours = [(Pal.Grape, Pal.Tangerine), (Pal.Lagoon, Pal.Guava), (Pal.Blueberry, Pal.Pear), (Pal.Guava, Pal.Sky), (Pal.Fern, Pal.Tangerine)];

    /// <summary>The order of the file is played; the old one has the same figures by their number of paths.</summary>
    public static readonly bool new_lvl_progression = true;
    public static LevelInfo[] new_lvlInfo { get; } = Table(FigureText.All);
    public static LevelInfo[] old_levelInfo { get; } = Table(FigureText.All.OrderBy(f => f.Paths.Count));
    public static LevelInfo[] levelInfos => new_lvl_progression ? new_lvlInfo : old_levelInfo;

    static LevelInfo[] Table(IEnumerable<Figure> figures) =>
        [.. figures.Select((f, i) => new LevelInfo(f, f.IsHard, colours[i % colours.Length].Board, colours[i % colours.Length].Stroke))];
}
