using System.Globalization;
using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>
/// Draws a picture that is one line of text: statements parted by semicolons, drawn from back to front. Its space is 50 to each
/// side of 0,0, y down.
/// <code>
/// hue shape              a moulded part: lip by size, light from above, dark seam round it
/// hue0 to hue3 shape     flat paint in the hue's light, body, lip or shadow; it stays on the part before it, with ^ it is free
/// *hue shape             mirrored as well: draw the right half, get both
/// eyes gap y size cheeks x      smile x y half      shine x y rx ry turn      face MOOD
/// at x y size turn       moves all that follows; lips still point down
/// </code>
/// What a shape can be stands in <see cref="Shapes"/>.
/// </summary>
public static class Sketch
{
    static readonly SKColor blush = Pal.Mix(Pal.Cherry.Light, Pal.Guava.Body, .45f).A(.72f);

    /// <summary>The palette, and a few more that pictures of real things need.</summary>
    static readonly Dictionary<string, Hue> hues = new Hue[]
    {
        Pal.Cherry, Pal.Tangerine, Pal.Honey, Pal.Pear, Pal.Fern, Pal.Lagoon, Pal.Sky, Pal.Blueberry, Pal.Grape, Pal.Guava, Pal.Wood, Pal.Cream, Pal.Ink, Pal.Steel,
        Pale("Snow", Pal.Sky, .35f), Pale("Rose", Pal.Guava, .8f), Pale("Mint", Pal.Fern, .8f), Pale("Lilac", Pal.Grape, .9f), Cast.Peach,
        Dark("Cocoa", Pal.Wood), Dark("Moss", Pal.Fern), Dark("Brick", Pal.Cherry), Dark("Slate", Pal.Steel),
    }.ToDictionary(h => h.Name.ToLowerInvariant());

    static Hue Pale(string name, Hue h, float tint) => new(name, SKColors.White, Pal.Mix(SKColors.White, h.Light, tint), Pal.Mix(h.Body, h.Light, .35f), h.Lip);
    static Hue Dark(string name, Hue h) => new(name, h.Body, Pal.Mix(h.Lip, h.Body, .25f), Pal.Mix(h.Lip, h.Shadow, .55f), h.Shadow);

    public static Hue Hue(string name) => hues[name];

    public static void Paint(SKCanvas c, string text, float x, float y, float scale, float turn = 0)
    {
        SKPath? part = null;
        Run(c, text, Place(x, y, scale, turn), scale, ref part);
        part?.Dispose();
    }

    static SKMatrix Place(float x, float y, float scale, float turn) =>
        SKMatrix.CreateScale(scale, scale).PostConcat(SKMatrix.CreateRotationDegrees(turn)).PostConcat(SKMatrix.CreateTranslation(x, y));

    /// <param name="part">The moulded part that flat paint stays on.</param>
    static void Run(SKCanvas c, string text, SKMatrix at, float scale, ref SKPath? part)
    {
        foreach (string line in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            bool pair = line.StartsWith('*'), free = line.Contains('^');
            string[] parts = line.TrimStart('*', '^').Split(' ', 2);
            var (word, rest) = (parts[0], parts[1]);
            switch (word)
            {
                case "face":
                    // a mood paints on the part it finds, and leaves it as the last
                    var own = part == null ? null : new SKPath(part);
                    Run(c, Catalogue.Moods[rest], at, scale, ref own);
                    own?.Dispose();
                    continue;
                case "at":
                    var n = Numbers(rest);
                    at = Place(n[0], n[1], n.Or(2, 1), n.Or(3, 0)).PostConcat(at);
                    scale *= n.Or(2, 1);
                    continue;
                case "eyes" or "smile" or "shine":
                    Feature(c, word, Numbers(rest), at);
                    continue;
            }

            using var shape = Shapes.Outline(rest);
            using var both = pair ? Joined(new SKPath(shape), With(shape, SKMatrix.CreateScale(-1, 1))) : new SKPath(shape);
            var full = With(both, at);
            if (char.IsDigit(word[^1]))
            {
                c.Save();
                if (part != null && !free) c.ClipPath(part, SKClipOperation.Intersect, true);
                Fill(c, full, Tone(hues[word[..^1]], word[^1] - '0'));
                c.Restore();
                full.Dispose();
                continue;
            }
            Part(c, full, hues[word], scale);
            part?.Dispose();
            part = full;
        }
    }

    /// <summary>The outline of all moulded parts together, in the picture's own space.</summary>
    public static SKPath Silhouette(string text)
    {
        var (all, at) = (new SKPath(), SKMatrix.Identity);
        foreach (string line in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.TrimStart('*', '^').Split(' ', 2);
            if (parts[0] == "at")
            {
                var n = Numbers(parts[1]);
                at = Place(n[0], n[1], n.Or(2, 1), n.Or(3, 0)).PostConcat(at);
            }
            if (!hues.ContainsKey(parts[0])) continue;
            using var shape = Shapes.Outline(parts[1]);
            using var both = line.StartsWith('*') ? Joined(new SKPath(shape), With(shape, SKMatrix.CreateScale(-1, 1))) : new SKPath(shape);
            using var placed = With(both, at);
            using var before = all;
            all = before.Op(placed, SKPathOp.Union)!;
        }
        return all;
    }

    static SKColor Tone(Hue h, int tone) => tone switch { 0 => h.Light, 1 => h.Body, 2 => h.Lip, _ => h.Shadow };

    /// <summary>A soft dark seam parts it from what lies behind; the lip follows its size.</summary>
    static void Part(SKCanvas c, SKPath p, Hue h, float scale)
    {
        float lip = Math.Clamp(MathF.Min(p.Bounds.Width, p.Bounds.Height) * .11f, 2 * scale, 5.5f * scale);
        var seam = Deep(h).A(.8f);
        Line(c, p, seam, 3 * scale);
        Line(c, p, seam, 3 * scale, lip);
        Toy(c, p, h, lip, 0, false);
    }

    // ------------------------------------------------------------------ faces

    static void Feature(SKCanvas c, string word, float[] n, SKMatrix at)
    {
        void Flat(SKPath p, SKColor colour)
        {
            using (p) using (var full = With(p, at)) Fill(c, full, colour);
        }
        switch (word)
        {
            case "smile":
                Flat(Tube(Svg($"M{n[0] - n[2]} {n[1]} Q{n[0]} {n[1] + n[2] * 1.3f} {n[0] + n[2]} {n[1]}"), 4.5f), Pal.Ink.Lip);
                break;
            case "shine":
                Flat(Turned(Oval(n[0], n[1], n.Or(2, 8), n.Or(3, 4.5f)), n.Or(4, -35), n[0], n[1]), SKColors.White.A(.8f));
                break;
            default:
                float y = n[1], r = n[2], cheek = n.Or(3, 0);
                for (int side = -1; side <= 1; side += 2)
                {
                    float x = n.Or(4, 0) + side * n[0];
                    if (cheek > 0) Flat(Oval(x + side * r * 1.5f, y + r * 2, cheek, cheek * .68f), blush);
                    Flat(Oval(x, y, r, r * 1.2f), Pal.Ink.Lip);
                    Flat(Circle(x + r * .3f, y - r * .5f, r * .42f), SKColors.White);
                }
                break;
        }
    }

    internal static float[] Numbers(string text) =>
        [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(v => float.Parse(v, CultureInfo.InvariantCulture))];
    internal static float Or(this float[] numbers, int i, float otherwise) => i < numbers.Length ? numbers[i] : otherwise;
}
