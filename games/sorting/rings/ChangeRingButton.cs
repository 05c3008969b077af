namespace Tessarine.Games.Rings;

/// <summary>Another set for one coin.</summary>
public sealed class ChangeRingButton : Component
{
    const float Radius = 52;
    Sprite txtChangeRing = null!;
    Button btnChangeRing = null!;
    int shown = -1;

    public UiController uIManager = null!;

    protected override void OnCreated()
    {
        btnChangeRing = Object.IconButton("change ring", 0, 0, Radius, Pal.Sky, Kit.Retry, Press);
        txtChangeRing = Object.Add("coins", 46, -44, o => o.Order = 2).Add<Sprite>();
    }

    protected override void OnStep()
    {
        int coins = uIManager.Coins.Coins;
        if (coins == shown) return;
        if (shown >= 0) txtChangeRing.Object.Punch(.3f, .25f);
        shown = coins;
        btnChangeRing.Ready = coins > 0;
        btnChangeRing.Refresh();
        txtChangeRing.Picture = new($"rings coins {coins}", Kit.Box(0, 0, 140, 90), c =>
        {
            using var p = Kit.Block(0, 0, MathF.Max(56, Kit.TextWidth($"{coins}", 32) + 30), 56, 28);
            Kit.Toy(c, p, Pal.Honey, 6, 0, false);
            Kit.Title(c, $"{coins}", 0, 0, 32, SKColors.White, SKColors.White, Pal.Honey.Shadow, rim: .18f, lip: .03f);
        });
    }

    void Press()
    {
        if (uIManager.gameManager.ChangeRing(RingType.BIG_RING)) uIManager.Coins.AddCoins(-1);
        else { Session.Play(Sounds.Wrong); Object.Shake(); }
    }
}
