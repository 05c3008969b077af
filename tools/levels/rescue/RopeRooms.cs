/*
 * Turns the text of rope rooms into levels with their answers. A line that starts with "= " is a
 * head, and the line below it holds the pieces, parted by semicolons; a fresh reader takes each
 * such pair, so no state passes from room to room. Add puts one piece at a time into the lists and
 * remembers what the next chain will hold, so the order of pieces counts. Read then adds the
 * enemy's leap, closes the lists into the level, mirrors level and answer if asked, and makes the
 * level's swipes from the answer.
 */
using System.Globalization;
using Tessarine.Games.Rescue.Rope;
using RopeLevel = Tessarine.Games.Rescue.Rope.Levels;

namespace Tessarine.Levels;

/// <summary>One swipe of an answer: through chains, wherever these are at that moment, or along a line.</summary>
sealed record RopeCut(float At, IReadOnlyList<ChainLine> Chains, Swipe? Line = null)
{
    /// <summary>
    /// A line keeps its place and takes only the new moment; a stroke through chains is worked out
    /// anew for that moment.
    /// </summary>
    public Swipe Swipe(float at) => Line is { } l ? l with { At = at } : RopeTrial.Cut(Chains, at);
}

/// <summary>A room as its text tells it.</summary>
/// <param name="Unseen">There is no time to look before the last cut.</param>
sealed record RopeRoom(int Number, string Name, string Part, RopeLevel Level, IReadOnlyList<RopeCut> Answer, bool Unseen)
{
    /// <summary>The answer's cuts at other moments.</summary>
    public IReadOnlyList<Swipe> At(IEnumerable<float> moments) => [.. Answer.Zip(moments, (cut, at) => cut.Swipe(at))];
}

/// <summary>Reads rooms from their text; how it is written stands at its head.</summary>
sealed class RopeRooms
{
    /// <summary>
    /// How far an enemy leaps towards the hero when his piece names no landing.
    /// </summary>
    const float Leap = 1.1f;
    readonly List<Piece> arena = [], dangers = [], planks = [];
    readonly List<ChainLine> chains = [];
    /// <summary>Where chains hang or will hang, by their letters; what a loop or a pad lets down is no chain yet.</summary>
    readonly List<ChainLine> rings = [];
    readonly List<RopeCut> answer = [];
    RopeLevel level = new();
    /// <summary>
    /// What the next "by" hangs: "player", "enemy", "special", "a" with an index into the arena, or
    /// a bare index into the dangers. It stays until another piece changes it, so two "by" in a row
    /// hang the same thing twice.
    /// </summary>
    string last = "player";
    float? leap;
    bool mirror, unseen;

    public static IReadOnlyList<RopeRoom> Read(string file)
    {
        string[] lines = File.ReadAllLines(file);
        // A head needs its pieces in the very next line; as the last line of the file it throws.
        return [.. lines.Select((line, i) => (line, i)).Where(l => l.line.StartsWith("= ", StringComparison.Ordinal)).Select(l => new RopeRooms().Read(l.line[2..], lines[l.i + 1]))];
    }

    RopeRoom Read(string head, string pieces)
    {
        // "7 The Loop | Wait for it | Swings" gives number 7, name "The Loop", then hint and part.
        // Only the first space splits, so a name may have several words.
        string[] told = head.Split('|', StringSplitOptions.TrimEntries), name = told[0].Split(' ', 2), all = pieces.Split(';', StringSplitOptions.TrimEntries);
        try
        {
            // where rings hang at the beam depends on how large the room is shown
            foreach (string p in all.OrderBy(p => !p.StartsWith("zoom", StringComparison.Ordinal))) Add(p);
        }
        catch (Exception e) { throw new FormatException($"Room {told[0]}: {e.Message}", e); }
        if (level.Enemy is { } e1)
        {
            // This waits until all pieces are read, since the hero may be told after the enemy. An
            // enemy at 1.5 with the hero at -2 lands at 1.5 - 1.1 = 0.4; with both at one X the
            // sign is 0 and he comes down where he stood.
            float to = leap ?? e1.X + Leap * MathF.Sign(level.Player.X - e1.X);
            // Up by 1 at half way, then down to 0.1 above the start: from 1.5 to 0.4 the top is at
            // X 0.95.
            level = level with { EnemyRoute = [e1, new(Round((e1.X + to) / 2), Round(e1.Y + 1)), new(to, Round(e1.Y + .1f))] };
        }
        level = level with { Hint = told[1], Arena = [.. arena], DamagePoint = [.. dangers], Plank = [.. planks], Chains = [.. chains] };
        // The cuts are turned before the swipes are made from them. Mirror(level) leaves Swipes
        // alone, so swipes made from unturned cuts would miss the turned chains.
        var cuts = mirror ? [.. answer.Select(Mirror)] : answer;
        if (mirror) level = Mirror(level);
        return new(int.Parse(name[0]), name[1], told[2], level with { Swipes = [.. cuts.Select(c => c.Swipe(c.At))] }, cuts, unseen);
    }

    void Add(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int arrow = Array.IndexOf(words, ">");
        string[] behind = arrow < 0 ? [] : words[(arrow + 1)..];
        float[] n = words.Length > 1 && words[0] is not ("cut" or "new") ? [.. words[1].Split(',').Select(Number)] : [];
        // "by -1.4 > 1.2,3 0.8 ~0.3" has one place behind the arrow (1.2, 3), one plain number
        // (0.8) and a slack of 0.3; the comma and the tilde tell them apart.
        Spot[] points = [.. behind.Where(w => w.Contains(',')).Select(Place)];
        float[] more = [.. behind.Where(w => !w.Contains(',') && w[0] != '~').Select(Number)];
        // Numbers behind the arrow can be left out from the end only: the wait cannot be told
        // without the speed.
        float Last(int index, float other) => index < more.Length ? more[index] : other;
        Piece Simple(Look look) => new(look, n[0], n[1], n.Length > 2 ? n[2] : 1);
        switch (words[0])
        {
            case "zoom": level = level with { Zoom = n[0] }; break;
            case "mirror": mirror = true; break;
            case "unseen": unseen = true; break;
            // Loops are called Snare in the enum; other words must be names from it, in any case.
            case "new": level = level with { New = words[1] == "loop" ? Look.Snare : Enum.Parse<Look>(words[1], ignoreCase: true) }; break;
            case "blind": level = level with { IsBarrierActive = true }; break;
            case "ends": level = level with { FightEnds = (FightEnds)(int)n[0] }; break;
            case "hero": (level, last) = (level with { Player = new(n[0], n[1]) }, "player"); break;
            case "enemy": (level, last, leap) = (level with { Enemy = new(n[0], n[1]) }, "enemy", more.Length > 0 ? more[0] : null); break;
            case "robot": (level, last) = (level with { SpecialEnemy = new(n[0], n[1]) }, "special"); break;
            case "door": level = level with { Door = new(n[0], n[1]) }; break;
            case "by":
                var ring = new ChainLine(n[0], n.Length > 1 ? n[1] : Round(RopeField.Beam(level.Zoom)), last);
                // A chain travels only with exactly one place behind the arrow; without it, speed
                // and wait are not read.
                if (points is [var end]) ring = ring with { EndPoint = end, Speed = Last(0, 1), WaitTime = Last(1, 1) };
                if (Array.Find(words, w => w[0] == '~') is { } slack) ring = ring with { Slack = Number(slack[1..]) };
                chains.Add(ring);
                // The order in this list gives the letters, so a "by" put before others shifts the
                // letters that the cuts use.
                rings.Add(ring);
                break;
            // Told by its edges, kept by middle and width: "stand 1,2.5,-2" becomes X 1.75 and W
            // 1.5.
            case "stand": arena.Add(new(Look.Stand, Round((n[0] + n[1]) / 2), n[2], Round(n[1] - n[0]))); break;
            case "plank": planks.Add(Simple(Look.Plank) with { To = more[0] }); break;
            case "ferry": planks.Add(Simple(Look.Ferry) with { Points = points, Speed = Last(0, 1), Wait = Last(1, 1) }); break;
            // The path begins 0.1 above the spring itself; the text tells only the places after
            // that.
            case "spring": arena.Add(Simple(Look.Spring) with { Points = [new(n[0], Round(n[1] + .1f)), .. points] }); break;
            case "loop": Caught(Look.Snare); break;
            case "hook": Caught(Look.Hook); break;
            case "cannon": arena.Add(Simple(Look.Cannon) with { To = more[0] }); break;
            case "lever": arena.Add(Simple(Look.Lever)); break;
            case "station": arena.Add(Simple(Look.Station)); break;
            case "eye": arena.Add(new(Look.Eye, n[0], n[1], n[2], n[3])); break;
            // The index is taken before the piece is added, so it is the balloon's own: after one
            // stand it is "a1". Stands, levers and the like count too.
            case "balloon": last = $"a{arena.Count}"; arena.Add(Simple(Look.Balloon)); break;
            case "shutter": last = $"a{arena.Count}"; arena.Add(new(Look.Barrier, n[0], n[1], 1, n[2])); break;
            case "ball": last = $"{dangers.Count}"; dangers.Add(Simple(Look.Ball)); break;
            case "bomb": last = $"{dangers.Count}"; dangers.Add(Simple(Look.Bomb)); break;
            case "saw": dangers.Add(Simple(Look.Saw)); break;
            case "spikes": dangers.Add(Simple(Look.Spikes)); break;
            // Pairs of what and when, as in "cut ab 1 c 2.5". Letters are looked up at once, so
            // this piece must come after the chains, loops and hooks it names.
            case "cut": for (int i = 1; i < words.Length; i += 2) answer.Add(Cut(words[i], Number(words[i + 1]))); break;
            default: throw new FormatException($"nobody knows \"{words[0]}\"");
        }

        void Caught(Look look)
        {
            arena.Add(Simple(look) with { Points = points });
            // Only the first place gets a letter. It goes into rings and not into chains, because
            // nothing hangs there when the room opens.
            rings.Add(new(points[0].X, points[0].Y));
        }
    }

    RopeCut Cut(string what, float at)
    {
        if (what.Split('/') is [var a, var b]) { var (from, to) = (Place(a), Place(b)); return new(at, [], new(at, from.X, from.Y, to.X, to.Y)); }
        // Letters count from a, so "ac" is one swipe through the first and the third ring; an
        // unknown letter throws, and Read adds the room's number.
        return new(at, [.. what.Select(letter => rings[letter - 'a'])]);
    }

    /// <summary>
    /// The comma already parts numbers, so the decimal sign has to be a point whatever the
    /// machine's language.
    /// </summary>
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    static float Round(float value) => MathF.Round(value, 2);
    static Spot Place(string text) => text.Split(',') is [var x, var y] ? new(Number(x), Number(y)) : throw new FormatException($"\"{text}\" is no place");

    // ------------------------------------------------------------------ the other way round

    static Spot Mirror(Spot s) => new(-s.X, s.Y);
    /// <summary>
    /// What the chain holds needs no change: names such as "a1" are indexes, and mirroring keeps
    /// the order of the pieces.
    /// </summary>
    static ChainLine Mirror(ChainLine c) => c with { X = -c.X, EndPoint = c.EndPoint is { } e ? Mirror(e) : null };
    static RopeCut Mirror(RopeCut c) => new(c.At, [.. c.Chains.Select(Mirror)], c.Line is { } l ? l with { X0 = -l.X0, X1 = -l.X1 } : null);
    static RopeLevel Mirror(RopeLevel l)
    {
        // To is a place across the room like X and changes sign with it; heights and widths stay.
        static Piece[] All(Piece[] pieces) => [.. pieces.Select(p => p with { X = -p.X, To = -p.To, Points = [.. p.Points.Select(Mirror)] })];
        return l with
        {
            Arena = All(l.Arena), DamagePoint = All(l.DamagePoint), Plank = All(l.Plank), Chains = [.. l.Chains.Select(Mirror)],
            Player = Mirror(l.Player), Door = Mirror(l.Door), EnemyRoute = [.. l.EnemyRoute.Select(Mirror)],
            Enemy = l.Enemy is { } e ? Mirror(e) : null, SpecialEnemy = l.SpecialEnemy is { } s ? Mirror(s) : null,
        };
    }
}
