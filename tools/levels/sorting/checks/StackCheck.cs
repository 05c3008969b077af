namespace Tessarine.Games.Sorting.Stacks;

/// <summary>What a level must be before anyone plays it.</summary>
public static class StackCheck
{
    /// <summary>Null for a sound level, else what is wrong with it. Says nothing about whether it can be won: that takes its solution.</summary>
    public static string? Fault(StackLevel level)
    {
        if (!StackLayout.Covers(level.Posts.Count)) return $"no layout for {level.Posts.Count} posts";
        StackBoard board;
        try { board = new(level); }
        catch (Exception e) when (e is ArgumentException or OverflowException) { return e.Message; }

        if (board.PieceCount == 0) return "no pieces";
        for (int p = 0; p < board.PostCount; p++) if (board.IsComplete(p)) return $"post {p} is complete at the start";
        int capacity = board.Capacity(0);
        if (level.Posts.Any(p => p.Capacity != capacity)) return "posts of different heights";
        foreach (var colour in level.Posts.SelectMany(p => p.Colours).GroupBy(c => c))
            if (colour.Count() % capacity != 0) return $"{colour.Count()} pieces of colour {colour.Key} don't fill whole posts of {capacity}";
        for (int i = 0; i < board.ObstacleCount; i++)
        {
            var o = board.Obstacle(i);
            if (o.Kind == StackObstacleKind.Lock && board.Colour(board.PieceUnder(i)) == o.Value) return $"lock {i} holds its own key colour";
            if (o.Kind == StackObstacleKind.Lock && !level.Posts.Any(p => p.Colours.Contains(o.Value))) return $"lock {i} has no key";
        }
        return null;
    }

    /// <summary>Plays a solution by the rules. Null when it wins with its last move and no bomb is shorter than its colour takes.</summary>
    public static string? Fault(StackLevel level, IReadOnlyList<StackStep> solution)
    {
        var board = new StackBoard(level);
        for (int n = 0; n < solution.Count; n++)
        {
            if (board.Outcome != StackOutcome.Playing) return $"over after move {n} of {solution.Count}";
            if (board.Move(solution[n].From, solution[n].To) is not { } move) return $"move {n + 1}, {solution[n]}, isn't allowed";
            foreach (int bomb in move.DefusedBombs)
                if (board.Obstacle(bomb).Value <= n + 1) return $"bomb {bomb} lasts {board.Obstacle(bomb).Value} moves, its colour takes {n + 1}";
        }
        return board.Outcome == StackOutcome.Won ? null : $"{board.Outcome} after the last move";
    }
}
