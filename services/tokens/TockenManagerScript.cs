namespace Tessarine.Services;

/// <summary>
/// Sits on a booster's button: shows what a press costs and takes it, in this order: a free use, a hint token,
/// a rewarded pause. The game is asked first whether the press can be used at all.
/// </summary>
public sealed class TockenManagerScript : Component
{
    int hintCount, tockensAvailable;
    bool affordable;
    int Tokens => Coins == null ? Purse.Tokens : 0;
    bool CanPay => Coins != null && Coins.Count >= Price;

    /// <summary>Key of this booster's free uses.</summary>
    public string boosterKey = "";
    public string boosterNameForEvent = "Hint";
    public Button hintButton = null!;
    /// <summary>One badge with one number; both are shown as a sum; the sign for a rewarded pause.</summary>
    public TokenBadge hintCountContainer = null!, tockenCountContainer = null!, hintRewardedIcon = null!;
    /// <summary>After a granted use the button waits until the game makes it ready again.</summary>
    public bool disableInteration = true;
    /// <summary>Games with money of their own take it instead of hint tokens, when there is enough.</summary>
    public OwnPurse? Coins;
    public int Price;
    public Func<bool> CanBeUsed = () => true;
    public Action? onHintUsed, onRewardUsed;

    protected override void OnStart()
    {
        UpdateHintUI();
        hintButton.Clicked += OnHintButtonClick;
    }

    protected override void OnStep()
    {
        if (hintCount != Purse.FreeUses(boosterKey) || tockensAvailable != Tokens || affordable != CanPay) UpdateHintUI();
    }

    public int GetHintCount() => hintCount;

    public void AddHintBooster(int amount)
    {
        Purse.SetFreeUses(boosterKey, Purse.FreeUses(boosterKey) + amount);
        UpdateHintUI();
    }

    public void UpdateHintUI()
    {
        (hintCount, tockensAvailable, affordable) = (Purse.FreeUses(boosterKey), Tokens, CanPay);
        bool free = hintCount > 0, tokens = tockensAvailable > 0;
        if (!free && affordable) hintRewardedIcon.ShowPrice(Price); else hintRewardedIcon.Show(!free && !tokens);
        hintCountContainer.Show(free != tokens, free ? $"{hintCount}" : $"{tockensAvailable}", coin: !free);
        tockenCountContainer.Show(free && tokens, $"+{hintCount} {tockensAvailable}", coin: true);
    }

    public void OnHintButtonClick()
    {
        if (!hintButton.Ready) return;
        if (!CanBeUsed()) { hintButton.Refuse(); return; }
        if (!Pay())
        {
            Rewards.Ask(this, boosterNameForEvent, VideoWatches);
            return;
        }
        UpdateHintUI();
        Used(onHintUsed);
    }

    bool Pay()
    {
        int uses = Purse.FreeUses(boosterKey);
        if (Coins == null) return Purse.Pay(uses, left => Purse.SetFreeUses(boosterKey, left));
        if (uses == 0) return Coins.Pay(Price);
        Purse.SetFreeUses(boosterKey, uses - 1);
        return true;
    }

    /// <summary>The reward has been granted; it spends nothing.</summary>
    public void VideoWatches()
    {
        Log.Info(onRewardUsed != null ? "OnRewarded Event Available" : "OnRewarded Event Not Available");
        Used(onRewardUsed ?? onHintUsed);
    }

    void Used(Action? act)
    {
        if (disableInteration) { hintButton.Ready = false; hintButton.Refresh(); }
        act?.Invoke();
    }
}
