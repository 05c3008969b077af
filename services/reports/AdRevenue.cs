/*
 * Passes the revenue of one paid advertisement to the event service, the attribution backend,
 * EventsManager and the checks of AdCaller. Paid picks the names, the order and the precision by
 * AdSource, while Tell, Attribute and Count do the sending. Revenue goes out as AdInfo holds it
 * for Primary and Configured, but narrowed to float in the events and records of the second
 * network.
 */
namespace Tessarine.Services;

/// <summary>Whose advertisement it was. The second network's large formats report in an order of their own.</summary>
public enum AdSource { Primary, Configured, Second, SecondLarge }

/// <summary>What is reported when an advertisement has brought in money (US dollars). Each end wants it in its own form.</summary>
public static class AdRevenue
{
    const string Impression = "ad_impression", PaidImpression = "paid_ad_impression";

    public static void Paid(AdSource source, AdInfo ad)
    {
        // Configured advertisements share the branch below but are not heard here.
        if (source == AdSource.Primary) GameAnalytics.Here.Hear(ad);
        switch (source)
        {
            case AdSource.Primary or AdSource.Configured:
                AdServices.Quietly(() =>
                {
                    Tell(Impression, new()
                    {
                        ["ad_platform"] = "AppLovin", ["ad_source"] = ad.Network, ["ad_unit_name"] = ad.AdUnit,
                        ["ad_format"] = ad.Format, ["value"] = ad.Revenue, ["currency"] = "USD",
                    });
                    // Format "BANNER" and unit "abc" give the unit "BANNER_abc".
                    Attribute("applovin_max_sdk", ad, ad.Revenue, new() { ["network"] = ad.Network, ["unit"] = $"{ad.Format}_{ad.AdUnit}" });
                    Count(ad);
                });
                if (source == AdSource.Primary) EventsManager.OnAdRevenueMaxEvent(ad.AdUnit, ad);
                else EventsManager.OnAdRevenueMeticaEvent(ad.AdUnit, ad);
                break;
            case AdSource.Second:
                Tell(Impression, Short(ad));
                // The same values go out under a second name, which SecondLarge does not send.
                Tell(PaidImpression, Short(ad));
                Attribute("admob_sdk", ad, (float)ad.Revenue, []);
                Count(ad);
                EventsManager.OnAdRevenueAdmobEvent(ad);
                break;
            case AdSource.SecondLarge:
                // Here attribution comes before the event, and EventsManager hears before the
                // count.
                Attribute("admob_sdk", ad, (float)ad.Revenue, []);
                Tell(Impression, Short(ad));
                EventsManager.OnAdRevenueAdmobEvent(ad);
                Count(ad);
                break;
        }
    }

    /// <summary>The second network counts in single precision.</summary>
    static Dictionary<string, object> Short(AdInfo ad) => new() { ["ad_platform"] = "AdMob", ["value"] = (float)ad.Revenue, ["currency"] = "USD" };

    static void Tell(string name, Dictionary<string, object> values) => Backends.Here.Send(Backend.Service, name, values);

    static void Attribute(string source, AdInfo ad, object revenue, Dictionary<string, object> more)
    {
        // Revenue is an object so that a float stays a float in the record.
        var record = new Dictionary<string, object> { ["source"] = source, ["revenue"] = revenue, ["currency"] = "USD" };
        foreach (var (key, value) in more) record[key] = value;
        // Written after the extra entries, so format and unit always come from the advertisement
        // itself.
        record["ad_format"] = ad.Format;
        record["ad_unit_id"] = ad.AdUnit;
        Backends.Here.Send(Backend.Attribution, "ad_revenue", record);
    }

    static void Count(AdInfo ad)
    {
        // Both checks get the full amount, so call Count once per advertisement.
        AdCaller._inst.CheckTheRevenue(ad.Revenue);
        AdCaller._inst.CheckTheImpressionForRevenue(ad.Revenue);
    }
}
