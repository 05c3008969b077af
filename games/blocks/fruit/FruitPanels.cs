using static Tessarine.Engine.Kit;
using Panel = Tessarine.Engine.Panel;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The jar is full: a rewarded pause makes room, or the clock runs out and the round is over.</summary>
public sealed class ContinueOffer : Component
{
    const float Seconds = 6, Radius = 108;
    static readonly SKRect Area = new(110, 470, 970, 1450);

    GameManager game = null!;
    Panel panel = null!;
    Label number = null!;
    float left = Seconds;
    /// <summary>While the player is asked elsewhere, or has chosen, the clock stands still.</summary>
    bool stands;

    public static void Show(GameManager game) => Panel.Show(game.Scene, "continue panel", panel =>
    {
        panel.Object.Board(Area, "Jar full!", Pal.Grape);
        panel.Object.Add<ContinueOffer>(o => (o.game, o.panel) = (game, panel));
    }).Pause();

    protected override void OnCreated()
    {
        Session.Play(Sounds.Wrong);
        Object.Label("Make room and go on?", 540, 650, 58).MaxWidth = 760;
        Object.Add("clock", 540, 850).Paint(Clock);
        number = Object.Label("", 540, 852, 110);
        Object.Pill("Make room", 540, 1110, 720, 170, Pal.Fern, Ask, Play, 80, "continue");
        Object.Pill("No, thanks", 540, 1310, 520, 120, Pal.Sky, CallLose, size: 54, name: "end").Shortcut = Key.Escape;
    }

    void Clock(SKCanvas c)
    {
        using var ring = Circle(0, 0, Radius);
        Line(c, ring, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .5f), 34);
        using var rest = Build(b => b.AddArc(Box(0, 0, 2 * Radius, 2 * Radius), -90, MathF.Max(.1f, 359.9f * left / Seconds)));
        Line(c, rest, left > 2 ? Pal.Honey.Body : Pal.Cherry.Body, 24);
    }

    protected override void OnStep()
    {
        number.Text = $"{MathF.Max(1, MathF.Ceiling(left)):0}";
        if (stands || panel.IsClosing) return;
        int before = (int)MathF.Ceiling(left);
        left -= Engine.Clock.StepSeconds;
        if ((int)MathF.Ceiling(left) < before) game.audioCaller.PlayTick();
        if (left <= 0) CallLose();
    }

    void Ask()
    {
        if (stands) return;
        stands = true;
        Rewards.Ask(this, "Revive", () => panel.Close(game.ContinuePressed), () => stands = false);
    }

    void CallLose() { if (!panel.IsClosing) panel.Close(() => game.ContinuePanel(false)); }
}

/// <summary>A big fruit has just been made: another one like it may come into the hand, for a rewarded pause.</summary>
public static class CustomFruitPopup
{
    static readonly SKRect Area = new(110, 470, 970, 1420);

    public static void SetFruitStart(GameManager game, FruitType kind) => Panel.Show(game.Scene, "fruit popup", panel =>
    {
        var o = panel.Object;
        var theme = Static.theme;
        o.Board(Area, "One more?", Pal.Guava);
        o.IconButton("close", 926, 486, 60, Pal.Cherry, Close, () => panel.Close());
        o.Add("fruit", 540, 880, f =>
        {
            f.Show(new($"gift {theme} {kind}", Box(0, 0, 560, 600), c =>
            {
                using var light = Circle(0, 0, 230);
                Fill(c, light, Pal.Honey.Light.A(.8f), 90);
                ObjectDataSO.Draw(c, theme, kind, 0, 10, 176, Mood.Joy);
            }));
            f.Turn = -5;
            f.TurnTo(5, .8f).Loop().Unscaled();
        });
        void GetTheFruit() => panel.Close(() => game.CustomFruitSpawn(kind));
        o.Pill("Yes, please!", 540, 1280, 720, 170, Pal.Fern, () => Rewards.Ask(panel, "BigFruit", GetTheFruit), Play, 76, "take fruit");
    }).Pause();
}

/// <summary>Who becomes what: all kinds in a ring, each pointing at the next.</summary>
public static class FruitInfo
{
    static readonly SKRect Area = new(60, 330, 1020, 1590);

    public static void Show(Scene scene)
    {
        if (scene.Session.Time.IsHeld) return;
        var theme = Static.theme;
        Panel.Show(scene, "fruit chain", panel =>
        {
            var o = panel.Object;
            o.Board(Area, "Two make one", Pal.Tangerine, 680);
            o.IconButton("close", 976, 346, 60, Pal.Cherry, Close, () => panel.Close());
            o.Add("chain").Show(new($"fruit chain {theme}", Area, c => Chain(c, theme)));
        }).Pause();
    }

    static void Chain(SKCanvas c, Theme theme)
    {
        (float X, float Y)[] places = [(170, 560), (310, 560), (470, 560), (650, 560), (850, 566), (846, 800), (630, 806), (376, 812), (190, 1040), (470, 1150), (808, 1200)];
        for (int i = 0; i < places.Length; i++)
        {
            var (x, y) = places[i];
            if (i > 0) Arrow(c, places[i - 1], (x, y), Size(i - 1), Size(i));
            ObjectDataSO.Draw(c, theme, (FruitType)i, x, y, Size(i), i % 3 == 2 ? Mood.Joy : Mood.Happy);
        }
        static float Size(int kind) => 40 + kind * 11.5f;
    }

    static void Arrow(SKCanvas c, (float X, float Y) a, (float X, float Y) b, float ra, float rb)
    {
        float turn = MathF.Atan2(b.Y - a.Y, b.X - a.X) * 180 / MathF.PI, far = new Vector2(b.X - a.X, b.Y - a.Y).Length();
        var (x, y) = At(a.X, a.Y, (ra + far - rb) / 2, turn);
        using var head = Turned(Poly(5, (x - 12, y - 18), (x + 15, y), (x - 12, y + 18)), turn, x, y);
        Toy(c, head, Pal.Honey, 4, 0, false);
    }
}

/// <summary>What the gear opens: the game's own switches on top of the hub's.</summary>
public static class SettingsManager
{
    public const string Music = "Music", Sound = "Sound", Vibration = "Vibration";

    public static void Show(GameManager game)
    {
        var store = game.Session.Progress;
        PausePanel.Show(game.Scene, game.ReplayLevelBtn,
            switches: [new("Vibration", Pal.Lagoon, Buzz, () => store.GetInt(Vibration, 1) != 0, on => store.Set(Vibration, on ? 1 : 0))]);
    }
}
