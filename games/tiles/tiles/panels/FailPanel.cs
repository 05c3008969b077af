using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>
/// A lost level: one more chance, once more, or home. It counts down, and then it goes on by itself; while a reward or another
/// panel is open the count stands still.
/// </summary>
public sealed class FailPanel : Component
{
    const int Seconds = 5;
    static readonly SKRect Board = new(110, 420, 970, 1500);

    Panel panel = null!;
    UIManager ui = null!;
    FillImage ring = null!;
    Label number = null!;
    bool leaving;
    float time;

    /// <summary>Whole seconds gone.</summary>
    public int index => (int)time;

    public static void Show(UIManager ui) => Engine.Panel.Show(ui.Scene, "fail panel", panel =>
    {
        var (title, note) = ui.Level.Outcome switch
        {
            Outcome.Bomb => ("Boom!", "The bomb was quicker"),
            Outcome.TimeOver => ("Time is up", "So near!"),
            _ => ("Tray is full", "No room for another tile"),
        };
        var o = panel.Object;
        o.Board(Board, title, Pal.Grape, 680);
        o.Label(note, 540, 918, 54).MaxWidth = 760;
        o.Add<FailPanel>(f => (f.panel, f.ui) = (panel, ui));
        ui.Session.Play(Sounds.Lose);
        ui.Session.Mixer.Hush(1.6f);
    });

    protected override void OnCreated()
    {
        var tess = Services.Tess.Add(Object, 440, 730, 124, Mood.Sad).Object;
        tess.Turn = -5;
        tess.TurnTo(5, 1.2f).Loop().Unscaled();
        Object.Add("count", 712, 730, o =>
        {
            o.Show(new("count well", Box(0, 0, 170, 170), c => { using var p = Circle(0, 0, 84); Well(c, p, Pal.Mix(Pal.Cream.Body, Pal.Wood.Light, .6f), 7); }));
            ring = o.Add<FillImage>(f => (f.Order, f.Direction, f.Picture) = (1, FillImage.Way.Round, new("count ring", Box(0, 0, 150, 150), c => { using var p = Circle(0, 0, 66); Line(c, p, Pal.Tangerine.Body, 17); })));
            number = o.Label($"{Seconds}", 0, 4, 92);
            number.Object.Order = 2;
        });
        Object.Pill("One more chance", 540, 1070, 740, 160, Pal.Fern, () => ui.CallOneMoreChance(() => Leave(() => { })), Play, 64, "second");
        Object.IconButton("home", 258, 1310, 88, Pal.Sky, Home, () => Leave(LevelFinishEvents.GoHome)).Shortcut = Key.Escape;
        Object.Pill("Try again", 640, 1282, 520, 150, Pal.Tangerine, TryAgain, Retry, 62, "retry").Shortcut = Key.Enter;
        Object.Add("price", 640, 1400).Show(new("a life", Box(0, 0, 220, 70), c => { Text(c, "-1", -26, 0, 46, Pal.Ink.Lip); Heart(c, 34, -2, 25); }));
    }

    protected override void OnStep()
    {
        if (leaving || panel.IsClosing || Engine.Panel.OpenIn(Scene).LastOrDefault() != panel) return;
        int before = index;
        time += Time.Delta;
        ring.Amount = 1 - time / Seconds;
        number.Text = $"{Math.Max(1, Seconds - index)}";
        if (index != before && index < Seconds) { number.Object.Punch(.2f); Session.Play(Sounds.Click, .5f); }
        if (index >= Seconds) TryAgain();
    }

    void TryAgain() => Leave(ui.GiveUpAndTryAgain);

    void Leave(Action how)
    {
        if (leaving) return;
        leaving = true;
        panel.Close();
        how();
    }
}
