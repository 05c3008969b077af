namespace Tessarine.Games.Sorting.Screws;

/// <summary>What the boxes have in common: a cream board with a plaque on its upper edge, and light that turns behind a figure.</summary>
static class BoxArt
{
    public const float Left = 110, Right = 970, Middle = 540;

    /// <summary>Gives back the plaque: its title can change.</summary>
    public static Plaque Board(SceneObject o, float top, float bottom, string title, Hue hue)
    {
        o.Board(new(Left, top, Right, bottom));
        return Plaque(o, title, top, hue);
    }

    public static Plaque Plaque(SceneObject o, string title, float y, Hue hue) =>
        o.Add("plaque", Middle, y).Add<Plaque>(q => (q.Hue, q.Text) = (hue, title));

    /// <summary>A wheel of light behind whatever is given away.</summary>
    public static SceneObject Aura(SceneObject o, float x, float y, float r, float strength = .55f) => o.Add("aura", x, y, a =>
        a.Show(new($"aura {r} {strength}", Kit.Box(0, 0, r * 2, r * 2), c =>
        {
            for (int i = 0; i < 10; i++)
            {
                var (p, q) = (Kit.At(0, 0, r, i * 36 - 8), Kit.At(0, 0, r, i * 36 + 8));
                using var ray = Kit.Poly(r * .05f, (0, 0), p, q);
                Kit.Fill(c, ray, Pal.Honey.Light.A(strength), 8);
            }
            using var glow = Kit.Circle(0, 0, r * .55f);
            Kit.Fill(c, glow, Pal.Honey.Light.A(strength), r * .4f);
        })));
}

/// <summary>The coloured sign with a box's title.</summary>
sealed class Plaque : Drawer
{
    const float Widest = 640, Size = 84;
    public string Text { get; set; } = "";
    public Hue Hue { get; set; } = Pal.Sky;
    Picture? picture;
    string painted = "";

    protected override bool FadesItself => true;
    protected override void Paint(SKCanvas canvas)
    {
        if (picture == null || painted != Text) (picture, painted) = (Draw(Text), Text);
        Session.Pictures.Draw(canvas, picture, 0, 0, Alpha);
    }

    Picture Draw(string text)
    {
        float size = MathF.Min(Size, (Widest - 90) / MathF.Max(.1f, Kit.TitleWidth(text, 1))), width = MathF.Max(400, Kit.TitleWidth(text, size) + 110);
        return new($"box plaque {text} {Hue.Name}", Kit.Box(0, 0, width, Size * 1.75f), c => Kit.Plaque(c, text, 0, 0, width, Hue, size));
    }
}
