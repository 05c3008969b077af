namespace Tessarine.Games.Tiles;

/// <summary>Coins fly to the counter at the upper edge. They only show: the purse has them already.</summary>
static class CoinsAnimator
{
    const int Coins = 10;
    /// <summary>Above the panels that they come from.</summary>
    const int Layer = 1500;

    public static void MoveToTarget(Scene scene, Vector2 from) => scene.FlyCoins(from, TopBar.CounterPlace, Coins, layer: Layer);
}
