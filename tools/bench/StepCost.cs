using System.Diagnostics;
using Tessarine.Engine.Testing;

/// <summary>What logic steps cost: milliseconds of the usual and the worst one, and the garbage that each leaves.</summary>
readonly record struct StepCost(double Mean, double Worst, long Bytes)
{
    /// <param name="touch">Moves the player's finger before each step.</param>
    public static StepCost Of(Stage stage, int steps, Action? touch = null)
    {
        double total = 0, worst = 0;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < steps; i++)
        {
            touch?.Invoke();
            long from = Stopwatch.GetTimestamp();
            stage.Steps(1);
            double ms = Stopwatch.GetElapsedTime(from).TotalMilliseconds;
            total += ms;
            worst = Math.Max(worst, ms);
        }
        return new(total / steps, worst, (GC.GetAllocatedBytesForCurrentThread() - bytes) / steps);
    }
}
