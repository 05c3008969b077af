/*
 * Prints step times for a box of 600 circles, once allowed to sleep and once not, and for drops
 * poured into a glass. Run hands each scene's builder to Measure, which lets the scene settle and
 * then times its steps through StepCost. No budget is judged.
 */
using Tessarine.Engine.Testing;

/// <summary>Milliseconds of a whole logic step in two scenes that lean on physics alone.</summary>
static class PhysicsBench
{
    public static void Run()
    {
        Console.WriteLine($"{"scene",-34}{"step ms",10}{"worst",8}{"bytes/step",12}");
        Measure("600 resting circles", s => Pile(s, awake: false), settle: 12, seconds: 5);
        Measure("600 resting circles, kept awake", s => Pile(s, awake: true), settle: 12, seconds: 5);
        Measure("150 drops falling into a glass", Pour, settle: 0, seconds: 5);
    }

    static void Measure(string name, Action<Scene> build, float settle, float seconds)
    {
        // The first round warms up the code unprinted; the second measures a newly built scene.
        for (int round = 0; round < 2; round++)
        {
            using var stage = Stage.Of(build);
            // The piles come to rest in these 12 seconds; the pouring has none, so its falling
            // drops are themselves measured.
            stage.Run(settle);
            var step = StepCost.Of(stage, (int)(seconds * 60));
            if (round == 1) Console.WriteLine($"{name,-34}{step.Mean,10:0.000}{step.Worst,8:0.0}{step.Bytes,12}");
        }
    }

    static void Pile(Scene s, bool awake)
    {
        s.World.Add("box", 0, -8, o => o.Add<WallCollider>(w => w.Points = [new(-5, 20), new(-5, 0), new(5, 0), new(5, 20)]));
        // Rows of 24, with odd rows shifted by .1: circle 25 starts at x = .4 - 4.7 + .1 = -4.2
        // and y = .4 - 7.7 = -7.3. Neighbours are .4 apart and .36 wide, so none overlap at first.
        for (int i = 0; i < 600; i++) Disc(s, i % 24 * .4f - 4.7f + i / 24 % 2 * .1f, i / 24 * .4f - 7.7f, .18f, awake);
    }

    static void Pour(Scene s)
    {
        s.World.Add("glass", 0, -5, o =>
        {
            o.Add<Body>(b => b.Kind = BodyKind.Static);
            o.Add<LineCollider>(l => (l.Points, l.Radius) = ([new(-1.2f, 3), new(-1, 0), new(1, 0), new(1.2f, 3)], .08f));
            o.Add<BoxCollider>(b => (b.Size, b.Offset, b.IsSensor) = (new(1.8f, 2), new(0, 1.2f), true));
        });
        s.World.Add("tap", 0, 4, o => o.Add<Tap>());
    }

    static void Disc(Scene s, float x, float y, float radius, bool awake = false) => s.World.Add("disc", x, y, o =>
    {
        o.Add<Body>(b => b.MaySleep = !awake);
        o.Add<CircleCollider>(c => (c.Radius, c.Friction) = (radius, .1f));
    });

    sealed class Tap : Component
    {
        int poured;
        /// <summary>
        /// One drop for each call until 150 are out, at x offsets of 0, .02 and .04 in turn.
        /// </summary>
        protected override void OnStep() { if (poured < 150) Disc(Scene, poured++ % 3 * .02f, 4, .1f); }
    }
}
