namespace Tessarine.Games.Template;

/// <summary>The controller of a scene: counts the visit, tells who wants to know, and begins the scene's music.</summary>
public abstract class BaseController : Component
{
    public static TemplateRules Rules => Session.Current.Scene.Find<BaseController>()?.rules ?? new();

    protected abstract TemplateRules rules { get; }
    public string sceneName => Scene.Name;
    public virtual Clip? music => null;
    /// <summary>How often this scene has been entered.</summary>
    public int numofEnterScene { get; private set; }

    protected override void OnCreated() => numofEnterScene = CUtils.IncreaseNumofEnterScene(sceneName);

    protected override void OnStart()
    {
        JobWorker.instance.onEnterScene?.Invoke(sceneName);
        Music.Play(music);
    }
}

/// <summary>Hooks that other code may fill.</summary>
public sealed class JobWorker
{
    public static JobWorker instance => Session.Current.GameState<JobWorker>();
    public Action<string>? onEnterScene;
    public Action? onLink2Store, onDailyGiftReceived, onShowBanner, onCloseBanner, onShowFixedBanner, onShowInterstitial;
}
