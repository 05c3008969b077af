using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>
/// Anything long and round that is cut into slices: the roll seen from its cut end, and the slices. A roll takes some
/// ten milliseconds to paint: keep it as a picture.
/// </summary>
public static class Rolls
{
    /// <summary>Colours round the roll; many, so that stripes have clean edges.</summary>
    const int Stops = 1200;
    /// <summary>The roll is a row of discs, so far apart.</summary>
    const float Step = 1.5f;
    /// <summary>Each lies so far beneath the rim of the next one.</summary>
    const float Covered = 4;
    /// <summary>Cosine of the angle beyond which a disc lies behind the next one.</summary>
    const float Hidden = -.25f;

    static readonly float[] angles = [.. Enumerable.Range(0, Stops + 1).Select(k => 2 * MathF.PI * k / Stops)];
    static readonly Vector2[] ways = [.. angles.Select(a => new Vector2(MathF.Cos(a), MathF.Sin(a)))];
    /// <summary>How much each colour sees of the light, which stands a little to the left.</summary>
    static readonly float[] lit = [.. angles.Select(a => -MathF.Sin(a + .244f))];

    /// <summary>
    /// <paramref name="radius"/> and <paramref name="skin"/> get the distance from the front (0) to the back (1);
    /// skin also gets the angle in degrees, with the clock from the right.
    /// </summary>
    public static void Draw(SKCanvas c, SKPoint front, SKPoint back, Func<float, float> radius, Func<float, float, Hue> skin)
    {
        // in a small window the discs lie as close to the eye as in a large one
        float scale = new Vector2(c.TotalMatrix.ScaleX, c.TotalMatrix.SkewY).Length();
        int discs = Math.Max(1, (int)((front - back).Length / Step * Math.Clamp(scale, .3f, 1)));
        var away = Vector2.Normalize(new(back.X - front.X, back.Y - front.Y));
        SKColor[] colours = new SKColor[Stops + 1], soft = new SKColor[Stops + 1];
        using var ink = new SKPaint { IsAntialias = true };
        (SKPoint Middle, float Radius) Disc(int i)
        {
            float t = i / (float)discs;
            return (new(front.X + (back.X - front.X) * t, front.Y + (back.Y - front.Y) * t), radius(t));
        }
        for (int i = discs; i >= 0; i--)
        {
            var (at, r) = Disc(i);
            var (next, cover) = Disc(Math.Max(0, i - 1));
            // of most discs only the half away from the player is ever seen
            bool Seen(int k) => i == 0 || r > cover || Vector2.Dot(away, ways[k]) > Hidden;
            for (int k = 0; k <= Stops; k++)
                if (Seen(k)) colours[k] = Lit(skin(i / (float)discs, 360f * k / Stops), lit[k]);
            for (int k = 0; k <= Stops; k++)
                if (Seen(k)) soft[k] = Pal.Mix(Pal.Mix(colours[(k + Stops - 3) % Stops], colours[(k + 3) % Stops], .5f), Pal.Mix(colours[(k + Stops - 1) % Stops], colours[(k + 1) % Stops], .5f), .5f);
            using var shader = SKShader.CreateSweepGradient(at, soft);
            ink.Shader = shader;
            // and of that only the rim, which the next one leaves free
            using var seen = Build(b =>
            {
                b.FillType = SKPathFillType.EvenOdd;
                b.AddCircle(at.X, at.Y, r);
                if (i > 0) b.AddCircle(next.X, next.Y, MathF.Max(1, cover - Covered));
            });
            c.DrawPath(seen, ink);
        }
    }

    static SKColor Lit(Hue h, float up)
    {
        var tone = up > .55f ? Pal.Mix(h.Body, h.Light, (up - .55f) * 1.5f) : Pal.Mix(h.Body, h.Lip, (.55f - up) * .8f);
        return up > .86f ? Pal.Mix(tone, SKColors.White, (up - .86f) * 2.6f) : tone;
    }

    /// <summary>A slice: its rind swept down by <paramref name="thick"/>, then the cut face.</summary>
    /// <param name="face">Draws the face round 0,0 with radius 100.</param>
    /// <param name="flat">How far it lies: 1 faces the player, .6 lies on the board.</param>
    /// <param name="turn">Turns the face on the slice, <paramref name="lean"/> the whole.</param>
    /// <param name="side">Draws on the rind, in stage units round the middle of the face.</param>
    public static void Slice(SKCanvas c, float x, float y, float r, Hue rind, Action<SKCanvas> face, float thick,
        float flat = 1, float turn = 0, float lean = 0, Action<SKCanvas>? side = null)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(lean);
        using var top = Oval(0, 0, r, r * flat);
        Shadow(c, top, thick * 1.25f, thick * .7f, Pal.Ink.Shadow.A(.38f));
        using var body = Joined(Oval(0, 0, r, r * flat), Block(0, thick / 2, 2 * r, thick, 0), Oval(0, thick, r, r * flat));
        using (var shader = SKShader.CreateLinearGradient(new(-r, 0), new(r, 0),
            [rind.Lip, rind.Body, rind.Body, Pal.Mix(rind.Lip, rind.Shadow, .35f)], [0, .25f, .6f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = shader }) c.DrawPath(body, paint);
        if (side != null)
        {
            c.Save();
            c.ClipPath(body, SKClipOperation.Intersect, true);
            side(c);
            c.Restore();
        }
        c.Scale(r / 100, r / 100 * flat);
        c.RotateDegrees(turn);
        face(c);
        c.Restore();
    }
}
