/*
 * Connects the merge rules with the board's bricks and the waiting piece. Releasing the piece
 * calls Drop, which lets Rules.Place change the field at once and return the steps; Drop then
 * hands the bricks to the board and the steps to Decide. Show plays such steps one after another,
 * so during the animation Rules is already at the final state while Board still catches up.
 * ShowHand, Light and their lists of prints and lights guide the player and are cleared when a
 * piece is laid.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.MergeThree;

/// <summary>The scene of the gum drops: a piece is turned, dragged onto the board, and three of a kind become one.</summary>
public sealed class GameControllerMergeThree : BaseGameController<PuzzleGameState, MergeRules>
{
    public const string SceneName = "MergeNumber", Title = "Merge Three";
    const string TurnsShown = "MergeNumberTurnsShown";
    /// <summary>The hand taps the first pieces of two, until one has been turned.</summary>
    const int TurnHints = 3;
    const float SnapTime = .08f, Tremble = .2f, BlinkEvery = 4;
    /// <summary>Three lean together before they join; the next group of a chain lights up so soon after.</summary>
    const float LeanTime = .14f, ChainRest = .1f;
    /// <summary>A star's burst rolls over the whole board.</summary>
    const float RollTime = .8f;
    /// <summary>
    /// Colours the frame when the theme brings no Board hue of its own.
    /// </summary>
    static readonly Hue plum = new("Plum", Pal.Grape.Light, Pal.Mix(Pal.Grape.Lip, Pal.Guava.Shadow, .25f), Pal.Grape.Shadow, Pal.Guava.Shadow);
    /// <summary>
    /// One clip for each number that can be dealt, one to six; the higher the number, the deeper
    /// the note.
    /// </summary>
    static readonly Clip[] plops = [.. new[] { "C4", "A3", "G3", "E3", "D3", "C3" }.Select((n, i) => new Clip($"MergePlop{i + 1}", s =>
        s.Pop(n, .09f).Pop(((Pitch)n).Up(12), .08f, .16f * i).At(.03f).Thud(n, .08f, .5f).Loud(-23)))];
    static readonly Clip burst = new("MergeBurst", s =>
    {
        s.Thud("C2", .4f).Thud("G2", .3f, .7f).Whoosh(.7f, .5f, 500, 2600);
        // The eight bells are spread over the roll: the last starts at about .70 of its .8
        // seconds.
        for (int i = 0; i < 8; i++) s.At(.08f + i * RollTime / 9).Bell(new[] { "C5", "E5", "G5", "A5", "C6", "D6", "E6", "G6" }[i], .5f, .8f);
        s.Reverb(.2f).Loud(-16);
    });
    static readonly Clip seven = new("MergeSeven", s => s.Bell("C5", .4f).At(.09f).Bell("E5", .4f).At(.18f).Bell("G5", .6f).At(.36f).Pop("E6", .05f).At(.44f).Pop("G6", .05f).Reverb(.12f));

    public static GamePreset Game { get; } = new(SceneName, Title, Pal.Guava, (o, _) => o.Add<GameControllerMergeThree>(o.InParents<GameSelector>()!.Hold), new(LastChanceType.Explosion),
        BoosterPreset.Row4(BoosterPreset.Undo, BoosterPreset.Bin, BoosterPreset.Magnet, BoosterPreset.Bomb))
    { CoinProbability = .4f, Lesson = "Join three equal numbers", Over = "The board is full" };

    public static GameRecord Record => new()
    {
        Name = GameName.MergeNumber,
        Title = Title,
        Type = GameType.Puzzle,
        Category = GameCategory.Score,
        Scenes = [(SceneName, scene => GameSelector.Open(scene, Game))],
        Picture = DropArt.Card,
        Ground = Pal.Guava,
        EventName = SceneName,
        IsDragging = session => session.Scene.All<Draggable>().Any(d => d.IsHeld),
    };

    Sprite frame = null!, plate = null!;
    SceneObject dish = null!, prize = null!;
    MergedFigureController nextBrickController = null!;
    Touch bin = null!;
    /// <summary>
    /// At most one hand is kept here, and null means none; ShowHand removes the old one before it
    /// makes another.
    /// </summary>
    PointingHand? HandIndicatorObj;
    readonly List<SceneObject> lit = [], prints = [];

    protected override string FirstTimeKey => "MergeNumberFirstTime";
    protected override MergeRules Make(Random random) => new(random);

    protected override void Build()
    {
        var table = AddTable(812);
        frame = table.Add("frame").Add<Sprite>();
        Board = table.Add("bricks", o => o.Order = 10)
            .Add(new BrickBoard { Place = DropArt.Place, Look = Look, HueOf = HueOf, HasMerged = HasMerged, LeanTime = LeanTime, RaiseRest = ChainRest });
        var touch = table.Add("cells").Add<Touch>(t => t.Area = DropArt.Frame);
        // A tap on the board counts while a booster is aimed, and goes to the nearest cell; CellAt
        // gives null beyond the grid.
        touch.Clicked += () => { if (Aimed != null && CellAt(Input.Pointer.Position) is { } s) Host.OnHighlightedTargetClick(s); };
        touch.Pressed += _ => { if (IsOpen) Beckon([nextBrickController.Object]); };
        // the prize: what seven looks like
        prize = table.Add("prize", DropArt.Place(new(MergeRules.Size / 2, MergeRules.Size / 2)), o => { o.Order = 1; o.Show(new("merge prize", Box(0, 0, 170, 170), DropArt.Prize)); });
        dish = Object.Add("dish", o =>
        {
            o.Order = 60;
            plate = o.Add<Sprite>();
            nextBrickController = o.Add("piece", 540, DropArt.DishY).Add(new MergedFigureController
            {
                Look = Look,
                Interactable = () => IsOpen,
                PointerBeginDrag = LeaveHand,
                PointerDrag = Light,
                PointerUp = Drop,
                Turned = HasTurned,
            });
            // It covers the whole dish above the piece, so it stays disabled until Aim gets
            // RemoveFigure; otherwise it would be in the way of turning and dragging.
            bin = o.Add("bin", b => b.Order = 90).Add<Touch>(t => (t.Area, t.Enabled) = (DropArt.Dish, false));
            // RemoveFigure needs no cell, and MergeRules.Boost doesn't read the spot for it, so
            // default will do.
            bin.Clicked += () => Host.OnHighlightedTargetClick(default);
        });
        Repeat(Blink, BlinkEvery, BlinkEvery);
    }

    protected override void Dress()
    {
        var (theme, ground) = (Theme, Ground);
        frame.Picture = new($"merge frame {theme.Name}", DropArt.Frame, c => DropArt.Board(c, theme.BoardOr(plum), ground));
        plate.Picture = new($"merge plate {theme.Name}", DropArt.Dish, c => DropArt.Plate(c, theme.BoardOr(Pal.Cream)));
        // Bricks take their hue from the theme through HueOf, so those on the board and those on
        // the dish both have to be drawn again.
        Board.Recolour();
        nextBrickController.Refresh();
    }

    /// <summary>
    /// An eight exists briefly before it bursts and wears the hue of seven.
    /// </summary>
    Hue HueOf(int n) => Theme.Brick(NumberArt.Of(Math.Min(n, MergeRules.MaxNumber)));
    Picture Look(NumberedBrick b)
    {
        // The values are read now, so that the painter draws what the picture's name says even if
        // the brick has changed since.
        var (n, hue, closed) = (b.Number, HueOf(b.Number), b.Pose == 1);
        return new($"drop {n} {hue.Name}{(closed ? " blink" : "")}", Box(0, 0, 162, 170), c => DropArt.Drop(c, n, hue, blink: closed));
    }

    static Spot? CellAt(Vector2 at)
    {
        // The reverse of DropArt.Place: the point (540, 808) is (380, -380) from cell (0, 0),
        // which makes (2, -2) and, with y turned over, cell (2, 2).
        var p = (at - DropArt.Place(default)) / DropArt.Pitch;
        Spot s = new((int)MathF.Round(p.X), (int)MathF.Round(-p.Y));
        return s.X is >= 0 and < MergeRules.Size && s.Y is >= 0 and < MergeRules.Size ? s : null;
    }

    protected override void Rebuild()
    {
        Board.Show(Rules.Field);
        Board.Greet(Rules.Field);
        nextBrickController.Show(Rules.Next);
        ShowHand();
    }

    protected override void Settled() => ShowHand();

    public override IEnumerable<SceneObject> HighlightBoosterTarget(BoosterType type) => type == BoosterType.RemoveFigure ? [dish] : [Table];
    public override void Aim(BoosterType? type)
    {
        base.Aim(type);
        bin.Enabled = type == BoosterType.RemoveFigure;
    }

    // ------------------------------------------------------------------ the piece

    /// <summary>In the lesson pale prints show where three would meet, and the hand carries the piece there.</summary>
    void ShowHand()
    {
        HideHand();
        // In the lesson the prize gives way to the prints, which can fall on the same middle cell.
        prize.SetActive(!Rules.IsLesson);
        if (Rules.IsOver) return;
        int turns = UserProgress.Store.GetInt(TurnsShown);
        if (Rules.Next.Length > 1 && turns < TurnHints)
        {
            // Each showing counts, so the hint ends after three even if the player never turns a
            // piece; HasTurned ends it at once.
            UserProgress.Store.Set(TurnsShown, turns + 1);
            HandIndicatorObj = Object.PointAt(new(600, 1530));
        }
        if (!Rules.IsLesson) return;
        int n = Rules.Next[0];
        var hue = HueOf(n);
        // With a two on an empty board this gives three cells, the middle and two neighbours. With
        // one two already lying there, it gives up to two free cells beside it.
        var cells = Rules.Wanted();
        foreach (var s in cells) prints.Add(Table.Add("print", DropArt.Place(s), o =>
        {
            (o.Order, o.Alpha, o.Scale) = (2, .4f, new(.9f));
            o.Show(new($"drop {n} {hue.Name}", Box(0, 0, 162, 170), c => DropArt.Drop(c, n, hue)));
            o.Change(1.6f, t => o.Alpha = .45f + .15f * MathF.Sin(t * MathF.Tau)).Eased(Eases.Linear).Loop();
        }));
        if (cells.Count > 0) HandIndicatorObj = Object.PointAlong([new(540, 1510), DropArt.Place(cells[0]) + new Vector2(0, 20)]);
    }

    void HideHand()
    {
        foreach (var p in prints) p.Destroy();
        prints.Clear();
        // Kept apart from the prints, because starting a drag removes the hand but must leave the
        // prints as targets.
        LeaveHand();
    }

    void LeaveHand()
    {
        HandIndicatorObj?.Leave();
        HandIndicatorObj = null;
    }

    void HasTurned()
    {
        UserProgress.Store.Set(TurnsShown, TurnHints);
        LeaveHand();
    }

    /// <summary>The cells under the piece brighten.</summary>
    void Light()
    {
        var cells = nextBrickController.Cells();
        // The same test as in MergeRules.Place, so cells light up where a drop would be accepted;
        // one blocked cell darkens both.
        Light(cells.All(Rules.Field.IsFree) ? cells : []);
    }
    void Light(Spot[] cells)
    {
        Vector2[] places = [.. cells.Select(s => DropArt.Place(s) + new Vector2(0, 4))];
        // Called over and over during a drag, so the lights are rebuilt when the piece has come
        // over other cells, not on each movement.
        if (places.SequenceEqual(lit.Select(o => o.Position))) return;
        foreach (var o in lit) o.Destroy();
        lit.Clear();
        foreach (var p in places) lit.Add(Table.Add("light", p, o =>
        {
            o.Order = 1;
            o.Show(new("merge light", Box(0, 0, 174, 174), c => { using var w = Circle(0, 0, 82); Fill(c, w, Pal.Grape.Light.A(.75f), 5); }) { Margin = 10 });
        }));
    }

    bool Drop()
    {
        // Read while the piece is still where it was let go, since Empty sends it home.
        var cells = nextBrickController.Cells();
        Light([]);
        // Copied now because Rules.Place deals the following piece into Rules.Next before it
        // returns, and the sounds below need the numbers just laid.
        int[] numbers = [.. Rules.Next];
        // a panel may have opened over the piece in the hand
        if (!IsOpen || Rules.Place(cells) is not { } steps) { ShowHand(); return false; }
        UserProgress.Store.Set(FirstTimeKey, 1);
        HideHand();
        for (int i = 0; i < cells.Length; i++)
        {
            var brick = nextBrickController.Bricks[i];
            // cells, Bricks and numbers share one index. The board takes the brick over, and Empty
            // below forgets it without destroying it.
            Board.Take(cells[i], brick);
            brick.Object.MoveTo(DropArt.Place(cells[i]), SnapTime).Eased(Eases.OutQuad);
            brick.Object.ScaleTo(1, SnapTime);
            // like jelly: it swings back twice
            brick.Object.Change(.22f, t => { float s = .12f * MathF.Sin(t * 3 * MathF.PI) * (1 - t); brick.Face.Scale = new(1 + s, 1 - s); }).After(SnapTime / 2);
            Session.Play(plops[Math.Clamp(numbers[i], 1, plops.Length) - 1]);
        }
        // Must come after the loop, which still reads Bricks.
        nextBrickController.Empty();
        Decide(steps);
        return true;
    }

    protected override IEnumerator<Wait> Show(IReadOnlyList<Step> steps)
    {
        // The bricks are still gliding into their cells for this long.
        yield return Wait.Seconds(SnapTime);
        // Counts the merges of this move, so the first is played as link 0 and the next as link 1.
        int link = 0;
        foreach (var step in steps)
        {
            if (step is Step.Merge merge) link++;
            // wide eyes, a moment of trembling, then the burst
            if (step is Step.Clear { Middle: { } middle } && Board[middle] is { Number: > MergeRules.MaxNumber } star)
            {
                // The star is still on Board, because its Clear hasn't been played yet, though the
                // rules have already emptied its cell. Other clears skip the trembling.
                star.Object.Shake(9, Tremble, 5);
                yield return Wait.Seconds(Tremble);
                // Roll starts its tweens and returns at once, so the wave runs along with the
                // clearing below.
                Roll(middle);
            }
            yield return Wait.Done(Run(Board.Play([step], link - 1)));
        }
        // The rules dealt this piece long before; it appears after the merges. Steps without a
        // Deal leave the waiting piece alone.
        if (steps.Any(s => s is Step.Deal)) nextBrickController.Show(Rules.Next);
    }

    /// <summary>A wave from the star to the corners: cells light up, and what lies there hops.</summary>
    void Roll(Spot middle)
    {
        Session.Play(burst);
        Scene.Confetti(60);
        float farthest = Rules.Field.All.Max(Far);
        foreach (var s in Rules.Field.All)
        {
            // The farthest cell starts at .5 seconds, and its hop of .3 ends just as RollTime
            // does. From the middle (2, 2), a cell two away starts at about .35.
            float after = (RollTime - .3f) * Far(s) / farthest;
            Board.Object.Flash(DropArt.Place(s), after);
            if (Far(s) >= 2 && Board[s] is { } brick) brick.Face.Change(.3f, t => brick.Face.Y = -34 * MathF.Sin(t * MathF.PI)).Eased(Eases.Linear).After(after);
        }

        float Far(Spot s) => Vector2.Distance(new(s.X, s.Y), new(middle.X, middle.Y));
    }

    protected override int PrizesIn(IReadOnlyList<Step> steps) => steps.OfType<Step.Merge>().Sum(m => m.Groups.Count(g => g.Number == MergeRules.MaxNumber));
    protected override string Made => Prizes == 0 ? $"Highest: {Rules.Field.Highest}" : Prizes == 1 ? "One star made" : $"{Prizes} stars made";

    void HasMerged(Merged group, int link)
    {
        // The pitch rises with the chain and, by whole thirds, with the number: link 1 and number
        // 5 give Match(2).
        Session.Play(group.Number == MergeRules.MaxNumber ? seven : Sounds.Match(link + group.Number / 3));
        GetCoins(DropArt.Place(group.Target));
        ShowScore(group);
        // A star's praise comes before the others. Two bricks of one piece can each merge, as
        // links 0 and 1, without any chain; "Chain!" starts at link 2.
        if (group.Number == MergeRules.MaxNumber) { Praise("A star!", DropArt.Frame.Top, Pal.Grape, 120); Scene.Confetti(30); }
        else if (group.Size > 3 || link > 1) Praise(link > 2 ? "Fantastic!" : link > 1 ? "Chain!" : "Super!", DropArt.Frame.Top, Pal.Cherry, 110);
    }

    /// <summary>A seven closes its eyes now and then.</summary>
    void Blink()
    {
        foreach (var (_, brick) in Board.All)
        {
            // Just sevens blink: lower numbers have no face, and higher ones keep their wide eyes.
            if (brick.Number != MergeRules.MaxNumber) continue;
            brick.Pose = 1;
            brick.Object.Rest(.13f).Then(() => brick.Pose = 0);
        }
    }

    protected override void Ended()
    {
        // The fading runs row by row from the top left: cell (0, 4) starts after .15 seconds, cell
        // (4, 0) after .87.
        foreach (var (s, brick) in Board.All) brick.Object.FadeTo(.6f, .15f).After(.03f * (MergeRules.Size * (MergeRules.Size - s.Y) + s.X));
    }
    /// <summary>
    /// The tweens are stopped first, or a fade still waiting for its turn would dim the brick
    /// again.
    /// </summary>
    protected override void OnLastChanceCompleted() { foreach (var (_, brick) in Board.All) { brick.Object.KillTweens(); brick.Object.Alpha = 1; } }
}
