namespace Tessarine.Services;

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
