namespace Tessarine.Games.Blocks.Slide;

/// <summary>
/// Reads swipes and arrow keys. One stroke is one move, however long and slow it is; the same stroke can give another when the
/// finger turns or has rested.
/// </summary>
public sealed class MergeNumberSM : Component
{
    /// <summary>Some ten pixels in a window of ordinary size: a hand that trembles on a click makes no move.</summary>
    public const float minSwipe = 24;
    const float Turns = 90, Rests = .12f, Still = 2;
    static readonly (Key Key, MoveDirection Way)[] arrows = [(Key.Up, MoveDirection.UP), (Key.Down, MoveDirection.DOWN), (Key.Right, MoveDirection.RIGHT), (Key.Left, MoveDirection.LEFT)];

    Vector2 point1, last;
    double moved;
    /// <summary>The way that the present stroke has given already.</summary>
    MoveDirection stroke;

    /// <summary>The move that was asked for in this step.</summary>
    public MoveDirection swipeDirection { get; private set; }
    /// <summary>The arrow that is held down.</summary>
    public MoveDirection HeldKey => arrows.FirstOrDefault(a => Input.IsHeld(a.Key)).Way;

    protected override void OnStep()
    {
        var f = Input.Pointer;
        swipeDirection = MoveDirection.NONE;
        foreach (var a in arrows) if (Input.IsPressed(a.Key)) swipeDirection = a.Way;

        if (f.Pressed) (point1, last, stroke, moved) = (f.PressedAt, f.PressedAt, MoveDirection.NONE, Time.Unscaled);
        if (!f.Held && !f.Released) return;
        if (Vector2.Distance(f.Position, last) > Still) moved = Time.Unscaled;
        else if (stroke != MoveDirection.NONE && Time.Unscaled - moved > Rests) (point1, stroke) = (f.Position, MoveDirection.NONE);
        last = f.Position;

        var found = Way(f.Position - point1, stroke == MoveDirection.NONE ? minSwipe : Turns);
        if (found == MoveDirection.NONE) return;
        point1 = f.Position;
        if (found == stroke) return;
        swipeDirection = stroke = found;
    }

    /// <summary>A slanting swipe is none.</summary>
    static MoveDirection Way(Vector2 swipe, float least)
    {
        if (swipe.Length() < least) return MoveDirection.NONE;
        swipe = Vector2.Normalize(swipe);
        return MathF.Abs(swipe.X) < .5f ? swipe.Y < 0 ? MoveDirection.UP : MoveDirection.DOWN
            : MathF.Abs(swipe.Y) < .5f ? swipe.X < 0 ? MoveDirection.LEFT : MoveDirection.RIGHT : MoveDirection.NONE;
    }
}
