using Tessarine.Common;
using Tessarine.Games.Tiles;

namespace Tessarine.Levels;

/// <summary>Makes the levels of the tile game: it draws piles, deals them, lets players try, and keeps what comes nearest to the wish.</summary>
static class TileMaker
{
    const int Drawings = 50_000, Piles = 70, Tries = 40, Finalists = 6, LongTries = 300;
    const int LeastFaces = 5;
    /// <summary>Shares of games that a sensible player has to win.</summary>
    const float Least = .55f;

    /// <summary>Faces of one colour are dealt together only when there are more faces than colours.</summary>
    static readonly TileType[][] colours =
    [
        [TileType.Flower1, TileType.Cap, TileType.Eggplant, TileType.Honey], [TileType.Grapes], [TileType.Bee, TileType.Corn, TileType.Fire], [TileType.Field, TileType.Leaf],
        [TileType.Carrot], [TileType.Flower2, TileType.Gift, TileType.Crown], [TileType.Compass, TileType.Gem], [TileType.Flower], [TileType.Bolt, TileType.Cone], [TileType.Axe],
    ];

    public sealed record Made(LevelData Level, float Wins, float Sensible, float Careless);

    public static Made Make(TileWish wish, int seed)
    {
        var random = new Random(seed);
        var near = Enumerable.Repeat(0, Drawings).Select(_ => Draw(wish, random)).OfType<LevelData>().Take(Piles)
            .Select(l => (Level: l, Wins: Share(l, Tries, 5))).OrderBy(m => MathF.Abs(m.Wins - wish.Wins)).Take(Finalists).Select(m => Measure(m.Level, LongTries)).ToArray();
        if (near.Length == 0) throw new InvalidOperationException($"No pile is like {wish}");
        // whoever plays with his eyes open has to win more often than not
        return near.Where(m => m.Sensible >= Least).DefaultIfEmpty(near.MaxBy(m => m.Sensible)!).MinBy(m => MathF.Abs(m.Wins - wish.Wins))!;
    }

    public static Made Measure(LevelData level, int tries) => new(level, Share(level, tries, 5), Share(level, tries, 0), Share(level, tries, 1));

    /// <summary>How often a player wins who takes anything at every so many a click.</summary>
    static float Share(LevelData level, int tries, int slipEvery)
    {
        int won = 0;
        for (int i = 0; i < tries; i++) if (new TilePlayer(i) { SlipEvery = slipEvery }.Play(Begin(level, i)) != null) won++;
        return won / (float)tries;
    }

    static LevelManager Begin(LevelData level, int seed)
    {
        var play = new LevelManager(level, seed);
        play.holder.ConvertTo8Tile();
        play.generator.Open();
        return play;
    }

    // ------------------------------------------------------------------ a pile with its faces

    static LevelData? Draw(TileWish wish, Random random)
    {
        if (TilePile.Make(wish, random) is not { } layers) return null;
        var level = new LevelData { grid = TilePile.Grid(wish.Size, layers.Count), isRandom = wish.IsRandom, typesCount = wish.IsRandom ? wish.Faces : 0 };
        var baseType = wish.IsRandom ? EditorTileType.Random : EditorTileType.Type;
        foreach (var cells in layers) level.layers.Add(new() { values = [.. cells.Select(c => new TileValue { baseType = baseType, position = c })] });
        if (wish.Figure != null) TileFigures.Centre(level);
        foreach (var (kind, count) in wish.Special) if (!TileKinds.Lay(level, kind, count, wish.BombCount, random)) return null;
        // the game deals it, each time anew
        if (wish.IsRandom) return level.Cells.Count() % 3 == 0 ? level : null;
        // with fewer faces a high pile is as hard as a low one with many
        return Deal(level, random.Next(Math.Max(Math.Min(wish.Faces, LeastFaces), wish.Faces - 4), wish.Faces + 1), random) ? level : null;
    }

    /// <summary>Every face three times, six times, ...; queues count, a dispenser's own face doesn't.</summary>
    public static bool Deal(LevelData level, int faces, Random random)
    {
        var cells = level.Cells.Where(c => c.special != SpecialTile.TileDrop).ToArray();
        int count = cells.Length + level.drop.drops.Sum(d => d.types.Count);
        if (count % 3 != 0) return false;
        var drawn = Faces(Math.Min(faces, count / 3), random);
        var deal = Enumerable.Range(0, count).Select(i => drawn[i / 3 % drawn.Length]).ToList();
        foreach (var cell in cells) cell.type = deal.RandomElementAndRemove(random);
        foreach (var queue in level.drop.drops) for (int i = 0; i < queue.types.Count; i++) queue.types[i] = deal.RandomElementAndRemove(random);
        return true;
    }

    static TileType[] Faces(int count, Random random)
    {
        List<TileType> order = [];
        var left = colours.Select(c => c.ToList()).ToList();
        while (left.Count > 0)
        {
            foreach (var colour in left.ToArray().RandomElementsArray(left.Count, random: random)!) order.Add(colour.RandomElementAndRemove(random));
            left.RemoveAll(c => c.Count == 0);
        }
        return [.. order.Take(count)];
    }
}
