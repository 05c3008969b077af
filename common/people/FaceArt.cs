/*
 * Paints a face in layers, each over the one before: hood opening, mask, eyes with brows and
 * cheeks, mouth, teeth, moustache. Costume.Face keeps the result as one picture for each feeling
 * and blink, inside -47 to 47 across and -27 to 43 down, so new features have to fit there. Dress
 * decides which extras appear, Feel the shapes of eyes, brows and mouth.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Nine feelings. Around the middle of the head; the whole face slides aside when the figure looks there.</summary>
static class FaceArt
{
    const float Eyes = 20, High = 4, Mouth = 23;
    static readonly float[] sides = [-1, 1];
    static readonly SKColor ink = Pal.Ink.Lip;

    public static void Draw(SKCanvas c, Dress d, Feel feel, bool blinks)
    {
        // HeadArt.Skull paints no skin under a hood, so this opening supplies it, and it slides
        // along with the face.
        if (d.Style == Hair.Hood)
        {
            using var open = Block(0, 7, 90, 66, 31);
            Well(c, open, d.Skin.Body, 3);
        }
        if (d.Mask)
        {
            using var mask = Svg("M-47 -2 C-30 -15 -12 -11 0 -7 C12 -11 30 -15 47 -2 C46 16 22 24 0 10 C-22 24 -46 16 -47 -2 Z");
            Fill(c, mask, d.Scarf is null ? Pal.Ink.Body : Pal.Cherry.Lip);
        }
        foreach (float side in sides)
        {
            Eye(c, side * Eyes, d.Mask, feel, blinks);
            // Y runs down, so the inner ends at -16 are raised above the outer ones at -10; the
            // angry brows below drop inwards instead, from -13 to -5.
            if (feel is Feel.Worried or Feel.Sad) Draw(c, $"M{side * 29} -10 L{side * 13} -16", ink, 5);
            if (feel is Feel.Angry or Feel.Sly) Draw(c, $"M{side * 32} -13 L{side * 11} -5", ink, 7);
            using var cheek = Oval(side * 34, 18, 8, 5.5f);
            // Skin is matched by name, so a Pear with single colours changed still gets the Fern
            // cheeks.
            Fill(c, cheek, d.Skin.Name == Pal.Pear.Name ? Pal.Fern.Lip.A(.4f) : Pal.Cherry.Body.A(.45f));
        }
        Lips(c, feel);
        // The "or" belongs to the pattern: horns are required for both feelings. The teeth point
        // upwards, from about y 29 to 18, over the mouth.
        if (d.Style == Hair.Horns && feel is Feel.Angry or Feel.Sad)
            foreach (float side in sides)
            {
                using var tooth = Poly(1.5f, (side * 12, Mouth + 7), (side * 4, Mouth + 5), (side * 8, Mouth - 5));
                Fill(c, tooth, SKColors.White);
            }
        // Comes after the mouth and partly covers it: at the middle it ends at y 25, while a happy
        // mouth dips to 29.
        if (d.Style == Hair.Cap)
        {
            using var moustache = Svg("M0 18 C8 12 22 17 25 28 C14 31 6 29 0 25 C-6 29 -14 31 -25 28 C-22 17 -8 12 0 18 Z");
            Fill(c, moustache, Pal.Wood.Shadow);
        }
    }

    static void Eye(SKCanvas c, float x, bool mask, Feel feel, bool blinks)
    {
        var line = mask ? SKColors.White : ink;
        // Joy, Sleepy and Dizzy are tested before the blink, so these eyes look the same with or
        // without one.
        if (feel == Feel.Joy) Draw(c, $"M{x - 9} {High + 4} Q{x} {High - 10} {x + 9} {High + 4}", line, 6);
        else if (feel == Feel.Sleepy) Draw(c, $"M{x - 9} {High - 4} Q{x} {High + 10} {x + 9} {High - 4}", line, 6);
        else if (feel == Feel.Dizzy) Draw(c, $"M{x - 7} {High - 7} L{x + 7} {High + 7} M{x + 7} {High - 7} L{x - 7} {High + 7}", line, 6);
        else if (blinks) Draw(c, $"M{x - 8} {High + 2} Q{x} {High + 5} {x + 8} {High + 2}", line, 5);
        else
        {
            // Without a mask the pupil lies straight on the skin and grows from 8 to 9.6 for Wow;
            // with one it stays 6.4 and only the white grows.
            float big = feel == Feel.Wow ? 1.2f : 1, r = mask ? 6.4f : 8 * big;
            using SKPath white = Oval(x, High, 11 * big, 12 * big), pupil = Oval(x, High + 1, r, r * 1.25f), spark = Circle(x + 2.6f, High - 3.4f, 3.2f);
            if (mask) Fill(c, white, SKColors.White);
            Fill(c, pupil, ink);
            Fill(c, spark, SKColors.White);
        }
    }

    static void Lips(SKCanvas c, Feel feel)
    {
        const float y = Mouth;
        switch (feel)
        {
            case Feel.Happy: Draw(c, $"M-10 {y} Q0 {y + 12} 10 {y}", ink, 5.5f); break;
            case Feel.Sly: Draw(c, $"M-10 {y + 5} Q4 {y + 10} 13 {y - 2}", ink, 5.5f); break;
            case Feel.Sad: Draw(c, $"M-9 {y + 9} Q0 {y - 2} 9 {y + 9}", ink, 5.5f); break;
            case Feel.Angry: Draw(c, $"M-13 {y + 8} Q0 {y + 1} 13 {y + 8}", ink, 5.5f); break;
            // T mirrors the last control point: -6,21 about 0,29 gives 6,37, so the second half of
            // the wave bends down.
            case Feel.Worried or Feel.Dizzy: Draw(c, $"M-12 {y + 6} Q-6 {y - 2} 0 {y + 6} T12 {y + 6}", ink, 5.5f); break;
            case Feel.Wow or Feel.Sleepy:
                using (var o = feel == Feel.Wow ? Oval(0, y + 6, 7, 9) : Circle(0, y + 6, 4.5f)) Fill(c, o, ink);
                break;
            case Feel.Joy:
                using (SKPath laugh = Svg($"M-14 {y - 2} Q0 {y + 2} 14 {y - 2} Q13 {y + 19} 0 {y + 19} Q-13 {y + 19} -14 {y - 2} Z"), tongue = Oval(0, y + 19, 10, 8))
                {
                    Fill(c, laugh, ink);
                    c.Save();
                    // The tongue spans y 34 to 50 but the mouth ends at 42; the clip keeps just
                    // what lies inside, and Restore lifts it again.
                    c.ClipPath(laugh, SKClipOperation.Intersect, true);
                    Fill(c, tongue, Pal.Cherry.Body);
                    c.Restore();
                }
                break;
        }
    }

    static void Draw(SKCanvas c, string way, SKColor colour, float width)
    {
        using var p = Svg(way);
        Line(c, p, colour, width);
    }
}
