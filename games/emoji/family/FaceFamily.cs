using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji;

/// <summary>What the games of the face family share: picture cards, plugs, rubber bands.</summary>
static class FaceFamily
{
    /// <summary>The question mark of the family: honey, moulded, dark rim.</summary>
    public static void Question(SKCanvas c, float x, float y, float r, float turn = 0)
    {
        using var text = Turned(Moved(TextPath("?", r * 2.5f), x, y + r * .9f), turn, x, y);
        using var fat = Tube(text, r * .2f);
        using var p = text.Op(fat, SKPathOp.Union)!;
        for (float d = r * .14f; d >= 0; d -= 1.5f)
        {
            c.Save();
            c.Translate(0, d);
            Line(c, p, Deep(Pal.Tangerine), r * .3f);
            c.Restore();
        }
        Toy(c, p, Pal.Honey, r * .1f, 0, false);
    }

    /// <summary>A picture card with its field; face = picture size.</summary>
    public static void PictureCard(SKCanvas c, SKRect r, string picture, Hue field, float face)
    {
        var f = EmptyCard(c, r, field);
        Ground(c, f, field, face);
        Catalogue.Draw(c, picture, f.MidX, f.MidY - 4, face);
    }

    /// <summary>The same without a picture; gives the place of its field.</summary>
    public static SKRect EmptyCard(SKCanvas c, SKRect r, Hue field)
    {
        using (var all = Round(r, 52)) Shadow(c, all, 26, 26, Pal.Ink.Shadow.A(.34f));
        using (var all = Round(r, 52)) Toy(c, all, Pal.Cream, 16, 0, false);
        var f = SKRect.Inflate(r, -14, -14);
        Field(c, f, 40, field);
        return f;
    }

    /// <summary>The soft shadow beneath a picture on its field.</summary>
    public static void Ground(SKCanvas c, SKRect f, Hue field, float face)
    {
        using var ground = Oval(f.MidX, f.MidY + face * 1.08f, face * .8f, face * .13f);
        Fill(c, ground, field.Shadow.A(.3f), face * .12f);
    }

    /// <summary>The calm ground behind a catalogue picture: the pale tone of one hue, lighter in the middle.</summary>
    public static void Field(SKCanvas c, SKRect r, float radius, Hue h)
    {
        using var p = Round(r, radius);
        Grade(c, p, Pal.Mix(h.Light, SKColors.White, .3f), Pal.Mix(h.Light, h.Body, .3f));
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        using var halo = Circle(r.MidX, r.MidY, MathF.Min(r.Width, r.Height) * .36f);
        Fill(c, halo, SKColors.White.A(.5f), r.Height * .3f);
        c.Restore();
        Bevel(c, p, 4, h.Lip.A(.3f), SKColors.White.A(.3f));
    }

    /// <summary>A plug: the dot that a band starts from. Free plugs are cream, joined ones take the colour of their band.</summary>
    public static void Plug(SKCanvas c, float x, float y, Hue? h, float glow = 0)
    {
        if (glow > 0)
        {
            using var g = Circle(x, y, 74);
            Fill(c, g, Pal.Honey.Light.A(.9f * glow), 34);
            using var ring = Circle(x, y + 3, 62);
            Line(c, ring, SKColors.White, 10);
        }
        using var socket = Circle(x, y, 48);
        Toy(c, socket, Pal.Cream, 9);
        using var well = Circle(x, y, 36);
        Well(c, well, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Body, .3f), 7);
        if (h is { } hue) Ball(c, x, y - 2, 30, hue, false);
    }

    /// <summary>A rubber band between two points: the further it is pulled, the thinner its middle. bow: how far it swings aside.</summary>
    public static void Band(SKCanvas c, SKPoint a, SKPoint b, Hue h, float bow = 0, float full = 34, bool moving = false)
    {
        float dx = b.X - a.X, dy = b.Y - a.Y, len = MathF.Sqrt(dx * dx + dy * dy), nx = -dy / len, ny = dx / len, thin = Math.Clamp(1 - len / 1800, .5f, 1);
        var l = new List<SKPoint>();
        var r = new List<SKPoint>();
        var mid = new List<SKPoint>();
        for (int i = 0; i <= 48; i++)
        {
            float t = i / 48f, s = MathF.Max(0, MathF.Sin(t * MathF.PI)), w = full / 2 * (1 + (thin - 1) * MathF.Pow(s, .6f)), x = a.X + dx * t + nx * bow * s, y = a.Y + dy * t + ny * bow * s;
            l.Add(new(x + nx * w, y + ny * w));
            r.Insert(0, new(x - nx * w, y - ny * w));
            if (i is > 4 and < 44) mid.Add(new(x - w * .3f, y - w * .3f));
        }
        using var body = Build(q => q.AddPoly([.. l, .. r], true));
        if (moving)
        {
            // painted anew with each picture: the same band without its soft parts
            Fill(c, body, Pal.Ink.Shadow.A(.2f), 0, 24);
            Fill(c, body, h.Lip, 0, 7);
            Fill(c, body, Pal.Mix(h.Body, h.Light, .12f));
        }
        else
        {
            Shadow(c, body, 24, 16, Pal.Ink.Shadow.A(.4f));
            Line(c, body, h.Shadow.A(.55f), 5);
            Toy(c, body, h, 8, 0, false);
        }
        using var g = Build(q => q.AddPoly([.. mid], false));
        Line(c, g, SKColors.White.A(.5f), 5);
    }
}
