using System.Numerics;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

/// <summary>How long a player waits: from the landing of the last move to the first touch of the next level, and for a fresh start in the middle of one.</summary>
static class PaceBench
{
    const float Longest = 3.5f, LongestRetry = 1.5f, Patience = 20;
    /// <summary>Games whose levels sometimes take their time, and the seconds that this adds.</summary>
    static readonly Dictionary<GameName, float> slower = new()
    {
        // a hard figure is announced before it can be touched
        [GameName.OneLineDraw] = 3,
        // every third level brings new seats to choose from
        [GameName.PinPulling] = 1,
        // where chains travel, the first moment at which a cut wins may come late; a cut itself is taken at once
        [GameName.Veskarn] = 1,
    };
    static readonly string[] ways = ["next", "seat 1", "collect"], retries = ["retry", "start again"];

    public static void Run(Judge judge, string[] only)
    {
        Console.WriteLine($"{"seconds",-16}{"level",6}{"lands",8}{"leaves",8}{"ready",8}{"in all",8}{"retry",8}");
        foreach (var game in Collection.All.Where(g => g.Proof != null && (only.Length == 0 || only.Contains(g.Key))))
            foreach (int level in new[] { 2, game.Proof!.Count / 2, game.Proof.Count - 1 })
                Console.WriteLine($"{game.Key,-16}{level,6}{Onwards(game, level, judge)}{Retry(game, level, judge)}");
    }

    static string Onwards(GameRecord game, int level, Judge judge)
    {
        using var stage = game.OpenLevel(level, program: Collection.Program());
        if (game.Solve(stage, level) != LevelStatus.Win) return "  not won";
        var (scene, time, rests) = (stage.Scene, stage.Session.Time, game.Proof!.Rests);
        double decided = time.Unscaled, landed = decided;
        Vector2? last = null;
        // some first levels follow each other without a panel
        while (stage.Scene == scene)
        {
            if (time.Unscaled > decided + Patience) return $"  no way on: {Pressable(stage)}";
            if (landed == decided && rests?.Invoke(stage.Session) == true) landed = time.Unscaled;
            var way = ways.Select(stage.Session.Control).FirstOrDefault(t => t != null && stage.Session.CanPress(t));
            // nobody presses what still moves
            if (way != null && way.Middle() == last) stage.Press(way); else stage.Steps(1);
            last = way?.Middle();
        }
        double left = time.Unscaled;
        if (rests == null) stage.Run(Entrance(game, level % game.Proof.Count + 1));
        else stage.RunUntil(() => rests(stage.Session), Patience);
        double ready = time.Unscaled, all = ready - landed;
        return $"{landed - decided,8:0.00}{left - landed,8:0.00}{ready - left,8:0.00}{all,8:0.00}{judge.Of(all <= Longest + slower.GetValueOrDefault(game.Name))}";
    }

    /// <summary>The shortest wait before the first touch with which the level is still won.</summary>
    static float Entrance(GameRecord game, int level)
    {
        float wait = 0;
        for (; wait < Patience; wait += .1f)
        {
            using var stage = game.OpenLevel(level, program: Collection.Program());
            var solution = game.Proof!.Solution(stage.Session, level);
            stage.Play(solution with { Touches = [solution.Touches[0] with { Pause = wait }, .. solution.Touches.Skip(1)] });
            if (stage.RunUntil(() => game.Proof.Ending(stage.Session) != null, game.Proof.Patience) && game.Proof.Ending(stage.Session) == LevelStatus.Win) break;
        }
        return wait;
    }

    static string Retry(GameRecord game, int level, Judge judge)
    {
        using var stage = game.OpenLevel(level, program: Collection.Program());
        var solution = game.Proof!.Solution(stage.Session, level);
        bool Rests() => game.Proof.Rests?.Invoke(stage.Session) != false;
        stage.Play(solution with { Touches = [.. solution.Touches.Take(solution.Touches.Count / 2)] }, Rests);
        stage.RunUntil(Rests, Patience);
        if (!retries.Any(stage.CanPress) && stage.CanPress("gear"))
        {
            stage.Press("gear");
            stage.RunUntil(() => retries.Any(stage.CanPress), 1);
        }
        if (retries.FirstOrDefault(stage.CanPress) is not { } name) return $"    none: {Pressable(stage)}";
        double pressed = stage.Session.Time.Unscaled;
        var scene = stage.Scene;
        stage.Press(name);
        // some begin anew in the same scene
        if (!stage.RunUntil(() => Rests() && (stage.Scene != scene || game.Proof.Solution(stage.Session, level).Touches.Count == solution.Touches.Count), Patience))
            return $"    never: {Pressable(stage)}";
        double wait = stage.Session.Time.Unscaled - pressed;
        return $"{wait,8:0.00}{judge.Of(wait <= LongestRetry + slower.GetValueOrDefault(game.Name))}";
    }

    static string Pressable(Stage stage) => string.Join(", ", stage.Session.Controls().Where(stage.Session.CanPress).Select(t => t.Object.Name).Distinct());
}
