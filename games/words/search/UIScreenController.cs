/*
 * Keeps the screens of the game and decides which of them is active. On start the controller
 * collects them, prepares and hides each, then shows the main one without a slide. Show finds a
 * screen by id, lets it fill itself, makes it the current one unless it is an overlay, and either
 * places it at once or slides it in while the old one slides out.
 */
namespace Tessarine.Games.Words.Search;

/// <summary>A whole screen of the game. <see cref="OnShowing"/> fills it each time before it comes.</summary>
public abstract class UIScreen : Component
{
    public abstract string id { get; }
    public virtual void Initialize() { }
    public virtual void OnShowing(object? data) { }
}

/// <summary>Has one screen at a time and slides from one to the next; overlays come on top of it.</summary>
public sealed class UIScreenController : SingletonComponent<UIScreenController>
{
    const float animationSpeed = .28f;

    /// <summary>
    /// Counts the calls of Show that found their screen, so that a call can tell whether another
    /// came in between.
    /// </summary>
    int shows;
    UIScreen[] uiScreens = [];
    public UIScreen? currentUIScreen { get; private set; }
    public bool isAnimating { get; private set; }

    float ScreenWidth => MathF.Max(1080, Scene.Frame.View.Width);

    protected override void OnStart()
    {
        uiScreens = [.. Object.All<UIScreen>()];
        foreach (var screen in uiScreens) { screen.Initialize(); screen.Object.SetActive(false); }
        Show(UIScreenMain.Id, animate: false);
    }

    public void Show(string id, bool back = false, bool animate = true, bool overlay = false, Ease? style = null, Action? onShown = null, object? data = null)
    {
        // A call during a slide is dropped, not queued, and its onShown is not run.
        if (isAnimating) return;
        if (uiScreens.FirstOrDefault(s => s.id == id) is not { } screen)
        {
            Log.Error($"[UIScreenController] No UIScreen exists with the id {id}");
            return;
        }
        // OnShowing may itself call Show. The count is then higher than mine, and this outer call
        // gives up in favour of the inner one.
        int mine = ++shows;
        screen.Object.SetActive(true);
        screen.OnShowing(data);
        // it has led on to another one while it was being shown
        if (mine != shows) { screen.Object.SetActive(currentUIScreen == screen); return; }
        // An overlay leaves the screen below in place, and a screen shown again must not slide
        // itself out.
        var old = overlay || currentUIScreen == screen ? null : currentUIScreen;
        if (!overlay) currentUIScreen = screen;
        screen.Object.ToFront();
        isAnimating = animate;
        if (!animate)
        {
            screen.Object.X = 0;
            old?.Object.SetActive(false);
            onShown?.Invoke();
            return;
        }
        // Forward comes in from +width and sends the old one to -width; back mirrors both.
        float from = back ? -ScreenWidth : ScreenWidth;
        screen.Object.X = from;
        screen.Object.MoveXTo(0, animationSpeed).Eased(style ?? Eases.OutCubic).Then(() => { isAnimating = false; onShown?.Invoke(); });
        // Checked at the end, because onShown may already have made the old screen current again.
        old?.Object.MoveXTo(-from, animationSpeed).Eased(style ?? Eases.OutCubic).Then(() => old.Object.SetActive(currentUIScreen == old));
    }

    public void HideOverlay(string id)
    {
        if (uiScreens.FirstOrDefault(s => s.id == id) is not { } screen) return;
        // currentUIScreen stays as it is, since an overlay does not become the current screen.
        screen.Object.MoveXTo(-ScreenWidth, animationSpeed).Eased(Eases.InQuad).Then(() => screen.Object.SetActive(false));
    }
}
