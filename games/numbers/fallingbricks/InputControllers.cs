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
