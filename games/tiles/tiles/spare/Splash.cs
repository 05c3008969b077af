namespace Tessarine.Games.Tiles;

/// <summary>
/// A greeting of the game's own: the first visit goes on to a level, later ones to the menu. The hub opens a level at once,
/// so that nobody has to wait for it.
/// </summary>
public sealed class Splash : Component
{
    public required LoadingFiller filler { get; set; }
    public SceneObject? deviceNotSupported { get; set; }
    public bool notSupported { get; private set; }

    protected override void OnStart()
    {
        if (!notSupported)
        {
            filler.LoadingCompleteEvent = Preferences.FirstTime == 1 ? LoadGame : LoadMenu;
            Preferences.FirstTime = 0;
        }
        filler.StartFilling();
    }

    public void LoadGame() => Session.Load(TileScene.Name);
    public void LoadMenu() => Session.Load(MenuScene.Home);

    /// <summary>The bar then ends at a notice, with a way out.</summary>
    public void CallDeviceNotSupported() => (notSupported, filler.LoadingCompleteEvent) = (true, DeviceNotSupported);
    public void DeviceNotSupported() => deviceNotSupported?.SetActive(true);
    public void Close() => Session.Platform.Quit();
}

/// <summary>Fills a bar once, and says so.</summary>
public sealed class LoadingFiller : Component
{
    float currentTime;
    bool filling;

    public Action? LoadingCompleteEvent { get; set; }
    public ProgressBar? fillImg { get; set; }
    /// <summary>Seconds for a whole bar.</summary>
    public float fillTime { get; set; }
    public float finalValue { get; set; } = 1;

    public void SetValues(ProgressBar image, float time, float final, float start)
    {
        (fillImg, fillTime, finalValue, currentTime) = (image, time, final, start * time);
        image.Jump(start);
    }

    public void StartFilling() => filling = true;
    public void LoadingComplete() => LoadingCompleteEvent?.Invoke();

    protected override void OnStep()
    {
        if (fillImg == null || fillTime <= 0 || !filling) return;
        currentTime += Time.Delta;
        fillImg.Jump(currentTime / fillTime);
        if (currentTime / fillTime < finalValue) return;
        filling = false;
        LoadingComplete();
    }
}
