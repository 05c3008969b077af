namespace Tessarine.Games.Drawing.Glass;

/// <summary>The scene that the hub opens: it passes straight on to the level to play.</summary>
public sealed class BrimwellSplashLoading : Component
{
    public const string SceneName = "Brimwell";
    public event Action? LoadingCompleteEvent;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        scene.Stage.Add("entry").Add<BrimwellSplashLoading>();
    }

    protected override void OnCreated() => Call(LoadingComplete, 0);

    void LoadingComplete()
    {
        Log.Info("Loading Complete!!!");
        LoadingCompleteEvent?.Invoke();
        Session.Load($"{LevelRun.ToPlay(Session, BrimwellStatic.Rules)}");
    }
}
