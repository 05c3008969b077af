namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>An entry of the level table: a figure, and the colours of its board and of the stroke, which are far from each other.</summary>
public sealed record LevelInfo(Figure level, bool isHardLevel, Hue camColor, Hue drawLineColor)
{
    /// <summary>The next level has the next one, unless its figure would hardly stand out there.</summary>
    static readonly Hue[] boards = [Pal.Grape, Pal.Lagoon, Pal.Blueberry, Pal.Guava, Pal.Fern];
    /// <summary>Degrees on the colour circle between board and stroke.</summary>
    const float Apart = 60;

    /// <summary>The order of the file is played; the old one has the same figures by their number of paths.</summary>
    public static readonly bool new_lvl_progression = true;
    public static LevelInfo[] new_lvlInfo { get; } = Table(FigureText.All);
    public static LevelInfo[] old_levelInfo { get; } = Table(FigureText.All.OrderBy(f => f.Paths.Count));
    public static LevelInfo[] levelInfos => new_lvl_progression ? new_lvlInfo : old_levelInfo;

    static LevelInfo[] Table(IEnumerable<Figure> figures) =>
        [.. figures.Select((f, i) => new LevelInfo(f, f.IsHard, BoardFor(f.Hue, i), f.Hue))];

    static Hue BoardFor(Hue stroke, int index) =>
        Enumerable.Range(index, boards.Length).Select(i => boards[i % boards.Length]).First(b =>
        {
            float turn = MathF.Abs(Angle(b) - Angle(stroke));
            return MathF.Min(turn, 360 - turn) >= Apart;
        });

    static float Angle(Hue h) { h.Body.ToHsl(out float angle, out _, out _); return angle; }
}
