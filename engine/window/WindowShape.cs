using SDL;
using static SDL.SDL3;

namespace Tessarine.Engine;

/// <summary>How large the window opens: as the player left it; the first time upright like the stage.</summary>
sealed unsafe class WindowShape(Section? kept)
{
    public const int Smallest = 200;
    /// <summary>The part of the display's height that a new window takes.</summary>
    const float Height = .9f;
    const float Shape = 9f / 16;
    /// <summary>Pictures for which a size must rest to count: on its way to the full screen a window has the new size, but not yet the name.</summary>
    const int Rest = 30;
    const string WidthKey = "Width", HeightKey = "Height", LargestKey = "Largest";
    const SDL_WindowFlags Largest = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED, Full = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    (int Width, int Height) plain, now;
    int rested;

    public SDL_WindowFlags Flags => kept?.GetInt(LargestKey) switch { 1 => Largest, 2 => Full, _ => 0 };

    public (int, int) Fitting()
    {
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free) || free.w < Smallest || free.h < Smallest) return (540, 960);
        // the display may have become smaller
        if (kept?.GetInt(WidthKey) is > 0 and int width && kept.GetInt(HeightKey) is > 0 and int height)
            return (Math.Clamp(width, Smallest, free.w), Math.Clamp(height, Smallest, free.h));
        float h = Math.Min(free.h * Height, free.w * Height / Shape);
        return ((int)(h * Shape), (int)h);
    }

    /// <summary>Looks, at every picture, at the size that the window will have again when it is neither largest nor full.</summary>
    public void Watch(SDL_Window* window)
    {
        int w, h;
        if ((SDL_GetWindowFlags(window) & (Largest | Full)) != 0 || !SDL_GetWindowSize(window, &w, &h)) { rested = 0; return; }
        rested = now == (w, h) ? rested + 1 : 0;
        now = (w, h);
        if (rested >= Rest) plain = now;
    }

    public void Keep(SDL_Window* window)
    {
        if (kept == null) return;
        var flags = SDL_GetWindowFlags(window);
        kept.Set(LargestKey, (flags & Full) != 0 ? 2 : (flags & Largest) != 0 ? 1 : 0);
        int w, h;
        if ((flags & (Largest | Full)) == 0 && SDL_GetWindowSize(window, &w, &h)) plain = (w, h);
        if (plain.Width == 0) return;
        kept.Set(WidthKey, plain.Width);
        kept.Set(HeightKey, plain.Height);
    }
}
