/*
 * Keeps notices from covering one another: ShowMessage puts each in a queue, and ShowOldestToast
 * shows the head, then calls itself again once that notice has had its time.
 */
namespace Tessarine.Games.Template;

/// <summary>Short notices, one after the other.</summary>
public sealed class Toast : Component
{
    /// <summary>From the end of a notice to the next.</summary>
    const float HidingTime = 1;
    readonly Queue<(string Message, float Time, double Asked)> queue = [];

    public static Toast instance => Session.Current.Scene.Find<Toast>() ?? Session.Current.Scene.Stage.Add("toasts").Add<Toast>();
    public bool isShowing { get; private set; }

    public void ShowMessage(string msg, float time = 1.5f)
    {
        // The moment of asking goes along, so that a notice which waited longer than
        // NoticePatience is dropped unseen.
        queue.Enqueue((msg, time, Time.Unscaled));
        ShowOldestToast();
    }

    void ShowOldestToast()
    {
        while (queue.TryPeek(out var old) && Time.Unscaled - old.Asked > BaseController.Rules.NoticePatience) queue.Dequeue();
        if (isShowing || !queue.TryDequeue(out var next)) return;
        isShowing = true;
        Engine.Toast.Show(Scene, next.Message);
        // With the default time the next notice comes after 1.5 + 1 = 2.5 unscaled seconds.
        Object.Rest(next.Time + HidingTime).Unscaled().Then(() => { isShowing = false; ShowOldestToast(); });
    }
}
