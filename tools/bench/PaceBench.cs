using System.Globalization;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

/// <summary>How long a player waits: from the move that decides a level to the first touch of the next, and for a fresh level in the middle of one.</summary>
static class PaceBench
{
    const float Longest = 3.5f, LongestRetry = 1.5f, Patience = 20;
    static readonly string[] retries = ["retry", "start again"];

    public static void Run(Judge judge, string[] only)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Console.WriteLine($"{"seconds",-16}{"level",6}{"button",9}{"opens",8}{"ready",8}{"total",8}{"retry",8}");
        foreach (var game in Collection.All.Where(g => g.Proof != null && (only.Length == 0 || only.Contains(g.Key))))
            foreach (int level in new[] { 2, game.Proof!.Count / 2, game.Proof.Count - 1 })
                Console.WriteLine($"{game.Key,-16}{level,6}{Onwards(game, level, judge)}{Retry(game, level, judge)}");
    }

    static string Onwards(GameRecord game, int level, Judge judge)
    {
        using var stage = game.OpenLevel(level, program: Collection.Program());
        if (game.Solve(stage, level) != LevelStatus.Win) return "  not won";
        var scene = stage.Scene;
        // some first levels follow each other without a panel
        if (Seconds(stage, () => stage.Scene != scene || stage.CanPress("next")) is not { } button) return $"  no way on: {Pressable(stage)}";
        if (stage.Scene == scene) stage.Press("next");
        if (Seconds(stage, () => stage.Scene != scene || game.Proof!.Ending(stage.Session) == null) is not { } opens) return $"  never opens: {Pressable(stage)}";
        float? ready = game.Proof!.Rests == null ? Entrance(game, level + 1) : Seconds(stage, () => game.Proof.Rests(stage.Session));
        if (ready is not { } r) return $"{button,9:0.00}{opens,8:0.00}  never ready: {Pressable(stage)}";
        float total = button + opens + r;
        return $"{button,9:0.00}{opens,8:0.00}{r,8:0.00}{total,8:0.00}{judge.Of(total <= Longest)}";
    }

    /// <summary>The shortest wait before the first touch with which the level is still won.</summary>
    static float? Entrance(GameRecord game, int level)
    {
        for (float wait = 0; wait < 4; wait += .1f)
        {
            using var stage = game.OpenLevel(level, program: Collection.Program());
            var solution = game.Proof!.Solution(stage.Session, level);
            stage.Play(solution with { Touches = [solution.Touches[0] with { Pause = wait }, .. solution.Touches.Skip(1)] });
            stage.RunUntil(() => game.Proof.Ending(stage.Session) != null, game.Proof.Patience);
            if (game.Proof.Ending(stage.Session) == LevelStatus.Win) return wait;
        }
        return null;
    }

    static string Retry(GameRecord game, int level, Judge judge)
    {
        using var stage = game.OpenLevel(level, program: Collection.Program());
        var solution = game.Proof!.Solution(stage.Session, level);
        stage.Play(solution with { Touches = [.. solution.Touches.Take(solution.Touches.Count / 2)] }, () => game.Proof.Rests?.Invoke(stage.Session) != false);
        var scene = stage.Scene;
        if (!retries.Any(stage.CanPress) && stage.CanPress("gear")) { stage.Press("gear"); stage.RunUntil(() => retries.Any(stage.CanPress), 3); }
        if (retries.FirstOrDefault(stage.CanPress) is not { } name) return $"  no retry: {Pressable(stage)}";
        stage.Press(name);
        if (Seconds(stage, () => stage.Scene != scene && game.Proof.Rests?.Invoke(stage.Session) != false) is not { } s) return $"  retry never ready: {Pressable(stage)}";
        return $"{s,8:0.00}{judge.Of(s <= LongestRetry)}";
    }

    static string Pressable(Stage stage) => string.Join(", ", stage.Session.Controls().Where(stage.Session.CanPress).Select(t => t.Object.Name).Distinct().Take(12));

    static float? Seconds(Stage stage, Func<bool> test)
    {
        for (int i = 0; i <= Patience * 60; i++)
        {
            if (test()) return i / 60f;
            stage.Steps(1);
        }
        return null;
    }
}
