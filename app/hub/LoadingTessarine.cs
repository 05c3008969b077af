using Tessarine.Services;

namespace Tessarine.App;

/// <summary>The way out of the hub: a short loading animation, then the game. Weak machines get a notice instead.</summary>
public sealed class LoadingTessarine : Component
{
    const float Length = .7f, FadeIn = .12f, CardSize = 1.7f;

    /// <summary>Set by the memory gate for the rest of the program's run.</summary>
    sealed class Gate { public bool isRequiedDev; }
    public static bool isRequiedDev
    {
        get => Session.Current.State<Gate>().isRequiedDev;
        set => Session.Current.State<Gate>().isRequiedDev = value;
    }

    GameRecord? game;
    SceneObject? screen;

    public string loadToOtherScene { get; private set; } = "";
    public bool IsOnTheWay => screen != null;

    /// <summary>The card has been touched: most likely it will be opened.</summary>
    public static void Expect(Session session, GameRecord game) => session.Pictures.Prepare(HubArt.LargeCard(game, CardSize));

    /// <param name="card">The pressed one, which flies from its shelf to the middle.</param>
    public void Open(GameRecord to, SceneObject card)
    {
        if (IsOnTheWay) return;
        (game, loadToOtherScene) = (to, to.Scenes[0].Name);
        BigBanner.instance.bannerBigBannerShow();
        var loading = Object.Add("loading", o => o.Layer = 1700).Add<LoadingScreen>(s => (s.Under, s.Text) = (HubArt.LargeCard(to, CardSize), "Here we go!"));
        screen = loading.Object;
        loading.Bring(card.ToWorld(new(0, card.Need<Button>().Area.Top)), card.Scale / CardSize, FadeIn);
        Session.Play(Sounds.PanelOpen);
        screen.Change(Length, t => loading.Fill = t).Eased(Eases.InOutSine).Unscaled().Then(ChangeScene);
    }

    public void ChangeScene()
    {
        if (isRequiedDev) { NotSupported.Show(Session); return; }
        screen!.Survive();
        screen!.Need<LoadingScreen>().Lift(screen!.Destroy);
        Session.Load(loadToOtherScene, game?.Key);
    }
}
