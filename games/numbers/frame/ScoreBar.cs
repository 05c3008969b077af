using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>The bar under the title: it fills as the score nears the best.</summary>
public sealed class ScoreBar : Component
{
    const float Top = 190, Bottom = 290, Edge = 12, Least = 250, CountTime = .4f, Stripe = 96;
    /// <summary>The fill grows in such steps, so that few pictures are painted.</summary>
    const float Grain = 10;

    Sprite well = null!, fill = null!;
    Label score = null!, best = null!;
    SceneObject crown = null!;
    int shown = -1, highest = -1, from;
    Tween? count;

    public float Left { get; set; } = 40;
    public float Right { get; set; } = 1040;
    public Hue Ground { get; set; }

    protected override void OnCreated()
    {
        well = Object.Add("well").Add<Sprite>();
        fill = Object.Add("fill").Add<Sprite>();
        score = Object.Title("0", Left + 48, 239, 64, Deep(Pal.Tangerine), 0, "score");
        best = Object.Label("", Right - 42, 242, 52, SKColors.White, 1, "best");
        crown = Object.Add("crown", 0, 238, o => o.Show(new("score crown", Box(0, 0, 80, 70), c => Signs.Crown(c, 0, 0, 30))));
        Recolour(Ground);
    }

    public void Recolour(Hue ground)
    {
        (Ground, float left, float right) = (ground, Left, Right);
        well.Picture = new($"score well {ground.Name} {left} {right}", new(left, Top, right, Bottom), c =>
        {
            using var bar = Round(new(left, Top, right, Bottom), 50);
            Shadow(c, bar, 5, 2, SKColors.White.A(.3f));
            Well(c, bar, Deep(ground), 10);
        });
    }

    /// <summary>The number counts up to it; downwards it is there at once.</summary>
    public void Show(int now, int top)
    {
        if ((now, top) == (shown, highest)) return;
        bool rises = shown >= 0 && now > shown;
        (from, shown, highest) = (rises ? Read() : now, now, top);
        count?.Stop();
        best.Text = top == 0 ? "" : Written(top);
        crown.SetActive(top > 0);
        crown.X = Right - 42 - TextWidth(best.Text, 52) - 50;
        if (!rises) { Set(now); return; }
        count = Object.Change(CountTime, t => Set((int)MathF.Round(from + (now - from) * t))).Eased(Eases.OutQuad).Unscaled();
        score.Object.Punch(.12f, .25f).Unscaled();
    }

    int Read() => int.TryParse(score.Text.Replace(",", ""), out int n) ? n : 0;
    static string Written(int n) => n.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);

    void Set(int n)
    {
        score.Text = Written(n);
        float full = Right - Left - 2 * Edge, width = MathF.Min(full, MathF.Round(MathF.Max(Least, full * n / Math.Max(1, highest)) / Grain) * Grain);
        float left = Left + Edge;
        fill.Picture = new($"score fill {left} {width}", new(left, Top, left + width, Bottom), c => Honey(c, left, width)) { Margin = 4 };
    }

    static void Honey(SKCanvas c, float left, float width)
    {
        using var p = Round(new(left, Top + Edge, left + width, Bottom - Edge), 38);
        Grade(c, p, Pal.Honey.Light, Pal.Honey.Body, Pal.Honey.Body, Pal.Honey.Lip);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        for (float x = 0; x < left + width; x += Stripe)
        {
            using var s = Build(b => b.AddPoly([new(x, 278), new(x + 44, 278), new(x + 92, 202), new(x + 48, 202)], true));
            Fill(c, s, SKColors.White.A(.2f));
        }
        c.Restore();
        Bevel(c, p, 6, SKColors.White.A(.7f), Pal.Honey.Lip.A(.5f));
    }
}
