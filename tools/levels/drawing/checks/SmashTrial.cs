using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Games.Drawing.Smash;

/// <summary>Plays a level with any touches, without a window.</summary>
public static class SmashTrial
{
    /// <summary>Seconds after the level's own time in which it must be decided.</summary>
    const float Patience = 3;

    public static Stage Open(SmashLevel level) => Stage.Of(scene => SmashScene.Build(scene, level));

    public static bool Wins(SmashLevel level, Solution touches, Vector2 aside = default) => Time(level, touches, aside) != null;

    /// <summary>Seconds from the line's release to the win; nothing for a loss.</summary>
    /// <param name="aside">World units by which every touch misses its place.</param>
    public static float? Time(SmashLevel level, Solution touches, Vector2 aside = default) => End(level, touches, aside) is (LevelStatus.Win, var t) ? t : null;
    /// <summary>The same to the loss.</summary>
    public static float? Loss(SmashLevel level, Solution touches) => End(level, touches, default) is (LevelStatus.Fail, var t) ? t : null;

    static (LevelStatus?, float) End(SmashLevel level, Solution touches, Vector2 aside)
    {
        using var stage = Open(level);
        var (run, running) = (stage.Find<LevelRun>(), stage.Find<VovaZarudLevelManager>());
        stage.Play(touches, null, new Vector2(aside.X, -aside.Y) * SmashField.Unit);
        double drawn = stage.Session.Time.Now;
        if (running.IsDrawn) stage.RunUntil(() => run.Outcome != null, level.Time + Patience);
        return (run.Outcome, (float)(stage.Session.Time.Now - drawn));
    }

    /// <summary>The same touches, the line so much later.</summary>
    public static Solution Later(Solution s, float seconds) => s with { Touches = [.. s.Touches.SkipLast(1), s.Touches[^1] with { Pause = s.Touches[^1].Pause + seconds }] };

    /// <summary>What somebody draws who doesn't look: any way of any shape, the first one straight across the whole place.</summary>
    public static IEnumerable<Solution> Careless(SmashLevel level, int count, int seed)
    {
        var random = new Random(seed);
        var a = level.Areas[0];
        yield return Draw([new(a.Left + .02f, (a.Low + a.High) / 2), new(a.Right - .02f, (a.Low + a.High) / 2)]);
        for (int i = 1; i < count; i++)
        {
            Vector2 from = Any(), to = Any();
            yield return Draw((i % 3) switch
            {
                0 => [from, to],
                1 => [from, Any(), to],
                _ => Ring(from, Math.Min(.5f + random.NextSingle(), (a.High - a.Low) / 2)),
            });
        }

        Vector2 Any() => new(a.Left + (a.Right - a.Left) * random.NextSingle(), a.Low + (a.High - a.Low) * random.NextSingle());
        Vector2[] Ring(Vector2 at, float r)
        {
            at = Vector2.Clamp(at, new(a.Left + r, a.Low + r), new(a.Right - r, a.High - r));
            return [.. Enumerable.Range(0, 13).Select(k => at + r * new Vector2(MathF.Cos(k * MathF.PI / 6), MathF.Sin(k * MathF.PI / 6)))];
        }
        // taps, if the level wants some, are no riddle
        Solution Draw(Vector2[] way) => new([.. level.Solution.Touches.Where(t => t.Way.Count == 1), new Gesture(way) { Pause = .4f }]) { InWorld = true };
    }
}
