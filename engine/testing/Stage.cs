namespace Tessarine.Engine.Testing;

/// <summary>
/// Runs any scene without a window, faster than real time, from a given store and random seed.
/// It is the same code that the window runs.
/// </summary>
public sealed class Stage : IDisposable
{
    /// <summary>The program whose scenes can be opened; set once by whoever knows the games.</summary>
    public static Func<Program>? Default { get; set; }
    readonly string? ownFolder;

    Stage(Session session, string? ownFolder) => (Session, this.ownFolder) = (session, ownFolder);

    /// <summary>
    /// Opens a scene. <paramref name="fill"/> writes into the store first; <paramref name="strict"/> makes an error
    /// in any callback throw here instead of leading back to the hub.
    /// </summary>
    public static Stage Open(string game, string scene, Action<Store>? fill = null, int seed = 1,
        Platform? platform = null, Program? program = null, bool strict = true, string? folder = null)
    {
        string? own = folder == null ? Directory.CreateTempSubdirectory("stage").FullName : null;
        string at = folder ?? own!;
        if (fill != null) { using var log = new Log(null); var s = Store.Open(at, log); fill(s); s.Flush(); }
        program ??= Default?.Invoke() ?? throw new InvalidOperationException("Stage.Default names no program.");
        var session = new Session(program, platform ?? Machine, at, seed) { Strict = strict };
        var stage = new Stage(session, own);
        session.Load(scene, game);
        session.Step();
        return stage;
    }

    /// <summary>A scene that is built on the spot, for tests of single parts.</summary>
    public static Stage Of(Action<Scene> build, Action<Store>? fill = null, int seed = 1, bool strict = true, Platform? platform = null)
    {
        var book = new SceneBook();
        book.Add("Test", "Test", build);
        return Open("Test", "Test", fill, seed, platform, new(book), strict);
    }

    static readonly Platform Machine = new() { MemoryMegabytes = 4096, Online = () => true, OpenLink = _ => { } };

    public Session Session { get; }
    public Scene Scene => Session.Scene;
    public string SceneName => Session.Scene.Name;
    public Store Store => Session.Store;
    public Log Log => Session.Log;
    public IReadOnlyList<GameEvent> Events => Session.Events.All;

    // ------------------------------------------------------------------ time and touch

    public void Steps(int count) { for (int i = 0; i < count; i++) Session.Step(); }
    public void Run(float seconds) => Steps((int)MathF.Round(seconds * 60));
    /// <summary>Runs until something is so; false when it never was within the time.</summary>
    public bool RunUntil(Func<bool> test, float seconds = 30)
    {
        for (int i = 0; i <= seconds * 60; i++) { if (test()) return true; Session.Step(); }
        return test();
    }

    /// <summary>Plays touches as a finger would; <paramref name="rests"/> tells whether the board waits for the next one.</summary>
    public void Play(Solution solution, Func<bool>? rests = null, Vector2 aside = default)
    {
        Session.Enter();
        for (var replay = new Replay(Session, solution, rests, aside); replay.Next();) Session.Step();
    }

    /// <summary>A tap: pressed, held for three steps, released.</summary>
    public void Press(float x, float y) => Play(new(new Gesture(new Vector2(x, y))));
    public void PressWorld(Vector2 world) { var p = Scene.Camera.ToStage(world); Press(p.X, p.Y); }
    public void Press(Touch t)
    {
        string name = t.Object.Name;
        var p = t.Middle();
        Press(p.X, p.Y);
        if (Session.Input.Pointer.IsSwallowed)
            throw new InvalidOperationException($"The press on \"{name}\" came so soon after another at the same place that it counts as its double tap: Run(.4f) before it.");
    }
    /// <summary>Presses the control of that object name, as a player would: whatever lies above it gets the press.</summary>
    public void Press(string name) => Press(Session.Control(name) ?? throw new InvalidOperationException(
        $"Nothing touchable is called \"{name}\". There are: {string.Join(", ", Session.Controls().Select(t => t.Object.Name).Distinct())}"));
    /// <summary>Presses a piece: what can be touched of it, else its place.</summary>
    public void Press(SceneObject o)
    {
        if (Session.Best(o.All<Touch>().Where(t => t.On)) is { } t) Press(t);
        else if (o.InWorld) PressWorld(o.WorldPosition);
        else Press(o.WorldPosition.X, o.WorldPosition.Y);
    }
    public bool CanPress(string name) => Session.Controls(name).Any(Session.CanPress);

    /// <summary>Waits for the moment at which a player would press.</summary>
    public void PressWhen(Func<bool> test, float x, float y, float seconds = 30) { Await(test, seconds); Press(x, y); }
    /// <summary>Presses a control as soon as it can be pressed.</summary>
    public void PressWhenReady(string name, float seconds = 30)
    {
        // where nothing is called so, the press tells what there is
        if (!RunUntil(() => CanPress(name), seconds) && Session.Control(name) != null) throw Late(seconds);
        Press(name);
    }
    void Await(Func<bool> test, float seconds)
    {
        if (!RunUntil(test, seconds)) throw Late(seconds);
    }
    static InvalidOperationException Late(float seconds) => new($"The moment to press never came in {seconds} s.");

    public void Drag((float X, float Y) from, (float X, float Y) to, float seconds = .3f, bool release = true) =>
        Stroke([new(from.X, from.Y), new(to.X, to.Y)], seconds, release);

    /// <summary>Draws a stroke through points of the stage, at even speed.</summary>
    public void Stroke(IReadOnlyList<Vector2> points, float seconds = .5f, bool release = true) =>
        Play(new(new Gesture(points) { Seconds = seconds, Stays = !release }));
    public void Release(float x, float y) { Session.Input.Release(0, new(x, y)); Steps(2); }

    // ------------------------------------------------------------------ looking

    public T Find<T>() where T : class => Scene.Find<T>() ?? Session.Lasting.Find<T>() ?? throw new InvalidOperationException($"{SceneName} has no {typeof(T).Name}.");
    public IEnumerable<T> All<T>() where T : class => Scene.All<T>().Concat(Session.Lasting.All<T>());

    /// <summary>Writes the picture that the player would see.</summary>
    public void Save(string file, int width = 1080, int height = 1920) => Save(file, 0, 1, width, height);

    /// <summary>Several moments side by side.</summary>
    public void Film(string file, float every = .07f, int count = 8, int width = 270) => Save(file, every, count, width, width * 16 / 9);

    void Save(string file, float every, int count, int width, int height)
    {
        using var strip = new Strip(width, height);
        for (int i = 0; i < count; i++) { if (i > 0) Run(every); strip.Add(this); }
        strip.Save(file);
    }

    public void Dispose()
    {
        Session.Dispose();
        if (ownFolder != null) Directory.Delete(ownFolder, true);
    }
}
