namespace Tessarine.Common;

/// <summary>Earned coins on their way to what counts them. The purse has them already: they only show.</summary>
public static class CoinFlights
{
    const float Radius = 38, Pops = .16f, Rests = .06f, Flies = .55f, Between = .06f, Strewn = 90, Bend = 230, Arrives = .6f;
    static readonly Clip[] ticks = [.. Enumerable.Range(0, 10).Select(i => new Clip($"CoinTick{i}", s => s.Bell(new Pitch(1047).Up(i), .09f, .5f).Level(.4f)))];

    /// <summary>
    /// They pop up one after the other, leave sideways and rise along the edge, so that they cross nothing that stands above
    /// them: begin below or beside what has earned them. Places of the stage.
    /// </summary>
    /// <param name="to">Of the counter: <c>TopBar.CounterPlace</c>.</param>
    /// <param name="arrived">For each coin.</param>
    public static void FlyCoins(this Scene scene, Vector2 from, Vector2 to, int coins, Action? arrived = null, float after = 0, int layer = 150)
    {
        for (int i = 0; i < coins; i++, after += Between)
        {
            var (looks, clip) = (scene.Session.Looks, coins == 1 ? Sounds.Coin : ticks[i % ticks.Length]);
            var begin = coins == 1 ? from : from + Strewn * new Vector2(2 * looks.NextSingle() - 1, looks.NextSingle() - .5f);
            var bend = new Vector2(to.X + (to.X < begin.X ? -Bend : Bend), begin.Y);
            scene.Stage.Add("coin", begin, o =>
            {
                (o.Layer, o.Scale) = (layer, new(.001f));
                o.Show(new("flying coin", Kit.Box(0, 0, 2 * Radius + 12, 2 * Radius + 12), c => Kit.Coin(c, 0, 0, Radius)) { Margin = 14 });
                o.ScaleTo(1, Pops).Eased(Eases.OutBack).After(after).Unscaled();
                o.ScaleTo(Arrives, Flies).Eased(Eases.InQuad).After(after + Pops + Rests).Unscaled();
                o.Change(Flies, t => o.Position = Vector2.Lerp(Vector2.Lerp(begin, bend, t), Vector2.Lerp(bend, to, t), t)).Eased(Eases.InOutSine).After(after + Pops + Rests).Unscaled().Then(() =>
                {
                    scene.Session.Play(clip);
                    arrived?.Invoke();
                    o.Destroy();
                });
            });
        }
    }
}

/// <summary>For a counter that rises only as the coins arrive: it shows what is stored without <see cref="OnTheWay"/>.</summary>
public sealed class CoinFlight : Component
{
    int left;

    public static int OnTheWay(Scene scene) => scene.Find<CoinFlight>()?.left ?? 0;

    /// <summary>They have just been stored, and will fly later.</summary>
    public static void Owe(Scene scene, int coins) => (scene.Find<CoinFlight>() ?? scene.Stage.Add("coins").Add<CoinFlight>()).left += coins;

    /// <summary>All that is owed flies now.</summary>
    public static void Pay(Scene scene, Vector2 from, Vector2 to)
    {
        if (scene.Find<CoinFlight>() is { } flight) scene.FlyCoins(from, to, flight.left, () => flight.left--);
    }
}
