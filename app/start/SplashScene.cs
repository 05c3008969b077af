using Tessarine.Services;

namespace Tessarine.App;

/// <summary>The first screen: it classes the machine, lets the player accept once, and leads on to the hub.</summary>
public static class SplashScene
{
    public const string Name = GameProgram.Splash;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual, .08f);
        AdsIds.Run(scene.Session);
        // a player who starts over finds everything switched on again
        HouseSwitches.Apply(scene.Session);
        scene.Stage.Add("splash", o =>
        {
            var filler = o.Add("filler", f => f.SetActive(false)).Add<SplashScript>();
            o.Add("age panel").Add(new AgeCheckPanel { filler = filler });
        });
    }
}

/// <summary>The loading animation of the splash; its end opens the hub.</summary>
public sealed class SplashScript : Component
{
    const float Length = .2f, FadeIn = .08f;

    LoadingScreen screen = null!;

    protected override void OnStart()
    {
        FirstRun.MarkPuzzles(Session.Store.Common);
        screen = Object.Add("loading").Add<LoadingScreen>();
        screen.Object.Alpha = 0;
        screen.Object.FadeTo(1, FadeIn).Unscaled();
        Object.Change(Length, t => screen.Fill = t).Eased(Eases.InOutSine).Unscaled().Then(AnimaEvent);
    }

    public void AnimaEvent()
    {
        screen.Object.Survive();
        screen.Lift(screen.Object.Destroy);
        Session.Load(Session.HubIndex);
    }
}
