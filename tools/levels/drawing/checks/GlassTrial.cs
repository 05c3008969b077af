using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>What came of one stroke.</summary>
/// <param name="FirstDrop">Seconds from the opening of the taps to the first drop in the glass.</param>
/// <param name="FullAfter">Seconds until the glass was full.</param>
/// <param name="Clear">No obstacle lay in the way of the pencil.</param>
public readonly record struct Trial(bool Won, int Ink, int Drops, float FirstDrop, float FullAfter, bool Clear);

/// <summary>Plays a level with a given stroke, without a window.</summary>
public static class GlassTrial
{
    /// <summary>Every level is decided by then.</summary>
    const float Longest = 12;

    /// <summary>The shortest stroke there is, out of the way: the water is left to itself.</summary>
    public static readonly Solution Corner = Line(new(-4.25f, 5.35f), new(-3.98f, 5.35f));

    /// <summary>One stroke through places of the world.</summary>
    public static Solution Line(params IReadOnlyList<Vector2> way) => new(new Gesture(way)) { InWorld = true };

    /// <summary>Eighteen strokes of a player who draws straight from beneath a tap to the glass, whatever stands between; as many from a second tap.</summary>
    public static IEnumerable<Vector2[]> StraightLines(GlassLevel level)
    {
        foreach (var tap in level.Taps.Where(t => !t.Lava))
        {
            float side = level.Glass.X < tap.X ? -1 : 1, rim = level.Glass.Y + 3.8f * level.Glass.Size;
            foreach (float below in new[] { 1.2f, 2.2f })
                foreach (float back in new[] { .4f, .8f, 1.2f })
                    foreach (float over in new[] { .3f, .8f, 1.3f })
                        yield return [new(tap.X - side * back, tap.Y - below), new(level.Glass.X - side * (1.75f - over) * level.Glass.Size, rim + .3f)];
        }
    }

    /// <summary>Players who draw one shape from a tap to the glass, whatever the level asks; each tries it in six places for a tap.</summary>
    public static IEnumerable<(string Name, IEnumerable<Vector2[]> Tries)> Cheap(GlassLevel level)
    {
        yield return ("ramp", StraightLines(level).Where((_, i) => i % 2 == 0));
        yield return ("flat", Each([.3f, 1.1f, 2], (a, b, d, e) => [new(a.X - .9f * d, b.Y + e), new(b.X - 1.2f * d, b.Y + e)]));
        yield return ("v", Each([.2f, .9f, 1.8f], (a, b, d, e) => [new(a.X - .9f * d, a.Y), new((a.X + b.X - 1.2f * d) / 2, MathF.Min(a.Y, b.Y) - e), new(b.X - 1.2f * d, b.Y + .3f)]));
        yield return ("u", Each([-.4f, .3f, 1.1f], (a, b, d, e) => [new(a.X - .9f * d, a.Y), new(a.X - .8f * d, b.Y - e), new(b.X - 1.9f * d, b.Y - e), new(b.X - 1.5f * d, b.Y + .3f)]));
        yield return ("roof", Each([.1f, .6f, 1.2f], (a, b, d, e) => [new(a.X - 1.5f * d, a.Y - 1), new(a.X - .3f * d, a.Y + .2f), new(b.X - 1.2f * d, b.Y + e)]));
        yield return ("long", Each([-.9f, 0, .7f], (a, b, d, e) => [new(-4.2f * d, a.Y + e), new(b.X - .9f * d, b.Y + .3f)]));
        yield return ("hook", Each([.2f, .7f, 1.3f], (a, b, d, e) => [new(a.X - .2f * d, a.Y + .5f), new(a.X - 1.2f * d, a.Y + .3f), new(a.X - d, a.Y - e), new(b.X - 1.1f * d, b.Y + .3f)]));
        yield return ("wall", Each([1.2f, 0, -1.2f], (a, b, d, e) => [new(b.X + e * d, a.Y + .9f), new(b.X + e * d, b.Y + .2f)]));
        yield return ("pegs", OverPegs());

        IEnumerable<Vector2[]> Each(float[] values, Func<Vector2, Vector2, float, float, Vector2[]> shape) =>
            from tap in level.Taps
            where !tap.Lava
            let d = level.Glass.X > tap.X ? 1f : -1
            let rim = new Vector2(level.Glass.X, level.Glass.Y + 3.8f * level.Glass.Size)
            from below in new[] { 1.2f, 2.2f }
            from e in values
            select shape(new(tap.X, tap.Y - below), rim, d, e).Select(p => Vector2.Clamp(p, new(-4.25f, -5.4f), new(4.25f, 5.3f))).ToArray();

        IEnumerable<Vector2[]> OverPegs()
        {
            var tops = level.Pieces.Where(p => p.Kind == "peg").Select(p => new Vector2(p.X, p.Y + p.W / 2 + .4f)).OrderBy(p => p.X).ToArray();
            for (int i = 0; i < tops.Length; i++)
                for (int k = i + 1; k < tops.Length; k++)
                {
                    var longer = Vector2.Normalize(tops[k] - tops[i]) * .5f;
                    yield return [tops[i] - longer, tops[k] + longer];
                }
        }
    }

    /// <summary>Opens a level that isn't shipped in the place of one that is.</summary>
    public static Stage Open(int number, GlassLevel level, int seed = 1)
    {
        var book = new SceneBook();
        book.Add(nameof(GameName.FillTheBottle), $"{number}", scene => GlassScene.Build(scene, number, level));
        return Stage.Open(nameof(GameName.FillTheBottle), $"{number}", seed: seed, program: new(book));
    }

    /// <param name="aside">Stage units by which the stroke is drawn beside its place.</param>
    /// <param name="wait">Seconds before the finger comes down; pieces that wander are elsewhere then.</param>
    public static Trial Play(int level, Solution solution, Vector2 aside = default, int seed = 1, float wait = 0, Engine.Program? program = null, float seconds = Longest)
    {
        using var stage = Stage.Open(nameof(GameName.FillTheBottle), $"{level}", seed: seed, program: program);
        return Play(stage, solution, aside, wait, seconds);
    }

    /// <summary>Plays a level that isn't shipped in the place of one that is.</summary>
    public static Trial Play(int number, GlassLevel level, Solution solution, Vector2 aside = default, int seed = 1, float wait = 0, float seconds = Longest)
    {
        using var stage = Open(number, level, seed);
        return Play(stage, solution, aside, wait, seconds);
    }

    static Trial Play(Stage stage, Solution solution, Vector2 aside, float wait, float seconds)
    {
        stage.Run(wait);
        bool refused = false;
        stage.Find<LineCreator>().Refused += _ => refused = true;
        stage.Play(solution, aside: aside);
        return End(stage, seconds, refused);
    }

    static Trial End(Stage stage, float seconds, bool refused)
    {
        var manager = stage.Find<BrimwellGameManager>();
        var fill = stage.Find<GlassFill>();
        if (!manager.IsPouring) return default;
        stage.RunUntil(() => manager.Outcome != null, seconds);
        return new(manager.Outcome == LevelStatus.Win, manager.InkPercent, fill.trigCont, fill.FirstDropAfter ?? 99,
            (float)stage.Session.Time.SinceLoad - manager.PouringSince, !refused && !manager.lineCreator.WasHeld);
    }
}
