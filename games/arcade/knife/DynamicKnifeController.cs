namespace Tessarine.Games.Arcade.Knives;

/// <summary>The blade in the hand: it slides up from below, flies at the disc, and spins away if it has met steel.</summary>
public sealed class DynamicKnifeController : Component
{
    const float Size = .8f, From = 420, Stretch = 1.15f;
    /// <summary>Where the tip waits, and where it ends, beside the middle of the stage.</summary>
    const float HandY = 502;
    const float Falls = .8f;
    const int InHand = 40;

    SceneObject blade = null!, streaks = null!;

    public int Skin { get; set; }
    /// <summary>Height of the tip in a disc that it has reached.</summary>
    public float End { get; set; }

    protected override void OnCreated()
    {
        streaks = Object.Add("streaks", 0, HandY + 60, o => { (o.Order, o.Alpha) = (38, 0); o.Show(DiscArt.Streaks); });
        blade = Object.Add("blade", 0, HandY, o =>
        {
            (o.Order, o.Scale) = (InHand, new(Size));
            o.Add("shadow", 0, 50, s => s.Order = -1).Show(BladeArt.Shadow);
            o.Show(BladeArt.Of(Skin));
            o.SetActive(false);
        });
    }

    public void MoveToPosition(float seconds)
    {
        blade.KillTweens();
        blade.SetActive(true);
        (blade.Y, blade.Order, blade.Scale) = (HandY + From, InHand, new(Size));
        blade.MoveYTo(HandY, seconds).Eased(Eases.OutQuad);
        streaks.Alpha = 1;
        streaks.FadeTo(0, .25f).Eased(Eases.InQuad);
    }

    public void MoveUp(float seconds)
    {
        blade.KillTweens();
        // it flies in from behind the disc's edge
        (blade.Order, blade.Scale) = (-6, new(Size / Stretch, Size * Stretch));
        blade.MoveYTo(End, seconds).Eased(Eases.Linear);
    }

    /// <summary>It sticks: from now on the disc shows it.</summary>
    public void Leave() => blade.SetActive(false);

    /// <summary>Sparks, and it spins away; <paramref name="gone"/> runs when it has left the wall.</summary>
    public void Bounce(Action gone)
    {
        blade.SetActive(false);
        float side = Session.Looks.Next(2) == 0 ? -1 : 1;
        var lost = Object.Add("lost blade", 0, End + 60, o => (o.Order, o.Scale) = (45, new(Size)));
        lost.Show(BladeArt.Of(Skin));
        lost.FlyOff(new(side * 420, 300), side * 620, Falls);
        Object.Sparkle(new(0, End + 30), 9, Pal.Honey, 620, 32);
        Object.Burst(new(0, End + 30), Pal.Steel, 6, 560, 18);
        Call(gone, Falls);
    }
}
