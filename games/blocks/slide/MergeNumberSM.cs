namespace Tessarine.Games.Blocks.Slide;

/// <summary>Reads swipes: a held drag gives one after another, a slanting one gives none.</summary>
public sealed class MergeNumberSM : Component
{
    public const float minSwipe = 10;
    Vector2 point1;

    public MoveDirection swipeDirection { get; private set; }

    protected override void OnStep()
    {
        swipeDirection = MoveDirection.NONE;
        var f = Input.Pointer;
        if (f.Pressed) point1 = f.PressedAt;
        if (!f.Held && !f.Released) return;
        var swipe = f.Position - point1;
        if (swipe.Length() < minSwipe) return;
        swipe = Vector2.Normalize(swipe);
        swipeDirection = MathF.Abs(swipe.X) < .5f ? swipe.Y < 0 ? MoveDirection.UP : MoveDirection.DOWN
            : MathF.Abs(swipe.Y) < .5f ? swipe.X < 0 ? MoveDirection.LEFT : MoveDirection.RIGHT : MoveDirection.NONE;
    }

    /// <summary>The board has taken the swipe: the same drag can give another one from here.</summary>
    public void Taken() => point1 = Input.Pointer.Position;
}
