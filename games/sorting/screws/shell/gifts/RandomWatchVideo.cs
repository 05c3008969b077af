namespace Tessarine.Games.Sorting.Screws;

/// <summary>The free gift: one of several, again after a while.</summary>
public sealed class RandomWatchVideo : Component
{
    const float Between = 600;
    const int FirstCount = 5, CountAtStart = 10, CountAfterWait = 5;

    public Label tvCountTime = null!;
    public required Button btnBuy;
    /// <summary>Told when the player has seen the gift, which is credited since the press.</summary>
    public Action<RandomGift>? Claimed;
    public List<RandomGift> lsRandomGifts =
    [
        new(GiftType.Coin, 50), new(GiftType.Coin, 80), new(GiftType.Coin, 100), new(GiftType.Coin, 150),
        new(GiftType.RedoBooster, 2), new(GiftType.AddPileBooster, 1),
    ];

    DateTime ready;
    /// <summary>Whole seconds on the label; -1 is none.</summary>
    long shown = -1;
    public bool wasCountTime { get; private set; }
    public float timeCoolDown { get; private set; }

    public int CountNumberWatchVideoInShop
    {
        get => Session.Progress.GetInt("count_number_watch_video_in_shop", FirstCount);
        set => Session.Progress.Set("count_number_watch_video_in_shop", value);
    }
    /// <summary>When the next gift is ready.</summary>
    public DateTime LastTimeCountAds
    {
        get => UseProfile.Stored("LastTimeCountAds", () => UseProfile.Now);
        set => UseProfile.Set("LastTimeCountAds", value);
    }

    public void Init()
    {
        CheckOnOffButtonBuy();
        btnBuy.Clicked = HandleOnClick;
    }

    public void OnButtonBuyClick() => HandleOnClick();

    public void CheckOnOffButtonBuy()
    {
        // after the clock was set back the wait begins anew, but only once
        if (TimeManager.CaculateTime(UseProfile.Now, LastTimeCountAds) > Between) LastTimeCountAds = UseProfile.Now.AddSeconds(Between);
        ready = LastTimeCountAds;
        timeCoolDown = TimeManager.CaculateTime(UseProfile.Now, ready);
        Log.Info($"timeCoolDown {timeCoolDown}");
        wasCountTime = timeCoolDown > 0;
        Show();
        if (!wasCountTime && CountNumberWatchVideoInShop == 0) CountNumberWatchVideoInShop = CountAtStart;
    }

    protected override void OnStep()
    {
        if (!wasCountTime) return;
        // behind a hidden window no steps are made, but the time passes
        timeCoolDown = MathF.Min(timeCoolDown - Clock.StepSeconds, (float)(ready - UseProfile.Now).TotalSeconds);
        if (timeCoolDown <= 0)
        {
            wasCountTime = false;
            if (CountNumberWatchVideoInShop == 0) CountNumberWatchVideoInShop = CountAfterWait;
        }
        Show();
    }

    void Show()
    {
        long left = wasCountTime ? (long)timeCoolDown : -1;
        if (left != shown) tvCountTime.Text = (shown = left) < 0 ? "" : TimeManager.ShowTime2(left);
        if (btnBuy.Ready != wasCountTime) return;
        btnBuy.Ready = !wasCountTime;
        btnBuy.Refresh();
    }

    public void HandleOnClick()
    {
        if (wasCountTime) return;
        CountNumberWatchVideoInShop--;
        LastTimeCountAds = UseProfile.Now.AddSeconds(Between);
        CheckOnOffButtonBuy();
        HandleTackGift();
    }

    public void HandleTackGift()
    {
        var gift = lsRandomGifts[Random.Next(lsRandomGifts.Count)];
        // with the press, as its wait: whoever closes the program now has both
        GameController.Instance?.dataContain.giftDatabase.Claim(gift.giftType, gift.amount, Reason.watch_video_claim_item_main_home);
        RewardIAPBox.Setup2(false).Show([new(gift.giftType, gift.amount)], () => Claimed?.Invoke(gift));
    }
}
