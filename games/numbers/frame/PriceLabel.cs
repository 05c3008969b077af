using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>On a button: what is still to pay for an item, in coins or in rewarded pauses. It follows each payment.</summary>
public sealed class PriceLabel : Component
{
    static readonly Sign coinIcon = (c, x, y, r, _) => Coin(c, x, y, r * 1.1f), adsIcon = Play;
    readonly UserProgress progress = UserProgress.Current;
    Button button = null!;

    public required string Item { get; set; }
    public required Price Price { get; set; }
    public required float Size { get; set; }

    /// <summary>What stands beside such a price.</summary>
    public static Sign Icon(Price price) => price.Type == PriceType.Coins ? coinIcon : adsIcon;

    protected override void OnCreated()
    {
        button = Object.Need<Button>();
        progress.ProgressUpdate += UpdatePrice;
        UpdatePrice();
    }
    protected override void OnDestroyed() => progress.ProgressUpdate -= UpdatePrice;

    void UpdatePrice()
    {
        string left = $"{Purchase.Left(Item, Price)}";
        button.Key = $"price {left} {Price.Type} {Size}";
        button.Face = (c, press) => Pill(c, left, button.Area, Pal.Fern, press, Size, Icon(Price));
        button.Refresh();
    }
}
