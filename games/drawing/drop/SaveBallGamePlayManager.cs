/*
 * Turns taps into falling things and settles how the level ends. OnStep picks up a press, Tap
 * wakes what lies there and passes the new count to SLS.Check. Stung, Sunk and LevelComplete are
 * the ways to an outcome, and each gives way if the run has already ended. LevelLoad has to come
 * before OnCreated, and needs Level to be set.
 */
namespace Tessarine.Games.Drawing.Drop;

/// <summary>Taps, outcomes and what the buttons do.</summary>
public sealed class SaveBallGamePlayManager : Component
{
    const float TapLock = .2f, HintAfter = .2f;
    /// <summary>Levels in which the hint guides by itself.</summary>
    const int Guided = 2;

    public static SaveBallGamePlayManager? inst => Session.Current.Find<SaveBallGamePlayManager>();

    public LevelRun Level { get; set; } = null!;
    public SaveLevelSettings SLS { get; set; } = null!;
    public int countFallObjects { get; private set; }
    /// <summary>
    /// Stays true for TapLock after a tap that woke something, however long the finger is down.
    /// </summary>
    public bool isMouseDown { get; private set; }
    public bool isHitPlayer { get; private set; }
    public bool isEnd { get; private set; }
    public bool isPlayingHint { get; private set; }

    public bool HasHintButton => !isPlayingHint;
    public bool CanHint => !isPlayingHint && !SLS.IsReleased && !Level.Ended;

    /// <summary>Decides whether the hint guides through this level.</summary>
    public void LevelLoad()
    {
        isPlayingHint = Session.Progress.GetInt(SaveSystem.PlayHintKey) == 1 || Level.Label <= Guided;
        // Cleared as soon as it is read, so a hint asked for guides one loading only.
        Session.Progress.Set(SaveSystem.PlayHintKey, 0);
    }

    protected override void OnCreated() { if (isPlayingHint) Call(SLS.Guide, HintAfter); }

    // ------------------------------------------------------------------ taps

    protected override void OnStep()
    {
        if (Level.Ended || !Input.Pointer.Pressed) return;
        if (isPlayingHint && !SLS.isPlayingHint) return;
        var at = Scene.Camera.ToWorld(Input.Pointer.PressedAt);
        if (isMouseDown) SLS.At(at)?.Beckon();
        // A press during the lock isn't lost: the thing beckons at once, and the tap itself waits
        // until the lock is off.
        AsSoonAs(() => !isMouseDown, () => Tap(at));
    }

    void Tap(Vector2 at)
    {
        // Asked again, since the level may have ended while the tap was waiting.
        if (Level.Ended) return;
        // the hive is awake: nobody else can be woken, whose clouds only puff
        if (SLS.IsReleased) { SLS.At(at)?.Beckon(); return; }
        // A tap into the air beckons only within 6 units above or below the middle; farther out
        // nothing happens.
        if (SLS.At(at) is not { } thing) { if (MathF.Abs(at.Y) < -DropField.Floor + 1) SLS.Beckon(); return; }
        thing.Wake();
        // A ball has the first component and a block the second, so just one of these two calls
        // acts.
        thing.Get<SaveBallPlayer>()?.playerActive();
        thing.Get<SaveBallGamePlayObjects>()?.ChangeSpr();
        SLS.EnableNextIndicator();
        SaveSoundManager.inst?.PlaySfx(6);
        SaveVibration.Vibrate(20);
        countFallObjects++;
        SLS.Check(countFallObjects);
        isMouseDown = true;
        Call(() => isMouseDown = false, TapLock);
    }

    // ------------------------------------------------------------------ outcomes

    public void Stung(SaveBallPlayer ball)
    {
        if (isHitPlayer || Level.Ended) return;
        isHitPlayer = true;
        SaveSoundManager.inst?.LoseEmojiPlay();
        LevelFailed(ball, "Ouch!", "The bees found a way in");
    }

    public void Sunk(SaveBallPlayer ball)
    {
        if (isEnd || Level.Ended) return;
        isEnd = true;
        SaveSoundManager.inst?.PlaySfx(3);
        LevelFailed(ball, "Plop!", "That was the acid");
    }

    void LevelFailed(SaveBallPlayer victim, string title, string note)
    {
        // If the run doesn't take the loss, faces and shake are left out too.
        if (!Level.Lost(title, note, second: SecondWay.Rewarded(Level, "Skip level", "Skip", Level.Skip))) return;
        foreach (var ball in SLS.saveBallPlayer.Where(b => b.isClicked || b == victim)) ball.PlayerDieExpression();
        victim.PlayerSadParticle();
        Scene.Camera.Shake(10, .25f);
    }

    public void LevelComplete()
    {
        // Won comes last in the test, so it isn't even called once a ball was stung or sunk.
        if (isHitPlayer || isEnd || !Level.Won()) return;
        SLS.OffPhysicsFallObject();
        foreach (var ball in SLS.saveBallPlayer) ball.PlayerHappy();
        PlayConfett();
    }

    void PlayConfett()
    {
        SaveSoundManager.inst?.PlaySfx(8);
        Scene.Confetti();
    }

    // ------------------------------------------------------------------ buttons

    public void next() => Level.Next();
    public void skipnext() => Level.Skip();
    public void replay() => Level.Retry();
    public void home() => HomeBtnScript.Home();

    /// <summary>The same level again, with a hand that shows each tap.</summary>
    public void PLAY_HINT() => GiveHint();
    public void GiveHint()
    {
        // Set before the level starts anew, because LevelLoad reads it there.
        Session.Progress.Set(SaveSystem.PlayHintKey, 1);
        Level.Anew();
    }
}
