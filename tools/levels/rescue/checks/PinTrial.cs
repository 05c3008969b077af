using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Games.Rescue.Pins;

/// <summary>Pulls the pins of a level in any order, without a window.</summary>
public static class PinTrial
{
    /// <summary>Seconds after the last pin, before the next one at the latest, and between two when nobody hurries.</summary>
    const float Longest = 14, Patience = 8, Pause = 2;
    /// <summary>All has come to an end when nothing has moved for so long.</summary>
    const float AtRest = 1.5f;
    /// <summary>The pause of a player who looks on until everything lies still.</summary>
    public const float UntilStill = 0;

    public sealed record Result(LevelStatus? Outcome, int Pulled)
    {
        public bool Won => Outcome == LevelStatus.Win;
    }

    /// <param name="order">Pins by their number in the level.</param>
    public static Result Play(PinLevel level, IReadOnlyList<int> order, float pause = Pause)
    {
        using var stage = Open(level, out var manager);
        bool Decided() => manager.Play.Outcome != null;
        stage.Run(.5f);
        int pulled = 0;
        foreach (int pin in order)
        {
            manager.pins[pin].Click();
            stage.Steps(1);
            bool decided = ++pulled == order.Count ? stage.RunUntil(() => Decided() || manager.Still > AtRest, Longest)
                : pause == UntilStill ? stage.RunUntil(() => Decided() || manager.Still > 0, Patience)
                : stage.RunUntil(Decided, pause);
            if (decided && Decided()) break;
        }
        return new(manager.Play.Outcome, pulled);
    }

    /// <summary>The level as it begins, and nothing around it.</summary>
    public static Stage Open(PinLevel level, out LevelManager manager)
    {
        LevelManager made = null!;
        var stage = Stage.Of(scene => made = PinScene.Fill(scene, level, LevelRun.Begin(scene, PinScene.Rules)));
        manager = made;
        return stage;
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
