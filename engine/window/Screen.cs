using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessarine.Engine;

/// <summary>Where the window's pictures are drawn. Surfaces are kept until the size changes.</summary>
abstract unsafe class Screen(SDL_Window* window) : IDisposable
{
    protected readonly SDL_Window* Window = window;
    SKSurface? surface;

    protected (int Width, int Height) WindowSize { get; private set; }
    /// <summary>Of the picture; a large window may be painted smaller than it is.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }
    /// <summary>Pixels of the picture for each one of the window.</summary>
    public float Share => Height / (float)WindowSize.Height;

    public SKCanvas Begin()
    {
        int w, h;
        SDL_GetWindowSizeInPixels(Window, &w, &h);
        (w, h) = (Math.Max(1, w), Math.Max(1, h));
        if (surface == null || (w, h) != WindowSize)
        {
            surface?.Dispose();
            WindowSize = (w, h);
            int painted = Math.Min(h, Tallest);
            (Width, Height) = (Math.Max(1, (int)Math.Round((double)w * painted / h)), painted);
            surface = Create();
        }
        return surface.Canvas;
    }

    /// <summary>No picture is painted higher than this; the window shows it enlarged.</summary>
    protected virtual int Tallest => int.MaxValue;
    protected abstract SKSurface Create();
    /// <summary>Paints the next picture on the canvas that <see cref="Begin"/> has given.</summary>
    public virtual void Paint(IProgram program, SKCanvas canvas) => program.Draw(canvas);
    public abstract void Show();
    /// <summary>What the window showed may be gone: something lay above it.</summary>
    public virtual void Exposed() { }
    public virtual void Dispose() => surface?.Dispose();
}

/// <summary>Skia on the window's OpenGL context.</summary>
sealed unsafe class GraphicsScreen : Screen
{
    const uint Rgba8 = 0x8058;
    const long PictureMemory = 256 << 20;
    /// <summary>Milliseconds after which the card gives back what it no longer shows, and the pictures between two looks at it.</summary>
    const int Unused = 5000, TidyEvery = 120;
    readonly SDL_GLContextState* context;
    readonly GRGlInterface functions;
    readonly GRContext skia;
    readonly int stencil;
    GRBackendRenderTarget? target;
    int shown;

    GraphicsScreen(SDL_Window* window, SDL_GLContextState* context, GRGlInterface functions, GRContext skia) : base(window)
    {
        this.context = context;
        (this.functions, this.skia) = (functions, skia);
        skia.SetResourceCacheLimit(PictureMemory);
        SDL_GL_SetSwapInterval(1);
        int bits;
        stencil = SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, &bits) ? bits : 0;
    }

    /// <summary>How OpenGL names itself where no graphics card stands behind it.</summary>
    static readonly string[] Pretenders = ["llvmpipe", "softpipe", "swrast", "software", "swiftshader", "gdi generic", "microsoft basic"];

    /// <summary>Null when this machine has no OpenGL that Skia can use, or only a slow imitation of it.</summary>
    /// <param name="software">Takes the imitation too.</param>
    public static GraphicsScreen? Open(SDL_Window* window, bool software, out string trouble)
    {
        // a core context; the small kind of single-board machines; whatever there is
        (int Profile, int Major, int Minor)[] kinds = [(SDL_GL_CONTEXT_PROFILE_CORE, 3, 2), (SDL_GL_CONTEXT_PROFILE_ES, 3, 0), (0, 2, 1)];
        trouble = "";
        foreach (var kind in kinds)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, kind.Profile);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, kind.Major);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, kind.Minor);
            var context = SDL_GL_CreateContext(window);
            if (context == null) { trouble = SDL_GetError() ?? ""; continue; }
            if (!software && Pretender() is { } name)
            {
                trouble = $"OpenGL is only software here ({name})";
                SDL_GL_DestroyContext(context);
                return null;
            }
            // Skia's loader calls whatever address it gets for an "egl" name, also that of an empty stub
            var functions = GRGlInterface.Create(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
            var skia = functions == null ? null : GRContext.CreateGl(functions);
            if (skia != null) return new(window, context, functions!, skia);
            functions?.Dispose();
            SDL_GL_DestroyContext(context);
            trouble = "Skia refuses the OpenGL context";
        }
        return null;
    }

    static string? Pretender()
    {
        const uint Renderer = 0x1F01;
        var ask = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        string name = ask == null ? "" : Marshal.PtrToStringUTF8((nint)ask(Renderer)) ?? "";
        return Pretenders.Any(p => name.Contains(p, StringComparison.OrdinalIgnoreCase)) ? name : null;
    }

    protected override SKSurface Create()
    {
        target?.Dispose();
        target = new(Width, Height, 0, stencil, new GRGlFramebufferInfo(0, Rgba8));
        return SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"No OpenGL surface of {Width} x {Height}.");
    }

    public override void Show()
    {
        skia.Flush();
        if (++shown % TidyEvery == 0) skia.PurgeUnusedResources(Unused);
        SDL_GL_SwapWindow(Window);
    }

    public override void Dispose()
    {
        base.Dispose();
        target?.Dispose();
        // pictures that still lie on the card may be let go later
        skia.AbandonContext(true);
        skia.Dispose();
        functions.Dispose();
        SDL_GL_DestroyContext(context);
    }
}

/// <summary>Drawn in memory and copied to the window: for machines without a graphics card.</summary>
sealed unsafe class MemoryScreen : Screen
{
    SKBitmap? pixels;
    /// <summary>Nothing where the picture is as large as the window.</summary>
    Enlarger? enlarger;
    SDL_Surface* picture, shown;
    /// <summary>What the window doesn't show yet; all of it if there is nothing.</summary>
    SKRegion? changed;

    // else the copy takes a detour over the slow OpenGL: five to eight times the work
    public MemoryScreen(SDL_Window* window) : base(window) => SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);

    /// <summary>As high as a 4K display that lies; one that stands has more pixels than can be painted in time.</summary>
    protected override int Tallest => 2160;

    protected override SKSurface Create()
    {
        Free();
        changed = null;
        pixels = new(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        picture = SDL_CreateSurfaceFrom(Width, Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
        if (Height < WindowSize.Height) enlarger = new(pixels, WindowSize.Width, WindowSize.Height);
        return SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
    }

    public override void Paint(IProgram program, SKCanvas canvas) => changed = program.DrawChanges(canvas);
    public override void Exposed() => shown = null;

    public override void Show()
    {
        // another size than ours for a moment while the window is being resized: the next picture fits again
        var window = SDL_GetWindowSurface(Window);
        if (window == null) { shown = null; return; }
        if (changed == null || window != shown)
        {
            Copy(pixels!.Info.Rect, window);
            SDL_UpdateWindowSurface(Window);
            shown = window;
            return;
        }
        if (changed.IsEmpty) return;
        using (var parts = changed.CreateRectIterator())
            while (parts.Next(out var part)) Copy(part, window);
        // in one go: part by part they might be seen half old and half new
        var all = Rectangle(enlarger?.Place(changed.Bounds) ?? changed.Bounds);
        SDL_UpdateWindowSurfaceRects(Window, &all, 1);
    }

    void Copy(SKRectI part, SDL_Surface* window)
    {
        var r = Rectangle(part);
        if (enlarger == null) SDL_BlitSurface(picture, &r, window, &r);
        else if (window->format is SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 && (window->w, window->h) == WindowSize)
            enlarger.Fill(enlarger.Place(part), window->pixels, window->pitch);
        else SDL_BlitSurfaceScaled(picture, null, window, null, SDL_ScaleMode.SDL_SCALEMODE_LINEAR);
    }

    static SDL_Rect Rectangle(SKRectI r) => new() { x = r.Left, y = r.Top, w = r.Width, h = r.Height };

    void Free()
    {
        if (picture != null) SDL_DestroySurface(picture);
        pixels?.Dispose();
        picture = null;
        enlarger = null;
    }

    public override void Dispose() { base.Dispose(); Free(); }
}
