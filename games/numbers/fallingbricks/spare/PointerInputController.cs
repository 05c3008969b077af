/*
 * Turns a finger's sideways travel into Left and Right while it moves; only a press that made no
 * step is judged again on release.
 */
using SkiaSharp;

namespace Tessarine.Games.Numbers.FallingBricks;

/// <summary>Swipes on an area: a long one steps again and again, a short one once, a tap drops.</summary>
public sealed class PointerInputController : InputController
{
    const float swipeThreshold = 20, moveThreshold = 80;
    float lastMoveCallback;
    bool isMoved;

    public SKRect Area { get; set; }

    protected override void OnCreated()
    {
        var touch = Object.Add<Touch>(t => t.Area = Area);
        touch.Pressed += f => (isMoved, lastMoveCallback) = (false, f.Position.X);
        touch.Moved += f =>
        {
            float by = f.Position.X - lastMoveCallback;
            // Measured from the last step, not the press: pressed at 100, a move to 185 steps
            // right, and the next step right needs 265.
            if (MathF.Abs(by) < moveThreshold) return;
            (isMoved, lastMoveCallback) = (true, f.Position.X);
            if (by > 0) Right(); else Left();
        };
        touch.Released += f =>
        {
            // A press that has stepped must not also drop the brick.
            if (isMoved || !touch.Over(f)) return;
            float by = f.Position.X - f.PressedAt.X;
            // A travel of 30 steps right, one of 10 drops.
            if (by > swipeThreshold) Right(); else if (by < -swipeThreshold) Left(); else Down();
        };
    }
}
