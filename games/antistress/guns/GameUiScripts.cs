namespace Tessarine.Games.Antistress.Guns;

/// <summary>One finger anywhere beside the controls is the finger on the trigger.</summary>
public sealed class GameUiScripts : Component
{
    public required GamePlayManagerScript Guns { get; set; }
    bool pulled;

    protected override void OnStep()
    {
        var f = Input.Pointer;
        if (!Guns.Toy.TakesInput) Release();
        else if (f.Pressed && Input.Fingers.Count(x => x.Down) <= 1) { pulled = true; Guns.Gun.autoFiredown(); }
        // wherever it is lifted
        else if (!f.Down || f.Cancelled) Release();
    }

    void Release()
    {
        if (!pulled) return;
        pulled = false;
        Guns.Gun.autoFireUp();
    }
}
