using Tessarine.Engine.Testing;

namespace Tessarine.Games.Rescue.Pins;

/// <summary>Pulls the pins of a level in any order, without a window.</summary>
public static class PinTrial
{
    /// <summary>Seconds after the last pin; and between two when nobody hurries.</summary>
    const float Longest = 14, Pause = 2;

    public sealed record Result(LevelStatus? Outcome, int Pulled)
    {
        public bool Won => Outcome == LevelStatus.Win;
    }

    /// <param name="order">Pins by their number in the level.</param>
    public static Result Play(PinLevel level, IReadOnlyList<int> order, float pause = Pause)
    {
        LevelManager manager = null!;
        using var stage = Stage.Of(scene => manager = PinScene.Fill(scene, level, LevelRun.Begin(scene, PinScene.Rules)));
        bool Decided() => manager.Play.Outcome != null || manager.IsStuck;
        stage.Run(.5f);
        int pulled = 0;
        foreach (int pin in order)
        {
            manager.pins[pin].Click();
            pulled++;
            if (stage.RunUntil(Decided, pulled < order.Count ? pause : Longest)) break;
        }
        return new(manager.Play.Outcome, pulled);
    }

    /// <summary>The share of all orders of all pins that win: how a player fares who doesn't think.</summary>
    public static double Careless(PinLevel level)
    {
        return From([]);

        double From(int[] done)
        {
            int[] left = [.. Enumerable.Range(0, level.Pins.Length).Except(done)];
            if (left.Length == 0) return 0;
            return left.Average(pin =>
            {
                int[] next = [.. done, pin];
                var result = Play(level, next);
                return result.Outcome != null ? result.Won ? 1 : 0 : From(next);
            });
        }
    }
}
