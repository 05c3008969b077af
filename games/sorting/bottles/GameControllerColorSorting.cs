using Tessarine.Games.Sorting.Stacks;
using Tessarine.Services;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>One level: taps become selections and pours, and a sorted board is a won level.</summary>
public sealed class GameControllerColorSorting : Component
{
    const float Drag = 60;
    /// <summary>Once the last cork sits, a wave runs along the shelves.</summary>
    const float CheerAt = .46f, CheerTime = .34f, ConfettiAfter = .2f;
    /// <summary>Pieces; the panel brings more.</summary>
    const int Confetti = 60;

    public StackBoard Board = null!;
    public LevelsController Levels = null!;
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

    public void Tap(BottleController b)
    {
        if (b.IsLocked)
        {
            b.Nudge();
            TapNothing();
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

    /// <summary>A drag from one bottle to another does the same as two taps.</summary>
    public void Let(Finger finger)
    {
        if (FirstBottle == null || finger.Travel < Drag) return;
        if (bottles.Find(b => b != FirstBottle && b.Object.Need<Touch>().Area is var a && b.Object.ToLocal(finger.Position) is var p && a.Contains(p.X, p.Y)) is { } target) Tap(target);
    }

    public void TapNothing()
    {
        FirstBottle?.Lower();
        FirstBottle = null;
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
