namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>Fingers and the player's own keys on the drawn ones, Shift and Caps Lock, and the style of the board.</summary>
public sealed class KeyBoardController : Component
{
    const float Unit = 94.6f, Pitch = 167, Left = 67, Top = 590, DropApart = .03f, DropTime = .16f, TasteApart = .07f;
    /// <summary>After each so many songs the strip shows that there are other keyboards.</summary>
    const int Boring = 3;
    /// <summary>Real keys count as fingers with numbers of their own.</summary>
    const int Real = 100;

    /// <summary>Keys that write nothing. The others are found by their sign, wherever the player's layout has it.</summary>
    static readonly Dictionary<Key, string> named = new()
    {
        [Key.Space] = "Space", [Key.Enter] = "Enter", [Key.Back] = "Back", [Key.Tab] = "Tab", [Key.Shift] = "Shift",
        [Key.Control] = "Ctrl", [Key.Alt] = "Alt", [Key.Delete] = "Del",
    };

    public static KeyBoardController? instance => Session.Current.Find<KeyBoardController>();

    readonly List<KeyPress> keys = [];
    /// <summary>Where each finger is: the key under it, or none beside the keys.</summary>
    readonly Dictionary<int, KeyPress?> fingers = [];

    public required ToyFrame Toy { get; set; }
    public TypedText txt { get; set; } = null!;
    public ToyStrip selectionBtn { get; set; } = null!;
    public SceneObject Keys { get; set; } = null!;
    public KeyFan Listener { get; set; } = null!;
    public KeyGuest Guest { get; set; } = null!;
    public KeySong Song { get; set; } = null!;
    public Action<int> Case { get; set; } = _ => { };

    public bool isCapsPressed { get; private set; }
    public bool isShiftPressed { get; private set { field = value; foreach (var k in keys) k.Shift(value); } }
    public int selectionIndex { get; private set; }
    int shown = -1, songs;
    KeyVoice Voice => KeyVoice.All[shown];

    protected override void OnStart()
    {
        txt.Begin("|");
        Song.Ended = Celebrate;
        KeyBoardSpawn(0);
        Toy.Begin();
    }

    // ------------------------------------------------------------------ fingers

    protected override void OnStep()
    {
        if (!Toy.TakesInput || Time.IsHeld) return;
        for (int i = 0; i < Input.Fingers.Count; i++)
        {
            var f = Input.Fingers[i];
            if (f.Pressed) Poke(f.PressedAt);
            if (f.Held || f.Released || f.Pressed) foreach (var at in f.Stroke) Touch(i, At(at));
            if (!f.Down && fingers.ContainsKey(i)) Lift(i);
        }
        // the next key is often pressed in the very step that lifts the last: that must not take its letter away
        foreach (int finger in fingers.Keys.Where(f => f >= Real && !Input.IsHeld((Key)(f - Real))).ToArray()) Lift(finger);
        foreach (var (key, sign) in Input.PressedSigns)
        {
            string name = named.GetValueOrDefault(key) ?? $"{sign}";
            if (keys.Find(k => k.Name == name) is not { } under) continue;
            int finger = Real + (int)key;
            if (fingers.ContainsKey(finger)) Lift(finger);
            Touch(finger, under);
            under.Act();
        }
    }

    /// <summary>Beside the keys the text trembles, the guest hops, and the keys rattle in their case.</summary>
    void Poke(Vector2 at)
    {
        if (At(at) != null || Guest.Poke(at)) return;
        if (txt.Area.Contains(at.X, at.Y)) txt.Poke();
        else
        {
            Session.Play(Sounds.Tap, .7f);
            Keys.Shake(5, .16f, 2);
        }
    }

    KeyPress? At(Vector2 stage) => keys.LastOrDefault(k => k.IsAt(stage));

    /// <summary>A finger has come to a key, or moved off one: whoever it doesn't touch comes up, unless Shift is held beside it.</summary>
    void Touch(int finger, KeyPress? under)
    {
        bool known = fingers.TryGetValue(finger, out var before);
        if (known && before == under) return;
        fingers[finger] = under;
        if (under == null && !known) return;
        foreach (var k in keys) if (k.isPressed && k != under) LetGo(k);
        if (under is not { isPressed: false }) return;
        under.Press();
        playKeySound(under);
        foreach (var k in keys) k.Light(Away(k, under));
    }

    /// <summary>In keys.</summary>
    static float Away(KeyPress a, KeyPress b) => MathF.Sqrt(MathF.Pow((a.Object.X - b.Object.X) / Unit, 2) + MathF.Pow((a.Object.Y - b.Object.Y) / Pitch * 1.5f, 2));

    /// <summary>The light runs over all keys, and the listener jumps.</summary>
    void Celebrate(KeyPress last)
    {
        foreach (var k in keys) k.Light(Away(k, last), reach: 40);
        Listener.Leap();
        if (++songs % Boring == 0) selectionBtn.ShowMore();
    }

    /// <summary>Any lifted finger lets all keys up; only Shift stays until its own one leaves it.</summary>
    void Lift(int finger)
    {
        fingers.Remove(finger);
        foreach (var k in keys) if (k.isPressed) LetGo(k);
    }

    void LetGo(KeyPress k)
    {
        // a tap can be shorter than a step
        k.Act();
        if (k.specialBtns == SpecialBtns.SHIFT)
        {
            if (fingers.ContainsValue(k)) return;
            isShiftPressed = false;
        }
        k.Release();
        Session.Play(Voice.release);
    }

    void playKeySound(KeyPress k) => Session.Play(k.specialBtns switch
    {
        SpecialBtns.NONE or SpecialBtns.WINDOW or SpecialBtns.ALT => Voice.Letter(k.Column),
        SpecialBtns.SPACE => Voice.spaceClip,
        SpecialBtns.ENTER => Voice.enterClip,
        _ => Voice.shiftClip,
    });

    // ------------------------------------------------------------------ what the keys do

    void KeysEvents(KeyPress k)
    {
        if (k.specialBtns is SpecialBtns.SPACE or SpecialBtns.ENTER) Guest.Call(txt.Word);
        switch (k.specialBtns)
        {
            case SpecialBtns.NONE:
                txt.InsertText(isShiftPressed != (isCapsPressed && !k.isNumber) ? k.Capital : k.small);
                // the offered word is known to be whole with its last letter
                if (txt.Word.Equals(Guest.Next, StringComparison.OrdinalIgnoreCase)) Guest.Call(txt.Word);
                break;
            case SpecialBtns.BACKSPACE: txt.HandleBackspace(); break;
            case SpecialBtns.SPACE: txt.InsertText(" "); break;
            case SpecialBtns.TAB: txt.InsertText("      "); break;
            case SpecialBtns.ENTER: txt.AddNewLine(); break;
            case SpecialBtns.SHIFT: isShiftPressed = true; break;
            case SpecialBtns.CAPS_LOCK: k.IsOn = isCapsPressed = !isCapsPressed; break;
        }
        Listener.Hear(k);
        Song.Hear(k);
    }

    // ------------------------------------------------------------------ styles

    public void KeyBoardSelection(int index)
    {
        int before = selectionIndex;
        selectionIndex = index;
        if (Toy.IsOpen(index)) KeyBoardSpawn(index);
        else Toy.Offer(index, UnlockKeyBoard_ByReward, refused: () => selectionIndex = before);
    }

    void UnlockKeyBoard_ByReward(int index)
    {
        selectionBtn.Open(index);
        KeyBoardSpawn(index);
    }

    /// <summary>The old keys go, the new ones pop up row by row.</summary>
    void KeyBoardSpawn(int style)
    {
        if (shown == style) return;
        bool first = shown < 0;
        selectionIndex = shown = style;
        selectionBtn.Choose(style);
        Case(style);
        foreach (var k in keys) k.Object.Destroy();
        keys.Clear();
        fingers.Clear();
        isShiftPressed = false;
        for (int r = 0; r < KeyArt.TypingRows.Length; r++)
        {
            float x = Left;
            int column = 0;
            foreach (var (name, width) in KeyArt.TypingRows[r])
            {
                var o = Keys.Add(name, x + width * Unit / 2, Top + r * Pitch);
                x += width * Unit;
                (o.Order, int c) = (r, column++);
                keys.Add(o.Add<KeyPress>(k => (k.Name, k.Width, k.Row, k.Column, k.Style, k.specialBtns, k.Acts, k.IsOn) =
                    (name, width * Unit - 8, r, c, style, Kind(name), KeysEvents, name == "Caps" && isCapsPressed)));
                if (first) continue;
                o.Scale = new(.01f);
                o.ScaleTo(1, DropTime).After(DropApart * r).Eased(Eases.OutBack);
            }
            // so the player hears at once what is new
            int row = r;
            if (!first) Call(() => Session.Play(Voice.Letter(row * 2), .7f), TasteApart * r);
        }
    }

    static SpecialBtns Kind(string name) => name switch
    {
        "Caps" => SpecialBtns.CAPS_LOCK,
        "Shift" => SpecialBtns.SHIFT,
        "Back" => SpecialBtns.BACKSPACE,
        "Tab" => SpecialBtns.TAB,
        "Space" => SpecialBtns.SPACE,
        "Enter" => SpecialBtns.ENTER,
        "Ctrl" => SpecialBtns.Ctrl,
        "Tess" => SpecialBtns.WINDOW,
        "Alt" => SpecialBtns.ALT,
        "Del" => SpecialBtns.DEL,
        _ => SpecialBtns.NONE,
    };

    // ------------------------------------------------------------------ the same by other names

    public void AddCharacterInString(string text) => txt.InsertText(text);
    public void remove() => txt.HandleBackspace();
    public void PressEnter() => txt.AddNewLine();
    public static string Reverse(string text) => new([.. text.Reverse()]);
    /// <summary>The first sign goes to the end.</summary>
    public static string MoveChar(string text) => text == "" ? "" : text[1..] + text[0];

    public void Home() => Toy.Home();
}
