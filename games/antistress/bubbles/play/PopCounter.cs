/*
 * Draws a plate with a label on it; PopController hands Set both numbers at each press, clearing
 * and change of board.
 */
namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>How many bubbles are pressed, and of how many; it hops with each.</summary>
public sealed class PopCounter : Component
{
    const float Hop = 8, HopTime = .16f;
    static readonly SKRect Plate = Kit.Box(0, 0, 300, 112);

    Label text = null!;
    Tween? hop;

    protected override void OnCreated()
    {
        Object.Show(new("bubble counter", Plate, c => { using var plate = Kit.Round(Plate, 50); Kit.Toy(c, plate, Pal.Cream, 14); }));
        text = Object.Label("", 0, 0, 72);
        text.MaxWidth = 250;
        text.Order = 1;
    }

    public string Text => text.Text;

    public void Set(int pressed, int all)
    {
        text.Text = $"{pressed}/{all}";
        if (pressed == 0) return;
        // Both hops would write Y, so the old one ends first; Y goes from 0 to -8 at t = .5 and
        // back to 0.
        hop?.Stop();
        hop = text.Object.Change(HopTime, t => text.Object.Y = -Hop * MathF.Sin(t * MathF.PI)).Eased(Eases.OutQuad);
    }
}
