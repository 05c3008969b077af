using nkast.Aether.Physics2D.Dynamics;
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
    readonly uint[] meets = [.. Enumerable.Repeat(uint.MaxValue, 32)];
    int number;

    /// <summary>Of one convex piece. A piece that is cut without need catches on others with the cut, and trembles.</summary>
    internal const int MostCorners = 64;

    static Physics() => nkast.Aether.Physics2D.Settings.MaxPolygonVertices = MostCorners;

    public Physics()
    {
        Native = new(new nkast.Aether.Physics2D.Common.Vector2(0, -9.81f));
        Native.ContactManager.BeginContact = Meet;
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
        for (int i = 0; i < bodies.Count; i++) bodies[i].Follow(seconds);
        for (int i = 0; i < ties.Count; i++) ties[i].Take();
        var gravity = Gravity;
        for (int s = 0; s < steps; s++)
        {
            for (int i = 0; i < bodies.Count; i++) bodies[i].Pull(gravity, part);
            Native.Step(part);
        }
        for (int i = 0; i < bodies.Count; i++) bodies[i].Lead();
    }

    bool Meet(nkast.Aether.Physics2D.Dynamics.Contacts.Contact c)
    {
        if (c.FixtureA.IsSensor || c.FixtureB.IsSensor) return true;
        contacts.Meet((Collider)c.FixtureA.Tag, (Collider)c.FixtureB.Tag, (c.FixtureA.Body.LinearVelocity - c.FixtureB.Body.LinearVelocity).Length());
        return true;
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
