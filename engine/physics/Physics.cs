using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using NativeContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;
using NativeFixture = nkast.Aether.Physics2D.Dynamics.Fixture;
using NativeWorld = nkast.Aether.Physics2D.Dynamics.World;

namespace Tessarine.Engine;

/// <summary>
/// The physics of one scene: world units, y up. It moves the bodies, reports contacts and sensors, and answers questions.
/// The same input gives the same result, so that levels can be replayed.
/// </summary>
public sealed partial class Physics : SceneSystem
{
    readonly List<Body> bodies = [];
    readonly List<Tie> ties = [];
    readonly Pairs contacts = new(sensors: false), sensors = new(sensors: true);
    readonly List<Collider> sensing = [];
    readonly HashSet<long> ignored = [];
    /// <summary>What is on its way through a one-way shape, until it has left it.</summary>
    readonly List<(NativeFixture Platform, NativeFixture Other)> passing = [];
    readonly uint[] meets = [.. Enumerable.Repeat(uint.MaxValue, 32)];
    int number;

    /// <summary>Of one convex piece. A piece that is cut without need catches on others with the cut, and trembles.</summary>
    internal const int MostCorners = 64;

    static Physics() => nkast.Aether.Physics2D.Settings.MaxPolygonVertices = MostCorners;

    public Physics()
    {
        Native = new(new nkast.Aether.Physics2D.Common.Vector2(0, -9.81f));
        Native.ContactManager.BeginContact = Meet;
        Native.ContactManager.PostSolve = Press;
        Native.ContactManager.ContactFilter = (a, b) => !IsIgnored((Collider)a.Tag, (Collider)b.Tag);
    }

    internal NativeWorld Native { get; }
    /// <summary>The scene is being left: nothing has to be told or tidied any more.</summary>
    internal bool Ending => !Scene.World.Alive;
    internal nkast.Aether.Physics2D.Dynamics.Body Fixed => ground ??= Native.CreateBody(default, 0, BodyType.Static);
    nkast.Aether.Physics2D.Dynamics.Body? ground;

    public Vector2 Gravity { get => Native.Gravity.Ours(); set { Native.Gravity = value.Theirs(); foreach (var b in bodies) b.Wake(); } }
    /// <summary>Steps of the solver for each step of the game; more for small, quick things.</summary>
    public int SubSteps { get; set; } = 1;

    // ------------------------------------------------------------------ who meets whom

    /// <summary>Says whether two layers (0 to 31) meet. All do at first.</summary>
    public void LetMeet(int a, int b, bool yes)
    {
        Set(a, b);
        Set(b, a);
        foreach (var body in bodies) foreach (var c in body.Colliders) c.Refilter();

        void Set(int row, int column) => meets[row] = yes ? meets[row] | 1u << column : meets[row] & ~(1u << column);
    }

    internal Category Partners(int layer) => (Category)meets[layer];
    internal bool Meet(int a, int b) => (meets[a] & 1u << b) != 0;

    /// <summary>Lets one pair pass through each other, or meet again.</summary>
    public void Ignore(Collider a, Collider b, bool ignore = true)
    {
        if (ignore ? !ignored.Add(Pairs.Key(a, b)) : !ignored.Remove(Pairs.Key(a, b))) return;
        a.Refilter();
        b.Refilter();
    }

    /// <summary>The same for all shapes of two bodies, also those that come later.</summary>
    public void Ignore(Body a, Body b, bool ignore = true)
    {
        if (ignore ? !ignored.Add(Pairs.Key(a.Number, b.Number)) : !ignored.Remove(Pairs.Key(a.Number, b.Number))) return;
        foreach (var c in a.Colliders) c.Refilter();
        foreach (var c in b.Colliders) c.Refilter();
    }

    internal bool IsIgnored(Collider a, Collider b) =>
        ignored.Count > 0 && (ignored.Contains(Pairs.Key(a, b)) || ignored.Contains(Pairs.Key(a.Body!.Number, b.Body!.Number)));

    // ------------------------------------------------------------------ the step

    protected internal override void Step(float seconds)
    {
        if (seconds > 0) Move(seconds);
        for (int i = 0; i < bodies.Count; i++) bodies[i].Relax();
        if (seconds > 0) Report();
    }

    void Move(float seconds)
    {
        int steps = Math.Max(1, SubSteps);
        float part = seconds / steps;
        stepped = seconds;
        for (int i = 0; i < bodies.Count; i++) bodies[i].Follow(seconds);
        for (int i = 0; i < ties.Count; i++) ties[i].Take();
        var gravity = Gravity;
        for (int s = 0; s < steps; s++)
        {
            for (int i = 0; i < bodies.Count; i++) bodies[i].Pull(gravity, part);
            for (int i = 0; i < ties.Count; i++) ties[i].Pull(part);
            Native.Step(part);
            for (int i = ties.Count - 1; i >= 0; i--) ties[i].Strain(part);
        }
        if (passing.Count > 0) passing.RemoveAll(p => !Overlap(p.Platform, p.Other));
        for (int i = 0; i < bodies.Count; i++) bodies[i].Lead();
        for (int i = ties.Count - 1; i >= 0; i--) ties[i].Tell();
    }
    float stepped;

    bool Meet(NativeContact c)
    {
        if (c.FixtureA.IsSensor || c.FixtureB.IsSensor) return true;
        var (a, b) = ((Collider)c.FixtureA.Tag, (Collider)c.FixtureB.Tag);
        // the library asks anew in each step until the answer is yes
        if (a.OneWay && Passes(c, a, c.FixtureA, c.FixtureB, 1) || b.OneWay && Passes(c, b, c.FixtureB, c.FixtureA, -1)) return false;
        contacts.Meet(a, b, (c.FixtureA.Body.LinearVelocity - c.FixtureB.Body.LinearVelocity).Length());
        return true;
    }

    /// <summary>Only what comes down onto its upper side is held.</summary>
    /// <param name="side">The library's normal leads from the first to the second.</param>
    bool Passes(NativeContact c, Collider platform, NativeFixture own, NativeFixture other, float side)
    {
        const float Steep = .5f, Still = .05f;
        if (passing.Contains((own, other))) return true;
        var up = Vector2.Normalize(Vector2.TransformNormal(Vector2.UnitY, platform.Object.Matrix));
        c.GetWorldManifold(out var normal, out _);
        var speed = (other.Body.LinearVelocity - own.Body.LinearVelocity).Ours();
        if (Vector2.Dot(normal.Ours() * side, up) >= Steep && Vector2.Dot(speed, up) <= Still) return false;
        passing.Add((own, other));
        return true;
    }

    static bool Overlap(NativeFixture a, NativeFixture b)
    {
        if (a.Body == null || b.Body == null) return false;
        a.Body.GetTransform(out var here);
        b.Body.GetTransform(out var there);
        for (int i = 0; i < a.Shape.ChildCount; i++)
            for (int k = 0; k < b.Shape.ChildCount; k++)
                if (Collision.TestOverlap(a.Shape, i, b.Shape, k, ref here, ref there)) return true;
        return false;
    }

    void Press(NativeContact c, ContactVelocityConstraint solved)
    {
        if (c.FixtureA.Tag is not Collider a || c.FixtureB.Tag is not Collider b) return;
        float impulse = 0;
        for (int i = 0; i < solved.pointCount; i++) impulse += solved.points[i].normalImpulse;
        if (impulse > 0) contacts.Press(a, b, impulse / stepped);
    }

    void Report()
    {
        for (var c = Native.ContactList.Next; c != null && c != Native.ContactList; c = c.Next)
            if (c.IsTouching && c.Enabled && !c.FixtureA.IsSensor && !c.FixtureB.IsSensor) contacts.See(c);
        contacts.Tell();
        for (int i = 0; i < sensing.Count; i++)
            foreach (var other in Near(sensing[i])) sensors.See(sensing[i], other);
        sensors.Tell();
    }

    // ------------------------------------------------------------------ coming and going

    internal void Join(Body b) => bodies.Add(b);
    internal void Leave(Body b) => bodies.Remove(b);

    internal void Join(Tie t) => ties.Add(t);
    internal void Leave(Tie t) => ties.Remove(t);
    internal void Untie(Body b) { foreach (var t in ties) if (t.Ties(b.Native!)) t.Release(); }

    /// <summary>Bodies and colliders share one row of numbers.</summary>
    internal int NextNumber() => ++number;
    internal void Sense(Collider c) { if (!sensing.Contains(c)) sensing.Add(c); }

    internal void Leave(Collider c)
    {
        sensing.Remove(c);
        contacts.Part(c);
        sensors.Part(c);
    }

    protected internal override void End() { bodies.Clear(); ties.Clear(); sensing.Clear(); Native.Clear(); }
}

static class PhysicsUnits
{
    public static Vector2 Ours(this nkast.Aether.Physics2D.Common.Vector2 v) => new(v.X, v.Y);
    public static nkast.Aether.Physics2D.Common.Vector2 Theirs(this Vector2 v) => new(v.X, v.Y);
}

public static class PhysicsOfScene
{
    public static Physics Physics(this Scene scene) => scene.System<Physics>();
}
