namespace Tessarine.Games.Drawing.Smash;

/// <summary>
/// The pen. It draws one line inside the squared places, however quickly; let go, the line is iron. Every half unit counts
/// as a point, and a line of too few of them is thrown away. The line itself follows the finger more closely.
/// </summary>
public sealed class SplineDrawer : Component
{
    public const int FewestPoints = 4;
    const float Spacing = .5f, Fine = .15f, Pace = .05f;
    const int PointBuzz = 20;

    public int maxPointsLimit = 100;
    /// <summary>-1 leaves what the line has by itself.</summary>
    public float changedMass = 12, changedGravity = -1;
    public bool allowDrawing { get; private set; } = true;
    public IReadOnlyList<DrawArea> drawAreas { get; set; } = [];
    /// <summary>Layers, as bits, that the pen can't cross.</summary>
    public uint contactFilter = 1u << SmashField.Scenery;
    /// <summary>The line has become iron.</summary>
    public event Action? OnDrawnEvent;

    public VovaZarudLineDraw? shapeController { get; private set; }
    public int Points { get; private set; }
    /// <summary>Where the pen writes now.</summary>
    public Vector2? Tip => shapeController?.Last;

    SceneObject pencil = null!;
    Vector2 lastPos, reached;
    /// <summary>Where the pencil waits, on the stage.</summary>
    Vector2 rest;
    int stubs;

    protected override void OnCreated()
    {
        var a = drawAreas[0];
        // at the top: friends who stand below reach into the paper with their hearts
        rest = Scene.Camera.ToStage(new(a.Right - .8f, a.High - 1.4f));
        pencil = Scene.AddPen(Pal.Ink);
        (pencil.Position, pencil.Scale) = (rest, new(.9f));
    }

    protected override void OnStep()
    {
        var pointer = Input.Pointer;
        if (pointer.Pressed && allowDrawing && shapeController == null)
        {
            var at = Scene.Camera.ToWorld(pointer.PressedAt);
            if (IsInside(at)) Begin(at);
            else if (MathF.Abs(at.X) < SmashField.Wall && at.Y > SmashField.Floor && at.Y < drawAreas[0].High) Beckon(at);
        }
        // one pencil is enough: the hint brings its own
        if (allowDrawing) pencil.Alpha = shapeController == null && VovaZarudLevelManager.instance is { hint.IsShown: true } ? 0 : 1;
        if (shapeController == null) return;
        if (pointer.Cancelled) { Forget(); return; }
        foreach (var p in pointer.Stroke) Reach(Scene.Camera.ToWorld(p));
        if (pointer.Released || !pointer.Down) Release();
    }

    bool IsInside(Vector2 p)
    {
        foreach (var a in drawAreas) if (a.Holds(p)) return true;
        return false;
    }

    /// <summary>Somebody presses beside the places to draw: they light up, and the pencil hops there.</summary>
    void Beckon(Vector2 at)
    {
        if (VovaZarudLevelManager.instance is not { IsOver: false } level || level.clickTriggers.Any(t => Vector2.Distance(t.Object.WorldPosition, at) < 1)) return;
        Session.Play(Sounds.WoodTap, .6f);
        pencil.Position = rest;
        pencil.Punch(.3f, .3f);
        foreach (var a in drawAreas)
            Scene.World.Add("here", o =>
            {
                const float wide = .14f, corner = .42f;
                float left = a.Left + wide / 2, low = a.Low + wide / 2, right = a.Right - wide / 2, high = a.High - wide / 2;
                (o.Order, o.Alpha) = (3, 0);
                o.Line([new(0, low), new(left, low), new(left, high), new(right, high), new(right, low), new(0, low)], wide,
                    new Coat(SKColors.White.A(.6f), 2), new Coat(Pal.Honey.Body)).Round = corner;
                o.FadeTo(1, .1f);
                o.FadeTo(0, .4f).After(.25f).Then(o.Destroy);
            });
    }

    void Begin(Vector2 at)
    {
        shapeController = Scene.World.Add("line", at, o => o.Order = 40).Add<VovaZarudLineDraw>();
        (lastPos, reached, Points) = (at, at, 1);
        pencil.KillTweens();
        pencil.Position = Scene.Camera.ToStage(at);
        pencil.Punch(.2f);
        Tick();
    }

    /// <summary>In small paces, so that a quick line gets the same points as a slow one.</summary>
    void Reach(Vector2 to)
    {
        var from = reached;
        int paces = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / Pace));
        for (int i = 1; i <= paces && allowDrawing; i++) Offer(Vector2.Lerp(from, to, (float)i / paces));
        reached = to;
    }

    void Offer(Vector2 at)
    {
        var line = shapeController!;
        if (!IsInside(at)) return;
        if (at != line.Last && Scene.Physics().Ray(line.Last, at, contactFilter) != null) return;
        pencil.Position = Scene.Camera.ToStage(at);
        if (Vector2.Distance(line.Last, at) >= Fine) line.Add(at);
        if (Vector2.Distance(lastPos, at) <= Spacing) return;
        if (Points >= maxPointsLimit) { allowDrawing = false; return; }
        Points++;
        lastPos = at;
        Tick();
    }

    void Tick()
    {
        VovaZarudAudio.instance?.PlayPop(Points);
        VovaZarudGameManager.instance?.PlayVibration(PointBuzz);
        shapeController!.Pop();
    }

    /// <summary>Thrown away at no cost: too short to be iron, or a panel or the way home has taken the finger.</summary>
    void Forget()
    {
        var line = shapeController!;
        (shapeController, allowDrawing) = (null, true);
        line.Object.FadeTo(0, .2f).After(.16f).Then(line.Object.Destroy);
        line.Destroy();
        pencil.MoveTo(rest, .25f);
    }

    void Release()
    {
        var line = shapeController!;
        if (Points < FewestPoints)
        {
            Session.Play(Sounds.Wrong, .6f);
            line.Object.Shake();
            // once is a slip; who does it again can't know why
            if (++stubs == 2) Toast.Show(Scene, "The line has to be longer");
            Forget();
            return;
        }
        shapeController = null;
        allowDrawing = false;
        if (IsInside(reached) && Vector2.Distance(line.Last, reached) > Pace) line.Add(reached);
        Scene.Find<LastTry>()?.Keep(line.Way);
        line.Harden(changedMass, changedGravity);
        pencil.FadeTo(0, .25f);
        OnDrawnEvent?.Invoke();
    }
}
