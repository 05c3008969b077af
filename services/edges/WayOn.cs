using SkiaSharp;

namespace Tessarine.Services;

/// <summary>
/// Tells who is stuck, in one line above the foot of the screen, and lets the buttons hop that lead on. It comes a
/// moment after the game knows it, and goes when there is a way again.
/// </summary>
public sealed class WayOn : Component
{
    const float HopEvery = 1.8f, HopBy = .12f, HopTime = .4f, Enter = .25f, Leave = .14f;
    const float Height = 60, Size = 38, Margin = 36, Widest = 500, Tail = 20;

    Func<bool> isStuck = () => false;
    string text = "";
    SceneObject?[] buttons = [];
    LevelRun? run;
    SceneObject? bubble;
    float after, known, hop;

    public bool IsShown => bubble != null;

    /// <param name="isStuck">Asked in every step: what takes long to find out is found out once a move.</param>
    /// <param name="text">What is the matter and what to do: "Can't be solved any more: start again".</param>
    /// <param name="buttons">Those that the text names; one that is hidden or can't be pressed keeps still.</param>
    /// <param name="y">Its middle. By itself it is as slim as the strip between the lowest pieces of a board and the badges on the buttons, and lies there.</param>
    /// <param name="after">Seconds from when the game knows it.</param>
    public static WayOn Tell(Scene scene, Func<bool> isStuck, string text, IEnumerable<SceneObject?> buttons, float y = 1688, float after = 1) =>
        scene.Stage.Add("way on", Camera.StageWidth / 2, y, o => o.Layer = 90).Add<WayOn>(w => (w.isStuck, w.text, w.buttons, w.after) = (isStuck, text, [.. buttons], after));

    protected override void OnStart() => run = Scene.Find<LevelRun>();

    protected override void OnStep()
    {
        known = isStuck() && run is not { Ended: true } ? known + Time.Delta : 0;
        if (known < after) { Hide(); return; }
        if (bubble == null) Show();
        hop -= Time.Delta;
        if (hop > 0) return;
        hop = HopEvery;
        foreach (var b in Ways) b.Squash(-HopBy, HopTime);
    }

    IEnumerable<SceneObject> Ways => buttons.OfType<SceneObject>().Where(b => b is { Alive: true, Active: true } && b.Get<Button>() is not { Ready: false });

    void Show()
    {
        float[] tails = [.. Ways.Where(b => !b.InWorld).Select(b => MathF.Round(b.WorldPosition.X - Object.X))];
        float half = MathF.Min(Widest, tails.Select(x => MathF.Abs(x) + 2 * Margin).Append(Kit.TextWidth(text, Size) / 2 + Margin).Max());
        bubble = Object.Add("bubble", o =>
        {
            o.Show(new($"way on {text} {string.Join(' ', tails)}", Kit.Box(0, 0, 2 * half, Height + 2 * Tail), c => Paint(c, text, half, tails)));
            o.Scale = new(.8f);
            o.Alpha = 0;
            o.ScaleTo(1, Enter).Eased(Eases.OutBack);
            o.FadeTo(1, Enter / 2);
        });
        hop = 0;
        Session.Play(Sounds.PanelOpen, .6f);
    }

    static void Paint(SKCanvas c, string text, float half, float[] tails)
    {
        using var p = Kit.Joined([Kit.Block(0, 0, 2 * half, Height, Height / 2),
            .. tails.Select(x => Kit.Poly(4, (x - Tail, Height / 2 - 8), (x + Tail, Height / 2 - 8), (x, Height / 2 + Tail - 4)))]);
        Kit.Toy(c, p, Pal.Cream, 8);
        float size = MathF.Min(Size, Size * (2 * half - 2 * Margin) / Kit.TextWidth(text, Size));
        Kit.Text(c, text, 0, 0, size, Pal.Ink.Lip);
    }

    void Hide()
    {
        if (bubble is not { } old) return;
        bubble = null;
        old.FadeTo(0, Leave).Then(old.Destroy);
    }
}
