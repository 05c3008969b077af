namespace Tessarine.Engine;

/// <summary>
/// Keeps the upright 1080 x 1920 stage in the middle of the window for all that its object holds,
/// also in a scene that lays its own stage over the window in another way.
/// </summary>
public sealed class Upright : Component
{
    /// <summary>All that the window shows, in the units of the upright stage.</summary>
    public SKRect View => Fit.View;

    Frame Fit => Frame.Fit(Session.WindowWidth, Session.WindowHeight);

    protected override void OnCreated() => Place();
    protected override void OnEnabled() => Place();
    protected override void OnLateStep() => Place();

    void Place()
    {
        var (fit, here) = (Fit, Session.Scene.Frame);
        Object.Scale = new(fit.Scale / here.Scale);
        Object.Position = here.ToStage(fit.Left, fit.Top);
    }
}
