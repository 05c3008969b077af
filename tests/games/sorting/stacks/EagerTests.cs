/*
 * Replays the known solution of each level in two games with taps that come faster than the moves
 * finish. Bottles and Screws hand All their level record, their solution and a way to reach the
 * board and its posts. All plays the levels in parallel, each on its own stage, and gathers the
 * failures, so one run names every level that broke.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Bottles;
using Tessarine.Games.Sorting.Screws;
using Tessarine.Games.Sorting.Stacks;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Sorting;

/// <summary>Whoever taps the next move while the last one still runs wins every level: no tap is lost.</summary>
[Trait("Category", "Levels")]
public class EagerTests
{
    /// <summary>Seconds from tap to tap, and the longest that a move may keep the next one waiting.</summary>
    const float Quick = .12f, Longest = 6;

    [Fact]
    public void Bottles() => All(BottleScene.Record, level => BottleLevels.All[level - 1].Steps,
        stage => (stage.Find<GameControllerColorSorting>().Board, post => stage.Find<GameControllerColorSorting>().bottles[post].Touch));

    [Fact]
    public void Screws() => All(ScrewGame.Record, ScrewLevels.Solution,
        stage => (stage.Find<PlayerContain>().Board, post => stage.Find<PlayerContain>().currentPileInGame[post].Object.Need<Touch>()));

    static void All(GameRecord game, Func<int, IReadOnlyList<StackStep>> solution, Func<Stage, (StackBoard, Func<int, Touch>)> table)
    {
        // Stages live on several threads at once, so state shared between them would make levels
        // disturb each other.
        var lost = Enumerable.Range(1, game.Proof!.Count).AsParallel().Select(level =>
        {
            using var stage = game.OpenLevel(level);
            var (board, post) = table(stage);
            var steps = solution(level);
            for (int i = 0; i < steps.Count; i++)
            {
                var (from, to) = steps[i];
                // A changed count on the source post is the sign that the move was accepted; if it
                // doesn't come within Longest, the taps were lost.
                int before = board.Count(from);
                stage.Press(post(from));
                stage.Run(Quick);
                stage.Press(post(to));
                if (!stage.RunUntil(() => board.Count(from) != before, Longest)) return $"level {level}: move {i + 1}, {from}>{to}, is lost";
                stage.Run(Quick);
            }
            // A won level gives null, which OfType drops, so only failures are left in the list.
            return board.Outcome == StackOutcome.Won ? null : $"level {level}: {board.Outcome}";
        }).OfType<string>().Order().ToList();
        Assert.True(lost.Count == 0, string.Join("\n", lost));
    }
}
