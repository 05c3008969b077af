/*
 * Shows a turning nut and a text while something is awaited, with an optional time limit. Setup
 * only fetches and shows the box; the ShowWaiting overloads also lock back, and TimeOut holds the
 * single timer. Either the timer or a caller ends the wait through HideWaiting.
 */
using SkiaSharp;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Keeps the player waiting for something, but never for ever. It stands on no stack; back is locked meanwhile.</summary>
public sealed class WaitingBox : BaseBox
{
    const float Longest = 40, Turn = 1.1f;
    const string Text = "LOADING";

    Tween? timer;
    Action? action;
    public Label msgText { get; private set; } = null!;

    public WaitingBox() => isNotStack = true;

    public static WaitingBox Setup()
    {
        var box = Popups.Keep<WaitingBox>();
        box.Show();
        return box;
    }

    internal override void Lay(SceneObject o)
    {
        o.Board(new(BoxArt.Left, 740, BoxArt.Right, 1220));
        o.Add("nut", BoxArt.Middle, 930, n =>
        {
            n.Show(new("waiting nut", Kit.Box(0, 0, 240, 240), c =>
            {
                using var nut = Kit.Ngon(0, 0, 100, 6, 20);
                using var hole = Kit.Circle(0, 0, 42);
                using var ring = nut.Op(hole, SKPathOp.Difference)!;
                Kit.Toy(c, ring, Pal.Honey, 12, 0, false);
            }));
            // It runs unscaled, so the nut turns on while the game is paused. A full turn ends
            // where it began, so the restart doesn't show.
            n.TurnTo(360, Turn).Eased(Eases.InOutCubic).Loop(-1, LoopKind.Restart).Unscaled();
        });
        msgText = o.Label(Text, BoxArt.Middle, 1122, 64);
    }

    /// <summary>
    /// Without a time limit no timer is started here, and the caller has to end the wait with
    /// HideWaiting.
    /// </summary>
    public void ShowWaiting(bool useTimeOut)
    {
        BoxController.Instance.isLockEscape = true;
        Show();
        msgText.Object.KillTweens();
        if (useTimeOut) TimeOut(Longest);
    }

    public void ShowWaiting(float time)
    {
        // Forgets an earlier caller's action, which would otherwise run at the end of this wait.
        action = null;
        ShowWaiting(true);
        TimeOut(time);
    }

    public void ShowWaiting(float time, Action? action)
    {
        ShowWaiting(true);
        this.action = action;
        Log.Info("stop all waitingbox");
        // Replaces the 40 seconds that ShowWaiting(true) has just started.
        TimeOut(time);
    }

    /// <summary>Starts the time anew. It runs while the game is paused, too.</summary>
    public void TimeOut(float time)
    {
        timer?.Stop();
        timer = Object.Rest(time).Unscaled().Then(() =>
        {
            Log.Info("TimeOut");
            // Hides before the action runs, so an action that opens the box again doesn't have it
            // closed at once.
            HideWaiting(false);
            action?.Invoke();
        });
    }

    /// <summary>
    /// The argument is the state of the lock afterwards: false lets back work again, true keeps it
    /// locked.
    /// </summary>
    public void HideWaiting(bool isLockEscape)
    {
        BoxController.Instance.isLockEscape = isLockEscape;
        timer?.Stop();
        Close();
    }
}
