namespace Tessarine.Engine;

/// <summary>
/// Lies over the buttons of a panel that comes by itself: a player who is still tapping the board shall not press
/// what he hasn't seen yet.
/// </summary>
public sealed class Cover : Component
{
    /// <summary>Who has touched nothing for so long is done with the board; where an offer comes only once, a slow tapper is waited for too.</summary>
    const float Calm = .5f, CalmForOffer = 1;
    /// <summary>Whoever still taps so long after the panel has come means its buttons, if his hand has rested since the board or is elsewhere now.</summary>
    const float Longest = 1, Apart = 150;
    /// <summary>One that taps on at the same place may have gone ahead to where the button comes. An offer is never answered so.</summary>
    const float Stubborn = 2;

    float age, calm;
    float? left;
    Vector2 board;
    bool hasLeft, isOffer;

    bool HasRested => calm >= (isOffer && !hasLeft ? CalmForOffer : Calm);
    bool Insists => hasLeft ? age >= Longest : !isOffer && age >= Stubborn;

    /// <param name="tapped">Hears of taps that weren't meant for the board.</param>
    public static Cover Add(SceneObject panel, Action? tapped = null, bool isOffer = false)
    {
        var cover = panel.Add("cover", o => o.Order = 1).Add<Cover>(c => c.isOffer = isOffer);
        cover.Object.Add<Touch>(t => t.Shape = _ => true).Pressed += _ =>
        {
            if (!cover.HasRested) return;
            cover.hasLeft = true;
            tapped?.Invoke();
        };
        return cover;
    }

    /// <summary>The buttons can be seen from now on, and be pressed after so many seconds at the earliest.</summary>
    public void Lift(float after) => left = after;

    protected override void OnCreated() => board = Input.Pointer.Position;

    protected override void OnStep()
    {
        hasLeft |= Vector2.Distance(Input.Pointer.Position, board) > Apart;
        calm = Input.Calm;
        age += Clock.StepSeconds;
        left -= Clock.StepSeconds;
        if (left < Clock.StepSeconds / 2 && (HasRested || Insists)) Object.Destroy();
    }
}
