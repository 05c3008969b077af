using Tessarine.Services;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Says that there is no network. Nothing shows it: the game needs none.</summary>
public sealed class InternetPopupScript : Component
{
    public Panel Popup { get; private set; } = null!;

    protected override void OnCreated() => Popup = Panel.Show(Scene, "no internet", panel =>
    {
        panel.Object.Board(new(110, 640, 970, 1280), "No internet", Pal.Sky);
        panel.Object.Label("The game goes on without it", 540, 900, 52).MaxWidth = 760;
        panel.Object.Pill("Try again", 540, 1120, 560, 160, Pal.Fern, checkInternet);
    }).Pause();

    public void checkInternet() => Popup.Close();
}

/// <summary>A greeting that leads to the program's second scene. The menu opens the rooms at once.</summary>
public sealed class SplashScript : Component
{
    public float timeToHome = 1;
    /// <summary>Without advertisements only the first one is shown.</summary>
    public SceneObject[] _offGb = [];

    protected override void OnCreated() { if (AdServices.NoAds) foreach (var o in _offGb.Skip(1)) o.SetActive(false); }
    protected override void OnStart() => Call(() => Session.Load(1), timeToHome);
}

/// <summary>A thought that pops up half a second after it is switched on.</summary>
public sealed class ThinkingPopupScripts : Component
{
    const float After = .5f;
    protected override void OnEnabled()
    {
        Object.Scale = default;
        Call(() => Object.ScaleTo(1, .3f).Eased(Eases.OutBack), After);
    }
}

/// <summary>Pictures a second, refreshed now and then.</summary>
public sealed class ShowFPS : Component
{
    public float timer, refresh = .5f;
    public int avgFrameRate { get; private set; }
    Label text = null!;

    protected override void OnCreated() => text = Object.Label("", 0, 0, 34);
    protected override void OnStep()
    {
        timer = timer <= 0 ? refresh : timer - Time.Delta;
        if (timer <= 0 && Time.Delta > 0) avgFrameRate = (int)(1 / Time.Delta + .001f);
        text.Text = $"{avgFrameRate} FPS";
    }
}
