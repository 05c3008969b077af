namespace Tessarine.Games.Drawing.Smash;

/// <summary>Outcomes, and what the buttons do.</summary>
public sealed class VovaZarudGameManager : Component
{
    /// <summary>So many levels show their hint by themselves, and need no button for it.</summary>
    public const int levelsWithHint = 8;
    /// <summary>The first ones show it at once. Later the player has a moment to find the way himself, unless he has just lost.</summary>
    const int Taught = 2;
    const float Think = 4;

    public static VovaZarudGameManager? instance => Session.Current.Find<VovaZarudGameManager>();

    public required VovaZarudLevelManager level { get; set; }
    public required LevelRun Round { get; set; }
    public bool isGoodKilled { get; private set; }
    public bool HasHintButton => Round.Label > levelsWithHint;
    public bool CanHint => !level.hint.IsShown && !level.IsDrawn && !Round.Ended;

    protected override void OnCreated()
    {
        if (HasHintButton) return;
        if (Round.Label <= Taught || Scene.Find<LastTry>()?.Object.Children.Count > 0) HintReward();
        else Call(Help, Think);
    }

    void Help()
    {
        if (level.Pen.Tip != null) Call(Help, Think);
        else if (CanHint) HintReward();
    }

    /// <summary>Now, and only now, it is a win.</summary>
    /// <param name="still">Seconds until all stand still.</param>
    public void LevelComplete(float cheer, float still = 0)
    {
        if (isGoodKilled || !Round.Won(panelAfter: cheer)) return;
        foreach (var good in level.goodWatermelons) good.ChangeToWin();
        if (level.goodWatermelons.Count > 0) VovaZarudAudio.instance?.PlayFriendLaugh();
        VovaZarudAudio.instance?.PlayConfetti();
        Scene.Confetti();
        Call(level.Freeze, still);
    }

    /// <summary>False when it had ended before.</summary>
    public bool LevelFail(string title, string note, float panelAfter)
    {
        isGoodKilled |= level.goodWatermelons.Exists(g => g.isDestroyed);
        if (!Round.Lost(title, note, panelAfter, second: SecondWay.Rewarded(Round, "Skip level", "Skip", SkipLevelReward))) return false;
        Call(level.Freeze, panelAfter);
        return true;
    }

    /// <summary>In the hub, a level that is passed counts like one that is won.</summary>
    public void SkipLevelReward()
    {
        if (!Round.CanSkip) return;
        if (!Round.IsReplay) SmashScene.CountInHub(Round.Label);
        Round.Skip();
    }

    // what the win panel's button does, in one step and in its two parts
    public void NextLevel() { NextLevelProgress(); LoadCurrentScene(); }
    /// <summary>A win has stored its progress already; whoever hasn't won passes the level.</summary>
    public void NextLevelProgress() { if (!Round.Ended) SkipLevelReward(); }
    public void LoadCurrentScene() => Round.Next();
    public void Home() => HomeBtnScript.Home();

    public void HintReward() => level.hint.Show(level.clickTriggers);
    public void CameraShake() => Scene.Camera.Shake(14, .25f);
    public void PrivacyPolicyPressed() { if (Session.Settings.GetText("PrivacyPolicyPage") is { Length: > 0 } page) Session.Platform.OpenLink(page); }
    public void PlayVibration(long[] pattern, int repeat) { if (VovaZarudPreferences.VibrateState == 1) Common.VovaZarudVibration.Vibrate(pattern, repeat); }
    public void PlayVibration(long milliseconds) { if (VovaZarudPreferences.VibrateState == 1) Common.VovaZarudVibration.Vibrate(milliseconds); }
}
