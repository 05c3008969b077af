/*
 * Checks the queue that brings work to the main thread: its order, its behaviour when work fails,
 * the limit on what one step takes on, and the handing over from another thread. Enqueue only
 * stores the work; a step of the stage runs it.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services.Reports;

public class ThreadDispatcherTests
{
    [Fact]
    public void WorkRunsInItsOrderWhateverFailsOnTheWay()
    {
        using var stage = Stage.Of(_ => { });
        var main = ThreadDispatcher.Instance;
        List<string> done = [];
        // Work added by running work goes behind what already waits, so it comes after "last",
        // though still in the same step.
        main.Enqueue(() => { done.Add("first"); main.Enqueue(() => done.Add("added by the first")); });
        // A null is taken without complaint and skipped.
        main.Enqueue(null);
        main.Enqueue(() => throw new InvalidDataException("no such thing"));
        main.Enqueue(() => done.Add("last"));
        Assert.Empty(done);
        stage.Steps(1);
        Assert.Equal(["first", "last", "added by the first"], done);
        Assert.Contains(stage.Log.Errors, e => e.Text.Contains("no such thing"));
    }

    [Fact]
    public void WorkThatNeverEndsStopsNoStep()
    {
        using var stage = Stage.Of(_ => { });
        var main = ThreadDispatcher.Instance;
        int done = 0;
        // far more than a step may take, but an end, so that a fault fails instead of hanging
        void Again() { if (++done < 100_000) main.Enqueue(Again); }
        main.Enqueue(Again);
        stage.Steps(1);
        // Less than the whole shows that the step broke off; the next step then goes on with what
        // was left.
        Assert.InRange(done, 1, 99_999);
        int before = done;
        stage.Steps(1);
        Assert.True(done > before);
    }

    [Fact]
    public void SlowWorkHoldsNoOtherThreadUp()
    {
        using var stage = Stage.Of(_ => { });
        var main = ThreadDispatcher.Instance;
        int thread = 0;
        bool handedOver = false;
        ThreadDispatcher? there = null; // where no session runs
        // The work waits for another thread that is itself adding work. If the queue were locked
        // while work runs, that thread could not add anything and Wait would give false after five
        // seconds.
        main.Enqueue(() => handedOver = Task.Run(() => { there = ThreadDispatcher.Instance; main.Enqueue(() => thread = Environment.CurrentManagedThreadId); }).Wait(5000));
        stage.Steps(2);
        Assert.True(handedOver && there != null);
        // Whoever adds the work, it runs on the thread that takes the steps.
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }
}
