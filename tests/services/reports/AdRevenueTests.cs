/*
 * Checks what is reported when an advertisement has paid, and how the sums of such payments are
 * kept until they are due. Listen gathers the reports of all backends in the order they are sent.
 * The first tests go through AdRevenue.Paid and look at the order and the content of the reports;
 * the last two call AdCaller directly, to test one sum at a time. Sums and counts lie in the
 * common store, where a test can set them beforehand and read them afterwards.
 */
using System.Text.Json;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services.Reports;

public class AdRevenueTests
{
    /// <summary>
    /// The list goes on growing after it is returned. It needs an open stage and misses whatever
    /// was sent before the call.
    /// </summary>
    static List<Report> Listen()
    {
        List<Report> heard = [];
        Backends.Here.Sent += heard.Add;
        return heard;
    }

    /// <summary>
    /// Fails unless exactly one such report was heard, so it also guards against a double one.
    /// </summary>
    static Dictionary<string, string> Context(IEnumerable<Report> heard) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(heard.Single(r => r is { To: Backend.Mobile, Name: "ad_impression" }).Body)!;

    /// <summary>
    /// Second has one report more than the others, paid_ad_impression; SecondLarge has the same
    /// four as Primary, but begins with the attribution.
    /// </summary>
    [Theory]
    [InlineData(AdSource.Primary, "Service ad_impression, Attribution ad_revenue, Mobile ad_impression, Attribution ad_impression")]
    [InlineData(AdSource.Configured, "Service ad_impression, Attribution ad_revenue, Mobile ad_impression, Attribution ad_impression")]
    [InlineData(AdSource.Second, "Service ad_impression, Service paid_ad_impression, Attribution ad_revenue, Mobile ad_impression, Attribution ad_impression")]
    [InlineData(AdSource.SecondLarge, "Attribution ad_revenue, Service ad_impression, Mobile ad_impression, Attribution ad_impression")]
    public void EachSourceHasItsReportsInOrder(AdSource source, string reports)
    {
        using var stage = Stage.Of(_ => { });
        var heard = Listen();
        AdRevenue.Paid(source, new("unit", "Banner", "Net", .01));
        Assert.Equal(reports, string.Join(", ", heard.Select(r => $"{r.To} {r.Name}")));
        // One payment feeds both counts: the sum grows by its .01 and the number of impressions by
        // one.
        Assert.Equal("0.01", stage.Store.Common.GetText("revenue_add"));
        Assert.Equal(1, stage.Store.Common.GetInt("ImpressionCount"));
    }

    [Fact]
    public void AnImpressionTellsWhatWasPlayed()
    {
        using var stage = Stage.Of(_ => { });
        (EventsManager.gameName, EventsManager.LevelNumber, EventsManager.Placement) = (GameName.WaterSort, 12, "Hint");
        var heard = Listen();
        AdRevenue.Paid(AdSource.Primary, new("u1", "REWARDED", "Net", .25));
        var c = Context(heard);
        Assert.Equal(["level", "game", "game_type", "game_category", "ad_platform", "ad_source", "ad_unit_name", "ad_format", "ad_placement", "ad_revenue", "currency", "scene"], c.Keys);
        // The format is reported as "Rewarded" although the network wrote it in capitals, and the
        // numbers are texts like the rest.
        Assert.Equal(["12", "WaterSort", "Casual", "Level", "AppLovin", "Net", "u1", "Rewarded", "Hint", "0.25", "USD", "Game"], c.Values);
    }

    [Fact]
    public void TheHubHasNoLevelAndABannerNoPlacement()
    {
        var book = new SceneBook();
        book.Add("", "TessarineMain", _ => { });
        using var stage = Stage.Open("", "TessarineMain", program: new(book));
        (EventsManager.gameName, EventsManager.LevelNumber) = (GameName.Ludo, 12);
        var heard = Listen();
        // The division gives 0.012345, which has to be reported in full and without an exponent.
        // The empty network name is replaced by a fixed text.
        AdRevenue.Paid(AdSource.Second, new("", "Banner", "", 12345 / 1e6));
        var c = Context(heard);
        // A game and a level are set above, yet in the hub both are reported empty.
        Assert.Equal(("", "", "", "", "Idle", "0.012345", "Simple Admob"), (c["level"], c["game"], c["game_type"], c["game_category"], c["scene"], c["ad_revenue"], c["ad_source"]));
        // The key is left out, not sent with an empty text.
        Assert.DoesNotContain("ad_placement", c.Keys);
    }

    [Fact]
    public void ASumIsReportedOnceItIsLargeEnough()
    {
        using var stage = Stage.Of(_ => { }, store => store.Common.Set("revenue_add", "0.05"));
        var heard = Listen();
        // The stored 0.05 and .06 make .11, which is not enough yet; the next .05 makes .16, and
        // that is reported.
        AdCaller._inst.CheckTheRevenue(.06);
        Assert.Empty(heard);
        AdCaller._inst.CheckTheRevenue(.05);
        Assert.Equal([Backend.Service, Backend.Mobile], heard.Select(r => r.To));
        Assert.All(heard, r => Assert.Equal("custom_ad_impression", r.Name));
        // Sums of such fractions are not exact in binary, hence the tolerance.
        Assert.Equal(.16, JsonDocument.Parse(heard[0].Body).RootElement.GetProperty("value").GetDouble(), 1e-9);
        Assert.Equal("0", stage.Store.Common.GetText("revenue_add"));
    }

    [Fact]
    public void EveryTwentiethAdvertisementReportsTheSumOfAll()
    {
        // An unreadable sum counts as zero: twenty times .25 gives exactly the 5 below.
        using var stage = Stage.Of(_ => { }, store => store.Common.Set("revenue_add_OnImpression", "spoilt"));
        var heard = Listen();
        // Looks before each call, so a report that came before the twentieth would be noticed.
        for (int i = 0; i < 20; i++) { Assert.Empty(heard); AdCaller._inst.CheckTheImpressionForRevenue(.25); }
        Assert.Equal(["""{"value":5,"currency":"USD"}""", """{"5":true}"""], heard.Select(r => r.Body));
        // Sum and count both begin anew, or the next report would contain these twenty again.
        Assert.Equal(("0", 0), (stage.Store.Common.GetText("revenue_add_OnImpression"), stage.Store.Common.GetInt("ImpressionCount")));
    }
}
