// Measures the program's budgets in one run; ends with 1 when one is missed.
// dotnet run -c Release --project tools/bench               (all games, each while it is played)
// dotnet run -c Release --project tools/bench -- WaterSort  (one game)
// dotnet run -c Release --project tools/bench -- usual      (all games in a window of the usual size; large: on a 4K display)
// dotnet run -c Release --project tools/bench -- start      (until the menu stands)
// dotnet run -c Release --project tools/bench -- physics    (physics alone)
// dotnet run -c Release --project tools/bench -- sound      (how loud the games are, also from a small speaker; with one game's name also each of its sounds)
// dotnet run -c Release --project tools/bench -- pace       (how long a player waits for the next level)
// dotnet run -c Release --project tools/bench -- memory     (of the real program, with its music, through all games: eight minutes)
// dotnet run -c Release --project tools/bench -- glass 1    (the water of a glass level)
using Tessarine.App;
using Tessarine.Services;

if (args is ["physics"]) { PhysicsBench.Run(); return 0; }
if (args is ["glass", var level]) { GlassBench.Run(int.Parse(level)); return 0; }

var judge = new Judge();
if (args is ["sound", .. var only]) { SoundBench.Run(judge, only); return judge.Well ? 0 : 1; }
if (args is ["memory", .. var these]) { MemoryBench.Run(judge, these); return judge.Well ? 0 : 1; }
if (args is ["start"]) { StartBench.Run(judge); return judge.Well ? 0 : 1; }
if (args is ["pace", .. var some]) { PaceBench.Run(judge, some); return judge.Well ? 0 : 1; }

if (args.Length == 0) { StartBench.Run(judge); HandBench.Run(judge); }
if (args is ["usual" or "large", .. var few]) GameBench.Run(judge, Named(few), args[0] == "usual" ? [GameBench.Usual] : GameBench.Large);
else GameBench.Run(judge, Named(args), [GameBench.Usual, .. GameBench.Large]);
if (args.Length == 0) MemoryBench.Run(judge, []);
judge.Tell();
return judge.Well ? 0 : 1;

static IReadOnlyList<GameRecord?> Named(string[] keys) => keys.Length == 0 ? [null, .. Collection.All] : [.. Collection.All.Where(g => keys.Contains(g.Key))];

/// <summary>Remembers which budgets were kept.</summary>
sealed class Judge
{
    /// <summary>What a picture may cost, against the bare calls.</summary>
    public const double FrameRatio = 1.3;
    readonly List<(string Budget, bool Held)> all = [];

    public bool Well => all.TrueForAll(b => b.Held);
    /// <summary>What is judged from now on.</summary>
    public void Begin(string budget) => all.Add((budget, true));
    public string Of(bool good)
    {
        if (all.Count == 0) Begin("all");
        if (!good) all[^1] = all[^1] with { Held = false };
        return good ? "" : "  TOO MUCH";
    }
    public void Tell() { foreach (var (budget, held) in all) Console.WriteLine($"{budget,-60}{(held ? "held" : "MISSED")}"); }
}
