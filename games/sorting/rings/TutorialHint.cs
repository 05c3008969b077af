namespace Tessarine.Games.Sorting.Rings;

/// <summary>A hand that shows the first two moves, as long as the player holds nothing.</summary>
public sealed class TutorialHint : Component
{
    const float Rests = .25f, Way = 1.1f, Loop = 1.9f, Fade = .2f;
    static readonly Vector2 FingerTip = new(30, 70);

    SceneObject hand = null!, text = null!;
    float at;

    public GameManager gameManager = null!;

    protected override void OnCreated()
    {
        Object.Layer = 20;
        text = Object.Add("text", 540, RingScene.Dots[1].Y, o =>
        {
            o.Alpha = 0;
            o.Show(new("rings tutorial text", Kit.Box(0, 0, 980, 220), c =>
            {
                using var p = Kit.Block(0, 0, 900, 150, 60);
                Kit.Toy(c, p, Pal.Cream, 14);
                Kit.Text(c, "Drag the ring to the middle", 0, 0, 56, Pal.Ink.Lip);
            }));
        });
        hand = Object.Add("hand", o => { o.Alpha = 0; o.Show(HandArt.Hand); });
    }

    protected override void OnStep()
    {
        int? step = gameManager.Round.TutorialIndex;
        bool on = step != null && gameManager.IsResting;
        text.Alpha += ((on && step == 0 ? 1 : 0) - text.Alpha) * Fade;
        at = on ? (at + Clock.StepSeconds) % Loop : 0;
        // waits on the ring, glides to the middle, lifts off
        float t = Eases.InOutQuad(Math.Clamp((at - Rests) / Way, 0, 1));
        hand.Position = Vector2.Lerp(RingScene.Holder, RingScene.Dots[Board.Centre], t) + FingerTip;
        hand.Alpha = on ? Math.Clamp(MathF.Min(at / .2f, (Loop - .15f - at) / .25f), 0, 1) : hand.Alpha * (1 - Fade);
        hand.Scale = new(at < Rests ? 1.15f - .6f * at : 1);
    }
}
