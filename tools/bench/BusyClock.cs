using System.Diagnostics;
using System.Runtime.InteropServices;

/// <summary>
/// Milliseconds that this thread needs for something: those of the clock, so that waiting counts. Where other programs took
/// the core away meanwhile (only Linux tells), its own work alone.
/// </summary>
readonly struct BusyClock
{
    const int ThisThread = 1;
    /// <summary>Where the system's answer has the number of times that the core was taken away.</summary>
    const int Ousted = 17;

    const int OwnWork = 3;

    [DllImport("libc")]
    static extern unsafe int getrusage(int who, long* answer);
    [DllImport("libc")]
    static extern unsafe int clock_gettime(int clock, long* answer);

    readonly long from;
    readonly double worked;
    readonly long ousted;

    BusyClock(long from, double worked, long ousted) => (this.from, this.worked, this.ousted) = (from, worked, ousted);

    public static BusyClock Start()
    {
        var (worked, ousted) = Ask();
        return new(Stopwatch.GetTimestamp(), worked, ousted);
    }

    public double Gone
    {
        get
        {
            var (worked, ousted) = Ask();
            return ousted == this.ousted ? Stopwatch.GetElapsedTime(from).TotalMilliseconds : worked - this.worked;
        }
    }

    /// <summary>Without any waiting; on other systems than Linux with it.</summary>
    public double Worked => OperatingSystem.IsLinux() ? Ask().Worked - worked : Stopwatch.GetElapsedTime(from).TotalMilliseconds;

    static unsafe (double Worked, long Ousted) Ask()
    {
        if (!OperatingSystem.IsLinux()) return default;
        long* answer = stackalloc long[18];
        _ = getrusage(ThisThread, answer);
        long ousted = answer[Ousted];
        _ = clock_gettime(OwnWork, answer);
        return (answer[0] * 1e3 + answer[1] * 1e-6, ousted);
    }
}
