namespace Tessarine.Services;

/// <summary>
/// The player has turned to another window: the game's pause panel opens. Where there is none, or it can't open now, game time
/// stands still until he is back.
/// </summary>
public sealed class Absence : Component
{
    protected override void OnStep()
    {
        if (Session.HasFocus) { Time.LetGo(this); return; }
        var scene = Session.Scene;
        if (scene.Game == "" || Time.IsHeld || Session.IsLoading) return;
        Log.Info("The game waits: the player is in another window");
        if (!RunEnd.IsComing(scene) && Session.Control("gear") is { } gear && Session.CanPress(gear)) gear.Object.Get<Button>()?.Clicked();
        if (!Time.IsHeld) Time.Hold(this);
    }
}
