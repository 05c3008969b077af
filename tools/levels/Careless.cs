using System.Numerics;
using Tessarine.App;
using Tessarine.Services;

namespace Tessarine.Levels;

/// <summary>
/// A player who sees what can be touched, but neither order nor way: he touches the places of the solution in any order,
/// at any moment, and draws straight from where a stroke begins to where one ends. For games whose makers measure nothing better.
/// </summary>
static class Careless
{
    const int Tries = 12;

    [Makes("careless")]
    public static string Measure(Wanted wanted)
    {
        var game = Sheets.Game(wanted.More[0]);
        int[] levels = Sheets.Levels(game, wanted.More.Skip(1));
        var wins = levels.AsParallel().AsOrdered().WithDegreeOfParallelism(4).Select(level => (level, Share: Enumerable.Range(0, Tries).Average(t => Wins(game, level, new(t)) ? 1f : 0))).ToList();
        foreach (var tens in wins.GroupBy(w => (w.level - 1) / 10))
            Console.WriteLine($"{tens.First().level,4} to {tens.Last().level,3}: {tens.Average(w => w.Share),4:P0}   {string.Join(' ', tens.Select(w => $"{w.Share:0.0}"))}");
        return $"{levels.Length} levels of {game.Key}, {Tries} games each";
    }

    static bool Wins(GameRecord game, int level, Random chance)
    {
        using var stage = game.OpenLevel(level, seed: chance.Next(), program: Collection.Program());
        var proof = game.Proof!;
        var solution = proof.Solution(stage.Session, level);
        var touches = solution.Touches.ToArray();
        var ends = touches.Select(t => t.Way[^1]).ToArray();
        chance.Shuffle(touches);
        chance.Shuffle(ends);
        var mine = touches.Select((t, i) => t with { Pause = .3f + chance.NextSingle(), Way = t.Way.Count > 1 ? [t.Way[0], ends[i]] : t.Way });
        stage.Play(solution with { Touches = [.. mine] }, () => proof.Rests?.Invoke(stage.Session) != false, Vector2.Zero);
        stage.RunUntil(() => proof.Ending(stage.Session) != null, proof.Patience);
        return proof.Ending(stage.Session) == LevelStatus.Win;
    }
}
