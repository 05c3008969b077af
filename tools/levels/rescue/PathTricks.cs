/*
 * Plays a level with a fixed set of simple strategies and notes which of them win. PathTricks does
 * this in its constructor: for each pairing of eyes and habit it builds one way per child, and Try
 * simulates them through PathWays and keeps the recipe in Wins when the level is won. The ways are
 * pieced together from legs that PathField finds, a grid of free squares per child and eyes, built
 * on first need and then shared. Won later searches the recipe strings by their wording, so a
 * change to the text in the constructor must be matched there.
 */
using System.Numerics;
using Tessarine.Games.Rescue.ToiletPath;

namespace Tessarine.Levels;

/// <summary>
/// Cheap players of the toilet paths. All draw the shortest way that they see; to part the children in time one of them
/// scribbles somewhere, or goes somewhere else first, or they collect coins.
/// </summary>
sealed class PathTricks
{
    /// <summary>
    /// What the player takes into account of an imp: where it starts, its whole track, or where it
    /// ends. Other things are seen at their goal whichever eyes are used.
    /// </summary>
    enum Eyes { Now, Track, End }
    enum Habit { UsefulButtons, AllButtons, NoButtons }
    /// <summary>
    /// The order counts: values below Halfway are spots beside the child's feet, the others are
    /// spots on its straight way.
    /// </summary>
    enum Where { Left, Right, Below, Above, Halfway, BeforeTheCabin }

    public static readonly (string Player, int? Most)[] Players =
        [("straight", 1), ("scribbler 2 s and more", 0), ("scribbler under 2 s", 5), ("scribbler with any eyes", 8), ("waiter", 4), ("patient", 2), ("wanderer", 13), ("coins", 8), ("best recipe", 5)];
    /// <summary>From here on the players may win so few levels only.</summary>
    public const int From = 11;

    /// <summary>
    /// Seconds of scribble. They are written into the recipes and Long looks for them there, so
    /// both sides must format them alike.
    /// </summary>
    static readonly float[] lengths = [.5f, 1, 1.5f, 2, 3, 5, 8];
    static readonly Vector2[] far = [.. from y in (float[])[270, 940, 1620] from x in (float[])[110, 540, 970] select new Vector2(x, y)];

    readonly PathLevel level;
    readonly PathChild[] children;
    /// <summary>
    /// Habit is not part of the key, because it changes which places are visited but not which
    /// squares are free.
    /// </summary>
    readonly Dictionary<(Eyes, int), PathField> fields = [];

    /// <summary>Every way to play that won, as player, eyes, habit and what else makes a recipe.</summary>
    public HashSet<string> Wins { get; } = [];
    /// <summary>How many of the wanderers won.</summary>
    public float Wandered { get; }

    public PathTricks(PathLevel level)
    {
        this.level = level;
        children = [.. level.Children.Select(c => c.Child)];
        int wandered = 0, wanderers = 0;
        foreach (var eyes in Enum.GetValues<Eyes>())
            foreach (var habit in Enum.GetValues<Habit>())
            {
                string how = $"{eyes} {habit}";
                var straight = children.Select((c, i) => Way(i, eyes, habit, c.Place, [c.Place])).ToArray();
                Try($"straight {how}", straight);
                var overCoins = children.Select((_, i) => OverCoins(i, eyes, habit)).ToArray();
                // First all children collect coins, then one at a time while the others go
                // straight.
                Try($"coins {how} both", overCoins);
                for (int i = 0; i < children.Length; i++) Try($"coins {how} {level.Children.ElementAt(i).Kind}", With(straight, i, overCoins[i]));
                for (int i = 0; i < children.Length; i++)
                {
                    // Scribble finds the spot and the rest of the way once; the function it
                    // returns is then called for each length.
                    foreach (var where in Enum.GetValues<Where>())
                        if (Scribble(i, eyes, habit, where, straight[i]) is { } scribbled)
                            foreach (float seconds in lengths) Try($"{(where < Where.Halfway ? "scribbler" : "waiter")} {how} {seconds}s {where}", With(straight, i, scribbled(seconds)));
                    foreach (var place in far)
                    {
                        bool won = Try($"wanderer {how} {place}", With(straight, i, Way(i, eyes, habit, place, Leg(i, eyes, children[i].Place, place))));
                        // The share of wanderers counts this one pairing only; with two children
                        // and nine places that makes 18 tries.
                        if (eyes == Eyes.Now && habit == Habit.UsefulButtons) { wanderers++; if (won) wandered++; }
                    }
                }
                foreach (var where in Enum.GetValues<Where>().Where(w => w < Where.Halfway))
                    for (int late = 0; late < children.Length; late++)
                    {
                        // Both scribble on the same side, one for 9 seconds and the others for 4.
                        // Who is late is not in the recipe, so either order winning gives the same
                        // entry.
                        var both = children.Select((_, i) => Scribble(i, eyes, habit, where, straight[i])?.Invoke(i == late ? 9 : 4)).ToArray();
                        if (!both.Contains(null)) Try($"patient {how} {where}", both!);
                    }
            }
        Wandered = (float)wandered / wanderers;
    }

    /// <summary>In the order of <see cref="Players"/>, the recipe aside.</summary>
    public bool[] Won =>
    [
        Any("straight Now"), Long(w => w >= 2), Long(w => w < 2), Any("scribbler"), Any("waiter Now"), Any("patient"), Any("wanderer"), Any("coins"),
    ];
    /// <summary>
    /// Matches by prefix: "waiter Now" asks for these eyes, while a bare "scribbler" accepts any
    /// eyes and habit.
    /// </summary>
    bool Any(string begin) => Wins.Any(w => w.StartsWith(begin));
    /// <summary>
    /// The space before the number keeps 5 from matching inside "0.5s" or "1.5s".
    /// </summary>
    bool Long(Func<float, bool> seconds) => lengths.Where(seconds).Any(l => Wins.Any(w => w.StartsWith("scribbler Now") && w.Contains($" {l}s ")));

    /// <summary>
    /// Seconds gives null when the walk is lost, so only won walks enter Wins.
    /// </summary>
    bool Try(string recipe, Vector2[][] ways)
    {
        if (PathWays.Seconds(level, [.. ways.Select((w, i) => PathWays.Drawn(children[i], w))]) == null) return false;
        Wins.Add(recipe);
        return true;
    }

    /// <summary>
    /// Copies the outer array, so that the shared straight ways stay as they are for the next try.
    /// </summary>
    static Vector2[][] With(Vector2[][] ways, int child, Vector2[] way) { var all = ways.ToArray(); all[child] = way; return all; }

    // ------------------------------------------------------------------ ways

    PathField Field(Eyes eyes, int child)
    {
        if (fields.TryGetValue((eyes, child), out var known)) return known;
        // Track puts the imp at 21 evenly spaced places, both ends included, which blocks its
        // whole track at once.
        return fields[(eyes, child)] = new(level, children[child], t => (t.Kind, eyes) switch
        {
            (Thing.Imp, Eyes.Now) => [t.Place],
            (Thing.Imp, Eyes.Track) => [.. Enumerable.Range(0, 21).Select(i => Vector2.Lerp(t.Place, t.Goal, i / 20f))],
            _ => [t.Goal],
        });
    }

    /// <summary>
    /// The result begins with from and ends with to, so joined legs hold each joint twice, as a
    /// piece of length zero.
    /// </summary>
    Vector2[] Leg(int child, Eyes eyes, Vector2 from, Vector2 to) => Field(eyes, child).Way(from, to);

    /// <summary>What he has drawn already, then over his buttons and home.</summary>
    Vector2[] Way(int child, Eyes eyes, Habit habit, Vector2 from, Vector2[] before)
    {
        bool girl = level.Children.ElementAt(child).Kind == ParkingColor.Girl;
        // With UsefulButtons a child goes to its buttons only if a curtain of its own is shut at
        // the start; AllButtons goes there regardless.
        bool presses = habit == Habit.AllButtons || habit == Habit.UsefulButtons && level.Things.Any(t => t.Kind == Thing.Curtain && t.Girl == girl && !t.Open);
        List<Vector2> way = [.. before], buttons = presses ? [.. level.Switches.Where(s => s.Girl == girl).Select(s => s.Place)] : [];
        while (buttons.Count > 0)
        {
            // Nearest button first, as the crow flies from where he is now, not by the length of
            // the walk.
            var next = buttons.MinBy(b => Vector2.Distance(b, from));
            buttons.Remove(next);
            way.AddRange(Leg(child, eyes, from, next));
            from = next;
        }
        way.AddRange(Leg(child, eyes, from, PathWays.End(children[child])));
        return [.. way];
    }

    /// <summary>Coins lie on the answer's ways: he takes those that lie nearer to him than to the other one, then goes home.</summary>
    Vector2[] OverCoins(int child, Eyes eyes, Habit habit)
    {
        var at = children[child].Place;
        // Measured from where the children stand at the start; a coin equally far from both is on
        // both lists.
        List<Vector2> way = [at], left = [.. level.Coins.Select(c => new Vector2(c.X, c.Y)).Where(c => children.All(o => Vector2.Distance(o.Place, c) >= Vector2.Distance(children[child].Place, c)))];
        while (left.Count > 0)
        {
            var next = left.MinBy(c => Vector2.Distance(c, at));
            left.Remove(next);
            way.AddRange(Leg(child, eyes, at, next));
            at = next;
        }
        // The coins come before the buttons: Way goes on from the last coin, or from the feet if
        // there was none.
        return Way(child, eyes, habit, at, [.. way]);
    }

    /// <summary>A way with so many seconds of scribble in it; nothing where there is no room for it.</summary>
    Func<float, Vector2[]>? Scribble(int child, Eyes eyes, Habit habit, Where where, Vector2[] straight)
    {
        var feet = children[child].Place;
        if (where < Where.Halfway)
        {
            // Y grows downwards, so Below adds to it and Above takes away.
            var at = feet + where switch { Where.Left => new(-130, 0), Where.Right => new(130, 0), Where.Below => new(0, 75), _ => new Vector2(0, -310) };
            if (!Field(eyes, child).HasRoom(at)) return null;
            // No points are handed in as drawn, since the first leg already begins at the spot.
            var on = Way(child, eyes, habit, at, []);
            return seconds => [feet, .. Zigzag(at, seconds), .. on];
        }
        // on the way, at its middle or where it reaches the cabin
        float length = PathWays.Length(straight), gone = 0;
        // Follows the way in steps of 10 and takes the first point that fits. On a way of 1000,
        // Halfway is the first point with at least 500 behind it.
        for (int i = 1; i < straight.Length; i++)
        {
            float piece = Vector2.Distance(straight[i - 1], straight[i]);
            // A piece of length zero skips this loop, so at / piece never divides by zero.
            for (float at = 0; at < piece; at += 10)
            {
                var p = Vector2.Lerp(straight[i - 1], straight[i], at / piece);
                if (where == Where.Halfway ? gone + at < length / 2 : !PathWalk.IsInCabin(children[child].Toilet, p, 50)) continue;
                int next = i;
                // The points before p are kept, the scribble is put in at p, and the way goes on
                // with the end of the piece that p lies on.
                return seconds => [.. straight[..next], .. Zigzag(p, seconds), .. straight[next..]];
            }
            gone += piece;
        }
        return null;
    }

    static IEnumerable<Vector2> Zigzag(Vector2 at, float seconds)
    {
        var half = new Vector2(7, 17.5f);
        // One stroke from corner to corner is about 37.7 long. The count is rounded up, so a
        // distance of 200 gives 6 strokes and 7 points.
        int strokes = (int)MathF.Ceiling(seconds * MovePath.Speed / (2 * half.Length()));
        for (int i = 0; i <= strokes; i++) yield return at + (i % 2 == 0 ? half : -half);
    }
}

/// <summary>The floor as one child sees it, in squares: what is free, and the shortest way over it.</summary>
sealed class PathField
{
    /// <summary>
    /// The middles of the squares run from 90 to 990 across and from 240 to 1640 down; HasRoom
    /// repeats the upper ends as plain numbers, so they must change together.
    /// </summary>
    const int Square = 20, Left = 90, Top = 240, Columns = 46, Rows = 71;
    /// <summary>So far things are kept away, and the other one's cabin.</summary>
    const float Clear = 42, Cabin = 14, ScribbleRoom = 45;
    /// <summary>
    /// Sixteen steps: four straight, four diagonal and eight long ones such as (2, 1), which needs
    /// (1, 0) and (1, 1) free as well.
    /// </summary>
    static readonly (int X, int Y)[] steps = [.. from x in Enumerable.Range(-2, 5) from y in Enumerable.Range(-2, 5) where x * x + y * y is 1 or 2 or 5 select (x, y)];

    readonly Func<Vector2, float, bool, bool> isFree;
    /// <summary>Shut curtains in the way, and not.</summary>
    readonly bool[] around = new bool[Columns * Rows], through = new bool[Columns * Rows];

    public PathField(PathLevel level, PathChild child, Func<PathThing, Vector2[]> places)
    {
        // Each place of a thing becomes an obstacle of its own; curtains that hang open are left
        // out.
        var things = level.Things.Where(t => !t.Open).SelectMany(t => places(t).Select(p => (Thing: t, Place: p))).ToArray();
        var others = level.Children.Select(c => c.Child).Where(c => c != child).ToArray();
        // The last argument says whether shut curtains block. Only the cabins of the others are
        // kept clear, as the child must get into its own.
        isFree = (p, room, curtains) => things.All(t => !curtains && t.Thing.Kind == Thing.Curtain || t.Thing.Distance(p, t.Place) >= room) && !others.Any(o => PathWalk.IsInCabin(o.Toilet, p, Cabin));
        for (int i = 0; i < around.Length; i++) (around[i], through[i]) = (isFree(At(i), Clear, true), isFree(At(i), Clear, false));
    }

    static Vector2 At(int square) => new(Left + square % Columns * Square, Top + square / Columns * Square);
    /// <summary>
    /// The reverse of At: (130, 300) is column 2, row 3, so square 3 * 46 + 2 = 140. Points off the
    /// grid fall to the square at its edge.
    /// </summary>
    static int Of(Vector2 p) => Math.Clamp((int)MathF.Round((p.Y - Top) / Square), 0, Rows - 1) * Columns + Math.Clamp((int)MathF.Round((p.X - Left) / Square), 0, Columns - 1);

    /// <summary>
    /// Asks for a little more room than walking does, because the strokes swing to both sides of
    /// the spot.
    /// </summary>
    public bool HasRoom(Vector2 p) => p.X is >= Left and <= 990 && p.Y is >= Top and <= 1640 && isFree(p, ScribbleRoom, true);

    /// <summary>Round shut curtains if there is a way, else through them; where nothing leads there, straight on.</summary>
    public Vector2[] Way(Vector2 from, Vector2 to) => Way(from, to, around) ?? Way(from, to, through) ?? [from, to];

    /// <summary>
    /// An A* search over the squares; null when no square is free or the end can't be reached,
    /// which lets the caller try the next grid.
    /// </summary>
    static Vector2[]? Way(Vector2 from, Vector2 to, bool[] free)
    {
        // A blocked place is moved to the nearest free square; -1 means that there is none.
        int Near(Vector2 p) => free[Of(p)] ? Of(p) : Enumerable.Range(0, free.Length).Where(i => free[i]).DefaultIfEmpty(-1).MinBy(i => i < 0 ? 0 : Vector2.DistanceSquared(At(i), p));
        int begin = Near(from), end = Near(to);
        if (begin < 0) return null;
        var cost = new float[free.Length];
        var back = new int[free.Length];
        Array.Fill(cost, float.MaxValue);
        var open = new PriorityQueue<int, float>();
        (cost[begin], back[begin]) = (0, -1);
        open.Enqueue(begin, 0);
        while (open.TryDequeue(out int at, out _) && at != end)
        {
            int x = at % Columns, y = at / Columns;
            foreach (var (dx, dy) in steps)
            {
                int nx = x + dx, ny = y + dy, next = ny * Columns + nx;
                // The column must be checked before the index is used, or a step over the right
                // edge would land in the next row.
                if (nx is < 0 or >= Columns || ny is < 0 or >= Rows || !free[next]) continue;
                // a long step passes between two squares
                if (Math.Abs(dx) + Math.Abs(dy) == 3 && (!free[(y + dy / 2) * Columns + x + dx / 2] || !free[(y + dy - dy / 2) * Columns + x + dx - dx / 2])) continue;
                float sum = cost[at] + MathF.Sqrt(dx * dx + dy * dy);
                if (sum >= cost[next]) continue;
                (cost[next], back[next]) = (sum, at);
                // Cost and estimate are both in squares, and the straight line never exceeds what
                // is left, so the end has its lowest cost when it is dequeued. A square may be
                // queued twice; the outdated entry improves nothing.
                open.Enqueue(next, sum + Vector2.Distance(At(next), At(end)) / Square);
            }
        }
        if (cost[end] == float.MaxValue) return null;
        List<Vector2> way = [to];
        // Runs from the end back to the begin, whose back is -1; the exact places are put round
        // the middles of the squares.
        for (int i = end; i >= 0; i = back[i]) way.Add(At(i));
        way.Add(from);
        way.Reverse();
        return Tight(way, free);
    }

    /// <summary>Pulled tight, as a thread round the corners.</summary>
    static Vector2[] Tight(List<Vector2> way, bool[] free)
    {
        List<Vector2> tight = [way[0]];
        for (int at = 0; at < way.Count - 1;)
        {
            // Tries the farthest point first and comes nearer until one is in sight. The very next
            // point is taken unchecked, so the loop always moves on.
            int next = way.Count - 1;
            while (next > at + 1 && !Sees(way[at], way[next], free)) next--;
            tight.Add(way[next]);
            at = next;
        }
        return [.. tight];
    }

    static bool Sees(Vector2 a, Vector2 b, bool[] free)
    {
        // Samples less than 8 apart, well under a square: a distance of 100 gives 13 parts. The
        // added 1 keeps n above zero when both points are the same.
        int n = (int)(Vector2.Distance(a, b) / 8) + 1;
        for (int i = 0; i <= n; i++) if (!free[Of(Vector2.Lerp(a, b, (float)i / n))]) return false;
        return true;
    }
}
