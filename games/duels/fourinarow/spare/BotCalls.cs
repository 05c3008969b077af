namespace Tessarine.Games.Duels.FourInARow;

public static class BotCalls
{
    /// <summary>Its column, by its strength.</summary>
    public static int MakeMove(this FourInARowBot bot, FourInARowBoard board) => bot.Choose(board);
}
