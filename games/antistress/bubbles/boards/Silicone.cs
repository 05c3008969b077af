namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>The outline of a board and its coloured parts, grown around the bubbles.</summary>
public sealed class Silicone : IDisposable
{
    /// <summary>How far notches between the outer bubbles are closed, in shares of their distance.</summary>
    const float Closing = .24f;
    /// <summary>
    /// Neighbouring parts lie over one another by this, so that no light shows between them; and each cell by a little
    /// more than the last, because shapes whose edges run into one another don't join soundly.
    /// </summary>
    const float Overlap = .5f, More = .01f;

    public SKPath Outline { get; }
    public IReadOnlyList<(Hue Hue, SKPath Path)> Parts { get; }

    public Silicone(BoardShape board)
    {
        Outline = Around(board);
        Parts = [.. board.Spots.GroupBy(s => s.Hue.Name).Select(same => (same.First().Hue, Part(board, same)))];
    }

    /// <summary>Discs around all bubbles; then grown and shrunk again, which fills the gaps and rounds the notches.</summary>
    static SKPath Around(BoardShape board)
    {
        using var raw = Kit.Build(b => { foreach (var s in board.Spots) b.AddCircle(s.At.X, s.At.Y, board.Edge); });
        using var discs = raw.Simplify()!;
        float width = 2 * Closing * board.Pitch;
        using var more = Kit.Tube(discs, width);
        using var grown = discs.Op(more, SKPathOp.Union)!;
        using var rim = Kit.Tube(grown, width);
        using var shrunk = grown.Op(rim, SKPathOp.Difference)!;
        return Outside(shrunk);
    }

    /// <summary>The longest edge alone: where bubbles lie far apart, the silicone between them has no hole.</summary>
    static SKPath Outside(SKPath shape)
    {
        using var edges = new SKPathMeasure(shape, true);
        var longest = new SKPath();
        float length = 0;
        do
        {
            if (edges.Length <= length) continue;
            length = edges.Length;
            longest.Dispose();
            longest = Kit.Build(b => edges.GetSegment(0, length, b, true));
        } while (edges.NextContour());
        return longest;
    }

    SKPath Part(BoardShape board, IEnumerable<Spot> same)
    {
        int n = 0;
        using var cells = Kit.Build(b => { foreach (var s in same) { using var cell = Cell(board, s.At, Overlap + More * n++); b.AddPath(cell); } });
        using var one = cells.Simplify()!;
        return one.Op(Outline, SKPathOp.Intersect)!;
    }

    /// <summary>All that lies nearer to this bubble than to any other.</summary>
    static SKPath Cell(BoardShape board, Vector2 at, float overlap)
    {
        float far = board.Pitch * 3;
        List<Vector2> corners = [at + new Vector2(-far, -far), at + new Vector2(far, -far), at + new Vector2(far, far), at + new Vector2(-far, far)];
        foreach (var other in board.Spots)
        {
            var way = other.At - at;
            if (way == default) continue;
            float limit = way.Length() / 2 + overlap;
            way = Vector2.Normalize(way);
            List<Vector2> kept = [];
            for (int i = 0; i < corners.Count; i++)
            {
                Vector2 a = corners[i], b = corners[(i + 1) % corners.Count];
                float da = Vector2.Dot(a - at, way) - limit, db = Vector2.Dot(b - at, way) - limit;
                if (da <= 0) kept.Add(a);
                if (da < 0 && db > 0 || da > 0 && db < 0) kept.Add(Vector2.Lerp(a, b, da / (da - db)));
            }
            corners = kept;
        }
        return Kit.Build(b => b.AddPoly([.. corners.Select(c => new SKPoint(c.X, c.Y))], true));
    }

    public void Dispose()
    {
        Outline.Dispose();
        foreach (var (_, path) in Parts) path.Dispose();
    }
}
