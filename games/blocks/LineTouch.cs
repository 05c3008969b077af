namespace Tessarine.Games.Blocks;

/// <summary>What the two games of drawn lines share: which cell a finger means, the round way through the cells, and the rim around them.</summary>
public static class LineTouch
{
    /// <summary>Share of a cell, in its middle, that counts where a line would lose something.</summary>
    const float Meant = .7f;

    /// <summary>The cell under the finger. One that would cut a line must be meant: brushing its edge is nothing.</summary>
    public static Cell? Under(this CellGrid grid, Vector2 place, Func<Cell, bool> cuts) =>
        grid.At(place) is { } cell && cuts(cell) ? grid.At(place, Meant) : grid.At(place);

    /// <summary>A finger that cuts a corner brushes past a cell that is taken: the line goes round by the free one across from it.</summary>
    public static Cell? Corner(Cell from, Cell to, Func<Cell, bool> isFree)
    {
        if (from.Column == to.Column || from.Row == to.Row || !CellGrid.AreNeighbours(from, to, diagonal: true)) return null;
        Cell one = new(to.Column, from.Row), other = new(from.Column, to.Row);
        return isFree(one) ? one : isFree(other) ? other : null;
    }

    /// <summary>A way through the places, round at every bend.</summary>
    public static SKPath Way(IReadOnlyList<Vector2> points, float round) => Kit.Build(b =>
    {
        b.MoveTo(points[0].X, points[0].Y);
        for (int i = 1; i < points.Count - 1; i++)
        {
            Vector2 corner = points[i], from = Towards(corner, points[i - 1], round), to = Towards(corner, points[i + 1], round);
            b.LineTo(from.X, from.Y);
            b.ConicTo(corner.X, corner.Y, to.X, to.Y, .7071f);
        }
        // a single place is a dot
        b.LineTo(points[^1].X + (points.Count == 1 ? .1f : 0), points[^1].Y);
    });

    /// <summary>One line around all cells, so far outside of them, with round corners; holes stay open.</summary>
    public static SKPath Around(this CellGrid grid, IEnumerable<Cell> cells, float outside, float corner)
    {
        float wide = grid.Pitch + 2 * outside;
        using var blocks = Kit.Build(b => { foreach (var p in cells.Select(grid.Place)) b.AddRect(Kit.Box(p.X, p.Y, wide, wide + 8)); });
        using var edge = blocks.Simplify()!;
        using var round = SKPathEffect.CreateCorner(corner);
        using var pen = new SKPaint { PathEffect = round };
        var around = pen.GetFillPath(edge)!;
        around.FillType = SKPathFillType.EvenOdd;
        return around;
    }

    static Vector2 Towards(Vector2 from, Vector2 to, float far)
    {
        float length = Vector2.Distance(from, to);
        return length > 0 ? Vector2.Lerp(from, to, MathF.Min(.5f, far / length)) : from;
    }
}
