namespace Tessarine.Games.Sorting.Rings;

/// <summary>Another set for one coin.</summary>
public sealed class ChangeRingButton : Component
{
    public const float Radius = 52;
    const float Pulse = 1.12f, PulseTime = .7f;
    /// <summary>Clear of the word of praise.</summary>
    const float CoinAbove = 150;
    static readonly Vector2 Tag = new(92, 30);
    Sprite txtChangeRing = null!;
    ItweenScale itweenScale = null!;
    int shown = -1, onTheWay;

    public UiController uIManager = null!;

    protected override void OnCreated()
    {
        Object.IconButton("change ring", 0, 0, Radius, Pal.Sky, Kit.Retry, Press);
        txtChangeRing = Object.Add("coins", Tag.X, Tag.Y, o => o.Order = 2).Add<Sprite>();
        itweenScale = txtChangeRing.Object.Add<ItweenScale>(i => (i.Endscale, i.time, i._ease) = (Pulse, PulseTime, Eases.InOutSine));
    }

    /// <summary>Earned coins pop out of the board and fly here, where they are spent.</summary>
    public void Receive(int coins, Vector2 from, float after)
    {
        onTheWay += coins;
        Scene.FlyCoins(from - new Vector2(0, CoinAbove), Object.Position + Tag, coins, () => onTheWay--, after, layer: 15);
    }

    protected override void OnStep()
    {
        int coins = uIManager.Coins.Coins - onTheWay;
        itweenScale.Pulse(coins > 0);
        if (coins == shown) return;
        if (shown >= 0) txtChangeRing.Object.Punch(.3f, .25f);
        shown = coins;
        txtChangeRing.Picture = new($"rings coins {coins}", Kit.Box(0, 0, 200, 90), c =>
        {
            float number = Kit.TextWidth($"{coins}", 32), width = number + 70;
            using var p = Kit.Block(0, 0, width, 56, 28);
            Kit.Toy(c, p, Pal.Cream, 6, 0, false);
            Kit.Coin(c, 28 - width / 2, -1, 19);
            Kit.Text(c, $"{coins}", (width - number) / 2 - 17, 0, 32, Pal.Ink.Lip);
        });
    }

    void Press()
    {
        if (uIManager.HandleChangeRingButton(RingType.BIG_RING)) return;
        if (uIManager.Coins.Coins <= 0 && uIManager.gameManager is { enablePremiumFeatures: true, CanChange: true })
        {
            // the purse is empty: a short pause pays as well
            uIManager.ShowWatchAdButton();
            uIManager.btnWatchAd.Punch(.2f, .3f);
            return;
        }
        Session.Play(Sounds.Wrong);
        Object.Shake();
    }
}
