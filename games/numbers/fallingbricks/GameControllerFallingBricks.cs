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
    internal const float SlideTime = .1f;
    const float Lean = 5, Shortest = .08f, LaughTime = .7f;
    const int FirstGoal = 64, GreatGoal = 256;
    /// <summary>The hues of the shaft: warm ones are the bricks' own.</summary>
    static readonly Hue[] cool = [Pal.Blueberry, Pal.Grape, Pal.Lagoon, Pal.Sky];
    static readonly Clip slide = new("FallSteer", s => s.Felt(.08f, .7f).Level(.4f));
    static readonly Clip drop = new("FallDrop", s => s.Whoosh(.16f, .6f, 900, 250).Level(.5f));
    static readonly Clip[] lands = [.. new[] { "C4", "A3", "G3", "E3", "D3", "C3", "A2", "G2" }.Select((n, i) => new Clip($"FallLand{i}", s =>
        s.Thud(n, .1f).Wood(n, .05f, .5f).Wood(((Pitch)n).Up(24), .07f, .08f * i).Loud(-23 - .4f * i)))];
    static readonly Clip highest = new("FallHighest", s => s.Bell("G5", .7f).At(.12f).Bell("C6", 1).Reverb(.2f));

    public static GamePreset Game { get; } = new(SceneName, Title, Pal.Blueberry, (o, _) => o.Add<GameControllerFallingBricks>(o.InParents<GameSelector>()!.Hold),
        new(LastChanceType.LinesHorizontal, LinesCount: 3),
        BoosterPreset.Row4(BoosterPreset.Undo, BoosterPreset.Hammer, BoosterPreset.Row, BoosterPreset.Column))
    { CoinProbability = .05f, ScoreEdge = 836, Lesson = "Join equal bricks", Over = "The middle is full" };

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

    Sprite window = null!;
    Shaft shaft = null!;
    NumberedBrick? currentBrick, nextBrick;
    TapInputController columns = null!;
    PointingHand? TutorialHand;
    /// <summary>Seconds towards the next row, and how many rows the picture is still above its cell.</summary>
    float timeSinceMoveDown, lag;
    /// <summary>A finger holds the brick: it neither sinks nor lands.</summary>
    bool isTap;
    /// <summary>The very first brick doesn't sink before the player has touched a column.</summary>
    bool waits;
    /// <summary>The highest number so far, or what counts as such before the first goal.</summary>
    int top = FirstGoal / 2;
    (Spot From, Spot To)? landing;

    protected override string Made => $"Highest: {Rules.Field.Highest}";
    protected override string FirstTimeKey => "NumberFallTutorial";
    protected override FallingRules Make(Random random) => new(random);

    protected override void Build()
    {
        var table = AddTable(1008);
        shaft = table.Add("shaft").Add(new Shaft { Rules = Rules });
        Board = table.Add("bricks", o => o.Order = 10).Add(new BrickBoard { Place = FallArt.Place, Look = Look, HueOf = HueOf, HasMerged = HasMerged });
        window = Object.Add("next", o => o.Order = 5).Add<Sprite>();
        columns = table.Add("columns").Add<TapInputController>(t => (t.Area, t.Columns, t.Move, t.Down) = (new(75, 326, 1005, 1690), FallingRules.Columns, OnTapMove, Release));
        Object.Add<StandaloneInputController>(k => (k.Left, k.Right, k.Down) = (() => Step(-1), () => Step(1), () => { if (IsOpen) { Learnt(); Drop(); } }));
    }

    protected override void Dress()
    {
        var (theme, ground) = (Theme, Ground);
        // the highest number dyes the shaft, unless the theme has a colour for it
        shaft.Dress(theme.BoardOr(cool[Math.Max(0, NumberArt.Power(top) - NumberArt.Power(FirstGoal) + 1) % cool.Length]), top * 2);
        window.Picture = new($"fall window {theme.Name}", FallArt.NextWell, c => FallArt.Window(c, ground));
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
        if (Board.Opens && !Rules.Field.Bricks.Any()) shaft.Flash();
        top = Math.Max(FirstGoal / 2, Rules.Field.Highest);
        Dress();
        waits = UserProgress.Store.GetInt(FirstTimeKey) == 0;
        Spawn();
    }

    /// <summary>The hand taps a column: the first brick waits for that, and until two have merged it shows where it would join an equal one.</summary>
    void ShowHand()
    {
        TutorialHand?.Leave();
        TutorialHand = null;
        if (!IsLesson && !waits || currentBrick.OrGone() == null) return;
        TutorialHand = Object.PointAt(FallArt.Place(new(Rules.JoiningColumn ?? 3, 3)));
    }

    // ------------------------------------------------------------------ the sinking brick

    /// <summary>The next brick hops out of its window into the top cell; another one waits there.</summary>
    void Spawn()
    {
        currentBrick.OrGone()?.Object.Destroy();
        nextBrick.OrGone()?.Object.Destroy();
        (currentBrick, nextBrick, isTap, lag, timeSinceMoveDown) = (null, null, false, 0, Rules.CanSink ? 1 / speed : 1 / speed - RestOnTop);
        nextBrick = Object.Add("next brick", 951, 236, o => { o.Order = 6; o.Scale = new(.001f); }).Add<NumberedBrick>(b => (b.Look, b.Number) = (Look, Rules.Next));
        nextBrick.Object.ScaleTo(.56f, .2f).Eased(Eases.OutBack).Unscaled();
        shaft.Settle();
        if (Rules.Current == 0) { shaft.Unlight(); return; }
        currentBrick = Table.Add("current", FallArt.Place(Rules.At), o => { o.Order = 40; o.Scale = new(.4f); }).Add<NumberedBrick>(b => (b.Look, b.Number) = (Look, Rules.Current));
        currentBrick.Pose = (int)NumberFace.Awake;
        currentBrick.Object.ScaleTo(1.06f, .2f).Eased(Eases.OutBack).Unscaled();
        shaft.Light();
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
        shaft.Light();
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
        shaft.Light();
        return true;
    }

    void OnTapMove(int column)
    {
        // the next brick will drop there
        if (isAnimating && Aimed == null) shaft.Flash(column);
        if (!IsOpen) return;
        Learnt();
        isTap = true;
        Steer(column);
    }

    /// <summary>The finger lets go: the brick drops, but only under the finger.</summary>
    void Release()
    {
        // who slides off the board keeps the booster
        if (Aimed != null && !columns.IsOver) return;
        if (Aimed != null) { Host.OnHighlightedTargetClick(new(columns.Column, Math.Clamp((int)MathF.Round((1560 - Input.Pointer.Position.Y) / FallArt.Pitch), 0, FallingRules.Rows - 1))); return; }
        if (AwaitsBooster) { isTap = false; return; }
        int column = columns.Column;
        if (!IsOpen) { isTap = false; AsSoonAs(() => IsOpen && currentBrick.OrGone() != null, () => { if (Steer(column)) Drop(); }); return; }
        if (!isTap) return;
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
        if (landing is not { } way) { yield return Wait.Done(Run(Board.Play(steps))); shaft.Settle(); if (currentBrick.OrGone() == null) Spawn(); else shaft.Light(); yield break; }
        landing = null;
        isTap = false;
        var (brick, to) = (currentBrick!, FallArt.Place(way.To));
        var o = brick.Object;
        currentBrick = null;
        shaft.Unlight();
        float rows = way.From.Y - way.To.Y + lag;
        if (rows > .01f)
        {
            float seconds = MathF.Max(Shortest, rows / fallSpeed);
            var trails = o.Add("trails", 0, -96, t => { t.Order = -1; t.Show(new("fall trails", new(-80, -FallArt.TrailLength, 80, 10), FallArt.Trails) { Margin = 4 }); });
            // as long as its way: they never reach out of the shaft
            float from = o.Y;
            trails.Change(seconds, _ =>
            {
                float share = Math.Clamp((o.Y - from) / FallArt.TrailLength, .02f, 1);
                (trails.Scale, trails.Alpha) = (new(1, share), MathF.Min(1, 4 * share));
            });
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
        if (!Rules.IsOver) Spawn(); else shaft.Settle();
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
        if (link > 2) shaft.Flash();
        if (group.Number <= top) return;
        top = group.Number;
        Session.Play(highest);
        Table.Praise($"{top}!", 540, FallArt.GoalY, HueOf(top), 190);
        if (top >= GreatGoal) Scene.Confetti(40);
        shaft.Flash();
        Dress();
        shaft.Reached();
        Object.Add("star", at, s =>
        {
            s.Layer = 80;
            s.Show(new("fall star", Box(0, 0, 130, 130), c => Star(c, 0, 0, 56)));
            s.Punch(.4f, .3f);
            s.FlyTo(new(700, 238), .6f, 160).Eased(Eases.InOutQuad).After(.2f).Then(s.Destroy);
        });
    }

    /// <summary>All turns pale but the column that has no room left.</summary>
    protected override void Ended()
    {
        foreach (var (s, brick) in Board.All)
            if (s.X == FallingRules.Start.X) brick.Object.Shake(12, .5f, 5);
            else brick.Object.FadeTo(.4f, .15f).After(.04f * (FallingRules.Rows - s.Y));
    }
    protected override void OnLastChanceCompleted() { foreach (var (_, brick) in Board.All) { brick.Object.KillTweens(); brick.Object.Alpha = 1; } }
}
