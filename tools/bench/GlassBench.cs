using System.Diagnostics;
using SkiaSharp;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing;
using Tessarine.Games.Drawing.Glass;

/// <summary>Milliseconds of steps and pictures while the water of a level runs, for each half second.</summary>
static class GlassBench
{
    const int Width = 720, Height = 1280;

    public static void Run(int level)
    {
        Console.WriteLine($"{"level",-8}{"second",8}{"drops",8}{"step ms",10}{"worst",8}{"bytes/step",12}{"picture ms",12}");
        for (int round = 0; round < 2; round++)
        {
            using var stage = Stage.Open("FillTheBottle", $"{level}", program: Games.Program());
            stage.Session.Resize(Width, Height);
            using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
            StrokeReplay.Draw(stage, GlassLevels.Get(level).Stroke);
            for (int part = 0; part < 8; part++)
            {
                double total = 0, worst = 0, picture = 0;
                long bytes = GC.GetAllocatedBytesForCurrentThread();
                for (int i = 0; i < 30; i++)
                {
                    long from = Stopwatch.GetTimestamp();
                    stage.Steps(1);
                    double ms = Stopwatch.GetElapsedTime(from).TotalMilliseconds;
                    total += ms;
                    worst = Math.Max(worst, ms);
                }
                bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / 30;
                for (int i = 0; i < 10; i++)
                {
                    long from = Stopwatch.GetTimestamp();
                    stage.Session.Draw(surface.Canvas);
                    if (i >= 5) picture += Stopwatch.GetElapsedTime(from).TotalMilliseconds / 5;
                }
                if (round == 1) Console.WriteLine($"{level,-8}{(part + 1) / 2f,8:0.0}{stage.Find<BlurController>().Drops.Count,8}{total / 30,10:0.00}{worst,8:0.0}{bytes,12}{picture,12:0.0}");
            }
        }
    }
}
