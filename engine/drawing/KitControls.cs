namespace Tessarine.Engine;

/// <summary>Faces of controls. <c>press</c> from 0 to 1 sinks them into their lip.</summary>
public static partial class Kit
{
    public static void Pill(SKCanvas c, string text, SKRect r, Hue h, float press = 0, float size = 0, Sign? icon = null)
    {
        if (size <= 0) size = r.Height * .43f;
        float lip = r.Height * .12f, sink = lip * press, radius = r.Height * .42f;
        using var p = Round(r, radius);
        Toy(c, p, h, lip, press);
        using var gloss = Round(new(r.Left + radius * .7f, r.Top + r.Height * .1f + sink, r.Right - radius * .7f, r.Top + r.Height * .26f + sink), r.Height * .1f);
        Fill(c, gloss, SKColors.White.A(.28f));
        float x = r.MidX, y = r.MidY + sink;
        if (icon != null)
        {
            float room = size * 1.35f;
            icon(c, x - (TitleWidth(text, size) + room) / 2 + size * .5f, y, size * .5f, Deep(h));
            x += room / 2;
        }
        Title(c, text, x, y, size, SKColors.White, Pal.Mix(SKColors.White, h.Light, .3f), Deep(h), rim: .2f, lip: .05f);
    }

    /// <summary>The square one with a sign; <paramref name="r"/> is half its width, at least 52.</summary>
    public static void RoundButton(SKCanvas c, float x, float y, float r, Hue h, Sign icon, float press = 0)
    {
        float lip = r * .2f;
        using var p = Block(x, y, r * 2, r * 2, r * .72f);
        Toy(c, p, h, lip, press);
        icon(c, x, y + lip * press, r * .56f, Deep(h));
    }

    /// <summary>What the knob of a switch slides in, around 0,0.</summary>
    public static void ToggleTrack(SKCanvas c, float w, float h, bool on)
    {
        using var track = Block(0, 0, w, h, h / 2);
        Well(c, track, on ? Pal.Fern.Body : Pal.Mix(Pal.Ink.Light, Pal.Steel.Body, .55f), 8);
    }

    /// <summary>The knob for a track of that height.</summary>
    public static void ToggleKnob(SKCanvas c, float h, bool on)
    {
        const float y = -5;
        using var knob = Circle(0, y, h * .47f);
        Toy(c, knob, Pal.Cream, 10);
        using var mark = on ? Svg($"M-15 {y} L-4 {y + 12} L16 {y - 12}") : Circle(0, y, 9);
        if (on) Line(c, mark, Pal.Fern.Lip, 11); else Fill(c, mark, Pal.Steel.Lip);
    }

    /// <summary>The knob of a slider, with a dimple in the colour of its track.</summary>
    public static void SliderKnob(SKCanvas c, float r, Hue h)
    {
        using SKPath knob = Circle(0, -4, r), dimple = Circle(0, -4, r * .4f);
        Toy(c, knob, Pal.Cream, 10);
        Well(c, dimple, h.Body, 6);
    }

    /// <summary>The hint tokens in the corner of every screen.</summary>
    public static void HintCounter(SKCanvas c, float right, float y, int count)
    {
        using var well = Round(new(right - 168, y - 44, right, y + 44), 44);
        Well(c, well, Pal.Ink.Body.A(.85f), 7);
        Hint(c, right - 160, y - 4, 56);
        string text = $"{count}";
        Text(c, text, right - 58, y, MathF.Min(54, 54 * 92 / TextWidth(text, 54)), SKColors.White);
    }
}
