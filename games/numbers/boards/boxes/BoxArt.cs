/*
 * Draws the candies, the board and the points badge of the box game straight onto a canvas. Candy
 * and Badge draw round the origin, so the caller moves the canvas first; they also leave it
 * clipped or turned, so the caller has to save and restore it. Board works in scene coordinates,
 * with the squares placed by the function it is given.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.Boxes;

/// <summary>Cut candies, and the wooden board they are set into.</summary>
static class BoxArt
{
    public static readonly SKRect Frame = new(40, 316, 1040, 1308);

    /// <summary>Four facets round a flat top.</summary>
    /// <param name="dull">It fits nowhere: grey, without gloss, pressed down.</param>
    public static void Candy(SKCanvas c, Hue h, bool dull = false)
    {
        if (dull)
        {
            h = new("Dull", Pal.Mix(Pal.Steel.Body, Pal.Fern.Lip, .3f), Pal.Mix(Pal.Steel.Body, Pal.Fern.Lip, .3f), Pal.Mix(Pal.Steel.Lip, Pal.Fern.Lip, .3f), Pal.Steel.Shadow);
            // Shifts the canvas before anything is drawn, so shadow, body and facets sink
            // together.
            c.Translate(0, 4);
        }
        using var p = Block(0, 0, 101, 97, 24);
        Shadow(c, p, 12, 10, Pal.Wood.Shadow.A(.55f));
        Toy(c, p, h, 9, 0, false);
        // The facets reach out to 60, beyond the body of 101 by 97; the clip trims them to its
        // round corners. Their inner corners at 28 and 26 disappear under the flat top.
        c.ClipPath(p, SKClipOperation.Intersect, true);
        float gloss = dull ? .4f : 1;
        foreach (var (d, colour) in new[]
        {
            ("M-60 -60 L60 -60 L28 -26 L-28 -26 Z", SKColors.White.A(.42f * gloss)), ("M-60 60 L60 60 L28 26 L-28 26 Z", h.Lip.A(.62f)),
            ("M60 -60 L60 60 L28 26 L28 -26 Z", h.Lip.A(.28f)), ("M-60 -60 L-60 60 L-28 26 L-28 -26 Z", SKColors.White.A(.16f * gloss)),
        }) { using var facet = Svg(d); Fill(c, facet, colour); }
        using var top = Block(0, 0, 60, 56, 12);
        Grade(c, top, Pal.Mix(h.Light, h.Body, .55f), h.Body);
    }

    /// <summary>On the board of nine every other square of three by three is darker.</summary>
    public static void Board(SKCanvas c, int size, float pitch, Func<Spot, Vector2> place, Hue frame)
    {
        using (var p = Round(Frame, 60)) { if (frame == Pal.Wood) Wood(c, p, 22, 30); else Frames.Timber(c, p, frame, 0, 4, 22); }
        SKColor dark = Pal.Mix(frame.Lip, frame.Shadow, .3f), light = Pal.Mix(frame.Lip, frame.Body, .55f);
        for (int x = 0; x < size; x++) for (int y = 0; y < size; y++)
        {
            var at = place(new(x, y));
            using var w = Block(at.X, at.Y + 4, pitch - 6, pitch - 6, 24);
            // Square (4, 1) gives 1 + 0, odd and light; (4, 4) gives 2, even and dark. Other sizes
            // are dark throughout.
            Well(c, w, size != 9 || (x / 3 + y / 3) % 2 == 0 ? dark : light, 7);
        }
    }

    /// <summary>The burst with the points of a clear.</summary>
    public static void Badge(SKCanvas c, int points)
    {
        foreach (var (r, colour) in new[] { (172f, Pal.Honey.Body), (154f, Pal.Honey.Light), (130f, SKColors.White) })
        {
            // Outer and inner points alternate, so 28 of them make 14 tips.
            using var burst = Poly(12, [.. Enumerable.Range(0, 28).Select(i => At(0, 0, i % 2 == 0 ? r : r * .76f, i * 360f / 28 + 4))]);
            // True for the largest layer only, so the burst casts one shadow.
            if (r > 170) Shadow(c, burst, 14, 18, Pal.Wood.Shadow.A(.5f));
            Fill(c, burst, colour);
        }
        c.RotateDegrees(-7);
        Title(c, $"+{points}", 0, 0, points > 99 ? 96 : 118, SKColors.White, Pal.Honey.Light, Deep(Pal.Cherry), rim: .26f, lip: .09f);
    }
}
