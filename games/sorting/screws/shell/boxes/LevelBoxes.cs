/*
 * Ends a level: boxes for a win, a loss and plain praise, and the step to the next level. Each
 * Setup asks Popups.Keep for the scene's box, which runs Lay just once, for a new one. The win and
 * lose boxes then run InitState at every Setup, which hides their button, plays the sound and has
 * Call bring the button back after a delay. A win goes on through NextLevelStep; a loss loads the
 * scene again without touching the level number. The praise box has no such reset: its effects
 * hang on OnEnabled.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>The way on from a won level, for every box that offers it.</summary>
static class NextLevelStep
{
    /// <summary>A level that has been won on the board counts there, and only there; else the step counts here. Level 100 stays.</summary>
    public static void Go(BaseBox box)
    {
        Haptic.Selection();
        GameController.Instance?.musicManager.PlayClickSound();
        // Sound and vibration come first, so a tap during loading is still felt, but it can't
        // raise the level a second time.
        if (box.Session.IsLoading) return;
        if (GamePlayController.Instance is { } play) { play.playerContain.ToNextLevel(); return; }
        if (UseProfile.CurrentLevel < KeyPref.MAX_LEVEL) UseProfile.CurrentLevel++;
        box.Session.Load(ScrewScene.Name);
    }
}

/// <summary>A won level.</summary>
public sealed class Winbox : BaseBox
{
    const float NextAfter = .5f;
    static readonly Mood[] lsSprites = [Mood.Joy, Mood.Happy, Mood.Wow];

    SceneObject aura = null!;
    Tess iconEmoji = null!;
    public Button btnNext { get; private set; } = null!;

    public static Winbox Setup(bool isSaveBox = false, Action? actionOpenBoxSave = null)
    {
        var box = Popups.Keep<Winbox>(PathPrefabs.WIN_BOX, isSaveBox, actionOpenBoxSave);
        // A kept box still has the button and mood of its last use, so this must run for old boxes
        // as well as new ones.
        box.InitState();
        return box;
    }

    internal override void Lay(SceneObject o)
    {
        BoxArt.Board(o, 560, 1420);
        BoxArt.Plaque(o, "Well done!", 560, Pal.Honey);
        aura = BoxArt.Aura(o, 540, 900, 280);
        iconEmoji = Tess.Add(o, 540, 920, 165, Mood.Joy);
        btnNext = o.Pill("Next", 540, 1268, 560, 176, Pal.Fern, Live(HandleNext), Kit.Play, 88, "btnNext");
        // NextLevelStep.Go plays the click itself, so the button gets no sound of its own.
        btnNext.Sound = null;
    }

    public void InitState()
    {
        iconEmoji.Mood = lsSprites[Session.Looks.Next(lsSprites.Length)];
        btnNext.Object.SetActive(false);
        GameController.Instance?.musicManager.PlayWinSound();
        Call(ShowBtnNext, NextAfter);
    }

    public void ShowBtnNext() => Appear(btnNext);
    public void HandleShowBtnNext() => ShowBtnNext();
    public void HandleNext() => NextLevelStep.Go(this);
    protected override void OnStep() => aura.Turn++;
}

/// <summary>A lost level: the same one again.</summary>
public sealed class LoseBox : BaseBox
{
    const float ReplayAfter = 2;

    public Clip audioClip = Sounds.Lose;
    public Button btnReplay { get; private set; } = null!;

    public static LoseBox Setup(bool isSaveBox = false, Action? actionOpenBoxSave = null)
    {
        var box = Popups.Keep<LoseBox>(PathPrefabs.LOSE_BOX, isSaveBox, actionOpenBoxSave);
        box.InitState();
        return box;
    }

    internal override void Lay(SceneObject o)
    {
        BoxArt.Board(o, 600, 1400);
        BoxArt.Plaque(o, "So close!", 600, Pal.Grape);
        Tess.Add(o, 540, 930, 150, Mood.Sad);
        btnReplay = o.Pill("Try again", 540, 1250, 620, 176, Pal.Tangerine, Live(HandleNext), Kit.Retry, 76, "btnReplay");
        btnReplay.Sound = null;
    }

    public void InitState()
    {
        Haptic.Selection();
        Session.Play(audioClip);
        btnReplay.Object.SetActive(false);
        // Two seconds, against half a second after a win; HandleShowBtnNext then brings back the
        // button hidden above.
        Call(HandleShowBtnNext, ReplayAfter);
    }

    public void HandleShowBtnNext() => Appear(btnReplay);

    public void HandleNext()
    {
        Click();
        Session.Load(ScrewScene.Name);
    }
}

/// <summary>Praise, for whatever calls for it.</summary>
public sealed class CongratulationBox : BaseBox
{
    public static CongratulationBox Setup(bool isSaveBox = false, Action? actionOpenBoxSave = null) =>
        Popups.Keep<CongratulationBox>(PathPrefabs.REWARD_CONGRATULATION_BOX, isSaveBox, actionOpenBoxSave);

    internal override void Lay(SceneObject o)
    {
        BoxArt.Board(o, 560, 1420);
        BoxArt.Plaque(o, "Congratulations!", 560, Pal.Honey);
        BoxArt.Aura(o, 540, 890, 280);
        Tess.Add(o, 540, 920, 160, Mood.Joy);
        var close = o.Pill("Hooray!", 540, 1268, 560, 176, Pal.Fern, Live(Close), size: 88, name: "close");
        close.Shortcut = Key.Escape;
    }

    /// <summary>
    /// Confetti starts here and not in Lay, because Lay runs once per box while a kept box can be
    /// enabled again.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Scene.Confetti();
        GameController.Instance?.musicManager.PlayConfetti();
    }
}
