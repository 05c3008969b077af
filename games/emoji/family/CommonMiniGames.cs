namespace Tessarine.Games.Emoji;

/// <summary>What matching, picture, quiz and tic-tac-toe have in common: how they start, count a win and lead on.</summary>
public abstract class CommonMiniGames : Component
{
    /// <summary>What a win pays, where it pays.</summary>
    protected const int Reward = 10;
    /// <summary>Seconds from a win panel until it leads on by itself, where it does.</summary>
    protected const float LeadsOn = 5;
    /// <summary>The family's key at the gate before interstitials.</summary>
    protected const string GateKey = "VudazEvuze";

    bool left;

    /// <summary>On the way home nothing is decided any more.</summary>
    protected static bool Leaving => LoadingOnHomeBtn.instance is { IsOnTheWay: true };

    internal FamilyProgress Progress => FamilyProgress.Of(Session);

    protected sealed override void OnStart()
    {
        StartFunction();
        GameManager.Instance.isSettingPanelOn = false;
    }

    protected virtual void StartFunction() { }

    /// <summary>Where the game leads once it is won.</summary>
    protected virtual void LoadNextScene() => Session.Load(MiniGames.Match);

    /// <summary>Leads on, once a win: whoever asks first, the player or the clock.</summary>
    public void PressNext()
    {
        if (left || Session.IsLoading || Leaving) return;
        left = true;
        LoadNextScene();
    }

    /// <summary>A quiz or tic-tac-toe was skipped, and paid for: it doesn't wait any more, and matching goes on.</summary>
    protected void SkipPlace()
    {
        if (left || Session.IsLoading || Leaving) return;
        Progress.IsQuizDue = false;
        Progress.Level1SubLevel++;
        Progress.Skipped++;
        PressNext();
    }

    /// <summary>The small button beneath "Try again".</summary>
    protected SecondWay SkipAfterLoss(Action skip) => SecondWay.Rewarded(this, "Skip level", "Skip", skip);

    public void RestartLevel() { if (!Session.IsLoading) Session.Reload(); }

    /// <summary>Shows an end panel after so many seconds of play; <paramref name="gate"/> asks whether something comes between.</summary>
    protected void ShowEnd(float after, Action panel, bool gate = false) => RunEnd.ShowEnd(this, after, null, gate ? GateKey : null, panel);

    /// <summary>The end panels bring the sounds; here a win is counted, and a loss felt.</summary>
    protected virtual void PlayCompletionSound() => Progress.CountWin();

    protected virtual void PlayFailSound()
    {
        if (Get<CameraShakeAddOn_Updated>() is { } shake) shake.ShakeCamera = true;
    }
}
