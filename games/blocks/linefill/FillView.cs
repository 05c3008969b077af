namespace Tessarine.Games.Blocks.LineFill;

/// <summary>Shows the board. The mint follows the line of the rules cell by cell, forwards and back, and all else follows the mint.</summary>
public sealed class FillView : Component
{
    /// <summary>Seconds a cell, and at most for the whole way that the mint is behind.</summary>
    const float CellTime = .07f, Latest = .3f;
    const float PopEach = .02f, PopTime = .1f;
    /// <summary>The golden wave: seconds a cell, and at most.</summary>
    const float GoldEach = .06f, GoldMost = 1;
    /// <summary>Crumbs under the mint: on a board that is nearly full so many more.</summary>
    const int Chips = 4, MoreChips = 6;
    /// <summary>When so few tiles are left they hop for impatience.</summary>
    const int Few = 3;
    /// <summary>In a dead end so many last cells of the rope tremble, again and again.</summary>
    const int Trembling = 4;
    const float TrembleEvery = 1.1f;

    readonly Dictionary<Cell, Tile> tiles = [];
    /// <summary>Where the mint has been, and how far it is on its way to the next cell.</summary>
    readonly List<Cell> rolled = [];
    Cell? next;
    float part;
    Mint mint = null!;
    SceneObject touchFingerCircle = null!;
    PointingHand? hand;

    public required BoardFill Board { get; set; }
    public required CellGrid Grid { get; set; }
    public Hue Hue { get; set; }
    /// <summary>The mint has caught up with the line.</summary>
    public bool Rests => next == null && rolled.SequenceEqual(Board.lineBlocks);

    protected override void OnCreated()
    {
        var floor = Floor();
        Object.Add("tin").Show(FillArt.Tin(Grid, floor, Hue));
        Object.Add("sweets", o => Sweets(o, [.. floor.Except(Board.boardBlocks)]));
        int i = 0;
        foreach (var cell in Board.boardBlocks)
        {
            var tile = tiles[cell] = Object.Add("tile", Place(cell), o => o.Order = 10).Add<Tile>(t => (t.Pitch, t.Hue) = (Grid.Pitch, Hue));
            tile.Object.Scale = new(.001f);
            tile.Object.ScaleTo(1, PopTime).Eased(Eases.Linear).After(PopEach * i++);
        }
        tiles[Board.startBlock].Sink(true);
        var knot = Object.Add("knot", Place(Board.startBlock), o => { (o.Order, o.Scale) = (20, new(.001f)); o.Show(FillArt.Knot(Grid.Pitch, Hue)); });
        knot.ScaleTo(1, PopTime);
        touchFingerCircle = Object.Add("finger", o =>
        {
            (o.Order, o.Scale) = (30, new(.001f));
            o.Show(new($"fill finger {Hue.Name}", Kit.Box(0, 0, 240, 240), c =>
            {
                using var p = Kit.Circle(0, 0, 112);
                Kit.Fill(c, p, Hue.Light.A(.45f));
                Kit.Line(c, p, SKColors.White.A(.7f), 8);
            }) { Margin = 4 });
        });
        mint = Object.Add("mint", Place(Board.startBlock), o => o.Order = 40).Add<Mint>(m => (m.Pitch, m.Hue) = (FillArt.MintPitch(Grid.Pitch), Hue));
        mint.Object.Scale = new(.001f);
        mint.Object.ScaleTo(1, .3f).Eased(Eases.OutBack).After(.1f);
        rolled.Add(Board.startBlock);
        Repeat(() => { if (Board.IsStuck) foreach (var cell in rolled.TakeLast(Trembling)) tiles[cell].Tremble(); }, TrembleEvery, TrembleEvery);
        Repeat(() => { if (rolled.Count == 1 && !Board.isUpdating) Pulse(); }, 2, 1.6f);
    }

    /// <summary>All cells but the gaps that lead to the rim: those are no part of the tin.</summary>
    Cell[] Floor()
    {
        var gaps = Grid.All.Except(Board.boardBlocks).ToHashSet();
        Queue<Cell> outside = new(gaps.Where(c => c.Column == 0 || c.Row == 0 || c.Column == Grid.Columns - 1 || c.Row == Grid.Rows - 1));
        while (outside.TryDequeue(out var cell))
            if (gaps.Remove(cell)) foreach (var next in gaps.Where(g => CellGrid.AreNeighbours(g, cell))) outside.Enqueue(next);
        return [.. Grid.All.Where(c => gaps.Contains(c) || Board.boardBlocks.Contains(c))];
    }

    /// <summary>Gaps inside the board hold sweets: a long one where two lie side by side.</summary>
    void Sweets(SceneObject o, List<Cell> gaps)
    {
        Hue[] others = [.. new[] { Pal.Honey, Pal.Lagoon, Pal.Guava, Pal.Fern }.Where(h => h != Hue)];
        for (int i = 0; gaps.Count > 0; i++)
        {
            var gap = gaps[0];
            Cell? twin = gaps.Where(c => CellGrid.AreNeighbours(c, gap)).Select(c => (Cell?)c).FirstOrDefault();
            gaps.RemoveAll(c => c == gap || c == twin);
            var picture = FillArt.Sweet(Grid.Pitch, others[i % others.Length], twin != null, twin?.Row > gap.Row);
            o.Add("sweet", (Grid.Place(gap) + Grid.Place(twin ?? gap)) / 2 - new Vector2(0, 6), s => s.Show(picture));
        }
    }

    Vector2 Place(Cell cell) => Grid.Place(cell);

    /// <summary>Seconds until the last tile is in its place.</summary>
    public float Entrance => PopTime + PopEach * Board.boardBlocks.Count;

    /// <summary>The hand shows the whole way, unless the player has found it himself.</summary>
    public void Point() { if (Board.lineBlocks.Count == 1 && !Board.isUpdating) hand = Scene.Stage.PointAlong([.. Board.boardForHint.Select(Place)]); }
    public void StopPointing() => hand?.Leave();
    /// <summary>Where the mint is, if this place lies on it.</summary>
    public Vector2? MintAt(Vector2 place) => IsWithin(place, mint.Object.Position) ? mint.Object.Position : null;
    public bool IsWithin(Vector2 place, Vector2 mintAt) => Vector2.Distance(place, mintAt) <= mint.Radius;
    public void Pulse() => mint.Object.Punch(.1f, .3f);
    /// <summary>No way goes on: the mint bumps, and the tiles that it has missed show themselves.</summary>
    public void Bump()
    {
        mint.Bump();
        foreach (var (cell, tile) in tiles) if (!Board.lineBlocks.Contains(cell)) tile.Beckon();
    }
    /// <summary>No line begins here: the tile gives way a little, and the mint shows where it is.</summary>
    public void Refuse(Cell cell)
    {
        if (tiles.TryGetValue(cell, out var tile)) tile.Dip();
        Pulse();
    }

    // ------------------------------------------------------------------ the finger's circle

    public void Touch(bool down, Vector2 at)
    {
        touchFingerCircle.Position = at;
        if (down) touchFingerCircle.ScaleTo(1, .3f).Eased(Eases.InOutSine);
    }
    public void Untouch() => touchFingerCircle.ScaleTo(.001f, .5f);

    // ------------------------------------------------------------------ rolling

    protected override void OnStep()
    {
        var line = Board.lineBlocks;
        mint.Expect(Board.IsStuck ? Mood.Worried : IsNearlyFull ? Mood.Joy : Mood.Happy);
        int same = rolled.Zip(line).TakeWhile(p => p.First == p.Second).Count();
        int behind = rolled.Count + line.Count - 2 * same;
        if (next == null && behind == 0) return;
        for (part += Clock.StepSeconds * MathF.Max(1 / CellTime, behind / Latest); part > 0; part--)
        {
            if (next == null && !Leave()) { part = 0; break; }
            if (part < 1) break;
            Arrive();
        }
        mint.RollTo(next is { } to ? Vector2.Lerp(Place(rolled[^1]), Place(to), MathF.Min(1, part)) : Place(rolled[^1]));
    }

    bool IsNearlyFull => Board.lineBlocks.Count >= Board.boardBlocks.Count - Few && Board.lineBlocks.Count > 2 * Few;

    bool IsBack => next is { } to && rolled.Count > 1 && rolled[^2] == to;

    /// <summary>Chooses the next cell; false when the mint has caught up.</summary>
    bool Leave()
    {
        var line = Board.lineBlocks;
        int same = rolled.Zip(line).TakeWhile(p => p.First == p.Second).Count();
        if (same < rolled.Count)
        {
            next = rolled[^2];
            tiles[rolled[^1]].Drop();
            tiles[rolled[^1]].Sink(false);
        }
        else if (same < line.Count)
        {
            next = line[same];
            tiles[rolled[^1]].Carry(rolled.Count > 1 ? rolled[^2] - rolled[^1] : null, line[same] - rolled[^1]);
        }
        else return false;
        return true;
    }

    void Arrive()
    {
        var to = next!.Value;
        if (IsBack) rolled.RemoveAt(rolled.Count - 1);
        else
        {
            rolled.Add(to);
            tiles[to].Sink(true);
            Object.Burst(Place(to), Hue, Chips + MoreChips * rolled.Count / tiles.Count, 300, 18, order: 35);
            foreach (var (cell, tile) in tiles)
            {
                if (tile.IsSunk) continue;
                if (IsNearlyFull) tile.Hop();
                else if (CellGrid.AreNeighbours(cell, to)) tile.Dip();
            }
        }
        if (rolled.Count > 1) tiles[to].Carry(rolled[^2] - to, null); else tiles[to].Drop();
        next = null;
    }

    // ------------------------------------------------------------------ the end

    /// <summary>A golden light runs along the rope; at its end the mint leaps.</summary>
    public void Celebrate(Action done) => Run(Wave(done));

    IEnumerator<Wait> Wave(Action done)
    {
        while (!Rests) yield return Wait.Step;
        mint.Feel(Mood.Joy);
        float each = MathF.Min(GoldEach, GoldMost / rolled.Count), at = 0;
        for (int i = 0; i < rolled.Count; i++)
        {
            for (; at < i * each; at += Clock.StepSeconds) yield return Wait.Step;
            tiles[rolled[i]].Golden();
        }
        mint.Leap(done);
    }
}
