using Tessarine.Games.Blocks;

namespace Tessarine.Levels;

/// <summary>
/// Checks the trays of Join the Pairs as they stand in their file: each is a figure, exactly one drawing wins it, thought
/// finds it, and the cheap players win no more than they may. Trays whose numbers are named are dealt anew first.
/// </summary>
static class PairMaker
{
    const int Games = 200, Redrawings = 48;
    public const int LinesAPair = 3;
    const string Trays = "blocks/pairlines/levels/pairlines.txt";
    /// <summary>Counted after the tenth tray: so many hard ones lie there.</summary>
    const int From = 11;

    /// <summary>How many trays each may win, of all and of the hard ones: the 42 easy ones, and of the others at most one in four.</summary>
    static readonly (string Name, int Most, int Hard, Func<PairPlayer, bool> Plays)[] joiners =
    [
        ("Any order", 14, 1, p => p.AnyOrder()),
        ("Short first", 14, 1, p => p.ShortFirst()),
        ("Long first", 14, 1, p => p.LongFirst()),
        ("Rim first", 32, 1, p => p.RimFirst()),
        ("Learner", 58, 3, p => p.Learner()),
        ("Hugger", 66, 5, p => p.Learner(hugs: true)),
    ];
    /// <summary>They win a tray with at most three lines a pair.</summary>
    static readonly (string Name, int Most, int Hard, Func<PairPlayer, int> Plays)[] redrawers =
    [
        ("Bull", 5, 0, p => p.Redraw(false)),
        ("Stubborn", 50, 0, p => p.Redraw(true)),
        ("Polite", 50, 0, p => p.Redraw(true, polite: true)),
        ("Polite, hugging", 65, 3, p => p.Redraw(true, polite: true, hugs: true)),
    ];

    sealed record Measured(LineLevel Level, int Number, long Answers, int? WhatIfs, double[] Wins, double[] Lines)
    {
        public char Place => Waves.Place(Number);
        public bool IsHard => Place is Waves.Hard or Waves.Top;
        public IEnumerable<double> All => Wins.Concat(Lines.Select(l => l <= LinesAPair * Level.Ways.Count ? 1d : 0));
    }

    [Makes("pairlines")]
    public static string Check(Wanted wanted)
    {
        string[] figures = Waves.Figures(wanted);
        if (wanted.Numbers.Length > 0) Deal(wanted);
        var trays = File.ReadLines(wanted.Game(Trays)).Select(LineLevel.Read).Select((level, i) => (level, Number: i + 1)).AsParallel().AsOrdered().WithDegreeOfParallelism(3)
            .Select(t => Measure(t.level, t.Number, wanted.Seed)).ToList();
        LevelTable table = new("pairlines", "place", "lines", "what-ifs", "pairs", "cells", "figure");
        foreach (var t in trays) table.Add(t.Wins[0], t.Wins[4], t.Place, Math.Round(Math.Min(t.Lines[1], t.Lines[2]), 1), t.WhatIfs
            ?? -1, t.Level.Ways.Count, t.Level.Cells.Count, figures[t.Number - 1]);
        table.Save(wanted.Beside("blocks/pairlines.txt"));

        (string Name, int Most, int Hard)[] players = [.. joiners.Select(j => (j.Name, j.Most, j.Hard)), .. redrawers.Select(r => (r.Name, r.Most, r.Hard))];
        Tricks all = new("pairlines", From, [.. players.Select(p => (p.Name, (int?)p.Most))]), hard = new("pairlines", From, [.. players.Select(p => (p.Name, (int?)p.Hard))]);
        foreach (var t in trays) all.Add(t.Number, [.. t.All.Select(w => w >= .5)]);
        foreach (var t in trays.Where(t => t.IsHard)) hard.Add(t.Number, [.. t.All.Select(w => w >= .5)]);
        all.Save(wanted, "blocks/pairlines");
        hard.Save(wanted, "blocks/pairlines-hard");

        List<string> faults = [.. trays.Where(t => t.Answers != 1).Select(t => $"{t.Number} has {t.Answers} answers"),
            .. trays.Where(t => !(t.WhatIfs <= WhatIfs(t.Number))).Select(t => $"{t.Number} asks {t.WhatIfs} times what if")];
        for (int i = 0; i < players.Length; i++)
        {
            double won = trays.Where(t => t.Number >= From).Sum(t => t.All.ElementAt(i)), hardOnes = trays.Where(t => t.Number >= From && t.IsHard).Sum(t => t.All.ElementAt(i));
            Console.WriteLine($"{players[i].Name,-16}{won,6:0.0} of {players[i].Most,2}, hard {hardOnes,4:0.0} of {players[i].Hard}");
            if (won > players[i].Most || hardOnes > players[i].Hard) faults.Add($"{players[i].Name} wins too many");
        }
        Console.WriteLine($"Without what if: {trays.Count(t => t.WhatIfs == 0)}");
        return faults.Count > 0 ? string.Join('\n', faults) : $"{trays.Count} trays, each with one answer";
    }

    /// <summary>The trays of these numbers get other ways. Where none are found the old ones stay.</summary>
    static void Deal(Wanted wanted)
    {
        string file = wanted.Game(Trays);
        string[] lines = File.ReadAllLines(file);
        Parallel.ForEach(wanted.Numbers, new() { MaxDegreeOfParallelism = 3 }, n =>
        {
            var dealt = new PairDealer(LineLevel.Read(lines[n - 1]), WhatIfs(n), new(wanted.Seed + n)).Deal();
            Console.WriteLine($"{n}: {dealt?.ToString() ?? "stays"}");
            if (dealt != null) lines[n - 1] = $"{dealt}";
        });
        File.WriteAllLines(file, lines);
    }

    /// <summary>So many questions "what if?" a tray may ask.</summary>
    static int WhatIfs(int number) =>
        (number <= 50 ? 0 : number <= 90 ? 2 : number <= 130 ? 4 : 6) / (Waves.Place(number) switch { Waves.Easy => 99, Waves.Middle => 2, _ => 1 });

    static Measured Measure(LineLevel level, int number, int seed)
    {
        PairPlayer player = new(level, new(seed + number));
        return new(level, number, PairAnswers.Count(level), PairThinker.Solve(level),
            [.. joiners.Select(j => Enumerable.Range(0, Games).Count(_ => j.Plays(player)) / (double)Games)],
            [.. redrawers.Select(r => Enumerable.Range(0, Redrawings).Average(_ => r.Plays(player)))]);
    }
}
