using System.Numerics;
using Tessarine.Games.Blocks.Hexagon;

namespace Tessarine.Levels;

/// <summary>Lays the prints of all pieces into the tray, with a free cell between any two and as far apart as they can be.</summary>
static class PrintMaker
{
    const int Tries = 240;

    public static Piece[]? Lay(IReadOnlyList<Piece> pieces, float r, Random random)
    {
        HexCell[] tray = [.. from c in Enumerable.Range(0, 20) from row in Enumerable.Range(0, 10) select new HexCell(c, row)];
        tray = [.. tray.Where(c => CombLayout.FitsTray([new(0, 0), c], r))];
        (float Room, Piece[] Laid) best = (0, []);
        for (int i = 0; i < Tries; i++)
            if (Try(pieces, tray, packed: i % 2 == 0, random) is { } laid && CombLayout.FitsTray([.. laid.SelectMany(p => p.At(p.bottomPosition))], r) && Room(laid) is var room && room > best.Room)
                best = (room, laid);
        return best.Room > 0 ? best.Laid : null;
    }

    static Piece[]? Try(IReadOnlyList<Piece> pieces, HexCell[] tray, bool packed, Random random)
    {
        var free = tray.ToHashSet();
        var laid = new Piece[pieces.Count];
        foreach (var piece in pieces.OrderByDescending(p => p.defaultPositions.Length + random.NextDouble() * 2))
        {
            var places = tray.Where(a => piece.At(a).All(free.Contains)).ToArray();
            if (places.Length == 0) return null;
            // a packed one wastes as little as it can
            var at = packed ? places.MinBy(a => Around(piece, a).Count(free.Contains) + random.NextDouble() * 2) : places[random.Next(places.Length)];
            foreach (var c in Around(piece, at)) free.Remove(c);
            laid[piece.id] = piece with { bottomPosition = at };
        }
        return laid;
    }

    static HashSet<HexCell> Around(Piece piece, HexCell at) => [.. piece.At(at).SelectMany(c => c.Neighbours.Append(c))];

    /// <summary>The narrowest gap, then all of them: prints spread over the whole tray.</summary>
    static float Room(Piece[] laid)
    {
        float narrowest = 9, all = 0;
        for (int i = 0; i < laid.Length; i++)
        {
            float gap = 9;
            for (int k = 0; k < laid.Length; k++)
                if (k != i) gap = MathF.Min(gap, (from a in laid[i].At(laid[i].bottomPosition) from b in laid[k].At(laid[k].bottomPosition) select Vector2.Distance(a.Centre, b.Centre)).Min());
            (narrowest, all) = (MathF.Min(narrowest, gap), all + gap);
        }
        return narrowest + all / laid.Length;
    }
}
