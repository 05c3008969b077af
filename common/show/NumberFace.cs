using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Numbered pieces sleep until something wakes them, and laugh when two have become one.</summary>
public enum NumberFace { None, Awake, Joy }

public static class NumberFaces
{
    /// <summary>How far the number sinks to make room for the eyes, and how much smaller it is then; by the piece's width.</summary>
    public const float Sinks = .16f, Smaller = .86f;

    /// <summary>Two eyes above the number of a piece; s = its width.</summary>
    /// <param name="look">Where they look, up to 1 to each side.</param>
    public static void Eyes(SKCanvas c, float x, float y, float s, NumberFace face, Vector2 look = default)
    {
        if (face == NumberFace.None) return;
        foreach (int d in new[] { -1, 1 })
        {
            float ex = x + d * s * .17f, ey = y - s * .24f;
            if (face == NumberFace.Joy)
            {
                using var laugh = Build(b => b.AddArc(Box(ex, ey + s * .04f, s * .19f, s * .2f), 195, 150));
                Line(c, laugh, SKColors.White, s * .11f);
                Line(c, laugh, Pal.Ink.Lip, s * .055f);
                continue;
            }
            float px = ex + look.X * s * .04f, py = ey + s * (.015f + look.Y * .04f);
            using SKPath eye = Oval(ex, ey, s * .12f, s * .14f), pupil = Oval(px, py, s * .07f, s * .09f), light = Circle(px + s * .028f, py - s * .045f, s * .028f);
            Fill(c, eye, SKColors.White);
            Fill(c, pupil, Pal.Ink.Lip);
            Fill(c, light, SKColors.White);
        }
    }
}
