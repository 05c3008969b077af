/*
 * Paints the program's icon at a fixed size in memory and gives it to the window through an SDL
 * surface.
 */
using SDL;
using static SDL.SDL3;

namespace Tessarine.Engine;

/// <summary>The program's sign for the task bar.</summary>
static unsafe class WindowIcon
{
    const int Size = 128;

    public static void Set(SDL_Window* window, Action<SKCanvas, float> paint)
    {
        using var pixels = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        using (var drawn = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Bgra8888, SKAlphaType.Premul)))
        {
            paint(drawn.Canvas, Size);
            // icons want their colours not multiplied by their alpha
            using var picture = drawn.Snapshot();
            picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        }
        // The surface borrows the bitmap's memory instead of owning it, so the bitmap must outlive
        // it; that is why it is destroyed before the method ends.
        var icon = SDL_CreateSurfaceFrom(Size, Size, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }
}
