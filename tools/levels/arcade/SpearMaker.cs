using System.Diagnostics;
using System.Numerics;
using System.Text.Json;
using Tessarine.Engine;
using Tessarine.Games.Arcade.Spear;

namespace Tessarine.Levels;

/// <summary>
/// Makes the rooms of the spear game: furnished at random until one is won in just so many throws, each with room to miss,
/// and never without hope. New pieces come one at a time.
/// </summary>
static class SpearMaker
{
    /// <summary>Levels in a row with the same wish; among them, the one that a sensible player wins less often comes later.</summary>
    sealed record Wish(int Levels, int Throws, int Figures, string[] Pieces, int Spears = 1)
    {
        /// <summary>Number of its first room, where it doesn't follow the wish before: the seeds of all others stay as they are.</summary>
        public int From { get; init; }
    }

    /// <summary>Numbers whose search has no end in sight; others stand in for them.</summary>
    static readonly int[] hopeless = [39, 46, 47, 51];

    static readonly Wish[] wishes =
    [
        new(1, 1, 1, [""]),
        new(2, 1, 2, ["", "shelf"]),
        new(5, 1, 2, ["steel", "steel shelf", "steel steel"]),
        new(4, 1, 3, ["steel steel", "steel steel shelf", "steel shelf"]),
        new(3, 2, 3, ["steel shelf", "steel shelf post", "steel steel shelf"]),
        new(4, 2, 3, ["biscuit steel", "biscuit steel shelf", "biscuit steel steel"]),
        new(4, 2, 4, ["slant shelf", "slant steel shelf", "slant steel biscuit"]),
        new(3, 2, 4, ["fire shelf steel", "fire biscuit steel steel", "fire slant steel shelf"]),
        new(4, 2, 4, ["rubber shelf steel", "rubber biscuit steel", "rubber shelf slant steel"]),
        new(4, 2, 4, ["socket shelf steel", "socket biscuit steel steel", "steelsocket shelf steel"]),
        new(3, 2, 4, ["walker shelf steel", "walker steel steel"]),
        new(3, 2, 5, ["shelf steel", "shelf steel steel", "steel shelf slant"], 2),
        new(4, 2, 4, ["rubber slant shelf steel", "socket slant shelf steel", "walker slant steel"]) { From = 61 },
        new(4, 3, 4, ["electric shelf shelf steel", "electric post shelf steel", "electric post biscuit steel"]),
        new(4, 3, 5, ["multiply shelf shelf steel", "multiply shelf biscuit steel", "multiply post shelf steel"]),
        new(6, 3, 5, ["shelf shelf steel biscuit", "post shelf steel slant", "walker shelf post steel", "socket shelf post steel"]),
        new(6, 4, 6, ["shelf shelf steel", "shelf shelf post steel", "shelf steel biscuit shelf"]),
    ];

    /// <summary>Up to here a careless player may win often.</summary>
    const int Easy = 10, FirstSteel = 4, Patience = 4000;
    const double Seldom = .15, Often = .4;

    sealed record Made(SpearRoom Room, double Careless, double Sensible, int Tries);

    [Makes("spear")]
    public static string Make(Wanted w)
    {
        string file = w.Game("arcade/spear/levels/spear.json");
        List<(int Level, Wish Wish, int Turn)> slots = [];
        int next = 1;
        foreach (var wish in wishes)
            for (int i = 0; i < wish.Levels; i++)
            {
                int number = wish.From > 0 ? wish.From + i : next++;
                if (!hopeless.Contains(number)) slots.Add((number, wish, i));
            }
        var made = new Made?[slots.Max(s => s.Level)];
        // the long searches first
        Parallel.ForEach(Enumerable.Reverse(slots).Where(s => w.More.Count == 0 || w.Numbers.Contains(s.Level)), new() { MaxDegreeOfParallelism = 4 }, slot =>
        {
            var clock = Stopwatch.StartNew();
            made[slot.Level - 1] = Find(slot.Level, slot.Wish, slot.Turn, w.Seed);
            var m = made[slot.Level - 1];
            Console.WriteLine($"{slot.Level,3} {slot.Wish.Throws} throws, {m?.Tries} tries, {clock.Elapsed.TotalSeconds:0} s, careless {m?.Careless:0.00}, sensible {m?.Sensible:0.00}");
        });
        var table = new LevelTable("spear", "throws", "figures");
        List<SpearRoom> rooms = [];
        foreach (var group in slots.GroupBy(s => s.Wish))
            foreach (var m in group.Select(s => made[s.Level - 1]).OfType<Made>().OrderByDescending(m => m.Sensible))
            {
                rooms.Add(m.Room);
                table.Add(m.Careless, m.Sensible, m.Room.Solution!.Touches.Count, m.Room.Figures.Length);
            }
        File.WriteAllText(file, "[\n" + string.Join(",\n", rooms.Select(r => JsonSerializer.Serialize(r, SpearJson.Default.SpearRoom))) + "\n]\n");
        table.Save(w.Beside("arcade/spear.txt"));
        return $"{rooms.Count} rooms for spears";
    }

    static Made? Find(int level, Wish wish, int turn, int seed)
    {
        var random = new Random(seed * 100 + level);
        // what doesn't come together is tried with other furniture
        for (int t = 1; t < 200_000; t++)
            if (new SpearPlan(random).Make(wish.Pieces[(turn + t / Patience) % wish.Pieces.Length], wish.Figures, wish.Spears) is { } room && Judge(room, level, wish) is { } made) return made with { Tries = t };
        return null;
    }

    static Made? Judge(SpearRoom room, int level, Wish wish)
    {
        var search = new SpearSearch(room);
        double careless = search.Careless(wish.Throws, 100), most = level <= Easy ? Often : Seldom;
        if (careless > most) return null;
        // quick looks first: it must not be won sooner
        if (search.Solve(wish.Throws) is not { } drags || drags.Count != wish.Throws) return null;
        // from the first steel plate on, it takes bounces
        if (level >= FirstSteel && search.WinsStraight(wish.Throws)) return null;
        if (search.Fault() != null) return null;
        careless = search.Careless(wish.Throws);
        if (careless > most) return null;
        return new(room with { Solution = new([.. drags.Select(Stroke)]) }, careless, search.Sensible(wish.Throws), 0);
    }

    /// <summary>A drag of that many widths of the stage, round its middle.</summary>
    static Gesture Stroke(Vector2 drag)
    {
        Vector2 middle = new(540, 1020), half = drag * Camera.StageWidth / 2;
        return new(middle - half, middle + half) { Pause = .3f, Seconds = .4f };
    }
}
