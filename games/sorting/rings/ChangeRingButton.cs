namespace Tessarine.Games.Sorting.Rings;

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
        txtChangeRing = Object.Add("coins", 92, 30, o => o.Order = 2).Add<Sprite>();
    }

    protected override void OnStep()
    {
        int coins = uIManager.Coins.Coins;
        if (coins == shown) return;
        if (shown >= 0) txtChangeRing.Object.Punch(.3f, .25f);
        shown = coins;
        btnChangeRing.Ready = coins > 0;
        btnChangeRing.Refresh();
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
        Session.Play(Sounds.Wrong);
        Object.Shake();
    }
}
