/*
 * Holds the board as sixteen linked cells and slides tiles along the links. Board makes the links
 * once, and DoSlide then packs one line against a wall, calling Move or merging two tiles as it
 * goes. The cells hold the result at once, while Go only starts the run that is seen.
 */
namespace Tessarine.Games.Blocks.Slide;

public enum MoveDirection { NONE, UP, DOWN, LEFT, RIGHT }

/// <summary>A cell of the board with its neighbours, and the tile it holds.</summary>
public sealed class MergeNumberMc
{
    public MergeNumberMc? Up, Down, Left, Right;
    public MergeNumberMb? Block;
    public int Index;

    public int Value => Block?.Value ?? 0;
    public bool CanMove => Block == null || new[] { Up, Down, Left, Right }.Any(n => n != null && (n.Block == null || n.Value == Value));

    MergeNumberMc? Ahead(MoveDirection d) => d switch { MoveDirection.UP => Up, MoveDirection.DOWN => Down, MoveDirection.LEFT => Left, _ => Right };
    public MergeNumberMc? GetOppositeCell(MoveDirection d) => d switch { MoveDirection.UP => Down, MoveDirection.DOWN => Up, MoveDirection.LEFT => Right, _ => Left };

    public static MergeNumberMc[] Board()
    {
        MergeNumberMc[] cells = [.. Enumerable.Range(0, 16).Select(i => new MergeNumberMc { Index = i })];
        foreach (var c in cells)
        {
            if (c.Index >= 4) c.Up = cells[c.Index - 4];
            if (c.Index < 12) c.Down = cells[c.Index + 4];
            if (c.Index % 4 > 0) c.Left = cells[c.Index - 1];
            if (c.Index % 4 < 3) c.Right = cells[c.Index + 1];
        }
        return cells;
    }

    /// <summary>Slides the line that begins at this cell, when it lies at the wall. Gives the values that came of merges.</summary>
    public IEnumerable<int> DoSlide(MoveDirection d)
    {
        // As an iterator this moves nothing until the caller runs through the values, and a cell
        // away from the wall gives none.
        if (Ahead(d) != null) yield break;
        for (var c = this; c.GetOppositeCell(d) is { } behind;)
        {
            var f = behind;
            while (f.Block == null && f.GetOppositeCell(d) is { } next) f = next;
            if (f.Block is not { } tile) yield break;
            // c stays where it is, since the tile that just came in may still merge with the next
            // one.
            if (c.Block == null) { Move(f, c); continue; }
            if (c.Value == tile.Value)
            {
                tile.Combine(c.Block);
                (f.Block, c.Block) = (null, tile);
                tile.Go(c.Index);
                yield return tile.Value;
            }
            else if (f != behind) Move(f, behind);
            // A merged cell is left behind, so no tile merges twice: 2 2 4 from the wall becomes 4
            // 4, not 8.
            c = behind;
        }
    }

    static void Move(MergeNumberMc from, MergeNumberMc to)
    {
        (to.Block, from.Block) = (from.Block, null);
        to.Block!.Go(to.Index);
    }
}
