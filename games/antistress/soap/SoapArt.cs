using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Soap;

/// <summary>Bars of soap in layers, their curls, and the knife.</summary>
static class SoapArt
{
    public const float SoapW = 400, SoapLayer = 66, SoapSlice = 38;
    public const int SoapSlices = 21;

    /// <summary>Soap is paler than candy and has only a soft shine.</summary>
    public static Hue SoapTone(Hue h) => new(h.Name, Pal.Mix(h.Light, SKColors.White, .62f), Pal.Mix(h.Light, h.Body, .06f), Pal.Mix(h.Light, h.Body, .62f), Pal.Mix(h.Body, h.Lip, .45f));

    /// <summary>The bar: layers from the foot up, each of thin slices. cut = slices already gone from the top layer, counted from the near end.</summary>
    public static void SoapBar(SKCanvas c, Spot p, Hue[] layers, int cut, int slices = SoapSlices)
    {
        var slice = new Solid(SoapW, SoapLayer, SoapSlice, 6, 6);
        for (int l = 0; l < layers.Length; l++)
            for (int i = 0; i < slices - (l == layers.Length - 1 ? cut : 0); i++)
                slice.Draw(c, p.Move(0, l * SoapLayer, (i - (slices - 1) / 2f) * SoapSlice), SoapTone(layers[l]), .35f);
    }

    /// <summary>A shaving rolled up over x, lying on the spot: r = outer radius; drift = how far it winds sideways, like a spring; ground = colour of its shadow.</summary>
    public static void SoapCurl(SKCanvas c, Spot p, float w, float r, float turns, Hue h, SKColor ground, float drift = 0, float start = -90)
    {
        using (var under = p.Lay(Block(0, r * .3f, (w + drift) * .96f, r * 1.8f, r * .5f), Vector3.Zero, Vector3.UnitX, Vector3.UnitZ)) Shadow(c, under, 8, 20, ground.A(ground.Alpha / 510f));
        int n = (int)(turns * 44);
        var a = new Vector3[n + 1];
        var b = new Vector3[n + 1];
        for (int i = 0; i <= n; i++)
        {
            float t = i / (float)n, q = r * (1 - (drift > 0 ? .35f : .68f) * t), x = drift * (t - .5f), half = w / 2 * (drift > 0 ? MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(2 * t - 1, 6))) : 1);
            var (s, k) = MathF.SinCos((start + 360 * turns * t) * MathF.PI / 180);
            a[i] = new(x - half, r + q * s, q * k);
            b[i] = new(x + half, r + q * s, q * k);
        }
        BentSheet.Draw(c, p, a, b, SoapTone(h), SoapTone(h), drift > 0 ? 5 : 7);
    }

    /// <summary>Broad flat blade, its cutting edge away from the player, a chunky grip at the right. The spot is the middle of the cutting edge.</summary>
    public static void SoapKnife(SKCanvas c, Spot p, float w)
    {
        var grip = Solid.Cylinder(35, 200, 26);
        var collar = Solid.Cylinder(28, 44, 8);
        var blade = new Solid(w, 10, 112, 4, 26);
        var edge = new Solid(w, 5, 60, 2, 12);
        Spot e = p.Move(0, 0, 26), b = p.Move(0, 3, 80), g = p.Move(w / 2 - 10, 14, 80);
        using (var s = blade.Outline(p.Move(0, 0, 74))) Shadow(c, s, 20, 20, Pal.Ink.Shadow.A(.32f));
        edge.Draw(c, e, Pal.Steel with { Light = SKColors.White, Body = SKColors.White });
        blade.Draw(c, b, Pal.Steel with { Light = Pal.Steel.Body, Body = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .14f) }, 0);
        using var face = blade.On(b, Side.Top, Block(0, 0, w - 4, 108, 24))!;
        c.Save();
        c.ClipPath(face, SKClipOperation.Intersect, true);
        foreach (var (x, t) in new[] { (-.34f, 70f), (-.2f, 20f), (.2f, 46f) })
        {
            using var ray = blade.On(b, Side.Top, Poly(1, (x * w, -70), (x * w + t, -70), (x * w + t - 60, 70), (x * w - 60, 70)))!;
            Fill(c, ray, SKColors.White.A(.8f));
        }
        c.Restore();
        using (var s = grip.Outline(g.Turn(0, 0, -90)))
        {
            c.Save();
            Shadow(c, s, 54, 30, Pal.Ink.Shadow.A(.3f));
            c.Restore();
        }
        collar.Draw(c, g.Turn(0, 0, -90), Pal.Honey);
        grip.Draw(c, g.Move(36, 0, 0).Turn(0, 0, -90), Pal.Cherry, .9f);
        using var ring = grip.On(g.Move(36, 0, 0).Turn(0, 0, -90), Side.Top, Circle(0, 0, 12));
        if (ring != null) Well(c, ring, Pal.Cherry.Lip, 4);
    }

    public static void SoapBubble(SKCanvas c, float x, float y, float r)
    {
        using var p = Circle(x, y, r);
        Shadow(c, p, r * .3f, r * .4f, Pal.Lagoon.Shadow.A(.1f));
        Fill(c, p, SKColors.White.A(.3f));
        Bevel(c, p, r * .16f, Pal.Guava.Light.A(.7f), Pal.Sky.Body.A(.6f));
        Line(c, p, SKColors.White.A(.85f), 4);
        using var g = Turned(Oval(x - r * .38f, y - r * .42f, r * .24f, r * .13f), -38, x - r * .38f, y - r * .42f);
        Fill(c, g, SKColors.White);
    }

    /// <summary>A blade rolls up the top layer.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .3f, () =>
    {
        var p = Spot.Table(0, 130, 48, 1.15f).Turn(-24);
        const int slices = 13, cut = 6;
        float at = (slices / 2f - cut) * SoapSlice;
        using (var under = new Solid(SoapW, 10, slices * SoapSlice, 5).Foot(p, 1.05f)) Shadow(c, under, 14, 26, Pal.Lagoon.Shadow.A(.6f));
        SoapBar(c, p, [Pal.Grape, Pal.Sky, Pal.Guava], cut, slices);
        SoapCurl(c, p.Move(0, 2 * SoapLayer, at - 46), SoapW, 86, 1.55f, Pal.Guava, SoapTone(Pal.Guava).Shadow);
        SoapKnife(c, p.Move(0, 2 * SoapLayer + 10, at - 10), 450);
        foreach (var (x, y, r) in new[] { (-330f, -210f, 50f), (-410f, -110f, 26f), (340f, -230f, 40f) }) SoapBubble(c, x, y, r);
    });
}
