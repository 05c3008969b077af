/*
 * Draws the score plates, opens and closes the pause menu, and rocks the grid on a move. mergeGrid
 * has to be set before PlayMoveAnim is called. The plates are drawn anew only when one of the two
 * numbers differs from the pair last shown.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Slide;

/// <summary>The plates with score and best, the menu, and the nudge of the tray.</summary>
public sealed class MergeNumberUIM : Component
{
    const float Lean = 6;
    /// <summary>
    /// No score is negative one, so even a first call with 0 and 0 draws the plates.
    /// </summary>
    Sprite score = null!, best = null!;
    (int, int) shown = (-1, -1);

    public SceneObject mergeGrid { get; set; } = null!;
    public Panel? panelMenu { get; private set; }
    public bool MenuUp => panelMenu is { Alive: true, IsClosing: false };

    protected override void OnCreated()
    {
        score = Object.Add("score plate").Add<Sprite>();
        best = Object.Add("best plate").Add<Sprite>();
    }

    public void UpdateScore(int now, int highest)
    {
        if (shown == (now, highest)) return;
        shown = (now, highest);
        score.Picture = Plate("Score", 285, now);
        best.Picture = Plate("Best", 795, highest);
    }

    static Picture Plate(string caption, float x, int n) => new($"slide plate {caption} {n}", Box(x, 290, 500, 260), c =>
    {
        SlideArt.SlidePlate(c, x, 290, 490, caption, n.ToString("N0", System.Globalization.CultureInfo.InvariantCulture));
        if (caption == "Best") Signs.Crown(c, 950, 208, 50, 12);
    });

    public void ToggleMenu()
    {
        // A panel that is already closing doesn't count as up, so a call in that time opens a new
        // one.
        if (MenuUp) { panelMenu!.Close(); return; }
        panelMenu = PausePanel.Show(Scene, () => MergeNumberGm.Instance?.NewGame(), keeps: MergeNumberGm.Instance?.Score > 0);
    }

    /// <summary>The tray leans with the swipe and swings back.</summary>
    public void PlayMoveAnim(MoveDirection d)
    {
        Vector2 way = d switch { MoveDirection.UP => new(0, -Lean), MoveDirection.DOWN => new(0, Lean), MoveDirection.LEFT => new(-Lean, 0), _ => new(Lean, 0) };
        // The sine is 0 at both ends and 1 in the middle, so the grid leans by 6 at most and ends
        // exactly at its zero position.
        mergeGrid.Change(.24f, t => mergeGrid.Position = way * MathF.Sin(t * MathF.PI)).Eased(Eases.OutQuad);
    }
}
