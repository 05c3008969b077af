namespace Tessarine.Games.Antistress;

/// <summary>How strongly a toy buzzes, in milliseconds.</summary>
public enum Pulse { Light = 15, Medium = 40 }

/// <summary>
/// What every toy does in the same way: a visit begins and ends, locked items open for a short pause, and nothing can be
/// played with while a break is announced. It sits beside the toy's own controller, which calls it.
/// </summary>
public sealed class ToyFrame : Component
{
    public required Toy Toy { get; set; }

    /// <summary>The menu's music runs on beneath the toy, so quietly that the touches are the tune.</summary>
    const float Music = .55f;

    protected override void OnCreated()
    {
        GameSound.Add(Scene, Tunes.Antistress, volume: Music);
        if (Toy.Unlock != "") for (int i = 0; i < Toy.Free; i++) if (!IsOpen(i)) Open(i);
    }

    // ------------------------------------------------------------------ a visit

    /// <summary>So often it has been begun. Toys go by it, so that the next evening doesn't bring the same surprises in the same order.</summary>
    public int Begun => (int)((uint)Session.Progress.GetInt(Toy.Visits) % Many);
    const uint Many = 100_000;

    /// <summary>The toy calls it at the end of its own start.</summary>
    public void Begin()
    {
        UserInactivityChecker.instance.isAdTimerAvailable = true;
        int visit = Session.Progress.GetInt(Toy.Visits) + 1;
        Session.Progress.Set(Toy.Visits, visit);
        LevelReport.Started(Toy.Report, visit);
        BigBanner.instance.bannerBigBannerHide();
    }

    public void Home()
    {
        UserInactivityChecker.instance.isAdTimerAvailable = false;
        LoadingOnHomeBtn.instance?.EnableLoading();
    }

    /// <summary>False while a break is announced. Toys ask for each touch.</summary>
    public bool TakesInput => !UserInactivityChecker.instance.AdShowing;

    // ------------------------------------------------------------------ items

    public bool IsOpen(int item) => Session.Progress.GetInt(Toy.Unlock + item) == 1;
    void Open(int item) => Session.Progress.Set(Toy.Unlock + item, 1);

    /// <summary>Offers a locked item. Only one that was still locked when the reward came is <paramref name="opened"/>.</summary>
    public void Offer(int item, Action<int> opened, Action refused)
    {
        Rewards.Ask(this, Toy.Placement ?? EventsManager.Placement, () => { if (!IsOpen(item)) { Open(item); opened(item); } }, refused);
        if (Toy.ReportsOffers) VADivoderor.inst.ReportEvent("RewardedEvents", "OnItemSelection");
    }

    // ------------------------------------------------------------------ feeling

    /// <summary>Only while the player has vibration on. Sounds need no such question: the hub's switch mutes them all.</summary>
    public void Buzz(Pulse pulse) { if (!StaticsForEvents.isVibOnOff) Session.Platform.Vibrate((long)pulse); }
}
