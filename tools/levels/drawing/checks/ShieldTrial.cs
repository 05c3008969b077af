using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Games.Drawing.Shield;

/// <summary>Plays a level with any stroke, without a window.</summary>
public static class ShieldTrial
{
    /// <summary>Units a second of a calm hand.</summary>
    public const float Pace = 6;
    const float Patience = 7;

    /// <param name="Stars">0 for a loss.</param>
    /// <param name="Arrived">Bees that have reached the shield or their friend.</param>
    public readonly record struct Result(bool Won, int Stars, int Arrived);

    public static Stage Open(ShieldLevel level, int seed = 1) => Stage.Of(scene => ShieldScene.Build(scene, level), seed: seed);

    /// <param name="aside">World units by which the stroke misses its place.</param>
    public static Result Play(ShieldLevel level, IReadOnlyList<Vector2> way, int seed = 1, Vector2 aside = default)
    {
        using var stage = Open(level, seed);
        stage.Play(Stroke(way), null, new Vector2(aside.X, -aside.Y) * ShieldField.Unit);
        var (run, game) = (stage.Find<LevelRun>(), stage.Find<GameManager>());
        if (game.Bool.DrawFinish) stage.RunUntil(() => run.Outcome != null, Patience);
        return run.Outcome == LevelStatus.Win ? new(true, game.Ink.Stars, game.Enemies.Count(e => e.HasArrived)) : default;
    }

    public static Solution Stroke(IReadOnlyList<Vector2> way) => new(new Gesture(way) { Pause = .4f, Seconds = MathF.Round(Segments.Length(way) / Pace, 2) }) { InWorld = true };

    /// <summary>The same stroke by a hand that misses its place or trembles, a different one for each number.</summary>
    public static Vector2[] Trembling(IReadOnlyList<Vector2> way, int number)
    {
        const float missed = 25 / ShieldField.Unit, shaken = 21 / ShieldField.Unit;
        var random = new Random(number);
        float a = random.NextSingle() * MathF.Tau, b = random.NextSingle() * MathF.Tau, u = 3 + 5 * random.NextSingle(), v = 3 + 5 * random.NextSingle(), s = 0;
        if (number % 2 == 0) return [.. way.Select(p => p + missed * new Vector2(MathF.Cos(a), MathF.Sin(a)))];
        return [.. way.Select((p, i) => p + shaken * new Vector2(MathF.Cos(a + MathF.Tau * Gone(i) / u), MathF.Sin(b + MathF.Tau * s / v)))];

        float Gone(int i) => s += i == 0 ? 0 : Vector2.Distance(way[i - 1], way[i]);
    }

    /// <summary>Half a ring round the first friend, on the side from which the bees come.</summary>
    public static Vector2[] HalfBow(ShieldLevel level)
    {
        var f = level.Friends[0];
        var to = level.Spawn - new Vector2(f.X, f.Y);
        float middle = MathF.Atan2(to.Y, to.X), r = f.R + .55f;
        return [.. Enumerable.Range(-6, 13).Select(i => new Vector2(f.X, f.Y) + r * new Vector2(MathF.Cos(middle + i * MathF.PI / 12), MathF.Sin(middle + i * MathF.PI / 12)))];
    }

    /// <summary>What somebody draws who doesn't think: lines, bows and corners anywhere, the first one short and far off.</summary>
    public static IEnumerable<Vector2[]> Careless(ShieldLevel level, int count, int seed)
    {
        var random = new Random(seed);
        yield return [new(-3.9f, 4.2f), new(-2.9f, 4.2f)];
        for (int i = 1; i < count; i++)
        {
            var f = level.Friends[random.Next(level.Friends.Length)];
            yield return i % 3 == 0 ? [Any(), Any()] : i % 3 == 1 ? [Any(), Any(), Any()]
                : Bow(new(f.X, f.Y), f.R + .4f + random.NextSingle(), random.NextSingle() * 360, 90 + random.NextSingle() * 150);
        }

        Vector2 Any() => new((random.NextSingle() * 2 - 1) * 4, ShieldField.Acid + 1 + random.NextSingle() * (ShieldField.Top - ShieldField.Acid - 1.5f));
        static Vector2[] Bow(Vector2 at, float r, float from, float sweep) =>
            [.. Enumerable.Range(0, 13).Select(k => at + r * new Vector2(MathF.Cos((from + sweep * k / 12) * MathF.PI / 180), MathF.Sin((from + sweep * k / 12) * MathF.PI / 180)))];
    }
}
