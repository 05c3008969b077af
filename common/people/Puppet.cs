namespace Tessarine.Common;

/// <summary>
/// One of the people, alive: it breathes and blinks, and every change of what it does is a smooth one. Its object stands on
/// the ground between its feet.
/// </summary>
public sealed class Puppet : Drawer
{
    /// <summary>The face changes first, the body after it.</summary>
    const float Thinks = .06f, Change = .12f;
    /// <summary>One that only breathes is painted so many times a breath: nobody sees less.</summary>
    const int Breath = 24;
    const float BlinkEvery = 3, BlinkTime = .09f;
    /// <summary>Stars round a dizzy head.</summary>
    const float Circle = 1.2f;
    /// <summary>A scarf comes so long after the body.</summary>
    const float Lag = .09f, Blow = .05f, Longest = 46;
    /// <summary>It squats before a jump and when it lands.</summary>
    const float Squat = .12f, SquatTime = .14f;

    Costume costume = Costume.Of(Cast.Boy);
    Act act = Act.Idle;
    Pose shown = Common.Pose.Idle(), before;
    float at, since = 1, squat = SquatTime, age;
    Vector2 lastPlace, streams;
    Show show = null!;

    public Dress Dress { get => costume.Dress; set => costume = Costume.Of(value); }
    /// <summary>In stage units; 90 at least, so that a face can be read.</summary>
    public float Height { get; set; } = 300;
    public Feel Feel { get; set; } = Feel.Happy;
    /// <summary>Looks to the left.</summary>
    public bool Left { get; set; }
    /// <summary>A shadow on the ground; not for those who hang or fly.</summary>
    public bool Ground { get; set; } = true;

    /// <summary>What it does. Setting another one also gives it the face that goes with it.</summary>
    public Act Act
    {
        get => act;
        set
        {
            if (act == value) return;
            bool leaps = value == Act.Jump, lands = act == Act.Jump || act == Act.Fall;
            if (leaps || lands) squat = 0;
            (act, before, at, since, Feel) = (value, shown, 0, 0, value.Feel);
        }
    }

    /// <summary>Changes the posture of the moment: a hand that holds or points at something.</summary>
    public Func<Pose, Pose>? Bend { get; set; }

    /// <summary>Called whenever a foot comes down, the right one or the left: for the sound of steps.</summary>
    public Action<bool>? Stepped { get; set; }

    /// <summary>The posture that is seen now.</summary>
    public Pose Pose => shown;
    /// <summary>Where its hand is, in the units of its object's parent: for what it holds.</summary>
    public Vector2 Hand(bool right)
    {
        var tip = right ? shown.HandR : shown.HandL;
        float s = Height / Figure.Height, unit = Object.InWorldUnits ? 1 / Scene.Camera.Unit : 1;
        return Vector2.Transform(new Vector2(Left ? -tip.X : tip.X, Object.InWorldUnits ? -tip.Y : tip.Y) * s * unit, Object.LocalMatrix);
    }

    protected override void OnCreated()
    {
        show = (c, p) => Session.Pictures.Draw(c, p, 0, 0);
        (shown, since, squat) = (act.Pose(at), 1, SquatTime);
        // several at once don't breathe and blink in step
        (lastPlace, at, age) = (Object.WorldPosition, MathF.Abs(Object.X * .37f) % 1, 1 + MathF.Abs(Object.X * 1.7f) % 1);
    }

    protected override void OnStep()
    {
        float d = Time.Delta;
        if (d == 0) return;
        (since, squat, age) = (since + d, squat + d, age + d);
        at = (at + d / act.Seconds) % 1;
        var now = act.Pose(act == Act.Idle ? MathF.Floor(at * Breath) / Breath : at);
        if (Bend != null) now = Bend(now);
        var last = shown;
        shown = since >= Thinks + Change ? now : Common.Pose.Blend(before, now, Eases.OutQuad(Math.Clamp((since - Thinks) / Change, 0, 1)));
        Stream(d);
        if (Lands(last.FootL, shown.FootL)) Step(right: false);
        if (Lands(last.FootR, shown.FootR)) Step(right: true);
    }

    static bool Lands(Tip before, Tip now) => before.Y < -1 && now.Y >= -1;

    void Step(bool right)
    {
        Stepped?.Invoke(right);
        if (!Ground || act != Act.Run && squat > SquatTime) return;
        float s = Height / Figure.Height, x = (right ? shown.FootR : shown.FootL).X * (Left ? -s : s);
        // behind the figure, and not carried along by it
        var dust = Object.Parent!.Dust(Object.Position + new Vector2(Object.InWorld ? x / Scene.Camera.Unit : x, 0), Height / 300);
        (dust.Object.Layer, dust.Object.Order, dust.Order) = (Object.Layer, Object.Order, Order - 1);
    }

    void Stream(float d)
    {
        var place = Object.WorldPosition;
        var speed = (place - lastPlace) / d * (Object.InWorld ? Scene.Camera.Unit : 1);
        lastPlace = place;
        var blown = new Vector2(Left ? speed.X : -speed.X, Object.InWorld ? speed.Y : -speed.Y) * Blow;
        if (blown.Length() > Longest) blown *= Longest / blown.Length();
        blown.Y += 5 * MathF.Sin(age * 7);
        streams += (blown - streams) * MathF.Min(1, d / Lag);
    }

    /// <summary>Its limbs hang between hands, shoes and trunk, which are pictures; a scarf and a changing posture move by themselves.</summary>
    protected override bool OnlyPictures => since >= Thinks + Change && Bend == null && Dress.Scarf == null;
    protected override void Paint(SKCanvas c)
    {
        float s = Height / Figure.Height, soft = squat < SquatTime ? Squat * MathF.Sin(squat / SquatTime * MathF.PI) : 0;
        // now and then it blinks twice
        float eyes = age % (BlinkEvery * 2.6f);
        bool blinks = eyes < BlinkTime || eyes is > BlinkEvery and < BlinkEvery + BlinkTime;
        c.Scale(s * (1 + soft), s * (1 - soft));
        Figure.Draw(c, show, costume, shown, Feel, blinks, Left, Ground, streams, age / Circle);
    }
}
