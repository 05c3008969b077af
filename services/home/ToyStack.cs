using System.Numerics;
using SkiaSharp;

namespace Tessarine.Services;

/// <summary>Tess on top of a stack of toys, in the middle of the upright stage.</summary>
public static class ToyStack
{
    /// <summary>What it covers, with room for a hop.</summary>
    public static readonly SKRect Bounds = new(240, 640, 840, 1340);
    public static readonly Vector2 Seat = new(540, 840);

    /// <summary>Adds the toys and gives back Tess, who is free to move.</summary>
    public static Tess Add(SceneObject parent, Mood mood = Mood.Joy)
    {
        parent.Add("toys", o => o.Show(new("toy stack", new(240, 920, 840, 1400), Toys)));
        return Tess.Add(parent, Seat.X, Seat.Y, 134, mood);
    }

    static void Toys(SKCanvas c)
    {
        Block(c, 400, 1226, 278, 0, Pal.Blueberry, (x, y) => Kit.Turned(Kit.Block(x, y, 77, 77, 23), 45, x, y));
        Block(c, 692, 1226, 278, 0, Pal.Cherry, (x, y) => Kit.HeartPath(x, y, 49));
        Block(c, 536, 1020, 290, -4, Pal.Honey, (x, y) => Kit.StarPath(x, y, 60));
    }

    static void Block(SKCanvas c, float x, float y, float w, float turn, Hue hue, Func<float, float, SKPath> mark)
    {
        c.Save();
        c.RotateDegrees(turn, x, y);
        using var block = Kit.Block(x, y, w, 181, 53);
        Kit.Toy(c, block, hue, 28);
        using var sign = mark(x, y);
        Kit.Well(c, sign, hue.Lip, 7);
        c.Restore();
    }
}
