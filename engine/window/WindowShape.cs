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
    const string WidthKey = "Width", HeightKey = "Height", LargestKey = "Largest";

    public SDL_WindowFlags Flags => kept?.GetInt(LargestKey) == 1 ? SDL_WindowFlags.SDL_WINDOW_MAXIMIZED : 0;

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

    public void Keep(SDL_Window* window)
    {
        if (kept == null) return;
        bool largest = (SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) != 0;
        kept.Set(LargestKey, largest ? 1 : 0);
        int w, h;
        if (largest || !SDL_GetWindowSize(window, &w, &h)) return;
        kept.Set(WidthKey, w);
        kept.Set(HeightKey, h);
    }
}
