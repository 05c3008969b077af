namespace Tessarine.Games.Sorting.Stacks;

/// <summary>Moves as the touches that make them: a tap where a piece leaves, a tap where it goes.</summary>
public static class StackTaps
{
    const float BeforeMove = .05f;

    /// <param name="place">The place of a post on the stage.</param>
    /// <param name="between">Seconds from the first tap of a move to its second.</param>
    public static Solution Touches(IEnumerable<StackStep> steps, Func<int, Vector2> place, float between = 0) => new(
    [
        .. steps.SelectMany(s => new[] { new Gesture(place(s.From)) { Pause = BeforeMove }, new Gesture(place(s.To)) { Pause = between } }),
    ]);
}
