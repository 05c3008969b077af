/*
 * Turns planned rooms into game levels and tests them with simulated players before anything
 * reaches the game. Make adds solution, rings and coins to each room, lets shaky hands play its
 * answer and cheap recipes play the level, and writes the levels only if Faults finds nothing.
 * Tune is a separate command that shifts the places of the answers and saves them to the plans,
 * from which a later Make reads them. Both work on several rooms at once and give each room its
 * own random numbers, so the order of the threads does not change the result.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using Tessarine.Games.Rescue.ToiletPath;

namespace Tessarine.Levels;

/// <summary>
/// Makes the levels of the toilet paths from the rooms in rescue/paths-plans.txt. It refuses a list in which an answer needs a
/// steadier hand than people have, or a cheap player wins more than he may.
/// </summary>
static class PathMaker
{
    /// <summary>A shaky hand: stage units to all sides, seconds by which one child is late, and by which imps are early or late.</summary>
    const float Tremble = 25, Late = .3f, ImpsOff = .2f;
    /// <summary>
    /// With Safe at .98, 147 of 150 have to win, so three may fail. Tuned also uses the number as
    /// its fixed seed.
    /// </summary>
    const int Hands = 150;
    /// <summary>Of a hundred shaky hands so many win at least.</summary>
    const float Safe = .98f;
    /// <summary>No recipe wins so many in a row.</summary>
    const int Row = 5;

    [Makes("paths")]
    public static string Make(Wanted wanted)
    {
        var rooms = PathRooms.Read(wanted);
        var made = EachOf(rooms, (room, n) => Make(room, new(wanted.Seed * 1000 + n)));
        var tricks = new Tricks("paths", PathTricks.From, PathTricks.Players);
        var table = new LevelTable("paths", "answer", "wander", "seconds", "room");
        // The recipe that wins most levels from PathTricks.From on; null when none wins any.
        string? recipe = made.Skip(PathTricks.From - 1).SelectMany(m => m.Tricks.Wins).GroupBy(w => w).MaxBy(g => g.Count())?.Key;
        // The best recipe becomes the last column. Faults reads the columns by their index in
        // PathTricks.Players, so both orders must agree.
        bool[][] wins = [.. made.Select(m => (bool[])[.. m.Tricks.Won, recipe != null && m.Tricks.Wins.Contains(recipe)])];
        for (int i = 0; i < made.Length; i++)
        {
            tricks.Add(i + 1, wins[i]);
            table.Add(null, null, $"{made[i].Answer:0.00}", $"{made[i].Tricks.Wandered:0.00}", $"{made[i].Seconds:0.0}", rooms[i].Name);
        }
        // Both tables are saved before the faults are counted, so that a refused list can still be
        // studied.
        tricks.Save(wanted, "rescue/paths");
        table.Save(wanted.Beside("rescue/paths.txt"));
        Console.WriteLine($"Best recipe: {recipe}");
        string[] faults = [.. Faults(rooms, made, wins)];
        if (faults.Length > 0) return $"The levels stay as they were.\n{string.Join('\n', faults)}";
        // Each level is written as an array of one and loses its brackets, so that the joined
        // pieces form one array.
        File.WriteAllText(wanted.Game("rescue/toiletpath/levels/paths.json"),
            "[\n" + string.Join(",\n", made.Select(m => JsonSerializer.Serialize([m.Level], PathJson.Default.PathLevelArray)[1..^1])) + "\n]\n");
        return $"{made.Length} levels of paths, see tools/levels/rescue/paths.txt";
    }

    static IEnumerable<string> Faults(PathRoom[] rooms, Made[] made, bool[][] wins)
    {
        for (int i = 0; i < made.Length; i++)
            if (made[i].Answer < Safe) yield return $"{i + 1} {rooms[i].Name}: {made[i].Answer:0.00} of the shaky hands win";
        for (int i = 0; i < PathTricks.Players.Length; i++)
        {
            // A most of null sets no limit, since the comparison below is then false.
            var (player, most) = PathTricks.Players[i];
            int won = wins.Skip(PathTricks.From - 1).Count(w => w[i]);
            if (won > most) yield return $"The {player} wins {won} levels, not {most}";
        }
        // Looks at each five neighbours, from the first level on: a recipe that wins levels 3 to 8
        // is reported for 3 and for 4. Fewer than five levels give no row.
        for (int i = 0; i + Row <= made.Length; i++)
        {
            var row = made[i..(i + Row)];
            if (row[0].Tricks.Wins.FirstOrDefault(w => row.All(m => m.Tricks.Wins.Contains(w))) is { } recipe) yield return $"{recipe} wins the {Row} levels from {i + 1} on";
        }
    }

    sealed record Made(PathLevel Level, float Answer, float Seconds, PathTricks Tricks);

    /// <summary>
    /// Coins draws from chance before Held does; another order would give other levels for the same
    /// seed. Seconds is NaN when even the steady answer does not win.
    /// </summary>
    static Made Make(PathRoom room, Random chance)
    {
        var level = Coins(Solved(room), chance);
        var ways = Ways(room);
        float seconds = PathWays.Seconds(level, [.. ways.Select((w, i) => PathWays.Drawn(level.Children.ElementAt(i).Child, w))]) ?? float.NaN;
        return new(level, Held(room, chance), seconds, new(level));
    }

    /// <summary>
    /// Rooms are handed out as threads become free, and AsOrdered puts the results back in the
    /// order of the rooms. As three run at once, make must not change anything they share.
    /// </summary>
    static T[] EachOf<T>(PathRoom[] rooms, Func<PathRoom, int, T> make) =>
        [.. Partitioner.Create(rooms.Select((room, i) => (room, n: i + 1)).ToList(), true).AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select(r => make(r.room, r.n))];

    /// <summary>
    /// Ways go by position: answer i belongs to child i, here and wherever ways are paired with
    /// children.
    /// </summary>
    static Vector2[][] Ways(PathRoom room) => [.. room.Level.Children.Select((c, i) => PathWays.Soft(c.Child, room.Answer[i]))];

    static PathLevel Solved(PathRoom room) => room.Level with
    {
        Solution = new([.. Ways(room).Select((w, i) => new Gesture(w) { Pause = i == 0 ? 0 : .2f })]),
        Rings = [.. room.Answer.SelectMany(a => a).Where(s => s.Rings > 1).Select(s => new PathRing(s.Place.X, s.Place.Y, s.Rings))],
    };

    // ------------------------------------------------------------------ answers

    /// <summary>The worst of three shares: of hands that tremble, of those with a late child, of those with imps that are early or late.</summary>
    static float Held(PathRoom room, Random chance)
    {
        var ways = Ways(room);
        (float Late, float Off)[] all = [(0, 0), (Late, 0), (0, ImpsOff)];
        // Hands with an even number meet imps that are early, the others imps that are late. The
        // minimum keeps two good shares from hiding a bad one.
        return all.Min(a => Enumerable.Range(0, Hands).Count(i => Wins(room.Level, ways, Tremble, a.Late, i % 2 == 0 ? a.Off : -a.Off, chance)) / (float)Hands);
    }

    static bool Wins(PathLevel level, Vector2[][] ways, float tremble, float late, float impsOff, Random chance)
    {
        // One child, chosen anew for each hand, is late; -1 matches none.
        int who = late > 0 ? chance.Next(ways.Length) : -1;
        var shaky = level.Children.Select((c, i) =>
        {
            var way = PathWays.Drawn(c.Child, PathWays.Trembling(ways[i], tremble, chance));
            return i == who ? PathWays.Late(way, late) : way;
        });
        // Seconds gives null for a lost play, so any time at all is a win.
        return PathWays.Seconds(impsOff == 0 ? level : Off(level, impsOff), [.. shaky]) != null;
    }

    /// <summary>Moves the places of answers to where an even shakier hand wins, and writes them into the rooms' file.</summary>
    [Makes("pathanswers")]
    public static string Tune(Wanted wanted)
    {
        var rooms = PathRooms.Read(wanted);
        // Without numbers all rooms are tuned. The others pass through unchanged, because the
        // whole file is written again.
        int[] numbers = wanted.Numbers is { Length: > 0 } some ? some : [.. Enumerable.Range(1, rooms.Length)];
        PathRooms.Save(wanted, EachOf(rooms, (room, n) => numbers.Contains(n) ? Tuned(room, new(wanted.Seed * 1000 + n)) : room));
        return $"{numbers.Length} answers";
    }

    static PathRoom Tuned(PathRoom room, Random chance)
    {
        const int rounds = 700;
        const float more = 1.3f, little = 30, much = 90;
        // the same hands for all, and shakier ones; the weakest side counts most
        int Score(PathRoom r)
        {
            // The seed is the same at each call, so two versions of a room are compared by their
            // answers and not by luck. Hands tremble by 1.3 * 25 = 32.5; delays reach up to .39
            // seconds and imps are off by up to .26.
            var ways = Ways(r);
            var hands = new Random(Hands);
            float Some(float by) => more * by * hands.NextSingle();
            int Count(Func<bool> wins) => Enumerable.Range(0, Hands / 2).Count(_ => wins());
            int[] won =
            [
                Count(() => Wins(r.Level, ways, more * Tremble, 0, 0, hands)), Count(() => Wins(r.Level, ways, more * Tremble, Some(Late), 0, hands)),
                Count(() => Wins(r.Level, ways, more * Tremble, 0, Some(ImpsOff), hands)), Count(() => Wins(r.Level, ways, more * Tremble, 0, -Some(ImpsOff), hands)),
            ];
            // With 75 hands in each group, wins of 75, 75, 75 and 60 give 600 + 285 = 885, but
            // four times 70 give 700 + 280 = 980: an even answer beats one with a weak side.
            return won.Min() * 10 + won.Sum();
        }
        static float Length(PathRoom r) => Ways(r).Sum(PathWays.Length);
        int best = Score(room);
        for (int round = 0; round < rounds; round++)
        {
            // Each third round takes wide steps of up to 90 along x and y, to get away from a
            // place where small ones no longer help.
            float by = round % 3 == 2 ? much : little;
            // About one place in three is moved, and OnFloor has the last word on where it lands.
            // The moved room is kept only if it scores better, or equally with shorter ways, so
            // the score never falls.
            var moved = room with { Answer =
                [.. room.Answer.Select(a =>
                    a.Select(s => chance.Next(3) > 0 ? s : s with { Place = PathWays.OnFloor(s.Place + by * new Vector2(chance.NextSingle() * 2 - 1, chance.NextSingle() * 2 - 1)) }).ToArray())] };
            // of two that are as safe the shorter one
            if (Score(moved) is var score && (score > best || score == best && Length(moved) < Length(room))) (room, best) = (moved, score);
        }
        return room;
    }

    /// <summary>The imps begin so many seconds ahead on their way, or behind.</summary>
    static PathLevel Off(PathLevel level, float seconds) => level with { Things = [.. level.Things.Select(t => t.Kind != Thing.Imp || t.Goal == t.Place ? t : Ahead(t, seconds))] };
    /// <summary>
    /// Goal must differ from Place, since a direction of length 0 cannot be normalized; Off leaves
    /// such imps out. Negative seconds set the imp back, away from its goal.
    /// </summary>
    static PathThing Ahead(PathThing imp, float seconds)
    {
        var place = imp.Place + Vector2.Normalize(imp.Goal - imp.Place) * PathThing.Running * seconds;
        return imp with { X = place.X, Y = place.Y };
    }

    /// <summary>One to four coins on the ways.</summary>
    static PathLevel Coins(PathLevel level, Random r)
    {
        List<PathSpot> coins = [];
        // The coins lie on the ways of the solution, so Solved has to come first.
        foreach (var touch in level.Solution.Touches)
        {
            var way = touch.Way;
            // One or two coins are wanted for each way, but after 30 tries it is left with those
            // it has.
            for (int tries = 0, wanted = 1 + r.Next(2); tries < 30 && wanted > 0; tries++)
            {
                // Only the middle half of the way is used: of 40 points those from 10 to 29. A
                // single point gives index 0.
                var p = way[way.Count / 4 + r.Next(Math.Max(1, way.Count / 2))];
                if (coins.Any(c => Vector2.Distance(new(c.X, c.Y), p) < 130) || level.Switches.Any(s => Vector2.Distance(s.Place, p) < 120)) continue;
                // A thing is avoided both where it stands and where it goes. The child keeps a box
                // free, 120 to each side and from 300 below its Y value to 40 above it.
                if (level.Things.Any(t => t.Distance(p, t.Place) < 40 || t.Distance(p, t.Goal) < 40)
                    || level.Children.Any(c => PathWalk.IsInCabin(c.Child.Toilet, p, 40) || MathF.Abs(c.Child.X - p.X) < 120 && p.Y < c.Child.Y + 40 && p.Y > c.Child.Y - 300)) continue;
                coins.Add(new(p.X, p.Y));
                wanted--;
            }
        }
        return level with { Coins = [.. coins] };
    }
}
