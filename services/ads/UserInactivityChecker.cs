namespace Tessarine.Services;

/// <summary>
/// Counts play time while a game has switched it on; then it announces a break for two seconds and asks for an
/// interstitial. Without anything to show it starts over in silence, so that no input is ever blocked for nothing.
/// </summary>
public sealed class UserInactivityChecker : Component
{
    const float Warning = 2;
    /// <summary>Steps between two looks at the network, which cost too much for every one; closer together once a break is announced.</summary>
    const int LookEvery = 300, LookCloser = 30;

    public static UserInactivityChecker instance => AdServices.The<UserInactivityChecker>();

    bool available;
    Scene? seen;
    SceneObject _panel = null!;
    Label adText = null!;

    /// <summary>A game sets it when play starts and clears it when it leaves or ends.</summary>
    public bool isAdTimerAvailable { get => available; set { available = value; if (!value) Clear(); } }
    /// <summary>Games ignore input while it is true.</summary>
    public bool AdShowing;
    /// <summary>From the request until the count starts anew.</summary>
    public bool isadshow;
    /// <summary>The number puzzles set it while a piece is held: the break waits.</summary>
    public bool isItemDraging;
    public bool isinternetDisconnect;
    /// <summary>Seconds of play counted so far.</summary>
    public float time;

    static float Limit => FirebaseManager.ingameTimer;

    protected override void OnCreated()
    {
        if (instance != this) { Object.Destroy(); return; }
        (_panel, adText) = BreakNotice.Count(Session.Lasting.Stage);
    }

    protected override void OnStep()
    {
        if (seen != Session.Scene)
        {
            seen = Session.Scene;
            if (seen.Game == "") isAdTimerAvailable = false; else Clear();
        }
        if (!available || isadshow) return;
        time += Time.Delta;
        if (Time.Steps % (AdShowing ? LookCloser : LookEvery) == 0) isinternetDisconnect = !Session.Platform.Online();
        if (isinternetDisconnect) { Clear(); return; }
        if (isItemDraging || time < Limit - Warning) return;
        if (!AdShowing && !AdsManager.instance.HasInterstitial()) { Clear(); return; }
        AdShowing = true;
        _panel.SetActive(true);
        adText.Text = $"{MathF.Round(Limit - time, MidpointRounding.ToEven):0}";
        if (time < Limit) return;
        isadshow = true;
        CallInterstitial();
    }

    /// <summary>The count starts anew and nothing is announced, here or by the scene's own timer, whatever happened.</summary>
    internal void Clear()
    {
        (time, isadshow, AdShowing) = (0, false, false);
        _panel?.SetActive(false);
        AdsTimer.instance?.CheckForTimeCompletion();
    }

    public void CallInterstitial() => AdCaller.callads2();

    /// <summary>A reward counts as a break, granted or refused.</summary>
    public void TimerResetForad() => Clear();
    public void ResetTimer() { if (!AdServices.NoAds) Clear(); }
    public void Resettime() { if (isadshow) Clear(); }

    /// <summary>The piece has been put down: a break that was due meanwhile is announced now.</summary>
    public void ResetDraging()
    {
        isItemDraging = false;
        time = MathF.Min(time, Limit - Warning);
    }
}
