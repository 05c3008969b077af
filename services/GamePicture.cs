/*
 * Draws a card's picture by clipping to the rounded card, moving the origin to its middle and
 * scaling, so that a scene can draw in fixed units at any card size.
 */
using SkiaSharp;

namespace Tessarine.Services;

/// <summary>The small scene on a game's card. Its units: centre 0,0; 200 high, up to 300 wide.</summary>
public static class GamePicture
{
    const float Height = 200, Wide = 300;

    public static void Draw(SKCanvas c, SKRect r, float radius, Action<SKCanvas> scene, Hue ground)
    {
        c.Save();
        using var edge = Kit.Round(r, radius);
        c.ClipPath(edge, SKClipOperation.Intersect, true);
        // A card wider than 1.25 times its height must fit 300 by 200 units, any other 200 by 200:
        // 400 by 200 gives 1, 240 by 240 gives 1.2.
        float s = MathF.Min(r.Height / Height, r.Width / (r.Width > r.Height * 1.25f ? Wide : Height));
        c.Translate(r.MidX, r.MidY);
        c.Scale(s);
        // Half the card in scaled units, plus 2 so that the ground reaches past the edge.
        Ground(c, ground, r.Width / s / 2 + 2, r.Height / s / 2 + 2);
        scene(c);
        c.Restore();
        // Drawn after Restore, because the edge is in the card's own coordinates and the bevel
        // must lie over the scene.
        Kit.Bevel(c, edge, 5, ground.Shadow.A(.35f), SKColors.White.A(.25f));
    }

    static void Ground(SKCanvas c, Hue h, float w, float hh)
    {
        using var all = Kit.Build(b => b.AddRect(new(-w, -hh, w, hh)));
        Kit.Grade(c, all, Pal.Mix(h.Light, h.Body, .15f), Pal.Mix(h.Light, h.Body, .85f));
        using var halo = Kit.Circle(0, -10, 92);
        Kit.Fill(c, halo, SKColors.White.A(.26f), 40);
    }

    /// <summary>A soft table top, so that standing things do not float.</summary>
    public static void Floor(SKCanvas c, Hue h, float y = 58)
    {
        using var top = Kit.Build(b => b.AddRoundRect(new(-260, y, 260, 260), 40, 26));
        Kit.Grade(c, top, Pal.Mix(h.Body, h.Lip, .12f), Pal.Mix(h.Body, h.Lip, .45f));
        using var edge = Kit.Build(b => b.AddRect(new(-260, y, 260, y + 6)));
        Kit.Fill(c, edge, h.Light.A(.5f));
    }
}
