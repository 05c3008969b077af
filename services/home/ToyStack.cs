using System.Numerics;
using SkiaSharp;

namespace Tessarine.Services;

/// <summary>Tess on top of a stack of toys, in the middle of the upright stage. Each of them sinks and rings its own note when it is pressed.</summary>
public static class ToyStack
{
    /// <summary>What it covers, with room for a hop.</summary>
    public static readonly SKRect Bounds = new(240, 640, 840, 1340);
    public static readonly Vector2 Seat = new(540, 840);

    /// <summary>Adds the toys and gives back Tess, who is free to move. <paramref name="played"/> hears of every press.</summary>
    public static Tess Add(SceneObject parent, Mood mood = Mood.Joy, Action? played = null)
    {
        played ??= () => { };
        Toy("blue toy", 400, 1226, 278, Pal.Blueberry, () => Kit.Turned(Kit.Block(0, 0, 77, 77, 23), 45, 0, 0), 1);
        Toy("red toy", 692, 1226, 278, Pal.Cherry, () => Kit.HeartPath(0, 0, 49), 3);
        Toy("yellow toy", 536, 1020, 290, Pal.Honey, () => Kit.StarPath(0, 0, 60), 4).Turn = -4;
        var tess = Tess.Add(parent, Seat.X, Seat.Y, 134, mood);
        tess.Clicked = played;
        return tess;

        SceneObject Toy(string name, float x, float y, float width, Hue hue, Func<SKPath> mark, int note)
        {
            var toy = parent.Button(name, x, y, Kit.Box(0, 0, width, 181), name, (c, press) => Paint(c, width, hue, mark, press), played);
            toy.Sound = Sounds.Match(note);
            return toy.Object;
        }
    }

    static void Paint(SKCanvas c, float width, Hue hue, Func<SKPath> mark, float press)
    {
        const float lip = 28;
        using var block = Kit.Block(0, 0, width, 181, 53);
        Kit.Toy(c, block, hue, lip, press);
        using var sign = mark();
        c.Translate(0, lip * press);
        Kit.Well(c, sign, hue.Lip, 7);
    }
}
