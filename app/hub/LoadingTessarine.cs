using Tessarine.Services;

namespace Tessarine.App;

/// <summary>The way out of the hub: a short loading animation, then the game. Weak machines get a notice instead.</summary>
public sealed class LoadingTessarine : Component
{
    const float Length = .7f, FadeIn = .12f;

    /// <summary>Set by the memory gate for the rest of the program's run.</summary>
    sealed class Gate { public bool isRequiedDev; }
    public static bool isRequiedDev
    {
        get => Session.Current.State<Gate>().isRequiedDev;
        set => Session.Current.State<Gate>().isRequiedDev = value;
    }

    GameRecord? game;
    SceneObject screen = null!;

    public string loadToOtherScene { get; private set; } = "";
    public bool IsOnTheWay => screen.ActiveSelf;

    protected override void OnCreated() => screen = Object.Add("loading", o =>
    {
        o.Layer = 1700;
        o.Add<LoadingScreen>();
        o.SetActive(false);
    });

    public void Open(GameRecord to)
    {
        if (IsOnTheWay) return;
        (game, loadToOtherScene) = (to, to.Scenes[0].Name);
        BigBanner.instance.bannerBigBannerShow();
        screen.SetActive(true);
        screen.Alpha = 0;
        screen.FadeTo(1, FadeIn).Unscaled();
        var loading = screen.Need<LoadingScreen>();
        screen.Change(Length, t => loading.Fill = t).Eased(Eases.InOutSine).Unscaled().Then(ChangeScene);
    }

    public void ChangeScene()
    {
        if (isRequiedDev) { NotSupported.Show(Session); return; }
        screen.Survive();
        screen.Need<LoadingScreen>().Lift(screen.Destroy);
        Session.Load(loadToOtherScene, game?.Key);
    }
}
