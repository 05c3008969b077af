namespace Tessarine.Games.Drawing.Smash;

/// <summary>
/// The drawn line: pencil while it is open, then iron that falls. Whatever it touches is touched by iron from the first
/// point on. It leaves a white trace where it was drawn.
/// </summary>
public sealed class VovaZarudLineDraw : Component
{
    const float Pencil = 30 / SmashField.Unit, Hang = .1f, ShineTime = .15f, Lip = 13;
    /// <summary>While it grows, only the newest piece is shaped anew.</summary>
    const int PieceLength = 10;

    readonly List<Vector2> points = [];
    readonly List<LineCollider> pieces = [];
    List<Vector2> newest = [];
    Stroke sketch = null!;
    SceneObject tip = null!;

    /// <summary>All of it, in the world.</summary>
    public Vector2[] Way => [.. points.Select(p => Object.Position + p)];
    /// <summary>In the world.</summary>
    public Vector2 Last => Object.Position + points[^1];

    protected override void OnCreated()
    {
        points.Add(default);
        newest.Add(default);
        sketch = Object.Line(points, Pencil, new Coat(Pal.Ink.Light), new Coat(Pal.Mix(Pal.Ink.Light, Pal.Steel.Body, .4f), .45f) { Down = -.12f });
        tip = Object.Add("tip", o => o.Line([default], Pencil * 1.5f, new Coat(Pal.Ink.Light)));
        Object.Add<Body>(b => b.Kind = BodyKind.Static);
        Piece();
    }

    void Piece() => pieces.Add(Object.Add<LineCollider>(c => (c.Points, c.Radius, c.Layer) = (newest, Pencil / 2, SmashField.Drawn)));

    public void Add(Vector2 world)
    {
        points.Add(world - Object.Position);
        newest = [.. newest, points[^1]];
        pieces[^1].Points = newest;
        tip.Position = points[^1];
        if (newest.Count <= PieceLength) return;
        newest = [points[^1]];
        Piece();
    }

    public void Pop() => tip.Punch(.3f, .14f);

    /// <summary>A shine runs along it, it hangs for a moment, and falls.</summary>
    public void Harden(float mass, float gravity)
    {
        foreach (var p in pieces) p.Destroy();
        tip.Destroy();
        sketch.Destroy();
        var way = MLine.Thinned(points);
        Object.Add<LineCollider>(c => (c.Points, c.Radius, c.Layer, c.Friction) = (way, SmashField.Iron, SmashField.Drawn, .5f));
        var body = Object.Need<Body>();
        Vector2 low = new(points.Min(p => p.X), points.Min(p => p.Y)), high = new(points.Max(p => p.X), points.Max(p => p.Y));
        body.Balance = (low + high) / 2;
        if (mass > 0) body.Mass = mass;
        if (gravity >= 0) body.GravityScale = gravity;
        Object.Add<Heavy>();

        Scene.World.Add("trace", Object.Position, o => { o.Order = 2; o.Line(way, Pencil, new Coat(SKColors.White.A(.85f))); });
        Show(way);
        Call(() => { if (VovaZarudLevelManager.instance is not { IsFrozen: true }) body.Kind = BodyKind.Dynamic; }, Hang);
    }

    void Show(IReadOnlyList<Vector2> way)
    {
        Object.ShowLine(way, 2 * SmashField.Iron, SmashArt.Iron, Lip, Pal.Steel.Body.A(.75f));
        var shine = Object.Add("shine", o => o.Order = 1).Line(way, Pencil * 1.6f, new Coat(SKColors.White.A(.9f)));
        shine.Object.Change(ShineTime, t => (shine.From, shine.To) = (MathF.Max(0, t * 1.4f - .4f), MathF.Min(1, t * 1.4f))).Eased(Eases.Linear).Then(shine.Object.Destroy);
    }
}

/// <summary>Remembers how fast a heavy thing was before the last step: what it breaks hardly slows it down.</summary>
public sealed class Heavy : Component, IContacts
{
    const float Kept = .75f, Loud = 3;
    Vector2 velocity;
    float spin, quiet;

    protected override void OnStep()
    {
        quiet -= Time.Delta;
        if (Object.Get<Body>() is not { } body || Time.Delta == 0) return;
        (velocity, spin) = (body.Velocity, body.Spin);
    }

    public void GoOn()
    {
        if (Object.Get<Body>() is { Kind: BodyKind.Dynamic } body) (body.Velocity, body.Spin) = (velocity * Kept, spin * Kept);
    }

    public void ContactEnter(Contact contact)
    {
        if (contact.Speed < Loud || quiet > 0 || contact.Other.Layer == SmashField.Debris) return;
        quiet = .12f;
        VovaZarudAudio.instance?.PlayLand(Math.Clamp(contact.Speed / 12, .25f, 1));
        if (contact.Speed > 2 * Loud) Scene.World.Dust(contact.Point, .9f);
    }
}
