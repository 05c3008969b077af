namespace Tessarine.Services;

/// <summary>Runs something once, later. Failed loads are tried again through it, each time after a longer wait.</summary>
public sealed class RequestAdByDelay : Component
{
    /// <summary>From here on the wait no longer doubles: 64 seconds.</summary>
    const int MostDoublings = 6;

    public static RequestAdByDelay _inst => AdServices.The<RequestAdByDelay>();
    readonly HashSet<Action> waiting = [];

    /// <param name="ignoreTimeScale">True lets a paused game not hold it back.</param>
    public void Add(Action? action, float delay, bool ignoreTimeScale)
    {
        IEnumerator<Wait> Later()
        {
            yield return ignoreTimeScale ? Wait.Unscaled(delay) : Wait.Seconds(delay);
            action?.Invoke();
        }
        Run(Later());
    }

    /// <summary>A load that already waits for its next try is not tried twice.</summary>
    /// <param name="failures">Failed loads in a row, this one included.</param>
    public void Retry(int failures, Action load)
    {
        if (!waiting.Add(load)) return;
        Add(() => { waiting.Remove(load); load(); }, 1 << Math.Min(MostDoublings, failures), ignoreTimeScale: true);
    }
}
