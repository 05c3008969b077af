using System.Numerics;
using Tessarine.Games.Arcade.Spear;
using static Tessarine.Levels.SpearHand;

namespace Tessarine.Levels;

/// <summary>
/// Players who know one trick instead of the room's idea. Each begins at any moment and has as many throws as earn three stars.
/// </summary>
sealed class SpearPlayers(SpearRoom room)
{
    public const int Games = 30;
    /// <summary>The height of a figure's middle, and degrees by which a hand misses.</summary>
    const float Middle = 175, Off = 2, Tremble = 1.5f;
    const float Longest = 9;

    readonly int par = room.Par;
    readonly List<Vector2> line = [];

    delegate Vector2 Player(SpearLevelManager game, (float Low, float High)[] ranges, int turn, Random random);

    /// <summary>Drags anyhow, sideways and up or down.</summary>
    public double Flicker(int games = 1500, int throws = 1) => Wins(Flick, games, throws * par);
    /// <summary>Never drags.</summary>
    public double Tapper() => Wins((_, _, _, _) => default, Games);
    /// <summary>Drags as far as he can, next time the other way.</summary>
    public double Swinger() => Math.Max(Swings(1), Swings(-1));
    public double Pointer() => Wins(Point, Games);
    public double Watcher() => Wins(Watch, Games);
    public double Patient() => Wins(WatchPatiently, Games);
    /// <summary>Turns to where the aim lines are longest.</summary>
    public double Far() => Wins((game, ranges, turn, random) => Watch(game, ranges, turn, random, LineLength), Games);
    /// <summary>Always through a ring, and past the figures; without a ring he watches the lines.</summary>
    public double Ringer() => Wins((game, ranges, turn, random) => Watch(game, ranges, turn, random, PastThroughRing), Games);
    /// <summary>Counts those on the ways of the prongs, too.</summary>
    public double Counter() => Wins((game, ranges, turn, random) => Watch(game, ranges, turn, random, OnLinesAndProngs), Games);

    double Swings(int down) => Wins((_, _, turn, _) => new Vector2(1, down) * (turn % 2 == 0 ? SpearLevelManager.TurnOfWidth : -SpearLevelManager.TurnOfWidth), Games);

    double Wins(Player player, int games, int? throws = null)
    {
        int won = 0;
        for (int i = 0; i < games; i++)
        {
            var random = new Random(i);
            var game = new SpearLevelManager(room, random) { Now = random.NextSingle() * Longest };
            for (int turn = 0; turn < (throws ?? par) && !game.isLevelEnd; turn++)
            {
                var ranges = Ranges(game);
                game = Throw(game, ranges, player(game, ranges, turn, random), random.Next());
            }
            if (game.isLevelEnd) won++;
        }
        return won / (double)games;
    }

    static Vector2 Flick(SpearLevelManager game, (float Low, float High)[] ranges, int turn, Random random) =>
        new(Along(game, ranges, Vector2.UnitX).Any(random), Along(game, ranges, Vector2.UnitY).Any(random));

    static float Miss(Random random, float most) => most * (2 * random.NextSingle() - 1);

    /// <summary>The spear that is nearest to a figure is turned straight at its middle.</summary>
    Vector2 Point(SpearLevelManager game, (float Low, float High)[] ranges, int turn, Random random)
    {
        var (s, to) = (
            from spear in game.spears
            from f in room.Figures.Where((_, i) => (game.Taken >> i & 1) == 0)
            let way = f.At(game.Now) - new Vector2(0, Middle) - spear.refPoint
            select (spear, way)).MinBy(x => x.way.LengthSquared());
        return s.normalVector.Turned(90) * (Directions.Angle(s.normalVector, to) - s.Rest + Miss(random, Off));
    }

    // ------------------------------------------------------------------ who watches the aim lines

    Vector2 Watch(SpearLevelManager game, (float Low, float High)[] ranges, int turn, Random random) => Watch(game, ranges, turn, random, OnLines);

    /// <summary>Turns degree by degree from end to end, and lets go in the middle of the widest turn that he likes best: mostly where it startles most figures.</summary>
    Vector2 Watch(SpearLevelManager game, (float Low, float High)[] ranges, int turn, Random random, Func<SpearLevelManager, int> likes)
    {
        var (most, _, drag) = Sweeps(game, ranges).Select(sweep => Widest(game, ranges, sweep, default, likes)).MaxBy(best => (best.Most, best.Run));
        if (most == 0) return likes == OnLines ? Flick(game, ranges, turn, random) : Watch(game, ranges, turn, random, OnLines);
        return drag + new Vector2(Miss(random, Tremble), Miss(random, Tremble));
    }

    int OnLines(SpearLevelManager game) => BitOperations.PopCount(Met(game, prongs: false));
    int OnLinesAndProngs(SpearLevelManager game) => BitOperations.PopCount(Met(game, prongs: true));
    int PastThroughRing(SpearLevelManager game) =>
        game.spears.Exists(s => { game.ReflectionUpdate(s, line); return game.Prongs(line).Any(); }) ? room.Figures.Length + 1 - OnLines(game) : 0;

    uint Met(SpearLevelManager game, bool prongs)
    {
        uint met = 0;
        foreach (var s in game.spears)
        {
            met |= game.ReflectionUpdate(s, line);
            if (prongs) foreach (var (from, to) in game.Prongs(line)) met |= game.Met(from, to);
        }
        return met;
    }

    /// <summary>In steps that an eye can tell apart.</summary>
    int LineLength(SpearLevelManager game)
    {
        const float step = 60;
        float length = 0;
        foreach (var s in game.spears)
        {
            game.ReflectionUpdate(s, line);
            for (int i = 1; i < line.Count; i++) length += Vector2.Distance(line[i - 1], line[i]);
        }
        return (int)(length / step);
    }

    /// <summary>Sideways first; there he stays and goes up and down; then sideways once more.</summary>
    Vector2 WatchPatiently(SpearLevelManager game, (float Low, float High)[] ranges, int turn, Random random)
    {
        var (most, drag) = (0, Vector2.Zero);
        foreach (var axis in (Vector2[])[Vector2.UnitX, Vector2.UnitY, Vector2.UnitX])
            (most, _, drag) = Widest(game, ranges, Along(game, ranges, axis), drag * (Vector2.One - axis), OnLines);
        return most == 0 ? Flick(game, ranges, turn, random) : drag + new Vector2(Miss(random, Tremble), Miss(random, Tremble));
    }

    (int Most, int Run, Vector2 Drag) Widest(SpearLevelManager game, (float Low, float High)[] ranges, SpearHand.Sweep sweep, Vector2 from, Func<SpearLevelManager, int> likes)
    {
        (int Most, int Run, Vector2 Drag) best = (-1, 0, from);
        for (int d = sweep.Low, before = -1, run = 0; d <= sweep.High; d++)
        {
            Turn(game, ranges, from + sweep.Axis * d);
            int count = likes(game);
            run = count == before ? run + 1 : 0;
            before = count;
            if (count > best.Most || count == best.Most && run > best.Run) best = (count, run, from + sweep.Axis * (d - run / 2f));
        }
        return best;
    }

    // ------------------------------------------------------------------ who knows the answer

    /// <summary>Share of games won by the stored answer with a hand so many degrees off, and early or late where somebody walks.</summary>
    public double Knows(float off, int games = 200, float late = .3f)
    {
        int won = 0;
        for (int i = 0; i < games; i++)
        {
            var random = new Random(i);
            if (Plays([.. room.Solution!.Touches.Select(t =>
                (t.Pause + (late == 0 ? 0 : Miss(random, MathF.Min(late, t.Pause))), Degrees(t) + new Vector2(Miss(random, off), Miss(random, off))))], i)) won++;
        }
        return won / (double)games;
    }

    /// <summary>Whether these throws win, each after its pause.</summary>
    public bool Plays((float Pause, Vector2 Drag)[] throws, int seed = 1)
    {
        var game = new SpearLevelManager(room, new(1));
        foreach (var (pause, drag) in throws)
        {
            if (game.isLevelEnd) return false;
            game.Now += pause + Drags;
            game = Throw(game, Ranges(game), drag, seed);
        }
        return game.isLevelEnd;
    }

    /// <summary>Seconds of a stored drag.</summary>
    const float Drags = .4f;
}
