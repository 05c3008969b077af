namespace Tessarine.Games.Tiles;

/// <summary>Coins burst out and fly to the counter at the upper edge. They only show: the purse has them already.</summary>
static class CoinsAnimator
{
    const int Coins = 10;
    const float SpreadTime = .25f, FlyTime = .5f, Apart = .05f, Reach = 190;
    /// <summary>Above the panels that they come from.</summary>
    const int Layer = 1500;

    public static void MoveToTarget(Scene scene, Vector2 from)
    {
        var looks = scene.Session.Looks;
        for (int i = 0; i < Coins; i++)
        {
            var (x, y) = Kit.At(from.X, from.Y, Reach * (.4f + .6f * looks.NextSingle()), 360f * i / Coins);
            var coin = scene.Stage.Add("coin", from.X, from.Y, o => (o.Layer, o.Scale) = (Layer, new(.001f)));
            coin.Show(new("flying coin", Kit.Box(0, 0, 84, 84), c => Kit.Coin(c, 0, 0, 36)) { Margin = 14 });
            coin.ScaleTo(1, SpreadTime).Unscaled();
            coin.MoveTo(x, y, SpreadTime).Eased(Eases.OutQuad).Unscaled();
            coin.FlyTo(TopBar.CounterPlace, FlyTime, 60).Eased(Eases.InQuad).After(SpreadTime + i * Apart).Unscaled().Then(() =>
            {
                GameAudio.inst?.PlayCoin();
                coin.Destroy();
            });
        }
    }
}
