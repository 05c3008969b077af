using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Games.Rescue.Bridge;

/// <summary>Draws one line into a level, without a window.</summary>
public static class BridgeTrial
{
    /// <param name="Seconds">From the end of the stroke until the level was decided.</param>
    public sealed record Result(LevelStatus? Outcome, float Seconds)
    {
        public bool Won => Outcome == LevelStatus.Win;
    }

    public static Result Play(BridgeLevel level, IReadOnlyList<Vector2> way, Vector2 aside = default)
    {
        DbGameManager game = null!;
        using var stage = Stage.Of(scene => game = BridgeScene.Fill(scene, level, LevelRun.Begin(scene, BridgeScene.Rules)));
        stage.Run(.3f);
        stage.Play(new(new Gesture(way)), null, aside);
        double from = stage.Session.Time.Now;
        // a line that was too short leaves the child where it is
        if (game.lineCreator.enable_to_drawing) return new(null, 0);
        stage.RunUntil(() => game.Play.Outcome != null, DbGameManager.timeToCheck + 1);
        return new(game.Play.Outcome, (float)(stage.Session.Time.Now - from));
    }
}
