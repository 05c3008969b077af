namespace Tessarine.Engine;

/// <summary>
/// Lies over the buttons of a panel that comes by itself: a player who is still tapping the board shall not press
/// what he hasn't seen yet.
/// </summary>
public sealed class Cover : Component
{
    /// <summary>Who has touched nothing for so long is done with the board.</summary>
    const float Calm = .5f;
    /// <summary>Whoever still taps so long after the panel has come means its buttons, once his hand has left the place of the board where it was.</summary>
    const float Longest = 1, Apart = 150;

    float age, calm;
    float? left;
    Vector2 board;
    bool hasMoved;

    /// <param name="tapped">Hears of taps that weren't meant for the board.</param>
    public static Cover Add(SceneObject panel, Action? tapped = null)
    {
        var cover = panel.Add("cover", o => o.Order = 1).Add<Cover>();
        cover.Object.Add<Touch>(t => t.Shape = _ => true).Pressed += _ => { if (cover.calm >= Calm) tapped?.Invoke(); };
        return cover;
    }

    /// <summary>The buttons can be seen from now on, and be pressed after so many seconds at the earliest.</summary>
    public void Lift(float after) => left = after;

    protected override void OnCreated() => board = Input.Pointer.Position;

    protected override void OnStep()
    {
        hasMoved |= Vector2.Distance(Input.Pointer.Position, board) > Apart;
        calm = Input.Calm;
        age += Clock.StepSeconds;
        left -= Clock.StepSeconds;
        if (left < Clock.StepSeconds / 2 && (calm >= Calm || hasMoved && age >= Longest)) Object.Destroy();
    }
}
