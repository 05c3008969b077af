/*
 * Checks how test variants from a remote service change the ad rules of single games, and what is
 * reported about them. Started puts in the service and two games' own rules while the scene is
 * built, then wakes the config service and takes two steps. Rules reads back the ad gap and the
 * level count for a game, and the stage's events show the reports.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services.Remote;

public class VariantTests
{
    /// <summary>
    /// Hands out the very task it was given, so a test can pass one that has already failed.
    /// </summary>
    sealed class Service(Task<string> answer) : IVariantService
    {
        public Task<string> Fetch(IReadOnlyList<string> keys) => answer;
    }

    static Stage Started(Task<string> answer)
    {
        var stage = Stage.Of(_ =>
        {
            RemoteEnds.Here.Variants = new Service(answer);
            TimerSetter.instance._timerGroup = [new() { Lvl_name = "Garrowby", timer = 20, lvl_CountForTimer = 3 }, new() { Lvl_name = "Ludo", timer = 15 }];
        });
        // Read for its effect alone; the service and the rules must be in place by then.
        _ = MeticaRemoteConfigService.Instance;
        stage.Steps(2);
        return stage;
    }

    /// <summary>
    /// The spaces between the last braces keep them apart from the end of the interpolation, which
    /// would otherwise not compile.
    /// </summary>
    static string Variant(string game, int variant, int level, int gap) =>
        $$"""{"testname":{"variantname":"{{game}}","atWhichLevelAndAdTimers":{"variant":{{variant}},"AtWhichLevel":{{level}},"AdTimer":{{gap}} } } }""";

    static (float, int) Rules(string game) => (TimerSetter.instance.AdTimer(game), TimerSetter.instance.GetTheCountOfLevel(game));

    [Fact]
    public void TheLaterVariantOfAGameHoldsAndBothAreReported()
    {
        using var stage = Started(Task.FromResult($$"""{"a":{{Variant("Garrowby", 1, 4, 30)}},"b":null,"c":{},"d":{{Variant("Garrowby", 2, 5, 40)}} }"""));
        // The null and the empty entry are passed over, and "d" wins over "a": 40 and 5. Ludo
        // keeps its own 15, and an unknown game gets 10 and 0.
        Assert.Equal(((40f, 5), (15f, 0), (10f, 0)), (Rules("Garrowby"), Rules("Ludo"), Rules("Unknown")));
        Assert.True(MeticaRemoteConfigService.Instance.CheckIslvlPresent("Garrowby"));
        Assert.False(MeticaRemoteConfigService.Instance.CheckIslvlPresent("Ludo"));
        stage.Run(1.1f);
        Assert.Equal(
            ["""{"Garrowby":{"Variant_1":"AdTimer : 30"}}""", """{"Garrowby":{"Variant_1":"LevelNo : 4"}}""",
                """{"Garrowby":{"Variant_2":"AdTimer : 40"}}""", """{"Garrowby":{"Variant_2":"LevelNo : 5"}}"""],
            stage.Events.Select(e => e.Body));
    }

    /// <summary>
    /// The second entry lacks its rules, and that spoils the readable first one too: Garrowby stays
    /// at 20 and 3 instead of 30 and 4.
    /// </summary>
    [Fact]
    public void AnUnreadableVariantLeavesAllRulesAlone()
    {
        using var stage = Started(Task.FromResult($$"""{"a":{{Variant("Garrowby", 1, 4, 30)}},"b":{"testname":{"variantname":"Ludo"} } }"""));
        Assert.Equal((20f, 3), Rules("Garrowby"));
    }

    [Fact]
    public void AfterAFailureTheGamesOwnRulesAreReported()
    {
        using var stage = Started(Task.FromException<string>(new IOException("no line")));
        // The reports wait for about five seconds after the failure: none at 4.9, both at 5.2.
        // They carry variant 0 and the game's own 20 and 3.
        stage.Run(4.9f);
        Assert.Empty(stage.Events);
        stage.Run(.3f);
        Assert.Equal(["""{"Garrowby":{"Variant_0":"AdTimer : 20"}}""", """{"Garrowby":{"Variant_0":"LevelNo : 3"}}"""], stage.Events.Select(e => e.Body));
    }
}
