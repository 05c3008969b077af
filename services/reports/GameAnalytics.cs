namespace Tessarine.Services;

/// <summary>The end that counts every advertisement of the primary network, once it has subscribed to them.</summary>
public sealed class GameAnalytics
{
    public static GameAnalytics Here => Session.Current.State<GameAnalytics>();
    bool initialized, subscribed;

    public void Initialize() => initialized = true;
    public void SubscribeToImpressions() => subscribed = true;

    internal void Hear(AdInfo ad)
    {
        if (!initialized || !subscribed) return;
        Backends.Here.Send(Backend.Game, "impression", new Dictionary<string, object>
        {
            ["ad_unit_name"] = ad.AdUnit, ["ad_format"] = ad.Format, ["ad_source"] = ad.Network, ["value"] = ad.Revenue, ["currency"] = "USD",
        });
    }
}
