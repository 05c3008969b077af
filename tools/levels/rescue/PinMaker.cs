using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.Pins;

namespace Tessarine.Levels;

/// <summary>
/// Measures the levels of the pins, which are drawn by hand in pins.json: whether the answer wins at any pace and with a shaky
/// hand, and who else wins. It paints the pins red on which a bomb rests.
/// </summary>
static class PinMaker
{
    /// <summary>Seconds between two pins: a heap that jams does so at some of them only.</summary>
    static readonly float[] Paces = [1, 1.2f, 2, 3, 3.8f, 4, 5, 6, 8];
    /// <summary>Here it begins to be hard: from now on a trick wins few levels.</summary>
    const int Hard = 11;
    const int Shaky = 40;

    [Makes("pins")]
    public static string Measure(Wanted wanted)
    {
        string file = wanted.Game("rescue/pins/levels/pins.json");
        var levels = JsonSerializer.Deserialize(File.ReadAllText(file), PinJson.Default.PinLevelArray)!;
        int[] numbers = wanted.Numbers is { Length: > 0 } some ? some : [.. Enumerable.Range(1, levels.Length)];
        var tricks = new Tricks("pins", Hard, [.. PinTricks.Players.Select(p => (p.Name, (int?)p.Most))]);
        var rows = new (double Careless, double Sensible, int Steady)[levels.Length];
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 3 }, n =>
        {
            var level = levels[n - 1] = Painted(levels[n - 1]);
            bool[] wins = [.. PinTricks.Players.Select(p => PinTrial.Play(level, p.Order(level), PinTrial.UntilStill).Won)];
            tricks.Add(n, wins);
            float[] lost = [.. Paces.Where(pause => !PinTrial.Play(level, level.Order, pause).Won)];
            int steady = Enumerable.Range(0, Shaky).Count(game => PinShake.Wins(level, new Random(wanted.Seed * 1000 + game)));
            double careless = PinTrial.Careless(level);
            rows[n - 1] = (careless, wins.Average(w => w ? 1 : 0), steady);
            Console.WriteLine(FormattableString.Invariant($"{n,3} careless {careless:0.00}  shaky {steady} of {Shaky}{(lost.Length > 0 ? $"  LOST at {string.Join(' ', lost)}" : "")}  {string.Join(", ", PinTricks.Players.Where((_, i) => wins[i]).Select(p => p.Name))}"));
        });
        if (wanted.More.Count > 0) return $"{numbers.Length} levels of pins measured, nothing written";
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize([l], PinJson.Default.PinLevelArray)[1..^1])) + "\n]\n");
        var table = new LevelTable("pins", "pins", "pulled", "shaky", "idea");
        for (int i = 0; i < levels.Length; i++) table.Add(rows[i].Careless, rows[i].Sensible, levels[i].Pins.Length, levels[i].Order.Length, rows[i].Steady, levels[i].Idea.Split(':')[0]);
        table.Save(wanted.Beside("rescue/pins.txt"));
        tricks.Save(wanted, "rescue/pins");
        return $"{numbers.Length} levels of pins measured, see tools/levels/rescue/pins.txt";
    }

    /// <summary>Red says what is there: a bomb rests on this pin, or leans on it.</summary>
    static PinLevel Painted(PinLevel level)
    {
        const float touches = 62, settled = 4;
        using var stage = PinTrial.Open(level, out var manager);
        stage.Run(settled);
        Vector2[] bombs = [.. manager.Loose.Where(b => b.Get<Bomb>() != null).Select(b => stage.Scene.Camera.ToStage(b.Object.Position))];
        return level with { Pins = [.. level.Pins.Select(p => p with { Danger = bombs.Any(b => p.Distance(b) < touches && p.Nearest(b).Y > b.Y - Hollow.BombRadius / 2) })] };
    }
}

/// <summary>The answer, played by somebody who taps beside the ring and never at the same pace, while the balls don't lie quite as drawn.</summary>
static class PinShake
{
    const float Beside = 25, Push = .5f, Quickest = 1.2f, Slowest = 3;

    public static bool Wins(PinLevel level, Random chance)
    {
        using var stage = PinTrial.Open(level, out var manager);
        foreach (var body in manager.Loose) body.Velocity = Any() * Push;
        stage.Run(.5f);
        bool Decided() => manager.Play.Outcome != null;
        foreach (int pin in level.Order)
        {
            var at = level.Pins[pin].Ring + Any() * Beside;
            stage.Press(at.X, at.Y);
            stage.RunUntil(Decided, Quickest + (Slowest - Quickest) * chance.NextSingle());
        }
        stage.RunUntil(() => Decided() || manager.IsStuck);
        return manager.Play.Outcome == Services.LevelStatus.Win;

        Vector2 Any() { float a = chance.NextSingle() * MathF.Tau; return new(MathF.Cos(a), MathF.Sin(a)); }
    }
}
