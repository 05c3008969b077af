/*
 * Gives each hand-written room a time limit, puts it in the slot of its number in smash.json and
 * writes that file before the reported play begins. Then trembling hands and the one-shape players
 * of SmashPlayers play the wanted levels in parallel, each filling its own row. A run with numbers
 * ends after printing those rows, though the file by then holds all the rooms; a full run also
 * saves the table and the tricks.
 */
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Drawing.Smash;

namespace Tessarine.Levels;

/// <summary>
/// Puts the rooms of smash-plans.txt into the game's list, which keeps its other levels as they are, and plays all of them: the
/// answer with trembling hands, and those who draw one shape everywhere.
/// </summary>
static class SmashMaker
{
    const int From = 11, Hands = 40, Timed = 12;
    const float Spare = 1, Aside = .23f;
    static readonly Vector2[] sides = [new(Aside, 0), new(-Aside, 0), new(0, Aside), new(0, -Aside)];
    static readonly float[] lates = [.3f, .8f, 1.4f], long_ = [3, 6, 9, 15, 22, 30, 45];

    [Makes("smash")]
    public static string Make(Wanted w)
    {
        string file = w.Game("drawing/smash/levels/smash.json");
        var levels = JsonSerializer.Deserialize(File.ReadAllText(file), SmashJson.Default.SmashLevelArray)!;
        var rooms = File.ReadLines(w.Beside("drawing/smash-plans.txt")).Select(SmashRooms.Read).ToDictionary(r => r.Number, r => r.Level);
        int[] wanted = w.Numbers;
        ParallelOptions three = new() { MaxDegreeOfParallelism = 3 };
        // Numbers count from 1 and have to fall inside the list. ToDictionary refuses duplicates,
        // so no two threads write the same slot.
        Parallel.ForEach(rooms, three, room => levels[room.Key - 1] = WithTime(room.Value, room.Key));
        File.WriteAllText(file, "[\n" + string.Join(",\n",
            levels.Select(l => JsonSerializer.Serialize(l, new SmashJson(new(SmashJson.Default.Options) { WriteIndented = false }).SmashLevel))) + "\n]\n");

        Tricks tricks = new("smash", From, SmashPlayers.All);
        var rows = new (int Hand, bool[] Wins)[levels.Length];
        Parallel.For(0, levels.Length, three, i =>
        {
            int n = i + 1;
            // A skipped row keeps a null Wins, which is why a run with numbers has to return
            // before the table is built.
            if (wanted.Length > 0 && !wanted.Contains(n)) return;
            rows[i] = (Enumerable.Range(0, Hands).Count(k =>
            {
                // A seed from level and hand makes the count repeatable, whatever order the
                // threads run in.
                Random random = new(n * 100 + k);
                return SmashTrial.Wins(levels[i], SmashPlayers.Trembling(levels[i].Solution, random, .3f * random.NextSingle()));
            }), SmashPlayers.Wins(levels[i]));
            string faults = rooms.ContainsKey(n) ? Faults(levels[i]) : "";
            Console.WriteLine($"{n,3} hand {rows[i].Hand,2}, won by {string.Join(' ', SmashPlayers.All.Where((_, k) => rows[i].Wins[k]).Select(p => p.Name))} {faults}");
        });
        if (wanted.Length > 0) return $"{wanted.Length} rooms played";
        LevelTable table = new("smash", "things", "plain");
        for (int i = 0; i < rows.Length; i++)
        {
            table.Add(null, rows[i].Hand / (double)Hands, levels[i].Things.Length, rows[i].Wins.Take(SmashPlayers.Plain).Any(won => won) ? "won" : ".");
            tricks.Add(i + 1, rows[i].Wins);
        }
        table.Save(w.Beside("drawing/smash.txt"));
        tricks.Save(w, "drawing/smash");
        return $"{levels.Length} rooms; from {From} on any plain shape wins {rows.Skip(From - 1).Count(r => r.Wins.Take(SmashPlayers.Plain).Any(won => won))} of at most {SmashPlayers.MostPlain}";
    }

    /// <summary>The slowest of some trembling hands has a second to spare; where friends have to hold out, the room says how long.</summary>
    static SmashLevel WithTime(SmashLevel level, int n)
    {
        // A time given in the room stands; only 0 is worked out here.
        if (level.Time > 0) return level;
        var open = level with { Time = 9 };
        float slowest = 0;
        // The hands start from 0 to 4.07 s late; a run that gives no time counts as 0.
        for (int k = 0; k < Timed; k++) slowest = MathF.Max(slowest, SmashTrial.Time(open, SmashPlayers.Trembling(open.Solution, new(n * 100 + k), .37f * k)) ?? 0);
        // Rounded up to a tenth: a slowest of 3.42 gives 4.42, so 4.5.
        return level with { Time = MathF.Ceiling((slowest + Spare) * 10) / 10 };
    }

    static string Faults(SmashLevel level)
    {
        // Where something moves, the outcome depends on the moment, so much longer delays are
        // tried too.
        bool moves = level.Things.Any(t => t.Kind is SmashKind.Lift or SmashKind.Swing);
        return string.Join(", ", sides.Where(a => !SmashTrial.Wins(level, level.Solution, a)).Select(a => $"loses {a} aside")
            .Concat(lates.Concat(moves ? long_ : []).Where(t => !SmashTrial.Wins(level, SmashTrial.Later(level.Solution, t))).Select(t => $"loses {t} s late")));
    }
}
