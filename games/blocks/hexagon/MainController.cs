using Tessarine.Games.Template;
using Timer = Tessarine.Games.Template.Timer;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>One level of the comb: its start, its hints, its gift, and what happens when it is full.</summary>
public sealed class MainController : BaseController
{
    /// <summary>From the last piece to the panel, beside the time that the wave of light takes.</summary>
    const float AfterWave = .85f, ToPanel = .2f;
    const float GiftPause = .5f;
    const int GiftEvery = 4, GiftAt = 3;
    /// <summary>Seconds without a new piece on the comb until the hint offers itself: soon where no piece fits any more.</summary>
    const float Patience = 20, Stuck = 4;

    public required LevelRun Level;
    public required TileRegion Board;
    public CombView Comb = null!;
    /// <summary>The button at the foot.</summary>
    public Button HintButton = null!;
    /// <summary>On that button when no hints are left.</summary>
    public TokenBadge Price = null!;
    PointingHand? hand;

    protected override TemplateRules rules => GameState.Rules;
    public override Clip? music => Tunes.Blocks;

    public static MainController? instance => Session.Current.Find<MainController>();
    public bool CanPlay => !Level.Ended;
    /// <summary>One hand, one piece.</summary>
    public PieceView? Held { get; set; }
    /// <summary>A gift is about to fall onto the board.</summary>
    public bool AwaitsGift { get; private set; }

    protected override void OnStart()
    {
        base.OnStart();
        Log.Info($"Level Start Event >> {Level.Number}");
        GameState.CountMove(Level.Number);
        foreach (var piece in Comb.Pieces) piece.MoveToBottom();
        ProcessLevelGift();
        GameState.hint.onValueChanged = ShowPrice;
        ShowPrice();
        if (Level.Number == 1 && GameState.Done == 0) ShowFirstMove();
    }

    void ShowFirstMove()
    {
        var piece = Board.pieces[0];
        hand = Scene.Stage.PointAlong([Comb.Layout.InTray(piece.bottomPosition), Comb.Layout.OnComb(piece.center) + new Vector2(0, 120)]);
    }

    // ------------------------------------------------------------------ play

    /// <summary>A piece has found its place.</summary>
    public void Placed()
    {
        hand?.Leave();
        hand = null;
        GameState.CountMove(Level.Number);
        CancelCalls(OfferHint);
        if (Board.IsFull) OnComplete(Board.pieces.Sum(p => p.boardPositions.Count));
        else Call(OfferHint, Board.HasRoom ? Patience : Stuck);
    }

    void OfferHint()
    {
        if (!CanPlay || Board.NextHint() == null) return;
        FootRow.Offer([HintButton.Object]);
        // who only thinks is left in peace
        if (!Board.HasRoom) Call(OfferHint, Patience);
    }

    void OnComplete(int tiles)
    {
        float wave = tiles * CombView.WaveStep + AfterWave;
        if (!Level.Won(panelAfter: wave + ToPanel)) return;
        Log.Info($"Level Complete Event >> {Level.Number}");
        GameState.Keep(Level.Number, Board.SavePrefs());
        // a level beyond the record is played where the record was lost
        if (LevelController.GetUnlockLevel(GameState.World) <= Level.Number) LevelController.SetUnlockLevel(GameState.World, Level.Number + 1);
        Session.Play(HexagonSounds.Complete);
        Comb.Shine();
        Call(() => { Scene.Confetti(); Session.Play(Sounds.Confetti); }, wave);
    }

    // ------------------------------------------------------------------ hints

    /// <summary>Costs one only when there was something to show.</summary>
    public void ShowHint()
    {
        if (!CanPlay || GameState.hint.GetValue() <= 0 || Board.ShowHint() is not { } hint)
        {
            HintButton.Refuse();
            return;
        }
        GameState.hint.ChangeValue(-1);
        Session.Play(HexagonSounds.Hint);
        Comb.ShowGhost(hint);
    }

    /// <summary>Who has none left gets one for a short pause, and sees it at once.</summary>
    public void PressHint()
    {
        if (GameState.hint.GetValue() > 0 || !CanPlay || Board.NextHint() == null) { ShowHint(); return; }
        Rewards.Ask(this, "Hint", () => { AddHintCustom(); ShowHint(); });
    }

    void ShowPrice() { if (Price.Alive) Price.Show(GameState.hint.GetValue() <= 0); }

    public void AddHint(int n) => GameState.hint.ChangeValue(n);
    /// <summary>One more for a short pause.</summary>
    public void AddHintCustom() => AddHint(1);
    public void AskForHint() => Rewards.Ask(this, "Hint", AddHintCustom);

    /// <summary>In every fourth level a box falls onto the board, until it has been opened.</summary>
    void ProcessLevelGift()
    {
        if (Level.Number % GiftEvery != GiftAt || GameState.HasGift(Level.Number)) return;
        AwaitsGift = true;
        Timer.Schedule(this, GiftPause, ShowGift);
    }

    void ShowGift()
    {
        // it takes no piece out of a hand
        if (Held != null) { Timer.Schedule(this, GiftPause, ShowGift); return; }
        AwaitsGift = false;
        if (CanPlay) GiftDialog.Show(DialogType.LevelGift, () => GameState.TakeGift(Level.Number));
    }

    // ------------------------------------------------------------------ the list of levels

    /// <summary>Who looks in for the first time in a day finds a gift there.</summary>
    public void ShowLevels()
    {
        var list = LevelList.Show(Scene, GameLevel.All.Count, LevelRun.Done(Session, HexagonScene.Rules), level =>
        {
            GameState.Choose(level);
            Session.Reload();
        });
        list.Object.Add<DayAction>(d => (d.actionName, d.onActionReached) = ("gift", () =>
            list.Object.Rest(GiftPause).Unscaled().Then(() => { if (!list.IsClosing && !Session.IsLoading) GiftDialog.Show(DialogType.DailyGift, d.Done); })));
    }
}
