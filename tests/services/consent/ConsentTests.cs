/*
 * Checks how the consent form is asked, asked again and started over, and what its answer leads
 * to. Asking plays both the service and the form and calls back at once, so an answer is there
 * before the asking call returns. Ask puts it in place, installs the manager and runs four
 * seconds; the tests then read ispersonlizd and the counts of showings and loads. Listening stands
 * at the other end and keeps the consent that is passed on.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class ConsentTests
{
    sealed class Asking : IConsentService, IConsentForm
    {
        public string[] Answers = [""];
        public string? LoadError;
        public int Shown, Loads;
        public bool HasForm => true;
        public bool IsRequired { get; set; } = true;
        public void Update(ConsentRequest request, Action<string?> done) => done(null);
        public void LoadForm(Action<IConsentForm?, string?> done) { Loads++; done(LoadError == null ? this : null, LoadError); }
        /// <summary>
        /// The first showing gives Answers[0], and past the end the last answer repeats. Before any
        /// showing the index would be -1, so the purposes may be read only after one.
        /// </summary>
        public string GetText(string key) => key == "IABTCF_PurposeConsents" ? Answers[Math.Min(Shown, Answers.Length) - 1] : "";
        /// <summary>
        /// Counts first, because IsRequired and GetText depend on it: with four answers the form
        /// stays required through the third showing and is done with the fourth.
        /// </summary>
        public void Show(Action<string?> dismissed) { Shown++; IsRequired = Shown < Answers.Length; dismissed(null); }
    }

    sealed class Listening : IRemoteService
    {
        public IReadOnlyDictionary<ConsentType, bool>? Heard;
        public Task<string> Check() => Task.FromResult("Available");
        public Task<Fetched> Fetch() => Task.FromResult(new Fetched(FetchStatus.Failed, new Dictionary<string, string>(), default));
        public void CollectEvents(bool on) { }
        public void SetUserProperty(string name, string value) { }
        public void SetConsent(IReadOnlyDictionary<ConsentType, bool> granted) => Heard = granted;
    }

    /// <summary>
    /// The service must be in the state before the manager is installed.
    /// </summary>
    static UmpManager Ask(Stage stage, Asking service)
    {
        stage.Session.State<Consent>().Service = service;
        UmpManager.Install(stage.Session);
        stage.Run(4);
        return stage.Find<UmpManager>();
    }

    /// <summary>
    /// The second row lacks purposes 5, 6 and 8 and still counts as a yes. The third lacks 3 and 4
    /// as well, the fourth 7 as well, and both are a no.
    /// </summary>
    [Theory]
    [InlineData("1111111111", '1')]
    [InlineData("1111001011", '1')]
    [InlineData("1100001011", '0')]
    [InlineData("1111000011", '0')]
    [InlineData("0000000000", '0')]
    public void TheNeededPurposesDecideEvenWhenTheAnswerComesEarly(string answer, char expected)
    {
        using var stage = Stage.Of(_ => { });
        var service = new Asking { Answers = [answer] };
        var remote = new Listening();
        stage.Session.State<RemoteEnds>().Values = remote;
        AdServices.Install(stage.Session);
        Assert.Equal((expected, 1), (Ask(stage, service).ispersonlizd, service.Shown));
        stage.Run(6);
        // Distinct leaves one value only if every consent type was given the same one.
        Assert.Equal([expected == '1'], remote.Heard!.Values.Distinct());
    }

    [Fact]
    public void AFormComesBackAsLongAsItIsRequiredOneThatCannotLoadDoesNot()
    {
        using var stage = Stage.Of(_ => { });
        // the first answer is an old one, from before the rules changed
        var service = new Asking { Answers = ["0000000000", "111111111", "", "1111111111"] };
        // The second answer is one digit short and the third is empty; the form comes back after
        // each, and the fourth decides.
        Assert.Equal(('1', 4), (Ask(stage, service).ispersonlizd, service.Shown));
        using var other = Stage.Of(_ => { });
        var broken = new Asking { LoadError = "no network" };
        // The zero character means that no decision was made; the form was tried once and not
        // again.
        Assert.Equal(('\0', 1), (Ask(other, broken).ispersonlizd, broken.Loads));
    }

    [Fact]
    public void StartingOverAsksFirstThenForgetsEverything()
    {
        using var stage = Stage.Of(_ => { }, store => { store.Common.Set("TockensAvailable", 4); store.Section("Test").Set("Level", 9); });
        var service = new Asking { IsRequired = false, Answers = ["1111111111"] };
        var consent = Ask(stage, service);
        consent.Restart();
        stage.Run(.5f);
        // Whoever chooses to keep loses nothing: the level is still 9.
        stage.Press("keep");
        stage.Run(.5f);
        Assert.Equal(9, stage.Store.Section("Test").GetInt("Level"));
        var before = stage.Scene;
        // Makes the form due after the erasing; its single answer then ends the asking with one
        // showing.
        service.IsRequired = true;
        consent.Restart();
        stage.PressWhenReady("erase");
        stage.Run(.5f);
        Assert.Equal((0, 0), (stage.Store.Section("Test").GetInt("Level"), stage.Store.Common.GetInt("TockensAvailable")));
        Assert.NotSame(before, stage.Scene);
        Assert.Equal((1, '1'), (service.Shown, consent.ispersonlizd)); // and asks for consent anew
    }
}
