using SkiaSharp;

namespace Tessarine.Services;

/// <summary>
/// An offer to go on that waits only as long as its clock runs: taken for a rewarded pause, or the end comes. The clock stands
/// still while the player is asked or works in another window; game time stands still until one of the two answers has been given.
/// </summary>
public sealed class LastChance : Component
{
    const float Radius = 108, Hurry = 2;
    static readonly SKRect Area = new(110, 470, 970, 1450);

    Panel panel = null!;
    Action over = () => { };
    Label number = null!;
    float length, left;
    bool stands;

    /// <param name="again">Whether the clock runs on after a refused pause; otherwise a refusal is the end.</param>
    public static Panel Show(Scene scene, string title, string text, string yes, string placement, Action granted, Action over, float seconds = 6, bool again = true) =>
        Panel.Show(scene, "last chance", panel =>
        {
            var o = panel.Object;
            o.Board(Area, title, Pal.Grape);
            o.Label(text, 540, 650, 58).MaxWidth = 760;
            var offer = o.Add<LastChance>(c => (c.panel, c.over, c.length, c.left) = (panel, over, seconds, seconds));
            o.Pill(yes, 540, 1110, 720, 170, Pal.Fern, () => offer.Ask(placement, granted, again), Kit.Play, 80, "continue");
            o.Pill("No, thanks", 540, 1310, 520, 120, Pal.Sky, offer.End, size: 54, name: "end").Shortcut = Key.Escape;
        }).Pause();

    protected override void OnCreated()
    {
        Object.Add("clock", 540, 850).Paint(Paint);
        number = Object.Label("", 540, 852, 110);
    }

    void Paint(SKCanvas c)
    {
        using var ring = Kit.Circle(0, 0, Radius);
        Kit.Line(c, ring, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .5f), 34);
        using var rest = Kit.Build(b => b.AddArc(Kit.Box(0, 0, 2 * Radius, 2 * Radius), -90, MathF.Max(.1f, 359.9f * left / length)));
        Kit.Line(c, rest, left > Hurry ? Pal.Honey.Body : Pal.Cherry.Body, 24);
    }

    protected override void OnStep()
    {
        number.Text = $"{MathF.Max(1, MathF.Ceiling(left)):0}";
        if (stands || panel.IsClosing || panel.IsCovered || !Session.HasFocus) return;
        float before = MathF.Ceiling(left);
        left -= Clock.StepSeconds;
        if (MathF.Ceiling(left) < before) Session.Play(Sounds.Click, .5f);
        if (left <= 0) End();
    }

    void Ask(string placement, Action granted, bool again)
    {
        if (stands || panel.IsClosing) return;
        stands = true;
        Rewards.Ask(this, placement, () => panel.Close(granted), () => { stands = false; if (!again) End(); });
    }

    void End() { if (!stands && !panel.IsClosing) panel.Close(over); }
}
