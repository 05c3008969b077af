/*
 * Checks which remotely delivered values take hold and which leave the built-in ones standing.
 * Started puts a scripted service in place while the scene is built, calls OnFireBase and gives
 * the fetch five seconds. Values then reads six of the static settings in a fixed order, to be
 * compared with Usual or with what was delivered. One test does without the service and takes its
 * values from the settings file.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services.Remote;

public class RemoteValueTests
{
    sealed class Service(FetchStatus status, Dictionary<string, string> values, string check = "Available") : IRemoteService
    {
        public List<bool> Consents = [];
        public Task<string> Check() => Task.FromResult(check);
        public Task<Fetched> Fetch() => Task.FromResult(new Fetched(status, values, default));
        public void CollectEvents(bool on) { }
        public void SetUserProperty(string name, string value) { }
        /// <summary>
        /// Stays empty until consent is passed on, which is how a test sees that nothing was sent.
        /// </summary>
        public void SetConsent(IReadOnlyDictionary<ConsentType, bool> granted) => Consents = [.. granted.Values];
    }

    static Stage Started(Service service)
    {
        var stage = Stage.Of(_ => RemoteEnds.Here.Values = service);
        // Set before the values arrive, so that 33 in Usual shows that no delivered timer replaced
        // it.
        AdCaller._inst._timeTake = 33;
        FirebaseManager.Instance.OnFireBase();
        stage.Run(5);
        return stage;
    }

    static object[] Values() =>
    [
        FirebaseManager.ingameTimer, FirebaseManager.targetLevel, FirebaseManager.revenue_maxValue, FirebaseManager.impressionValue_ForRevenue,
        FirebaseManager.interstitial_ad, AdCaller._inst._timeTake,
    ];
    /// <summary>
    /// In the order of Values. They are compared as boxed objects, so the suffixes matter: a boxed
    /// 60 does not equal a boxed 60L.
    /// </summary>
    static readonly object[] Usual = [60L, 2L, .15, 20, false, 33f];

    [Fact]
    public void WhatWasDeliveredHolds()
    {
        using var stage = Started(new(FetchStatus.Success, new()
        {
            ["timer"] = "45", ["adtimer"] = "90", ["targetLvl"] = "4", ["custom_rev"] = "0.5", ["Revenue_OnImpression"] = "25",
            ["interstitial_ad"] = "true", ["djson2"] = """{"levels":[{"gameCategory":"Casual","takedataFromJ":[1,0]}]}""",
        }));
        // The two timers are easily confused: "adtimer" becomes ingameTimer, 90, while "timer"
        // becomes the _timeTake of AdCaller, 45.
        Assert.Equal([90L, 4L, .5, 25, true, 45f], Values());
        Assert.Equal([1, 0], FirebaseManager.Instance.levelDatas!.levels[0].takedataFromJ!);
    }

    /// <summary>
    /// Each value is judged alone. The 2 is a readable number and is still refused, as are the
    /// comma in "0,5", the empty text and the list with a null in it; the 7 beside them is taken.
    /// </summary>
    [Fact]
    public void AnUnreadableOrMissingValueChangesNothingElse()
    {
        using var stage = Started(new(FetchStatus.Success, new()
        {
            ["adtimer"] = "2", ["custom_rev"] = "0,5", ["djson2"] = "{\"levels\":[null]}", ["Revenue_OnImpression"] = "", ["ridizorerav_adLevel"] = "7",
        }));
        Assert.Equal(Usual, Values());
        Assert.Null(FirebaseManager.Instance.levelDatas);
        Assert.Equal(7, FirebaseManager.targetLevel_ridizorerav);
    }

    [Fact]
    public void TheSettingsFileCanSayWhatHolds()
    {
        string folder = Directory.CreateTempSubdirectory("remote").FullName;
        File.WriteAllText(Path.Combine(folder, Settings.FileName), """{ "remote": { "adtimer": 90, "winScreenBtns": false } }""");
        var book = new SceneBook();
        book.Add("Test", "Test", _ => { });
        using (var stage = Stage.Open("Test", "Test", program: new(book), folder: folder))
        {
            FirebaseManager.Instance.OnFireBase();
            stage.Run(5);
            // The target level is not in the file and keeps its usual 2.
            Assert.Equal((90, false, 2), (FirebaseManager.ingameTimer, FirebaseManager.hasWinScreenBtnsEnabled, FirebaseManager.targetLevel));
        }
        // Comes after the inner block, when the stage that used the folder is closed.
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// A throttled fetch brings no values, but events and consent still go out. With the service
    /// unavailable even a successful fetch is ignored, and nothing is sent.
    /// </summary>
    [Theory]
    [InlineData(FetchStatus.Throttled, "Available", true)]
    [InlineData(FetchStatus.Success, "UnavailableOther", false)]
    public void WithoutAnAnswerEverythingStays(FetchStatus status, string check, bool works)
    {
        var service = new Service(status, new() { ["targetLvl"] = "9" }, check);
        using var stage = Started(service);
        Assert.Equal(Usual, Values());
        FirebaseManager.Instance.ReportEvent("Progression", "level", "3");
        FirebaseManager.Instance.SendFirebaseConsentDetail('1');
        Assert.Equal(works, stage.Events.Contains(new("Progression", """{"level":"3"}""")));
        // The answer '1' grants all four consent types.
        Assert.Equal(works ? [true, true, true, true] : [], service.Consents);
    }
}
