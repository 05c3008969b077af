namespace Tessarine.Games.Rescue.Pins;

/// <summary>The level whose hint goes on when it begins anew: no hand could lead out of its board.</summary>
sealed class HintWish { public int Level; }

/// <summary>
/// A hand on the first pin of the list that is still in its place, until all are pulled. It comes with the pull, but presses
/// only when everything lies still: who follows it is never too early.
/// </summary>
public sealed class HintManagerPinPull : Component
{
    /// <summary>From pin to pin: the share of the way that is left after a second.</summary>
    const float Left = .0001f;
    const int AboveTheButtons = 110;

    public required LevelManager Level;
    public IReadOnlyList<int> hintList = [];
    public bool isHintActive { get; private set; }
    /// <summary>All pins of the list are pulled.</summary>
    public bool IsSpent => Next == null;
    PinController? Next => hintList.Select(i => Level.pins[i]).FirstOrDefault(p => !p.isClicked);
    /// <summary>Other pins have been pulled than the list says, or in another order: it may not lead out of there.</summary>
    public bool IsAstray { get; private set; }
    /// <summary>The player has left the way that was shown: the hand points at retry, and goes on when the level begins anew.</summary>
    bool IsLost => isHintActive && IsAstray;
    /// <summary>The pin that the hand points at.</summary>
    public PinController? Shown => isHintActive && !IsAstray ? Next : null;
    PointingHand? hand;
    Vector2 tip;

    public void HintActive() { isHintActive = true; Point(); }

    /// <summary>A hand on the first pin, for who has never pulled one; it is no hint and goes with the pull.</summary>
    public void Teach() => hand = Scene.Stage.PointAt(tip = Level.pins[hintList[0]].Rod.Ring);

    /// <summary>Called whenever a pin begins to slide.</summary>
    public void NextHint()
    {
        int pulled = Level.pins.Count(p => p.isClicked);
        IsAstray |= pulled > hintList.Count || hintList.Take(pulled).Any(i => !Level.pins[i].isClicked);
        if (IsLost) Session.GameState<HintWish>().Level = Level.Play.Number;
        Point();
    }

    void Point()
    {
        if (IsLost)
        {
            tip = new(FootRow.Left, FootRow.Y);
            (hand ??= Scene.Stage.PointAt(tip)).Tap(tip);
            hand.Object.Layer = AboveTheButtons;
        }
        else if (Shown is not { } next) hand?.Leave();
        else if (hand == null) hand = Scene.Stage.PointAt(tip = next.Rod.Ring);
        else hand.Hover(tip);
    }

    protected override void OnStep()
    {
        if (Level.Play.Ended)
        {
            hand?.Leave();
            // who has found another way needs no hint any more
            if (Level.Play.Outcome == LevelStatus.Win) Session.GameState<HintWish>().Level = 0;
            return;
        }
        if (Shown is not { } next || tip == next.Rod.Ring && Level.Still > 0) return;
        tip = Vector2.Lerp(next.Rod.Ring, tip, MathF.Pow(Left, Time.Delta));
        if (Vector2.Distance(tip, next.Rod.Ring) < 1) tip = next.Rod.Ring;
        hand!.Hover(tip);
    }
}
