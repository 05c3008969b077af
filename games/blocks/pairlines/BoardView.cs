namespace Tessarine.Games.Blocks.PairLines;

/// <summary>Shows the board: who is worried, who has met, and where the paint lies.</summary>
public sealed class BoardView : Component
{
    const float PopIn = .22f, Apart = .025f, GlanceEvery = 2.6f, Hopped = 26;
    const int Chips = 6;

    readonly List<LineControl> lines = [];
    readonly List<Friend[]> friends = [];
    CellPaint cells = null!;
    PointingHand? hand;
    int shown = -1;

    public required Board Board { get; set; }
    public required CellGrid Grid { get; set; }
    public required LineLevel Level { get; set; }
    /// <summary>The colours take turns, so that small boards don't all look alike.</summary>
    public int FirstHue { get; set; }
    public Hue Rim { get; set; } = Pal.Cream;

    public Hue HueOf(int pair) => PairArt.Hues[(pair + FirstHue) % PairArt.Hues.Length];

    protected override void OnCreated()
    {
        Object.Add("tray").Show(PairArt.Tray(Grid, Level.Cells, Rim));
        cells = Object.Add("cells").Add(new CellPaint { Board = Board, Grid = Grid, HueOf = HueOf });
        for (int k = 0; k < Board.filledPairs.Count; k++)
            lines.Add(Object.Add($"line {k}", o => o.Order = 10).Add(new LineControl { Grid = Grid, color = HueOf(k) }));
        for (int k = 0; k < Board.filledPairs.Count; k++)
            friends.Add([.. Board.filledPairs[k].blocks.Select(end => Object.Add("friend", Grid.Place(end) - new Vector2(0, 4), o => o.Order = 100 + end.Row)
                .Add<Friend>(f => (f.Hue, f.Radius) = (HueOf(k), PairArt.Friend * Grid.Pitch / PairArt.Step)))]);
        int i = 0;
        foreach (var f in All)
        {
            f.Object.Scale = new(.001f);
            f.Object.ScaleTo(1, PopIn).Eased(Eases.OutBack).After(.05f + Apart * i++);
        }
        Repeat(Glance, GlanceEvery, GlanceEvery);
        Follow(null);
    }

    /// <summary>From top to bottom.</summary>
    IEnumerable<Friend> All => friends.SelectMany(f => f).OrderBy(f => f.Object.Y);

    void Glance()
    {
        Friend[] waiting = [.. All.Where(f => f.Mood == Mood.Worried)];
        if (waiting.Length > 0) waiting[Session.Looks.Next(waiting.Length)].LookRound(Session.Looks.Next(2) * 2 - 1);
    }

    /// <summary>Takes over what the rules have decided.</summary>
    public void Follow(Vector2? finger)
    {
        for (int k = 0; k < lines.Count; k++)
        {
            var pair = Board.filledPairs[k];
            bool active = Board.isUpdating && Board.Pressed == null && k == Board.activePairIndex;
            lines[k].Object.Order = active ? 20 : 10;
            lines[k].Finger = active ? finger : null;
            lines[k].GiveLinePoints(pair.pathBlocks);
            for (int end = 0; end < 2; end++) friends[k][end].Feel(MoodOf(pair, pair.blocks[end], active), pair.pathBlocks.Count > 0 && pair.pathBlocks[^1].Column < pair.blocks[end].Column ? -1 : 1);
        }
        cells.Refresh();
        Point();
    }

    Mood MoodOf(BlockPair pair, Cell end, bool active)
    {
        if (Board.Sleeps(end)) return Mood.Sleepy;
        if (pair.isCompleted) return Mood.Joy;
        if (pair.pathBlocks.Count == 0 || !active && pair.pathBlocks.Count == 1) return Mood.Worried;
        if (pair.pathBlocks[0] == end) return Mood.Happy;
        var far = pair.pathBlocks[^1] - end;
        return active && pair.pathBlocks.Count > 1 && Math.Abs(far.Column) + Math.Abs(far.Row) <= 2 ? Mood.Wow : Mood.Worried;
    }

    /// <summary>In the first level a hand shows each pair its way, one after the other.</summary>
    void Point()
    {
        int wanted = Board.index >= 0 && !Board.filledPairs[Board.index].isTutorialDone ? Board.index : -1;
        if (wanted == shown) return;
        shown = wanted;
        hand?.Leave();
        hand = wanted < 0 ? null : Scene.Stage.PointAlong([.. Level.Ways[wanted].Select(Grid.Place)]);
    }

    /// <summary>An empty cell was touched: whoever waits looks there.</summary>
    public void LookAt(Vector2 place) { foreach (var f in All) f.LookRound(place.X < f.Object.X ? -1 : 1); }

    /// <summary>The line of another colour has run into this friend.</summary>
    public void Refuse(Cell cell)
    {
        int pair = Board[cell].EndOf;
        friends[pair][Board.filledPairs[pair].blocks[0] == cell ? 0 : 1].Object.Shake(9);
    }

    public void Pulse(int pair) { foreach (var f in friends[pair]) f.Pop(); }

    /// <summary>A friend who has a line was touched: that costs nothing.</summary>
    public void Hop(Cell cell)
    {
        int pair = Board[cell].EndOf;
        friends[pair][Board.filledPairs[pair].blocks[0] == cell ? 0 : 1].Jump(Hopped);
    }

    public void Meet(int pair)
    {
        lines[pair].Glow();
        foreach (var f in friends[pair])
        {
            f.Jump();
            Cheer(f);
        }
    }

    /// <summary>Small ones of its own shape fly up.</summary>
    void Cheer(Friend f) => Object.Fling("met", f.Object.Position, p =>
    {
        (p.Order, p.Gravity) = (300, 700);
        p.Looks.Add(PairArt.Chip(f.Hue, 22));
    }, p =>
    {
        for (int i = 0; i < Chips / 2; i++)
            p.Emit(default, new((i - 1) * 130 + Session.Looks.Next(-40, 40), -420 - Session.Looks.Next(160)), .9f, .8f + .2f * i, Session.Looks.Next(-120, 120), turn: 0);
    });

    /// <summary>All have met: they jump from top to bottom, and light runs through every line below them.</summary>
    public void Celebrate()
    {
        int i = 0;
        foreach (var f in All)
        {
            float after = .35f + .05f * i++;
            f.Jump(64, after);
            int pair = friends.FindIndex(p => p[0] == f);
            Call(() => { Cheer(f); if (pair >= 0) lines[pair].Glow(); }, after + .1f);
        }
    }
}
