// Measures the program's budgets in one run, each against the bare drawing calls of the same picture or a fixed limit.
// dotnet run -c Release --project tools/bench            (all scenes)
// dotnet run -c Release --project tools/bench -- physics  (physics alone)
// dotnet run -c Release --project tools/bench -- glass 1  (the water of a glass level)
using System.Diagnostics;
using SkiaSharp;
using Tessarine.App;
using Tessarine.Engine.Testing;

if (args is ["physics"]) { PhysicsBench.Run(); return 0; }
if (args is ["glass", var level]) { GlassBench.Run(int.Parse(level)); return 0; }

const double FrameRatio = 1.3, StepMs = 2, HubMs = 1000, NextLevelMs = 150;
const int Width = 720, Height = 1280, Frames = 60, Steps = 600;

bool well = true;
string Judge(bool good) { well &= good; return good ? "" : "  TOO MUCH"; }

var clock = Stopwatch.StartNew();
using (var stage = Open("", HubScene.Name))
using (var surface = Surface())
{
    stage.Session.Draw(surface.Canvas);
    surface.Canvas.Flush();
    double ms = clock.Elapsed.TotalMilliseconds;
    Console.WriteLine($"hub stands after {ms:0} ms (at most {HubMs}){Judge(ms <= HubMs)}");
}

Console.WriteLine($"\n{"scene",-28}{"picture ms",12}{"bare ms",10}{"ratio",8}{"step ms",10}{"worst",8}{"next level",12}{"bytes/step",12}");
Measure("", HubScene.Name);
foreach (var game in Games.All) Measure(game.Key, game.Scenes[0].Name);
return well ? 0 : 1;

void Measure(string game, string scene)
{
    using var stage = Open(game, scene);
    stage.Run(3);
    using var surface = Surface();
    var session = stage.Session;
    var canvas = surface.Canvas;
    for (int i = 0; i < 20; i++) session.Draw(canvas);

    // the same picture as a list of plain calls
    using var recorder = new SKPictureRecorder();
    session.Draw(recorder.BeginRecording(new(0, 0, Width, Height)));
    using var bare = recorder.EndRecording();
    double picture = double.MaxValue, calls = double.MaxValue;
    for (int round = 0; round < 5; round++)
    {
        picture = Math.Min(picture, Time(() => session.Draw(canvas)));
        calls = Math.Min(calls, Time(() => { canvas.ResetMatrix(); canvas.DrawPicture(bare); }));
    }

    var step = StepCost.Of(stage, Steps);

    long start = Stopwatch.GetTimestamp();
    session.Reload();
    session.Step();
    session.Draw(canvas);
    double next = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

    string name = game == "" ? scene : game;
    string judged = Judge(picture / calls <= FrameRatio && step.Mean <= StepMs && (game == "" || next <= NextLevelMs));
    Console.WriteLine($"{name,-28}{picture,12:0.00}{calls,10:0.00}{picture / calls,8:0.00}{step.Mean,10:0.000}{step.Worst,8:0.0}{next,12:0}{step.Bytes,12}{judged}");
}

static double Time(Action draw)
{
    long from = Stopwatch.GetTimestamp();
    for (int i = 0; i < Frames; i++) draw();
    return Stopwatch.GetElapsedTime(from).TotalMilliseconds / Frames;
}

static Stage Open(string game, string scene)
{
    var stage = Stage.Open(game, scene, store => store.Common.Set("AgePanelPuzzle", 1), program: Games.Program(), strict: false);
    stage.Session.Resize(Width, Height);
    return stage;
}

static SKSurface Surface() => SKSurface.Create(new SKImageInfo(Width, Height));
