using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>
/// The bar under the title: it fills on the way to the next goal, a round number or the best score. Until the player has seen
/// what the game is about, it tells that instead.
/// </summary>
public sealed class ScoreBar : Component
{
    const float Top = 190, Bottom = 290, Edge = 12, Least = 250, CountTime = .4f, Stripe = 96;
    /// <summary>The fill grows in such steps, so that few pictures are painted.</summary>
    const float Grain = 10;
    /// <summary>From the end of the fill to the middle of the sign: it runs up to its goal, never under it.</summary>
    const float BeforeSign = 56;

    /// <summary>So long "New best!" is to be read, and a goal that has been reached to be seen.</summary>
    const float NewsTime = 3, ReachedTime = .4f;

    Sprite well = null!, fill = null!, sign = null!;
    Label score = null!, best = null!, lesson = null!;
    /// <summary>The best of before has been passed; that is being told just now.</summary>
    bool record, isNews;
    int shown = -1, highest = -1, from, goal, goals;
    Tween? count;

    public float Left { get; set; } = 40;
    public float Right { get; set; } = 1040;
    public Hue Ground { get; set; }

    protected override void OnCreated()
    {
        well = Object.Add("well").Add<Sprite>();
        fill = Object.Add("fill").Add<Sprite>();
        score = Object.Title("0", Left + 48, 239, 64, Deep(Pal.Tangerine), 0, "score");
        best = Object.Title("", Right - 42, 239, 52, align: 1, name: "best");
        sign = Object.Add("sign", 0, 238).Add<Sprite>();
        lesson = Object.Title("", (Left + Right) / 2, 239, 52, name: "lesson");
        lesson.MaxWidth = Right - Left - 70;
        Recolour(Ground);
        Tell("");
    }

    /// <summary>What to do, in place of the score; nothing brings the score back.</summary>
    public void Tell(string text)
    {
        bool was = lesson.Text != "";
        lesson.Text = text;
        foreach (var o in new[] { fill.Object, score.Object, best.Object }) o.SetActive(text == "");
        sign.Object.SetActive(text == "");
        if (text != "") lesson.Object.Punch(.08f, .3f).After(.5f).Unscaled();
        else if (was) { fill.Object.Alpha = 0; fill.Object.FadeTo(1, .2f).Unscaled(); score.Object.Punch(.3f, .3f).Unscaled(); }
    }
    public bool Tells => lesson.Text != "";

    public void Recolour(Hue ground)
    {
        (Ground, float left, float right) = (ground, Left, Right);
        (best.Outline, lesson.Outline) = (Deep(ground), Deep(ground));
        well.Picture = new($"score well {ground.Name} {left} {right}", new(left, Top, right, Bottom), c =>
        {
            using var bar = Round(new(left, Top, right, Bottom), 50);
            Shadow(c, bar, 5, 2, SKColors.White.A(.3f));
            Well(c, bar, Deep(ground), 10);
        });
    }

    /// <summary>The number counts up to it; downwards it is there at once.</summary>
    /// <param name="passed">The best of before has been passed in this game: the crown is the player's.</param>
    public void Show(int now, int top, bool passed)
    {
        if ((now, top, passed) == (shown, highest, record)) return;
        bool wins = passed && !record && shown >= 0, rises = shown >= 0 && now > shown;
        (from, shown, highest, record) = (rises ? Read() : now, now, top, passed);
        count?.Stop();
        if (wins) Crowned();
        else if (!rises || from == 0 || from >= goal) Aim(rises ? Math.Max(1, from) : now);
        if (!rises) { Set(now); return; }
        count = Object.Change(CountTime, t => Set((int)MathF.Round(from + (now - from) * t))).Eased(Eases.OutQuad).Unscaled().Then(() => { if (now >= goal && !isNews) Reached(); });
        score.Object.Punch(.12f, .25f).Unscaled();
    }

    /// <summary>Tenths of a power of ten: long games get more goals.</summary>
    static readonly int[] early = [10, 25, 50, 100], late = [10, 15, 20, 30, 50, 75, 100];
    const int Late = 1000;

    /// <summary>The next round number above a score: 10, 25, 50, 100, 250 and so on.</summary>
    public static int GoalAbove(int score)
    {
        long ten = 10;
        while (ten * 10 <= score) ten *= 10;
        return (int)Math.Min(int.MaxValue, (score < Late ? early : late).Select(part => ten * part / 10).FirstOrDefault(goal => goal > score, long.MaxValue));
    }

    /// <summary>Shows what comes next from there on: the best until it is passed, then round numbers, as in a first game.</summary>
    void Aim(int at)
    {
        if (isNews) return;
        bool crown = shown < highest;
        goal = crown ? highest : GoalAbove(at);
        Name(Written(goal), crown);
    }

    void Name(string next, bool crown)
    {
        best.Text = next;
        sign.Picture = crown ? new("score crown", Box(0, 0, 80, 70), c => Signs.Crown(c, 0, 0, 30)) : new("score star", Box(0, 0, 80, 80), c => Star(c, 0, 0, 34));
        sign.Object.X = Right - 42 - TitleWidth(next, 52) - 50;
    }

    void Reached()
    {
        Session.Play(Sounds.Star(++goals));
        sign.Object.Punch(.7f, ReachedTime).Unscaled();
        Object.Sparkle(sign.Object.Position, 7);
        Object.Rest(ReachedTime).Unscaled().Then(() =>
        {
            if (Read() < goal) return;
            Aim(Read());
            Set(Read());
            best.Object.Punch(.2f, .3f).Unscaled();
        });
    }

    void Crowned()
    {
        (isNews, goal) = (true, 0);
        Name("New best!", crown: true);
        Session.Play(Sounds.Star(3));
        sign.Object.Punch(.35f, .5f).Unscaled();
        best.Object.Punch(.05f, .4f).Unscaled();
        Object.Sparkle(sign.Object.Position, 9);
        Scene.Confetti(30);
        Object.Rest(NewsTime).Unscaled().Then(() => { isNews = false; Aim(Read()); Set(Read()); });
    }

    int Read() => int.TryParse(score.Text.Replace(",", ""), out int n) ? n : 0;
    static string Written(int n) => n.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);

    void Set(int n)
    {
        score.Text = Written(n);
        float full = sign.Object.X - BeforeSign - Left - Edge, share = n < goal ? n / (float)goal : 1;
        float width = MathF.Min(full, MathF.Round((Least + (full - Least) * share) / Grain) * Grain);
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
