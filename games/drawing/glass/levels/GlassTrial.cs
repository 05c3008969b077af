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

    /// <summary>The share of the straight lines that end otherwise when the level's new piece is taken away; all, if the hint needs it.</summary>
    public static float NewPieceDecides(int number, GlassLevel level)
    {
        var without = GlassLevels.WithoutNewPiece(number, level);
        if (!Play(number, without, level.Solution).Won) return 1;
        return StraightLines(level).Average(l => Play(number, level, Line(l)).Won != Play(number, without, Line(l)).Won ? 1f : 0);
    }

    /// <param name="aside">Stage units by which the stroke is drawn beside its place.</param>
    /// <param name="wait">Seconds before the finger comes down; pieces that wander are elsewhere then.</param>
    public static Trial Play(int level, Solution solution, Vector2 aside = default, int seed = 1, float wait = 0, Program? program = null, float seconds = Longest)
    {
        using var stage = Stage.Open(nameof(GameName.FillTheBottle), $"{level}", seed: seed, program: program);
        return Play(stage, solution, aside, wait, seconds);
    }

    /// <summary>Plays a level that isn't shipped in the place of one that is.</summary>
    public static Trial Play(int number, GlassLevel level, Solution solution, Vector2 aside = default, int seed = 1, float wait = 0, float seconds = Longest)
    {
        var book = new SceneBook();
        book.Add(nameof(GameName.FillTheBottle), $"{number}", scene => GlassScene.Build(scene, number, level));
        using var stage = Stage.Open(nameof(GameName.FillTheBottle), $"{number}", seed: seed, program: new(book));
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
        return new(manager.Outcome == LevelStatus.Win, manager.InkPercent, fill.trigCont, fill.FirstDropAfter ?? 99, (float)stage.Session.Time.SinceLoad - manager.PouringSince, !refused && !manager.lineCreator.WasHeld);
    }
}
