namespace Tessarine.Games.Numbers;

/// <summary>Takes what an item costs, and tells when it has been paid.</summary>
public static class Purchase
{
    /// <summary>What is still to pay: each reward counts one.</summary>
    public static int Left(string item, Price price) => Math.Clamp(price.Value - UserProgress.Current.GetItemPurchaseProgress(item), 0, price.Value);

    /// <summary>Coins are taken once and only if there are enough; <paramref name="refused"/> else.</summary>
    public static void Ask(Component asker, string item, Price price, Action paid, Action? refused = null)
    {
        var progress = UserProgress.Current;
        if (price.Type == PriceType.Coins)
        {
            if (!progress.Pay(Left(item, price)))
            {
                // two of the games bring none at all
                Toast.Show(asker.Scene, $"Too few coins: {MergeThree.GameControllerMergeThree.Title} brings many");
                refused?.Invoke();
                return;
            }
            progress.SetItemPurchaseProgress(item, 0);
            paid();
            return;
        }
        Rewards.Ask(asker, item, () =>
        {
            bool enough = Left(item, price) <= 1;
            progress.SetItemPurchaseProgress(item, enough ? 0 : progress.GetItemPurchaseProgress(item) + 1);
            if (enough) paid();
        }, refused);
    }
}
