/*
 * Draws keyboard keys and small sample keyboards, and holds the tables of styles and rows.
 * TypingKey paints one key from the bottom up: the lit hole, the cap through KeyCap, then
 * TypingSign on the dish that KeyCap hands back. TypingCard and Card build their samples from the
 * same TypingKey. Nothing about a key is remembered here; press and glow come in with each call.
 * The key names in TypingRows tie it together: TypingHue, TypingSign and the controller's Kind all
 * test for them, so a renamed key must change in each.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>Keys, their signs and the six styles.</summary>
static class KeyArt
{
    /// <summary>One keyboard: its case, its letter keys, its special keys, the lamp under each row, how round the caps are.</summary>
    public record TypingStyle(Hue Case, Hue Plate, Hue[] Letters, Hue[] Special, Hue[] Lamps, float Round = 22);

    /// <summary>
    /// The place in this list is the style's number, by which the controller also picks the voice
    /// from KeyVoice.All; the two must stay in step. Colour lists may have any length but zero,
    /// since they are indexed by remainder.
    /// </summary>
    public static readonly TypingStyle[] TypingStyles = [
        new(Pal.Sky, Pal.Blueberry, [Pal.Cream], [Pal.Guava, Pal.Honey, Pal.Fern], [Pal.Guava, Pal.Tangerine, Pal.Honey, Pal.Fern, Pal.Sky, Pal.Grape]),
        new(Pal.Wood, Pal.Wood, [Pal.Ink], [Pal.Cherry], [Pal.Honey], 44),
        new(Pal.Guava, Pal.Grape, [Pal.Guava, Pal.Lagoon, Pal.Honey, Pal.Grape], [Pal.Sky], [Pal.Guava], 36),
        new(Pal.Ink, Pal.Ink, [Pal.Blueberry, Pal.Grape], [Pal.Lagoon], [Pal.Sky]),
        new(Pal.Fern, Pal.Fern, [Pal.Pear], [Pal.Cherry], [Pal.Honey], 30),
        new(Pal.Cream, Pal.Lagoon, [Pal.Cherry, Pal.Tangerine, Pal.Honey, Pal.Fern, Pal.Sky], [Pal.Grape], [Pal.Lagoon], 44),
    ];

    /// <summary>Rows of keys, each as name and width; ten units fill a row.</summary>
    public static readonly (string Key, float W)[][] TypingRows = [
        [.. "1234567890".Select(k => (k.ToString(), 1f))], [.. "qwertyuiop".Select(k => (k.ToString(), 1f))],
        [("Caps", 1), .. "asdfghjkl".Select(k => (k.ToString(), 1f))], [("Shift", 1.5f), .. "zxcvbnm".Select(k => (k.ToString(), 1f)), ("Back", 1.5f)],
        [("Tab", 1.5f), (",", 1), ("Space", 4), (".", 1), ("Enter", 2.5f)], [("Ctrl", 2.5f), ("Tess", 2.5f), ("Alt", 2.5f), ("Del", 2.5f)]];

    /// <summary>One key, its foot centred on x, y. glow 0..1: how bright the lamp beneath it burns.</summary>
    public static void TypingKey(SKCanvas c, float x, float y, float w, float d, string key, Hue hue, Hue lamp, float press, float round, float glow)
    {
        var p = Spot.Table(x, y, 60);
        // .866 is the sine of 60 degrees, the tilt given above. It makes up for the
        // foreshortening: a depth of 98 becomes about 113.
        float deep = d / .866f;
        // Only this call's copy is softened. It keeps the name Cream, by which TypingSign still
        // knows it as a light key.
        if (hue.Name == "Cream") hue = hue with { Lip = Pal.Mix(hue.Lip, hue.Body, .3f) };
        using (var hole = new Solid(w, 64, deep, 10, round, 8, 2).Foot(p, 1.05f))
        {
            Shadow(c, hole, 8, 26 + 22 * glow, Pal.Mix(lamp.Body, Pal.Mix(lamp.Light, SKColors.White, .4f), glow).A(.85f + .15f * glow));
            // Any press at all outshines the glow: the hole then takes one fixed bright colour,
            // however far the key is down.
            Fill(c, hole, press > 0 ? Pal.Mix(lamp.Light, SKColors.White, .6f) : Pal.Mix(lamp.Body, Pal.Mix(lamp.Light, SKColors.White, .5f), glow));
        }
        // The dish has already sunk with the cap, so a sign centred on its bounds goes down with
        // the key.
        using var dish = KeyCap(c, p, w, deep, hue, press, 64, round);
        if (key != "") TypingSign(c, key, dish.Bounds.MidX, dish.Bounds.MidY, hue);
    }

    /// <summary>
    /// Letters run diagonally through their colours: with four of them, row 2, column 3 gives 5 % 4
    /// = 1, the second. Special keys fall into three groups, Enter and Tab at 2, Back, Shift and
    /// Caps at 0, the rest at 1; a style with a single special colour brings them all to 0.
    /// </summary>
    public static Hue TypingHue(TypingStyle s, string key, int row, int column) =>
        key.Length == 1 || key == "Space" ? s.Letters[(row + column) % s.Letters.Length] : s.Special[(key is "Enter" or "Tab" ? 2 : key is "Back" or "Shift" or "Caps" ? 0 : 1) % s.Special.Length];

    /// <summary>Two short rows of a style, for its card.</summary>
    public static void TypingCard(SKCanvas c, TypingStyle s)
    {
        using (var body = Block(0, 0, 204, 160, 34)) Toy(c, body, s.Case, 9);
        using (var plate = Block(0, 2, 184, 138, 24)) Well(c, plate, Pal.Mix(s.Plate.Shadow, s.Plate.Lip, .25f), 5);
        // The keys are laid out at nearly full size and shrunk together. Four of them reach 185 to
        // each side, about 85 after scaling, which fits the plate's 92.
        c.Save();
        c.Scale(.46f);
        // The eighth key has no letter and shows the first special colour instead.
        for (int r = 0; r < 2; r++) for (int k = 0; k < 4; k++)
            TypingKey(c, -141 + k * 94, -58 + r * 136, 88, 98, r == 0 ? "qwer"[k].ToString() : k < 3 ? "asd"[k].ToString() : "",
                r == 1 && k == 3 ? s.Special[0] : s.Letters[(r + k) % s.Letters.Length], s.Lamps[r % s.Lamps.Length], 0, s.Round, .2f);
        c.Restore();
    }

    /// <summary>
    /// The key must not be empty, as the default case cuts off its first letter; TypingKey leaves
    /// the call out for a blank key.
    /// </summary>
    public static void TypingSign(SKCanvas c, string key, float x, float y, Hue hue)
    {
        // Chosen by name, not by brightness: another pale hue gets white ink with a rim unless it
        // is added here.
        bool light = hue.Name is "Cream" or "Honey" or "Pear";
        var ink = light ? Pal.Ink.Lip : SKColors.White;
        var rim = Deep(hue);
        void Icon(string d, float width = 11)
        {
            using var l = Moved(Svg(d), x, y);
            // Drawn first and 9 wider, so 4.5 of rim shows on either side of the ink.
            if (!light) Line(c, l, rim, width + 9);
            Line(c, l, ink, width);
        }
        // Paired by position, so both need the same length and order: 7 stands at index 6 and goes
        // with =. A comma or full stop is in neither and stands alone.
        const string digits = "1234567890", signs = "!?&*+-=(:)";
        switch (key)
        {
            case "Space":
                Icon("M-60 -8 V10 H60 V-8");
                break;
            case "Shift":
                Icon("M0 28 V-22 M-24 2 L0 -24 L24 2");
                break;
            case "Caps":
                Icon("M0 8 V-26 M-18 -8 L0 -28 L18 -8 M-16 28 H16", 9);
                break;
            case "Tab":
                Icon("M-32 0 H22 M6 -18 L24 0 L6 18 M38 -20 V20");
                break;
            case "Back":
                Icon("M34 0 H-30 M-10 -20 L-30 0 L-10 20");
                break;
            case "Enter":
                Icon("M48 -24 V6 H-40 M-18 -16 L-40 6 L-18 28", 13);
                break;
            case "Tess":
                Kit.Tess(c, x, y + 4, 27, Mood.Happy);
                break;
            default:
                // a digit has its sign above it; with Shift they change places
                int digit = key.Length == 1 ? digits.IndexOf(key[0]) : -1, sign = key.Length == 1 ? signs.IndexOf(key[0]) : -1;
                bool two = digit >= 0 || sign >= 0;
                // A lone sign is largest and centred; one of a pair moves down 18 to leave room
                // for its small partner above.
                float size = key.Length > 1 ? 44 : two ? 46 : 56, dy = two ? 18 : 0;
                if (two) Text(c, (digit >= 0 ? signs[digit] : digits[sign]).ToString(), x, y - 24, 34, Pal.Mix(ink, hue.Lip, .45f));
                if (light) Text(c, key.ToUpperInvariant()[..1] + key[1..], x, y + dy, size, ink);
                else Title(c, key.ToUpperInvariant()[..1] + key[1..], x, y + dy, size, SKColors.White, SKColors.White, rim, rim: .2f, lip: .04f);
                break;
        }
    }

    /// <summary>A key goes down and lights up.</summary>
    public static void Card(SKCanvas c)
    {
        using (var body = Block(0, -4, 216, 180, 34)) Toy(c, body, Pal.Sky, 10);
        using (var plate = Block(0, -4, 196, 160, 24)) Well(c, plate, Pal.Mix(Pal.Blueberry.Shadow, Pal.Blueberry.Lip, .25f), 6);
        Frames.Small(c, 0, -2, .61f, () =>
        {
            string[][] rows = [["q", "w", "e"], ["h", "i", "Tess"]];
            for (int r = 0; r < 2; r++) for (int k = 0; k < 3; k++)
            {
                // Only the Tess key is down, which shows a pressed and lit key beside resting
                // ones.
                bool down = r == 1 && k == 2;
                TypingKey(c, (k - 1) * 100, -44 + r * 122, 94, 96, rows[r][k], down ? Pal.Honey : r == 1 ? Pal.Guava : Pal.Cream, Pal.Honey, down ? 1 : 0, 22, down ? .8f : .2f);
            }
        });
    }

    /// <summary>A key cap on its plate: the body leans inwards, its top is a shallow dish. press 0..1 sinks it into its hole. Returns the dish, for the letter.</summary>
    public static SKPath KeyCap(SKCanvas c, Spot p, float w, float d, Hue hue, float press = 0, float high = 64, float round = 22)
    {
        var cap = new Solid(w, high, d, 10, round, 8, 2);
        // Taken from the resting place, before the cap sinks, because this outline is the edge
        // below which the cap is cut off.
        using var seat = cap.Outline(p);
        // A full press goes down .6 of the height: 38.4 of 64, so the cap still stands out of its
        // hole.
        var sunk = p.Move(0, -high * .6f * press, 0);
        // what sinks below the plate is hidden
        c.Save();
        c.ClipPath(seat, SKClipOperation.Intersect, true);
        cap.Draw(c, sunk, hue);
        c.Restore();
        // The dish keeps 20 clear at each side and 21 at front and back, so a cap must be wider
        // than 40 and deeper than 42. Its corners follow the cap's, 22 giving 16, but never go
        // below 12.
        using var flat = Block(0, 0, w - 40, d - 42, MathF.Max(12, round - 6));
        var dish = cap.On(sunk, Side.Top, flat)!;
        Grade(c, dish, Pal.Mix(hue.Body, hue.Lip, .08f), Pal.Mix(hue.Body, hue.Light, .5f));
        // The path is left open for the caller, who has to dispose of it, as TypingKey does.
        return dish;
    }
}
