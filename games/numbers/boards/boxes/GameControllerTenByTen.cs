/*
 * Runs the scene of a board where dragged figures fill lines, ten by ten here and nine by nine in
 * the subclass, which changes only size and pitch. While a figure is dragged, Preview tints the
 * bricks that would go; Dropped then settles the colours and keeps the landing cell in `last`.
 * Show plays the steps and reads both: the tint gives a brick its popping hue, and `last` is the
 * centre of the wave. CheckFigures has to run again whenever the room on the board has changed.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.Boxes;

/// <summary>The scene of the candy boxes, ten by ten.</summary>
public class GameControllerTenByTen : FigureGameController<GameStateTenByTen, BoxRules>
{
    const float WaveTime = .035f, BadgeTime = .8f;
    static readonly Clip snap = new("BoxSnap", s => { for (int i = 0; i < 3; i++) s.At(i * .03f).Wood("E4", .03f, .6f); s.Thud("C3", .07f).Level(.7f); });
    /// <summary>
    /// Indexed by voices minus one. The notes walk a scale of five, and i / 5 lifts the later ones
    /// by twelve: i = 8 gives 7 + 12 = 19.
    /// </summary>
    static readonly Clip[] runs = [.. Enumerable.Range(1, 3).Select(voices => new Clip($"BoxRun{voices}", s =>
    {
        for (int i = 0; i < 9; i++)
        {
            s.At(i * .045f).Marimba(new Pitch(261.6f).Up(new[] { 0, 2, 4, 7, 9 }[i % 5] + 12 * (i / 5)), .3f);
            if (voices > 1) s.Marimba(new Pitch(261.6f).Up(4 + new[] { 0, 2, 4, 7, 9 }[i % 5] + 12 * (i / 5)), .3f, .6f);
        }
        if (voices > 2) s.At(.42f).Bell("C6", .6f);
        s.Level(.75f);
    }))];

    public static GamePreset Preset10 { get; } = Of("TenByTen", "Ten Rows", 80, (o, _) => o.Add<GameControllerTenByTen>(o.InParents<GameSelector>()!.Hold));
    public static GamePreset Preset9 { get; } = Of("NineByNine", "Box Blocks", 0, (o, _) => o.Add<GameControllerNineByNine>(o.InParents<GameSelector>()!.Hold));
    /// <summary>
    /// The lesson hangs on the literal name, so renaming NineByNine above means changing the test
    /// here, too.
    /// </summary>
    static GamePreset Of(string name, string title, int price, Action<SceneObject, GamePreset> template) =>
        new(name, title, Pal.Fern, template, new(LastChanceType.LinesHorizontal, LinesCount: 4), BoosterPreset.Row4(BoosterPreset.Undo, BoosterPreset.Bomb, BoosterPreset.Row, BoosterPreset.Bin))
        { CoinProbability = .005f, Price = new(PriceType.Coins, price), Lesson = name == "NineByNine" ? "Fill rows, columns and squares" : "Fill rows and columns", Over = "No piece fits" };

    Sprite frame = null!;
    IReadOnlyList<Spot> full = [];
    Spot last;

    protected virtual int Size => 10;
    protected override float Pitch => 96;
    /// <summary>
    /// Centres the grid on (540, 807): ten cells put the corner at (108, 1239), nine at (116,
    /// 1231).
    /// </summary>
    protected override Vector2 Corner => new(540 - (Size - 1) / 2f * Pitch, 807 + (Size - 1) / 2f * Pitch);
    protected override string? LevelKey => null;
    public override bool Resumes => true;
    protected override BoxRules Make(Random random) => new(random, Size);
    protected override Picture CellLight => new($"box cell {Size}", Box(0, 0, Pitch, Pitch), c =>
    {
        using var w = Block(0, 0, Pitch - 8, Pitch - 8, 23);
        Fill(c, w, SKColors.White.A(.55f), 3);
    }) { Margin = 8 };

    protected override void Build()
    {
        frame = AddTable(812).Add("frame").Add<Sprite>();
        AddFigures(BoxArt.Frame, HueOf);
    }

    protected override void Dress()
    {
        var theme = Theme;
        frame.Picture = new($"box frame {theme.Name} {Size}", BoxArt.Frame, c => BoxArt.Board(c, Size, Pitch, Place, theme.BoardOr(Pal.Wood)));
        base.Dress();
    }

    Hue HueOf(int n) => Theme.Brick(NumberArt.Of(n));
    protected override Picture Look(NumberedBrick b)
    {
        // The candy is drawn for a pitch of 106, so the ten by ten board scales it by 96 / 106.
        var (hue, dull, size) = (HueOf(b.ColorIndex), b.Pose == 1, Pitch / 106);
        return new($"box {(dull ? "dull" : hue.Name)} {Size}", Box(0, 0, 101 * size, 107 * size), c => { c.Scale(size); BoxArt.Candy(c, hue, dull); });
    }

    protected override bool CanDrag(FigureController f) => base.CanDrag(f) && Rules.FitsAnywhere(f.Figure);

    protected override void Rebuild()
    {
        base.Rebuild();
        CheckFigures();
    }

    /// <summary>Figures that fit nowhere turn grey, until there is room again.</summary>
    void CheckFigures() { foreach (var f in Tray.All) foreach (var b in f.Bricks) b.Pose = Rules.FitsAnywhere(f.Figure) ? 0 : 1; }

    /// <summary>What would be cleared already takes the figure's hue.</summary>
    protected override void Preview(FigureController f, Spot? at)
    {
        var now = at is { } s ? Rules.Preview(f.Figure, s) : [];
        // `full` holds the cells tinted now; an unchanged preview leaves the bricks alone.
        if (now.SequenceEqual(full)) return;
        full = now;
        foreach (var (cell, brick) in Board.All) brick.ColorIndex = full.Contains(cell) ? f.Figure.Numbers[0] : 0;
    }

    /// <summary>
    /// Emptying `full` makes a later empty Preview return early, so it would not take a tint away;
    /// the colours outside the cleared lines are therefore reset here.
    /// </summary>
    protected override void Dropped(FigureController f, Spot at, IReadOnlyList<Step> steps)
    {
        (last, full) = (at + f.Figure.Cells[0], []);
        // room may have been made for it a moment ago
        foreach (var b in f.Bricks) b.Pose = 0;
        // and the other hand may have lit up a line that stays
        var gone = steps.OfType<BoxRules.Full>().SelectMany(x => x.Spots).ToHashSet();
        foreach (var (cell, brick) in Board.All) if (!gone.Contains(cell)) brick.ColorIndex = 0;
        Session.Play(snap);
        GetCoins(Place(at));
    }

    protected override IEnumerator<Wait> Show(IReadOnlyList<Step> steps)
    {
        if (steps.OfType<Step.Clear>().FirstOrDefault() is { } clear) yield return Wait.Done(Run(Board.Play([clear])));
        // nobody waits for the next figures
        if (steps.Any(s => s is Step.Deal)) Tray.Show(Rules.Figures, pops: true);
        if (steps.OfType<BoxRules.Full>().FirstOrDefault() is { } done)
        {
            int far = 0;
            foreach (var s in done.Spots)
            {
                // Rings are squares around the landing cell: from (2, 5) to (9, 5) is ring 7,
                // which pops after .08 + 7 * .035 = .325 s.
                int ring = Math.Max(Math.Abs(s.X - last.X), Math.Abs(s.Y - last.Y));
                far = Math.Max(far, ring);
                if (Board.Release(s) is { } brick) brick.Pop(HueOf(brick.ColorIndex), .08f + ring * WaveTime);
            }
            // Rounded up, since crossing lines share cells: a row and a column of ten are 19
            // cells, and (19 + 9) / 10 = 2. No cells would give index -1 below, so a Full step
            // must bring at least one.
            int lines = (done.Spots.Count + Size - 1) / Size;
            Session.Play(runs[Math.Min(lines, runs.Length) - 1]);
            ShowScore();
            ShowBadge(done.Spots.Count);
            // The sine is 0 at both ends, so the table is back at -812 before it shakes.
            if (lines > 1) Table.Change(.2f, t => Table.Y = -812 - 10 * MathF.Sin(t * MathF.PI)).Then(() => Table.Shake());
            yield return Wait.Seconds(.2f + far * WaveTime);
        }
        // Only here is the room final, after the clearing and with the new figures in the tray.
        CheckFigures();
    }

    /// <summary>
    /// The clamp keeps the badge off the edges; its scale is .7 for 10 points and stops growing at
    /// 1 for 25.
    /// </summary>
    void ShowBadge(int points) => Table.Add("badge", Vector2.Clamp(Place(last), new(240, 500), new(840, 1120)), o =>
    {
        (o.Order, o.Scale) = (200, new(.001f));
        o.Show(new($"box badge {points}", Box(0, 0, 360, 360), c => BoxArt.Badge(c, points)));
        o.ScaleTo(.5f + .02f * Math.Min(25, points), .2f).Eased(Eases.OutBack);
        o.ScaleTo(.001f, .14f).Eased(Eases.InBack).After(BadgeTime).Then(o.Destroy);
    });

    protected override void Ended() { foreach (var (s, brick) in Board.All) brick.Object.Rest(.04f * s.Y).Then(() => brick.Pose = 1); }
    /// <summary>
    /// Tweens go first, or a grey still pending from Ended would arrive after the reset.
    /// </summary>
    protected override void OnLastChanceCompleted() { foreach (var (_, brick) in Board.All) { brick.Object.KillTweens(); brick.Pose = 0; } }
}

/// <summary>Nine by nine: full squares of three by three are cleared, too.</summary>
public sealed class GameControllerNineByNine : GameControllerTenByTen
{
    protected override int Size => 9;
    /// <summary>
    /// Nine cells of 106 take 954, close to the 960 of ten by 96.
    /// </summary>
    protected override float Pitch => 106;
}
