namespace Tessarine.Engine;

/// <summary>
/// One thing in a scene: a place, a size, a turn, its components and its children.
/// Objects below <see cref="Scene.World"/> measure in world units with y up; objects below
/// <see cref="Scene.Stage"/> measure in stage units (1080 x 1920) with y down.
/// </summary>
public sealed class SceneObject
{
    readonly List<Component> components = [];
    readonly List<SceneObject> children = [];
    bool active = true, joined;
    internal bool Joined => joined;

    internal SceneObject(Scene scene, SceneObject? parent, string name) => (Scene, Parent, Name) = (scene, parent, name);

    public string Name { get; set; }
    public Scene Scene { get; private set; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>False from the moment it is destroyed.</summary>
    public bool Alive { get; private set; } = true;

    // ------------------------------------------------------------------ place

    public Vector2 Position { get; set; }
    public float X { get => Position.X; set => Position = new(value, Position.Y); }
    public float Y { get => Position.Y; set => Position = new(Position.X, value); }
    public Vector2 Scale { get; set; } = Vector2.One;
    /// <summary>Degrees; against the clock in the world, with the clock on the stage.</summary>
    public float Turn { get; set; }

    /// <summary>Drawn later (above) the higher they are; both are added to the parent's. Among equals the one added later lies above.</summary>
    public int Layer { get; set; }
    public int Order { get; set; }
    /// <summary>Multiplied with the parent's.</summary>
    public float Alpha { get; set; } = 1;

    public Matrix3x2 LocalMatrix =>
        Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(Turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(Position);
    /// <summary>Moves and swells only what is seen and touched: shaking and squashing, which rules and physics never notice.</summary>
    internal Vector2 Jolt { get; set; }
    public Vector2 Swell { get; internal set; } = Vector2.One;
    public Matrix3x2 ShownMatrix =>
        Matrix3x2.CreateScale(Scale * Swell) * Matrix3x2.CreateRotation(Turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(Position + Jolt);

    public Matrix3x2 Matrix => Parent == null ? LocalMatrix : LocalMatrix * Parent.Matrix;

    /// <summary>The place in the world (or on the stage), whatever the parents do.</summary>
    public Vector2 WorldPosition
    {
        get => Parent == null ? Position : Vector2.Transform(Position, Parent.Matrix);
        set => Position = Parent == null ? value : Parent.ToLocal(value);
    }
    public float WorldTurn
    {
        get => Turn + (Parent?.WorldTurn ?? 0);
        set => Turn = value - (Parent?.WorldTurn ?? 0);
    }
    public Vector2 WorldScale => Parent == null ? Scale : Scale * Parent.WorldScale;

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, Matrix);
    public Vector2 ToLocal(Vector2 world) => Matrix3x2.Invert(Matrix, out var back) ? Vector2.Transform(world, back) : Vector2.Zero;

    /// <summary>True below <see cref="Scene.World"/>.</summary>
    public bool InWorld => this == Scene.World || (Parent?.InWorld ?? false);

    /// <summary>True where things measure in world units with y up; on the stage, and in what <see cref="AddStaged"/> made, in stage units with y down.</summary>
    public bool InWorldUnits => !Staged && (this == Scene.World || (Parent?.InWorldUnits ?? false));
    internal bool Staged { get; private set; }

    // ------------------------------------------------------------------ activity

    /// <summary>Its own switch; see <see cref="Active"/> for the parents' too.</summary>
    public bool ActiveSelf => active;
    public bool Active => Alive && active && (Parent?.Active ?? true);

    public void SetActive(bool on)
    {
        if (active == on || !Alive) return;
        active = on;
        // at once: switched on again in the same step it has lost them all the same
        if (!on) Scene.Session.Routines.Stop(static r => !r.Owner.Active);
        if (joined) CatchUp();
    }

    // ------------------------------------------------------------------ building

    /// <summary>
    /// Adds a child. <paramref name="build"/> fills it (components and children) before any of its callbacks runs;
    /// then all of them are created and enabled inside this call.
    /// </summary>
    public SceneObject Add(string name, Action<SceneObject>? build = null)
    {
        var child = new SceneObject(Scene, this, name);
        children.Add(child);
        build?.Invoke(child);
        if (joined && child.Alive) child.Join();
        return child;
    }

    public SceneObject Add(string name, float x, float y, Action<SceneObject>? build = null) => Add(name, new(x, y), build);
    public SceneObject Add(string name, Vector2 at, Action<SceneObject>? build = null) =>
        Add(name, o => { o.Position = at; build?.Invoke(o); });

    /// <summary>
    /// Adds a holder for what was made for the stage: in the world it looks as it does there, and moves, turns and shakes with
    /// this object. Bodies stay outside it.
    /// </summary>
    public SceneObject AddStaged(Action<SceneObject>? build = null) => Add("staged", o =>
    {
        if (InWorldUnits) (o.Staged, o.Scale) = (true, new Vector2(1, -1) / Scene.Camera.Unit);
        build?.Invoke(o);
    });

    /// <summary>Adds a component; <paramref name="setup"/> runs before its first callback.</summary>
    public T Add<T>(Action<T>? setup = null) where T : Component, new() => Take(new T(), setup);

    /// <summary>Adds a component that has all it needs.</summary>
    public T Add<T>(T made) where T : Component => Take(made, null);

    T Take<T>(T made, Action<T>? setup) where T : Component
    {
        made.Object = this;
        components.Add(made);
        Scene.Session.Changed(made);
        setup?.Invoke(made);
        if (joined) made.CatchUp();
        return made;
    }

    internal void Join()
    {
        joined = true;
        CatchUp();
    }

    /// <summary>Brings the callbacks of everything below in line with what is active now.</summary>
    void CatchUp()
    {
        // over copies: a callback may take itself or others out, and nobody may be skipped for it
        foreach (var c in components.ToArray()) c.CatchUp();
        foreach (var child in children.ToArray()) if (child.joined) child.CatchUp(); else if (child.Alive) child.Join();
    }

    // ------------------------------------------------------------------ looking up

    public T? Get<T>() where T : class
    {
        foreach (var c in components) if (c is T t && c.Alive) return t;
        return null;
    }
    public T Need<T>() where T : class => Get<T>() ?? throw new InvalidOperationException($"{Name} has no {typeof(T).Name}");

    /// <summary>This object's and its children's, in the order of the tree.</summary>
    public IEnumerable<T> All<T>() where T : class
    {
        foreach (var c in components) if (c is T t && c.Alive) yield return t;
        foreach (var child in children) foreach (var t in child.All<T>()) yield return t;
    }
    public T? InParents<T>() where T : class => Get<T>() ?? Parent?.InParents<T>();

    /// <summary>The first object of that name below this one.</summary>
    public SceneObject? Child(string name)
    {
        foreach (var child in children) if (child.Name == name) return child;
        foreach (var child in children) if (child.Child(name) is { } deeper) return deeper;
        return null;
    }

    // ------------------------------------------------------------------ moving in the tree, leaving it

    public void MoveTo(SceneObject parent, bool keepPlace = true)
    {
        var (place, turn) = (WorldPosition, WorldTurn);
        Parent?.children.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        if (keepPlace) (WorldPosition, WorldTurn) = (place, turn);
        if (Scene != parent.Scene) Settle(parent.Scene);
        Scene.Session.Moved();
        if (parent.joined) { if (joined) CatchUp(); else Join(); }
    }

    void Settle(Scene scene)
    {
        Scene = scene;
        foreach (var child in children) child.Settle(scene);
    }

    public void ToFront() { if (Parent is { } p) { p.children.Remove(this); p.children.Add(this); } }

    /// <summary>Lives on when the scene changes, until destroyed.</summary>
    public void Survive() => MoveTo(InWorld ? Scene.Session.Lasting.World : Scene.Session.Lasting.Stage);

    /// <summary>Gone at once, for every lookup; its callbacks for leaving run inside this call.</summary>
    public void Destroy()
    {
        if (!Alive) return;
        Parent?.children.Remove(this);
        Scene.Session.Changed();
        End();
    }

    internal void End()
    {
        if (!Alive) return;
        Alive = false;
        foreach (var child in children.ToArray()) child.End();
        foreach (var c in components.ToArray()) c.End();
    }

    internal void Forget(Component c) => components.Remove(c);

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";
}
