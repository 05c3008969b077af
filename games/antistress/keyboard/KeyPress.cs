namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>The kinds of keys.</summary>
public enum SpecialBtns { NONE, BACKSPACE, SPACE, Ctrl, CAPS_LOCK, ENTER, TAB, DEL, WINDOW, ALT, SHIFT }

/// <summary>One key: it sinks under a finger, and acts once when it is down.</summary>
public sealed class KeyPress : Component
{
    const float Down = .04f, Up = .12f, Beyond = .08f;
    const string Digits = "1234567890", Signs = "!?&*+-=(:)";
    /// <summary>A wave of light runs on by one key in so many seconds, and fades.</summary>
    const float Pace = .06f, Fade = .4f;
    const int Glows = 3;
    const float Shine = .8f;

    Sprite sprite = null!;
    float press, lit;
    bool shifted;
    (int, int, bool, bool)? shown;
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
        for (int i = 1; i <= Glows; i++) Session.Pictures.Prepare(Look(0, i, false));
    }

    public bool IsAt(Vector2 place) => MathF.Abs(place.X - Object.X) < Width / 2 + 4 && place.Y < Object.Y + 66 && place.Y > Object.Y - 100;

    /// <summary>While Shift is held, a digit shows the sign that it types.</summary>
    public void Shift(bool held)
    {
        if (!Digits.Contains(Name)) return;
        shifted = held;
        Show();
    }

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
    /// <param name="reach">So many keys further on it has gone out.</param>
    public void Light(float distance, float reach = 5.4f) =>
        Object.Change(Fade, t => { lit = (1 - t) * MathF.Max(0, 1.2f * (1 - distance / reach)); Show(); }).After(distance * Pace).Eased(Eases.Linear);

    protected override void OnStep() => Act();

    public void Act()
    {
        if (!isPressed || isalreadypressed) return;
        isalreadypressed = true;
        Acts(this);
    }

    void Show()
    {
        // few stages, so that each is painted once
        var now = ((int)MathF.Round(press * 4), (int)MathF.Round(Math.Clamp(lit, 0, 1) * Glows), isPressed || IsOn, shifted);
        if (shown == now) return;
        shown = now;
        sprite.Picture = Look(now.Item1, now.Item2, now.Item3);
    }

    Picture Look(int sunk, int glow, bool held)
    {
        var (style, name, sign, width, row, column) = (Style, Name, shifted ? Capital : Name, Width, Row, Column);
        return new($"key {style} {sign} {width:0} {sunk} {glow} {held}", Kit.Box(0, -20, width + 60, 250), c =>
        {
            var s = KeyArt.TypingStyles[style];
            var lamp = s.Lamps[row % s.Lamps.Length];
            var cap = KeyArt.TypingHue(s, name, row, column);
            var hue = held ? Pal.Honey : name.Length == 1 || name == "Space" ? Lit(cap, lamp, Shine * glow / Glows) : cap;
            KeyArt.TypingKey(c, 0, 0, width, 124, sign, hue, lamp, sunk / 4f, s.Round, .2f + .8f * glow / Glows);
        });
    }

    /// <summary>The lamps beneath shine through the caps, so that a wave is seen to run over the board.</summary>
    static Hue Lit(Hue cap, Hue lamp, float share) => share == 0 ? cap : cap with
    {
        Light = Pal.Mix(cap.Light, Pal.Mix(lamp.Light, SKColors.White, .5f), share), Body = Pal.Mix(cap.Body, lamp.Light, share), Lip = Pal.Mix(cap.Lip, lamp.Body, share),
    };
}
