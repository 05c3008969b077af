using System.Numerics;

namespace Tessarine.Games.Duels.Pool;

public static class EasyBot
{
    /// <summary>A bot for beginners: it thinks as long and hits as hard as the other one, but anywhere.</summary>
    public static IEnumerator<Wait> moveEasyWait(this BilliardTurnManager turns, Random random)
    {
        yield return Wait.Seconds(BilliardTurnManager.AiWaits);
        if (!turns.isBattleTime) yield break;
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        turns.StrikeBall(new(cos, sin), BilliardAI.PowerToApply(random));
    }
}
