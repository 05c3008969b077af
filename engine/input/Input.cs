namespace Tessarine.Engine;

/// <summary>Fingers, wheel and keys of the running step. The window (or a test stage) feeds it between the steps.</summary>
public sealed class Input(Session session)
{
    enum Kind { Press, Move, Release }
    readonly record struct Happening(Kind Kind, int Finger, Vector2 At);

    /// <summary>Steps between two looks at what lies under the mouse, which go through the whole scene.</summary>
    const int PointEvery = 3;
    /// <summary>So soon after a press, and so near, the next one is the second half of a double tap.</summary>
    const int TwiceSteps = 12;
    const float TwiceReach = 50;

    readonly List<Happening> waiting = [];
    readonly List<Finger> fingers = [];
    readonly HashSet<Key> held = [];
    readonly List<Key> pressed = [];
    readonly List<(Key Key, char Sign)> signs = [];
    readonly List<(Key Key, bool Down, char Sign)> keys = [];
    readonly Walk<Touch> touches = new(static t => t.Order);
    Vector2 wheelWaiting;
    string typedWaiting = "";
    Touch? pointed;
    /// <summary>Finger 0 has moved without a press: it is a mouse.</summary>
    bool hovers;
    long touched = -1_000_000;
    (Vector2 At, long Step) last = (default, -1_000_000);
    /// <summary>The last press is the second half of a double tap.</summary>
    internal bool IsSecond { get; private set; }
    (Component By, Func<bool> IsOpen, Action Play)? kept;
    bool carried;

    /// <summary>Finger 0: the mouse, or the first finger on a touch screen.</summary>
    public Finger Pointer => Get(0);
    public IReadOnlyList<Finger> Fingers => fingers;
    /// <summary>Seconds since the last press or release, whoever got it.</summary>
    public float Calm => (session.Time.Steps - touched) * Clock.StepSeconds;
    /// <summary>Notches turned in this step; y up is positive.</summary>
    public Vector2 Wheel { get; private set; }
    /// <summary>Text typed in this step; nothing arrives unless somebody wants it.</summary>
    public string Typed { get; private set; } = "";
    /// <summary>Lets keys arrive as text too. The next scene starts without.</summary>
    public bool WantsText { get; set; }

    public bool IsHeld(Key k) => held.Contains(k);
    public bool IsPressed(Key k) => pressed.Contains(k);
    /// <summary>The keys pressed in this step, in their order: quick hands press two.</summary>
    public IReadOnlyList<Key> PressedKeys => pressed;

    bool byPlayer;
    /// <summary>What opens now is the player's doing: he has just clicked something, or pressed a key.</summary>
    internal bool ByPlayer => byPlayer || pressed.Count > 0;
    /// <summary>What opens while it runs is the player's doing. What happens to come in the same step isn't.</summary>
    public void AsPlayer(Action act, bool really = true)
    {
        (bool before, byPlayer) = (byPlayer, really);
        try { act(); }
        finally { byPlayer = before; }
    }

    /// <summary>
    /// The same with what each writes in the player's own layout, in small letters: for games about letters. Where somebody
    /// steers, the place on the keyboard counts.
    /// </summary>
    public IReadOnlyList<(Key Key, char Sign)> PressedSigns => signs;

    // ------------------------------------------------------------------ a press that came too early

    /// <summary>Keeps what the last press wants until its board opens; see <see cref="Component.AsSoonAs"/>.</summary>
    internal void Keep(Component by, Func<bool> isOpen, Action play, bool twice)
    {
        if (twice || !IsSecond) kept = (by, isOpen, play);
    }

    internal bool Keeps(Component by) => kept?.By == by;

    /// <summary>The player wants something else now.</summary>
    internal void DropKept() => kept = null;

    /// <summary>Plays it in the step in which the board has opened.</summary>
    internal void PlayKept()
    {
        if (kept is not { } k || session.Time.IsHeld) return;
        if (!k.By.On) { kept = null; return; }
        session.Guard(k.By.Object, () =>
        {
            if (!k.IsOpen()) return;
            kept = null;
            session.Turn++;
            AsPlayer(k.Play);
        });
    }

    /// <summary>What lies above all from now on takes over every press that is held.</summary>
    public void GiveAllTo(Touch above)
    {
        kept = null;
        foreach (var f in fingers) f.Lose(above);
    }

    // ------------------------------------------------------------------ fed from outside, in stage units

    public void Press(int finger, Vector2 at) => waiting.Add(new(Kind.Press, finger, at));
    public void Move(int finger, Vector2 at) => waiting.Add(new(Kind.Move, finger, at));
    public void Release(int finger, Vector2 at) => waiting.Add(new(Kind.Release, finger, at));
    public void Turn(Vector2 notches) => wheelWaiting += notches;
    public void KeyDown(Key k, char sign = default) => keys.Add((k, true, sign));
    public void KeyUp(Key k) => keys.Add((k, false, default));
    public void Type(string text) => typedWaiting += text;

    // ------------------------------------------------------------------ the step

    internal void Begin()
    {
        (Wheel, wheelWaiting, Typed, typedWaiting) = (wheelWaiting, default, typedWaiting, "");
        foreach (var (k, down, sign) in keys)
        {
            if (!down) { held.Remove(k); continue; }
            if (!held.Add(k)) continue;
            pressed.Add(k);
            signs.Add((k, Written(k, sign)));
        }
        if (pressed.Count > 0) (IsSecond, touched) = (false, session.Time.Steps);
        keys.Clear();
        foreach (var f in fingers) f.Begin();
        int kept = 0;
        for (int i = 0; i < waiting.Count; i++)
        {
            var h = waiting[i];
            // a tap quicker than a step is still a press in one step and a release in the next, and the press behind it waits likewise
            if (h.Kind == Kind.Release && Get(h.Finger).IsFresh || h.Kind == Kind.Press && Get(h.Finger).IsLifted || Waits(h.Finger, kept)) { waiting[kept++] = h; continue; }
            try { Play(h); }
            catch (Exception e) { session.Failed(Get(h.Finger).Owner?.Object ?? session.Scene.World, e); }
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
        // also while it rests: lists scroll and panels open under it
        if (hovers && session.Time.Steps % PointEvery != 0) return;
        try
        {
            var under = hovers ? TouchAt(Pointer.Position) : null;
            if (under != pointed) Point(under);
        }
        catch (Exception e) { session.Failed(session.Scene.World, e); }
    }

    void Point(Touch? reached)
    {
        var left = pointed;
        pointed = reached;
        if (left is { Alive: true }) session.Guard(left.Object, () => left.Point(false));
        if (reached != null) session.Guard(reached.Object, () => reached.Point(true));
    }

    bool Waits(int finger, int kept)
    {
        for (int i = 0; i < kept; i++) if (waiting[i].Finger == finger) return true;
        return false;
    }

    void Play(Happening h)
    {
        var f = Get(h.Finger);
        if (h.Finger == 0) hovers = h.Kind == Kind.Move && !f.Down;
        if (h.Kind != Kind.Move) touched = session.Time.Steps;
        switch (h.Kind)
        {
            case Kind.Press: Press(f, h.At); break;
            case Kind.Move: f.Move(h.At); break;
            default: f.Release(h.At); break;
        }
    }

    void Press(Finger f, Vector2 at)
    {
        long now = session.Time.Steps;
        IsSecond = now - last.Step <= TwiceSteps && Vector2.Distance(at, last.At) < TwiceReach;
        last = (at, now);
        f.Press(at, TouchAt(at));
    }

    /// <summary>A key that nobody has named writes what stands on it in most places. An i without a dot is one, too.</summary>
    static char Written(Key k, char sign) => sign switch
    {
        'ı' => 'i',
        not default(char) => char.ToLowerInvariant(sign),
        _ when k is >= Key.A and <= Key.Z => (char)('a' + (k - Key.A)),
        _ when k is >= Key.D0 and <= Key.D9 => (char)('0' + (k - Key.D0)),
        _ => k switch { Key.Comma => ',', Key.Period => '.', _ => default },
    };

    /// <summary>The pointer's press has begun the next scene: that one hears of it, and of all that has followed.</summary>
    public void CarryOver() => carried = true;

    internal void End() { pressed.Clear(); signs.Clear(); }
    internal void Forget()
    {
        Happening[] later = carried ? [.. Pointer.Stroke.Select((at, i) => new Happening(i == 0 ? Kind.Press : Kind.Move, 0, at)), .. waiting.Where(h => h.Finger == 0)] : [];
        carried = false;
        foreach (var f in fingers) f.Forget();
        waiting.Clear();
        waiting.AddRange(later);
        kept = null;
        (pointed, hovers) = (null, false);
        WantsText = false;
    }

    Finger Get(int id)
    {
        while (fingers.Count <= id) fingers.Add(new(session));
        return fingers[id];
    }

    /// <summary>The topmost touchable thing at a place of the stage.</summary>
    public Touch? TouchAt(Vector2 stage)
    {
        var all = touches.Of(session.Scene, session.Lasting);
        for (int i = all.Count - 1; i >= 0; i--)
        {
            var t = (Touch)all[i].What;
            if (Holds(all[i].Mask, stage) && Matrix3x2.Invert(all[i].ToStage, out var back) && t.Holds(Vector2.Transform(stage, back))) return t;
        }
        return null;
    }

    static bool Holds(Mask? clip, Vector2 stage)
    {
        for (; clip != null; clip = clip.Outer)
        {
            if (!Matrix3x2.Invert(clip.Place, out var back)) return false;
            var p = Vector2.Transform(stage, back);
            if (!clip.Area.Contains(p.X, p.Y)) return false;
        }
        return true;
    }
}
