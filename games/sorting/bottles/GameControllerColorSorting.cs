using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>One level: taps become selections and pours, and a sorted board is a won level.</summary>
public sealed class GameControllerColorSorting : Component
{
    const float Drag = 60;
    /// <summary>Once the last cork sits, a wave runs along the shelves.</summary>
    const float CheerAt = .46f, CheerTime = .34f, ConfettiAfter = .2f;
    /// <summary>Pieces; the panel brings more.</summary>
    const int Confetti = 60;

    public required StackBoard Board;
    public required LevelsController Levels;
    /// <summary>Gone once the level is won; the last level has none.</summary>
    public SceneObject? Skip;
    public readonly List<BottleController> bottles = [];
    public BottleController? FirstBottle { get; private set; }
    /// <summary>The board has been found sorted.</summary>
    public bool allFull { get; private set; }
    /// <summary>No way leads to a sorted board any more. There is no losing here, but the player is told.</summary>
    public bool IsStuck { get; private set; }
    public bool IsWon => Board.Outcome == StackOutcome.Won || allFull;

    /// <summary>The steps that a new player is shown; the first is there from the start.</summary>
    public readonly List<SceneObject> tutorial = [];
    public int tutorial_index { get; private set; }

    // ------------------------------------------------------------------ taps

    readonly TapQueue<BottleController> taps;

    public GameControllerColorSorting() => taps = new(this, IsOpen, Act);

    /// <summary>A source can be chosen at any time; where it pours, and all that is tapped after it, waits for its turn.</summary>
    public void Tap(BottleController b)
    {
        if (taps.Tap(b)) return;
        b.Nudge();
        FirstBottle?.Hold();
    }

    bool IsOpen(BottleController b) => FirstBottle == null || FirstBottle == b || !b.IsLocked || b.IsComplete;

    void Act(BottleController b)
    {
        if (b.IsComplete)
        {
            b.Nudge();
            PutDown();
            return;
        }
        if (FirstBottle == null && b.numberOfColorsInBottle == 0) { b.Nudge(); return; }
        StepTutorial();
        if (FirstBottle == null) { (FirstBottle = b).Lift(); return; }
        var first = FirstBottle;
        FirstBottle = null;
        if (b == first) { first.Lower(); return; }
        first.bottleControllerRef = b;
        if (!b.FillBottleCheck(first.topColor) || first.startColorTransfer() == null) first.Refuse();
        else if (IsWon) Win();
        else IsStuck = IsStuck || StackSolver.IsDeadEnd(Board);
    }

    public void TapNothing() => AsSoonAs(() => true, PutDown);

    void PutDown()
    {
        FirstBottle?.Lower();
        FirstBottle = null;
    }

    // ------------------------------------------------------------------ drags

    /// <summary>The finger on the lifted bottle, and whether it had been lifted before: then it is put back, unless it is pulled.</summary>
    Finger? holder;
    bool wasLifted, isPulled;

    internal void Listen(BottleController b)
    {
        b.IsHurried = () => IsPressKept;
        b.Touch.Pressed += f =>
        {
            // if it still waits to pour, the tap means the move after that
            wasLifted = b == FirstBottle && !IsPressKept;
            if (wasLifted) b.Nudge(); else Tap(b);
            (holder, isPulled) = (b == FirstBottle ? f : null, false);
        };
        b.Touch.Moved += f => isPulled |= f == holder && f.Travel > Drag;
        b.Touch.Released += f => { if (f == holder) Let(f); };
        b.Touch.Cancelled += f => { if (f == holder) Let(null); };
    }

    /// <summary>A drag from one bottle to another does the same as two taps.</summary>
    void Let(Finger? finger)
    {
        holder = null;
        if (FirstBottle is not { } first) return;
        if (isPulled)
        {
            // where it is pulled counts, not what was tapped before
            taps.Forget();
            Tap(finger == null ? first : bottles.Find(b => b.Touch.Over(finger)) ?? first);
        }
        else if (wasLifted && finger != null) Tap(first);
    }

    void StepTutorial()
    {
        if (tutorial_index < tutorial.Count) tutorial[tutorial_index].SetActive(false);
        tutorial_index++;
        if (tutorial_index == tutorial.Count - 1) tutorial[tutorial_index].SetActive(true);
    }

    // ------------------------------------------------------------------ the win

    protected override void OnStep()
    {
        if (isPulled && holder != null) FirstBottle?.Follow(holder);
        if (allFull || !bottles.All(b => b.IsDone)) return;
        allFull = true;
        Win();
        BottleController[] full = [.. bottles.Where(b => b.IsComplete)];
        for (int i = 0; i < full.Length; i++) full[i].Call(full[i].Cheer, CheerAt + CheerTime * i / full.Length);
        Call(() => Session.Play(BottleSounds.Cheer), CheerAt);
        Call(() => { Session.Play(Sounds.Confetti); Scene.Confetti(Confetti); }, CheerAt + ConfettiAfter);
    }

    /// <summary>Stored with the last move, so that it counts however the player leaves; the panel waits for the last pour.</summary>
    void Win()
    {
        if (Levels.Level.Won(once: () => allFull)) Skip?.SetActive(false);
    }
}
