using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.FallingBricks;

/// <summary>The scene of the sinking numbers: it lets the brick sink, obeys finger and keys, and shows what a landing brings.</summary>
public sealed class GameControllerFallingBricks : BaseGameController<GameStateFallingBricks, FallingRules>
{
    public const string SceneName = "NumberFall", Title = "Brick Fall";
    /// <summary>Rows a second, sinking and dropped.</summary>
    const float speed = 1, fallSpeed = 30;
    /// <summary>A new brick with no room below rests so long in the top row, where it can be steered.</summary>
    const float RestOnTop = 1.5f;
    const float SlideTime = .1f, Lean = 5, Shortest = .08f, LaughTime = .7f;
    const int FirstGoal = 64, GreatGoal = 256, GoalRow = 3;
    static readonly Clip slide = new("FallSteer", s => s.Felt(.08f, .7f).Level(.4f));
    static readonly Clip drop = new("FallDrop", s => s.Whoosh(.16f, .6f, 900, 250).Level(.5f));
    static readonly Clip[] lands = [.. new[] { "C4", "A3", "G3", "E3", "D3", "C3", "A2", "G2" }.Select((n, i) => new Clip($"FallLand{i}", s => s.Thud(n, .1f).Wood(n, .05f, .5f).Level(.85f)))];
    static readonly Clip highest = new("FallHighest", s => s.Bell("G5", .7f).At(.12f).Bell("C6", 1).Reverb(.2f));
    static readonly Clip heart = new("FallDanger", s => s.Thud("A2", .1f, .8f).At(.18f).Thud("G2", .12f, .6f).Level(.45f));

    public static GamePreset Game { get; } = new(SceneName, Title, Pal.Blueberry, (o, _) => o.Add<GameControllerFallingBricks>(o.InParents<GameSelector>()!.Hold), new(LastChanceType.LinesHorizontal, LinesCount: 3),
        BoosterPreset.Row4(BoosterPreset.Undo, BoosterPreset.Hammer, BoosterPreset.Row, BoosterPreset.Column))
    { CoinProbability = .05f, ScoreEdge = 836, Lesson = "Join equal bricks", Over = "The middle column is full" };

    public static GameRecord Record => new()
    {
        Name = GameName.NumberFall,
        Title = Title,
        Type = GameType.Puzzle,
        Category = GameCategory.Score,
        Scenes = [(SceneName, scene => GameSelector.Open(scene, Game))],
        Picture = FallArt.Card,
        Ground = Pal.Blueberry,
        EventName = SceneName,
    };

    Sprite frame = null!, window = null!, bar = null!, goal = null!;
    SceneObject danger = null!;
    readonly List<SceneObject> rims = [];
    NumberedBrick? currentBrick, nextBrick;
    TapInputController columns = null!;
    PointingHand? TutorialHand;
    /// <summary>Seconds towards the next row, and how many rows the picture is still above its cell.</summary>
    float timeSinceMoveDown, lag;
    /// <summary>A finger holds the brick: it neither sinks nor lands.</summary>
    bool isTap;
    /// <summary>The very first brick doesn't sink before the player has touched a column.</summary>
    bool waits;
    int top;
    (Spot From, Spot To)? landing;

    protected override string FirstTimeKey => "NumberFallTutorial";
    protected override FallingRules Make(Random random) => new(random);

    protected override void Build()
    {
        var table = AddTable(1008);
        frame = table.Add("frame").Add<Sprite>();
        goal = table.Add("goal", 540, FallArt.GoalY, o => o.Order = 2).Add<Sprite>();
        bar = table.Add("bar", o => (o.Order, o.Alpha) = (1, 0)).Add<Sprite>();
        danger = table.Add("danger", o => { (o.Order, o.Alpha) = (2, 0); o.Show(new("fall danger", new(60, 330, 1020, 390), FallArt.Danger)); });
        Board = table.Add("bricks", o => o.Order = 10).Add<BrickBoard>(b => (b.Place, b.Look, b.HueOf, b.HasMerged) = (FallArt.Place, Look, HueOf, HasMerged));
        window = Object.Add("next", o => o.Order = 5).Add<Sprite>();
        columns = table.Add("columns").Add<TapInputController>(t => (t.Area, t.Columns, t.Move, t.Down) = (new(75, 326, 1005, 1690), FallingRules.Columns, OnTapMove, Release));
        Object.Add<StandaloneInputController>(k => (k.Left, k.Right, k.Down) = (() => Step(-1), () => Step(1), () => { if (IsOpen) { Learnt(); Drop(); } }));
    }

    /// <summary>The highest number dyes the shaft, unless the theme has a colour for it.</summary>
    Hue Floor => Theme.BoardOr(top < FirstGoal ? Pal.Blueberry : NumberArt.Of(NumberArt.Power(top)));

    protected override void Dress()
    {
        var (theme, ground) = (Theme, Ground);
        var floor = Floor;
        var edge = Pal.Ink with { Light = floor.Light, Body = Pal.Mix(floor.Lip, Pal.Ink.Body, .3f) };
        frame.Picture = new($"fall frame {floor.Name}", FallArt.Frame, c => FallArt.Board(c, edge, floor));
        window.Picture = new($"fall window {theme.Name}", FallArt.NextWell, c => FallArt.Window(c, ground));
        bar.Picture = new($"fall bar {floor.Name}", new(-FallArt.Pitch / 2, 0, FallArt.Pitch / 2, FallArt.BarLength), c => FallArt.Bar(c, floor)) { Margin = 0 };
        if (top > 0) ShowGoal();
        Board.Recolour();
        currentBrick.OrGone()?.Refresh();
        nextBrick.OrGone()?.Refresh();
    }

    Hue HueOf(int n) => Theme.Brick(NumberArt.Of(NumberArt.Power(n)));
    Picture Look(NumberedBrick b)
    {
        var (n, hue, face) = (b.Number, HueOf(b.Number), (NumberFace)b.Pose);
        return new($"fall {n} {hue.Name} {face}", Box(0, 0, 176, 186), c => FallArt.Brick(c, n, hue, face: face));
    }

    protected override void Rebuild()
    {
        Board.Show(Rules.Field);
        if (Board.Opens && !Rules.Field.Bricks.Any()) Flash();
        top = Math.Max(FirstGoal / 2, Rules.Field.Highest);
        Dress();
        waits = UserProgress.Store.GetInt(FirstTimeKey) == 0;
        Spawn();
    }

    /// <summary>The hand taps a column: the first brick waits for that, and until two have merged it shows where the equal one lies.</summary>
    void ShowHand()
    {
        TutorialHand?.Leave();
        TutorialHand = null;
        if (!IsLesson && !waits || currentBrick.OrGone() == null) return;
        int column = Rules.Field.Bricks.Where(s => Rules.Field[s] == Rules.Current).Select(s => s.X).FirstOrDefault(3);
        TutorialHand = Object.PointAt(FallArt.Place(new(column, 3)));
    }

    // ------------------------------------------------------------------ the sinking brick

    /// <summary>The next brick hops out of its window into the top cell; another one waits there.</summary>
    void Spawn()
    {
        currentBrick.OrGone()?.Object.Destroy();
        nextBrick.OrGone()?.Object.Destroy();
        (currentBrick, nextBrick, isTap, lag, timeSinceMoveDown) = (null, null, false, 0, Rules.CanSink ? 1 / speed : 1 / speed - RestOnTop);
        nextBrick = Object.Add("next brick", 951, 236, o => { o.Order = 6; o.Scale = new(.001f); }).Add<NumberedBrick>(b => (b.Look, b.Number) = (Look, Rules.Next));
        nextBrick.Object.ScaleTo(.56f, .2f).Eased(Eases.OutBack);
        Warn();
        if (Rules.Current == 0) { Light(); return; }
        currentBrick = Board.Object.Add("current", FallArt.Place(Rules.At), o => { o.Order = 30; o.Scale = new(.4f); }).Add<NumberedBrick>(b => (b.Look, b.Number) = (Look, Rules.Current));
        currentBrick.Pose = (int)NumberFace.Awake;
        currentBrick.Object.ScaleTo(1.06f, .2f).Eased(Eases.OutBack);
        Light();
        ShowHand();
    }

    /// <summary>A press that was held meanwhile steers the next brick from the start.</summary>
    protected override void Settled() { if (columns.IsHeld) OnTapMove(columns.Column); }

    protected override void OnStep()
    {
        if (!IsOpen || currentBrick.OrGone() is not { } brick) return;
        isTap &= columns.IsHeld;
        lag = MathF.Max(0, lag - Time.Delta * (isTap ? 1 / SlideTime : speed));
        brick.Object.Y = FallArt.Place(Rules.At).Y - lag * FallArt.Pitch;
        if (isTap || waits) return;
        timeSinceMoveDown += Time.Delta;
        if (timeSinceMoveDown < 1 / speed) return;
        timeSinceMoveDown -= 1 / speed;
        if (!Rules.CanSink) { Land(); return; }
        Rules.Sink();
        lag += 1;
        SaveGame();
        Light();
    }

    protected override bool IsHolding => columns.IsHeld;

    void Learnt()
    {
        if (waits) UserProgress.Store.Set(FirstTimeKey, 1);
        waits = false;
        if (TutorialHand == null) return;
        TutorialHand.Leave();
        TutorialHand = null;
    }

    void Step(int by) { if (IsOpen) { Learnt(); Steer(Rules.At.X + by); } }

    bool Steer(int column)
    {
        int from = Rules.At.X;
        if (!Rules.Steer(column)) return false;
        if (from == column || currentBrick.OrGone() is not { } brick) return true;
        Session.Play(slide);
        // only sideways: its way down goes on
        brick.Object.MoveXTo(FallArt.Place(Rules.At).X, SlideTime).Eased(Eases.OutQuad);
        brick.Object.Change(SlideTime * 1.6f, t => brick.Face.Turn = Lean * Math.Sign(column - from) * MathF.Sin(t * MathF.PI));
        Light();
        return true;
    }

    void OnTapMove(int column)
    {
        if (!IsOpen) return;
        Learnt();
        isTap = true;
        Steer(column);
    }

    /// <summary>The finger lets go: the brick drops, but only under the finger.</summary>
    void Release()
    {
        if (Aimed != null) { Host.OnTarget(new(columns.Column, Math.Clamp((int)MathF.Round((1560 - Input.Pointer.Position.Y) / FallArt.Pitch), 0, FallingRules.Rows - 1))); return; }
        if (!isTap || !IsOpen) { isTap = false; return; }
        isTap = false;
        if (columns.Column == Rules.At.X) { Drop(); return; }
        currentBrick.OrGone()?.Object.Shake();
        Session.Play(Sounds.Wrong, .6f);
    }

    void Drop()
    {
        Session.Play(drop);
        Land();
    }

    void Land()
    {
        landing = (Rules.At, Rules.Landing);
        Decide(Rules.Land());
    }

    protected override IEnumerator<Wait> Show(IReadOnlyList<Step> steps)
    {
        if (landing is not { } way) { yield return Wait.Done(Run(Board.Play(steps))); Warn(); Light(); if (currentBrick.OrGone() == null) Spawn(); yield break; }
        landing = null;
        isTap = false;
        var (brick, to) = (currentBrick!, FallArt.Place(way.To));
        var o = brick.Object;
        currentBrick = null;
        Unlight();
        float rows = way.From.Y - way.To.Y + lag;
        if (rows > .01f)
        {
            float seconds = MathF.Max(Shortest, rows / fallSpeed);
            var trails = o.Add("trails", 0, -96, t => { (t.Order, t.Scale) = (-1, new(1, .1f)); t.Show(new("fall trails", new(-80, -330, 80, 10), FallArt.Trails) { Margin = 4 }); });
            trails.ScaleTo(1, seconds);
            o.MoveTo(to, seconds).Eased(Eases.InQuad);
            yield return Wait.Seconds(seconds);
            trails.FadeTo(0, .1f).Then(trails.Destroy);
        }
        o.KillTweens();
        (o.Position, brick.Face.Turn) = (to, 0);
        Board.Take(way.To, brick);
        o.ScaleTo(1, .1f);
        o.Squash(.12f, .2f);
        brick.Pose = (int)NumberFace.None;
        Board.Object.Dust(to + new Vector2(0, 90), .8f);
        Table.Change(.14f, t => Table.Y = -1008 + 4 * MathF.Sin(t * MathF.PI));
        Session.Play(lands[Math.Clamp(NumberArt.Power(brick.Number) - 1, 0, lands.Length - 1)]);
        yield return Wait.Seconds(steps.Count > 0 ? .1f : .06f);
        yield return Wait.Done(Run(Board.Play(steps)));
        if (!Rules.IsOver) Spawn(); else Warn();
    }

    void HasMerged(Merged group, int link)
    {
        var at = FallArt.Place(group.Target);
        Session.Play(Sounds.Match(link));
        GetCoins(at);
        ShowScore(group);
        if (Board[group.Target] is { } joined)
        {
            joined.Pose = (int)NumberFace.Joy;
            joined.Object.Rest(LaughTime).Then(() => joined.Pose = (int)NumberFace.None);
        }
        if (link > 1) Table.Praise($"x{link}", at.X, at.Y - 250, Pal.Honey, 80 + 12 * Math.Min(5, link));
        if (link > 2) Flash();
        if (group.Number <= top) return;
        top = group.Number;
        Session.Play(highest);
        Table.Praise($"{top}!", 540, FallArt.GoalY, HueOf(top), 190);
        if (top >= GreatGoal) Scene.Confetti(40);
        Flash();
        Dress();
        goal.Object.Punch(.35f, .4f).After(.5f);
        Object.Add("star", at, s =>
        {
            s.Layer = 80;
            s.Show(new("fall star", Box(0, 0, 130, 130), c => Star(c, 0, 0, 56)));
            s.Punch(.4f, .3f);
            s.FlyTo(new(700, 238), .6f, 160).Eased(Eases.InOutQuad).After(.2f).Then(s.Destroy);
        });
    }

    /// <summary>The next number that the player hasn't made yet lies pressed into the floor, as long as no bricks lie on it.</summary>
    void ShowGoal()
    {
        var (n, floor) = (top * 2, Floor);
        goal.Object.FadeTo(Rules.Field.Bricks.Any(s => s.Y >= GoalRow && s.X is > 0 and < FallingRules.Columns - 1) ? 0 : 1, .2f);
        goal.Picture = new($"fall goal {n} {floor.Name}", Box(0, 0, 420, 520), c => FallArt.Goal(c, n, floor));
    }

    /// <summary>A long chain lights the columns up from the middle outwards.</summary>
    void Flash()
    {
        for (int x = 0; x < FallingRules.Columns; x++)
        {
            int column = x;
            Table.Add("flash", FallArt.Place(new(x, 0)).X, FallArt.Ceiling, o =>
            {
                (o.Order, o.Alpha, o.Scale) = (1, 0, new(1, 1.32f));
                o.Add<Sprite>(s => s.Picture = bar.Picture);
                o.Change(.35f, t => o.Alpha = MathF.Sin(t * MathF.PI)).After(.06f * Math.Abs(column - FallingRules.Columns / 2)).Then(o.Destroy);
            });
        }
    }

    // ------------------------------------------------------------------ where it will land

    void Unlight()
    {
        bar.Object.FadeTo(0, .1f);
        foreach (var rim in rims) rim.Destroy();
        rims.Clear();
    }

    /// <summary>Light down to where it will lie, and a rim round each brick that it will join.</summary>
    void Light()
    {
        foreach (var rim in rims) rim.Destroy();
        rims.Clear();
        if (currentBrick.OrGone() == null) { Unlight(); return; }
        var at = Rules.Landing;
        float floor = FallArt.Place(at).Y + 93;
        bar.Object.Y = FallArt.Ceiling;
        if (bar.Object.Alpha == 0) bar.Object.X = FallArt.Place(at).X; else bar.Object.MoveXTo(FallArt.Place(at).X, SlideTime).Eased(Eases.OutQuad);
        bar.Object.Scale = new(1, (floor - FallArt.Ceiling) / FallArt.BarLength);
        bar.Object.FadeTo(1, .1f);
        foreach (var s in Rules.Field.GetAdjacentCoords(at).Where(s => Rules.Field[s] == Rules.Current))
            rims.Add(Board.Object.Add("rim", FallArt.Place(s), o => { o.Order = -1; o.Show(new("fall rim", Box(0, 10, 200, 210), FallArt.Rim)); }));
    }

    /// <summary>The upper edge breathes when the next brick has hardly room.</summary>
    void Warn()
    {
        ShowGoal();
        danger.KillTweens();
        danger.Alpha = 0;
        if (!Rules.IsTight) return;
        danger.Change(1.2f, t => danger.Alpha = .5f - .5f * MathF.Cos(t * MathF.Tau)).Eased(Eases.Linear).Loop();
        Session.Play(heart);
    }

    /// <summary>All turns pale but the column that has no room left.</summary>
    protected override void Ended()
    {
        foreach (var (s, brick) in Board.All)
            if (s.X == FallingRules.Start.X) brick.Object.Shake(12, .5f, 5);
            else brick.Object.FadeTo(.4f, .15f).After(.04f * (FallingRules.Rows - s.Y));
    }
    protected override void Revived() { foreach (var (_, brick) in Board.All) { brick.Object.KillTweens(); brick.Object.Alpha = 1; } }
}
