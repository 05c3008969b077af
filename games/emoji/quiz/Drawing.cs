using System.Globalization;
using Tessarine.Games.Emoji.Mixer;

namespace Tessarine.Games.Emoji.Quiz;

/// <summary>
/// A picture put together from others, back to front, its parts parted by |: <c>@picture x y size turn</c> from the catalogue,
/// <c>#body mood x y size turn</c> from the mixer, or a sketch. Its space is that of a catalogue picture.
/// </summary>
static class Drawing
{
    public static void Paint(SKCanvas c, string text, float x, float y, float scale)
    {
        foreach (string part in text.Split('|', StringSplitOptions.TrimEntries))
        {
            if (part[0] is not ('@' or '#')) { Sketch.Paint(c, part, x, y, scale); continue; }
            // names may have two words; the numbers follow them
            string[] words = part[1..].Split(' ');
            int first = Array.FindIndex(words, w => char.IsDigit(w[^1]));
            float[] n = [.. words[first..].Select(w => float.Parse(w, CultureInfo.InvariantCulture))];
            var (px, py, r, turn) = (x + n[0] * scale, y + n[1] * scale, 50 * n[2] * scale, n.Length > 3 ? n[3] : 0);
            if (part[0] == '@') Catalogue.Draw(c, string.Join(' ', words[..first]), px, py, r, turn);
            else Faces.Draw(c, Faces.BodyCalled(words[0]), Faces.MoodCalled(words[1]), px, py, r, turn);
        }
    }
}
