namespace Tessarine.Common;

/// <summary>Fades the object's picture or text back and forth, for ever or so often; then the object goes.</summary>
public sealed class TweenAlphaLoop : TweenBase
{
    const float Gone = .2f;

    public float finalAlpha, initialAlpha, duration, initialDelay, returnDelay;
    public bool resetOnDisable;
    /// <summary>Times there and back; 0 is for ever.</summary>
    public int loops;
    int loopCount;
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

    public void TweenToInitalAlpha() => fade = picture!.OpacityTo(initialAlpha, duration).Eased(easeType).After(returnDelay).Then(Again);

    void Again()
    {
        if (loops <= 0 || ++loopCount < loops) { TweenToFinalAlpha(); return; }
        loopCount = 0;
        Object.SetActive(false);
    }

    protected override void OnDisabled() => StopTween();
    public override void StopTween()
    {
        fade?.Stop();
        if (picture == null) return;
        if (comesBack && resetOnDisable) initialAlpha = 1;
        if (comesBack || resetOnDisable) picture.Opacity = initialAlpha;
    }
}
