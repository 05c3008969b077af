using System.Numerics;
using Tessarine.Engine;
using Tessarine.Engine.Testing;
using Tessarine.Games.Arcade.Balloon;

namespace Tessarine.Tests.Games.Arcade;

/// <summary>A simple player: keeps the shield between the balloon and what comes at it next, with a hand's speed and a little late.</summary>
sealed class BalloonHand(ZephyrineMainController main, float speed, float late)
{
    /// <summary>From the balloon to where the shield waits.</summary>
    const float Reach = MyPlayer.Radius + Protection.Radius + .15f;
    /// <summary>What passes the balloon at this distance does no harm; nobody looks further ahead than so many seconds.</summary>
    const float Harmless = MyPlayer.Radius + .95f, Ahead = 3;
    readonly Queue<Vector2> goals = [];

    public void Step()
    {
        goals.Enqueue(Goal());
        if (goals.Count <= late * 60) return;
        var way = goals.Dequeue() - main.protection.Target;
        float most = speed / 60;
        main.protection.Target += way.Length() > most ? Vector2.Normalize(way) * most : way;
    }

    Vector2 Goal()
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
            float t = v.LengthSquared() > .01f ? Math.Clamp(-Vector2.Dot(from, v) / v.LengthSquared(), 0, Ahead) : 0;
            float radius = o.Piece.Shape is Shape.Bar or Shape.Wheel ? 1.6f : 0;
            if ((from + v * t).Length() > Harmless + radius || waits + t >= least || waits + t >= Ahead) continue;
            (next, least) = (from + v * t * .5f, waits + t);
        }
        return MyPlayer.Home + Vector2.Normalize(next) * Reach;
    }

    /// <summary>Whether the balloon outlives one group.</summary>
    public static bool Survives(GroupObstacle group, float speed, float late, int seed, Func<ZephyrineMainController, BalloonHand?>? hand = null)
    {
        using var stage = Stage.Open("Zephyrine", "Zephyrine", seed: seed);
        var main = stage.Find<ZephyrineMainController>();
        main.LoadAndStartClassic();
        foreach (var o in main.Obstacles.ToArray()) o.Object.Destroy();
        foreach (var o in stage.All<Ruby>().ToArray()) o.Object.Destroy();
        foreach (var o in stage.All<SpecialGroupObstacle>().ToArray()) o.Object.Destroy();
        main.SpawnObstacle(group, Sky.HalfHeight - 2);
        var player = hand == null ? new BalloonHand(main, speed, late) : hand(main);
        for (int i = 0; i < 60 * 19.5f && main.IsPlaying; i++)
        {
            player?.Step();
            stage.Steps(1);
        }
        return main.IsPlaying;
    }
}
