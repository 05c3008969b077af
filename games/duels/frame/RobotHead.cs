/*
 * Paints the robot's head from simple shapes, back to front, since later shapes cover earlier
 * ones. Draw passes most of them through two local helpers, Part for solid pieces and Ink for flat
 * marks, which scale and move them, so their numbers are written for size 1 round the origin. The
 * feeling picks bulb, eyes and mouth. Band goes on after Draw, on the canvas that Players has left
 * at half scale.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Duels;

/// <summary>The bot's head: a screen with eyes.</summary>
static class RobotHead
{
    /// <summary>Round the forehead, with its ends flying behind; at twice the size, as <see cref="Players"/> paints heads.</summary>
    public static void Band(SKCanvas c)
    {
        // The ends come first, so that the band covers where they start. The half scale turns the
        // band's 256 into 128, just short of the head's 130.
        using (var ends = Tube(Svg("M112 -62 Q150 -70 168 -40 M112 -56 Q146 -50 150 -16"), 20)) Toy(c, ends, Pal.Cherry, 5, 0, false);
        using var band = Block(0, -64, 256, 34, 15);
        Toy(c, band, Pal.Cherry, 7, 0, false);
        using var light = Block(0, -73, 220, 6, 3);
        Fill(c, light, SKColors.White.A(.5f));
    }

    /// <summary>Head alone; s = 1 is 128 wide.</summary>
    public static void Draw(SKCanvas c, float x, float y, float s, Feel f, float look = 0)
    {
        void Part(SKPath q, Hue h, float lip)
        {
            // It disposes the path it is given, so each call needs a fresh one.
            using (q) using (var b = Moved(Scaled(q, s), x, y))
            {
                Line(c, b, h.Shadow.A(.5f), 2.6f * s);
                Toy(c, b, h, lip * s, 0, false);
            }
        }
        void Ink(SKPath q, SKColor col, float w = 0)
        {
            using (q) using (var b = Moved(Scaled(q, s), x, y)) if (w > 0) Line(c, b, col, w * s);
            else Fill(c, b, col);
        }
        Part(Poly(6, (-30, -56), (30, -56), (14, -86), (-14, -86)), Pal.Steel, 3);
        Part(Circle(0, -94, 14), f is Feel.Worried or Feel.Wow or Feel.Dizzy ? Pal.Cherry : Pal.Honey, 3);
        Ink(Circle(-5, -99, 3.8f), SKColors.White.A(.9f));
        if (f == Feel.Dizzy) foreach (var (sx, sy, r) in new[] { (-66f, -74f, 15f), (66f, -78f, 17f), (-34f, -98f, 10f) }) Star(c, x + sx * s, y + sy * s, r * s);
        foreach (int d in new[] { -1, 1 }) Part(Block(d * 65, 2, 20, 40, 9), Pal.Steel, 3);
        Part(Block(0, -2, 130, 118, 46), Pal.Sky, 7);
        Ink(Block(-22, -51, 44, 7, 3.5f), SKColors.White.A(.6f));
        using (var scr = Moved(Scaled(Block(0, 3, 104, 78, 31), s), x, y)) Well(c, scr, Pal.Ink.Lip, 4 * s);
        var glow = Pal.Lagoon.Light;
        // Eyes and mouth shift together. At a look of 1 the right eye stands at 32 and, with the
        // widest radius of 13, ends at 45, inside the screen's edge at 52.
        float o = look * 9;
        foreach (int d in new[] { -1, 1 })
        {
            float ex = o + d * 23, ey = -3;
            // Invariant keeps the decimal point: a look of .25 makes o 2.25, and a decimal comma
            // would split that number in the path.
            if (f is Feel.Joy or Feel.Happy) Ink(Svg(Invariant($"M{ex - 10} {ey + 5} Q{ex} {ey - 13} {ex + 10} {ey + 5}")), glow, 8);
            else if (f == Feel.Dizzy) Ink(Svg(Invariant($"M{ex - 8} {ey - 8} l16 16 m0 -16 l-16 16")), glow, 7);
            else
            {
                float r = f == Feel.Wow ? 13 : 10;
                Ink(Oval(ex, ey, r, r * 1.2f), glow);
                Ink(Circle(ex + 3, ey - 5, 3.6f), SKColors.White);
                // Multiplying by d mirrors the brows, so that both have their inner ends 7 higher
                // than the outer ones.
                if (f is Feel.Worried or Feel.Sad) Ink(Svg(Invariant($"M{ex - d * 11} {ey - 23} L{ex + d * 9} {ey - 16}")), glow, 5.5f);
            }
        }
        Ink(f switch
        {
            Feel.Joy => Svg(Invariant($"M{o - 13} 18 L{o + 13} 18 Q{o + 10} 33 {o} 33 Q{o - 10} 33 {o - 13} 18 Z")),
            Feel.Wow => Oval(o, 25, 8, 10),
            Feel.Worried or Feel.Dizzy => Tube(Svg(Invariant($"M{o - 15} 26 Q{o - 8} 17 {o} 24 T{o + 15} 22")), 6),
            Feel.Sad => Tube(Svg(Invariant($"M{o - 12} 28 Q{o} 16 {o + 12} 28")), 6),
            _ => Tube(Svg(Invariant($"M{o - 12} 20 Q{o} 32 {o + 12} 20")), 6),
        }, glow);
    }
}
