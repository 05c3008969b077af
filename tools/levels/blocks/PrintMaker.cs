using System.Numerics;
using Tessarine.Games.Blocks.Hexagon;

namespace Tessarine.Levels;

/// <summary>Lays the prints of all pieces into the tray, with a free cell between any two and as far apart as they can be.</summary>
static class PrintMaker
{
    const int Tries = 240, Rounds = 3;

    public static Piece[]? Lay(IReadOnlyList<Piece> pieces, float r, Random random)
    {
        HexCell[] tray = [.. from c in Enumerable.Range(0, 20) from row in Enumerable.Range(0, 10) select new HexCell(c, row)];
        tray = [.. tray.Where(c => CombLayout.FitsTray([new(0, 0), c], r))];
        (float Room, Piece[] Laid) best = (0, []);
        for (int i = 0; i < Tries; i++)
            if (Try(pieces, tray, packed: i % 2 == 0, random) is { } laid && CombLayout.FitsTray([.. laid.SelectMany(p => p.At(p.bottomPosition))], r) && Room(laid) is var room && room > best.Room)
                best = (room, laid);
        if (best.Room == 0) return null;
        for (int i = 0; i < Rounds * pieces.Count; i++) Spread(best.Laid, i % pieces.Count, tray, r);
        return best.Laid;
    }

    /// <summary>One print moves to where it leaves most room.</summary>
    static void Spread(Piece[] laid, int one, HexCell[] tray, float r)
    {
        var others = laid.Where(p => p.id != one).SelectMany(p => p.At(p.bottomPosition)).ToHashSet();
        laid[one] = tray.Select(at => laid[one] with { bottomPosition = at })
            .Where(p => !Around(p, p.bottomPosition).Overlaps(others) && CombLayout.FitsTray([.. others, .. p.At(p.bottomPosition)], r) && p.At(p.bottomPosition)
                .All(c => c is { Column: >= 0, Row: >= 0 }))
            .Append(laid[one]).MaxBy(p => Room([.. laid.Select(q => q.id == one ? p : q)]))!;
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

    /// <summary>Prints push each other away, near ones the most: so they spread over the whole tray.</summary>
    static float Room(Piece[] laid)
    {
        Vector2[][] prints = [.. laid.Select(p => p.At(p.bottomPosition).Select(c => c.Centre).ToArray())];
        float push = 0;
        for (int i = 0; i < prints.Length; i++)
            for (int k = 0; k < i; k++) push += 1 / (from a in prints[i] from b in prints[k] select Vector2.DistanceSquared(a, b)).Min();
        return 1 / push;
    }
}
