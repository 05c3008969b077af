using SDL;
using static SDL.SDL3;

namespace Tessarine.Engine;

/// <summary>Tess, the tangerine tile with a leaf, for the task bar.</summary>
static unsafe class WindowIcon
{
    const int Size = 128;

    public static void Set(SDL_Window* window)
    {
        using var pixels = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        using (var drawn = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Bgra8888, SKAlphaType.Premul)))
        {
            Kit.Tess(drawn.Canvas, Size * .47f, Size * .6f, Size * .36f, Mood.Happy);
            // icons want their colours not multiplied by their alpha
            using var picture = drawn.Snapshot();
            picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        }
        var icon = SDL_CreateSurfaceFrom(Size, Size, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }
}
