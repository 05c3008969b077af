namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>One bubble. Whether it is pressed is decided at once; its shape follows.</summary>
public sealed class Pop : Component
{
    /// <summary>Hundredths a second from dome to dent and back.</summary>
    const float Sinking = 750, Rising = 1500;
    /// <summary>So far neighbours lean away, in stage units, and so much they and the bubble itself shrink.</summary>
    const float Lean = 4, Squeeze = .03f, Give = .07f, Leap = .1f;

    readonly List<Pop> neighbours = [];
    Spring spring = new(1100, 34);
    Sprite s_rend = null!;
    int shown = -1;
    float rest;

    public Spot Spot { get; set; }
    public float Radius { get; set; }
    /// <summary>It is pressed.</summary>
    public bool isBlend { get; private set; }
    /// <summary>0 for the dome to 100 for the dent.</summary>
    public float blendValue { get; private set; }

    internal void Meet(Pop other) => neighbours.Add(other);

    protected override void OnCreated()
    {
        s_rend = Object.Add<Sprite>();
        Show();
    }

    public void Press()
    {
        isBlend = true;
        Nudge();
        foreach (var n in neighbours)
        {
            var away = Vector2.Normalize(n.Spot.At - Spot.At) * Lean;
            n.spring.Kick(new(away, -Squeeze));
        }
        // something is to be seen in the very step of the touch
        Sink();
    }

    /// <summary>It gives a little under the finger and stays as it is.</summary>
    public void Nudge() => spring.Kick(new(0, 0, -Give));

    /// <summary>It counts as released at once and comes back after so many seconds.</summary>
    public void Release(float after = 0)
    {
        if (!isBlend) return;
        (isBlend, rest) = (false, after);
        if (after <= 0) spring.Kick(new(0, 0, Leap));
    }

    public void Recolour(Hue hue)
    {
        (Spot, shown) = (Spot with { Hue = hue }, -1);
        Show();
    }

    /// <summary>For a board that comes in afresh.</summary>
    public void Reset()
    {
        (isBlend, blendValue, rest) = (false, 0, 0);
        if (s_rend != null) Show();
    }

    protected override void OnStep()
    {
        if (rest > 0 && !isBlend) { if ((rest -= Time.Delta) <= 0) spring.Kick(new(0, 0, Leap)); }
        else if (blendValue != (isBlend ? 100 : 0)) Sink();
        if (spring.Rests) return;
        spring.Step(Time.Delta);
        Object.Position = Spot.At + new Vector2(spring.Now.X, spring.Now.Y);
        Object.Scale = new(1 + spring.Now.Z);
    }

    void Sink()
    {
        blendValue = Math.Clamp(blendValue + (isBlend ? Sinking : -Rising) * Time.Delta, 0, 100);
        Show();
    }

    void Show()
    {
        int stage = (int)MathF.Round(blendValue / 100 * BubbleArt.Stages);
        if (stage == shown) return;
        shown = stage;
        s_rend.Picture = BubbleArt.Bubble(Spot.Hue, Radius, stage);
    }
}
