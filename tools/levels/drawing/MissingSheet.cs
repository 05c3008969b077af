/*
 * Draws every picture twice into one PNG, on the left the sketch without its missing parts, on the
 * right the finished picture, and saves it under the first entry of wanted.More, else as
 * missing.png.
 */
using SkiaSharp;
using Tessarine.Games.Drawing.Missing;
using static Tessarine.Engine.Kit;

namespace Tessarine.Levels;

/// <summary>The pictures of the missing part, each sketch beside what becomes of it.</summary>
static class MissingSheet
{
    const int Columns = 5;
    const float Wide = 204, High = 290, Gap = 8;

    [Makes("missing")]
    public static string Save(Wanted wanted)
    {
        string path = wanted.More.FirstOrDefault() ?? "missing.png";
        var all = PictureText.All;
        float cell = 2 * Wide + 2 * Gap;
        // Whole-number division rounds up to full rows: 11 pictures give (11 + 4) / 5 = 3 rows,
        // 894 high.
        using var surface = SKSurface.Create(new SKImageInfo((int)(Columns * cell), (int)((all.Count + Columns - 1) / Columns * (High + Gap))));
        var c = surface.Canvas;
        c.Clear(SKColors.White);
        for (int i = 0; i < all.Count; i++)
            foreach (bool done in new[] { false, true })
            {
                c.Save();
                c.Translate(i % Columns * cell + (done ? Wide : 0), i / Columns * (High + Gap));
                // Clear fills all that the clip lets through, so without this each new sketch
                // would wipe the pictures drawn before it.
                c.ClipRect(new(0, 0, Wide, High));
                c.Translate(Wide / 2, 156);
                if (done) PictureArt.Ground(c, all[i]); else c.Clear(PictureArt.Paper);
                PictureArt.Draw(c, all[i], done, which: p => done || p.Layer != Layer.Missing);
                if (!done) Text(c, $"{i + 1}", -84, -138, 18, Pal.Ink.Lip);
                c.Restore();
            }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        using var file = File.Create(path);
        data.SaveTo(file);
        return $"{all.Count} pictures: {path}";
    }
}
