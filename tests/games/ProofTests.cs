using System.Numerics;
using Tessarine.Services;

namespace Tessarine.Tests;

/// <summary>What holds for the levels of every game whose record has a <see cref="Proof"/>.</summary>
[Trait("Category", "Levels")]
public class ProofTests
{
    /// <summary>Stage units: nobody touches exactly.</summary>
    const float Aside = 11;
    static readonly Vector2[] sides = [new(Aside, 0), new(0, Aside), new(-Aside, 0), new(0, -Aside)];

    /// <summary>A stroke is drawn to all sides of its place; taps miss theirs to one, each level's to another.</summary>
    [Fact]
    public void EverySolutionWinsAlsoWhenShifted()
    {
        var failed = from play in (from game in FamilyGames.All
                                   from level in Enumerable.Range(1, game.Proof?.Count ?? 0)
                                   select (game, level)).AsParallel()
                     from fault in Faults(play.game, play.level)
                     select $"{play.game.Key} {play.level} {fault}";
        Assert.True(!failed.Any(), string.Join("\n", failed.Order()));
    }

    static IEnumerable<string> Faults(GameRecord game, int level)
    {
        bool drawn = false;
        for (int i = -1; i < (drawn ? sides.Length : 1); i++)
        {
            var aside = i < 0 ? default : sides[(drawn ? i : level) % sides.Length];
            using var stage = game.OpenLevel(level);
            drawn = game.Proof!.Solution(stage.Session, level).Touches.Any(t => t.Way.Count > 1);
            if (game.Solve(stage, level, aside) is var end and not LevelStatus.Win) yield return $"shifted by {aside}: {end?.ToString() ?? "undecided"}";
        }
    }
}
