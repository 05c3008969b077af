/*
 * Replaces wanted rooms of the spear game, steadies weak stored answers and measures all rooms.
 * Make searches a room for each wanted number and writes it to the JSON file at once, then reads
 * the file again, tunes the answers that win too seldom and hands everything to Measure. Find lets
 * SpearPlan build candidates and Judge sift them; Judge calls Tune itself, so a new room is tuned
 * before it is accepted. The file must keep the order of SpearIdeas.Rooms, from which ideas and
 * names are taken by position.
 */
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Arcade.Spear;

namespace Tessarine.Levels;

/// <summary>
/// Makes the rooms of the spear game by their ideas, and measures all of them: who knows the idea wins with an unsteady hand,
/// and who knows one trick doesn't. A number asks for another room of that idea.
/// </summary>
static class SpearMaker
{
    /// <summary>Up to here a trick may win; the worst share for somebody who flicks the spear about; the least for one who knows how.</summary>
    const int Easy = 10;
    const double Lucky = .034, Sure = .95;
    const float Unsteady = 1.5f;
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Without numbers nothing is built, and the stored rooms are only tuned and measured.
    /// </summary>
    [Makes("spear")]
    public static string Make(Wanted w)
    {
        string file = w.Game("arcade/spear/levels/spear.json");
        SpearRoom[] Read() => JsonSerializer.Deserialize(File.ReadAllText(file), SpearJson.Default.SpearRoomArray)!;
        foreach (int number in w.Numbers)
        {
            var (name, idea) = SpearIdeas.Rooms[number - 1];
            if (Find(idea, w.Seed + number, number <= Easy) is not { } room) { Console.WriteLine($"{number} {name}: nothing found"); continue; }
            // Read only after the search, which may take minutes, so that changes made to the file
            // meanwhile are kept.
            var rooms = Read();
            rooms[number - 1] = room;
            Save(file, rooms);
            Console.WriteLine($"{number} {name}: {JsonSerializer.Serialize(room, SpearJson.Default.SpearRoom)}");
        }
        // an answer that wants too steady a hand is moved to where it wants less
        var all = Read();
        var unsure = all.Index().Where(r => new SpearPlayers(r.Item).Knows(Unsteady) < Sure).ToArray();
        // Each room gets a fresh generator, so its result doesn't depend on which other rooms are
        // unsure.
        foreach (var (i, room) in unsure) all[i] = Tune(room, new(w.Seed));
        if (unsure.Length > 0) Save(file, all);
        return Measure(all, w);
    }

    /// <summary>
    /// One room to a line, so that a new room changes a single line of the file.
    /// </summary>
    static void Save(string file, SpearRoom[] rooms) =>
        File.WriteAllText(file, "[\n" + string.Join(",\n", rooms.Select(r => JsonSerializer.Serialize(r, SpearJson.Default.SpearRoom))) + "\n]\n");

    static string Measure(SpearRoom[] rooms, Wanted w)
    {
        // These names stand in the same order as the results given to tricks.Add below; change
        // both together.
        var tricks = new Tricks("spear", Easy + 1, ("lucky flicker", 0), ("tapper", 0), ("swinger", 0), ("pointer", 0), ("watcher", 8),
            ("patient watcher", 9), ("longest line", 9), ("through a ring", 16), ("counts prongs", 16));
        // The order must be kept, because names are looked up by position afterwards. ToList plays
        // all games before the tricks are saved, and only once.
        var measured = rooms.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select((room, i) =>
        {
            var players = new SpearPlayers(room);
            double flicker = players.Flicker(), watcher = players.Watcher();
            bool Won(double share) => share >= .5;
            tricks.Add(i + 1, flicker > .035, Won(players.Tapper()), Won(players.Swinger()), Won(players.Pointer()), Won(watcher),
                Won(players.Patient()), Won(players.Far()), Won(players.Ringer()), Won(players.Counter()));
            return (room, flicker, watcher, Knows: players.Knows(Unsteady));
        }).ToList();
        var table = new LevelTable("spear", "throws", "knows", "name");
        foreach (var (i, (room, flicker, watcher, knows)) in measured.Index()) table.Add(flicker, watcher, room.Par, knows.ToString("0.00"), SpearIdeas.Rooms[i].Name.Replace(' ', '-'));
        table.Save(w.Beside("arcade/spear.txt"));
        tricks.Save(w, "arcade/spear");
        return $"{rooms.Length} rooms for spears; who flicks about wins {measured.Skip(Easy).Average(m => m.flicker):0.0 %} of those after the tenth, and {measured.Skip(Easy).Max(m => m.flicker):0.0 %} of the worst";
    }

    // ------------------------------------------------------------------ a new room

    static SpearRoom? Find(SpearIdea idea, int seed, bool easy)
    {
        var until = DateTime.UtcNow + Patience;
        SpearRoom? found = null;
        Parallel.For(0, 3, thread =>
        {
            // The three threads share out the attempts: 0, 3, 6 and 1, 4, 7 and 2, 5, 8. The time
            // is looked at only between attempts, so one that has begun is finished.
            for (int t = thread; found == null && DateTime.UtcNow < until; t += 3)
            {
                var random = new Random(seed * 100_000 + t);
                if (new SpearPlan(idea, random).Make() is { } room && Judge(room, idea, random, easy) is { } good) found = good;
            }
        });
        return found;
    }

    /// <summary>Quick looks come first.</summary>
    static SpearRoom? Judge(SpearRoom room, SpearIdea idea, Random random, bool easy)
    {
        var players = new SpearPlayers(room);
        // Four wins in 60 games (.067) still pass the doubled limit of .068, five don't.
        if (!easy && players.Flicker(60) > 2 * Lucky) return null;
        if (!idea.Easy && (players.Watcher() >= .4 || players.Patient() >= .4)) return null;
        // One game with an exact hand must be won; then at least 6 of 20 with an unsteady one,
        // before the costly tuning.
        if (players.Knows(0, 1, 0) < 1 || players.Knows(Unsteady, 20) < .3) return null;
        // The players hold the room they were made with, so the tuned one needs new ones.
        players = new(room = Tune(room, random));
        if (players.Knows(Unsteady) < Sure) return null;
        // Tapper and swinger may not win one game of 30, the pointer at most 11.
        if (!easy && (players.Flicker() > Lucky || players.Tapper() > 0 || players.Swinger() > 0 || players.Pointer() >= .4)) return null;
        var search = new SpearSearch(room);
        return search.WinsIn(room.Par - 1) || search.Fault() != null ? null : room;
    }

    /// <summary>Moves the drags to where they leave a hand most room.</summary>
    static SpearRoom Tune(SpearRoom room, Random random)
    {
        const int tries = 40;
        const float by = 1.5f, off = 2;
        // Every candidate plays the same 40 seeded games, so a better share comes from its drags
        // and not from luck. The hand is 2 degrees off here, harder than the 1.5 of the pass mark.
        double best = new SpearPlayers(room).Knows(off, tries);
        for (int i = 0; i < tries; i++)
        {
            Vector2 Moved(Vector2 degrees) => degrees + new Vector2(by * (2 * random.NextSingle() - 1), by * (2 * random.NextSingle() - 1));
            // only who walks is met earlier or later
            float Later(float pause) => pause < 1 ? pause : MathF.Round(pause + .2f * (2 * random.NextSingle() - 1), 1);
            // Touch sets no pause, so it is put back here. SpearPlan stores .3 where nobody walks,
            // which Later leaves alone, and 1.5 or more for walkers: 2.0 becomes 1.8 to 2.2.
            var other = room with { Solution = new([.. room.Solution!.Touches.Select(t => SpearPlan.Touch(Moved(SpearHand.Degrees(t))) with { Pause = Later(t.Pause) })]) };
            double share = new SpearPlayers(other).Knows(off, tries);
            if (share > best) (room, best) = (other, share);
        }
        return room;
    }
}
