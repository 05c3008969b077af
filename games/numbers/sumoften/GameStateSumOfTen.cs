/*
 * Keeps the waiting figures beside what the base class stores, and takes both back together on
 * undo. SumRules.Write fills the arrays, one entry per slot, and Read takes them from there.
 * SaveGameState, UndoGameState and ClearSave each change Saves along with the base's own
 * snapshots, so that the two stay in step.
 */
using System.Text.Json.Serialization;

namespace Tessarine.Games.Numbers.SumOfTen;

/// <summary>The stored board with its waiting figures.</summary>
public sealed class GameStateSumOfTen : PuzzleGameState
{
    /// <summary>The figures' half of each snapshot.</summary>
    public List<SumOfTenSave> Saves { get; set; } = [];
    public float[] FigureRotations { get; set; } = [];
    /// <summary>Indexes of shapes; -1 is an empty slot.</summary>
    public int[] Figures { get; set; } = [];
    public FigureState[] FigureStates { get; set; } = [];

    public override void SaveGameState()
    {
        base.SaveGameState();
        // The arrays are copied, so that later changes to the live ones don't reach the snapshot.
        Saves.Add(new() { FigureRotations = [.. FigureRotations], Figures = [.. Figures], FigureStates = [.. FigureStates] });
        Trim(Saves);
    }

    public override bool UndoGameState()
    {
        // Saves is tested first: the base isn't undone when the figures' half is missing.
        if (Saves.Count == 0 || !base.UndoGameState()) return false;
        var save = Take(Saves);
        (FigureRotations, Figures, FigureStates) = (save.FigureRotations, save.Figures, save.FigureStates);
        return true;
    }

    public override void ClearSave() { base.ClearSave(); Saves.Clear(); }
}

public sealed class SumOfTenSave
{
    public float[] FigureRotations { get; set; } = [];
    public int[] Figures { get; set; } = [];
    public FigureState[] FigureStates { get; set; } = [];
}

/// <summary>The numbers on one waiting figure.</summary>
public sealed class FigureState { [JsonPropertyName("State")] public int[] State { get; set; } = []; }
