namespace Tessarine.Games.Blocks.Placing;

/// <summary>What a piece does to the board as it lands: its neighbours feel it, a snug place is praised, a line that is nearly full shows its gap.</summary>
static class Landing
{
    /// <summary>So much of its outline must touch jewels or the frame.</summary>
    const float Snug = .75f;
    const int Gap = 2;
    /// <summary>So many cells far the wells give way.</summary>
    const float Reach = 2.3f;
    const float GlintApart = .035f;
    static readonly (int Row, int Column)[] sides = [(1, 0), (-1, 0), (0, 1), (0, -1)];

    static readonly Clip snug = new("BlockSnug", s => s.Bell("G5", .2f, .6f).At(.07f).Bell("C6", .35f, .7f).Loud(-21));
    static readonly Clip nearly = new("BlockNearly", s => { for (int i = 0; i < 5; i++) s.At(.1f + i * .045f).Bell(Sounds.Ladder[i + 3], .08f, .3f + .1f * i); s.Loud(-27); });

    /// <summary>Whether it lies snugly there. The jewels around it give way a little.</summary>
    public static bool Nestle(this Grid grid, IReadOnlyCollection<GridBlock> piece)
    {
        int outline = 0, touched = 0;
        foreach (var b in piece) foreach (var (row, column) in sides)
        {
            var beside = grid.GetBlock(b.position.Row + row, b.position.Column + column);
            if (beside != null && piece.Contains(beside)) continue;
            outline++;
            if (beside is { isFilled: false }) continue;
            touched++;
            beside?.GiveWay(new(column, -row));
            grid.Object.Sparkle((b.Object.Position * 2 + new Vector2(column, -row) * JewelArt.BlocksStep) / 2, 2, reach: 300, size: 32);
        }
        foreach (var well in grid.blocks)
        {
            float away = piece.Min(b => Vector2.Distance(new(b.position.Row, b.position.Column), new(well.position.Row, well.position.Column)));
            if (!well.isFilled && away < Reach) well.Ripple(away);
        }
        if (touched < outline * Snug) return false;
        grid.Session.Play(snug);
        return true;
    }

    /// <summary>A light runs along the fullest line that the piece has brought near its end, towards what is missing there.</summary>
    public static void ShowGap(this Grid grid, IReadOnlyCollection<GridBlock> piece)
    {
        var line = piece.Select(b => b.position.Row).Distinct().Select(grid.GetRowBlocks)
            .Concat(piece.Select(b => b.position.Column).Distinct().Select(grid.GetColumnBlocks))
            .Select(l => l.ToArray()).MinBy(l => l.Count(b => !b.isFilled))!;
        int[] missing = [.. Enumerable.Range(0, line.Length).Where(i => !line[i].isFilled)];
        if (missing.Length is 0 or > Gap || line.Any(b => b.IsClearing)) return;
        int Away(int i) => missing.Min(m => Math.Abs(m - i));
        int farthest = Enumerable.Range(0, line.Length).Max(Away);
        for (int i = 0; i < line.Length; i++) line[i].Glint(.12f + (farthest - Away(i)) * GlintApart);
        grid.Session.Play(nearly);
    }
}
