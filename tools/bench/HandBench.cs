/*
 * Draws the same 60 tiles on a backdrop through a stage's session and with bare Skia calls, and
 * judges the ratio of the two times. Compare builds both versions from Tile and Place, so that
 * their layouts agree, once with upright tiles and once with tiles turned by 20 degrees. Quickest
 * does the timing, and GlassBench uses it too.
 */
using System.Diagnostics;
using SkiaSharp;
using Tessarine.Engine.Testing;

/// <summary>The engine's picture of a board against one that is drawn by hand, with nothing but Skia.</summary>
static class HandBench
{
    const int Width = 720, Height = 1280, Tiles = 60, Frames = 100;
    const float Scale = Width / 1080f, Size = 140;

    static readonly Hue[] hues = [Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Sky, Pal.Guava, Pal.Tangerine];
    /// <summary>
    /// Six tiles to a row, in units of a board 1080 wide: tile 7 stands at x = 120 + 1 * 168 = 288
    /// and y = 300 + 1 * 150 = 450.
    /// </summary>
    static (float X, float Y) Place(int i) => (120 + i % 6 * 168, 300 + i / 6 * 150);
    static void Tile(SKCanvas c, Hue hue) { using var p = Kit.Block(0, 0, Size, Size, 36); Kit.Toy(c, p, hue, 14); Kit.Mark(c, hue, 0, 0, 34); }

    public static void Run(Judge judge)
    {
        judge.Begin("the engine paints nearly as quickly as bare calls");
        Console.WriteLine($"{"60 tiles on a backdrop",-28}{"engine ms",12}{"by hand",10}{"ratio",8}");
        Compare("at rest", 0, judge);
        Compare("turning", 20, judge);
        Console.WriteLine();
    }

    static void Compare(string name, float turn, Judge judge)
    {
        using var stage = Stage.Of(s =>
        {
            s.Ground = Ground.Of(s, Pal.DayPuzzle);
            for (int i = 0; i < Tiles; i++)
            {
                var hue = hues[i % hues.Length];
                var (x, y) = Place(i);
                s.Stage.Add("tile", x, y, o => { o.Turn = turn; o.Show(new($"tile {hue.Name}", Kit.Box(0, 0, Size, Size), c => Tile(c, hue))); });
            }
        });
        stage.Session.Resize(Width, Height);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = surface.Canvas;

        using var ground = Image(Width, Height, 0, 0, c => Kit.Backdrop(c, new(0, 0, 1080, 1920), Pal.DayPuzzle));
        // The margin of 140 units keeps paint near the tile's edge inside the image: 280 * 2/3
        // gives 186 whole pixels, with the tile's origin at pixel 93.
        const int side = (int)((Size + 140) * Scale);
        var tiles = hues.Select(h => Image(side, side, side / 2, side / 2, c => Tile(c, h))).ToArray();
        void ByHand()
        {
            canvas.ResetMatrix();
            canvas.DrawImage(ground, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
            for (int i = 0; i < Tiles; i++)
            {
                var (x, y) = Place(i);
                canvas.ResetMatrix();
                if (turn != 0) canvas.RotateDegrees(turn, x * Scale, y * Scale);
                // Upright tiles land on whole pixels, so nearest sampling copies them exactly;
                // turned ones fall between pixels and need linear sampling.
                canvas.DrawImage(tiles[i % tiles.Length], MathF.Round(x * Scale) - side / 2, MathF.Round(y * Scale) - side / 2,
                    new SKSamplingOptions(turn == 0 ? SKFilterMode.Nearest : SKFilterMode.Linear));
            }
        }

        var (engine, hand) = Quickest(() => stage.Session.Draw(canvas), ByHand, Frames);
        foreach (var tile in tiles) tile.Dispose();
        // Both calls of Compare count towards the one budget begun in Run, so a single ratio above
        // the limit misses it.
        Console.WriteLine($"{name,-28}{engine,12:0.00}{hand,10:0.00}{engine / hand,8:0.00}{judge.Of(engine / hand <= Judge.FrameRatio)}");
    }

    static SKImage Image(int width, int height, float x, float y, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        // Shifting before scaling keeps x and y in pixels, while paint works in board units.
        surface.Canvas.Translate(x, y);
        surface.Canvas.Scale(Scale);
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Milliseconds of each in its quickest round, measured in turns, so that a busy machine slows both.</summary>
    public static (double First, double Second) Quickest(Action first, Action second, int times, int rounds = 5)
    {
        static double Time(Action draw, int times)
        {
            long from = Stopwatch.GetTimestamp();
            for (int i = 0; i < times; i++) draw();
            return Stopwatch.GetElapsedTime(from).TotalMilliseconds / times;
        }
        double one = double.MaxValue, other = double.MaxValue;
        // Keeping the smallest mean discards rounds that other work on the machine slowed down.
        for (int i = 0; i < rounds; i++) (one, other) = (Math.Min(one, Time(first, times)), Math.Min(other, Time(second, times)));
        return (one, other);
    }
}
