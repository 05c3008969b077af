namespace Tessarine.Games.Blocks.Slide;

/// <summary>
/// Reads swipes and arrow keys. One stroke is one move, however long and slow it is; the same stroke can give another when the
/// finger turns or has rested. What comes while the tiles still run waits for them.
/// </summary>
public sealed class MergeNumberSM : Component
{
    public const float minSwipe = 24;
    const float Turns = 90, Rests = .12f, Still = 2;
    const int Waiting = 2;
    static readonly (Key Key, MoveDirection Way)[] arrows = [(Key.Up, MoveDirection.UP), (Key.Down, MoveDirection.DOWN), (Key.Right, MoveDirection.RIGHT), (Key.Left, MoveDirection.LEFT)];

    readonly Queue<MoveDirection> asked = [];
    Vector2 point1, last;
    double moved;
    /// <summary>The way that the present stroke has given already.</summary>
    MoveDirection stroke;

    public MoveDirection swipeDirection => asked.TryPeek(out var way) ? way : MoveDirection.NONE;
    /// <summary>The arrow that is held down.</summary>
    public MoveDirection HeldKey => arrows.FirstOrDefault(a => Input.IsHeld(a.Key)).Way;

    public void Taken() => asked.TryDequeue(out _);
    public void Forget() => asked.Clear();

    protected override void OnStep()
    {
        foreach (var (key, way) in arrows) if (Input.IsPressed(key)) Ask(way);
        var f = Input.Pointer;
        if (f.Pressed) (point1, last, stroke, moved) = (f.PressedAt, f.PressedAt, MoveDirection.NONE, Time.Unscaled);
        if (!f.Held && !f.Released) return;
        if (Vector2.Distance(f.Position, last) > Still) moved = Time.Unscaled;
        else if (stroke != MoveDirection.NONE && Time.Unscaled - moved > Rests) (point1, stroke) = (f.Position, MoveDirection.NONE);
        last = f.Position;

        var found = Way(f.Position - point1, stroke == MoveDirection.NONE ? minSwipe : Turns);
        if (found == MoveDirection.NONE) return;
        point1 = f.Position;
        if (found == stroke) return;
        stroke = found;
        Ask(found);
    }

    void Ask(MoveDirection way) { if (asked.Count < Waiting) asked.Enqueue(way); }

    /// <summary>A slanting swipe is none.</summary>
    static MoveDirection Way(Vector2 swipe, float least)
    {
        if (swipe.Length() < least) return MoveDirection.NONE;
        swipe = Vector2.Normalize(swipe);
        return MathF.Abs(swipe.X) < .5f ? swipe.Y < 0 ? MoveDirection.UP : MoveDirection.DOWN
            : MathF.Abs(swipe.Y) < .5f ? swipe.X < 0 ? MoveDirection.LEFT : MoveDirection.RIGHT : MoveDirection.NONE;
    }
}
