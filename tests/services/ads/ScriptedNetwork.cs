/*
 * Puts advertisement networks under the control of a test. AdStage makes three scripted networks
 * that write into one list, Asked, so a test can read the order of requests across networks, each
 * entry led by the network's name. Loads go elsewhere, into each network's own Loads, with the
 * time read from the session. While the stage opens, the networks are put into AdNetworks and then
 * the ad services are installed. From then on a test changes Fills, Breaks or Online, lets time
 * run and reads the lists.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

/// <summary>A network that does what the test says, and writes down what it was asked, with the second of each load.</summary>
sealed class ScriptedNetwork(string name, List<string> asked, Func<double> now) : IConfiguredNetwork
{
    /// <summary>Whether it has something to load; whether it throws instead of answering.</summary>
    public bool Fills = true, Breaks;
    /// <summary>
    /// Goes into the decision that Start(user) answers with; AdStage sets it from its served
    /// argument.
    /// </summary>
    public bool ServesItself;
    /// <summary>
    /// Asked anew at each load, since the session that knows the time does not exist yet when the
    /// network is made.
    /// </summary>
    readonly Func<double> now = now;
    public readonly List<ScriptedAd> Ads = [];
    public readonly List<(AdFormat Format, double At)> Loads = [];

    /// <summary>
    /// Calls back before it returns, so whatever waits for the start goes on within the same call.
    /// </summary>
    public void Start(Action started) { asked.Add($"{name} start"); started(); }
    public Task<NetworkDecision> Start(string user) => Task.FromResult(new NetworkDecision(ServesItself, "Test"));
    public void Notice(AdMoment what, AdInfo ad) => asked.Add($"{name} hears {what}");
    public Ad Make(AdFormat format, string unit) { var ad = new ScriptedAd(this, format, unit); Ads.Add(ad); return ad; }

    /// <summary>The one that was made last.</summary>
    public ScriptedAd Last(AdFormat format) => Ads.Last(a => a.Format == format);

    public sealed class ScriptedAd(ScriptedNetwork network, AdFormat format, string unit) : Ad(format, unit)
    {
        bool loaded;
        protected override bool IsLoaded => loaded;
        protected override void OnLoad()
        {
            // Written down before anything can fail, so a load that throws counts as an attempt
            // too.
            network.Loads.Add((Format, network.now()));
            // Leaves loaded as it was and tells no moment; a load that merely finds nothing tells
            // LoadFailed instead.
            if (network.Breaks) throw new IOException("no line");
            loaded = network.Fills;
            Tell(loaded ? AdMoment.Loaded : AdMoment.LoadFailed);
        }
        protected override void OnShow(string placement)
        {
            if (network.Breaks) throw new IOException("no line");
            if (loaded) network.Note($"show {Format}");
            // A banner or Mrec stays loaded after it was shown. Another format is used up, so
            // showing it again notes nothing until it has been loaded anew.
            loaded = Format is AdFormat.Banner or AdFormat.Mrec && loaded;
        }
        protected override void OnHide() => network.Note($"hide {Format}");
        public void Tell(AdMoment what) => Report(what);
    }

    void Note(string what) => asked.Add($"{name} {what}");
}

/// <summary>A stage whose networks follow a script. Flags as the start of the program sets them on small machines.</summary>
sealed class AdStage : IDisposable
{
    public readonly List<string> Asked = [];
    public readonly ScriptedNetwork Primary, Second, Configured;
    public readonly Stage Stage;
    public bool Online = true;
    public const string Game = nameof(GameName.HexaPuzzle);
    readonly string folder = Directory.CreateTempSubdirectory("ads").FullName;

    public AdStage(Action<Scene>? build = null, string scene = "Test", TimeProvider? time = null, bool served = false, string settings = "{}", params string[] flags)
    {
        // Has to lie in the folder before the stage opens there.
        File.WriteAllText(Path.Combine(folder, Settings.FileName), settings);
        var book = new SceneBook();
        book.Add("", "Splash", _ => { });
        book.Add("", "Hub", _ => { });
        book.Add(Game, scene, build ?? (_ => { }));
        // Set by the program's callback below; Now would fail if a network asked for the time
        // before that.
        Session session = null!;
        double Now() => session.Time.Unscaled;
        (Primary, Second, Configured) = (new("primary", Asked, Now), new("second", Asked, Now), new("configured", Asked, Now) { ServesItself = served });
        Stage = Stage.Open(Game, scene, folder: folder, fill: store => { foreach (string f in flags) store.Common.Set(f, 1); },
            platform: new() { Online = () => Online, Time = time ?? TimeProvider.System },
            program: new(book, s =>
            {
                session = s;
                // The networks are in place before AdServices.Install runs, so the services find
                // the scripted ones.
                var n = s.State<AdNetworks>();
                (n.Primary, n.Second, n.Configured) = (Primary, Second, Configured);
                RateUsPanel.Install(s);
                AdServices.Install(s);
            }));
    }

    public Section Common => Stage.Store.Common;
    public int Count(string what) => Asked.Count(a => a == what);
    public void Run(float seconds) => Stage.Run(seconds);
    /// <summary>
    /// The stage closes first, because it works in the folder that is deleted next.
    /// </summary>
    public void Dispose() { Stage.Dispose(); Directory.Delete(folder, true); }
}
