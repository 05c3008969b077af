namespace Tessarine.Games.Emoji;

/// <summary>Coins that are stored already fly to the counter, one after the other; it counts each as it arrives.</summary>
public sealed class CoinFlight : Component
{
    const float Between = .06f, Seconds = .55f;

    int left;

    /// <summary>Coins that the counter doesn't show yet.</summary>
    public static int OnTheWay(Scene scene) => scene.Find<CoinFlight>()?.left ?? 0;

    /// <summary>They have just been stored, and will fly later.</summary>
    public static void Owe(Scene scene, int coins) =>
        (scene.Find<CoinFlight>() ?? scene.Stage.Add("coins", o => o.Layer = 150).Add<CoinFlight>()).left += coins;

    /// <summary>All that is owed flies now.</summary>
    public static void Pay(Scene scene, Vector2 from)
    {
        if (scene.Find<CoinFlight>() is not { } flight) return;
        for (int i = 0; i < flight.left; i++)
        {
            int note = i;
            var away = new Vector2(flight.Session.Looks.Next(-90, 91), flight.Session.Looks.Next(-70, 71));
            var coin = flight.Object.Add("coin", from, o => { o.Scale = new(.01f); o.Show(new("flying coin", Kit.Box(0, 0, 84, 84), c => Kit.Coin(c, 0, 0, 36))); });
            coin.ScaleTo(1, .16f).Eased(Eases.OutBack).After(i * Between);
            coin.MoveTo(from + away, .2f).Eased(Eases.OutQuad).After(i * Between);
            coin.MoveTo(TopBar.CounterPlace, Seconds).Eased(Eases.InCubic).After(.2f + i * Between).Then(() =>
            {
                flight.left--;
                flight.Session.Play(ticks[note % ticks.Length]);
                coin.Destroy();
            });
        }
    }

    static readonly Clip[] ticks = [.. Enumerable.Range(0, 10).Select(i => new Clip($"CoinTick{i}", s => s.Bell(new Pitch(1047).Up(i), .09f, .5f).Level(.4f)))];
}
