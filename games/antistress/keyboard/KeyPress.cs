namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>The kinds of keys; their numbers are those of the stored layouts.</summary>
public enum SpecialBtns { NONE, BACKSPACE, SPACE, Ctrl, CAPS_LOCK, ENTER, TAB, DEL, WINDOW, ALT, SHIFT }

/// <summary>One key: it sinks under a finger, and acts once when it is down.</summary>
public sealed class KeyPress : Component
{
    const float Down = .04f, Up = .12f, Beyond = .08f;
    const string Digits = "1234567890", Signs = "!?&*+-=(:)";
    /// <summary>A wave of light runs on by one key in so many seconds, and fades.</summary>
    const float Pace = .06f, Fade = .4f;

    Sprite sprite = null!;
    float press, lit;
    (int, int, bool)? shown;
    Tween? motion;

    public string Name { get; set; } = "";
    public float Width { get; set; }
    public int Row { get; set; }
    public int Column { get; set; }
    public int Style { get; set; }
    public SpecialBtns specialBtns { get; set; }
    public bool isNumber => Name.Length == 1 && !char.IsLetter(Name[0]);
    /// <summary>What it types without and with Shift.</summary>
    public string small => Name;
    public string Capital => Name.Length != 1 ? Name : Digits.Contains(Name) ? Signs[Digits.IndexOf(Name[0])].ToString() : Name.ToUpperInvariant();

    public bool isPressed { get; private set; }
    /// <summary>It has gone down and acted; it acts again only after it has been let go.</summary>
    public bool isalreadypressed { get; private set; }
    /// <summary>Caps Lock stays a little down while it is on.</summary>
    public bool IsOn { get; set; }
    public Action<KeyPress> Acts { get; set; } = _ => { };

    protected override void OnCreated()
    {
        sprite = Object.Add<Sprite>();
        Show();
    }

    public bool IsAt(Vector2 place) => MathF.Abs(place.X - Object.X) < Width / 2 + 4 && place.Y < Object.Y + 66 && place.Y > Object.Y - 100;

    public void Press()
    {
        isPressed = true;
        Go(1, Down);
    }

    public void Release()
    {
        (isPressed, isalreadypressed) = (false, false);
        motion?.Stop();
        float from = press, rest = IsOn ? .2f : 0;
        motion = Object.Change(Up, t => { press = t < .7f ? from - (from - rest + Beyond) * t / .7f : rest - Beyond * (1 - t) / .3f; Show(); });
    }

    void Go(float to, float seconds)
    {
        motion?.Stop();
        float from = press;
        motion = Object.Change(seconds, t => { press = from + (to - from) * t; Show(); }).Eased(Eases.OutQuad);
    }

    /// <summary>Light that began at another key reaches this one.</summary>
    public void Light(float distance) => Object.Change(Fade, t => { lit = (1 - t) * MathF.Max(0, 1.2f - distance / 3); Show(); }).After(distance * Pace).Eased(Eases.Linear);

    protected override void OnStep()
    {
        if (!isPressed || isalreadypressed) return;
        isalreadypressed = true;
        Acts(this);
    }

    void Show()
    {
        var s = KeyArt.TypingStyles[Style];
        // few stages, so that each is painted once
        int sunk = (int)MathF.Round(press * 4), glow = (int)MathF.Round(Math.Clamp(lit, 0, 1) * 3);
        bool held = isPressed || IsOn;
        if (shown == (sunk, glow, held)) return;
        shown = (sunk, glow, held);
        sprite.Picture = new($"key {Style} {Name} {Width:0} {sunk} {glow} {held}", Kit.Box(0, -20, Width + 60, 250), c =>
            KeyArt.TypingKey(c, 0, 0, Width, 124, Name, held ? Pal.Honey : KeyArt.TypingHue(s, Name, Row, Column), s.Lamps[Row % s.Lamps.Length], sunk / 4f, s.Round, .2f + .8f * glow / 3));
    }
}
