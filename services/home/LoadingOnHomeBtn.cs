namespace Tessarine.Services;

/// <summary>The way back from every game: a loading panel that survives the scene change and ends in the hub.</summary>
public sealed class LoadingOnHomeBtn : Component
{
    /// <summary>With a banner to look at, and without.</summary>
    const float FillTime = 2, QuickTime = .2f;
    /// <summary>The menu is seen so long after it stands; a hand that still taps has rested after so long, or means the menu.</summary>
    const float Seen = .16f, Rest = .33f, Longest = 1;
    SceneObject LoadingPanel = null!;
    Touch hand = null!;
    Tween? filling;
    bool arriving;

    public static LoadingOnHomeBtn? instance => Session.Current.Find<LoadingOnHomeBtn>();

    /// <summary>Puts the panel in place, once a session.</summary>
    public static void Install(Session session) => session.Lasting.Stage.Add("way home").Add<LoadingOnHomeBtn>();

    /// <summary>True from the press of a home button until the hub stands.</summary>
    public bool IsOnTheWay { get; private set; }

    protected override void OnCreated()
    {
        LoadingPanel = Object.Add("panel", o =>
        {
            o.Layer = 1800;
            o.Add<LoadingScreen>();
            o.SetActive(false);
        });
        hand = Object.Add<Touch>(t => (t.Shape, t.Enabled) = (_ => true, false));
    }

    /// <summary>Further presses on the way change nothing.</summary>
    public void EnableLoading()
    {
        if (IsOnTheWay) return;
        IsOnTheWay = true;
        // nothing is won or lost any more behind the loading panel
        Session.Time.Hold(this);
        AdServices.LeaveGame();
        float time = BigBanner.instance.HasBanner ? FillTime : QuickTime;
        BigBanner.instance.bannerBigBannerShow();
        LoadingPanel.KillTweens();
        LoadingPanel.SetActive(true);
        Session.Input.GiveAllTo(LoadingPanel.All<Touch>().First());
        var screen = LoadingPanel.Need<LoadingScreen>();
        screen.Fill = 0;
        LoadingPanel.Alpha = 0;
        LoadingPanel.FadeTo(1, .15f).Unscaled();
        filling = Object.Change(time, t => screen.Fill = t).Eased(Eases.Linear).Unscaled().Then(() =>
        {
            BigBanner.instance.bannerBigBannerHide();
            arriving = true;
        });
    }

    /// <summary>A game may load its next level in the very same step: the way home insists.</summary>
    protected override void OnLateStep() { if (arriving) Session.Load(Session.HubIndex); }

    /// <summary>The hub calls it when it stands.</summary>
    public void DisableLoading()
    {
        Session.Time.LetGo(this);
        IsOnTheWay = arriving = false;
        filling?.Stop();
        BigBanner.instance.bannerBigBannerHide();
        if (!LoadingPanel.ActiveSelf) return;
        LoadingPanel.Need<LoadingScreen>().Lift(() => LoadingPanel.SetActive(false));
        Run(AwaitHand());
    }

    /// <summary>A hand that was still playing, or taps home again and again, must not open a game that it hasn't seen.</summary>
    IEnumerator<Wait> AwaitHand()
    {
        hand.Enabled = true;
        yield return Wait.Unscaled(Seen);
        double latest = Time.Unscaled + Longest - Seen;
        yield return Wait.Until(() => Input.Calm >= Rest || Time.Unscaled >= latest);
        hand.Enabled = false;
    }
}
