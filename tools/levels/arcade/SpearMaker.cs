using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using System.Text.Json;
using Tessarine.Engine;
using Tessarine.Games.Arcade.Spear;

namespace Tessarine.Levels;

/// <summary>
/// Makes the rooms of the spear game: furnished at random until one is won in just so many throws, each with room to miss,
/// and never without hope. It looks for the rooms that are missing, for some minutes; called again, it goes on.
/// </summary>
static class SpearMaker
{
    /// <summary>Some rooms alike. Each has a number, which is the seed of its search and stands in the table.</summary>
    sealed record Wish(int Levels, int Throws, int Figures, string[] Pieces, int Spears = 1);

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
        new(4, 3, 4, ["electric shelf shelf steel", "electric post shelf steel", "electric post biscuit steel"]),
        new(4, 3, 5, ["multiply shelf shelf steel", "multiply shelf biscuit steel", "multiply post shelf steel"]),
        new(6, 3, 5, ["shelf shelf steel biscuit", "post shelf steel slant", "walker shelf post steel", "socket shelf post steel"]),
        new(6, 4, 6, ["shelf shelf steel", "shelf shelf post steel", "shelf steel biscuit shelf"]),
        new(4, 2, 4, ["rubber slant shelf steel", "socket slant shelf steel", "walker slant steel"]),
    ];

    /// <summary>Up to here a careless player may win often.</summary>
    const int Easy = 10, FirstSteel = 4, Patience = 4000;
    const double Seldom = .15, Often = .4;
    static readonly TimeSpan Shift = TimeSpan.FromMinutes(7);

    sealed record Made(int Number, SpearRoom Room, double Careless, double Sensible, double Needed)
    {
        public int Throws => Room.Solution!.Touches.Count;
    }

    /// <summary>Numbers are looked for anew, "anew" means all of them, and nothing those that are missing.</summary>
    [Makes("spear")]
    public static string Make(Wanted w)
    {
        string file = w.Game("arcade/spear/levels/spear.json"), table = w.Beside("arcade/spear.txt");
        var clock = Stopwatch.StartNew();
        (int Number, Wish Wish, int Turn)[] slots = [.. wishes.SelectMany(wish => Enumerable.Range(0, wish.Levels).Select(turn => (wish, turn))).Select((s, i) => (i + 1, s.wish, s.turn))];
        ConcurrentBag<Made> made = w.More.Contains("anew") ? [] : [.. Kept(file, table).Where(m => !w.Numbers.Contains(m.Number))];
        // the long searches first
        var missing = slots.Reverse().Where(s => made.All(m => m.Number != s.Number)).ToArray();
        Parallel.ForEach(Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = 3 }, slot =>
        {
            if (Find(slot.Number, slot.Wish, slot.Turn, w.Seed, () => clock.Elapsed > Shift) is not { } m) return;
            made.Add(m);
            // nothing is lost when the run is broken off
            lock (made) Save(made, file, table);
            Console.WriteLine($"{clock.Elapsed.TotalSeconds,4:0} s  {m.Number,3}: {m.Throws} throws, careless {m.Careless:0.00}, sensible {m.Sensible:0.00}");
        });
        return $"{Save(made, file, table)} of {slots.Length} rooms for spears";
    }

    static int Save(IEnumerable<Made> made, string file, string table)
    {
        var rooms = InOrder(made);
        File.WriteAllText(file, "[\n" + string.Join(",\n", rooms.Select(m => JsonSerializer.Serialize(m.Room, SpearJson.Default.SpearRoom))) + "\n]\n");
        var shares = new LevelTable("spear", "throws", "needed", "figures", "number");
        foreach (var m in rooms) shares.Add(m.Careless, m.Sensible, m.Throws, m.Needed, m.Room.Figures.Length, m.Number);
        shares.Save(table);
        return rooms.Count;
    }

    /// <summary>The rooms that are there. Their numbers are the last column of the table.</summary>
    static IEnumerable<Made> Kept(string file, string table)
    {
        var rooms = JsonSerializer.Deserialize(File.ReadAllText(file), SpearJson.Default.SpearRoomArray)!;
        var rows = File.ReadLines(table).Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(row => row.Length == 7 && int.TryParse(row[0], out _));
        return rows.Select(row => new Made(int.Parse(row[6]), rooms[int.Parse(row[0]) - 1], double.Parse(row[1]), double.Parse(row[2]), double.Parse(row[4])));
    }

    /// <summary>By throws, then by how many the sensible player needs; but no room brings two new pieces while another one brings less.</summary>
    static List<Made> InOrder(IEnumerable<Made> made)
    {
        var open = made.OrderBy(m => m.Number >= FirstSteel).ThenBy(m => m.Throws).ThenBy(m => m.Needed).ThenBy(m => m.Number).ToList();
        List<Made> order = [];
        HashSet<string> known = [];
        while (open.Count > 0)
        {
            var next = open.TakeWhile(m => m.Throws == open[0].Throws).MinBy(m => Math.Max(1, Pieces(m.Room).Except(known).Count()))!;
            open.Remove(next);
            order.Add(next);
            known.UnionWith(Pieces(next.Room));
        }
        return order;
    }

    static IEnumerable<string> Pieces(SpearRoom room) =>
    [
        .. room.Walls.Select(w => $"{w.GetType().Name}{(w.Turn != 0 ? " slanting" : "")}{(w.Trigger != null ? " with sockets" : "")}"),
        .. room.Gates.Select(g => $"{g.Kind}"),
        .. room.Figures.Where(f => f.Wander != 0).Select(_ => "walker"),
        .. room.Spears.Skip(1).Select(_ => "second spear"),
    ];

    static Made? Find(int number, Wish wish, int turn, int seed, Func<bool> late)
    {
        var random = new Random(seed * 100 + number);
        // what doesn't come together is tried with other furniture
        for (int t = 1; !late(); t++)
            if (new SpearPlan(random).Make(wish.Pieces[(turn + t / Patience) % wish.Pieces.Length], wish.Figures, wish.Spears) is { } room && Judge(room, number, wish, late) is { } made) return made;
        return null;
    }

    static Made? Judge(SpearRoom room, int number, Wish wish, Func<bool> late)
    {
        var search = new SpearSearch(room, late);
        double careless = search.Careless(wish.Throws, 100), most = number <= Easy ? Often : Seldom;
        if (careless > most) return null;
        // quick looks first: it must not be won sooner
        if (search.Solve(wish.Throws) is not { } drags || drags.Count != wish.Throws) return null;
        // from the first steel plate on, it takes bounces
        if (number >= FirstSteel && search.WinsStraight(wish.Throws)) return null;
        if (search.Fault() != null || search.GaveUp) return null;
        careless = search.Careless(wish.Throws);
        if (careless > most) return null;
        var (sensible, needed) = search.Sensible(wish.Throws);
        if (needed > 2 * wish.Throws) return null;
        return new(number, room with { Solution = new([.. drags.Select(Stroke)]) }, careless, sensible, needed);
    }

    /// <summary>A drag of that many widths of the stage, round its middle.</summary>
    static Gesture Stroke(Vector2 drag)
    {
        Vector2 middle = new(540, 1020), half = drag * Camera.StageWidth / 2;
        return new(middle - half, middle + half) { Pause = .3f, Seconds = .4f };
    }
}
