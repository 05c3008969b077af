using Tessarine.Games.Sorting.Stacks;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>What the posts stand in: a dark frame, and a wooden shelf for each row. Measured from the stage's corner.</summary>
static class RackArt
{
    public static readonly Hue Case = Pal.Ink with { Light = Pal.Mix(Pal.Ink.Light, Pal.Steel.Lip, .4f), Body = Pal.Mix(Pal.Ink.Body, Pal.Ink.Light, .55f) };
    public static readonly SKColor Inside = Pal.Mix(Pal.Ink.Body, Pal.Ink.Lip, .35f);
    static readonly SKRect Frame = new(40, 190, 1040, 1676);
    const float ShelfLeft = 22, ShelfRight = 1058, Behind = 38, Depth = 74, Front = 50;
    /// <summary>What a shelf takes below the feet of its posts.</summary>
    public const float BelowFeet = Depth - Behind + Front + 14;

    public static Picture Back(Hue wall) => new($"screw rack {wall.Name}", new(40, 190, 1040, 1700), c =>
    {
        using (var p = Round(Frame, 60))
        {
            Shadow(c, p, 26, 40, Pal.Ink.Shadow.A(.4f));
            Toy(c, p, Case with { Light = Pal.Mix(Case.Light, wall.Light, .3f), Body = Pal.Mix(Case.Body, wall.Lip, .5f), Lip = Pal.Mix(Case.Lip, wall.Shadow, .5f) }, 18, 0, false);
        }
        using (var w = Round(new(54, 206, 1026, 1660), 48)) Well(c, w, Pal.Mix(Inside, wall.Shadow, .6f), 12);
        foreach (float y in new[] { 560f, 1300f }) { using var g = Oval(540, y, 380, 200); Fill(c, g, Pal.Mix(Pal.Ink.Light, wall.Lip, .5f).A(.62f), 190); }
    });

    /// <summary>A shelf; the feet of its posts stand at height 0.</summary>
    public static Picture Shelf { get; } = new("screw shelf", new(ShelfLeft, -Behind, ShelfRight, BelowFeet), c => StackArt.Plank(c, ShelfLeft, ShelfRight, -Behind, Depth, Front));
}
