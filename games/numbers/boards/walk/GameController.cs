/*
 * Runs the scene of the walking bricks on top of WalkRules, which holds the truth about the board.
 * A tap goes through Click, which either chooses a brick or sends the chosen one off through Go;
 * the rules then change their field at once and hand back steps. Show plays those steps
 * afterwards, so while something moves the Board may still lag behind Rules.Field, and Click has
 * to compare the two. The field currentBrick links choosing, the preview of the way and walking.
 * The comb version below replaces only the grid, the sizes and the places of the cells.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.Walk;

/// <summary>The scene of the walking bricks: one gets up, walks to a free cell, and friends of its number join it.</summary>
public class GameController : BaseGameController<PuzzleGameState, WalkRules>
{
    const float StepTime = .11f, WakeTime = .25f, Hop = 10;
    /// <summary>
    /// Poses of a brick; 0 is the sleeping one that Rest returns to. Awake marks the friends that
    /// would merge at the cell pointed at, Walks the chosen brick, even while it stands still.
    /// </summary>
    const int Awake = 1, Walks = 2;
    static readonly Clip yawn = new("WalkYawn", s => s.Marimba("A3", .25f).At(.06f).Marimba("E4", .25f, .7f).Level(.7f)),
        feet = new("WalkFeet", s => s.Wood("G4", .03f, .8f).At(.05f).Wood("E4", .03f, .8f).Level(.4f));
    /// <summary>
    /// Three pops, .07 apart: C4 at 0, E4 at .07, G4 at .14.
    /// </summary>
    static readonly Clip joins = new("WalkJoin", s => { for (int i = 0; i < 3; i++) s.At(i * .07f).Pop(new[] { "C4", "E4", "G4" }[i], .06f); s.Level(.7f); });

    public static GamePreset Square { get; } = Of("PowerPath", "Brick Walk", 50, (o, _) => o.Add<GameController>(o.InParents<GameSelector>()!.Hold));
    public static GamePreset Hexagonal { get; } = Of("PowerHexagonal", "Comb Walk", 100, (o, _) => o.Add<GameControllerHexagonal>(o.InParents<GameSelector>()!.Hold));
    /// <summary>
    /// Both boards share all but the name, title, price and the scene class that the template adds.
    /// </summary>
    static GamePreset Of(string name, string title, int price, Action<SceneObject, GamePreset> template) =>
        new(name, title, Pal.Grape, template, new(LastChanceType.Explosion), BoosterPreset.Row4(BoosterPreset.Undo, BoosterPreset.Hammer, BoosterPreset.Magnet, BoosterPreset.Bomb))
        { CoinProbability = .25f, Price = new(PriceType.Coins, price), Lesson = "Bring four alike together", Over = "The board is full" };

    readonly List<SceneObject> way = [];
    readonly List<NumberedBrick> nextBricks = [];
    Sprite frame = null!, waiting = null!;
    /// <summary>
    /// The cell of the chosen brick, and the cell for which the way was last asked, kept so that
    /// OnStep draws it anew only on a change.
    /// </summary>
    Spot? currentBrick, hovered;

    protected virtual Field Grid { get; } = new(6, 7);
    protected virtual float CellSize => 152;
    protected virtual float BrickSize => 142;
    /// <summary>
    /// Screen y grows downwards, so row 0 is the lowest: cell (0, 0) lies at 135, 1386 and cell (5,
    /// 6) at 945, 414.
    /// </summary>
    protected virtual Vector2 GetBrickPosition(Spot s) => new(135 + s.X * 162, 1390 - s.Y * 162 - 4);

    protected override string? LevelKey => null;
    public override bool Resumes => true;
    /// <summary>
    /// The rules get the measures of Grid, so a Spot means the same cell to the scene and to the
    /// rules.
    /// </summary>
    protected override WalkRules Make(Random random) => new(random, Grid.Columns, Grid.Rows, Grid.Hexagonal);

    protected override void Build()
    {
        var table = AddTable(904);
        frame = table.Add("frame").Add<Sprite>();
        // Order 10 keeps the bricks above the goal (1), the footprints (2) and the dots (3), which
        // are added to the same table.
        Board = table.Add("bricks", o => o.Order = 10).Add(new BrickBoard { Place = GetBrickPosition, Look = Look, HueOf = HueOf, HasMerged = HasMerged });
        table.Add("cells").Add<Touch>(t => t.Area = WalkArt.Frame).Clicked += () => { if (CellAt(Input.Pointer.Position) is { } s) Click(s); };
        waiting = Object.Add("waiting").Add<Sprite>();
    }

    protected override void Dress()
    {
        var (theme, ground) = (Theme, Ground);
        var cells = Grid.All.Select(s => (GetBrickPosition(s), (s.X + s.Y) % 2 != 0)).ToArray();
        frame.Picture = new($"walk frame {theme.Name} {Id}", WalkArt.Frame, c => WalkArt.Board(c, cells, CellSize, theme.BoardOr(Pal.Cream), ground));
        waiting.Picture = new($"walk next {theme.Name}", WalkArt.NextWell, c => WalkArt.Waiting(c, ground));
        Board.Recolour();
        // The waiting bricks are not on the Board, so Recolour does not reach them.
        foreach (var b in nextBricks) b.OrGone()?.Refresh();
    }

    Hue HueOf(int n) => Theme.Brick(NumberArt.Of(NumberArt.Power(n) + 1));
    Picture Look(NumberedBrick b)
    {
        // Copied now, so the drawing functions below hold to these values even if the brick
        // changes its number or pose later.
        var (n, pose, hue, size) = (b.Number, b.Pose, HueOf(b.Number), BrickSize);
        // The walker needs a box about twice the brick's size for its limbs: with 142 the box is
        // about 270 by 298, the body drawn at 156.
        if (pose == Walks) return new($"walker {n} {hue.Name} {size}", Box(0, 20, size * 1.9f, size * 2.1f), c => WalkArt.Walker(c, n, hue, size * 1.1f));
        return new($"walk {n} {pose} {hue.Name} {size}", Box(0, 0, size, size * 1.1f), c => WalkArt.Brick(c, n, hue, size, pose == Awake));
    }

    Spot? CellAt(Vector2 at)
    {
        // The nearest centre wins, but only within three quarters of a cell: 114 on the square
        // board, 99 on the comb. A tap farther off, as on the rim of the frame, gives null.
        var nearest = Grid.All.MinBy(s => Vector2.DistanceSquared(at, GetBrickPosition(s)));
        return Vector2.Distance(at, GetBrickPosition(nearest)) < CellSize * .75f ? nearest : null;
    }

    protected override void Rebuild()
    {
        (currentBrick, hovered) = (null, null);
        way.Clear();
        Board.Show(Rules.Field);
        Deal();
    }

    void Deal()
    {
        // The old three go first, then Rules.Next is shown from the left, at x 500, 700 and 900.
        foreach (var b in nextBricks) b.Object.Destroy();
        nextBricks.Clear();
        for (int i = 0; i < Rules.Next.Length; i++)
        {
            var o = Object.Add("next", 500 + i * 200, 1610, b => (b.Order, b.Scale) = (1, new(.001f)));
            int n = Rules.Next[i];
            nextBricks.Add(o.Add<NumberedBrick>(b => (b.Look, b.Number) = (Look, n)));
            // Dividing by BrickSize makes them 126 wide on either board: scale .89 for bricks of
            // 142, 1.02 for those of 124.
            o.ScaleTo(126 / BrickSize, .2f).Eased(Eases.OutBack).After(.06f * i).Unscaled();
        }
    }

    // ------------------------------------------------------------------ choosing and walking

    void Click(Spot s)
    {
        // While a booster is being aimed, the tap picks its target and must not choose or move a
        // brick.
        if (Aimed != null) { Host.OnHighlightedTargetClick(s); return; }
        if (AwaitsBooster || Round.Ended || Time.IsHeld || UserInactivityChecker.instance.AdShowing) return;
        // while one still walks, the next is woken already if it will lie there afterwards; where it shall go is kept
        var brick = Board[s];
        // Equal numbers on Board and in the rules mean that a brick is here to stay, so it can be
        // chosen during the animation. Any other tap waits, and is dropped if the cell has changed
        // by then: a tap on an empty cell is lost when a new brick comes to lie there.
        if (!isAnimating || brick != null && brick.Number == Rules.Field[s]) Act();
        else AsSoonAs(() => !isAnimating, () => { if (Board[s] == brick) Act(); });

        // The rules are asked when Act runs, not when the tap came. A filled cell chooses; a free
        // one is a goal, or nothing if nobody is chosen.
        void Act() { if (Rules.Field[s] != 0) Choose(s); else if (currentBrick is { } from) Go(from, s); }
    }

    /// <summary>Who was chosen while others moved is still awake.</summary>
    protected override void Settled() { if (currentBrick is { } s && Board[s] is { Pose: not Walks } brick) Wake(brick); }

    public override bool BoosterExecute(BoosterType type, Spot at)
    {
        if (!base.BoosterExecute(type, at)) return false;
        // The booster may have cleared the chosen brick; a choice left on an empty cell would make
        // the next tap on a free cell a failed walk.
        if (currentBrick is { } s && Rules.Field[s] == 0) Sleep();
        return true;
    }

    void Choose(Spot s)
    {
        if (currentBrick == s) return;
        // Must come before currentBrick is set, because Sleep finds the brick to lay down through
        // it.
        Sleep();
        currentBrick = s;
        Session.Play(yawn);
        if (Board[s] is { } brick) Wake(brick);
    }

    void Wake(NumberedBrick brick)
    {
        brick.Pose = Walks;
        brick.Object.Order += 60;
        // A half sine starts and ends at 0, so the face is back at scale 1 when this is over;
        // halfway it is .9 wide and 1.15 high.
        brick.Object.Change(WakeTime, t => brick.Face.Scale = new(1 - .1f * MathF.Sin(t * MathF.PI), 1 + .15f * MathF.Sin(t * MathF.PI)));
        // A full sine swings 4 to either side and ends where it began, so the loop has no jump. It
        // runs until Rest kills the tweens.
        brick.Object.Change(.9f, t => brick.Face.Turn = 4 * MathF.Sin(t * MathF.Tau)).Eased(Eases.Linear).Loop();
    }

    /// <summary>Nobody is chosen any more.</summary>
    void Sleep()
    {
        ShowWay(null);
        if (currentBrick is { } s && Board[s] is { } brick) Rest(brick, s);
        currentBrick = null;
    }
    void Rest(NumberedBrick brick, Spot at)
    {
        // First of all, or the swing or a growth still running would write over the values set
        // below.
        brick.Object.KillTweens();
        // it may not even have grown up yet
        (brick.Object.Scale, brick.Object.Position) = (Vector2.One, GetBrickPosition(at));
        (brick.Pose, brick.Face.Turn, brick.Face.Scale, brick.Face.Position) = (0, 0, Vector2.One, default);
        Board.Take(at, brick);
    }

    void Go(Spot from, Spot to)
    {
        // Null means that there is no way and the rules have changed nothing. Otherwise the whole
        // move, with merges or new bricks, is already done in the rules and only has to be shown.
        if (Rules.Go(from, to) is not { } steps) { NoPath(to); return; }
        ShowWay(null);
        // Cleared without Sleep, so that the brick stays on its legs for the walk in Show.
        currentBrick = null;
        Decide(steps);
    }

    /// <summary>It shakes its head and sits down.</summary>
    void NoPath(Spot to)
    {
        Session.Play(Sounds.Wrong);
        if (currentBrick is { } s) Board[s]?.Object.Shake();
        // Bricks round the goal twitch; free neighbours have no brick and are passed over.
        foreach (var n in Grid.GetAdjacentCoords(to)) Board[n]?.Object.Punch(-.06f, .25f);
        Sleep();
    }

    /// <summary>
    /// Plays what the rules have already done: first the walk, cell by cell, then the other steps
    /// by the Board, at last the new waiting bricks.
    /// </summary>
    protected override IEnumerator<Wait> Show(IReadOnlyList<Step> steps)
    {
        if (steps is [WalkRules.Walk walk, ..] && Board.Release(walk.Way[0]) is { } brick)
        {
            // It belongs to its goal before it gets there, so that Click sees the same cells
            // filled and free as in the rules.
            Board.Take(walk.Way[^1], brick);
            brick.Object.Order += 60;
            // Way[0] is where it stands, so five cells are four paces and take .44 seconds.
            for (int i = 1; i < walk.Way.Count; i++)
            {
                Vector2 from = GetBrickPosition(walk.Way[i - 1]), to = GetBrickPosition(walk.Way[i]);
                brick.Object.MoveTo(to, StepTime).Eased(Eases.Linear);
                // The absolute sine has two humps, thus two hops for each cell, matching the two
                // footprints of Print. Negative is up.
                brick.Object.Change(StepTime, t => brick.Face.Y = -Hop * MathF.Abs(MathF.Sin(t * MathF.Tau)));
                Print(from, to, i);
                Session.Play(feet, .7f);
                yield return Wait.Seconds(StepTime);
            }
            Rest(brick, walk.Way[^1]);
            // The walk has been shown here, so the Board gets only what follows it.
            steps = [.. steps.Skip(1)];
        }
        // The waiting bricks shrink away as they come onto the board.
        if (steps.OfType<Step.Come>().Any()) foreach (var b in nextBricks) b.Object.ScaleTo(.001f, .12f);
        yield return Wait.Done(Run(Board.Play(steps)));
        // Only now, after the play: Rules.Next has held the new three since the move was made.
        if (steps.Any(s => s is Step.Deal)) Deal();
    }

    /// <summary>Footprints that fade.</summary>
    void Print(Vector2 from, Vector2 to, int n)
    {
        var ground = Ground;
        for (int i = 0; i < 2; i++)
        {
            // The pace turned by a right angle and cut to length 21: one foot on each side of the
            // line, at a quarter and at three quarters of the pace.
            var side = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X)) * (i == 0 ? 21 : -21);
            Table.Add("foot", Vector2.Lerp(from, to, .25f + .5f * i) + side, o =>
            {
                o.Order = 2;
                o.Show(new($"walk foot {ground.Name}", Box(0, 0, 44, 30), c => WalkArt.Foot(c, ground)) { Margin = 3 });
                o.FadeTo(0, .8f).After(.3f).Then(o.Destroy);
            });
        }
    }

    void HasMerged(Merged group, int link)
    {
        Session.Play(joins);
        Session.Play(Sounds.Match(link + 1));
        GetCoins(GetBrickPosition(group.Target));
        ShowScore(group);
        // A later link of a chain is praised whatever its size; a first merge only with five or
        // more bricks.
        if (link > 1 || group.Size > WalkRules.bricksToMerge) Praise(link > 1 ? "Chain!" : "Super!", WalkArt.Frame.Top, Pal.Cherry, 120);
    }

    // ------------------------------------------------------------------ the way ahead

    protected override void OnStep()
    {
        // When the choice has gone but hovered is still set, it runs once more to clear both the
        // mark and the way.
        if (currentBrick == null && hovered == null) return;
        var now = currentBrick != null && IsOpen && Input.Pointer.Seen ? CellAt(Input.Pointer.Position) : null;
        if (now == hovered) return;
        hovered = now;
        ShowWay(now);
    }

    /// <summary>
    /// Takes away the old marks and friends first, so null just clears. A goal without a way gets
    /// no marks.
    /// </summary>
    void ShowWay(Spot? to)
    {
        foreach (var o in way) o.Destroy();
        way.Clear();
        // Only friends are laid down; the chosen brick has the pose Walks and keeps it.
        foreach (var (_, brick) in Board.All) if (brick.Pose == Awake) brick.Pose = 0;
        if (to is not { } goal || currentBrick is not { } from || Rules.Way(from, goal) is not { Count: > 1 } cells) return;
        way.Add(Table.Add("goal", GetBrickPosition(goal) + new Vector2(0, 4), o =>
        {
            o.Order = 1;
            o.Show(new($"walk goal {CellSize}", Box(0, 0, CellSize, CellSize), c => WalkArt.Goal(c, CellSize)));
        }));
        // Both ends are left out, as the brick stands on one and the goal mark lies on the other:
        // five cells give three dots.
        for (int i = 1; i < cells.Count - 1; i++)
            way.Add(Table.Add("dot", GetBrickPosition(cells[i]), o => { o.Order = 3; o.Show(new("walk dot", Box(0, 0, 30, 34), WalkArt.Dot) { Margin = 8 }); }));
        foreach (var s in Rules.Friends(from, goal)) if (s != from && Board[s] is { } friend) friend.Pose = Awake;
    }

    /// <summary>
    /// From the top down: on seven rows the highest waits .04, the lowest .28.
    /// </summary>
    protected override void Ended() { foreach (var (s, brick) in Board.All) brick.Object.FadeTo(.6f, .15f).After(.04f * (Grid.Rows - s.Y)); }
    /// <summary>
    /// The tweens go first, as a fade still waiting for its turn would dim the brick again.
    /// </summary>
    protected override void OnLastChanceCompleted() { foreach (var (_, brick) in Board.All) { brick.Object.KillTweens(); brick.Object.Alpha = 1; } }
}

/// <summary>The same on a comb: odd columns lie half a cell higher, and each cell has six neighbours.</summary>
public sealed class GameControllerHexagonal : GameController
{
    protected override Field Grid { get; } = new(7, 7, hexagonal: true);
    protected override float CellSize => 132;
    protected override float BrickSize => 124;
    /// <summary>
    /// An odd column adds half a row, and less y is higher: cell (3, 2) lies at 540, 1393 - 2.5 *
    /// 151 = 1015.5. Column 3 is the middle of seven.
    /// </summary>
    protected override Vector2 GetBrickPosition(Spot s) => new(540 + (s.X - 3) * 139, 1393 - (s.Y + s.X % 2 * .5f) * 151);
}
