/*
 * Builds the panel shown when a level is lost and leads the player out of it. Show picks title and
 * note from the level's outcome, lays out the board, attaches the component with its panel and ui,
 * and plays the losing sound. OnCreated then adds the ring of the share cleared and the buttons.
 * The buttons leave by way of Leave, which lets one of them through and ignores the rest.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>A lost level: how far it went, one more chance, once more, or home. It waits for the player.</summary>
public sealed class FailPanel : Component
{
    /// <summary>With no more tiles than these it was a near thing.</summary>
    const int Few = 18;
    const float FillAfter = .3f, FillTime = .7f;
    static readonly SKRect Board = new(110, 420, 970, 1500);

    Panel panel = null!;
    UIManager ui = null!;
    bool leaving;

    public static void Show(UIManager ui) => Engine.Panel.Show(ui.Scene, "fail panel", panel =>
    {
        var (title, note) = ui.Level.Outcome switch
        {
            Outcome.Bomb => ("Boom!", "The bomb was quicker"),
            Outcome.TimeOver => ("Time is up", "The clock was quicker"),
            _ => ("Tray is full", "No room for another tile"),
        };
        int left = ui.Level.TilesLeft;
        // The near-miss note replaces the outcome's own: 18 left gives "Only 18 tiles left!", 19
        // keeps the note from above.
        if (left <= Few) note = left == 1 ? "Only one tile left!" : $"Only {left} tiles left!";
        var o = panel.Object;
        o.Board(Board, title, Pal.Grape, 680);
        o.Label(note, 540, 918, 54, name: "note").MaxWidth = 760;
        // Both fields are set in this callback because OnCreated already reads ui.
        o.Add<FailPanel>(f => (f.panel, f.ui) = (panel, ui));
        ui.Session.Play(Sounds.Lose);
        ui.Session.Mixer.Hush(1.6f);
    });

    protected override void OnCreated()
    {
        var tess = Services.Tess.Add(Object, 440, 730, 124, Mood.Sad).Object;
        tess.Turn = -5;
        tess.TurnTo(5, 1.2f).Loop().Unscaled();
        Object.Add("cleared", 712, 730, o =>
        {
            o.Show(new("cleared well", Box(0, 0, 190, 190), c => { using var p = Circle(0, 0, 94); Well(c, p, Pal.Mix(Pal.Cream.Body, Pal.Wood.Light, .6f), 7); }));
            var ring = o.Add<FillImage>(f => (f.Order, f.Direction, f.Amount, f.Picture) = (1, FillImage.Way.Round, 0, new("cleared ring", Box(0, 0, 172, 172), c =>
            {
                using var p = Circle(0, 0, 76);
                Line(c, p, Pal.Fern.Body, 17);
            })));
            var number = o.Label("0%", 0, 4, 52);
            number.Object.Order = 2;
            float share = ui.Level.Cleared;
            // t runs from 0 to 1 and scales both ring and number: with half the level cleared, t =
            // .5 shows "25%". The cast cuts fractions, so 99.9 reads "99%".
            o.Change(FillTime, t => (ring.Amount, number.Text) = (share * t, $"{(int)(100 * share * t)}%")).Eased(Eases.OutQuad).After(FillAfter).Unscaled();
        });
        // Leave hangs on the callback, so the panel stays open until the chance has been granted.
        Object.Pill("One more chance", 540, 1070, 740, 160, Pal.Fern, () => ui.CallOneMoreChance(() => Leave(() => { })), Play, 60, "second");
        Object.IconButton("home", 258, 1310, 88, Pal.Sky, Home, () => Leave(LevelFinishEvents.GoHome)).Shortcut = Key.Escape;
        var again = Object.Pill("Try again", 640, 1282, 520, 150, Pal.Tangerine, () => Leave(ui.GiveUpAndTryAgain), Retry, 62, "retry");
        again.Shortcut = Key.Enter;
        if (ui.AgainCostsLife) again.Object.Add("price", 0, 118).Show(new("a life", Box(0, 0, 220, 70), Lives.PaintPrice));
    }

    void Leave(Action how)
    {
        if (leaving) return;
        // Set before anything else happens, so a second tap while the panel closes cannot start
        // another way out.
        leaving = true;
        panel.Close();
        how();
    }
}
