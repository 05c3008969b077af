using System.Numerics;
using SkiaSharp;

namespace Tessarine.Services;

/// <summary>What a game counts, at the right of its top bar: a sign and a number. A press on it does what the game says.</summary>
public sealed record Counter(string Name, Sign Sign, Func<int> Value, Action? Pressed = null)
{
    public static Counter Coins(Func<int> value, Action? pressed = null) => new("coins", (c, x, y, r, _) => Kit.Coin(c, x, y, r), value, pressed);
    public static Counter Best(Func<int> value) => new("best", (c, x, y, r, _) => Common.Signs.Crown(c, x, y, r * .9f), value);
}

/// <summary>The upper edge of every game: home, gear, the title, at the right what the game counts or the hint tokens.</summary>
public sealed class TopBar : Component
{
    const float Y = 92, Edge = 1040, CounterY = 96;
    /// <summary>How deep a counter goes under a press.</summary>
    const float Sink = 7;
    /// <summary>Seconds of play that anybody gives up without a question.</summary>
    const float Little = 30;
    Label title = null!;
    int shown = -1;
    float from;
    Sprite? sprite;
    Counter? counter;
    Button? button;
    Action? gear;

    public string Title { get => title.Text; set => title.Text = value; }
    /// <summary>It says something that shall be seen.</summary>
    public void PunchTitle(float by = .14f, float seconds = .25f) => title.Object.Punch(by, seconds);
    public Button Home { get; private set; } = null!;
    /// <summary>What flies to the counter flies there; stage units.</summary>
    public static Vector2 CounterPlace => new(Edge - 190, Y);

    /// <summary>
    /// Adds the bar. <paramref name="home"/> replaces the ordinary way home; <paramref name="gear"/> opens the pause panel;
    /// <paramref name="tokens"/> shows the hint tokens where the game counts nothing of its own.
    /// </summary>
    public static TopBar Add(Scene scene, string title, Action? home = null, bool tokens = true, Action? gear = null, Counter? counter = null)
    {
        TopBar bar = null!;
        scene.Stage.Add("top bar", o =>
        {
            o.Layer = 100;
            bar = o.Add<TopBar>(b => (b.counter, b.gear) = (counter, gear));
            bar.Home = o.IconButton("home", 96, Y, 54, Pal.Sky, Kit.Home, home ?? HomeBtnScript.Home);
            bool second = gear != null, right = counter != null || tokens && Purse.Tokens > 0;
            if (gear != null) o.IconButton("gear", 226, Y, 54, Pal.Sky, Kit.Gear, gear).Shortcut = Key.Escape;
            else bar.Home.Shortcut = Key.Escape;
            // in the middle of the stage, unless the buttons beside it leave the middle elsewhere
            float from = bar.from = second ? 316 : 170, to = right ? 790 : second ? 1040 : 910;
            float middle = second && !right ? 600 : (from + to) / 2;
            bar.title = o.Title(title, middle, 94, 72);
            bar.title.MaxWidth = 2 * MathF.Min(middle - from, to - middle);
            if (counter != null || tokens) o.Add("tokens", Edge, CounterY, t =>
            {
                bar.sprite = t.Add<Sprite>();
                if (counter == null) t.Explain(new(-200, -52, 0, 52));
                else if (counter.Pressed is { } pressed) bar.button = t.Button("counter", 0, 0, new(-250, -56, 4, 56), "", (_, _) => { }, () => { t.Punch(.06f).Unscaled(); pressed(); });
            });
        });
        return bar;
    }

    /// <summary>
    /// Going home throws away what has been played here: the first press on home opens the pause panel, whose own home button
    /// leaves at once. A level that has just begun or has ended asks nothing; <paramref name="when"/> names what else the game knows.
    /// </summary>
    public TopBar AskFirst(Func<bool>? when = null)
    {
        var leave = Home.Clicked;
        Home.Clicked = () =>
        {
            bool asks = IsWorth() && when?.Invoke() != false;
            if (asks) gear?.Invoke();
            if (!Panel.OpenIn(Scene).Any()) leave();
            else if (asks) SayWhyItAsks(Scene);
        };
        return this;
    }

    public static void SayWhyItAsks(Scene scene) => Toast.Show(scene, "Going home ends this round", 1.6f);

    bool IsWorth()
    {
        var round = Scene.Find<EndlessRun>();
        double played = round == null ? Time.SinceLoad : Time.Now - round.Began;
        return played >= Little && round is not { Ended: true } && Scene.Find<LevelRun>() is not { Ended: true } && !RunEnd.IsComing(Scene);
    }

    protected override void OnCreated() => Refresh();
    protected override void OnStep()
    {
        Refresh();
        if (button != null) sprite!.Object.Y = CounterY + Sink * button.Press;
    }

    void Refresh()
    {
        if (sprite == null) return;
        int n = counter?.Value() ?? Purse.Tokens;
        if (shown == n) return;
        if (shown >= 0 && counter != null) sprite.Object.Punch(.1f).Unscaled();
        shown = n;
        if (counter == null && sprite.Object.Get<Touch>() is { } t) t.Enabled = n > 0;
        // nobody misses tokens that he has never had
        if (counter != null) MakeRoom(n);
        sprite.Picture = counter is { } own ? Show(own, n) : n == 0 ? null : new($"hint counter {n}", new(-260, -70, 20, 70), c => Kit.HintCounter(c, 0, 0, n));
    }

    /// <summary>A long number pushes the title aside.</summary>
    void MakeRoom(int n)
    {
        float to = MathF.Min(790, Edge - Width(Written(n)) - 44);
        (title.MaxWidth, title.Object.X) = (to - from - 16, (from + to) / 2);
    }

    static string Written(int n) => n.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
    static float Width(string text) => MathF.Max(180, Kit.TextWidth(text, 50) + 124);

    /// <summary>A dark well with the number, and the sign at its left end.</summary>
    static Picture Show(Counter counter, int n) => new($"counter {counter.Name} {n}", new(-Width(Written(n)) - 20, -70, 20, 70), c =>
    {
        string text = Written(n);
        float width = Width(text);
        using var well = Kit.Block(-width / 2, 0, width, 88, 44);
        Kit.Fill(c, well, Pal.Ink.Body.A(.85f));
        counter.Sign(c, -width + 42, 0, 44, Kit.Deep(Pal.Honey));
        Kit.Text(c, text, -(width - 92) / 2 - 8, 2, 50, SKColors.White);
    });
}
