namespace Tessarine.Games.Sorting.Screws;

public enum SceneType { StartLoading, MainHome, GamePlay }

/// <summary>Whether the player counts as connected. Nothing here needs a network, so the answer is yes until someone says otherwise.</summary>
public sealed class Reachability { public Func<bool> Answer { get; set; } = () => true; }

/// <summary>The game's root: what every screen of it shares. It is made anew with each scene.</summary>
public sealed class GameController : Component
{
    const float Fade = .5f;
    const int CoverLayer = 1900;

    public required MusicManagerGameBase musicManager;
    public required MoneyEffectController moneyEffectController;
    public required DataContain dataContain;

    public static GameController? Instance => Session.Current.Find<GameController>();
    public static bool IsReachable => Session.Current.State<Reachability>().Answer();

    /// <summary>Puts the root into a scene, with all that hangs on it.</summary>
    public static GameController Add(Scene scene)
    {
        GameController made = null!;
        scene.Stage.Add("game", o =>
        {
            var music = o.Add<MusicManagerGameBase>();
            var data = o.Add<DataContain>();
            o.Add<BoxController>();
            var effects = o.Add<MoneyEffectController>();
            made = o.Add(new GameController { musicManager = music, dataContain = data, moneyEffectController = effects });
        });
        return made;
    }

    /// <summary>A second root in a scene goes at once.</summary>
    protected override void OnCreated()
    {
        bool second = Instance != this;
        Init();
        if (second) Object.Destroy();
    }

    public void Init()
    {
        if (IsReachable) musicManager.Init();
        else NotiBox.Setup(SetUp).Show();
    }

    public void SetUp() => musicManager.Init();

    /// <summary>Through black into another scene.</summary>
    public void LoadScene(string sceneName)
    {
        var cover = Session.Lasting.Stage.Add("fade", o =>
        {
            (o.Layer, o.Alpha) = (CoverLayer, 0);
            o.Paint(c => c.DrawColor(Pal.Ink.Shadow));
        });
        var session = Session;
        cover.FadeTo(1, Fade).Unscaled().Then(() =>
        {
            session.Load(sceneName);
            cover.FadeTo(0, Fade).After(.05f).Unscaled().Then(cover.Destroy);
        });
    }

    public void OpenLevelList() => LoadingOnHomeBtn.instance?.EnableLoading();
}
