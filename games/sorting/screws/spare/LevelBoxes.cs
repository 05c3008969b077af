/*
 * Runs the boxes that end a level. Each Setup gets its box from Popups and calls InitState, which
 * plays the sound and hides the way on for a while; Lay must have set WayOn by then. Winbox goes
 * on through GoOn, which the rating box uses too, while LoseBox loads the scene again and leaves
 * the level count alone.
 */
using Tessarine.Services;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The end of a level. The way on comes a little after the box.</summary>
public abstract class EndBox : FriendBox
{
    protected Button WayOn = null!;

    protected void ShowWayOnAfter(float seconds)
    {
        // Hidden at each InitState, so a box that is set up again starts without its button too.
        WayOn.Object.SetActive(false);
        Call(HandleShowBtnNext, seconds);
    }

    public void HandleShowBtnNext()
    {
        WayOn.Object.SetActive(true);
        WayOn.Object.Punch().Unscaled();
    }
}

/// <summary>A won level.</summary>
public sealed class Winbox : EndBox
{
    const float NextAfter = .5f;
    static readonly Mood[] lsSprites = [Mood.Joy, Mood.Happy, Mood.Wow];

    public Button btnNext => WayOn;

    public static Winbox Setup(bool isSaveBox = false, Action? actionOpenBoxSave = null)
    {
        var box = Popups.Keep<Winbox>(isSaveBox, actionOpenBoxSave);
        box.InitState();
        return box;
    }

    internal override void Lay(SceneObject o) => WayOn = Lay(o, "Well done!", Pal.Honey, Mood.Joy, "Next", HandleNext, Kit.Play, "btnNext");

    public void InitState()
    {
        // Replaces the mood that Lay gave, so wins don't all look the same.
        Friend.Mood = lsSprites[Session.Looks.Next(lsSprites.Length)];
        GameController.Instance?.musicManager.PlayWinSound();
        ShowWayOnAfter(NextAfter);
    }

    public void ShowBtnNext() => HandleShowBtnNext();
    public void HandleNext() => GoOn(this);

    /// <summary>A level that has been won on the board counts there, and only there; else the step counts here. Level 100 stays.</summary>
    internal static void GoOn(BaseBox box)
    {
        // A second press during loading would otherwise count the level once more.
        if (box.Session.IsLoading) return;
        // With a board running, its own function takes the step; returning here keeps the level
        // from being counted twice.
        if (GamePlayController.Instance is { } play) { play.playerContain.NextBtnFunction(); return; }
        Haptic.Selection();
        // At the limit the count stays, but the scene is still loaded, so the same level comes
        // again.
        if (UseProfile.CurrentLevel < KeyPref.MAX_LEVEL) UseProfile.CurrentLevel++;
        box.Session.Load(ScrewScene.Name);
    }
}

/// <summary>A lost level: the same one again.</summary>
public sealed class LoseBox : EndBox
{
    const float ReplayAfter = 2;

    public Clip audioClip = Sounds.Lose;
    public Button btnReplay => WayOn;

    public static LoseBox Setup(bool isSaveBox = false, Action? actionOpenBoxSave = null)
    {
        var box = Popups.Keep<LoseBox>(isSaveBox, actionOpenBoxSave);
        box.InitState();
        return box;
    }

    internal override void Lay(SceneObject o) => WayOn = Lay(o, "So close!", Pal.Grape, Mood.Sad, "Try again", HandleNext, name: "btnReplay");

    public void InitState()
    {
        Haptic.Selection();
        Session.Play(audioClip);
        ShowWayOnAfter(ReplayAfter);
    }

    public void HandleNext() => Session.Load(ScrewScene.Name);
}
