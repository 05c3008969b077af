/*
 * Keeps the numbers of the sinking and the following brick beside the base class's board, and
 * stacks them with each board snapshot so that one undo brings back both.
 */
using System.Text.Json.Serialization;

namespace Tessarine.Games.Numbers.FallingBricks;

/// <summary>The landed bricks, the one that sinks and the one that follows.</summary>
public sealed class GameStateFallingBricks : PuzzleGameState
{
    /// <summary>The sinking bricks' half of each snapshot.</summary>
    public List<SaveFallingBricks> Saves { get; set; } = [];
    [JsonPropertyName("currentBrickCoordsCoords")] public Coords CurrentBrickCoords { get; set; }
    public int CurrentBrick { get; set; }
    public int NextBrick { get; set; }

    /// <summary>
    /// Decide calls this before the rules are written back, so the properties still hold the brick
    /// numbers from before the move.
    /// </summary>
    public override void SaveGameState()
    {
        base.SaveGameState();
        Saves.Add(new(CurrentBrick, NextBrick));
        Trim(Saves);
    }

    public override bool UndoGameState()
    {
        // Checked first, so that the board isn't taken back without brick numbers to go with it.
        if (Saves.Count == 0 || !base.UndoGameState()) return false;
        (CurrentBrick, NextBrick) = Take(Saves);
        return true;
    }

    public override void ClearSave() { base.ClearSave(); Saves.Clear(); }
}

public readonly record struct SaveFallingBricks(int CurrentBrick, int NextBrick);
public readonly record struct Coords(int X, int Y);
