using System.Diagnostics;
using SkiaSharp;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

/// <summary>What a game costs while somebody plays it: a level by its solution, or taps and strokes all over the board.</summary>
static class GameBench
{
    const double StepMs = 2, NextLevelMs = 150;
    const int Width = 720, Height = 1280, Touches = 40, StepsBetween = 20;

    public static void Head() => Console.WriteLine(
        $"{"played",-20}{"picture ms",12}{"bare calls",12}{"ratio",8}{"painted over",14}{"step ms",10}{"worst",8}{"next level",12}{"bytes/step",12}{"pictures MB",13}");

    /// <param name="played">Nothing for the hub, which rests.</param>
    public static void Measure(GameRecord? played, Judge judge)
    {
        string game = played?.Key ?? "";
        // one from the middle of the game
        int level = played?.Proof is { } proof ? proof.Count / 2 + 1 : 0;
        using var stage = level > 0 ? played!.OpenLevel(level, program: Collection.Program()) : Open(game, played?.Scenes[0].Name ?? HubScene.Name);
        using var surface = Surface();
        var (session, canvas) = (stage.Session, surface.Canvas);
        session.Resize(Width, Height);
        if (level == 0) stage.Run(3);
        var solution = level == 0 ? null : new Replay(session, played!.Proof!.Solution(session, level), () => played.Proof.Rests?.Invoke(session) != false);
        var random = new Random(5);
        double picture = 0, calls = 0, over = 0, mean = 0, worst = 0;
        long bytes = 0;
        int looks = 0, steps = 0;
        for (int i = 0; i < Touches; i++)
        {
            ComeBack(stage, played);
            if (game != "" && solution == null) Touch(stage, random);
            var step = StepCost.Of(stage, StepsBetween, () => solution?.Next());
            // the first steps warm the code up
            if (i > 2) (mean, worst, bytes, steps) = (mean + step.Mean, Math.Max(worst, step.Worst), bytes + step.Bytes, steps + 1);
            if (i % 4 != 3) continue;
            for (int k = 0; k < 15; k++) session.Draw(canvas);
            using var bare = Recorded(session);
            var (here, plain) = HandBench.Quickest(() => session.Draw(canvas), () => { canvas.ResetMatrix(); canvas.DrawPicture(bare); }, 8);
            (picture, calls, over, looks) = (picture + here, calls + plain, over + PaintedOver(session), looks + 1);
        }
        ComeBack(stage, played);
        double next = NextLevel(session, canvas), ratio = picture / calls;
        string judged = judge.Of(ratio <= Judge.FrameRatio && mean / steps <= StepMs && (game == "" || next <= NextLevelMs));
        Console.WriteLine($"{(game == "" ? "the hub, at rest" : game),-20}{picture / looks,12:0.00}{calls / looks,12:0.00}{ratio,8:0.00}{over / looks,14:0.0}{mean / steps,10:0.000}{worst,8:0.0}{next,12:0}{bytes / steps,12}{session.Pictures.Bytes >> 20,13}{judged}");
    }

    /// <summary>Touches at random also find the way home: what is measured then would be the hub.</summary>
    internal static void ComeBack(Stage stage, GameRecord? game)
    {
        if (game == null) return;
        if (LoadingOnHomeBtn.instance is { IsOnTheWay: true }) stage.RunUntil(() => stage.Scene.Game == "", 4);
        if (stage.Scene.Game == game.Key) return;
        stage.Session.Load(game.Scenes[0].Name, game.Key);
        stage.Run(1);
    }

    static void Touch(Stage stage, Random random)
    {
        (float X, float Y) Somewhere() => (random.Next(60, 1020), random.Next(300, 1650));
        var from = Somewhere();
        if (random.Next(3) == 0) stage.Drag(from, Somewhere(), .25f);
        else stage.Press(from.X, from.Y);
    }

    /// <summary>The same picture as a list of plain calls.</summary>
    public static SKPicture Recorded(Session session)
    {
        using var recorder = new SKPictureRecorder();
        session.Draw(recorder.BeginRecording(new(0, 0, Width, Height)));
        return recorder.EndRecording();
    }

    /// <summary>How often the mean pixel of the window is painted.</summary>
    static double PaintedOver(Session session)
    {
        using var counts = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(counts))
        using (var counting = new SKOverdrawCanvas(canvas))
            session.Draw(counting);
        long sum = 0;
        foreach (byte b in counts.GetPixelSpan()) sum += b;
        return (double)sum / (Width * Height);
    }

    static double NextLevel(Session session, SKCanvas canvas)
    {
        long start = Stopwatch.GetTimestamp();
        session.Reload();
        session.Step();
        session.Draw(canvas);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static Stage Open(string game, string scene)
    {
        var stage = Stage.Open(game, scene, store => store.Common.Set("AgePanelPuzzle", 1), program: Collection.Program(), strict: false);
        stage.Session.Resize(Width, Height);
        return stage;
    }

    public static SKSurface Surface() => SKSurface.Create(new SKImageInfo(Width, Height));
}
