namespace Tessarine.Games.Numbers.Boxes;

/// <summary>The stored board with its waiting figures; each figure has one number, its hue.</summary>
public sealed class GameStateTenByTen : PuzzleGameState
{
    /// <summary>The figures' half of each snapshot.</summary>
    public List<SaveTenByTen> Saves { get; set; } = [];
    /// <summary>Indexes of shapes; -1 is an empty slot.</summary>
    public int[] Figures { get; set; } = [];
    public float[] FigureRotations { get; set; } = [];
    public int[] FigureIndexes { get; set; } = [];

    public override void SaveGameState()
    {
        base.SaveGameState();
        Saves.Add(new() { Figures = [.. Figures], FigureRotations = [.. FigureRotations], FigureIndexes = [.. FigureIndexes] });
        Trim(Saves);
    }

    public override bool UndoGameState()
    {
        if (Saves.Count == 0 || !base.UndoGameState()) return false;
        var save = Take(Saves);
        (Figures, FigureRotations, FigureIndexes) = (save.Figures, save.FigureRotations, save.FigureIndexes);
        return true;
    }

    public override void ClearSave() { base.ClearSave(); Saves.Clear(); }
}

public sealed class SaveTenByTen
{
    public int[] Figures { get; set; } = [];
    public float[] FigureRotations { get; set; } = [];
    public int[] FigureIndexes { get; set; } = [];
}
