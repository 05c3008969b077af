namespace Tessarine.Services;

/// <summary>
/// One full-screen advertisement of the second network, loaded ahead. What is on the screen is no longer held,
/// so that loading the next one can't close it.
/// </summary>
/// <param name="register">Listens to each new one before it loads.</param>
sealed class HeldAd(AdFormat format, Action<Ad> register)
{
    Ad? held;

    public bool IsEmpty => held == null;
    public bool IsReady => held is { IsReady: true };

    public void Load(string unit)
    {
        Take()?.Destroy();
        var coming = AdNetworks.Current.Second.Make(format, unit);
        coming.Happened += (what, _) =>
        {
            if (what != AdMoment.Loaded) return;
            Take()?.Destroy();
            held = coming;
        };
        register(coming);
        coming.Load();
    }

    public Ad? Take()
    {
        var taken = held;
        held = null;
        return taken;
    }
}
