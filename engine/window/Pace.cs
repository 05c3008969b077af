namespace Tessarine.Engine;

/// <summary>
/// Turns the uneven time between two pictures into steps of a sixtieth of a second. On a display of about 60 Hz each picture
/// gets exactly one step, although the measured times waver: a step may come early by up to three quarters of its length.
/// </summary>
public struct Pace
{
    public const int MostSteps = 4;
    const double Early = .75, PerSecond = 60;
    /// <summary>Steps that real time is ahead of the game.</summary>
    double owed;

    public int Steps(double elapsedSeconds)
    {
        owed += elapsedSeconds * PerSecond;
        if (owed <= 1 - Early) return 0;
        int steps = Math.Max(1, (int)owed);
        if (steps > MostSteps) { owed = 0; return MostSteps; }
        owed -= steps;
        return steps;
    }

    /// <summary>Seconds until the next step may run.</summary>
    public readonly double Wait => Math.Max(0, (1 - Early - owed) / PerSecond);
}
