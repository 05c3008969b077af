using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Services;

/// <summary>
/// How a game's levels are opened, won and judged without a player. Tests prove every level by it, `tools/levels` draws and
/// measures them, `tools/bench` plays them, and the program itself can play a file.
/// </summary>
/// <param name="Count">Levels run from 1.</param>
/// <param name="Open">Writes into the store what makes this level the next, and names its scene.</param>
/// <param name="Solution">The touches that win the level that the running scene shows.</param>
/// <param name="Ending">What came of the running level; nothing while it goes on.</param>
public sealed record Proof(int Count, Func<Store, int, string> Open, Func<Session, int, Solution> Solution, Func<Session, LevelStatus?> Ending)
{
    /// <summary>Seconds from the last touch until the level is decided.</summary>
    public float Patience { get; init; } = 12;
    /// <summary>Whether the board waits for a touch. Without it a touch comes at its moment, as in games of skill.</summary>
    public Func<Session, bool>? Rests { get; init; }

    /// <summary>For a game whose levels are a <see cref="LevelRun"/>: those that come in order.</summary>
    public static Proof Of(GameName game, string scene, LevelRules rules, Func<Session, int, Solution> solution) => new(rules.InOrder,
        (store, level) =>
        {
            store.Section(rules.Section ?? $"{game}").Set(rules.LevelKey, rules.First + level - 1);
            return scene;
        },
        solution, session => session.Find<LevelRun>()?.Outcome);
}

/// <summary>Levels on a test stage.</summary>
public static class Proofs
{
    /// <summary>Seconds in which a scene gets ready for the first touch.</summary>
    const float Entrance = 6;

    public static Stage OpenLevel(this GameRecord game, int level, int seed = 1, Engine.Program? program = null)
    {
        var proof = game.Proof!;
        using var log = new Log(null);
        string scene = proof.Open(Store.Open(null, log), level);
        var stage = Stage.Open(game.Key, scene, store =>
        {
            store.Common.Set("AgePanelPuzzle", 1);
            proof.Open(store, level);
        }, seed, program: program);
        stage.RunUntil(() => proof.Rests?.Invoke(stage.Session) != false, Entrance);
        return stage;
    }

    /// <summary>Plays the level's solution to its end.</summary>
    /// <param name="aside">Stage units by which every touch misses its place.</param>
    public static LevelStatus? Solve(this GameRecord game, Stage stage, int level, Vector2 aside = default)
    {
        var proof = game.Proof!;
        stage.Play(proof.Solution(stage.Session, level), () => proof.Rests?.Invoke(stage.Session) != false, aside);
        stage.RunUntil(() => proof.Ending(stage.Session) != null, proof.Patience);
        return proof.Ending(stage.Session);
    }
}
