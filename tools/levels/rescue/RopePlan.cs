using System.Numerics;
using Tessarine.Games.Rescue.Rope;
using RopeLevel = Tessarine.Games.Rescue.Rope.Levels;

namespace Tessarine.Levels;

/// <summary>One cut of a solution: chains of the plan that one swipe or several at once take, and how long to wait before it.</summary>
/// <param name="Wait">Seconds behind the cut before; nothing lets the maker look for the moment.</param>
sealed record RopeCut(ChainLine[] Chains, float? Wait = null);

/// <summary>Puts an arena together, always from left to right; the maker may mirror it.</summary>
sealed class RopePlan(Random random)
{
    public const float Top = 4.17f, Low = -1.9f, Wall = 3.1f;
    readonly List<Piece> arena = [], dangers = [], planks = [];
    readonly List<ChainLine> chains = [];
    public readonly List<RopeCut> Script = [];
    public RopeLevel Level = new();

    public float Any(float a, float b) => MathF.Round(a + (b - a) * random.NextSingle(), 2);
    public RopeLevel Done => Level with { Arena = [.. arena], DamagePoint = [.. dangers], Plank = [.. planks], Chains = [.. chains] };

    public ChainLine Chain(float x, float y, string holds = "player") { var c = new ChainLine(MathF.Round(x, 2), MathF.Round(y, 2), holds); chains.Add(c); return c; }
    public ChainLine Chain(ChainLine c) { chains.Add(c); return c; }
    public RopePlan Then(float? wait, params ChainLine[] cut) { Script.Add(new(cut, wait)); return this; }

    /// <summary>A stand from one x to another; with a door if it has a place on it.</summary>
    public void Stand(float left, float right, float y = Low, float? door = null)
    {
        arena.Add(new(Look.Stand, MathF.Round((left + right) / 2, 2), y, MathF.Round(right - left, 2)));
        if (door is { } x) Level = Level with { Door = new(x, y) };
    }
    public void Add(Piece p) => (p.Kind == UsedTags.DamagePoint ? dangers : p.Look is Look.Plank or Look.Ferry ? planks : arena).Add(p);

    /// <summary>
    /// The hero hangs between two chains. Without the first he swings about the pivot, which lies above his hands when he rests.
    /// </summary>
    public (ChainLine First, ChainLine Second) Swing(float hero, float pivot, float depth, float top = Top)
    {
        Level = Level with { Player = new(hero, MathF.Round(top - depth - RopeField.GripY, 2)) };
        float way = MathF.Sign(pivot - hero);
        return (Chain(hero - way * (RopeField.GripX + .15f), top), Chain(pivot + way * RopeField.GripX, top));
    }

    /// <summary>Hangs plumb in a chain of its own.</summary>
    public ChainLine Ball(float x, float y, Look look = Look.Ball)
    {
        dangers.Add(new(look, x, y));
        return Chain(x, Top, $"{dangers.Count - 1}");
    }

    /// <summary>Stands there; its route leads towards the hero's landing.</summary>
    public void Enemy(float x, float y, float leaps) =>
        Level = Level with { Enemy = new(x, y), EnemyRoute = [new(x, y), new(MathF.Round((x + leaps) / 2, 2), y + 1), new(leaps, y + .1f)] };

    /// <summary>Everything the other way round.</summary>
    public static RopeLevel Mirror(RopeLevel l)
    {
        static Spot Turn(Spot s) => new(-s.X, s.Y);
        static Piece[] All(Piece[] pieces) => [.. pieces.Select(p => p with { X = -p.X, To = -p.To, Points = [.. p.Points.Select(Turn)] })];
        return l with
        {
            Arena = All(l.Arena), DamagePoint = All(l.DamagePoint), Plank = All(l.Plank),
            Chains = [.. l.Chains.Select(RopePlan.Turn)],
            Player = Turn(l.Player), Door = Turn(l.Door), EnemyRoute = [.. l.EnemyRoute.Select(Turn)],
            Enemy = l.Enemy is { } e ? Turn(e) : null, SpecialEnemy = l.SpecialEnemy is { } s ? Turn(s) : null,
        };
    }

    public static ChainLine Turn(ChainLine c) => c with { X = -c.X, EndPoint = c.EndPoint is { } e ? new(-e.X, e.Y) : null };
}
