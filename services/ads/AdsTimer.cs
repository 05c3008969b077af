namespace Tessarine.Services;

/// <summary>
/// Sits in the scenes of games without level ends: after a while of play it announces a break and asks the gate.
/// In turn-based games the break waits for the end of a turn. Without anything to show, nothing appears at all.
/// </summary>
public sealed class AdsTimer : Component
{
    const float PopScale = .62f, PopTime = .25f, PopStay = 1;

    sealed class Shared { public bool TimeCompleted; public Action? Complete; }
    static Shared State => Session.Current.State<Shared>();

    /// <summary>The running one; a timer whose object is switched off has nothing to say.</summary>
    public static AdsTimer? instance => Session.Current.Find<AdsTimer>() is { On: true } running ? running : null;
    /// <summary>Games that carry the countdown ignore input while it is true.</summary>
    public static bool timeCompleted { get => State.TimeCompleted; set => State.TimeCompleted = value; }
    /// <summary>A place for what a game has to finish; the countdown never calls it.</summary>
    public static Action? OnInterstitialComplete { get => State.Complete; set => State.Complete = value; }

    /// <summary>A game of turns names itself: its break waits for <see cref="ShowAdWithoutAdBreak"/>, and the log says so.</summary>
    public string? GameOfTurns;
    /// <summary>Seconds that the notice stays once the gate has been asked.</summary>
    public float NoticeStays;

    public int timeInSec = 20;
    SceneObject turnBreak = null!, notice = null!;
    Label seconds = null!;
    Routine? counting;
    bool popping;

    protected override void OnCreated()
    {
        turnBreak = BreakNotice.Turn(Scene.Stage);
        (notice, seconds) = BreakNotice.Count(Scene.Stage);
    }

    protected override void OnEnabled() => Restart();
    protected override void OnDisabled() => Stop();
    protected override void OnDestroyed() => OnInterstitialComplete = null;

    /// <summary>No break comes any more in this scene, and none is announced.</summary>
    public void Stop()
    {
        counting?.Stop();
        Rewind();
        notice.SetActive(false);
        turnBreak.KillTweens();
        (turnBreak.Scale, popping) = (default, false);
    }

    void Restart()
    {
        counting?.Stop();
        Rewind();
        counting = Run(Count());
    }

    void Rewind() => (timeInSec, timeCompleted) = ((int)Math.Min(int.MaxValue, FirebaseManager.ingameTimer), false);

    static bool BreakCanFollow => AdCaller._inst.isShowAd && AdsManager.instance.HasInterstitial();
    bool IsDragging => GameTable.Running(Session)?.IsDragging(Session) == true;

    IEnumerator<Wait> Count()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (--timeInSec >= 1 || IsDragging) continue;
            if (GameOfTurns != null) { Log.Info($"return {GameOfTurns}"); yield break; }
            if (!BreakCanFollow) { Rewind(); continue; }
            timeCompleted = true;
            Log.Info("show interstitial");
            notice.SetActive(true);
            for (int left = 3; left > 0; left--)
            {
                seconds.Text = $"{left}";
                yield return Wait.Seconds(1);
            }
            if (NoticeStays == 0) notice.SetActive(false);
            AdCaller._inst.Callads();
            if (NoticeStays > 0) yield return Wait.Seconds(NoticeStays);
            notice.SetActive(false);
            Rewind();
        }
    }

    /// <summary>Turn-based games call it between two turns.</summary>
    public void ShowAdWithoutAdBreak()
    {
        if (timeInSec > 0 || popping) return;
        if (!BreakCanFollow) { Restart(); return; }
        popping = true;
        turnBreak.ScaleTo(PopScale, PopTime).Then(() =>
        {
            popping = false;
            AdCaller._inst.Callads();
            Restart();
            turnBreak.ScaleTo(0, PopTime).After(PopStay);
        });
    }

    public bool CheckForTimeCompletion()
    {
        if (!timeCompleted) return false;
        notice.SetActive(false);
        Restart();
        return true;
    }
}
