using System.Numerics;
using System.Text.Json;
using Tessarine.Engine;
using Tessarine.Games.Rescue.Bridge;
using Tessarine.Services;

namespace Tessarine.Levels;

/// <summary>
/// Makes the levels of the bridge: lays one out, lets the physics choose a stroke that wins wherever the hand trembles, sees
/// that a stub loses, and lets a careless player draw straight lines from the child to the door.
/// </summary>
static class BridgeMaker
{
    const int Tries = 30, Straight = 8;
    /// <summary>A winning stroke may miss its place by so much; and it wins within so many seconds.</summary>
    const float Aside = 10.8f, Longest = 8;
    /// <summary>From here on a careless player wins one game in four at most.</summary>
    const int Hard = 11;
    static readonly Vector2[] Hands = [default, new(Aside, 0), new(-Aside, 0), new(0, Aside), new(0, -Aside)];

    static readonly string[] Plans =
    [
        "gap", "step", "wide", "roof", "two", "stairs", "switch", "hill", "boulder", "lean",
        "roofs", "switchstep", "islands", "boulderstep", "downstairs", "twoswitch", "longroof", "stones", "roofswitch", "stairswitch",
        "cliff", "lean", "boulder", "switchstep", "stones", "roofs", "cliff", "longroof", "twoswitch", "roofswitch", "boulderstep", "stairswitch",
    ];

    [Makes("bridge")]
    public static string Make(Wanted wanted)
    {
        string file = wanted.Game("rescue/bridge/levels/bridge.json");
        var levels = new BridgeLevel[Plans.Length];
        int[] numbers = wanted.Numbers;
        if (numbers.Length > 0) JsonSerializer.Deserialize(File.ReadAllText(file), BridgeJson.Default.BridgeLevelArray)!.CopyTo(levels, 0);
        else numbers = [.. Enumerable.Range(1, Plans.Length)];
        var made = new (double Careless, float Seconds)[Plans.Length];
        Parallel.ForEach(numbers, new() { MaxDegreeOfParallelism = 4 }, n =>
        {
            (levels[n - 1], made[n - 1].Careless, made[n - 1].Seconds, string note) = Make(n, wanted.Seed);
            Console.WriteLine($"{n,3} {Plans[n - 1],-12} {note}");
        });
        File.WriteAllText(file, "[\n" + string.Join(",\n", levels.Select(l => JsonSerializer.Serialize([l], BridgeJson.Default.BridgeLevelArray)[1..^1])) + "\n]\n");
        if (wanted.More.Count == 0)
        {
            var table = new LevelTable("bridge", "seconds", "plan");
            for (int i = 0; i < levels.Length; i++) table.Add(made[i].Careless, null, MathF.Round(made[i].Seconds, 1), Plans[i]);
            table.Save(wanted.Beside("rescue/bridge.txt"));
        }
        return $"{numbers.Length} levels of the bridge, see tools/levels/rescue/bridge.txt";
    }

    static (BridgeLevel, double, float, string) Make(int n, int seed)
    {
        string why = "";
        BridgeLevel level = null!;
        for (int t = 0; t < Tries; t++)
        {
            var random = new Random(seed * 1000 + n * 50 + t);
            var plan = new BridgePlan(random);
            level = plan.Lay(Plans[n - 1], n);
            float seconds = 0;
            var way = plan.Strokes.FirstOrDefault(w => Hands.All(h => BridgeTrial.Play(level, w, h) is { Won: true, Seconds: < Longest } r && (seconds = MathF.Max(seconds, r.Seconds)) > 0));
            level.Solution = new(new Gesture(way ?? plan.Strokes[0]));
            if (way == null) { why += " unsure"; continue; }
            var stub = new Vector2(level.ChildX + 100, level.GroundAt(level.ChildX) - 60);
            if (BridgeTrial.Play(level, [stub, stub + new Vector2(34, 0)]).Outcome != LevelStatus.Fail) { why += " harmless"; continue; }
            double careless = Enumerable.Range(0, Straight).Average(_ => BridgeTrial.Play(level, Careless(level, random)).Won ? 1.0 : 0);
            if (n >= Hard && careless > .25) { why += " easy"; continue; }
            return (level, careless, seconds, FormattableString.Invariant($"try {t}, careless {careless:0.00}, {seconds:0.0} s"));
        }
        return (level, 1, 0, "NONE:" + why);
    }

    static Vector2[] Careless(BridgeLevel level, Random r)
    {
        float x = level.ChildX + 60 + r.Next(80), y = level.GroundAt(x) - 30 - r.Next(150), toX = level.DoorX - 230 + r.Next(130), toY = level.GroundAt(toX) - 30 - r.Next(150);
        return [new(x, y), new(toX, toY)];
    }
}
