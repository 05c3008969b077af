namespace Tessarine.Games.Duels;

/// <summary>Who owns a cell. Red is always the player; blue is the bot, which counts as a second player in some rules.</summary>
public enum PlayerEnum { None, Player1, Player2, AI }

public enum GameStateEnum { Player1Turn, Player2Turn, AITurn, GameOver }

public enum DifficultyEnum { Easy, Medium, Hard }
