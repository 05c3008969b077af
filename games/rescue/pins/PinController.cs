namespace Tessarine.Games.Rescue.Pins;

/// <summary>A pin that slides out when it is touched. Its rod holds the balls as long as it is there.</summary>
public sealed class PinController : Component
{
    /// <summary>The first jerk, then out: stage units and seconds.</summary>
    const float Jerk = 12, JerkTime = .05f, SlideTime = .35f, Beyond = 90, Gone = .15f;
    const float Thick = 14;

    public required PinRod Rod;
    public required LevelManager Level;
    public Hue Hue => Rod.Danger ? Pal.Cherry : Pal.Honey;

    public bool isClicked { get; private set; }
    public bool isPressed { get; private set; }
    /// <summary>Touched, and not yet out of the picture.</summary>
    public bool Slides => isClicked && Object.ActiveSelf;
    float since;
    Vector2 start, direction;

    protected override void OnCreated()
    {
        float unit = Scene.Camera.Unit;
        start = Object.Position;
        direction = Vector2.Normalize(Scene.Camera.ToWorld(Rod.End) - Scene.Camera.ToWorld(Rod.Tip));
        Object.Add<Body>(b => b.Kind = BodyKind.Moved);
        Object.Add<LineCollider>(c => (c.Points, c.Radius, c.Friction, c.Bounce) = ([direction * (Thick / unit), direction * (Rod.Length / unit)], Thick / unit, 0, .15f));
        Object.Show(new($"pin {Rod.Length:0} {Rod.Angle:0} {Hue.Name}", Bounds(), c => PinArt.Needle(c, 0, 0, Rod.Length, Rod.Angle, Hue)));
    }

    SKRect Bounds()
    {
        var far = Rod.Ring - Rod.Tip;
        return new(MathF.Min(0, far.X) - 50, MathF.Min(0, far.Y) - 50, MathF.Max(0, far.X) + 50, MathF.Max(0, far.Y) + 50);
    }

    /// <summary>Touched: from now on it can't be touched again.</summary>
    public void Click() => isClicked = true;

    protected override void OnStep()
    {
        if (!isClicked || Time.Delta == 0 || Level.isControllerOn && !isPressed) return;
        if (!isPressed)
        {
            isPressed = true;
            Session.Play(PinSounds.Pull);
            Level.hintManager.NextHint();
        }
        since += Time.Delta;
        float far = Rod.Length + Beyond, t = Math.Clamp((since - JerkTime) / (SlideTime - JerkTime), 0, 1);
        float out_ = since < JerkTime ? Jerk * since / JerkTime : Jerk + (far - Jerk) * Eases.OutQuad(t);
        Object.Position = start + direction * (out_ / Scene.Camera.Unit);
        if (since < SlideTime) return;
        Object.Alpha = 1 - (since - SlideTime) / Gone;
        if (Object.Alpha <= 0) Object.SetActive(false);
    }
}

/// <summary>Reads the pointer: every pin that it touches is pulled.</summary>
public sealed class PlayerInput : Component
{
    /// <summary>Stage units around the middle of a ring and of a rod.</summary>
    const float RingReach = 66, RodReach = 34;

    public required LevelManager Level;

    protected override void OnStep()
    {
        if (Level.Play.Ended || !Input.Pointer.Held && !Input.Pointer.Pressed && !Input.Pointer.Released) return;
        bool pulls = false;
        foreach (var p in Input.Pointer.Stroke)
        {
            var hit = Level.pins.Where(pin => !pin.isClicked && (Vector2.Distance(pin.Rod.Ring, p) < RingReach || pin.Rod.Distance(p) < RodReach))
                .MinBy(pin => MathF.Min(Vector2.Distance(pin.Rod.Ring, p) - RingReach, pin.Rod.Distance(p) - RodReach));
            hit?.Click();
            pulls |= hit != null;
        }
        if (Input.Pointer.Pressed && !pulls) Level.Poke(Input.Pointer.World);
    }
}
