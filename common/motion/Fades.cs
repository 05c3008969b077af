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
    public float finalAlpha, initialAlpha, duration, initialDelay, returnDelay;
    public bool resetOnDisable;
    public Ease easeType = Eases.Linear;
    Drawer? picture;
    Tween? fade;

    protected override void OnCreated() => picture = (Drawer?)Get<Sprite>() ?? (Drawer?)Get<FillImage>() ?? Get<Label>();

    protected override void OnEnabled()
    {
        if (picture != null) ToFinal();
    }

    void ToFinal()
    {
        initialAlpha = picture!.Opacity;
        fade = picture.OpacityTo(finalAlpha, duration).Eased(easeType).After(initialDelay).Then(ToInitial);
    }

    void ToInitial() => fade = picture!.OpacityTo(initialAlpha, duration).Eased(easeType).After(returnDelay).Then(ToFinal);

    protected override void OnDisabled()
    {
        fade?.Stop();
        if (resetOnDisable && picture != null) picture.Opacity = initialAlpha;
    }
}

static class Opacities
{
    public static Tween OpacityTo(this Drawer d, float alpha, float seconds) =>
        d.Object.Begin(seconds, () => { float from = d.Opacity; return t => d.Opacity = from + (alpha - from) * t; });
}
