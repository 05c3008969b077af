namespace Tessarine.Games.Duels.Ludo;

public static class BotCalls
{
    /// <summary>Rolls for blue, and moves what that allows.</summary>
    public static LudoMove? MakeMove(this LudoAI bot, LudoPlayer own, LudoPlayer other, Random random)
    {
        int value = own.Roll(random);
        return own.GetNumberFromDice(value) is { Count: > 0 } tokens ? own.MoveToken(bot.Choose(own, other, tokens, value), other) : null;
    }
}
