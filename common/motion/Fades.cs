namespace Tessarine.Common;

/// <summary>Fades the object's picture once, each time it is switched on.</summary>
public sealed class TweenAlphaOnce : TweenBase
{
    public float finalAlpha, duration, initialDelay;
    /// <summary>Switched off, it has its first alpha again.</summary>
    public bool resetOnDisable;
    /// <summary>Switched off, it stops halfway and tells nobody.</summary>
    public bool stopsOnDisable;
    /// <summary>Fades a text, too, where there is no picture.</summary>
    public bool fadesTexts;
    public Ease easeType = Eases.Linear;
    public Action? CompleteEvent;
    Drawer? picture;
    Tween? fade;
    float initialAlpha;

    protected override void OnCreated() => picture = (Drawer?)Get<Sprite>() ?? (Drawer?)Get<FillImage>() ?? (fadesTexts ? Get<Label>() : null);

    protected override void OnEnabled()
    {
        if (picture == null) return;
        fade?.Stop();
        initialAlpha = picture.Opacity;
        fade = picture.OpacityTo(finalAlpha, duration).Eased(easeType).After(initialDelay).Then(() => CompleteEvent?.Invoke());
    }

    protected override void OnDisabled() { if (resetOnDisable || stopsOnDisable) StopTween(); }
    protected override void OnDestroyed() => fade?.Stop();
    public override void StopTween()
    {
        fade?.Stop();
        if (resetOnDisable && picture != null) picture.Opacity = initialAlpha;
    }
}

public static class Opacities
{
    public static Tween OpacityTo(this Drawer d, float alpha, float seconds) =>
        d.Object.Begin(seconds, () => { float from = d.Opacity; return t => d.Opacity = from + (alpha - from) * t; });
}
