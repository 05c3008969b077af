using System.Diagnostics;
using System.Globalization;

/// <summary>How much memory the program takes while it plays all games after one another, in a window and with the sound device that SDL pretends.</summary>
static class MemoryBench
{
    const int Budget = 500, BetweenLooks = 50, AtRest = 10_000;

    /// <param name="only">Games by their keys; none stands for all.</param>
    public static void Run(Judge judge, string[] only)
    {
        judge.Begin($"at most {Budget} MB in all games, with sound");
        string folder = Directory.CreateTempSubdirectory("memory").FullName, course = Path.Combine(folder, "course");
        File.WriteAllLines(course, ["accept", .. only.Length == 0 ? ["all 1/1"] : only.SelectMany(game => new[] { $"open {game}", "4 540,900", "home" }), $"{AtRest / 1000} 540,5"]);
        using var program = Start(folder, course);
        var looks = new List<(DateTime At, int Memory)>();
        while (!program.WaitForExit(BetweenLooks))
        {
            program.Refresh();
            try { looks.Add((DateTime.Now, (int)(program.WorkingSet64 >> 20))); }
            catch (InvalidOperationException) { /* it has ended in this moment */ }
        }
        string[] log = File.ReadAllLines(Path.Combine(folder, Log.FileName));
        Directory.Delete(folder, true);
        if (program.ExitCode != 0 || !log.Any(l => l.EndsWith("Played to the end")) || log.Any(l => l.Contains(" ERROR ")))
            Console.WriteLine($"It didn't play to the end:{judge.Of(false)}\n{string.Join('\n', log.TakeLast(20))}");

        var scenes = log.Where(l => l.Contains("changed to: ")).Select(l => (Begins: DateTime.Parse(l[..23], CultureInfo.InvariantCulture), Name: l.Split("changed to: ")[1])).ToList();
        Console.WriteLine($"{"MB, with sound",-40}{"usual",8}{"worst",8}");
        for (int i = 0; i < scenes.Count; i++)
        {
            var until = i + 1 < scenes.Count ? scenes[i + 1].Begins : DateTime.MaxValue;
            var here = looks.Where(l => l.At >= scenes[i].Begins && l.At < until).Select(l => l.Memory).Order().ToArray();
            if (here.Length > 0) Console.WriteLine($"{scenes[i].Name,-40}{here[here.Length / 2],8}{here[^1],8}");
        }
        int worst = looks.Max(l => l.Memory);
        Console.WriteLine($"at most {worst} MB (budget {Budget}){judge.Of(worst <= Budget)}");
    }

    /// <summary>The program as a player has it, playing by a file, in a pretended window and with a pretended loudspeaker.</summary>
    public static Process Start(string folder, string course)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Tessarine")) { RedirectStandardOutput = true };
        foreach (var (name, value) in new[]
        {
            (UserFolder.Variable, folder), ("TESSARINE_PLAY", course), ("TESSARINE_SIZE", "810x1440"), ("TESSARINE_RASTER", "1"),
            ("SDL_VIDEO_DRIVER", "dummy"), ("SDL_AUDIO_DRIVER", "dummy"),
        }) start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
