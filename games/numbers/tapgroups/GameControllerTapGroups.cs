/*
 * Turns touches on the cubes into moves of TapRules and shows what comes of them. Press remembers
 * the cube under each finger, Release finds where that cube lies by then and calls Tap, and Tap
 * hands the rules' steps to Decide. The board calls HasMerged for the score, the sounds and the
 * praise of a group. Meanwhile OnStep lifts the group under the pointer and, after a quiet while,
 * nudges the largest one.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.TapGroups;

/// <summary>The scene of the jelly cubes: it taps, praises and watches.</summary>
public sealed class GameControllerTapGroups : BaseGameController<PuzzleGameState, TapRules>
{
    public const string SceneName = "FillNumber", Title = "Tap Groups";
    const string Tutorial = "FillNumberTutorial";
    const float PitchX = 190, PitchY = 192, MiddleY = 1167, HintAfter = 6, TessX = 858, TessY = 552;
    /// <summary>How far the cubes rise that a tap would merge, and their look.</summary>
    const float Rise = 12;
    /// <summary>
    /// The Pose of a raised cube; Look chooses the lighter hue by it.
    /// </summary>
    const int Lit = 1;
    /// <summary>Groups that are praised, and those that get confetti, too.</summary>
    const int Great = 4, Huge = 6;
    /// <summary>From this number on each new highest one is praised.</summary>
    const int FirstPrize = 5;
    static readonly string[] words = ["Super!", "Yummy!", "Great!", "Wow!", "Juicy!"];
    static readonly Clip[] jingles = [.. new[] { "C5 E5 G5", "E5 G5 C6", "G4 C5 E5", "D5 G5 B5", "C5 G5 E6" }.Select((tune, i) => new Clip($"TapPraise{i}", s =>
    {
        // After each note the time of the next is set, so three notes sound at 0, .09 and .18 s.
        // Array.IndexOf finds the first match, so the notes within a tune must differ.
        foreach (string n in tune.Split(' ')) { s.Bell(n, .3f, .7f).Marimba(n, .2f, .5f); s.At(.09f * (Array.IndexOf(tune.Split(' '), n) + 1)); }
        s.Level(.7f);
    }))];
    static readonly Clip jelly = new("TapJelly", s => s.Pop("A3", .09f).At(.03f).Thud("E3", .07f, .5f).Level(.7f));

    public static GamePreset Game { get; } = new(SceneName, Title, Pal.Honey with { Lip = Pal.Mix(Pal.Honey.Lip, Pal.Honey.Body, .3f) },
        (o, _) => o.Add<GameControllerTapGroups>(o.InParents<GameSelector>()!.Hold), new(LastChanceType.Explosion),
        BoosterPreset.Row4(BoosterPreset.Undo, BoosterPreset.Hammer, BoosterPreset.Magnet, BoosterPreset.Bomb))
    { Lesson = "Tap matching neighbours", Over = "No more pairs" };

    public static GameRecord Record => new()
    {
        Name = GameName.FillNumber,
        Title = Title,
        Type = GameType.Puzzle,
        Category = GameCategory.Score,
        Scenes = [(SceneName, scene => GameSelector.Open(scene, Game)), (BoardScene.Name, BoardScene.Build)],
        IsDragging = session => session.Scene.All<Draggable>().Any(d => d.IsHeld),
        Picture = TapArt.Card,
        Ground = Pal.Honey,
        EventName = SceneName,
    };

    Sprite frame = null!;
    Services.Tess tess = null!;
    PointingHand? HandTutorialObj;
    /// <summary>Under each finger the cell, and the cube that lay there: it may fall meanwhile.</summary>
    readonly Dictionary<Finger, (Spot At, NumberedBrick? Cube)> pressed = [];
    Spot? over;
    IReadOnlyList<Spot> raised = [];
    float idle;
    /// <summary>
    /// The highest number so far for the praise, never below FirstPrize - 1.
    /// </summary>
    int top;

    protected override TapRules Make(Random random) => new(random);

    protected override void Build()
    {
        var table = AddTable(1174);
        tess = Services.Tess.Add(table, TessX, TessY, 118, Mood.Happy);
        tess.Object.Order = 60;
        frame = table.Add("frame").Add<Sprite>();
        Board = table.Add("bricks", o => o.Order = 10).Add(new BrickBoard { Place = Place, Look = Look, HueOf = HueOf, FallsFrom = 500, HasMerged = HasMerged });
        table.Add("cells").Add<Touch>(t =>
        {
            t.Area = TapArt.Frame;
            t.Pressed += f => Press(f, CellAt(t.Local(f.Position)));
            t.Released += f => Release(f, CellAt(t.Local(f.Position)));
            // A cancelled touch is released on no cell, which can't equal the pressed one: the
            // cube comes back up and nothing is tapped.
            t.Cancelled += f => Release(f, null);
        });
    }

    protected override void Dress()
    {
        var theme = Theme;
        frame.Picture = new($"tap frame {theme.Name}", TapArt.Frame, c => TapArt.Board(c, theme.BoardOr(Pal.Cream)));
        Board.Recolour();
    }

    Hue HueOf(int n) => Theme.Brick(NumberArt.Of(n));
    Picture Look(NumberedBrick b)
    {
        var (n, hue, lit) = (b.Number, HueOf(b.Number), b.Pose == Lit);
        return new($"jelly {n} {hue.Name}{(lit ? " lit" : "")}", Box(0, 0, 176, 190), c => TapArt.Jelly(c, n, lit ? TapArt.Lit(hue) : hue));
    }
    /// <summary>
    /// Cell (2, 2) is the middle of the board, at (540, 1167); y counts upwards in the rules and
    /// downwards here.
    /// </summary>
    static Vector2 Place(Spot s) => new(540 + (s.X - 2) * PitchX, MiddleY + (2 - s.Y) * PitchY);
    static Spot? CellAt(Vector2 at)
    {
        // The reverse of Place, each cell reaching half a pitch to both sides. Column 2 runs from
        // x = 445 up to, but not including, 635, where the floor becomes 3.
        Spot s = new((int)MathF.Floor((at.X - 540) / PitchX + 2.5f), 4 - (int)MathF.Floor((at.Y - MiddleY) / PitchY + 2.5f));
        return s.X is >= 0 and < TapRules.Size && s.Y is >= 0 and < TapRules.Size ? s : null;
    }

    /// <summary>
    /// Starting top at 4 or more makes 5 the first number praised as a new highest, and numbers
    /// that already lie on a restored board aren't praised again.
    /// </summary>
    protected override void Rebuild()
    {
        Board.Show(Rules.Field);
        (raised, idle, top) = ([], 0, Math.Max(FirstPrize - 1, Rules.Field.Highest));
        if (UserProgress.Store.GetInt(Tutorial) == 0) HandTutorialObj ??= Table.PointAt(Place(new(2, 2)) + new Vector2(20, 30));
    }

    // ------------------------------------------------------------------ taps

    void Press(Finger f, Spot? at)
    {
        // While time is held a press counts only when a booster is being aimed.
        if (at is not { } s || Round.Ended || Time.IsHeld && Aimed == null) return;
        var cube = Board[s];
        pressed[f] = (s, cube);
        Session.Play(jelly, .6f);
        cube?.Face.MoveTo(0, 14, .06f).Eased(Eases.OutQuad).Unscaled();
    }

    void Release(Finger f, Spot? at)
    {
        // A finger whose press was turned down has no entry, so its release does nothing.
        if (!pressed.Remove(f, out var p)) return;
        var cube = p.Cube.OrGone();
        cube?.Face.MoveTo(0, 0, .18f).Eased(Eases.OutBack).Unscaled();
        if (at != p.At) return;
        // An aimed booster works on the pressed cell, whichever cube lies there now.
        if (Aimed != null) { Host.OnHighlightedTargetClick(p.At); return; }
        // Asked only when the tap is carried out: the cube may have fallen to another cell by
        // then, or be gone, which gives null and no tap.
        Spot? Now() => cube == null ? null : Board.Where(cube);
        if (AwaitsBooster) Host.OnEarlyTargetClick(Now);
        else AsSoonAs(() => IsOpen, () => { if (Now() is { } now) Tap(now); });
    }

    /// <summary>The next tap counts as soon as the merge has landed: the new cubes fall meanwhile.</summary>
    protected override IEnumerator<Wait> Show(IReadOnlyList<Step> steps) => steps is [Step.Merge, ..] ? Board.PlayOpen(steps) : Board.Play(steps);

    protected override string Made => $"Highest: {Rules.Field.Highest}";

    public void Tap(Spot s)
    {
        Learnt();
        idle = 0;
        if (Rules.Tap(s) is not { } steps)
        {
            Session.Play(Sounds.Wrong);
            // Two full swings of at most 6 degrees that die away to nothing at t = 1.
            if (Board[s] is { } alone) alone.Object.Change(.3f, t => alone.Object.Turn = 6 * MathF.Sin(t * 4 * MathF.PI) * (1 - t));
            return;
        }
        // The cubes are lowered before the move is decided, as raised holds cells, and other cubes
        // may lie in them afterwards.
        Lift([]);
        Decide(steps);
    }

    void Learnt()
    {
        if (HandTutorialObj == null) return;
        UserProgress.Store.Set(Tutorial, 1);
        HandTutorialObj.Leave();
        HandTutorialObj = null;
    }

    void HasMerged(Merged group, int link)
    {
        ShowScore(group);
        Session.Play(Sounds.Match(Math.Min(8, group.Number - 1)));
        // Compared before top is raised, or no number could ever be a new highest.
        bool isHighest = group.Number > top;
        top = Math.Max(top, group.Number);
        // Small groups without a new highest number end here, with score and sound only.
        if (group.Size < Great && !isHighest) return;
        Session.Play(jingles[Session.Looks.Next(jingles.Length)]);
        Table.Shake(10, .2f, 4);
        Table.EndPraise();
        if (isHighest) Table.Praise($"A {top}!", 310, 430, HueOf(top), 150); else Table.Praise(words[Session.Looks.Next(words.Length)], 310, 430, Pal.Cherry, 120);
        tess.Mood = Mood.Joy;
        // Half a sine wave: up by 40 and back to TessY.
        tess.Object.Change(.5f, t => tess.Object.Y = TessY - 40 * MathF.Sin(t * MathF.PI)).Eased(Eases.Linear);
        tess.Object.Rest(1.2f).Then(() => tess.Mood = Mood.Happy);
        if (group.Size >= Huge || isHighest) Scene.Confetti(20);
    }

    protected override void Ended()
    {
        tess.Mood = Mood.Worried;
        foreach (var (s, brick) in Board.All) brick.Object.FadeTo(.6f, .2f).After(.06f * (TapRules.Size - s.Y));
    }
    protected override void OnLastChanceCompleted()
    {
        tess.Mood = Mood.Happy;
        // Stops fades that still wait, so that none dims its cube after alpha is back at 1.
        foreach (var (_, brick) in Board.All) { brick.Object.KillTweens(); brick.Object.Alpha = 1; }
    }

    // ------------------------------------------------------------------ what would merge

    protected override void OnStep()
    {
        // While the board isn't open this is null, which lowers the group. Once it opens the cell
        // counts as new, so the group is found afresh after each move.
        var now = IsOpen && Input.Pointer.Seen ? CellAt(Input.Pointer.Position) : null;
        if (now != over)
        {
            over = now;
            Lift(now is { } s && Rules.Field.Group(s) is { Count: > 1 } group ? group : []);
        }
        if (!IsOpen) { idle = 0; return; }
        idle += Time.Delta;
        if (idle < HintAfter) return;
        // Starts the count again, so the hint returns every HintAfter seconds until a tap.
        idle = 0;
        var best = Rules.Field.Bricks.Select(Rules.Field.Group).MaxBy(g => g.Count)!;
        foreach (var cell in best) Board[cell]?.Object.Squash(.05f, .6f);
    }

    /// <summary>
    /// Moves only the cubes by which the old and the new group differ; those in both stay up
    /// without a new tween.
    /// </summary>
    void Lift(IReadOnlyList<Spot> group)
    {
        if (group.SequenceEqual(raised)) return;
        foreach (var s in raised.Except(group)) Raise(s, 0);
        foreach (var s in group.Except(raised)) Raise(s, Rise);
        raised = group;
    }

    void Raise(Spot s, float by)
    {
        if (Board[s] is not { } brick) return;
        brick.Pose = by > 0 ? Lit : 0;
        // A cube under a finger changes its look but stays pressed in; Release brings its face
        // back.
        if (pressed.Values.All(p => p.Cube != brick)) brick.Face.MoveTo(0, -by, .1f).Eased(Eases.OutQuad);
    }
}
