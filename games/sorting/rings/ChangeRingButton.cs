namespace Tessarine.Games.Sorting.Rings;

/// <summary>Another set for one coin.</summary>
public sealed class ChangeRingButton : Component
{
    public const float Radius = 52;
    const float Pulse = 1.12f, PulseTime = .7f;
    /// <summary>Clear of the word of praise.</summary>
    const float CoinAbove = 150;
    /// <summary>Where the badge sits, as on the boosters beside it.</summary>
    public static readonly Vector2 Badge = new(52, -50);
    const float SignSize = .62f;

    TokenBadge txtChangeRing = null!;
    ItweenScale itweenScale = null!;
    int shown = -1, onTheWay;

    public required UiController uIManager;

    protected override void OnCreated()
    {
        Object.IconButton("change ring", 0, 0, Radius, Pal.Sky, Sign, Press);
        txtChangeRing = Object.Add("coins", Badge.X, Badge.Y, o => o.Order = 2).Add<TokenBadge>();
        itweenScale = txtChangeRing.Object.Add<ItweenScale>(i => (i.Endscale, i.time, i._ease) = (Pulse, PulseTime, Eases.InOutSine));
    }

    /// <summary>Two arrows that change places.</summary>
    public static void Sign(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(SignSize);
        HelpArt.Draw(c, Help.Shuffle, rim);
        c.Restore();
    }

    /// <summary>Earned coins pop out of the board and fly here, where they are spent.</summary>
    public void Receive(int coins, Vector2 from, float after)
    {
        onTheWay += coins;
        Scene.FlyCoins(from - new Vector2(0, CoinAbove), Object.Position + Badge, coins, () => onTheWay--, after, layer: 15);
    }

    protected override void OnStep()
    {
        int coins = uIManager.Coins.Coins - onTheWay;
        itweenScale.Pulse(coins > 0);
        if (coins == shown) return;
        if (shown >= 0) txtChangeRing.Object.Punch(.3f, .25f);
        shown = coins;
        // an empty purse: a short pause pays as well
        txtChangeRing.Show(true, coins > 0 || !uIManager.gameManager.enablePremiumFeatures ? $"{coins}" : "");
    }

    void Press()
    {
        if (uIManager.HandleChangeRingButton(RingType.BIG_RING)) return;
        if (uIManager.Coins.Coins <= 0 && uIManager.gameManager is { enablePremiumFeatures: true, CanChange: true })
        {
            // the purse is empty: a short pause pays as well
            uIManager.ShowWatchAdButton();
            uIManager.WatchForChange();
            return;
        }
        Session.Play(Sounds.Wrong);
        Object.Shake();
    }
}
