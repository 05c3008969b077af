namespace Tessarine.Engine;

/// <summary>Something to press: its face sinks into its lip at once and springs back. Under the mouse it rises a little.</summary>
public sealed class Button : Component
{
    const float Sink = .06f, Rise = .18f, Overshoot = .25f;
    const float Lift = -.4f, LiftTime = .1f;
    /// <summary>Faces are recorded in so many stages of sinking.</summary>
    const int Stages = 8;
    const float Unready = .55f;

    Tween? motion;
    Touch touch = null!;
    Sprite sprite = null!;

    /// <summary>Names the face for the picture cache; change it whenever the face looks different.</summary>
    public string Key { get; set; } = "";
    public SKRect Area { get; set; }
    /// <summary>Paints the face, sunk by 0 to 1 (a little below 0 while it springs back).</summary>
    public Action<SKCanvas, float> Face { get; set; } = (_, _) => { };
    public Action Clicked { get; set; } = () => { };
    public Clip? Sound { get; set; } = Sounds.Tap;
    /// <summary>An unready button stays where it is, paler, and shakes when pressed.</summary>
    public bool Ready { get => ready; set { ready = value; Refresh(); } }
    bool ready = true;
    /// <summary>Presses it from the keyboard, as long as nothing lies above it.</summary>
    public Key Shortcut { get; set; }
    Key second;
    public Button Shortcuts(Key a, Key b = default) { (Shortcut, second) = (a, b); return this; }
    /// <summary>The one main button of its screen: on a panel it is also pressed by Enter.</summary>
    public bool IsMain { get; set; }
    public float Press { get; private set; }

    protected override void OnCreated()
    {
        sprite = Object.Add<Sprite>();
        touch = Object.Add<Touch>(t => t.Area = Area);
        touch.Pressed += _ => { Go(1, Sink, Eases.OutQuad); if (Ready) Session.Play(Sound); };
        touch.Moved += f => { if (Press == 1 != touch.Over(f)) Go(touch.Over(f) ? 1 : 0, Sink, Eases.OutQuad); };
        touch.Released += _ => Go(0, Rise, Spring);
        touch.Cancelled += _ => Go(0, Rise, Spring);
        touch.Clicked += Click;
        touch.Pointed += on => { if (touch.Finger == null) Go(on && Ready ? Lift : 0, LiftTime, Eases.OutQuad); };
        Refresh();
    }

    void Click()
    {
        // the second half of a double click wants what the first one wants
        if (!Input.IsSecond) Input.DropKept();
        if (Ready) Clicked(); else Refuse();
    }

    /// <summary>Says that a press can do nothing now.</summary>
    public void Refuse()
    {
        Session.Play(Sounds.Wrong);
        Object.Shake();
    }

    protected override void OnStep()
    {
        if (!IsCalled() || Input.TouchAt(Object.ToWorld(new(Area.MidX, Area.MidY))) != touch) return;
        Press = 1;
        Go(0, Rise, Spring);
        Session.Play(Sound);
        Click();
    }

    bool IsCalled() => Shortcut != default && Input.IsPressed(Shortcut) || second != default && Input.IsPressed(second)
        || IsMain && Input.IsPressed(Engine.Key.Enter) && IsOnPanel();

    bool IsOnPanel()
    {
        for (var o = Object.Parent; o != null; o = o.Parent) if (o.Get<Panel>() != null) return true;
        return false;
    }

    /// <summary>Shows a changed face.</summary>
    public void Refresh()
    {
        if (sprite == null) return;
        int stage = (int)MathF.Round(Press * Stages);
        float press = (float)stage / Stages;
        // as it is now: a picture may be painted later, when the button has another face
        var face = Face;
        sprite.Picture = new($"{Key}|{Area.Width:0}x{Area.Height:0}|{stage}", Area, c => face(c, press));
        touch.Area = Area;
        sprite.Opacity = Ready ? 1 : Unready;
    }

    static float Spring(float t) => t < .5f ? (1 + Overshoot) * Eases.OutQuad(t * 2) : 1 + Overshoot * (1 - Eases.InOutQuad(t * 2 - 1));

    void Go(float to, float seconds, Ease ease)
    {
        motion?.Stop();
        float from = Press;
        motion = Object.Change(seconds, t => { Press = from + (to - from) * t; Refresh(); }).Eased(ease).Unscaled();
    }
}

public static class Buttons
{
    /// <summary>The wide button with a text; centre and size in stage units. The Fern one is the main one.</summary>
    public static Button Pill(this SceneObject parent, string text, float x, float y, float width, float height, Hue hue,
        Action clicked, Sign? icon = null, float size = 0, string? name = null)
    {
        var area = Kit.Box(0, 0, width, height);
        var made = parent.Button(name ?? text, x, y, area, $"pill {text} {hue.Name} {size} {Named(icon)}",
            (c, press) => Kit.Pill(c, text, area, hue, press, size, icon), clicked);
        made.IsMain = hue == Pal.Fern;
        return made;
    }

    static string Named(Sign? sign) => sign == null ? "" : $"{sign.Method.DeclaringType?.Name}.{sign.Method.Name}";

    /// <summary>The square one with a sign. A cross is also pressed by Escape.</summary>
    public static Button IconButton(this SceneObject parent, string name, float x, float y, float radius, Hue hue, Sign sign, Action clicked)
    {
        var made = parent.Button(name, x, y, Kit.Box(0, 0, radius * 2, radius * 2), $"icon {Named(sign)} {hue.Name}",
            (c, press) => Kit.RoundButton(c, 0, 0, radius, hue, sign, press), clicked);
        if (sign == Kit.Close) made.Shortcut = Key.Escape;
        return made;
    }

    /// <summary>A button with any face.</summary>
    public static Button Button(this SceneObject parent, string name, float x, float y, SKRect area, string key, Action<SKCanvas, float> face, Action clicked) =>
        parent.Add(name, x, y).Add<Button>(b => (b.Area, b.Key, b.Face, b.Clicked) = (area, key, face, clicked));
}
