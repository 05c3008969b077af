namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>What shows itself at a hole: the answer to a finger, the ring that invites, the mark of the screwdriver.</summary>
public sealed partial class Hole
{
    const float WelcomeFade = .15f, WelcomeBreaths = 1.1f;

    public SceneObject? destroyReadyParticle;
    SceneObject? ring;
    float welcome;

    public void TapParticles() => Object.Add("tap", o =>
    {
        o.Layer = WoodArt.ScrewLayer - 1;
        o.Show(WoodArt.TapRing);
        o.Scale = new(.6f);
        o.ScaleTo(1.35f, .25f).Eased(Eases.OutQuad);
        o.FadeTo(0, .25f).Then(o.Destroy);
    });

    /// <summary>This doesn't go.</summary>
    public void Refuse() { Nudge(screw); GameAudio.Play(Sounds.Wrong); }
    static void Nudge(SceneObject o) => o.Shake();

    /// <summary>The mouse rests on it.</summary>
    public bool IsPointed;

    /// <summary>While a screw is lifted, the holes that would take it show themselves; and so does a screw under the mouse.</summary>
    public void Welcome(bool aiming)
    {
        float goal = aiming && IsFree || IsPointed && HasScrew && !lifted && !arriving ? 1 : 0;
        if (welcome == goal && goal == 0) return;
        welcome += Math.Clamp(goal - welcome, -Time.Delta / WelcomeFade, Time.Delta / WelcomeFade);
        ring ??= Object.Add("welcome", o => { o.Layer = WoodArt.ScrewLayer - 1; o.Show(WoodArt.Welcome); });
        ring.SetActive(welcome > 0);
        float breath = MathF.Sin((float)(Time.Now * WelcomeBreaths % 1) * 2 * MathF.PI);
        (ring.Alpha, ring.Scale) = (welcome * (.75f + .25f * breath), new(1 + .05f * breath));
    }

    public void DestroyReady()
    {
        if (!HasScrew || destroyReadyParticle != null) return;
        destroyReadyParticle = Object.Add("target", o =>
        {
            o.Layer = WoodArt.ScrewLayer + 1;
            o.Show(WoodArt.Target);
            o.ScaleTo(1.12f, .35f).Eased(Eases.InOutSine).Loop();
        });
    }

    public void DestroyNotReady() { destroyReadyParticle?.Destroy(); destroyReadyParticle = null; }
}
