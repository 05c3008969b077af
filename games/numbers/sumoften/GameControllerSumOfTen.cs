/*
 * Plays on the board what SumRules has already decided. While a figure is dragged, Preview asks
 * the rules which line it would fill and lights that line; Dropped marks the landing, and Show
 * plays the steps with one Merge for each line of ten. The rules stand at the end of the move when
 * Show begins, so the counters and the check for an empty board read Rules and not the bricks in
 * view. The fields preview, previewed and waiting link dragging with the running lines: the light
 * stays on from the drop until Merge puts it out, and another figure may land meanwhile.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.SumOfTen;

/// <summary>The scene of the wooden numbers: figures are dragged onto the board, lines of ten run together.</summary>
public sealed class GameControllerSumOfTen : FigureGameController<GameStateSumOfTen, SumRules>
{
    public const string SceneName = "CrossSum", Title = "Sum Ten";
    /// <summary>
    /// In seconds: the time a brick takes for one cell of its way, and the pause before each
    /// further line of the same move.
    /// </summary>
    const float CellTime = .09f, NextLine = .25f;
    /// <summary>Words stand between the sums and the board, where no number lies.</summary>
    const float WordY = 430;
    static readonly Clip wood = new("SumDrop", s => s.Wood("C4", .07f).Thud("G2", .09f, .8f).Level(.8f));
    /// <summary>
    /// Five wooden strokes, .06 s apart, each placed by its index.
    /// </summary>
    static readonly Clip roll = new("SumRoll", s => { for (int i = 0; i < 5; i++) s.At(i * .06f).Wood(new[] { "C4", "D4", "E4", "G4", "A4" }[i], .06f, .6f); s.Level(.6f); });
    static readonly Clip cleared = new("SumCleared", s => { for (int i = 0; i < 6; i++) s.At(i * .07f).Bell(new[] { "C5", "D5", "E5", "G5", "A5", "C6" }[i], .5f, .7f); s.Reverb(.15f).Loud(-19); });
    static readonly Clip twice = new("SumDouble", s => s.Bell("G5", .4f).At(.08f).Bell("C6", .6f).Thud("C3", .12f).Reverb(.1f).Loud(-19));
    static readonly Clip hint = new("SumHint", s => s.Bell("G5", .2f, .6f).Level(.4f));

    /// <summary>
    /// The controller takes its Hold from a GameSelector among the parents, so the object must be
    /// built below one.
    /// </summary>
    public static GamePreset Game { get; } = new(SceneName, Title, Pal.Lagoon, (o, _) => o.Add<GameControllerSumOfTen>(o.InParents<GameSelector>()!.Hold), new(LastChanceType.Explosion),
        BoosterPreset.Row4(BoosterPreset.Undo, BoosterPreset.Hammer, BoosterPreset.Bomb, BoosterPreset.Bin))
    { Lesson = "Add up a line to exactly 10", Over = "No piece fits" };

    public static GameRecord Record => new()
    {
        Name = GameName.CrossSum,
        Title = Title,
        Type = GameType.Puzzle,
        Category = GameCategory.Score,
        Scenes = [(SceneName, scene => GameSelector.Open(scene, Game))],
        Picture = SumArt.Card,
        Ground = Pal.Lagoon,
        EventName = SceneName,
        IsDragging = session => session.Scene.All<Draggable>().Any(d => d.IsHeld),
    };

    /// <summary>
    /// Both are indexed by the rules' coordinates: row i is y = i, counted from the bottom, and
    /// column i is x = i.
    /// </summary>
    readonly NumberCounter[] rawNumbers = new NumberCounter[SumRules.Size], columnNumbers = new NumberCounter[SumRules.Size];
    Sprite frame = null!;
    SceneObject rowBand = null!, columnBand = null!;
    /// <summary>
    /// Null while no hand is shown; LeaveHand is what resets it.
    /// </summary>
    PointingHand? HandIndicatorObj;
    (Spot Target, bool Row, bool Column)? preview;
    /// <summary>
    /// The corner cell of the figure at the last preview. The same target can come from another
    /// corner, and then other bricks have to wake.
    /// </summary>
    Spot previewed;

    protected override int PrizesIn(IReadOnlyList<Step> steps) => steps.OfType<SumRules.Ten>().Count();
    protected override string Made => Prizes == 0 ? "" : Prizes == 1 ? "One ten made" : $"{Prizes} tens made";
    protected override string FirstTimeKey => "CrossSumFirstTime";
    protected override SumRules Make(Random random) => new(random);

    protected override void Build()
    {
        // 803 is the middle height of SumArt.Frame: (316 + 1290) / 2.
        var table = AddTable(803);
        frame = table.Add("frame").Add<Sprite>();
        rowBand = table.Add("row band", o => (o.Order, o.Alpha) = (1, 0));
        // The picture of the band is long in x, so the one for columns is turned by 90 degrees.
        // Both start at alpha 0 and are only faded afterwards, never removed.
        columnBand = table.Add("column band", o => (o.Order, o.Alpha, o.Turn) = (1, 0, 90));
        foreach (var band in new[] { rowBand, columnBand }) band.Show(new("sum band", Box(0, 0, 820, 164), SumArt.Band));
        for (int i = 0; i < SumRules.Size; i++)
        {
            columnNumbers[i] = table.Add("column sum", SumArt.Left + i * SumArt.Pitch, 384, o => o.Order = 2).Add<NumberCounter>();
            // Place lifts its result by 4 for the bricks; adding 4 brings the counter back to the
            // middle of the wells. Row 0 thus lies at 524 + 4 * 164 = 1180, at the bottom.
            rawNumbers[i] = table.Add("row sum", 966, SumArt.Place(new(0, i)).Y + 4, o => o.Order = 2).Add<NumberCounter>();
        }
        AddFigures(SumArt.Frame, HueOf);
    }

    protected override void Dress()
    {
        // The drawing holds these locals and not the properties, so it paints the theme that its
        // name tells, whenever it is run.
        var (theme, ground) = (Theme, Ground);
        frame.Picture = new($"sum frame {theme.Name}", SumArt.Frame, c => SumArt.Board(c, theme.BoardOr(Pal.Cream), ground));
        base.Dress();
    }

    protected override float Pitch => SumArt.Pitch;
    /// <summary>
    /// Cell (0, 0) is the lower left one, at (147, 1176).
    /// </summary>
    protected override Vector2 Corner => SumArt.Place(default);
    protected override Picture CellLight { get; } = new("sum cell", Box(0, 0, 152, 152), c => { using var w = Block(0, 0, 146, 146, 38); Fill(c, w, SKColors.White.A(.75f), 4); }) { Margin = 8 };
    Hue HueOf(int n) => Theme.Brick(NumberArt.Of(n));
    /// <summary>
    /// The hue comes from ColorIndex and not from Number, because a lit line wears the hue of one
    /// number while its bricks keep their own digits. The name holds number, hue and face, all that
    /// the drawing varies with; a new variation has to go into the name, too.
    /// </summary>
    protected override Picture Look(NumberedBrick b)
    {
        var (n, hue, face) = (b.Number, HueOf(b.ColorIndex), (NumberFace)b.Pose);
        // A ten ignores hue and pose, so a single name is enough for it.
        if (n == SumRules.maxNumber) return new("sum ten", Box(0, 0, 150, 160), c => SumArt.Block(c, n, Pal.Honey, 1.6f, ten: true, face: NumberFace.Joy));
        return new($"sum {n} {hue.Name} {face}", Box(0, 0, 150, 160), c => SumArt.Block(c, n, hue, face: face));
    }

    protected override void Rebuild()
    {
        base.Rebuild();
        UpdateCounters();
        ShowHand();
    }

    /// <summary>
    /// The sums come from the rules and can be ahead of bricks that still run. A counter that shows
    /// its star keeps the new sum to itself until the star goes out.
    /// </summary>
    void UpdateCounters()
    {
        for (int i = 0; i < SumRules.Size; i++) { rawNumbers[i].UpdateValue(Rules.RowSum(i)); columnNumbers[i].UpdateValue(Rules.ColumnSum(i)); }
    }

    // ------------------------------------------------------------------ dragging

    protected override void Lifted() => LeaveHand();
    void LeaveHand()
    {
        HandIndicatorObj?.Leave();
        HandIndicatorObj = null;
    }
    protected override void Missed() => ShowHand();
    /// <summary>
    /// Without a cell the result is null, but the figure is still passed on, so that its own bricks
    /// go back to sleep.
    /// </summary>
    protected override void Preview(FigureController f, Spot? at) => Preview(at is { } s ? Rules.Preview(f.Figure, s) : null, f);

    /// <summary>The line that would clear lights up, its bricks wake and take one hue, its counter becomes the star.</summary>
    void Preview((Spot Target, bool Row, bool Column)? now, FigureController? f)
    {
        var corner = f == null ? default : CellNear(f.Corner);
        // Nothing to do while no line is lit before or after, or while target and corner are both
        // the same.
        if (now == preview && (now == null || corner == previewed)) return;
        // Sounds only when a light comes on, not when it passes from one line to another.
        if (now != null && preview == null) Session.Play(hint);
        (preview, previewed) = (now, corner);
        var (target, row, column) = now ?? (default, false, false);
        rowBand.FadeTo(row ? 1 : 0, .08f);
        columnBand.FadeTo(column ? 1 : 0, .08f);
        // x = 2 is the middle of the five cells. The band is moved only when its line is lit, so
        // one that fades out stays where it was.
        if (row) rowBand.Position = SumArt.Place(new(2, target.Y)) + new Vector2(0, 4);
        if (column) columnBand.Position = SumArt.Place(new(target.X, 2)) + new Vector2(0, 4);
        for (int i = 0; i < SumRules.Size; i++) (rawNumbers[i].Star, columnNumbers[i].Star) = (row && i == target.Y, column && i == target.X);
        // The whole line takes the hue of the figure's brick on the target. Rules.Preview tests
        // only the figure's cells, so the target is among them: with corner (1, 2) and target (2,
        // 2) it is the brick at cell (1, 0).
        int hue = now == null ? 0 : f!.Figure.Numbers[f.Figure.Cells.ToList().IndexOf(target - corner)];
        bool On(Spot s) => now != null && (row && s.Y == target.Y || column && s.X == target.X);
        void Wake(NumberedBrick brick, Spot s) => (brick.ColorIndex, brick.Pose) = On(s) ? (hue, (int)NumberFace.Awake) : (0, 0);
        foreach (var (s, brick) in Board.All) Wake(brick, s);
        // the other hand may hold one, too
        foreach (var b in Tray.All.SelectMany(t => t.Bricks)) (b.ColorIndex, b.Pose) = (0, 0);
        // With no figure the count is null, the comparison is false and the loop doesn't run.
        for (int i = 0; i < f?.Bricks.Count; i++) Wake(f.Bricks[i], corner + f.Figure.Cells[i]);
    }

    protected override void Dropped(FigureController f, Spot at, IReadOnlyList<Step> steps)
    {
        UserProgress.Store.Set(FirstTimeKey, 1);
        Session.Play(wood);
        // what still waits under it to run into an earlier line makes way
        foreach (var c in f.Figure.Cells) waiting.FirstOrDefault(w => w.Place == c + at).Brick.OrGone()?.Pop(Pal.Honey);
        // When a ten was made the light stays on; Merge turns it off once the bricks have arrived.
        if (steps.OfType<SumRules.Ten>().Any()) return;
        Preview(null, null);
    }

    // ------------------------------------------------------------------ lines of ten

    readonly List<(Spot Place, NumberedBrick? Brick)> waiting = [];

    /// <summary>
    /// Takes all bricks of all lines off the board first, then plays a Clear if there is one, then
    /// the lines one after another. Only the first Clear among the steps is played here.
    /// </summary>
    protected override IEnumerator<Wait> Show(IReadOnlyList<Step> steps)
    {
        var clear = steps.OfType<Step.Clear>().FirstOrDefault();
        SumRules.Ten[] lines = [.. steps.OfType<SumRules.Ten>()];
        // off the board at once: the next figure may come before they have run
        var bricks = lines.Select(l => l.Ways.Select(w => (Way: w, Brick: Board.Release(w[0]))).Append((Way: [l.Target], Brick: Board.Release(l.Target))).ToArray()).ToArray();
        // Without a Clear the first line starts at once and needn't wait; after a Clear even the
        // first one does. Dropped looks in this list for bricks that lie under a new figure.
        waiting.AddRange(bricks.Skip(clear == null ? 1 : 0).SelectMany(b => b).Select(b => (b.Way[0], b.Brick)));
        if (clear != null) yield return Wait.Done(Run(Board.Play([clear])));
        UpdateCounters();
        // nobody waits for the next figures
        if (steps.Any(s => s is Step.Deal)) Tray.Show(Rules.Figures, pops: true);
        for (int i = 0; i < lines.Length; i++)
        {
            if (i > 0) yield return Wait.Seconds(NextLine);
            // A line leaves the list just before it runs, so a figure that lands now no longer
            // pops its bricks.
            foreach (var b in bricks[i]) waiting.Remove((b.Way[0], b.Brick));
            yield return Wait.Done(Run(Merge(lines[i], bricks[i], i + 1)));
        }
        if (lines.Length > 0 && !Rules.Field.Bricks.Any() && !IsLesson) AllClear();
    }

    void AllClear()
    {
        Praise("All clear!", WordY, Pal.Honey, 130);
        Session.Play(cleared);
        Board.Shine(Rules.Field);
    }

    /// <summary>
    /// Lets the bricks run along their ways into the target, which turns into the golden ten. The
    /// number of the line in this move, from 1, is link; it makes the ten, the cheer and the sound
    /// grow.
    /// </summary>
    IEnumerator<Wait> Merge(SumRules.Ten line, (IReadOnlyList<Spot> Way, NumberedBrick? Brick)[] bricks, int link)
    {
        // Steps of the longest way, not cells, and at least 1 so that the wait below is never
        // zero.
        int longest = Math.Max(1, line.Ways.Select(w => w.Count - 1).DefaultIfEmpty().Max());
        Session.Play(roll);
        foreach (var (way, brick) in bricks)
        {
            // Skips bricks that are gone, popped by a figure that landed on them, and the target
            // itself, whose way has a single cell.
            if (brick.OrGone() is not { } b || way.Count < 2) continue;
            // it runs without its digit, in the hue that it wore
            (b.ColorIndex, b.Number) = (b.ColorIndex, 0);
            b.Object.Order += 20;
            // Delay and run add up to longest * CellTime for each brick, so all arrive together.
            // With a longest way of 4 steps, a brick next to the target waits .27 s and runs .09
            // s.
            b.Object.PathTo([.. way.Skip(1).Select(SumArt.Place)], (way.Count - 1) * CellTime).Eased(Eases.InQuad).After((longest - way.Count + 1) * CellTime).Then(b.Object.Destroy);
        }
        yield return Wait.Seconds(longest * CellTime);
        // the light belongs to the next figure when one is in the hand
        if (!IsHolding) Preview(null, null);
        var at = SumArt.Place(line.Target);
        // Show appends the target last. It may be gone as well; the cheer, the sound and the score
        // come all the same.
        if (bricks[^1].Brick.OrGone() is { } ten)
        {
            ten.Number = SumRules.maxNumber;
            ten.Object.Order = 50;
            ten.Object.ScaleTo(1.3f + .06f * (link - 1), .16f).Eased(Eases.OutBack);
            // The ten pops on its own .42 s later, while this routine goes on after .3 s.
            ten.Object.Rest(.42f).Then(() => ten.Pop(Pal.Honey));
        }
        Board.Object.Cheer(at, Pal.Fern, line.IsDouble ? 20 : 8 + 2 * link);
        Session.Play(Sounds.Match(2 + link));
        if (line.IsDouble)
        {
            Praise("Double ten!", WordY, Pal.Tangerine, 110);
            Table.Shake(8, .2f);
            Session.Play(twice);
        }
        ShowScore();
        yield return Wait.Seconds(.3f);
    }

    /// <summary>The board turns pale, and what is left shows that it doesn't fit.</summary>
    protected override void Ended()
    {
        // The top row, y = 4, starts after .05 s and the bottom one after .25 s, so the board
        // fades downwards.
        foreach (var (s, brick) in Board.All) brick.Object.FadeTo(.6f, .15f).After(.05f * (SumRules.Size - s.Y));
        foreach (var f in Tray.All) f.Object.Shake(8, .4f, 4);
    }
    /// <summary>
    /// The tweens are stopped first, as a fade that is still waiting would dim its brick again.
    /// </summary>
    protected override void OnLastChanceCompleted() { foreach (var (_, brick) in Board.All) { brick.Object.KillTweens(); brick.Object.Alpha = 1; } }

    // ------------------------------------------------------------------ the first figures

    protected override void Settled() { if (!IsHolding) ShowHand(); }

    /// <summary>The first figure belongs anywhere; from then on the hand carries one to where it makes ten.</summary>
    void ShowHand()
    {
        LeaveHand();
        if (!IsLesson || Tray.All.FirstOrDefault() is not { } first) return;
        bool isEmpty = !Rules.Field.Bricks.Any();
        // NextTen gives null when no figure makes a ten now; the pattern then fails and no hand is
        // shown.
        if ((isEmpty ? (first.Slot, new Spot(1, 2)) : Rules.NextTen()) is not var (slot, at)) return;
        var figure = Tray.All.First(f => f.Slot == slot);
        // The spot is the figure's lower left cell. Half its extent leads to its middle, up being
        // negative: two by two cells give (+82, -82).
        var middle = SumArt.Place(at) + new Vector2(figure.Figure.Columns - 1, 1 - figure.Figure.Rows) * SumArt.Pitch / 2;
        HandIndicatorObj = Object.PointAlong([figure.Object.Position + new Vector2(0, 20), middle + new Vector2(20, 50)]);
    }
}
