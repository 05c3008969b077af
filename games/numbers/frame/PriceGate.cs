/*
 * Holds the game's time and lays a veil with a buy button over the board; a purchase is recorded
 * and the scene reloaded, which then builds no gate.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>Covers a board that has to be bought first. It can be looked at, but its time stands still.</summary>
public sealed class PriceGate : Component
{
    GameSelector host = null!;

    public static void Close(GameSelector host) => host.Game.Table.Parent!.Add("price gate", o => { o.Order = 500; o.Add<PriceGate>(g => g.host = host); });

    protected override void OnCreated()
    {
        Time.Hold(this);
        var (item, price) = (host.Preset.Name, host.Preset.Price);
        Object.Add("field blocker").Add<Touch>(t => (t.Shape, t.Order) = (_ => true, -1));
        Object.Add("veil").Show(new("gate veil", Box(0, 0, 900, 560), c => { using var p = Block(0, 0, 820, 480, 90); Fill(c, p, Pal.Ink.Lip.A(.72f), 26); }) { Shrink = 2 });
        Object.Title("A new board", 0, -120, 84);
        // Declared ahead of its value because the lambda reads buy.Refuse, at the press, when buy
        // is set.
        Button buy = null!;
        buy = Object.Pill("", 0, 70, 520, 170, Pal.Fern, () => Purchase.Ask(this, item, price, OnGamePurchased, buy.Refuse), name: "buy");
        buy.Object.Add(new PriceLabel { Item = item, Price = price, Size = 88 });
    }

    void OnGamePurchased()
    {
        // Must come before the reload: IsLocked looks up this same name when the scene is built
        // again.
        UserProgress.Current.OnItemPurchased(host.Preset.Name);
        Session.Play(Sounds.Coin);
        Session.Reload();
    }

    protected override void OnDestroyed() => Time.LetGo(this);
}
