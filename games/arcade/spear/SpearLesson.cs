namespace Tessarine.Games.Arcade.Spear;

/// <summary>
/// The first room shows its own move: a hand turns the spear as a finger would, until its line meets somebody. It leaves at
/// the first touch, and comes back to whoever doesn't know how to go on. In the next rooms it comes only to whoever drags along
/// the spear, which turns nothing.
/// </summary>
public sealed class SpearLesson : Component
{
    /// <summary>Up to this room, the last one before a drag sideways and one up or down turn different spears.</summary>
    public const int Rooms = 7;
    /// <summary>Seconds without a touch until it comes back.</summary>
    const float Patience = 3;
    /// <summary>One showing: the hand comes down, drags, holds still, is lifted off, and rests.</summary>
    const float Comes = .3f, Drags = .9f, Holds = .7f, Goes = .3f, Rests = .35f;
    /// <summary>From the middle of the aimed spear's head to the finger.</summary>
    static readonly Vector2 beside = new(10, 74);

    readonly List<Vector2> points = [];
    SceneObject hand = null!;
    Spear? shown;
    Vector2 from, drag;
    float at, idle;

    public required SpearManager Manager { get; set; }
    public bool IsFirst => Manager.Play.Number == 1;

    /// <summary>Whether the hand turns this spear.</summary>
    public bool Aims(Spear s) => shown == s && at is > Comes * .6f and < Comes + Drags + Holds;

    protected override void OnCreated()
    {
        if (IsFirst) ShowAgain();
        hand = Scene.Stage.Add("hand", o =>
        {
            (o.Order, o.Alpha) = (600, 0);
            o.Show(PointingHand.Picture);
        });
    }

    /// <summary>A finger has come down.</summary>
    public void Leave()
    {
        if (shown is { allowInput: true } s) s.Lean = s.Rest;
        (shown, idle) = (null, 0);
    }

    /// <summary>Comes back at once.</summary>
    public void ShowAgain() => idle = Patience;

    protected override void OnStep()
    {
        var game = Manager.Game;
        if (Manager.input.isPressing || Manager.Play.Ended || !game.Rests) Leave();
        else if (shown == null && (idle += IsFirst ? Time.Delta : 0) >= Patience) Begin(game);
        if (shown == null) { hand.Alpha = MathF.Max(0, hand.Alpha - Time.Delta / .12f); return; }

        at = (at + Time.Delta) % (Comes + Drags + Holds + Goes + Rests);
        float left = at - Comes - Drags - Holds, there = Eases.InOutSine(Math.Clamp((at - Comes) / Drags, 0, 1)), off = Math.Clamp(left / Goes, 0, 1);
        hand.Alpha = MathF.Min(at / Comes, 1 - off);
        hand.Position = from + drag * there;
        hand.Scale = new(1 + .2f * MathF.Max(0, 1 - at / Comes) + .14f * off);
        // let go without a throw, the spear swings back
        game.Aim(shown, drag * there * (1 - Eases.InOutQuad(off)) / Camera.StageWidth);
    }

    /// <summary>Shows the middle of the widest range in which the line meets a figure.</summary>
    void Begin(SpearLevelManager game)
    {
        var s = game.spears[0];
        var (low, high) = game.Range(s);
        (float best, int widest, int wide) = (0, 0, 0);
        for (float lean = low; lean <= high; lean++)
        {
            s.Lean = lean;
            wide = game.ReflectionUpdate(s, points) != 0 ? wide + 1 : 0;
            if (wide > widest) (best, widest) = (lean - (wide - 1) / 2f, wide);
        }
        s.Lean = s.Rest;
        if (widest == 0) { idle = 0; return; }
        (shown, at) = (s, 0);
        from = s.refPoint + s.Pointing * Spear.Aimed + beside;
        drag = s.normalVector.Turned(90) * ((best - s.Rest) / SpearLevelManager.TurnOfWidth * Camera.StageWidth);
    }
}
