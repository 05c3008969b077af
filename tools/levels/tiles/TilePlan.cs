using Tessarine.Games.Tiles;

namespace Tessarine.Levels;

/// <summary>What a level shall be like; the maker finds a pile that is.</summary>
/// <param name="Size">Of the grid: 4, 6 or 8, for tiles that are large, middling or small.</param>
/// <param name="Wins">The share of games that a player wins who takes anything at every fifth click.</param>
sealed record TileWish(int Size, int Layers, (int Least, int Most) Tiles, int Faces, float Wins, params (SpecialTile Kind, int Count)[] Special)
{
    public int BombCount { get; init; } = 6;
    public bool IsRandom { get; init; }
    /// <summary>Its lowest layer, rows from the top; without one the maker draws a pattern.</summary>
    public string[]? Figure { get; init; }
}

/// <summary>The whole road: a little harder with each level, and each fifth one a little harder still.</summary>
static class TilePlan
{
    public const int Levels = 60;
    const float First = .99f, Last = .3f, Fifth = .1f;

    /// <summary>The levels that bring something new, by their index.</summary>
    static readonly (int From, SpecialTile Kind, int Count)[] news =
    [
        (4, SpecialTile.Sticky, 2), (7, SpecialTile.Locked, 3), (10, SpecialTile.TileDrop, 1), (13, SpecialTile.Leaf, 2), (16, SpecialTile.Bomb, 1),
        (19, SpecialTile.Curtain, 4), (25, SpecialTile.Ladybug, 1), (28, SpecialTile.Wrapper, 6),
    ];
    /// <summary>From here on bombs are short.</summary>
    const int ShortBombs = 38;

    /// <summary>The last one is dealt anew each time; glue makes it as hard as those before it.</summary>
    public static IEnumerable<TileWish> Wishes => Enumerable.Range(1, Levels - 2).Select(Wish).Append(new(8, 3, (90, 105), 10, Last, (SpecialTile.Sticky, 10)) { IsRandom = true });

    /// <summary>Nothing leads to them yet.</summary>
    public static readonly TileWish[] Daily = [new(4, 3, (36, 60), 7, .8f), new(6, 3, (48, 72), 8, .7f)];

    static TileWish Wish(int level)
    {
        var figure = TileFigures.Of(level);
        float way = level / (Levels - 1f);
        float wins = First - (First - Last) * MathF.Pow(way, .8f) - (level % 5 == 4 && level > 5 ? Fifth : 0);
        int size = figure != null ? figure[0].Length + figure[0].Length % 2 : level < 6 ? 4 : level < 24 ? 4 + level % 3 / 2 * 2 : level % 4 == 0 ? 8 : 6;
        int layers = level < 3 ? 2 : level < 12 ? 3 : level == 24 ? 4 : level < 30 ? 3 + level % 2 : 4 + level % 3 / 2;
        int least = (int)(21 + 75 * MathF.Pow(way, .75f)), faces = level < 3 ? 4 + level : level < 10 ? 5 + level / 4 : Math.Clamp(7 + (int)(7 * way) + level % 3 - 1, 6, 14);
        return new(size, layers, (least, least + 18), faces, MathF.Max(.27f, wins), Kinds(level)) { BombCount = level < ShortBombs ? 6 : 3, Figure = figure };
    }

    /// <summary>What is new comes alone; later two kinds meet, and each third level is plain.</summary>
    static (SpecialTile, int)[] Kinds(int level)
    {
        if (news.FirstOrDefault(n => n.From == level) is { Count: > 0 } now) return [(now.Kind, now.Count)];
        var known = news.Where(n => n.From < level).ToArray();
        if (known.Length == 0 || level % 3 == 2 && level < 40) return [];
        var one = known[level * 7 % known.Length];
        var two = known[(level * 7 + 1 + level % 3) % known.Length];
        return level < 22 || one.Kind == two.Kind ? [(one.Kind, one.Count + (one.Kind == SpecialTile.Ladybug ? 0 : 1))] : [(one.Kind, one.Count), (two.Kind, two.Count)];
    }
}
