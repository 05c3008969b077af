using System.Collections.Concurrent;
using System.Numerics;
using Tessarine.Games.Drawing.Glass;

namespace Tessarine.Levels;

/// <summary>
/// Makes glass levels that a straight line wins harder: something stands in the way of such lines, first of all the piece that
/// the level brings, and a stroke that leads round it is sought and proved. Levels that are hard enough, and for which their
/// new piece matters, stay as they are.
/// </summary>
static class GlassBlocker
{
    const int First = 11, Candidates = 400, Guesses = 26, Draws = 3000;
    /// <summary>Straight lines of eighteen that may win.</summary>
    const int Most = 4;
    /// <summary>Of twelve strokes roughly like the hint, so many win.</summary>
    const int Rough = 12, LeastRough = 6;
    /// <summary>So many straight lines must end otherwise without the new piece, unless the hint needs it.</summary>
    const float LeastDecided = .25f;
    const float Patience = 4.5f, Decided = 12;

    static readonly Vector2[] shifts = [new(11, 0), new(-11, 0), new(0, 11), new(0, -11), new(11, 11), new(-11, -11)];

    [Makes("glass-harder")]
    public static string Run(Wanted wanted)
    {
        string file = wanted.Game("drawing/glass/levels/glass.json");
        int[] numbers = wanted.Numbers.Length > 0 ? wanted.Numbers : [.. Enumerable.Range(First, GlassLevels.Count - First + 1)];
        int made = 0;
        Parallel.ForEach(Partitioner.Create(numbers, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = 4 }, n =>
        {
            var level = GlassLevels.Get(n);
            if (!Winning(n, level).Skip(Most * level.Taps.Count(t => !t.Lava)).Any() && GlassTrial.Play(n, level, level.Solution).Won && Matters(n, level)) return;
            var found = Harden(n, level, new(wanted.Seed + n));
            Console.WriteLine($"{n,3} {(found != null ? "made" : "STILL EASY")}");
            if (found == null) return;
            lock (file) { Write(file, n, found); made++; }
        });
        return $"{made} glass levels made harder";
    }

    static bool Matters(int n, GlassLevel level) => n < GlassLevels.FirstWithNewPiece || GlassTrial.NewPieceDecides(n, level) >= LeastDecided;
    static bool Wins(int n, GlassLevel level, Vector2[] line) => GlassTrial.Play(n, level, GlassTrial.Line(line), seconds: Decided).Won;
    static IEnumerable<Vector2[]> Winning(int n, GlassLevel level) => GlassTrial.StraightLines(level).Where(l => Wins(n, level, l));

    static GlassLevel? Harden(int n, GlassLevel first, Random random)
    {
        // a hint's ink is known only with the hint: until then there is plenty
        first = first with { Solution = GlassTrial.Line(new(-4, -5), new(4, 5)) };
        int most = Most * first.Taps.Count(t => !t.Lava);
        for (int i = 0; i < Candidates; i++)
        {
            // where there is no room for it, the others move
            var level = i < Candidates / 4 ? first : Moved(first, new(Spread(random, .8f), Spread(random, .6f)));
            LevelPiece? piece = null;
            if (Hanging(level).Where(p => GlassLevels.IsNewPiece(n, p)).ToArray() is { Length: > 0 } brought)
            {
                var old = brought[random.Next(brought.Length)];
                // pegs give way to it
                level = level with { Pieces = [.. level.Pieces.Where(p => p != old && (p.Kind != "peg" || p.Wanders || random.Next(2) == 0))] };
                if (Enumerable.Range(0, Draws).Select(_ => Put(level, old, random)).FirstOrDefault(p => p != null) is not { } put) continue;
                level = level with { Pieces = [.. level.Pieces, piece = put] };
            }
            Vector2[][] winning = [.. Winning(n, level)];
            if (winning.Length > most)
            {
                if (Enumerable.Range(0, Draws).Select(_ => Block(level, winning, random)).FirstOrDefault(p => p != null) is not { } block) continue;
                level = level with { Pieces = [.. level.Pieces, piece = block] };
                // all of them: a line that lost before may win by what stands there now
                if (Winning(n, level).Skip(most).Any()) continue;
            }
            if (piece == null || Way(n, level, piece, random) is not { } way) continue;
            level = level with { Solution = GlassTrial.Line(way) };
            if (Matters(n, level) && Holds(n, level, way, random)) return level;
        }
        return null;
    }

    /// <summary>The new piece somewhere between tap and glass, clear of everything else.</summary>
    static LevelPiece? Put(GlassLevel level, LevelPiece piece, Random random)
    {
        var lines = GlassTrial.StraightLines(level).ToArray();
        var line = lines[random.Next(lines.Length)];
        var at = Vector2.Lerp(line[0], line[1], .1f + .7f * random.NextSingle()) + new Vector2(Spread(random, .6f), Spread(random, .9f));
        piece = piece with { X = Round(at.X), Y = Round(at.Y) };
        return IsFree(level, piece) ? piece : null;
    }

    /// <summary>All that hangs in the air, together; what stands on the table stays.</summary>
    static LevelPiece[] Hanging(GlassLevel level) => [.. level.Pieces.Where(p => p.Y > -4 && p.Kind != "block")];
    static GlassLevel Moved(GlassLevel level, Vector2 by)
    {
        var hanging = Hanging(level);
        bool fits = hanging.All(p => MathF.Abs(p.X + by.X) + p.W / 2 <= MathF.Max(4.2f, MathF.Abs(p.X) + p.W / 2) && p.Y + by.Y + p.H / 2 < 2.1f
            && (MathF.Abs(p.X + by.X - level.Glass.X) > 2 + p.W / 2 || p.Y + by.Y - p.H / 2 > level.Glass.Y + 4));
        return fits ? level with { Pieces = [.. level.Pieces.Select(p => hanging.Contains(p) ? p with { X = Round(p.X + by.X), Y = Round(p.Y + by.Y) } : p)] } : level;
    }

    /// <summary>A peg or a wall that most of the winning lines run into, clear of everything else.</summary>
    static LevelPiece? Block(GlassLevel level, Vector2[][] lines, Random random)
    {
        var line = lines[random.Next(lines.Length)];
        var at = Vector2.Lerp(line[0], line[1], .25f + .55f * random.NextSingle()) + new Vector2(Spread(random, .5f), Spread(random, .5f));
        float size = .9f + .8f * random.NextSingle();
        var piece = random.Next(2) == 0
            ? new LevelPiece("peg") { W = Round(size), H = Round(size) }
            : new LevelPiece("shelf") { W = .5f, H = Round(1 + size), Turn = random.Next(3) * 15 - 15 };
        piece = piece with { X = Round(at.X), Y = Round(at.Y) };
        return IsFree(level, piece) && lines.Count(l => !Meets(l, piece)) <= Most ? piece : null;
    }

    static bool IsFree(GlassLevel level, LevelPiece piece)
    {
        Vector2 at = new(piece.X, piece.Y), far = new(MathF.Abs(piece.MoveX), MathF.Abs(piece.MoveY));
        float reach = MathF.Max(piece.W, piece.H) / 2;
        return MathF.Abs(at.X) + reach + far.X < 4.1f && at.Y + reach + far.Y < 2.1f
            && level.Pieces.All(p => Vector2.Distance(at, new(p.X, p.Y)) > reach + (p.W + p.H) / 4 + .35f + MathF.Abs(p.MoveX) + MathF.Abs(p.MoveY) + far.X + far.Y)
            && (MathF.Abs(at.X - level.Glass.X) > 2.1f * level.Glass.Size + reach || at.Y - reach > level.Glass.Y + 4.2f * level.Glass.Size);
    }

    static bool Meets(Vector2[] line, LevelPiece piece)
    {
        float turn = piece.Turn * MathF.PI / 180, half = (piece.H - piece.W) / 2;
        Vector2 middle = new(piece.X, piece.Y), along = new(-MathF.Sin(turn), MathF.Cos(turn));
        return Enumerable.Range(0, 31).Any(i =>
        {
            var p = Vector2.Lerp(line[0], line[1], i / 30f) - middle;
            return Vector2.Distance(p, along * Math.Clamp(Vector2.Dot(p, along), -half, half)) < piece.W / 2;
        });
    }

    /// <summary>From beneath the tap over or under the piece to the glass.</summary>
    static Vector2[]? Way(int n, GlassLevel level, LevelPiece piece, Random random)
    {
        var lines = GlassTrial.StraightLines(level).ToArray();
        float reach = MathF.Max(piece.W, piece.H) / 2 + .4f;
        var tried = new List<(int Drops, Vector2[] Way)>();
        for (int i = 0; i < Guesses; i++)
        {
            Vector2[] way;
            if (i >= Guesses / 2 && tried.Count > 0)
                way = [.. tried.MaxBy(t => t.Drops).Way.Select(p => p + new Vector2(Spread(random, .5f), Spread(random, .5f)))];
            else
            {
                var line = lines[random.Next(lines.Length)];
                float over = random.Next(3) == 0 ? -1 : 1;
                way = [line[0] + new Vector2(Spread(random, .5f), .5f + Spread(random, .6f)), new(piece.X + Spread(random, .4f), piece.Y + over * (reach + .5f * random.NextSingle())), line[1] + new Vector2(Spread(random, .4f), Spread(random, .4f))];
            }
            way = [.. way.Select(p => new Vector2(Round(Math.Clamp(p.X, -4.2f, 4.2f)), Round(Math.Clamp(p.Y, -5.3f, 5.3f))))];
            var t = GlassTrial.Play(n, level, GlassTrial.Line(way), seconds: Patience);
            if (t is { Won: true, Clear: true, FirstDrop: < 1.9f }) return way;
            if (t.Clear) tried.Add((t.Drops, way));
        }
        return null;
    }

    /// <summary>Wins with every shift, chance and start, with the ink that the level gives; and often when it is drawn only roughly so.</summary>
    static bool Holds(int n, GlassLevel level, Vector2[] way, Random random)
    {
        var hint = GlassTrial.Line(way);
        (Vector2, int, float)[] trials = [(default, 1, 0), .. shifts.Select(s => (s, 1, 0f)), (default, 2, 0), (default, 3, .5f), .. level.Wanders ? [(default, 1, .7f), (default, 1, 1.4f), (default, 1, 2.3f), (default, 1, 3.1f)] : Array.Empty<(Vector2, int, float)>()];
        foreach (var (aside, seed, wait) in trials)
            if (GlassTrial.Play(n, level, hint, aside, seed, wait, Patience) is not { Won: true, FirstDrop: <= 1.95f, Ink: > 75 } t || !t.Clear && aside == default) return false;
        if (GlassTrial.Play(n, level, GlassTrial.Corner).Won) return false;
        int rough = 0;
        for (int i = 0; i < Rough && rough < LeastRough; i++)
        {
            var aside = new Vector2(Spread(random, .4f), Spread(random, .4f));
            if (GlassTrial.Play(n, level, GlassTrial.Line([.. way.Select(p => p + aside + new Vector2(Spread(random, .3f), Spread(random, .3f)))]), seconds: Decided).Won) rough++;
        }
        return rough >= LeastRough;
    }

    static float Spread(Random r, float far) => (r.NextSingle() * 2 - 1) * far;
    static float Round(float x) => MathF.Round(x, 2);

    /// <summary>One line a level; the others stay as they are.</summary>
    static void Write(string file, int n, GlassLevel level)
    {
        string[] lines = File.ReadAllLines(file);
        int from = lines[n].IndexOf("\"pieces\":[", StringComparison.Ordinal);
        lines[n] = $"{lines[n][..from]}\"pieces\":[{string.Join(',', level.Pieces.Select(Text))}],\"solution\":\"{level.Solution}\"}}{(lines[n].EndsWith(',') ? "," : "")}";
        File.WriteAllLines(file, lines);
    }

    static string Text(LevelPiece p)
    {
        string More(string name, float value, float usual = 0) => value == usual ? "" : FormattableString.Invariant($",\"{name}\":{value}");
        return FormattableString.Invariant($"{{\"kind\":\"{p.Kind}\",\"x\":{p.X},\"y\":{p.Y},\"w\":{p.W},\"h\":{p.H}")
            + More("turn", p.Turn) + More("moveX", p.MoveX) + More("moveY", p.MoveY) + More("swing", p.Swing) + More("speed", p.Speed, 1)
            + (p.Kind is "block" or "ball" ? More("hue", p.Hue, -1) : "") + (p.Left ? ",\"left\":true" : "") + "}";
    }
}
