/*
 * While active, each step adds the elapsed time to currentTime; on reaching endTime the timer
 * rewinds, stops and raises both completion events.
 */
namespace Tessarine.Games.Drawing.Glass.MyTimer;

/// <summary>A countdown that can be held and taken up again.</summary>
public sealed class Timer : Component
{
    public bool disableAfterCompletion;
    public float endTime = 3, currentTime;
    public bool isTimerActive;
    public event Action? OnTimerCompleteAction, OnTimerCompleteUnity;

    protected override void OnStep()
    {
        if (!isTimerActive) return;
        currentTime += Time.Delta;
        if (currentTime < endTime) return;
        // Resetting before the events lets a handler call ResumeTimer and begin again from 0
        // without being stopped here.
        CompleteResetAndStop();
        OnTimerCompleteAction?.Invoke();
        OnTimerCompleteUnity?.Invoke();
        if (disableAfterCompletion) Enabled = false;
    }

    public void PauseTimer() => isTimerActive = false;
    public void ResumeTimer() => isTimerActive = true;
    public void ResetCurrentTime() => currentTime = 0;
    public void CompleteResetAndStop() => (isTimerActive, currentTime) = (false, 0);
}
