/*
 * Turns a paid advertisement into one table of values and sends it to both the mobile and the
 * attribution end. The entry methods differ in how they name platform, source and format, and meet
 * in ReportImpression. That reads level, game and placement from the session's play context, so
 * these must be set before the revenue is reported.
 */
using System.Globalization;

namespace Tessarine.Services;

/// <summary>Reports a paid advertisement together with what was being played.</summary>
public static partial class EventsManager
{
    public const string appmetricaAdImpressionKey = "ad_impression", adjustAdImpressionKey = "ad_impression";

    public static void OnAdRevenueMaxEvent(string unit, AdInfo ad) => ReportImpression("AppLovin", ad.Network, Normalised(ad.Format), ad.Revenue, ad with { AdUnit = unit, Currency = "USD" });
    public static void OnAdRevenueMeticaEvent(string unit, AdInfo ad) => OnAdRevenueMaxEvent(unit, ad);
    /// <summary>The second network already names its formats as the reports do.</summary>
    public static void OnAdRevenueAdmobEvent(AdInfo ad) => ReportImpression("Admob", "Simple Admob", ad.Format, (float)ad.Revenue, ad);

    /// <summary>
    /// The first match wins, so the order of the tests counts: "REWARDED_INTER" becomes
    /// "Interstitial", not "Rewarded". A format that matches nothing is returned as it came.
    /// </summary>
    static string Normalised(string format)
    {
        var log = Session.Current.Log;
        log.Info($"max >> format: {format}");
        string f = format.ToLowerInvariant();
        string name = f.Contains("inter") ? "Interstitial"
            : f.Contains("rew") ? "Rewarded"
            : f.Contains("ban") ? "Banner"
            : f.Contains("mrec") || f.Contains("leader") ? "Mrec"
            : format;
        if (name != format) log.Info($"max >> format changed: {name}");
        return name;
    }

    static void ReportImpression(string platform, string source, string format, IFormattable revenue, AdInfo ad)
    {
        bool playing = Session.Current.Scene.Game != "";
        _scene = playing ? SceneNameDataLense.Game : SceneNameDataLense.Idle;
        // The play context keeps the last game's name and level after the player leaves, so
        // outside a game they are sent as empty texts.
        string Played(object what) => playing ? $"{what}" : "";
        var context = new Dictionary<string, object>
        {
            ["level"] = Played(LevelNumber),
            ["game"] = Played(gameName),
            ["game_type"] = Played(gameType),
            ["game_category"] = Played(gameCategory),
            ["ad_platform"] = platform,
            ["ad_source"] = source,
            ["ad_unit_name"] = ad.AdUnit,
            ["ad_format"] = format,
        };
        if (format.Contains("rew", StringComparison.OrdinalIgnoreCase) || format.Contains("inter", StringComparison.OrdinalIgnoreCase))
            context["ad_placement"] = Placement;
        // Becomes text here, with a decimal point in any culture: 0.5 gives "0.5", not "0,5".
        context["ad_revenue"] = revenue.ToString(null, CultureInfo.InvariantCulture);
        context["currency"] = ad.Currency;
        context["scene"] = $"{_scene}";
        LogAll(context);
        SendAppmetricaEvent(appmetricaAdImpressionKey, context);
        SendAdjustEvent(adjustAdImpressionKey, context);
    }
}
