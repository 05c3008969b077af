namespace Tessarine.Games.Rescue.Pins;

/// <summary>A hand on the first pin of the list that is still in its place, until all are pulled.</summary>
public sealed class HintManagerPinPull : Component
{
    public LevelManager Level = null!;
    public IReadOnlyList<int> hintList = [];
    public bool isHintActive { get; private set; }
    /// <summary>The pin that the hand points at.</summary>
    public PinController? Shown => isHintActive ? hintList.Select(i => Level.pins[i]).FirstOrDefault(p => !p.isClicked) : null;
    PointingHand? hand;

    public void HintActive() { isHintActive = true; NextHint(); }

    /// <summary>A hand on the first pin, for who has never pulled one; it is no hint and goes with the pull.</summary>
    public void Teach() => hand = Scene.Stage.PointAt(Level.pins[hintList[0]].Rod.Ring);

    /// <summary>Called whenever a pin begins to slide.</summary>
    public void NextHint()
    {
        if (Shown is not { } next) { hand?.Leave(); return; }
        if (hand == null) hand = Scene.Stage.PointAt(next.Rod.Ring); else hand.Tap(next.Rod.Ring);
    }
}
