/*
 * Starts the real program through MemoryBench.Start, once unmeasured to accept and then five times
 * for the measurement, all in one temporary folder so that later runs find what the first one
 * left. Each time runs from the process's start to the log line of the menu scene, and the
 * quickest is judged.
 */
using System.Diagnostics;
using System.Globalization;

/// <summary>How long the real program takes from its start until the menu stands, for a player who has been there before.</summary>
static class StartBench
{
    const int Budget = 1000, Times = 5;

    public static void Run(Judge judge)
    {
        judge.Begin($"the menu stands after {Budget} ms");
        string folder = Directory.CreateTempSubdirectory("start").FullName, course = Path.Combine(folder, "course"), file = Path.Combine(folder, Log.FileName);
        File.WriteAllText(course, "accept\n3 540,5");
        Play();
        File.WriteAllText(course, "3 540,5");
        double quickest = double.MaxValue;
        for (int i = 0; i < Times; i++)
        {
            // Without the old log, the line found below can only come from this run.
            File.Delete(file);
            var begun = Play();
            var line = File.ReadLines(file).FirstOrDefault(l => l.EndsWith("changed to: TessarineMain"));
            // If no run logs the menu, quickest stays at its maximum and the budget is missed.
            if (line != null) quickest = Math.Min(quickest, (DateTime.Parse(line[..23], CultureInfo.InvariantCulture) - begun).TotalMilliseconds);
        }
        Directory.Delete(folder, true);
        Console.WriteLine($"the menu stands {quickest:0} ms after the start (budget {Budget}){judge.Of(quickest <= Budget)}\n");

        DateTime Play()
        {
            using var program = MemoryBench.Start(folder, course);
            var begun = program.StartTime;
            program.WaitForExit();
            return begun;
        }
    }
}
