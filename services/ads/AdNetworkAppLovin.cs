namespace Tessarine.Services;

/// <summary>Starts the primary network, after the configuring one has decided who serves the player.</summary>
public sealed class AdNetworkAppLovin
{
    sealed class Shared { public AdNetworkMetica? Metica; }
    Action? callback;

    /// <summary>Nothing until the start has begun.</summary>
    public static AdNetworkMetica? MeticaSDK
    {
        get => Session.Current.State<Shared>().Metica;
        private set => Session.Current.State<Shared>().Metica = value;
    }

    /// <summary>The configuring network, when it serves the player itself.</summary>
    internal static AdNetworkMetica? Serving => MeticaSDK is { IsMeticaAdsEnabled: true } m ? m : null;

    /// <param name="appID">The network finds its key in its own settings.</param>
    public void Initialize(string appID, Action onInitialized) => _ = InitializeAsync(onInitialized);

    async Task InitializeAsync(Action onInitialized)
    {
        var (log, main, primary) = (Session.Current.Log, ThreadDispatcher.Instance, AdNetworks.Current.Primary);
        try
        {
            await (MeticaSDK = new(Session.Current)).InitializeAsync().ConfigureAwait(false);
            callback = onInitialized;
            log.Info("Initializing...");
            primary.Start(() => main.Enqueue(() =>
            {
                callback?.Invoke();
                log.Info("Successfully Initialized");
            }));
        }
        // without a decision the primary network stays off for this run; the second one serves
        catch (Exception e) { log.Warn($"The primary ad network did not start: {e.Message}"); }
    }
}
