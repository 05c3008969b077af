using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Games.Drawing.Drop;

/// <summary>Plays a level with any taps, without a window.</summary>
public static class DropTrial
{
    /// <summary>Seconds from the last tap until the level is decided.</summary>
    public const float Longest = 7;

    public static bool Wins(DropLevel level, IReadOnlyList<int> order, float pause = 1.2f)
    {
        using var stage = Open(level);
        stage.Play(level.Taps(order, pause));
        stage.RunUntil(() => stage.Find<LevelRun>().Outcome != null, Longest);
        return stage.Find<LevelRun>().Outcome == LevelStatus.Win;
    }

    public static Stage Open(DropLevel level) => Stage.Of(scene => DropScene.Build(scene, level), store => SaveSystem.Open(store, 9));

    /// <summary>The share of games that somebody wins who taps any things in any order and at any pace.</summary>
    public static double Careless(DropLevel level, int games, int seed)
    {
        var random = new Random(seed);
        int won = 0;
        for (int i = 0; i < games; i++)
        {
            int[] order = [.. Sleepers(level)];
            random.Shuffle(order);
            if (Wins(level, order[..level.Drops], .3f + random.NextSingle())) won++;
        }
        return (double)won / games;
    }

    public static IEnumerable<int> Sleepers(DropLevel level) => Enumerable.Range(0, level.Things.Length).Where(i => level.Things[i].Kind is DropKind.Ball or DropKind.Block);

    /// <summary>Every row of taps that calls the bees.</summary>
    public static IEnumerable<int[]> Orders(DropLevel level)
    {
        int[] sleepers = [.. Sleepers(level)];
        return Rows([]);

        IEnumerable<int[]> Rows(int[] done) => done.Length == level.Drops ? [done] : sleepers.Except(done).SelectMany(i => Rows([.. done, i]));
    }
}
