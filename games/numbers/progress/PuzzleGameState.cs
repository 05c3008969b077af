using System.Text.Json.Serialization;

namespace Tessarine.Games.Numbers;

/// <summary>What is stored of one game: its last settled board, and the boards before it that an undo gives back.</summary>
public class PuzzleGameState
{
    const int Kept = 50;
    int score;

    /// <summary>The score has changed; an undo that takes it back isn't told.</summary>
    public event Action StateUpdate = () => { };

    /// <summary>The best score rises with it and never falls.</summary>
    [JsonPropertyOrder(-1)] public int Score { get => score; set { score = value; TopScore = Math.Max(TopScore, value); StateUpdate(); } }
    [JsonPropertyOrder(-1)] public int TopScore { get; set; }
    /// <summary>Column after column, from the foot up; 0 is an empty cell.</summary>
    [JsonPropertyOrder(-1)] public int[] Field { get; set; } = [];
    [JsonPropertyOrder(-1)] public int[] NextBricks { get; set; } = [];
    [JsonPropertyOrder(-1)] public List<GameSave> FieldSaves { get; set; } = [];
    [JsonPropertyOrder(-1)] public bool IsGameOver { get; set; }
    [JsonPropertyOrder(-1)] public string ThemeId { get; set; } = "";

    /// <summary>Keeps the board as it was stored last, before a move changes it.</summary>
    public virtual void SaveGameState()
    {
        FieldSaves.Add(new() { Score = Score, Field = [.. Field], NextBricks = [.. NextBricks] });
        Trim(FieldSaves);
    }

    /// <summary>Takes the board of one move before back; false when there is none.</summary>
    public virtual bool UndoGameState()
    {
        if (FieldSaves.Count == 0) return false;
        var save = Take(FieldSaves);
        (score, Field, NextBricks, IsGameOver) = (save.Score, save.Field, save.NextBricks, false);
        return true;
    }

    public virtual void ClearSave() => FieldSaves.Clear();

    /// <summary>The next visit begins a new game.</summary>
    public void Reset()
    {
        IsGameOver = true;
        ClearSave();
    }

    /// <summary>The halves of one snapshot that lie in several lists go and stay together.</summary>
    protected static void Trim<T>(List<T> saves) { if (saves.Count > Kept) saves.RemoveRange(0, saves.Count - Kept); }
    protected static T Take<T>(List<T> saves) where T : new()
    {
        var last = saves[^1] ?? new();
        saves.RemoveAt(saves.Count - 1);
        return last;
    }
}

/// <summary>One move's board on the undo stack.</summary>
public sealed class GameSave
{
    public int Score { get; set; }
    public int[] Field { get; set; } = [];
    public int[] NextBricks { get; set; } = [];
}
