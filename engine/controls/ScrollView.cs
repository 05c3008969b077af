namespace Tessarine.Engine;

/// <summary>
/// A list that scrolls by drag, wheel and keys, runs on after a flick, gives way at its ends and can snap to pages.
/// Its things are children of <see cref="Content"/>.
/// </summary>
public sealed class ScrollView : Component
{
    /// <summary>So far a finger moves before the list takes the press from a button.</summary>
    const float Slop = 22;
    /// <summary>Units a step at which a finger lets go for a flick.</summary>
    const float Flick = 6;
    /// <summary>Units a step at which a running list all but stands: a finger aims at a button in it, not at the list.</summary>
    const float Creep = 5;
    const float Friction = .955f, Spring = .2f, Notch = 190, WheelHaste = .22f, Stretch = .45f;
    /// <summary>Units a step while an arrow is held; so much of the view turns with a page.</summary>
    const float ArrowPace = 26, PageShare = .85f;

    readonly List<float> recent = [];
    Finger? finger;
    float grabbed, goal = float.NaN, speed, pace;
    /// <summary>The program moves it, not the player.</summary>
    bool led;

    /// <summary>What the player sees, around the object's place.</summary>
    public SKRect Area { get; set; }
    /// <summary>It goes down to the window's lower edge, however far that is: nothing is cut off above it.</summary>
    public bool ToEdge { get; set; }
    /// <summary>Length of the content along the way it scrolls.</summary>
    public float Length { get; set; }
    public bool Sideways { get; set; }
    /// <summary>Comes to rest at multiples of this; 0 rests anywhere.</summary>
    public float Snap { get; set; }
    public bool Clips { get; set; } = true;
    /// <summary>What stands still above it: the wheel turns the list there, too.</summary>
    public SceneObject? Head { get; set; }
    public SceneObject Content { get; private set; } = null!;
    /// <summary>It has moved by the player's doing, also while it runs on after a flick.</summary>
    public event Action? Moved;

    /// <summary>A page, or a row of a wheel, has come to rest by the player's doing: its number from 0 on.</summary>
    public event Action<int>? Rested;
    /// <summary>The page that rests, or the nearest one while they turn; only with <see cref="Snap"/>.</summary>
    public int Page => Snap > 0 ? (int)MathF.Round(Math.Clamp(Offset, 0, Last) / Snap) : 0;
    bool turning;

    /// <summary>How far it is scrolled: 0 at the start.</summary>
    public float Offset { get; private set; }
    public float Last => MathF.Max(0, Length - (Sideways ? Area.Width : Area.Height));
    public bool IsMoving => finger != null || !float.IsNaN(goal) || MathF.Abs(speed) > .05f;

    /// <summary>Makes the content object; called by the one who adds the view.</summary>
    public ScrollView Prepare(SKRect area)
    {
        Area = area;
        Object.Add<Touch>(t => { t.Area = area; t.Order = -1; });
        if (Clips) Object.Add<Mask>(c => c.Area = area);
        Content = Object.Add("content");
        Place();
        return this;
    }

    public void Jump(float to) { Offset = Math.Clamp(to, 0, Last); (speed, goal) = (0, float.NaN); Place(); }
    public void Glide(float to) { (goal, speed, led) = (Math.Clamp(to, 0, Last), 0, true); }

    protected override void OnStep()
    {
        if (ToEdge) Area = Area with { Bottom = Scene.Frame.View.Bottom };
        Touch own = Object.Need<Touch>();
        if (own.Area != Area) { own.Area = Area; if (Object.Get<Mask>() is { } c) c.Area = Area; }
        float before = Offset;
        Grab();
        Wheel();
        Keys();
        if (finger != null) Drag(); else Glide();
        Place();
        pace = Offset - before;
        if (Offset != before && !led) { turning = true; Moved?.Invoke(); }
        if (!turning || IsMoving) return;
        turning = false;
        if (Snap > 0) Rested?.Invoke(Page);
    }

    void Grab()
    {
        if (finger != null) return;
        foreach (var f in Input.Fingers)
        {
            if (!f.Down || f.Owner == null || !IsMine(f.Owner.Object)) continue;
            // led by the program, or so slow that it all but stands, it holds still for a finger: the press belongs to the button that was aimed at
            bool still = led && Snap == 0 || MathF.Abs(pace) < Creep;
            if (still && Snap == 0) (speed, goal) = (0, float.NaN);
            float gone = Sideways ? f.Position.X - f.PressedAt.X : f.Position.Y - f.PressedAt.Y;
            float across = Sideways ? f.Position.Y - f.PressedAt.Y : f.Position.X - f.PressedAt.X;
            if (f.Owner.Object == Object || MathF.Abs(gone) > Slop && MathF.Abs(gone) > MathF.Abs(across) || !still)
            {
                f.GiveTo(Object.Get<Touch>());
                (finger, grabbed, speed, goal, led) = (f, Along(f) + Offset, 0, float.NaN, false);
                recent.Clear();
            }
            return;
        }
    }

    bool IsMine(SceneObject? o) => IsIn(Object, o);
    static bool IsIn(SceneObject? all, SceneObject? o)
    {
        for (; o != null; o = o.Parent) if (o == all) return true;
        return false;
    }

    float Along(Finger f) => Sideways ? f.Position.X : f.Position.Y;

    void Drag()
    {
        if (finger is not { Down: true } f)
        {
            // the flick is the pace of the last few steps
            speed = recent.Count == 0 ? 0 : recent.TakeLast(4).Average();
            finger = null;
            if (Snap > 0) (goal, speed) = (PageAfter(speed), 0);
            return;
        }
        float to = grabbed - Along(f);
        float beyond = to < 0 ? to : to > Last ? to - Last : 0;
        to -= beyond * (1 - Stretch);
        recent.Add(to - Offset);
        Offset = to;
    }

    /// <summary>A flick turns to the next page, however short its way; let go gently, the nearer one comes back.</summary>
    float PageAfter(float speed)
    {
        float page = Offset / Snap;
        page = speed > Flick ? MathF.Ceiling(page) : speed < -Flick ? MathF.Floor(page) : MathF.Round(page);
        return Math.Clamp(page * Snap, 0, Last);
    }

    void Wheel()
    {
        float turned = Input.Wheel.Y + (Sideways ? -Input.Wheel.X : 0);
        if (turned == 0) return;
        var p = Object.ToLocal(Input.Pointer.Position);
        var under = Input.TouchAt(Input.Pointer.Position)?.Object;
        if (!IsIn(Head, under) && (!Area.Contains(p.X, p.Y) || under != null && !IsMine(under))) return;
        Go(-turned * (Snap > 0 ? Snap : Notch));
    }

    void Go(float by)
    {
        float from = float.IsNaN(goal) ? Offset : goal;
        goal = Math.Clamp(from + by, 0, Last);
        (speed, led) = (0, false);
    }

    /// <summary>The list that lies open takes them: arrows, Page Up and Down, Home and End.</summary>
    void Keys()
    {
        var (back, on) = Sideways ? (Key.Left, Key.Right) : (Key.Up, Key.Down);
        float by = Side(back, on, held: Snap == 0) * (Snap > 0 ? Snap : ArrowPace) + Side(Key.PageUp, Key.PageDown) * (Snap > 0 ? Snap : (Sideways ? Area.Width : Area.Height) * PageShare)
            + Side(Key.Home, Key.End) * Length;
        if (by != 0 && Input.TouchAt(Object.ToWorld(new(Area.MidX, Area.MidY))) is { } t && IsMine(t.Object)) Go(by);
    }

    int Side(Key back, Key on, bool held = false)
    {
        bool Is(Key k) => held ? Input.IsHeld(k) : Input.IsPressed(k);
        return (Is(on) ? 1 : 0) - (Is(back) ? 1 : 0);
    }

    void Glide()
    {
        if (!float.IsNaN(goal))
        {
            Offset += (goal - Offset) * WheelHaste;
            if (MathF.Abs(goal - Offset) < .5f) (Offset, goal) = (goal, float.NaN);
            return;
        }
        Offset += speed;
        speed *= Friction;
        if (MathF.Abs(speed) < .05f) speed = 0;
        float home = Math.Clamp(Offset, 0, Last);
        if (home == Offset) return;
        speed *= .7f;
        Offset += (home - Offset) * Spring;
        if (MathF.Abs(home - Offset) < .3f) Offset = home;
    }

    void Place() { if (Content != null) Content.Position = Sideways ? new(Area.Left - Offset, Area.Top) : new(Area.Left, Area.Top - Offset); }
}

public static class ScrollViews
{
    /// <summary>A scrolling list; fill its <see cref="ScrollView.Content"/> from 0,0 and set its length.</summary>
    public static ScrollView ScrollView(this SceneObject parent, string name, SKRect area, bool sideways = false, bool clips = true) =>
        parent.Add(name).Add<ScrollView>(s => { s.Sideways = sideways; s.Clips = clips; s.Prepare(area); });
}
