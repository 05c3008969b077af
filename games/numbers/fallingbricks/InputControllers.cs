namespace Tessarine.Games.Numbers.FallingBricks;

/// <summary>Turns what the player does into four commands; a scene holds whichever ways it wants.</summary>
public abstract class InputController : Component
{
    public Action Left { get; set; } = () => { };
    public Action Right { get; set; } = () => { };
    /// <summary>Drop it.</summary>
    public Action Down { get; set; } = () => { };
    /// <summary>To the column with this index.</summary>
    public Action<int> Move { get; set; } = _ => { };
}

/// <summary>Arrow keys.</summary>
public sealed class StandaloneInputController : InputController
{
    protected override void OnStep()
    {
        if (Input.IsPressed(Key.Left)) Left();
        if (Input.IsPressed(Key.Right)) Right();
        if (Input.IsPressed(Key.Down)) Down();
    }
}

/// <summary>A finger on the columns: the brick comes under it and drops when it lets go.</summary>
public sealed class TapInputController : InputController
{
    Touch touch = null!;

    public SKRect Area { get; set; }
    public int Columns { get; set; }
    public bool IsHeld => touch.Finger != null;
    /// <summary>The finger was on the columns when it let go.</summary>
    public bool IsOver { get; private set; }
    /// <summary>The column under the finger, also where a brick lies over it.</summary>
    public int Column { get; private set; }

    protected override void OnCreated()
    {
        touch = Object.Add<Touch>(t => t.Area = Area);
        touch.Pressed += f => { See(f); Move(Column); };
        touch.Moved += f => { int before = Column; See(f); if (Column != before) Move(Column); };
        touch.Released += f => { See(f); IsOver = touch.Over(f); Down(); };
    }

    void See(Finger f) => Column = Math.Clamp((int)MathF.Floor((touch.Local(f.Position).X - Area.Left) * Columns / Area.Width), 0, Columns - 1);
}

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
            if (MathF.Abs(by) < moveThreshold) return;
            (isMoved, lastMoveCallback) = (true, f.Position.X);
            if (by > 0) Right(); else Left();
        };
        touch.Released += f =>
        {
            if (isMoved || !touch.Over(f)) return;
            float by = f.Position.X - f.PressedAt.X;
            if (by > swipeThreshold) Right(); else if (by < -swipeThreshold) Left(); else Down();
        };
    }
}
