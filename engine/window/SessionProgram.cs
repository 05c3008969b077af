/*
 * Connects a Session to the window's loop: Run claims the user folder, Play builds the session and
 * loads its first scene, and GameWindow.Run then calls the IProgram methods, nearly all of which
 * pass straight on to the session. Pointer places are converted from pixels to the stage of the
 * current scene on the way. Sound arrives on the device's own thread, the rest on the window's.
 * Closing comes last and ends the session.
 */
namespace Tessarine.Engine;

/// <summary>A session in a window: the way the player runs it.</summary>
public sealed class SessionProgram : IProgram
{
    readonly Session session;
    /// <summary>
    /// Lets Closing do its work once, however often it is called.
    /// </summary>
    bool closed;

    /// <summary>
    /// The three callbacks replace whatever the caller's platform held for them. Quit only raises
    /// Done, so the session isn't torn down in the middle of a step that asks for the end.
    /// </summary>
    SessionProgram(Program program, Platform platform, string? folder) =>
        session = new(program, platform with { Quit = () => Done = true, ShowCursor = GameWindow.ShowCursor, LeaveFullScreen = GameWindow.LeaveFullScreen }, folder);

    /// <summary>Opens the window on the first scene and returns the exit code when it is closed.</summary>
    public static int Run(Program program, Platform? platform = null, string? folder = null)
    {
        folder ??= UserFolder.Find();
        int code;
        // Held during the whole of Play, so that a second start with the same folder finds it
        // taken; let go before the error message below waits for the player.
        using (var alone = UserFolder.Take(folder))
        {
            // Without a folder there is nothing to share, and the check is skipped.
            if (folder != null && alone == null)
            {
                // The message appears only if the ring gets no answer; either way this start ends
                // with 0, as no error.
                if (!new Doorbell(folder).Ring()) GameWindow.Tell("Tessarine is already open.");
                return 0;
            }
            code = Play(program, platform ?? new(), folder);
        }
        if (code is not (0 or GameWindow.NoWindow)) GameWindow.Tell($"Tessarine had to stop because of an error. Your progress is saved.\nThe report lies in {folder ?? "the console"}");
        return code;
    }

    static int Play(Program program, Platform platform, string? folder)
    {
        SessionProgram running;
        try
        {
            running = new(program, platform, folder);
            // Loaded before a window exists, so a failure here ends with a report and code 1 and
            // no window opens.
            running.session.Load(Session.SplashIndex);
        }
        catch (Exception e)
        {
            using var log = new Log(folder);
            CrashLog.Write(folder, log, e);
            return 1;
        }
        return GameWindow.Run(running, new() { Icon = program.Icon, Folder = folder, Log = running.session.Log, Kept = running.session.Store.Section("window") });
    }

    public bool Done { get; private set; }
    public void Step()
    {
        // The scene is compared by reference around the step; a change costs one extra session
        // step, never more, even if that one changes the scene again.
        var before = session.Scene;
        session.Step();
        // a new scene starts before the player sees it
        if (session.Scene != before) session.Step();
    }

    public void Resize(int width, int height) => session.Resize(width, height);
    public void Draw(SKCanvas canvas) => session.Draw(canvas);
    public SKRegion? DrawChanges(SKCanvas canvas) => session.DrawChanges(canvas);

    public void Pointer(PointerEvent e)
    {
        var at = session.Scene.Frame.ToStage(e.X, e.Y);
        switch (e.Kind)
        {
            case PointerKind.Down: session.Input.Press(e.Finger, at); break;
            case PointerKind.Move: session.Input.Move(e.Finger, at); break;
            default: session.Input.Release(e.Finger, at); break;
        }
    }

    public void Wheel(float dx, float dy, float x, float y)
    {
        // a mouse that has not moved since the scene changed is still somewhere
        session.Input.Move(0, session.Scene.Frame.ToStage(x, y));
        session.Input.Turn(new(dx, dy));
    }

    /// <summary>
    /// Repeat is not passed on: a held key reaches KeyDown again and again like a fresh press.
    /// </summary>
    public void Key(KeyEvent e) { if (e.Down) session.Input.KeyDown(e.Key, e.Sign); else session.Input.KeyUp(e.Key); }
    public void Text(string typed) => session.Input.Type(typed);
    public bool WantsText => session.Input.WantsText;

    public void Visible(bool visible)
    {
        // Saved on hiding too, since a hidden program may be ended without Closing.
        session.BringToFront(visible);
        if (!visible) session.Store.Flush();
    }
    public void Focus(bool here) => session.HasFocus = here;
    public void LowMemory() => session.ReportLowMemory();
    public void Sound(Span<float> interleavedStereo) => session.Mixer.Fill(interleavedStereo);

    public void Closing()
    {
        if (closed) return;
        closed = true;
        // first what matters: the end of a scene runs code of games
        session.Store.Flush();
        session.Dispose();
    }
}
