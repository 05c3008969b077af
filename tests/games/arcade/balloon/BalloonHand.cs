using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Arcade.Balloon;

namespace Tessarine.Tests.Games.Arcade;

/// <summary>A simple player: keeps the shield between the balloon and what comes at it next, with a hand's speed and a little late.</summary>
sealed class BalloonHand(ZephyrineMainController main, float speed, float late)
{
    /// <summary>From the balloon to where the shield waits.</summary>
    const float Reach = MyPlayer.Radius + Protection.Radius + .15f;
    /// <summary>What passes the balloon at this distance does no harm; nobody looks further ahead than so many seconds.</summary>
    const float Harmless = MyPlayer.Radius + .95f, Ahead = 3, Lowest = 1.7f;
    readonly Queue<float> goals = [];
    /// <summary>Where he holds the shield, as an angle round the balloon; 0 is above it.</summary>
    float angle;

    public void Step()
    {
        goals.Enqueue(Goal());
        if (goals.Count <= late * 60) return;
        // round the balloon, and over its top
        float most = speed / 60 / Reach;
        angle += Math.Clamp(goals.Dequeue() - angle, -most, most);
        main.protection.Target = MyPlayer.Home + Reach * new Vector2(MathF.Sin(angle), MathF.Cos(angle));
    }

    float Goal()
    {
        var (next, least) = (new Vector2(0, 1), float.MaxValue);
        foreach (var o in main.Obstacles)
        {
            Vector2 from = o.Place - MyPlayer.Home, v = o.Velocity;
            float waits = 0;
            // one that waits at the edge is known to fly in
            if (o.Piece.LetsGo > 0 && o.noGravity)
            {
                waits = (from.Y - o.Piece.LetsGo) / Sky.Speed;
                (from.Y, v) = (o.Piece.LetsGo, new(-MathF.Sign(from.X) * (o.Piece.LetsGo < 3 ? MoveObstacle.lowSpeed : MoveObstacle.sideSpeed), -Sky.Speed));
            }
            // the first moment at which it would touch
            var pull = o.Scene.Physics().Gravity * o.Get<Body>()!.GravityScale;
            float reach = Harmless + (o.Piece.Shape is Shape.Bar or Shape.Wheel ? 1.6f : 0);
            for (float t = 0; t + waits < MathF.Min(least, Ahead); t += .05f)
            {
                var at = from + v * t + pull * t * t / 2;
                if (at.Length() > reach) continue;
                (next, least) = (at, t + waits);
                break;
            }
        }
        return Math.Clamp(MathF.Atan2(next.X, next.Y), -Lowest, Lowest);
    }

    /// <summary>Whether the balloon outlives one group.</summary>
    public static bool Survives(GroupObstacle group, float speed, float late, int seed, Func<ZephyrineMainController, BalloonHand?>? hand = null)
    {
        using var stage = Stage.Open("Zephyrine", "Zephyrine", seed: seed);
        var main = stage.Find<ZephyrineMainController>();
        main.FirstPace = 1;
        main.LoadAndStartClassic();
        foreach (var o in main.Obstacles.ToArray()) o.Object.Destroy();
        foreach (var o in stage.All<Ruby>().ToArray()) o.Object.Destroy();
        foreach (var o in stage.All<SpecialGroupObstacle>().ToArray()) o.Object.Destroy();
        main.SpawnObstacle(group, Sky.HalfHeight);
        var player = hand == null ? new BalloonHand(main, speed, late) : hand(main);
        for (int i = 0; i < 60 * 19.5f && main.IsPlaying; i++)
        {
            player?.Step();
            stage.Steps(1);
        }
        return main.IsPlaying;
    }
}
