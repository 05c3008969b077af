namespace Tessarine.Games.Arcade.PingPong;

public enum PlayMode { Players, Bot }
/// <summary>The first plays red at the lower end of the table, the second blue at the upper one; the bot takes the second's place.</summary>
public enum Player { Player1, Player2, Bot }
public enum Difficulty { Easy, Medium, Hard }
