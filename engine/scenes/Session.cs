namespace Tessarine.Engine;

/// <summary>
/// One running program: its scenes, clocks, store, sound and everything that outlives a scene.
/// The window has one; each test stage has its own, so stages can run side by side.
/// </summary>
public sealed partial class Session : IDisposable
{
    [ThreadStatic] static Session? current;
    readonly Dictionary<Type, object> states = [], visit = [];
    readonly Dictionary<Type, object?> found = [];
    readonly List<Component> running = [];
    bool closed;

    public Session(Program program, Platform platform, string? folder, int? seed = null)
    {
        current = this;
        Program = program;
        Platform = platform;
        Log = new(folder);
        Mixer.Failed = Log.Error;
        Store = Store.Open(folder, Log);
        Settings = Settings.Open(folder, Log);
        Random = seed is { } s ? new(s) : new();
        Looks = seed is { } l ? new(~l) : new();
        Time = new(platform.Time);
        (Routines, Calls, Tweens) = (new(this), new(this), new(this));
        Events = new(this);
        Input = new(this);
        Lasting = new(this, "", "lasting");
        Lasting.Join();
        Scene = new(this, "", "");
        Scene.Join();
        Program.Begin?.Invoke(this);
    }

    /// <summary>The session whose step runs on this thread. Static names of the services lead here.</summary>
    public static Session Current => current ?? throw new InvalidOperationException("No session runs on this thread.");

    /// <summary>False on threads that only work for a session.</summary>
    public static bool IsHere => current != null;

    public Program Program { get; }
    public Platform Platform { get; }
    public Log Log { get; }
    public Store Store { get; }
    public Settings Settings { get; }
    /// <summary>Chance in the rules: dealt boards, bots, replays.</summary>
    public Random Random { get; }
    /// <summary>Chance in what is only seen or heard: one more spark changes no board.</summary>
    public Random Looks { get; }
    public Clock Time { get; }
    public Input Input { get; }
    public EventLog Events { get; }
    public Mixer Mixer { get; } = new();
    public PictureCache Pictures { get; } = new();

    internal Timetable<Routine> Routines { get; }
    internal Timetable<DelayedCall> Calls { get; }
    internal Timetable<Tween> Tweens { get; }
    /// <summary>Motions that are ordered in the same turn belong together. Each step is one, and so is a kept press, which is played while its step goes on.</summary>
    internal long Turn { get; set; }
    /// <summary>The tween whose <see cref="Tween.Then"/> runs now.</summary>
    internal Tween? EndingTween { get; set; }

    /// <summary>Holds the objects that survive scene changes.</summary>
    public Scene Lasting { get; }
    public Scene Scene { get; private set; }
    /// <summary>The running game's own section of the store; the common one in hub and splash.</summary>
    public Section Progress => Scene.Game == "" ? Store.Common : Store.Section(Scene.Game);

    /// <summary>The one object of that type that lives as long as the session.</summary>
    public T State<T>() where T : class, new() =>
        (T)(states.TryGetValue(typeof(T), out var s) ? s : states[typeof(T)] = new T());

    /// <summary>The same for a visit to a game: it outlives the game's scenes and is forgotten in the hub.</summary>
    public T GameState<T>() where T : class, new() =>
        (T)(visit.TryGetValue(typeof(T), out var s) ? s : visit[typeof(T)] = new T());

    /// <summary>The first living component of that kind in the running scene, else among the lasting ones.</summary>
    public T? Find<T>() where T : class
    {
        if (found.TryGetValue(typeof(T), out var known) && known is not Component { Alive: false }) return (T?)known;
        var f = Scene.Find<T>() ?? Lasting.Find<T>();
        found[typeof(T)] = f;
        return f;
    }

    /// <summary>Plays an effect once, a little different each time.</summary>
    public void Play(Clip? clip, float volume = 1) { if (clip != null) Mixer.PlayOnce(clip, volume); }

    /// <summary>What was found stays known until it dies; a newcomer may be the answer where there was none, or a nearer one.</summary>
    internal void Changed(Component? came = null)
    {
        Changes++;
        if (came == null) return;
        foreach (var (kind, known) in found)
            if (kind.IsInstanceOfType(came) && (known as Component)?.Scene != came.Scene) found.Remove(kind);
    }
    internal void Moved() { found.Clear(); Changes++; }
    /// <summary>Rises whenever a component or object comes, goes or moves in the tree: what was found out about them may be old.</summary>
    internal int Changes { get; private set; }
    internal void Keep(Component c) { if (!running.Contains(c)) running.Add(c); }

    public void Enter() => current = this;

    /// <summary>One step of a sixtieth of a second, in the order that all games rely on.</summary>
    public void Step()
    {
        current = this;
        Time.Advance();
        Turn++;
        Input.Begin();
        StartAll();
        StepSystems(Scene);
        StepSystems(Lasting);
        int count = running.Count;
        for (int i = 0; i < count; i++) if (running[i] is { On: true, Started: true } c) Guard(c, static c => c.Step());
        Routines.Step();
        Calls.Step();
        Tweens.Step();
        Input.PlayKept();
        for (int i = 0; i < count; i++) if (running[i] is { On: true, Started: true } c) Guard(c, static c => c.LateStep());
        Scene.Camera.Chase();
        running.RemoveAll(static c => !c.On);
        Input.End();
        ChangeScene();
        Mixer.Advance(Clock.StepSeconds);
        Store.Tick(Clock.StepSeconds);
    }

    /// <summary>Started components can enable others: those start in the same step.</summary>
    void StartAll()
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i] is { On: true, Started: false } c) Guard(c, static c => c.Start());
    }

    void StepSystems(Scene scene)
    {
        try { scene.StepSystems(Time.Delta); }
        catch (Exception e) { Failed(scene.World, e); }
    }

    void Guard(Component c, Action<Component> call)
    {
        try { call(c); }
        catch (Exception e) { c.Enabled = false; Failed(c.Object, e); }
    }

    internal void Guard(SceneObject o, Action call)
    {
        try { call(); }
        catch (Exception e) { Failed(o, e); }
    }

    /// <summary>Saves everything. The window calls it when it closes, a stage when it is disposed.</summary>
    public void Dispose()
    {
        if (closed) return;
        closed = true;
        current = this;
        Scene.End();
        Lasting.End();
        Store.Flush();
        Pictures.Dispose();
        repaint.Dispose();
        Log.Dispose();
    }
}
