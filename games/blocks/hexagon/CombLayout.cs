namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>Where comb and tray of a level lie on the stage: few cells are drawn larger, so that the comb fills its frame.</summary>
public sealed class CombLayout
{
    public static readonly SKRect Comb = new(40, 202, 1040, 1092), Tray = new(40, 1144, 1040, 1688);
    /// <summary>Size of a piece in the tray.</summary>
    public const float Small = .53f;
    const float Largest = 130, CombWidth = 950, CombHeight = 826, TrayWidth = 926, TrayHeight = 470;
    /// <summary>Lips and the frame's own one hang below the cells.</summary>
    const float CombLift = 8, TrayLift = 4;

    readonly Vector2 comb, tray;

    /// <summary>Half width, and edge, of a cell on the comb.</summary>
    public float R { get; }

    public CombLayout(GameLevel level)
    {
        HexCell[] all = [.. level.Open, .. level.Stones], prints = [.. level.Pieces.SelectMany(p => p.At(p.bottomPosition))];
        R = EdgeFor(all);
        comb = new Vector2(Comb.MidX, Comb.MidY - CombLift) - Flat(Bounds(all).Middle * R);
        tray = new Vector2(Tray.MidX, Tray.MidY - TrayLift) - Flat(Bounds(prints).Middle * R * Small);
    }

    public Vector2 OnComb(HexCell cell) => comb + Flat(cell.Centre * R);
    public Vector2 InTray(HexCell cell) => tray + Flat(cell.Centre * R * Small);
    /// <summary>A place of the stage in cell edges, with y up, as the board's rules measure.</summary>
    public Vector2 InEdges(Vector2 stage) => Flat((stage - comb) / R);

    static Vector2 Flat(Vector2 up) => new(up.X, -up.Y);

    // ------------------------------------------------------------------ what fits

    public static float EdgeFor(IReadOnlyCollection<HexCell> comb)
    {
        var size = Bounds(comb).Size;
        return MathF.Floor(MathF.Min(Largest, MathF.Min(CombWidth / size.X, CombHeight / size.Y)));
    }

    /// <summary>Whether prints take no more room than the tray has.</summary>
    public static bool FitsTray(IReadOnlyCollection<HexCell> prints, float r)
    {
        var size = Bounds(prints).Size * r * Small;
        return size.X <= TrayWidth && size.Y <= TrayHeight;
    }

    static (Vector2 Middle, Vector2 Size) Bounds(IReadOnlyCollection<HexCell> cells)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var c in cells) (low, high) = (Vector2.Min(low, c.Centre), Vector2.Max(high, c.Centre));
        return ((low + high) / 2, high - low + new Vector2(2, HexCell.Height));
    }
}
