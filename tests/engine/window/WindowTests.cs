/*
 * Runs GameWindow on SDL's dummy drivers and checks what a program inside it gets to see. Run
 * blocks until the program says it is done, so each test does its work in the step callback of a
 * Recorder: it pushes SDL events at a certain step, lets a few more go by, then sets Done.
 * Afterwards the test reads what the Recorder has gathered. Painter stands in where the painting
 * itself matters, and the last two tests drive Pace without a window.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Tessarine.Tests.Engine.Window;

public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each gets an empty folder of its own. The
    /// crash test relies on it when it expects exactly one report.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("window").FullName;
    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>Runs in a real window on SDL's own pretended screen and loudspeaker.</summary>
    sealed class Recorder(Action<int> step) : IProgram
    {
        /// <summary>
        /// Fingers, wheel and keys share this one list, so an Assert.Equal on it also proves their
        /// order and that nothing else arrived.
        /// </summary>
        public readonly List<string> Pointers = [];
        public int Steps, Pictures, Closed;
        /// <summary>
        /// Volatile because Step reads it while Sound may be raising it on an audio thread.
        /// </summary>
        public volatile int Samples;
        public bool Done { get; set; }
        /// <summary>
        /// Counted before the call, so the callback sees 1 in its first step.
        /// </summary>
        public void Step() => step(++Steps);
        public (int Width, int Height) Size;
        public void Resize(int width, int height) => Size = (width, height);
        public void Draw(SKCanvas canvas) { canvas.Clear(SKColors.Orange); Pictures++; }
        public void Pointer(PointerEvent e) => Pointers.Add($"{e.Kind} {e.Finger} {e.X:0},{e.Y:0}");
        public void Wheel(float dx, float dy, float x, float y) => Pointers.Add($"Wheel {dx:0} {dy:0}");
        public void Key(KeyEvent e) => Pointers.Add($"{e.Key} {e.Down}");
        public void Text(string typed) { }
        public void Visible(bool visible) { }
        public void Closing() => Closed++;
        public void Sound(Span<float> interleavedStereo) { interleavedStereo.Clear(); Samples += interleavedStereo.Length; }
    }

    /// <summary>
    /// Width and height count only without a kept section. With one, Size stays null, so that the
    /// window has to take its size from what was kept. The drivers are chosen before Run, as SDL
    /// reads these hints when it starts up.
    /// </summary>
    int Run(Recorder program, Section? kept = null, int width = 400, int height = 800)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        return GameWindow.Run(program, new() { Folder = folder, Size = kept == null ? (width, height) : null, Kept = kept });
    }

    /// <summary>
    /// Touch places are fractions of the window, as SDL gives them: .5, .5 in a window of 400 by
    /// 800 arrives as 200,400.
    /// </summary>
    static unsafe void Touch(SDL_EventType kind, ulong finger, float x, float y)
    {
        var e = new SDL_Event { tfinger = new() { type = kind, fingerID = (SDL_FingerID)finger, x = x, y = y } };
        SDL_PushEvent(&e);
    }

    /// <summary>
    /// Unlike touches, mouse places are in window units, so 9, 9 arrives as 9,9 at full size.
    /// </summary>
    static unsafe void Mouse(SDL_EventType kind, float x, float y)
    {
        var e = new SDL_Event { button = new() { type = kind, button = 1, x = x, y = y } };
        SDL_PushEvent(&e);
    }

    [Fact]
    public void FingersGetTheLowestFreeNumberAndNoMotionIsMerged()
    {
        Recorder? program = null;
        program = new(step =>
        {
            if (step == 1)
            {
                Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 70, .5f, .5f);
                Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 71, 0, 0);
                Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 5, 5);     // finger 0 is taken
                Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 5, 5);
                // Each of the three motions must come through by itself, at .6, .7 and .8 of 800:
                // 480, 560 and 640.
                for (int i = 1; i <= 3; i++) Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 70, .5f, .5f + i * .1f);
                Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 70, .5f, .8f);
                // Finger 70 has lifted while 71 still holds number 1, so 72 gets 0 again. Its
                // cancelling is expected as a plain Up, which frees 0 for the mouse below.
                Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 72, 1, 1);
                Touch(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 72, 1, 1);
                Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 9, 9);
            }
            // Waits for the first samples too, since sound may start later than the steps. The 600
            // is only a way out, so that a silent run fails in the asserts instead of hanging.
            program!.Done = step > 5 && program.Samples > 0 || step > 600;
        });
        Assert.Equal(0, Run(program));
        Assert.Equal(["Down 0 200,400", "Down 1 0,0", "Move 0 200,480", "Move 0 200,560", "Move 0 200,640", "Up 0 200,640",
            "Down 0 400,800", "Up 0 400,800", "Down 0 9,9"], program.Pointers);
        Assert.Equal(1, program.Closed);
        Assert.True(program.Pictures > 0 && program.Samples > 0);
    }

    /// <summary>Twice as many pixels as can be painted in time: the picture is smaller, and touches land where they are seen.</summary>
    [Fact]
    public unsafe void AVeryLargeWindowShowsASmallerPicture()
    {
        Recorder? program = null;
        var (first, last) = (0u, 0u);
        program = new(step =>
        {
            if (step == 1)
            {
                // The window's 2000 by 4320 is painted at half size, so this place must arrive as
                // 500,1950. The touch is a fraction of the halved picture: 500,1080.
                Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 1000, 3900);
                Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 70, .5f, .5f);
            }
            program!.Done = step > 5;
            // The surface is read in the last step only, after pictures have had time to reach the
            // window.
            if (!program.Done) return;
            using var all = SDL_GetWindows();
            var shown = SDL_GetWindowSurface(all![0]);
            // Pitch counts bytes, so a quarter of it is a row in pixels, and times the height less
            // one it is the last pixel. Both corners must be orange: the small picture has to fill
            // the whole window.
            var pixels = (uint*)shown->pixels;
            (first, last) = (pixels[0], pixels[shown->pitch / 4 * shown->h - 1]);
        });
        Run(program, width: 2000, height: 4320);
        Assert.Equal((1000, 2160), program.Size);
        Assert.Equal(((uint)SKColors.Orange, (uint)SKColors.Orange), (first, last));
        Assert.Equal(["Down 0 500,1950", "Down 1 500,1080"], program.Pointers);
    }

    /// <summary>Whoever scrolls the natural way has it from the system.</summary>
    [Fact]
    public unsafe void TheWheelTurnsAsTheSystemSays()
    {
        Recorder? program = null;
        program = new(step =>
        {
            // The event is marked as flipped and still expected as 2: its sign is passed on as it
            // came, not turned back.
            var e = new SDL_Event { wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = 2, direction = SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED } };
            if (step == 1) SDL_PushEvent(&e);
            program!.Done = step > 3;
        });
        Run(program);
        Assert.Equal(["Wheel 0 2"], program.Pointers);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public unsafe void ItOpensAsThePlayerLeftIt(bool fullScreen)
    {
        // Both runs share this section. The first leaves its window's state in it and the second
        // opens from it.
        var kept = Store.Open(null).Section("window");
        static SDL_Window* Window() { using var all = SDL_GetWindows(); return all![0]; }
        Recorder? first = null, second = null;
        first = new(step =>
        {
            if (step == 1) SDL_SetWindowSize(Window(), 600, 500);
            // by pictures: a busy machine takes several steps for each
            if (first!.Pictures >= 40 && fullScreen) SDL_SetWindowFullscreen(Window(), true);
            // Leaves more than five pictures after the switch to full screen at 40, so that it has
            // happened before the window closes.
            first.Done = first.Pictures > 45;
        });
        Run(first, kept);
        bool wasFull = false;
        second = new(step =>
        {
            // The flag has to be read before the next line ends full screen. Only then does the
            // second window go back to its plain size, which must be 600 by 500 and not that of
            // the screen.
            if (step == 5) wasFull = (SDL_GetWindowFlags(Window()) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
            if (step == 5) SDL_SetWindowFullscreen(Window(), false);
            second!.Done = step > 5 && second.Pictures > 10;
        });
        Run(second, kept);
        Assert.Equal((fullScreen, (600, 500)), (wasFull, second.Size));
    }

    [Fact]
    public unsafe void AltEnterFillsTheScreenAndTheProgramLeavesItAgain()
    {
        static bool IsFull() { using var all = SDL_GetWindows(); return (SDL_GetWindowFlags(all![0]) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0; }
        List<bool> full = [];
        Recorder? program = null;
        program = new(step =>
        {
            var e = new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_RETURN, mod = SDL_Keymod.SDL_KMOD_LALT, down = true } };
            if (step == 1) SDL_PushEvent(&e);
            // Step 9 asks before LeaveFullScreen is called below it, step 18 nine steps later,
            // which gives the window time for each change.
            if (step is 9 or 18) full.Add(IsFull());
            if (step == 9) GameWindow.LeaveFullScreen();
            program!.Done = step == 18;
        });
        Run(program);
        Assert.Equal([true, false], full);
        // Alt+Enter belongs to the window: had it reached the program, Key would have noted it
        // here.
        Assert.Empty(program.Pointers);
    }

    /// <summary>Without a graphics card only what has changed goes to the window; all of it when something lay above.</summary>
    [Fact]
    public void OnlyWhatHasChangedIsShownAgain()
    {
        List<string> seen = [];
        var program = new Painter(seen);
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        Assert.Equal(0, GameWindow.Run(program, new() { Folder = folder, Size = (400, 800), Raster = true }));
        // The second picture is green with blue, but only its part is shown, so the old red stays
        // at 50, 50. The green appears once the exposed event makes the window show everything.
        Assert.Equal(["Red Red", "Red Blue", "Green Blue"], seen);
    }

    /// <summary>Paints all of it red, then green with a blue part, and says that only the part is new.</summary>
    sealed class Painter(List<string> seen) : IProgram
    {
        int pictures;
        /// <summary>
        /// Left, top, right and bottom, so it covers the same 20 by 20 pixels as the blue DrawRect
        /// below, which takes a width and a height.
        /// </summary>
        readonly SKRegion part = new(new SKRectI(10, 10, 30, 30));

        public unsafe void Step()
        {
            // Before the first picture there is nothing on the surface to read.
            if (pictures == 0) return;
            using var windows = SDL_GetWindows();
            var shown = SDL_GetWindowSurface(windows![0]);
            // Red is tested before blue, and green is what remains, which is enough for the three
            // pure colours painted here.
            string Colour(int x, int y) => ((uint*)(shown->pixels + y * shown->pitch))[x] switch { var c when (c & 0xFF0000) != 0 => "Red", var c when (c & 0xFF) != 0 => "Blue", _ => "Green" };
            string now = $"{Colour(50, 50)} {Colour(20, 20)}";
            // Only a change is added, so the list doesn't depend on how many steps a picture
            // takes. On the empty list LastOrDefault gives null, which differs from any text.
            if (seen.LastOrDefault() != now) seen.Add(now);
            var e = new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED } };
            if (pictures == 4) SDL_PushEvent(&e);
        }
        /// <summary>
        /// Null stands for a picture that is new all over, a region for the only part to be shown
        /// again. Pictures are painted here, so Draw stays empty.
        /// </summary>
        public SKRegion? DrawChanges(SKCanvas canvas)
        {
            canvas.Clear(++pictures == 1 ? SKColors.Red : SKColors.Lime);
            if (pictures == 1) return null;
            using var blue = new SKPaint { Color = SKColors.Blue };
            canvas.DrawRect(10, 10, 20, 20, blue);
            return part;
        }
        public bool Done => pictures > 6;
        public void Draw(SKCanvas canvas) { }
        public void Resize(int width, int height) { }
        public void Pointer(PointerEvent e) { }
        public void Wheel(float dx, float dy, float x, float y) { }
        public void Key(KeyEvent e) { }
        public void Text(string typed) { }
        public void Visible(bool visible) { }
        public void Closing() => part.Dispose();
        public void Sound(Span<float> interleavedStereo) => interleavedStereo.Clear();
    }

    [Fact]
    public void ASecondStartIsHeardByTheFirst()
    {
        bool answered = false;
        // Starts before the window is up, so Ring has to cope with a first program that is still
        // opening.
        var second = new Thread(() => answered = new Doorbell(folder).Ring());
        second.Start();
        Recorder? first = null;
        // The run lasts until the ringing thread has ended, so its answer is settled when it is
        // read below.
        first = new(_ => first!.Done = !second.IsAlive);
        Run(first);
        Assert.True(answered);
    }

    [Fact]
    public void AFailureLeavesAReportSavesAndEndsWithOne()
    {
        var program = new Recorder(step => { if (step == 3) throw new InvalidOperationException("a broken step"); });
        // The exception must not come out of Run. It becomes the exit code 1, and Closing is still
        // called once so that the program can save.
        Assert.Equal(1, Run(program));
        Assert.Equal(1, program.Closed);
        Assert.Contains("a broken step", File.ReadAllText(Assert.Single(Directory.GetFiles(folder, "crash-*.txt"))));
    }

    [Theory]
    [InlineData(60, 0), InlineData(59.94, 0), InlineData(60, .25), InlineData(144, .1), InlineData(30, .2), InlineData(240, 0)]
    public void SixtyStepsASecondOnEveryDisplay(double pictures, double waver)
    {
        // A fixed seed gives the same wavering in each run, so a failure can be repeated.
        var random = new Random(1);
        var pace = new Pace();
        int steps = 0, uneven = 0;
        double last = 0;
        for (int i = 1; i <= pictures * 20; i++)
        {
            // Picture i is due at i / pictures, moved by up to half the waver either way: .25 at
            // 60 pictures is about 2 ms early or late. The waver isn't summed up, so the whole
            // still lasts twenty seconds.
            double now = (i + waver * (random.NextDouble() - .5)) / pictures;
            int n = pace.Steps(now - last);
            (last, steps) = (now, steps + n);
            if (n != 1) uneven++;
        }
        // Twenty seconds of sixty steps are 1200, whatever the display's rate.
        Assert.InRange(steps, 1198, 1202);
        // On a display of about 60 nearly each picture must get exactly one step; doubled or
        // missing ones would be seen as a stutter.
        if (pictures is > 59 and < 61) Assert.InRange(uneven, 0, 3);
    }

    [Fact]
    public void ALongHoldUpIsDropped()
    {
        var pace = new Pace();
        // Five seconds would be 300 steps, but no more than MostSteps come. The next picture then
        // gets just one, which shows that the rest was dropped and not saved up.
        Assert.Equal(Pace.MostSteps, pace.Steps(5));
        Assert.Equal(1, pace.Steps(1 / 60.0));
    }
}
