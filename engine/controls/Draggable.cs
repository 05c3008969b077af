namespace Tessarine.Engine;

/// <summary>
/// A piece that is picked up and put down: it swells and lies over the others while it is held, and goes home when nobody
/// wants it. On the stage and in the world alike; where physics moves things, use a body.
/// </summary>
public sealed class Draggable : Component
{
    const float Swell = 1.08f, LiftTime = .08f, HomeTime = .22f, LandTime = .16f, Landing = .1f;
    /// <summary>Stage units within which a press is still a tap.</summary>
    const float TapReach = 24;
    const int HeldOrder = 1000;

    Touch touch = null!;
    Vector2 grip;
    int order;
    Tween? homeward;

    /// <summary>Where it can be taken, around its place, in stage units.</summary>
    public SKRect Area { get; set; }
    /// <summary>The held piece lies so much higher than the pointer, so that the hand doesn't cover it; in its parent's units.</summary>
    public Vector2 Raise { get; set; }
    /// <summary>Its size while it is held.</summary>
    public float HeldScale { get; set; } = Swell;
    public float RestScale { get; set; } = 1;
    public Func<bool> CanLift { get; set; } = () => true;
    public Action Lifted { get; set; } = () => { };
    /// <summary>With each step that it moves.</summary>
    public Action Moved { get; set; } = () => { };
    /// <summary>Let go: true when it has found a place and been moved there; else it goes home.</summary>
    public Func<bool> Dropped { get; set; } = () => false;
    /// <summary>Pressed and let go where it lies.</summary>
    public Action? Tapped { get; set; }
    public Clip? LiftSound { get; set; } = Sounds.WoodTap;
    public Clip? DropSound { get; set; } = Sounds.Drop;

    /// <summary>Where it goes when nobody wants it.</summary>
    public Vector2 Home { get; set; }
    public bool IsHeld { get; private set; }

    protected override void OnCreated()
    {
        Home = Object.Position;
        touch = Object.Add<Touch>(t => t.Area = Area);
        touch.Pressed += Lift;
        touch.Moved += _ => Follow();
        touch.Released += _ => Drop(cancelled: false);
        touch.Cancelled += _ => Drop(cancelled: true);
    }

    Vector2 At(Finger f) => Object.Parent!.ToLocal(Object.InWorld ? f.World : f.Position);

    void Lift(Finger f)
    {
        if (!CanLift()) { Object.Shake(6, .2f, 2); Session.Play(Sounds.Wrong, .6f); return; }
        homeward?.Stop();
        (IsHeld, grip, order) = (true, Object.Position - At(f), Object.Order);
        Object.Order += HeldOrder;
        Object.ScaleTo(HeldScale, LiftTime).Eased(Eases.OutQuad).Unscaled();
        Session.Play(LiftSound);
        Lifted();
        Follow();
    }

    void Follow()
    {
        if (!IsHeld || touch.Finger is not { } f) return;
        bool away = f.Travel > TapReach;
        Object.Position = At(f) + grip + (away || Tapped == null ? Raise : default);
        Moved();
    }

    void Drop(bool cancelled)
    {
        if (!IsHeld) return;
        IsHeld = false;
        Object.Order = order;
        Object.ScaleTo(RestScale, LandTime).Eased(Eases.OutQuad).Unscaled();
        if (!cancelled && Tapped != null && Vector2.Distance(Object.Position, Home) < TapReach * (Object.InWorldUnits ? 1 / Scene.Camera.Unit : 1))
        {
            Object.Position = Home;
            Tapped();
            return;
        }
        if (!cancelled && Dropped())
        {
            Session.Play(DropSound);
            Object.Squash(Landing, LandTime);
            return;
        }
        GoHome();
    }

    public void GoHome()
    {
        Session.Play(Sounds.Slide);
        homeward = Object.MoveTo(Home, HomeTime).Eased(Eases.InOutQuad).Unscaled();
    }
}
