/*
 * Guides a new player through the opening moves with a pointing hand and a line of text. Each step
 * it reads the round's tutorial index and whether the game is resting, then fades the text and
 * starts or stops the hand to match.
 */
namespace Tessarine.Games.Sorting.Rings;

/// <summary>A hand that shows the first three moves, as long as the player holds nothing.</summary>
public sealed class TutorialHint : Component
{
    const float Fade = .2f;
    static readonly Vector2 FingerTip = new(30, 70);

    PointingHand hand = null!;
    SceneObject text = null!;
    Sprite words = null!;
    bool shown;

    public required GameManager gameManager;

    protected override void OnCreated()
    {
        Object.Layer = 20;
        text = Object.Add("text", 540, RingScene.Dots[1].Y, o =>
        {
            o.Alpha = 0;
            words = o.Add<Sprite>();
        });
        hand = Object.PointAlong([]);
    }

    static Picture Words(string text) => new($"rings tutorial {text}", Kit.Box(0, 0, 980, 220), c =>
    {
        using var p = Kit.Block(0, 0, 900, 150, 60);
        Kit.Toy(c, p, Pal.Cream, 14);
        Kit.Text(c, text, 0, 0, 56, Pal.Ink.Lip);
    });

    protected override void OnStep()
    {
        int? step = gameManager.Round.TutorialIndex;
        bool on = step != null && gameManager.IsResting;
        string? say = on ? step switch { 0 => "Drag the ring to the middle", Round.LastStep => "Fill one dot with one colour", _ => null } : null;
        // With nothing to say the old picture stays, so the words remain readable while they fade
        // out.
        if (say != null) words.Picture = Words(say);
        // Covers a fifth of the remaining way per step: 0, .2, .36 and so on.
        text.Alpha += ((say == null ? 0 : 1) - text.Alpha) * Fade;
        // The hand is told only of changes; otherwise its stroke would restart every step.
        if (on == shown) return;
        shown = on;
        if (on) hand.Stroke([RingScene.Holder + FingerTip, RingScene.Dots[Board.Centre] + FingerTip]);
        else hand.Leave();
    }
}
