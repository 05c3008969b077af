namespace Tessarine.Common;

/// <summary>Fades the object's picture once, each time it is switched on.</summary>
public sealed class TweenAlphaOnce : Component
{
    public float finalAlpha, duration, initialDelay;
    public Ease easeType = Eases.Linear;
    public Action? CompleteEvent;
    Drawer? picture;
    Tween? fade;

    protected override void OnCreated() => picture = (Drawer?)Get<Sprite>() ?? Get<FillImage>();

    protected override void OnEnabled()
    {
        if (picture == null) return;
        fade?.Stop();
        fade = picture.OpacityTo(finalAlpha, duration).Eased(easeType).After(initialDelay).Then(() => CompleteEvent?.Invoke());
    }

    protected override void OnDestroyed() => fade?.Stop();
}

/// <summary>Fades the object's picture or text back and forth for ever.</summary>
public sealed class TweenAlphaLoop : Component
{
    const float Gone = .2f;

    public float finalAlpha, initialAlpha, duration, initialDelay, returnDelay;
    public bool resetOnDisable;
    /// <summary>Switched off, it always goes back to the first alpha, and with <see cref="resetOnDisable"/> to full.</summary>
    public bool comesBack;
    public Ease easeType = Eases.Linear;
    /// <summary>Works only while the picture is as good as gone: whatever it keeps from being reached.</summary>
    public Component? pickObstacle;
    Drawer? picture;
    Tween? fade;

    protected override void OnCreated() => picture = (Drawer?)Get<Sprite>() ?? (Drawer?)Get<FillImage>() ?? Get<Label>();

    protected override void OnStep() { if (picture is Sprite s) ObstacleState(s.Opacity <= Gone); }
    public void ObstacleState(bool on) { if (pickObstacle != null) pickObstacle.Enabled = on; }

    protected override void OnEnabled()
    {
        if (picture != null) TweenToFinalAlpha();
    }

    public void TweenToFinalAlpha()
    {
        initialAlpha = picture!.Opacity;
        fade = picture.OpacityTo(finalAlpha, duration).Eased(easeType).After(initialDelay).Then(TweenToInitalAlpha);
    }

    public void TweenToInitalAlpha() => fade = picture!.OpacityTo(initialAlpha, duration).Eased(easeType).After(returnDelay).Then(TweenToFinalAlpha);

    protected override void OnDisabled()
    {
        fade?.Stop();
        if (picture == null) return;
        if (comesBack && resetOnDisable) initialAlpha = 1;
        if (comesBack || resetOnDisable) picture.Opacity = initialAlpha;
    }
}

static class Opacities
{
    public static Tween OpacityTo(this Drawer d, float alpha, float seconds) =>
        d.Object.Begin(seconds, () => { float from = d.Opacity; return t => d.Opacity = from + (alpha - from) * t; });
}
