namespace Tessarine.Games.Sorting.Rings;

/// <summary>Lets its object swell and shrink. It ends with the step it is in.</summary>
public sealed class ItweenScale : Component
{
    bool moving;

    public float startDelay, time = .5f, StarScale = 1, Endscale = 1.1f;
    public Ease _ease = Eases.Linear;
    /// <summary>Begins by itself.</summary>
    public bool Onstart;
    public bool isanimate { get; private set; }

    protected override void OnStart() { if (Onstart) { isanimate = true; Call(Animate, startDelay); } }

    public void Pulse(bool on)
    {
        isanimate = on;
        if (on && !moving) Animate();
    }

    public void Animate()
    {
        moving = isanimate;
        if (moving) Object.ScaleTo(Endscale, time).Eased(_ease).Then(() => Object.ScaleTo(StarScale, time).Eased(_ease).Then(Animate));
    }
}
