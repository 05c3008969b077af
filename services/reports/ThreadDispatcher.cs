namespace Tessarine.Services;

/// <summary>
/// Hands work from any thread to the main one, where it runs at the next step in the order it came.
/// </summary>
public sealed class ThreadDispatcher : Component
{
    readonly Queue<Action?> adEventsQueue = new();
    /// <summary>Read without the lock: a step with nothing to do costs one look.</summary>
    volatile bool adEventsQueueEmpty = true;

    /// <summary>Threads of others know no session: they get the program's own, the one that began last.</summary>
    static volatile ThreadDispatcher? running;

    public static ThreadDispatcher Instance => Session.IsHere ? ReportServices.The<ThreadDispatcher>()
        : running ?? throw new InvalidOperationException("The program hasn't started yet.");

    protected override void OnCreated() => running = this;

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
