/*
 * Shows the level's remaining time as digits and a draining fill. It keeps no time itself: each
 * step reads levelTime and TimeShare from UI, and only the pause between throbs is counted here.
 * OnCreated runs one step at the end, so digits and fill are right from the start. Enter is a
 * separate flight to the place where the clock then stands.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>Beside the star bar: the time left, draining. Near its end it throbs.</summary>
public sealed class LevelClock : Component
{
    const float Throb = .6f;
    static readonly SKRect Chip = new(64, 188, 312, 256);

    FillImage fill = null!;
    Label text = null!;
    float since;

    public required UIManager UI { get; set; }

    protected override void OnCreated()
    {
        Object.Order = 3;
        Object.Position = new(Chip.MidX, Chip.MidY);
        var area = Box(0, 0, Chip.Width, Chip.Height);
        Object.Show(new("clock chip", area, c => { using var p = Round(area, 34); Well(c, p, Pal.Ink.Body, 8); }));
        fill = Object.Add<FillImage>(f => (f.Order, f.Picture) = (1, new("clock fill", Box(0, 0, Chip.Width - 16, Chip.Height - 16), c =>
        {
            using var p = Block(0, 0, Chip.Width - 16, Chip.Height - 16, 26);
            Grade(c, p, Pal.Sky.Light, Pal.Sky.Body, Pal.Sky.Lip);
        })
        { Margin = 2 }));
        Object.Add("hand", -Chip.Width / 2 + 30, 0, o =>
        {
            o.Order = 2;
            o.Show(new("clock face", Box(0, 0, 92, 92), c => Catalogue.Draw(c, "clock", 0, 0, 46)) { Margin = 8 });
        });
        // between the dial and the edge
        text = Object.Title("", 33, 2, 43);
        text.Object.Order = 3;
        OnStep();
    }

    /// <summary>Comes flying from the middle, so that nobody overlooks it.</summary>
    public void Enter()
    {
        // Read before the next line moves the clock away; it is where the flight ends.
        var home = Object.Position;
        (Object.Position, Object.Scale, Object.Layer) = (new(540, 860), new(2.6f), TilePiece.TopLayer + 1);
        // The layer drops back only on landing, so the clock stays above the tiles on its way.
        Object.MoveTo(home, .4f).After(1.2f).Eased(Eases.InOutCubic).Then(() => Object.Layer = 0);
        Object.ScaleTo(1, .4f).After(1.2f).Eased(Eases.InOutCubic);
    }

    /// <summary>Whole minutes and seconds.</summary>
    public static string Format(float seconds) => $"{(int)(seconds / 60):00}:{(int)(seconds % 60):00}";

    protected override void OnStep()
    {
        // Fractions are cut: 125.9 seconds read "02:05", and the last second reads "00:00".
        text.Text = Format(UI.levelTime);
        fill.Amount = UI.TimeShare;
        // Counts on while time is not yet low, so the first throb need not wait; later ones come
        // at least .6 s apart.
        since += Time.Delta;
        if (!UI.isTimerRunning || !UI.IsTimeLow || since < Throb) return;
        since = 0;
        Object.Punch(.12f, .3f);
    }
}
