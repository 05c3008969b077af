/*
 * Paints the cells that lines hold, with the colour running in from the side of the cell before
 * and fading once a cell is let go. Refresh enters new or changed cells into looks, OnStep ages
 * these entries and removes the faded ones, and Paint only reads them. Release is found by asking
 * the board in each step, but newly held cells appear only after a call to Refresh.
 */
namespace Tessarine.Games.Blocks.PairLines;

/// <summary>The cells behind the lines: each fills with colour from the side the line came from, and pales when it is released.</summary>
public sealed class CellPaint : Drawer
{
    const float FillTime = .09f, PaleTime = .14f;

    struct Look { public int Pair; public Cell From; public float Filled, Alpha; }

    readonly Dictionary<Cell, Look> looks = [];
    /// <summary>
    /// OnStep walks this copy of the keys while it changes looks; a cell that has gone since is
    /// skipped there.
    /// </summary>
    Cell[] painted = [];

    public required Board Board { get; set; }
    public required CellGrid Grid { get; set; }
    public required Func<int, Hue> HueOf { get; set; }

    /// <summary>Takes over what the lines hold now. A line of one cell holds nothing yet.</summary>
    public void Refresh()
    {
        for (int k = 0; k < Board.filledPairs.Count; k++)
        {
            var line = Board.filledPairs[k].pathBlocks;
            // A cell that stays with its pair keeps its look, so its filling doesn't start again.
            // From points back along the line: going right from column 2 to 3 gives -1. The first
            // cell has no side and shows whole at once.
            for (int i = 0; i < line.Count && line.Count > 1; i++)
                if (!looks.TryGetValue(line[i], out var look) || look.Pair != k) looks[line[i]] = new() { Pair = k, From = i == 0 ? default : line[i - 1] - line[i], Alpha = 1 };
        }
        painted = [.. looks.Keys];
    }

    bool IsHeld(Cell cell, int pair) => Board[cell].pairIndex == pair && Board.filledPairs[pair].pathBlocks.Count > 1;

    protected override void OnStep()
    {
        foreach (var cell in painted)
        {
            if (!looks.TryGetValue(cell, out var look)) continue;
            look.Filled = MathF.Min(1, look.Filled + Clock.StepSeconds / FillTime);
            // If the same pair takes a paling cell again, it is back at full strength in one step.
            look.Alpha = IsHeld(cell, look.Pair) ? 1 : look.Alpha - Clock.StepSeconds / PaleTime;
            if (look.Alpha > 0) looks[cell] = look; else looks.Remove(cell);
        }
    }

    protected override void Paint(SKCanvas canvas)
    {
        float p = Grid.Pitch;
        foreach (var (cell, look) in looks)
        {
            var at = Grid.Place(cell);
            var picture = PairArt.CellPicture(p, HueOf(look.Pair));
            if (look.Filled >= 1) { Session.Pictures.Draw(canvas, picture, at.X, at.Y, look.Alpha); continue; }
            var area = Kit.Box(at.X, at.Y, p, p);
            float dry = p * (1 - look.Filled);
            // The edge far from the entry is drawn in: with Filled at .25, dry is .75 of the pitch
            // and only the quarter nearest the cell before shows.
            if (look.From.Column < 0) area.Right -= dry;
            if (look.From.Column > 0) area.Left += dry;
            if (look.From.Row < 0) area.Bottom -= dry;
            if (look.From.Row > 0) area.Top += dry;
            canvas.Save();
            canvas.ClipRect(area);
            Session.Pictures.Draw(canvas, picture, at.X, at.Y, look.Alpha);
            canvas.Restore();
        }
    }
}
