/*
 * Prints a table for one glass level: the stage gets the level's solution, then eight stretches of
 * 30 steps are timed in a row, and after each the picture is drawn repeatedly without stepping.
 * Nothing is judged here.
 */
using SkiaSharp;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Glass;

/// <summary>Milliseconds of steps and pictures while the water of a level runs, for each half second.</summary>
static class GlassBench
{
    const int Width = 720, Height = 1280;

    public static void Run(int level)
    {
        Console.WriteLine($"{"level",-8}{"second",8}{"drops",8}{"step ms",10}{"worst",8}{"bytes/step",12}{"picture ms",12}");
        // Only the second round prints; the first warms up the code on a stage of its own.
        for (int round = 0; round < 2; round++)
        {
            using var stage = Stage.Open("FillTheBottle", $"{level}", program: Collection.Program());
            stage.Session.Resize(Width, Height);
            using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
            stage.Play(GlassLevels.Get(level).Solution);
            for (int part = 0; part < 8; part++)
            {
                var step = StepCost.Of(stage, 30);
                void Draw() => stage.Session.Draw(surface.Canvas);
                // Quickest compares two actions, so the same one goes in twice and the second time
                // is dropped.
                var (picture, _) = HandBench.Quickest(Draw, Draw, 8);
                if (round == 1) Console.WriteLine($"{level,-8}{(part + 1) / 2f,8:0.0}{stage.Find<BlurController>().Drops.Count,8}{step.Mean,10:0.00}{step.Worst,8:0.0}{step.Bytes,12}{picture,12:0.0}");
            }
        }
    }
}
