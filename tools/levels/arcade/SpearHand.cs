using System.Numerics;
using Tessarine.Games.Arcade.Spear;

namespace Tessarine.Levels;

/// <summary>What one finger can do in a room whose spears rest: makers and players throw by it.</summary>
static class SpearHand
{
    static readonly Vector2[] axes = [Vector2.UnitX, Vector2.UnitY, new(1, 1), new(1, -1)];

    /// <summary>Drags along an axis, in degrees: from the smallest to the largest that still turns a spear.</summary>
    public readonly record struct Sweep(Vector2 Axis, int Low, int High)
    {
        public float Any(Random random) => Low + random.NextSingle() * (High - Low);
    }

    /// <summary>How far each spear can be turned.</summary>
    public static (float Low, float High)[] Ranges(SpearLevelManager game) => [.. game.spears.Select(game.Range)];

    public static Sweep Along(SpearLevelManager game, (float Low, float High)[] ranges, Vector2 axis)
    {
        float low = 0, high = 0;
        for (int i = 0; i < ranges.Length; i++)
        {
            var s = game.spears[i];
            float way = Vector2.Dot(axis, s.normalVector.Turned(90)), a = ranges[i].Low - s.Rest, b = ranges[i].High - s.Rest;
            if (MathF.Abs(way) < .5f) continue;
            low = MathF.Min(low, way > 0 ? a : -b);
            high = MathF.Max(high, way > 0 ? b : -a);
        }
        return new(axis, (int)MathF.Ceiling(low), (int)MathF.Floor(high));
    }

    /// <summary>Sideways, up and down, and both diagonals where spears rest on both kinds of walls.</summary>
    public static IEnumerable<Sweep> Sweeps(SpearLevelManager game, (float Low, float High)[] ranges)
    {
        bool beside = game.spears.Exists(s => s.normalVector.X != 0), above = game.spears.Exists(s => s.normalVector.Y != 0);
        foreach (var axis in beside && above ? axes : above ? axes[..1] : axes[1..2]) yield return Along(game, ranges, axis);
    }

    /// <summary>Turns all spears by a drag in degrees.</summary>
    public static void Turn(SpearLevelManager game, (float Low, float High)[] ranges, Vector2 degrees)
    {
        for (int i = 0; i < ranges.Length; i++)
        {
            var s = game.spears[i];
            s.Lean = Math.Clamp(s.Rest + SpearLevelManager.Turn(s, degrees / SpearLevelManager.TurnOfWidth), ranges[i].Low, ranges[i].High);
        }
    }

    /// <summary>
    /// The room after one throw. With a <paramref name="quick"/> one each spear flies to its end before the next one starts:
    /// that is only the same where none can change anything for another one.
    /// </summary>
    public static SpearLevelManager Throw(SpearLevelManager from, (float Low, float High)[] ranges, Vector2 degrees, int seed = 1, Action<SpearNews>? tell = null, bool quick = false)
    {
        var game = from.Copy(new(seed));
        game.Tell = tell;
        Turn(game, ranges, degrees);
        game.OnInputUp();
        var room = game.Room;
        bool alone = game.spears.Count == 1 && room.Gates.Length == 0 || room.Gates.Length == 0 && !Array.Exists(room.Walls, w => w is WallBreak);
        float step = (quick || alone) && !Array.Exists(room.Figures, f => f.Wander != 0) ? 1 : 1 / 60f;
        while (!game.Rests) game.Step(step);
        game.Tell = null;
        return game;
    }

    /// <summary>The turn in degrees that a stored touch asks for.</summary>
    public static Vector2 Degrees(Engine.Gesture touch) => (touch.Way[^1] - touch.Way[0]) / Engine.Camera.StageWidth * SpearLevelManager.TurnOfWidth;
}
