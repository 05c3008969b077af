namespace Tessarine.Games.Drawing.Shield;

/// <summary>The pen. A stroke goes on until the finger leaves, the ink runs out, or it runs into something that can't be drawn over.</summary>
public sealed class DrawManager : Component
{
    const float Pace = .06f;
    /// <summary>A finger so deep in a friend's cheek only brushes it: the line goes around, this much away from it.</summary>
    const float Cheek = .38f, Off = .03f;
    const uint cantDrawOverLayer = 1u << ShieldField.Fixed | 1u << ShieldField.Friends | 1u << ShieldField.Shield;

    public required GameManager GameManager { get; set; }
    public float lineWidth = 2 * ShieldField.Line, linePointsMinDistance = .1f;
    public LineBykit? currentLine { get; private set; }
    public Vector2? Tip => currentLine?.GetLastPoint();

    SceneObject pencil = null!;
    Vector2 reached;

    protected override void OnCreated()
    {
        pencil = Scene.AddPen(Pal.Lagoon);
        pencil.Alpha = 0;
    }

    protected override void OnStep()
    {
        if (GameManager.Bool.DrawFinish || GameManager.IsOver) return;
        if (GameManager.Bool.DrawFinishForce) { EndDraw(); return; }
        var pointer = Input.Pointer;
        if (pointer.Pressed && currentLine == null && IsInside(Scene.Camera.ToWorld(pointer.PressedAt))) BeginDraw(Scene.Camera.ToWorld(pointer.PressedAt));
        if (currentLine == null) return;
        if (pointer.Cancelled) { Forget(); return; }
        foreach (var p in pointer.Stroke) if (!Draw(Scene.Camera.ToWorld(p))) return;
        if (!pointer.Down) EndDraw();
    }

    static bool IsInside(Vector2 p) => MathF.Abs(p.X) < ShieldField.Wall && p.Y > ShieldField.Bottom && p.Y < ShieldField.Top;

    void BeginDraw(Vector2 at)
    {
        GameManager.Bool.DrawStart = true;
        currentLine = Scene.World.Add("line", o => o.Order = 40).Add<LineBykit>(l => (l.pointsMinDistance, l.Width) = (linePointsMinDistance, lineWidth));
        reached = at;
        pencil.KillTweens();
        pencil.Alpha = 1;
        GameManager.Ink.Begin();
        GameManager.Frighten(true);
    }

    /// <summary>In small paces, so that a quick stroke can't jump over anything. False when the stroke has ended.</summary>
    bool Draw(Vector2 to)
    {
        var from = reached;
        int paces = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / Pace));
        for (int i = 1; i <= paces; i++)
        {
            var p = Vector2.Lerp(from, to, (float)i / paces);
            if (!IsInside(p)) continue;
            if (Scene.Physics().Circle(p, lineWidth / 3, cantDrawOverLayer) is { Count: > 0 } touched)
            {
                // begun on the grass or at a friend, it waits for free ground
                if (currentLine!.pointsCount < 2) { currentLine.Empty(); continue; }
                if (Around(touched, p) is not { } free)
                {
                    EndDraw();
                    ShowTouch(p);
                    return false;
                }
                p = free;
            }
            if (currentLine!.AddPoint(p) && currentLine.pointsCount % 5 == 0) GameManager.Audio.Scratch(currentLine.pointsCount);
            pencil.Position = Scene.Camera.ToStage(p);
        }
        reached = to;
        return true;
    }

    /// <summary>The place on the rim for a finger on a friend's cheek; nothing where it has gone right in, or hit anything else.</summary>
    Vector2? Around(List<Collider> touched, Vector2 p)
    {
        if (touched is not [CircleCollider { Layer: ShieldField.Friends } friend]) return null;
        var middle = friend.Object.WorldPosition;
        float rim = friend.Radius + lineWidth / 3 + Off;
        if (Vector2.Distance(p, middle) < rim - Cheek) return null;
        var at = middle + Vector2.Normalize(p - middle) * rim;
        return IsInside(at) && Scene.Physics().Circle(at, lineWidth / 3, cantDrawOverLayer).Count == 0 ? at : null;
    }

    /// <summary>One sees and hears where the pen ran into something: there the line had to end.</summary>
    void ShowTouch(Vector2 at)
    {
        pencil.KillTweens();
        (pencil.Position, pencil.Alpha) = (Scene.Camera.ToStage(at), 1);
        pencil.Punch(.35f, .3f);
        pencil.FadeTo(0, .2f).After(.6f);
        Scene.World.Burst(at, Pal.Cherry, 7, 320, 20, 88);
        Session.Play(Sounds.WoodTap);
    }

    /// <summary>A panel or the way home has taken the finger: no line, and its ink is back.</summary>
    void Forget()
    {
        pencil.FadeTo(0, .15f);
        currentLine!.Object.Destroy();
        currentLine = null;
        GameManager.Bool.DrawStart = false;
        GameManager.Ink.GiveBack();
        GameManager.Frighten(false);
    }

    public void EndDraw()
    {
        pencil.FadeTo(0, .15f);
        var line = currentLine;
        currentLine = null;
        if (line is { pointsCount: < 2 })
        {
            line.Object.Destroy();
            line = null;
            if (!GameManager.Bool.DrawFinishForce) { GameManager.Frighten(false); return; }
        }
        line?.Harden();
        // without ink there may be no line at all: they come just the same
        if (line != null || GameManager.Bool.DrawFinishForce) GameManager.DrawEndLine(line);
    }
}

/// <summary>The line: flat while it is drawn, then a jelly wall that falls and stands.</summary>
public sealed class LineBykit : Component
{
    const float Flat = 30 / ShieldField.Unit, SwellTime = .12f, Density = 2, BumpApart = .04f;
    /// <summary>So near to the first point a finger only trembles: there is no second one yet.</summary>
    const float Tremble = .3f;

    readonly List<Vector2> points = [];
    List<Vector2> way = [];
    Stroke sketch = null!;
    Jelly jelly = null!;
    float quiet;

    public float pointsMinDistance = .1f, Width = 2 * ShieldField.Line;
    public int pointsCount => points.Count;
    /// <summary>As it was drawn, in the world, once it is hard.</summary>
    public IReadOnlyList<Vector2> Way => way;
    public Vector2 GetLastPoint() => points.Count == 0 ? Object.Position : points[^1];

    protected override void OnCreated() => sketch = Object.Line(points, Flat, new Coat(Pal.Lagoon.Lip), new Coat(Pal.Lagoon.Body, .8f));

    public bool AddPoint(Vector2 p)
    {
        if (points.Count > 0 && Vector2.Distance(points[^1], p) < (points.Count == 1 ? Tremble : pointsMinDistance)) return false;
        points.Add(p);
        return true;
    }

    /// <summary>It hasn't begun yet.</summary>
    public void Empty() => points.Clear();

    public void Harden()
    {
        way = MLine.Thinned(points);
        Object.Add<Body>();
        Object.Add<LineCollider>(c => (c.Points, c.Radius, c.Layer, c.Density, c.Friction) = (way, Width / 2, ShieldField.Shield, Density, .8f));
        sketch.Points = way;
        jelly = Object.Add<Jelly>();
        Object.Change(SwellTime, t => sketch.Width = Flat + (Width - Flat) * t).Eased(Eases.OutBack).Then(() =>
        {
            sketch.Enabled = false;
            jelly.Show(way, Width);
        });
    }

    /// <summary>On the middle of the line, in the world.</summary>
    public Vector2 Closest(Vector2 world)
    {
        Vector2 p = Object.ToLocal(world), best = way[0];
        for (int i = 1; i < way.Count; i++)
        {
            var (a, along) = (way[i - 1], way[i] - way[i - 1]);
            var near = a + along * Math.Clamp(Vector2.Dot(p - a, along) / MathF.Max(1e-6f, along.LengthSquared()), 0, 1);
            if (Vector2.DistanceSquared(p, near) < Vector2.DistanceSquared(p, best)) best = near;
        }
        return Object.ToWorld(best);
    }

    protected override void OnStep() => quiet -= Time.Delta;

    /// <summary>Something flew against it, and is thrown back to where it came from.</summary>
    public void Bump(Vector2 at, Vector2 away)
    {
        if (quiet > 0) return;
        quiet = BumpApart;
        jelly.Hit(at, -away);
        GameManager.inst?.Audio.Boing();
        Scene.World.Add("bump", at, o =>
        {
            (o.Order, o.Scale, o.Turn) = (70, new(.1f), Session.Looks.Next(60));
            o.Show(ShieldArt.Bump);
            o.ScaleTo(1, .07f).Eased(Eases.OutQuad);
            o.ScaleTo(0, .09f).After(.08f).Then(o.Destroy);
        });
    }

    /// <summary>Held out: it bursts into drops of jelly.</summary>
    public void Burst()
    {
        for (int i = 0; i < points.Count; i += 9) Scene.World.Burst(Object.ToWorld(points[i]), Pal.Lagoon, 3, 320, 20);
        Object.SetActive(false);
    }
}
