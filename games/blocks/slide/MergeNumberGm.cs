namespace Tessarine.Games.Blocks.Slide;

/// <summary>The rules of the board: slide, spawn, save, end and go on.</summary>
public sealed class MergeNumberGm : Component
{
    const float SpawnAfter = .25f, HeldKey = .5f;
    /// <summary>From this value on a merge shows what it brings.</summary>
    const int Counted = 16;
    const int Cells = 16, Highest = 131072;
    const string Saved = "Saved", ScoreKey = "Score", Games = "VivevuVevedLevel", Continued = "Continued", Top = "_max_BlockColour", UpDown = "SlidNumberTutorial", Sideways = "SlidNumberTutorial2";

    static readonly Clip swipe = new("SlideSwipe", s => s.Felt(.12f, .8f).At(.12f).Wood("G3", .05f, .6f).Level(.5f));
    static readonly Clip[] merges = [.. Enumerable.Range(0, 12)
        .Select(i => new Clip($"SlideMerge{i + 1}", s => s.Marimba(new Pitch(261.6f).Up(new[] { 0, 2, 4, 7, 9 }[i % 5] + 12 * (i / 5)), .4f).Thud("C3", .06f, .4f).Level(.8f)))];
    static readonly Clip highest = new("SlideHighest", s => s.Bell("C5", .4f).At(.1f).Bell("E5", .4f).At(.2f).Bell("G5", .7f).At(.34f).Wood("C5", .04f, .6f).Reverb(.12f));

    public static MergeNumberGm? Instance => Session.Current.Find<MergeNumberGm>();

    EndlessRun run = null!;
    PointingHand? hand;
    double movedAt;
    MoveDirection lastWay;
    int continueVal = -1, lastCell = -1, lastCell2 = -1;
    Coronation? coronation;
    bool crownFlies;

    public MergeNumberMc[] cells { get; } = MergeNumberMc.Board();
    public MergeNumberUIM UI { get; set; } = null!;
    public MergeNumberSM Swipes { get; set; } = null!;
    public SlideScene.Road Road { get; set; } = null!;
    public TopBar Bar { get; set; } = null!;

    public int Score => run.Score;
    SceneObject tiles => UI.mergeGrid.Child("tiles")!;
    /// <summary>False from a slide until the next tile has come.</summary>
    public bool canSlide { get; private set; } = true;
    public bool IsGameOver { get; private set; }
    /// <summary>The highest value reached since the last new game; 0 is none yet.</summary>
    public int _max_BlockColour { get => Session.Progress.GetInt(Top); private set => Session.Progress.Set(Top, value); }

    protected override void OnStart()
    {
        Session.Progress.Set(Games, Session.Progress.GetInt(Games) + 1);
        run = EndlessRun.Begin(Scene, new("VivevuVeved") { Level = Session.Progress.GetInt(Games), Pause = .85f });
        run.CheerBest(470);
        if (!Load())
        {
            _max_BlockColour = 0;
            Session.Progress.Set(Continued, 0);
            InitialSpawn();
        }
        UserInactivityChecker.instance.isAdTimerAvailable = true;
        Refresh();
        Teach();
    }

    // ------------------------------------------------------------------ moves

    protected override void OnStep()
    {
        if (UserInactivityChecker.instance.AdShowing || IsGameOver || UI.MenuUp) return;
        if (canSlide && !cells.Any(c => c.CanMove)) { GameOver(); return; }
        if (Input.Pointer is { Pressed: true, PressedAt: var at }) cells.FirstOrDefault(c => Vector2.Distance(SlideScene.Place(c.Index), at) < SlideScene.Step / 2)?.Block?.Give();
        // each new press moves, at once or when the tiles have come to rest; only a held key waits
        var way = Swipes.swipeDirection;
        if (way != MoveDirection.NONE) AsSoonAs(() => canSlide && !IsGameOver && cells.Any(c => c.CanMove), () => SlideInDirection(way), twice: true);
        else if (canSlide && !IsPressKept && Time.Unscaled - movedAt >= HeldKey && Swipes.HeldKey is var held and not MoveDirection.NONE) SlideInDirection(held);
    }

    public void SlideInDirection(MoveDirection d)
    {
        bool upright = d is MoveDirection.UP or MoveDirection.DOWN;
        movedAt = Time.Unscaled;
        if (!Learnt(upright))
        {
            UI.PlayMoveAnim(d);
            Session.Play(Sounds.Wrong);
            // the hand shows it anew
            Teach();
            Bar.Title = upright ? "Now swipe left or right" : "First swipe up or down";
            Bar.PunchTitle();
            return;
        }
        lastWay = d;
        Bar.Title = SlideScene.Title;
        tiles.EndPraise();
        foreach (var c in cells) foreach (int merged in c.DoSlide(d)) AddScore(merged);
        foreach (var c in cells) c.Block?.Watch(d);
        canSlide = false;
        Call(SpawnBlock, SpawnAfter);
        UI.PlayMoveAnim(d);
        Session.Play(swipe);
    }

    // ------------------------------------------------------------------ tiles

    void InitialSpawn()
    {
        int first = Random.Next(Cells), second = (first + 1 + Random.Next(Cells - 1)) % Cells;
        SpawnBlockAt(first, 2);
        SpawnBlockAt(second, 2);
    }

    void SpawnBlock()
    {
        canSlide = true;
        int[] free = [.. cells.Where(c => c.Block == null).Select(c => c.Index)];
        if (free.Length > 0)
        {
            int value = continueVal != -1 ? continueVal : Random.Next(2) == 0 ? 2 : 4;
            continueVal = -1;
            SpawnBlockAt(free[Random.Next(free.Length)], value);
        }
        Save();
    }

    void SpawnBlockAt(int cell, int value)
    {
        // a new number never stands under the word of the last merge
        foreach (var word in tiles.Children.Where(o => o.Name == "praise" && Vector2.Distance(o.Position, SlideScene.Place(cell)) < SlideScene.Step / 2).ToArray()) word.Destroy();
        var tile = tiles.Add("tile").Add<MergeNumberMb>(t => t.Merged = Merged);
        cells[cell].Block = tile;
        tile.Born(value, cell);
        (lastCell2, lastCell) = (lastCell, cell);
        Reached(value);
    }

    void Merged(MergeNumberMb tile)
    {
        Session.Play(merges[Math.Clamp((int)MathF.Log2(tile.Value) - 2, 0, merges.Length - 1)]);
        bool great = tile.Value >= Coronation.First && tile.Value > _max_BlockColour;
        if (great) Celebrate(tile);
        Reached(tile.Value);
        if (!great) ShowGain(tile);
    }

    /// <summary>What a merge has brought stands behind the new tile, where there is room.</summary>
    void ShowGain(MergeNumberMb tile)
    {
        if (tile.Value < Counted || cells.FirstOrDefault(c => c.Block == tile)?.GetOppositeCell(lastWay) is not { Block: null } behind) return;
        var at = SlideScene.Place(behind.Index);
        string gain = $"+{tile.Value}";
        tiles.Praise(gain, at.X, at.Y, BoardParts.Power(tile.Value), TextPictures.Fit(gain, SlideScene.Step - 30, 60 + 8 * MathF.Log2(tile.Value)));
    }

    /// <summary>A value above every earlier one rings, and the crown goes over to it.</summary>
    void Reached(int value)
    {
        if (value > _max_BlockColour)
        {
            bool first = _max_BlockColour == 0;
            _max_BlockColour = value;
            if (!first && value < Coronation.First) Session.Play(highest);
        }
        CrownTop();
        Road.Show(_max_BlockColour);
        Road.ShowNext(_max_BlockColour, cells.Select(c => c.Value));
    }

    void Celebrate(MergeNumberMb tile)
    {
        if (coronation.OrGone() is { } last) last.Object.Destroy();
        crownFlies = true;
        coronation = tiles.Add("coronation").Add(new Coronation { Tile = tile, Crowned = () => { crownFlies = false; CrownTop(); } });
    }

    void CrownTop()
    {
        int top = cells.Max(c => c.Value);
        bool given = crownFlies;
        foreach (var c in cells) if (c.Block is { } b) { b.Crown(!given && b.Value == top && top > 2); given |= b.IsTop; }
    }

    void AddScore(int more)
    {
        run.Score += more;
        Refresh();
    }

    void Refresh() => UI.UpdateScore(run.Score, run.Best);

    // ------------------------------------------------------------------ the first two swipes

    void Teach()
    {
        hand?.Leave();
        hand = null;
        if (Session.Progress.GetInt(UpDown) == 0) hand = Scene.Stage.PointAlong([new(540, 1200), new(540, 700)]);
        else if (Session.Progress.GetInt(Sideways) == 0) hand = Scene.Stage.PointAlong([new(280, 960), new(800, 960)]);
    }

    /// <summary>Until both have been tried, only the way that the hand shows is taken.</summary>
    bool Learnt(bool upright)
    {
        var p = Session.Progress;
        if (p.GetInt(UpDown) == 0) { if (!upright) return false; p.Set(UpDown, 1); Teach(); }
        else if (p.GetInt(Sideways) == 0) { if (upright) return false; p.Set(Sideways, 1); Teach(); }
        return true;
    }

    // ------------------------------------------------------------------ keeping the board

    /// <summary>After each settled move, when its new tile has come; never while the game is over.</summary>
    public void Save()
    {
        if (IsGameOver || !canSlide) return;
        var p = Session.Progress;
        foreach (var c in cells) p.Set($"Cell {c.Index}", c.Value);
        p.Set(ScoreKey, run.Score);
        p.Set(Saved, 1);
    }

    protected override void OnDestroyed() => Save();

    /// <summary>A board with anything but powers of two is no board.</summary>
    bool Load()
    {
        var p = Session.Progress;
        int[] values = [.. Enumerable.Range(0, Cells).Select(i => p.GetInt($"Cell {i}"))];
        if (p.GetInt(Saved) != 1 || values.All(v => v == 0) || values.Any(v => v != 0 && (v is < 2 or > Highest || (v & (v - 1)) != 0))) return false;
        for (int i = 0; i < Cells; i++) if (values[i] != 0) SpawnBlockAt(i, values[i]);
        run.Resume(Math.Max(0, p.GetInt(ScoreKey)));
        return true;
    }

    // ------------------------------------------------------------------ the end, and ways on

    void GameOver()
    {
        IsGameOver = true;
        Session.Progress.Set(Saved, 0);
        Session.Play(Sounds.Wrong);
        foreach (var c in cells) c.Block?.Object.Shake(6, .6f, 8);
        run.End("Board is full", "No equal neighbours left", second: Session.Progress.GetInt(Continued) == 1 ? null : new("Continue", close => { close(); Continue(); }));
    }

    /// <summary>The newest tile and the lowest of the others make room: free, but once a game, or the game would have no end.</summary>
    public void Continue()
    {
        if (!IsGameOver || cells.Any(c => c.Block == null)) return;
        continueVal = cells[Math.Max(0, lastCell)].Value == 2 ? 4 : 2;
        int lowest = cells.Where(c => c.Index != lastCell).MinBy(c => c.Value)!.Index;
        foreach (int i in new[] { Math.Max(0, lastCell), lowest })
        {
            cells[i].Block?.Object.ScaleTo(0, .16f);
            cells[i].Block = null;
        }
        IsGameOver = false;
        Session.Progress.Set(Continued, 1);
        run.Revive();
        Save();
    }

    public void NewGame()
    {
        Forget();
        Session.Load("Game Scene");
    }

    /// <summary>The crown's way begins anew, too.</summary>
    public void Reset() => _max_BlockColour = 0;

    void Forget()
    {
        // nothing is saved any more on the way out
        IsGameOver = true;
        Session.Progress.Set(Saved, 0);
        Reset();
    }
}
