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
            Draw(drawn.Canvas);
            // icons want their colours not multiplied by their alpha
            using var picture = drawn.Snapshot();
            picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        }
        var icon = SDL_CreateSurfaceFrom(Size, Size, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    public static void Draw(SKCanvas c)
    {
        using var p = new SKPaint { IsAntialias = true };
        void Tile(float top, SKColor colour) { p.Color = colour; c.DrawRoundRect(new SKRect(8, top, 120, top + 98), 32, 32, p); }
        Tile(27, Pal.Tangerine.Lip);
        using (var light = SKShader.CreateLinearGradient(new(0, 17), new(0, 115), [Pal.Tangerine.Light, Pal.Tangerine.Body], SKShaderTileMode.Clamp))
        {
            p.Shader = light;
            Tile(17, SKColors.White);
            p.Shader = null;
        }
        using var leaf = SKPath.ParseSvgPathData("M62 22 C62 6 78 0 98 4 C96 20 80 28 62 22 Z");
        p.Color = Pal.Fern.Body;
        c.DrawPath(leaf, p);
        p.Color = Pal.Guava.Body.WithAlpha(150);
        c.DrawCircle(30, 78, 9, p);
        c.DrawCircle(98, 78, 9, p);
        p.Color = Pal.Ink.Lip;
        c.DrawOval(44, 62, 8, 11, p);
        c.DrawOval(84, 62, 8, 11, p);
        using var smile = SKPath.ParseSvgPathData("M50 78 Q64 96 78 78");
        (p.Style, p.StrokeWidth, p.StrokeCap) = (SKPaintStyle.Stroke, 7, SKStrokeCap.Round);
        c.DrawPath(smile, p);
        (p.Style, p.Color) = (SKPaintStyle.Fill, SKColors.White);
        c.DrawCircle(47, 58, 3, p);
        c.DrawCircle(87, 58, 3, p);
    }
}
