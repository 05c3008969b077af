namespace Tessarine.Games.Numbers;

/// <summary>On a piece that is dragged: no break is announced while it is in the player's hand.</summary>
public sealed class BreakWaits : Component
{
    Draggable drag = null!;
    bool held;

    protected override void OnCreated() => drag = Get<Draggable>()!;
    protected override void OnStep()
    {
        if (held == drag.IsHeld) return;
        held = drag.IsHeld;
        if (held) UserInactivityChecker.instance.isItemDraging = true; else UserInactivityChecker.instance.ResetDraging();
    }
    protected override void OnDestroyed() { if (held) UserInactivityChecker.instance.ResetDraging(); }
}
