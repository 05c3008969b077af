/*
 * Keeps two separate running sums of advertisement revenue in the session's common store, so both
 * carry on in the next run. One is reported when the sum itself reaches a limit, the other when
 * enough payments have been counted. Each check loads the stored value, adds the new revenue,
 * reports if its limit is met, and writes back either the sum or zero.
 */
using System.Globalization;

namespace Tessarine.Services;

/// <summary>
/// Sums up what advertisements bring in, over all runs, and reports a sum once it is large enough
/// and another one after every so many advertisements.
/// </summary>
public sealed partial class AdCaller
{
    const string SumKey = "revenue_add", CountedSumKey = "revenue_add_OnImpression", CountKey = "ImpressionCount";

    public double currentAccumulatedRevenue, currentAccumulatedRevenue_OnImpression;
    public int impressionCount;

    public void CheckTheRevenue(double revenue)
    {
        Log.Info($"RevenueAds:{Text(revenue)}");
        currentAccumulatedRevenue = Stored(SumKey) + revenue;
        // Reaching the limit exactly is enough, and the whole sum is reported: with a limit of
        // 0.05, a stored 0.04 and a payment of 0.02 report 0.06, and the next sum starts at 0, not
        // at 0.01.
        bool enough = currentAccumulatedRevenue >= FirebaseManager.revenue_maxValue;
        Log.Info($"RevenueAds!: {Text(currentAccumulatedRevenue)} of {Text(FirebaseManager.revenue_maxValue)}");
        if (enough) ReportSum("custom_ad_impression", currentAccumulatedRevenue);
        Store(SumKey, enough ? 0 : currentAccumulatedRevenue);
    }

    public void CheckTheImpressionForRevenue(double revenue)
    {
        Log.Info($"RevenueAds:{Text(revenue)}");
        impressionCount = Session.Store.Common.GetInt(CountKey) + 1;
        currentAccumulatedRevenue_OnImpression = Stored(CountedSumKey) + revenue;
        bool enough = impressionCount >= FirebaseManager.impressionValue_ForRevenue;
        Log.Info($"RevenueAds!: {Text(currentAccumulatedRevenue_OnImpression)}, {impressionCount} of {FirebaseManager.impressionValue_ForRevenue}");
        // The count goes back to 0 before it is stored below, so sum and count start anew
        // together. The public sum field still holds the reported amount until the next call.
        if (enough) { ReportSum("count_ad_impression", currentAccumulatedRevenue_OnImpression); impressionCount = 0; }
        Store(CountedSumKey, enough ? 0 : currentAccumulatedRevenue_OnImpression);
        Session.Store.Common.Set(CountKey, impressionCount);
    }

    static void ReportSum(string name, double sum)
    {
        Backends.Here.Send(Backend.Service, name, new Dictionary<string, object> { ["value"] = sum, ["currency"] = "USD" });
        VADivoderor.inst.ReportEvent(name, Text(sum));
    }

    /// <summary>A sum that can't be read counts as nothing.</summary>
    double Stored(string key) =>
        double.TryParse(Session.Store.Common.GetText(key, "0"), NumberStyles.Float, CultureInfo.InvariantCulture, out double sum) && double.IsFinite(sum) ? sum : 0;
    /// <summary>
    /// Written and read with the invariant culture, so a sum saved under a decimal comma is still
    /// understood after the language changes.
    /// </summary>
    void Store(string key, double sum) => Session.Store.Common.Set(key, Text(sum));
    static string Text(double sum) => sum.ToString(CultureInfo.InvariantCulture);
}
