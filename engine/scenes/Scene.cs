namespace Tessarine.Engine;

/// <summary>A part of the engine that works on a whole scene each step, such as its physics.</summary>
public abstract class SceneSystem
{
    public Scene Scene { get; internal set; } = null!;
    protected internal virtual void Step(float seconds) { }
    protected internal virtual void End() { }
}

/// <summary>One screen of the program: a world seen by a camera, and the stage with its controls above it.</summary>
public sealed class Scene
{
    readonly List<SceneSystem> systems = [];

    internal Scene(Session session, string game, string name)
    {
        (Session, Game, Name) = (session, game, name);
        World = new(this, null, "world");
        Stage = new(this, null, "stage");
        Behind = new(this, null, "behind");
    }

    public Session Session { get; }
    public string Game { get; }
    public string Name { get; }
    public SceneObject World { get; }
    public SceneObject Stage { get; }
    /// <summary>In stage units like the stage, but behind the world: frames and sceneries that no camera moves.</summary>
    public SceneObject Behind { get; }
    public Camera Camera { get; } = new();
    public Frame Frame => Framing(Session.WindowWidth, Session.WindowHeight);

    /// <summary>How the stage is laid into the window; the upright stage in the middle unless the scene says otherwise.</summary>
    public Func<float, float, Frame> Framing { get; set; } = Frame.Fit;
    /// <summary>Paints the ground over the whole window: canvas and visible rectangle in stage units.</summary>
    public Action<SKCanvas, SKRect>? Ground { get; set; }

    public T System<T>() where T : SceneSystem, new()
    {
        foreach (var s in systems) if (s is T t) return t;
        var made = new T { Scene = this };
        systems.Add(made);
        return made;
    }

    public IEnumerable<T> All<T>() where T : class => World.All<T>().Concat(Stage.All<T>()).Concat(Behind.All<T>());
    /// <summary>The first living component of that kind, active or not.</summary>
    public T? Find<T>() where T : class => All<T>().FirstOrDefault();
    public SceneObject? Child(string name) => World.Child(name) ?? Stage.Child(name) ?? Behind.Child(name);

    internal void Join() { Behind.Join(); World.Join(); Stage.Join(); }

    internal void StepSystems(float seconds)
    {
        Camera.Step();
        foreach (var s in systems) s.Step(seconds);
    }

    internal void End()
    {
        World.End();
        Stage.End();
        Behind.End();
        foreach (var s in systems) s.End();
    }
}
