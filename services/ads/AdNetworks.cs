namespace Tessarine.Services;

/// <summary>An advertising network, as its adapter sees it.</summary>
public interface IAdNetwork
{
    /// <summary>Calls back, on any thread, when it is ready for the rest.</summary>
    void Start(Action started);
    /// <summary>Only names the advertisement; nothing is loaded yet, so nothing can go wrong.</summary>
    Ad Make(AdFormat format, string unit);
}

/// <summary>The network that decides whether it serves the player itself, and wants to hear of the primary one's advertisements if not.</summary>
public interface IConfiguredNetwork : IAdNetwork
{
    Task<NetworkDecision> Start(string user);
    void Notice(AdMoment what, AdInfo ad);
}

/// <summary>What the configuring network decided for this player at the start.</summary>
public readonly record struct NetworkDecision(bool AdsEnabled, string Status);

/// <summary>Who stands behind the adapters of this session. Set before the services start.</summary>
public sealed class AdNetworks
{
    public static AdNetworks Current => Session.Current.State<AdNetworks>();
    public IAdNetwork Primary { get; set; } = new SilentNetwork();
    public IAdNetwork Second { get; set; } = new SilentNetwork();
    public IConfiguredNetwork Configured { get; set; } = new SilentNetwork();
}

/// <summary>The network of a program without advertisements: it starts, it is asked, and it never has anything to show.</summary>
public sealed class SilentNetwork : IConfiguredNetwork
{
    public void Start(Action started) => started();
    public Ad Make(AdFormat format, string unit) => new Nothing(format, unit);

    public Task<NetworkDecision> Start(string user) => Task.FromResult(new NetworkDecision(false, "None"));
    public void Notice(AdMoment what, AdInfo ad) { }

    sealed class Nothing(AdFormat format, string unit) : Ad(format, unit)
    {
        protected override bool IsLoaded => false;
        protected override void OnLoad() { }
        protected override void OnShow(string placement) { }
    }
}
