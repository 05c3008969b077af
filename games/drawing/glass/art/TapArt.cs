using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>The tap around the middle of its mouth; drawn with its pipe coming from the left.</summary>
public static class TapArt
{
    public const float Size = .8f;
    /// <summary>Where the lever turns, in the world, seen from the mouth.</summary>
    public static readonly Vector2 Pivot = new Vector2(-92, 244) * Size / Field.Unit;

    static readonly Hue Steel = Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .16f), Lip = Pal.Mix(Pal.Steel.Lip, Pal.Steel.Shadow, .25f) };

    /// <param name="length">From the mouth to the wall, in stage units.</param>
    /// <param name="lean">Degrees that the mouth points away from the wall, so that a sideways flow surprises nobody.</param>
    public static Picture Pipe(float length, bool lava, float lean = 0)
    {
        float wall = -length / Size;
        return new($"tap {length:0} {lava} {lean:0}", new(-length - 20, -240 * Size, 90 * Size, 40 * Size), c =>
        {
            c.Scale(Size);
            c.ClipRect(new(wall - 6, -400, 200, 200));
            var metal = lava ? Steel with { Body = Pal.Mix(Pal.Ink.Light, Pal.Steel.Lip, .4f), Light = Pal.Steel.Body, Lip = Pal.Ink.Body } : Steel;
            using (var pipe = Tube(Svg($"M{wall - 30} -140 H-70 Q0 -140 0 -74 V-50"), 92)) Toy(c, pipe, metal, 13);
            using (var dark = Svg($"M{wall} -124 H-84 Q-20 -122 -16 -56")) Line(c, dark, metal.Lip.A(.42f), 15);
            using (var low = Svg($"M{wall} -106 H-88 Q-38 -104 -34 -54")) Line(c, low, SKColors.White.A(.5f), 7);
            using (var shine = Svg($"M{wall + 30} -166 H-66 Q-20 -164 2 -130")) Line(c, shine, SKColors.White, 13);
            if (length > 150) { using var plate = Block(wall + 26, -138, 44, 176, 18); Toy(c, plate, metal, 10); }
            using var stem = Block(-92, -214, 50, 60, 14);
            Toy(c, stem, metal, 6, 0, false);
            using var collar = Block(-92, -194, 100, 38, 16);
            Toy(c, collar, Pal.Honey, 8, 0, false);
            c.RotateDegrees(-lean, 0, -44);
            c.Translate(-lean * .5f, lean * .3f); // over the place where the drops begin
            using var mouth = Block(0, -16, 126, 56, 22);
            Toy(c, mouth, lava ? Pal.Tangerine : metal, 11);
            using var spark = Round(new(-46, -34, -6, -22), 6);
            Fill(c, spark, SKColors.White);
        });
    }

    /// <summary>The lever stands upright while the tap is closed.</summary>
    public static Picture Lever(bool lava) => new($"tap lever {lava}", Box(0, -20, 70, 200), c =>
    {
        c.Scale(Size);
        c.RotateDegrees(-90);
        using var lever = Block(26, 0, 176, 54, 27);
        Toy(c, lever, lava ? Pal.Ink : Pal.Cherry, 13);
        using var gloss = Block(50, -14, 84, 9, 4);
        Fill(c, gloss, SKColors.White.A(.6f));
        using var knob = Circle(0, 0, 22);
        Toy(c, knob, Pal.Cream, 6, 0, false);
    });
}
