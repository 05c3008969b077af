namespace Tessarine.Services;

/// <summary>
/// Sits on a booster's button: shows what a press costs and takes it, in this order: a free use, a hint token,
/// a rewarded pause. The game is asked first whether the press can be used at all.
/// </summary>
public sealed class TockenManagerScript : Component
{
    int hintCount, tockensAvailable, used;
    bool affordable, paid;
    LevelRun? run;
    int Tokens => Coins == null ? Purse.Tokens : 0;
    bool CanPay => Coins != null && Coins.Count >= Price;

    /// <summary>Key of this booster's free uses.</summary>
    public string boosterKey = "";
    public string boosterNameForEvent = "Hint";
    public required Button hintButton;
    /// <summary>One badge with one number; both are shown as a sum; the sign for a rewarded pause.</summary>
    public TokenBadge hintCountContainer = null!, tockenCountContainer = null!, hintRewardedIcon = null!;
    /// <summary>After a granted use the button waits until the game makes it ready again.</summary>
    public bool disableInteration = true;
    /// <summary>Games with money of their own take it instead of hint tokens, when there is enough.</summary>
    public OwnPurse? Coins;
    public int Price;
    /// <summary>Asked before any question or payment; a level that has ended needs no help.</summary>
    public Func<bool> CanBeUsed = () => true;
    public Action? onHintUsed, onRewardUsed;
    /// <summary>What was paid for stays the player's: after "Try again" it is free, in this visit, until the level is won.</summary>
    public bool Stays;
    PaidHelps Paid => Session.GameState<PaidHelps>();
    bool IsPaid => Stays && run != null && used < Paid.Times(run.Number, boosterKey);

    protected override void OnStart()
    {
        run = Scene.Find<LevelRun>();
        UpdateHintUI();
        hintButton.Clicked += OnHintButtonClick;
    }

    protected override void OnStep()
    {
        if (hintCount != Purse.FreeUses(boosterKey) || tockensAvailable != Tokens || affordable != CanPay || paid != IsPaid) UpdateHintUI();
    }

    public int GetHintCount() => hintCount;

    public void AddHintBooster(int amount)
    {
        Purse.SetFreeUses(boosterKey, Purse.FreeUses(boosterKey) + amount);
        UpdateHintUI();
    }

    public void UpdateHintUI()
    {
        (hintCount, tockensAvailable, affordable, paid) = (Purse.FreeUses(boosterKey), Tokens, CanPay, IsPaid);
        bool free = hintCount > 0, tokens = tockensAvailable > 0;
        if (paid)
        {
            foreach (var badge in new[] { hintRewardedIcon, hintCountContainer, tockenCountContainer }) badge.Show(false);
            return;
        }
        if (!free && affordable) hintRewardedIcon.ShowPrice(Price); else hintRewardedIcon.Show(!free && !tokens);
        hintCountContainer.Show(free != tokens, free ? $"{hintCount}" : $"{tockensAvailable}", coin: !free);
        tockenCountContainer.Show(free && tokens, $"+{hintCount} {tockensAvailable}", coin: true);
    }

    public void OnHintButtonClick()
    {
        if (!hintButton.Ready) return;
        if (!CanBeUsed() || run is { Ended: true }) { hintButton.Refuse(); return; }
        if (!IsPaid && !Pay())
        {
            Rewards.Ask(this, boosterNameForEvent, VideoWatches);
            return;
        }
        Used(onHintUsed);
        UpdateHintUI();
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
        if (Stays && run != null)
        {
            if (!IsPaid) Paid.Add(run.Number, boosterKey);
            used++;
        }
        if (disableInteration) { hintButton.Ready = false; hintButton.Refresh(); }
        act?.Invoke();
    }
}
