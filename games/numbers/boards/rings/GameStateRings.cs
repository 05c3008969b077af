using System.Text.Json.Serialization;

namespace Tessarine.Games.Numbers.Rings;

/// <summary>The rings of every cell and those of the waiting piece: big, middle, small; -1 is none.</summary>
public sealed class GameStateRings : PuzzleGameState
{
    /// <summary>The rings' half of each snapshot.</summary>
    public List<RingSave> Saves { get; set; } = [];
    public RingState[] Rings { get; set; } = [];
    public int[] NextRing { get; set; } = [];
    /// <summary>So many are in play.</summary>
    public int Colors { get; set; }

    public override void SaveGameState()
    {
        base.SaveGameState();
        Saves.Add(new() { Rings = [.. Rings], NextRing = [.. NextRing] });
        Trim(Saves);
    }

    public override bool UndoGameState()
    {
        if (Saves.Count == 0 || !base.UndoGameState()) return false;
        var save = Take(Saves);
        (Rings, NextRing) = (save.Rings, save.NextRing);
        return true;
    }

    public override void ClearSave() { base.ClearSave(); Saves.Clear(); }
}

public sealed class RingState { [JsonPropertyName("State")] public int[] State { get; set; } = []; }

public sealed class RingSave
{
    public RingState[] Rings { get; set; } = [];
    public int[] NextRing { get; set; } = [];
}
