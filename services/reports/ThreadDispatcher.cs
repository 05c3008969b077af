namespace Tessarine.Services;

/// <summary>
/// Hands work from any thread to the main one, where it runs at the next step in the order it came.
/// Take <see cref="Instance"/> on the main thread, before the other thread sets out.
/// </summary>
public sealed class ThreadDispatcher : Component
{
    readonly Queue<Action?> adEventsQueue = new();
    /// <summary>Read without the lock: a step with nothing to do costs one look.</summary>
    volatile bool adEventsQueueEmpty = true;

    public static ThreadDispatcher Instance => ReportServices.The<ThreadDispatcher>();

    public void Enqueue(Action? action)
    {
        lock (adEventsQueue)
        {
            adEventsQueue.Enqueue(action);
            adEventsQueueEmpty = false;
        }
    }

    /// <summary>Actions that keep adding others must not hold up the program: what is left waits for the next step.</summary>
    const int MostInAStep = 1000;

    /// <summary>What an action adds runs in the same step. Actions run outside the lock, so a slow one holds nobody up.</summary>
    protected override void OnStep()
    {
        for (int i = 0; i < MostInAStep && !adEventsQueueEmpty && Next(out var action); i++)
        {
            try { action?.Invoke(); }
            catch (Exception e) { Log.Error("Work handed to the main thread failed", e); }
        }
    }

    bool Next(out Action? action)
    {
        lock (adEventsQueue)
        {
            bool any = adEventsQueue.TryDequeue(out action);
            if (!any) adEventsQueueEmpty = true;
            return any;
        }
    }
}
