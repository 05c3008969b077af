namespace Tessarine.Services;

/// <summary>The upper edge of every game: the way home, the title, the hint tokens.</summary>
public sealed class TopBar : Component
{
    const float Y = 92;
    Label title = null!;
    int shown = -1;
    Sprite? counter;

    public string Title { get => title.Text; set => title.Text = value; }
    public Button Home { get; private set; } = null!;

    /// <summary>
    /// Adds the bar. <paramref name="home"/> replaces the ordinary way home, <paramref name="retry"/> adds a button for it;
    /// games without hints leave the counter out.
    /// </summary>
    public static TopBar Add(Scene scene, string title, Action? home = null, Action? retry = null, bool tokens = true)
    {
        TopBar bar = null!;
        scene.Stage.Add("top bar", o =>
        {
            o.Layer = 100;
            bar = o.Add<TopBar>();
            bar.Home = o.IconButton("home", 96, Y, 54, Pal.Sky, Kit.Home, home ?? HomeBtnScript.Home);
            bar.Home.Shortcut = Key.Escape;
            if (retry != null) o.IconButton("retry", 226, Y, 54, Pal.Sky, Kit.Retry, retry);
            bar.title = o.Title(title, retry == null && tokens ? 500 : 540, 94, 72);
            bar.title.MaxWidth = retry == null ? 620 : 440;
            if (tokens) o.Add("tokens", 1036, 96, t =>
            {
                bar.counter = t.Add<Sprite>();
                t.Explain(new(-200, -52, 0, 52));
            });
        });
        return bar;
    }

    protected override void OnStep()
    {
        if (counter == null || shown == Purse.Tokens) return;
        int n = shown = Purse.Tokens;
        counter.Picture = new($"hint counter {n}", new(-260, -70, 20, 70), c => Kit.HintCounter(c, 0, 0, n));
    }
}
