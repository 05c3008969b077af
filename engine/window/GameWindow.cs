using System.Runtime;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessarine.Engine;

public sealed record WindowOptions
{
    public string Title { get; init; } = "Tessarine";
    /// <inheritdoc cref="Program"/>
    public Action<SKCanvas, float>? Icon { get; init; }
    /// <summary>Where a crash leaves its report.</summary>
    public string? Folder { get; init; }
    public Log? Log { get; init; }
    /// <summary>
    /// Draws in memory (true) or by OpenGL (false), even if that is only software; else whatever suits the machine.
    /// The variable TESSARINE_RASTER, 1 or 0, asks for the same.
    /// </summary>
    public bool? Raster { get; init; } = Environment.GetEnvironmentVariable("TESSARINE_RASTER") switch { "1" => true, "0" => false, _ => null };
    /// <summary>Size at the start; nothing fits it to the display. The variable TESSARINE_SIZE, such as 810x1440, asks for the same.</summary>
    public (int Width, int Height)? Size { get; init; } =
        Environment.GetEnvironmentVariable("TESSARINE_SIZE")?.Split('x') is [var w, var h] && int.TryParse(w, out int width) && int.TryParse(h, out int height) ? (width, height) : null;
    /// <summary>Where the window keeps how large the player left it.</summary>
    public Section? Kept { get; init; }
}

/// <summary>The program's one window: events, steps, pictures and sound, until it is closed.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    /// <summary>Milliseconds between two looks at the events while nobody sees the window.</summary>
    const int HiddenRest = 100;

    readonly IProgram program;
    readonly Log log;
    readonly List<PosixSignalRegistration> signals = [];
    readonly GCHandle self;
    readonly WindowShape shape;
    readonly Doorbell? bell;
    SDL_Window* window;
    Screen screen = null!;
    SoundDevice? sound;
    WindowEvents events = null!;
    Pace pace;
    ulong last;
    bool visible = true, stepping;
    volatile bool asked;
    Exception? failed;

    /// <summary>A notice in a small window of the system's own, for when the program has no window.</summary>
    public static unsafe void Tell(string text)
    {
        Console.WriteLine(text);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "Tessarine", text, null);
    }

    public static void LeaveFullScreen()
    {
        using var all = SDL_GetWindows();
        for (int i = 0; i < all?.Count; i++) SDL_SetWindowFullscreen(all[i], false);
    }

    public static void ShowCursor(bool on) { if (on) SDL_ShowCursor(); else SDL_HideCursor(); }

    /// <summary>The exit code where nothing is broken: the machine only can't show a window, and the player has been told.</summary>
    public const int NoWindow = 2;
    sealed class NoWindowException(string why) : Exception(why);

    /// <summary>Returns the program's exit code: 1 after a failure, whose report then lies in the folder; or <see cref="NoWindow"/>.</summary>
    public static int Run(IProgram program, WindowOptions? options = null)
    {
        PixelMemory.GiveBack();
        options ??= new();
        var log = options.Log ?? new Log(options.Folder);
        int ended = 0;
        void Fail(Exception e)
        {
            if (Interlocked.Exchange(ref ended, 1) != 0) return;
            CrashLog.Write(options.Folder, log, e);
            try { program.Closing(); }
            catch (Exception again) { log.Error("Closing failed too", again); }
        }
        // other threads: the runtime would end the process with nothing saved
        UnhandledExceptionEventHandler elsewhere = (_, e) => { Fail((Exception)e.ExceptionObject); Environment.Exit(1); };
        AppDomain.CurrentDomain.UnhandledException += elsewhere;
        try
        {
            using (var w = new GameWindow(program, options, log)) w.Loop();
            program.Closing();
            return 0;
        }
        catch (NoWindowException e)
        {
            log.Error(e.Message);
            program.Closing();
            Tell(e.Message);
            return NoWindow;
        }
        catch (Exception e) { Fail(e); return 1; }
        finally { AppDomain.CurrentDomain.UnhandledException -= elsewhere; }
    }

    GameWindow(IProgram program, WindowOptions options, Log log)
    {
        (this.program, this.log, self, shape) = (program, log, GCHandle.Alloc(this), new(options.Kept));
        if (options.Folder != null) bell = new(options.Folder);
        try
        {
            SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
            SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
            SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
            SDL_SetAppMetadata(options.Title, null, "tessarine");
            if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoWindowException(Lacking());
            Open(options);
            if (options.Icon is { } icon) WindowIcon.Set(window, icon);
            events = new(program, window, screen);
            sound = SoundDevice.Open(program, log);
            sound?.Play(true);
            SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
            foreach (var signal in new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP })
                signals.Add(PosixSignalRegistration.Create(signal, c => { c.Cancel = true; asked = true; }));
        }
        catch { Dispose(); throw; }
    }

    static string Lacking()
    {
        string text = $"Tessarine can't open its window: {SDL_GetError()}.";
        return !OperatingSystem.IsLinux() || NativeLibrary.TryLoad("libX11.so.6", out _) ? text
            : $"{text}\nThe library libX11 is missing: install it with the system's packages, where it is called libx11-6 or libX11.";
    }

    void Open(WindowOptions options)
    {
        var (w, h) = options.Size ?? shape.Fitting();
        var any = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN | shape.Flags;
        string trouble = "asked for";
        if (options.Raster != true)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
            window = SDL_CreateWindow(options.Title, w, h, any | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window == null) trouble = SDL_GetError() ?? "";
            else if (GraphicsScreen.Open(window, software: options.Raster == false, out trouble) is { } opened) screen = opened;
            else SDL_DestroyWindow(window);
        }
        if (screen == null)
        {
            window = SDL_CreateWindow(options.Title, w, h, any);
            if (window == null) throw new NoWindowException(Lacking());
            screen = new MemoryScreen(window);
        }
        SDL_SetWindowMinimumSize(window, WindowShape.Smallest, WindowShape.Smallest);
        log.Info($"Window {w} x {h} ({SDL_GetCurrentVideoDriver()}), drawn {(screen is MemoryScreen ? $"in memory: {trouble}" : "by OpenGL")}");
    }

    void Loop()
    {
        // pauses of the garbage collector are seen as jerks
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        Appear();
        last = SDL_GetTicksNS();
        while (true)
        {
            events.Take();
            if (failed != null) throw new InvalidOperationException("The program failed while the window was being resized.", failed);
            if (asked || events.CloseWanted || program.Done) return;
            if (bell?.HasRung() == true) ComeToFront();
            if (Seen()) Frame();
            else SDL_WaitEventTimeout(null, HiddenRest);
        }
    }

    /// <summary>The first picture takes the longest: the window comes up with it, not before it.</summary>
    void Appear()
    {
        Paint(1);
        SDL_ShowWindow(window);
        screen.Show();
    }

    void ComeToFront()
    {
        if ((SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0) SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    bool Seen()
    {
        const SDL_WindowFlags away = SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;
        bool seen = (SDL_GetWindowFlags(window) & away) == 0;
        if (seen == visible) return seen;
        visible = seen;
        program.Visible(seen);
        sound?.Play(seen);
        last = SDL_GetTicksNS();
        return seen;
    }

    /// <summary>The steps that are due and one picture of the last; without one due, a rest.</summary>
    void Frame()
    {
        ulong now = SDL_GetTicksNS();
        int steps = pace.Steps((now - last) * 1e-9);
        last = now;
        if (steps == 0) { SDL_DelayNS((ulong)(pace.Wait * 1e9)); return; }
        stepping = true;
        Paint(steps);
        screen.Show();
        stepping = false;
    }

    void Paint(int steps)
    {
        var canvas = screen.Begin();
        program.Resize(screen.Width, screen.Height);
        shape.Watch(window);
        for (int i = 0; i < steps && !program.Done; i++) program.Step();
        screen.Paint(program, canvas);
    }

    /// <summary>Some systems stop the loop for as long as the player drags the window's edge, and call only this.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint self, SDL_Event* e)
    {
        if (e->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || GCHandle.FromIntPtr(self).Target is not GameWindow w) return true;
        w.screen.Exposed();
        if (e->window.data1 == 1 && w is { stepping: false, failed: null })
            try { w.Frame(); }
            catch (Exception x) { w.failed = x; }
        return true;
    }

    public void Dispose()
    {
        foreach (var s in signals) s.Dispose();
        sound?.Dispose();
        if (window != null) SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        screen?.Dispose();
        if (window != null) { shape.Keep(window); SDL_DestroyWindow(window); }
        window = null;
        SDL_Quit();
        self.Free();
    }
}
