/*
 * Throws up a short-lived puff of dust: Dust sets up a particle burst on the parent and emits its
 * puffs at once, all with the one shared picture.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

public static class Dusting
{
    static readonly Picture puff = new("dust", Box(0, 0, 40, 40), c =>
    {
        using var p = Circle(0, 0, 16);
        Fill(c, p, SKColors.White.A(.75f), 6);
    })
    { Margin = 6 };

    /// <summary>A small cloud where something lands; <paramref name="size"/> 1 fits a figure 300 high.</summary>
    public static Particles Dust(this SceneObject parent, Vector2 at, float size = 1, int puffs = 3) => parent.Fling("dust", at, p =>
    {
        p.Looks.Add(puff);
        (p.Gravity, p.Drag) = (-60, .97f);
    }, p =>
    {
        for (int i = 0; i < puffs; i++)
        {
            // Runs from -1 to 1 across the puffs: three give -1, 0 and 1. A single puff stays in
            // the middle, which also avoids dividing by zero.
            float side = puffs == 1 ? 0 : 2f * i / (puffs - 1) - 1;
            p.Emit(new(side * 8 * size, -4 * size), new Vector2(side * 190, -60 - 50 * (i % 2)) * size, .34f + .05f * (i % 3), size * (.7f + .2f * (i % 2)), look: 0, turn: 0);
        }
    });
}
