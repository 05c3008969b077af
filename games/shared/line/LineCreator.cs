namespace Tessarine.Games;

/// <summary>
/// The pen of all games in which a drawn line becomes a body. A stroke begins with a press on the field and ends at
/// its release anywhere; it follows the pointer's whole path, however quick. While the finger is inside an obstacle the
/// line waits, and a straight preview shows where it would go on.
/// </summary>
public sealed class LineCreator : Component
{
    /// <summary>A quick stroke is looked at in pieces of this length, so that it costs as much ink as a slow one.</summary>
    const float Sample = .02f;
    /// <summary>Outline points (two for each point of the stroke) below which a stroke is thrown away.</summary>
    const int Shortest = 6;
    /// <summary>Seconds that it is still seen.</summary>
    const float Fade = .25f;
    const float PreviewDot = .12f;

    /// <summary>Layers (as bits) whose colliders hold the pen back; 0 lets it pass everywhere.</summary>
    public uint lineLayerMask;
    /// <summary>No stroke begins inside an obstacle.</summary>
    public bool testsStart = true;
    public float width = .315f, spacing = .1f, density = 2;
    public Hue hue = Pal.Blueberry;
    /// <summary>How solid the line looks.</summary>
    public float alpha = 1;
    /// <summary>Where a stroke may begin, in the world.</summary>
    public Func<Vector2, bool> isOnField = _ => true;
    public string lineName = "Line";
    /// <summary>The marker that follows the finger while it draws.</summary>
    public SceneObject? pencil;

    public MLine? activeLine;
    public bool is_drawing, enable_to_drawing = true, isColliding;
    /// <summary>The obstacle that holds the stroke back.</summary>
    public Collider? collider;
    /// <summary>An obstacle has stopped this stroke at some time.</summary>
    public bool WasHeld { get; private set; }
    /// <summary>The last good point.</summary>
    public Vector2 lastPos;
    /// <summary>Outline points of the newest line: the ink used.</summary>
    public int pointsCount;

    /// <summary>A press on an obstacle begins no stroke.</summary>
    public event Action<Collider>? Refused;
    public event Action? Started;
    /// <summary>A point has been added.</summary>
    public event Action? Grown;
    /// <summary>The line has become a body; the pen is switched off.</summary>
    public event Action? Finished;
    /// <summary>It was too short, or a panel took the press over, and is gone; the player may draw again.</summary>
    public event Action? ThrownAway;

    readonly List<Collider> found = [];
    /// <summary>The straight piece from the last good point to a finger that is inside an obstacle.</summary>
    Stroke preview = null!;
    /// <summary>A press on the field waits for its first free place.</summary>
    bool armed;
    /// <summary>How far the pointer's path has been looked at.</summary>
    Vector2 reached;

    /// <summary>One pen a scene: a later one goes, with its object.</summary>
    protected override void OnCreated() { if (Scene.All<LineCreator>().First() != this) Object.Destroy(); }

    /// <summary>Switched on again it is ready for another line.</summary>
    protected override void OnEnabled() => ResetValues();

    protected override void OnStart()
    {
        Scene.World.Add("preview line", o => { o.Order = 60; preview = o.Line([], PreviewDot, new Coat(Pal.Cherry.Body.A(.8f)) { Gap = 2 }); });
        SecondLineReset();
        pencil?.SetActive(false);
    }

    public void ResetValues() => (activeLine, is_drawing, enable_to_drawing) = (null, false, true);
    public void SecondLineReset() => preview.Points = [];
    public bool IsPointerOverUIObject() => Input.TouchAt(Input.Pointer.Position) != null;
    public bool MinLineLengthCheck(int value) => activeLine is { } l && l.OutlineCount >= value;

    protected override void OnStep()
    {
        var pointer = Input.Pointer;
        if (pointer.Cancelled) { armed = false; if (is_drawing) ThrowAway(); return; }
        if (pointer.Pressed)
        {
            var at = Scene.Camera.ToWorld(pointer.PressedAt);
            armed = enable_to_drawing && isOnField(at);
            if (armed && testsStart && ObstacleAt(at) is { } hit) Refused?.Invoke(hit);
        }
        if (armed && (pointer.Down || pointer.Released))
            foreach (var p in pointer.Stroke)
            {
                Reach(Scene.Camera.ToWorld(p));
                if (!enable_to_drawing) return; // the ink ran out on the way
            }
        if (is_drawing) Mark(pointer.Position);
        if (!pointer.Released) return;
        armed = false;
        if (is_drawing) End();
    }

    void Reach(Vector2 to)
    {
        if (!is_drawing) { Begin(to); return; }
        Walk(reached, to, Offer);
        reached = to;
    }

    /// <summary>Small paces, until the stroke ends on the way.</summary>
    void Walk(Vector2 from, Vector2 to, Action<Vector2> pace)
    {
        int paces = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / Sample));
        for (int i = 1; i <= paces && is_drawing; i++) pace(Vector2.Lerp(from, to, (float)i / paces));
    }

    void Begin(Vector2 at)
    {
        if (testsStart && ObstacleAt(at) != null) return;
        Draw();
        reached = lastPos = at;
        Grow(at);
        Session.Play(Sounds.Click);
    }

    public void Draw()
    {
        is_drawing = true;
        isColliding = WasHeld = false;
        activeLine = Scene.World.Add(lineName).Add<MLine>(l => (l.Width, l.Spacing, l.Hue, l.Density) = (width, spacing, hue, density));
        activeLine.Object.Alpha = alpha;
        pencil?.SetActive(true);
        Started?.Invoke();
    }

    void Offer(Vector2 at)
    {
        if (isColliding)
        {
            // it goes on once nothing of that obstacle lies between the last good point and the finger
            if (collider is { Alive: true } c && Scene.Physics().Rays(lastPos, at, lineLayerMask, sensors: true).Exists(h => h.Collider == c)) { preview.Points = [lastPos, at]; return; }
            isColliding = false;
        }
        if (ObstacleAt(at) is { } hit) { (isColliding, WasHeld, collider) = (true, true, hit); return; }
        SecondLineReset();
        // after a hold there is a longer piece, and it costs its ink as well
        Walk(lastPos, at, Grow);
        lastPos = at;
    }

    void Grow(Vector2 to)
    {
        if (!activeLine!.Updateline(to)) return;
        pointsCount = activeLine.OutlineCount;
        Grown?.Invoke();
    }

    Collider? ObstacleAt(Vector2 p)
    {
        if (lineLayerMask == 0) return null;
        found.Clear();
        found.AddRange(Scene.Physics().At(p, lineLayerMask));
        return found.Count > 0 ? found[0] : null;
    }

    void Mark(Vector2 at) { if (pencil != null) pencil.Position = at; }

    void End()
    {
        if (!MinLineLengthCheck(Shortest)) { ThrowAway(); return; }
        SecondLineReset();
        is_drawing = false;
        DrawOnView();
    }

    /// <summary>The stroke counts for nothing, and its ink comes back.</summary>
    void ThrowAway()
    {
        SecondLineReset();
        var line = activeLine!.Object;
        line.FadeTo(0, Fade).Unscaled().Then(line.Destroy);
        pencil?.SetActive(false);
        pointsCount = 0;
        ResetValues();
        ThrownAway?.Invoke();
    }

    /// <summary>Finishes the stroke: the line falls, the pen rests until the scene is loaded again.</summary>
    public void DrawOnView()
    {
        enable_to_drawing = false;
        if (activeLine != null) Scene.Find<LastTry>()?.Keep(activeLine.Points);
        UpdateLineStatus();
        pencil?.SetActive(false);
        Finished?.Invoke();
        activeLine = null;
    }

    public void UpdateLineStatus()
    {
        activeLine?.Harden();
        Object.SetActive(false);
    }

    /// <summary>The ink has run out.</summary>
    public void ForceEndDrawing()
    {
        SecondLineReset();
        is_drawing = armed = false;
        DrawOnView();
    }
}
