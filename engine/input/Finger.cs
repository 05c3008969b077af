namespace Tessarine.Engine;

/// <summary>
/// One finger on the stage; the mouse is finger 0. Pressed, Held and Released speak of presses that no control has taken,
/// so a game reads them without asking what lies above its board.
/// </summary>
public sealed class Finger(Session session)
{
    /// <summary>A quick stroke is cut into pieces no longer than this, so that it skips nothing.</summary>
    const float Piece = 16;
    /// <summary>So soon after a tap, and so near, comes the second half of a double tap.</summary>
    const int TwiceSteps = 20;
    const float TwiceReach = 50;
    readonly List<Vector2> path = [], stroke = [];
    bool pressed, released;
    /// <summary>Steps in which the loss of the press can still be heard of: whoever steps later hears it at once, the others in the next step.</summary>
    int losing;
    bool lost;
    (Button Button, Vector2 At, long Step)? tapped;

    /// <summary>In stage units; also follows the mouse while nothing is pressed.</summary>
    public Vector2 Position { get; private set; }
    public Vector2 World => session.Scene.Camera.ToWorld(Position);

    /// <summary>Down at all, whoever has the press.</summary>
    public bool Down { get; private set; }
    public bool Pressed => pressed && Owner == null;
    public bool Held => Down && Owner == null;
    public bool Released => released && Owner == null;
    /// <summary>
    /// A panel or the way home has taken the press over: what it was drawing or carrying is dropped at no cost.
    /// The finger may still lie there, but there is no stroke any more.
    /// </summary>
    public bool Cancelled => losing > 0;
    /// <summary>The control that has this press.</summary>
    public Touch? Owner { get; private set; }

    /// <summary>Every place since the last step, oldest first, the hover before a press too; the last one is <see cref="Position"/>.</summary>
    public IReadOnlyList<Vector2> Path => path;
    /// <summary>What a touch has touched since the last step: its places since the press, the resting place while it is held, else nothing.</summary>
    public IReadOnlyList<Vector2> Stroke => stroke;
    /// <summary>It has been anywhere yet; before, <see cref="Position"/> means nothing.</summary>
    public bool Seen { get; private set; }
    public Vector2 PressedAt { get; private set; }
    /// <summary>How far it has gone from where it was pressed.</summary>
    public float Travel => Vector2.Distance(PressedAt, Position);

    /// <summary>Takes the press away from whoever has it: a list that begins to scroll under a button.</summary>
    public void GiveTo(Touch? touch)
    {
        if (Owner == touch) return;
        var old = Owner;
        Owner = touch;
        old?.Cancel(this);
        touch?.Take(this);
    }

    /// <summary>Takes the press for what now lies above all; whoever read it before sees <see cref="Cancelled"/>.</summary>
    internal void Lose(Touch above)
    {
        if (!Down) return;
        if (Owner == null) losing = 2;
        lost = true;
        stroke.Clear();
        GiveTo(above);
    }

    internal bool IsFresh => pressed;
    internal bool IsLifted => released;
    /// <summary>The last press was the second half of a double tap, and nobody got it.</summary>
    internal bool IsSwallowed { get; private set; }

    internal void Begin()
    {
        if (released) Owner = null;
        pressed = released = false;
        losing = Math.Max(0, losing - 1);
        path.Clear();
        stroke.Clear();
        if (Down && !lost) stroke.Add(Position);
    }

    internal void Press(Vector2 at, Touch? touch)
    {
        Seen = true;
        IsSwallowed = IsMeantForWhatHasGone(at);
        if (IsSwallowed) { Position = at; session.Log.Info($"The press at {at.X:0},{at.Y:0} is the second half of a double tap on a button that has gone: nobody gets it"); return; }
        // a window that lost the pointer never tells that the finger was lifted
        if (Down) Owner?.Cancel(this);
        Position = PressedAt = at;
        Down = pressed = true;
        (lost, losing) = (false, 0);
        Owner = touch;
        path.Add(at);
        stroke.Clear();
        stroke.Add(at);
        touch?.Press(this);
    }

    internal void Move(Vector2 to)
    {
        // the resting place is touched only while it rests
        if (Down && path.Count == 0) stroke.Clear();
        Seen = true;
        var from = Position;
        int pieces = Down ? Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / Piece)) : 1;
        for (int i = 1; i <= pieces; i++) path.Add(i == pieces ? to : Vector2.Lerp(from, to, (float)i / pieces));
        if (Down && !lost) for (int i = path.Count - pieces; i < path.Count; i++) stroke.Add(path[i]);
        Position = to;
        if (Down) Owner?.Move(this);
    }

    internal void Release(Vector2 at)
    {
        if (!Down) return;
        if (at != Position) Move(at);
        Down = false;
        released = true;
        tapped = Owner?.Get<Button>() is { } button ? (button, at, session.Time.Steps) : null;
        Owner?.Release(this);
    }

    /// <summary>
    /// A button that closes its panel or leaves its scene takes both halves of a double tap with it. What comes to light
    /// at the same place was not aimed at.
    /// </summary>
    bool IsMeantForWhatHasGone(Vector2 at) =>
        tapped is { Button.On: false } t && session.Time.Steps - t.Step <= TwiceSteps && Vector2.Distance(at, t.At) < TwiceReach;

    /// <summary>The scene is gone, and with it whoever had the press. The finger counts as lifted.</summary>
    internal void Forget() { Owner = null; Down = pressed = released = lost = false; losing = 0; path.Clear(); stroke.Clear(); }
}
