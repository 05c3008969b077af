using Tessarine.Games.Arcade.Knives;

namespace Tessarine.Tests.Games.Arcade;

/// <summary>
/// A simple player: he takes the disc's speed of this moment for constant, throws a quarter of a second later, and looks for a
/// place with some degrees to spare, fewer the longer he has waited.
/// </summary>
sealed class KnifePlayer(Random chance)
{
    const float Reacts = .25f, Misses = .04f, Spare = 14, LessSpare = 3, Second = 1 / 60f;

    /// <summary>True when all blades stick.</summary>
    public bool Wins(StagePlan plan)
    {
        var stage = new KnifeStage(new(chance.Next()), plan);
        stage.Bring();
        float waited = 0, due = -1;
        for (int step = 0; step < 60 * 120; step++)
        {
            switch (stage.Step(Second))
            {
                case Throwing.Bounced: return false;
                case Throwing.Stuck: if (stage.IsOutOfKnifeCount) return true; waited = 0; break;
            }
            if (!stage.CanThrow) continue;
            waited += Second;
            if (due >= 0) { if ((due -= Second) <= 0) { due = -1; stage.Throw(); } continue; }
            if (stage.Room(stage.Arrival - stage.Turning.Speed * (Reacts + KnifeStage.Flight)) >= Spare - LessSpare * waited)
                due = Reacts + Misses * (2 * chance.NextSingle() - 1);
        }
        return false;
    }

    /// <summary>Throws in an even beat, wherever the disc stands.</summary>
    public static bool WinsBlindly(StagePlan plan, Random chance)
    {
        const float beat = .25f;
        var stage = new KnifeStage(new(chance.Next()), plan);
        stage.Bring();
        for (float rest = beat; ; rest -= Second)
        {
            if (stage.Step(Second) == Throwing.Bounced) return false;
            if (stage.IsOutOfKnifeCount && !stage.IsFlying) return true;
            if (rest <= 0 && stage.Throw()) rest = beat;
        }
    }

    /// <summary>Plays from the first stage, bosses included; gives the last stage that he has passed.</summary>
    public int Run(int most = 60)
    {
        for (int number = 1; number <= most; number++)
        {
            if (!Wins(StageTable.Normal(number).Draw(chance))) return number - 1;
            if (number % 4 == 3 && !Wins(StageTable.Boss(number).Draw(chance))) return number - 1;
        }
        return most;
    }
}
